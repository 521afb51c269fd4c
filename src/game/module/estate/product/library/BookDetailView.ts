/*
 * Shows one book with its gains and progress, and lets the player act on it with a single button.
 * Only the book's id is kept, so each refresh and each tap looks up the book as the model has it
 * then.
 */
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { ProductScreen } from '../ProductScreen';
import type { BookVo } from './BookVo';
import { gainsLine, progressLine, readBook, showReadButton } from './books';

const TIME = 3198;

/** A book with what it brings, to read it or to collect its stage. */
export class BookDetailView extends skinned(ProductScreen, 'BookDetailSkin') {
  #bookId = 0;

  override open(book: Pick<BookVo, 'id'>): void {
    super.open(book);
    this.#bookId = book.id;
  }

  override refresh(): void {
    const book = this.model.getBook(this.#bookId);
    // If the model has no such book, the labels stay as they are.
    if (!book) return;
    this.bookIcon.source = book.row.icon;
    this.titleLb.text = book.row.name;
    this.nameLb.textFlow = trRich(TIME, book.row.time);
    this.descLb.textFlow = formatTextFlow(book.row.desc);
    this.btnUpLb.textFlow = gainsLine(book);
    this.stateLb.textFlow = progressLine(book);
    showReadButton(this.readBtn, book);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.readBtn, () => {
      // Looked up again so that readBook gets the current state and not the one last drawn.
      const book = this.model.getBook(this.#bookId);
      if (book) void readBook(book);
    });
  }
}
