import type { StarGroup } from '@/common/label/sources';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

export interface ToolRow {
  kind: Numeric;
  name: string;
  attr: string;
  starsmax: Numeric;
  classmax: Numeric;
  skillmax: Numeric;
  model: string;
  icon: string;
  skillname: string;
  /** The item that unlocks it. */
  open: Numeric;
}

interface LevelRow {
  kind: Numeric;
  lv: Numeric;
  /** What leads on from this level; for stars, one feed. */
  cost?: string;
}

interface StarRow extends LevelRow {
  /** The experience that completes the level. */
  length: Numeric;
  /** What each feed gives, and what the completed level does. */
  attr1?: string;
  attr2?: string;
}

interface ClassRow extends LevelRow {
  name?: string;
  /** The share by which the attributes of the stars grow. */
  attr3: Numeric;
}

interface SkillRow extends LevelRow {
  /** "source,target,ratio|source,target,ratio" */
  type: string;
  /** The star level that this level needs. */
  stars: Numeric;
}

export interface TargetRow {
  id: Numeric;
  /** So many tools of this class. */
  num: Numeric;
  lv: Numeric;
  attr: string;
}

/** Stands for a class without a name. */
export const NO_CLASS = '无';
const DARK_STAR = 'lq_img_star06_png';

/** The tables of the spirit tools. */
export class SpiritConfig extends BaseConfig {
  static readonly MAX_STAR = 5;
  static readonly init = new Settings('spirittools_init');
  static readonly equip = new Table<ToolRow>('spirittools_equip');
  static readonly stars = new Table<StarRow>('spirittools_stars');
  static readonly class = new Table<ClassRow>('spirittools_class');
  static readonly skill = new Table<SkillRow>('spirittools_skill');
  static readonly target = new Table<TargetRow>('spirittools_target');

  static getSpiritStars(kind: number, level: number): StarRow | undefined {
    return this.stars.find({ kind, lv: level });
  }

  static getSpiritClass(kind: number, level: number): ClassRow | undefined {
    return this.class.find({ kind, lv: level });
  }

  static getSpiritSkill(kind: number, level: number): SkillRow | undefined {
    return this.skill.find({ kind, lv: level });
  }

  static className(level: Numeric): string {
    return this.class.find({ lv: level })?.name || NO_CLASS;
  }

  /** How many feeds bring so much experience. */
  static feedsOf(experience: Numeric): number {
    return toNumber(experience) / (this.getInitNumber('length') || 1);
  }

  /** What the star levels below this one give: all their feeds, and the completion of the last one only. */
  static getAttrObj(kind: number, level: number): AttributeMap {
    const sum: AttributeMap = {};
    for (const row of this.stars.where('kind', kind)) {
      if (toNumber(row.lv) < level) addAttr(sum, row.attr1, this.feedsOf(row.length));
    }
    return addAttr(sum, this.getSpiritStars(kind, level - 1)?.attr2);
  }

  /** The lit stars of a level, then the others. Beyond the first five, those are the stars of the tier before. */
  static getData(level: number, isSmall = false): [lit: StarGroup, dark: StarGroup] {
    const { MAX_STAR } = this;
    const tiers = this.getInitList(isSmall ? 'starsIcon' : 'starSicon', ';').map((tier) => tier.split(','));
    const index = Math.max(
      0,
      tiers.findLastIndex(([first]) => level >= Number(first)),
    );
    const imageOf = (tier: number) => tiers[Math.max(0, tier)]?.[1] ?? '';
    const isFirstRow = level <= MAX_STAR;
    const num = isFirstRow ? level : level % MAX_STAR || MAX_STAR;
    return [
      { num, str: imageOf(index) },
      { num: isFirstRow && isSmall ? 0 : MAX_STAR - num, str: isFirstRow ? DARK_STAR : imageOf(index - 1) },
    ];
  }
}
