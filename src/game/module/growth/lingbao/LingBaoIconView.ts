/*
 * Stacks five layers of one picture and moves them when the treasure has ascended. Both ways in
 * build a look and pass it through one check, which replaces `data` only for another picture or
 * another state of ascension. The change of `data` then resets the layers and starts the motion.
 */
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { LingBaoConfig } from './LingBaoConfig';
import type { LingBaoVo } from './LingBaoVo';
import { getEffectName } from './lingBaoLooks';

interface IconLook {
  image: string;
  quality: number;
  isAscended: boolean;
}

const STEP = 800;
const LIFT = 4;
/** From this quality on, rings of light spread from one that has ascended. */
const RADIANT = 4;

/** The picture of a soul treasure. One that has ascended hovers in its light. */
export class LingBaoIconView extends skinned(BaseCell<IconLook>, 'LingBaoIconSkin') {
  /**
   * Where the skin puts the picture. The tweens move `y`, so a redraw needs the resting place from
   * here.
   */
  readonly #beginY = this.icon1.y;

  /** Shows a still picture. */
  setImg(image: string): void {
    this.#show({ image, quality: 0, isAscended: false });
  }

  playMc({ tid, im }: Pick<LingBaoVo, 'tid' | 'im'>): void {
    const { image = '', quality } = LingBaoConfig.base.get(tid) ?? {};
    this.#show({ image, quality: toNumber(quality), isAscended: im });
  }

  protected override dataChanged(): void {
    const { image, quality, isAscended } = this.data;
    const { icon1, icon2, icon3, icon4, icon5 } = this;
    const y = this.#beginY;
    [icon1, icon2, icon3, icon4, icon5].forEach((layer, index) => {
      // Without ascension only the first layer shows. An ascended one of quality 3 shows two, and
      // one of quality 4 all five.
      const visible = index === 0 || (isAscended && (index === 1 || quality >= RADIANT));
      Object.assign(layer, { source: image, y, visible });
    });
    if (!isAscended) return;
    this.skeleton(this.effectGrp0, getEffectName(quality), { aniName: 'bf_1' });
    this.skeleton(this.effectGrp1, getEffectName(quality), { aniName: 'bf_2' });
    const loop = (layer: Image, alpha: number, scale: number) =>
      this.tween(layer, { loop: true }).set({ alpha, scale });
    loop(icon1, 1, 1)
      .to({ y: y - LIFT }, STEP)
      .to({ y }, STEP);
    loop(icon2, 0, 1)
      .to({ y: y - LIFT, alpha: 0.2 }, STEP)
      .to({ y, alpha: 0 }, STEP);
    loop(icon3, 0, 1).to({ scale: 1.05, alpha: 1 }, STEP).to({ scale: 1.1, alpha: 0 }, STEP);
    // Together with the fifth layer this makes a second ring, half a loop behind the third
    // layer's. The fifth grows it to 1.05 in the second half, and this one takes it on from there
    // when the loop starts over. The waits keep both loops at two steps.
    loop(icon4, 1, 1.05).to({ scale: 1.1, alpha: 0 }, STEP).wait(STEP);
    loop(icon5, 0, 1).wait(STEP).to({ scale: 1.05, alpha: 1 }, STEP);
  }

  /** The motion goes on while the look stays the same. */
  #show(look: IconLook): void {
    if (look.image !== this.data?.image || look.isAscended !== this.data.isAscended) this.data = look;
  }
}
