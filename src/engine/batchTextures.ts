import { BatchTextureArray } from 'pixi.js';

/** Textures that a batch may have held before it forgets them. */
const MOST_KNOWN = 64;

const known = new WeakMap<BatchTextureArray, number>();
const { clear } = BatchTextureArray.prototype;

/**
 * PixiJS uses its batches again and again, and each keeps the number of every texture that it has ever held. A text is a
 * new texture whenever it changes, so with its clocks alone the game would take more memory from hour to hour.
 */
BatchTextureArray.prototype.clear = function (): void {
  const count = (known.get(this) ?? 0) + this.count;
  clear.call(this);
  if (count > MOST_KNOWN) this.ids = Object.create(null);
  known.set(this, count > MOST_KNOWN ? 0 : count);
};
