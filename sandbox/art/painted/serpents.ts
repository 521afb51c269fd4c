import { flipped } from '../svg';
import { at, bone, type Coat, eye, ink, part, patch, stroke } from './body';

/** Long bodies that taper along a bent line: dragons, snakes and what has several necks. */

type Point = readonly [x: number, y: number];

const round = (value: number) => Math.round(value * 10) / 10;

/** Points of a smooth line through the given ones, with the direction at each. */
function smooth(
  points: readonly Point[],
  steps = 12,
): { x: number; y: number; nx: number; ny: number; way: number }[] {
  const samples: Point[] = [];
  for (let index = 0; index < points.length - 1; index++) {
    const [before, from, to, after] = [
      points[index - 1] ?? points[index]!,
      points[index]!,
      points[index + 1]!,
      points[index + 2] ?? points[index + 1]!,
    ];
    for (let step = 0; step < steps; step++) {
      const t = step / steps;
      const bent = (axis: 0 | 1) =>
        0.5 *
        (2 * from[axis] +
          (to[axis] - before[axis]) * t +
          (2 * before[axis] - 5 * from[axis] + 4 * to[axis] - after[axis]) * t * t +
          (3 * from[axis] - before[axis] - 3 * to[axis] + after[axis]) * t * t * t);
      samples.push([bent(0), bent(1)]);
    }
  }
  samples.push(points.at(-1)!);
  return samples.map(([x, y], index) => {
    const [fromX, fromY] = samples[Math.max(0, index - 1)]!;
    const [toX, toY] = samples[Math.min(samples.length - 1, index + 1)]!;
    const length = Math.hypot(toX - fromX, toY - fromY) || 1;
    return {
      x,
      y,
      nx: -(toY - fromY) / length,
      ny: (toX - fromX) / length,
      way: index / (samples.length - 1),
    };
  });
}

interface Shape {
  /** Half the width at the tail, in the middle and at the neck. */
  girth: readonly [tail: number, middle: number, neck: number];
  /** The side of the belly: 1 or -1. */
  belly?: 1 | -1;
  fins?: string | undefined;
}

/** From the tail to the neck. */
function coil(
  points: readonly Point[],
  { fur, pale, far, line }: Coat,
  { girth, belly = 1, fins }: Shape,
): string {
  const spine = smooth(points);
  const [tail, middle, neck] = girth;
  const half = (way: number) =>
    way < 0.5
      ? tail + (middle - tail) * Math.sin(way * Math.PI)
      : neck + (middle - neck) * Math.sin(way * Math.PI);
  const side = (sign: number, share = 1) =>
    spine.map(
      ({ x, y, nx, ny, way }) =>
        [x + nx * sign * share * half(way), y + ny * sign * share * half(way)] as Point,
    );
  const through = (list: readonly Point[]) => list.map(([x, y]) => `${round(x)} ${round(y)}`).join('L');
  const outline = `M${through(side(1))}L${through(side(-1).reverse())}Z`;
  const under = `M${through(side(belly))}L${through(side(belly, 0.3).reverse())}Z`;
  const ribs = side(belly)
    .map(([x, y], index) => {
      const [innerX, innerY] = side(belly, 0.3)[index]!;
      return index % 3 === 1 ? `M${round(x)} ${round(y)}L${round(innerX)} ${round(innerY)}` : '';
    })
    .join('');
  const scales = spine
    .filter((_, index) => index % 3 === 0 && index > 3)
    .map(({ x, y, nx, ny, way }) => {
      const size = half(way) * 0.34;
      const [centreX, centreY] = [x - nx * belly * half(way) * 0.36, y - ny * belly * half(way) * 0.36];
      return `M${round(centreX - nx * size)} ${round(centreY - ny * size)}Q${round(centreX - ny * size * 1.5)} ${round(centreY + nx * size * 1.5)} ${round(centreX + nx * size)} ${round(centreY + ny * size)}`;
    })
    .join('');
  const spikes = fins
    ? spine
        .slice(2, -1)
        .filter((_, index) => index % 3 === 0)
        .map(({ x, y, nx, ny, way }) => {
          const [reach, foot] = [half(way) * 0.96, 6 + half(way) * 0.3];
          const [baseX, baseY] = [x - nx * belly * reach, y - ny * belly * reach];
          const tip = reach + 8 + half(way) * 0.5;
          return `M${round(baseX - ny * foot)} ${round(baseY + nx * foot)}L${round(x - nx * belly * tip - ny * foot * 1.4)} ${round(y - ny * belly * tip + nx * foot * 1.4)}L${round(baseX + ny * foot)} ${round(baseY - nx * foot)}Z`;
        })
        .join('')
    : '';
  return `${spikes && part(spikes, fins!, line, 1.8)}${part(outline, fur, line, 2.6)}${patch(under, pale, 0.92)}${stroke(ribs, line, 1.3, 0.5)}${stroke(scales, far, 2, 0.9)}`;
}

/** The head of a dragon with its horns, whiskers and mane; it looks to the right. */
const dragonHead =
  (fire: string) =>
  ({ fur, pale, line }: Coat) =>
    `${part('M-6 -22C-16 -46 -40 -52 -58 -72C-54 -52 -46 -44 -38 -38C-52 -40 -62 -36 -70 -44C-62 -24 -34 -16 -14 -12Z', '#f7dfa8', line)}${part('M4 -24L-24 -40 -18 -24 -50 -28 -34 -12 -64 -6 -38 4 -58 20 -32 20 -42 40 -18 32 -16 50 4 36Z', fire, line)}${stroke('M-16 -18L-34 -18M-18 0L-44 -2M-16 16L-40 18M-8 28L-22 40', pale, 2.4, 0.7)}${part('M-22 26C-30 -4 -12 -30 16 -28C34 -28 40 -16 56 -14C66 -22 82 -16 82 -4C84 6 78 10 68 10L30 14C40 20 56 22 70 22C64 34 44 40 24 38C4 40 -16 40 -22 26Z', fur, line)}${patch('M30 14C40 20 56 22 70 22C64 34 44 40 24 38C10 38 -10 36 -16 26C0 22 16 20 30 14Z', pale, 0.9)}${patch('M30 14L68 10L70 22C56 22 40 20 30 14Z', '#9a2f2a')}${patch('M40 13L44 21L48 12ZM54 12L58 20L61 11ZM64 10L67 17L69 10ZM46 22L49 15L53 22ZM58 22L61 16L64 22Z', bone)}${part('M12 -26C10 -50 -12 -60 -24 -82C-20 -66 -16 -58 -10 -52C-22 -54 -34 -52 -42 -60C-36 -40 -8 -38 0 -22Z', '#fff0c4', line)}${stroke('M8 -18Q24 -28 40 -16', fire, 5)}${eye(26, -8, '#ffef7a', 5.6)}${stroke('M74 -2C96 -8 104 6 118 -4M70 16C88 22 96 38 112 34', fire, 3.4)}<circle cx="74" cy="-8" r="3" fill="${ink}"/>`;

const claw = ({ fur, line }: Coat) =>
  `${part('M-16 -8C-2 -18 16 -10 20 8L34 14 22 18 32 28 16 24 20 38 6 26C-10 24 -22 6 -16 -8Z', fur, line, 2)}${patch('M34 14L24 12L22 18ZM32 28L22 20L18 25ZM20 38L14 26L8 27Z', bone)}`;

const cloud = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    `<path d="M-46 10C-62 6 -56 -14 -40 -10C-40 -28 -14 -30 -8 -16C4 -30 28 -22 24 -6C42 -14 56 4 40 10Z" fill="#fffaf0" opacity=".9"/>${stroke('M-30 0C-26 -10 -14 -8 -14 0M2 -2C8 -12 20 -8 18 2', '#a9c3bd', 2.4)}`,
    0,
    size,
  );

/** A dragon of the east over its clouds. */
export const dragon = (coat: Coat, fire = '#f3a43c') =>
  `${at(-46, -46, claw(coat), 20)}${coil(
    [
      [-150, -150],
      [-122, -176],
      [-92, -150],
      [-104, -104],
      [-118, -56],
      [-74, -22],
      [-14, -34],
      [22, -78],
      [0, -126],
      [12, -172],
      [62, -176],
    ],
    coat,
    { girth: [2, 25, 19], belly: 1, fins: fire },
  )}${part('M-148 -146L-168 -132 -156 -148 -176 -156 -154 -160 -160 -180 -142 -164 -130 -176 -134 -158Z', fire, coat.line, 1.8)}${at(-8, -24, claw(coat), -6, 1.1)}${at(34, -112, claw(coat), -30)}${at(78, -172, dragonHead(fire)(coat))}${cloud(-96, -8, 0.9)}${cloud(30, -10, 1.05)}${cloud(96, -4, 0.6)}`;

/** The king of demons: a dragon in flames. */
export const dragonKing = (coat: Coat) =>
  `<path d="M-150 0C-170 -60 -140 -80 -146 -130C-120 -100 -122 -150 -96 -186C-92 -150 -70 -160 -60 -200C-40 -160 -10 -180 -6 -214C20 -180 40 -190 50 -222C70 -180 100 -190 112 -160C120 -130 146 -120 138 -70C150 -50 150 -20 134 0Q0 26 -150 0Z" fill="#ff8a2c" opacity=".28"/><path d="M-120 0C-130 -50 -104 -70 -106 -110C-80 -90 -80 -130 -60 -150C-50 -120 -20 -130 -10 -170C10 -130 40 -140 50 -170C70 -130 100 -120 100 -70C112 -50 110 -20 100 0Q0 20 -120 0Z" fill="#ffd45c" opacity=".34"/>${dragon(coat, '#ffb13d')}`;

const hooded = (coat: Coat) =>
  `${part('M-26 6C-44 30 -40 64 -14 82L18 80C40 62 40 28 20 4Z', coat.fur, coat.line)}${patch('M-10 20C-20 38 -18 60 -6 74H10C22 58 22 36 10 20Z', coat.pale, 0.92)}${stroke('M-12 34H12M-14 46H14M-12 58H12', coat.line, 1.6, 0.6)}${snakeHead(coat)}`;

const snakeHead = ({ fur, pale, line }: Coat) =>
  `${stroke('M56 8L74 10L84 4M74 10L84 16', '#c9302c', 3)}${part('M-28 12C-32 -14 -8 -28 14 -24C34 -22 58 -8 60 4C58 14 44 18 28 18C8 24 -22 28 -28 12Z', fur, line)}${patch('M-24 14C-8 8 30 10 58 5C56 14 44 17 28 17C8 22 -18 26 -24 14Z', pale, 0.9)}${patch('M44 12L46 22L50 11Z', bone)}${eye(20, -6, '#fff07a', 4.8)}`;

export const snake = (coat: Coat) =>
  `${coil(
    [
      [-134, -50],
      [-112, -18],
      [-60, -12],
      [0, -16],
      [60, -20],
      [84, -40],
      [44, -58],
      [-14, -54],
      [-58, -62],
      [-40, -92],
      [10, -88],
      [34, -112],
      [16, -150],
    ],
    coat,
    { girth: [2, 20, 14], belly: -1 },
  )}${at(18, -178, hooded(coat))}`;

/** Nine heads on one body. */
export const hydra = (coat: Coat) => {
  const necks: (readonly [Point, Point, number])[] = [
    [[-66, -120], [-112, -166], -24],
    [[-40, -140], [-70, -204], -16],
    [[60, -110], [104, -128], 10],
    [[-10, -150], [-14, -222], -8],
    [[40, -136], [72, -188], 2],
  ];
  return `${coil(
    [
      [-150, -64],
      [-120, -26],
      [-70, -30],
      [-20, -44],
      [10, -70],
    ],
    coat,
    { girth: [2, 34, 40], fins: '#e8a84a' },
  )}${necks
    .map(
      ([bend, head, turn]) =>
        coil([[0, -50], bend, head], coat, { girth: [18, 16, 11], belly: head[0] > 0 ? 1 : -1 }) +
        at(...head, head[0] < -60 ? flipped(snakeHead(coat)) : snakeHead(coat), turn, 0.92),
    )
    .join(
      '',
    )}${part('M-64 -62C-40 -96 40 -96 62 -60C78 -28 60 0 40 0H-44C-70 0 -80 -36 -64 -62Z', coat.fur, coat.line)}${patch('M-40 -50C-20 -74 30 -74 44 -48C56 -24 44 -6 30 -4H-30C-50 -8 -52 -34 -40 -50Z', coat.pale, 0.9)}${stroke('M-44 -48H46M-48 -34H50M-46 -20H46', coat.line, 1.8, 0.5)}${at(-52, -12, claw(coat), 10, 1.1)}${at(44, -12, claw(coat), 0, 1.1)}`;
};
