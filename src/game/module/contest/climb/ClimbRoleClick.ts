import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { ClimbRole } from './ClimbRole';

/** Asks above a chosen figure whether to attack it. */
export class ClimbRoleClick extends skinned(BasePart, 'ClimbRoleClickSkin') {
  targetObj: ClimbRole | undefined;

  constructor(attack: (figure: ClimbRole) => void) {
    super();
    this.includeInLayout = this.visible = false;
    this.tap(this.leftBtn, () => this.setData(undefined));
    this.tap(this.rightBtn, () => {
      if (this.targetObj) attack(this.targetObj);
      this.setData(undefined);
    });
  }

  /** Without a figure it hides. */
  setData(figure: ClimbRole | undefined): void {
    this.targetObj = figure;
    this.visible = Boolean(figure);
    this.follow();
  }

  /** Stays above its figure. */
  follow(): void {
    if (this.targetObj) this.position.copyFrom(this.targetObj);
  }
}
