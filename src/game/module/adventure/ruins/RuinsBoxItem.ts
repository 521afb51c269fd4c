/*
 * Plays the opening of one reward box: it shakes under a first light, swaps its picture, and lets
 * the item pop out under a second one. The owner calls `show` once the reward is known, and reads
 * `isOpened` to tell which boxes are still shut.
 */
import { playOnce } from '@/common/display/playOnce';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

const SHAKE = 400;
const BEAM_HEIGHT = 418;

/** A box that shakes, springs open and shows its item. */
export class RuinsBoxItem extends skinned(BasePart, 'RuinsBoxItemSkin') {
  isOpened = false;

  /** Resolves when the light has gone. */
  async show({ k, v }: ItemPair): Promise<void> {
    const { bgImg, item, effGp } = this;
    // Set before the first wait, so the owner already refuses taps on this box while it is still
    // shaking.
    this.isOpened = true;
    for (const part of [bgImg, item]) part.origin.set(part.width / 2, part.height / 2);
    this.tween(bgImg)
      .set({ angle: 0, scale: 1 })
      .to({ angle: 2, scale: 1.05 }, 130)
      .to({ angle: -2 }, 130)
      .to({ angle: 0, scale: 1 }, 140);
    this.clip(effGp, 'ruinsGuang1', { centred: true, blendMode: 'add', playNum: 1 });
    // The three steps of the shake take 130 + 130 + 140 = 400 ms, so the picture changes just as
    // the box comes to rest.
    await this.wait(SHAKE);
    bgImg.source = 'mgyj_img_bx2_png';
    this.tween(bgImg).to({ scale: 1.02 }, 60).to({ scale: 1 }, 140);
    MCUtils.getInstance().removeEffect(effGp, 'ruinsGuang1');
    item.update({ i: k, c: v });
    item.visible = true;
    this.tween(item)
      .set({ scale: 0.374, alpha: 0.61 })
      .to({ scale: 0.8925, alpha: 1 }, 130)
      .to({ scale: 0.833 }, 130)
      .to({ scale: 0.85 }, 70);
    await playOnce(this.scope, effGp, 'ruinsGuang2', {
      completeFunc: (clip) => clip.pivot.set(clip.width / 2, BEAM_HEIGHT / 2),
    });
  }
}
