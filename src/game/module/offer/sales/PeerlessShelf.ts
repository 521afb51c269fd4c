/*
 * Gives the list in its skin one row of books each time the cell's data is set.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BookOffer } from './PeerlessSkillItem';

/** A row of books. */
export class PeerlessShelf extends skinned(BaseCell<readonly BookOffer[]>, 'PeerlessShelfSkin') {
  protected override dataChanged(): void {
    this.bookList.items = this.data;
  }
}
