/*
 * The test taps a real egg on a bare stage, first whole and then smashed, and counts the calls of
 * its smash callback.
 */
import '@test/theme';
import '@/common/components';
import { Container } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { markStage } from '@/engine/ui/Box';
import { YhjdActDrawItem } from './YhjdActDrawItem';

test('a finger in the middle of a whole egg smashes it, and leaves a smashed one alone', () => {
  // The container is marked as a stage before the egg is added to it.
  const root = new Container();
  markStage(root);
  const egg = root.addChild(new YhjdActDrawItem());
  const touches = new Touches(root);
  const smash = vi.fn();
  for (const showItem of [undefined, { k: 1001, v: 1 }]) {
    egg.data = { pos: 1, showItem, isStruck: false, smash };
    touches.tap(102, 106);
  }
  // One spy serves both taps, so a single call proves two things: the whole egg reacted, and the
  // one with a `showItem` did not.
  expect(smash).toHaveBeenCalledOnce();
});
