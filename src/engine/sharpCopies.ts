import { generateTextureBatchBitGl } from 'pixi.js';

/**
 * By how many halvings the copy that is drawn is larger than the nearest one. At 0.5 what is shown at just half its size
 * would flicker between two.
 */
const BIAS = 0.4;

/**
 * Pictures have copies of half the size, a quarter and so on, for where they are shown small. The nearest one would often
 * have to be enlarged again, and look soft: at seven tenths of its size a picture would show the copy of half its size. So
 * the next larger one is drawn, which shrinks by half at the most. Counts for batches of so many textures that are yet to
 * be drawn first.
 */
export function drawSharpCopies(texturesPerBatch: number): void {
  const { fragment } = generateTextureBatchBitGl(texturesPerBatch);
  if (fragment) fragment.main = fragment.main?.replaceAll(', vUV)', `, vUV, -${BIAS})`);
}
