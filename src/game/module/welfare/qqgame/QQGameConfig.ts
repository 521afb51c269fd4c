import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** The gifts of the blue diamond's members and of those who come from the game hall. */
export class QQGameConfig extends BaseConfig {
  static readonly init = new Settings('qqgame_init');
  /** By the level of the membership. */
  static readonly bluedaily = new Table<{ bluelv: Numeric; reward: string }>('qqgame_bluedaily');
  /** These two by realm level. */
  static readonly bluelv = new Table<{ reward: string }>('qqgame_bluelv');
  static readonly gamelv = new Table<{ lv: Numeric; reward: string }>('qqgame_gamelv');

  /** What members pay of a price. */
  static get blueRecharge(): number {
    return this.getInitNumber('blueRecharge') || 1;
  }
}
