/*
 * Checks how clan records are merged and what is worked out from them: assistants, pending
 * results, due timers, gathered aura and the choice of disciples. The cases build their own
 * objects from small partial records, while all of them lean on the configuration loaded once at
 * the top, so a change to those tables can shift the expected numbers.
 */
import { expect, test, vi } from 'vitest';
import { tables } from '@sandbox/modules/estate/clan/tables';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ClanConfig } from './ClanConfig';
import { ClanVo, type TaskRecord, type TravelRecord } from './ClanVo';
import { DiscipleVo } from './DiscipleVo';
import { DTravelVo } from './DTravelVo';
import { Journey } from './door/Journey';
import { DiscipleChoice } from './picker/DiscipleChoice';
import { auraGained, auraRate } from './raising/aura';
import { settleDue } from './settleDue';

// The shared tables are used as they are, except that clan_travel is replaced by a single row.
ClanConfig.initConfig({ ...tables, clan_travel: { 1: { id: 1, time: 4 } } });

const clanOf = (record: object) => new ClanVo().updateData(record);
/** Two of force, one of charm. */
const d = [
  { uid: 'a', tid: 1 },
  { uid: 'b', tid: 2 },
  { uid: 'c', tid: 5 },
];

test('disciples are merged, tasks are replaced', () => {
  const clan = clanOf({ d, ts: [{ uid: 't', id: 1 }] }).updateData({ d: [{ uid: 'a', p: 3 }] });
  expect([clan.d.size, clan.ts.size, clan.getDiscipleByPos(3)?.uid]).toEqual([3, 1, 'a']);
  // An explicit null takes the disciple out of his position, whereas a field left out would keep
  // it; the empty list of tasks clears them all.
  clan.updateData({ ts: [], d: [{ uid: 'a', p: null as never }] });
  expect([clan.ts.size, clan.getDiscipleByPos(3)]).toEqual([0, undefined]);
});

test('news of who was dismissed, and of a task or travel that was claimed meanwhile, bring none of them back', () => {
  const clan = clanOf({});
  // None of the three is known to the clan, so the updates must not create entries.
  clan.updateDisciple({ uid: 'a', hp: 80 });
  clan.updateTask({ uid: 't', h: true } as TaskRecord);
  clan.updateTravel({ id: 1, h: true } as TravelRecord);
  expect([clan.d.size, clan.ts.size, clan.trs.size]).toEqual([0, 0, 0]);
});

test('who comes home hurt has as much to tell as before', () => {
  const travel = new DTravelVo().updateData({ id: 1, uid: 'a', el: 0, nids: [1, 2, 3, 2, 3] });
  // Only hp differs between the two journeys, and all five note ids are expected either way.
  const notesFor = (hp: number) => new Journey(travel, new DiscipleVo(1).updateData({ hp })).notesDue;
  expect([notesFor(100), notesFor(40)]).toEqual([5, 5]);
});

// In the first row 'c' takes the place of 'a', while 'gone', who is not among the clan's
// disciples, keeps his. The second adds at the end, and the third removes.
test.each([
  [['gone', 'a', 'b'], 'c', false, ['gone', 'c', 'b']],
  [['a'], 'b', false, ['a', 'b']],
  [['a', 'b'], 'a', true, ['b']],
])('the assistants %j with %s (removed: %s)', (asis, uid, isRemoved, expected) => {
  expect(clanOf({ d, asis }).assistantsWith(uid, isRemoved)).toEqual(expected);
});

test('a multiplier without a time and results of nothing are dropped', () => {
  const disciple = new DiscipleVo(5).updateData({ r: 2, uw: 0, uh: 3, um: 0 });
  // One result other than 0 is enough to be pending, and the zeros beside it stay as numbers.
  expect([disciple.r, disciple.uw, disciple.hasPending]).toEqual([0, 0, true]);
  // Once the last one turns 0 as well, nothing is pending and the whole set becomes undefined.
  expect(disciple.updateData({ uh: 0 }).uw).toBeUndefined();
});

test('who comes without levels of gathering and awakening begins with the first', () => {
  const { auraRow, awakeRow } = new DiscipleVo(5).updateData({ uid: 'a' });
  expect([auraRow?.limit, awakeRow?.num]).toEqual([100, 2]);
});

test('attributes grow by level, type and quality, and by talents', () => {
  // The sum is 60 + 45 + 30 = 135, with the factor 1.5 applied to the growth by level alone.
  expect(new DiscipleVo(5).previewAt(3).f).toBe(60 + 3 * 10 * 1.5 + 30);
});

test('of each kind of timer the first that has run out is due', () => {
  // Each kind mixes entries to pass over with one that is due: timer 1 still runs, room 0 names an
  // unknown disciple, 'offered' has no team and 'settled' is already marked h. The only travel is
  // still under way.
  const clan = clanOf({
    d,
    tis: { 1: 5000, 2: 0, 3: 0 },
    ss: [
      { id: 0, uid: 'gone' },
      { id: 1, uid: 'a' },
    ],
    ts: [
      { uid: 'offered', id: 1 },
      { uid: 'settled', id: 1, ds: ['b'], h: true },
      { uid: 'over', id: 1, ds: ['c'] },
    ],
    trs: [{ id: 4, uid: 'b', el: 9000 }],
  });
  const ask = vi.fn();
  settleDue(clan, 0, ask);
  // Timer 3 has run out too, but only the first of its kind is asked for; the travel brings no
  // request.
  expect(ask.mock.calls).toEqual([
    [ProtoType.CLAN_BUILDEND_REQ, 2],
    [ProtoType.CLAN_EXERCISEREWARD_REQ, 1],
    [ProtoType.CLAN_TASKHURT_REQ, 'over'],
  ]);
});

test('a gathering counts the levels that it crosses', () => {
  const at = (jllv: number, lq: number) => new DiscipleVo(1).updateData({ jllv, lq });
  // The aura itself falls from 90 to 5, a change of -85; the limits of the levels crossed add 100
  // and 200, which makes 215.
  expect(auraGained(at(0, 90), at(2, 5))).toBe(10 + 200 + 5);
  // The bounds of a section are inclusive, so 50 falls into the second and 0.07 becomes 7 percent;
  // 500 lies beyond both and gives 0.
  expect([50, 500].map((aura) => auraRate('0,49:0.01;50,199:0.07', aura))).toEqual([7, 0]);
});

test('a choice keeps the order of the picks, and follows who is offered', () => {
  const clan = clanOf({ d });
  const team = new DiscipleChoice({ offered: () => clan.disciples, size: 2, chosen: ['c'] });
  const one = new DiscipleChoice({ offered: () => clan.disciples, needsOne: true, chosen: ['c'] });
  // With 'c' already chosen and room for two, 'a' still fits and 'b' is refused.
  expect(clan.disciples.slice(0, 2).map((disciple) => team.pick(disciple))).toEqual([true, false]);
  expect(team.uids).toEqual(['c', 'a']);
  clan.d.delete('c');
  // The team merely loses 'c', while the choice that needs one falls back to the first who is
  // offered.
  expect([team.uids, one.uids]).toEqual([['a'], ['a']]);
});
