/*
 * Checks that a draw panel, shown anew while a draw is running, holds back the progress made but
 * lets claims through. The request never resolves, so the draw stays busy throughout.
 */
import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import type { ArenaBoxView } from '../boxes/ArenaBoxView';
import { holdings } from '../item/holdings';
import { type DrawContent, DrawPanel } from './DrawPanel';
import { perDraw } from './drawPrice';

test('an effect keeps back what the draw has brought, not what is claimed meanwhile', async () => {
  vi.spyOn(holdings.bag, 'grids').mockReturnValue(5);
  const panel = commonStage().addChild(new DrawPanel());
  const content = (reached: number, claimed: number[]): DrawContent => ({
    hero: '',
    rules: { event: undefined, price: perDraw({ k: 1, v: 0 }), send: () => new Promise(() => {}) },
    stages: {
      reached,
      boxes: [10, 20].map((num) => ({ num, reward: [], isReceive: claimed.includes(num) })),
    },
  });
  const shown = () => [
    panel.stageBar.bar.value,
    ...(panel.stageBar.boxesGp.children as ArenaBoxView[]).map(({ data }) => [data.isOpen, data.isReceive]),
  ];
  panel.show(content(10, []));
  panel.draw.start(1);
  expect(panel.draw.isBusy).toBe(true);
  panel.show(content(20, [10]));
  // The second content says 20 is reached and 10 claimed: box 10 turns to received, while box 20
  // stays shut until the draw is over.
  expect(shown()).toEqual([1, [false, true], [false, false]]);
});
