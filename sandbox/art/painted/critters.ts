/*
 * Turns a coat of colours into SVG markup, one function per beast, each returning a string.
 * Outlines are written as knots in template strings, shaped by helpers such as flow and locks,
 * filled and outlined by inked, and given details by patch. Upright beasts stand on y 0 with
 * negative y above it, and the side views face right. The pieces are joined from back to front,
 * because SVG paints later markup over earlier, so the order within a returned string is part of
 * the drawing. Parts meant to move are wrapped in joint with a name, a point and a share, and
 * small builders for limbs, pincers and wings are reused between beasts.
 */
import { joint } from '../figures/joints';
import { round } from '../measures';
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import { at, bone, type Coat, ink, part, patch, stroke } from './body';
import {
  covered,
  flow,
  gaze,
  glare,
  inked,
  inkOf,
  licks,
  locks,
  lying,
  ruff,
  soft,
  whiteOf,
  wisps,
} from './inked';
import { coil, snakeHead } from './serpents';

/** Shelled, many-legged, winged and small beasts. */

/** The dark warrior of the north: a turtle with the head of a dragon, and the snake that belongs to it. */
export const turtle = (coat: Coat) => {
  const dark = inkOf(coat);
  // The knots are offsets from x, so one outline serves four legs, with the sole at y 0 and the
  // top at -60. The top edge is left plain because the shell is painted over it at the end. The
  // three licks in the marks are the claws and must move with x too.
  const leg = (x: number, colour: string, share: number) =>
    joint(
      'step',
      x,
      -50,
      inked(
        [
          {
            shape: flow(
              `${x - 26} -60, ${x - 32} -36, ${x - 26} -14, ${x - 28} 0!, ${x + 22} 0, ${x + 30} -7, ${x + 20} -18, ${x + 22} -38, ${x + 28} -60`,
            ),
            colour,
            ofBody: true,
            marks: `${covered('scales')}${patch(licks(`${x + 2} 0 ${x + 2} -10 ${x + 8} -4, ${x + 13} 0 ${x + 14} -10 ${x + 19} -4, ${x + 23} 0 ${x + 25} -8 ${x + 32} 0`, 3), bone)}`,
          },
        ],
        coat,
      ),
      share,
    );
  // Eight separate scutes in the coordinates of the shell, with gaps left between neighbours.
  // Knots moved until two plates touch would close the seam between them.
  const plates = [
    '-70 -122!, -34 -142!, -16 -124!, -28 -96!, -62 -90!, -80 -104!',
    '-12 -146!, 28 -142!, 42 -120!, 28 -94!, -10 -94!, -22 -118!',
    '44 -136!, 72 -116!, 84 -94!, 66 -78!, 40 -90!, 50 -114!',
    '-104 -94!, -86 -102!, -66 -84!, -68 -58!, -108 -58!',
    '-58 -84!, -30 -90!, -18 -68!, -26 -48!, -60 -52!',
    '-18 -88!, 24 -88!, 32 -66!, 22 -46!, -16 -46!, -10 -66!',
    '36 -84!, 62 -72!, 70 -54!, 30 -48!, 40 -66!',
    '72 -74!, 90 -84!, 104 -60!, 78 -54!',
  ];
  // Neck and head are one outline, starting at x 70 inside the area of the shell, so that the open
  // end of the neck is covered when the shell is painted.
  const head = inked(
    [
      {
        shape: flow(
          '70 -84, 92 -96, 106 -122, 112 -148, 132 -166, 152 -162, 162 -150, 178 -146, 192 -138, 190 -128!, 174 -124, 160 -122, 150 -118!, 162 -108, 178 -106!, 178 -98, 162 -94, 146 -96, 132 -84, 116 -62, 90 -42',
        ),
        ofBody: true,
        marks: `${covered('scales')}${patch(flow('100 -30, 122 -74, 136 -104, 150 -118, 170 -128, 200 -130, 190 -80'), whiteOf(coat), 0.85)}${patch(licks('96 -70 112 -76 126 -72, 104 -86 118 -92 134 -88', 2), dark, 0.6)}`,
      },
    ],
    coat,
  );
  // Mouth, teeth, eye, brow, horns and whiskers use the same coordinates as the head outline and
  // are appended to it inside one joint. Drawn outside that joint, they would stay behind when the
  // head moves.
  const face = `${patch('M150 -118C164 -122 178 -124 190 -128C186 -118 182 -110 177 -106C166 -106 158 -110 150 -118Z', '#7c1f22')}${patch('M180 -126L187 -127C186 -118 184 -113 181 -110C181 -116 181 -121 180 -126ZM166 -124L169 -117L173 -124Z', bone)}${glare(150, -142, '#ffef7a', 0.78)}${patch(licks('134 -152 150 -154 166 -142', 2.6), dark)}${inked([{ shape: locks('140 -162 -142 44 7, 130 -156 -160 38 6'), colour: '#f0d69a' }], coat, 2.6)}${patch(locks('158 -94 100 22 4, 146 -92 112 26 4, 170 -96 88 18 3'), whiteOf(coat))}`;
  // The coil starts at (-60, -40), behind the shell, and ends at (-92, -178), where the snake's
  // head is set close by at (-76, -184). Both get a copy of the coat with fur replaced by far, so
  // that body and head match; the copy leaves the caller's coat unchanged.
  const viper = joint(
    'tail',
    -92,
    -60,
    `${coil(
      [
        [-60, -40],
        [-122, -52],
        [-142, -92],
        [-112, -124],
        [-118, -162],
        [-92, -178],
      ],
      { ...coat, fur: coat.far },
      { girth: [9, 13, 9], belly: -1 },
    )}${at(-76, -184, snakeHead({ ...coat, fur: coat.far }), 4, 0.7)}`,
    0.5,
  );
  // The base is filled with the line colour and the plates are laid on it in the far colour, so
  // the gaps between the plates read as dark seams. Gloss comes next and the yellow rim last,
  // covering the lower edge of the base.
  const shell = `${inked(
    [
      {
        shape: flow(
          '-118 -50, -106 -92, -74 -126, -22 -148, 32 -146, 78 -118, 106 -76, 116 -50, 60 -36, 0 -32, -60 -36',
        ),
        colour: coat.line,
      },
    ],
    coat,
  )}${inked(
    plates.map((plate) => ({ shape: flow(plate), colour: coat.far })),
    coat,
    2.4,
  )}${patch(
    licks(
      '-60 -110 -44 -122 -28 -120, -4 -132 12 -136 30 -130, 54 -118 64 -112 70 -98, -46 -74 -38 -78 -30 -70, -4 -74 8 -78 20 -72',
      2.4,
    ),
    '#ffffff',
    0.7,
  )}${inked([{ shape: flow('-124 -58, -60 -44, 0 -40, 60 -44, 120 -58, 116 -40, 60 -24, 0 -20, -60 -24, -120 -40'), colour: '#e9c46a', marks: patch(licks('-84 -54 -80 -40 -86 -28, -44 -48 -40 -34 -44 -20, 0 -46 3 -32 0 -18, 44 -48 46 -34 42 -20, 84 -54 86 -42 80 -28', 1.6), dark, 0.7) }], coat, 3.4)}`;
  // Snake, far legs, head, near legs, then the shell, raised by 12, over the roots of them all.
  // The legs at -44 and 48 have share 0.8 and those at 78 and -78 have -0.8, so each diagonal
  // pair, one far leg and one near, goes together.
  return `${viper}${leg(-44, coat.far, 0.8)}${leg(78, coat.far, -0.8)}${joint('head', 90, -80, head + face, 0.7)}${leg(-78, coat.fur, -0.8)}${leg(48, coat.fur, 0.8)}${at(0, -12, shell)}`;
};

/** A limb of plates, which taper from joint to joint. */
const jointed = (points: readonly (readonly [x: number, y: number])[], thick: number) =>
  points
    .slice(1)
    .map(([x, y], index) => {
      // slice(1) drops the first point, so index here names the point before the current one, and
      // the element is present whenever the callback runs. A list of one point gives an empty
      // string.
      const [fromX, fromY] = points[index]!;
      const length = Math.hypot(x - fromX, y - fromY);
      // Degrees, with y growing downwards: a positive angle leans towards the ground. The crab's
      // first leg goes from (50, -52) to (106, -76) at about -23, then down to (120, 0) at about
      // 80.
      const angle = (Math.atan2(y - fromY, x - fromX) * 180) / Math.PI;
      // One entry for locks: start, angle, length and width, with join() supplying the commas
      // between entries. The extra 4 carries a segment past its joint, so that no gap shows at the
      // bend. The width loses 22% of thick per segment: 9 gives 9, then 7.02. From the sixth
      // segment on it would be negative, so keep a limb to five segments.
      return `${fromX} ${fromY} ${angle} ${length + 4} ${thick * (1 - index * 0.22)}`;
    })
    .join();

/** A pincer that opens ahead, from its joint on 0. */
const pincer = (coat: Coat, colour: string) =>
  inked(
    [
      { shape: flow('-8 -8, 18 -22, 40 -20, 44 -6, 24 4, 0 10'), colour },
      {
        shape: flow('30 -14, 46 -38, 78 -48, 108 -34, 120 -12!, 100 -20, 84 -18!, 76 -10, 62 -14!, 50 -4'),
        colour,
      },
      { shape: flow('34 -12, 48 -4!, 60 2, 70 -2!, 84 6, 108 2!, 92 22, 62 24, 38 10'), colour },
    ],
    coat,
  ) + patch(licks('44 -28 66 -42 94 -32, 6 -8 20 -16 34 -12', 3), '#ffffff', 0.5);

/**
 * Draws the right half of legs, claw and eye once, has it mirrored, and then paints the shell over
 * the inner ends of both halves.
 */
export const crab = (coat: Coat) => {
  const { fur, far } = coat;
  // All of this lies at positive x, since mirrored supplies the left side. Each further leg starts
  // 8 lower and has its knee and foot nearer the body: the knees are at (106, -76), (98, -54) and
  // (90, -32). The shares alternate, so the middle leg goes against its neighbours. The arm starts
  // at (52, -78) and runs 54 at -30 degrees to about (99, -105), just past the pincer's joint at
  // (90, -104), which hides its end.
  const side =
    [0, 1, 2]
      .map((leg) =>
        joint(
          'step',
          50,
          -50,
          inked(
            [
              {
                shape: locks(
                  jointed(
                    [
                      [50, -52 + leg * 8],
                      [106 - leg * 8, -76 + leg * 22],
                      [120 - leg * 12, 0],
                    ],
                    9,
                  ),
                ),
                colour: far,
              },
            ],
            coat,
            3,
          ),
          leg % 2 ? 0.4 : -0.4,
        ),
      )
      .join('') +
    joint(
      'off',
      60,
      -80,
      inked([{ shape: locks('52 -78 -30 54 12') }], coat) + at(90, -104, pincer(coat, fur), -68, 0.92),
    ) +
    inked([{ shape: flow('18 -100, 24 -124, 34 -128, 38 -118, 32 -98') }], coat, 3) +
    glare(31, -124, '#ffe25a', 0.6);
  // The shell is symmetrical about x 0 in its own knots and needs no mirroring. It has to follow
  // the limbs, whose starts at x 50 lie inside its outline.
  return `${mirrored(side)}${inked(
    [
      {
        shape: flow(
          '-84 -62, -76 -92, -44 -110, 0 -116, 44 -110, 76 -92, 84 -62, 66 -36, 30 -22, -30 -22, -66 -36',
        ),
        marks: `${patch(flow('-66 -38, -30 -44, 30 -44, 66 -38, 30 -16, -30 -16'), whiteOf(coat), 0.9)}${patch(licks('-64 -92 -40 -86 -10 -70, 64 -92 40 -86 10 -70, -8 -104 -12 -92 -4 -80, 8 -104 12 -92 4 -80, -56 -74 -36 -62 -18 -60, 56 -74 36 -62 18 -60, -22 -50 0 -58 22 -50', 4), inkOf(coat), 0.75)}${patch(licks('-70 -88 -40 -108 -6 -110', 3), '#ffffff', 0.6)}`,
      },
    ],
    coat,
  )}`;
};

/**
 * Builds a side view from back to front: far legs and far pincer, tail, trunk, then near legs and
 * near pincer. The near pincer is larger, 1.12 against 0.96, which gives the depth.
 */
export const scorpion = (coat: Coat) => {
  const { fur, far } = coat;
  // Four legs share a single joint, so a whole row moves as one, and the two rows get opposite
  // shares. The lift raises the knees alone: for x -56 the knee is at (-82, -58) in the near row
  // and at (-82, -66) in the far row, while the feet stay on the ground.
  const legs = (colour: string, lift: number, share: number) =>
    joint(
      'step',
      0,
      -50,
      [-56, -24, 8, 40]
        .map((x) =>
          inked(
            [
              {
                shape: locks(
                  jointed(
                    [
                      [x, -34],
                      [x - 26, -58 - lift],
                      [x - 38, 0],
                    ],
                    8,
                  ),
                ),
                colour,
              },
            ],
            coat,
            3,
          ),
        )
        .join(''),
      share,
    );
  // Each row is x, y, turn, length and half width. The origins lie closer together than the plates
  // are long, about 27 apart for a first plate of 44, so that every next plate overlaps the one
  // before and the tail has no gaps as it curls. The rows are typed as plain number arrays, hence
  // the zero defaults; all rows hold five values.
  const plates = [
    [-84, -58, 196, 44, 20],
    [-108, -70, 236, 46, 19],
    [-126, -98, 268, 46, 18],
    [-124, -132, 304, 44, 17],
    [-102, -160, 334, 44, 16],
    [-68, -176, 2, 42, 15],
  ].map(([x = 0, y = 0, turn = 0, long = 0, wide = 0]) => {
    // This local at hides the imported one inside the callback. It takes a distance along the
    // plate and one across it and gives a knot already placed and turned, ready for flow.
    const at = lying(x, y, turn);
    // Widest in the middle and narrowed to 0.7 at both ends: a half width of 20 becomes 14 there.
    // The start at -4 reaches back a little under the previous joint.
    return inked(
      [
        {
          shape: flow(
            `${at(-4, -wide * 0.7)}, ${at(long * 0.5, -wide)}, ${at(long, -wide * 0.7)}, ${at(long, wide * 0.7)}, ${at(long * 0.5, wide)}, ${at(-4, wide * 0.7)}`,
          ),
        },
      ],
      coat,
      3.4,
    );
  });
  // The sting is painted after the plates and inside the same tail joint, so that it covers the
  // end of the last plate and travels with the tail. The trunk follows and hides the root of the
  // tail near (-84, -58).
  return `${legs(far, 8, 0.4)}${at(56, -66, pincer(coat, far), -24, 0.96)}${joint(
    'tail',
    -84,
    -58,
    `${soft(-8, -160, 40, 36, 'light-red', 0.7)}${plates.join('')}${inked([{ shape: flow('-36 -188, -16 -202, 8 -192, 22 -166, 24 -128!, 8 -152, -12 -160, -34 -164'), colour: '#b3302c' }], coat)}`,
    0.5,
  )}${inked(
    [
      {
        shape: flow(
          '-100 -52, -88 -82, -44 -94, 6 -94, 52 -86, 84 -66, 88 -48, 66 -32, 10 -24, -50 -26, -88 -34',
        ),
        marks:
          patch(
            licks(
              '-66 -92 -52 -60 -68 -28, -36 -96 -22 -60 -38 -24, -4 -98 10 -60 -6 -22, 28 -94 42 -60 28 -24',
              3,
            ),
            inkOf(coat),
            0.8,
          ) + patch(licks('-88 -76 -30 -94 40 -84', 3.4), '#ffffff', 0.5),
      },
    ],
    coat,
  )}${legs(fur, 0, -0.4)}${at(62, -44, pincer(coat, fur), 0, 1.12)}${glare(66, -68, '#ffd04a', 0.7)}${patch(licks('48 -78 64 -78 80 -66', 2.6), inkOf(coat))}`;
};

/** A leg of a spider, from its body up to the knee and down to the ground. */
function arched(x: number, [kneeX, kneeY]: readonly [number, number], foot: number): string {
  // The side the leg bends to, -1 or 1, taken from the knee's own x and not from its distance to
  // the hip. A knee at x 0 would give 0 and take away the sideways offsets that make the leg
  // thick.
  const way = Math.sign(kneeX);
  // A point halfway between knee and foot, pushed outwards by aside. With the knee at (-122, -150)
  // and the foot at -144, shin(9) is -142 -75 and shin(-3) is -130 -75, so the shin is 12 wide
  // there.
  const shin = (aside: number) => `${round(kneeX * 0.5 + foot * 0.5 + way * aside)} ${round(kneeY * 0.5)}`;
  // Goes out along the upper edge to the foot and back along the lower one. The foot is a single
  // knot, so the leg ends in a point, while the root is 22 high, from -86 to -64.
  return flow(
    `${x} -86, ${kneeX + way * 4} ${kneeY - 9}!, ${shin(9)}, ${foot} 0!, ${shin(-3)}, ${kneeX - way * 5} ${kneeY + 11}!, ${x} -64`,
  );
}

/** Its legs lie behind its face, and the marks on its back are chevrons, which no second face is made of. */
export const spider = (coat: Coat) => {
  // A larger aside draws the feet in towards the middle, which sets the far row apart from the
  // near one: the outer left foot is at -144 for 0 and at -124 for 20. The second leg keeps its
  // knee at -40 and shifts its foot alone. An aside of 76 or more would turn the third knee to the
  // other side.
  const legs = (colour: string, aside: number) =>
    inked(
      [
        arched(-10, [-122 + aside, -150], -144 + aside),
        arched(-4, [-40, -120], -82 + aside),
        arched(24, [76 - aside, -158], 92 - aside),
        arched(32, [112 - aside, -132], 144 - aside),
      ].map((shape) => ({ shape, colour })),
      coat,
      3,
    );
  // Position, turn and size of each mark, following the curve of the abdomen. The drawn chevron
  // has its tip at (7, 0), so the turns from 52 to -24 keep the tips pointing towards the head.
  const chevrons = [
    [-22, -118, 52, 0.8],
    [-38, -134, 36, 1],
    [-59, -142, 8, 1.1],
    [-80, -136, -24, 0.9],
  ] as const;
  const marks = chevrons
    .map(([x, y, turned, size]) => at(x, y, patch('M-9 -15L7 0L-9 15L-3 0Z', '#d9483b'), turned, size))
    .join('');
  // Both rows of legs come before the abdomen and head, which cover their roots. The four small
  // eyes are placed by hand around the large one at (36, -90), after the glare so that its glow
  // does not cover them.
  return `${joint('step', 10, -74, legs(coat.far, 20), 0.24)}${joint('step', 10, -74, legs(coat.fur, 0), -0.24)}${inked(
    [
      {
        shape: flow('-110 -102, -104 -136, -76 -158, -38 -156, -8 -132, 0 -100, -20 -66, -58 -52, -94 -66'),
        marks: `${covered('pelt')}${marks}${patch(licks('-100 -116 -90 -146 -60 -151', 4), '#ffffff', 0.5)}${soft(-50, -62, 60, 26, 'shade', 0.4)}`,
      },
      {
        shape: flow('-20 -88, -12 -112, 14 -120, 44 -108, 58 -84, 50 -60, 22 -48, -8 -58'),
        marks: covered('pelt'),
      },
    ],
    coat,
  )}${inked([{ shape: locks('44 -62 76 38 6, 26 -56 94 36 6'), colour: bone }], coat, 2.6)}${soft(36, -88, 26, 20, 'light-red', 0.6)}${glare(36, -90, '#ff6a5a', 0.74)}${[
    [16, -100, 3.8],
    [29, -107, 3],
    [50, -78, 3],
    [14, -84, 2.8],
  ]
    .map(
      ([x, y, size]) =>
        `<circle cx="${x}" cy="${y}" r="${size}" fill="#ff7a66" stroke="${inkOf(coat)}" stroke-width="1.4"/>`,
    )
    .join('')}`;
};

/** A wing that is spread backwards and up from its shoulder on 0: long feathers, shorter ones over them, and the arm. */
export const wing = (coat: Coat, colour = coat.fur, tips = mix(colour, coat.line, 0.3)) =>
  inked(
    [
      {
        shape: locks(
          '-30 -70 -98 84 11, -34 -68 -112 100 12, -36 -64 -126 108 12, -36 -58 -140 108 12, -34 -50 -154 104 12, -30 -42 -166 96 12, -24 -32 -178 86 12, -16 -20 -190 74 12, -8 -8 -202 58 11',
        ),
        colour: tips,
      },
    ],
    coat,
  ) +
  inked(
    [
      {
        shape: locks(
          '-28 -68 -106 46 10, -32 -64 -124 56 10, -32 -56 -142 58 10, -28 -46 -158 56 10, -22 -34 -174 50 10, -14 -20 -190 44 10',
        ),
        colour,
      },
    ],
    coat,
    2.6,
  ) +
  inked(
    [
      {
        shape: locks(
          '-30 -72 -84 22 8, -34 -66 -126 26 9, -30 -54 -146 28 9, -22 -40 -160 30 10, -14 -26 -172 30 10, -4 -10 -184 32 11, 2 2 -200 30 10, -20 -46 60 44 13, -10 -28 70 38 14',
        ),
        colour: mix(colour, coat.pale, 0.4),
      },
    ],
    coat,
    2.6,
  );

/** A bird of prey that comes down on somebody. */
const raptor = (crest: string, train: (coat: Coat) => string) => (coat: Coat) => {
  // The outer call fixes crest and train, and the inner one draws with a coat. The train is a
  // function because its colours are not known until that coat arrives.
  const dark = inkOf(coat);
  const leg = (x: number) =>
    inked(
      [
        {
          shape: flow(
            `${x - 16} -62, ${x - 12} -36, ${x - 4} -24, ${x + 8} -24, ${x + 14} -40, ${x + 16} -62`,
          ),
          ofBody: true,
        },
        {
          shape: flow(
            `${x - 3} -28, ${x - 2} -12, ${x - 14} -4, ${x - 20} 0!, ${x - 6} -3, ${x + 2} -2, ${x + 4} 2!, ${x + 10} -4, ${x + 24} 0!, ${x + 16} -10, ${x + 6} -14, ${x + 7} -28`,
          ),
          colour: '#e0a03a',
        },
      ],
      coat,
      3,
    );
  // The far wing is flipped to open the other way, and comes first; the near wing comes last, over
  // body and face. Passing coat.far as the wing's colour also changes its default tips, which are
  // mixed from that colour. Each wing has its shoulder on 0, so at and joint get the same point,
  // and the wing moves about its shoulder. The shares -2 and 2 oppose each other.
  return `${joint('off', 24, -112, at(24, -112, flipped(wing(coat, coat.far)), 18, 0.84), -2)}${train(coat)}${leg(14)}${leg(-16)}${inked(
    [
      {
        shape: flow(
          '-56 -56, -44 -86, -14 -108, 10 -124, 18 -146, 32 -166, 52 -170, 66 -160, 70 -144, 64 -130, 62 -106, 50 -74, 24 -52, -10 -44, -36 -44',
        ),
        ofBody: true,
        marks: `${covered('pelt')}${patch(flow('0 -30, 30 -60, 44 -90, 44 -120, 60 -134, 90 -120, 70 -40'), whiteOf(coat), 0.85)}${patch(licks('30 -66 40 -62 48 -70, 36 -82 46 -78 54 -86, 40 -98 50 -94 58 -102', 1.8), dark, 0.6)}`,
      },
      { shape: flow('62 -162, 80 -162, 94 -150, 96 -132!, 86 -140, 74 -142, 64 -140'), colour: '#efb54c' },
    ],
    coat,
  )}${inked([{ shape: locks(crest), colour: coat.pale }], coat, 2.6)}${patch('M66 -141L86 -139L80 -130L66 -133Z', '#a8452c')}${glare(52, -151, '#fff07a', 0.72)}${patch(licks('34 -162 52 -162 70 -150', 2.8), dark)}${joint('off', -2, -104, at(-2, -104, wing(coat), -22, 0.96), 2)}`;
};

/**
 * The crest is swept back by angles between 164 and 196, and the tail hangs behind and below: the
 * first feather leaves (-40, -56) at 128 degrees for 66 and ends near (-81, -4).
 */
export const eagle = raptor(
  '46 -167 196 42 6, 38 -163 188 44 7, 32 -156 176 40 7, 28 -146 164 34 7',
  (coat) =>
    inked(
      [{ shape: locks('-40 -56 128 66 12, -42 -60 144 74 12, -42 -64 160 70 12'), colour: coat.far }],
      coat,
    ),
);

/** The vermilion bird: a bird of prey with a train of flames. */
export const phoenix = raptor(
  '48 -166 -112 52 5, 42 -166 -128 60 6, 36 -163 -146 56 6, 32 -158 -164 44 6',
  (coat) =>
    [
      ['-40 -56 158 116 12, -40 -62 180 134 13', '#d8502c'],
      ['-38 -58 168 112 10, -38 -64 192 104 10', '#f39a3c'],
      ['-36 -58 172 84 8', '#ffd45c'],
    ]
      .map(([shape = '', colour = '']) => inked([{ shape: locks(shape), colour }], coat, 3))
      .join(''),
);

/**
 * A front view: one wing, one ear and one eye are drawn and mirrored, while trunk, head and mouth
 * are symmetrical in their own knots.
 */
export const bat = (coat: Coat) => {
  const dark = inkOf(coat);
  // The right wing, with its joint near the shoulder at (22, -86). The joint sits inside the
  // markup that gets mirrored, so the left wing carries its own.
  const wings = joint(
    'off',
    22,
    -86,
    inked(
      [
        {
          shape: flow(
            '14 -104, 34 -140, 56 -164, 64 -180!, 76 -170, 112 -176, 150 -160!, 136 -134, 146 -100!, 120 -108, 104 -76!, 86 -88, 68 -58!, 48 -70, 22 -56',
          ),
          colour: coat.far,
          marks:
            patch(
              licks(
                '60 -168 100 -160 150 -160, 60 -166 108 -136 146 -100, 58 -164 92 -116 104 -76, 54 -160 68 -104 68 -58',
                2.4,
              ),
              dark,
              0.8,
            ) + patch(licks('64 -172 100 -170 140 -160', 2), '#ffffff', 0.6),
        },
      ],
      coat,
    ),
    -2,
  );
  // The right ear, with its dark inside. Its root reaches down to -122, below the top of the head
  // at -150, which is painted later and covers it.
  const half = inked(
    [
      {
        shape: flow('8 -138, 22 -160, 46 -182!, 46 -150, 34 -122'),
        marks: patch(flow('20 -140, 28 -156, 40 -168!, 40 -148, 32 -132'), dark, 0.6),
      },
    ],
    coat,
  );
  // The group lifts the whole bat by 12, so that its lowest point, about -6 before the shift,
  // hangs clear of the ground. Wings and ears precede trunk and head, and the face goes on top.
  // The eye is drawn at x -16 with its brow ending on 0, so the two brows meet in the middle.
  return `<g transform="translate(0 -12)">${mirrored(wings)}${mirrored(half)}${inked(
    [
      { shape: locks('-12 -44 100 30 6, 12 -44 80 30 6, 0 -44 90 38 9') },
      {
        shape: flow('-34 -98, -38 -72, -26 -46, 0 -28, 26 -46, 38 -72, 34 -98'),
        marks: `${covered('pelt')}${patch(locks('-12 -88 96 30 8, 0 -88 90 42 9, 12 -88 84 30 8'), whiteOf(coat), 0.85)}`,
      },
      {
        shape: flow(
          '-38 -112, -34 -138, -12 -150, 12 -150, 34 -138, 38 -112, 30 -92!, 16 -86, 0 -80, -16 -86, -30 -92!',
        ),
      },
    ],
    coat,
  )}${mirrored(`${glare(-16, -118, '#ff7a5a', 0.84)}${patch(licks('-32 -132 -14 -132 0 -116', 3), dark)}`)}${patch('M-18 -104C-8 -100 8 -100 18 -104C16 -92 8 -86 0 -86S-16 -92 -18 -104Z', '#6d1a1c')}${patch('M-14 -103L-9 -90L-5 -101ZM14 -103L9 -90L5 -101Z', bone)}${patch(licks('-5 -110 0 -104 5 -110', 2), dark)}</g>`;
};

/**
 * Draws the body in beast coordinates and the head in its own, where 0 is the point the head is
 * set on.
 */
export const rabbit = (coat: Coat) => {
  const white = whiteOf(coat);
  const ear = (knots: string, inner: string, colour: string) => ({
    shape: flow(knots),
    colour,
    marks: patch(flow(inner), '#f0a0a4', 0.75),
  });
  // Ears, skull and face all pass through this one function and so share a joint, a place and a
  // scale; a piece left out would come loose from the rest. The tip of the far ear at (-4, -112)
  // lands at about (29.5, -253) after scaling by 1.12 and moving to (34, -128).
  const head = (drawing: string) => joint('head', 20, -100, at(34, -128, drawing, 0, 1.12));
  // Body, ears and skull go through one inked call, where moves is set for the head pieces and
  // left off the body. The white chest locks come after that, and the face last, so the muzzle
  // stays above the fur.
  return `${soft(-6, -90, 124, 112, 'glow', 0.55)}${wisps(
    [
      [-52, 2, 1],
      [52, 2, 0.9],
    ],
    white,
    coat.far,
  )}${joint('tail', -70, -30, inked([{ shape: ruff([-74, -32], [6, 6], [0, 324], [22, 9], 10), colour: white }], coat, 3))}${inked(
    [
      {
        shape: flow(
          '-74 -20, -80 -54, -62 -90, -28 -112, 8 -124, 34 -120, 50 -92, 52 -60, 44 -30, 46 -14, 58 -5!, 54 0, 22 0!, -44 0, -68 -6',
        ),
        marks: `${covered('pelt')}${soft(-34, -46, 36, 36, 'glow', 0.5)}${patch(licks('-64 -66 -24 -86 2 -50, 2 -50 8 -24 -6 -10, 20 -64 12 -32 22 -6, -40 -8 -14 -16 14 -4', 2.6), inkOf(coat), 0.7)}${patch(licks('-20 -2 -14 -7 -8 -2, -6 -2 0 -7 6 -2, 34 -2 38 -6 42 -2', 1.4), inkOf(coat))}`,
      },
      {
        ...ear(
          '0 -22, -12 -58, -14 -92, -4 -112!, 12 -88, 14 -52, 12 -20',
          '2 -28, -5 -60, -6 -86, -2 -98!, 6 -82, 8 -50',
          coat.far,
        ),
        moves: head,
      },
      {
        ...ear(
          '-18 -16, -42 -44, -62 -78, -62 -100!, -36 -84, -16 -54, -2 -22',
          '-18 -24, -38 -50, -54 -80, -54 -88!, -34 -74, -18 -50',
          coat.fur,
        ),
        moves: head,
      },
      {
        shape: flow(
          '-32 6, -28 -14, -8 -27, 14 -25, 32 -12, 43 0, 41 10, 28 18, 10 25, -4 32!, -12 26, -24 32!, -26 22',
        ),
        moves: head,
        marks: patch(flow('-40 50, -26 18, 0 10, 24 6, 50 6, 40 50'), white) + soft(6, 8, 12, 8, 'blush'),
      },
    ],
    coat,
  )}${inked([{ shape: locks('22 -104 118 30 9, 34 -102 96 34 10, 46 -106 74 28 9'), colour: white }], coat, 2)}${head(
    `${patch('M38 -4C44 -4 46 1 42 4C38 3 37 0 38 -4Z', '#e07a80')}${patch(licks('24 12 34 11 40 5', 1), inkOf(coat))}${gaze(14, -6, '#ff7a86', 0.94)}${stroke('M36 8L60 4M35 10L58 14', inkOf(coat), 1, 0.5)}${patch('M-4 -24C2 -18 2 -12 -4 -14C-9 -16 -8 -21 -4 -24Z', '#ffd45c')}`,
  )}`;
};

/** An ape on its knuckles, which roars. */
export const monkey = (coat: Coat) => {
  const dark = inkOf(coat);
  const skin = '#e3b48c';
  const hair = covered('pelt');
  // Skin and finger lines for a hand that starts at x. The patch is 46 wide and reaches down to 6,
  // below the ground line, so that the skin covers the sole.
  const fingers = (x: number) =>
    patch(flow(`${x} 6, ${x} -14, ${x + 20} -20, ${x + 46} -16, ${x + 46} 6`), skin) +
    patch(licks(`${x + 14} 0 ${x + 12} -8 ${x + 16} -14, ${x + 24} 0 ${x + 23} -8 ${x + 27} -14`, 1.6), dark);
  // The knots are absolute, but hand and joint are placed from x, so the two have to agree. For
  // the near arm, 44 colours 44 to 90, and the outline has its hand between about 42 and 91.
  const arm = (knots: string, x: number, colour: string, share: number) => ({
    shape: flow(knots),
    colour,
    ofBody: true,
    marks: hair + fingers(x),
    moves: (drawing: string) => joint('step', x - 10, -118, drawing, share),
  });
  // The face is drawn around 0, then enlarged by 1.16 and set at (66, -150). Its joint at (34,
  // -126) lies behind it, at the neck.
  const head = (drawing: string) => joint('head', 34, -126, at(66, -150, drawing, 0, 1.16));
  // Tail and far arm lie behind the trunk; haunch and near arm follow the trunk in the same list
  // and so overlap it. In the head, the ruff precedes the face it frames, and the teeth have to
  // follow the dark mouth.
  return `${joint('tail', -66, -50, inked([{ shape: flow('-64 -40, -104 -36, -126 -62, -118 -96, -96 -102!, -106 -80, -102 -60, -88 -58, -64 -64'), ofBody: true }], coat))}${inked(
    [
      arm(
        '40 -120, 62 -90, 80 -60, 84 -34, 84 -6, 88 0!, 118 0, 128 -8, 121 -23, 111 -33, 110 -60, 98 -94, 76 -124',
        86,
        coat.far,
        -0.6,
      ),
    ],
    coat,
  )}${inked(
    [
      {
        shape: flow(
          '-74 -30, -84 -70, -74 -92!, -62 -108, -26 -138, 22 -152, 56 -136, 66 -104, 52 -66, 20 -40, -20 -24',
        ),
        ofBody: true,
        marks: hair + patch(licks('-70 -100 -30 -140 40 -146', 4), '#ffffff', 0.4),
      },
      {
        shape: flow(
          '-68 -60, -54 -86, -24 -90, 0 -66, -6 -40, -24 -26, -22 -14, -2 -11, 10 -5, 8 0!, -54 0, -66 -10, -58 -28',
        ),
        ofBody: true,
        marks: `${hair}${patch(flow('-60 6, -50 -10, -20 -14, 14 -12, 14 6'), skin)}${patch(licks('-46 -88 -4 -84 -2 -44', 3), dark, 0.7)}`,
      },
      arm(
        '18 -138, 4 -108, 10 -88!, 24 -72, 40 -50, 42 -26, 42 -6, 46 0!, 80 0, 91 -8, 84 -23, 77 -31, 80 -56, 78 -86, 70 -118, 48 -140',
        44,
        coat.fur,
        0.6,
      ),
    ],
    coat,
  )}${head(
    `${inked([{ shape: ruff([-8, -2], [14, 18], [90, 300], [36, 11], 10), colour: coat.far }], coat, 3)}${inked(
      [
        {
          shape: flow(
            '-34 0, -32 -24, -12 -38, 10 -36, 22 -26, 25 -15, 34 -9, 43 3, 43 12!, 30 14, 16 16!, 26 27, 39 29!, 37 37, 22 43, 4 41, -6 50!, -14 39, -26 45!, -28 28, -42 26!',
          ),
          marks: patch(flow('4 -20, 16 -28, 34 -20, 56 0, 50 44, 16 44, 6 24, 10 6'), skin),
        },
      ],
      coat,
    )}${patch('M16 16C28 12 36 13 43 12C41 20 39 25 37 29C28 27 20 22 16 16Z', '#6d1a1c')}${patch('M34 13L41 12C40 20 37 24 34 26C35 21 35 17 34 13ZM26 14L29 19L32 13ZM31 28C34 24 34 21 34 18C38 22 38 26 37 29Z', bone)}${patch(licks('32 -6 38 -2 42 4, 16 15 28 9 43 11', 1.6), dark)}${glare(15, -11, '#ffe25a', 0.74)}${patch(licks('0 -18 16 -24 32 -10', 4), dark)}${patch(licks('-30 -20 -6 -42 26 -26', 3), '#f0c64a')}`,
  )}`;
};

/**
 * Assembles the insect from flat plates, far limbs first. No part is wrapped in joint, so this
 * beast offers no named part to move.
 */
export const mantis = (coat: Coat) => {
  const { fur, far } = coat;
  const plate = (shape: string, colour = fur, marks = '') => inked([{ shape, colour, marks }], coat, 3);
  // Both pieces are laid out from an elbow near 0, so that the same arm can be turned and scaled
  // by at for the far and the near side. The gloss is part of the string and turns with it.
  const scythe = (colour: string) =>
    plate(flow('-4 2, 20 -24, 48 -40, 56 -28, 34 -4, 12 16'), colour) +
    plate(flow('40 -40, 70 -42, 94 -20, 104 26!, 92 8, 84 10!, 80 -4, 70 -2!, 64 -14, 46 -22'), colour) +
    patch(licks('50 -36 78 -36 96 -4', 2.4), '#ffffff', 0.6);
  // Hip, knee and foot are offsets from x, with the knee 36 above the hip and 28 behind it. For x
  // 24 they are (24, -56), (-4, -92) and (-20, 0).
  const leg = (x: number, colour: string) =>
    plate(
      locks(
        jointed(
          [
            [x, -56],
            [x - 28, -92],
            [x - 44, 0],
          ],
          6,
        ),
      ),
      colour,
    );
  const veins = patch(licks('-112 -70 -60 -96 4 -92, -100 -66 -50 -82 4 -84', 1.6), inkOf(coat), 0.6);
  // The pale wing goes over the abdomen, and the thorax over the front ends of both. The feelers
  // come before the head, which hides their roots. The near scythe closes the string at 1.12 and
  // so lies over thorax and head. Where fur is passed to plate, it is there to reach the marks
  // argument.
  return `${leg(-10, far)}${leg(44, far)}${at(48, -118, scythe(far), -20)}${plate(flow('-138 -50, -100 -78, -40 -88, 20 -82, 38 -62, 0 -46, -80 -36'), fur, patch(licks('-96 -80 -86 -60 -98 -36, -62 -86 -52 -62 -64 -38, -28 -90 -18 -66 -30 -42', 2), inkOf(coat), 0.7))}${plate(flow('-132 -66, -90 -102, -20 -108, 28 -92, 0 -78, -60 -68'), whiteOf(coat), veins)}${plate(flow('4 -62, 22 -92, 36 -124, 44 -150, 66 -142, 62 -112, 50 -78, 34 -54'))}${leg(-30, fur)}${leg(24, fur)}${patch(licks('54 -178 62 -210 100 -206, 46 -180 44 -212 78 -220', 1.6), inkOf(coat))}${plate(flow('28 -158, 34 -176, 54 -182, 76 -176, 96 -164!, 86 -148, 64 -136, 42 -140'))}${glare(64, -162, '#ff7a5a', 0.9)}${patch(licks('48 -174 66 -176 82 -160', 2.6), inkOf(coat))}${at(46, -104, scythe(fur), 4, 1.12)}`;
};

/** A crane that flies over clouds, as immortals ride it. */
export const crane = (coat: Coat) => {
  // The spread comes first so that the four fixed colours win over the coat's own. The crane is
  // therefore white for any coat, and the coat's fur is left to show in the beak, which reads
  // coat.fur instead of white.fur.
  const white: Coat = { ...coat, fur: '#fbfbf6', pale: '#ffffff', far: '#d5dee6', line: '#4a5a74' };
  // Here both wings point the same way, the far one turned by 30 and smaller, the near one at 1.16
  // and painted last. Ink is given as the tips, in place of the mixed default. The trailing legs
  // come before the body, so their starts are covered.
  return `${wisps(
    [
      [-72, 0, 1.1],
      [76, 2, 1],
    ],
    '#ffffff',
    white.far,
  )}${joint('off', 30, -100, at(30, -104, wing(white, white.far, ink), 30, 0.94), -1)}${patch(licks('-60 -86 -110 -72 -166 -62, -56 -80 -108 -62 -160 -48', 3), ink)}${inked(
    [
      { shape: locks('-66 -92 174 44 9, -64 -86 162 40 9, -66 -98 188 38 8'), colour: ink },
      {
        shape: flow(
          '-90 -94, -60 -110, 0 -114, 44 -104, 72 -96, 90 -114, 112 -138, 132 -142, 147 -131, 141 -118, 124 -118, 106 -94, 76 -72, 30 -64, -30 -72',
        ),
        marks: patch(licks('70 -90 96 -104 118 -128', 5), ink, 0.85),
      },
      { shape: flow('142 -133, 166 -127, 192 -118!, 164 -118, 142 -118'), colour: coat.fur },
    ],
    white,
  )}${patch(flow('118 -138, 128 -146, 142 -140, 144 -132, 130 -134'), '#d9483b')}${gaze(134, -128, '#c98a4a', 0.4)}${joint('off', 6, -98, at(6, -100, wing(white, white.fur, ink), -2, 1.16), 1)}`;
};

/** The print of a paw, soft as the paw itself. */
export const paw = ({ fur, pale, far, line }: Coat) => {
  // Drawn around its own 0, with the light patch on the left, then turned and moved together, so
  // the light turns with the toe.
  const toe = (x: number, y: number, turn: number) =>
    at(
      x,
      y,
      part('M0 -42C24 -42 30 -12 26 8C22 30 -22 30 -26 8C-30 -12 -24 -42 0 -42Z', fur, line) +
        patch('M-6 -34C-20 -30 -20 -8 -16 4C-8 -2 -4 -18 -6 -34Z', pale, 0.85),
      turn,
    );
  // Array order is painting order: glow, four toes, the pad, then its light and shade. The circle
  // has no cx, which SVG takes as 0, the axis the toes are paired about. Its fill refers to the id
  // glow, so the surrounding SVG has to define a gradient of that name.
  return [
    `<circle cy="-112" r="124" fill="url(#glow)" opacity=".5"/>`,
    toe(-92, -128, -24),
    toe(-36, -186, -8),
    toe(36, -186, 8),
    toe(92, -128, 24),
    part(
      'M0 -126C44 -126 58 -88 82 -62C104 -34 76 4 40 -4Q0 -16 -40 -4C-76 4 -104 -34 -82 -62C-58 -88 -44 -126 0 -126Z',
      fur,
      line,
    ),
    patch('M-6 -114C-38 -110 -46 -76 -68 -54C-78 -38 -70 -20 -56 -18C-58 -60 -32 -92 -6 -114Z', pale, 0.85),
    patch('M82 -62C104 -34 76 4 40 -4Q20 -10 0 -11C40 -16 72 -30 82 -62Z', far, 0.5),
  ].join('');
};
