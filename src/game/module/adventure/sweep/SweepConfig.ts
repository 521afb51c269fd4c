import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

interface ModeRow {
  name: string;
  /** 1 is swept, any other is claimed. */
  type: Numeric;
}

export class SweepConfig extends BaseConfig {
  /** The modes by `SweepId`. */
  static readonly base = new Table<ModeRow>('helper_base');
}
