/*
 * Draws pictures for seasons and feasts as strings of SVG, from a sun and a snow crystal to a cake
 * and a wine urn. Each takes a coat and spreads its four colours over the parts, while things with
 * a colour of their own, such as leaves, gold or cherries, keep it. Round shapes come from turning
 * one drawing about the origin; the rest are lists of pieces painted from back to front, with
 * small local helpers for what is repeated. A thick dark stroke under a thinner light one on the
 * same path gives a line its outline, so both paths must stay alike.
 */
import { mirrored } from '../svg';
import {
  at,
  bark,
  brass,
  type Coat,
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
import { butterfly } from './emblems';
import { horse } from './hoofed';

/** What the seasons and the great days of a year bring. */

const white = '#fffaf0';

/**
 * Spreads copies evenly over a full turn, starting at the angle from. The drawing must be made
 * around 0 0, as that is the point it turns about. With 8 copies the step is 45 degrees, so a
 * second ring that starts at 22.5 falls into the gaps of the first.
 */
const turned = (count: number, drawing: string, from = 0) =>
  Array.from({ length: count }, (_, index) => at(0, 0, drawing, from + (index * 360) / count)).join('');

/** The summer sun, whose rays are flames. */
export const summerSun = ({ fur, pale, far, line }: Coat) =>
  at(
    0,
    -124,
    [
      `<circle r="124" fill="url(#glow)"/>`,
      turned(8, part('M-22 -60C-26 -86 4 -92 -4 -122C22 -104 26 -82 20 -58Z', far, line, 2)),
      turned(8, part('M-14 -60C-14 -80 4 -84 4 -102C16 -88 16 -74 12 -58Z', fur, line, 1.8), 22.5),
      `<circle r="66" fill="${fur}" stroke="${line}" stroke-width="2.4"/><circle cy="-5" r="56" fill="${pale}" opacity=".7"/>`,
      stroke('M0 -34a17 17 0 0 1 0 34a17 17 0 0 0 0 34a34 34 0 0 1 0 -68', far, 6),
    ].join(''),
  );

/** A crystal of snow. */
export const snowCrystal = ({ fur, pale, line }: Coat) => {
  // One arm with its three pairs of barbs, kept as a bare path because it is stroked three times,
  // in widths 17, 12 and 4. That leaves a rim of 2.5 on either side and a white core.
  const arm = 'M0 0V-112M0 -46L-24 -68M0 -46L24 -68M0 -74L-20 -94M0 -74L20 -94M0 -24L-12 -36M0 -24L12 -36';
  // Six arms of one width are finished before the next width begins. If each arm were completed by
  // itself, its dark rim would cut across the arms already drawn where they meet in the middle.
  return at(
    0,
    -124,
    [
      `<circle r="124" fill="url(#glow)" opacity=".6"/>`,
      turned(6, stroke(arm, line, 17)),
      turned(6, stroke(arm, fur, 12)),
      turned(6, stroke(arm, '#fff', 4)),
      turned(6, part('M0 -8L-13 -28L0 -44L13 -28Z', pale, line, 1.8), 30),
      turned(6, part('M0 -104L-9 -114L0 -126L9 -114Z', '#fff', line, 1.8)),
    ].join(''),
  );
};

/** A twig of osmanthus in flower. */
export const blossoms = ({ fur, pale, far, line }: Coat) => {
  // The turn is taken from the place, so flowers differ from one another and yet look the same at
  // every call. The remainder keeps the sign of the sum: 112 and -76 give 36 degrees, -44 and -92
  // give -66.
  const flower = (x: number, y: number, size: number, colour = fur) =>
    at(
      x,
      y,
      `${turned(
        5,
        part('M0 0C-24 -12 -22 -42 0 -46C22 -42 24 -12 0 0Z', colour, line, 2) +
          stroke('M0 -10V-28', far, 2, 0.6),
      )}<circle r="10" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
      (x + y) % 70,
      size,
    );
  // The stalk end is at 0 0 and the blade points to the right, so x and y should lie on the twig
  // and turn swings the leaf about that spot.
  const leaf = (x: number, y: number, turn: number) =>
    at(
      x,
      y,
      part('M0 0C16 -30 56 -38 86 -18C62 8 26 14 0 0Z', green, darkGreen) +
        stroke('M6 -2Q40 -18 74 -16', darkGreen, 1.8, 0.6),
      turn,
    );
  // Twig, then leaves, then flowers, so that the blossoms lie over the wood and the leaves.
  return [
    stroke(
      'M-132 -16C-70 -40 -20 -110 96 -214M-40 -82C-60 -130 -62 -160 -84 -190M20 -138C60 -120 84 -84 116 -70',
      bark,
      10,
    ),
    stroke(
      'M-132 -16C-70 -40 -20 -110 96 -214M-40 -82C-60 -130 -62 -160 -84 -190M20 -138C60 -120 84 -84 116 -70',
      wood,
      5,
    ),
    leaf(-88, -38, 34),
    leaf(58, -186, 40),
    leaf(-66, -156, -152),
    leaf(72, -96, 64),
    flower(-78, -184, 0.82, pale),
    flower(94, -208, 0.74, pale),
    flower(112, -76, 0.84),
    flower(-44, -92, 1.06),
    flower(30, -146, 1.16),
    flower(-98, -48, 0.62, pale),
    flower(20, -62, 0.6, pale),
  ].join('');
};

/** A flower with a butterfly that has found it. */
export const butterflyBloom = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  // The outline begins and ends at 0 0, so size changes the reach of the petal but leaves its root
  // in the middle: 84 units become about 89 at 1.06 and 44 at 0.52.
  const petal = (colour: string, size: number) =>
    at(0, 0, part('M0 0C-44 -20 -46 -70 -14 -84Q0 -76 14 -84C46 -70 44 -20 0 0Z', colour, line), 0, size);
  // The rings go from the largest to the smallest, or the outer petals would bury the inner ones.
  // The second ring of six starts at 30 degrees, half of its step of 60. The butterfly has its own
  // blue coat and does not follow the colours of the flower.
  return [
    stroke('M-20 -100C-16 -60 -8 -30 -6 0', darkGreen, 12) +
      stroke('M-20 -100C-16 -60 -8 -30 -6 0', green, 7),
    part(
      'M-8 -12C-40 -50 -84 -46 -112 -22C-80 -4 -40 2 -8 -12ZM-4 -16C20 -56 66 -60 100 -38C72 -10 36 0 -4 -16Z',
      green,
      darkGreen,
    ),
    at(
      -26,
      -122,
      turned(6, petal(far, 1.06)) +
        turned(6, petal(fur, 0.9), 30) +
        turned(5, petal(pale, 0.52)) +
        `<circle r="15" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
    ),
    at(92, -122, butterfly(coatOf('blue')), 20, 0.38),
  ].join('');
};

/** Ice and fruit in a bowl of glass, against the heat. */
export const icedFruit = ({ fur, pale, far, line }: Coat) => {
  // The first shape is the whole outline in fur; a white top and a pale left side are laid on it,
  // and what stays bare is the right side.
  const cube = (x: number, y: number, size: number, turn: number) =>
    at(
      x,
      y,
      part('M-34 -24L0 -42L34 -24V18L0 38L-34 18Z', fur, line) +
        patch('M-30 -24L0 -39L30 -24L0 -8Z', '#fff', 0.85) +
        patch('M-31 -20L-3 -4V32L-31 16Z', pale, 0.8) +
        stroke('M0 -6V34M0 -6L-32 -22M0 -6L32 -22', line, 1.8, 0.5),
      turn,
      size,
    );
  // The stalk starts 12 above the middle, inside the radius of 17, so the fruit painted after it
  // hides the joint.
  const cherry = (x: number, y: number) =>
    stroke(`M${x} ${y - 12}Q${x + 4} ${y - 36} ${x + 20} ${y - 44}`, darkGreen, 3.4) +
    `<circle cx="${x}" cy="${y}" r="17" fill="${red}" stroke="${darkRed}" stroke-width="2.4"/><circle cx="${x - 6}" cy="${y - 6}" r="5" fill="#fff" opacity=".8"/>`;
  // The bowl follows the fruit and the ice so that they seem to stand in it. The cube at y -136
  // reaches down to about -100, and the rim at -122 cuts it off.
  return [
    at(
      76,
      -132,
      part('M-52 0A52 52 0 0 0 52 0Z', '#e8604c', darkGreen, 8) +
        patch('M-18 12L-14 22L-10 12ZM8 14L12 24L16 14ZM-34 6L-31 14L-28 6Z', '#3a1a16'),
      -112,
    ),
    cube(-52, -136, 0.96, -10),
    cube(22, -146, 1, 8),
    cube(-16, -188, 0.9, 4),
    cherry(-74, -166),
    cherry(44, -188),
    part(
      'M-124 -122H124C118 -60 70 -34 26 -30V-16C54 -14 66 -8 66 0H-66C-66 -8 -54 -14 -26 -16V-30C-70 -34 -118 -60 -124 -122Z',
      pale,
      line,
    ),
    patch('M-108 -112H-78C-74 -76 -56 -54 -34 -44C-76 -50 -104 -74 -108 -112Z', '#fff', 0.9),
    patch('M108 -112C102 -72 70 -48 34 -42C60 -60 76 -82 80 -112Z', far, 0.4),
    stroke('M-124 -122H124', '#fff', 6),
  ].join('');
};

/** A roundabout with its horses. */
export const roundabout = ({ fur, pale, far, line }: Coat) => {
  const pole = (x: number, y: number) =>
    stroke(`M${x} -170V${y}`, brass, 8) + stroke(`M${x} -170V${y}`, gold, 4);
  // The pole comes first and runs to the floor at -24 whatever the height of the horse, which then
  // covers its middle.
  const rider = (x: number, y: number, tone: 'paper' | 'amber' | 'rose', size = 0.36) =>
    pole(x, -24) + at(x, y, horse(coatOf(tone)), 0, size);
  // A wedge from the tip of the roof with a scalloped lower edge. The curve goes only half way to
  // its control point, so from -176 towards -160 it hangs down to -168.
  const stripe = (from: number, to: number, colour: string) =>
    part(`M0 -236L${from} -176Q${(from + to) / 2} -160 ${to} -176Z`, colour, line, 1.8);
  // Starts that lie 56 apart with wedges 56 wide leave no gap between -140 and 140. The even ones
  // take the fur colour, so both outer wedges match, and the lamps sit on the middles: -140 + 28
  // is -112.
  return [
    part('M-134 -18H134L122 4H-122Z', far, line) + part('M-142 -30H142V-16H-142Z', gold, brass),
    part('M-20 -170H20V-30H-20Z', pale, line),
    rider(-84, -40, 'amber'),
    rider(84, -46, 'rose'),
    rider(0, -32, 'paper', 0.42),
    ...[-140, -84, -28, 28, 84].map((x, index) => stripe(x, x + 56, index % 2 ? white : fur)),
    ...[-112, -56, 0, 56, 112].map(
      (x) => `<circle cx="${x}" cy="-162" r="7" fill="#fff1b0" stroke="${brass}" stroke-width="1.8"/>`,
    ),
    part('M-3 -234V-262L30 -252L3 -244V-234Z', red, darkRed, 1.8),
  ].join('');
};

/** A cake of three tiers with candles. */
export const birthdayCake = ({ fur, pale, far, line }: Coat) => {
  // The base is y, half is half the width and tall the height, so the top lies at y - tall.
  const tier = (y: number, half: number, tall: number, colour: string) => {
    // Icing drips from right to left. Each spans a third of half, so six cover the full width:
    // with half 112 the first ends near 74.7 and the last at -112. Changing the count alone would
    // leave the edge short or overrun it. Depths alternate, about 24 and 29 below the top.
    const drops = Array.from({ length: 6 }, (_, index) => {
      const x = half - ((index + 1) * half) / 3;
      return `Q${x + half / 6} ${y - tall + (index % 2 ? 44 : 34)} ${x} ${y - tall + 14}`;
    });
    // The lid comes last and has no outline, so it wipes away the lines of the icing that would
    // cross the top.
    return [
      part(`M${-half} ${y - tall}V${y}Q0 ${y + 16} ${half} ${y}V${y - tall}Z`, colour, line),
      part(
        `M${-half} ${y - tall}V${y - tall + 14}L${-half} ${y - tall + 14}L${half} ${y - tall + 14}V${y - tall}Q0 ${y - tall - 16} ${-half} ${y - tall}Z`,
        white,
        line,
        1.8,
      ),
      part(`M${half} ${y - tall + 12}${drops.join('')}Z`, white, line, 1.8),
      `<ellipse cx="0" cy="${y - tall}" rx="${half}" ry="10" fill="${white}"/>`,
    ].join('');
  };
  // The glow is centred 42 above the foot, the middle of a flame that runs from 30 to 54.
  const candle = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y - 42}" r="20" fill="url(#glow)"/>${part(`M${x - 5} ${y}V${y - 28}H${x + 5}V${y}Z`, red, darkRed, 1.8)}${patch(`M${x} ${y - 30}C${x - 9} ${y - 38} ${x} ${y - 44} ${x} ${y - 54}C${x + 8} ${y - 44} ${x + 8} ${y - 36} ${x} ${y - 30}Z`, '#ffb04a')}`;
  const berry = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="10" fill="${red}" stroke="${darkRed}" stroke-width="2"/><circle cx="${x - 3}" cy="${y - 3}" r="3" fill="#fff" opacity=".8"/>`;
  // Tiers go from the bottom up, each standing on the one before: the first tops out at -10 - 62 =
  // -72 and the next has its base at -76. These numbers are set by hand, so a change of height
  // means moving the tiers, berries and candles above it.
  return [
    part('M-138 -8Q0 -26 138 -8Q120 10 0 10T-138 -8Z', gold, brass),
    tier(-10, 112, 62, fur),
    tier(-76, 80, 54, pale),
    tier(-134, 50, 46, fur),
    stroke('M-104 -22Q0 -4 104 -22', far, 5),
    ...[-94, 94].map((x) => berry(x, -76)),
    ...[-64, 64].map((x) => berry(x, -134)),
    candle(-26, -180),
    candle(0, -184),
    candle(26, -180),
  ].join('');
};

/** Buns like peaches, heaped for a long life. */
export const longLifePeaches = ({ fur, pale, far, line }: Coat) => {
  const bun = (x: number, y: number) =>
    at(
      x,
      y,
      part('M2 -92C14 -72 52 -62 52 -30C52 -6 28 4 0 4S-52 -6 -52 -30C-52 -62 -12 -72 2 -92Z', white, line) +
        patch(
          'M2 -90C14 -70 46 -62 49 -38C34 -52 16 -56 0 -54C-16 -56 -34 -50 -48 -36C-46 -62 -10 -72 2 -90Z',
          fur,
          0.9,
        ) +
        patch('M-38 -26C-38 -40 -28 -48 -18 -50C-26 -40 -28 -28 -26 -16C-32 -16 -38 -20 -38 -26Z', '#fff') +
        stroke('M2 -88C-12 -62 -14 -28 -4 0', far, 2.6, 0.7) +
        mirrored(part('M4 2C16 -18 40 -20 54 -8C42 8 20 12 4 2Z', green, darkGreen, 1.8)),
    );
  // The upper bun is painted first, so the tips of the lower two, at -146, cover its foot at -120.
  return [
    bun(0, -120),
    bun(-52, -54),
    bun(52, -54),
    part(
      'M-132 -54C-110 -40 110 -40 132 -54C128 -30 84 -18 40 -18L54 4H-54L-40 -18C-84 -18 -128 -30 -132 -54Z',
      red,
      darkRed,
    ),
    stroke('M-122 -42C-80 -28 80 -28 122 -42', gold, 5),
    patch('M-96 -34L-56 -26L-60 -22C-78 -24 -92 -28 -96 -34Z', pale, 0.4),
  ].join('');
};

/** The new moon behind a cloud. */
export const crescent = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-134" r="124" fill="url(#glow)" opacity=".8"/>`,
    part(
      'M26 -240C-46 -236 -98 -184 -98 -124C-98 -60 -44 -14 20 -14C62 -14 92 -34 108 -62C40 -52 -14 -84 -18 -140C-20 -184 -4 -218 26 -240Z',
      fur,
      line,
    ),
    patch('M4 -230C-46 -220 -86 -176 -86 -124C-86 -82 -62 -48 -30 -32C-66 -100 -60 -180 4 -230Z', pale, 0.8),
    part(
      'M40 -176L46 -158L64 -157L50 -146L55 -128L40 -138L25 -128L30 -146L16 -157L34 -158Z',
      '#fff1b0',
      brass,
      1.8,
    ),
    at(92, -190, patch('M0 -16L4 -4L16 0L4 4L0 16L-4 4L-16 0L-4 -4Z', '#fff')),
    at(88, -112, patch('M0 -16L4 -4L16 0L4 4L0 16L-4 4L-16 0L-4 -4Z', '#fff'), 0, 0.7),
    part(
      'M-112 0C-136 -4 -134 -34 -106 -34C-102 -60 -62 -64 -52 -42C-32 -62 10 -54 10 -28C26 -42 60 -34 56 -14C70 -14 70 0 56 0Z',
      '#f4f8fb',
      '#8fa9c4',
    ),
    stroke('M-88 -16C-88 -30 -66 -30 -66 -18M-18 -16C-18 -28 2 -28 2 -18', far, 3, 0.6),
  ].join('');

/** An urn of old wine, sealed with red cloth. */
export const wineUrn = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M-56 -190C-112 -166 -134 -110 -116 -60C-104 -24 -76 -2 -56 0H56C76 -2 104 -24 116 -60C134 -110 112 -166 56 -190Z',
      fur,
      line,
    ),
    patch(
      'M-100 -108C-98 -140 -78 -162 -54 -174C-76 -130 -78 -70 -56 -16C-84 -28 -102 -68 -100 -108Z',
      pale,
      0.55,
    ),
    patch('M70 -180C112 -156 130 -108 114 -60C104 -26 78 -4 56 0C92 -50 100 -120 70 -180Z', far, 0.6),
    part('M0 -150L54 -92L0 -34L-54 -92Z', red, darkRed),
    part(
      'M-66 -178C-74 -222 -40 -244 0 -244S74 -222 66 -178L50 -164L34 -178L16 -160L0 -176L-16 -160L-34 -178L-50 -164Z',
      red,
      darkRed,
    ),
    stroke('M-60 -196Q0 -180 60 -196', gold, 8),
    mirrored(stroke('M4 -190C24 -206 44 -196 38 -184C30 -176 14 -182 4 -188', gold, 5)),
  ].join('');
