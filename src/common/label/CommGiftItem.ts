import { type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Reward, toPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { ItemConfig } from '../config/ItemConfig';
import { showPrice } from '../products';

export interface CommGiftItemData {
  itemW?: number;
  name: string;
  /** How often it may still be bought, as players read it. */
  limit?: string | Rich;
  reward: Reward;
  /** Paid with an item (1) or with money (2). */
  type: 1 | 2;
  /** The price: an item with its count, or the id of what is bought with money. */
  dedicate: string | number;
  limitNum: number;
  callback?: () => void;
}

/** An offer: what is in it, how often it may be bought, and a button with its price. */
export class CommGiftItem extends skinned(BaseCell<CommGiftItemData>, 'CommGiftItemSkin') {
  constructor() {
    super();
    this.tap(this.buyBtn, () => this.data.callback?.());
  }

  protected override dataChanged(): void {
    const { itemW, name, limit, reward, limitNum } = this.data;
    if (itemW) this.width = itemW;
    this.nameLb.text = name;
    this.limitLb.textFlow = rich(limit);
    this.list.items = strToCommIconRenderData(reward);
    this.#showPrice(this.data);
    if (limitNum === 0) this.buyBtn.setUsable(false);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.list.items = [];
  }

  #showPrice({ type, dedicate }: CommGiftItemData): void {
    if (type === 1) {
      const { k, v } = toPair(String(dedicate));
      this.buyBtn.imgRes = ItemConfig.getItemIcon(k);
      this.buyBtn.label = String(v);
      this.buyBtn.setUsable(true);
      return;
    }
    this.buyBtn.imgRes = '';
    showPrice(this.buyBtn, dedicate);
  }
}
