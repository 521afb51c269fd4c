import { AttrId } from '@/common/config/AttrId';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { AttributeRow, Attributes } from '@/framework/helpers/attributes';
import { addAttr, attributeRows } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

export interface FaBaoRow {
  name: string;
  /** Its picture in lists, and the large one. */
  icon: string;
  iconbg: string;
  skin: Numeric;
  /** The family of its skills. */
  symbolid: Numeric;
  /** Its parts, joined by ",". */
  cellid: Numeric;
  /** What it gives once it is active, and for each level above the first. */
  attr: string;
  attrgrow: string;
  casttype: Numeric;
}

interface CellRow {
  icon: string;
  /** The item that activates the part and raises its stars, and how many activating takes. */
  item: number;
  reqnum: number;
  baseattr: string;
  startype: Numeric;
}

interface StarRow {
  startype: Numeric;
  starlv: Numeric;
  attr: string;
  /** How many of the part's item lead to this star. */
  num: number;
}

export interface FaBaoSkillRow {
  id: number;
  symbolid: Numeric;
  /** The treasure's level from which it applies. */
  needupgrade: number;
  name: string;
  desc: string;
  icon: string;
}

interface SpiritRow {
  /** The share by which the attributes of all parts rise. */
  ratio: number;
  /** What leads to this level: so many items, and so many stars on every part. */
  num: number;
  needstar: number;
  /** The caps of the refined attributes. */
  attrpurple: string;
}

interface PartLevelRow {
  attr1: number;
  attr2: number;
  attr3: number;
  /** How many items lead on from this level; -1 where nothing does. */
  num: number;
}

export interface ResonanceRow {
  group: number;
  lv: number;
  /** Its two treasures, joined by ",". */
  target: string;
  name: string;
  addition: string;
  /** The level that both need for it. */
  suitstar: number;
}

interface CastRow {
  casttype: Numeric;
  lv: number;
  /** The experience that fills this level. */
  exp: number;
  attr: string;
}

const { GONGJI, FANGYU, QIXUE, CHUANTOU, GEDAN } = AttrId;
const REFINED: readonly number[] = [GONGJI, FANGYU, QIXUE, CHUANTOU, GEDAN];

/** The tables of the magic treasures. */
export class FaBaoConfig extends BaseConfig {
  static readonly init = new Settings('fabao_init', '未配置');
  static readonly base = new Table<FaBaoRow>('fabao_base');
  static readonly cell = new Table<CellRow>('fabao_cell');
  static readonly star = new Table<StarRow>('fabao_star');
  static readonly skill = new Table<FaBaoSkillRow>('fabao_skill');
  static readonly upgrade = new Table<SpiritRow>('fabao_upgrade');
  static readonly level = new Table<PartLevelRow>('fabao_level');
  static readonly resonance = new Table<ResonanceRow>('fabao_resonance');
  static readonly cast = new Table<CastRow>('fabao_cast');

  static getBase(tid: Numeric): FaBaoRow | undefined {
    return this.base.get(tid);
  }

  static getCell(cellId: number): CellRow | undefined {
    return this.cell.get(cellId);
  }

  static getUpgrade(lv: number): SpiritRow | undefined {
    return this.upgrade.get(lv);
  }

  static getFabaoLv(lv: number): PartLevelRow | undefined {
    return this.level.get(lv);
  }

  static getCellIdList(tid: number): number[] {
    return splitMuilt(String(this.getBase(tid)?.cellid ?? ''), ',').map(Number);
  }

  static getIsLvMax(lv: number): boolean {
    return !this.getUpgrade(lv + 1);
  }

  static getIsFabaoCellLvMax(lv: number): boolean {
    return !this.getFabaoLv(lv + 1);
  }

  /** The realm level and the price of a fight position. */
  static getUnlock(position: number): { level: number; cost: ItemPair } {
    const [level, cost] = this.getInitList(`unlocked${position}`);
    return { level: toNumber(level), cost: toPair(cost) };
  }

  static getStarAddAttr(startype: Numeric | undefined, starlv: number): AttributeRow[] {
    return this.#starRows(startype, starlv).flatMap(({ attr }) => attributeRows(attr));
  }

  static getStarUpCost(startype: Numeric | undefined, starlv: number): number {
    return toNumber(this.#starRows(startype, starlv)[0]?.num);
  }

  static getIsStarMax(startype: Numeric | undefined, star: number): boolean {
    return !this.star.where('startype', startype).some(({ starlv }) => toNumber(starlv) > star);
  }

  static getSkillListBySymbol(symbolid: Numeric | undefined): FaBaoSkillRow[] {
    return [...this.skill.where('symbolid', symbolid)].sort((a, b) => a.id - b.id);
  }

  /** The skill in force at a treasure's level. */
  static getSkillBySymbol(symbolid: Numeric | undefined, lv: number): FaBaoSkillRow | undefined {
    return this.skill
      .where('symbolid', symbolid)
      .filter(({ needupgrade }) => needupgrade <= lv)
      .sort((a, b) => b.needupgrade - a.needupgrade)[0];
  }

  static getFabaoAttrIcon(attrId: number): string {
    const index = REFINED.indexOf(attrId);
    return index < 0 ? '' : `fb_img_attr${index + 1}_png`;
  }

  /** The attributes that can be refined at a treasure's level, with their caps. */
  static getFabaoAttrList(lv: number): AttributeRow[] {
    return attributeRows(this.getUpgrade(lv)?.attrpurple);
  }

  /** Attributes as a treasure's level raises them. */
  static raised(attributes: Attributes | undefined, lv: number): AttributeRow[] {
    const factor = accAdd(1, lv ? toNumber(this.getUpgrade(lv)?.ratio) : 0);
    return attributeRows(attributes).map(({ k, v }) => ({ k, v: accMul(v, factor) }));
  }

  static getFabaoCellUpList(partLv: number, lv: number): AttributeRow[] {
    const row = this.getFabaoLv(partLv);
    const plain = row && [
      { k: GONGJI, v: row.attr1 },
      { k: FANGYU, v: row.attr2 },
      { k: QIXUE, v: row.attr3 },
    ];
    return this.raised(plain, lv).map(({ k, v }) => ({ k, v: Math.ceil(v) }));
  }

  static getFabaoCellActList(cellId: number, lv: number): AttributeRow[] {
    const whole = attributeRows(this.getCell(cellId)?.baseattr).map(({ k, v }) => ({ k, v: Math.trunc(v) }));
    return this.raised(whole, lv).filter(({ k }) => k);
  }

  static getFabaoCellStarList(cellId: number, star: number, lv: number): AttributeRow[] {
    return this.raised(this.getStarAddAttr(this.getCell(cellId)?.startype, star), lv);
  }

  /** A part's base attributes, each with what its star adds. */
  static getFabaoCellStarAndBaseList(cellId: number, star: number, lv: number): AttributeRow[] {
    const added = addAttr({}, this.getFabaoCellStarList(cellId, star, lv));
    return this.getFabaoCellActList(cellId, lv).map(({ k, v }) => ({ k, v: accAdd(v, added[k] ?? 0) }));
  }

  /** The first row of each group. */
  static getResonanceGroup(): ResonanceRow[] {
    return this.resonance.rows.filter((row) => this.resonance.find({ group: row.group }) === row);
  }

  static getResonanceGroupLvData(group: number, lv: number): ResonanceRow | undefined {
    return this.resonance.find({ group, lv });
  }

  static getFaBaoCastAttrByTypeAndLv(casttype: Numeric | undefined, lv: number): AttributeRow[] {
    return attributeRows(this.#castRows(casttype, lv)[0]?.attr).sort((a, b) => a.k - b.k);
  }

  static getFaBaoCastByTypeAndLv(casttype: Numeric | undefined, lv: number): CastRow | undefined {
    return this.#castRows(casttype, lv).at(-1);
  }

  /** The experience that leads from nothing to a casting level. */
  static getFaBaoCastSumExpByTypeAndLv(casttype: Numeric | undefined, lv: number): number {
    return this.cast
      .where('casttype', casttype)
      .reduce((sum, row) => (row.lv < lv ? sum + toNumber(row.exp) : sum), 0);
  }

  static #starRows(startype: Numeric | undefined, star: number): StarRow[] {
    return this.star.where('startype', startype).filter(({ starlv }) => toNumber(starlv) === star);
  }

  static #castRows(casttype: Numeric | undefined, lv: number): CastRow[] {
    return this.cast.where('casttype', casttype).filter((row) => toNumber(row.lv) === lv);
  }
}
