/*
 * Lets the player pick a book on a shelf and sends the request that its button stands for. The
 * shelf's `selectedId` is the one record of the choice: `updateSelectBook` writes it and redraws,
 * and `#book` looks the book up in the model each time, so texts and button follow its current
 * state.
 */
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { BookState, BookTab } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import type { BookVo } from './BookVo';
import { gainsLine, readBook, showReadButton } from './books';

/** Picks the book to read, to read next, or to collect a stage of. */
export class WuDaoSelectView extends skinned(ProductScreen, 'WuDaoSelectSkin') {
  override open(book?: Pick<BookVo, 'id'>): void {
    super.open(book);
    this.updateSelectBook(book ?? this.model.getBooksByType(BookTab.ALL)[0]);
    this.shelf.revealSelected();
  }

  override refresh(): void {
    const book = this.#book;
    this.shelf.refresh();
    this.readBtn.visible = book !== undefined;
    if (!book) return;
    this.descLb.textFlow = formatTextFlow(book.row.desc);
    this.gainsLb.textFlow = gainsLine(book);
    showReadButton(this.readBtn, book);
  }

  updateSelectBook(book: Pick<BookVo, 'id'> | undefined): void {
    this.shelf.selectedId = book?.id;
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.shelf, 'pick', (book: BookVo) => this.updateSelectBook(book));
    this.tap(this.readBtn, () => void this.#read());
  }

  get #book(): BookVo | undefined {
    return this.model.getBook(this.shelf.selectedId ?? 0);
  }

  /** It stays open after a stage is collected, and for who has turned to another book meanwhile. */
  async #read(): Promise<void> {
    const book = this.#book;
    // Taken before the await, since the reply may already have moved the book out of `STAGE_DONE`
    // when the last line runs.
    const stays = book?.state === BookState.STAGE_DONE;
    const answer = book && (await readBook(book));
    if (answer?.ok && !stays && this.#book === book) this.closeSelf();
  }
}
