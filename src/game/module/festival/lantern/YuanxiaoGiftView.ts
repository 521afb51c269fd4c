/*
 * Turns the gift rows of the current run into cells: rows become packs, `offersInOrder` arranges
 * them with the gifts in the event's state, and each pack gets its limit line and buy callback.
 * The cells only draw what is prepared here, so a refresh rebuilds the whole list.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { limitLine, offersInOrder } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { HolidayGiftType } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { asPack } from '@/game/module/festival/shared/holiday/soldRows';
import type { LanternEvent } from './LanternEvent';
import { YuanxiaoConfig } from './YuanxiaoConfig';
import { type GiftCell, YuanxiaoGiftItem } from './YuanxiaoGiftItem';

// Done on loading, before a page of this class can need the cell.
registerComponents('lantern', { YuanxiaoGiftItem });

/** The packs of the lantern event, three to a shelf. */
export class YuanxiaoGiftView extends skinned(ActivityPage<LanternEvent>, 'YuanxiaoGiftSkin') {
  override refresh(): void {
    const { event } = this;
    const packs = ofRun(YuanxiaoConfig.gift)(event).map(asPack);
    // Only packs of the buy type hand the event to `packRow`. The request function is passed for
    // both types and carries the pack's id.
    this.itemList.items = offersInOrder(packs, event.state.gifts).map(
      (pack): GiftCell => ({
        conf: pack,
        txt: limitLine(pack),
        isSellOut: pack.isSoldOut,
        callback: packRow(pack, () => void event.applyFunc(ProtoType.YUANXIAO_BUYGIFTS_REQ, pack.id), {
          event: Number(pack.type) === HolidayGiftType.buy ? event : undefined,
        }).callback,
      }),
    );
  }
}
