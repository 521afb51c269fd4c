import { AttrId } from '@/common/config/AttrId';
import type { FetterRow } from '@/common/growth/Fetter';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';

export interface WeaponRow {
  id: number;
  /** The item that activates it. */
  item: number;
  name: string;
  /** Its large picture. */
  resource: string;
}

interface LevelRow {
  /** The experience that leads to this level, and what the level adds. */
  exp: number;
  attr: string;
}

interface StageRow {
  weaponid: Numeric;
  lv: Numeric;
  /** How much of the material leads to this stage. */
  num: number;
  baseattr: string;
}

interface GradeRow {
  /** Its name and its picture. */
  degree: string;
  word: string;
  /** The share that it adds to the attributes. */
  addition: number;
  /** How many spare weapons an attempt from this grade takes, its chance, and what each failure adds to that. */
  costnum: number;
  baserate: number;
  riserate: number;
  restore: Numeric;
  attrnum: number;
}

interface AwakeRow {
  /** How many spare weapons lead to this level, and its attributes. */
  num: number;
  attr: string;
}

const { ZHENYUAN, GENGU, TIPO, MINJIE, GONGJI, FANGYU, QIXUE, SHANBI, CHUANTOU, GEDAN } = AttrId;
/** The attributes of the columns `limit1` to `limit10`. */
const LIMITED = [ZHENYUAN, GENGU, TIPO, MINJIE, GONGJI, FANGYU, QIXUE, SHANBI, CHUANTOU, GEDAN];

const NO_GRADE = 'sb_fonts_wjh_png';

/** What all levels up to a row's have added. It is kept, since the list of weapons needs it at every change of the bag. */
const grown = new WeakMap<LevelRow, AttributeMap>();

/** The tables of the divine weapons. */
export class WeaponConfig extends BaseConfig {
  static readonly init = new Settings('weapon_init');
  static readonly base = new Table<WeaponRow>('weapon_base');
  static readonly lv = new Table<LevelRow>('weapon_lv');
  static readonly streng = new Table<StageRow>('weapon_streng');
  static readonly attrlimit = new Table<Record<string, Numeric>>('weapon_attrlimit');
  static readonly refinecost = new Table<GradeRow>('weapon_refinecost');
  static readonly attrrand = new Table('weapon_attrrand');
  static readonly item = new Table('weapon_item');
  static readonly fetter = new Table<FetterRow>('weapon_fetter');
  static readonly awake = new Table<AwakeRow>('weapon_awake');

  /** The most best attributes that a weapon can hold. */
  static get maxStageAttr(): number {
    return toNumber(this.refinecost.rows.at(-1)?.attrnum);
  }

  /** The experience items by rising id, each with the experience that one gives. */
  static get expItems(): ItemPair[] {
    return this.getInitList('expItem')
      .map((entry) => toPair(entry))
      .sort((a, b) => a.k - b.k);
  }

  static weaponOfItem(itemId: Numeric): WeaponRow | undefined {
    return this.base.find({ item: itemId });
  }

  static stageRow(id: number, stage: number): StageRow | undefined {
    return this.streng.find({ weaponid: id, lv: stage });
  }

  /** All that the levels up to this one have added; nothing for a level that there isn't. */
  static levelAttributes(level: number): AttributeMap {
    const row = this.lv.get(level);
    if (!row) return {};
    const sum = grown.get(row) ?? addAttr(this.levelAttributes(level - 1), row.attr);
    grown.set(row, sum);
    return { ...sum };
  }

  /** How high each best attribute can be at a stage. */
  static ceilings(stage: number): AttributeMap {
    const row = this.attrlimit.get(stage);
    return row
      ? Object.fromEntries(LIMITED.map((id, index) => [id, toNumber(row[`limit${index + 1}`])]))
      : {};
  }

  /** A weapon that isn't active has none. */
  static getGradeName(grade: Numeric): string {
    return this.refinecost.get(grade)?.degree ?? '未激活';
  }

  static gradePicture(grade = 0): string {
    return (grade > 0 && this.refinecost.get(grade)?.word) || NO_GRADE;
  }

  static iconOf(id: number): string {
    return `v1_img_shenb${id}_png`;
  }
}
