/*
 * Plays one effect and then closes itself: keyframes on three images and a skeleton start together
 * in `open`, and a timer of `LENGTH` ends the view. The keyframes are stopped with the view.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/**
 * Equals the steps of `font1Img`, 160 + 10 + 160 + 870 + 10, so the two must change together.
 */
const LENGTH = 1210;

const FLASH = [
  ['fontBgImg', { alpha: 0.5 }, [400, { alpha: 0.4 }], [900, { alpha: 0 }]],
  [
    'font1Img',
    { alpha: 0, scale: 1.02 },
    160,
    [10, { alpha: 1 }],
    [160, { scale: 1 }],
    870,
    [10, { alpha: 0 }],
  ],
  [
    'font2Img',
    { alpha: 0, scale: 1.02 },
    160,
    [10, { alpha: 1 }],
    [160, { alpha: 0.35, scale: 1 }],
    [670, { alpha: 0 }],
  ],
] as const satisfies KeyframeRow[];

/** Says for a moment that a task is done. */
export class WarfareTaskEffView extends skinned(BaseView, 'WarfareTaskEffViewSkin') {
  override open(): void {
    super.open();
    const flash = playKeyframes(this, FLASH);
    this.own(() => flash.stop());
    this.skeleton(this.effGp, 'jgs_db_ysztx_001', { x: 0, y: 0, playNum: 1 });
    this.after(LENGTH, () => this.closeSelf());
  }
}
