import { ItemConfig } from '@/common/config/ItemConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type AttributeMap, attrStrToMap } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { CircleType } from './CircleConst';

/** The name of a type at a stage, and the clip that it plays. */
export interface LookRow {
  type: Numeric;
  lv: Numeric;
  name: string;
  show: string;
}

/** A level: all that it gives, and the price of leaving it. */
interface LevelRow {
  attr: string;
  cost: string;
}

interface StageRow extends LevelRow {
  /** The part by which the attributes of the grade grow. */
  gradeadd: Numeric;
  /** How many eyes are condensed before the next stage, and what each costs and gives. */
  eyes: Numeric;
  eyecost: string;
  eyeattr: string;
}

interface TypeLevelRow extends LevelRow {
  type: Numeric;
  lv: Numeric;
}

interface SoarRow extends TypeLevelRow {
  name: string;
  /** The awakening level that it asks for. */
  grade: Numeric;
}

export interface CircleSkillRow {
  type: Numeric;
  icon: string;
  skillname: string;
  /** 0: not learnt yet. */
  skilllv: Numeric;
  desc: string;
}

type TypeRow = { type: Numeric; attr: Numeric; prop: Numeric; item: Numeric };
type ByType<Row> = Record<number, Record<number, Row>>;

function byType<Row extends { type: Numeric; lv: Numeric }>(table: Table<Row>): ByType<Row> {
  const map: ByType<Row> = {};
  for (const row of table.rows) map[toNumber(row.type)] = { ...map[toNumber(row.type)], [row.lv]: row };
  return map;
}

/** The tables of the formation. */
export class CircleConfig extends BaseConfig {
  static readonly init = new Settings('circle_init');
  static readonly base = new Table<LookRow>('circle_base');
  static readonly types = new Table<TypeRow>('circle_type');
  static readonly lvMap = new Table<LevelRow>('circle_lv');
  static readonly stageMap = new Table<StageRow>('circle_stage');
  /** Its `cost` is experience, and "-1" at the last level. */
  static readonly injectMap = new Table<LevelRow>('circle_inject');
  static readonly awake = new Table<TypeLevelRow>('circle_awake');
  static readonly awakeSkill = new Table<CircleSkillRow & { grade: Numeric }>('circle_awakeskill');
  static readonly soar = new Table<SoarRow>('circle_soar');
  static readonly soarSkill = new Table<CircleSkillRow & { immlv: Numeric }>('circle_soarskill');

  /** By type, then by stage or level. */
  static baseMap: ByType<LookRow> = {};
  static awakeMap: ByType<TypeLevelRow> = {};
  static soarMap: ByType<SoarRow> = {};
  /** By type: its main attribute, and the prop that activates and cultivates it. */
  static attrMap: Record<number, number> = {};
  static propMap: Record<number, number> = {};
  /** By main attribute: its type, and the item that stands for that in line-ups. */
  static typeMap: Record<number, number> = {};
  static itemMap: Record<number, number> = {};

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    const column = (key: keyof TypeRow, value: keyof TypeRow) =>
      Object.fromEntries(this.types.map((row) => [row[key], toNumber(row[value])]));
    this.baseMap = byType(this.base);
    this.awakeMap = byType(this.awake);
    this.soarMap = byType(this.soar);
    this.attrMap = column('type', 'attr');
    this.propMap = column('type', 'prop');
    this.typeMap = column('attr', 'type');
    this.itemMap = column('attr', 'item');
  }

  static get typeIds(): number[] {
    return Object.keys(this.attrMap).map(Number);
  }

  /** The cap of a type's main attribute. */
  static get maxAttr(): number {
    return this.getInitNumber('maxAttr');
  }

  /** The props that activate a type. */
  static get activeCost(): number {
    return this.getInitNumber('activeCost');
  }

  /** The item of spirit injection, and the experience that one gives. */
  static get expItem(): ItemPair {
    return toPair(this.getInitValue('expItem'));
  }

  /** The item of purgatory, and how many can be used. */
  static get execriseItem(): ItemPair {
    return toPair(this.getInitValue('execriseItem'));
  }

  /** What each use of purgatory adds. */
  static get exeAttr(): AttributeMap {
    return attrStrToMap(this.getInitValue('exeAttr'));
  }

  /** How a type looks at a stage; without a row for that, like the first stage of `otherwise`. */
  static getLook(type: number, stage: number, otherwise: number = CircleType.none): LookRow | undefined {
    return this.baseMap[type]?.[stage] ?? this.baseMap[otherwise]?.[this.getInitNumber('initialCondensed')];
  }

  /** What one prop adds to its type. */
  static getPropAttr(type: number): AttributeMap {
    return attrStrToMap(ItemConfig.getItemData(this.propMap[type])?.param);
  }

  static getInjectAttr(level: number): AttributeMap {
    return attrStrToMap(this.injectMap.get(level)?.attr);
  }

  static getAwakeAttr(type: number, level: number): AttributeMap {
    return attrStrToMap(this.awakeMap[type]?.[level]?.attr);
  }

  static getSoarAttr(type: number, level: number): AttributeMap {
    return attrStrToMap(this.soarMap[type]?.[level]?.attr);
  }

  static getAwakeSkillCfg(type: number, level: number): CircleSkillRow | undefined {
    return this.awakeSkill.where('type', type).findLast(({ grade }) => toNumber(grade) <= level);
  }

  static getSoarSkillCfg(type: number, level: number): CircleSkillRow | undefined {
    return this.soarSkill.where('type', type).findLast(({ immlv }) => toNumber(immlv) <= level);
  }
}
