/*
 * Checks that BaseClass keeps one instance for each concrete class, so a subclass gets its own
 * even when its parent class already has one.
 */
import { expect, test } from 'vitest';
import { BaseClass } from './BaseClass';

class Counter extends BaseClass {
  constructor(readonly start: number) {
    super();
  }
}

class OtherCounter extends Counter {}

test('each class has one instance, made with the arguments of the first call', () => {
  const counter = Counter.getInstance(3);
  expect(counter.start).toBe(3);
  expect(Counter.getInstance()).toBe(counter);
  expect(OtherCounter.getInstance(4)).not.toBe(counter);
  expect(OtherCounter.getInstance(5).start).toBe(4);
});
