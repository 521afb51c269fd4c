/*
 * Fills one line of a packet's records from a single grab: the portrait, the name, the time and
 * the share taken.
 */
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Grab } from '../WishEvent';

const TIME = 13722;

/** Who took a share of a packet, and when. */
export class WishSpringRedRecordItem extends skinned(BaseCell<Grab>, 'WishSpringRedRecordItemSkin') {
  protected override dataChanged(): void {
    const { g, i, cw, hi, n, t, r } = this.data;
    this.headPanel.initData(g, i, cw, hi);
    this.nameLb.text = n;
    // The first three entries of the time are dropped, and the rest go to the text as separate
    // arguments.
    this.timeLb.textFlow = trRich(TIME, ...DateUtils.getTimeStr(t).slice(3));
    this.shareIT.initItem(r.k, String(r.v));
  }
}
