/*
 * Shows the reading level, the current book with its gains, and the time left. A refresh takes all
 * of it from the model, then starts a timer that redraws only the time, and only while a book is
 * being read. The last book is remembered, so its name and gains stay in view after the reading
 * ends.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { formatByType } from '@/framework/helpers/durationText';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ProductConfig } from '../ProductConfig';
import type { ProductModel } from '../ProductModel';
import { production } from '../production';
import type { BookVo } from './BookVo';
import { offerAutoReading } from './offerAutoReading';

const LEVEL_BONUS = 13092;
const EXP = 12997;
const NAME = 3002;
const READ_THROUGH = 3192;
const PROGRESS = 3166;
const CULTIVATION = 13101;
const COMPREHENSION = 13102;
const TIME_LEFT = 13104;
const AUTO = { next: 13103, on: 13106, off: 13096 };

/** The reading level, the book that is read with its gains and its time, and automatic reading. */
export class ReadingPanel extends skinned(BasePart, 'ReadingPanelSkin') {
  /** The book that is read, or was last. */
  #book: BookVo | undefined;

  refresh(): void {
    const model = production();
    const reading = model.getReadingBook();
    const next = ProductConfig.read.get(model.nextReadId);
    // Must come before #showBook, which draws the remembered book when nothing is being read.
    this.#book = reading ?? this.#book;
    this.#showLevel(model);
    this.#showBook(this.#book);
    this.shlb.textFlow = model.readAuto ? trRich(next ? AUTO.next : AUTO.on, next?.name) : trRich(AUTO.off);
    this.stateImg.visible = this.show4.visible = reading !== undefined;
    // Stands before the early return, so it also happens when no new timer follows.
    this.beginScope();
    if (!reading) return;
    this.#showTime(reading);
    // The timer holds the book and not its countdown, because refreshBookData may put a new
    // countdown in the book. #showTime picks up the current one each time.
    this.every(1000, () => this.#showTime(reading));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.rimg, this.bookImg, this.bookName]) {
      // The book is read at the tap, and is undefined until a first one has been read.
      this.tap(part, () => App.ViewManager.open(ViewConst.WuDaoSelectView, this.#book));
    }
    this.tap(this.rbtn, offerAutoReading);
  }

  #showLevel({ readLv, readExp }: ProductModel): void {
    const { readlv } = ProductConfig;
    const row = readlv.get(readLv);
    this.addwx.textFlow = trRich(LEVEL_BONUS, row?.readattri ?? 0);
    this.title1img.source = row ? `df_fonts_${readLv}j_png` : '';
    // Levels count from 0, so a table of 11 rows ends at level 10. There the next row doesn't
    // exist, and the experience line gives way to the label for the top.
    this.maxlb.visible = readLv >= readlv.size - 1;
    this.explb.visible = !this.maxlb.visible;
    this.explb.textFlow = trRich(EXP, readExp, readlv.get(readLv + 1)?.readexp);
  }

  #showBook(book: BookVo | undefined): void {
    this.rimg.visible = this.show1.visible = !book;
    for (const part of [this.bookImg, this.bookName, this.stateLb, this.show2])
      part.visible = book !== undefined;
    if (!book) return;
    const { stage, curNum, tarNum, isFinish } = ProductConfig.getReadProcess(book.readNum);
    const { k: comprehension, v: cultivation } = toPair(book.row.every, ',');
    // The bonus is a fraction on top of 1, and the result is rounded down: 30 with a bonus of 0.05
    // gives 31.5 and shows as +31. Comprehension below has its bonus simply added.
    const raised = Math.floor(accMul(cultivation, accAdd(1, production().bonus('sexp'))));
    this.bookName.textFlow = trRich(NAME, book.row.name);
    this.stateLb.textFlow = trRich(
      isFinish ? READ_THROUGH : PROGRESS,
      ProductConfig.getReadStageName(stage),
      curNum,
      tarNum,
    );
    this.xwlb.textFlow = trRich(CULTIVATION, `+${raised}`);
    this.wdlb.textFlow = trRich(COMPREHENSION, `+${comprehension + production().bonus('stu')}`);
  }

  #showTime({ row, readCd }: BookVo): void {
    // The bar fills with the time that has passed: a maximum of 60000 with 15000 left gives 45000.
    // Both must be in the same unit as the countdown.
    this.bar.maximum = row.time * ProductConfig.yearLength;
    this.bar.value = this.bar.maximum - readCd.left();
    this.bartip.textFlow = trRich(TIME_LEFT, formatByType(readCd.left(), 1));
  }
}
