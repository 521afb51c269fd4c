import type { PointData } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** The gate through which one leaves a map, in a light that turns while it is on the stage. Its own point is its middle. */
export class MapExit extends skinned(BasePart, 'MapExitSkin') {
  constructor(centre?: PointData) {
    super();
    this.includeInLayout = false;
    if (centre) this.position.copyFrom(centre);
  }

  /** Sinks onto its cell. */
  appear(): void {
    this.tween(this).set({ alpha: 0, scale: 3.7 }).to({ alpha: 1, scale: 1 }, 600);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.tween(this.innerImg, { loop: true }).set({ angle: 0 }).to({ angle: -360 }, 1000);
    this.tween(this.outerImg, { loop: true }).set({ angle: 0 }).to({ angle: -360 }, 2000);
  }
}
