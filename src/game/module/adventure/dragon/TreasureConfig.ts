import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** The tables of digging for treasure. */
export class TreasureConfig extends BaseConfig {
  static readonly init = new Settings('treasure_init');
  /** The stones that a dig costs, by the item id of the treasure map. */
  static readonly dig = new Table<{ cost: Numeric }>('treasure_dig');
  static readonly distance = new Table<{ range: string; desc: string }>('treasure_distance');

  static getConfVo(itemId: Numeric): { cost: Numeric } | undefined {
    return this.dig.get(itemId);
  }

  /** A distance in words; empty for one that no row covers. */
  static getLenName(distance: number): string {
    const row = this.distance.rows.find(({ range }) => {
      const [least, most] = String(range).split(',');
      return distance >= Number(least) && distance <= Number(most);
    });
    return row?.desc ?? '';
  }
}
