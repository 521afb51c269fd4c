/*
 * Shows one option of a question, either as text with a tick or, when the option is empty, as a
 * field to write into. The view reads what was written through getText, since it is kept in the
 * input and not in the row.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type AnswerRow, WenjuanConfig } from './WenjuanConfig';

const PROMPT = 9248;
const ONE_LINE = 46;
const MARGIN = 12;
const FIELD = 250;

/** An option to tick, or a field to write into. */
export class WenjuanItem extends skinned(BaseCell<AnswerRow>, 'WenjuanItemSkin') {
  #shown: AnswerRow | undefined;

  getText(): string {
    return this.input.text;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.input.prompt = tr(PROMPT).slice(0, 3);
    this.input.maxChars = WenjuanConfig.getInitNumber('limit');
  }

  protected override dataChanged(): void {
    const { sub, isSelect } = this.data;
    // A tick redraws the cell with the same row object, and the text must survive that; another
    // row clears it, because cells can be used again.
    if (this.data !== this.#shown) this.input.text = '';
    this.#shown = this.data;
    this.gouImg.visible = isSelect;
    this.textGp.visible = sub !== '';
    setShown(this.inputGp, sub === '');
    this.contentLb.text = sub;
    this.height = sub ? Math.max(ONE_LINE, this.contentLb.height + MARGIN) : FIELD;
  }
}
