import { AttrId } from '@/common/config/AttrId';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, attrStrToMap } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { trRich } from '@/framework/tr';
import { TurnjobType } from './TurnjobConst';

export interface LevelRow {
  attr1: string;
  /** Only where the level must be broken through: what it gives from then on. */
  attr2?: string;
  /** How many items it takes to reach the level, and to break through it. */
  cost1: Numeric;
  cost2?: Numeric;
}

export interface RollRow {
  id: Numeric;
  /** The ranges of the zdao total and of the path level, each "lowest,highest". */
  lv: string;
  turnjob: string;
  cost: Numeric;
}

export interface SkillRow {
  id: Numeric;
  kind: Numeric;
  lv: Numeric;
  /** The level that all positions of its group need. */
  stars: Numeric;
  /** "attribute,attribute,ratio" */
  type: string;
}

const PATHS: Readonly<
  Record<
    number,
    { name: number; badge: string; ratio: string; counter: number; reduce: number; card: string }
  >
> = {
  [TurnjobType.ORLITH]: {
    name: 10404,
    badge: 'dx_img_z_png',
    ratio: 'Ratio3',
    counter: 10383,
    reduce: 10369,
    card: 'dx_img_orlithdb_png',
  },
  [TurnjobType.XIUMO]: {
    name: 10405,
    badge: 'dx_img_m_png',
    ratio: 'Ratio2',
    counter: 10382,
    reduce: 10368,
    card: 'dx_img_xmdb_png',
  },
  [TurnjobType.XIUXIAN]: {
    name: 10406,
    badge: 'dx_img_x_png',
    ratio: 'Ratio1',
    counter: 10384,
    reduce: 10367,
    card: 'dx_img_xxdb_png',
  },
};

/** What each primary attribute turns into, at the ratio of the path. */
const DERIVED: Readonly<Record<number, number>> = {
  [AttrId.ZHENYUAN]: AttrId.GONGJI,
  [AttrId.GENGU]: AttrId.FANGYU,
  [AttrId.TIPO]: AttrId.QIXUE,
  [AttrId.MINJIE]: AttrId.SHANBI,
};

/** The three paths, their levels, the zdao positions and the skills that these wake. */
export class TurnjobConfig extends BaseConfig {
  static readonly init = new Settings('turnjob_init');
  static readonly base = new Table<LevelRow>('turnjob_base');
  static readonly zdao = new Table<Record<`attr${number}`, string | undefined>>('turnjob_zdao');
  static readonly zdaocost = new Table<RollRow>('turnjob_zdaocost');
  static readonly skill = new Table<SkillRow>('turnjob_skill');

  /** The name of a path. */
  static getJobByType(job: number | undefined, fallback = rich('')): Rich {
    const path = PATHS[job ?? 0];
    return path ? trRich(path.name) : fallback;
  }

  static getTurnJobTypeImage(job: number | undefined): string {
    return PATHS[job ?? 0]?.badge ?? '';
  }

  static cardOf(job: number): string {
    return PATHS[job]?.card ?? '';
  }

  /** How much more a path deals to the one that it counters. */
  static getTextByType(job: number, extra = 0): Rich | undefined {
    const path = PATHS[job];
    return path && trRich(path.counter, wholePercent(accAdd(this.getInitNumber('restraint'), extra)));
  }

  /** How much less it takes from the one that counters it. */
  static getReduceTextByType(job: number, value: number): Rich | undefined {
    const path = PATHS[job];
    return path && trRich(path.reduce, wholePercent(value));
  }

  /** The primary attributes of a path with their ratios. */
  static ratiosOf(job: number): ItemPair[] {
    const path = PATHS[job];
    return splitMuilt(path && this.getInitValue(path.ratio), ';').map((entry) => toPair(entry, ','));
  }

  static getNumByJob(job: number, primary: number): number | undefined {
    return this.ratiosOf(job).find(({ k }) => k === primary)?.v;
  }

  /** The ratio at which a path makes a derived attribute. */
  static ratioInto(job: number, derived: number): number | undefined {
    return this.ratiosOf(job).find(({ k }) => DERIVED[k] === derived)?.v;
  }

  /** A ratio in words. */
  static getAttrData({ k, v }: ItemPair): string {
    const derived = DERIVED[k];
    return derived ? `1${AvatarConfig.getAttrNameById(k)}=${v}${AvatarConfig.getAttrNameById(derived)}` : '';
  }

  /** What a position gives at a level. */
  static positionAttr(position: number, level: number): AttributeMap {
    return attrStrToMap(this.zdao.get(level)?.[`attr${position}`]);
  }

  /** The value of an attribute at the position that a roll raised, after or before it. */
  static getNowAttrVal(attribute: number, roll: ItemPair, isPrevious = false): number {
    return Math.trunc(this.positionAttr(roll.k, roll.v - (isPrevious ? 1 : 0))[attribute] ?? 0);
  }

  /** The skill level that a group of this level wakes; for -1 the first one. */
  static getSkillConf(kind: number, groupLevel: number): SkillRow | undefined {
    const rows = this.skill.where('kind', kind);
    if (groupLevel === -1) return rows.find(({ lv }) => toNumber(lv) === 1);
    return rows.findLast(({ stars }) => toNumber(stars) <= groupLevel);
  }
}

export function wholePercent(share: number): number {
  return Math.floor(accMul(share, 100));
}
