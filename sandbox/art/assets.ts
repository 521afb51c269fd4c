import { clipSheet } from './clips';
import { figureParts, isGuessedBeast } from './figures/figureClips';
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
  /** What nobody said of it, when it is a guess. */
  lacks?: string | undefined;
}

const drawing = (content: string): Asset => ({ type: 'image/svg+xml', content });
const json = (content: string): Asset => ({ type: 'application/json', content });
const sheet = ({ data }: Sheet, picture: string) => json(data(picture));

/** What is made for the ending of a resource name; the first that fits. */
const makers: [RegExp, (name: string, wish: PictureWish) => Asset][] = [
  [/_mp3$/, (name) => ({ type: 'audio/wav', content: soundOf(name) })],
  [/_ske_json$/, (name, wish) => json(skeletonOf(name, wish).data(`${name}_tex_json`))],
  [/_tex_json$/, (name, wish) => sheet(skeletonOf(name, wish).sheet, `${name}_tex_png`)],
  [/_tex_png$/, (name, wish) => drawing(skeletonOf(name, wish).sheet.picture())],
  [/_fnt$/, (name, wish) => sheet(numberFont(name, wish.text), `${name}_font_png`)],
  [/_font_png$/, (name, wish) => drawing(numberFont(name, wish.text).picture())],
  [
    /_json$/,
    (name, wish) => ({
      ...sheet(clipSheet(name, wish), `${name}_clip_png`),
      lacks: isGuessedBeast(name, wish) ? 'icon' : undefined,
    }),
  ],
  [/_clip_png$/, (name, wish) => drawing(clipSheet(name, wish).picture())],
];

/**
 * Makes the file that a resource name asks for by its ending: `_png` and `_jpg` a picture, `_json` the sheet of a
 * movie clip, `_ske_json` a skeleton, `_fnt` a number font, `_mp3` a sound. Undefined when it is none of these.
 */
export function assetOf(name: string, wish: PictureWish = {}): Asset | undefined {
  for (const [ending, make] of makers) if (ending.test(name)) return make(name.replace(ending, ''), wish);
  if (!/_(png|jpg)$/.test(name)) return undefined;
  const { width, height, body, lacks } = pictureOf(name, wish);
  return { ...drawing(svg(width, height, body())), lacks };
}

/** The name under which a module speaks of a file: that of a picture itself, of a clip or skeleton without ending. */
export function subjectOf(name: string): string {
  const ending = /_(ske_json|tex_json|tex_png|clip_png|json)$/;
  return ending.test(name) ? figureParts(name.replace(ending, ''))[0] : name;
}
