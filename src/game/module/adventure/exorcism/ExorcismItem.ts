import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BasePart } from '@/framework/view/BasePart';
import type { ExorcismStage } from './ExorcismConfig';

/** How large the picture is at these places of a chapter; at the others as in the skin. */
const SCALES: Readonly<Record<number, number>> = { 1: 1, 2: 0.9, 6: 0.7 };

/** A stage on the way through a chapter. */
export class ExorcismItem extends skinned(BasePart, 'ExorcismItemSkin') {
  conf: ExorcismStage | undefined;
  readonly #skinScale = this.iconImg.scale.x;

  setData(stage: ExorcismStage, stars: number, isOpen: boolean): void {
    this.conf = stage;
    this.iconImg.source = stage.icon;
    const scale = SCALES[Number(stage.point)] ?? this.#skinScale;
    // Drawn anew while it rises, as by the opening itself, it rises on.
    if (this.iconImg.scale.x !== scale) this.iconImg.scale.set(scale);
    this.chapterLb.text = `${stage.chapter}-${stage.point}`;
    this.stars.setStar(stars);
    setGray(this, !isOpen);
  }

  /** Rises out of the ground. */
  playAni(): void {
    const { btmGp, iconImg } = this;
    const { scale } = iconImg;
    for (const target of [btmGp, scale]) removeTweens(target);
    btmGp.alpha = scale.y = 0;
    this.tween(btmGp).to({ alpha: 1 }, 670);
    this.tween(scale)
      .to({ y: scale.x * 1.04 }, 550)
      .to({ y: scale.x * 0.99 }, 250)
      .to({ y: scale.x }, 200);
  }
}
