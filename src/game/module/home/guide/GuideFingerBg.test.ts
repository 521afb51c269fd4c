import '@test/theme';
import '@/common/components';
import { Rectangle } from 'pixi.js';
import { expect, test } from 'vitest';
import { GuideFingerBg } from './GuideFingerBg';

test('the hole for a part in the corner stays on the stage, where it can be cut', () => {
  const cover = new GuideFingerBg({ step: 1, group: 1, shadow: 1, circlescale: 1.5 });
  cover.setSize(720, 1280);
  cover.follow(new Rectangle(2, 1176, 98, 98));
  const { x, y, width, height } = cover.darkShape.context.bounds;
  expect([x, y, width, height]).toEqual([0, 0, 720, 1280]);
});
