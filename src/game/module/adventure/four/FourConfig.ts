/*
 * Gives typed access to the tables of the puzzle maps and turns their rows into what the map draws
 * and walks on. The central path is `getMapDict`: it reads a chapter's rows cell by cell through
 * `#cellOf`, then lays the points of a run over them. `FourBoard` works on that result, while the
 * count of real positions uses the same method without points.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { CellMap } from '@/common/map/CellMap';
import type { CellIcon } from '@/common/map/MapMode';
import type { MapRow } from '@/common/map/readMapRows';
import { type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { CellType, FourMapConst, GridState, readCell } from './FourConst';
import type { MapPoint } from './FourModel';

export interface FourChapter {
  id: Numeric;
  name: string;
  desc: string;
  bgimg: string;
  recommend: Numeric;
}

interface WordRow {
  /** Lines joined by ";", a character a square: "?" is a gap, "." no square. */
  grid: string;
  /** The characters that are offered for the gaps. */
  option: string;
}

/** What lies on a cell. */
export interface FourCell extends CellIcon {
  /**
   * One of `CellType`, which also decides what the data beside it means: a monster's number, a
   * fraction for traps and springs, or a text sent on unchanged for `walk`.
   */
  posType: number;
  data?: string;
}

export interface TrapInfo {
  clip: string;
  x: number;
  y: number;
  scale: number;
}

/** By chapter, from the first. */
const TRAPS: readonly TrapInfo[] = [
  { clip: 'sxz_mc_dc', x: -63.5, y: -61, scale: 1 },
  { clip: 'sxz_mc_bz', x: -105, y: -100, scale: 0.75 },
  { clip: 'sxx_mc_hy0', x: -48, y: -50, scale: 1 },
  { clip: 'sxz_mc_dhcx', x: -59, y: -53, scale: 1 },
];
/**
 * Text numbers by chapter, from the first: chapter 3 has 13494.
 */
const TREASURE_NAMES = [13497, 13498, 13494, 13495];

/** The tables of the puzzle maps. */
export class FourConfig extends BaseConfig {
  static readonly init = new Settings('four_init');
  static readonly chapter = new Table<FourChapter>('four_chapter');
  static readonly map = new Table<MapRow>('four_map');
  static readonly event = new Table<{ chapter: Numeric; type: Numeric; icon?: string; zoom?: Numeric }>(
    'four_event',
  );
  static readonly reward = new Table<{ chapter: Numeric; reward: string }>('four_reward');
  static readonly word = new Table<WordRow>('four_word');
  static readonly divination = new Table<{ desc: string; compose: string }>('four_divination');
  static readonly picture = new Table<{ chapter: Numeric; num: Numeric; picture: string }>('four_picture');

  static readonly mapMoveTime = 300;

  static getFourDataById(id: Numeric | undefined): FourChapter | undefined {
    return this.chapter.get(id);
  }

  /** A setting of two numbers. */
  static getInitPair(key: string): [number, number] {
    // A single number stands for both: [3] gives [3, 3], and an empty list gives [0, 0].
    const [first = 0, second = first] = this.getInitList(key).map(Number);
    return [first, second];
  }

  /** The picture of a type of cell in a chapter. */
  static getIcon(chapterId: number, type: number): CellIcon {
    const row = this.event.find({ chapter: chapterId, type });
    // A missing row, an empty zoom and a zoom of 0 all end as 1, so a picture never shrinks to
    // nothing.
    return { icon: row?.icon, zoom: Number(row?.zoom) || 1 };
  }

  /** The pieces of a chapter's treasure map, by their number. */
  static getPieces(chapterId: number): Map<number, string> {
    const rows = this.picture
      .where('chapter', chapterId)
      .toSorted((one, other) => Number(one.num) - Number(other.num));
    // A Map keeps the order of insertion, so going through it yields the pieces by rising number.
    return new Map(rows.map(({ num, picture }) => [Number(num), picture]));
  }

  /** The cells of a chapter under the points of a run. They are read anew each time, so the caller may change them. */
  static getMapDict(chapterId: number, points: readonly MapPoint[] = []): CellMap<FourCell> {
    const cells = new CellMap<FourCell>();
    const rows = this.map
      .where('chapter', chapterId)
      .toSorted((one, other) => Number(one.id) - Number(other.id));
    // The row's place after sorting gives y, not its id: rows 101 and 102 become y 1 and 2. Both
    // coordinates count from 1, so column `x3` of the second row is the cell "3:2".
    rows.forEach((row, index) => {
      for (let x = 1; x <= FourMapConst.colMax; x++)
        cells.set({ x, y: index + 1 }, this.#cellOf(chapterId, row[`x${x}`]));
    });
    for (const { p, s, t } of points) {
      const at = readCell(p);
      const cell = cells.get(at);
      // A point outside the table's cells is skipped, so a run can't add cells to the map.
      if (!cell) continue;
      // A closed point loses its data and picture too. An open one keeps the table's data, but
      // takes its type and picture from the point.
      if (s === GridState.CLOSE) cells.set(at, { posType: CellType.road });
      else cells.set(at, { ...cell, posType: t, ...this.getIcon(chapterId, t) });
    }
    return cells;
  }

  static getRealPosCountByChapterId(chapterId: number): number {
    // Counted without the points of the run, so the total stays the same as positions are used up.
    // `FourMapLayer` compares the model's `en` with it to open the exit.
    return this.getMapDict(chapterId).entries.filter(([, { posType }]) => posType === CellType.realPos)
      .length;
  }

  static getTrapInfoByChapterId(chapterId: number): TrapInfo | undefined {
    // Chapters count from 1 and the list from 0; a chapter beyond the list gives undefined.
    return TRAPS[chapterId - 1];
  }

  static getBzNameByChapterId(chapterId: number): Rich {
    const textId = TREASURE_NAMES[chapterId - 1];
    return textId ? trRich(textId) : rich('');
  }

  static #cellOf(chapterId: number, text: Numeric | undefined): FourCell {
    // An empty cell of the table is a road, which can be walked on.
    if (!text) return { posType: CellType.road };
    // "6|1203" becomes type 6 with data "1203", and its picture is that of boss 1203. "9" has no
    // data, and its picture comes from the event table of the chapter.
    const [type, data] = String(text).split('|');
    const posType = Number(type);
    const isMonster = posType === CellType.npc || posType === CellType.jyNpc;
    const look = isMonster ? { icon: NpcConfig.getBoss(data ?? 0)?.image } : this.getIcon(chapterId, posType);
    return { posType, data, ...look };
  }
}
