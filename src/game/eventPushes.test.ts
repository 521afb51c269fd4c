/*
 * Checks what the pushes that start, reset and end an event do to the state the client holds. A
 * push that repeats or names only a part must leave the rest alone, one that brings a field empty
 * must empty it, and an end followed by a start must clear what the player had. Each test compares
 * the held state before and after, all with one client.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ProtoType } from '@/framework/ids/ProtoType';

const { ACTIVITY_START_PUSH, ACTIVITY_RESET_PUSH, ACTIVITY_END_PUSH } = ProtoType;
const playground = new Playground();
let client: Client;
let events: typeof import('@/common/activity/ActivityUtil').ActivityUtil;

beforeAll(async () => {
  client = await playground.enter('chuguan');
  ({ ActivityUtil: events } = await import('@/common/activity/ActivityUtil'));
});
afterAll(() => playground.close());

test('an event that runs loses nothing when it is started or reset', () => {
  const running = events.getExisting();
  // Written out as text, so that a change made in place can't alter the earlier copy as well.
  const held = () =>
    running.map(({ id, actData, state, own, texts }) =>
      JSON.stringify({ id, time: actData?.time, state, own, texts }),
    );
  const before = held();
  // Some count something else under the key of this moment.
  const list = running.map(({ id }) => ({ id, rt: 1_800_000_000_000 }));
  // A start push is one record, while a reset push holds a list of them.
  for (const record of list) client.tell(ACTIVITY_START_PUSH, record);
  client.tell(ACTIVITY_RESET_PUSH, { list });
  expect(held()).toEqual(before);
});

const TASKS = [
  { id: 1, t: 1, p: 3, f: 1, g: 0 },
  { id: 2, t: 1, p: 0, f: 0, g: 0 },
];
const [DONE, OPEN] = TASKS;

// The columns are the event, the field in which the client holds the entries, the start that fills
// it and the reset that names some. The keys may differ: for QQSpring, `missions` fills `taskMap`
// and `um` changes it. The named entry is the same as the one held, so the whole field must stay
// equal.
test.each([
  ['TwoYear', 'ms', { ms: TASKS }, { um: [OPEN] }],
  ['Anniversary', 'missions', { missions: TASKS }, { um: [OPEN] }],
  ['QQSpring', 'taskMap', { missions: TASKS }, { um: [OPEN] }],
  ['QQSpring', 'earnings', { takes: [{ u: 1 }, { u: 2 }] }, { ut: [{ u: 2 }] }],
  ['TwoYear', 'ms', { ms: TASKS }, { um: [] }],
  ['AuctionAct', 'a', { a: [{ id: 1 }, { id: 2 }] }, { ua: { id: 2 } }],
  ['AuctionAct', 'a', { a: [{ id: 1 }, { id: 2 }] }, { ua: [] }],
  ['Khactivity', 'miss', { miss: TASKS }, { miss: [OPEN] }],
  ['XyfwAct', 'ms', { ms: { 1: DONE, 2: OPEN } }, { ms: { 2: OPEN } }],
  ['MoonAct', 'tasks', { dm: TASKS }, { dm: [OPEN] }],
  ['MoonAct', 'tasks', { dm: TASKS }, { dm: [] }],
] as const)('a reset of %s that names one of its %s or none leaves the others', (name, field, all, one) => {
  const id = ActivityIds[name];
  client.tell(ACTIVITY_START_PUSH, { id, rs: 3600, ...all });
  const event = events.getActivityModelById(id)!;
  // The field may be in the state or in the event's own part, which wins if both have it.
  const held = () => structuredClone({ ...event.state, ...(event.own as object) }[field]);
  const before = held();
  // With a single entry there would be no others to lose.
  expect(Object.values(before as object).length).toBeGreaterThan(1);
  client.tell(ACTIVITY_RESET_PUSH, { list: [{ id, ...one }] });
  expect(held()).toEqual(before);
});

// Here the reset brings the field under its own key, where empty means that nothing is left,
// unlike an empty list of changes such as `um`.
test.each([
  ['AuctionAct', 'a', [{ id: 1 }], []],
  ['XyfwAct', 'ms', { 1: DONE }, {}],
  ['Khactivity', 'miss', [DONE], []],
  ['TwoYear', 'ms', [DONE], []],
  ['WishSpring', 'missions', [DONE], []],
  ['XhmbAct', 'cBuy', { 0: 1 }, {}],
] as const)('%s has none of its %s once a start or a reset brings them empty', (name, field, some, none) => {
  const id = ActivityIds[name];
  const left = [ACTIVITY_START_PUSH, ACTIVITY_RESET_PUSH].map((push) => {
    // Filled again for each of the two pushes, as the first round has just emptied it.
    client.tell(ACTIVITY_START_PUSH, { id, rs: 3600, [field]: some });
    const record = { id, [field]: none };
    client.tell(push, push === ACTIVITY_RESET_PUSH ? { list: [record] } : record);
    // Counts the entries of lists and of objects alike.
    return Object.keys((events.getActivityModelById(id)!.state as Record<string, object>)[field]!);
  });
  expect(left).toEqual([[], []]);
});

test('after its end an event starts without anything that the player had in it, but for his cards', () => {
  const kept = events.getExisting().filter(({ id, record, state }) => {
    client.tell(ACTIVITY_END_PUSH, { id });
    client.tell(ACTIVITY_START_PUSH, { id });
    // The record's own state is the measure of a fresh start. The id would differ from it, and as
    // undefined it drops out of the text.
    return JSON.stringify({ ...state, id: undefined }) !== JSON.stringify({ ...record.state });
  });
  // The state of one wheel also holds what its texts say.
  expect(kept.map(({ record }) => record.name)).toEqual(['OfficialAct', 'FireDialAct']);
});
