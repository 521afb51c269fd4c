import type { ActivityTemplate } from '@/common/activity/ActivityVo';
import type { Body, Player, Row } from './module';

/** A timed event that runs in the sandbox. */
export interface SandboxEvent {
  /** Its texts. */
  atmp: ActivityTemplate;
  /** How many seconds it runs from the start of the sandbox. */
  seconds?: number;
  /** What a new player begins it with, by the server's keys. */
  state?: Body;
  /** From where it is entered: its row of `entries_activity` without the id. Without one it stands in the list. */
  entrance?: Row;
}

const WEEK = 7 * 86_400;

const events = new Map<number, SandboxEvent>();
const states = new WeakMap<Player, Map<number, Body>>();
const start = Date.now();

/** Starts events, by their ids, and returns the tables that belong to them. */
export function runEvents(
  started: Readonly<Record<number, SandboxEvent>>,
): Record<string, Record<string, Row>> {
  const rows: Record<string, Row> = {};
  for (const [id, event] of Object.entries(started)) {
    events.set(Number(id), event);
    if (event.entrance) rows[id] = { id: Number(id), ...event.entrance };
  }
  return { entries_activity: rows };
}

/** What the server knows of a player in an event. Replies may change it. */
export function eventState<State extends object>(player: Player, id: number): State {
  const own = states.get(player) ?? new Map<number, Body>();
  states.set(player, own);
  if (!own.has(id)) own.set(id, structuredClone(events.get(id)?.state ?? {}));
  return own.get(id) as State;
}

/** The records of all events as a player gets them. */
export function eventRecords(player: Player): Body[] {
  return [...events].map(([id, { atmp, seconds = WEEK }]) => {
    const left = Math.ceil((start - Date.now()) / 1000 + seconds);
    return { id, rs: Math.max(0, left), atmp, ...eventState(player, id) };
  });
}
