import type { Body } from '@sandbox/module';
import { advance, type Progress as Mission } from '@sandbox/quests';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { Progress } from './HolidayServer';

/** The group of the missions that begin anew each day. */
const DAILY = 1;

/** A row of a table of missions; its place is its id, from 1. One that counts neither an amount nor a request asks for a login. */
export interface MissionRow {
  count: number;
  type?: number;
  amount?: 'recharge' | 'consume' | undefined;
  by?: MessageName | undefined;
}

/** The key of the records of missions, and their rows. */
export type Missions = readonly [key: 'missions' | 'ms', rows: readonly MissionRow[]];

const recordsOf = (progress: Progress, key: Missions[0]) => (progress as Progress & Body)[key] as Mission[];

/** Counts a request and the amounts for the missions, and tells of those that are further now. */
export function missionNews(
  missions: Missions | undefined,
  progress: Progress,
  request = '',
  body: Body = {},
): { um?: Mission[] } {
  if (!missions) return {};
  const [key, rows] = missions;
  const quests = Object.fromEntries(
    rows.flatMap(({ count, by }, place) => (by ? [[place + 1, { count, by }]] : [])),
  );
  const records = recordsOf(progress, key);
  const grown = records.filter((record) => {
    const { amount, count } = rows[record.id - 1]!;
    const have = amount ? Math.min(count, progress[amount]) : record.p;
    if (have === record.p) return false;
    record.p = have;
    record.f = Number(have === count);
    return true;
  });
  const um = [...grown, ...advance(quests, records, request, body)];
  return um.length ? { um } : {};
}

/** Begins the missions of the day anew; the player has just signed in. */
export function renewMissions([key, rows]: Missions, progress: Progress): { um: Mission[] } {
  const um = recordsOf(progress, key).filter(({ id }) => rows[id - 1]?.type === DAILY);
  for (const record of um) {
    const done = Number(!rows[record.id - 1]?.by);
    Object.assign(record, { p: done, f: done, g: 0 });
  }
  return { um };
}
