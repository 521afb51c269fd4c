import type { Kind, Sketch } from '../Kind';
import { banks } from '../landscape';
import { round } from '../measures';
import { along, mountain, type Point, paintOf } from '../mountains';
import { mix } from '../palette';
import { settingOf } from '../settings';
import { fall } from '../views/View';
import { pine } from './home';
import { HORIZON, openGround, stillWater, trodden } from './places';

/** The land on which somebody's houses stand: terraces that step down from the mountains to a lake. */

/** How far below its nearest door a terrace ends, and how high the rock is there. */
const [VERGE, ROCK] = [62, 84];
/** Doors whose heights differ less than this are on one terrace. */
const STEP = 160;
/** Half the width of the ways and the stairs. */
const HALF = 26;

interface Terrace {
  /** The height at which it ends. */
  edge: number;
  doors: Point[];
}

/** Terraces from far to near for doors such as "215,354 505,404", as they lie on the screen of 720 × 1280 in the middle. */
function terracesOf(text: string, above: number): Terrace[] {
  const doors = text.split(' ').map((door): Point => {
    const [x = 0, y = 0] = door.split(',').map(Number);
    return [x, y + above];
  });
  const terraces: Terrace[] = [];
  for (const door of doors.toSorted(([, one], [, other]) => one - other)) {
    const last = terraces.at(-1);
    if (last && door[1] - last.doors[0]![1] < STEP) last.doors.push(door);
    else terraces.push({ edge: 0, doors: [door] });
  }
  for (const terrace of terraces) terrace.edge = terrace.doors.at(-1)![1] + VERGE;
  return terraces;
}

/** From each door a way bends to the stairs; where others come down from above, one leads on from theirs. */
function waysOf({ edge, doors }: Terrace, middle: number, above?: Terrace): string {
  const ways = doors.map(([x, y]) => {
    const side = x > middle ? -HALF : HALF;
    const bend = round(x + (middle - x) * 0.4);
    return `M${x} ${y}C${bend} ${y + 44} ${middle + side} ${y + 30} ${middle + side} ${edge}H${middle - side}C${middle - side} ${y + 62} ${bend} ${y + 74} ${x - side * 0.8} ${y}Z`;
  });
  const top = above && above.edge + ROCK - 14;
  const onward = top
    ? `M${middle - HALF} ${top}Q${middle - HALF - 14} ${(top + edge) / 2} ${middle - HALF} ${edge}h${HALF * 2}Q${middle + HALF - 14} ${(top + edge) / 2} ${middle + HALF} ${top}Z`
    : '';
  return [...ways, onward].map((way) => `<path d="${way}"/>`).join('');
}

/** The edge of a terrace: rock that falls away into mist, and stairs. Pines stand on it where no house does. */
function cliff({ edge, doors }: Terrace, sketch: Sketch): string {
  const { width, random } = sketch;
  const { ridges, mist, ground } = settingOf(sketch);
  const [id, middle] = [`cliff${edge}`, width / 2];
  // Beside the stairs it lies as high as they, elsewhere a little lower here and there.
  const bends = [-0.03, 0.12, 0.24, 0.4, 0.5, 0.6, 0.76, 0.88, 1.03].map((share, index): Point => {
    const isAside = index < 3 || index > 5;
    return [width * share, edge + (isAside ? random() * 38 - 6 : 0)];
  });
  const rim = `M${bends[0]!.map(round).join(' ')}${along(bends)}`;
  const rock = mix(ridges[1], ridges[2], 0.5);
  const [definitions, paint] = paintOf(id, rock, mist, [edge - 20, edge + ROCK]);
  const fill = `url(#${id}face)`;
  const crags = Array.from({ length: 13 }, (_, index) => {
    const [x, half] = [(width * (index + random() * 0.6)) / 12, width * (0.07 + random() * 0.06)];
    const peak = { x, half, top: edge - ROCK * (0.1 + random() * 0.5), foot: edge + ROCK };
    return mountain(peak, edge + ROCK, true, { ...paint, fill }, random);
  });
  const pines = [0.03, 0.335, 0.665, 0.97]
    .map((share) => width * share)
    .filter((x) => doors.every(([door]) => Math.abs(x - door) > 110 || door === middle))
    .map((x) =>
      pine(x, edge + 6, 1.1 + random() * 0.7, mix(ridges[2], '#07141a', 0.2), random() < 0.5 ? 1 : -1),
    );
  const stone = mix(ridges[0], '#f4ead0', 0.6);
  const steps = Array.from({ length: 7 }, (_, index) => {
    const half = HALF + 4 + index * 3;
    return `M${middle - half} ${edge - 6 + index * 11}h${half * 2}v7h${-half * 2}Z`;
  });
  return `${pines.join('')}${definitions}${fall(`${id}face`, [0, rock], [0.6, rock], [1, mix(rock, mist, 0.5), 0])}<clipPath id="${id}rim"><path d="${rim}V${edge + ROCK}H-20Z"/></clipPath><g clip-path="url(#${id}rim)"><rect y="${edge - 30}" width="${width}" height="${ROCK + 30}" fill="${fill}"/>${crags.join('')}</g><path d="${rim}" fill="none" stroke="${mix(ground[0], '#fff6d0', 0.5)}" stroke-width="5" opacity=".8"/><path d="M${middle - HALF - 2} ${edge - 8}h${HALF * 2 + 4}l26 80h${-HALF * 2 - 56}Z" fill="${mix(ridges[2], stone, 0.3)}"/><path d="${steps.join('')}" fill="${stone}"/>${banks(width, 500, edge + ROCK, 1, random, false)}`;
}

function yard(sketch: Sketch): string {
  const { width, height, text } = sketch;
  const { ridges, mist } = settingOf(sketch);
  const terraces = terracesOf(text || '215,400 505,400', (height - 1280) / 2);
  const ways = terraces.map((terrace, index) => waysOf(terrace, width / 2, terraces[index - 1]));
  // The land begins behind the farthest house.
  const horizon = terraces[0]!.doors[0]![1] - 12;
  const land = openGround({ ...sketch, height: horizon / HORIZON }, trodden(sketch, ways.join('')), false);
  const haze = `${fall('haze', [0, mist, 0], [0.5, mist, 0.9], [1, mist, 0])}<rect y="${horizon - 40}" width="${width}" height="80" fill="url(#haze)"/>`;
  const shore = round(terraces.at(-1)!.edge + ROCK * 0.6);
  const [shallow, deep] = [mix(ridges[0], mist, 0.3), ridges[2]].map((colour) => mix(colour, '#2c6a74', 0.4));
  const lake = `${fall('depth', [0, shallow!], [1, deep!])}<rect y="${shore}" width="${width}" height="${height - shore}" fill="url(#depth)"/>${stillWater(sketch, shore)}`;
  const light = `<linearGradient id="sunlight" x2="1" y2=".8"><stop stop-color="#ffe9a8" stop-opacity=".26"/><stop offset=".5" stop-color="#ffe9a8" stop-opacity="0"/><stop offset="1" stop-color="#0a2430" stop-opacity=".42"/></linearGradient><rect width="${width}" height="${height}" fill="url(#sunlight)"/>`;
  return `${land}${haze}${lake}${terraces.map((terrace) => cliff(terrace, sketch)).join('')}${light}`;
}

export const yards = {
  // Higher than the design, so that on no screen it is enlarged and slips away from its houses.
  yard: { size: [720, 1600], draw: yard, samples: ['x_yard_png'] },
} satisfies Record<string, Kind>;
