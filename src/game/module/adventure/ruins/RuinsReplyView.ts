/*
 * Leads through the quiz one question at a time. `#ask` shows the question at `bookNum`, `#answer`
 * sends the reply and marks it, and the button then goes on or closes. The view never advances
 * `bookNum` itself: it relies on the model having done so by the time the button is tapped.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { RuinsConfig, type RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';
import type { RuinsReplyItem } from './RuinsReplyItem';

const PROGRESS = 12343;
const RIGHT_SO_FAR = 12344;
const NEXT = 12345;
const DONE = 220;

/** A few questions with two answers each. */
export class RuinsReplyView extends skinned(RuinsGameView, 'RuinsReplySkin') {
  readonly #items = [this.item0, this.item1];

  override open(row: RuinsEventRow): void {
    super.open(row);
    // The server counts answers from 1, the items from 0.
    for (const [index, item] of this.#items.entries()) this.tap(item, () => this.#answer(item, index + 1));
    this.tap(this.goBtn, () => (this.#isOver ? this.closeSelf() : this.#ask()));
    this.#ask();
  }

  get #isOver(): boolean {
    return this.model.bookNum >= this.model.books.length;
  }

  #ask(): void {
    const { books, bookNum } = this.model;
    const row = RuinsConfig.conversation.get(books[bookNum]);
    const options = RuinsConfig.readOptions(row?.option, '|');
    this.replyLb.textFlow = new Rich(row?.question ?? '');
    this.allLb.textFlow = trRich(PROGRESS, Math.min(bookNum + 1, books.length), books.length);
    // With three books and `bookNum` 2, this reads 3 of 3 and the button offers the end.
    this.goBtn.label = tr(bookNum >= books.length - 1 ? DONE : NEXT);
    for (const [index, item] of this.#items.entries()) item.ask(options[index]?.label ?? '');
    // If no question is left, or there was none at all, the answers are locked and the button is
    // free to close.
    this.#showTurn(this.#isOver);
  }

  async #answer(item: RuinsReplyItem, answer: number): Promise<void> {
    const body = await this.play(() =>
      this.applyFunc(ProtoType.RUINS_BOOK_REQ, this.model.books[this.model.bookNum], answer),
    );
    // Without a reply nothing is marked or locked, so the same question can be answered again.
    if (!body) return;
    item.showImg(true, body.isTrue ? 'mgyj_img_zq_png' : 'mgyj_img_cw_png');
    this.#showTurn(true);
  }

  /**
   * Either the answers can be tapped or the button can, so no question is skipped or answered
   * twice.
   */
  #showTurn(isAnswered: boolean): void {
    this.curLb.textFlow = trRich(RIGHT_SO_FAR, this.model.bookSuc);
    this.goBtn.setUsable(isAnswered);
    for (const item of this.#items) item.eventMode = isAnswered ? 'none' : 'static';
  }
}
