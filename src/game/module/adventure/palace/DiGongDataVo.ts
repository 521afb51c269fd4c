import { AvatarUtil } from '@/common/AvatarUtil';
import { CellMap } from '@/common/map/CellMap';
import type { GridPos } from '@/common/map/GridPos';
import type { Numeric } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import { DiGongConfig, type LayerRow, type PalaceRow } from './DiGongConfig';
import { Counted, DiGongMapPosType } from './DiGongConst';

/** A cell of a maze. Its sides to the left, right, top and bottom are 0 where a wall stands. */
export interface MazeCell extends GridPos {
  type: number;
  /** The group of monsters that waits here. */
  nid?: number;
  l: number;
  r: number;
  u: number;
  d: number;
}

/** The run through a palace. */
export interface PalaceRun {
  /** The key of the layer. */
  index: number;
  p: GridPos;
  roads?: GridPos[];
  /** The cells that are dealt with. */
  deals?: GridPos[];
  /** All cells of the layer; may be missing as long as the player stays on it. */
  maps?: MazeCell[];
  /** The buffs that are held, once a copy, and those that are offered while he has a choice. */
  bs?: number[];
  sels?: number[];
  hp: number;
  thp: number;
}

const { enter: ENTER, exit, res, monster, chest } = DiGongMapPosType;

/** How far the player is in the palaces. */
export class DiGongDataVo {
  /** Palaces: those that are open, and those that are cleared. */
  os: readonly number[] = [];
  ps: readonly number[] = [];
  /** The layer of the run; 0 without one. */
  index = 0;
  shops: Readonly<Record<number, number>> = {};
  dvo: PalaceRun | null = null;
  n = 0;
  plays: unknown;
  pId: number | undefined;
  #map: readonly MazeCell[] = [];
  readonly #cells = new CellMap<MazeCell>();

  /** The layer that is on screen. */
  get layer(): LayerRow | undefined {
    return DiGongConfig.map.get(this.dvo?.index);
  }

  get palace(): PalaceRow | undefined {
    return DiGongConfig.base.get(this.layer?.type);
  }

  updataData(body: object): void {
    merge(this, body);
    if (!this.dvo?.maps) return;
    this.#map = this.dvo.maps;
    this.#cells.clear();
    for (const cell of this.#map) this.#cells.set(cell, cell);
  }

  getMapPoint(cell: GridPos): MazeCell | undefined {
    return this.#cells.get(cell);
  }

  /** Empties the cells that are dealt with, but for entrance and exit, and returns them. */
  clearDeals(): MazeCell[] {
    const dealt = (this.dvo?.deals ?? []).flatMap((cell) => this.getMapPoint(cell) ?? []);
    const cleared = dealt.filter(({ type }) => type !== ENTER && type !== exit);
    for (const cell of cleared) cell.type = 0;
    return cleared;
  }

  initBuffData(): { id: number; num: number }[] {
    const held = this.dvo?.bs ?? [];
    const ids = [...new Set(held)].sort((one, other) => one - other);
    return ids.map((id) => ({ id, num: held.filter((each) => each === id).length }));
  }

  getClearance(type: Numeric): boolean {
    return this.ps.includes(Number(type));
  }

  isCanMopUp(type: Numeric): boolean {
    return this.getClearance(type);
  }

  getIsOpen(type: Numeric, level: Numeric): boolean {
    return this.os.includes(Number(type)) && AvatarUtil.getIsLvEnough(level);
  }

  /** How many of `Counted` are left. */
  getResNum(kind: number): number {
    const types: number[] = kind === Counted.fights ? [res, monster] : [chest];
    return this.#map.filter(({ type }) => types.includes(type)).length;
  }

  getExchangeNum(rowId: Numeric): number {
    return this.shops[Number(rowId)] ?? 0;
  }

  /** Only the last open palace that the player's level reaches can be played. */
  isLockDiGong(type: Numeric): boolean {
    if (this.os.length <= 1) return false;
    const playable = this.os.findLast((open) => {
      const row = DiGongConfig.base.get(open);
      return row && this.getIsOpen(row.type, row.lv);
    });
    return playable !== Number(type);
  }
}
