import type { PointData } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { ClimbMapLayer } from './ClimbMapLayer';
import type { ClimbRole } from './ClimbRole';
import { placeBeside } from './placeBeside';

const REACH = { side: 134, above: -144, below: 88 };

/** Asks beside a chosen figure whether to attack it. */
export class ClimbRoleClick extends skinned(BasePart, 'ClimbRoleClickSkin') {
  targetObj: ClimbRole | undefined;
  /** Where the buttons lie in the window. */
  #place: PointData = { x: 0, y: 0 };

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
    if (!figure) return;
    const [place, shift] = [this.map.windowPointOf(figure), placeBeside(this.map, figure, REACH)];
    this.#place = { x: place.x + shift.x, y: place.y + shift.y };
    this.follow();
  }

  /** Stays with its figure. The buttons stay under the player's finger, whoever of the two moves. */
  follow(): void {
    if (!this.targetObj) return;
    this.position.copyFrom(this.targetObj);
    const { x, y } = this.map.windowPointOf(this);
    this.btnGp.position.set(this.#place.x - x, this.#place.y - y);
  }
}
