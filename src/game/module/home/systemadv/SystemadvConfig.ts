import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** A system of the game as it is announced. */
interface Announced {
  /** The role level at which it opens. */
  lv: Numeric;
  icon: string;
  /** The scale of the picture. */
  scale?: Numeric;
  name: string;
}

/** The next system, as the home screen shows it. */
export interface AdvanceRow extends Announced {
  /** The level from which the player is told of it. */
  triggerlv: Numeric;
}

/** A system in the list of all. */
export interface OverviewRow extends Announced {
  id: number;
  /** The day of the server's life from which it is open; named when it is above 1. */
  day?: Numeric;
  text: string;
  /** The jump to its screen. */
  link?: Numeric;
}

/** What opens at which level. */
export class SystemadvConfig extends BaseConfig {
  static readonly advance = new Table<AdvanceRow>('systemadv_advance');
  static readonly overview = new Table<OverviewRow>('systemadv_overview');

  /** What a player of this level may look forward to; the first of several. */
  static getNextFunc(level: number): AdvanceRow | undefined {
    return this.advance.rows.find(
      ({ triggerlv, lv }) => toNumber(triggerlv) <= level && level < toNumber(lv),
    );
  }
}
