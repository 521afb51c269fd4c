/*
 * Draws one slot of the tower in two separate steps. `show` sets the lasting state, either the
 * waiting loop or the prize, and `showEff` then plays the opening over it. `show` has to come
 * first, because the effect only hides and pops whatever prize is already there.
 */
import { playOnce } from '@/common/display/playOnce';
import { keyframesIn } from '@/common/lottery/drawEffects';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';

const WAITING = 'zxl_loop';

/**
 * The scale swings around 1 and ends on it, the same value that `show` sets at rest.
 */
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
  show(prize: ItemPair | undefined): void {
    this.prizeGp.visible = prize !== undefined;
    // A pop that was cut short may have left another scale behind.
    this.prizeGp.scale.set(1);
    this.valueLb.text = prize?.v ?? '';
    if (!prize) {
      this.clip(this.effectGp, WAITING);
      return;
    }
    // The waiting loop shares its group with the burst, so it has to go once there is a prize.
    MCUtils.getInstance().removeBtnEffect(this.effectGp, WAITING);
    this.itemCell.data = {
      item: { i: prize.k, c: prize.v },
      newName: String(prize.v),
      showNum: false,
      showBg: false,
    };
  }

  /** The star bursts, and the prize that `show` has put there pops up. */
  showEff(scope: Scope): Promise<unknown> {
    // Hidden at once, so the prize isn't seen before the star has burst.
    this.prizeGp.visible = false;
    void playOnce(scope, this.effectGp, 'zxl_bk', { blendMode: 'add' });
    return keyframesIn(scope, this, POP);
  }
}
