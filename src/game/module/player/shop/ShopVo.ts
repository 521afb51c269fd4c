import { toNumber } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import type { GoodsEntry } from './ShopBodies';
import { type ContentRow, type GoodsRow, StoreConfig } from './StoreConfig';

/** Goods whose `storage2` limits them besides. */
const TWO_LIMITS = 2;

/** What any store's goods tell its buy dialog. */
export interface StoreGoods {
  itemId: number;
  price: number;
  /** The item in which the price is given. */
  iconId: number;
  stockType: number;
  storage: number;
  n: number;
  storage2?: number;
  dn?: number;
  discount?: number;
}

/** How often goods can still be bought. */
export function leftOf({ stockType, storage, n, storage2 = 0, dn = 0 }: StoreGoods): number {
  const left = storage - n;
  return Math.max(0, stockType === TWO_LIMITS ? Math.min(left, storage2 - dn) : left);
}

/** Goods of a floor store: what the server says of them, and what the tables add. */
export class ShopVo implements GoodsEntry, StoreGoods {
  g = 0;
  d = -1;
  n = 0;
  dn = 0;

  constructor(entry: object = {}) {
    this.update(entry);
  }

  update(entry: object | undefined): void {
    merge(this, entry);
  }

  /** The store, one of `ShopType`. */
  get type(): number {
    return StoreConfig.getShopKindBuyId(this.g) ?? 0;
  }
  get mainType(): number {
    return toNumber(this.#row?.maintype);
  }
  get floor(): number {
    return toNumber(this.#row?.floor);
  }
  /** Goods of group 1 are listed first, by `sort`. */
  get gType(): number {
    return toNumber(this.#row?.type);
  }
  get sort(): number {
    return toNumber(this.#row?.sort);
  }
  get stockType(): number {
    return toNumber(this.#row?.type2);
  }
  get storage2(): number {
    return toNumber(this.#row?.storage2);
  }

  /** 0 when the tables don't know what is sold here: such goods are not offered. */
  get itemId(): number {
    return toNumber(this.#content?.item);
  }
  get storage(): number {
    return toNumber(this.#content?.storage);
  }
  get price(): number {
    return toNumber(this.#content?.price);
  }
  /** What part of the price remains while the discount event runs; 0 for goods that have none. */
  get discount(): number {
    return toNumber(this.#content?.discount);
  }
  /** How many of the item one purchase brings. */
  get numm(): number {
    return toNumber(this.#content?.number);
  }

  get iconId(): number {
    return StoreConfig.getCurrency(this.type, this.mainType);
  }

  isCanBuy(): boolean {
    return leftOf(this) > 0;
  }

  get #row(): GoodsRow | undefined {
    return StoreConfig.getShopData(this.type, this.g);
  }

  get #content(): ContentRow | undefined {
    return this.d === -1 ? this.#row : StoreConfig.drop.get(this.d);
  }
}
