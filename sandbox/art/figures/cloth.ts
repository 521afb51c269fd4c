import { round } from '../measures';
import { mix, palette } from '../palette';
import type { Point } from './turned';

/** Light comes from the upper left: cloth shines where it faces it, and folds lie in the shade. */

/** An outline in a deep shade of the cloth, which is softer than ink. */
export const edgeOf = (colour: string) => mix(colour, palette.ink, 0.62);

/** A piece of cloth: its colour, the light that falls on it and its outline. */
export const cloth = (path: string, colour: string, outline = 1.3) =>
  `<path d="${path}" fill="${colour}"/><path d="${path}" fill="url(#fall)"/><path d="${path}" fill="url(#aslant)" stroke="${edgeOf(colour)}" stroke-width="${outline}" stroke-linejoin="round"/>`;

/** A fold that begins as a point, bends to the left by so much, and is so wide where it runs out. */
export function fold([x, y]: Point, [endX, endY]: Point, width: number, bend = 0): string {
  const at = (share: number, by: number) =>
    `${round(x + (endX - x) * share - bend + by)} ${round(y + (endY - y) * share)}`;
  const end = (by: number, up: number) => `${round(endX + by)} ${round(endY - up)}`;
  return `M${round(x)} ${round(y)}Q${at(0.55, -width * 0.6)} ${end(-width, 2)}Q${end(0, -2)} ${end(width, 2)}Q${at(0.5, width * 0.3)} ${round(x)} ${round(y)}Z`;
}

/** Folds: narrow wedges in the shade, and edges that catch the light. */
export const shaded = (path: string) => `<path d="${path}" fill="url(#crease)"/>`;
/** The hollow of a bent arm, which is deepest above. */
export const hollow = (path: string) => `<path d="${path}" fill="url(#hollow)"/>`;
export const lit = (path: string) => `<path d="${path}" fill="url(#ridge)"/>`;

export const band = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;

/** A band with an outline and a thread along its middle. */
export const border = (path: string, colour: string, width: number, thread = '') =>
  `${band(path, edgeOf(colour), width + 1.8)}${band(path, colour, width)}${thread && band(path, thread, 1.2)}`;
