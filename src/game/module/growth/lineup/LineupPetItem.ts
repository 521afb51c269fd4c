/*
 * Fills a card from a choice.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Choice } from './LineupSystem';

/** A pet to choose, as its card. */
export class LineupPetItem extends skinned(BaseCell<Choice>, 'LineupPetItemSkin') {
  protected override dataChanged(): void {
    const { pet, pendant } = this.data;
    // `pet` is optional in a `Choice`; without one, `mainItem` is left as it was.
    if (pet) this.mainItem.setData(pet);
    this.pendantImg.source = pendant;
  }
}
