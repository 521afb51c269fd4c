import type { FightReport } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { type ItemPair, type Reward, toPairList } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { DeityTravelConfig, type TravelStage } from './DeityTravelConfig';

export interface TravelBody extends ServerBody {
  ld?: number;
  /** The fight against a boss, and what was gained. */
  fr?: FightReport;
  ob?: readonly ItemPair[];
  rd?: Reward;
}

/** An item of the idle reward: its count on the stage before, and now. */
export interface RewardChange {
  id: number;
  num: number;
  nextNum: number;
}

const NONE = -1;

/** How far the party has come, and for how long it has gathered. */
export class DeityTravelModel extends BaseModel {
  /** The idle seconds as the server said them; -1 until the party has set out. */
  ld = NONE;
  /** The stage being played; -1 when all are cleared. */
  now = 0;
  /** Whether what is found is sold at once. */
  as = false;
  /** What waits to be collected. */
  rd: Reward = [];
  #stampLd = 0;

  get isUnderWay(): boolean {
    return this.ld !== NONE;
  }

  get isFinished(): boolean {
    return this.now === NONE;
  }

  /** Whether more idle time would bring nothing. */
  get isFull(): boolean {
    return this.isUnderWay && this.getLD() >= DeityTravelConfig.mostIdle;
  }

  /** The id of the stage that is shown. */
  get curNow(): number {
    return this.isFinished ? DeityTravelConfig.getFinalChapter() : this.now;
  }

  /** That stage; nothing until the state is loaded. */
  get stage(): TravelStage | undefined {
    return this.curNow ? DeityTravelConfig.getNowChapter(this.curNow) : undefined;
  }

  /** The idle seconds now. */
  getLD(): number {
    return this.ld + Math.floor((clock.now() - this.#stampLd) / 1000);
  }

  /** Whether there is something to collect. */
  getGjReward(): boolean {
    return this.isUnderWay && this.getLD() >= DeityTravelConfig.getInitNumber('rewardTime') * 60;
  }

  /** How many stages are cleared. */
  getGkNum(): number {
    return Number(this.stage?.name ?? 1) - (this.isFinished ? 0 : 1);
  }

  /** The idle reward of the stage before beside that of this one, item by item; empty on the first. */
  rewardChange(): RewardChange[] {
    const next = toPairList(this.stage?.outreward);
    const before = toPairList(DeityTravelConfig.getNowChapter(this.curNow - 1)?.outreward);
    return before.map(({ k, v }, index) => ({ id: k, num: v, nextNum: next[index]?.v ?? 0 }));
  }

  changeReward(): boolean {
    return this.rewardChange().some(({ num, nextNum }) => num !== nextNum);
  }

  override updateData(body: TravelBody, options?: MergeOptions): void {
    if (typeof body.ld === 'number') this.#stampLd = clock.now();
    super.updateData({ ...body, rd: body.rd || undefined }, options);
  }
}
