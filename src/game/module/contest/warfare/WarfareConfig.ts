import type { CellMap } from '@/common/map/CellMap';
import { type BuildingCell, type BuildingRow, readBuildings } from '@/common/warmap/readBuildings';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { initAwards, type RankAward } from '@/framework/helpers/awards';
import type { Numeric } from '@/framework/helpers/rewards';
import { WarfareMapConst, WarfareRankType } from './WarfareConst';

const MOVE_TIME = 150;

export interface BuildRow {
  /** One of `WarfareBuildType`, and the camp that owns a base or a village. */
  type: Numeric;
  country?: Numeric;
  grid: string;
  resource: string;
  name: string;
  /** The box and the score that a holding team earns every `cd` seconds. */
  award?: string;
  point?: Numeric;
  cd?: Numeric;
  /** How many teams may hold it at once. */
  number?: Numeric;
  /** The scale of the holder's marker. */
  scale?: Numeric;
}

interface TaskRow {
  type: Numeric;
  count: Numeric;
  txt: string;
  point: Numeric;
  reward?: string;
}

/** The tables of the camp war. */
export class WarfareConfig extends BaseConfig {
  static readonly init = new Settings('warfare_init');
  static readonly build = new Table<BuildRow>('warfare_build');
  static readonly map = new Table<BuildingRow>('warfare_map');
  static readonly task = new Table<TaskRow>('warfare_task');

  /** The milliseconds that a figure needs for 72 points. */
  static get mapMoveTime(): number {
    return this.getInitNumber('mapMoveTime', MOVE_TIME);
  }

  static getConfVo(buildId: Numeric | undefined): BuildRow | undefined {
    return this.build.get(buildId);
  }

  static getReward(rankType: number): RankAward[] {
    return initAwards(this.getInitValue(rankType === WarfareRankType.person ? 'rankReward' : 'rankCamp'));
  }

  /** The emblem of a camp, or its name. */
  static getCampLog(camp: Numeric | undefined, asName = false): string | undefined {
    const entries = this.getInitList(asName ? 'text' : 'res', ';');
    return entries.map((entry) => entry.split(',')).find(([number]) => number === String(camp))?.[1];
  }

  /** The first building of a kind that a camp owns. */
  static getMyJiDiConf(type: number, camp: number): BuildRow | undefined {
    return this.build.find({ type, country: camp });
  }

  static getMapDict(): CellMap<BuildingCell> {
    return readBuildings(this.map, this.build, WarfareMapConst.colMax);
  }

  static getTaskByType(type: Numeric): readonly TaskRow[] {
    return this.task.where('type', type);
  }
}
