import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface RedbagRow {
  id: Numeric;
  type: Numeric;
  /** The cash of one claim, and how many claims there are. */
  money: Numeric;
  limit: Numeric;
  describe: string;
}

const REFRESH_TIME = 60_000;

/** The tasks and settings of the spring campaign. */
export class QQSpringConfig extends BaseConfig {
  static readonly init = new Settings('qqspring_init');
  static readonly redbag = new Table<RedbagRow>('qqspring_redbag');

  /** How many tasks the folded list shows. */
  static get shortNum(): number {
    return this.getInitNumber('shortNum');
  }

  /** The most that is withdrawn at a time, if there is a limit. */
  static get maxCash(): number {
    return this.getInitNumber('maxCash', Number.POSITIVE_INFINITY);
  }

  /** The milliseconds between two refreshes of the main screen. */
  static get refreshTime(): number {
    return this.getInitNumber('refreshTime') || REFRESH_TIME;
  }
}
