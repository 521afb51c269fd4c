import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** Milliseconds from the start of a number to its end. */
export const DAMAGE_TIME = 1460;

/** A number that springs up at the boss and fades. The next one takes its place. */
export class FlyingDamage extends skinned(BasePart, 'FlyingDamageSkin', { font: '' }) {
  fly(damage: number): void {
    this.beginScope();
    this.numberLb.font = this.font;
    this.numberLb.text = `-${damage}`;
    this.own(() => (this.flyGp.visible = false));
    this.tween(this.flyGp)
      .set({ y: 0, alpha: 1, scaleX: 0.32, scaleY: 0.32, visible: true })
      .to({ scaleX: 1.3, scaleY: 1.3 }, 170)
      .to({ scaleX: 1, scaleY: 1 }, 80)
      .wait(580)
      .to({ alpha: 0, y: -15 }, 630)
      .set({ visible: false });
  }
}
