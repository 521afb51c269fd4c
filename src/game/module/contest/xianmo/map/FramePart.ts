import { BasePart } from '@/framework/view/BasePart';
import { world, type XianmoUpdate } from './XianmoWorld';

/** A part of the battle map that gets the frames of its loop while it is on the stage. */
export class FramePart extends BasePart implements XianmoUpdate {
  update(_ms: number): void {}

  protected override enterStage(): void {
    super.enterStage();
    this.own(world().addUpdateInterface(this));
  }
}
