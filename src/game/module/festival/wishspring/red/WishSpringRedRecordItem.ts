import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Grab } from '../WishEvent';

const TIME = 13722;

/** Who took a share of a packet, and when. */
export class WishSpringRedRecordItem extends skinned(BaseCell<Grab>, 'WishSpringRedRecordItemSkin') {
  protected override dataChanged(): void {
    const { g, i, cw, hi, n, t, r } = this.data;
    const time = new Date(t);
    const digits = [time.getHours(), time.getMinutes(), time.getSeconds()].map((part) =>
      String(part).padStart(2, '0'),
    );
    this.headPanel.initData(g, i, cw, hi);
    this.nameLb.text = n;
    this.timeLb.textFlow = trRich(TIME, ...digits);
    this.shareIT.initItem(r.k, String(r.v));
  }
}
