import { type Container, Sprite } from 'pixi.js';

/** The first thing below an object whose picture has been destroyed under it, which nothing can draw. */
export function brokenPicture(object: Container): Container | undefined {
  if (!object.visible) return undefined;
  if (object instanceof Sprite && object.texture.destroyed) return object;
  for (const child of object.children) {
    const found = brokenPicture(child);
    if (found) return found;
  }
  return undefined;
}
