import { afterEach, expect, test, vi } from 'vitest';
import { Bag } from '@sandbox/Bag';
import type { Player } from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import freegifts from './freegifts';

afterEach(() => vi.useRealTimers());

test('the online gift comes by letter to who is there at its time, and the next round is told', () => {
  const today = new Date();
  vi.useFakeTimers({ toFake: ['Date'] });
  const known = { l: 5, box: [] };
  const player = { account: { name: 'baihe' }, stateOf: () => known } as unknown as Player;
  const at = (day: number, hour: number, minute: number) => {
    const date = today.getDate() + day;
    vi.setSystemTime(new Date(today.getFullYear(), today.getMonth(), date, hour, minute));
    const { ACTIVITY_REFRESH_PUSH: round, MAIL_PUSH: letter } = freegifts.beat!({}, player) ?? {};
    return [round, Boolean(letter)];
  };
  const told = (r: number, s: number) => expect.objectContaining({ r, s });
  expect(at(0, 12, 29)).toEqual([undefined, false]);
  expect(at(0, 12, 30)).toEqual([told(2, 1), true]);
  expect(at(0, 12, 31)).toEqual([undefined, false]);
  // He was away at eight.
  expect(at(0, 23, 0)).toEqual([told(1, 0), false]);
  expect(at(1, 0, 0)).toEqual([told(1, 1), false]);
});

test('a better fortune brings more, also after a breakthrough to a level that takes less', () => {
  const role = { l: 10 };
  const states: Record<string, object> = { avatar: role, pack: { bag: new Bag(() => role) } };
  const tables = { cultivation_boundary: { 10: { reqexp: 9000 }, 11: { reqexp: 3500 } } };
  const account = { name: 'beginner' };
  const player = { account, tables, stateOf: (name: string) => states[name] } as unknown as Player;
  const state = freegifts.state!(player);
  type Draw = (request: object, state: unknown, player: Player) => { body: { ty: number; ob: ItemPair[] } };
  const drawn = (request: 'ACT_FORTUNE_BEG_REQ' | 'ACT_FORTUNE_AGAIN_REQ') => {
    const { ty, ob } = (freegifts.replies![request] as Draw)({}, state, player).body;
    return { ty, exp: ob.find(({ k }) => k === ItemIds.exp)!.v };
  };
  const first = drawn('ACT_FORTUNE_BEG_REQ');
  role.l = 11;
  const second = drawn('ACT_FORTUNE_AGAIN_REQ');
  expect(second.ty).toBeLessThan(first.ty);
  expect(second.exp).toBeGreaterThan(first.exp);
});
