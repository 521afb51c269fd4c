import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import type { GameTables } from '@/framework/config/Table';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

export interface DuelRewardRow {
  /** One of `LegionDuelRewardType`. */
  type: Numeric;
  /** The first and the last place: "4,10". */
  rank: string;
  reward: string;
}

/** The guild duel's tables. */
export class LegionDuelConfig extends BaseConfig {
  static readonly init = new Settings('legwar_init', '');
  static readonly buff = new Table<{ effect: string }>('legwar_buff');
  static readonly totalrank = new Table<DuelRewardRow>('legwar_totalrank');

  /** How many games the leaders fight. */
  static leaderGames = 0;
  /** Milliseconds that a fight lasts, and from one attack to the next. */
  static gameTime = 0;
  static attackTime = 0;
  static attackNum = 0;
  /** Seconds that the result of a round stays. */
  static resultTime = 0;
  /** The clip on the side whose leader has won. */
  static buffName = '';
  static buffSize = { width: 0, height: 0 };

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    const number = (key: string) => Number(this.getInitValue(key));
    this.leaderGames = number('leaderGames');
    this.gameTime = number('gameTime') * 1000;
    this.resultTime = number('resultTime');
    this.attackTime = number('attackTime') * 1000;
    this.attackNum = Math.floor(this.gameTime / this.attackTime);
    const [name = '', width, height] = splitMuilt(this.buff.get(number('winBuff'))?.effect, ',');
    this.buffName = name;
    this.buffSize = { width: toNumber(width), height: toNumber(height) };
  }

  /** A setting that is missing is logged, and empty. */
  static override getInitValue(key: string): string {
    if (!this.init.get(key)) console.error(`LegionDuelConfig.init没有key：${key}`);
    return this.init.value(key);
  }
}
