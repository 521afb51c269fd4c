/*
 * Plays its clips and rocks one image from the moment it enters the stage.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** A willow that sways, among leaves and ripples. */
export class QMRecallScenery extends skinned(BasePart, 'QMRecallScenerySkin') {
  protected override enterStage(): void {
    super.enterStage();
    this.clip(this.effectGp0, 'qmzy_mc_sy');
    this.clip(this.effectGp1, 'qmzy_mc_sy');
    this.clip(this.effectGp2, 'qmzy_mc_sz1');
    this.clip(this.effectGp3, 'qmzy_mc_sz2');
    this.clip(this.effectGp4, 'qmzy_mc_sbw', { blendMode: 'add' });
    // Starts upright on each entry; a sway then takes 2100 ms and ends at 0 again, so the loop has
    // no jump.
    this.effectImg.angle = 0;
    this.tween(this.effectImg, { loop: true }).to({ angle: -13 }, 1000).to({ angle: 0 }, 1100);
  }
}
