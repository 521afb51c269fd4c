import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** The glow on a building that can be built. It has no size: its place is its middle. */
export class CanDoEffect extends skinned(BasePart, 'CanDoEffectSkin') {
  protected override enterStage(): void {
    super.enterStage();
    this.tween(this.ringImg, { loop: true }).set({ angle: 0 }).to({ angle: 360 }, 2000);
  }
}
