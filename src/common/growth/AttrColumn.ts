import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import type { ColumnContent } from './columns';
import { say, type Wording } from './wording';

/** A title over attribute lines, or over a text. One that `isNext` is green. */
export class AttrColumn extends skinned(Component, 'AttrColumnSkin', { isNext: false }) {
  setData(title: Wording | undefined, content: ColumnContent): void {
    const isText = content instanceof Rich;
    this.currentState = this.isNext ? 'next' : '';
    say(this.titleLb, title);
    say(this.textLb, isText ? content : undefined);
    const style = { color: this.titleLb.color, bold: true };
    this.list.items = (isText ? [] : content).map((line) =>
      this.isNext ? { ...line, value: toHtmlStr(line.value, style) } : line,
    );
  }
}
