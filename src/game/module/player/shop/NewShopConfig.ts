import { NewShopType, NewTotalType } from '@/common/config/NewShopType';
import { GameUtils } from '@/common/GameUtils';
import { type ShopRoute, shopRoutes } from '@/common/hubs/shopRoutes';
import { playerSources } from '@/common/playerSources';
import { App } from '@/framework/App';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { tr } from '@/framework/tr';

/** The world tree's rows for who has ascended. */
const ASCENDED_ONLY = 2;

const CATEGORIES: Readonly<Record<number, number>> = {
  [NewTotalType.SHOP]: 10821,
  [NewTotalType.PLAY]: 10705,
  [NewTotalType.ACT]: 10822,
  [NewTotalType.WELFARE]: 10823,
};

/** A shop of the hub. */
export interface ShopBaseRow {
  shopid: Numeric;
  type: Numeric;
  sort: Numeric;
  /** The level that opens it. */
  unlock?: Numeric;
}

export interface ExchangeRow {
  id: Numeric;
  /** What the player gets and gives, "1001:10". */
  reward: string;
  dedicate?: string;
  /** How often it can be had; 0 is no limit. */
  num: Numeric;
  /** When that begins anew, one of `CollectType`. */
  type: Numeric;
  sequence: Numeric;
  label?: Numeric;
  /** The smelting shop's name for `dedicate`. */
  material?: string;
}

/** A row as cells show it. */
export interface ExchangeEntry extends Omit<ExchangeRow, 'label' | 'material'> {
  dedicate: string;
  hasExchange: number;
  /** Has the row so many times, if the bag has room. */
  exchangeFunc(count: number): Promise<Answer> | undefined;
  isLock?: boolean;
  /** Used up: it stands behind others of its place. */
  isOver?: boolean;
}

const ownShop: ShopRoute = {
  request: ProtoType.SHOP_BUY_REQ,
  bought: (id) => App.ControllerManager.getControllerModel(ControllerConst.Shop).getHasExchange(id),
};

/** The exchange shops of all modes: which there are, what they trade, and whom to ask for it. */
export class NewShopConfig extends BaseConfig {
  static readonly base = new Table<ShopBaseRow>('shop_base');
  static readonly suixianshi = new Table<ExchangeRow>('shop_suixianshi');
  static readonly dragonstore = new Table<ExchangeRow>('shop_dragonstore');
  static readonly diversion = new Table<ExchangeRow>('shop_diversion');
  static readonly legion = new Table<ExchangeRow>('shop_legion');
  static readonly lianbao = new Table<ExchangeRow>('shop_lianbao');
  static readonly arena = new Table<ExchangeRow>('shop_arena');
  static readonly palace = new Table<ExchangeRow>('shop_palace');
  static readonly worldtree = new Table<ExchangeRow>('shop_worldtree');
  static readonly shenmo = new Table<ExchangeRow>('shop_shenmo');
  static readonly overlord = new Table<ExchangeRow>('shop_overlord');
  static readonly pet = new Table<ExchangeRow>('shop_pet');
  static readonly immmatch = new Table<ExchangeRow>('shop_immmatch');
  static readonly empyrean = new Table<ExchangeRow>('shop_empyrean');
  static readonly miracle = new Table<ExchangeRow>('shop_miracle');

  static readonly #tables: Readonly<Record<number, Table<ExchangeRow>>> = {
    [NewShopType.DRAGONSTOR]: this.dragonstore,
    [NewShopType.ARENA]: this.arena,
    [NewShopType.HUANJING]: this.palace,
    [NewShopType.LEGION]: this.legion,
    [NewShopType.STAR]: this.diversion,
    [NewShopType.FABAO]: this.lianbao,
    [NewShopType.WORLDTREE]: this.worldtree,
    [NewShopType.WJBZ]: this.overlord,
    [NewShopType.XD]: this.immmatch,
    [NewShopType.EMPYREAN]: this.empyrean,
    [NewShopType.MIRACLE]: this.miracle,
    [NewShopType.SUIXIANSHI]: this.suixianshi,
    [NewShopType.SHENMO]: this.shenmo,
    [NewShopType.WELT]: this.pet,
  };

  /** The category that a shop belongs to. */
  static getShopBigId(shopId: Numeric): number | undefined {
    const row = this.base.find({ shopid: shopId });
    return row && Number(row.type);
  }

  /** The shops of a category. */
  static getShopType(category: Numeric): ShopBaseRow[] {
    return sortList([...this.base.where('type', category)], ['sort']);
  }

  /** The categories that have shops, by their number. */
  static getTotalShop(): Readonly<Record<number, { type: number; name: string }>> {
    const types = new Set(this.base.rows.map((row) => Number(row.type)));
    return Object.fromEntries(
      [...types].map((type) => [type, { type, name: CATEGORIES[type] ? tr(CATEGORIES[type]) : '' }]),
    );
  }

  /** What a shop trades, in order. */
  static getShopListByShopId(shopId: Numeric): ExchangeEntry[] {
    const type = Number(shopId);
    const route = shopRoutes.get(type) ?? ownShop;
    const entries = (this.#tables[type]?.rows ?? []).map((row): ExchangeEntry => {
      const { id, reward, dedicate, material = '', num, sequence, label } = row;
      return {
        id,
        reward,
        dedicate: String(dedicate ?? material),
        num: type === NewShopType.STAR ? 0 : num,
        type: row.type,
        sequence,
        // A dialog for a count reads it as long as it is open.
        get hasExchange() {
          return toNumber(route.bought(Number(id)));
        },
        exchangeFunc: (count) => exchange(route, row, count),
        isLock:
          type === NewShopType.WORLDTREE && Number(label) === ASCENDED_ONLY && !playerSources.hasAscended(),
        isOver: route.isOver?.(Number(id)) ?? false,
      };
    });
    return sortList(entries, ['sequence', 'isOver']);
  }
}

function exchange(
  { request }: ShopRoute,
  { id, reward }: ExchangeRow,
  count: number,
): Promise<Answer> | undefined {
  // What one exchange brings may be several; the bag must take them all.
  const { k, v } = toPair(reward);
  if (GameUtils.isFullBag([{ k, v: v * count }])) return undefined;
  return applyFunc(request, Number(id), count) ?? undefined;
}
