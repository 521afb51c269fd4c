/*
 * Shows a sword model in one of two ways: alone in the skin's own figure, or under a flying figure
 * that is made at the first need and reused. Leaving the stage empties both and forgets them, so
 * the next call starts from nothing.
 */
import { DaDHeroDir } from '@/common/figure/facing';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { skinned } from '@/engine/ui/Component';
import { Action } from '@/framework/effects/clipNames';
import { BasePart } from '@/framework/view/BasePart';

/** A sword on show: by itself, or under the player's flying figure. */
export class SwordFigure extends skinned(BasePart, 'SwordFigureSkin') {
  #model: number | undefined;
  #flyer: Mitsurugi | undefined;

  show(model: number | undefined): void {
    // The same model twice in a row doesn't start its clip again: 7, 7, 8 makes two calls.
    if (model && model !== this.#model) this.figure.show(model, Action.Show);
    this.#model = model;
  }

  fly(model: number | undefined): void {
    if (this.#flyer) {
      this.#flyer.updateSword(model);
      return;
    }
    this.#flyer = this.flyerGp.addChild(Object.assign(new Mitsurugi(), { includeInLayout: false }));
    this.#flyer.open(undefined, DaDHeroDir.rightDown, false, model);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.figure.clear();
    this.#flyer?.close();
    this.#flyer?.removeFromParent();
    // Without this, `show` would skip a model it still remembers though its figure is cleared, and
    // `fly` would update a closed flyer.
    this.#model = this.#flyer = undefined;
  }
}
