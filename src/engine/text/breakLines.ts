import { measureWord } from './measure';
import type { TextRun } from './parseMarkup';
import { isLineEnd, isSpace, isWide, mayBreak, splitCharacters, splitWords } from './splitWords';
import { fontOf } from './TextFormat';

/** A word with its look and width. */
export interface Word {
  readonly text: string;
  readonly run: TextRun;
  readonly width: number;
}

/** The words of one line; an empty line has the look of the run that ended it. */
export interface BrokenLine {
  readonly words: Word[];
  readonly run: TextRun | undefined;
  /** Something of the text is missing in it. */
  readonly isCut?: boolean;
}

const ELLIPSIS = '…';
/** What counts, with its units and brackets. */
const COUNT = /^[\d.,:/%+×x*\s()（）万亿兆京次个级层天小时分钟秒-]+$/;
/** What is longer counts nothing: somebody typed it. */
const LONGEST_COUNT = 30;

/**
 * Breaks runs into lines no wider than `width`: Chinese between any two characters but never before closing
 * punctuation, other scripts between words, and a word too long for a line between its characters. No Chinese
 * character ends a paragraph alone. With `maxLines` the last line takes what fits and ends in "…" when something is left
 * over; a count at the end of the same paragraph, such as "3/10", still follows.
 */
export function breakLines(runs: readonly TextRun[], width = Infinity, maxLines = Infinity): BrokenLine[] {
  const breaker = new LineBreaker(width, maxLines);
  const words = runs.flatMap((run) => splitWords(run.text).map((text) => ({ text, run })));
  for (const [index, { text, run }] of words.entries()) {
    if (isLineEnd(text)) breaker.endLine(run);
    else breaker.add(measure(text, run));
    if (!breaker.isFull) continue;
    const isWithinParagraph = !breaker.isClosed && !words.slice(index).some((word) => isLineEnd(word.text));
    return breaker.cut(isWithinParagraph ? countAtEnd(words) : []);
  }
  return breaker.end(runs.at(-1));
}

/** The words at the end that only count something; none when they are only a sign. */
function countAtEnd(words: readonly Pick<Word, 'text' | 'run'>[]): Word[] {
  const start = words.findLastIndex(({ text }) => !COUNT.test(text)) + 1;
  const count = words.slice(start);
  return isCount(count.map(({ text }) => text).join(''))
    ? count.map(({ text, run }) => measure(text, run))
    : [];
}

/** Whether a text only counts something, such as "3/10" or "2小时". */
export function isCount(text: string): boolean {
  return text.length <= LONGEST_COUNT && COUNT.test(text) && /\d/.test(text);
}

class LineBreaker {
  isFull = false;
  /** The last line has ended; any further word is left over. */
  isClosed = false;

  #lines: BrokenLine[] = [];
  #words: Word[] = [];
  #width = 0;
  /** Where the current line may end, as an index of its words; 0 for nowhere. */
  #breakAt = 0;
  /** The spaces at which the line above was broken; unset where the text began a new line. */
  #gap: Word[] | undefined;

  constructor(
    readonly limit: number,
    readonly maxLines: number,
  ) {}

  add(word: Word): void {
    if (this.isClosed) {
      this.isFull = !isSpace(word.text);
      return;
    }
    const last = this.#words.at(-1);
    if (last && mayBreak(last.text, word.text)) this.#breakAt = this.#words.length;
    this.#words.push(word);
    this.#width += word.width;
    if (isSpace(word.text)) return;
    while (this.#width > this.limit) {
      if (this.#isLastLine) {
        this.isFull = true;
        return;
      }
      if (!this.#wrap()) return;
    }
  }

  endLine(run: TextRun | undefined): void {
    if (this.#isLastLine) {
      this.isClosed = true;
      return;
    }
    this.#joinLone();
    this.#push(this.#words, run);
    this.#start([]);
    this.#gap = undefined;
  }

  /** Ends a text that fits; an empty one has no line. */
  end(run: TextRun | undefined): BrokenLine[] {
    if (!this.#words.length && !this.#lines.length) return [];
    this.#joinLone();
    this.#push(this.#words, run);
    return this.#lines;
  }

  /** Ends a text of which something is left over, and what is to follow the dots. */
  cut(end: Word[]): BrokenLine[] {
    const characters = this.#words.flatMap(toCharacters);
    let width = sum(characters) + sum(end);
    let last = characters.at(-1);
    const run = last?.run;
    while (last) {
      const dots = measure(ELLIPSIS, last.run);
      if (!isSpace(last.text) && width + dots.width <= this.limit) break;
      width -= last.width;
      characters.pop();
      last = characters.at(-1);
    }
    const dotsRun = last?.run ?? (end.length ? undefined : run);
    if (dotsRun) characters.push(measure(ELLIPSIS, dotsRun));
    this.#lines.push({ words: [...characters, ...end], run, isCut: true });
    return this.#lines;
  }

  get #isLastLine(): boolean {
    return this.#lines.length + 1 >= this.maxLines;
  }

  /** Ends the line at its last good place, else between characters; false when one character is too wide. */
  #wrap(): boolean {
    let at = this.#breakAt;
    if (!at) {
      this.#words = this.#words.flatMap(toCharacters);
      at = countFitting(this.#words, this.limit);
      if (at >= this.#words.length) return false;
    }
    const rest = this.#words.splice(at);
    this.#gap = trimEnd(this.#words);
    this.#push(this.#words, undefined);
    this.#start(rest);
    return true;
  }

  /** A last character, with its mark, takes what stands before it along from the line above. */
  #joinLone(): void {
    const [first, mark, ...more] = this.#words;
    const above = this.#lines.at(-1)?.words;
    if (!this.#gap || !above || !first || !isWide(first.text) || more.length) return;
    if (mark && mayBreak(first.text, mark.text)) return;
    const at = above.findLastIndex((word, index) => index > 0 && mayBreak(above[index - 1]!.text, word.text));
    const words = [...above.slice(at), ...this.#gap, ...this.#words];
    if (at < 1 || sum(words) > this.limit) return;
    above.splice(at);
    trimEnd(above);
    this.#words = words;
  }

  #push(words: Word[], run: TextRun | undefined): void {
    this.#lines.push({ words, run });
  }

  #start(words: Word[]): void {
    this.#words = words;
    this.#width = sum(words);
    this.#breakAt = 0;
  }
}

function measure(text: string, run: TextRun): Word {
  const width = measureWord(fontOf(run.format), text);
  const { letterSpacing } = run.format;
  return { text, run, width: letterSpacing ? width + letterSpacing * splitCharacters(text).length : width };
}

function toCharacters(word: Word): Word[] {
  const characters = splitCharacters(word.text);
  return characters.length > 1 ? characters.map((text) => measure(text, word.run)) : [word];
}

/** Takes away the spaces at the end of a line, but for a line of nothing else. */
function trimEnd(words: Word[]): Word[] {
  const end = Math.max(1, words.findLastIndex(({ text }) => !isSpace(text)) + 1);
  return words.splice(end);
}

/** How many words fit; a line takes at least one. */
function countFitting(words: readonly Word[], limit: number): number {
  let width = 0;
  const index = words.findIndex((word) => (width += word.width) > limit);
  return index < 0 ? words.length : Math.max(1, index);
}

function sum(words: readonly Word[]): number {
  return words.reduce((total, word) => total + word.width, 0);
}
