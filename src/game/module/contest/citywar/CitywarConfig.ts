import type { CellMap } from '@/common/map/CellMap';
import { type BuildingCell, type BuildingRow, readBuildings } from '@/common/warmap/readBuildings';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accMul } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { CitywarBuildType, CitywarHPType, CitywarMapConst, CitywarType } from './CitywarConst';

export interface BuildRow {
  id: Numeric;
  type: Numeric;
  name: string;
  resource: string;
  /** What it produces in a period, and what its holder gets at the end. */
  reward?: string;
  rankreward?: string;
  grid: string;
}

/** A building, and those that its roads lead on to. */
export interface RouteNode {
  id: number;
  connectNodes: RouteNode[];
}

const LIMITS = { [CitywarType.food]: 'food', [CitywarType.battle]: 'fightTimes', [CitywarType.troops]: 'hp' };

/** The tables of the city war. */
export class CitywarConfig extends BaseConfig {
  static readonly init = new Settings('citywar_init');
  static readonly build = new Table<BuildRow>('citywar_build');
  static readonly map = new Table<BuildingRow>('citywar_map');
  static readonly task = new Table<{ txt: string; count: Numeric; reward: string }>('citywar_task');
  static readonly road = new Table<{ city: string }>('citywar_road');

  /** The two buildings of each road. */
  static get roads(): number[][] {
    return this.road.map(({ city }) => city.split(',').map(Number));
  }

  /** The buildings that a guild can hold. */
  static get holdings(): BuildRow[] {
    return this.build.rows.filter(({ type }) => Number(type) !== CitywarBuildType.fuhuo);
  }

  static getConfVo(tid: Numeric): BuildRow | undefined {
    return this.build.get(tid);
  }

  static isRevivePoint(tid: Numeric): boolean {
    return Number(this.getConfVo(tid)?.type) === CitywarBuildType.fuhuo;
  }

  /** The picture of a production multiplier. */
  static getDoubelRes(ratio: Numeric | undefined): string {
    if (!toNumber(ratio)) return '';
    return this.#entries('extraIcon', ':').find(([own]) => Number(own) === Number(ratio))?.[1] ?? '';
  }

  static getCostIcon(type: CitywarType): { icon: string; name: string; desc: string } {
    const [icon = '', name = '', desc = ''] = this.#entries('icon', ':')[type - 1] ?? [];
    return { icon, name, desc };
  }

  static getLimit(type: CitywarType): number {
    return this.getInitNumber(LIMITS[type]);
  }

  /** What fills a bar of `CitywarHPType`. */
  static getHpRes(kind: number, value: number, puppetBlood = 0): string {
    const isLow = value <= accMul(100, this.getInitNumber('hpWarning'));
    if (kind === CitywarHPType.green3) {
      if (puppetBlood > 0) return 'kfzk_bar_yellow_png';
      return isLow ? 'zd_bar_npcah_png' : 'zd_bar_npcal_png';
    }
    if (isLow) return 'kfzk_bar_red_png';
    return kind === CitywarHPType.green1 ? 'kfzk_bar_lv_png' : 'kfzk_bar_lv2_png';
  }

  /** How many a building takes without crowding, and the per cent of production that so many occupants cost. */
  static getValue(count: number): { max: number; value: number } {
    const steps = this.#entries('overload', ',').map((pair) => pair.map(Number));
    const ratio = steps.findLast(([threshold]) => threshold! < count)?.[1] ?? 0;
    return { max: steps[0]?.[0] ?? 0, value: accMul(100, ratio) };
  }

  static getMapDict(): CellMap<BuildingCell> {
    return readBuildings(this.map, this.build, CitywarMapConst.colMax);
  }

  static getMainBuildPos(tid: Numeric): { col: number; row: number } | undefined {
    for (const [{ x, y }, { eventId, isMain }] of this.getMapDict().entries)
      if (isMain && eventId === Number(tid)) return { col: x, row: y };
    return undefined;
  }

  /** The roads from a building as a tree, each taken once; a branch ends where the target is next to it. */
  static getMoveTidList(from: number, to: number): Record<number, RouteNode> {
    const free = new Set(this.roads);
    const visit = (node: RouteNode): void => {
      for (const road of free) {
        if (!road.includes(node.id)) continue;
        const id = road[road[0] === node.id ? 1 : 0]!;
        if (!node.connectNodes.some((child) => child.id === id))
          node.connectNodes.push({ id, connectNodes: [] });
        if (id === to) return;
        free.delete(road);
      }
      node.connectNodes.forEach(visit);
    };
    const root = { id: from, connectNodes: [] };
    visit(root);
    return { [from]: root };
  }

  static #entries(key: string, separator: string): string[][] {
    const entries = CitywarConfig.getInitList(key, ';');
    return entries.filter(Boolean).map((entry) => entry.split(separator));
  }
}
