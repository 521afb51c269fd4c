import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { showClip } from './clips';
import type { CountInStep } from './GameSteps';

/** By the length of the whole: the pause after each digit, and how long the word stays. */
const PACES = {
  2640: { pause: 0, stay: 530 },
  3000: { pause: 130, stay: 500 },
  3030: { pause: 130, stay: 530 },
} as const;

/** Three, two, one and the word that starts a game. It lies over the field, takes no touches and is hidden otherwise. */
export class CountIn extends skinned(BasePart, 'CountInSkin') {
  /** The count-in of so many milliseconds, for a game's `countIn`. */
  lasting(milliseconds: keyof typeof PACES): CountInStep {
    const { pause, stay } = PACES[milliseconds];
    return (scope, done) => {
      this.startEffectGp.visible = true;
      const hide = scope.own(() => {
        this.startEffectGp.visible = false;
      });
      const motion = scope.tween(this.startImg);
      for (const digit of [3, 2, 1]) {
        motion
          .set({ source: `wnyd_fonts_sz${digit}_png`, scale: 2.11, alpha: 0 })
          .to({ scale: 1, alpha: 1 }, 130)
          .wait(200)
          .to({ alpha: 0 }, 130)
          .wait(pause);
      }
      motion
        .call(() => showClip(scope, this.startGp, 'wnyd_mc_bztx', { playNum: 1 }))
        .set({ source: 'wnyd_fonts_ksyx_png', scale: 1, alpha: 0 })
        .to({ alpha: 1 }, 60)
        .to({ scale: 1.05 }, 270)
        .to({ scale: 1 }, 70)
        .wait(stay)
        .to({ alpha: 0 }, 330)
        .call(() => {
          hide();
          done();
        });
    };
  }
}
