import type { Rectangle } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { DBUtils } from '@/framework/effects/DBUtils';

/** How far the hand reaches to the right of its tip, and below it. */
export const REACH = 130;
/** So far it reaches into what it points at, whose word it leaves to be read. */
const TOUCH = 10;

/** A finger that taps. */
export class GuideFinger extends Group {
  constructor() {
    super();
    this.eventMode = 'none';
    DBUtils.getInstance().addUIEffect(this, 'xszy_db_szdj');
  }

  /** Points from below at the edge of an area of the stage; near the stage's own the hand comes from the other side. */
  follow({ x, y, width, height }: Rectangle): void {
    const middle = x + width / 2;
    const isAbove = y + height + REACH > stage.height;
    this.position.set(middle, isAbove ? y + TOUCH : y + height - TOUCH);
    this.scale.set(middle + REACH > stage.width ? -1 : 1, isAbove ? -1 : 1);
  }
}
