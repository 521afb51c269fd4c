/*
 * Lists a round's sales under two countdowns, one for the whole activity and one for the round.
 * Opening the page asks the server for the phase, and `refresh` then rebuilds the list from what
 * `salesOf` finds for it.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import type { SaleData } from './AuctionActItem';
import type { AuctionEvent } from './AuctionEvent';
import { salesOf } from './bidding';

const TEXTS = { eventTime: 12882, over: 3377, running: 12881, waiting: 12880, help: 12883 };

/** The sales of the round that runs or comes next. */
export class AuctionActMainView extends skinned(ActivityPage<AuctionEvent>, 'AuctionActMainSkin') {
  constructor(...args: ConstructorParameters<typeof BaseView>) {
    super(...args);
    this.tap(this.fullDlg.helpBtn, () => openHelp(TEXTS.help));
  }

  override open(activityId?: number): void {
    super.open(activityId);
    // Asked anew when a connection returns, because a request that failed would otherwise leave
    // the page without a phase and so without sales.
    this.eachConnection(() => void this.applyFunc(ProtoType.BLACK_MARKET_CD_REQ));
  }

  override refresh(): void {
    const { event } = this;
    const sales = salesOf(event);
    const textId = event.own.phase.c === undefined ? TEXTS.waiting : TEXTS.running;
    this.countdown(this.timeLb, event.actData!.time, {
      textId: TEXTS.eventTime,
      endText: trRich(TEXTS.over),
    });
    // The same countdown serves the wait and the running round; the phase merely picks the words
    // around it.
    this.countdown(this.roundLb, event.state.cd, { textId, format: 1, endText: '' });
    // The event goes along in each row, as the cell reads bids, phase and time from it.
    this.saleList.items = sales.map((sale): SaleData => ({ ...sale, event }));
  }
}
