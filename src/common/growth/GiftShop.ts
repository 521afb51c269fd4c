import { Component, skinned } from '@/engine/ui/Component';
import { TileLayout } from '@/engine/ui/layouts';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Numeric, Reward } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { setShown } from '../display/setShown';
import { buyProduct, findProduct, showPrice } from '../products';
import { say, type Wording } from './wording';

const SOLD_OUT = 10150;
const IN_A_ROW = 4;

/** A pack that is sold for money, or for an item. */
type GiftPack = { items: Reward; name?: Wording; worth?: Wording } & (
  | { product: Numeric; priceText?: number }
  | { price: ItemPair; oldPrice?: ItemPair; label: number; buy(): void }
);

/** Packs that are sold one after another. The last one stays when all are bought. */
export class GiftShop extends skinned(Component, 'GiftShopSkin') {
  #pack: GiftPack | undefined;
  /** How many were bought when it was last drawn. */
  #bought: number | undefined;

  show(packs: readonly GiftPack[], bought: number): void {
    // The next pack comes in the place of the one just bought: who taps on hasn't seen it yet.
    if (this.#bought !== undefined && bought > this.#bought) strayTaps.guard(this.buyBtn);
    this.#bought = bought;
    const pack = packs[Math.min(bought, packs.length - 1)];
    const isSoldOut = bought >= packs.length;
    const forItem = pack && 'price' in pack ? pack : undefined;
    const forMoney = pack && 'product' in pack ? pack : undefined;
    this.#pack = isSoldOut ? undefined : pack;
    say(this.nameLb, pack?.name ?? findProduct(forMoney?.product)?.name);
    say(this.worthLb, pack?.worth);
    const cells = strToCommIconRenderData(pack?.items ?? []);
    this.itemList.layout = new TileLayout({ gap: 15, columns: Math.min(IN_A_ROW, cells.length) });
    this.itemList.items = cells;
    if (forItem?.oldPrice) this.oldPrice.setPrice(forItem.oldPrice);
    if (forItem) this.newPrice.setPrice(forItem.price);
    setShown(this.oldGp, forItem?.oldPrice !== undefined);
    setShown(this.priceGp, forItem !== undefined);
    if (forMoney && !isSoldOut) showPrice(this.buyBtn, forMoney.product, forMoney.priceText);
    else {
      this.buyBtn.label = tr(forItem && !isSoldOut ? forItem.label : SOLD_OUT);
      this.buyBtn.setUsable(!isSoldOut);
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.buyBtn.on('pointertap', () => {
      const pack = this.#pack;
      if (pack && 'product' in pack) void buyProduct(pack.product);
      else pack?.buy();
    });
  }
}
