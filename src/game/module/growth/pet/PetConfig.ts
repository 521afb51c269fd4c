import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { attributesBetween } from '@/game/module/growth/shared/experience';

export interface PetRow {
  name: string;
  /** Its head, its card, and its figure with the scale that it fights in. */
  image: string;
  card: string;
  model: Numeric;
  scale: Numeric;
  attr: string;
  quality: number;
  racetye: number;
  /** The skill that its bloodline strengthens. */
  skill: number;
  /** Which evolving skills it has, and which line of `pet_evo` it follows. */
  skillevotype: number;
  evocost: number;
  /** "item:count": the pieces that activate it. */
  piece: string;
  /** Its special evolution item. */
  evoitem: number;
}

export interface PetSkillRow {
  skillname: string;
  /** The kind of skill. */
  name: string;
  desc: string;
  icon: string;
  skilllv: number;
  /** What it is in a battle. */
  skillid: number;
}

/** A stage of an evolving skill. */
export interface SkillEvoRow {
  id: number;
  skillevotype: number;
  /** Its line within the type. */
  sort: number;
  skillevoshow: number;
  /** The evolution level that reaches it. */
  talentlv: number;
}

/** A row of anything that grows by experience. */
export interface LevelRow {
  exp: number;
  attr: string;
}

interface EvoRow extends LevelRow {
  line: number;
  lv: number;
  /** What a step from this level takes of the common item, or of the special one. */
  cost: number;
  spcost: number;
}

interface BloodRow {
  petid: number;
  lv: number;
  attr: string;
  /** What the step to the next level costs. */
  item: string;
  skilldesc?: string;
}

interface TalentLevelRow {
  /** What reaching it costs: elixirs, or items for a breakthrough. */
  elixir?: number;
  item?: number;
  attr?: string;
}

/** One of the talents that refining raises. */
export interface TalentRow {
  id: number;
  name: string;
  /** Its icon and its shape, joined by "|". */
  icon: string;
  /** The clips of its surface, and of a gain. */
  wave: string;
  effect: string;
}

/** When the lowest talent reaches `req`, all can be refined up to `limit`. */
interface TalentTierRow {
  req: number;
  limit: number;
}

/** What holds where the table of settings doesn't say otherwise. */
const USUAL = { skillNum: 4, goodSkillLv: 4, maxRefineOnce: 10 } as const;

/** The tables of the pets. */
export class PetConfig extends BaseConfig {
  static readonly init = new Settings('pet_init');
  static readonly base = new Table<PetRow>('pet_base');
  /** `exp` leads to the level. */
  static readonly level = new Table<LevelRow>('pet_level');
  static readonly skill = new Table<PetSkillRow>('pet_skill');
  static readonly skill_evo = new Table<SkillEvoRow>('pet_skill_evo');
  /** `exp` leads to the level. */
  static readonly evo = new Table<EvoRow>('pet_evo');
  static readonly blood = new Table<BloodRow>('pet_blood');
  static readonly melt = new Table<{ reward: string }>('pet_melt');
  static readonly talent = new Table<TalentRow>('pet_talent');
  static readonly talentLv = new Table<TalentLevelRow>('pet_talentlv');
  static readonly talentTier = new Table<TalentTierRow>('pet_talenttier');
  /** In these two `exp` leaves the level, and is -1 at the top. */
  static readonly masterTalent = new Table<LevelRow>('pet_mastertalent');
  static readonly masterCuilian = new Table<LevelRow>('pet_mastercuilian');

  static get petSkillNum(): number {
    return this.getInitNumber('skillNum') || USUAL.skillNum;
  }

  static get petGoodSkillLv(): number {
    return this.getInitNumber('goodSkillLv') || USUAL.goodSkillLv;
  }

  static get maxRefineOnce(): number {
    return this.getInitNumber('maxRefineOnce') || USUAL.maxRefineOnce;
  }

  static getBaseData(tid: Numeric | undefined): PetRow | undefined {
    return this.base.get(tid);
  }

  static getSkillBase(id: Numeric | undefined): PetSkillRow | undefined {
    return this.skill.get(id);
  }

  /** The grade of a skill; 0 for an empty slot. */
  static skillGrade(id: Numeric | undefined): number {
    return toNumber(this.getSkillBase(id)?.skilllv);
  }

  /** The frame of a quality or of a skill grade. */
  static frameOf(key: 'qualityIcon' | 'skillIcon', grade: Numeric | undefined): string | undefined {
    return splitMuilt(this.getInitValue(key), ';', ':').find(([of]) => of === String(grade))?.[1];
  }

  /** The role level that opens a battle position. */
  static positionLevel(pos: number): number {
    return toPairList(this.getInitValue('posOpen')).find(({ k }) => k === pos)?.v ?? 0;
  }

  /** What reaching a talent level costs. Elixirs come first where a row names both. */
  static talentCost(lv: number): (ItemPair & { isBreakthrough: boolean }) | undefined {
    const row = this.talentLv.get(lv);
    if (!row) return undefined;
    const [elixir, item] = [toNumber(row.elixir), toNumber(row.item)];
    return !elixir && item
      ? { k: this.getInitNumber('talentItem2'), v: item, isBreakthrough: true }
      : { k: this.getInitNumber('talentItem1'), v: elixir, isBreakthrough: false };
  }

  static getNextTalent(lowest: number): TalentTierRow | undefined {
    return this.talentTier.rows.find(({ req }) => req > lowest);
  }

  static talentCap(lowest: number): number {
    return toNumber(this.talentTier.rows.findLast(({ req }) => req <= lowest)?.limit);
  }

  /** The base gain of one run, then the item of the extra gain. */
  static getMeltReward(quality: Numeric | undefined): ItemPair[] {
    return toPairList(this.melt.get(quality)?.reward);
  }

  static getEvo(lv: number, line: Numeric | undefined): EvoRow | undefined {
    return this.evo.find({ line, lv });
  }

  static getIsEvoLvMax(eLv: number, line: Numeric | undefined): boolean {
    return !this.getEvo(eLv + 1, line);
  }

  static getCurrEvoExpMax(eLv: number, line: Numeric | undefined): number {
    return toNumber(this.getEvo(eLv + 1, line)?.exp);
  }

  static getCurrEvoAttrList(eLv: number, line: Numeric | undefined, eExp: number): AttributeRow[] {
    return attributesBetween(this.getEvo(eLv, line), this.getEvo(eLv + 1, line), eExp);
  }

  static getEvoSpCostId(tid: Numeric): number {
    return toNumber(this.getBaseData(tid)?.evoitem);
  }

  static getBloodConf(xLv: number, tid: Numeric): BloodRow | undefined {
    return this.blood.find({ petid: tid, lv: xLv });
  }

  /** The stages of each evolving skill of a type, by rising line. */
  static skillLines(type: Numeric | undefined): SkillEvoRow[][] {
    const stages = this.skill_evo.where('skillevotype', type);
    const lines = [...new Set(stages.map(({ sort }) => toNumber(sort)))].sort((a, b) => a - b);
    return lines.map((line) => stages.filter(({ sort }) => toNumber(sort) === line));
  }

  /** What refining skills costs in its kind 1 or 2. */
  static skillCost(kind: number): ItemPair {
    return toPair(splitMuilt(this.getInitValue('skillItem'), '|', ',')[kind - 1]?.[0]);
  }

  /** What so many locked slots add to that. */
  static lockCost(locked: number): ItemPair | undefined {
    const costs = toPairList(this.getInitValue('bindCost'));
    return costs[Math.min(locked, costs.length) - 1];
  }
}
