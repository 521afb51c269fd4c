import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { viewNames } from '@/framework/ids/ViewConst';

/** The tables of ids to which everybody adds, and up to where their free numbers go. */
const TABLES = {
  ControllerConst: [ControllerConst, 100_000],
  ActivityIds: [ActivityIds, 2000],
  ProtoType: [ProtoType, 2 ** 15],
} as const;

/**
 * A line for each name that has the number of another. Two people who took the same free one merge without a conflict,
 * and one of the two would be left out.
 */
export function sharedIds(): string[] {
  const numbers = Object.entries(TABLES).flatMap(([table, [ids, end]]) => twinsIn(table, ids, end));
  const names = viewNames.filter((name, place) => viewNames.indexOf(name) !== place);
  return [
    ...numbers,
    ...names.map((name) => `ViewConst lists ${name} twice: give one of the two another name`),
  ];
}

export function twinsIn(table: string, ids: Readonly<Record<string, number>>, end: number): string[] {
  const firsts = new Map<number, string>();
  const free = Math.max(...Object.values(ids).filter((id) => id < end)) + 1;
  return Object.entries(ids).flatMap(([name, id]) => {
    const first = firsts.get(id);
    if (first === undefined) firsts.set(id, name);
    return first === undefined
      ? []
      : `${table}: ${name} has the number of ${first}; the next free one is ${free}`;
  });
}
