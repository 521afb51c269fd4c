/*
 * Feeds an `ArenaModel` with pieces of server data and checks what it keeps: bounded lists, news
 * sorted by kind and a countdown. Each test gets a fresh model, and the clock is set by hand so
 * that seconds pass only when a test says so. The small tables decide which news is of fights and
 * which box counts.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { ArenaConfig } from './ArenaConfig';
import { ArenaModel } from './ArenaModel';

let model: ArenaModel;

beforeEach(() => {
  clock.manual();
  ArenaConfig.initConfig({
    competitive_text: { 1: { type: 1, content: '' }, 2: { type: 2, content: '' } },
    competitive_tribute: {
      1: { num: 5, reward: '1:2' },
      2: { num: 5, reward: '3:4' },
      3: { num: 9, reward: '1:1' },
    },
  });
  model = new ArenaModel();
});

const fights = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ s: first + index }));
const scores = () => model.records.map(({ s }) => s);

test('the newest twenty fights are kept, and a load begins anew', () => {
  model.updateData({ records: fights(1, 25) }, { replace: true });
  // Newest first: of 1 to 25 the last twenty stay, from 25 down to 6. A single record may come
  // without a list, and 26 then pushes out 6.
  expect([scores().length, scores()[0], scores().at(-1)]).toEqual([20, 25, 6]);
  model.updateData({ records: { s: 26 } });
  expect([scores().length, scores()[0], scores().at(-1)]).toEqual([20, 26, 7]);
  model.updateData({ records: fights(1, 2) }, { replace: true });
  expect(scores()).toEqual([2, 1]);
});

test('news of fights and of tributes are kept apart', () => {
  const news = (tid: number) => ({ tid, fills: [] });
  model.updateData({ msgs: [news(1), news(2), news(1)] });
  // With the one above that makes 31 tributes, cut to 20, while the two fights stay untouched.
  for (let count = 0; count < 30; count++) model.updateData({ msgs: [news(2)] });
  expect([model.msgs.length, model.tributeMsgs.length]).toEqual([2, 20]);
});

test('a countdown goes on where the server says nothing of it, or 0', () => {
  model.updateData({ injury: 30, cn: 2 });
  clock.advance(10_000);
  model.updateData({ injury: 0, cn: null });
  model.updateData({});
  expect([model.injury.seconds(), model.cn]).toEqual([20, 2]);
});

// The rows 1 and 2 both ask for 5, and the reward of row 2 must not appear.
test('of two boxes at one threshold the first one counts', () => {
  expect(ArenaConfig.boxes).toEqual([
    { num: 5, reward: [{ k: 1, v: 2 }] },
    { num: 9, reward: [{ k: 1, v: 1 }] },
  ]);
});
