import { AttrId } from '@/common/config/AttrId';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { passes } from '@/common/gates';
import { type Step, step } from '@/common/growth/step';
import { App } from '@/framework/App';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { accDiv } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { removeById, setById } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { EquipmentConfig, type RuneRow, type SoulRow } from './EquipmentConfig';
import { EquipTab, POSITIONS, RUNES_A_MERGE } from './EquipmentConst';
import { type EquipmentRecord, EquipmentVo } from './EquipmentVo';

/** An engraving or a soul. */
interface Entry {
  id: number;
  lv: number;
  exp?: number;
}

/** The rune in each slot, by position. */
export type RuneSlots = Readonly<Record<number, Readonly<Record<number, number>>>>;

/** The property of souls that raises what the piece itself gives. */
const WHOLE_PIECE = 9;
/** Attributes that souls raise by a share of what the role has. */
const SHARES: readonly number[] = [AttrId.CHUANTOU, AttrId.GEDAN];

const pieces = setById('uuid')
  .into('equipDic')
  .as((record: EquipmentRecord) => new EquipmentVo(record));

/** The player's pieces, and the improvements that belong to the positions whatever is worn there. */
export class EquipmentModel extends BaseModel {
  static override readonly rules = {
    evos: pieces,
    meqs: pieces,
    ue: pieces,
    rue: removeById('uuid').into('equipDic'),
    egvs: setById().into('engraveDic'),
    egv: setById().into('engraveDic'),
    slvs: setById().into('soulDic'),
    slv: setById().into('soulDic'),
  };

  equipDic: Record<string, EquipmentVo> = {};
  engraveDic: Record<number, Entry> = {};
  soulDic: Record<number, Entry> = {};
  /** The levels of strengthening and of advancing, by position. */
  stres: Record<number, number> = {};
  advs: Record<number, number> = {};
  runes: RuneSlots = {};
  /** What else a load tells of runes, kept as it came. */
  hrune: unknown = undefined;
  uprune: unknown = undefined;
  rm: unknown = undefined;
  ad: unknown = undefined;
  /** How many of each rune lie in the ring. */
  runeCounts: Readonly<Record<number, number>> = {};
  /** How the last engraving went: 2 critical, 3 perfect. */
  egt = 0;
  /** The slots whose rune the last levelling has changed. */
  upgradePos: number[] = [];

  isUpEquipmentByPos(position: number): EquipmentVo | undefined {
    return Object.values(this.equipDic).find((piece) => piece.iw && piece.position === position);
  }

  /** An attribute of what is worn in the place of this piece; nothing when none is worn there. */
  getWearEquipAttr(uuid: Numeric, attributeId: number): number | undefined {
    const worn = this.isUpEquipmentByPos(this.equipDic[uuid]?.position ?? 0);
    return worn && (worn.avos.find(({ id }) => id === attributeId)?.value ?? 0);
  }

  getEquipPower(piece: EquipmentVo | undefined): number {
    // A piece tells its shares in per cent.
    const rows = piece?.avos.map(({ id, value, show }) => ({ k: id, v: show ? value : accDiv(value, 100) }));
    return AvatarConfig.getPowerByAttrs(rows);
  }

  /** Whether wearing it would be a gain. */
  isBetter(piece: EquipmentVo): boolean {
    const worn = this.isUpEquipmentByPos(piece.position);
    return !worn || this.getEquipPower(worn) < this.getEquipPower(piece);
  }

  /** The pieces of a quality in the bag: what is worn is neither sold nor used up. */
  getEquipByQua(quality: number): EquipmentVo[] {
    return this.#inBag.filter(({ tid }) => Number(ItemConfig.getItemQua(tid)) === quality);
  }

  getMyHasEquip(itemId: number): number {
    return this.#inBag.filter(({ tid }) => Number(tid) === itemId).length;
  }

  strengthenLevel(position: number): number {
    return this.stres[position] ?? 0;
  }

  advanceLevel(position: number): number {
    return this.advs[position] ?? 0;
  }

  engraveLevel(id: number): number {
    return this.engraveDic[id]?.lv ?? 0;
  }

  /** Souls begin at the first level. */
  soulLevel(id: number): number {
    return this.soulDic[id]?.lv ?? 1;
  }

  strengthenStep(position: number): Step {
    const next = EquipmentConfig.strpro.get(this.strengthenLevel(position) + 1);
    return step({ top: !next, cost: next?.cost });
  }

  advanceStep(position: number): Step {
    const next = EquipmentConfig.getAdvproData(this.advanceLevel(position) + 1);
    const isEarly = next && this.strengthenLevel(position) < next.strlv;
    return step({ top: !next, cost: next?.cost, blocked: isEarly && `需强化至${next.strlv}级` });
  }

  engraveStep(id: number): Step {
    const next = EquipmentConfig.getEngraveproData(this.engraveLevel(id) + 1);
    return step({ top: !next, cost: next?.cost });
  }

  soulStep({ id, pos, openneed }: SoulRow): Step {
    const next = EquipmentConfig.getSoulproData(this.soulLevel(id) + 1);
    const needs = soulNeeds(openneed);
    return step({
      top: !next,
      cost: [next?.cost, next?.upstarneed].filter(Boolean).join(';'),
      blocked: !this.isUnlockSeal(pos, ...needs) && trRich(10258, ...needs),
    });
  }

  isUnlockSeal(position: number, strengthened: number, advanced: number): boolean {
    return this.strengthenLevel(position) >= strengthened && this.advanceLevel(position) >= advanced;
  }

  getBasePowerByPos(position: number): number {
    return this.getEquipPower(this.isUpEquipmentByPos(position));
  }

  getOneSoulPower(position: number): number {
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const worthOfAll = (id: number) => AvatarConfig.getPowerRatio(id) * role.reckonBasicAttr(id);
    const worthOf = (type: number) => {
      const id = EquipmentConfig.getIdByType(type);
      if (!id) return type === WHOLE_PIECE ? this.getBasePowerByPos(position) : 0;
      return SHARES.includes(id) ? worthOfAll(id) : AvatarConfig.getPowerRatio(id);
    };
    return EquipmentConfig.getSoulProList(position).reduce((power, { id, protype, starprotype }) => {
      const lv = this.soulDic[id]?.lv;
      if (lv === undefined) return power;
      const byLevel = EquipmentConfig.getSoulproValue2(lv, protype) * worthOf(protype);
      const starred = worthOfAll(EquipmentConfig.getIdByType(starprotype) ?? 0);
      return power + byLevel + EquipmentConfig.getSoulproValue2(lv, starprotype) * starred;
    }, 0);
  }

  updataRuneData(counts: Readonly<Record<number, number>>): void {
    this.runeCounts = counts;
    this.notify();
  }

  /** The positions named get these runes; the others keep theirs. */
  updataPushRune(changed: RuneSlots | undefined): void {
    this.runes = { ...this.runes, ...changed };
  }

  /** The same after a levelling, which remembers the slots that have changed. */
  levelRunes(changed: RuneSlots | undefined): void {
    const [position = 0, slots = {}] = Object.entries(changed ?? {})[0] ?? [];
    const before = this.runes[Number(position)];
    this.upgradePos = Object.entries(slots)
      .filter(([slot, rune]) => before?.[Number(slot)] !== rune)
      .map(([slot]) => Number(slot));
    this.updataPushRune(changed);
  }

  runeCount(runeId: number): number {
    return this.runeCounts[runeId] ?? 0;
  }

  /** What the runes of a position give together. */
  getRuneAttrData(position: number): AttributeMap {
    const sum: AttributeMap = {};
    for (const { attribute } of this.#runesAt(position)) addAttr(sum, attribute);
    return sum;
  }

  isSlotOpen(slot: number): boolean {
    return passes({ level: EquipmentConfig.runetype.get(slot)?.openlv });
  }

  /** Whether the ring holds a rune that is better than what lies in its slot. */
  canSetRunes(position: number): boolean {
    const gradeIn = (slot: number) => EquipmentConfig.rune.get(this.runes[position]?.[slot])?.lv ?? 0;
    return EquipmentConfig.rune.rows.some(
      ({ id, type, lv }) => this.runeCount(id) > 0 && lv > gradeIn(type) && this.isSlotOpen(type),
    );
  }

  /** Whether a rune that is set has enough of its like in the ring to rise. */
  canLevelRunes(position: number): boolean {
    return this.#runesAt(position).some(({ id, next }) => next && this.runeCount(id) >= RUNES_A_MERGE - 1);
  }

  /** How often a rune can be merged. */
  merges(runeId: number): number {
    return EquipmentConfig.rune.get(runeId)?.next ? Math.floor(this.runeCount(runeId) / RUNES_A_MERGE) : 0;
  }

  /** The lowest rune of a class that can be merged. */
  getComplexRuneByClass(type: number): number | undefined {
    return EquipmentConfig.runesOf(type).find(({ id }) => this.merges(id) > 0)?.id;
  }

  /** Whether the rune tab has something to offer. */
  isShowAllEff(): boolean {
    if (!EquipmentConfig.isOpenSealcut(EquipTab.Rune)) return false;
    return POSITIONS.some((position) => this.canSetRunes(position) || this.canLevelRunes(position));
  }

  get #inBag(): EquipmentVo[] {
    return Object.values(this.equipDic).filter(({ iw }) => !iw);
  }

  #runesAt(position: number): RuneRow[] {
    return Object.values(this.runes[position] ?? {}).flatMap((id) => EquipmentConfig.rune.get(id) ?? []);
  }
}

/** The levels of strengthening and advancing that a soul asks for. */
export function soulNeeds(openneed: string): [strengthened: number, advanced: number] {
  const [strengthened, advanced] = String(openneed).split(',');
  return [toNumber(strengthened), toNumber(advanced)];
}
