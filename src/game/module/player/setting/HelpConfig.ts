import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** A topic that the help explains. */
export interface HelpRow {
  name: string;
  /** May hold markup. */
  desc: string;
  /** The jump to the screen that it is about. */
  link?: Numeric;
}

export class HelpConfig extends BaseConfig {
  static readonly base = new Table<HelpRow>('help_base');
}
