/*
 * Checks how a wave is chosen, then plays two minutes of waves on a hand-driven clock to see that
 * tips neither pile up nor outlast a stop.
 */
import '@test/theme';
import { expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { RecordTips, waveOf } from './RecordTips';

// Twelve new records stay twelve, since ten only limits the filling up. One other record makes one
// tip, not ten repeats.
test.each([
  [0, 0, 0],
  [0, 1, 1],
  [2, 3, 5],
  [0, 25, 10],
  [12, 25, 12],
])('%i new records and %i others make a wave of %i, none twice in a row', (queued, held, length) => {
  const named = (name: string, count: number) => Array.from({ length: count }, (_, index) => name + index);
  const wave = waveOf(named('new', queued), named('old', held));
  expect(wave).toHaveLength(length);
  expect(wave.slice(0, queued)).toEqual(named('new', queued));
  expect(wave.filter((record, index) => record === wave[index - 1])).toEqual([]);
});

test('however much is drawn, the tips of one wave set off before those of the next come', () => {
  clock.manual();
  const group = new Group();
  // With no other records to fill up from, a wave holds only queued ones, at most 20, which set
  // off over 40 seconds.
  const tips = new RecordTips(group, () => []);
  tips.start();
  for (let second = 0; second < 120; second++) {
    tips.add([1, 2].map((v) => ({ n: `n${second}`, ob: { k: 1, v } })));
    clock.advance(1000);
  }
  // Those of a wave that wait, and those before them that are still crossing.
  expect(group.children.length).toBeLessThanOrEqual(25);
  expect(group.children.length).toBeGreaterThan(0);
  // Waiting tips must go as well as crossing ones.
  tips.stop();
  expect(group.children).toHaveLength(0);
  clock.system();
});
