/*
 * This wheel fills a ring with the prizes and leaves all movement to a Pointer. It has no
 * setRecord(), so the main screen shows its record button for it.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import type { Dial } from '@/game/module/lottery/shared/Dial';
import { Pointer } from '@/game/module/lottery/shared/Pointer';

const COUNT = 1694;

/** A wheel whose pointer stops on the cell that was won. */
export class TreasureDialActView extends skinned(BasePart, 'TreasureDialActViewSkin') implements Dial {
  /**
   * The pointer is set up for ten places, the number of cells that the wheel state describes.
   */
  readonly #pointer = new Pointer(this.lightImg, this.pointerImg, {
    places: 10,
    laps: [720, 360, 360, 360, 360],
  });

  show(prizes: Parameters<Dial['show']>[0]): void {
    this.ring.show(prizes.map(({ rw, ex }) => ({ item: rw, count: trRich(COUNT, rw.v), isTagged: ex })));
  }

  /**
   * The pointer's promise is handed on, so whoever plays the effect can wait for the turn.
   */
  showAction(scope: Scope, place: number): Promise<unknown> {
    return this.#pointer.turnTo(place, scope);
  }

  /**
   * This sets the resting place outside a draw; as in showAction(), places count from 0.
   */
  setPointer(place: number): void {
    this.#pointer.restOn(place);
  }
}
