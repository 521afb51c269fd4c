/*
 * Draws one shelf entry: the book's picture, name, progress line and whether it is selected. The
 * book to be read next is not part of the entry but is asked of the model at each drawing.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { BookState } from '../ProductConst';
import { production } from '../production';
import type { BookVo } from './BookVo';
import { shelfLine } from './books';

const NAME = 3002;

export interface ShelfEntry {
  book: BookVo;
  isSelected: boolean;
}

/** A book on a shelf. */
export class BookShelfItem extends skinned(BaseCell<ShelfEntry>, 'BookShelfItemSkin') {
  protected override dataChanged(): void {
    const { book, isSelected } = this.data;
    const queued = book.id === production().nextReadId ? 'df_font_ydz_png' : '';
    this.selimg.visible = isSelected;
    this.bookImg.source = book.row.icon;
    // A book that the player doesn't hold is still listed, but in gray.
    this.bookImg.gray = !book.isHeld;
    this.bookName.textFlow = trRich(NAME, book.row.name);
    this.stateLb.textFlow = shelfLine(book);
    // Being read takes precedence over being next.
    this.stateImg.source = book.state === BookState.READING ? 'df_font_cwz_png' : queued;
  }
}
