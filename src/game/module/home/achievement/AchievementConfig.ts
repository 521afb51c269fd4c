import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** The tabs of the achievement path. */
export const AchievementType = { CULT: 1, CAVE: 2, EXP: 3 } as const;

/** Kinds of achievements with rules of their own. */
export const AchievementType2 = { XIULIAN: 1, SECTJOB: 2 } as const;

export interface AchievementRow {
  id: number;
  name: string;
  /** The goal as the player reads it, and what the log says of it. */
  task: string;
  des: string;
  /** How much it takes. */
  complete?: number;
  /** 1: the progress shows. */
  display?: Numeric;
  type: Numeric;
  type2: number;
  /** The achievement before this one. */
  last?: number;
  /** The jump to where it is reached. */
  go?: Numeric;
  reward1: string;
  /** The picture of its name. */
  img: string;
}

export class AchievementConfig extends BaseConfig {
  static readonly achieve = new Table<AchievementRow>('achieve_achieve');

  static getAchieveUnLockImg(id: number): string {
    return this.achieve.get(id)?.img ?? '';
  }
}
