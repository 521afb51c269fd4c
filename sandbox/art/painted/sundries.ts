/*
 * Draws single objects as strings of SVG: altars, fishing gear, a target, food, weather, toys and
 * more. Colours come from the coat passed in, mixed with fixed ones for wood, gold, leaves and the
 * like. Each picture is a list of pieces painted from back to front, so moving an entry changes
 * what hides what. Repeated pieces are made by a local helper or built once as a string and placed
 * several times, and a few shapes are computed from small tables of position and size. Fills named
 * glow and fall are looked up by id, so the surrounding SVG has to define them.
 */
import { flipped, mirrored } from '../svg';
import {
  at,
  bark,
  brass,
  type Coat,
  cloud,
  coatOf,
  darkGreen,
  darkRed,
  gold,
  green,
  part,
  patch,
  red,
  stroke,
  wood,
} from './body';
import { flame } from './landmarks';
import { crystals } from './treasures';

/** Things of games and journeys, weather, and what altars bear. */

const stone = '#b9b5a4';
/**
 * The dark outline of the altar steps, which also serves for the rod, the hook and the eye of the
 * fish.
 */
const edge = '#33302a';

/** Steps that bear what is held holy. */
const altar = ({ far, line }: Coat) =>
  part('M-112 0V-22H112V0Z', stone, edge) +
  part('M-88 -22V-44H88V-22Z', stone, edge) +
  part('M-62 -44V-66H62V-44Z', far, line) +
  stroke('M-100 -11H100M-76 -33H76', edge, 1.8, 0.4);

/**
 * The steps end at -66, where the golden bowl stands. The flame starts at -88, 4 below the rim at
 * -92, and is painted over the bowl so that no gap shows. It is orange whatever the coat; the coat
 * colours the top step alone.
 */
export const fireAltar = (coat: Coat) =>
  altar(coat) + part('M-48 -92H48L34 -66H-34Z', gold, brass) + at(0, -88, flame(coatOf('orange')), 0, 0.64);

/**
 * The crystals are set at -62, 4 below the top of the steps, so they overlap the stone and do not
 * float. Here the coat reaches both the top step and the crystals.
 */
export const crystalAltar = (coat: Coat) => altar(coat) + at(0, -62, crystals(coat), 0, 0.74);

/** A rod with its line, and the float on the water. */
export const fishingRod = ({ fur, pale, line }: Coat) =>
  [
    `<ellipse cx="92" cy="-16" rx="48" ry="12" fill="none" stroke="${pale}" stroke-width="4" opacity=".7"/><ellipse cx="92" cy="-16" rx="26" ry="6" fill="none" stroke="${pale}" stroke-width="4"/>`,
    stroke('M-122 -6C-60 -120 10 -212 84 -240', edge, 13),
    stroke('M-122 -6C-60 -120 10 -212 84 -240', '#c99a54', 8),
    stroke('M-96 -52L-84 -44M-62 -104L-50 -96M-22 -156L-12 -146M26 -202L34 -192', bark, 3.4),
    stroke('M-122 -6L-100 -48', bark, 13),
    stroke('M84 -240C110 -180 96 -100 92 -50', '#fff', 2.4, 0.9),
    part('M92 -54C104 -46 104 -30 92 -14C80 -30 80 -46 92 -54Z', red, darkRed),
    patch('M92 -54C99 -48 102 -42 101 -36H83C82 -42 85 -48 92 -54Z', '#fff'),
    at(-72, -72, part('M-16 -12C-16 -28 16 -28 16 -12S-16 4 -16 -12Z', fur, line), -58),
  ].join('');

/** A fish that has taken the hook. */
export const hookedFish = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M10 -256V-226', '#fff', 3),
    at(
      4,
      -112,
      part(
        'M-14 84C-40 96 -54 112 -56 124C-34 114 -18 116 -4 110C12 118 30 116 46 122C42 106 26 94 6 84Z',
        far,
        line,
      ) +
        part('M-8 -88C-52 -62 -60 18 -10 92H4C56 20 48 -60 12 -88Z', fur, line) +
        patch('M-2 -78C-36 -50 -42 14 -12 74C-2 30 0 -30 -2 -78Z', pale, 0.7) +
        part('M34 -20C62 -14 74 6 76 24C58 18 42 18 34 22Z', far, line) +
        stroke('M-30 -36Q0 -22 36 -36M-34 -6Q0 10 40 -6M-30 26Q0 40 32 26', line, 2.4, 0.4) +
        `<circle cx="22" cy="-56" r="9" fill="#fff" stroke="${line}" stroke-width="2"/><circle cx="23" cy="-56" r="4" fill="${edge}"/>`,
      12,
    ),
    stroke('M10 -228V-196C10 -170 -24 -170 -24 -192', edge, 9) +
      stroke('M10 -228V-196C10 -170 -24 -170 -24 -192L-14 -184', '#dfe8ea', 5),
    mirrored(patch('M70 -60C78 -50 80 -42 72 -38C64 -42 64 -50 70 -60Z', '#bfe6f4')),
  ].join('');

/** A straw disc on its stand, with an arrow in the middle. */
export const target = ({ fur, line }: Coat) =>
  [
    mirrored(stroke('M20 -190L78 0', bark, 13) + stroke('M20 -190L78 0', wood, 8)),
    ...[
      [96, '#e9cf8e', bark],
      [78, '#fffaf0', bark],
      [58, fur, line],
      [38, '#fffaf0', bark],
      [18, red, darkRed],
    ].map(
      ([radius, fill, rim]) =>
        `<circle cy="-134" r="${radius}" fill="${fill}" stroke="${rim}" stroke-width="2"/>`,
    ),
    `<circle cy="-134" r="96" fill="url(#fall)"/>`,
    stroke('M2 -136L96 -204', bark, 6) + stroke('M2 -136L96 -204', '#d9b070', 3),
    part('M84 -208L112 -232L118 -214L104 -196L88 -192Z', fur, line, 2),
  ].join('');

/** Flat stones, one on the other. */
export const stackedStones = ({ fur, pale, far, line }: Coat) =>
  (
    [
      [0, -26, 104, 28, far],
      [10, -74, 82, 25, fur],
      [-8, -118, 64, 22, pale],
      [8, -156, 46, 19, fur],
      [0, -188, 29, 15, far],
    ] as const
  )
    .map(
      ([x, y, wide, high, colour]) =>
        part(
          `M${x - wide} ${y + 4}C${x - wide} ${y - high} ${x - wide * 0.4} ${y - high} ${x} ${y - high}S${x + wide} ${y - high * 0.8} ${x + wide} ${y}C${x + wide} ${y + high} ${x + wide * 0.4} ${y + high} ${x} ${y + high}S${x - wide} ${y + high} ${x - wide} ${y + 4}Z`,
          colour,
          line,
        ) +
        stroke(
          `M${x - wide * 0.66} ${y - high * 0.3}Q${x - wide * 0.4} ${y - high * 0.7} ${x} ${y - high * 0.66}`,
          '#fff',
          4,
          0.5,
        ),
    )
    .join('');

/** Snow out of a cloud. */
export const snowfall = ({ fur, pale }: Coat) => {
  // One ray with a pair of barbs, drawn upwards from 0 0 so that it can be turned about the middle
  // of the flake.
  const arm = 'M0 0V-17M-5 -11L0 -6L5 -11';
  // Six rays at steps of 60 degrees, built once and then placed for every flake.
  const flake = [0, 60, 120, 180, 240, 300].map((turn) => at(0, 0, stroke(arm, '#fff', 3.4), turn)).join('');
  // The size of a flake also sets its turn, so no two sizes stand alike: 1.3 gives 39 degrees and
  // 0.8 gives 24. The flakes are joined by themselves first, since an inner list left to the outer
  // join would be written with commas. The clouds come last and hide the flakes that are only just
  // falling out of them.
  return [
    (
      [
        [-92, -84, 1],
        [-46, -50, 1.3],
        [-4, -92, 0.9],
        [44, -44, 1.2],
        [90, -80, 1.1],
        [-88, -22, 0.8],
        [2, -16, 0.9],
        [92, -18, 0.8],
      ] as const
    )
      .map(([x, y, size]) => at(x, y, flake, size * 30, size))
      .join(''),
    cloud(-50, -146, 1.2, fur),
    cloud(66, -142, 1.2, pale),
    cloud(10, -116, 1.6, '#f8fbfd'),
  ].join('');
};

/** A basket of willow with fruit. */
export const basket = ({ fur, pale, far, line }: Coat) => {
  // The light spot sits up and to the left of the middle, as if one lamp shone on all the fruit.
  const fruit = (x: number, y: number, colour: string, rim: string) =>
    `<circle cx="${x}" cy="${y}" r="26" fill="${colour}" stroke="${rim}" stroke-width="2.4"/><circle cx="${x - 8}" cy="${y - 9}" r="7" fill="#fff" opacity=".5"/>`;
  // Handle, leaves and fruit come before the wall, which cuts them off and makes them seem to be
  // inside: a fruit at y -126 with radius 26 reaches down to -100, while the wall starts at -108.
  // The rim follows last, from -120 to -98, and covers the feet of the handle at -112 as well as
  // the upper ends of the wicker.
  return [
    stroke('M-96 -112C-88 -256 88 -256 96 -112', line, 17) +
      stroke('M-96 -112C-88 -256 88 -256 96 -112', far, 11),
    patch('M-66 -132C-90 -160 -60 -176 -40 -152ZM58 -138C60 -172 92 -170 84 -142Z', green),
    fruit(-52, -126, '#f3a24a', '#7a3c10') +
      fruit(54, -128, red, darkRed) +
      fruit(0, -138, '#f2c84e', brass) +
      fruit(-24, -116, red, darkRed) +
      fruit(30, -114, '#f3a24a', '#7a3c10'),
    part('M-112 -108H112L88 -4Q0 8 -88 -4Z', fur, line),
    stroke('M-106 -84H106M-101 -60H101M-95 -34H95', far, 7),
    stroke(
      'M-80 -106L-64 -4M-48 -106L-38 0M-16 -106L-12 2M16 -106L12 2M48 -106L38 0M80 -106L64 -4',
      pale,
      5,
      0.7,
    ),
    part('M-120 -120H120V-98H-120Z', pale, line),
    stroke(
      'M-104 -120L-92 -98M-72 -120L-60 -98M-40 -120L-28 -98M-8 -120L4 -98M24 -120L36 -98M56 -120L68 -98M88 -120L100 -98',
      line,
      2,
      0.5,
    ),
  ].join('');
};

/** Two cups that meet. */
export const cheers = ({ fur, pale, far, line }: Coat) => {
  // Drawn upright around its foot at 0 0. The bowl comes after the stem and hides its top, as the
  // stem runs up to -46 and the bowl down to -42. The wine is an ellipse laid on the opening at
  // -142.
  const cup = [
    part('M-34 0Q0 -12 34 0L30 10Q0 18 -30 10Z', far, line),
    part('M-7 -46H7V2H-7Z', far, line),
    part('M-54 -142H54C52 -88 34 -46 0 -42C-34 -46 -52 -88 -54 -142Z', fur, line),
    patch('M-44 -134H-14C-22 -96 -22 -70 -12 -50C-34 -62 -44 -98 -44 -134Z', pale, 0.7),
    `<ellipse cy="-142" rx="54" ry="13" fill="#f6d98a" stroke="${line}" stroke-width="2.4"/>`,
    stroke('M-34 -104Q0 -92 34 -104', gold, 6),
  ].join('');
  // The second cup is the first one, already placed and leant, and then flipped as a whole, so -62
  // becomes 62 and the lean turns round too. Both calls need the same numbers, or the cups would
  // no longer match. The splash and the drops come after them and stay in front.
  return [
    at(-62, -16, cup, 16),
    flipped(at(-62, -16, cup, 16)),
    patch('M-6 -186L0 -238L6 -186ZM-22 -184L-48 -226L-32 -178ZM22 -184L48 -226L32 -178Z', gold),
    [
      [-20, -206],
      [24, -212],
      [4, -250],
    ]
      .map(
        ([x, y]) => `<circle cx="${x}" cy="${y}" r="6" fill="#f6d98a" stroke="${brass}" stroke-width="1.6"/>`,
      )
      .join(''),
  ].join('');
};

/** A flower on a thorny stem. */
export const rose = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M0 -130C10 -86 -8 -40 6 0', darkGreen, 11) + stroke('M0 -130C10 -86 -8 -40 6 0', green, 6.4),
    part('M2 -66C34 -108 78 -100 98 -88C84 -58 44 -44 2 -58Z', green, darkGreen),
    part('M0 -34C-28 -72 -72 -70 -94 -56C-78 -30 -36 -18 0 -28Z', green, darkGreen),
    stroke('M10 -62Q50 -82 86 -84M-8 -32Q-44 -50 -82 -52', darkGreen, 2, 0.7),
    mirrored(part('M10 -136C46 -132 66 -148 74 -170C48 -160 24 -156 6 -148Z', green, darkGreen)),
    part('M-84 -196C-88 -152 -50 -126 0 -126S88 -152 84 -196C50 -206 -50 -206 -84 -196Z', far, line),
    part('M-76 -220C-86 -176 -44 -136 4 -142C-16 -170 -34 -196 -76 -220Z', fur, line),
    part('M78 -220C86 -176 46 -136 -6 -142C16 -170 34 -196 78 -220Z', fur, line),
    part('M-50 -232C-64 -192 -34 -156 0 -156S64 -192 50 -232C24 -250 -24 -250 -50 -232Z', pale, line),
    part('M-32 -236C-40 -208 -20 -184 0 -184S40 -208 32 -236C14 -248 -14 -248 -32 -236Z', fur, line),
    stroke('M-14 -228C-10 -212 16 -214 14 -228C8 -238 -4 -234 0 -226', line, 3),
  ].join('');

/** A hat of wool and fur. */
export const woolHat = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M-100 -52C-92 -150 -26 -226 60 -222C108 -218 132 -178 122 -140C112 -150 98 -156 86 -150C98 -120 104 -86 100 -52Z',
      fur,
      line,
    ),
    patch('M-84 -56C-76 -132 -30 -196 34 -208C-10 -170 -38 -112 -40 -56Z', pale, 0.4),
    stroke('M86 -150C66 -164 40 -168 18 -160M60 -56C62 -90 56 -116 46 -136', far, 5, 0.8),
    `<circle cx="120" cy="-128" r="24" fill="#fdf8ee" stroke="#a9a08c" stroke-width="2.4"/>`,
    part(
      'M-116 -62C-124 -24 -104 -2 -84 -4C-66 4 -40 6 -22 0C-4 8 24 6 40 0C62 6 86 4 98 -6C122 -10 126 -44 114 -62C96 -74 74 -68 60 -70C36 -78 16 -70 0 -72C-24 -78 -44 -70 -62 -72C-84 -76 -104 -74 -116 -62Z',
      '#fdf8ee',
      '#a9a08c',
    ),
    stroke('M-88 -38q10 -8 20 0M-34 -30q10 -8 20 0M20 -40q10 -8 20 0M70 -30q10 -8 20 0', '#cfc6b0', 4),
  ].join('');

/** Wind that turns around itself. */
export const whirlwind = ({ fur, pale, far, line }: Coat) => {
  // Height, half width and depth of each coil, from the wide top to the narrow foot. The order
  // also counts, as the index thins the strokes and decides side and colour.
  const turns = [
    [-222, 118, 22],
    [-180, 98, 20],
    [-138, 76, 17],
    [-98, 54, 14],
    [-62, 36, 11],
    [-30, 20, 8],
  ] as const;
  return (
    turns
      .map(([y, wide, high], index) => {
        // Even coils move 8 to the left and odd ones 10 to the right, so that the column sways.
        const x = index % 2 ? 10 : -8;
        // An open loop: from the left end it sweeps low across the front to the right, then back
        // behind and stops half way to the left, 2 above where it began. For the top coil it runs
        // from x -126 to 110 and ends at -67. It has to be stroked, not filled, to look like a
        // band of air.
        const band = `M${x - wide} ${y}C${x - wide} ${y + high * 1.6} ${x + wide} ${y + high * 1.6} ${x + wide} ${y}C${x + wide} ${y - high * 0.7} ${x - wide * 0.4} ${y - high * 0.8} ${x - wide * 0.5} ${y - 2}`;
        // Both strokes get thinner towards the foot, the dark one from 19 to 9 and the coloured
        // one from 13 to 6. The rim shrinks with them, from 3 to 1.5 on each side.
        return stroke(band, line, 19 - index * 2) + stroke(band, index % 2 ? fur : pale, 13 - index * 1.4);
      })
      .join('') +
    part('M8 -24C10 -12 4 -4 -4 0C-8 -10 -6 -18 -4 -24Z', fur, line, 2) +
    patch('M-128 -120L-112 -128L-116 -112ZM116 -96L130 -104L128 -88ZM-84 -40L-72 -48L-72 -34Z', far)
  );
};

/** A drop of living water. */
export const waterDrop = ({ fur, pale, far, line }: Coat) =>
  [
    `<ellipse cy="-16" rx="112" ry="16" fill="none" stroke="${pale}" stroke-width="5" opacity=".7"/>`,
    part(
      'M0 -246C34 -180 92 -140 92 -86C92 -38 52 -6 0 -6S-92 -38 -92 -86C-92 -140 -34 -180 0 -246Z',
      fur,
      line,
    ),
    patch(
      'M66 -92C66 -50 34 -26 -10 -20C50 -14 84 -46 82 -88C80 -112 68 -132 54 -150C62 -130 66 -112 66 -92Z',
      far,
      0.7,
    ),
    patch(
      'M-12 -204C-34 -164 -74 -128 -74 -88C-74 -68 -66 -52 -54 -42C-58 -92 -30 -140 -12 -204Z',
      '#fff',
      0.6,
    ),
    stroke('M-20 -70C-20 -92 14 -94 16 -72C16 -54 -8 -52 -8 -66', '#fff', 6, 0.8),
  ].join('');

/** Candied haws on a stick. */
export const candiedHaws = ({ fur, pale, line }: Coat) =>
  [
    stroke('M-44 0L40 -236', bark, 9) + stroke('M-44 0L40 -236', '#e3c48c', 5),
    [0, 1, 2, 3, 4]
      .map((place) =>
        at(
          -18 + place * 13.4,
          -74 - place * 37.6,
          `<circle r="27" fill="${fur}" stroke="${line}" stroke-width="2.4"/><circle r="27" fill="url(#fall)"/>${stroke('M-14 -10Q-8 -19 2 -18', '#fff', 5, 0.8)}${patch('M12 10a3 3 0 1 0 .1 0ZM-4 16a3 3 0 1 0 .1 0Z', pale, 0.8)}`,
        ),
      )
      .join(''),
    part('M-6 -58C-34 -70 -62 -60 -70 -44C-48 -34 -24 -38 -10 -50Z', green, darkGreen),
  ].join('');

/** A toy whose paper sails turn in the wind. */
export const pinwheel = ({ fur, pale, far, line }: Coat) => {
  // The corner at 0 0 is the pivot. The sail fills about 67 of the 90 degrees up to the next one,
  // which leaves a gap between neighbours. The white triangle is laid over the colour as a fold
  // catching the light.
  const sail = (colour: string) =>
    part('M0 0L0 -84C40 -84 66 -60 66 -28Z', colour, line) + patch('M0 0L0 -84L30 -40Z', '#fff', 0.3);
  // The index turns the sails by 0, 90, 180 and 270 degrees about the top of the stick, so the
  // list must keep four entries to fill the circle evenly. The knob is painted last to cover the
  // point where their corners meet.
  return [
    stroke('M0 -152V0', bark, 10) + stroke('M0 -152V0', '#d9b070', 6),
    ...[fur, gold, pale, far].map((colour, index) => at(0, -152, sail(colour), index * 90)),
    `<circle cy="-152" r="12" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
  ].join('');
};

/** Sticky cakes on a plate, each with a red dot. */
export const riceCakes = ({ fur, pale, far, line }: Coat) => {
  // The base is at y and the top 46 above it. The red dot is flattened and sits at -32, so that it
  // seems to lie on the rounded top.
  const cake = (x: number, y: number, colour: string) =>
    at(
      x,
      y,
      part('M-44 0C-48 -34 -30 -46 0 -46S48 -34 44 0Q0 16 -44 0Z', colour, line) +
        `<ellipse cy="-32" rx="11" ry="6" fill="${red}"/>` +
        stroke('M-32 -22Q-28 -34 -16 -38', '#fff', 5, 0.7),
    );
  // The plate comes first, then the middle pair, then the top cake, whose base overlaps their
  // tops. The front row is last: its tops, at about -92 to -94, cover the feet of the pair behind,
  // which reach down to -84.
  return [
    part('M-132 -44H132C120 -14 80 0 0 0S-120 -14 -132 -44Z', '#eef3f2', '#5d7f92'),
    stroke('M-116 -28Q0 4 116 -28', '#5a9cc0', 5),
    cake(-48, -92, fur) + cake(48, -92, pale) + cake(0, -136, fur),
    cake(-84, -46, pale) + cake(84, -46, far) + cake(0, -48, fur),
  ].join('');
};
