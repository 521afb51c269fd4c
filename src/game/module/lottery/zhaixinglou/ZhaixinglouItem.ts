import { Shrink } from '@/common/button/Shrink';
import { playOnce } from '@/common/display/playOnce';
import { keyframesIn } from '@/common/lottery/drawEffects';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';

const WAITING = 'zxl_loop';
const WAITS = 0.45;
const BECKON = 150;

const POP = [
  [
    'prizeGp',
    { visible: false },
    550,
    [0, { visible: true, scale: 0.98 }],
    [100, { scale: 1.03 }],
    [100, { scale: 0.99 }],
    [60, { scale: 1 }],
  ],
] as const satisfies KeyframeRow[];

/** A slot of the tower: a star that waits, or the prize that it held. */
export class ZhaixinglouItem extends skinned(BasePart, 'ZhaixinglouItemSkin') {
  readonly #shrink = new Shrink(this);

  /** The star that comes next shines, and the others wait for their turn. */
  show(prize: ItemPair | undefined, isNext: boolean): void {
    this.alpha = prize || isNext ? 1 : WAITS;
    this.prizeGp.visible = prize !== undefined;
    this.prizeGp.scale.set(1);
    this.valueLb.text = prize?.v ?? '';
    if (!prize) {
      this.clip(this.effectGp, WAITING);
      return;
    }
    MCUtils.getInstance().removeBtnEffect(this.effectGp, WAITING);
    this.itemCell.data = {
      item: { i: prize.k, c: prize.v },
      newName: String(prize.v),
      showNum: false,
      showBg: false,
    };
  }

  /** Draws the eye to it. */
  beckon(): void {
    this.#shrink.press(1.2);
    this.after(BECKON, () => this.#shrink.release());
  }

  /** The star bursts, and the prize that `show` has put there pops up. */
  showEff(scope: Scope): Promise<unknown> {
    this.prizeGp.visible = false;
    void playOnce(scope, this.effectGp, 'zxl_bk', { blendMode: 'add' });
    return keyframesIn(scope, this, POP);
  }
}
