/*
 * Holds the tables of the battle and answers the questions that take more than a lookup.
 * `initConfig` has to run before cells are read, since it turns the rows of the map into
 * `mapList`. Cells are counted from 1, and spots are written as text such as 12,7, which `cellOf`
 * reads.
 */
import type { GridPos } from '@/common/map/GridPos';
import type { BuildingRow } from '@/common/warmap/readBuildings';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { XianmoCamp, XianmoMapConst } from './XianmoConst';

interface StoryRow {
  id: Numeric;
  /** The camp that reads it. */
  type: Numeric;
  des: string;
}

/** The tables of the battle between immortals and demons. */
export class XianmoConfig extends BaseConfig {
  static readonly init = new Settings('battle_init');
  static readonly collection = new Table<{ icon: string }>('battle_collection');
  static readonly buff = new Table<{ icon: string; name: string; des: string }>('battle_buff');
  static readonly totalrank = new Table<{ rank: Numeric; reward: string }>('battle_totalrank');
  static readonly victory = new Table<{ wintimes: Numeric; reward: string }>('battle_victory');
  static readonly endreward = new Table<{ endtimes: Numeric; reward: string }>('battle_endreward');
  static readonly map = new Table<BuildingRow>('battle_map');
  static readonly refresh = new Table<{ spot: string }>('battle_refresh');
  static readonly openning = new Table<StoryRow>('battle_openning');
  /** The cells, row by row: 0 is blocked, 5 to 8 belong to that stronghold. */
  static mapList: readonly (readonly number[])[] = [];

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    // The columns are named `x1`, `x2` and so on; one that is missing or not a number becomes 0, a
    // blocked cell.
    this.mapList = this.map.rows.map((row) =>
      Array.from({ length: XianmoMapConst.colMax }, (_, column) => Number(row[`x${column + 1}`]) || 0),
    );
  }

  static get bossSpot(): GridPos {
    return cellOf(this.getInitValue('bossSpot'));
  }

  /** The value of a cell, counted from 1; 0 beside the map. */
  static getCellValue({ x, y }: GridPos): number {
    // Cell x 3, y 2 is `mapList[1][2]`.
    return this.mapList[y - 1]?.[x - 1] ?? 0;
  }

  static getRefreshPoint(id: number): GridPos | null {
    const row = this.refresh.get(id);
    return row ? cellOf(row.spot) : null;
  }

  static getCampOpenning(camp: number): StoryRow[] {
    // Copied first, so that sorting leaves the table's list as it is. Ids are compared as numbers,
    // since as text 10 would come before 9.
    return [...this.openning.where('type', camp)].sort((one, other) => Number(one.id) - Number(other.id));
  }

  /** The camp that has a stronghold with this hold value, if any. */
  static getHolder(holdValue = 0): number | undefined {
    // Half on either side of 0: with a setting of 100, a value of 50 is immortal, -50 is demon,
    // and 49 belongs to nobody.
    const half = this.getInitNumber('noownerCells') / 2;
    if (holdValue >= half) return XianmoCamp.immortal;
    return holdValue <= -half ? XianmoCamp.demon : undefined;
  }
}

function cellOf(spot = ''): GridPos {
  // Empty text gives 0 and 0, which lies beside the map.
  const [x = 0, y = 0] = spot.split(',').map(Number);
  return { x, y };
}
