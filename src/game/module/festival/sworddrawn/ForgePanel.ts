/*
 * Adds the forge's effect to the common draw panel: a flash over the picture and the strike
 * itself, started together. Only the strike's promise is returned, so the flash never holds up the
 * result.
 */
import { playOnce } from '@/common/display/playOnce';
import { DrawPanel } from '@/common/lottery/DrawPanel';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import type { Scope } from '@/framework/view/Scope';

const FLASH = [
  ['flashImg', { alpha: 0, scale: 2 }, 500, [10, { alpha: 1 }], [490, { alpha: 0 }]],
] as const satisfies KeyframeRow[];

/** The draw of the forge: a blade is struck, and flashes. */
export class ForgePanel extends DrawPanel {
  protected override playEffect(scope: Scope): Promise<unknown> {
    const flash = playKeyframes(this, FLASH);
    // Clears a flash that is cut short halfway, which would otherwise stay visible.
    scope.own(() => {
      flash.stop();
      this.flashImg.alpha = 0;
    });
    return playOnce(scope, this.heroGp, 'sjcq_mc_cj', { x: 160, y: 160, centred: true, scale: 1.25 });
  }
}
