/*
 * Draws dragons, snakes and a many-necked beast as strings of SVG. A few points from tail to neck
 * are turned into a dense centre line with a normal at each sample; outline, belly, ribs, scales
 * and flames are then set off from that line by shares of the local half width. Heads, claws and
 * manes are fixed drawings placed at the ends or sides. The order of the text decides what lies in
 * front, so limbs and flames come before or after the body on purpose. Parts passed to joint carry
 * a name such as head or tail.
 */
import { joint } from '../figures/joints';
import { round } from '../measures';
import { flipped } from '../svg';
import { at, bone, type Coat, patch, stroke } from './body';
import { covered, flow, glare, inked, inkOf, licks, locks, ruff, soft, whiteOf, wisps } from './inked';

/** Long bodies that taper along a bent line: dragons, snakes and what has several necks. */

type Point = readonly [x: number, y: number];

/** Points of a smooth line through the given ones, with the direction at each. */
function smooth(
  points: readonly Point[],
  steps = 12,
): { x: number; y: number; nx: number; ny: number; way: number }[] {
  const samples: Point[] = [];
  for (let index = 0; index < points.length - 1; index++) {
    // The curve between two points also needs the point on either side. At the ends there is none,
    // so the end point itself is used twice.
    const [before, from, to, after] = [
      points[index - 1] ?? points[index]!,
      points[index]!,
      points[index + 1]!,
      points[index + 2] ?? points[index + 1]!,
    ];
    // The share t stops short of 1, because the end of one stretch is the start of the next and
    // would be sampled twice. The very last point is added after the loops: 4 points give 3 × 12 +
    // 1 = 37 samples.
    for (let step = 0; step < steps; step++) {
      const t = step / steps;
      // A Catmull-Rom curve, worked out for one axis at a time. At t 0 it gives from and at t 1 it
      // would give to, so the body passes through the points as they are written.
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
    // The direction is taken from the sample before to the sample after; at either end the sample
    // itself stands in for the missing neighbour.
    const [fromX, fromY] = samples[Math.max(0, index - 1)]!;
    const [toX, toY] = samples[Math.min(samples.length - 1, index + 1)]!;
    // If both neighbours coincide the length is 0; dividing by 1 instead yields a zero normal and
    // keeps NaN out of the paths.
    const length = Math.hypot(toX - fromX, toY - fromY) || 1;
    // The normal is the direction turned by a quarter: a line that heads right has the normal 0,
    // 1, which points down as y grows downwards. The field way runs from 0 to 1 by count of
    // samples, not by distance, and needs at least two points, since a single one would divide 0
    // by 0.
    return {
      x,
      y,
      nx: -(toY - fromY) / length,
      ny: (toX - fromX) / length,
      way: index / (samples.length - 1),
    };
  });
}

/**
 * With belly 1 the pale side lies where the normals point, which is below for a body heading
 * right; -1 puts it on the other side. Without fins no flames are drawn.
 */
interface Shape {
  /** Half the width at the tail, in the middle and at the neck. */
  girth: readonly [tail: number, middle: number, neck: number];
  /** The side of the belly: 1 or -1. */
  belly?: 1 | -1;
  /** The colour of the flames along the back. */
  fins?: string | undefined;
}

/** From the tail to the neck. */
export function coil(points: readonly Point[], coat: Coat, { girth, belly = 1, fins }: Shape): string {
  const spine = smooth(points);
  const [tail, middle, neck] = girth;
  // Half the width at a share of the way. Both halves of the sine meet in the middle value, so the
  // outline has no step there. For a girth of 2, 27, 21 it gives 2 at the tail, about 19.7 at a
  // quarter, 27 half way and 21 at the neck.
  const half = (way: number) =>
    way < 0.5
      ? tail + (middle - tail) * Math.sin(way * Math.PI)
      : neck + (middle - neck) * Math.sin(way * Math.PI);
  // A line along the body at a share of the half width: 0 is the centre, 1 and -1 are the two
  // edges.
  const side = (share: number) =>
    spine.map(({ x, y, nx, ny, way }) => [x + nx * share * half(way), y + ny * share * half(way)] as Point);
  const through = (list: readonly Point[]) => list.map(([x, y]) => `${round(x)} ${round(y)}`).join('L');
  // A strip between two shares, counted so that 1 is the belly and -1 the back. The second line is
  // walked backwards, or the outline would cross itself.
  const between = (from: number, to: number) =>
    `M${through(side(from * belly))}L${through(side(to * belly).reverse())}Z`;
  const inner = side(0.42 * belly);
  // On every third sample a short line runs from the edge of the belly inwards to 0.42, just short
  // of where the pale plate begins at 0.4.
  const ribs = side(belly)
    .map(([x, y], index) => {
      const [innerX, innerY] = inner[index]!;
      return index % 3 === 1 ? `M${round(x)} ${round(y)}L${round(innerX)} ${round(innerY)}` : '';
    })
    .join('');
  // Three rows of scales, from near the back to just past the centre, outside the belly plate.
  const scales = [-0.72, -0.32, 0.08]
    .flatMap((share, row) =>
      spine.map(({ x, y, nx, ny, way }, index) => {
        // Leaves the thin tip of the tail bare and sets neighbouring rows on alternate samples, so
        // that the scales interlock.
        if (index < 4 || index % 2 !== row % 2) return '';
        const size = half(way) * 0.2;
        const [midX, midY] = [x + nx * belly * half(way) * share, y + ny * belly * half(way) * share];
        // An arc across the body whose control point lies towards the tail, so each scale bulges
        // backwards.
        return `M${round(midX - nx * size)} ${round(midY - ny * size)}Q${round(midX - ny * size * 2)} ${round(midY + nx * size * 2)} ${round(midX + nx * size)} ${round(midY + ny * size)}`;
      }),
    )
    .join('');
  // Each entry is a root, an angle, a length and a width, and the entries are parted by the comma
  // that join puts in by default.
  const flames = locks(
    spine
      .slice(3, -1)
      .filter((_, index) => index % 3 === 0)
      .map(({ x, y, nx, ny, way }) => {
        // The root lies at 0.7 of the half width, inside the body, so that the body painted later
        // hides it.
        const reach = half(way) * 0.7;
        // The angle mixes the way out of the back with 1.1 parts of the way to the neck. Heading
        // right with belly 1 it is atan2(-1, 1.1), about -42 degrees.
        const away = (Math.atan2(-ny * belly - nx * 1.1, -nx * belly + ny * 1.1) * 180) / Math.PI;
        return `${round(x - nx * belly * reach)} ${round(y - ny * belly * reach)} ${round(away)} ${round(12 + half(way) * 1.1)} ${round(3 + half(way) * 0.24)}`;
      })
      .join(),
  );
  // Flames go under the body. On the body the ribs must follow the pale plate, which would
  // otherwise cover them.
  return (
    (fins ? inked([{ shape: flames, colour: fins }], coat, 3) : '') +
    inked(
      [
        {
          shape: between(-1, 1),
          ofBody: true,
          marks: `${stroke(scales, inkOf(coat), 1.5, 0.42)}${patch(between(0.4, 1), whiteOf(coat), 0.92)}${stroke(ribs, inkOf(coat), 1.4, 0.5)}${patch(between(0.72, 1), coat.line, 0.3)}${patch(between(-0.84, -0.6), '#ffffff', 0.34)}`,
        },
      ],
      coat,
    )
  );
}

/** The head of a dragon with its horns, whiskers and mane; it looks to the right. */
const dragonHead = (fire: string) => (coat: Coat) => {
  const dark = inkOf(coat);
  // Used twice: shifted to 20, 4 behind everything else as the far horn, and at 0, 0 in front of
  // everything as the near one.
  const horn = (x: number, y: number) =>
    at(
      x,
      y,
      inked(
        [
          {
            shape:
              flow('4 -22, -8 -40, -30 -50, -56 -58, -84 -78!, -60 -50, -34 -40, -16 -30, -6 -14') +
              flow('-26 -44, -34 -62, -30 -88!, -22 -64, -14 -42') +
              flow('-50 -52, -62 -68, -62 -92!, -50 -70, -40 -50'),
            colour: '#f0d69a',
          },
        ],
        coat,
        3,
      ),
    );
  return `${horn(20, 4)}${inked([{ shape: ruff([-14, 4], [8, 18], [84, 236], [52, 12], 9), colour: fire }], coat, 3)}${inked([{ shape: locks('14 36 128 34 8, 28 40 116 36 8, 42 42 100 30 7, 54 42 84 22 6'), colour: fire }], coat, 2.6)}${inked(
    [
      {
        shape: flow(
          '-30 10, -27 -14, -10 -28, 10 -32, 24 -27!, 34 -15, 50 -13, 60 -22, 74 -22, 85 -11, 83 1!, 74 8, 56 8, 40 10, 23 12!, 34 26, 52 31, 66 29!, 70 37, 58 45, 36 45, 16 42, 0 48!, -6 38, -20 44!, -22 30, -36 30!',
        ),
        marks: `${patch(flow('-40 60, -24 26, 0 18, 22 12, 44 6, 70 4, 90 4, 80 60'), whiteOf(coat), 0.9)}${patch(licks('-24 -6 -12 -2 -6 8, -16 -18 -4 -14 2 -4, -26 8 -16 12 -10 20', 2), dark, 0.5)}`,
      },
    ],
    coat,
  )}${patch('M23 12C40 10 62 9 80 4C74 14 70 22 65 30C52 32 36 26 23 12Z', '#6d1a1c')}${patch('M34 22C46 20 58 22 62 31C50 32 40 28 34 22Z', '#e0685c')}${patch('M68 8L78 4C77 13 74 19 70 22C71 17 70 12 68 8ZM32 11L36 18L40 10ZM42 10L46 18L50 9ZM52 9L56 17L60 8ZM58 31C61 26 62 22 61 17C66 21 67 26 65 30ZM42 28L45 21L49 30Z', bone)}${patch('M70 -15C76 -16 79 -11 76 -8C72 -8 69 -11 70 -15Z', dark)}${patch(licks('22 13 46 6 80 3, 36 -8 48 -4 58 -12', 1.6), dark)}${glare(16, -10, '#ffef7a')}${patch(locks('26 -16 -150 36 6, 20 -22 -132 26 5'), fire)}${patch(licks('74 -4 104 -30 128 -4, 70 10 98 40 120 22', 2.6), fire)}${horn(0, 0)}`;
};

/**
 * The talons come first, so that the foot covers their roots.
 */
const claw = (coat: Coat) =>
  inked(
    [{ shape: locks('16 8 -8 24 5, 14 14 24 26 5, 8 18 54 24 5, -8 16 110 18 4'), colour: bone }],
    coat,
    2.4,
  ) +
  inked(
    [{ shape: flow('-22 -14, -4 -20, 12 -12, 24 2, 26 12, 14 12, 18 22, 6 18, 0 26, -8 16, -20 4') }],
    coat,
    3,
  );

/** A dragon of the east over its clouds. */
export const dragon = (coat: Coat, fire = '#f3a43c') =>
  `${at(-42, -44, claw(coat), 20)}${joint(
    'tail',
    -110,
    -90,
    inked(
      [
        {
          shape: locks('-146 -150 150 44 9, -148 -152 180 50 10, -148 -154 206 50 10, -144 -158 236 44 9'),
          colour: fire,
        },
      ],
      coat,
      3,
    ),
    0.2,
  )}${coil(
    [
      [-150, -152],
      [-122, -176],
      [-92, -150],
      [-104, -104],
      [-118, -56],
      [-74, -24],
      [-14, -36],
      [22, -80],
      [0, -126],
      [12, -172],
      [62, -176],
    ],
    coat,
    { girth: [2, 27, 21], belly: 1, fins: fire },
  )}${at(-6, -26, claw(coat), -6, 1.1)}${at(36, -108, claw(coat), -24, 1.1)}${joint('head', 50, -170, at(80, -176, dragonHead(fire)(coat)))}${wisps(
    [
      [-100, 0, 1.1],
      [26, 0, 1.3],
      [104, 0, 0.8],
    ],
    '#fffaf0',
    coat.far,
  )}`;

/**
 * A dragon that flies to the right, seen from above: with its nose ahead of 0 and its tail far behind it. It is the same
 * on both sides, so that it may be turned to wherever it flies.
 */
export function flyingDragon(coat: Coat, fire = '#f3a43c'): string {
  const spine = smooth([
    [-214, 0],
    [-176, 15],
    [-128, -15],
    [-78, 14],
    [-36, -4],
    [-6, 0],
  ]);
  const edge = (share: number) =>
    spine.map(({ x, y, nx, ny, way }) => {
      // The width grows from 2 at the tail to 24 at four fifths of the way and then stays there,
      // because the share is capped at 1. At way 0.4 it is about 17.6.
      const half = share * (2 + 22 * Math.sin(Math.min(1, way * 1.25) * Math.PI * 0.5));
      return `${round(x + nx * half)} ${round(y + ny * half)}`;
    });
  const trunk = `M${edge(-1).join('L')}L${edge(1).reverse().join('L')}Z`;
  // Places locks on every fourth sample from the given one on. The angle is counted from the
  // heading of the body, so 180 lays them back towards the tail.
  const along = (from: number, angle: number, long: number, wide: number) =>
    spine
      .filter((_, index) => index >= from && index % 4 === 1)
      .map(({ x, y, nx, ny }) => {
        // Turning the normal back by a quarter gives the heading: ny, -nx.
        const ahead = (Math.atan2(-nx, ny) * 180) / Math.PI;
        return `${round(x)} ${round(y)} ${round(ahead + angle)} ${long} ${wide}`;
      })
      .join();
  const leg = (x: number, y: number) =>
    at(
      x,
      y,
      `${at(-30, 26, claw(coat), 130, 0.62)}${inked([{ shape: flow('6 -10, 8 8, -8 26, -28 36, -36 26, -22 12, -12 -8') }], coat, 3)}`,
    );
  const legs = leg(-34, 8) + leg(-128, 2);
  const horn = flow('-8 8, -30 14, -54 30, -84 32!, -60 42, -74 56!, -46 42, -24 26, -4 18');
  // This outline already holds both sides, point for point, so it is not passed to both as the
  // horns and the eye are.
  const head =
    '64 0, 60 11, 46 11, 34 13, 22 23, 8 26, 0 20!, -12 18, -20 0, -12 -18, 0 -20!, 8 -26, 22 -23, 34 -13, 46 -11, 60 -11';
  const half = `${inked([{ shape: horn, colour: '#f0d69a' }], coat, 3)}${inked([{ shape: locks('-6 22 146 48 9, 6 24 128 40 8, -12 10 168 54 9, 16 22 112 28 6'), colour: fire }], coat, 2.8)}`;
  const face = `${patch(licks('50 10 70 34 40 50', 2.8), fire)}${patch('M4 13Q20 6 34 11Q20 23 2 21Z', inkOf(coat))}${patch('M8 14Q20 9 29 12Q19 20 7 19Z', '#ffef7a')}${patch('M17 11L22 12L18 19L14 15Z', inkOf(coat))}<circle cx="54" cy="5" r="2.2" fill="${inkOf(coat)}"/>`;
  // Adds a copy with y negated, so a mark at 14, 11 returns at 14, -11. A shape given here should
  // cover one side only.
  const both = (shape: string) => `${shape}<g transform="scale(1 -1)">${shape}</g>`;
  // Seen from above, the legs lie lowest, then the tail tuft, the trunk, the ridge, horns and
  // mane, and at last the head with its face.
  return `${both(legs)}${inked([{ shape: locks('-206 0 180 42 11, -204 4 158 36 9, -204 -4 202 36 9'), colour: fire }], coat, 3)}${inked([{ shape: trunk, marks: covered('scales') }], coat)}${inked([{ shape: locks(along(5, 180, 22, 5)), colour: fire }], coat, 2)}${both(half)}${inked([{ shape: flow(head), marks: patch(licks('56 0 30 0 -8 0', 5), whiteOf(coat), 0.8) }], coat)}${both(face)}`;
}

/** The king of demons: a dragon in flames. */
export const dragonKing = (coat: Coat) =>
  `${soft(0, -110, 180, 140, 'light-orange', 0.62)}${patch(licks('-134 -8 -186 -54 -150 -112, -116 -4 -146 -50 -118 -96, 96 -12 140 -50 104 -104, 118 -6 176 -40 142 -96, -70 -60 -96 -96 -66 -140, -34 -64 -10 -104 -36 -146', 9), '#ff9a3c', 0.8)}${patch(licks('-128 -8 -166 -48 -146 -90, 116 -8 156 -38 138 -80, -66 -70 -84 -96 -66 -124', 4), '#ffe69a', 0.9)}${dragon(coat, '#ffb13d')}`;

/** A viper that bares its fangs. */
export const snakeHead = (coat: Coat) =>
  `${stroke('M40 22Q58 26 70 18L82 20M70 18L80 10', '#d3382f', 2.8)}${inked(
    [
      {
        shape: flow(
          '-32 8, -27 -12, -8 -23, 14 -23, 28 -15!, 46 -9, 60 -1, 62 7!, 50 10, 34 10, 16 12!, 28 23, 46 28!, 48 35, 34 38, 12 33, -10 32, -27 24',
        ),
        marks: patch(flow('-40 50, -30 18, -8 12, 16 10, 40 4, 70 4, 60 50'), whiteOf(coat), 0.9),
      },
    ],
    coat,
    3.4,
  )}${patch('M16 12C30 9 46 10 58 8C54 16 50 22 46 28C34 26 24 20 16 12Z', '#7c1f22')}${patch('M47 9L55 8C54 18 51 24 47 27C48 20 48 14 47 9ZM36 10L41 10C41 16 40 20 38 22C38 18 37 14 36 10Z', bone)}${patch(licks('16 12 36 7 60 7', 1.4), inkOf(coat))}${glare(17, -8, '#fff07a', 0.8)}${patch(licks('0 -18 16 -18 32 -6', 2.6), inkOf(coat))}`;

const hooded = (coat: Coat) =>
  `${inked(
    [
      {
        shape: flow('-18 0, -40 26, -46 58, -30 88, -6 104, 18 102, 34 82, 40 54, 30 24, 14 4'),
        marks: `${patch(flow('2 10, -10 34, -10 66, 0 96, 20 96, 32 70, 32 40, 20 14'), whiteOf(coat), 0.95)}${patch(licks('-8 38 12 46 34 38, -10 54 12 62 38 54, -8 70 12 78 34 70, -4 84 12 90 28 84', 2), inkOf(coat), 0.7)}${patch(licks('-44 50 -28 40 -14 46, -44 66 -28 56 -14 62, -36 34 -24 26 -12 32', 4), inkOf(coat), 0.6)}`,
      },
    ],
    coat,
  )}${snakeHead(coat)}`;

/** A long body that has coiled up on 0, and what rises from its middle. */
const coiled = (coat: Coat, rising: string) => {
  const ring = (knots: string, bands: string) =>
    inked([{ shape: flow(knots), marks: covered('scales') + patch(licks(bands, 9), coat.line, 0.5) }], coat);
  // The rising part is painted between the two rings: over the wide lower one and under the narrow
  // upper one, which hides its root. What is passed in should therefore start at a height between
  // about -92 and -36.
  return `${coil(
    [
      [-152, -56],
      [-146, -24],
      [-104, -12],
      [-40, -22],
    ],
    coat,
    { girth: [1, 12, 17], belly: 1 },
  )}${ring('-100 -32, -86 -10, -40 0, 40 0, 86 -10, 100 -32, 78 -54, 0 -62, -78 -54', '-70 -56 -74 -30 -54 -2, -30 -60 -36 -30 -18 4, 12 -60 8 -30 24 4, 52 -56 50 -28 64 -2')}${rising}${ring('-74 -66, -62 -46, -26 -36, 32 -36, 66 -46, 76 -66, 58 -84, 0 -92, -56 -84', '-46 -86 -52 -64 -34 -38, -6 -90 -12 -64 6 -32, 34 -88 32 -62 46 -40')}`;
};

export const snake = (coat: Coat) =>
  coiled(
    coat,
    joint(
      'head',
      0,
      -70,
      coil(
        [
          [-20, -58],
          [14, -80],
          [34, -106],
          [18, -140],
        ],
        coat,
        { girth: [17, 20, 16], belly: -1 },
      ) + at(16, -196, hooded(coat)),
      0.5,
    ),
  );

/** Many heads on one body. */
export const hydra = (coat: Coat) => {
  // Bend, head and turn of each neck. The order is the depth, so the first two lie furthest back.
  const necks: (readonly [Point, Point, number])[] = [
    [[-52, -130], [-86, -196], 8],
    [[40, -140], [52, -206], -12],
    [[-70, -100], [-124, -134], -6],
    [[-14, -150], [-20, -232], -8],
    [[62, -118], [98, -164], 2],
    [[60, -84], [112, -108], 12],
  ];
  // Roots are spread 8 apart, from -20 to 20, and the first two necks take the darker role far
  // through a copy of the coat, which leaves the heads their usual colours. The belly faces
  // outwards by the sign of the head's x, and heads beyond -60 are flipped to look left.
  const rising = necks
    .map(([bend, head, turn], index) =>
      joint(
        'head',
        0,
        -70,
        coil(
          [[index * 8 - 20, -62], bend, head],
          { ...coat, fur: index < 2 ? coat.far : coat.fur },
          {
            girth: [15, 15, 11],
            belly: head[0] > 0 ? 1 : -1,
            fins: '#e8a84a',
          },
        ) + at(...head, head[0] < -60 ? flipped(snakeHead(coat)) : snakeHead(coat), turn, 0.82),
        index % 2 ? 0.8 : 0.4,
      ),
    )
    .join('');
  return coiled(coat, rising);
};
