import { cloudHeap, type Shades } from '../clouds';
import { round } from '../measures';
import { mix } from '../palette';
import type { Random } from '../random';
import type { Setting } from '../settings';

/** Draws what stands before the sky of a setting, on a sheet of 720 × 1280; what lies in the middle stays calm. */
export type View = (setting: Setting, random: Random) => string;

export const WIDE = 720;
export const HIGH = 1280;

/** The nearest colour of a setting, and that as seen farther away in its mist. */
export const inkOf = ({ ridges }: Setting) => mix(ridges[2], '#07141a', 0.42);
export const farther = ({ ridges, mist }: Setting, share: number) => mix(ridges[2], mist, share);

/** A gradient from top to bottom, of colours with their opacity. */
export const fall = (id: string, ...stops: [at: number, colour: string, opacity?: number][]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops.map(([at, colour, opacity = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`).join('')}</linearGradient>`;

/** The same from left to right. */
export const across = (id: string, ...stops: [at: number, colour: string, opacity?: number][]) =>
  fall(id, ...stops).replace('x2="0" y2="1"', 'x2="1" y2="0"');

/** A bank of mist around this height. */
export const bank = (y: number, thick: number, opacity = 0.8) =>
  `<ellipse cx="360" cy="${y}" rx="620" ry="${thick}" fill="url(#mist)" opacity="${opacity}"/>`;

/** Light around something that shines. */
export const glow = (x: number, y: number, reach: number, opacity = 0.7) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(reach)}" fill="url(#glow)" opacity="${opacity}"/>`;

/** A paper lantern that hangs from this point. */
export const lantern = (x: number, y: number, size: number) =>
  `${glow(x, y + size, size * 2.6, 0.5)}<g transform="translate(${round(x)} ${round(y)}) scale(${(size / 30).toFixed(2)})"><path d="M0 -14V4M0 56V84" stroke="#4a2418" stroke-width="2.4"/><path d="M-14 6H14Q32 30 14 54H-14Q-32 30 -14 6Z" fill="url(#red)"/><path d="M-7 6Q-18 30 -7 54M7 6Q18 30 7 54M0 6V54" fill="none" stroke="#fbe9b0" stroke-opacity=".6" stroke-width="1.4"/><path d="M-13 1H13V8H-13ZM-13 52H13V59H-13Z" fill="#e2b04a"/></g>`;

/** A cloud whose middle is this point. */
export const cloud = (x: number, y: number, width: number, random: Random, shades?: Shades) =>
  `<g transform="translate(${round(x - width / 2)} ${round(y - width * 0.2)})">${cloudHeap(width, width * 0.4, random, shades)}</g>`;

/** A room or a street seen along its middle: where a point lies that is so far from the line of sight, at this depth. */
export const EYE = 500;
export const at = (x: number, y: number, depth: number): string =>
  `${round(360 + x / depth)} ${round(EYE + y / depth)}`;

/** An upright or a lying face between two depths. */
export const face = (
  [x, y, near]: readonly [number, number, number],
  [toX, toY, far]: readonly [number, number, number],
  isUpright = true,
) =>
  isUpright
    ? `M${at(x, y, near)}L${at(toX, y, far)}L${at(toX, toY, far)}L${at(x, toY, near)}Z`
    : `M${at(x, y, near)}L${at(toX, y, near)}L${at(toX, toY, far)}L${at(x, toY, far)}Z`;
