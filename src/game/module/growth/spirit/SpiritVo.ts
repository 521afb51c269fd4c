import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Step, step } from '@/common/growth/step';
import type { Rich } from '@/engine/text/Rich';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { NO_CLASS, SpiritConfig, type ToolRow } from './SpiritConfig';

const CONVERTS = 7001;
const NEEDS_STARS = 7028;
const CLASS_BONUS = 7033;

/** A share of one attribute that a skill adds to another. */
export interface Conversion {
  source: number;
  target: number;
  ratio: number;
  line: Rich;
}

/** What the server tells of a tool: all of it, or what has changed. */
export type SpiritRecord = Pick<SpiritVo, 'tid'> & Partial<Pick<SpiritVo, 'st' | 'e' | 'k' | 'sk'>>;

/** One spirit tool. It is locked until the server lists it. */
export class SpiritVo {
  readonly tid: number;
  isOpen = false;
  /** The star level, and the experience within it. */
  st = 0;
  e = 0;
  /** The class, and the level of the skill. */
  k = 0;
  sk = 0;

  constructor(readonly row: ToolRow) {
    this.tid = toNumber(row.kind);
  }

  /** The experience that completes the star level. */
  get eL(): number {
    return toNumber(this.#starRow?.length);
  }

  get stAttr(): AttributeMap {
    if (this.starStep.top) return this.nextAttr;
    return addAttr(this.#attrAt(this.st), this.#starRow?.attr1, SpiritConfig.feedsOf(this.e));
  }

  /** The attributes once the star level is complete. */
  get nextAttr(): AttributeMap {
    return this.#attrAt(this.st + 1);
  }

  get skName(): string {
    return `${this.row.skillname}Lv.${this.sk}`;
  }

  get skNeedStLv(): number {
    return toNumber(SpiritConfig.getSpiritSkill(this.tid, this.sk + 1)?.stars);
  }

  get unlockStep(): Step {
    return step({ cost: { k: toNumber(this.row.open), v: 1 } });
  }

  /** One feed. The last star level must be filled too. */
  get starStep(): Step {
    return step({
      top: this.st >= toNumber(this.row.starsmax) && this.e >= this.eL,
      cost: this.#starRow?.cost,
    });
  }

  get classStep(): Step {
    const cost = SpiritConfig.getSpiritClass(this.tid, this.k)?.cost;
    return step({ top: this.k >= toNumber(this.row.classmax), cost });
  }

  /** Until the server has named a level of the skill, there is none to raise. */
  get skillStep(): Step {
    const row = SpiritConfig.getSpiritSkill(this.tid, this.sk);
    return step({
      top: this.sk >= toNumber(this.row.skillmax),
      cost: row?.cost,
      blocked: !row || (this.st < this.skNeedStLv && trRich(NEEDS_STARS, this.skNeedStLv)),
    });
  }

  get isRed(): boolean {
    const steps = this.isOpen ? [this.starStep, this.classStep, this.skillStep] : [this.unlockStep];
    return steps.some(({ ready }) => ready);
  }

  /** The share by which a class raises the attributes of the stars. */
  classFactor(level = this.k): number {
    return toNumber(SpiritConfig.getSpiritClass(this.tid, level)?.attr3);
  }

  classBonus(level = this.k): Rich {
    return trRich(CLASS_BONUS, this.row.name, accMul(this.classFactor(level), 100));
  }

  /** Its name with that of a class. */
  getKName(level = this.k): string {
    const name = SpiritConfig.className(level);
    return name === NO_CLASS ? this.row.name : `${name} · ${this.row.name}`;
  }

  conversions(level = this.sk): Conversion[] {
    return splitMuilt(SpiritConfig.getSpiritSkill(this.tid, level)?.type, '|').map((group) => {
      const [source = 0, target = 0, ratio = 0] = group.split(',').map(Number);
      const [from, to] = [source, target].map((id) => AvatarConfig.getAttrNameById(id));
      return { source, target, ratio, line: trRich(CONVERTS, from, accMul(ratio, 100), to) };
    });
  }

  get #starRow() {
    return SpiritConfig.getSpiritStars(this.tid, this.st);
  }

  #attrAt(level: number): AttributeMap {
    return addAttr(SpiritConfig.getAttrObj(this.tid, level), this.row.attr);
  }
}
