import type { BaseButton } from '@/common/button/BaseButton';
import type { Rich } from '@/engine/text/Rich';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { ProductConfig } from '../ProductConfig';
import { BookState } from '../ProductConst';
import { production } from '../production';
import type { BookVo } from './BookVo';

const STAGE_DONE = 3174;
const READ_THROUGH = 3175;
const PROGRESS = 3173;
const NOT_HELD = 13095;
const STAGE_GAINS = 3200;
const GAINS = 3176;
const COLLECT = 3180;
const READ_NEXT = 3179;
const READ = 3177;
const NEEDS_AUTO = 3197;

/** How far a book has been read, or that the gains of a stage wait. */
export function progressLine({ state, readNum }: BookVo): Rich {
  if (state === BookState.STAGE_DONE) return trRich(STAGE_DONE);
  const { stage, curNum, tarNum, isFinish } = ProductConfig.getReadProcess(readNum);
  return isFinish
    ? trRich(READ_THROUGH)
    : trRich(PROGRESS, ProductConfig.getReadStageName(stage), curNum, tarNum);
}

/** What stands under a book on a shelf. */
export function shelfLine(book: BookVo): Rich {
  return book.isHeld ? progressLine(book) : trRich(NOT_HELD);
}

/** What the book brings next: the gains of its stage, or those of a reading. */
export function gainsLine({ state, row }: BookVo): Rich {
  const isDue = state === BookState.STAGE_DONE;
  const [comprehension, cultivation] = splitMuilt(isDue ? row.stage : row.every, ',');
  return trRich(isDue ? STAGE_GAINS : GAINS, cultivation, comprehension);
}

/** Says what the button does that `readBook` stands behind; grey, it only tells what that needs. */
export function showReadButton(button: BaseButton, { state }: BookVo): void {
  const isDone = state === BookState.STAGE_DONE;
  const isBusy = !isDone && production().getReadingBook() !== undefined;
  button.textId = isDone ? COLLECT : isBusy ? READ_NEXT : READ;
  button.setGrey(isBusy && !production().readAuto);
}

/** Collects a book's stage, or reads it: now, or after the one that is being read. */
export function readBook({ id, state }: BookVo): Promise<Answer> | null {
  if (state === BookState.STAGE_DONE) return applyFunc(ProtoType.PRODUCT_BOOKGET_REQ, id);
  if (!production().getReadingBook()) return applyFunc(ProtoType.PRODUCT_BOOKREAD_REQ, id);
  if (production().readAuto) return applyFunc(ProtoType.PRODUCT_BOOKNEXT_REQ, id);
  toast(NEEDS_AUTO);
  return null;
}
