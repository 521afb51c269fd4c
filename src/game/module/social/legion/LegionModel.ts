import type { FightReport } from '@/common/fight/FightReport';
import { awardOf } from '@/common/rank/awards';
import { initAwards } from '@/framework/helpers/awards';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { isGiven } from '@/framework/module/Rule';
import type { ServerBody } from '@/framework/module/rows';
import { LegionConfig } from './LegionConfig';
import { GatheringState, LegionJob, LegionPower, LegMissionState } from './LegionConst';
import { LegionTaskVo } from './LegionTaskVo';
import type { LegionPatch } from './LegionVo';
import { LegionVo } from './LegionVo';

export interface LegionBody extends ServerBody {
  /** What has changed of the guild. */
  leg?: LegionPatch;
  /** The player is in no guild any more. */
  out?: boolean;
  /** Jobs have changed. */
  cjs?: unknown;
  /** All missions, or the one that has changed. */
  tasks?: readonly object[];
  task?: { id: number };
  /** A fight in the raid. */
  rst?: FightReport;
  ob?: readonly ItemPair[];
}

/** A place in the raid's ranking: place, name and damage. */
export interface DamageRow {
  r: number;
  n?: string;
  h: number;
}

/** The player's guild and what he has done in it. */
export class LegionModel extends BaseModel {
  /** His `LegionJob` and contribution. */
  mj: number = LegionJob.Normal;
  mc = 0;
  /** How many applications wait. */
  an = 0;
  /** The time until he may recruit again. */
  icd = new Countdown();
  /** Whether he has taken the day's pay. */
  dr = false;
  /** By row: how often he has exchanged, how often he has donated today; the levels of his skills. */
  ens: Readonly<Record<string, number>> = {};
  dns: Readonly<Record<string, number>> = {};
  sks: Readonly<Record<string, number>> = {};
  /** The day's activity, and the scores whose rewards are claimed. */
  act = 0;
  ars: readonly number[] = [];

  /** The raid: challenges left and bought; whether he took part, has claimed for the kill and for his place. */
  bn = 0;
  bb = 0;
  bj = false;
  bmg = false;
  bmrg = false;
  my: DamageRow = { r: 0, h: 0 };
  vos: readonly DamageRow[] = [];
  brvs: readonly { tid: number; fills?: readonly Numeric[]; st: number }[] = [];

  /** How often he has drawn new missions today. */
  trn = 0;
  /** The group cultivation: whether he has joined, and claimed. */
  cmed = false;
  cmg = false;

  #guild: LegionVo | undefined;
  #tasks: readonly LegionTaskVo[] = [];

  get legionVo(): LegionVo | undefined {
    return this.#guild;
  }

  get tasks(): readonly LegionTaskVo[] {
    return this.#tasks;
  }

  /** The boss whose kill reward waits for the player. */
  get killRewardId(): number | undefined {
    const guild = this.#guild;
    if (!guild || !this.bj || this.bmg || guild.bs === GatheringState.running || guild.bid <= 1)
      return undefined;
    return guild.demonsPass ? guild.bid : guild.bid - 1;
  }

  /** The applications and rewards that wait for the player, by the place in the hall where they do. */
  get waiting() {
    return {
      pay: !this.dr,
      applicants: this.an > 0 && this.hasPower(LegionPower.auditing),
      raid: this.killRewardId !== undefined || this.isDemonsRank(),
      gathering: this.#guild?.cs === GatheringState.over && this.cmed && !this.cmg,
      missions: this.getHasGetRewardTask(),
      activity: LegionConfig.getDonateReward().some(
        ({ score }) => this.act >= score && !this.ars.includes(score),
      ),
    };
  }

  override updateData(body: LegionBody, options?: MergeOptions): void {
    const { leg, out, tasks, task } = body;
    if (out) {
      super.updateData(body, options);
      this.#leave();
      return;
    }
    const isAnother = this.#guild && isGiven(leg?.id) && leg?.id !== this.#guild.id;
    if (isAnother) this.#leave();
    if (leg && this.#guild) this.#guild.updataData(leg);
    // News of a guild that the player has just left name only what has changed of it.
    else if (leg && isGiven(leg.id)) this.#guild = new LegionVo(leg);
    if (tasks) this.#tasks = tasks.map((fields) => new LegionTaskVo(fields));
    if (task) this.#tasks.find(({ id }) => id === task.id)?.update(task);
    super.updateData(body, options);
  }

  getHasLegion(): boolean {
    return this.#guild !== undefined;
  }

  getIsMyLegion(id: number | undefined): boolean {
    return this.#guild !== undefined && this.#guild.id === id;
  }

  /** Whether the player's job allows something of `LegionPower`. */
  hasPower(power: string): boolean {
    return this.getHasLegion() && LegionConfig.getHasPower(this.mj, power);
  }

  isLegionBtnEff(): boolean {
    return this.getHasLegion() && Object.values(this.waiting).some(Boolean);
  }

  getExchangeNum(id: Numeric): number {
    return this.ens[id] ?? 0;
  }

  /** In milliseconds. */
  getInviteCD(): number {
    return this.icd.left();
  }

  /** Whether the reward for his place in the raid can be claimed. */
  isDemonsRank(): boolean {
    return this.#guild?.bs === GatheringState.over && !this.bmrg && this.getRankReward().length > 0;
  }

  /** What his place in the raid brings. Where ranges overlap, the last one holds. */
  getRankReward(): ItemPair[] {
    return awardOf(initAwards(LegionConfig.getInitValue('monsterRank')).reverse(), this.my.r) ?? [];
  }

  getHasRunTask(): boolean {
    return this.#hasTask(LegMissionState.run);
  }

  getHasNoFinishTask(): boolean {
    return this.#hasTask(LegMissionState.none) || this.getHasRunTask();
  }

  getHasGetRewardTask(): boolean {
    return this.#hasTask(LegMissionState.get);
  }

  #hasTask(state: number): boolean {
    return this.#tasks.some((task) => task.getState() === state);
  }

  /** What belonged to the guild goes; skills and the day's counts are the player's own. */
  #leave(): void {
    this.#guild = undefined;
    this.#tasks = [];
    this.mj = LegionJob.Normal;
    this.mc = this.an = 0;
    this.bj = this.cmed = false;
    this.my = { r: 0, h: 0 };
    this.vos = [];
    this.brvs = [];
  }
}
