/*
 * Marks who holds a stronghold with a still image and a clip of the same name, both chosen by
 * camp.
 */
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BasePart } from '@/framework/view/BasePart';
import { XianmoCamp } from '../XianmoConst';

const CLIPS: Readonly<Record<number, string>> = {
  [XianmoCamp.immortal]: 'xmdz_mc_xzjd',
  [XianmoCamp.demon]: 'xmdz_mc_mzjd',
};

/** The light on the ground of a stronghold, in the colour of the camp that holds it. */
export class XianmoHolderMark extends skinned(BasePart, 'XianmoHolderMarkSkin') {
  show(camp: number | undefined, beginsAnew: boolean): void {
    const clip = camp === undefined ? undefined : CLIPS[camp];
    // The mark doesn't remember its last camp, so every other clip goes: from demon to immortal,
    // xmdz_mc_mzjd does. Without a known camp, both do.
    for (const name of Object.values(CLIPS))
      if (beginsAnew || name !== clip) MCUtils.getInstance().removeEffect(this, name);
    this.bgImg.visible = Boolean(clip);
    if (!clip) return;
    this.bgImg.source = `${clip}_00_png`;
    this.clip(this, clip, { x: -325, y: -325, scale: 1.25, blendMode: 'add' });
  }
}
