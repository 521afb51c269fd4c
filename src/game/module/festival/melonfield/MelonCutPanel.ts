/*
 * Plays the cut of a draw and remembers which melon image to show, so that a redraw between draws
 * doesn't change it.
 */
import { type DrawContent, DrawPanel } from '@/common/lottery/DrawPanel';
import { Component, skinned } from '@/engine/ui/Component';
import type { Scope } from '@/framework/view/Scope';
import { showClip } from '@/game/module/festival/shared/game/clips';

export const WHOLE_MELON = 'gtyx_img_gua1_png';
const CUT_MELON = 'gtyx_img_gua2_png';

class Knife extends skinned(Component, 'MelonFieldSummerBurstViewSkin') {}

/** The draw of the melon field: a knife cuts a melon, which stays cut until the next draw. */
export class MelonCutPanel extends DrawPanel {
  readonly #knife = this.heroGp.addChild(new Knife());
  #melon = WHOLE_MELON;

  override show(content: DrawContent): void {
    // The remembered image replaces the one in `content`; without this, a refresh after a draw
    // could make the melon whole again.
    super.show({ ...content, hero: this.#melon });
  }

  protected override idle(): void {}

  protected override playEffect(scope: Scope): Promise<unknown> {
    const { knifeImg, effGp } = this.#knife;
    const showMelon = (melon: string) => {
      this.#melon = melon;
      this.heroImg.source = melon;
      knifeImg.visible = melon === WHOLE_MELON;
    };
    showMelon(WHOLE_MELON);
    // The cut melon is bound to the end of the scope, not of the tween, so it also appears when
    // the effect is broken off early.
    scope.own(() => showMelon(CUT_MELON));
    showClip(scope, effGp, 'gtyx_mc_dg', { playNum: 1 });
    return scope.tween(knifeImg).set({ y: 350 }).to({ y: 620 }, 160).wait(170).finished;
  }
}
