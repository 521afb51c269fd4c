import { afterEach, expect, test, vi } from 'vitest';
import { Bag } from '@sandbox/Bag';
import { eventRecords } from '@sandbox/events';
import type { Player, Reply } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import blindBox from './blindBox';

afterEach(() => vi.restoreAllMocks());

test('blind boxes bring their prizes as often as their odds say', () => {
  const role = { l: 10 };
  const bag = new Bag(() => role);
  const states: Record<string, object> = { avatar: role, fashion: { worn: {} }, pack: { bag }, sword: {} };
  const stateOf = (name: string) => states[name];
  const player = { account: { name: 'baihe' }, tables: {}, stateOf } as unknown as Player;
  bag.give([{ k: ItemIds.gold, v: 1e6 }]);
  const box = eventRecords(player).find(({ id }) => id === ActivityIds.SurpriseBlindBox)!;
  const pool = (box.atmp as { reward: string }).reward.split('#')[0]!;
  const told = Object.fromEntries(
    [...pool.matchAll(/(\d+):\d+&(\d+)/g)].map(([, k, odds]) => [k, Number(odds)]),
  );

  const draw = blindBox.replies!.BLINDBOX_DRAW_REQ as (...asked: unknown[]) => Reply;
  const drawn: Record<string, number> = {};
  const random = vi.spyOn(Math, 'random');
  for (let lot = 0; lot < 100; lot++) {
    random.mockReturnValue((lot + 0.5) / 100);
    const { ob } = draw({ pid: 1, num: 1 }, {}, player).body as { ob: ItemPair[] };
    drawn[ob[0]!.k] = (drawn[ob[0]!.k] ?? 0) + 1;
  }
  expect(drawn).toEqual(told);
});
