import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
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

  /** Without a figure it hides. A second tap on a button would reach the ground behind it, and end the approach. */
  setData(figure: ClimbRole | undefined): void {
    if (this.visible && !figure) strayTaps.guard();
    this.targetObj = figure;
    this.visible = Boolean(figure);
    this.follow();
  }

  /** Its figure has left: who taps there in that moment means the buttons, not the ground behind them. */
  goWithFoe(): void {
    strayTaps.guardGone(this.pairGp);
    this.setData(undefined);
  }

  /** Stays with its figure, above it where there is room, and within the window. */
  follow(): void {
    if (!this.targetObj) return;
    this.position.copyFrom(this.targetObj);
    const { height } = this.map;
    const { y } = this.map.windowPointOf(this.targetObj);
    const top = y + (y + ABOVE < BARS.top ? BELOW : ABOVE);
    this.btnGp.x = this.map.shiftInto(this.targetObj, REACH);
    this.btnGp.y = Math.max(BARS.top, Math.min(height - BARS.bottom, top)) - y;
  }
}
