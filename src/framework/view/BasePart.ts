import { Component } from '@/engine/ui/Component';
import { scoped } from './Scope';

/** Base of the parts that screens are made of. What such a part starts ends when it leaves the stage. */
export class BasePart extends scoped(Component) {
  protected override enterStage(): void {
    super.enterStage();
    if (this.scope.isEnded) this.beginScope();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.endScope();
  }
}
