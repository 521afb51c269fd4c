import { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

export interface LingBaoRow {
  name: string;
  /** From 1 to 5. */
  quality: number;
  image: string;
  text: string;
  /** The item that is its own piece. */
  pieceid: number;
  /** Its star skills, "effect:star;…", and those of ascension, "effect;…". */
  spskill?: string;
  immskill?: Numeric;
  /** What its four sides begin with and how far they can be trained, "side:value;…". */
  attr: string;
  maxattr: string;
}

interface SideRow {
  sidename: string;
  /** The attribute of the role that the side becomes, and how much of it a point is. */
  attrid: number;
  sideratio: Numeric;
  /** The items that train it. */
  item: Numeric;
}

interface LevelRow {
  /** The experience that fills the level, and what leaving it costs: "0" for nothing. */
  exp: number;
  breachcost: Numeric;
}

interface StarRow {
  quality: number;
  star: number;
  /** The pieces that lead on from this star: its own, then those of each quality. */
  cost?: string;
}

interface QualityRow {
  actpiece: number;
  /** What a level adds to each side, "side:value;…", and the share that each star adds. */
  strengadd: string;
  starpram: string;
  /** The pieces that ascension takes, "quality:count;…". */
  immcost: string;
  /** By level in the book: its points, the star that it needs, and its attributes, which "|" parts. */
  bookvalue: string;
  bookstar: string;
  bookattr: string;
}

interface GoalRow {
  name: string;
  goalvalue: number;
  attr: string;
}

interface EffectRow {
  /** One of `LingBaoEffectType`. */
  type: Numeric;
  param: Numeric;
  /** What the player reads. */
  test: string;
}

const numbersOf = (text: Numeric | undefined) => `${text ?? ''}`.split(/[,;]/).filter(Boolean).map(Number);

/** The tables of the soul treasures. */
export class LingBaoConfig extends BaseConfig {
  static readonly init = new Settings('soultreasure_init');
  static readonly base = new Table<LingBaoRow>('soultreasure_base');
  static readonly side = new Table<SideRow>('soultreasure_side');
  static readonly strprob = new Table<LevelRow>('soultreasure_strprob');
  static readonly star = new Table<StarRow>('soultreasure_star');
  static readonly quality = new Table<QualityRow>('soultreasure_quality');
  static readonly bookgoal = new Table<GoalRow>('soultreasure_bookgoal');
  static readonly effect = new Table<EffectRow>('soultreasure_effect');

  /** The row of a treasure's quality. */
  static qualityOf(tid: number): QualityRow | undefined {
    return this.quality.get(this.base.get(tid)?.quality);
  }

  /** The sides with what they begin with. */
  static getLingBaoAttrInfo(tid: number): ItemPair[] {
    return toPairList(this.base.get(tid)?.attr);
  }

  /** The sides with their caps. */
  static getVoMaxAttr(tid: number): ItemPair[] {
    return toPairList(this.base.get(tid)?.maxattr);
  }

  static getSideItems(side: number): number[] {
    return numbersOf(this.side.get(side)?.item);
  }

  static getExpItem(): number[] {
    return numbersOf(this.getInitValue('expItem'));
  }

  static getJiLianOpenLv(): number {
    return this.getInitNumber('sacrificeLv');
  }

  static getStarShare(tid: number, star: number): number {
    return numbersOf(this.qualityOf(tid)?.starpram)[star] ?? 0;
  }

  static getMaxStar(tid: number): number {
    return Math.max(0, ...this.#stars(tid).map(({ star }) => toNumber(star)));
  }

  /** What leads on from a star: so many own pieces, and pieces of other treasures by quality. */
  static getStarCost(tid: number, star: number): { own: number; others: ItemPair[] } {
    const [own = 0, ...others] = numbersOf(this.#stars(tid).find((row) => toNumber(row.star) === star)?.cost);
    return { own, others: others.map((v, index) => ({ k: index + 1, v })).filter(({ v }) => v > 0) };
  }

  /** The pieces that ascension takes, by quality. */
  static getImmcost(tid: number): ItemPair[] {
    return toPairList(this.qualityOf(tid)?.immcost);
  }

  /** The star skills: the effect of each, and the star that unlocks it. */
  static getSkill(tid: number): { effect: number; star: number }[] {
    return toPairList(this.base.get(tid)?.spskill).map(({ k, v }) => ({ effect: k, star: v }));
  }

  static getImmEffects(tid: number): number[] {
    return numbersOf(this.base.get(tid)?.immskill);
  }

  /** What an effect does, in words. */
  static describe(effect: number | undefined): Rich {
    return new Rich(this.effect.get(effect)?.test ?? '');
  }

  /** The skill that a treasure gives by possession, before or after its ascension. */
  static getFushenFlyUpId(tid: number, isAscended: boolean): number | undefined {
    const quality = toNumber(this.base.get(tid)?.quality);
    return toPairList(this.getInitValue(isAscended ? 'immSkill' : 'attachSkill')).find(
      ({ k }) => k === quality,
    )?.v;
  }

  /** The points of each level in the book. */
  static getBookValueInfo(tid: number): number[] {
    return numbersOf(this.qualityOf(tid)?.bookvalue);
  }

  /** The attributes of each level in the book. */
  static getBookattrById(tid: number): string[] {
    return splitMuilt(this.qualityOf(tid)?.bookattr, '|');
  }

  static getBookStar(tid: number, bookLv: number): number {
    return numbersOf(this.qualityOf(tid)?.bookstar)[bookLv] ?? 0;
  }

  /** The goal that so many points lead towards; those before it are reached. After the last it is one more. */
  static getCurBookTid(total: number): number {
    return this.bookgoal.rows.filter(({ goalvalue }) => toNumber(goalvalue) <= total).length + 1;
  }

  static getCurBookGoal(total: number): number {
    return toNumber((this.bookgoal.get(this.getCurBookTid(total)) ?? this.bookgoal.rows.at(-1))?.goalvalue);
  }

  static #stars(tid: number): readonly StarRow[] {
    return this.star.where('quality', this.base.get(tid)?.quality);
  }
}
