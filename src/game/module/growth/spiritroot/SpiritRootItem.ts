/*
 * Shows one root: its texts come from the table row of its level, its motion from two keyframe
 * lists. The parent passes root and level in through updateView and calls for the flash when the
 * root is raised, while the slow pulse starts by itself on entering the stage.
 */
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ROOT_EFFECTS, SpiritRootConfig } from './SpiritRootConfig';

const TEXTS = { name: 6035, cost: 6031, noCost: 6131, top: 6130 };

const BREATH = [['imgBreak1', { alpha: 0 }, [800, { alpha: 1 }], [1600, { alpha: 0 }]]] as const;
const FLASH = [
  ['img1', { alpha: 0 }, [200, { alpha: 1 }], [500, { alpha: 0 }]],
  ['img2', { alpha: 0.41, scale: 0.6 }, [300, { alpha: 1, scale: 0.96 }], [600, { alpha: 0, scale: 1.22 }]],
] as const;

/** One root with its level, what it gives and what the next level costs. */
export class SpiritRootItem extends skinned(BasePart, 'SpiritRootItemSkin') {
  #stopFlash: (() => void) | undefined;

  updateView(root: number, level: number): void {
    // A level without a row shows an empty name and zeros.
    const { name = '', addition = 0, cost = 0 } = SpiritRootConfig.getSpiriElement(level) ?? {};
    const isTop = level >= SpiritRootConfig.topLevel;
    this.iconImg.source = `lg_img_root${root}_png`;
    this.lbName.textFlow = trRich(TEXTS.name, name);
    this.lbGf.textFlow = trRich(ROOT_EFFECTS[root] ?? 0, addition);
    this.lbLq.textFlow = isTop ? trRich(TEXTS.noCost, trRich(TEXTS.top)) : trRich(TEXTS.cost, cost);
  }

  playClickAnimation(): void {
    this.clip(this.effectGp, 'lgIcon_act', { centred: true, playNum: 1 });
    // The flash before is stopped first; on quick taps two of them would otherwise drive the same
    // images at once.
    this.#stopFlash?.();
    this.#stopFlash = this.scope.play(playKeyframes(this, FLASH));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The flash scales this image from 0.6 to 1.22, which has to spread from its centre.
    growFromMiddle(this.img2);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.scope.play(playKeyframes(this, BREATH, { loop: true }));
  }
}
