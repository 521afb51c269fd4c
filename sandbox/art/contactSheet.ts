/*
 * Builds one HTML page of pictures as a string. Names come from the samples in `kinds` and from
 * the lists below, which get their asset suffix only in `contactSheet`; `section` then hands the
 * full names to `picture`. Nothing is loaded here: the browser fetches the images when it shows
 * the page.
 */
import { common } from '../texts';
import { type LightName, light, lightClips } from './battle/lightClips';
import { highlights } from './clips';
import type { Kind } from './Kind';
import { kinds } from './rules';
import { escapeText } from './svg';

/**
 * Keys of `highlights` join by themselves, while the names after them are kept by hand.
 */
const clips = [
  ...Object.keys(highlights),
  'succeed_title',
  'fail_title',
  'succeed_flower',
  'x_bao',
  'x_slash',
  'x_huo',
  'x_yunwu',
  'x_gx',
  'flight_nv',
  'fox_stand',
];
/**
 * `Object.keys` yields plain strings, hence the cast.
 */
const lights = Object.keys(lightClips).map((name) => light(name as LightName).clip);
/**
 * Bare names again: `zd_fonts_blue` is shown as `zd_fonts_blue_font_png`.
 */
const fonts = ['zd_fonts_baojsz', 'zd_fonts_yellow', 'zd_fonts_huixsz', 'zd_fonts_blue'];

/**
 * A name without a title gets an empty second line.
 */
const picture = (name: string) =>
  `<figure><img src="/resource/assets/${name}" alt=""><figcaption>${escapeText(name)}<br>${escapeText(common.titles?.[name] ?? '')}</figcaption></figure>`;

const section = (title: string, note: string, names: readonly string[]) =>
  `<section><h2>${title} <small>${note}</small></h2>${names.map(picture).join('')}</section>`;

/** A page that shows every kind of picture, with the size and the grid that skins need to know. */
export function contactSheet(): string {
  const sections = Object.entries(kinds).map(([name, kind]: [string, Kind]) => {
    // A fixed size such as 640 and 320 reads "640 × 320".
    const size = typeof kind.size === 'function' ? 'size by text' : kind.size.join(' × ');
    return section(name, kind.grid ? `${size}, grid ${kind.grid}` : size, kind.samples);
  });
  // The empty `data:,` icon keeps browsers from requesting a favicon.
  return `<!doctype html><meta charset="utf-8"><title>Art</title><link rel="icon" href="data:,"><style>
body { margin: 24px; background: #2c4a4c; color: #fef4cd; font: 14px 'Noto Sans CJK SC', sans-serif }
section { display: inline-block; vertical-align: top; margin: 0 32px 28px 0 } h2 { margin: 0 0 8px; font-size: 20px } small { color: #a9c3bd; font-size: 14px }
figure { display: inline-block; margin: 0 16px 12px 0; vertical-align: bottom; text-align: center }
figure img { max-width: 640px; max-height: 320px } figcaption { color: #a9c3bd; font-size: 12px }
</style>${sections.join('')}${section(
    'clips',
    'all frames',
    clips.map((name) => `${name}_clip_png`),
  )}${section(
    'lights of fights',
    'all frames',
    lights.map((name) => `${name}_clip_png`),
  )}${section(
    'number fonts',
    '',
    fonts.map((name) => `${name}_font_png`),
  )}`;
}
