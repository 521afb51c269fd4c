/*
 * Plays the draw as one timed sequence on the parts of a skin added to the hero group: the cover
 * fades, the jar tips, two clips run and the jar returns.
 */
import { DrawPanel } from '@/common/lottery/DrawPanel';
import { Component, skinned } from '@/engine/ui/Component';
import type { Scope } from '@/framework/view/Scope';
import { showClip } from '@/game/module/festival/shared/game/clips';

const AT_REST = { y: 264, angle: 0 };

class Pouring extends skinned(Component, 'NQDuanWuLotteryViewSkin') {}

/** The draw of the dragon-boat event: a jar of wine is poured out. */
export class NQDuanWuLotteryPanel extends DrawPanel {
  readonly #pouring = this.heroGp.addChild(new Pouring());

  protected override idle(): void {}

  protected override playEffect(scope: Scope): Promise<unknown> {
    const { jgImg, beerimg0, sdmGp, ds } = this.#pouring;
    // The tweens never bring `jgImg` back, so this restores it and the jar when the scope ends,
    // even if the draw is cut short.
    scope.own(() => {
      jgImg.alpha = 1;
      Object.assign(beerimg0, AT_REST);
    });
    scope.tween(jgImg).to({ alpha: 0 }, 300);
    return scope
      .tween(beerimg0)
      .set(AT_REST)
      .wait(300)
      .to({ y: 190, angle: 78 }, 800)
      .call(() => {
        showClip(scope, sdmGp, 'zqdw_mc_sdm', { playNum: 1 });
        showClip(scope, ds, 'zqdw_mc_ds', { playNum: 1 });
      })
      .wait(900)
      .to(AT_REST, 300)
      .wait(200).finished;
  }
}
