import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { showPrice } from '../products';

export interface CommGiftItemData {
  itemW?: number;
  name: Words;
  /** How often it may still be bought, as players read it. */
  limit?: Words;
  reward: Reward;
  /** Paid with an item (1) or with money (2). */
  type: 1 | 2;
  /** The price: an item with its count, or the id of what is bought with money. */
  dedicate: string | number;
  limitNum: number;
  /** Sold out, with a stamp in place of the button; else the button turns gray when nothing is left. */
  isReward?: boolean;
  /** The text that a price in money is filled into. */
  priceText?: number | undefined;
  /** Stands on the button in place of a price. */
  btnLb?: string | undefined;
  glows?: boolean | undefined;
  callback?: () => void;
}

/** An offer: what is in it, how often it may be bought, and a button with its price. */
export class CommGiftItem extends skinned(BaseCell<CommGiftItemData>, 'CommGiftItemSkin') {
  constructor() {
    super();
    this.tap(this.buyBtn, () => this.data.callback?.());
  }

  protected override dataChanged(): void {
    const { itemW, name, limit, reward, limitNum, isReward = false, glows = false } = this.data;
    if (itemW) this.width = itemW;
    this.nameLb.textFlow = name;
    // Packs with a picture in place of a name differ in their contents alone.
    this.label = `${this.nameLb.text} ${JSON.stringify(reward)}`;
    this.limitLb.textFlow = limit;
    this.rewardTray.show(strToCommIconRenderData(reward));
    this.#showPrice(this.data);
    if (limitNum === 0) this.buyBtn.setUsable(false);
    this.buyBtn.visible = !isReward;
    this.sellOutImg.visible = isReward;
    MCUtils.getInstance().setLight(this.buyBtn, glows && limitNum !== 0);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.rewardTray.show([]);
  }

  #showPrice({ type, dedicate, priceText, btnLb }: CommGiftItemData): void {
    const isItemPrice = type === 1 && !btnLb;
    this.buyBtn.setCost(isItemPrice ? String(dedicate) : '');
    this.buyBtn.setUsable(true);
    if (btnLb) this.buyBtn.label = btnLb;
    else if (!isItemPrice) showPrice(this.buyBtn, dedicate, priceText);
  }
}
