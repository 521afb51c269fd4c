/*
 * Makes a page of the shelf: a refresh is passed on to it, and a picked book opens the detail
 * view, which gets only the id and looks up the book itself.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ProductScreen } from '../ProductScreen';
import type { BookVo } from './BookVo';

/** The library's page of books; each opens its details. */
export class BookShelfView extends skinned(ProductScreen, 'BookShelfSkin') {
  override refresh(): void {
    this.shelf.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.shelf, 'pick', ({ id }: BookVo) => App.ViewManager.open(ViewConst.BookDetail, { id }));
  }
}
