import { AvatarUtil } from '@/common/AvatarUtil';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { GongType } from './GongConst';

export interface MethodRow {
  id: number;
  /** From 1 to 6, by the attribute that it gives. */
  type: number;
  /** One of `GongType`. */
  type2: number;
  quality: number;
  element: number;
  name: string;
  icon: string;
  des: string;
  /** Where to get it. */
  link: string;
}

/** A level of a unique skill or of a secret art. */
export interface ArtRow {
  id: number;
  lv: number;
  name: string;
  icon: string;
  desc: string;
  type: number;
  /** What leads to this level. */
  dedicate: string;
  link: string;
}

export interface SkillRow extends ArtRow {
  jxid: number;
  desc2?: string;
  quality: number;
}

export interface MifaRow extends ArtRow {
  mifaid: number;
}

export interface CostRow {
  /** "item:count". */
  cost: string;
}

/** The tables of methods, unique skills and secret arts. */
export class MethodConfig extends BaseConfig {
  static readonly init = new Settings('method_init', '未配置');
  static readonly base = new Table<MethodRow>('method_base');
  /** What leads on from a level of any method, and the realm level that it asks for. */
  static readonly level = new Table<CostRow & { limit: Numeric }>('method_level');
  /** The price of each further slot. */
  static readonly cost = new Table<CostRow>('method_cost');
  static readonly skill = new Table<SkillRow>('method_skill');
  static readonly mifa = new Table<MifaRow>('method_mifa');

  /** By method type: the attribute that it gives, and its picture. */
  static gongAtrrId: Readonly<Record<number, number>> = {};
  static gongIcon: Readonly<Record<number, string>> = {};
  /** The realm levels that open each round position, and each type of secret art. */
  static jxLock: Readonly<Record<number, number>> = {};
  static mfLock: Readonly<Record<number, number>> = {};

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    const text = (key: string) => this.init.get(key) && this.getInitValue(key);
    const pairs = <Value>(key: string, separator: string, read: (value: string) => Value) =>
      Object.fromEntries(
        splitMuilt(text(key), separator, ':').map(([type, value = '']) => [Number(type), read(value)]),
      );
    this.gongAtrrId = pairs('attrType', ',', Number);
    this.gongIcon = pairs('icon', ',', String);
    this.jxLock = Object.fromEntries(
      splitMuilt(text('jxunlock'), ',').map((lv, index) => [index + 1, Number(lv)]),
    );
    this.mfLock = pairs('unLock', ';', Number);
  }

  static getBaseGongDataById(id: Numeric): MethodRow | undefined {
    return this.base.get(id);
  }

  /** Whether a method of this level can't be raised: it is the last one, or the next asks for a higher realm. */
  static isFullLevel(lv: number): boolean {
    return this.level.size <= lv || AvatarUtil.getLv() < toNumber(this.level.get(lv + 1)?.limit);
  }

  static getConsumeByLevel(lv: number) {
    return this.level.get(lv);
  }

  /** How many slots can be bought. */
  static getGongSkillTimes(): number {
    return this.cost.size;
  }

  static getConsumeByTime(purchase: number): CostRow | undefined {
    return this.cost.get(purchase);
  }

  static getSkillDataByUniqueId(id: Numeric): SkillRow | undefined {
    return this.skill.get(id);
  }

  static getSkillDataById(jxid: Numeric, lv: Numeric = 1): SkillRow | undefined {
    return atLevel(this.skill.where('jxid', jxid), lv);
  }

  static getSkillDataByJxid(jxid: Numeric): SkillRow[] {
    return [...this.skill.where('jxid', jxid)];
  }

  static getMaxSkillLvByJxid(jxid: Numeric): number | undefined {
    return topLevel(this.skill.where('jxid', jxid));
  }

  static judgeFullJueXue(jxid: Numeric, lv: number): boolean {
    return lv === this.getMaxSkillLvByJxid(jxid);
  }

  static getMfDataByUniqueId(id: Numeric): MifaRow | undefined {
    return this.mifa.get(id);
  }

  static getMfDataById(mifaid: Numeric, lv: Numeric = 1): MifaRow | undefined {
    return atLevel(this.mifa.where('mifaid', mifaid), lv);
  }

  static getMaxMifaLvByMifaId(mifaid: Numeric): number | undefined {
    return topLevel(this.mifa.where('mifaid', mifaid));
  }

  static judgeFullMifa(mifaid: Numeric, lv: number): boolean {
    return lv === this.getMaxMifaLvByMifaId(mifaid);
  }

  static getSkillIcon(type: number): string {
    return this.gongIcon[type] ?? '';
  }

  static getAllMethodByType(type: number): MethodRow[] {
    return [...this.base.where('type', type)];
  }

  /** The collection of a type, which leaves out the methods for slots. */
  static getCollection(type: number): MethodRow[] {
    return this.base.where('type', type).filter(({ type2 }) => Number(type2) === GongType.BASE);
  }

  static getAllMethodByTypeAndQuality(type: number, quality: number): MethodRow[] {
    return this.getCollection(type).filter((row) => Number(row.quality) === quality);
  }

  static getAllSkill(): SkillRow[] {
    return [...this.skill.rows];
  }

  static getAllSkillByQuality(quality: number): SkillRow[] {
    return [...this.skill.where('quality', quality)];
  }

  static getAllMifa(): MifaRow[] {
    return [...this.mifa.rows];
  }

  static getAllMifaByType(type: number): MifaRow[] {
    return [...this.mifa.where('type', type)];
  }
}

function atLevel<Row extends ArtRow>(rows: readonly Row[], lv: Numeric): Row | undefined {
  return rows.find((row) => Number(row.lv) === Number(lv));
}

function topLevel(rows: readonly ArtRow[]): number | undefined {
  return rows.length ? Math.max(...rows.map(({ lv }) => Number(lv))) : undefined;
}
