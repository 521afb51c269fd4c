import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { ExorcismPlayType } from './ExorcismConst';

export interface ExorcismStage {
  id: Numeric;
  chapter: Numeric;
  /** The place in its chapter, from 1 to 6. */
  point: Numeric;
  next?: Numeric;
  /** The realm level that it asks for. */
  level: Numeric;
  icon: string;
  firstreward: string;
  /** Only sweep points have one. */
  sweepreward?: string;
}

export interface StarRow {
  type: Numeric;
  chapter: Numeric;
  star1: string;
  star2: string;
  star3: string;
}

/** What earns stars. */
export interface StarCondition {
  str: Rich;
  isStar: boolean;
}

const CONDITION = 13276;

/** The stages of both modes, and what their stars bring. */
export class ExorcismConfig extends BaseConfig {
  static readonly init = new Settings('exorcism_init');
  static readonly chapter = new Table<ExorcismStage>('exorcism_chapter');
  static readonly hardmode = new Table<ExorcismStage>('exorcism_hardmode');
  static readonly star = new Table<StarRow>('exorcism_star');
  /** The stars of a perfect stage. */
  static readonly starOnePoint = 3;

  static getChapter(id: Numeric | undefined, type: number): ExorcismStage | undefined {
    return this.#stages(type).get(id);
  }

  static getChapterList(chapter: Numeric, type: number): readonly ExorcismStage[] {
    return this.#stages(type).where('chapter', chapter);
  }

  /** The stages of a mode in the order in which they are fought, from the first or from this one on. */
  static chain(
    type: number,
    from = this.getChapterList(1, type).find(({ point }) => Number(point) === 1),
  ): ExorcismStage[] {
    const stages = new Set<ExorcismStage>();
    for (let stage = from; stage && !stages.has(stage); stage = this.getChapter(stage.next, type))
      stages.add(stage);
    return [...stages];
  }

  static getstarList(type: number): readonly StarRow[] {
    return this.star.where('type', type);
  }

  /** The conditions of the normal mode, the last configured first. */
  static getStr(): StarCondition[] {
    return splitMuilt(this.getInitValue('starEva'), ';', ':')
      .map(([one, other]) => ({ str: trRich(CONDITION, one, other), isStar: false }))
      .reverse();
  }

  static #stages(type: number): Table<ExorcismStage> {
    return type === ExorcismPlayType.Forever ? this.hardmode : this.chapter;
  }
}
