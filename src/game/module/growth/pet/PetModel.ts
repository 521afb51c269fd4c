import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { isOpen } from '@/common/gates';
import { type Step, step } from '@/common/growth/step';
import type { Rich } from '@/engine/text/Rich';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { countdown, patchById } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { PetConfig, type SkillEvoRow } from './PetConfig';
import { PET_POSITIONS, SkillEvoShowState } from './PetConst';
import { type PetRecord, PetVo } from './PetVo';
import { positionPairs } from './petLooks';

const ALL_AT_CAP = 1651;
const NOT_OPEN = 1678;

/** The stage that stands for an evolving skill, with one of `SkillEvoShowState`. */
export type SkillEvoEntry = SkillEvoRow & { showState: number };

/** The player's pets, their battle positions, and the talents that all of them share. */
export class PetModel extends BaseModel {
  static override readonly rules = {
    pvs: patchById('tid').as((record: PetRecord) => new PetVo(record)),
    bdyCd: countdown('s'),
  };

  /** The owned pets by template id, and those ids by battle position. */
  pvs: Readonly<Record<number, PetVo>> = {};
  poss: Readonly<Record<number, number>> = {};
  /** The talent level, and the talents by id. */
  tlv = 0;
  tals: Readonly<Record<number, number>> = {};
  /** The server has opened pets, whatever the day and the level. */
  iop = 0;
  /** Master talent and master tempering. */
  tmexp = 0;
  tmlv = 0;
  cmexp = 0;
  cmlv = 0;
  /** Until the server counts up what the pets have trained by themselves. */
  bdyCd = new Countdown(0, 's');
  /** The pet whose details were shown last. */
  currDetailPetTid: number | undefined;

  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) Object.assign(this, { pvs: {}, poss: {}, tals: {}, tlv: 0, iop: 0 });
    super.updateData(body, options);
  }

  isPetOpen(report = true): boolean {
    return isOpen(ViewConst.PetView, report);
  }

  /** What the player is told while his level is too low for pets. */
  get levelObstacle(): Rich | undefined {
    const level = PetConfig.getInitNumber('openLv');
    if (AvatarUtil.getLv() >= level) return undefined;
    return trRich(NOT_OPEN, PetConfig.getInitNumber('openDay'), CultivationConfig.getBoundaryName(level));
  }

  /** All pets of the game: those in battle by position, the other owned ones, then those not owned. */
  getPets(): PetVo[] {
    const missing = PetConfig.base.entries.map(([tid]) => this.pet(tid)).filter((pet) => pet.isUnActivate);
    const placed = PET_POSITIONS.flatMap((pos) => this.getPetByPos(pos) ?? []);
    return [...placed, ...this.getIdlePets(), ...missing.sort(this.petListSort)];
  }

  getPetVo(tid: Numeric | undefined): PetVo | undefined {
    return this.pvs[toNumber(tid)];
  }

  /** The owned pet, or else one as it would begin. */
  pet(tid: Numeric): PetVo {
    return this.getPetVo(tid) ?? Object.assign(new PetVo({ tid }), { isUnActivate: true });
  }

  getDeityPet(tid: Numeric): PetVo {
    return new PetVo({ tid });
  }

  getPetByPos(pos: number): PetVo | undefined {
    return this.getPetVo(this.poss[pos]);
  }

  positionOf(tid: number): number | undefined {
    return PET_POSITIONS.find((pos) => this.getPetByPos(pos)?.tid === tid);
  }

  /** All positions as the server takes them, once the pet has gone into one. */
  positionsWith(tid: number, chosen: number): string {
    const tids = PET_POSITIONS.map((pos) => {
      const held = this.getPetByPos(pos)?.tid;
      return pos === chosen ? tid : held === tid ? undefined : held;
    });
    return positionPairs(tids).join(';');
  }

  getOwnedPets(): PetVo[] {
    return this.getPets().filter((pet) => pet.getIsActivated());
  }

  getIdlePets(): PetVo[] {
    return Object.values(this.pvs)
      .filter(({ tid }) => !this.positionOf(tid))
      .sort(this.actPetListSort);
  }

  /** Of those that the player hasn't, what can be activated comes first, then the finest. */
  readonly petListSort = (a: PetVo, b: PetVo): number =>
    Number(this.activeStep(b.tid).ready) - Number(this.activeStep(a.tid).ready) ||
    b.quality - a.quality ||
    a.tid - b.tid;

  /** His own go by their power. */
  readonly actPetListSort = (a: PetVo, b: PetVo): number =>
    b.getTotalPower() - a.getTotalPower() || a.tid - b.tid;

  isUnLock(pos: number): boolean {
    return AvatarUtil.getLv() >= PetConfig.positionLevel(pos);
  }

  getLockName(pos: number): string {
    return CultivationConfig.getBoundaryName(PetConfig.positionLevel(pos));
  }

  getHasPetCanPos(): boolean {
    return (
      this.getIdlePets().length > 0 &&
      PET_POSITIONS.some((pos) => this.isUnLock(pos) && !this.getPetByPos(pos))
    );
  }

  activeStep(tid: number): Step {
    return step({ top: tid in this.pvs, cost: PetConfig.getBaseData(tid)?.piece });
  }

  /** The experience that a pet still lacks to its last level. */
  expToTop({ lv, exp }: PetVo): number {
    const ahead = PetConfig.level.entries.filter(([level]) => Number(level) > lv);
    return ahead.reduce((sum, [, row]) => sum + toNumber(row.exp), -exp);
  }

  levelStep({ lv, exp }: PetVo): Step {
    const next = PetConfig.level.get(lv + 1);
    return step({ top: !next, affordable: exp >= toNumber(next?.exp) });
  }

  /** A step of evolution, paid with the common item (kind 1) or with the pet's own (kind 2). */
  evoStep({ tid, eLv, row }: PetVo, kind: 1 | 2): Step {
    const { cost = 0, spcost = 0 } = PetConfig.getEvo(eLv, row?.evocost) ?? {};
    return step({
      top: PetConfig.getIsEvoLvMax(eLv, row?.evocost),
      cost:
        kind === 1
          ? { k: PetConfig.getInitNumber('jxItem'), v: cost }
          : { k: PetConfig.getEvoSpCostId(tid), v: spcost },
    });
  }

  canAwake(pet: PetVo): boolean {
    return this.evoStep(pet, 1).ready || this.evoStep(pet, 2).ready;
  }

  bloodStep({ tid, xLv }: PetVo): Step {
    return step({ top: !PetConfig.getBloodConf(xLv + 1, tid), cost: PetConfig.getBloodConf(xLv, tid)?.item });
  }

  /** Whether an owned pet can be raised in any way. */
  canRaise(pet: PetVo): boolean {
    return this.levelStep(pet).ready || this.canAwake(pet) || this.bloodStep(pet).ready;
  }

  showAwakeEff(): boolean {
    return Object.values(this.pvs).some((pet) => this.canAwake(pet));
  }

  /** Whether the pet's evolution can be reset. */
  isShowAwake(tid: number): boolean {
    const { eLv, eExp } = this.pet(tid);
    return eLv > 0 || eExp > 0;
  }

  getAwakeList(): PetVo[] {
    return this.getOwnedPets().filter(({ tid }) => this.isShowAwake(tid));
  }

  getMeltList(): PetVo[] {
    return this.getPets();
  }

  /** Of each evolving skill the stage that comes next, or else its last. */
  getSkillEvoList({ eLv }: PetVo, type: Numeric | undefined): SkillEvoEntry[] {
    return PetConfig.skillLines(type).flatMap((stages) => {
      const next = stages.findIndex(({ talentlv }) => talentlv > eLv);
      const { active, lvUp, hide } = SkillEvoShowState;
      const stage = stages.at(next);
      return stage ? [{ ...stage, showState: next < 0 ? hide : next ? lvUp : active }] : [];
    });
  }

  /** The skills behind an entry: the one that the pet has and the one it becomes, or only the entry's own. */
  getSkillEvoIDs({ id, skillevotype, skillevoshow, showState }: SkillEvoEntry): number[] {
    if (showState !== SkillEvoShowState.lvUp) return [skillevoshow];
    const stages = PetConfig.skillLines(skillevotype).flat();
    const place = stages.findIndex((stage) => stage.id === id);
    return stages.slice(place - 1, place + 1).map((stage) => stage.skillevoshow);
  }

  getLowTalen(): number {
    return Math.min(...this.#talents);
  }

  getTalsMaxValue(): number {
    return Math.max(...this.#talents);
  }

  getIsTalentAllMax(): boolean {
    return this.getLowTalen() >= PetConfig.talentCap(this.getLowTalen());
  }

  talentStep(): Step {
    const cost = PetConfig.talentCost(this.tlv + 1);
    return step({ top: !cost, cost });
  }

  /** One refining of the talents, ordinary (kind 1) or senior (kind 2). */
  refineStep(kind: 1 | 2): Step {
    return step({
      cost: PetConfig.getInitValue(`jingcuiCost${kind}`),
      blocked: this.getIsTalentAllMax() && ALL_AT_CAP,
    });
  }

  canRefine(): boolean {
    return this.refineStep(1).ready || this.refineStep(2).ready;
  }

  getHasTrain(): boolean {
    return this.talentStep().ready || this.canRefine();
  }

  get #talents(): number[] {
    return PetConfig.talent.size ? PetConfig.talent.rows.map(({ id }) => this.tals[id] ?? 0) : [0];
  }
}
