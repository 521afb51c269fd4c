import type { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { AnyHoliday } from './HolidayRecord';

/** A row of a table that holds several runs of an event. */
export interface Versioned {
  id?: Numeric;
  paramver?: Numeric;
}

/** The rows that count for an event now, each with its id as a number. */
export type Rows<Row> = (event: Pick<AnyHoliday, 'actData'>) => (Row & { id: number })[];

/** The rows of a table that belong to the run of the event. */
export function ofRun<Row extends Versioned>(table: Table<Row>): Rows<Row> {
  return (event) =>
    whole(table)(event).filter(({ paramver }) => Number(paramver) === Number(event.actData?.parVer));
}

/** All rows of a table, whatever run they name. One without an id has its key. */
export function whole<Row extends Versioned>(table: Table<Row>): Rows<Row> {
  return () => table.map((row, key) => ({ ...row, id: toNumber(row.id ?? key) }));
}

/** The rows of a table whose columns have other names. */
export function readAs<From, To>(rows: Rows<From>, read: (row: From) => To): Rows<To> {
  return (event) => rows(event).map((row) => ({ ...read(row), id: row.id }));
}
