/*
 * Checks the range of the message ids and how functionIds hands out numbers across modules.
 */
import { expect, test } from 'vitest';
import { functionIds } from './functionIds';
import { ProtoType } from './ProtoType';

test('message ids fit into the frame header', () => {
  // Int16Array wraps what is outside -32768 to 32767: 40000 would come back as -25536 and be
  // listed.
  expect(Object.values(ProtoType).filter((id) => id !== new Int16Array([id])[0])).toEqual([]);
});

test('a function id is its message, or a number that no other module has', () => {
  const arena = functionIds(['COMPETITIVE_LOAD_REQ', 'OPEN_VIEW', 'toString']);
  const shop = functionIds(['OPEN_VIEW']);
  expect(arena.COMPETITIVE_LOAD_REQ).toBe(ProtoType.COMPETITIVE_LOAD_REQ);
  expect(arena.OPEN_VIEW).toBeGreaterThanOrEqual(100_000);
  // Messages are looked up in a Map, so the inherited toString isn't found there and takes the
  // next number.
  expect(arena.toString).toBe(arena.OPEN_VIEW + 1);
  expect(shop.OPEN_VIEW).toBe(arena.OPEN_VIEW + 2);
});
