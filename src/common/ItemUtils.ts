import { App } from '@/framework/App';
import { type Cost, costToPairs, type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { element } from './config/element';
import { ItemConfig } from './config/ItemConfig';
import { GainTips } from './item/GainTips';
import { holdings } from './item/holdings';
import { getMcData, getQualityFrame } from './item/itemLook';
import { openItemDetail } from './item/openItemDetail';

const ELEMENT_IMAGES: Readonly<Record<number, string>> = {
  [element.GOLD]: 'sx_img_jin_png',
  [element.WOOD]: 'sx_img_mu_png',
  [element.WATER]: 'sx_img_shui_png',
  [element.FIRE]: 'sx_img_huo_png',
  [element.LAND]: 'sx_img_tu_png',
};

/** How much of an item the player has, whether it is enough, and what was gained. */
export class ItemUtils {
  static readonly #gains = new GainTips();

  /** How many the player holds, whichever module counts them. */
  static getItemCount(id: Numeric, withWarehouse = false): number {
    const itemId = Math.trunc(toNumber(id));
    const count = holdings.counts.get(Number(ItemConfig.getItemData(itemId)?.type));
    return (count?.(itemId) ?? 0) + (withWarehouse ? this.getWarehouseNum(itemId) : 0);
  }

  static getWarehouseNum(id: Numeric): number {
    return holdings
      .warehouse()
      .reduce((sum, { tid, num }) => (Number(tid) === Number(id) ? sum + toNumber(num) : sum), 0);
  }

  /** Whether the player holds that many. A pair brings its own number. */
  static isItemEnough(item: Numeric | ItemPair, need: Numeric = 0): boolean {
    const { k, v } = typeof item === 'object' ? item : { k: item, v: need };
    return this.getItemCount(k) >= toNumber(v);
  }

  /** Whether the player holds a cost in any form, as for a red dot; an empty list is never enough. */
  static isAllItemsEnough(cost: Cost | undefined): boolean {
    if (Array.isArray(cost) && !cost.length) return false;
    return costToPairs(cost).every((pair) => this.isItemEnough(pair));
  }

  /** Offers an item where a store sells it, else shows its details. */
  static showTips(id: Numeric): void {
    const goods = holdings.goods(toNumber(id));
    if (goods) App.ViewManager.open(ViewConst.ShopBuy, goods);
    else openItemDetail(id);
  }

  /** Lets gained items, in any form, or texts fly up; when and how says `GainTips`. */
  static showItems(...gains: Parameters<GainTips['show']>): void {
    this.#gains.show(...gains);
  }

  /** Takes the gains off the screen, those that wait too, as when the player leaves for another server. */
  static closeGains(): void {
    this.#gains.clear();
  }

  static readonly getQualityFrame = getQualityFrame;
  static readonly getMcData = getMcData;

  /** The picture of one of the five elements. */
  static getElementImg(kind: number): string | undefined {
    return ELEMENT_IMAGES[kind];
  }

  static getIsHasSpace(items: readonly ItemPair[]): boolean {
    return holdings.bag.hasSpace(items);
  }

  static getHasOneSpace(): boolean {
    return holdings.bag.grids() >= 1;
  }
}

services.showItems = (gains) => ItemUtils.showItems(gains as never);
