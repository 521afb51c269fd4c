import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface HerdGoods {
  id: Numeric;
  /** One of `LimitKind`. */
  type: Numeric;
  reward: string;
  dedicate: string;
  /** How often it can be had; 0 is no limit. */
  num: Numeric;
}

/** The tables of dragon herding. */
export class MuLongConfig extends BaseConfig {
  static readonly init = new Settings('daghunt_init');
  static readonly exchange = new Table<HerdGoods>('daghunt_exchange');
}
