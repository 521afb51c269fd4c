import { round } from './measures';
import type { Random } from './random';

/** What a cloud shows where light falls on it, below, and at its edges. */
export type Shades = readonly [light: string, shade: string, edge: string];

const dayCloud: Shades = ['#fffdf7', '#bccdd0', '#8fa9b0'];
export const stormCloud: Shades = ['#7d7a9e', '#34344f', '#232339'];
export const inkCloud: Shades = ['#35565a', '#17282c', '#6f928c'];
export const dawnCloud: Shades = ['#fff8e0', '#f0b76a', '#b9803f'];

type Point = readonly [x: number, y: number];

/** From far to near: how far each layer reaches, how high it rises and where it rests, as shares, and its bumps. */
const layers = [
  [0.43, 0.74, 0.74, 5],
  [0.47, 0.56, 0.84, 5],
  [0.49, 0.34, 0.9, 6],
] as const;

/** Bumps from point to point. */
const bumps = (points: readonly Point[], bulge: number) =>
  points
    .slice(1)
    .map(([x, y], index) => {
      const [fromX, fromY] = points[index]!;
      const radius = round(Math.hypot(x - fromX, y - fromY) * bulge);
      return `A${radius} ${radius} 0 0 1 ${round(x)} ${round(y)}`;
    })
    .join('');

/** The curl that a brush leaves in a bump. */
function curl([fromX, fromY]: Point, [x, y]: Point): string {
  const [right, down] = [x - fromX, y - fromY];
  const turned = round((Math.atan2(down, right) * 180) / Math.PI);
  return `<path transform="translate(${round((x + fromX) / 2)} ${round((y + fromY) / 2)}) rotate(${turned}) scale(${Math.hypot(right, down).toFixed(0)})" d="M-.34 .04C-.32 -.26 .02 -.36 .18 -.18C.28 -.04 .14 .12 .02 .06C-.06 0 0 -.1 .06 -.07"/>`;
}

/** A cloud as old scrolls show it: layers of curled bumps that fill its box. */
export function cloudHeap(width: number, height: number, random: Random, shades: Shades = dayCloud): string {
  const [light, shade, edge] = shades;
  const id = `heap${light.slice(1)}`;
  const drawn = layers.map(([reach, rise, rest, count]) => {
    const foot = height * rest;
    const at = (along: number, high: number): Point => [
      width * (0.5 + (along - 0.5) * 2 * reach),
      foot - height * rise * high,
    ];
    const top = Array.from({ length: count + 1 }, (_, index) => {
      if (index % count === 0) return at(index / count, 0);
      const along = (index + (random() - 0.5) * 0.5) / count;
      return at(along, Math.sin(along * Math.PI) ** 0.5 * (0.7 + random() * 0.12));
    });
    const below = [1, 0.72, 0.4, 0].map((along) => at(along, 0));
    const curls = top.slice(1).map((point, index) => curl(top[index]!, point));
    const path = `M${top[0]!.map(round).join(' ')}${bumps(top, 0.54)}${bumps(below, 1.3)}Z`;
    return `<path d="${path}" fill="url(#${id})" stroke="${edge}" stroke-width="2"/><g fill="none" stroke="${edge}" stroke-width=".03" stroke-linecap="round" opacity=".6">${curls.join('')}</g>`;
  });
  return `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset=".15" stop-color="${light}"/><stop offset="1" stop-color="${shade}"/></linearGradient>${drawn.join('')}`;
}

/** The same, so thin that its foot dissolves. */
export function thinCloud(width: number, height: number, random: Random): string {
  return `<linearGradient id="thin" x1="0" y1="0" x2="0" y2="1"><stop offset=".3" stop-color="#fff"/><stop offset=".92" stop-color="#fff" stop-opacity="0"/></linearGradient><mask id="thinning"><rect width="${width}" height="${height}" fill="url(#thin)"/></mask><g mask="url(#thinning)">${cloudHeap(width, height, random)}</g>`;
}
