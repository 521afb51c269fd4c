import type { FetterRow } from '@/common/growth/Fetter';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { SWORD_PARTS } from './SwordConst';
import type { SwordVo } from './SwordModel';

export interface SwordRow {
  name: string;
  quality: number;
  /** Its picture on cards, its small one, and its figure. */
  image: string;
  icon: string;
  model: number;
  /** Its own piece, how many of them activate it, and the piece that stands in for them at a star. */
  pieceid: number;
  spnum: number;
  omnpieceid: number;
  attr: string;
  /** The icons of the four tempered parts, joined by ",". */
  cellicon?: string;
  text: string;
}

interface UpgradeRow {
  quality: Numeric;
  level: Numeric;
  /** The experience that completes the level, what one feed costs, and what the level adds in all. */
  exp: number;
  cost: string;
  attr: string;
}

interface StarRow {
  quality: Numeric;
  star: Numeric;
  /** The pieces that lead on from this star, and what it adds in all. */
  debrisnum: number;
  attr?: string;
}

export interface SwordSkillRow {
  swordid: Numeric;
  skilllv: Numeric;
  /** The star at which it is held. */
  star: Numeric;
  icon: string;
  skillname: string;
  desc: string;
}

export interface SwordSkinRow {
  id: number;
  name: string;
  model: number;
  attr: string;
  /** What activates it. */
  param: string;
}

interface SkinStarRow {
  skinid: Numeric;
  lv: Numeric;
  attr: string;
  /** What leads to this star. */
  costnum: string;
}

/** A row of one sword at one level. */
interface LevelRow {
  swordid: Numeric;
  lv: Numeric;
}

type TemperRow = LevelRow & { [Column in `${'cost' | 'attr'}${number}`]?: string };
type MasterRow = LevelRow & { masterlv: Numeric; attraward: string };
/** `cost` leads on from the level; the last has none. */
type RouseRow = LevelRow & { skillstate: Numeric; attr: string; cost?: string };

type Graded = Pick<SwordVo, 'quality' | 'lv' | 'star'>;

/** The highest of a column among the rows of the first group, which speaks for all. */
function highest<Row extends object>(table: Table<Row>, group: keyof Row, column: keyof Row): number {
  return Math.max(0, ...table.where(group, String(table.rows[0]?.[group])).map((row) => Number(row[column])));
}

/** The tables of the sword spirits. */
export class SwordConfig extends BaseConfig {
  static readonly init = new Settings('sword_init');
  static readonly base = new Table<SwordRow>('sword_base');
  static readonly upgrade = new Table<UpgradeRow>('sword_upgrade');
  static readonly star = new Table<StarRow>('sword_star');
  static readonly skill = new Table<SwordSkillRow>('sword_skill');
  static readonly fetter = new Table<FetterRow>('sword_fetter');
  static readonly unreal = new Table<SwordSkinRow>('sword_huanhua');
  static readonly huanhuaLv = new Table<SkinStarRow>('sword_huanhua_lv');
  static readonly cuilianLv = new Table<TemperRow>('sword_cuilian_lv');
  static readonly masterCuilian = new Table<MasterRow>('sword_master_cuilian');
  static readonly rouse = new Table<RouseRow>('sword_rouse');
  static readonly skillRouse = new Table<{ swordid: Numeric; skillstate: Numeric; desc: string }>(
    'sword_skill_rouse',
  );

  static get maxLv(): number {
    return highest(this.upgrade, 'quality', 'level');
  }

  static get maxStar(): number {
    return highest(this.star, 'quality', 'star');
  }

  static get unrealMaxStar(): number {
    return highest(this.huanhuaLv, 'skinid', 'lv');
  }

  static getUpgradeData({ quality, lv }: Graded, next = false): UpgradeRow | undefined {
    return this.upgrade.find({ quality, level: lv + Number(next) });
  }

  static getStarData({ quality, star }: Graded, next = false): StarRow | undefined {
    return this.star.find({ quality, star: star + Number(next) });
  }

  static getSkillData({ tid, skill }: Pick<SwordVo, 'tid' | 'skill'>): SwordSkillRow | undefined {
    return this.skill.find({ swordid: tid, skilllv: skill });
  }

  static getUnrealStarCfg(skinId: number, star: number): SkinStarRow | undefined {
    return this.huanhuaLv.find({ skinid: skinId, lv: star });
  }

  /** The attributes of a skin at a star, and at the next if there is one. */
  static getUnrealStarAttr(skinId: number, star: number): [now?: string, next?: string] {
    const own = star === 0 ? this.unreal.get(skinId)?.attr : undefined;
    return [this.getUnrealStarCfg(skinId, star)?.attr ?? own, this.getUnrealStarCfg(skinId, star + 1)?.attr];
  }

  /** What a part gives at a level, and what leads on from there. */
  static getCuilianPartsLv(
    tid: number,
    lv: number,
    part: number,
  ): { cost?: string; attr?: string } | undefined {
    const row = this.cuilianLv.find({ swordid: tid, lv });
    return row && SWORD_PARTS.some((known) => known === part)
      ? { cost: row[`cost${part}`], attr: row[`attr${part}`] }
      : undefined;
  }

  /** The mastery that is reached when the lowest part has this level. */
  static getMasterCuilianFromLv(tid: number, lowest: number): MasterRow | undefined {
    return this.masterCuilian
      .where('swordid', tid)
      .filter(({ lv }) => toNumber(lv) <= lowest)
      .at(-1);
  }

  static getMasterCuilianFromMasterLv(tid: number, masterLv: number): MasterRow | undefined {
    return this.masterCuilian.find({ swordid: tid, masterlv: masterLv });
  }

  static getSkillRouseConfig(tid: number, state: number) {
    return this.skillRouse.find({ swordid: tid, skillstate: state });
  }

  static getRouseConfig(tid: number, lv: number): RouseRow | undefined {
    return this.rouse.find({ swordid: tid, lv });
  }

  /** How far the skill is awakened at an awakening level. */
  static getSkillState(tid: number, lv: number): number {
    return toNumber(this.getRouseConfig(tid, lv)?.skillstate);
  }

  /** All that the awakenings up to this one have added. */
  static getRouseCurrAllAttr(tid: number, level: number): AttributeMap {
    const reached = this.rouse.where('swordid', tid).filter(({ lv }) => toNumber(lv) <= level);
    return reached.reduce((sum, { attr }) => addAttr(sum, attr), {});
  }

  /** The lowest awakening at which the skill has this state. */
  static getRouseLvAct(tid: number, state: number): number {
    const rows = this.rouse.where('swordid', tid).filter(({ skillstate }) => toNumber(skillstate) === state);
    return Math.min(Number.MAX_VALUE, ...rows.map(({ lv }) => toNumber(lv)));
  }

  /** Whether the next awakening changes the skill. */
  static isShowNext({ tid, w }: Pick<SwordVo, 'tid' | 'w'>): boolean {
    return (
      this.getRouseConfig(tid, w + 1) !== undefined &&
      this.getSkillState(tid, w + 1) !== this.getSkillState(tid, w)
    );
  }
}
