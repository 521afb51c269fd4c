import { round } from './measures';
import { mix } from './palette';
import type { Random } from './random';

/** Mountains as they are painted: an outline with shoulders, a side that the light falls on, and ravines that run down. */

export interface Peak {
  x: number;
  half: number;
  top: number;
  foot: number;
  /** How far aside its summit stands, where something stands on that. */
  lean?: number;
}

export type Point = readonly [x: number, y: number];

const place = ([x, y]: Point) => `${round(x)} ${round(y)}`;
const between = ([x, y]: Point, [toX, toY]: Point): Point => [(x + toX) / 2, (y + toY) / 2];

/** A line without corners along these points. */
export function along(points: readonly Point[]): string {
  const curves = points
    .slice(1, -1)
    .map((point, index) => `Q${place(point)} ${place(between(point, points[index + 2]!))}`);
  return `${curves.join('')}L${place(points.at(-1)!)}`;
}

const SIDE = 9;

/** The line from the left foot over the summit to the right one. Low land rolls, high land rises like pillars. */
function outline(peak: Peak, isSteep: boolean, random: Random): Point[] {
  const { x, half, top, foot, lean = (random() - 0.5) * 0.34 } = peak;
  const [narrow, power] = isSteep ? [0.5, 3.4] : [0.62, 2.3];
  const rise = (side: number) => 1 / (1 + Math.abs(side / narrow) ** power);
  const rough = isSteep ? 0.11 : 0.04;
  return Array.from({ length: SIDE * 2 + 1 }, (_, index) => {
    const side = index / SIDE - 1;
    const high = (rise(side) - rise(1)) / (1 - rise(1));
    const shoulder = index % SIDE ? (random() - 0.5) * rough * (0.4 + high) : 0;
    return [x + half * (side + lean * high), foot - (foot - top) * (high + shoulder)];
  });
}

/** How a range is coloured: its fill, what light adds to it, and what lies in its ravines. */
export interface Paint {
  fill: string;
  light: string;
  dark: string;
}

/** One mountain that stands on the land below it, down to this height. */
export function mountain(peak: Peak, bottom: number, isSteep: boolean, paint: Paint, random: Random): string {
  const { half, foot, top } = peak;
  const tall = foot - top;
  const edge = outline(peak, isSteep, random);
  const summit = edge[SIDE]!;
  // The line that parts light from shade wanders down from the summit.
  const parting = Array.from({ length: 6 }, (_, index): Point => {
    const down = (index + 1) / 6;
    return [summit[0] + half * ((random() - 0.42) * 0.3 * down + 0.06), summit[1] + tall * down];
  });
  const lit = `M${place(edge[0]!)}${along(edge.slice(0, SIDE + 1))}${along([summit, ...parting])}Z`;
  // Each begins below the edge and grows thinner as it falls away from the summit.
  const ravines = Array.from({ length: isSteep ? 9 : 5 }, (_, index) => {
    const from = edge[Math.round(SIDE * (0.62 + random() * 0.8))]!;
    const way = (from[0] - summit[0]) * 0.5 + (index % 2 ? 1 : -0.4) * half * 0.05;
    const [x, y, long] = [from[0], from[1] + tall * (0.03 + random() * 0.1), tall * (0.18 + random() * 0.34)];
    const thick = half * (0.012 + random() * 0.03);
    return `M${round(x)} ${round(y)}q${round(way * 0.2 + thick * 2)} ${round(long * 0.5)} ${round(way)} ${round(long)}q${round(-way * 0.7 - thick)} ${round(-long * 0.4)} ${round(-way)} ${round(-long)}Z`;
  });
  return `<path d="M${round(peak.x - half)} ${round(bottom)}L${place(edge[0]!)}${along(edge)}V${round(bottom)}Z" fill="${paint.fill}"/><path d="${lit}" fill="${paint.light}"/><path d="${ravines.join('')}" fill="${paint.dark}"/>`;
}

/** What mountains of a colour are painted with between these heights: they stand in the mist that fills their valleys. */
export function paintOf(
  id: string,
  colour: string,
  mist: string,
  [top, foot]: readonly [number, number],
): [definitions: string, paint: Paint] {
  const down = (name: string, ...stops: [at: number, colour: string, opacity: number][]) =>
    `<linearGradient id="${id}${name}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="${round(top)}" y2="${round(foot)}">${stops.map(([at, shade, opacity]) => `<stop offset="${at}" stop-color="${shade}" stop-opacity="${opacity}"/>`).join('')}</linearGradient>`;
  const definitions = [
    down('', [0, colour, 1], [0.5, mix(colour, mist, 0.06), 1], [1, mix(colour, mist, 0.6), 1]),
    down('l', [0, mix(colour, '#fff6dc', 0.5), 0.55], [0.7, mist, 0.14], [1, mist, 0]),
    down('d', [0, mix(colour, '#081418', 0.6), 0.5], [0.8, colour, 0.2], [1, colour, 0]),
  ];
  return [definitions.join(''), { fill: `url(#${id})`, light: `url(#${id}l)`, dark: `url(#${id}d)` }];
}
