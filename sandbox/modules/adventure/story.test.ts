/*
 * Takes one new player up through nine levels on a mocked clock, answering wherever a choice is
 * open, then looks at the letters in his mailbox.
 */
import { expect, test, vi } from 'vitest';
import { Accounts } from '@sandbox/account/Accounts';
import { readContent } from '@sandbox/content';
import { World } from '@sandbox/game/World';
import type { Mail } from '@/game/module/social/mail/Mail';

test('the tale of the leaf goes on with the realm of a new player, who gets a letter after each part', async () => {
  const { modules, tables } = await readContent();
  const world = new World(modules, tables);
  const player = world.player(new Accounts().signIn('leaf'), 1);
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  /** Answers, if there is a choice, after two minutes at this level; two more bring the rest of the tale. */
  const answerAt = (level: number) => {
    const pass = () => {
      // Steps of 2000 are longer than the pause between lines, and 120_000 outlasts the rest
      // between two tales.
      for (const end = now + 120_000; now < end; now += 2000) world.beat(player);
    };
    player.stateOf<{ l: number }>('avatar').l = level;
    pass();
    const reply = world.answer('STORY_SELECT_REQ', { index: 1 }, player);
    pass();
    return reply?.state === undefined;
  };
  // The order matters, as each call moves level and clock on. No new tale opens at 4, 9, 20 or 30.
  expect([1, 4, 5, 9, 10, 15, 20, 21, 30].filter(answerAt)).toEqual([1, 5, 10, 15, 21]);
  const { box } = player.stateOf<{ box: Mail[] }>('mail');
  const letters = box.filter(({ cn }) => cn === '青云长老来信{0}').map(({ title }) => title);
  expect(letters).toEqual(['第三响', '潭边拾得', '一壶茶', '路上的干粮', '几枚丹药']);
});
