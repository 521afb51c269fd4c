import { range } from '@/common/activity/readers';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { RankAward } from '@/framework/helpers/awards';
import { type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';

/** How a pack is had: for nothing or for an item, or for money. */
export const OpenSevenGiftBuyType = { freeOrSwap: 1, buy: 2 } as const;
/** The rows on a page of a day's board. */
export const OpenSevenRankPageSubNum = 5;

export interface DayRow {
  days: Numeric;
  /** The ids of its tasks, joined by ",". */
  task: Numeric;
  /** How a value of its board is worded. */
  rankstr: string;
  icon: string;
  daystr: string;
  namestr: string;
}

export interface DayTaskRow {
  id: Numeric;
  count: Numeric;
  /** Gets the progress and the target. */
  describe: string;
  target?: Numeric;
  reward: string;
  /** The label of the button and where it leads, "前往:3". */
  getlink?: string;
}

export interface DayGiftRow {
  id: Numeric;
  days: Numeric;
  name: string;
  reward: string;
  /** One of `OpenSevenGiftBuyType`, and the price of either kind. */
  lable: Numeric;
  dedicate?: string;
  recharge?: Numeric;
  /** One of `CollectType`, and the limit. */
  type: Numeric;
  num?: Numeric;
}

/** The days of the seven-day competition with their tasks, packs and boards. */
export class OpenSevenActConfig extends BaseConfig {
  static readonly init = new Settings('compete_init');
  static readonly competition = new Table<DayRow>('compete_competition');
  static readonly detailtask = new Table<DayTaskRow>('compete_detailtask');
  static readonly gift = new Table<DayGiftRow>('compete_gift');
  static readonly rank = new Table<{ rankid: Numeric; ranking: string; rankreward: string }>('compete_rank');
  /** By board. */
  static readonly ranking = new Table<{ days: Numeric; describe: string; rankname: string }>(
    'compete_ranking',
  );

  /** The board of a day; of two the last. */
  static getBoard(day: number): number {
    return toNumber(this.ranking.entries.filter(([, { days }]) => Number(days) === day).at(-1)?.[0]);
  }

  /** How a value of a board is worded; empty for one without a day. */
  static getRankStr(boardId: number): string {
    return this.competition.get(this.ranking.get(boardId)?.days)?.rankstr ?? '';
  }

  static getTasks(day: number): DayTaskRow[] {
    const ids = String(this.competition.get(day)?.task ?? '').split(',');
    return ids.flatMap((id) => this.detailtask.get(id) ?? []);
  }

  /** What the places of a board bring, the best first. */
  static getAwards(boardId: number): RankAward[] {
    return this.rank
      .where('rankid', boardId)
      .map(({ ranking, rankreward }) => {
        const [rank1, rank2] = range(String(ranking));
        return { rank1, rank2, items: toPairList(rankreward) };
      })
      .sort((one, other) => one.rank1 - other.rank1);
  }
}
