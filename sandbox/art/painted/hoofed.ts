/*
 * Describes hoofed beasts as data for quadruped, which gives back a function from a coat to a
 * drawing. Trunk, belly, tail, mane and marks use the coordinates of the body, where y is negative
 * upwards; skull and face use small ones around the head's own origin. Shapes are written as text
 * in three formats that must not be mixed: knots for flow, five numbers a lock for locks, six
 * numbers a stroke for licks. Horse, donkey and camel share skull and face, boar and rhino share a
 * trunk.
 */
import { at, bone, type Coat, ink, patch, stroke } from './body';
import { wing } from './critters';
import { flow, gaze, glare, inked, inkOf, licks, locks, type Piece, soft, whiteOf } from './inked';
import { hooves, quadruped, trotters } from './quadruped';

/** Beasts with hooves. */

const antler = (far: boolean): string =>
  [
    '0 -18, -6 -42, -24 -58, -36 -82, -34 -106, -24 -124!, -26 -104, -26 -84, -14 -66, 2 -50, 10 -20',
    '-4 -42, 12 -56, 18 -76!, 20 -54, 4 -38',
    '-24 -60, -44 -66, -58 -82!, -48 -60, -24 -50',
    '-32 -84, -12 -94, -6 -114!, -2 -90, -24 -76',
  ]
    .map((knots) =>
      flow(
        knots.replace(
          /(-?\d+) (-?\d+)/g,
          (_, x, y) => `${far ? 14 - Number(x) * 0.4 : Number(x) * 0.9} ${Number(y) * 0.74 - 6}`,
        ),
      ),
    )
    .join('');

const SPOTS = '#ff8a7a #ffb45c #ffe27a #9be08a #6fd8c8 #74b8f4 #a394f0 #f09ad0 #ffffff'.split(' ');

/**
 * Colours are taken in order, beginning at index first. A call must not run past the ninth colour:
 * the exclamation mark only silences the type check, and patch would get undefined. Width 11 moves
 * the control points 11 to either side, but a quadratic curve goes half way to them, so the spot
 * is about 11 wide in its middle.
 */
const spots = (first: number, ...places: readonly (readonly [x: number, y: number])[]) =>
  places
    .map(
      ([x, y], index) =>
        soft(x, y, 20, 17, 'glow') +
        patch(licks(`${x - 12} ${y + 3} ${x} ${y - 2} ${x + 12} ${y - 3}`, 11), SPOTS[first + index]!),
    )
    .join('');

/** A deer whose spots shine in nine colours. */
export const deer = quadruped({
  aloft: true,
  trunk:
    '-94 -118, -88 -136, -60 -145, -16 -136, 22 -140, 46 -154, 60 -178, 72 -204, 88 -218, 108 -208, 108 -184, 104 -152, 98 -116, 74 -92, 30 -82, -10 -86, -44 -98, -76 -100',
  belly: '-50 -80, -36 -100, 0 -94, 50 -94, 80 -110, 94 -150, 100 -190, 120 -200, 120 -80',
  legs: hooves,
  build: [0.86, 1.04],
  head: [96, -208, 6, 1.02],
  // Angles turn clockwise from the right, as y grows downwards: 200 points back and a little up,
  // 176 back and a little down.
  tail: (coat) =>
    inked([{ shape: locks('-84 -130 200 34 10, -84 -126 176 30 9'), colour: whiteOf(coat) }], coat),
  // Five, three and one places start at 0, 5 and 8, so each of the nine colours is used once.
  marks: () => [
    spots(0, [-26, -130], [-6, -114], [14, -130], [62, -158], [78, -184]),
    spots(5, [-86, -112], [-66, -124], [-64, -100]),
    spots(8, [60, -122]),
  ],
  // The far antler comes first and the near one last, with ear and head between them. Both use the
  // same knots: the tip -24 -124 becomes -21.6 -97.76 on the near side and 23.6 -97.76 on the far
  // one, flipped and narrowed. The corner marks survive because only the number pairs are
  // replaced.
  skull: (coat) => [
    { shape: antler(true), colour: '#d9a860' },
    {
      shape: flow('-10 -12, -28 -24, -48 -22!, -36 -4, -12 0'),
      marks: patch(flow('-14 -8, -28 -18, -42 -18!, -32 -8'), '#e59a8a', 0.7),
    },
    {
      shape: flow(
        '-20 -4, -12 -20, 6 -25, 22 -18, 38 -5, 54 3, 60 10!, 55 18, 42 20, 24 21, 8 28, -8 26, -20 14',
      ),
      marks: patch(flow('-10 40, 4 22, 26 14, 44 8, 66 10, 60 40'), whiteOf(coat)),
    },
    { shape: antler(false), colour: '#f7dfa8' },
  ],
  // The four glows sit on the tips of the near antler, its scaled knots rounded: -21.6 -97.76
  // gives -22 -98. Move them whenever the antler changes.
  face: (coat) =>
    `${soft(-12, -60, 60, 54, 'glow', 0.4)}${[
      [-22, -98],
      [16, -62],
      [-52, -67],
      [-5, -90],
    ]
      .map(([x = 0, y = 0]) => soft(x, y, 13, 13, 'glow'))
      .join(
        '',
      )}${patch('M52 1C59 2 63 8 58 12C53 11 51 6 50 3Z', ink)}${patch(licks('40 18 50 15 56 16', 1), inkOf(coat))}${gaze(16, -6)}${soft(8, -16, 9, 9, 'glow')}${patch('M8 -24L12 -17L8 -10L4 -17Z', '#ffd45c')}`,
});

/**
 * A larger ear lifts the tip by the full amount and the knots beside it by half: 22 puts the
 * horse's tip at -44, 46 the donkey's at -68, 10 the camel's at -32. Both ears come before the
 * head, which covers their roots.
 */
const horseSkull = (coat: Coat, ear: number): Piece[] => [
  {
    shape: flow(`0 -18, -4 ${-24 - ear * 0.5}, 6 ${-22 - ear}!, 14 ${-24 - ear * 0.5}, 14 -18`),
    colour: coat.far,
  },
  { shape: flow(`-14 -14, -20 ${-22 - ear * 0.5}, -12 ${-22 - ear}!, -2 ${-24 - ear * 0.5}, 2 -20`) },
  {
    shape: flow(
      '-24 0, -14 -18, 6 -25, 26 -20, 48 -11, 68 -4, 80 5, 80 16, 72 24, 58 22, 44 18, 28 26, 10 34, -10 32, -24 18',
    ),
    marks: patch(flow('56 40, 56 10, 66 -8, 90 -8, 90 40'), coat.far, 0.6),
  },
];

const horseFace = (coat: Coat) =>
  `${patch('M70 4C75 3 78 8 75 12C71 11 69 8 70 4Z', ink)}${patch(licks('56 20 66 18 76 18, 18 24 32 14 40 4', 1.3), inkOf(coat))}${gaze(20, -8, '#c98a4a', 0.9)}`;

const HORSE =
  '-100 -116, -96 -138, -64 -150, -18 -140, 22 -142, 46 -158, 62 -186, 82 -212, 108 -214, 122 -194, 114 -166, 110 -134, 98 -104, 74 -86, 30 -78, -10 -82, -48 -96, -82 -98';
const HORSE_BELLY = '-60 -70, -40 -94, 0 -88, 60 -92, 96 -110, 120 -100, 100 -60';

export const horse = quadruped({
  trunk: HORSE,
  belly: HORSE_BELLY,
  legs: hooves,
  head: [110, -198, 24, 1],
  // The broad dark locks come first and the thin strands in fur colour lie on them; one call to
  // inked gives both a common outline. The first lock leaves -90 -132 at 150 degrees and ends near
  // -163 -75.
  tail: (coat) =>
    inked(
      [
        {
          shape: locks('-90 -132 150 92 13, -92 -126 132 96 13, -90 -128 170 74 12, -88 -122 116 84 11'),
          colour: coat.far,
        },
        { shape: locks('-96 -128 152 70 5, -96 -122 136 74 5, -94 -126 168 54 5'), colour: coat.fur },
      ],
      coat,
    ),
  skull: (coat) => horseSkull(coat, 22),
  face: horseFace,
  // The pale strokes start near the roots of the locks and are laid over the finished mane, so
  // they get no ink outline.
  mane: (coat) =>
    inked(
      [
        {
          shape: locks(
            '98 -216 190 56 12, 86 -208 176 60 13, 76 -196 168 60 13, 68 -182 160 56 13, 60 -168 152 52 12, 104 -220 206 44 10',
          ),
          colour: coat.far,
        },
      ],
      coat,
    ) +
    patch(
      licks(
        '98 -214 70 -214 50 -204, 88 -204 62 -198 38 -182, 78 -190 54 -184 30 -164, 70 -176 50 -168 26 -146, 62 -162 42 -152 22 -132',
        2.6,
      ),
      coat.pale,
      0.6,
    ),
});

/** A horse of heaven, with the wings of a crane. */
export const skyHorse = (coat: Coat) =>
  at(54, -138, wing(coat, coat.far), 26, 0.86) +
  horse(coat) +
  at(40, -124, wing(coat, whiteOf(coat)), 4, 1.02);

export const donkey = quadruped({
  trunk: HORSE,
  belly: HORSE_BELLY,
  legs: hooves,
  build: [1, 0.92],
  head: [108, -198, 20, 1],
  // Being marked as part of the body, the tail takes its light from a gradient fixed in body
  // coordinates. Without the mark the gradient would span the tail's own box, and its top would be
  // lit afresh.
  tail: (coat) =>
    inked(
      [
        {
          shape: flow(
            '-92 -128, -112 -120, -116 -92, -122 -64, -110 -50!, -104 -66, -108 -92, -104 -110, -90 -112',
          ),
          ofBody: true,
        },
      ],
      coat,
    ),
  // The corners of the cloth are repeated in the strokes along its sides, so move them together.
  marks: ({ pale, line }) => [
    `${patch('M-48 -156C-34 -150 0 -146 16 -150L22 -92Q-16 -78 -54 -92Z', '#c9463a')}${stroke('M-51 -100Q-16 -88 19 -100', pale, 4)}${stroke('M-48 -156L-54 -92M16 -150L22 -92', line, 3)}`,
  ],
  skull: (coat) => horseSkull(coat, 46),
  face: horseFace,
  mane: (coat) =>
    inked(
      [
        {
          shape: locks(
            '98 -214 214 24 8, 88 -206 206 26 8, 78 -194 200 26 8, 68 -180 196 26 8, 60 -166 190 24 8',
          ),
          colour: coat.far,
        },
      ],
      coat,
    ),
});

/**
 * The humps peak at -58 -192 and 30 -192; the cloth in marks lies in the dip between them.
 */
export const camel = quadruped({
  trunk:
    '-100 -116, -92 -142, -76 -160, -58 -192, -40 -188, -22 -152, -4 -152, 12 -190, 30 -192, 46 -156, 66 -130, 92 -126, 104 -150, 106 -184, 116 -210, 138 -206, 138 -176, 132 -132, 112 -98, 78 -82, 30 -76, -20 -78, -78 -92',
  belly: HORSE_BELLY,
  legs: hooves,
  head: [132, -200, 8, 0.9],
  tail: (coat) => inked([{ shape: locks('-92 -124 110 50 7'), ofBody: true }], coat),
  marks: ({ pale }) => [
    `${patch('M-36 -160Q-14 -144 6 -158L10 -92Q-14 -80 -42 -92Z', '#c9463a')}${stroke('M-40 -102Q-14 -90 9 -102', '#ffd98a', 4)}${patch(licks('-66 -178 -52 -170 -44 -150, 16 -184 28 -172 32 -150', 4), pale, 0.6)}`,
  ],
  skull: (coat) => horseSkull(coat, 10),
  face: horseFace,
});

/**
 * Hangs lower than the horse's trunk, down to -46 instead of -78, and has its highest knot, -172,
 * at the shoulder. The heads therefore sit in front of it, not above.
 */
const HEAVY =
  '-108 -94, -104 -128, -74 -146, -28 -146, 14 -154, 50 -172, 86 -166, 122 -138, 128 -102, 104 -72, 60 -52, 0 -46, -54 -54, -94 -68';
const HEAVY_BELLY = '-60 -30, -40 -62, 0 -58, 60 -62, 110 -80, 130 -40';

export const boar = quadruped({
  trunk: HEAVY,
  belly: HEAVY_BELLY,
  legs: trotters,
  build: [1.06, 0.8],
  head: [122, -110, 8, 1.2],
  tail: (coat) =>
    inked(
      [
        {
          shape: flow('-98 -120, -112 -126, -118 -142, -108 -150!, -110 -138, -102 -130, -94 -108'),
          ofBody: true,
        },
      ],
      coat,
    ),
  skull: (coat) => [
    {
      shape: flow('-8 -30, -18 -54, -36 -62!, -30 -40, -22 -22'),
      marks: patch(flow('-12 -32, -20 -50, -30 -54!, -26 -38'), inkOf(coat), 0.6),
    },
    {
      shape: flow(
        '-50 -6, -38 -32, -10 -40, 14 -34, 36 -21, 58 -14, 74 -15, 80 -13!, 84 2, 80 18!, 66 17, 52 20, 40 27, 24 38, 4 42, -8 54!, -14 43, -28 50!, -30 36, -46 38!, -44 20',
      ),
      marks:
        patch(flow('-40 60, -20 34, 10 24, 40 12, 66 10, 70 60'), coat.far, 0.6) +
        patch('M74 -18H90V22H72Q80 2 74 -18Z', '#d98a76'),
    },
  ],
  // The tusk has its own call to inked with a thinner line, and lies over the finished head. The
  // brow comes last, across the top of the eye.
  face: (coat) =>
    `${patch('M77 -6L80 -5L80 0L77 -1ZM78 6L81 6L80 11L77 10Z', ink)}${patch(licks('30 24 50 14 78 15, 52 -12 60 0 56 10', 1.6), inkOf(coat))}${inked([{ shape: flow('34 20, 52 14, 60 -4, 58 -26!, 70 -4, 66 18, 50 30, 38 30'), colour: bone }], coat, 2.4)}${glare(18, -10, '#ff7a4a', 0.86)}${patch(licks('0 -20 18 -24 34 -6', 3), inkOf(coat))}`,
  // Bristles rooted along the top of the heavy trunk, growing from 36 to 58 towards the shoulder
  // and shortening after it. A changed trunk outline needs new roots.
  mane: (coat) =>
    inked(
      [
        {
          shape: locks(
            '-50 -140 214 36 9, -30 -142 218 42 10, -10 -146 222 48 11, 10 -150 226 54 11, 30 -158 230 58 12, 50 -166 236 58 12, 70 -164 240 54 12, 88 -154 244 48 11, 96 -140 220 50 13, 84 -130 200 50 13',
          ),
          colour: coat.far,
        },
      ],
      coat,
    ),
});

export const rhino = quadruped({
  trunk: HEAVY,
  belly: HEAVY_BELLY,
  legs: trotters,
  build: [1.16, 0.84],
  hide: 'scales',
  head: [126, -114, 8, 1.16],
  tail: (coat) => inked([{ shape: locks('-98 -118 120 56 6'), ofBody: true }], coat),
  marks: (coat) => [
    patch(
      licks(
        '-44 -156 -28 -110 -46 -56, 30 -170 18 -112 32 -56, 90 -172 110 -130 96 -84, -8 -150 4 -110 -8 -60',
        3,
      ),
      inkOf(coat),
      0.8,
    ),
  ],
  // The head covers the base of the ear and the small horn, while the large horn comes last and
  // stands on the snout.
  skull: (coat) => [
    { shape: flow('-14 -28, -26 -50, -40 -56!, -38 -36, -28 -20') },
    { shape: flow('20 -22, 28 -44, 42 -60!, 46 -38, 42 -16'), colour: bone },
    {
      shape: flow(
        '-50 0, -38 -28, -12 -36, 12 -30, 32 -20, 54 -15, 72 -12, 82 2, 78 18, 62 24, 42 26, 22 36, -4 44, -34 40',
      ),
      marks: patch(flow('-40 60, -20 30, 20 24, 50 16, 90 18, 70 60'), coat.pale, 0.5),
    },
    { shape: flow('50 -10, 60 -40, 86 -78!, 90 -40, 78 -4'), colour: bone },
  ],
  face: (coat) =>
    `${patch(licks('46 18 60 16 78 12, -8 20 -18 0 -8 -22', 1.8), inkOf(coat))}${glare(18, -8, '#ffb84a', 0.8)}${patch(licks('2 -18 18 -22 32 -6', 3), inkOf(coat))}`,
});
