import { qualityName } from '@/common/item/qualityName';
import type { MapParam } from '@/common/map/Grid';
import type { GridPos } from '@/common/map/GridPos';
import { ALL_STEPS, searchRoute } from '@/common/map/searchRoute';
import { Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { BattlefieldItemType, CELL_SIZE } from './BattlefieldConst';
import { readCell } from './battlefieldRecords';

interface EquipRow {
  name: string;
  quality: Numeric;
  attribute: string;
  /** The slot in which it is worn. */
  type: Numeric;
  icon: string;
}

interface SkillRow {
  name: string;
  icon: string;
  describe: string;
}

export interface ConsumableRow extends SkillRow {
  id: Numeric;
  /** One of `BattlefieldPorpType`. */
  type: Numeric;
  /** The share by which it speeds up or hurts. */
  value?: Numeric;
  /** What the player reads when it takes effect on him. */
  tips?: string;
  /** Its effect on a figure; see `readSpecial`. */
  special?: string;
}

interface MonsterRow {
  name: string;
  npcid: Numeric;
  /** What beating it brings. */
  consumablesid: Numeric;
}

/** What a place in one game brings. */
export interface PlaceRow {
  rank: Numeric;
  integral: Numeric;
  reward: string;
}

/** What the places "first,last" of a period bring. */
export interface RangeRow {
  rank: string;
  reward: string;
}

/** The tables of the battle royale, and its map. */
export class BattlefieldConfig extends BaseConfig {
  static readonly init = new Settings('wanxian_init');
  static readonly equip = new Table<EquipRow>('wanxian_equip');
  static readonly skill = new Table<SkillRow>('wanxian_skill');
  static readonly consumables = new Table<ConsumableRow>('wanxian_consumables');
  static readonly npc = new Table<MonsterRow>('wanxian_npc');
  static readonly rank = new Table<PlaceRow>('wanxian_rank');
  static readonly totalrank = new Table<RangeRow>('wanxian_totalrank');
  /** A row for each column of the map: the zones of its cells from the top, 0 where nobody walks. */
  static readonly map = new Table<{ zones: string }>('wanxian_map');
  /** By zone, the points at which its clouds hang. */
  static readonly zone = new Table<{ poison: string }>('wanxian_zone');

  /** The zone of each cell, by column and row. */
  static posMap: readonly (readonly number[])[] = [];

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    this.posMap = this.map.map(({ zones }) => zones.split(',').map(Number));
  }

  /** In points a millisecond. */
  static get moveSpeed(): number {
    return this.getInitNumber('moveSpeed');
  }

  static get mapParam(): MapParam {
    const [colMax, rowMax] = [this.posMap.length, this.posMap[0]?.length ?? 0];
    const size = { bgWidth: colMax * CELL_SIZE, bgHeight: rowMax * CELL_SIZE };
    return { unitPix: CELL_SIZE, firstCell: 0, colMax, rowMax, ...size };
  }

  /** The slots in which something can be worn, rising. */
  static get equipSlots(): number[] {
    return [...new Set(this.equip.map(({ type }) => Number(type)))].sort((one, other) => one - other);
  }

  /** 0 for a cell that can't be entered. */
  static zoneOf({ x, y }: GridPos): number {
    return this.posMap[x]?.[y] || 0;
  }

  static poisonPos(zone: number): GridPos[] {
    return splitMuilt(this.zone.get(zone)?.poison, ';').map(readCell);
  }

  /** The consumables of a kind. The first one gives its effect to a buff that comes by kind. */
  static ofType(kind: number): readonly ConsumableRow[] {
    return this.consumables.where('type', kind);
  }

  /** One of `BattlefieldPorpType`; NaN for what is no consumable. */
  static typeOf(consumableId: number | undefined): number {
    return Number(this.consumables.get(consumableId)?.type);
  }

  static mapToReal(cell: number): number {
    return (cell + 0.5) * CELL_SIZE;
  }

  static realToMap(point: number): number {
    return Math.floor(point / CELL_SIZE);
  }

  /** The cells of a walk, which cuts no corner of an obstacle. One that ends where it begins has that cell. */
  static getPath(x0: number, y0: number, x1: number, y1: number): GridPos[] {
    const target = { x: x1, y: y1 };
    if (!this.zoneOf(target)) return [];
    if (x0 === x1 && y0 === y1) return [target];
    const isFree = (x: number, y: number) => Boolean(this.posMap[x]?.[y]);
    return searchRoute({ x: x0, y: y0 }, target, {
      steps: ALL_STEPS,
      canStep: (from, { x, y }) =>
        isFree(x, y) && (x === from.x || y === from.y || (isFree(from.x, y) && isFree(x, from.y))),
      cost: airLine,
      estimate: airLine,
    });
  }

  /** Equipment has the colour of its quality. */
  static getItemName(kind: number | undefined, tid: Numeric | undefined, onInk = false): Rich {
    const piece = kind === BattlefieldItemType.equip ? this.equip.get(tid) : undefined;
    if (piece) return qualityName(piece.quality, piece.name, onInk ? 'colour2' : 'colour1');
    return rich(this.#rowOf(kind, tid)?.name);
  }

  static getItemSource(kind: number | undefined, tid: Numeric | undefined): string {
    return kind === BattlefieldItemType.trap ? 'wxzc_img_xj_png' : (this.#rowOf(kind, tid)?.icon ?? '');
  }

  static getDescription(kind: number | undefined, tid: Numeric | undefined): Rich {
    const table = kind === BattlefieldItemType.skill ? this.skill : this.consumables;
    return new Rich(table.get(tid)?.describe ?? '');
  }

  static #rowOf(kind: number | undefined, tid: Numeric | undefined) {
    if (kind === BattlefieldItemType.equip) return this.equip.get(tid);
    return kind === BattlefieldItemType.skill ? this.skill.get(tid) : this.consumables.get(tid);
  }
}

/** The length of a way over free ground in whole numbers: 10 for a straight step, 14 for a slanting one. */
function airLine(from: GridPos, to: GridPos): number {
  const across = Math.abs(to.x - from.x);
  const down = Math.abs(to.y - from.y);
  return 10 * Math.max(across, down) + 4 * Math.min(across, down);
}
