import type { Scroller } from '@/engine/ui/Scroller';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { MIDDLE_BOSS } from './SwordValleyConst';

export interface ValleyChapter {
  /** Consecutive within a difficulty. */
  id: Numeric;
  difficulty?: Numeric;
  name: string;
  recommend: Numeric;
  viewreward: string;
  /** Its figure on the strip of chapters. */
  model: Numeric;
  /** The middle of the grid while the middle boss is shut, and the pictures and the clip of its opening. */
  swordicon: string;
  swordicon1: string;
  swordicon2: string;
  flyframe: string;
}

export interface ValleyBoss {
  id: Numeric;
  layerid: Numeric;
  setpoint: Numeric;
  showid: Numeric;
  groupid: Numeric;
  /** The sites whose fog goes with it. */
  guardsite?: Numeric;
  /** The bosses that must be dead before the middle boss opens. */
  attackcondition?: Numeric;
}

export interface ValleyEvent {
  des: string;
  answera?: string;
  answerb?: string;
  answerc?: string;
}

/** An entry of a chapter's rewards. */
export interface ValleyPrize extends ItemPair {
  id: string;
}

type RewardColumn = 'pickup' | 'box' | 'mora';

const LONGEST_THROW = 150;

/** The chapters of the valley, and what lies and lurks in them. */
export class SwordValleyConfig extends BaseConfig {
  static readonly init = new Settings('swordvalley_init', '');
  static readonly chapter = new Table<ValleyChapter>('swordvalley_chapter');
  static readonly weather = new Table<{ name: string; desc: string; num: Numeric }>('swordvalley_weather');
  static readonly incident = new Table('swordvalley_incident');
  static readonly boss = new Table<ValleyBoss>('swordvalley_boss');
  static readonly buff = new Table('swordvalley_buff');
  static readonly shop = new Table<{ id: Numeric; item: string; price: string; discount?: Numeric }>(
    'swordvalley_shop',
  );
  static readonly event = new Table<ValleyEvent>('swordvalley_event');
  static readonly reward = new Table<{ layerid: Numeric } & Partial<Record<RewardColumn, string>>>(
    'swordvalley_reward',
  );
  static readonly text = new Table<{ type: Numeric; txt: string }>('swordvalley_text');

  static getAllDifficulty(): number[] {
    const named = this.chapter.rows.map(({ difficulty }) => Number(difficulty)).filter(Boolean);
    return [...new Set(named)].sort((one, other) => one - other);
  }

  static getChapterIdsByDifficulty(difficulty: number): number[] {
    return this.chapter.where('difficulty', difficulty).map(({ id }) => Number(id));
  }

  static difficultyOf(chapterId: number): number {
    return Number(this.chapter.get(chapterId)?.difficulty);
  }

  static getBossListByChid(chapterId: number): ValleyBoss[] {
    return [...this.boss.where('layerid', chapterId)];
  }

  static getMiddleBoss(chapterId: number): ValleyBoss | undefined {
    return this.getBossListByChid(chapterId).findLast(({ setpoint }) => Number(setpoint) === MIDDLE_BOSS);
  }

  static getGuardedSites(bossId: Numeric): number[] {
    return numbersOf(this.boss.get(bossId)?.guardsite);
  }

  /** The bosses that keep the middle boss of a chapter shut. */
  static getKeepers(chapterId: number): number[] {
    return numbersOf(this.getMiddleBoss(chapterId)?.attackcondition);
  }

  /** The item of a pickup, or -1. */
  static getGridItemID(chapterId: number, pickup: Numeric | undefined): number {
    return this.#prizes(chapterId, 'pickup').find(({ id }) => Number(id) === Number(pickup))?.k ?? -1;
  }

  static getBoxRewardByChid(chapterId: number): ItemPair[] {
    return this.#prizes(chapterId, 'box').map(({ k, v }) => ({ k, v }));
  }

  static getMoraRewardByChid(chapterId: number): ValleyPrize[] {
    return this.#prizes(chapterId, 'mora');
  }

  /** What the n-th paid entry costs. */
  static getExtraCost(nth: number): number {
    return this.#cost('extraCost', nth);
  }

  /** What the n-th paid cast costs. */
  static getFoundCost(nth: number): number {
    return this.#cost('foundCost', nth);
  }

  static getTextByType(type: Numeric): string[] {
    return this.text.where('type', type).map(({ txt }) => txt);
  }

  /** Keeps the throws of a scroller short and brisk. */
  static noSlideOnScrollerEnd(scroller: Scroller): void {
    scroller.throwLimit = LONGEST_THROW;
    scroller.throwsEvenly = true;
  }

  static #prizes(chapterId: number, column: RewardColumn): ValleyPrize[] {
    return this.reward
      .where('layerid', chapterId)
      .flatMap((row) => splitMuilt(row[column], '|', ','))
      .flatMap(([id = '', , item]) => (item ? [{ id, ...toPair(item) }] : []));
  }

  /** The last cost holds for all later times. */
  static #cost(setting: string, nth: number): number {
    const costs = toPairList(this.getInitValue(setting));
    const listed = Math.min(nth, Math.max(...costs.map(({ k }) => k)));
    return costs.find(({ k }) => k === listed)?.v ?? 0;
  }
}

function numbersOf(list: Numeric | undefined): number[] {
  return String(list ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);
}
