import { AwardState } from '@/common/activity/AwardState';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { ExorcismConfig, type ExorcismStage, type StarCondition } from './ExorcismConfig';
import { ExorcismBoxStar2, ExorcismPlayType } from './ExorcismConst';

export interface StageRecord {
  id: Numeric;
  star: number;
}

/** The thresholds of a chapter whose rewards are claimed. */
export interface ClaimRecord {
  cid: Numeric;
  als?: readonly number[];
}

const { Normal, Forever } = ExorcismPlayType;

/** The player's stars in both modes. Of each pair of fields the one that begins with h is the hard mode's. */
export class ExorcismModel extends BaseModel {
  es: readonly StageRecord[] = [];
  hes: readonly StageRecord[] = [];
  /** 1 when the sweep reward has been taken. */
  sp = 0;
  hsp = 0;
  /** The highest stage that a sweep may reach. */
  mid = 0;
  hmid = 0;
  esvs: readonly ClaimRecord[] = [];
  hevs: readonly ClaimRecord[] = [];
  pt = 0;
  /** The mode that was chosen last. */
  entryPlayType: number = Normal;

  getExorcismVo(id: Numeric, type: number): StageRecord | undefined {
    return this.#mode(type).records.find((record) => Number(record.id) === Number(id));
  }

  starsOf({ id }: ExorcismStage, type: number): number {
    return this.getExorcismVo(id, type)?.star ?? 0;
  }

  getChapterStar(chapter: Numeric, type: number): number {
    return ExorcismConfig.getChapterList(chapter, type).reduce(
      (sum, stage) => sum + this.starsOf(stage, type),
      0,
    );
  }

  /** How the reward for so many stars of a chapter stands: one of `AwardState`. */
  getChapterBoxRed(chapter: Numeric, type: number, threshold: number): number {
    const claimed = this.#mode(type).claims.find(({ cid }) => Number(cid) === Number(chapter));
    if (claimed?.als?.includes(threshold)) return AwardState.HAVE_GOT;
    return threshold <= this.getChapterStar(chapter, type) ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  }

  /** Whether any reward for stars can be claimed. */
  isPjEff(type: number): boolean {
    return ExorcismConfig.getstarList(type).some(({ chapter }) =>
      ExorcismBoxStar2.some(
        ({ needed }) => this.getChapterBoxRed(chapter, type, needed) === AwardState.CAN_GET,
      ),
    );
  }

  /** The furthest stage with a star. */
  getLastPassExorcismVo(type: number): ExorcismStage | undefined {
    return ExorcismConfig.chain(type).findLast((stage) => this.starsOf(stage, type) > 0);
  }

  /** The furthest stage that is open: the one after that, or the first. */
  getLastExorcismVo(type: number): ExorcismStage | undefined {
    const passed = this.getLastPassExorcismVo(type);
    return passed ? (ExorcismConfig.getChapter(passed.next, type) ?? passed) : ExorcismConfig.chain(type)[0];
  }

  isExorcismOpen(id: Numeric, type: number): boolean {
    return (type !== Forever || this.isCanOpen()) && Number(id) <= Number(this.getLastExorcismVo(type)?.id);
  }

  /** The stage that opens the hard mode: the last one of the first normal chapter. */
  getOpenChapter(): ExorcismStage | undefined {
    return ExorcismConfig.getChapterList(1, Normal).at(-1);
  }

  isCanOpen(): boolean {
    const key = this.getOpenChapter();
    return this.hes.length > 0 || (key !== undefined && this.starsOf(key, Normal) > 0);
  }

  /** How many hard stages are passed. */
  getTongNum(): number {
    return this.hes.filter(({ star }) => star > 0).length;
  }

  /** The conditions of a hard stage. */
  getDes(): StarCondition[] {
    return ExorcismConfig.getStr().map((condition) => ({ ...condition, isStar: true }));
  }

  hasSwept(type: number): boolean {
    return Boolean(this.#mode(type).swept);
  }

  /** The furthest sweep point that the run of perfect stages has reached, as far as the server lets it. */
  getSweepChapter(type: number): ExorcismStage | undefined {
    const { bound } = this.#mode(type);
    return ExorcismConfig.chain(type)
      .slice(0, this.#perfectRun(type))
      .findLast(({ id, sweepreward }) => sweepreward && Number(id) <= bound);
  }

  /** The first sweep point beyond that run. */
  getNextSweepChapter(type: number): ExorcismStage | undefined {
    return ExorcismConfig.chain(type)
      .slice(this.#perfectRun(type))
      .find(({ sweepreward }) => sweepreward);
  }

  /** How many stages from the first on have all their stars. */
  #perfectRun(type: number): number {
    const stages = ExorcismConfig.chain(type);
    const broken = stages.findIndex((stage) => this.starsOf(stage, type) < ExorcismConfig.starOnePoint);
    return broken < 0 ? stages.length : broken;
  }

  #mode(type: number) {
    return type === Forever
      ? { records: this.hes, claims: this.hevs, swept: this.hsp, bound: this.hmid }
      : { records: this.es, claims: this.esvs, swept: this.sp, bound: this.mid };
  }
}
