/*
 * Checks how rules by name and by pattern combine into one wish, how an unknown icon is reported,
 * and which actions the clip of a pictogram holds.
 */
import { expect, test } from 'vitest';
import { assetOf, subjectOf } from './assets';
import { checkIcons, Wishes } from './Wishes';

const wishes = new Wishes({
  'pet_*_png': { icon: ['fox', 'tiger', 'turtle'], tone: 'amber' },
  'pet_skill_*_png': (number) => (number === '9' ? undefined : { kind: 'skill', text: number }),
  pet_2_png: { tone: 'red' },
  fb_tower: { icon: 'pagoda' },
});

// A list is counted from 1 and wraps: 6 gives (6 - 1) % 3 = 2, the turtle. For `pet_skill_9_png`
// the longer pattern answers undefined, so `pet_*_png` takes over and finds the 9 in `skill_9`,
// which again gives entry 2.
test.each([
  ['pet_1_png', { icon: 'fox', tone: 'amber' }],
  ['pet_2_png', { icon: 'tiger', tone: 'red' }],
  ['pet_6_png', { icon: 'turtle', tone: 'amber' }],
  ['pet_skill_4_png', { kind: 'skill', text: '4' }],
  ['pet_skill_9_png', { icon: 'turtle', tone: 'amber' }],
  ['my_pet_1_png', {}],
])('%s is wished as %o', (name, wish) => {
  expect(wishes.of(name)).toEqual(wish);
});

test('an unknown icon names its file and the nearest names', () => {
  expect(() => checkIcons({ a_png: { icon: ['fox', 'lanterns'] } }, 'pet.ts')).toThrow(
    /a_png in pet.ts: there is no icon "lanterns"; nearest: lantern,/,
  );
});

test.each([
  ['fb_tower_json', ['stand', 'attack']],
  ['fb_tower_attack_json', ['attack1', 'attack2', 'attacked', 'die']],
])('the clip %s of a pictogram plays %s', (name, actions) => {
  const { content, lacks } = assetOf(name, wishes.of(subjectOf(name)))!;
  expect(Object.keys(JSON.parse(String(content)).animations)).toEqual(expect.arrayContaining(actions));
  expect(lacks).toBeUndefined();
});
