/*
 * Runs a schedule tick by tick against hand-made slots and compares which creatures come out, and
 * when.
 */
import { expect, test } from 'vitest';
import { MoleSchedule, type MoleSlot } from './MoleSchedule';

/**
 * With a `weight` of 1 the draw is certain: a `hamsterweight` of 1 gives a hamster, 0 a maroon.
 */
const slot = (start: number, end: number, refresh: number, hamsterweight = 1): MoleSlot => ({
  start,
  end,
  refresh,
  hamsterweight,
  weight: 1,
  stand: 1000,
});

function creatures(slots: MoleSlot[], ticks: number): string[] {
  const schedule = new MoleSchedule(slots);
  return Array.from({ length: ticks }, (_, place) => place + 1).flatMap((tick) => {
    const creature = schedule.due(tick);
    if (creature) schedule.plan(tick);
    return creature ? `${tick} ${creature.kind}` : [];
  });
}

// In the first case tick 10 still belongs to the first slot, as both ends count, so the next gap
// is 10. At tick 20 the second slot gives a gap of 5 and a maroon.
test.each([
  [
    'kind and gap come from the slot in which the one before came out',
    [slot(0, 10, 10), slot(10, 40, 5, 0)],
    25,
    ['10 hamster', '20 hamster', '25 maroon'],
  ],
  [
    'beyond all slots the last one comes at every tick',
    [slot(0, 3, 4)],
    6,
    ['4 hamster', '5 hamster', '6 hamster'],
  ],
  ['none comes before a slot has covered a tick', [slot(5, 40, 3)], 11, ['8 hamster', '11 hamster']],
])('%s', (_name, slots, ticks, expected) => {
  expect(creatures(slots, ticks)).toEqual(expected);
});
