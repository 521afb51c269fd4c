import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { patchById, set, setById } from '@/framework/module/rules';
import { NewShopConfig } from './NewShopConfig';
import type { BoughtEntry, QuQuVo, VisitorEntry } from './ShopBodies';
import { ShopVo } from './ShopVo';
import { StoreConfig } from './StoreConfig';

type Counts = Readonly<Record<number, number>>;

const counts = setById('id').as(({ n }: BoughtEntry) => n);

/** The floor store, its visitors and crickets, and the exchange shops that belong to no other module. */
export class ShopModel extends BaseModel {
  static override readonly rules = {
    goods: patchById('g')
      .into('shopDic')
      .as((entry: object) => new ShopVo(entry)),
    visitors: patchById('id'),
    dragons: counts,
    bought: counts,
    crickets: set.into('qqVo'),
  };

  /** By their id. */
  shopDic: Readonly<Record<number, ShopVo>> = {};
  learned: readonly number[] = [];
  visitors: Readonly<Record<number, VisitorEntry>> = {};
  dragons: Counts = {};
  bought: Counts = {};
  /** Something new is for sale; the store's button is lit. */
  red = 0;
  isShow = 0;

  qqVo: QuQuVo = {};
  plays = 0;
  watch = new Countdown();

  /** The goods of a main tab of a store by floor. */
  getShopDataByType(kind: number, mainType: number): Readonly<Record<number, ShopVo[]>> {
    const floors: Record<number, ShopVo[]> = {};
    for (const goods of Object.values(this.shopDic)) {
      if (goods.type !== kind || goods.mainType !== mainType || !goods.itemId) continue;
      (floors[goods.floor] ??= []).push(goods);
    }
    return floors;
  }

  /** Whether the player already knows what an item teaches. */
  isLearnById(itemId: number): boolean {
    return this.learned.includes(itemId);
  }

  /** What the player has done to a visitor, by his row. */
  isPkById(rowId: number): VisitorEntry | undefined {
    return this.visitors[rowId];
  }

  /** How often a row of an exchange shop was had. */
  getHasExchange(rowId: number): number {
    return this.bought[rowId] ?? 0;
  }

  getDsHasExchange(rowId: number): number {
    return this.dragons[rowId] ?? 0;
  }

  getDsHasExchangeOver(rowId: number): boolean {
    const row = StoreConfig.getDragonstoreData(rowId) ?? NewShopConfig.dragonstore.get(rowId);
    const most = toNumber(row?.num);
    return most > 0 && this.getDsHasExchange(rowId) >= most;
  }

  /** How often crickets can still fight. */
  getQuQuLeftNum(): number {
    return Math.max(0, StoreConfig.getQuQuEnterNum() - this.plays);
  }

  /** The whole seconds left to watch the crickets. */
  getObserveCd(): number {
    return this.watch.seconds();
  }

  destroyObserveTimer(): void {
    this.watch = new Countdown();
  }

  clearQuQuData(): void {
    this.qqVo = {};
  }
}
