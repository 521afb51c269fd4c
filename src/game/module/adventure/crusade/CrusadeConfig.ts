import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { type BossReward, type BossRewardRow, bossRewards } from '@/game/module/adventure/shared/bossModes';

/** Something that happened: a row of the log table, and what fills its text. */
export interface CrusadeLog {
  lid: Numeric;
  fill?: readonly Numeric[];
}

interface LogRow {
  /** As a flying comment, and as a line of the log. */
  describe1: string;
  describe2: string;
}

/** The tables of the demon god. */
export class CrusadeConfig extends BaseConfig {
  static readonly init = new Settings('crusade_init');
  static readonly personalreward = new Table<BossRewardRow>('crusade_personalreward');
  static readonly legreward = new Table<BossRewardRow>('crusade_legreward');
  static readonly log = new Table<LogRow>('crusade_log');

  static getPersonRw(): BossReward[] {
    return bossRewards(this.personalreward);
  }

  static getClanRw(): BossReward[] {
    return bossRewards(this.legreward);
  }

  static describe({ lid, fill }: CrusadeLog, column: keyof LogRow): Rich {
    return formatTextFlow(this.log.get(lid)?.[column], ...(fill ?? []));
  }
}
