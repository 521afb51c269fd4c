/*
 * Draws a talent's picture and name, and runs two separate effects on it. The glow is a lasting
 * state, kept in #isLit and turned on and off by playLight and stopLight. The flash of playEff
 * runs once and touches other images, so it can play while the glow goes on.
 */
import { removeTweens } from '@/engine/motion/tween';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';
import { BeastConfig } from '../BeastConfig';
import { levelText } from '../parts/beastTexts';

const FLASH = 'qhjjAct';

/** A talent, which glows while it is lit and flashes when it has grown. */
export class BeastTGFTFIcon extends skinned(BasePart, 'BeastTGFTFIconSkin') {
  #isLit = false;

  show(kind: number, level: number): void {
    this.exp.source = this.iconImg0.source = BeastConfig.getTFImg(kind);
    this.nameLab.textFlow = new Rich(`${BeastConfig.getTFName(kind)} ${levelText(level)}`);
  }

  playLight(): void {
    // The talent screen calls this at each refresh; without the check the loops would be started
    // again on top of the running ones.
    if (this.#isLit) return;
    this.#light(true);
    const { jigs1, jigs2 } = this;
    // The origin is put in the middle so that the scale of 0.6 shrinks the image around its
    // centre.
    jigs2.origin.set(jigs2.width / 2, jigs2.height / 2);
    jigs2.scale.set(0.6);
    for (const glow of [jigs1, jigs2]) {
      this.tween(glow, { loop: true }).set({ alpha: 0.5 }).to({ alpha: 1 }, 600).to({ alpha: 0.5 }, 600);
    }
  }

  stopLight(): void {
    this.#light(false);
    for (const glow of [this.jigs1, this.jigs2]) removeTweens(glow);
  }

  playEff(): void {
    const { exp, iconImg0, imgEff, effGp } = this;
    // A second flash may begin before the first has ended, so the old tweens and the old clip go
    // first.
    for (const image of [exp, iconImg0, imgEff]) removeTweens(image);
    App.MCUtils.removeEffect(effGp, FLASH);
    this.clip(effGp, FLASH, { playNum: 1, x: -effGp.width / 2 - 15, y: -effGp.height / 2 - 20 });
    for (const image of [exp, iconImg0]) image.origin.set(image.width / 2, image.height / 2);
    this.tween(exp).set({ scale: 1 }).to({ scale: 1.2 }, 150).to({ scale: 0.98 }, 260).to({ scale: 1 }, 170);
    // A copy of the picture lies over exp and follows the same scales in the same 580 ms (150 +
    // 260 + 170), while its alpha goes from 0 to 1, to 0.4 and back to 0. It is hidden at the end.
    this.tween(iconImg0)
      .set({ visible: true, scale: 1, alpha: 0 })
      .to({ scale: 1.2, alpha: 1 }, 150)
      .to({ scale: 0.98, alpha: 0.4 }, 260)
      .to({ scale: 1, alpha: 0 }, 170)
      .set({ visible: false });
    this.tween(imgEff).set({ visible: true, alpha: 1 }).to({ alpha: 0 }, 450).set({ visible: false });
  }

  /**
   * Also sets #isLit back to false, so the next playLight starts the loops anew instead of
   * returning early.
   */
  protected override leaveStage(): void {
    super.leaveStage();
    this.stopLight();
  }

  #light(isLit: boolean): void {
    this.#isLit = isLit;
    for (const glow of [this.expl, this.jigs1, this.jigs2]) glow.visible = isLit;
  }
}
