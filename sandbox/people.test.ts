import { expect, test } from 'vitest';
import { gainFrom, powerAt } from './levelOf';
import type { Player } from './module';
import { beats, PEOPLE, person, powerOfRole } from './people';

test('the others keep their combat power, so that a player who grows passes one after the other', () => {
  const role = { l: 1, s: 0 };
  const player = { aid: 1, stateOf: () => role } as unknown as Player;
  const people = Array.from({ length: PEOPLE }, (_, index) => person(index).aid);
  const powers = () => people.map((aid) => powerOfRole(aid, player));
  const before = powers();
  const beaten = [1, 39, 137].map((level) => {
    role.s = powerAt(level);
    return people.filter((aid) => beats(player, aid)).length;
  });
  expect(beaten).toEqual([36, 53, 96]);
  expect(powers()).toEqual(before);
  expect(before).toEqual(before.toSorted((one, other) => other - one));
});

test.each([
  [26, 0.05],
  [86, 0.05],
  [135, 0.05],
  [90, 0.15],
])('a breakthrough from level %i is felt', (level, share) => {
  expect(gainFrom(level) / powerAt(level)).toBeGreaterThan(share);
});
