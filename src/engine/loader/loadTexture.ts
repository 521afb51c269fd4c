import { DOMAdapter, type ImageResource, ImageSource, Texture } from 'pixi.js';

/** Loads a picture of any format that the host can show. */
export async function loadTexture(url: string): Promise<Texture> {
  const image = DOMAdapter.get().createImage();
  image.crossOrigin = 'anonymous';
  await new Promise<void>((resolve, reject) => {
    image.onload = () => resolve();
    image.onerror = () => reject(new Error(`${url}: no picture there`));
    image.src = url;
  });
  // Without this, the first frame that shows the picture waits for it to be unpacked.
  await image.decode?.().catch(() => {});
  const source = new ImageSource({ resource: image as ImageResource, label: url });
  return new Texture({ source, label: url });
}
