/*
 * Taps every mark of a `LuckyBar` and checks which taps claim, which open the item's details and
 * which do nothing.
 */
import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { holdings } from '@/common/item/holdings';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import './components';
import { LuckyBar } from './LuckyBar';

test('a reward is claimed once it is reached, and told about before; what is claimed does nothing', () => {
  vi.spyOn(holdings.bag, 'grids').mockReturnValue(5);
  const opened = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  const claim = vi.fn();
  const bar = commonStage().addChild(new LuckyBar());
  const rewards = [20, 60, 100].map((t, place) => ({ t, reward: { k: place + 1, v: 10 } }));
  // Each reward takes another path: 20 is claimed, 60 is just reached and 100 is still ahead. The
  // claimed one is given as text, so it must match the number 20.
  bar.show({ rewards, maximum: 100, reached: 60, claimed: ['20'], claim });
  // The two hidden marks are tapped as well, and do nothing for want of a reward.
  for (const mark of bar.marks) mark.emit('pointertap', undefined as never);
  expect(bar.marks.map(({ visible }) => visible)).toEqual([true, true, true, false, false]);
  expect(claim.mock.calls).toEqual([[60]]);
  expect(opened.mock.calls).toEqual([[ViewConst.ItemDetail, { k: 3, v: 10 }]]);
});
