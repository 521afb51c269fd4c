import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { layOutNow } from '@/engine/ui/Box';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { ArenaBoxView } from './ArenaBoxView';
import { BoxBar } from './BoxBar';

test('boxes stand along the bar where they open', () => {
  const bar = commonStage().addChild(new BoxBar());
  bar.width = 600;
  const box = (num: number, isReceive = false) => ({ num, isReceive, reward: [] });
  const boxes = () => bar.boxesGp.children as ArenaBoxView[];
  bar.show([box(10, true), box(20), box(30)], 20);
  layOutNow();
  const half = boxes()[0]!.width / 2;
  expect(boxes().map(({ x }) => x + half)).toEqual([200, 400, 600]);
  expect(boxes().map(({ data }) => data.isOpen)).toEqual([false, true, false]);
  bar.show([box(10), box(40)], 5);
  expect(boxes().map(({ x }) => x + half)).toEqual([150, 600]);
});

test('a quick second tap on a box that has just been claimed is dropped', () => {
  const bar = commonStage().addChild(new BoxBar());
  const guards = vi.spyOn(strayTaps, 'guardGone');
  const show = (isReceive: boolean) => bar.show([{ num: 10, isReceive, reward: [] }], 10);
  show(false);
  expect(guards).not.toHaveBeenCalled();
  show(true);
  show(true);
  expect(guards.mock.calls).toEqual([[bar.boxesGp.children[0]]]);
});
