/*
 * Lists the exchanges of the celebration and sends the one that is chosen. Each refresh builds the
 * rows anew from the config and the counts in `ext`, where a missing row counts as 0.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { ExchangeData } from '@/common/cell/SectExchangeItem';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { FestivalConfig } from './FestivalConfig';
import type { NewYearActEvent } from './NewYearActEvent';

const TITLE = 3372;

/** What the finds of the map can be exchanged for. */
export class NewYearExchangeView extends skinned(ActivityPage<NewYearActEvent>, 'FishingExchangeViewSkin') {
  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
  }

  override refresh(): void {
    this.list.items = FestivalConfig.getExchangeList().map(
      ({ id, goods, price, limit }): ExchangeData => ({
        id,
        reward: goods,
        dedicate: price,
        num: limit,
        showsHeld: true,
        hasExchange: this.event.state.ext[id] ?? 0,
        // Asked when it is called, so an event that ends while the list is open is noticed without
        // a refresh.
        refuses: () => this.event.isEnd(true),
        exchangeFunc: () => void this.applyFunc(ProtoType.ACT_CELEBRATE_EXCHANGE_REQ, id),
      }),
    );
  }
}
