import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr, attrStrToMap } from '@/framework/helpers/attributes';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

export interface ChildSkinRow {
  name: string;
  icon: string;
  quality: Numeric;
  model: Numeric;
  /** What activates it, and the item that its stars cost. */
  cost: string;
  skincost: Numeric;
  /** Names its attributes by star. */
  skintype: Numeric;
  /** Its main skill while it isn't activated. */
  skill: Numeric;
}

/** A level of a skill; the next one has the next id. */
export interface ChildSkillRow {
  baseid: Numeric;
  type: Numeric;
  icon: string;
  skillname: string;
  skilllv: Numeric;
  desc: string;
}

/** One level of one of several things: what it gives, and the price of the next, -1 at the top. */
export interface LevelRow {
  type: Numeric;
  lv: Numeric;
  attr: string;
  cost: Numeric;
}

export interface LessonRow extends LevelRow {
  name: string;
  icon: string;
}

/** `studylv` is the level that all lessons must have. */
export interface MasteryRow {
  attr: string;
  studylv: Numeric;
}

export interface SouvenirRow {
  place: Numeric;
  souvenirid: Numeric;
  limit: Numeric;
  /** What each use adds. */
  attr: string;
}

interface AdventureRow {
  name: string;
  icon: string;
  openlv: Numeric;
  /** Seconds. */
  time: Numeric;
  /** The price of the double reward. */
  cost: string;
  reward?: string;
  /** The figure of its monsters, and the stem of its landscape's pictures. */
  monster?: Numeric;
  res?: string;
}

/** The types that a table has levels of. */
export function typesIn<Row extends LevelRow>(table: Table<Row>): number[] {
  return [...new Set(table.rows.map(({ type }) => toNumber(type)))];
}

/** The tables of the spirit child. */
export class ChildConfig extends BaseConfig {
  static readonly init = new Settings('child_init');
  static readonly base = new Table<ChildSkinRow>('child_base');
  static readonly base_skill = new Table<ChildSkillRow>('child_base_skill');
  static readonly ltskill = new Table<LevelRow & { baseid: Numeric }>('child_ltskill');
  /** By slot: the level of the child that unlocks it. */
  static readonly slot = new Table<{ openlv: Numeric }>('child_slot');
  static readonly skin_lv = new Table<{ skintype: Numeric; lv: Numeric; skill: Numeric; costnum: Numeric }>(
    'child_skin_lv',
  );
  static readonly skinAttr = new Table<{ skintype: Numeric; lv: Numeric; attr: string }>('child_skin_attr');
  /** By level: the experience that completes it, and what each step on the way costs and gives. */
  static readonly upgrade = new Table<{ exp: Numeric; cost: Numeric; attr: string }>('child_upgrade');
  /** By the level from which it holds: the cap of each aptitude. */
  static readonly quality = new Table<{ limit: Numeric }>('child_quality');
  static readonly study = new Table<LessonRow>('child_study');
  static readonly play = new Table<LessonRow>('child_play');
  static readonly study_master = new Table<MasteryRow>('child_study_master');
  static readonly play_master = new Table<MasteryRow>('child_play_master');
  static readonly place = new Table<{ name: string; res: string }>('child_place');
  static readonly travel = new Table<{
    placename: string;
    describe: string;
    result?: string;
    reward?: string;
  }>('child_travel');
  static readonly souvenir = new Table<SouvenirRow>('child_souvenir');
  static readonly adventure = new Table<AdventureRow>('child_adventure');
  static readonly juben = new Table<{ group: Numeric; script: Numeric; talk: string }>('child_juben');

  static getJubenNum(group: number): number[] {
    return [...new Set(this.juben.where('group', group).map(({ script }) => toNumber(script)))];
  }

  /** The lines of a script, in order. */
  static getJubenConf(group: number, number: number): string[] {
    return this.juben
      .where('group', group)
      .filter(({ script }) => toNumber(script) === number)
      .map(({ talk }) => talk);
  }

  static getSkinLv(skinId: number, star: number) {
    return this.skin_lv.find({ skintype: skinId, lv: star });
  }

  static getHHAttr(star: number, skintype: Numeric | undefined): AttributeMap {
    return attrStrToMap(this.skinAttr.find({ skintype, lv: star })?.attr);
  }

  /** What all steps up to this level and experience give. */
  static getUpgradeAttr(level: number, exp: number): AttributeMap {
    const each = this.getInitNumber('evoExp') || 1;
    const sum: AttributeMap = {};
    for (let lv = 1; lv <= level; lv++) {
      const row = this.upgrade.get(lv);
      addAttr(sum, row?.attr, Math.floor((lv === level ? exp : toNumber(row?.exp)) / each));
    }
    return sum;
  }

  static getZiZhiLimit(level: number): number {
    return toNumber(this.quality.entries.findLast(([from]) => Number(from) <= level)?.[1].limit);
  }

  static getFuSkillId(type: number, level: number): number {
    return toNumber(this.ltskill.find({ type, lv: level })?.baseid);
  }

  /** A side skill gives all that the levels up to its own give. */
  static getSkillAttr(level: number, type: number): AttributeMap {
    return this.ltskill
      .where('type', type)
      .filter(({ lv }) => toNumber(lv) >= 1 && toNumber(lv) <= level)
      .reduce((sum, { attr }) => addAttr(sum, attr), {});
  }

  static getNextSkill({ baseid }: ChildSkillRow): ChildSkillRow | undefined {
    return this.base_skill.get(toNumber(baseid) + 1);
  }

  /** The skin and star that bring this level of a main skill, as one word. */
  static getSkillSource({ baseid }: ChildSkillRow): string {
    const row = this.skin_lv.find({ skill: baseid });
    return `${this.base.get(row?.skintype)?.name ?? ''}${row?.lv ?? ''}`;
  }
}
