import { HomeActEnterType } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTemplate } from '@/common/activity/ActivityVo';
import { playsDaily, startsAhead } from './account/Accounts';
import { type Look, wishOf } from './art/look';
import { levelOf } from './levelOf';
import type { Body, Player, Reply, Row, SandboxModule } from './module';

/** A timed event that runs in the sandbox. */
export interface SandboxEvent {
  /** Its texts. */
  atmp: ActivityTemplate;
  /** How many seconds it runs from its start. One that runs for a year or more is always on at first. */
  seconds?: number;
  /** What a player begins it with, by the server's keys. */
  state?: Body | ((player: Player) => Body);
  /** What its records say of that state, where the server keeps it in another form. */
  tell?(state: Body, player: Player): Body;
  /** When it is over, the places of this board are rewarded by letter, by ranges such as "4-10". */
  ranking?: { board: number; prizes: Readonly<Record<string, string>> };
  /** What a player gets by letter when it is over, as "1001:5". */
  parting?(state: Body, player: Player): string;
  /** From where it is entered: its row of `entries_activity` without the id. Without one it stands in the list. */
  entrance?: Row;
  /** Gives it an icon, as in "fox amber": its own on the home screen, or in the hub that `entrance` enters. */
  icon?: Look;
  /** That icon on the home screen shows the time left. */
  countsDown?: boolean;
  /** It changes other screens, so it is off in tests and on the tour too, except in visits that have a `given`. */
  waitsForSwitch?: boolean | undefined;
}

const WEEK = 7 * 86_400;
const YEAR = 52 * WEEK;

/** What a server would run in an ordinary week, and from which level on. A beginner meets one after the other. */
const USUAL: Readonly<Record<number, number>> = {
  [ActivityIds.sevenDayLogin]: 1,
  [ActivityIds.REALM_AWD]: 3,
  [ActivityIds.FATE]: 6,
  [ActivityIds.FirstRechargeAct]: 11,
  [ActivityIds.OFFICIAL]: 13,
  [ActivityIds.XUNXIAN]: 16,
  [ActivityIds.GIFT_DAY]: 18,
  [ActivityIds.GIFT_WEEK]: 18,
  [ActivityIds.CONREBATEACT]: 20,
  [ActivityIds.CULREBATEACT]: 20,
  [ActivityIds.CBJingShi]: 22,
  [ActivityIds.MoonAct]: 24,
};

/** Those of them that only a beginner still meets in an ordinary week. */
const FOR_BEGINNERS: readonly number[] = [
  ActivityIds.sevenDayLogin,
  ActivityIds.FirstRechargeAct,
  ActivityIds.XUNXIAN,
];
const LAST_OF_BEGINNERS = 60;
let isOrdinaryWeek = false;

const events = new Map<number, SandboxEvent>();
const states = new WeakMap<Player, Map<number, Body>>();
const start = Date.now();
/** Since when each event that was switched runs; null for one that was switched off. */
const switched = new Map<number, number | null>();
/** The events that run for each player and are followed by letters. */
const followed = new WeakMap<Player, Set<number>>();
/** Events that run for one player whatever their switch says, and since when. */
const kept = new WeakMap<Player, Map<number, number>>();

/** Starts events, by their ids, and returns the tables that belong to them. */
export function runEvents(
  started: Readonly<Record<number, SandboxEvent>>,
): Record<string, Record<string, Row>> {
  const tables: Record<string, Record<string, Row>> = {};
  const add = (table: string, id: number, row: Row) => ((tables[table] ??= {})[id] = row);
  for (const [key, event] of Object.entries(started)) {
    const id = Number(key);
    const { icon, entrance, countsDown = false } = event;
    events.set(id, event);
    if (event.waitsForSwitch && !switched.has(id)) switched.set(id, null);
    add('sandbox_events', id, { id });
    const img = `hd_btn_event${id}_png`;
    const row: Row | undefined = icon
      ? { enter: id, group: 0, lv: 1, imm: 0, index: id, img, ...entrance }
      : entrance;
    if (row) add('entries_activity', id, { id, ...row, ...(id in USUAL && { lv: USUAL[id] }) });
    if (icon && row?.enter === id)
      add('entries_enter', id, {
        type: HomeActEnterType.one,
        jump: id,
        index: row.index,
        time: Number(countsDown),
      });
  }
  return tables;
}

/** The ids of the events that a module's file starts. */
export function eventsOf({ tables }: SandboxModule): number[] {
  return Object.keys(tables?.sandbox_events ?? {}).map(Number);
}

/** The picture of an event's `icon`. A hub writes the name under it by itself. */
export function eventIcon(id: string) {
  const { icon, atmp, entrance } = events.get(Number(id)) ?? {};
  return icon && { ...wishOf(icon), ...(!entrance?.enter && { text: atmp?.name }) };
}

/** What the server knows of a player in an event. Replies may change it. */
export function eventState<State extends object>(player: Player, id: number): State {
  const own = states.get(player) ?? new Map<number, Body>();
  states.set(player, own);
  if (!own.has(id)) {
    const { state = {} } = events.get(id) ?? {};
    own.set(id, typeof state === 'function' ? state(player) : structuredClone(state));
  }
  return own.get(id) as State;
}

/** Whether an event runs for a player. */
export function runsFor(player: Player, id: number): boolean {
  return secondsFor(player, id) !== undefined;
}

/** The records of all events that run, as a player gets them. */
export function eventRecords(player: Player): Body[] {
  return [...events.keys()].map((id) => recordOf(player, id)).filter((record) => record !== undefined);
}

/** An event that ran for the player when this was asked last and is over now, if letters follow it. */
export function endedEvent(player: Player) {
  const running = followed.get(player) ?? new Set<number>();
  followed.set(player, running);
  for (const [id, { atmp, ranking, parting }] of events) {
    if (!ranking && !parting) continue;
    if (secondsFor(player, id)) running.add(id);
    else if (running.delete(id))
      return { name: atmp.name ?? '', ranking, gift: parting?.(eventState(player, id), player) };
  }
  return undefined;
}

/** Every event, and whether it runs now. */
export function eventSwitches(): { id: number; name: string; isOn: boolean }[] {
  return [...events].map(([id, { atmp }]) => ({ id, name: atmp.name ?? '', isOn: Boolean(secondsLeft(id)) }));
}

/** The ids of those that are switched off. */
export function eventsAtRest(): number[] {
  return eventSwitches().flatMap(({ id, isOn }) => (isOn ? [] : [id]));
}

/** Switches off all but the usual events and those that never end. */
export function keepUsualEvents(): void {
  isOrdinaryWeek = true;
  for (const id of events.keys()) if (!isUsual(id)) switched.set(id, null);
}

/** Lets events run for one player, until somebody switches them. */
export function keepEvents(player: Player, ids: readonly number[]): void {
  kept.delete(player);
  const missing = ids.filter((id) => !secondsFor(player, id) || FOR_BEGINNERS.includes(id));
  kept.set(player, new Map(missing.map((id) => [id, Date.now()])));
}

/** Ends an event, and begins another run or takes it away. Returns what does it to a player, and tells him. */
export function switchEvent(id: number, isOn: boolean): (player: Player) => Reply['pushes'] {
  switched.set(id, isOn ? Date.now() : null);
  return (player) => {
    kept.get(player)?.delete(id);
    if (isOn) states.get(player)?.delete(id);
    const record = recordOf(player, id);
    const next = record ? { ACTIVITY_START_PUSH: record } : { ACTIVITY_REMOVE_PUSH: { id } };
    return { ACTIVITY_END_PUSH: { id }, ...next };
  };
}

function recordOf(player: Player, id: number): Body | undefined {
  const rs = secondsFor(player, id);
  const { atmp, tell = (state: Body) => state } = events.get(id) ?? {};
  return rs === undefined ? undefined : { id, rs, atmp, ...tell(eventState(player, id), player) };
}

/** The time that an event has left; nothing if it doesn't run for the player. New accounts and who plays daily always begin in an ordinary week. */
export function secondsFor(player: Player, id: number): number | undefined {
  const since = kept.get(player)?.get(id);
  const isChosen = switched.has(id) || since !== undefined;
  const isDaily = playsDaily(player.account.name);
  const isNew = !startsAhead(player.account.name);
  if (!isChosen && (isNew || isDaily) && !isUsual(id)) return undefined;
  if (
    !isChosen &&
    (isOrdinaryWeek || isDaily) &&
    FOR_BEGINNERS.includes(id) &&
    levelOf(player) > LAST_OF_BEGINNERS
  )
    return undefined;
  return secondsLeft(id, since);
}

const isUsual = (id: number) => id in USUAL || (events.get(id)?.seconds ?? WEEK) >= YEAR;

/** Nothing for an event that is switched off. */
function secondsLeft(id: number, since = switched.get(id)): number | undefined {
  const event = events.get(id);
  if (!event || since === null) return undefined;
  return Math.max(0, Math.ceil(((since ?? start) - Date.now()) / 1000 + (event.seconds ?? WEEK)));
}
