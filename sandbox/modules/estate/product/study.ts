/*
 * Runs the library: opening books, reading them, collecting stage rewards and reading on by
 * itself. A book goes from IDLE to READING in `begin`; once its time is up, PRODUCT_BOOKPRU_REQ
 * counts the reading and sets it to IDLE, or to STAGE_DONE until the reward is collected. Gains
 * pass through `gain`, which updates comprehension and the bag together.
 */
import { bagOf } from '@sandbox/Bag';
import { levels, paying, REFUSED } from '@sandbox/growth';
import type { Player, Reply, Row } from '@sandbox/module';
import { treasureBonus } from '@sandbox/modules/growth/lingbao/lingbao';
import { ItemIds } from '@/common/config/ItemIds';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import type { BookBody } from '@/game/module/estate/product/library/BookVo';
import { BookState } from '@/game/module/estate/product/ProductConst';
import { books } from './catalogue';
import { EARLY, YEAR } from './workshop';

/**
 * Readings per stage, 2, 3 and 5; their running sums are STAGE_ENDS, so the two must change
 * together.
 */
export const STAGES = '1:2;2:3;3:5';
export const AUTO_PRICE = `${ItemIds.gold}:100`;
/**
 * Comprehension needed grows with the square: 0, 10, 40, 90, up to 1000 at level 10.
 */
export const readLevels = levels(0, 10, (lv) => ({ readattri: lv * 5, readexp: lv * lv * 10 }));

/** The readings at which a stage is complete. */
const STAGE_ENDS = [2, 5, 10];

export interface Study {
  /**
   * `num` counts finished readings; `until` matters while the book is being read.
   */
  books: { id: number; num: number; st: number; until: number }[];
  rexp: number;
  ia: number;
  /**
   * Id of the book to go on with, or 0 for none.
   */
  nr: number;
}

type Handler = (request: Row, state: { study: Study }, player: Player) => Reply;

const bookOf = ({ books: held }: Study, bookId: unknown) => held.find((book) => book.id === bookId);
/**
 * One result is enough, as a reading starts only when no other is running.
 */
const reading = ({ books: held }: Study) => held.find(({ st }) => st === BookState.READING);

/**
 * Sends the time left instead of `until`, and at least 1 for a reading that is overdue.
 */
function bookBody({ until, ...book }: Study['books'][number]): BookBody {
  return book.st === BookState.READING ? { ...book, cd: Math.max(1, until - Date.now()) } : book;
}

/**
 * Counts the levels reached, less one for level 0: 95 passes 0, 10, 40 and 90, which is level 3.
 */
const insight = ({ rexp }: Study) => ({
  rlv: Object.values(readLevels).filter(({ readexp }) => readexp <= rexp).length - 1,
  rexp,
});

export function studyBody(study: Study): Row {
  return { bks: study.books.map(bookBody), ...insight(study), ia: study.ia, nr: study.nr };
}

/** Begins a reading, if the book has one left. */
function begin(study: Study, bookId: unknown): Study['books'][number] | undefined {
  const book = bookOf(study, bookId);
  // Also stops a book that is not held, one with an uncollected reward and one read ten times.
  if (book?.st !== BookState.IDLE || STAGE_ENDS.every((end) => book.num >= end)) return undefined;
  Object.assign(book, { st: BookState.READING, until: Date.now() + (books[book.id]?.time ?? 1) * YEAR });
  return book;
}

/** `gains` is comprehension and cultivation. */
function gain(study: Study, changed: object, { k: comprehension, v }: ItemPair, player: Player): Reply {
  const ob = [{ k: ItemIds.exp, v }];
  // Must precede `insight`, or the reply would show the old level.
  study.rexp += comprehension;
  return { body: { ...changed, ...insight(study), ob }, pushes: bagOf(player).give(ob).news() };
}

export const studyReplies = {
  PRODUCT_BOOKOPEN_REQ: ({ itemId, num }, { study }, player) =>
    paying(player, `${itemId}:${num}`, () => {
      // Takes unheld books by id: holding 1 and 3, a request for two opens 2 and 4.
      const fresh = Object.values(books)
        .filter((book) => !bookOf(study, book.id))
        .slice(0, Number(num));
      const opened = fresh.map((book) => ({ id: book.id, num: 0, st: BookState.IDLE, until: 0 }));
      study.books.push(...opened);
      const cul = 200 * Number(num);
      study.rexp += 2 * Number(num);
      bagOf(player).give([{ k: ItemIds.exp, v: cul }]);
      return { bks: opened.map(bookBody), ...insight(study), cul, exp: 2 * Number(num) };
    }),
  PRODUCT_BOOKREAD_REQ: (request, { study }) => {
    const book = reading(study) ? undefined : begin(study, request.id);
    return book ? { body: { bks: [bookBody(book)] } } : REFUSED;
  },
  PRODUCT_BOOKNEXT_REQ: (request, { study }) => {
    if (!study.ia || !bookOf(study, request.id)) return REFUSED;
    study.nr = Number(request.id);
    return { body: { nr: study.nr } };
  },
  PRODUCT_BOOKGET_REQ: (request, { study }, player) => {
    const book = bookOf(study, request.id);
    if (book?.st !== BookState.STAGE_DONE) return REFUSED;
    // Leaving STAGE_DONE prevents a second collection.
    book.st = BookState.IDLE;
    return gain(study, { bks: [bookBody(book)] }, toPair(books[book.id]?.stage, ','), player);
  },
  PRODUCT_BOOKAUTO_REQ: (_request, { study }, player) =>
    paying(player, !study.ia && AUTO_PRICE, () => ({ ia: ++study.ia })),
  PRODUCT_BOOKPRU_REQ: (_request, { study }, player) => {
    const book = reading(study);
    if (!book || book.until > Date.now() + EARLY) return { body: { bks: book ? [bookBody(book)] : [] } };
    // Counted before the test, so the second, fifth and tenth readings end a stage.
    book.st = STAGE_ENDS.includes(++book.num) ? BookState.STAGE_DONE : BookState.IDLE;
    // At the end of a stage `begin` fails, as the reward is still waiting, and the chosen next
    // book gets its turn.
    const isAgain = study.ia > 0 && begin(study, book.id) !== undefined;
    const next = study.ia && !isAgain ? begin(study, study.nr) : undefined;
    if (next) study.nr = 0;
    const bks = [book, ...(next ? [next] : [])].map(bookBody);
    const { k, v } = toPair(books[book.id]?.every, ',');
    const gains = {
      k: k + treasureBonus(player, 'stu'),
      v: Math.floor(accMul(v, accAdd(1, treasureBonus(player, 'sexp')))),
    };
    return gain(study, { bks, ...(next && { nr: 0 }) }, gains, player);
  },
} satisfies Record<string, Handler>;
