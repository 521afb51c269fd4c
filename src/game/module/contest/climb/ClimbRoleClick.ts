import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { ClimbMapLayer } from './ClimbMapLayer';
import type { ClimbRole } from './ClimbRole';

/** Half the width of both buttons, where they are from the figure, and the bars of the window that they must not touch. */
const REACH = 134;
const ABOVE = -144;
const BELOW = 88;
const BARS = { top: 270, bottom: 420 };

/** Asks beside a chosen figure whether to attack it. */
export class ClimbRoleClick extends skinned(BasePart, 'ClimbRoleClickSkin') {
  targetObj: ClimbRole | undefined;

  constructor(private readonly map: ClimbMapLayer) {
    super();
    this.includeInLayout = this.visible = false;
    this.tap(this.leftBtn, () => this.setData(undefined));
    this.tap(this.rightBtn, () => {
      if (this.targetObj) this.map.moveToAtkEnemy(this.targetObj);
      this.setData(undefined);
    });
  }

  /** Without a figure it hides. */
  setData(figure: ClimbRole | undefined): void {
    this.targetObj = figure;
    this.visible = Boolean(figure);
    this.follow();
  }

  /** Stays with its figure, above it where there is room, and within the window. */
  follow(): void {
    if (!this.targetObj) return;
    this.position.copyFrom(this.targetObj);
    const { width, height } = this.map;
    const { x, y } = this.map.windowPointOf(this.targetObj);
    const top = y + (y + ABOVE < BARS.top ? BELOW : ABOVE);
    this.btnGp.x = Math.max(REACH, Math.min(width - REACH, x)) - x;
    this.btnGp.y = Math.max(BARS.top, Math.min(height - BARS.bottom, top)) - y;
  }
}
