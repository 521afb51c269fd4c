/*
 * Fills the gift page with the packs of the event's current run. Every row joins the limits taken
 * from its config with the event and the config itself, which the cell needs for buying.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { offersInOrder } from '@/common/activity/offers';
import { skinned } from '@/engine/ui/Component';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { limited } from '@/game/module/festival/shared/holiday/soldRows';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';
import type { GiftData } from './AnniversaryGiftItem';

/** The packs, three on a shelf. */
export class AnniversaryGiftView extends skinned(ActivityPage<AnniversaryEvent>, 'AnniversaryGiftViewSkin') {
  override refresh(): void {
    const { event } = this;
    const packs = ofRun(AnniversaryConfig.gift)(event).map((cfg) => ({
      ...limited(cfg),
      event,
      cfg,
    }));
    // The order and the stock depend on what was bought, so both are worked out anew at each
    // refresh.
    this.itemList.items = offersInOrder(packs, event.state.gifts) satisfies GiftData[];
  }
}
