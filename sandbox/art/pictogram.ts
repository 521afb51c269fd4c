import { shapeOf } from './icons';
import type { Sketch } from './Kind';
import { painted, paintedAround } from './painted/painted';
import { hues, palette, type ToneName } from './palette';

const SQUARE = 512;
const round = (value: number) => Math.round(value * 1000) / 1000;

const inSquare = (icon: string, x: number, y: number, size: number, look: string) =>
  `<g transform="translate(${round(x - size / 2)} ${round(y - size / 2)}) scale(${round(size / SQUARE)})" ${look}>${shapeOf(icon)}</g>`;

/** A pictogram in one flat colour or fill, around a point. */
export const silhouette = (icon: string, x: number, y: number, size: number, fill: string): string =>
  inSquare(icon, x, y, size, `fill="${fill}"`);

/** Above this size a pictogram is no longer a sign but the thing itself, which has a body. */
const LARGEST_SIGN = 28;

/**
 * A pictogram around a point, light above and of its tone below. Its dark edge lets it stand on paper too; a large one
 * has volume.
 */
export function pictogram(icon: string, x: number, y: number, size: number, tone: ToneName = 'gold'): string {
  if (size > LARGEST_SIGN) {
    return inSquare(icon, x, y, size, `fill="url(#body-${tone})" filter="url(#volume)"`);
  }
  const edge = round((Math.min(4, 1.2 + size / 70) * SQUARE) / size);
  return `<g filter="url(#drop)" stroke="${hues[tone][2]}" stroke-width="${edge}" stroke-linejoin="round" paint-order="stroke">${silhouette(icon, x, y, size, `url(#tint-${tone})`)}</g>`;
}

/** What a pictogram stands for, around a point: painted, or else the pictogram itself. */
export const likeness = (icon: string, x: number, y: number, size: number, tone?: ToneName): string =>
  paintedAround(icon, x, y, size, tone) ?? pictogram(icon, x, y, size, tone);

/** A pictogram where it is small, and what it stands for where it is large. */
export const emblem = (icon: string, x: number, y: number, size: number, tone?: ToneName): string =>
  (size > LARGEST_SIGN ? likeness : pictogram)(icon, x, y, size, tone);

/** A button's pictogram as a small thing of its own: painted, or else with a body, and a rim that lifts it off any ground. */
export const charm = (icon: string, x: number, y: number, size: number, tone?: ToneName): string =>
  `<g filter="url(#lift)">${paintedAround(icon, x, y, size, tone) ?? inSquare(icon, x, y, size, `fill="url(#body-${tone ?? 'gold'})" filter="url(#volume)"`)}</g>`;

/** The emblem of a picture that was given one; nothing when it has none. */
export function iconOf({ icon, tone }: Sketch, x: number, y: number, size: number, usual?: ToneName): string {
  return icon ? emblem(icon, x, y, size, tone ?? usual) : '';
}

/** The face of a feature in its own light: painted, or a large pictogram. */
export function hero(icon: string, x: number, y: number, size: number, tone?: ToneName): string {
  return `<circle cx="${x}" cy="${y}" r="${size * 0.68}" fill="url(#glow)" opacity=".55"/>${painted(icon, x, y + size * 0.52, size * 1.28, size * 1.06, tone) ?? pictogram(icon, x, y, size, tone)}`;
}

/** What something leaves on the ground that it stands on. */
export function footShadow(x: number, y: number, width: number): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 15}" fill="${palette.ink}" opacity=".35"/>`;
}
