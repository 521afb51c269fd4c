import { BatchTextureArray, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import './Stage';

// The names go with the 65th texture, the first count above 64, so 1000 uses leave 25 keys.
test('a batch that is used again and again forgets the textures it has held', () => {
  const batch = new BatchTextureArray();
  for (let use = 0; use < 1000; use++) {
    const source = new TextureSource();
    batch.ids[source.uid] = batch.count;
    batch.textures[batch.count++] = source;
    batch.clear();
    expect(batch.ids[source.uid] ?? null).toBeNull();
  }
  expect(batch.count).toBe(0);
  expect(Object.keys(batch.ids).length).toBeLessThan(200);
});
