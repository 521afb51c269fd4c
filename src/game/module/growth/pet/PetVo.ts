import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { SlotData } from '@/common/growth/SlotIcon';
import { ItemUtils } from '@/common/ItemUtils';
import { Rich } from '@/engine/text/Rich';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import { PetConfig, type PetRow } from './PetConfig';
import { PetPowerPart } from './PetConst';

/** What the server says of a pet. Its template id alone is enough for a preview. */
export type PetRecord = { tid: Numeric } & Partial<
  Pick<PetVo, 'n' | 'lv' | 'exp' | 'eLv' | 'eExp' | 'xLv' | 'ts' | 'ps' | 'ls' | 'tn' | 'ss' | 'sl' | 'ecs'>
>;

/** A pet: the player's own, one that he could have, or another player's. */
export class PetVo {
  /** One that nobody has named keeps the name of its kind. */
  static readonly rules = { n: set.notZero };

  tid: number;
  n = '';
  /** Its level, and what it has trained towards the next. */
  lv = 1;
  exp = 0;
  /** Its evolution level with the experience inside it, and its bloodline level. */
  eLv = 0;
  eExp = 0;
  xLv = 0;
  /** Skills by slot: its own, and refined ones that wait to be saved. */
  ts: readonly (number | null)[] = [];
  ps: readonly (number | null)[] = [];
  /** The locked slots, counted from 1, and how often its skills were refined. */
  ls: readonly number[] = [];
  tn = 0;
  /** Its skills in battle. */
  ss: readonly number[] = [];
  /** 1: locked against melting. */
  sl = 0;
  /** What a reset of its evolution returns. */
  ecs: readonly ItemPair[] = [];
  isUnActivate = false;

  constructor(record: PetRecord) {
    this.tid = toNumber(record.tid);
    this.n = this.row?.name ?? '';
    merge(this, { ...record, tid: this.tid });
  }

  get row(): PetRow | undefined {
    return PetConfig.getBaseData(this.tid);
  }

  get quality(): number {
    return toNumber(this.row?.quality);
  }

  /** Its head in the frame of its quality. */
  get slot(): SlotData {
    return { icon: this.getImgStr(), frame: this.getQualityBg() };
  }

  /** What it has by birth and by its level. */
  attributesAt(lv: number): AttributeMap {
    return addAttr(addAttr({}, this.row?.attr), PetConfig.level.get(lv)?.attr);
  }

  /** All that it has. */
  get attributes(): AttributeMap {
    return addAttr(addAttr(this.attributesAt(this.lv), this.evoAttributes), this.bloodAttributes);
  }

  get evoAttributes(): AttributeRow[] {
    return PetConfig.getCurrEvoAttrList(this.eLv, this.row?.evocost, this.eExp);
  }

  get bloodAttributes(): string {
    return PetConfig.getBloodConf(this.xLv, this.tid)?.attr ?? '';
  }

  getIsActivated(): boolean {
    return !this.isUnActivate;
  }

  getName(): string {
    return this.n;
  }

  getCardStr(): string {
    return this.row?.card ?? '';
  }

  getImgStr(): string {
    return this.row?.image ?? '';
  }

  getQualityBg(): string {
    return PetConfig.frameOf('qualityIcon', this.quality) ?? '';
  }

  getPieceNums(): [owned: number, needed: number] {
    const { k, v } = toPair(this.row?.piece);
    return [ItemUtils.getItemCount(k), v];
  }

  getTotalPower(): number {
    return AvatarConfig.getPowerByAttrs(this.attributes);
  }

  /** The power of one of `PetPowerPart`. */
  getPower(part: number): number {
    return AvatarConfig.getPowerByAttrs(
      part === PetPowerPart.blood ? this.bloodAttributes : this.evoAttributes,
    );
  }

  getSkillIsLock(slot: number): boolean {
    return this.ls.includes(slot);
  }

  getSkillLockNum(): number {
    return this.ls.length;
  }

  getSkillNum(): number {
    return this.ts.filter(Boolean).length;
  }

  /** What its bloodline skill does now, or so many levels later. */
  getSkillDesc(skill: Numeric | undefined, next = 0): Rich {
    const blood = PetConfig.getBloodConf(this.xLv + next, this.tid);
    return new Rich(blood?.skilldesc ?? PetConfig.getSkillBase(skill)?.desc ?? '');
  }
}
