/*
 * Cuts up a source with simple text splits, line by line, without matching brackets. The blocks
 * are the pieces between the words `private` and `public` behind the first `constructor`; without
 * that word there are none.
 */
import { removeSpace } from './files';
import type { Block, Call, CallKind, Reading } from './Reading';

const MARKED_METHOD = /^\s*(private|public)\s+((static|async|override|get|set)\s+)*[\w$]+\s*(<.*>)?\(/m;

/** Reads a source whose methods begin with `private` or `public`, and whose calls stand on one line each. */
export class MarkedReading implements Reading {
  readonly lines: string[];
  readonly blocks: Block[] | undefined;
  readonly knowsAllRemovals = false;

  static fits(text: string): boolean {
    return MARKED_METHOD.test(text);
  }

  constructor(text: string) {
    this.lines = text.split('\n');
    this.blocks = text
      .split('constructor')[1]
      ?.split(/private|public/)
      .map((piece) => piece.split('\n'))
      .map((lines) => ({ name: removeSpace(lines[0].split('(')[0]), lines }));
  }

  listenedTo(line: string): string {
    // The name before the last dot ahead of the first bracket: `this.btn.on('tap', go)` gives
    // `btn`.
    return removeSpace(line.split('(')[0].split('.').at(-2) ?? '');
  }

  isOwn(): boolean {
    return false;
  }

  call(kind: CallKind, index: number): Call {
    const text = this.lines[index];
    const partsOf = (list: string) => list.split(',').map(removeSpace);
    if (kind === 'timer') {
      const isKept = text.includes('=') && !text.includes('=>');
      // The whole line is cut at its commas, so the first piece still holds the start of the call.
      // The places behind it are right: in `doTimer(1000, 0, this.tick, this);` place 1 is `0` and
      // place 2 is `this.tick`.
      return { text, parameters: partsOf(text), ...(isKept && { handle: removeSpace(text.split('=')[0]) }) };
    }
    // A tween ends at the first closing bracket because `.to(...)` may follow it; an effect runs
    // to the last one, so that brackets among its arguments are kept.
    const end = kind === 'effect' ? text.lastIndexOf(')') : text.indexOf(')');
    return { text, parameters: partsOf(text.slice(text.indexOf('(') + 1, end < 0 ? undefined : end)) };
  }

  partner(line: string, name: string): string | undefined {
    const [left = '', right = ''] = removeSpace(line).split('=');
    if (line.includes(`let ${name}`)) return right;
    // `this.kept = own;` ties the local `own` to `this.kept`.
    return line.includes(`= ${name};`) ? left : undefined;
  }
}
