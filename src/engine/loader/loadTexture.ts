import { DOMAdapter, type ImageResource, ImageSource, Texture } from 'pixi.js';

/**
 * Milliseconds after which a picture on its way counts as failed. The browser would keep waiting for a server that has
 * fallen silent, on a connection that other files need.
 */
const LONGEST_WAY = 120_000;

const STAGE_WIDTH = 720;

/** Loads a picture of any format that the host can show. */
export async function loadTexture(url: string): Promise<Texture> {
  const image = DOMAdapter.get().createImage();
  image.crossOrigin = 'anonymous';
  let timer: ReturnType<typeof setTimeout> | undefined;
  await new Promise<void>((resolve, reject) => {
    image.onload = () => resolve();
    image.onerror = () => reject(new Error(`${url}: no picture there`));
    image.src = url;
    timer = setTimeout(() => {
      reject(new Error(`${url}: still not there after ${LONGEST_WAY} ms`));
      image.src = '';
    }, LONGEST_WAY);
  }).finally(() => clearTimeout(timer));
  // Without this, the first frame that shows the picture waits for it to be unpacked.
  await image.decode?.().catch(() => {});
  const source = new ImageSource({
    resource: image as ImageResource,
    label: url,
    // A figure fills a screen here and a cell there, where it would be jagged. What spans the stage stays as large.
    autoGenerateMipmaps: image.width < STAGE_WIDTH,
    mipmapFilter: 'nearest',
  });
  return new Texture({ source, label: url });
}
