import { expect, test } from 'vitest';
import { waveOf } from './RecordTips';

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
