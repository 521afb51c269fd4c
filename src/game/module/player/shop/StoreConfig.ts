import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { App } from '@/framework/App';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPairList } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { ShopVo } from './ShopVo';

/** What is sold in a place of a store. */
export interface ContentRow {
  item: Numeric;
  price: Numeric;
  storage: Numeric;
  discount?: Numeric;
  number?: Numeric;
}

export interface GoodsRow extends ContentRow {
  id: Numeric;
  floor: Numeric;
  type: Numeric;
  type2?: Numeric;
  storage2?: Numeric;
  maintype: Numeric;
  sort?: Numeric;
}

/** Somebody who visits a floor. */
export interface VisitorRow {
  id: Numeric;
  npc: Numeric;
  store: Numeric;
  floor: Numeric;
  /** How much virtue or evil it takes to help or rob him. */
  require: Numeric;
}

export interface DragonRow {
  id: Numeric;
  type: Numeric;
  sorts: Numeric;
  reward: string;
  dedicate: string;
  num: Numeric;
}

/** Ids of goods tell their store: ten thousand each, the stores of the second main tab after the first four. */
const IDS = 10_000;
const STORES = 4;

/** The tables of the floor store, its visitors and the cricket fight. */
export class StoreConfig extends BaseConfig {
  static readonly init = new Settings('store_init');
  static readonly drop = new Table<ContentRow>('store_drop');
  static readonly npc = new Table<VisitorRow>('store_npc');
  static readonly dragonstore = new Table<DragonRow>('store_dragonstore');
  /** The goods of the four stores, then those of the second main tab. */
  static readonly stores = [1, 2, 3, 4, 5, 6, 7, 8].map(
    (number) => new Table<GoodsRow>(`store_store${number}`),
  );

  /** The level that opens each floor, by the number of the store's keys. */
  static shopLock: Readonly<Record<number, Readonly<Record<number, number>>>> = {};
  /** The stores that have visitors. */
  static npcShop: ReadonlySet<number> = new Set();

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    for (const store of this.stores) store.fill(tables);
    this.shopLock = Object.fromEntries(
      this.stores.map((_, index) => [index + 1, mapOf(toPairList(this.getInitValue(`unlock${index + 1}`)))]),
    );
    this.npcShop = new Set(this.getInitList('npc', ';').filter(Boolean).map(Number));
  }

  /** The number that the keys of a store end in. */
  static getStoreNumber(kind: number, mainType: number): number {
    return mainType === ShopBigType.XS ? kind + STORES : kind;
  }

  /** The item in which a store's prices are given. */
  static getCurrency(kind: number, mainType: number): number {
    return this.getInitNumber(`currency${this.getStoreNumber(kind, mainType)}`);
  }

  /** How many floors a store has. */
  static getFloorNum(kind: number, mainType: number): number {
    return Object.keys(this.shopLock[this.getStoreNumber(kind, mainType)] ?? {}).length;
  }

  /** What somebody must have paid so far to enter a floor of the last store whatever his level. */
  static getFloorRecharge(floor: number): number {
    const entries = toPairList(this.getInitValue('recharge'));
    return (entries[floor - 1] ?? entries.at(-1))?.v ?? Number.POSITIVE_INFINITY;
  }

  /** The store that sells goods of this id. */
  static getShopKindBuyId(goodsId: number): number | undefined {
    const number = Math.floor(goodsId / IDS);
    return number >= 1 && number <= 2 * STORES ? ((number - 1) % STORES) + 1 : undefined;
  }

  static getShopData(kind: number, goodsId: Numeric): GoodsRow | undefined {
    return this.stores[kind - 1]?.get(goodsId) ?? this.stores[kind + STORES - 1]?.get(goodsId);
  }

  /** The first goods that sell the item. */
  static getShopVoByItemId(itemId: Numeric): ShopVo | undefined {
    // Keys that are whole numbers come in rising order.
    return Object.values(goodsNow()).find((goods) => goods.itemId === Number(itemId));
  }

  /** The goods of the last store that sell the item, if the player's level opens their floor. */
  static isCanBuy(itemId: Numeric): ShopVo | undefined {
    const row = this.stores[ShopType.XYF - 1]?.find({ item: itemId });
    const level = row && this.shopLock[ShopType.XYF]?.[Number(row.floor)];
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    if (level === undefined || role.getLv() < level) return undefined;
    const goods = goodsNow()[Number(row?.id)];
    // Something else may fill the place now.
    return goods?.itemId === Number(itemId) ? goods : undefined;
  }

  static getShopNpcByTypeAndFloor(kind: Numeric, floor: Numeric): VisitorRow[] {
    return this.npc.where('store', kind).filter((row) => Number(row.floor) === Number(floor));
  }

  static getNpcDataByNpcId(npcId: Numeric): VisitorRow | undefined {
    return this.npc.find({ npc: npcId });
  }

  /** How often the cricket fight can be played. */
  static getQuQuEnterNum(): number {
    return this.getInitNumber('num');
  }

  static getDragonstoreData(rowId: Numeric): DragonRow | undefined {
    return this.dragonstore.get(rowId);
  }

  /** The rows of a tab of the dragon store, those that are used up behind the others. */
  static getExchangeList(tab: Numeric): DragonRow[] {
    const shop = App.ControllerManager.getControllerModel(ControllerConst.Shop);
    const isOver = ({ id }: DragonRow) => shop.getDsHasExchangeOver(Number(id));
    const rows = sortList([...this.dragonstore.where('type', tab)], ['sorts']);
    return [...rows.filter((row) => !isOver(row)), ...rows.filter(isOver)];
  }
}

function goodsNow(): Readonly<Record<number, ShopVo>> {
  return App.ControllerManager.getControllerModel(ControllerConst.Shop).shopDic;
}

function mapOf(pairs: readonly ItemPair[]): Record<number, number> {
  return Object.fromEntries(pairs.map(({ k, v }) => [k, v]));
}
