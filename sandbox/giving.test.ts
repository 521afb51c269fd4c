/*
 * Checks with a hand-made player that `findFor` passes over a pill once as many are held as can
 * still take effect.
 */
import { expect, test } from 'vitest';
import { EffectType } from '@/common/config/EffectType';
import { findFor } from './giving';
import type { Player } from './module';

test('chests bring other pills once the player holds as many as have an effect', () => {
  const held: Record<number, number> = {};
  const bag = { count: (id: number) => held[id] ?? 0 };
  const states: Record<string, object> = { avatar: { l: 11 }, pack: { bag, uses: { 1002: 15 }, eps: [] } };
  const pill = { effecttype: EffectType.MEDICINE, quality: 1 };
  const tables = {
    item_base: { 1001: pill, 1002: pill, 1003: pill },
    avatar_danexpand: { 1: { limit: 20, addnum: 5 } },
  };
  const player = { tables, stateOf: (name: string) => states[name] } as unknown as Player;
  const find = () => findFor(player)[0]!.k;
  expect(find()).toBe(1002);
  // 15 of 20 uses are gone, so 5 held pills cover the rest, and the search goes on to the realm
  // below.
  held[1002] = 5;
  expect(find()).toBe(1001);
  held[1001] = 20;
  expect(find()).toBe(1003);
});
