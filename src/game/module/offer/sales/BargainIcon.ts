import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import { discountOf, isTeaching, knownStamp } from './discounts';

/** An offer as the server sends it. */
export interface Bargain {
  id: number;
  item: ItemPair;
  /** The list price, and the price. */
  p1: ItemPair;
  p2: ItemPair;
  /** How often it can be bought. */
  sto: number;
}

export interface BargainCell extends Bargain {
  left: number;
  isSelect: boolean;
  choose(): void;
}

/** A special offer. The first tap chooses it; one more on its goods shows what they are. */
export class BargainIcon extends skinned(BaseCell<BargainCell>, 'BargainIconSkin') {
  constructor() {
    super();
    this.tap(this, () => this.data.choose());
  }

  protected override dataChanged(): void {
    const { item, p1, p2, left, isSelect } = this.data;
    const discount = discountOf(p2, p1);
    const soldOut = left > 0 ? undefined : Stamp.soldOut;
    const stamp = isTeaching(item.k) ? knownStamp(item.k) : soldOut;
    this.tagGp.visible = discount !== undefined;
    this.discountLb.textFlow = trRich(3384, discount ?? '');
    this.goodsIcon.update({ i: item.k, c: item.v });
    this.goodsIcon.eventMode = isSelect ? 'static' : 'none';
    this.selectImg.visible = isSelect;
    this.stampImg.source = stamp ?? '';
    this.oldPrice.show(
      stamp ? undefined : { caption: 3385, itemId: p1.k, amount: trRich(3387, p1.v), isOld: true },
    );
    this.price.show(stamp ? undefined : { caption: 3386, itemId: p2.k, amount: trRich(3388, p2.v) });
  }
}
