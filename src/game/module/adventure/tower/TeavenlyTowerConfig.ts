import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { Tower } from './TeavenlyTowerConst';

export interface TowerFloor {
  id: Numeric;
  /** One of `GameType`. */
  type: Numeric;
  /** The group of monsters of a fight. */
  mons?: Numeric;
  nextid?: Numeric;
  reward: string;
  /** One of `Tower`. */
  dragontype: Numeric;
}

/** A row of a puzzle's board; the last two digits of its id are its number. */
type BoardRow = Record<'id' | 'chapter' | 'x1' | 'x2' | 'x3' | 'x4' | 'x5', Numeric>;

/** A blessing that holds once the floor `needVal` is passed. */
type BuffRow = Record<'lv' | 'all' | 'needVal' | 'buffDesc', Numeric>;

/** The floors of all towers, and the boards of their puzzles. */
export class TeavenlyTowerConfig extends BaseConfig {
  static readonly init = new Settings('tower_init');
  static readonly chapter = new Table<TowerFloor>('tower_chapter');
  static readonly map = new Table<BoardRow>('tower_map');
  static readonly dzchapter = new Table<TowerFloor>('tower_dzchapter');
  static readonly buff = new Table<BuffRow>('tower_buff');

  static getConfVo(id: Numeric | undefined): TowerFloor | undefined {
    return this.chapter.get(id);
  }

  /** A floor of this tower; nothing for one of another. */
  static getConfByType(type: number, id: Numeric | undefined): TowerFloor | undefined {
    if (type === Tower.TDTower) return this.getConfVo(id);
    const floor = this.dzchapter.get(id);
    return Number(floor?.dragontype) === type ? floor : undefined;
  }

  static getChapterDataList(floorId: number): readonly BoardRow[] {
    return this.map.where('chapter', floorId);
  }

  /** The numbers of a board's rows, from the top. */
  static getRowNumbers(floorId: number): number[] {
    return this.getChapterDataList(floorId).map(numberOf);
  }

  /** The rows in which the flow enters a board on the left and leaves it on the right. */
  static getInwardAndOutward(floorId: number): { entrance: number; exit: number } | undefined {
    const ends = { entrance: 0, exit: 0 };
    let marks = 0;
    for (const row of this.getChapterDataList(floorId)) {
      for (const [end, cell] of [
        ['entrance', row.x1],
        ['exit', row.x5],
      ] as const) {
        if (!String(cell).split('|')[1]) continue;
        ends[end] = numberOf(row);
        marks++;
      }
      if (marks >= 2) return ends;
    }
    return undefined;
  }

  static getName(type: number): string | undefined {
    return splitMuilt(this.getInitValue('name'), ';', ':').find(([named]) => Number(named) === type)?.[1];
  }

  /** What a setting lists for each further tower, in the order of their types. */
  static getFurtherLists(key: 'OpenDay' | 'show'): number[][] {
    return splitMuilt(this.getInitValue(key), ';', ':', ',').map(([, list = []]) => list.map(Number));
  }
}

function numberOf({ id }: BoardRow): number {
  return Number(id) % 100;
}
