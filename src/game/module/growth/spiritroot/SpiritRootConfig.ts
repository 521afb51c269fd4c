import { element } from '@/common/config/element';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPairList } from '@/framework/helpers/rewards';

interface PoolRow {
  /** The two items that lead on from this level. */
  cost: string;
  capacity: Numeric;
  /** The least and the most that a collection brings. */
  minexp: Numeric;
  maxexp: Numeric;
}

interface RootRow {
  name: string;
  /** What it adds to the methods of its element. */
  addition: Numeric;
  /** How much of the pool's produce leads on from this level. */
  cost: Numeric;
}

/** The texts that say what each root adds. */
export const ROOT_EFFECTS: Readonly<Record<number, number>> = {
  [element.GOLD]: 6030,
  [element.WOOD]: 6036,
  [element.WATER]: 6037,
  [element.FIRE]: 6038,
  [element.LAND]: 6039,
};

/** The levels of the spirit roots and of their pool. */
export class SpiritRootConfig extends BaseConfig {
  static readonly init = new Settings('root_init');
  static readonly pool = new Table<PoolRow>('root_pool');
  static readonly root = new Table<RootRow>('root_root');

  /** The highest level of a root, and also of the pool, however many rows that has. */
  static get topLevel(): number {
    return this.root.size;
  }

  /** The item that the pool produces. */
  static get produce(): number {
    return this.getInitNumber('produce');
  }

  /** The milliseconds between two collections. */
  static get cycle(): number {
    return this.getInitNumber('productionTime') * 1000;
  }

  static getSpiritPool(level: number): PoolRow | undefined {
    return rowOf(this.pool, level);
  }

  static getSpiritCost(level: number): ItemPair[] {
    return toPairList(this.getSpiritPool(level)?.cost).slice(0, 2);
  }

  static getSpiriElement(level: number): RootRow | undefined {
    return rowOf(this.root, level);
  }
}

function rowOf<Row extends object>(table: Table<Row>, level: number): Row | undefined {
  return table.get(level > table.size ? table.size - 1 : level);
}
