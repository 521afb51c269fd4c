import { clipSheet } from './clips';
import { numberFont } from './numbers';
import { type PictureWish, pictureOf } from './pictures';
import type { Sheet } from './sheet';
import { skeletonOf } from './skeletons';
import { soundOf } from './sounds';
import { svg } from './svg';

/** A made-up file. */
export interface Asset {
  type: string;
  content: string | Buffer;
}

const drawing = (content: string): Asset => ({ type: 'image/svg+xml', content });
const json = (content: string): Asset => ({ type: 'application/json', content });
const sheet = ({ data }: Sheet, picture: string) => json(data(picture));

/** What is made for the ending of a resource name; the first that fits. */
const makers: [RegExp, (name: string) => Asset][] = [
  [/_mp3$/, (name) => ({ type: 'audio/wav', content: soundOf(name) })],
  [/_ske_json$/, (name) => json(skeletonOf(name).data(`${name}_tex_json`))],
  [/_tex_json$/, (name) => sheet(skeletonOf(name).sheet, `${name}_tex_png`)],
  [/_tex_png$/, (name) => drawing(skeletonOf(name).sheet.picture())],
  [/_fnt$/, (name) => sheet(numberFont(name), `${name}_font_png`)],
  [/_font_png$/, (name) => drawing(numberFont(name).picture())],
  [/_json$/, (name) => sheet(clipSheet(name), `${name}_clip_png`)],
  [/_clip_png$/, (name) => drawing(clipSheet(name).picture())],
];

/**
 * Makes the file that a resource name asks for by its ending: `_png` and `_jpg` a picture, `_json` the sheet of a
 * movie clip, `_ske_json` a skeleton, `_fnt` a number font, `_mp3` a sound. Undefined when it is none of these.
 */
export function assetOf(name: string, wish: PictureWish = {}): Asset | undefined {
  for (const [ending, make] of makers) if (ending.test(name)) return make(name.replace(ending, ''));
  if (!/_(png|jpg)$/.test(name)) return undefined;
  const { width, height, body } = pictureOf(name, wish);
  return drawing(svg(width, height, body()));
}
