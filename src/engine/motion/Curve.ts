import { Ease, type EaseFunction, type EaseName } from './Ease';
import type { NumberKey, PointKey } from './SkeletonJson';

/** A number that changes over time, from key to key. */
export class Curve {
  readonly #times: number[];
  readonly #values: number[];
  readonly #eases: EaseFunction[];

  /** Takes one column of the keys and turns each number into the value meant. */
  constructor(keys: readonly (NumberKey | PointKey)[], column: number, value: (key: number) => number) {
    this.#times = keys.map((key) => key[0]);
    this.#values = keys.map((key) => value(key[column] as number));
    this.#eases = keys.map((key) => easeOf(key.at(-1)));
  }

  /** The value at a time; that of the first key before it, that of the last key after it. */
  at(time: number): number {
    const index = keyAt(this.#times, time);
    const start = this.#values[index]!;
    const from = this.#times[index]!;
    const to = this.#times[index + 1];
    if (to === undefined || time <= from) return start;
    return start + (this.#values[index + 1]! - start) * this.#eases[index + 1]!((time - from) / (to - from));
  }
}

/** The last key that the time has reached, or the first. */
export function keyAt(times: readonly number[], time: number): number {
  let index = times.length - 1;
  while (index > 0 && times[index]! > time) index--;
  return index;
}

function easeOf(name: unknown): EaseFunction {
  if (typeof name !== 'string') return Ease.linear;
  if (Object.hasOwn(Ease, name)) return Ease[name as EaseName];
  throw new Error(`no ease "${name}"`);
}
