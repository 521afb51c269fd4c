/*
 * Searches the text of one source for listeners, timers, effects and looping tweens that are
 * started without a matching removal. A reading that suits the style of the source cuts it into
 * lines, calls and blocks. For the last three kinds, a check describes what a removing line looks
 * like, and `#isEnded` decides whether a block with such a line is reached from a closing
 * function. Listeners skip that step and are compared with the removals in the whole text.
 */
import { removeSpace } from './files';
import { MarkedReading } from './MarkedReading';
import { PlainReading } from './PlainReading';
import { type Block, type Call, fieldOf, isComment, type Reading } from './Reading';
import { TEXTS } from './texts';

/** So many callers are followed before the search counts as going round in circles. */
const MOST_CALLERS = 10;

/** Looks through one source for what it starts and doesn't end when it closes. */
export class Examination {
  readonly #reading: Reading;

  /** What is no finding, but keeps the source from being examined in full, is printed at once. */
  constructor(
    private readonly label: string,
    text: string,
    private readonly print: (line: string) => void,
  ) {
    this.#reading = MarkedReading.fits(text) ? new MarkedReading(text) : new PlainReading(text);
  }

  /** The findings: first the listeners, then the rest in the order of the lines. */
  run(): string[] {
    const { lines, blocks } = this.#reading;
    const findings = this.#listeners();
    // Without blocks it can't be told what closing reaches, so the listeners are the only
    // findings.
    if (!blocks) {
      this.print(`${this.label}:不存在constructor`);
      return findings;
    }
    try {
      for (const [index, line] of lines.entries()) {
        if (isComment(line)) continue;
        for (const check of [this.#timer, this.#effect, this.#tween]) {
          // The checks are taken off the object as bare functions, so `this` has to be handed to
          // them.
          const finding = check.call(this, line, index);
          if (finding) findings.push(finding);
        }
      }
    } catch (error) {
      // An error ends the walk through the lines; what was found before it is still returned.
      this.print(`${this.label} 异常报错了：${error}`);
    }
    return findings;
  }

  /** A removal anywhere in the file counts. */
  #listeners(): string[] {
    const { lines } = this.#reading;
    const removing = lines.filter((line) => TEXTS.listeners.some(({ remove }) => line.includes(remove)));
    // Removals are compared without white space and with `?.` and `!.` as a plain dot, so
    // `this.btn?.off(` counts for `btn.off`.
    const removals = removeSpace(removing.join('')).replace(/[!?]\./g, '.');
    // A finding is the removal that was expected: `this.btn.on(` gives `btn.off`. The search adds
    // the bracket, so that `btn.offset` isn't taken for it.
    return lines
      .filter((line) => !TEXTS.stageEvents.some((event) => line.includes(event)))
      .flatMap((line) =>
        TEXTS.listeners
          .filter(({ add }) => line.includes(add))
          .map(({ add, remove }) => ({ name: this.#reading.listenedTo(line, line.indexOf(add)), remove }))
          .filter(({ name }) => !this.#reading.isOwn(name))
          .map(({ name, remove }) => removeSpace(name + remove)),
      )
      .filter((expected) => !removals.includes(`${expected}(`));
  }

  #timer(line: string, index: number): string | undefined {
    const { start, remove, removeByHandle, removeAll } = TEXTS.timer;
    if (!line.includes(start)) return undefined;
    const call = this.#reading.call('timer', index, line.indexOf(start));
    // A timer that runs once ends by itself, but one whose handle is kept is expected to be
    // removed all the same.
    if (!call.handle && parameter(call, 1) === '1') return undefined;
    const name = shortened(call.handle ?? parameter(call, 2));
    const removes = (text: string) =>
      holds(text, call.handle ? removeByHandle : remove, name) ||
      (this.#reading.knowsAllRemovals && call.parameters[3] === 'this' && text.includes(removeAll));
    return this.#isEnded(removes) ? undefined : `${name}定时器没有移除`;
  }

  #effect(line: string, index: number): string | undefined {
    const { start, once, remove, removeByHandle } = TEXTS.effect;
    if (!line.includes(start)) return undefined;
    const call = this.#reading.call('effect', index, line.indexOf(start));
    // The play count is either the fifth argument or `playNum` among the options; an effect that
    // plays once needs no removal.
    if (call.parameters[4] === '1' || once.test(removeSpace(call.text))) return undefined;
    const groups = this.#namesOf(parameter(call, 0), index);
    const name = parameter(call, 1);
    const removes = (text: string) =>
      groups.some((group) => holds(text, remove, name, group)) ||
      (call.handle !== undefined && holds(text, removeByHandle, shortened(call.handle)));
    return this.#isEnded(removes) ? undefined : `${name} 特效没有移除`;
  }

  #tween(line: string, index: number): string | undefined {
    const { start, loop, remove } = TEXTS.tween;
    const column = line.search(start);
    if (column < 0) return undefined;
    const call = this.#reading.call('tween', index, column);
    if (!call.text.includes(loop)) return undefined;
    // The object may be removed under another name: after `this.kept = own;`, a tween of `own` has
    // the names `own` and `kept`, and a removal of either counts.
    const targets = this.#namesOf(parameter(call, 0), index);
    const isEnded = this.#isEnded((text) => targets.some((target) => holds(text, remove, target)));
    return isEnded ? undefined : `${targets[0]} 缓动没有移除`;
  }

  /** The name of a field; of a local, its own and that of the field which a line above ties it to. */
  #namesOf(object: string, index: number): string[] {
    if (object.includes('.')) return [shortened(object)];
    // The search goes upwards from the line of the call, so the nearest assignment wins.
    for (const line of this.#reading.lines.slice(0, index + 1).reverse()) {
      const field = fieldOf(this.#reading.partner(line, object) ?? '');
      if (field) return [object, field];
    }
    return [object];
  }

  /** Whether a line that removes it is reached when the screen closes. */
  #isEnded(removes: (line: string) => boolean): boolean {
    const { blocks = [] } = this.#reading;
    const removing = blocks.flatMap((block) =>
      codeOf(block)
        .filter(removes)
        .map(() => block.name),
    );
    // The last closing function is asked for direct calls first, and here a set-up function counts
    // too: a removal in `open` is accepted if `close` calls `open`. Longer ways are left to
    // `#isReached`.
    const closing = blocks.findLast(({ name }) => TEXTS.closing.includes(name));
    return (
      removing.some((name) => TEXTS.closing.includes(name) || (closing && calls(codeOf(closing), name))) ||
      removing.toReversed().some((name) => this.#isReached(name, 0))
    );
  }

  /** Whether a closing function calls this one, directly or through others. */
  #isReached(name: string, counted: number): boolean {
    // A way that leads through a set-up function isn't followed: what `open` calls doesn't count
    // as closing, even if `close` calls `open`.
    if (TEXTS.setUp.includes(name)) return false;
    let count = counted;
    for (const block of this.#reading.blocks ?? []) {
      // The first line is left out because it holds the function's own head, where `stop(` would
      // look like a call of itself.
      if (!calls(codeOf(block, 1), name)) continue;
      if (TEXTS.closing.includes(block.name)) return true;
      // The count is handed down the chain, so a function that only calls itself is given up at
      // the tenth caller.
      if (++count >= MOST_CALLERS) {
        this.print(`${this.label} 递归检测方法进入死循环，请检查代码`);
        return false;
      }
      if (this.#isReached(block.name, count)) return true;
    }
    return false;
  }
}

/**
 * A missing argument throws, which `run` catches and prints; a call that wraps in a marked source
 * ends up here.
 */
function parameter({ parameters, text }: Call, place: number): string {
  if (place >= parameters.length) throw new Error(`no argument ${place + 1} in ${text.trim()}`);
  return parameters[place];
}

function shortened(name: string): string {
  return fieldOf(name) ?? name;
}

function holds(line: string, ...texts: string[]): boolean {
  return texts.every((text) => line.includes(text));
}

function codeOf({ lines }: Block, from = 0): string[] {
  return lines.slice(from).filter((line) => !isComment(line));
}

/**
 * The bracket is part of the search, so a function that is handed on by name doesn't count as
 * called.
 */
function calls(lines: readonly string[], name: string): boolean {
  return lines.some((line) => line.includes(`${name}(`));
}
