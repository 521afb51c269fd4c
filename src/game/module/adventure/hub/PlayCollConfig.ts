import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface PlayRow {
  /** One of `PlayId`, and one of `PlayType`. */
  id: Numeric;
  type: Numeric;
  sort: Numeric;
  /** 1 shows the help button. */
  help?: Numeric;
  icon: string;
  desc: string;
  /** The ids of the items that the mode can give, joined by ";". */
  reward?: Numeric;
}

/** The cards of the modes. */
export class PlayCollConfig extends BaseConfig {
  static readonly init = new Settings('playcollection_init');
  static readonly play = new Table<PlayRow>('playcollection_play');

  /** The cards of one list, in its order. */
  static getConfList(type: number): PlayRow[] {
    return [...this.play.where('type', type)].sort((one, other) => Number(one.sort) - Number(other.sort));
  }
}
