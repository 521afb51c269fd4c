/*
 * Checks how the stage scales and centres its content, and two changes to PixiJS that keep texts
 * on whole pixels.
 */
import { roundPixelsBit, roundPixelsBitGl } from 'pixi.js';
import { expect, test } from 'vitest';
import { Stage } from './Stage';
import { countPixelsDrawn } from './ui/filters';

/** The size of the stage in points, where it begins in the window, and its scale. */
const fitted = ({ width, height, x, y, scale }: Stage) => [width, height, x, y, scale.x];

// At first 360 / 720 = 0.5 is less than 800 / 1280 = 0.625, so 0.5 holds, and 800 - 640 leaves 80
// above. With `fixedWidth` the height becomes 800 / 0.5 = 1600.
test('fits its content to any window', () => {
  const stage = new Stage();
  stage.fit(360, 800);
  expect(fitted(stage)).toEqual([720, 1280, 0, 80, 0.5]);
  stage.setScaleMode('fixedWidth');
  expect(fitted(stage)).toEqual([720, 1600, 0, 0, 0.5]);
  stage.setContentSize(1440, 1280);
  expect(fitted(stage)).toEqual([1440, 3200, 0, 0, 0.25]);
  stage.setScaleMode('showAll');
  expect(fitted(stage)).toEqual([1440, 1280, 0, 240, 0.25]);
});

test('texts under a filter lie on the pixels of the part that it draws', () => {
  const sizes: unknown[] = [];
  const globalUniforms = { bind: ({ size }: { size?: number[] }) => sizes.push(size) };
  const renderTarget = { viewport: { width: 300, height: 80 }, renderTarget: { size: [512, 128] } };
  countPixelsDrawn({ globalUniforms, renderTarget } as never);
  // A bind without a size must get the viewport's 300 by 80, not the 512 by 128 of the texture.
  globalUniforms.bind({});
  expect(sizes).toEqual([[300, 80]]);
});

test('both ends of a text that begins halfway between two pixels go the same way', () => {
  for (const { vertex } of [roundPixelsBit, roundPixelsBitGl]) expect(vertex.header).toContain('+ 0.51)');
});
