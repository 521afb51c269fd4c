import type { Rectangle } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { DBUtils } from '@/framework/effects/DBUtils';

/** How far the hand reaches to the right of its tip, and below it. */
const REACH = 130;

/** A finger that taps. */
export class GuideFinger extends Group {
  constructor() {
    super();
    this.eventMode = 'none';
    DBUtils.getInstance().addUIEffect(this, 'xszy_db_szdj');
  }

  /** Points at the middle of an area of the stage; near an edge the hand comes from the other side. */
  follow({ x, y, width, height }: Rectangle): void {
    this.position.set(x + width / 2, y + height / 2);
    this.scale.set(this.x + REACH > stage.width ? -1 : 1, this.y + REACH > stage.height ? -1 : 1);
  }
}
