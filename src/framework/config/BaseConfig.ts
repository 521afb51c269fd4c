import { splitMuilt } from '../helpers/splitMuilt';
import type { Settings } from './Settings';
import { type GameTables, Table } from './Table';

/**
 * Base of the static configuration classes. A class names its tables as static members and writes only the lookups
 * that are its own:
 *
 *     export class ArenaConfig extends BaseConfig {
 *       static readonly init = new Settings('competitive_init');
 *       static readonly tribute = new Table<TributeRow>('competitive_tribute');
 *     }
 */
export abstract class BaseConfig {
  /** Fills the tables; start-up calls it once. Override it for lookups that must be ready at once. */
  static initConfig(tables: GameTables): void {
    for (const member of Object.values(this)) {
      if (member instanceof Table) member.fill(tables);
    }
  }

  /** The text of a setting of the table `init`. */
  static getInitValue<Missing extends string | undefined>(
    this: { readonly init: Settings<Missing> },
    key: string,
  ): string | Missing {
    return this.init.value(key);
  }

  /** A setting that is a number, or `missing` where it has no value. */
  static getInitNumber(
    this: { readonly init: Settings<string | undefined> },
    key: string,
    missing = 0,
  ): number {
    return Number(this.init.get(key)?.value || missing) || 0;
  }

  /** A setting that lists things; none where it is missing. */
  static getInitList(
    this: { readonly init: Settings<string | undefined> },
    key: string,
    separator = ',',
  ): string[] {
    return splitMuilt(this.init.get(key)?.value, separator);
  }
}
