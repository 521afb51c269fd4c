/*
 * Follows one object through the pool: made, given back, handed out again and finally dropped by
 * clearing its class.
 */
import { expect, test } from 'vitest';
import { ObjectPool } from './ObjectPool';

class Tip {}

test('hands out what came back, each object to one user', () => {
  ObjectPool.register('Tip', () => new Tip());
  const tip = ObjectPool.pop<Tip>('Tip');
  expect(tip).toBeInstanceOf(Tip);
  // Giving back erases the object's origin, so a second return is refused like a stranger.
  expect([ObjectPool.push(tip), ObjectPool.push(tip), ObjectPool.push(new Tip())]).toEqual([
    true,
    false,
    false,
  ]);
  expect(ObjectPool.pop('Tip')).toBe(tip);
  expect(ObjectPool.pop('Tip')).not.toBe(tip);

  ObjectPool.push(tip);
  ObjectPool.clearClass('Tip');
  expect(ObjectPool.pop('Tip')).not.toBe(tip);
  expect(() => ObjectPool.pop('Unknown')).toThrow('Unknown');
});
