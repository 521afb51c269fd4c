/*
 * A keypad for a number of two or three digits. They collect as text in `#code`, and each change
 * passes through `#show`, which redraws the slots and the model's count. `#confirm` checks length
 * and size locally before it asks the server; the model's `pswResult` then decides between a hint
 * for another try and closing.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

const RULES = 12336;
const TRIES = 11519;
const FULL = 11648;
const TOO_SHORT = 12319;
const TOO_HIGH = 12377;
const DIGITS = 3;
/** By `pswResult`: the tip, and the hint for the next try. Without a hint the game is over. */
const ANSWERS: readonly (readonly [tip: number, hint?: number])[] = [
  [12314, 12442],
  [12315, 12443],
  [12363],
  [12364],
];

/** A lock whose number is found by trying. */
export class RuinsCodeView extends skinned(RuinsGameView, 'RuinsCodeSkin') {
  #code = '';

  override open(row: RuinsEventRow): void {
    super.open(row);
    // The part before the first semicolon fills the rules text, and its second value is also the
    // highest number accepted: with "1,200" a try of 201 is refused without a request.
    const [rules = ''] = row.event.split(';');
    const values = rules.split(',');
    this.tipLb.textFlow = trRich(RULES, ...values);
    for (let digit = 0; digit <= 9; digit++) {
      const button = this.part(`btn${digit}`);
      if (button) this.tap(button, () => this.enterDigit(digit));
    }
    this.tap(this.backBtn, () => this.#show(this.#code.slice(0, -1)));
    this.tap(this.deleteBtn, () => this.#show(''));
    this.tap(this.sureBtn, () => this.#confirm(Number(values[1])));
    this.#show('');
  }

  enterDigit(digit: number): void {
    if (this.#code.length < DIGITS) this.#show(this.#code + digit);
    else services.toast(tr(FULL).slice(3));
  }

  async #confirm(highest: number): Promise<void> {
    if (this.#code.length < 2) return toast(TOO_SHORT);
    // Length is measured on the text, so leading zeros count: "07" is long enough and is sent as
    // 7.
    const tried = Number(this.#code);
    if (tried > highest) return toast(TOO_HIGH);
    // Without a reply the digits stay, so the same number can be sent again.
    if (!(await this.play(() => this.applyFunc(ProtoType.RUINS_PSW_REQ, tried)))) return;
    // A result outside the table gives neither tip nor hint; the digits are cleared and the view
    // stays open.
    const [tip, hint] = ANSWERS[this.model.pswResult] ?? [];
    if (tip) toast(tip);
    if (tip && !hint) return this.closeSelf();
    if (hint) this.descLb.textFlow = trRich(hint);
    this.#show('');
  }

  #show(code: string): void {
    this.#code = code;
    [this.lb0, this.lb1, this.lb2].forEach((slot, index) => {
      // Past the end of the code `charAt` gives an empty text, which blanks the slots not yet
      // filled.
      slot.text = code.charAt(index);
    });
    this.valueLb.textFlow = trRich(TRIES, this.model.pswTimes);
  }
}
