/*
 * Shows the books of one tab and marks the selected one. The tab is private, while selectedId is
 * open to the owner, who can set it before calling refresh and then revealSelected. A tap updates
 * the selection here first and only then tells the listeners.
 */
import { revealCell } from '@/common/list/revealCell';
import { setList } from '@/common/list/setList';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { tr } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { BookTab } from '../ProductConst';
import { production } from '../production';
import type { ShelfEntry } from './BookShelfItem';

/**
 * Handed to the tab bar beside the values of BookTab, so both lists need the same order.
 */
const TAB_NAMES = [3159, 3160, 3161, 3162, 3163];

/** All books under the tabs of their kinds. Emits `pick` with a book that is tapped. */
export class BookShelf extends skinned(BasePart, 'BookShelfPanelSkin') {
  selectedId: number | undefined;

  #tab: number = BookTab.ALL;

  refresh(): void {
    const books = production().getBooksByType(this.#tab);
    setList(
      this.list,
      books.map((book): ShelfEntry => ({ book, isSelected: book.id === this.selectedId })),
    );
    this.tabList.setBtnSelected(this.#tab);
  }

  /** Scrolls to the selected book. */
  revealSelected(): void {
    // Asks for the same books as refresh, so the place found is also the place in the list. A
    // selected book that is not under this tab gives -1, and nothing scrolls.
    const place = production()
      .getBooksByType(this.#tab)
      .findIndex(({ id }) => id === this.selectedId);
    if (place >= 0) revealCell(this.bookGp, this.list, place);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const names = TAB_NAMES.map((id) => tr(id));
    const turnTo = (tab: number) => {
      this.#tab = tab;
      this.refresh();
      this.bookGp.scrollY = 0;
    };
    this.tabList.initData(
      getTabListParam<number>(names, Object.values(BookTab), turnTo, TabBtnType.TAB_BTN3),
    );
    this.listen(this.list, 'itemtap', ({ item: { book } }: ItemTap<ShelfEntry>) => {
      // Set before the refresh, which compares each id with it to draw the mark.
      this.selectedId = book.id;
      this.refresh();
      this.emit('pick', book);
    });
  }
}
