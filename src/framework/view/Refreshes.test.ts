/*
 * Checks that a change made while parts are drawn is put off by one frame and not lost.
 */
import { expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { noteRead } from '../module/hearing';
import { type Refresh, Refreshes } from './Refreshes';

test('a part that another one changes while it is drawn follows in the next frame, once', () => {
  clock.manual();
  const drawn: string[] = [];
  const price: Refresh<typeof screen> = () => {
    noteRead(1);
    drawn.push('price');
  };
  const bar: Refresh<typeof screen> = () => {
    noteRead(2);
    drawn.push('bar');
    // The first run ends with two entries. Bar's second drawing makes three, so price follows in
    // frame two and frame three draws nothing.
    if (drawn.length > 2) refreshes.changed(1);
  };
  const screen = { isShow: () => true };
  const refreshes = new Refreshes(screen, [price, bar]);
  refreshes.run();
  refreshes.changed(2);
  for (let frames = 0; frames < 3; frames++) clock.frame();
  expect(drawn).toEqual(['price', 'bar', 'bar', 'price']);
});
