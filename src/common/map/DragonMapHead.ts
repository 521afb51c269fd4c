/*
 * Draws the player's marker along with its pulsing rings, health bar and shield clip. Rings and
 * shield each keep a function that ends them, and showing either one again calls it first, so that
 * effects don't pile up. Entering the stage hides the health bar, so `showHp` has to come after
 * that for the bar to be seen.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { BasePart } from '@/framework/view/BasePart';

/** The three rings, each in a breath of 1250 milliseconds. */
const BREATH: readonly KeyframeRow[] = [
  [0, { scale: 1 }, [620, { scale: 0.93 }], [630, { scale: 1 }]],
  [1, { alpha: 0, scale: 1 }, [790, { alpha: 0.4, scale: 1.16 }], [460, { alpha: 0.16, scale: 1.25 }]],
  [2, { alpha: 0.16, scale: 1.25 }, [290, { alpha: 0, scale: 1.3 }], [960, {}]],
];

/** The player's marker on a map. Its own point is its middle. */
export class DragonMapHead extends skinned(BasePart, 'DragonMapHeadSkin') {
  #endBreath: (() => void) | undefined;
  #endShield: (() => void) | undefined;

  showBreath(): void {
    this.stopBreath();
    const breath = playKeyframes([this.dqwzImg1, this.dqwzImg2, this.dqwzImg3], BREATH, { loop: true });
    this.#endBreath = this.own(() => breath.stop());
  }

  stopBreath(): void {
    this.#endBreath?.();
  }

  showHp(max: number, hp: number): void {
    this.hpBar.visible = this.hpLb.visible = true;
    this.hpBar.maximum = max;
    this.hpBar.value = hp;
    // With a `max` of 0 this shows 0 instead of dividing by zero; 50 of 200 gives 50 * 100 / 200 =
    // 25.
    this.hpLb.text = `${cutOffNum(max ? accMul(hp, 100) / max : 0, 0.01)}%`;
  }

  hideHp(): void {
    this.hpBar.visible = this.hpLb.visible = false;
  }

  showShield(isOn: boolean): void {
    this.#endShield?.();
    if (!isOn) return;
    const clip = this.clip(this.effGrp, 'newyear_fhz', { x: -36, y: -36 });
    this.#endShield = () => MCUtils.getInstance().removeMc(clip);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.hideHp();
  }
}
