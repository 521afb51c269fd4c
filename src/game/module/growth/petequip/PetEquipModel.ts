import { AvatarConfig } from '@/common/config/AvatarConfig';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { Quas } from '@/common/config/Quas';
import { isOpen, passes } from '@/common/gates';
import { type Step, step } from '@/common/growth/step';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { trRich } from '@/framework/tr';
import { PET_POSITIONS } from '@/game/module/growth/pet/PetConst';
import { PetEquipConfig } from './PetEquipConfig';

const NOT_OPEN = 10890;
const NO_SUIT = 10870;
const BAG_CELLS = 35;
/** Seconds from one share to the next. */
const SHARE_REST = 5;

export const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8] as const;

type BySlot<Value> = Readonly<Record<number, Value>>;

export interface Piece {
  uuid: Numeric;
  tid: number;
}

/** The equipment of one battle position. */
export interface Suit {
  suit: number;
  lv: number;
  exp: number;
  /** By slot: the uuid of what is worn, stars, break levels, and failures since the last break. */
  ws: BySlot<Numeric>;
  ss: BySlot<number>;
  bs: BySlot<number>;
  cs: BySlot<number>;
}

/** A piece in its slot. */
export interface Worn {
  pos: number;
  tid: number;
  star: number;
  brLv: number;
}

export interface PetEquipBody extends Partial<Suit> {
  pevs?: readonly Piece[];
  pep?: readonly (Partial<Suit> & Pick<Suit, 'suit'>)[];
  /** The uuids of pieces that are gone. */
  rms?: readonly Numeric[];
}

const bareSuit = (suit: number): Suit => ({ suit, lv: 0, exp: 0, ws: {}, ss: {}, bs: {}, cs: {} });

/** The pieces that the player has, and the suits of the three battle positions. */
export class PetEquipModel extends BaseModel {
  petEquipDic = new Map<string, Piece>();
  petEquipPosAllVo: Record<number, Suit> = {};
  /** The slot that the star screen was last asked to show. */
  equipPos = 1;
  #shareRest = new Countdown(0, 's');

  /** A load replaces the pieces and suits that it brings. Later a suit only changes field by field. */
  override updateData(
    { pevs, pep, rms, suit, lv, exp, ss, bs, ws, cs }: PetEquipBody,
    options?: MergeOptions,
  ): void {
    if (options?.replace && pevs) this.petEquipDic.clear();
    if (options?.replace && pep) this.petEquipPosAllVo = {};
    this.updatePetEquip(pevs ?? []);
    for (const record of pep ?? [])
      this.petEquipPosAllVo[record.suit] ??= merge(bareSuit(record.suit), record);
    const changed = this.petEquipPosAllVo[suit ?? 0];
    if (changed) merge(changed, { lv, exp, ss, bs, ws, cs });
    for (const uuid of rms ?? []) this.petEquipDic.delete(String(uuid));
  }

  updatePetEquip(pieces: readonly Piece[]): void {
    for (const piece of pieces) this.petEquipDic.set(String(piece.uuid), piece);
  }

  /** Seconds until the next share; nothing while one may share. */
  get showCd(): number | undefined {
    return Math.ceil(this.#shareRest.left() / 1000) || undefined;
  }

  petEquipShare(): void {
    this.#shareRest = new Countdown(SHARE_REST, 's');
  }

  isOpenPetEquip(showTip = false): boolean {
    return isOpen(ViewConst.PetEquipUpgradeView, showTip);
  }

  /** What the player is told while level or day is too low. */
  get obstacle(): Rich | undefined {
    const [level, day] = [PetEquipConfig.getInitNumber('lv'), PetEquipConfig.getInitNumber('openDay')];
    return passes({ level, day })
      ? undefined
      : trRich(NOT_OPEN, day, CultivationConfig.getBoundaryName(level));
  }

  suit(suit: number): Suit {
    return this.petEquipPosAllVo[suit] ?? bareSuit(suit);
  }

  worn(suit: number, pos: number): Worn | undefined {
    const { ws, ss, bs } = this.suit(suit);
    const piece = this.petEquipDic.get(String(ws[pos]));
    return piece && { pos, tid: piece.tid, star: ss[pos] ?? 0, brLv: bs[pos] ?? 0 };
  }

  /** What a suit wears, by rising slot. */
  wearList(suit: number): Worn[] {
    return SLOTS.flatMap((pos) => this.worn(suit, pos) ?? []);
  }

  /** Only red pieces can be broken through. */
  wearRedList(suit: number): Worn[] {
    return this.wearList(suit).filter(({ tid }) => PetEquipConfig.qualityOf(tid) === Quas.RED);
  }

  starTotal(suit: number): number {
    return this.wearList(suit).reduce((sum, { star }) => sum + star, 0);
  }

  /** The pieces in the bag: the finest first, then by slot. */
  getUnWearList(): Piece[] {
    const worn = new Set(
      Object.values(this.petEquipPosAllVo).flatMap(({ ws }) => Object.values(ws).map(String)),
    );
    return [...this.petEquipDic.values()]
      .filter(({ uuid }) => !worn.has(String(uuid)))
      .sort(
        (a, b) =>
          PetEquipConfig.qualityOf(b.tid) - PetEquipConfig.qualityOf(a.tid) ||
          PetEquipConfig.slotOf(a.tid) - PetEquipConfig.slotOf(b.tid),
      );
  }

  /** The same with the empty cells that fill the bag. */
  getBagList(): (Piece | undefined)[] {
    const pieces = this.getUnWearList();
    return Array.from({ length: Math.max(BAG_CELLS, pieces.length) }, (_, index) => pieces[index]);
  }

  getHasNum(tid: number): number {
    return this.getUnWearList().filter((piece) => piece.tid === tid).length;
  }

  /** Whether a piece is no better than the least that is worn in its slot. */
  isSpare({ tid }: Piece): boolean {
    const pos = PetEquipConfig.slotOf(tid);
    const tids = Object.values(this.petEquipPosAllVo).flatMap(({ suit }) => this.worn(suit, pos)?.tid ?? []);
    return tids.length > 0 && PetEquipConfig.qualityOf(tid) <= PetEquipConfig.qualityOf(Math.min(...tids));
  }

  hasResolve(): boolean {
    return this.getUnWearList().some((piece) => this.isSpare(piece));
  }

  /** The pieces to give up: not the red ones, which breaks need, nor any that a pet in battle could still wear. */
  getSpares(): Piece[] {
    return this.getUnWearList().filter(
      (piece) =>
        this.isSpare(piece) &&
        PetEquipConfig.qualityOf(piece.tid) !== Quas.RED &&
        !this.#suitsInBattle.some((suit) => this.#improves(piece, suit)),
    );
  }

  /** Whether the bag holds something better for a slot of the suit. */
  hasEquip(suit: number): boolean {
    return this.getUnWearList().some((piece) => this.#improves(piece, suit));
  }

  levelStep(suit: number): Step {
    const next = PetEquipConfig.getUpgrade(this.suit(suit).lv + 1);
    return step({
      top: !next,
      cost: next && { k: PetEquipConfig.getInitNumber('levelId'), v: next.cost },
      blocked: !Object.keys(this.petEquipPosAllVo).length && NO_SUIT,
    });
  }

  starStep({ pos, star }: Worn): Step {
    const next = PetEquipConfig.getStar(star + 1, pos);
    return step({ top: !next, cost: next && { k: PetEquipConfig.getInitNumber('starId'), v: next.cost } });
  }

  /** It takes copies of the piece. At the top it still tells what the last level took. */
  breakStep({ pos, tid, brLv }: Worn): Step {
    const next = PetEquipConfig.getBreak(brLv + 1, pos);
    const v = toNumber((next ?? PetEquipConfig.getBreak(brLv, pos))?.cost);
    return step({ top: !next, cost: { k: tid, v } }, (item) => this.getHasNum(item));
  }

  starRed(suit: number, pos: number): boolean {
    const worn = this.worn(suit, pos);
    return worn !== undefined && this.starStep(worn).ready;
  }

  breakRed(suit: number, pos: number): boolean {
    return this.wearRedList(suit).some((worn) => worn.pos === pos && this.breakStep(worn).ready);
  }

  slotRed(suit: number, pos: number): boolean {
    return this.starRed(suit, pos) || this.breakRed(suit, pos);
  }

  /** Whether something can be done for a suit. */
  suitRed(suit: number): boolean {
    return (
      this.isOpenPetEquip() &&
      (this.hasEquip(suit) || this.levelStep(suit).ready || SLOTS.some((pos) => this.slotRed(suit, pos)))
    );
  }

  /** The same for any position that holds a pet. */
  getPetEquipRed(): boolean {
    return this.#suitsInBattle.some((suit) => this.suitRed(suit));
  }

  getPetEquipBaseAttrPw(tid: number): number {
    return AvatarConfig.getPowerByAttrs(PetEquipConfig.getEquip(tid)?.attr);
  }

  /** The power of a worn piece with its stars and its break level. */
  getUpEquipPower({ star, brLv, pos, tid }: Worn): number {
    return AvatarConfig.getPowerByAttrs(PetEquipConfig.getStarBrAttrList(star, brLv, pos, tid));
  }

  getBreakEquipPower(worn: Worn): number {
    return this.getUpEquipPower({ ...worn, star: 0 });
  }

  /** The power of the suit's level and of all that it wears. */
  suitPower(suit: number): number {
    const { lv, exp } = this.suit(suit);
    const ofLevel = AvatarConfig.getPowerByAttrs(PetEquipConfig.getCurUpgradeAttrList(lv, exp));
    return this.wearList(suit).reduce((sum, worn) => sum + this.getUpEquipPower(worn), ofLevel);
  }

  /** Those of the positions in which a pet stands. */
  get #suitsInBattle(): number[] {
    const pets = App.ControllerManager.getControllerModel(ControllerConst.Pet);
    return PET_POSITIONS.filter((suit) => pets.getPetByPos(suit));
  }

  #improves({ tid }: Piece, suit: number): boolean {
    const worn = this.worn(suit, PetEquipConfig.slotOf(tid));
    return PetEquipConfig.qualityOf(tid) > PetEquipConfig.qualityOf(worn?.tid);
  }
}
