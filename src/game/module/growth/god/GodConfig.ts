import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { addAttr, attributeRows, attrRemoveZero } from '@/framework/helpers/attributes';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { tr } from '@/framework/tr';
import { GodSkillType } from './GodConst';

export interface GodRow {
  id: number;
  name: string;
  quality: number;
  /** Its head icon, and the skin of its figure. */
  image: string;
  model: Numeric;
  /** Its icon while pieces are missing, and with all of them, joined by ",". */
  spicon: string;
  attr: string;
  /** What so many active pieces give: "count,attributes|count,attributes". */
  suit: string;
  /** Its two groups of skills, joined by ",". */
  skillgroup: string;
}

interface GodLevelRow {
  quality: number;
  lv: number;
  /** The experience that leads on from this level. */
  exp?: Numeric;
  attr: string;
}

interface PieceRow {
  godid: number;
  pieceid: number;
  /** The item that activates the piece and pays for its stars. */
  activate: number;
}

interface PieceLevelRow {
  /** What leads on from this level; empty or negative where nothing does. */
  cost?: Numeric;
  attr: string;
}

interface MasterRow {
  /** The deity. */
  swordid: number;
  /** The level that every piece needs for it. */
  lv: number;
  masterlv: number;
  attraward: string;
}

interface PieceStarRow {
  quality: number;
  pieceid: number;
  star: number;
  /** How many of the piece's item lead on from this star, and what this star adds. */
  cost: Numeric;
  attr?: string;
}

export interface GodSkillRow {
  groupid: number;
  skilllv: number;
  needstar: number;
  type: number;
  icon: string;
  skillname: string;
  desc: string;
}

const NOT_LEARNED = 14756;

/** The tables of the deities. */
export class GodConfig extends BaseConfig {
  static readonly init = new Settings('god_init');
  static readonly base = new Table<GodRow>('god_base');
  static readonly lv = new Table<GodLevelRow>('god_lv');
  static readonly piece = new Table<PieceRow>('god_piece');
  static readonly pieceLv = new Table<PieceLevelRow>('god_piece_lv');
  static readonly master = new Table<MasterRow>('god_master');
  static readonly pieceStar = new Table<PieceStarRow>('god_piece_star');
  static readonly skill = new Table<GodSkillRow>('god_skill');

  static get initLv(): number {
    return this.getInitNumber('defaultLv');
  }

  static get initPieceLv(): number {
    return this.getInitNumber('defaultLv2');
  }

  /** The experience items, each with what one of them gives. */
  static get itemList(): ItemPair[] {
    return toPairList(this.getInitValue('lvItem'));
  }

  /** The item that levels of pieces are paid with. */
  static get pieceLvId(): number {
    return toPairList(String(this.pieceLv.rows[0]?.cost ?? ''))[0]?.k ?? 0;
  }

  static levelRow(gid: number, level: number): GodLevelRow | undefined {
    return this.lv.find({ quality: this.base.get(gid)?.quality, lv: level });
  }

  /** A deity's pieces by rising id. */
  static piecesOf(gid: number): PieceRow[] {
    return [...this.piece.where('godid', gid)].sort((a, b) => a.pieceid - b.pieceid);
  }

  static pieceItem(gid: number, pieceId: number): number {
    return toNumber(this.piecesOf(gid).find(({ pieceid }) => toNumber(pieceid) === pieceId)?.activate);
  }

  /** A piece's stars, the lowest first. */
  static starsOf(gid: number, pieceId: number): PieceStarRow[] {
    return this.pieceStar
      .where('quality', this.base.get(gid)?.quality)
      .filter(({ pieceid }) => toNumber(pieceid) === pieceId)
      .sort((a, b) => a.star - b.star);
  }

  /** The tiers of a deity's set. */
  static suitOf(gid: number): { count: number; attr: string }[] {
    return splitMuilt(this.base.get(gid)?.suit, '|', ',').map(([count, attr = '']) => ({
      count: toNumber(count),
      attr,
    }));
  }

  /** The mastery that a deity has with its lowest piece at this level. */
  static getMasterCfg(gid: number, pieceLv: number): MasterRow | undefined {
    return this.#masteries(gid).findLast(({ lv }) => lv <= pieceLv) ?? this.getZeroMaster(gid);
  }

  static getZeroMaster(gid: number): MasterRow | undefined {
    const [first] = this.#masteries(gid);
    const zeros = attributeRows(first?.attraward).map(({ k }) => `${k}:0`);
    return first && { ...first, lv: 0, masterlv: 0, attraward: zeros.join(';') };
  }

  static getMasterNextCfg(gid: number, mastery: number): MasterRow | undefined {
    return this.master.find({ swordid: gid, masterlv: mastery + 1 });
  }

  /** The skills of a group by rising level. */
  static skillsOf(groupId: Numeric): GodSkillRow[] {
    return [...this.skill.where('groupid', groupId)].sort((a, b) => a.skilllv - b.skilllv);
  }

  /** The skill of a group that a deity has at a star. */
  static skillAt(groupId: Numeric, star: number): GodSkillRow | undefined {
    const skills = this.skillsOf(groupId);
    return skills.findLast(({ needstar }) => needstar <= star) ?? (skills[0] && this.geZeroSkill(skills[0]));
  }

  /** A deity's two skills at a star; a first one that is active comes last. */
  static getSkillCfg(gid: number, star: number): GodSkillRow[] {
    const skills = splitMuilt(this.base.get(gid)?.skillgroup, ',').flatMap(
      (id) => this.skillAt(id, star) ?? [],
    );
    return toNumber(skills[0]?.type) === GodSkillType.active ? skills.reverse() : skills;
  }

  static geZeroSkill(row: GodSkillRow): GodSkillRow {
    return { ...row, skilllv: 0, needstar: 0, desc: tr(NOT_LEARNED) };
  }

  /** All that the stars of a piece up to this one have added. */
  static getPieceStarAttr(gid: number, pieceId: number, star: number): AttributeMap {
    const sum: AttributeMap = {};
    for (const row of this.starsOf(gid, pieceId)) if (row.star <= star) addAttr(sum, row.attr);
    return attrRemoveZero(sum);
  }

  /** By attribute, the star at which a piece first gets it. */
  static getPieceStarAttrUnlock(gid: number, pieceId: number): Record<number, number> {
    const first: Record<number, number> = {};
    for (const { star, attr } of this.starsOf(gid, pieceId)) {
      for (const { k, v } of attributeRows(attr)) if (v > 0) first[k] ??= star;
    }
    return first;
  }

  static #masteries(gid: number): MasterRow[] {
    return [...this.master.where('swordid', gid)].sort((a, b) => a.lv - b.lv);
  }
}
