import type { LogTextRow } from '@/common/log/LogConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { initAwards, type RankAward } from '@/framework/helpers/awards';
import { type ItemPair, type Numeric, toPairList } from '@/framework/helpers/rewards';

interface TributeRow {
  num: Numeric;
  reward: string;
}

interface NewsRow extends LogTextRow {
  /** 1 for news of fights; others are of tributes. */
  type: Numeric;
}

/** The arena's tables. */
export class ArenaConfig extends BaseConfig {
  static readonly init = new Settings('competitive_init');
  static readonly tribute = new Table<TributeRow>('competitive_tribute');
  static readonly text = new Table<NewsRow>('competitive_text');

  /** What each place in the ranking brings. */
  static get ranking(): RankAward[] {
    return initAwards(this.getInitValue('ranking'));
  }

  /** The boxes for tributes, by rising tribute. Where two have the same, the first one counts. */
  static get boxes(): { num: number; reward: ItemPair[] }[] {
    return this.tribute.rows
      .filter((row) => row === this.tribute.find({ num: row.num }))
      .map(({ num, reward }) => ({ num: Number(num), reward: toPairList(reward) }))
      .sort((one, other) => one.num - other.num);
  }
}
