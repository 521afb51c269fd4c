import type { PointData } from 'pixi.js';
import { MovieClip } from '@/engine/motion/MovieClip';
import { FightD } from '../FightD';

/** A clip that plays as fast as the replay runs. */
export class FightClip extends MovieClip {
  constructor(anchor: Partial<PointData> = {}) {
    super();
    this.includeInLayout = false;
    this.pivot.set(anchor.x ?? 0, anchor.y ?? 0);
    this.on('load', () => this.followSpeed());
  }

  followSpeed(): void {
    this.frameRate = Number.NaN;
    this.frameRate *= FightD.getSpeed();
  }
}
