/*
 * Reads the trial's tables and turns its cost settings into item pairs. Costs depend on how often
 * something was used, and once the listed steps run out the last one goes on applying.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';

export interface MiracleChapterRow {
  id: Numeric;
  name: string;
  /** What its box may hold and what it surely holds: "item:count,fraction;…". */
  reward?: string;
  reward2?: string;
}

/** The tables of the chapter boss trial. */
export class MiracleConfig extends BaseConfig {
  static readonly init = new Settings('miracle_init');
  static readonly chapter = new Table<MiracleChapterRow>('miracle_chapter');
  static readonly trader = new Table<{ price: string; price2: string; gift: string }>('miracle_trader');
  static readonly buff = new Table<{ icon: string; text: string }>('miracle_buff');

  static get refreshNum(): number {
    return this.getInitNumber('refreshTimes');
  }

  static get refreshCost(): ItemPair[] {
    return toPairList(this.getInitValue('refreshCost'));
  }

  /** The costs of revives by their number. */
  static get relifeCost(): Map<number, ItemPair> {
    const entries = this.getInitList('rebirthCost', ';').filter(Boolean);
    return new Map(
      entries.map((entry) => entry.split(',')).map(([number, cost]) => [Number(number), toPair(cost)]),
    );
  }

  /**
   * The cost with the highest number. Without entries Math.max gives -Infinity, which no key
   * matches, so the result is undefined.
   */
  static get relifeEndCost(): ItemPair | undefined {
    const costs = this.relifeCost;
    return costs.get(Math.max(...costs.keys()));
  }

  static get buffCost(): ItemPair {
    return toPair(this.getInitValue('buffCost'));
  }

  /**
   * The leading 0 is the answer for an empty table.
   */
  static get maxChapter(): number {
    return Math.max(0, ...this.chapter.entries.map(([key]) => Number(key)));
  }

  /**
   * The list counts from 0: with three costs, used 0 takes the first and used 5 the last.
   */
  static getRefreshCost(used: number): ItemPair | undefined {
    return this.refreshCost[used] ?? this.refreshCost.at(-1);
  }

  /**
   * The map is keyed by the number of the revive, so used 0 looks up 1. A number that isn't listed
   * gets the end cost.
   */
  static getRelifeCost(used: number): ItemPair | undefined {
    return this.relifeCost.get(used + 1) ?? this.relifeEndCost;
  }
}
