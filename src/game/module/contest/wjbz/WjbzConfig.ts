import type { LogRecord } from '@/common/log/LogScroller';
import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { initAwards } from '@/framework/helpers/awards';
import { formatTextFlow } from '@/framework/helpers/format';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';

/** The `mingci` of the row for everybody who took part. */
export const TOOK_PART = 10000;

export interface AwardRow {
  /** 1 for a rank, 2 for worshipping. */
  type: 1 | 2;
  /** The last rank of the row. */
  mingci: number;
  reward: readonly ItemPair[];
}

/** The tournament's tables. */
export class WjbzConfig extends BaseConfig {
  static readonly init = new Settings('overlord_init');
  static readonly log = new Table<{ content: string }>('overlord_log');

  /** The item of cheers, and the most of it in one. */
  static getCheerCost(): ItemPair {
    return toPair(this.getInitValue('cheerCost'));
  }

  /** What a cheer on one side brings against the other. */
  static getOdds(cheers: number, against: number): number {
    const highest = this.getInitNumber('highOdds');
    if (cheers <= 0) return highest;
    return Math.min(highest, ((cheers + against) / cheers) * (1 + this.getInitNumber('lowOdds')));
  }

  static getRankAward(): AwardRow[] {
    const reward = toPairList(this.getInitValue('joinReward'));
    return [...this.#awards('rankReward', 1), { type: 1, mingci: TOOK_PART, reward }];
  }

  static getWorshipAward(): AwardRow[] {
    return this.#awards('worshipRankReward', 2);
  }

  static getLogText({ tid, fills }: LogRecord): Rich {
    return formatTextFlow(this.log.get(tid)?.content, ...(fills ?? []));
  }

  static #awards(key: string, type: 1 | 2): AwardRow[] {
    return initAwards(this.getInitValue(key))
      .map(({ rank2, items }) => ({ type, mingci: rank2, reward: items }))
      .sort((one, other) => one.mingci - other.mingci);
  }
}
