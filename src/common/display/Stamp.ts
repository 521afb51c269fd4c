import type { PointData } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { tween } from '@/engine/motion/tween';
import { Cell } from '@/engine/ui/Cell';
import { Image } from '@/engine/ui/Image';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { centreOf } from '@/framework/DisplayUtils';

/** How much larger the stamp is while it is still in the air, and the milliseconds until it is down. */
const NEAR = 1.7;
const FALL = 180;

/** The red stamp on what is done: claimed, sold, learned. In the row that the player has tapped it comes down. */
export class Stamp extends Image {
  #rest: PointData | undefined;

  override get visible(): boolean {
    return super.visible;
  }
  override set visible(isShown: boolean) {
    const comesDown = isShown && !super.visible && this.#isAwaited();
    super.visible = isShown;
    if (comesDown) this.#comeDown();
  }

  #isAwaited(): boolean {
    let part = this.parent;
    while (part && !(part instanceof Cell)) part = part.parent;
    return part !== null && strayTaps.hasTapped(part);
  }

  #comeDown(): void {
    // It may still be coming down.
    this.#rest ??= { x: this.scale.x, y: this.scale.y };
    const { x, y } = this.#rest;
    this.origin.copyFrom(centreOf(this));
    tween(this)
      .set({ alpha: 0, scale: { x: x * NEAR, y: y * NEAR } })
      .to({ alpha: 1, scale: { x, y } }, FALL, Ease.quadIn);
  }
}
