import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';

/** A feature that players are shown when it opens. */
export interface FeatureRow {
  /** The place in the walk-through. */
  id: number;
  name: string;
  icon: string;
  scale: number;
  /** The realm level and the day of the server from which it is open. */
  lv: number;
  day: number;
  /** Where it is found: 1 bag, 2 cave abode, 3 experience, 4 guild, 5 cultivation. */
  button: number;
  /** The event that opens it in place of the level. */
  act?: number;
}

export class OpenguideConfig extends BaseConfig {
  static readonly base = new Table<FeatureRow>('openguide_base');

  /** Whether an event opens the feature of a row, and not its level. */
  static openByAct(rowId: number): boolean {
    return Boolean(this.base.get(rowId)?.act);
  }
}
