import { expect, it } from 'vitest';
import { fitDesign } from './StageUtils';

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
