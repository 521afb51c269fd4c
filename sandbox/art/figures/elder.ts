import { palette } from '../palette';
import { mirrored } from '../svg';
import type { Person } from './Person';
import { arc, jawLine, shape } from './strokes';

/** The faces of old men: long, with high foreheads, hollow cheeks and small eyes under heavy lids. */

export const agedSkin = '#f5d7bf';
const shadow = '#cf9070';
const line = '#9c5f49';
const dark = '#3d2a26';
const edge = '#8d9a9d';

/** Lean, broad and long. */
export const agedJaws = [
  jawLine(26.6, 20.6, 27, 7, 45.4),
  jawLine(29.4, 24.2, 27.4, 9, 44.4),
  jawLine(26.8, 21.8, 30, 6, 47.6),
] as const;

/** What the years leave: hollows under the cheekbones, and lines where somebody has thought and laughed. */
export const wrinkles =
  arc('M-14 -27Q0 -30.4 14 -27M-16 -22Q-1 -25 16 -22M-9 -17.4Q0 -19 9 -17.4', line, 0.9, 0.5) +
  arc('M-2.2 -12.4Q-3 -9 -2 -6.4M2.6 -12Q3.2 -9 2.4 -7', line, 0.9, 0.6) +
  mirrored(
    shape('M-27 4C-22 10 -17 14 -15.4 20C-14.6 26 -16 30 -17.6 33C-23 28 -27 16 -27 4Z', shadow, 0.34) +
      arc('M-7 13.4C-11.6 16 -14 20 -14.4 26', line, 1.2, 0.7) +
      arc('M-23.4 3L-27 .8M-23.6 5L-27.4 5.4M-23 7L-26.4 9.4', line, 0.9, 0.6),
  );

/** Bushy ones that hang down over the temples, some that stand up like wings, and long thin ones. */
const brows = [
  'M-5 -9.6C-6 -14.6 -12 -16.8 -18 -16.2C-25 -15.6 -29.6 -10 -30.6 -2C-31 4 -30.6 9 -29.4 14C-27.6 8 -27 1 -23 -5C-18 -9.6 -11 -7.6 -5 -9.6Z',
  'M-4.6 -8C-6.6 -13.4 -13 -16.6 -19 -18.4C-25 -20.4 -29 -23 -32.6 -27C-33 -20 -30.4 -14 -26 -11C-20 -8 -12 -8.8 -4.6 -8Z',
  'M-5.4 -10.6C-10 -14.8 -19 -15.6 -25.4 -11C-29 -7.6 -31 0 -32.4 10C-28.4 4 -26.4 -3 -21.4 -8C-16 -10.4 -10 -9.4 -5.4 -10.6Z',
] as const;

export const agedBrows = ({ brows: style }: Person) =>
  mirrored(
    `<g stroke="${edge}" stroke-width="1" stroke-linejoin="round">${shape(brows[style % brows.length]!, '#eef2f1')}</g>${arc('M-9 -12Q-17 -14 -23 -10M-12 -9.6Q-18 -11 -22 -7.6', edge, 0.8, 0.6)}`,
  );

/** Eyes that look out from under their lids, and some that smile so much that they close. */
export function agedEyes({ eyes: style }: Person): string {
  const bags =
    arc('M-20.4 8Q-14 12 -7.8 8.2', line, 1, 0.6) + arc('M-18 11.4Q-13 13.6 -9 11.6', line, 0.8, 0.35);
  const laughing =
    arc('M-21.8 4.4Q-14 -4.4 -6.8 3.6', dark, 2.1) + arc('M-20 -1.4Q-14 -5.6 -8 -2', line, 0.9, 0.6);
  const open = [
    shape('M-6.6 3.4C-9.6 -1.4 -16.4 -2 -21.6 3C-17 6.8 -10.4 6.8 -6.6 3.4Z', '#fffaf4'),
    `<ellipse cx="-13.8" cy="2.2" rx="3.5" ry="3.7" fill="#4d352b"/><circle cx="-13.8" cy="2.4" r="1.7" fill="#1c1210"/>`,
    shape('M-5.8 3.8C-9 -2.8 -16.6 -4.4 -23.6 4.4C-16.8 -1.2 -10 -.6 -5.8 3.8Z', dark),
    arc('M-7.4 -2.6C-12 -6.4 -19.4 -5.6 -24.6 2', line, 1, 0.65),
  ].join('');
  const glint = (x: number) => `<circle cx="${x}" cy=".9" r="1" fill="#fff"/>`;
  // The styles of those with white hair lie six apart.
  const laughs = Math.floor(style / 3) % 3 === 2;
  return (
    mirrored(
      `<ellipse cx="-14.2" cy=".2" rx="11" ry="7.6" fill="${agedSkin}"/>${laughs ? laughing : open}${bags}`,
    ) + (laughs ? '' : glint(-15) + glint(12.6))
  );
}

/** Noses go on growing. */
export const agedNose = ({ nose: style }: Person) =>
  shape(style % 2 ? 'M0 -8Q9 4 5.6 15Q2 18 .2 15Z' : 'M1 -6Q5 6 6.4 13Q2.6 17 .4 15Z', shadow, 0.5) +
  arc('M-6.6 12Q-6.4 16.4 -2.6 15.6Q0 18.6 2.6 15.6Q6.4 16.4 6.8 12', line, 1.4, 0.9) +
  `<circle cx="-1" cy="11.6" r="1.5" fill="${palette.white}" opacity=".6"/>`;
