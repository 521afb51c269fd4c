import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { attributesBetween } from '@/game/module/growth/shared/experience';

/** A piece; it is an item too. */
export interface PieceRow {
  name: string;
  quality: number;
  /** Its slot. */
  kind: number;
  icon: string;
  /** Its large picture. */
  icon2: string;
  attr: string;
  /** What resolving it gives. */
  resolve: string;
}

interface SuitLevelRow {
  /** The experience that leads to this level, and how many items a step towards it takes. */
  exp: number;
  cost: number;
  attr: string;
}

export interface MasterRow {
  /** The suit level, or the total of stars, that reaches it. */
  lv: number;
  attr: string;
}

interface SlotRow {
  pos: number;
  lv: number;
  /** What reaching this level takes. */
  cost: number;
}

interface StarRow extends SlotRow {
  attr: string;
}

interface BreakRow extends SlotRow {
  /** The chance in percent, and what each failure adds to it. */
  probability: Numeric;
  failure: Numeric;
  /** The share that it adds to the piece's own attributes. */
  percentage: number;
}

/** The tables of pet equipment. */
export class PetEquipConfig extends BaseConfig {
  static readonly init = new Settings('petepuip_init');
  static readonly equip = new Table<PieceRow>('petepuip_equip');
  static readonly level = new Table<SuitLevelRow>('petepuip_level');
  static readonly levelup = new Table<MasterRow>('petepuip_levelup');
  static readonly starup = new Table<MasterRow>('petepuip_starup');
  static readonly star = new Table<StarRow>('petepuip_star');
  static readonly breaks = new Table<BreakRow>('petepuip_break');

  static getEquip(tid: Numeric | undefined): PieceRow | undefined {
    return this.equip.get(tid);
  }

  static qualityOf(tid: Numeric | undefined): number {
    return toNumber(this.getEquip(tid)?.quality);
  }

  static slotOf(tid: Numeric): number {
    return toNumber(this.getEquip(tid)?.kind);
  }

  static getUpgrade(lv: number): SuitLevelRow | undefined {
    return this.level.get(lv);
  }

  static getCurUpgradeAttrList(lv: number, exp = 0): AttributeRow[] {
    return attributesBetween(this.getUpgrade(lv), this.getUpgrade(lv + 1), exp);
  }

  /** Whether a master level is reached at just this suit level. */
  static isLevelUp(lv: number): boolean {
    return this.levelup.find({ lv }) !== undefined;
  }

  /** Whether a master star is reached at just this total. */
  static isStarUp(total: number): boolean {
    return this.starup.find({ lv: total }) !== undefined;
  }

  static getStar(star: number, pos: number): StarRow | undefined {
    return this.star.find({ pos, lv: star });
  }

  static getBreak(brLv: number, pos: number): BreakRow | undefined {
    return this.breaks.find({ pos, lv: brLv });
  }

  static getBreakAttrList(brLv: number, pos: number, tid: Numeric): AttributeMap {
    return addAttr({}, this.getEquip(tid)?.attr, 1 + toNumber(this.getBreak(brLv, pos)?.percentage));
  }

  static getStarBrAttrList(star: number, brLv: number, pos: number, tid: Numeric): AttributeMap {
    return addAttr(this.getBreakAttrList(brLv, pos, tid), this.getStar(star, pos)?.attr);
  }
}
