import { fillGrids, findGrid, type GridCell } from '@/common/bag/GridCell';
import { removeFirst } from '@/common/bag/removeFirst';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type CapRow, ItemConfig } from '@/common/config/ItemConfig';
import { type ItemPair, type ItemVo, type Numeric, type Reward, toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { Rule } from '@/framework/module/Rule';
import type { ServerBody } from '@/framework/module/rows';
import { append, countdown, set, setById } from '@/framework/module/rules';

/** A treasure map in the bag, and the chapter of the dungeon that its treasure lies in. */
export interface TreasureMap {
  uuid: Numeric;
  did: number;
}

/** What replies bring besides the state of the bag: the gains, and how many of a thing were used. */
export interface PackReply extends ServerBody {
  o?: Reward;
  ob?: Reward;
  un?: number;
}

/** What changes of the bag. Other modules find keys of theirs in it; see `itemUpdates`. */
export interface PackNews extends ServerBody {
  /** The new counts of items, and the grids. */
  ui?: readonly ItemVo[];
  cs?: readonly GridCell[];
  /** Treasure maps that have come, and the `uuid` of those that are gone. */
  ut?: readonly TreasureMap[];
  rut?: readonly Numeric[];
}

/** A craft's level and the experience in it. */
type Craft = ItemPair;

/** Notes them in place: a bag may hold thousands of items, of which a change names a few. */
const counts = new Rule({
  collects: true,
  take: (held, news) => {
    const named = { news: {} };
    setById('i').apply(named, 'news', { news }, undefined);
    return Object.assign(held ?? {}, named.news);
  },
}).into('packItems');

/** The player's bag as the server reports it. */
export class PackModel extends BaseModel {
  static override readonly rules = {
    item: counts,
    ui: counts,
    cs: set.into('gridData'),
    clv: set.notZero.into('packLv'),
    cn: set.into('gridAdd'),
    uses: setById('k').as(({ v }: ItemPair) => v),
    eps: set,
    cd: countdown('s').notZero.into('sortCd'),
    tvos: set,
    ut: append().into('tvos'),
    rut: removeFirst.into('tvos'),
    alcs: set.into('danfangLevel'),
    frgs: set,
  };

  /** What the player has of each item, by its id. */
  packItems: Record<number, ItemVo> = {};
  gridData: readonly GridCell[] = [];
  packLv = 0;
  /** The grids bought at this level. */
  gridAdd = 0;
  /** How often items with a limit were used, by their ids. */
  uses: Record<number, number> = {};
  /** How often the limit of a quality of pills was raised. */
  eps: readonly ItemPair[] = [];
  sortCd = new Countdown();
  tvos: readonly TreasureMap[] = [];
  danfangLevel: Craft | undefined = undefined;
  frgs: Craft | undefined = undefined;
  /** Whether the bag was opened from the dungeon map: only there a treasure map can be used. */
  isTreasure = false;

  /** The skills in crafts come by pushes alone. After a load those that the production has loaded hold again. */
  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) this.danfangLevel = this.frgs = undefined;
    super.updateData(body, options);
  }

  get packMaxLv(): number {
    return ItemConfig.cap.size;
  }

  /** The row of the bag's level; nothing before the bag is loaded. */
  get level(): CapRow | undefined {
    return ItemConfig.cap.get(this.packLv);
  }

  getPackCapacity(): number | undefined {
    return this.level && this.level.initnum + this.gridAdd;
  }

  /** The grids on show: those of the next level too, which can be bought. */
  getPackShowCapacity(): number | undefined {
    return (ItemConfig.cap.get(this.packLv + 1) ?? this.level)?.initnum;
  }

  /** How many grids can still be bought at this level. */
  get gridsForSale(): number {
    return Math.max(0, (this.getPackShowCapacity() ?? 0) - (this.getPackCapacity() ?? 0));
  }

  getPackGridsShow(): GridCell[] {
    const capacity = this.getPackCapacity() ?? 0;
    return fillGrids(this.gridData, capacity, this.getPackShowCapacity());
  }

  /** The server knows what fits; nothing is refused here. */
  getIsHasSpace(_items: readonly ItemPair[], _all = true): boolean {
    return true;
  }

  /** The number of grids, whatever they hold. */
  getEmptyGrid(): number | undefined {
    return this.getPackCapacity();
  }

  /** The first grid with an item, counted from 1. */
  getIndex(itemId: Numeric): number | undefined {
    const place = findGrid(this.gridData, { tid: Number(itemId) });
    return place === undefined ? undefined : place + 1;
  }

  getItemNum(itemId: number): number {
    return this.packItems[itemId]?.c ?? 0;
  }

  getTreasureVo(uuid: Numeric | null | undefined): TreasureMap | undefined {
    return this.tvos.find((map) => map.uuid === uuid);
  }

  getDanExpandNum(quality: number): number {
    return this.eps.find(({ k }) => Number(k) === Number(quality))?.v ?? 0;
  }

  /** How many of a pill may be taken, by its quality and what concentration has added to that. */
  pillLimit(quality: Numeric): number {
    const row = AvatarConfig.getDanExpand(quality);
    return toNumber(row?.limit) + this.getDanExpandNum(Number(quality)) * toNumber(row?.addnum);
  }

  getUseNum(itemId: number): number {
    return this.uses[itemId] ?? 0;
  }

  /** The seconds until the bag can be sorted again. */
  getSortCd(): number {
    return this.sortCd.seconds();
  }
}
