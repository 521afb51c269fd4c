import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

export interface RingPrize {
  item: ItemPair;
  /** What stands below its icon. */
  count: Words;
  /** One of the best, with a tag. */
  isTagged?: boolean;
  /** It can't be won again, and is gray. */
  isWon?: boolean;
}

/** A prize on a wheel. A tap tells about it. */
export class RingCell extends skinned(BasePart, 'RingCellSkin') {
  prize: RingPrize | undefined;

  constructor() {
    super();
    this.tap(this, () => this.prize && openItemDetail(this.prize.item));
  }

  show(prize: RingPrize | undefined): void {
    this.prize = prize;
    this.itemImg.source = prize ? ItemConfig.getItemIcon(prize.item.k) : '';
    this.numLb.textFlow = prize?.count;
    this.tagImg.visible = Boolean(prize?.isTagged);
    setGray(this.prizeGp, Boolean(prize?.isWon));
  }
}
