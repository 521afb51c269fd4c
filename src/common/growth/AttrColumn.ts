/*
 * Fills one column with a title and either attribute lines or a single text; the part not used is
 * emptied, so a column can be filled again.
 */
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import type { ColumnContent } from './columns';
import { say, type Wording } from './wording';

/** A title over attribute lines, or over a text. One that `isNext` is green. */
export class AttrColumn extends skinned(Component, 'AttrColumnSkin', { isNext: false }) {
  setData(title: Wording | undefined, content: ColumnContent): void {
    this.currentState = this.isNext ? 'next' : '';
    say(this.titleLb, title);
    say(this.textLb, content instanceof Rich ? content : undefined);
    const lines = content instanceof Rich ? [] : content;
    const style = { color: this.titleLb.color, bold: true };
    this.list.items = lines.map((line) => {
      // A line with an empty value is all name, so the name takes the color instead.
      const part = line.value === '' ? 'name' : 'value';
      return this.isNext ? { ...line, [part]: toHtmlStr(line[part], style) } : line;
    });
  }
}
