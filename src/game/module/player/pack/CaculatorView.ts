/*
 * Lets the player type a number and hands it to whoever asked for it. The caller passes a request
 * with a title, a starting number, a limit and a handler. Each key press turns the current entry
 * into a new string, which is stored and drawn in one step, and confirming closes the pad before
 * the handler runs.
 */
import { BaseButton } from '@/common/button/BaseButton';
import type { NumberEntry } from '@/common/popup/count/typeOnPad';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const TITLE = 3133;

/** The pad on which numbers are typed. */
export class CaculatorView extends skinned(BaseView, 'CaculatorSkin') {
  #request: NumberEntry = {};
  #entry = '';

  override open(request: NumberEntry = {}): void {
    super.open(request);
    void goWithScreen(this);
    this.#request = request;
    this.commDlg.title = request.title ?? tr(TITLE);
    this.#show(String(request.selecteNum ?? ''));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (let digit = 1; digit <= 9; digit++) this.#addDigit(digit, digit - 1);
    // The index is looked up after the nine other digits went in at 0 to 8, so zero lands directly
    // before the OK button.
    this.#addDigit(0, this.digitsGp.getChildIndex(this.okBtn));
    this.tap(this.deleteBtn, () => this.#show('0'));
    this.tap(this.okBtn, () => this.#confirm());
  }

  get #limit(): number {
    // A missing limit becomes the text "undefined", which parses to NaN and so means no limit.
    const limit = Number.parseInt(String(this.#request.maxNumLimit), 10);
    return Number.isNaN(limit) ? Number.POSITIVE_INFINITY : limit;
  }

  #addDigit(digit: number, place: number): void {
    const button = Object.assign(new BaseButton(), {
      label: String(digit),
      repeats: true,
      size: 32,
      width: 128,
      height: 66,
    });
    this.tap(this.digitsGp.addChildAt(button, place), () => {
      this.#show(typed(this.#entry, digit, this.#limit));
    });
  }

  #show(entry: string): void {
    this.#entry = entry;
    this.numLb.text = entry;
  }

  #confirm(): void {
    const { handler, handlerObj } = this.#request;
    // Typing already respects the limit, but the starting number is shown unchecked, so it is
    // capped here.
    const entered = Math.min(this.#limit, Number(this.#entry));
    this.closeSelf();
    handler?.call(handlerObj, entered);
  }
}

/** What an entry becomes by one more digit: never more than the limit, and without zeros before it. */
export function typed(entry: string, digit: number, limit: number): string {
  // With a limit of 100, "12" and 5 would make 125, so the entry becomes "100"; "0" and 5 become
  // "5".
  if (Number(entry + digit) > limit) return String(limit);
  return entry === '0' ? String(digit) : entry + digit;
}
