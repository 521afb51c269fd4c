import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface YinLingDay {
  name: string;
  describe: string;
  /** The realm of `lv`, from which one joins instead of challenging. */
  statename: string;
  lv: Numeric;
  monsterid: Numeric;
  rewdes: string;
}

interface ExchangeRow {
  id: Numeric;
  reward: string;
  dedicate: string;
}

/** The tables of spirit guiding. */
export class YinLingConfig extends BaseConfig {
  static readonly base = new Table<YinLingDay>('diversion_base');
  static readonly shop = new Table<ExchangeRow>('diversion_shop');

  /** The row of a day of the cycle. */
  static getBaseData(day: number): YinLingDay | undefined {
    return this.base.get(day);
  }
}
