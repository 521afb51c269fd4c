/*
 * Draws each sample missile, keeps the 140 pixels at its right edge and compares them with their
 * mirror image from top to bottom; the summed difference must stay below a quarter of the summed
 * colour.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { pictureOf } from '../pictures';
import { svg } from '../svg';
import { missileKind } from './missiles';

/** So much of a picture, from its right edge, is the head of what flies. */
const HEAD = 140;

test.each(missileKind.samples)('whoever sends %s, it flies upright', async (name) => {
  const { width, height, body } = pictureOf(name);
  const context = createCanvas(HEAD, height).getContext('2d');
  // The negative offset cuts off the left: a width of 250 is drawn from -110.
  context.drawImage(await loadImage(Buffer.from(svg(width, height, body()))), HEAD - width, 0);
  const { data } = context.getImageData(0, 0, HEAD, height);
  let [light, difference] = [0, 0];
  for (let index = 0; index < data.length; index++) {
    if (index % 4 === 3) continue;
    const [row, place] = [Math.floor(index / (4 * HEAD)), index % (4 * HEAD)];
    // At a height of 90, row 0 is compared with row 89.
    const below = (height - 1 - row) * 4 * HEAD + place;
    light += data[index]!;
    difference += Math.abs(data[index]! - data[below]!);
  }
  expect(difference / light).toBeLessThan(0.25);
});
