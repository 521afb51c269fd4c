/*
 * Lists the library's two pages for ProductHall, reading first and then the shelves, and sets up
 * the hall with its caption. Neither row carries a block, so both pages are open whatever the
 * reading level.
 */
import type { PageRow } from '@/common/growth/TabHost';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ProductHall } from '../ProductHall';
import { BookShelfView } from './BookShelfView';
import { ReadBookView } from './ReadBookView';

/** The library as a hall: the reading and the shelves. */
export class LibraryView extends ProductHall {
  protected override pages(): PageRow[] {
    return [
      { id: ViewConst.ReadBook, view: ReadBookView, caption: 3157 },
      { id: ViewConst.BookShelf, view: BookShelfView, caption: 3158 },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setUp(3156, 'release_library');
  }
}
