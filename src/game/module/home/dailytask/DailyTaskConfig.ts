import { AvatarUtil } from '@/common/AvatarUtil';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** A task of the main quest. */
export interface MissionRow {
  id: number;
  chapter: number;
  name: string;
  targetdes: string;
  /** How much progress it takes. */
  count: number;
  /** The reward. */
  point: string;
  sort: number;
  /** 420: the server wants to know when the player sets out for the event `target`. */
  mode: number;
  target?: number;
  /** The jump to where it is done, and the fingers that point the way there. */
  link: Numeric;
  finger?: string;
}

interface ChapterRow {
  /** The role's level that opens it. */
  unlock: number;
  reward: string;
}

export interface DailyRow {
  id: number;
  name: string;
  describe: string;
  /** The points that it gives. */
  point: number;
  count: number;
  lv: number;
  /** 1: there is nowhere to go; 2: `link` leads there. */
  linktype: number;
  link?: Numeric;
}

/** A gift for points. */
export interface DailyGiftRow {
  id: number;
  /** One of `DailyTaskType`. */
  type: number;
  /** The points that it takes. */
  limit: number;
  reward: string;
  /** What watching an advert brings instead. */
  totalgift: string;
}

export const DailyTaskType = { day: 1, week: 2 } as const;

/** The tables of the daily tasks and of the main quest. */
export class DailyTaskConfig extends BaseConfig {
  static readonly init = new Settings('daily_init');
  static readonly daily = new Table<DailyRow>('daily_daily');
  static readonly dailyGift = new Table<DailyGiftRow>('daily_dailygift');
  static readonly mission = new Table<MissionRow>('daily_mission');
  static readonly main = new Table<ChapterRow>('daily_main');

  /** The tasks of a chapter of the main quest. */
  static getTaskList(chapter: number): readonly MissionRow[] {
    return this.mission.where('chapter', chapter);
  }

  /** The level that opens the next chapter; 0 when all are open. */
  static getLockLv(): number {
    return this.main.rows.find(({ unlock }) => unlock > AvatarUtil.getLv())?.unlock ?? 0;
  }

  /** The gifts for the points of a day or of a week, by what they take. */
  static getConfByType(type: number): DailyGiftRow[] {
    return [...this.dailyGift.where('type', type)].sort((one, other) => one.limit - other.limit);
  }
}
