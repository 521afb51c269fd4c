/*
 * Draws one pot and plays the flares of a cricket over it. Each new state first clears the running
 * motion, so flares of an earlier cricket never mix with the next.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Motion } from '@/engine/motion/TweenChain';
import { Component, skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { cricketOf } from './crickets';

/** A pot for a cricket: empty, or with what sits in it. A hidden one may give itself away. */
export class QuQuItem extends skinned(Component, 'QuQuItemSkin') {
  #motion: Motion | undefined;

  setData(isFilled: boolean, kind?: number): void {
    this.removeAnimation();
    this.bgImg.source = isFilled ? 'cqq_img_fkgz_png' : 'cqq_img_gz_png';
    this.cricketImg.source = isFilled ? cricketOf(kind).image : '';
  }

  playAnimation(kind: number | undefined): void {
    this.removeAnimation();
    const { flares } = cricketOf(kind);
    const { width, height } = this.effGp;
    const images = flares.map(({ image }) => {
      const place = { x: width / 2, y: height / 2, anchorX: 0.5, anchorY: 0.5, blendMode: 'add' as const };
      return this.effGp.addChild(Object.assign(new Image(image), place));
    });
    // Rows and images come from the same `flares`, so the index in a row points at the image made
    // for that flare.
    const rows = flares.map(({ start, steps }, index): KeyframeRow => [index, start, ...steps]);
    this.#motion = playKeyframes(images, rows, { onEnd: () => this.removeAnimation() });
  }

  removeAnimation(): void {
    // The motion stops before its images are destroyed, so it can't move them afterwards. With
    // nothing running this does no harm, so callers needn't check.
    this.#motion?.stop();
    this.#motion = undefined;
    for (const image of this.effGp.removeChildren()) image.destroy();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.removeAnimation();
  }
}
