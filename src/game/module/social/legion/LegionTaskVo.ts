import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { LegMissionState } from './LegionConst';

/** One of the player's missions. */
export class LegionTaskVo {
  id = 0;
  /** One of `LegMissionState`, as the server said it. */
  state: number = LegMissionState.none;
  cd = new Countdown();

  constructor(fields: object) {
    this.update(fields);
  }

  update(fields: object): void {
    merge(this, fields);
  }

  getCdTimer(): number {
    return this.cd.seconds();
  }

  /** A mission is finished when its time is up, without a word from the server. */
  getState(): number {
    return this.state === LegMissionState.run && !this.getCdTimer() ? LegMissionState.get : this.state;
  }
}
