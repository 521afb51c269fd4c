/*
 * Sets the fixed strengths and looks of the other players against a player made of plain objects.
 * `person` gives each other player by index, and `stateOf` hands back the same objects on every
 * call, so a test changes the player by writing to them. The rest checks how much power a
 * breakthrough gains and that no two faces are drawn alike.
 */
import { expect, test } from 'vitest';
import { pictureOf } from './art/pictures';
import { gainFrom, powerAt } from './levelOf';
import type { Player } from './module';
import figures from './modules/common/common-figures';
import { beats, ownLook, PEOPLE, person, powerOfRole } from './people';

test('the others keep their combat power, so that a player who grows passes one after the other', () => {
  const role = { l: 1, s: 0 };
  const player = { aid: 1, stateOf: () => role } as unknown as Player;
  const people = Array.from({ length: PEOPLE }, (_, index) => person(index).aid);
  const powers = () => people.map((aid) => powerOfRole(aid, player));
  const before = powers();
  // At level 1 the persons from index 64 on are weaker: 100 - 64 = 36. At 39 the limit is 2.25 *
  // (63.5 - index) < 39, so index 47 is the first and 53 are beaten. At 137 index 3 would fall
  // too, but its factor of 1.4 keeps it ahead.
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

test('on maps everybody flies in the cloak of his own dress, on his own sword', () => {
  const pictureOf = (yj?: number) => figures.tables?.skin_skin?.[yj!]?.picture;
  const states = { avatar: { ge: 1 }, fashion: { worn: { cw: 27 } }, sword: { war: 2, hs: 0 } };
  const tables = { sword_base: { 2: { model: 2002 } } };
  const player = { tables, stateOf: (name: keyof typeof states) => states[name] } as unknown as Player;
  expect(pictureOf(ownLook(player).yj)).toBe('yj_chi_2_14');
  // With neither `war` nor `hs` naming a sword, `ownLook` falls back on the first of `swordSkins`,
  // while the dress stays 27.
  states.sword.war = 0;
  expect(pictureOf(ownLook(player).yj)).toBe('yj_qing_1_14');
  const others = Array.from({ length: PEOPLE }, (_, index) => pictureOf(person(index).yj));
  expect(others).not.toContain(undefined);
  expect(new Set(others).size).toBeGreaterThan(10);
});

test('who makes his face can tell each choice from all others', () => {
  const choices = Object.values(figures.tables?.avatar_face ?? {}).map(({ icon }) => String(icon));
  const seen = new Set(choices.map((icon) => pictureOf(icon).body()));
  expect(choices).not.toHaveLength(0);
  expect(seen.size).toBe(choices.length);
});
