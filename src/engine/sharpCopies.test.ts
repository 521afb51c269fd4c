/*
 * Checks that the batch fragment shader samples every texture with a negative bias, added only
 * once even when the change is applied twice.
 */
import { generateTextureBatchBitGl } from 'pixi.js';
import { expect, test } from 'vitest';
import { drawSharpCopies } from './sharpCopies';

test('every texture of a batch is drawn from its larger copies', () => {
  drawSharpCopies(16);
  drawSharpCopies(16);
  const looks = generateTextureBatchBitGl(16).fragment?.main?.match(/texture\(.*\)/g);
  expect(looks).toHaveLength(16);
  for (const look of looks ?? []) expect(look).toMatch(/^texture\(uTextures\[\d+\], vUV, -0\.\d\)$/);
});
