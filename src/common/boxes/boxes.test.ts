/*
 * Puts a `BoxBar` on a test stage and checks where its boxes stand, which of them are open, and
 * what taps reach its `boxtap` listeners. Layout is run by hand, and time moves only as the second
 * test advances the clock.
 */
import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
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
  // The bar ends at the last threshold, 30, so a unit is 600 / 30 = 20 wide and the box for 10 has
  // its centre at 200.
  expect(boxes().map(({ x }) => x + half)).toEqual([200, 400, 600]);
  expect(boxes().map(({ data }) => data.isOpen)).toEqual([false, true, false]);
  bar.show([box(10), box(40)], 5);
  expect(boxes().map(({ x }) => x + half)).toEqual([150, 600]);
});

test('a quick second tap on a box that has just been claimed is dropped', () => {
  const stage = commonStage();
  const bar = Object.assign(stage.addChild(new BoxBar()), { width: 600 });
  const tapped = vi.fn();
  bar.on('boxtap', tapped);
  const show = (isReceive: boolean) => bar.show([{ num: 10, isReceive, reward: [] }], 10);
  show(false);
  layOutNow();
  const [box] = bar.boxesGp.children as [ArenaBoxView];
  const { x, y } = box.toGlobal({ x: box.width / 2, y: box.height / 2 });
  const touches = new Touches(stage.parent!);
  // The first tap counts and the box becomes claimed; the one 300 ms later is dropped, the one a
  // further second on counts again.
  for (const pause of [0, 300, 1000]) {
    clock.advance(pause);
    touches.tap(x, y);
    show(true);
  }
  expect(tapped).toHaveBeenCalledTimes(2);
});
