import { skinned } from '@/engine/ui/Component';
import { ProgressBar } from '@/engine/ui/ProgressBar';

/** The bar over a unit: its blood, and next to that its shield. */
export class FightCompBlood extends skinned(ProgressBar, 'FightCompBloodSkin') {
  setBlood(blood: number): void {
    this.value = blood;
  }

  /** A shield that has no room beside the blood is pushed against the right end. */
  setShieldBlood(shield: number): void {
    const share = Math.min(1, Math.max(0, shield) / this.maximum) || 0;
    this.bgLan.visible = share > 0;
    this.bgLan.width = this.width * share;
    this.bgLan.x = this.width * Math.min(this.share, 1 - share);
  }
}
