import type { Rectangle } from 'pixi.js';
import { Group } from '@/engine/ui/Group';
import { DBUtils } from '@/framework/effects/DBUtils';

/** A finger that taps. */
export class GuideFinger extends Group {
  constructor() {
    super();
    this.eventMode = 'none';
    DBUtils.getInstance().addUIEffect(this, 'xszy_db_szdj');
  }

  /** Points at the middle of an area of the stage. */
  follow({ x, y, width, height }: Rectangle): void {
    this.position.set(x + width / 2, y + height / 2);
  }
}
