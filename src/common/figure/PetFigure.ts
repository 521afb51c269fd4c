import { MCUtils } from '@/framework/effects/MCUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import { PetMcEffect } from './PetMcEffect';

/** A pet that stands on this part's own point, as long as that is on the stage. */
export class PetFigure extends BasePart {
  #model: Numeric | undefined;
  #remove: (() => void) | undefined;

  /** Takes the `model` of the pet's row; nothing shows nobody. The one that stands there already goes on. */
  show(model: Numeric | undefined): void {
    if (model === this.#model) return;
    this.#remove?.();
    if (model === undefined) return;
    const name = PetMcEffect.addPetStand2SkinEffect(this, model);
    this.#model = model;
    this.#remove = this.own(() => {
      this.#model = undefined;
      MCUtils.getInstance().removeEffect(this, name);
    });
  }
}
