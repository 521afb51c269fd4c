import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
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
    this.head.update({ fvo: taker });
    this.nameLb.text = taker.n;
    // The year goes without saying.
    this.timeLb.text = DateUtils.getFormatBySecond2(time).slice('2026-'.length);
    this.moneyIT.setItemById(itemId, AMOUNT, num);
  }
}
