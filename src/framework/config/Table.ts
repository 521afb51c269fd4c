import { isRecord } from '../helpers/isRecord';

/** All tables of the game configuration by name. */
export type GameTables = Readonly<Record<string, unknown>>;

type Key = number | string;

/**
 * One table of the game configuration. It is empty until the configuration arrives, and when the configuration lacks
 * it. Rows come in ascending order of their keys.
 */
export class Table<Row extends object = Record<string, unknown>> {
  #entries: readonly (readonly [string, Row])[] | undefined;
  #source: GameTables = {};
  #rows: readonly Row[] | undefined;
  #columns = new Map<keyof Row, Map<string, Row[]>>();

  constructor(readonly name: string) {}

  /** Takes the rows from the configuration. They are read when they are first asked for. */
  fill(tables: GameTables): void {
    const source = tables[this.name];
    this.#source = isRecord(source) ? source : {};
    this.#entries = this.#rows = undefined;
    this.#columns.clear();
  }

  /** The row of a key. */
  get(key: Key | undefined): Row | undefined {
    if (key === undefined || !Object.hasOwn(this.#source, key)) return undefined;
    const row = this.#source[key];
    return isRecord(row) ? (row as Row) : undefined;
  }

  /** The rows with their keys. One that is broken is named in the log and left out. */
  get entries(): readonly (readonly [key: string, row: Row])[] {
    this.#entries ??= Object.entries(this.#source).filter((entry): entry is [string, Row] => {
      if (isRecord(entry[1])) return true;
      console.error(`row ${entry[0]} of ${this.name} is broken`);
      return false;
    });
    return this.#entries;
  }

  get rows(): readonly Row[] {
    this.#rows ??= this.entries.map(([, row]) => row);
    return this.#rows;
  }

  get size(): number {
    return this.entries.length;
  }

  /** The rows whose column has the value; a number and its text are the same. */
  where(column: keyof Row, value: Key | undefined): readonly Row[] {
    return this.#column(column).get(String(value)) ?? [];
  }

  /** The first row whose columns have these values, as in `find({ type, lv: 3 })`. */
  find(values: { readonly [Column in keyof Row]?: Key | undefined }): Row | undefined {
    const [[column, value], ...others] = Object.entries(values) as [[keyof Row, Key], ...[keyof Row, Key][]];
    return this.where(column, value).find((row) =>
      others.every(([other, wanted]) => String(row[other]) === String(wanted)),
    );
  }

  /** Makes something of each row. A row that it fails on is named in the log and left out. */
  map<Result>(make: (row: Row, key: string) => Result): Result[] {
    return this.entries.flatMap(([key, row]) => {
      try {
        return [make(row, key)];
      } catch (error) {
        console.error(`row ${key} of ${this.name} is broken:`, error);
        return [];
      }
    });
  }

  #column(column: keyof Row): Map<string, Row[]> {
    let values = this.#columns.get(column);
    if (!values) {
      values = new Map();
      for (const row of this.rows) {
        const value = String(row[column]);
        const same = values.get(value);
        if (same) same.push(row);
        else values.set(value, [row]);
      }
      this.#columns.set(column, values);
    }
    return values;
  }
}
