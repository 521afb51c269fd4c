import type { Image } from '@/engine/ui/Image';

/**
 * Gives a picture the middle field that is stretched, as x, y, width and height in the picture; all around it keeps
 * its size. A field that doesn't lie in the picture changes nothing.
 */
export function setGrid(image: Image, x: number, y: number, width: number, height: number): void {
  const apply = () => {
    const { orig } = image.picture;
    const [right, bottom] = [orig.width - x - width, orig.height - y - height];
    if (Math.min(x, y, right, bottom) >= 0) image.grid = `${x},${y},${right},${bottom}`;
  };
  if (image.picture.orig.width > 1) apply();
  else image.once('load', apply);
}
