/*
 * Shows the preliminaries: the opponents on offer, the player's points, rank, power and the fights
 * he has left. What is displayed comes from the model, and the buttons for new opponents and
 * further fights only send requests, whose answers reach the screen through the model. The view
 * closes itself as soon as the contest is in another stage.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { confirm } from '@/common/confirm';
import { canPay, helps } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { openRecords } from '@/game/module/contest/shared/openRecords';
import { ImmmatchConfig } from './ImmmatchConfig';
import { ImmmatchType } from './ImmmatchConst';
import type { ImmmatchModel } from './ImmmatchModel';
import { newestFirst, PRELIMINARY, RECORDS } from './records';
import { wearFrame } from './wearFrame';

const BUY = 9201;
const NO_MORE_TO_BUY = 9204;
const UNRANKED = 13792;

/** The preliminaries: opponents to choose from, for points. */
export class ImmmatchPrelimView extends skinned(BaseView<ImmmatchModel>, 'ImmmatchPrelimViewSkin') {
  override open(): void {
    super.open();
    wearFrame(this.fullDlg);
  }

  override refresh(): void {
    const { s, e, p, r, ft } = this.model;
    // Also covers a view that is still open when the bracket begins.
    if (s !== ImmmatchType.prelim) {
      this.closeSelf();
      return;
    }
    this.list.items = e;
    this.pointsLb.text = p;
    // A rank of 0 means that the player has none yet, so the text for the unranked takes its
    // place.
    this.placeLb.text = r || tr(UNRANKED);
    this.powerLb.text = AvatarUtil.getMyInfo().s ?? 0;
    // The fights left, bought ones included in what the server counts or not; the colour turns to
    // the warning one at 0.
    this.fightsLb.text = ft;
    this.fightsLb.color = ft > 0 ? Palette.enough : Palette.short;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.refreshBtn, () => this.applyFunc(ProtoType.FAIRY_MATCH_REFRESH_ENEMY_REQ));
    this.tap(this.addBtn, () => this.#offerFight());
    this.tap(this.recordBtn, () => {
      // Only the preliminary fights; the bracket view shows the other types from the same list.
      openRecords(RECORDS, newestFirst(this.model.rs.filter(({ t }) => t === PRELIMINARY)));
    });
  }

  async #offerFight(): Promise<void> {
    // What may still be bought: with a limit of 5 and 3 bought, 2 are left, and the dialog names
    // this number next to the price.
    const left = ImmmatchConfig.getInitNumber('buyLimit') - this.model.bt;
    const price = toPair(ImmmatchConfig.getInitValue('buyCost'));
    // The limit is tested before the dialog, so nobody is asked to confirm a purchase that can't
    // be made. The price is checked only after a yes, because && skips canPay when the player
    // declines.
    if (left <= 0) toast(NO_MORE_TO_BUY);
    else if ((await confirm({ contStr: trRich(BUY, price.v, left) })) && canPay(price, helps()))
      this.applyFunc(ProtoType.FAIRY_MATCH_BUY_TIMES_REQ);
  }
}
