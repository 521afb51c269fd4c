import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Share } from '../NewyearEvent';
import { AMOUNT } from './redBags';

export interface ShareData extends Share {
  /** The money that the bag held. */
  itemId: number;
}

/** A share of a red bag: who, how much, and when. */
export class NewyearRedBagRecordItem extends skinned(BaseCell<ShareData>, 'NewyearRedBagRecordItemSkin') {
  protected override dataChanged(): void {
    const { taker, num, time, itemId } = this.data;
    const at = new Date(time);
    const joined = (separator: string, ...parts: number[]) =>
      parts.map((part) => String(part).padStart(2, '0')).join(separator);
    const day = joined('-', at.getMonth() + 1, at.getDate());
    this.head.update({ fvo: taker });
    this.nameLb.text = taker.n;
    this.timeLb.text = `${day} ${joined(':', at.getHours(), at.getMinutes(), at.getSeconds())}`;
    this.moneyIT.setItemById(itemId, AMOUNT, num);
  }
}
