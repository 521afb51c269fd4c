import type { ItemPair } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';

/** A point of an area. */
export interface PointPlace {
  eid: number;
  rid: number;
}

/** A team's stay at a point, as both the team and the point tell of it. */
export class Outing implements PointPlace {
  /** The number of the team. */
  t = 0;
  eid = 0;
  rid = 0;
  cd = new Countdown(0, 's');
  /** What it has gathered so far. */
  reward: readonly ItemPair[] = [];

  /** The seconds left. */
  getTime(): number {
    return this.cd.seconds();
  }

  /** No time is left: the team is idle, the point free. */
  isFeel(): boolean {
    return this.getTime() <= 0;
  }
}
