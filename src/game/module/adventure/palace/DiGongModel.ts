import type { MoveReply } from '@/common/map/MoveReply';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { DiGongDataVo, type PalaceRun } from './DiGongDataVo';

export interface PalaceBody extends MoveReply<PalaceRun> {
  /** The layer of the run; 0 when it is over. The next layer may come with the reply to the exit, or be pushed. */
  index?: number;
  /** The milliseconds of the sweep; below 0 when none runs. */
  swcd?: number;
  /** The buff that was granted. */
  sf?: number;
  /** The palaces begin anew. */
  week?: unknown;
}

/** What the server has said of the palaces and their sweep. */
export class DiGongModel extends BaseModel {
  readonly digongVo = new DiGongDataVo();
  /** Whether sweeps are unlocked, the palace that is swept, and what that brings. */
  ulsw: boolean | number = false;
  sdc = 0;
  swOb: readonly ItemPair[] = [];
  #sweep = new Countdown();

  override updateData(body: PalaceBody): void {
    this.digongVo.updataData(body);
    super.updateData(body, { only: ['ulsw', 'sdc', 'swOb'] });
    if (typeof body.swcd === 'number') this.#sweep = new Countdown(body.swcd, 'ms');
  }

  /** The seconds left of the sweep; below 0 when none runs. */
  getMopUpTime(): number {
    return this.#sweep.value < 0 ? this.#sweep.value : this.#sweep.seconds();
  }

  isSwept(type: Numeric): boolean {
    return this.sdc === Number(type) && this.getMopUpTime() >= 0;
  }
}
