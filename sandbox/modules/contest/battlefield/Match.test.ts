/*
 * Plays whole games of `Match` on a fake clock, since a match reads `Date.now()` for its length,
 * its poison and its buffs. `play` advances the clock by a second, lets the given player act and
 * then moves the world, until a place is known. The tests check where a fighter revives and how
 * idle and busy players end up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { range } from '@sandbox/growth';
import { person } from '@sandbox/people';
import { BattlefieldItemType as Item, NONE } from '@/game/module/contest/battlefield/BattlefieldConst';
import { readCell } from '@/game/module/contest/battlefield/battlefieldRecords';
import { settings } from './content';
import { zoneAt } from './ground';
import { Match } from './Match';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Plays a game second by second, in which robots go for whom they see, as the client lets them. Tells his place. */
function play(act: (match: Match, second: number) => void): number {
  const match = new Match(77, { ...person(50), alias: 'S1' }, 0);
  match.enter();
  match.begin();
  // No duel comes in the first 40 seconds. Later a victory at second 50 allows the next at 76, a
  // defeat at 86.
  let peaceUntil = 40;
  for (let second = 1; match.place === undefined; second++) {
    vi.advanceTimersByTime(1000);
    act(match, second);
    match.roam();
    match.announcePoison();
    match.suffer();
    const own = readCell(match.own.st);
    const robot = match.fighters.find(({ aid, st }) => {
      const { x, y } = readCell(st);
      // Ids up to 4 are the robots; the factor 80 turns cells into the unit of `robotDistance`.
      return aid <= 4 && 80 * Math.hypot(x - own.x, y - own.y) < settings.robotDistance;
    });
    if (robot && second > peaceUntil) peaceUntil = second + (match.duel(robot) ? 25 : 35);
  }
  return match.place;
}

test('whoever loses a life goes on outside the poison, at the very end too', () => {
  const match = new Match(77, { ...person(50), alias: 'S1' }, 0);
  match.enter();
  match.begin();
  const poisoned: unknown[] = [];
  for (let second = 1; match.timeLeft > 0; second++) {
    vi.advanceTimersByTime(1000);
    match.announcePoison();
    // No object has uid 0, so this trap takes nothing off the map and only hurts.
    match.tread({ uid: 0 }, match.own);
    // With 1 health the next trap costs a life, and with three lives again the player never drops
    // out.
    Object.assign(match.own, { b: 3, hp: 1 });
    const { ps = [] } = match.picture;
    if (ps.includes(zoneAt(readCell(match.own.st)))) poisoned.push(second);
  }
  expect(poisoned).toEqual([]);
});

test('who does nothing is beaten early, and who collects wins', () => {
  const collect = (match: Match, second: number) => {
    // Equipment at seconds 20, 60, 100, and a skill at 40, 80, 120.
    const find = match.objects.find(({ t }) => t === (second % 40 ? Item.equip : Item.skill));
    if (find && second % 20 === 0) match.pick(find, NONE);
  };
  expect(Math.min(...range(1, 3).map(() => play(() => {})))).toBeGreaterThan(4);
  expect(range(1, 3).map(() => play(collect))).toEqual([1, 1, 1]);
});
