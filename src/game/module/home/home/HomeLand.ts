import { showCloudEff } from '@/common/display/clouds';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { BasePart } from '@/framework/view/BasePart';

const MIST = 'zjm_mistbank_png';
const HIGH_MIST = 'zjm_mistbank_xian_png';
/** Half the width of a bank of mist. */
const HALF = 650;

/** The cranes that cross the valley: how high, how large, how long they take, and how long they stay away. */
const CRANES: readonly (readonly [y: number, scale: number, duration: number, away: number])[] = [
  [120, 0.5, 21_000, 3000],
  [90, 0.42, 22_000, 3600],
  [170, 0.46, 23_000, 4400],
  [300, 0.8, 17_000, 16_000],
  [40, 0.3, 34_000, 9000],
];
/** Where a crane is out of sight on the widest stage. */
const BEYOND = 640;

/** What is seen from the home screen: the evening of the mortal world, or the morning of the immortals'. */
export class HomeLand extends skinned(BasePart, 'HomeLandSkin') {
  /** Brings the land to life until it closes. Deer and cranes keep to the mortal world. */
  open(isXianjie: boolean): void {
    this.beginScope();
    this.show(isXianjie);
    this.own(showCloudEff(this.yunGrp));
    this.#drift(this.farMist, MIST, 70, 13_000);
    this.#drift(this.nearMist, MIST, -90, 9500);
    this.#drift(this.lowMist, MIST, 60, 7500);
    this.#drift(this.highMist, HIGH_MIST, 80, 12_000);
    this.#drift(this.cloudSea, HIGH_MIST, -100, 8500);
    this.#sway(this.boughImg, 'angle', 1.1, 4200);
    this.#sway(this.isleImg, 'y', -14, 5200);
    this.clip(this.deerGp, 'deerAct', { offsetX: 95, offsetY: 141 });
    CRANES.forEach(([y, scale, duration, away], index) => {
      const crane = this.clip(this.heniaoGp, `zcj_mc_heniao${index + 1}`, {
        y,
        scale,
        offsetX: 95,
        offsetY: 75,
      });
      if (crane) this.tween(crane, { loop: true }).set({ x: -BEYOND }).wait(away).to({ x: BEYOND }, duration);
    });
  }

  close(): void {
    this.endScope();
  }

  /** Shows one of the two worlds. */
  show(isXianjie: boolean): void {
    this.bg1Gp.visible = !isXianjie;
    this.bg2Gp.visible = isXianjie;
    for (const gp of [this.deerGp, this.heniaoGp]) gp.visible = !isXianjie;
  }

  /** Lets a bank of mist drift to one side of the group's middle and back to the other. */
  #drift(group: Group, picture: string, reach: number, duration: number): void {
    const bank = group.addChild(new Image(picture));
    bank.x = -HALF - reach;
    this.own(() => bank.destroy());
    this.#sway(bank, 'x', -HALF + reach, duration);
  }

  #sway(part: Image, key: 'x' | 'y' | 'angle', end: number, duration: number): void {
    const motion: { value: number } = { value: part[key] };
    const start = motion.value;
    const onChange = () => {
      part[key] = motion.value;
    };
    this.tween(motion, { loop: true, onChange })
      .to({ value: end }, duration, Ease.sineInOut)
      .to({ value: start }, duration, Ease.sineInOut);
  }
}
