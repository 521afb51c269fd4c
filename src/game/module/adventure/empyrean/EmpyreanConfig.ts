import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type GoalAward, initAwards2 } from '@/framework/helpers/awards';
import { type ItemVo, type Numeric, strArraytoItemVo } from '@/framework/helpers/rewards';

export interface EmpyreanChapter {
  id: Numeric;
  /** Two parts, joined by "·". */
  name: string;
  difficulty: Numeric;
  /** 0 after the last one. */
  nextid: Numeric;
  boxreward: string;
}

interface MapRow {
  layerid: Numeric;
  row: Numeric;
  cell: Numeric;
  /** One of `EmpyreanCellType`, and its monster group, box type, buff or boss. */
  type?: Numeric;
  param?: Numeric;
}

export interface LayerCell {
  cell: number;
  type: number;
  param: Numeric;
  /** Its row, from 0 at the foot of the layer, and how many cells it stands right of the middle. */
  level: number;
  offset: number;
}

const PORTALS: Readonly<Record<number, string>> = { 1: 'qtm_mc_qscsm', 2: 'qtm_mc_cscsm', 3: 'qtm_mc_lscsm' };

/** The tables of the layered crawl. */
export class EmpyreanConfig extends BaseConfig {
  static readonly init = new Settings('empyrean_init');
  static readonly chapter = new Table<EmpyreanChapter>('empyrean_chapter');
  static readonly map = new Table<MapRow>('empyrean_map');
  static readonly boss = new Table<{ npcid: Numeric }>('empyrean_boss');
  static readonly buff = new Table<{ type: Numeric; param: Numeric }>('empyrean_buff');

  /** The cells of a layer. A row begins wherever `row` changes in the table. */
  static getMapByLayerid(layerId: Numeric | undefined): LayerCell[] {
    const rows: MapRow[][] = [];
    for (const each of this.map.where('layerid', layerId)) {
      const last = rows.at(-1);
      if (last?.[0]?.row === each.row) last.push(each);
      else rows.push([each]);
    }
    return rows.flatMap((row, level) =>
      row.map(({ cell, type = 0, param = 0 }, place) => ({
        cell: Number(cell),
        type: Number(type),
        param,
        level,
        offset: place - (row.length - 1) / 2,
      })),
    );
  }

  static getChestsIcon(type: Numeric): { src: string; n: number } {
    const [src = '', n] = this.#entryOf('boxIcon', type)?.split(',') ?? [];
    return { src, n: Number(n) || 0 };
  }

  static getChapterBoxRewardByChapterId(chapterId: Numeric): GoalAward[] {
    return initAwards2(this.chapter.get(chapterId)?.boxreward);
  }

  /** The picture of a difficulty; nothing for one that there isn't. */
  static getDiffIcon(difficulty: number): string | undefined {
    return this.#entryOf('name', difficulty);
  }

  static getDifficulty(chapterId: number): number {
    return Number(this.chapter.get(chapterId)?.difficulty ?? 1);
  }

  static geiFirstDiffChapterId(): number {
    return Number(this.chapter.rows[0]?.id ?? 0);
  }

  static getChatperByDiff(difficulty: number): readonly EmpyreanChapter[] {
    return this.chapter.where('difficulty', difficulty);
  }

  /** What an entry costs after so many paid ones. */
  static getExtraCost(paid: number): ItemVo | undefined {
    return strArraytoItemVo(this.getInitValue('extraCost'))[paid];
  }

  static getEndPointEffStr(difficulty: number): string {
    return PORTALS[difficulty] ?? '';
  }

  /** What a setting such as "1:a;2:b" has for a key. */
  static #entryOf(setting: string, key: Numeric): string | undefined {
    const pairs = this.getInitList(setting, ';').map((pair) => pair.split(':'));
    return pairs.find(([each]) => each === String(key))?.[1];
  }
}
