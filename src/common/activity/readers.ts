import { type ItemPair, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import type { ActivityTemplate } from './ActivityVo';

/** Turns a text of a template into what the code works with. A missing text is read as an empty one. */
export type Reader<Value> = (text: string) => Value;

type Fields = Readonly<Record<string, Reader<unknown>>>;
type Read<F extends Fields> = { [Name in keyof F]: ReturnType<F[Name]> };

/** When a text is read: at every new template, with the first one that has it, or at every use. */
type Moment = 'new' | 'once' | 'always';

interface TimedReader<Value> {
  read: Reader<Value>;
  moment: Moment;
}

/** How an event reads its texts, by their keys in the template. */
export type TemplateReaders = {
  readonly [Key in keyof ActivityTemplate]?: Reader<unknown> | TimedReader<unknown>;
};

/** What these readers make of a template. */
export type TextsOf<Readers> = {
  readonly [Key in keyof Readers]: Readers[Key] extends Reader<infer Value> | TimedReader<infer Value>
    ? Value
    : never;
};

export const text: Reader<string> = (value) => value;
export const number: Reader<number> = toNumber;
/** An item with its count, "1001:5". */
export const pair: Reader<ItemPair> = (value) => toPair(value);
/** Items with their counts, "1001:5;1002:1". */
export const pairs: Reader<ItemPair[]> = toPairList;

/** The first and the last of a range, "4-10"; a single number is both. */
export const range: Reader<[first: number, last: number]> = (value) => {
  const [first = '', last = first] = value.split('-');
  return [toNumber(first), toNumber(last)];
};

/** The fields of a text by their places, "100,1001:5". What stands behind the last one is left alone. */
export function fields<F extends Fields>(names: F, separator = ','): Reader<Read<F>> {
  const readers = Object.entries(names);
  return (value) => {
    const pieces = value.split(separator);
    return Object.fromEntries(
      readers.map(([name, read], place) => [name, read(pieces[place] ?? '')]),
    ) as Read<F>;
  };
}

/** The two or more parts of a text that are joined by "#". */
export function parts<F extends Fields>(names: F): Reader<Read<F>> {
  return fields(names, '#');
}

/** The entries of a text, "1;2;3". */
export function list<Value>(read: Reader<Value>, separator = ';'): Reader<Value[]> {
  return (value) => (value === '' ? [] : value.split(separator).map(read));
}

/** The rows of a table, "100,1001:5|200,1001:9;1002:1". */
export function rows<F extends Fields>(
  names: F,
  separator = '|',
  fieldSeparator?: string,
): Reader<Read<F>[]> {
  return list(fields(names, fieldSeparator), separator);
}

/** Keeps what the first template of a run said, whatever later ones say. */
export function once<Value>(read: Reader<Value>): TimedReader<Value> {
  return { read, moment: 'once' };
}

/** Reads at every use, for what also depends on something else, such as prices. */
export function always<Value>(read: Reader<Value>): TimedReader<Value> {
  return { read, moment: 'always' };
}

/** The texts of one event as its readers read them; empty tables until a template comes. */
export class TemplateTexts<Readers extends TemplateReaders> {
  readonly values = {} as TextsOf<Readers>;
  readonly #sources = new Map<string, string>();

  constructor(private readonly readers: Readers) {
    this.take({});
    for (const [key, { read, moment }] of this.#entries()) {
      if (moment !== 'always') continue;
      Object.defineProperty(this.values, key, { get: () => read(this.#sources.get(key) ?? '') });
    }
  }

  /** What the template lacks is emptied, unless it is to be kept. A new run has prizes and prices of its own. */
  take(template: ActivityTemplate, keeps = false, isNewRun = false): void {
    for (const [key, { read, moment }] of this.#entries()) {
      const source = String(template[key] ?? '');
      const held = this.#sources.get(key);
      if (held === source || (held && ((moment === 'once' && !isNewRun) || (keeps && !source)))) continue;
      this.#sources.set(key, source);
      if (moment !== 'always') Object.assign(this.values, { [key]: read(source) });
    }
  }

  #entries(): [key: keyof ActivityTemplate, reader: TimedReader<unknown>][] {
    return Object.entries(this.readers).map(([key, reader]) => [
      key as keyof ActivityTemplate,
      typeof reader === 'function' ? { read: reader, moment: 'new' } : (reader as TimedReader<unknown>),
    ]);
  }
}
