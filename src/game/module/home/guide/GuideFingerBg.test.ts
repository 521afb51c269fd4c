import '@test/theme';
import '@/common/components';
import { Rectangle } from 'pixi.js';
import { expect, test } from 'vitest';
import { GuideFingerBg } from './GuideFingerBg';

test('the hole for a part in the corner lies round the part, and is cut at the edge of the stage', () => {
  const cover = new GuideFingerBg({ step: 1, group: 1, shadow: 1, circlescale: 1.5 });
  cover.setSize(720, 1280);
  cover.follow(new Rectangle(2, 1176, 98, 98));
  const { context } = cover.darkShape;
  const { x, y, width, height } = context.bounds;
  expect([x, y, width, height]).toEqual([0, 0, 720, 1280]);
  const isDark = [10, 51, 100, 120].map((at) => context.containsPoint({ x: at, y: 1225 }));
  expect(isDark).toEqual([false, false, false, true]);
});
