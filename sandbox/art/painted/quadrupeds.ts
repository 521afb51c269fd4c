/*
 * Describes beasts with paws and hands each description to quadruped, which returns the function
 * that paints it for a coat. Cats and dogs each share a trunk and a belly, and the cats also share
 * a skull and a roaring face; the bear has outlines of its own. Trunk, marks, tail and mane use
 * the coordinates of the whole beast, while skull and face are drawn around the head's origin. A
 * change to a shared outline therefore shows in several beasts at once.
 */
import { bone, type Coat, ink, patch, stroke } from './body';
import { flow, glare, inked, inkOf, licks, locks, lying, type Piece, ruff, whiteOf } from './inked';
import { paws, quadruped } from './quadruped';

/** Beasts with paws. */

const CAT =
  '-106 -112, -98 -134, -72 -148, -30 -141, 6 -141, 34 -153, 56 -165, 82 -160, 108 -164, 134 -142, 126 -110, 108 -88, 84 -72, 40 -60, 0 -64, -40 -80, -80 -88';
/**
 * Reaches below the trunk on purpose, down to y -40 where the trunk ends near -60. It is laid on
 * the trunk as a mark, so its lower edge need not follow the outline.
 */
const CAT_BELLY = '-60 -60, -40 -84, 0 -76, 50 -78, 96 -98, 124 -128, 140 -130, 130 -60, 40 -40';

const stripes = (coat: Coat, text: string, width = 4) => patch(licks(text, width), inkOf(coat), 0.92);

/** A cat that roars, in profile. */
const feline = (coat: Coat, marks = ''): Piece[] => {
  // The ear comes before the head, which covers its base. Extra marks are added to the head alone
  // and after the pale muzzle, so stripes run across the white as well.
  const white = whiteOf(coat);
  return [
    {
      shape: flow('-30 -28, -34 -46, -24 -58, -8 -54, 0 -38'),
      marks:
        patch(flow('-22 -30, -26 -44, -20 -50, -10 -46, -6 -34'), inkOf(coat), 0.75) +
        patch(licks('-24 -30 -18 -38 -20 -50', 3), white),
    },
    {
      shape: flow(
        '-40 -8, -26 -34, -4 -42, 14 -38, 27 -26, 34 -18, 48 -15, 58 -8, 60 0!, 56 8, 53 17!, 40 14, 26 12, 14 16!, 24 28, 39 33!, 45 40, 36 49, 20 47, 6 44, -4 54!, -9 43, -21 51!, -23 38, -37 42!, -37 26, -48 22!, -43 6',
      ),
      marks:
        patch(flow('-52 60, -50 20, -34 16, -16 26, 0 14, 14 10, 26 2, 40 -4, 56 -2, 70 10, 60 60'), white) +
        patch(flow('6 -26, 20 -32, 30 -20, 22 -18'), white, 0.9) +
        marks,
    },
  ];
};

/**
 * Painted from the inside out: the dark mouth, the tongue, the teeth over both, then nose, lips,
 * eye and brow. The positions fit the skull from feline; the colour passed in reaches the eye and
 * nothing else.
 */
const roar = (coat: Coat, colour: string) =>
  `${patch('M13 14C26 10 42 13 53 15C46 22 42 28 41 35C32 34 20 28 13 14Z', '#6d1a1c')}${patch('M20 22C28 20 38 24 40 33C32 33 24 28 20 22Z', '#d8625a')}${patch('M41 14L50 16C49 24 47 30 43 33C43 26 42 20 41 14ZM26 13L30 20L33 13ZM33 13L36 19L39 14ZM33 33C36 28 37 25 37 20C41 25 42 30 40 34Z', bone)}${patch('M48 -14C56 -13 62 -7 60 1C54 2 50 -4 47 -8Z', '#7d2f2a')}${patch(licks('14 16 34 8 54 16, 44 2 50 6 53 14', 1.5), inkOf(coat))}${glare(20, -12, colour)}${patch(licks('4 -24 22 -24 38 -8', 3), inkOf(coat))}${stroke('M44 8Q30 2 8 4M44 11Q28 10 10 16', '#fff', 1, 0.8)}`;

export const tiger = quadruped({
  aloft: true,
  trunk: CAT,
  belly: CAT_BELLY,
  legs: paws,
  head: [126, -146, 4, 1.1],
  // The dark patch begins at y -216, just above the tip at -212, and is wider than the tail there,
  // so the whole end is coloured.
  tail: (coat) =>
    inked(
      [
        {
          shape: flow(
            '-92 -128, -118 -122, -140 -134, -146 -160, -134 -182, -128 -198, -138 -212!, -112 -206, -110 -186, -122 -164, -126 -146, -114 -136, -92 -112',
          ),
          marks:
            stripes(
              coat,
              '-138 -120 -126 -130 -114 -142, -152 -148 -136 -148 -120 -150, -150 -168 -134 -166 -118 -166',
            ) + patch('M-146 -216H-100V-192L-116 -188L-126 -192L-140 -186Z', inkOf(coat)),
        },
      ],
      coat,
    ),
  // The order is fixed by quadruped: trunk, hind leg, foreleg. The far legs get no stripes.
  marks: (coat) => [
    stripes(
      coat,
      '-42 -152 -26 -126 -34 -96, -20 -150 -4 -122 -14 -90, 4 -150 18 -124 8 -88, -66 -156 -46 -134 -50 -108, 26 -158 38 -136 28 -104, 60 -172 64 -150 56 -130, 84 -170 92 -148 84 -128, -28 -150 -18 -134 -24 -120',
    ),
    stripes(
      coat,
      '-116 -112 -90 -116 -74 -98, -118 -92 -92 -94 -76 -78, -116 -70 -96 -76 -80 -64, -30 -98 -46 -98 -60 -84, -40 -72 -58 -76 -70 -64, -128 -42 -112 -46 -100 -40',
    ),
    stripes(
      coat,
      '34 -116 56 -114 66 -102, 32 -96 54 -96 66 -84, 110 -112 92 -108 82 -96, 106 -84 88 -82 78 -72, 56 -60 74 -62 84 -56, 104 -54 90 -52 80 -44',
    ),
  ],
  skull: (coat) =>
    feline(
      coat,
      stripes(
        coat,
        '-10 -46 -2 -34 -8 -22, 6 -44 10 -34 4 -24, -28 -38 -16 -26 -18 -12, -44 -4 -26 -6 -14 2, -50 14 -30 10 -14 16, -42 32 -26 24 -10 28, -20 46 -12 36 2 34',
        3.4,
      ),
    ),
  face: (coat) => roar(coat, '#ffe25a'),
});

export const lion = quadruped({
  aloft: true,
  trunk: CAT,
  belly: CAT_BELLY,
  legs: paws,
  head: [128, -148, 4, 1.1],
  // The tuft is a second piece after the stem and covers its end. Its four locks start within a
  // few units of one another, near -122 -176, so they spread from one point.
  tail: (coat) =>
    inked(
      [
        {
          shape: flow(
            '-92 -128, -118 -122, -138 -136, -140 -160, -126 -184, -118 -180, -128 -158, -126 -142, -114 -136, -92 -114',
          ),
        },
        {
          shape: locks('-122 -176 -120 34 9, -122 -178 -80 38 10, -118 -176 -40 30 9, -124 -170 -160 24 8'),
          colour: coat.far,
        },
      ],
      coat,
    ),
  skull: (coat) => feline(coat),
  face: (coat) => roar(coat, '#ffe98a'),
  // Three rings from back to front, each smaller, lighter in its place in the coat and nearer to
  // the head: the second pair of numbers shrinks from 44, 48 to 10, 18. Separate calls give each
  // ring its own outline over the one behind, with a thinner line for the inner two.
  mane: (coat) =>
    inked([{ shape: ruff([104, -134], [44, 48], [60, 300], [46, 15], 12), colour: coat.far }], coat) +
    inked([{ shape: ruff([108, -138], [26, 34], [70, 310], [44, 13], 11), colour: coat.fur }], coat, 2.6) +
    inked([{ shape: ruff([114, -142], [10, 18], [80, 300], [40, 11], 9), colour: coat.pale }], coat, 2),
});

/**
 * Shared by wolf and fox. The near legs turn at x -64 and 66, at height -106 for both builds, and
 * these points have to stay inside the outline, or the legs would come away from the body.
 */
const DOG =
  '-100 -110, -94 -130, -68 -143, -30 -138, 6 -138, 36 -147, 60 -156, 88 -166, 114 -156, 120 -124, 106 -98, 86 -76, 50 -58, 10 -64, -36 -86, -78 -92';
const DOG_BELLY = '-50 -70, -34 -90, 6 -78, 46 -78, 84 -98, 110 -140, 130 -140, 120 -60, 40 -40';

/**
 * The far ear comes first, in the far colour. The feet of the ears are fixed and only the upper
 * points depend on the height, so a taller ear keeps its place on the skull. With 40 the near tip
 * lies at -22 - 40 = -62, and the dark inside ends at -20 - 32.8 = -52.8, below it.
 */
const ears = (coat: Coat, tall: number): Piece[] => [
  {
    shape: flow(`-6 -30, -14 ${-30 - tall * 0.6}, -8 ${-30 - tall}!, 8 ${-30 - tall * 0.5}, 13 -28`),
    colour: coat.far,
  },
  {
    shape: flow(`-30 -18, -45 ${-20 - tall * 0.55}, -48 ${-22 - tall}!, -22 ${-26 - tall * 0.62}, -2 -30`),
    marks: patch(
      flow(`-25 -22, -37 ${-22 - tall * 0.5}, -42 ${-20 - tall * 0.82}!, -24 ${-24 - tall * 0.5}, -12 -28`),
      inkOf(coat),
      0.7,
    ),
  },
];

export const wolf = quadruped({
  aloft: true,
  trunk: DOG,
  belly: DOG_BELLY,
  legs: paws,
  build: [0.88, 1],
  head: [118, -162, 6, 1.06],
  tail: (coat) =>
    inked(
      [
        {
          shape: flow(
            '-84 -136, -104 -142, -130 -136, -150 -112, -156 -84, -164 -60!, -148 -64, -148 -44!, -132 -60, -124 -46!, -114 -76, -104 -96, -88 -104',
          ),
          ofBody: true,
          marks: patch(
            flow('-176 -40, -166 -80, -150 -74!, -142 -84, -128 -66!, -120 -74, -110 -40'),
            whiteOf(coat),
            0.9,
          ),
        },
      ],
      coat,
    ),
  // A single entry marks the trunk; quadruped fills in empty marks for the legs.
  marks: (coat) => [
    patch(
      licks('-100 -136 -40 -150 30 -142, -84 -140 -30 -136 20 -136, -10 -142 30 -142 70 -160', 7),
      coat.far,
      0.7,
    ),
  ],
  // The ears are spread in before the head so that it covers their lower ends.
  skull: (coat) => [
    ...ears(coat, 40),
    {
      shape: flow(
        '-40 -6, -28 -28, -8 -36, 12 -34, 26 -26, 34 -18, 52 -14, 72 -9, 80 -3, 79 4!, 72 9, 68 15!, 52 12, 34 12, 18 15!, 30 27, 52 32!, 58 37, 50 44, 30 42, 12 42, 0 52!, -8 42, -20 50!, -22 36, -38 38!, -36 22, -46 16!, -42 4',
      ),
      marks: patch(flow('-50 60, -46 16, -26 14, -8 20, 14 8, 36 0, 60 0, 84 6, 80 60'), whiteOf(coat)),
    },
  ],
  // Follows the same layers as roar, but for a longer muzzle: the nose lies around x 67 to 84,
  // where the cats have it at 47 to 60. The two faces can't be exchanged without moving the skull.
  face: (coat) =>
    `${patch('M17 14C34 10 54 12 68 14C62 20 56 26 54 33C40 32 26 26 17 14Z', '#6d1a1c')}${patch('M26 21C36 20 48 24 52 32C42 32 32 28 26 21Z', '#d8625a')}${patch('M56 13L64 15C63 22 60 28 57 30C58 24 57 18 56 13ZM30 12L34 19L38 12ZM40 12L43 18L47 12ZM47 32C50 27 51 24 51 20C55 24 56 29 54 33ZM36 29L38 23L42 30Z', bone)}${patch('M68 -11C76 -11 84 -4 79 3C73 3 69 -3 67 -7Z', ink)}${patch(licks('16 15 42 6 70 14, 36 -10 48 -4 58 -8, 36 -4 48 2 60 -2', 1.4), inkOf(coat))}${glare(20, -11, '#8fe6ff')}${patch(licks('4 -22 20 -24 36 -8', 3), inkOf(coat))}`,
  mane: (coat) =>
    inked([{ shape: ruff([82, -130], [34, 34], [50, 262], [40, 13], 11), colour: coat.far }], coat) +
    inked([{ shape: ruff([96, -138], [22, 26], [50, 240], [38, 12], 9), colour: coat.fur }], coat, 2.6) +
    inked([{ shape: ruff([108, -142], [10, 14], [60, 190], [34, 10], 6), colour: coat.pale }], coat, 2),
});

/** A fox with as many tails as a spirit has. */
export const fox = quadruped({
  aloft: true,
  trunk: DOG,
  belly: DOG_BELLY,
  legs: paws,
  build: [0.78, 1],
  head: [116, -168, 8, 1],
  // Six tails fan out from one root, and later ones cover earlier ones. Even places are smaller,
  // at 0.88, and in the far colour; odd ones have full size and the fur colour, which keeps
  // neighbours apart. All hang on the one tail joint in quadruped.
  tail: (coat) =>
    [-104, -84, -62, -40, -20, 2]
      .map((turn, index) => {
        const size = index % 2 ? 1 : 0.88;
        const place = lying(-86, -116, turn);
        // Rewrites each pair of numbers in an outline and leaves commas and the "!" after a knot
        // untouched. At size 0.88 the tip "10 -126!" becomes place(8.8, -110.88) followed by "!".
        // The pattern knows whole numbers only, so a knot with a decimal point would be torn
        // apart. The white tip passes through here too and so turns with its tail.
        const bent = (knots: string) =>
          knots.replace(/(-?\d+) (-?\d+)/g, (_, x, y) => place(x * size, y * size));
        return inked(
          [
            {
              shape: flow(
                bent('-7 0, -16 -26, -28 -56, -28 -88, -12 -112, 10 -126!, 8 -104, 16 -78, 14 -44, 8 0'),
              ),
              colour: index % 2 ? coat.fur : coat.far,
              marks: patch(
                flow(bent('-40 -84, -20 -84!, -14 -72, -4 -88!, 4 -76, 12 -90!, 24 -80, 20 -140, -30 -130')),
                whiteOf(coat),
              ),
            },
          ],
          coat,
          3,
        );
      })
      .join(''),
  skull: (coat) => [
    ...ears(coat, 48),
    {
      shape: flow(
        '-36 -4, -26 -26, -6 -34, 14 -32, 28 -20, 44 -10, 62 -2, 70 4!, 66 11, 54 15, 36 19, 20 26, 6 34, -4 46!, -10 36, -22 46!, -24 32, -38 34!, -34 20, -46 14!, -38 4',
      ),
      marks: patch(flow('-50 60, -44 16, -24 12, -6 16, 14 8, 36 4, 58 6, 74 10, 60 60'), whiteOf(coat)),
    },
  ],
  // The mouth is a closed line, so there are no teeth or tongue to layer. The red marks on the
  // brow come last.
  face: (coat) =>
    `${patch('M60 -4C68 -4 74 3 69 8C63 8 60 3 58 0Z', ink)}${patch(licks('28 19 48 17 66 10', 1.2), inkOf(coat))}${glare(17, -8, '#ffcf5a', 0.9)}${patch(licks('-14 -16 -2 -16 8 -10, -2 -28 4 -24 6 -18', 2.4), '#d9483b')}`,
  // One layer of pale locks in place of the rings. Being the mane, it covers the chest and is
  // itself covered by the head.
  mane: (coat) =>
    inked(
      [
        {
          shape: locks(
            '74 -148 126 40 13, 84 -142 108 46 14, 96 -140 94 48 14, 106 -144 80 44 13, 114 -152 66 34 11, 90 -156 100 50 18',
          ),
          colour: whiteOf(coat),
        },
      ],
      coat,
      2.6,
    ),
});

/**
 * Without aloft no clouds are drawn, and without a mane trunk and skull are inked together. The
 * build thickens and shortens the legs: the front sole goes from 84 to 66 + 18 * 1.2 = 87.6, and
 * the pivots drop from 106 to about 99.6 above the ground.
 */
export const bear = quadruped({
  trunk:
    '-110 -100, -108 -134, -78 -156, -30 -154, 14 -160, 46 -180, 82 -184, 114 -172, 136 -146, 128 -106, 104 -78, 60 -54, 0 -50, -50 -56, -92 -72',
  belly: '-60 -40, -40 -64, 0 -62, 50 -66, 96 -84, 130 -120, 146 -120, 130 -40',
  legs: paws,
  build: [1.2, 0.94],
  head: [136, -150, 6, 1.16],
  tail: (coat) => inked([{ shape: locks('-98 -126 170 30 13') }], coat),
  marks: (coat) => [
    patch(locks('60 -190 160 44 8, 34 -178 165 44 8, 84 -186 150 46 8, 0 -162 170 40 7'), coat.far, 0.5) +
      patch(licks('104 -92 122 -106 128 -136, 92 -88 112 -104 120 -140', 6), whiteOf(coat), 0.9),
  ],
  skull: (coat) => [
    {
      shape: flow('-34 -24, -42 -44, -28 -56, -12 -50, -8 -34'),
      marks: patch(flow('-28 -28, -34 -42, -24 -48, -16 -42, -16 -32'), inkOf(coat), 0.6),
    },
    {
      shape: flow(
        '-44 0, -36 -28, -10 -42, 14 -38, 28 -26, 40 -17, 60 -14, 71 -6, 71 4!, 66 11, 61 17!, 44 14, 28 14, 17 18!, 29 32, 49 34!, 54 42, 44 50, 20 50, 2 52, -12 64!, -18 52, -32 58!, -32 42, -48 42!, -44 24, -56 18!',
      ),
      marks: patch(flow('14 6, 30 -12, 50 -18, 76 -14, 80 20, 60 60, 20 60, 4 40, 14 18'), coat.pale, 0.85),
    },
  ],
  face: (coat) =>
    `${patch('M16 17C30 12 48 13 61 16C56 22 52 29 50 35C36 34 24 29 16 17Z', '#6d1a1c')}${patch('M24 24C34 22 44 26 48 34C38 34 30 31 24 24Z', '#d8625a')}${patch('M48 14L57 16C56 24 53 29 50 31C50 25 49 19 48 14ZM30 14L34 21L38 14ZM39 14L42 20L46 14ZM43 34C46 29 47 25 47 21C51 26 51 31 49 35Z', bone)}${patch('M58 -15C67 -14 74 -6 70 3C63 4 58 -4 56 -10Z', ink)}${patch(licks('15 18 36 8 62 15', 1.5), inkOf(coat))}${glare(17, -12, '#ffb84a', 0.86)}${patch(licks('0 -22 18 -24 32 -8', 3), inkOf(coat))}`,
});

/** The beast of New Year's Eve: a lion with scales and one horn. */
const yearBeast = (size: number) =>
  quadruped({
    trunk: CAT,
    belly: CAT_BELLY,
    legs: paws,
    build: [1.08, 1],
    hide: 'scales',
    head: [126, -146, 4, size],
    // The colours of tail, horn, brows and mane are fixed, so these look the same in every coat.
    tail: (coat) =>
      inked(
        [
          {
            shape: locks('-92 -116 190 50 14, -90 -120 216 64 15, -88 -124 240 78 16, -84 -126 262 66 14'),
            colour: '#ea6a35',
          },
        ],
        coat,
      ),
    marks: (coat) => [
      patch(licks('-104 -136 -30 -156 44 -158, -90 -144 -40 -150 20 -146', 7), '#f0b64a', 0.9) +
        patch(licks('-60 -96 -20 -88 30 -92', 3), coat.far, 0.5),
    ],
    // The horn stands before the cat's skull in the list, so the head covers its root.
    skull: (coat) => [
      {
        shape: flow('-2 -34, 2 -58, 22 -78, 48 -86!, 38 -66, 28 -48, 20 -32'),
        colour: '#f7d277',
        marks: patch(
          licks('0 -46 14 -42 28 -46, 6 -58 18 -54 32 -60, 18 -70 26 -66 38 -74', 1.6),
          inkOf(coat),
        ),
      },
      ...feline(coat),
    ],
    // The brows are laid over the finished roar and partly cover the lines above the eye.
    face: (coat) => `${roar(coat, '#ffef7a')}${patch(locks('2 -22 -30 34 5, 14 -22 -14 30 4'), '#ea6a35')}`,
    // These rings do not depend on the size passed in, so a larger head hides more of them.
    mane: (coat) =>
      inked([{ shape: ruff([100, -134], [38, 44], [60, 292], [52, 15], 11), colour: '#d84a2c' }], coat) +
      inked([{ shape: ruff([108, -140], [22, 28], [70, 300], [44, 12], 10), colour: '#f39a3c' }], coat, 2.4),
  });

/**
 * The size reaches the head alone. The cub has the same trunk and legs, with a head 1.3 / 1.1, or
 * about 18 percent, larger, and it is this proportion that makes it look young.
 */
export const nian = yearBeast(1.1);
export const nianCub = yearBeast(1.3);
