import { clock } from '@/engine/clock';
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import type { ColumnContent } from './columns';
import { withGains } from './withGains';
import { say, type Wording } from './wording';

/** What a column has shown anew so shortly before a step is celebrated is what the step has brought. */
const JUST_NOW = 500;

/** A title over attribute lines, or over a text. One that `isNext` is green. */
export class AttrColumn extends skinned(Component, 'AttrColumnSkin', { isNext: false }) {
  #content: ColumnContent = [];
  #before: ColumnContent = [];
  #changedAt = Number.NEGATIVE_INFINITY;

  setData(title: Wording | undefined, content: ColumnContent): void {
    this.currentState = this.isNext ? 'next' : '';
    say(this.titleLb, title);
    say(this.textLb, content instanceof Rich ? content : undefined);
    // Numbers that run up go on when the screen is drawn anew, as by the news of what the step has cost.
    if (keyOf(content) === keyOf(this.#content)) return;
    this.#before = this.#content;
    this.#content = content;
    this.#changedAt = clock.now();
    this.#fill(content);
  }

  /** A step has been taken, and is shown already: the numbers that it has raised run up to what they are now. */
  raise(): void {
    if (this.#content instanceof Rich || clock.now() - this.#changedAt > JUST_NOW) return;
    // The next step may raise none of them.
    this.#changedAt = Number.NEGATIVE_INFINITY;
    this.#fill(withGains(this.#content, this.#before));
  }

  #fill(content: ColumnContent): void {
    const lines = content instanceof Rich ? [] : content;
    const style = { color: this.titleLb.color, bold: true };
    this.list.items = lines.map((line) => {
      const part = line.value === '' ? 'name' : 'value';
      return this.isNext ? { ...line, [part]: toHtmlStr(line[part], style) } : line;
    });
  }
}

const keyOf = (content: ColumnContent) =>
  content instanceof Rich ? content.markup : content.map((line) => Object.values(line).join()).join(';');
