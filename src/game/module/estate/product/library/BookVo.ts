import { Countdown } from '@/framework/module/Countdown';
import type { BookRow } from '../ProductConfig';

/** A book as the server tells it: its readings, its state, and the milliseconds left in this reading. */
export interface BookBody {
  id: number;
  num?: number;
  st?: number;
  cd?: number;
}

/** A book and how far the player has read it. */
export class BookVo {
  readNum = 0;
  /** One of `BookState`; nothing for a book that he doesn't hold. */
  state: number | undefined;
  readCd = new Countdown();

  constructor(readonly row: BookRow) {}

  get id(): number {
    return this.row.id;
  }

  get isHeld(): boolean {
    return this.state !== undefined;
  }

  refreshBookData({ num, st, cd }: BookBody): this {
    this.readNum = num ?? this.readNum;
    this.state = st ?? this.state;
    if (cd) this.readCd = new Countdown(cd, 'ms');
    return this;
  }
}
