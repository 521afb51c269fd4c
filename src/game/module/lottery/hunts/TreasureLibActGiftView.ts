/*
 * Lists the library's packs and buys one by its index. The first opening also records in
 * `own.isJoin` that they were seen.
 */
import { packsPopup } from '@/common/pages/pages';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { huntPackRows } from './huntPacks';
import type { TreasureLibEvent } from './TreasureLibEvent';

const TITLE = 12192;

/** The packs of the library. Looking at them puts out their glow. */
export class TreasureLibActGiftView extends packsPopup((event: TreasureLibEvent) => ({
  title: tr(TITLE),
  rows: huntPackRows(event, (index) => void event.applyFunc(ProtoType.XIANZUNTREASURE_BUY_REQ, index)),
})) {
  override open(activityId?: number): void {
    super.open(activityId);
    if (this.event.own.isJoin) return;
    // Set before the notice, so that whoever recomputes the glow on it already finds the packs
    // seen.
    this.event.own.isJoin = true;
    this.event.notify(ProtoType.XIANZUNTREASURE_BUY_REQ);
  }
}
