import { type Container, Sprite, Texture } from 'pixi.js';
import { isBox } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { wayTo } from './names';

/** So much larger than it was drawn, a picture looks soft beside its neighbours. */
const SOFT = 1.3;

/** Names the pictures below an object that are shown much larger than they were drawn, with all that scales them. */
export function coarsePicturesIn(object: Container, outerScale = 1): string[] {
  if (!object.visible || !object.alpha) return [];
  const scale = outerScale * Math.min(Math.abs(object.scale.x), Math.abs(object.scale.y));
  const inner = object.children.flatMap((child) => coarsePicturesIn(child, scale));
  if (!(object instanceof Sprite) || object.texture === Texture.EMPTY || !isBox(object)) return inner;
  const { orig, source } = object.texture;
  // Pictures may be stretched to one side, as shadows and lines are.
  const stretch =
    object instanceof Image ? Math.min(object.width / orig.width, object.height / orig.height) : 1;
  const enlargement = (scale * stretch) / source.resolution;
  if (enlargement < SOFT) return inner;
  const name = 'source' in object ? String(object.source) : '';
  return [
    `${name} is shown ${enlargement.toFixed(1)} times as large as it is drawn (${wayTo(object)})`,
    ...inner,
  ];
}
