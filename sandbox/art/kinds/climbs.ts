import { cloudHeap } from '../clouds';
import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { brass, coatOf, gold, part, patch, stroke } from '../painted/body';
import { edge, lit, timber } from '../painted/towers';
import { hues, mix, palette } from '../palette';
import { mirrored } from '../svg';
import { trigramRing } from './places';

/** The sites of the valley, the storeys of the towers and the channels of their puzzles. */

/** A slab of stone that lies flat, with a groove along its rim. */
function diamond({ width, height, tone = 'green' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const face = `M${width / 2} 3L${width - 8} ${height / 2 - 3}L${width / 2} ${height - 9}L8 ${height / 2 - 3}Z`;
  const groove = `<path d="${face}" transform="translate(${width * 0.09} ${(height / 2 - 3) * 0.18}) scale(.82)" fill="${light}" fill-opacity=".12" stroke="${deep}" stroke-opacity=".45"/>`;
  return `<g stroke-width="2" stroke-linejoin="round"><path d="${face}" transform="translate(0 6)" fill="${deep}"/><path d="${face}" fill="${mix(colour, deep, 0.25)}" stroke="${light}"/>${groove}</g>`;
}

/** A cloud too thick to see through; with a tone, as something behind it lights it. */
const thickCloud = ({ width, height, random, tone }: Sketch) =>
  cloudHeap(width, height, random, tone && hues[tone]);

/** An open hall of a tower, under eaves in its tone. The lowest stands on stone. */
function storey({ name, width, height, tone = 'jade' }: Sketch): string {
  const { fur, far, line } = coatOf(tone);
  const tiles = Array.from({ length: 19 }, (_, index) => {
    const side = (index - 9) / 9;
    return `M${side * 250} 2Q${side * 262} 60 ${side * 300} ${92 - 12 * side * side}`;
  });
  const lattice =
    'M-250 126H-150V300H-250ZM-250 170H-150M-250 214H-150M-250 258H-150M-216 126V300M-184 126V300';
  const pillar =
    part('M-276 96H-250V318H-276Z', '#c9503c', '#5a1710') + part('M-282 304H-244V322H-282Z', '#b9b5a4', edge);
  const rail = `${stroke('M-330 286H-286M-330 312H-286M-324 280V322M-304 286V322', timber, 6)}`;
  const isLowest = /_t1_/.test(name);
  const floor = isLowest
    ? part('M-346 348L-330 320H330L346 348Z', '#b9b5a4', edge) + stroke('M-338 334H338', '#77786f', 2)
    : part('M-336 348V322H336V348Z', timber, edge) + stroke('M-336 331H336', brass, 3);
  return `<g transform="translate(${width / 2} 0) scale(${width / 720} ${height / 348})">${[
    patch('M-262 90H262V322H-262Z', mix(line, '#0d1214', 0.45)),
    '<circle cy="200" r="190" fill="url(#glow)" opacity=".55"/>',
    mirrored(
      patch('M-250 126H-150V300H-250Z', lit, 0.5) +
        stroke(lattice, timber, 5) +
        pillar +
        (isLowest ? '' : rail),
    ),
    part('M-270 92H270V112H-270Z', far, line),
    floor,
    part('M-276 0H276Q300 56 352 60Q316 98 240 100H-240Q-316 98 -352 60Q-300 56 -276 0Z', fur, line, 3),
    stroke(tiles.join(''), line, 2.4, 0.35),
    stroke('M-346 62Q-312 94 -240 96H240Q312 94 346 62', gold, 5),
  ].join('')}</g>`;
}

/**
 * A floor of a tower in the heavens, seen from above: flagstones in its tone, with a golden seam, and clouds all around.
 * The clouds go on beyond the edge, where the same picture may follow.
 */
function skyTerrace({ width, height, random, tone = 'cyan' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const [stone, joint] = [mix(mix(colour, light, 0.3), palette.inkSoft, 0.42), mix(colour, deep, 0.5)];
  const [across, down] = [width - 150, height - 150];
  const lines = (length: number, draw: (at: number) => string) =>
    Array.from({ length: Math.floor(length / 96) }, (_, index) => draw((index + 1) * 96)).join('');
  const joints = `${lines(across, (x) => `M${75 + x} 75v${down}`)}${lines(down, (y) => `M75 ${75 + y}h${across}`)}`;
  const slabs = Array.from({ length: Math.floor((across * down) / 96 ** 2 / 3) }, () => {
    const cell = (length: number) => 75 + 96 * Math.floor((random() * length) / 96);
    return `M${cell(across) + 3} ${cell(down) + 3}h90v90h-90Z`;
  });
  const seam = (inset: number, wide: number) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="26" fill="none" stroke="${palette.gold}" stroke-width="${wide}" opacity=".6"/>`;
  const cloud = (x: number, y: number, size: number, opacity = 1) =>
    `<use href="#cloud" transform="translate(${round(x)} ${round(y)}) scale(${(random() < 0.5 ? -size : size).toFixed(2)} ${size.toFixed(2)})" opacity="${opacity}"/>`;
  const rows = 20;
  const edge = [0, 0.17, 0.34, 0.5, 0.66, 0.83];
  /** The clouds of one round, which begin at the upper left corner; the lower and the right edge are those of the next. */
  const heaps = Array.from({ length: rows }, (_, row) =>
    (row ? [0] : edge).map((share) => {
      const drawing = cloud(0, 0, 0.95 + random() * 0.35);
      return { x: width * share, y: (row / rows) * height, drawing };
    }),
  ).flat();
  const rounds = [-1, 0, 1].flatMap((over) =>
    heaps.flatMap(({ x, y, drawing }) =>
      [0, width].map((next) => ({ x: x + next, y: y + over * height, drawing })),
    ),
  );
  /** From the far edge to the near one, so that each covers the feet of those behind it. */
  const around = rounds
    .filter(({ x, y }) => x < width + 170 && y > -170 && y < height + 170)
    .toSorted((one, other) => one.y - other.y)
    .map(({ x, y, drawing }) => `<g transform="translate(${round(x)} ${round(y)})">${drawing}</g>`);
  /** Clouds that drift over the floor. */
  const wisps = Array.from({ length: 9 }, () =>
    cloud(width * (0.15 + 0.7 * random()), height * (0.12 + 0.76 * random()), 0.5 + random() * 0.3, 0.4),
  );
  return `<defs><g id="cloud"><g transform="translate(-130 -65)">${cloudHeap(260, 130, random)}</g></g></defs><rect width="${width}" height="${height}" fill="#dfe9ea"/><rect x="62" width="${across + 26}" height="${height}" fill="${stone}"/><path d="${slabs.join('')}" fill="${light}" opacity=".08"/><path d="${joints}" stroke="${joint}" stroke-width="3" opacity=".3"/>${seam(132, 5)}${seam(146, 2)}<g transform="translate(${width / 2} ${height / 2})" opacity=".55">${trigramRing(width * 0.3, stone, joint)}</g>${wisps.join('')}${around.join('')}`;
}

const channel = (way: string) => () =>
  `<g fill="none"><path d="${way}" stroke="${palette.goldDark}" stroke-width="38"/><path d="${way}" stroke="${hues.cyan[0]}" stroke-width="26"/></g>`;

export const climbs = {
  siteDiamond: { size: [208, 104], draw: diamond, samples: ['x_sitediamond_png'] },
  thickCloud: { size: [208, 104], draw: thickCloud, samples: ['x_thickcloud_png'] },
  towerStorey: { size: [720, 348], draw: storey, samples: ['x_towerstorey_png'] },
  skyTerrace: { size: [1200, 1400], draw: skyTerrace, samples: ['x_skyterrace_png'] },
  straightChannel: { size: [120, 120], draw: channel('M0 60H120'), samples: ['x_straightchannel_png'] },
  bentChannel: { size: [120, 120], draw: channel('M60 0Q60 60 120 60'), samples: ['x_bentchannel_png'] },
} satisfies Record<string, Kind>;
