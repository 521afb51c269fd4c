import { ActivityIds } from '@/common/activity/ActivityIds';
import { controllerNames } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { viewNames } from '@/framework/ids/ViewConst';

/** The tables of ids to which everybody adds, and up to where their free numbers go. */
const TABLES = {
  ActivityIds: [ActivityIds, 2000],
  ProtoType: [ProtoType, 2 ** 15],
} as const;

/**
 * A line for each name that has the number of another. Two people who took the same free one merge without a conflict,
 * and one of the two would be left out.
 */
export function sharedIds(): string[] {
  const numbers = Object.entries(TABLES).flatMap(([table, [ids, end]]) => twinsIn(table, ids, end));
  return [...numbers, ...namesakes('ViewConst', viewNames), ...namesakes('ControllerConst', controllerNames)];
}

/** Of a list whose numbers are counted, a name that stands there twice would leave the first one out. */
export function namesakes(table: string, names: readonly string[]): string[] {
  const seconds = names.filter((name, place) => names.indexOf(name) !== place);
  return seconds.map((name) => `${table} lists ${name} twice: give one of the two another name`);
}

export function twinsIn(table: string, ids: Readonly<Record<string, number>>, end: number): string[] {
  const firsts = new Map<number, string>();
  // A reply has the number of its request below zero, so that must be free too.
  const free =
    Math.max(
      ...Object.values(ids)
        .map(Math.abs)
        .filter((id) => id < end),
    ) + 1;
  return Object.entries(ids).flatMap(([name, id]) => {
    const first = firsts.get(id);
    if (first === undefined) firsts.set(id, name);
    return first === undefined
      ? []
      : `${table}: ${name} has the number of ${first}; the next free one is ${free}`;
  });
}
