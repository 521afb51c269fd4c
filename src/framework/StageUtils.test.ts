/*
 * Checks the content size for several windows, and that the root of the screen layers is masked
 * only while strips are left free.
 */
import { Graphics } from 'pixi.js';
import { expect, it } from 'vitest';
import { stage } from '@/engine/Stage';
import { fitDesign, StageUtils } from './StageUtils';

// At 1000 x 1500 the ratio is 0.667 / 0.5625 = 1.185, so both sides grow by that and are rounded
// down.
it.each([
  [720, 1440, false, 'fixedWidth', 720, 1280],
  [1080, 1920, false, 'fixedWidth', 720, 1280],
  [1000, 1500, false, 'fixedWidth', 853, 1517],
  [1000, 1100, false, 'showAll', 720, 1280],
  [1000, 1100, true, 'fixedWidth', 1163, 2068],
])('a window of %i x %i (full screen: %s) is fitted by %s to %i x %i', (width, height, full, ...fitted) => {
  const result = fitDesign(width, height, 720, 1280, full);
  expect([result.mode, result.width, result.height]).toEqual(fitted);
});

it('keeps the screens out of the strips beside the stage, and clips nothing where there are none', () => {
  const utils = StageUtils.getInstance();
  const root = utils.getUIStage();
  const clipAt = (width: number, height: number) => {
    stage.fit(width, height);
    utils.stageOnResize();
    const { mask } = root;
    return mask instanceof Graphics ? [mask.width, mask.height, mask.parent === root] : null;
  };
  // The last window brings the strips back, so the frame removed for the second must return as
  // child and mask.
  expect([clipAt(1280, 1000), clipAt(720, 1440), clipAt(1000, 1100)]).toEqual([
    [720, 1280, true],
    null,
    [720, 1280, true],
  ]);
});
