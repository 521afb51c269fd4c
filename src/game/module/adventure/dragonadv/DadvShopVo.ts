import { toPair } from '@/framework/helpers/rewards';
import type { StoreGoods } from '@/game/module/player/shop/ShopVo';
import type { AdventureGoods } from './DragonadvConfig';

const NO_LIMIT = -1;

/** What the player has bought in the adventure's stores. */
export class DadvShopVo {
  buyObj: Readonly<Record<number, number>> = {};

  /** A row as the buy popup knows goods. */
  goodsOf({ index, item, price, storage }: AdventureGoods): StoreGoods & { id: number; numm: number } {
    const [id, ware, cost] = [Number(index), toPair(item), toPair(price)];
    const n = this.buyObj[id] ?? 0;
    const stock = Number(storage) === NO_LIMIT ? Number.POSITIVE_INFINITY : Number(storage);
    return {
      id,
      n,
      itemId: ware.k,
      numm: ware.v,
      iconId: cost.k,
      price: cost.v,
      stockType: 1,
      storage: stock,
    };
  }
}
