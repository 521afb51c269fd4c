import { removeSpace } from './files';
import type { Block, Call, CallKind, Reading } from './Reading';
import { TEXTS } from './texts';

/** The first line of a method, or of a function in a field: its indentation and its name. */
const HEAD =
  /^(\s+)(?:(?:private|protected|static|override|async|readonly|get|set) )*(?!(?:if|for|while|switch|super)\b)(#?[\w$]+)(?:<.*>)?(?:\(| = (?:async )?\().*(?<!;\s*)$/;
/** A line that begins something outside the class. */
const OUTSIDE = /^(?:.*function (\w+)|\S)/;
const KEPT = /([\w$#.]+) (?:\?\?)?= $/;

/** Reads a source in the style of our own screens: methods are unmarked, calls may wrap, and the scope undoes things. */
export class PlainReading implements Reading {
  readonly lines: string[];
  readonly blocks: Block[];
  readonly knowsAllRemovals = true;

  constructor(source: string) {
    const text = source.replaceAll('\r', '').replace(TEXTS.instance, 'App.$1');
    this.lines = text.split('\n');
    const undone = [...text.matchAll(TEXTS.own)].map(({ index }) => ({
      name: TEXTS.closing[0],
      lines: ['', ...parametersIn(text.slice(index)).join(',').split('\n')],
    }));
    this.blocks = [...undone, ...methodsOf(this.lines)];
  }

  listenedTo(line: string, column: number): string {
    return /[\w$#]*(\(.*\)|\[.*\])?[!?]?$/.exec(line.slice(0, column))?.[0].replace(/[!?]$/, '') ?? '';
  }

  /** The object itself, and what it makes. */
  isOwn(name: string): boolean {
    if (!name) return false;
    return name === 'this' || this.lines.some((line) => line.split(`${name} = `)[1]?.includes('new '));
  }

  call(_kind: CallKind, index: number, column: number): Call {
    const parameters = parametersIn(this.lines.slice(index).join('\n').slice(column));
    const handle = KEPT.exec(this.lines[index].slice(0, column))?.[1];
    return { text: parameters.join(','), parameters: parameters.map(removeSpace), ...(handle && { handle }) };
  }

  partner(line: string, name: string): string | undefined {
    const [left, right] = removeSpace(line).replace(/;$/, '').split('=');
    if (left === `const${name}` || left === `let${name}`) return right;
    return right === name ? left : undefined;
  }
}

function methodsOf(lines: readonly string[]): Block[] {
  const heads = lines.map((line) => HEAD.exec(line));
  const depth = Math.min(...heads.map((head) => head?.[1].length ?? Number.POSITIVE_INFINITY));
  const blocks: Block[] = [];
  for (const [index, line] of lines.entries()) {
    const head = heads[index];
    const outside = OUTSIDE.exec(line);
    if (head?.[1].length === depth) blocks.push({ name: head[2], lines: [] });
    else if (outside) blocks.push({ name: outside[1] ?? `line ${index + 1}`, lines: [] });
    blocks.at(-1)?.lines.push(line);
  }
  return blocks;
}

/** What stands between the first bracket of a text and its match, cut at its own commas. */
function parametersIn(text: string): string[] {
  const parameters = [''];
  let depth = 0;
  for (const [token] of text.slice(text.indexOf('(') + 1).matchAll(/'[^'\n]*'|"[^"\n]*"|./gs)) {
    if (')]}'.includes(token) && !depth--) break;
    if ('([{'.includes(token)) depth++;
    if (token === ',' && !depth) parameters.push('');
    else parameters[parameters.length - 1] += token;
  }
  return parameters;
}
