/*
 * Draws one box of a row of totals, in one of three ways: still short of its total, ready to be
 * taken, or taken. dataChanged sets every part for the new state and starts the movement of #beg
 * only for a box that is ready; a tap goes straight to the data's own tap.
 */
import type { AwardStateValue } from '@/common/activity/AwardState';
import { AwardState } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const SHORT_COLOR = 0xfb4949;
/**
 * In milliseconds. One shake takes 700 in all and ends at 0 degrees, so the box rests upright
 * before the next.
 */
const SHAKE_EVERY = 4000;
/** The degrees of a shake, each with the milliseconds that it takes. */
const SHAKE = [
  [5, 130],
  [-4, 130],
  [3, 140],
  [-3, 130],
  [6, 130],
  [0, 40],
] as const;

export interface ExemptionBox {
  /** Its place, from 0. */
  i: number;
  /** The total at which it opens, and the player's. */
  t: number;
  total: number;
  awdState: AwardStateValue;
  tap(): void;
}

/** A box that opens at a total, and then begs to be taken. */
export class ExemptionIcon extends skinned(BaseCell<ExemptionBox>, 'ExemptionIconSkin') {
  constructor() {
    super();
    this.tap(this, () => this.data.tap());
  }

  protected override dataChanged(): void {
    const { i, t, total, awdState } = this.data;
    const isLit = awdState === AwardState.CAN_GET;
    // Places count from 0 but pictures from 1: i = 0 takes com_img_ewjl1_png.
    this.boxImg.source = this.glowImg.source = `com_img_ewjl${i + 1}_png`;
    // A tween may have left the box shrunk or tilted, so it is set straight before the new state
    // is drawn.
    this.boxGp.scale.set(1);
    this.boxGp.angle = 0;
    for (const part of [this.glowImg, this.frame, this.pulseFrame]) part.visible = isLit;
    this.gotImg.visible = awdState === AwardState.HAVE_GOT;
    this.captionLb.visible = !this.gotImg.visible;
    this.captionLb.textFlow = isLit ? trRich(11021) : trRich(11020, SHORT_COLOR, total, t);
    if (isLit) this.#beg();
  }

  #beg(): void {
    this.clip(this.effectGp, 'boxEff', { centred: true });
    this.glowImg.alpha = 0.1;
    this.pulseFrame.alpha = 1;
    this.tween(this.boxGp.scale).to({ x: 0.97, y: 0.97 }, 500).to({ x: 1, y: 1 }, 500);
    this.tween(this.glowImg).to({ alpha: 0.3 }, 500).to({ alpha: 0.1 }, 500);
    this.tween(this.pulseFrame).to({ alpha: 0.5 }, 500).to({ alpha: 1 }, 500);
    // The shake turns the angle while the pulse above changes the scale, so the two do not disturb
    // each other.
    this.every(SHAKE_EVERY, () => {
      const shake = this.tween(this.boxGp);
      for (const [angle, milliseconds] of SHAKE) shake.to({ angle }, milliseconds);
    });
  }
}
