import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface FieldBossRow {
  lv: Numeric;
  /** Its NPC group. */
  monster: Numeric;
  /** What it always gives, and what it may drop. */
  reward?: string;
  randomrewardshow?: string;
  /** The challenge items and the free tokens that an attack costs. */
  challenge?: Numeric;
  freecost?: Numeric;
}

/** The tables of the field bosses. */
export class BossConfig extends BaseConfig {
  static readonly init = new Settings('boss_init');
  static readonly field = new Table<FieldBossRow>('boss_field');

  static getFieldData(bid: Numeric): FieldBossRow | undefined {
    return this.field.get(bid);
  }
}
