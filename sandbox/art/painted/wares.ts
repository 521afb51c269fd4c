/*
 * Draws goods and writing things as strings of SVG markup, in the colours of the coat that is
 * passed in. Each picture is a list of shapes joined in painting order, so what comes later lies
 * on top, and the highlights and shades must follow the shape they tint. Things that lean, such as
 * the letter or the price tag, are drawn straight around their own centre and then placed and
 * turned as a whole, which keeps their coordinates simple. The writing brush is shared by the ink
 * stone and the scroll, so a change to it shows in both.
 */
import { brush } from '../svg';
import { at, brass, type Coat, darkRed, gold, part, patch, red, stroke } from './body';

/** What lies on desks and in shops. */

const paper = '#fdf8ec';
/**
 * The heart is drawn around its own origin, with the notch at y -18 and the point at y 30. On the
 * letter it is moved down by 20 and enlarged 1.3 times, so the notch comes to -3.4 and the point
 * to 59. That covers the tip of the flap, which ends at about 35. The small highlight uses the
 * same coordinates and so has to stay in the same group.
 */
const HEART = 'M0 30C-16 16 -34 4 -32 -14C-30 -32 -8 -34 0 -18C8 -34 30 -32 32 -14C34 4 16 16 0 30Z';

/** A calendar, open at a lucky day. */
export const almanac = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-100 -198H118V8H-100Z', far, line),
    part('M-114 -208H104V-34L72 0H-114Z', paper, line),
    part('M72 0L66 -40L104 -34Z', pale, line, 1.8),
    part('M-114 -208H104V-156H-114Z', fur, line),
    patch('M-108 -202H98V-190H-108Z', pale, 0.7),
    ...[-78, -5, 68].map((x) =>
      part(`M${x - 8} -178V-226Q${x} -238 ${x + 8} -226V-178Q${x} -170 ${x - 8} -178Z`, gold, brass, 1.8),
    ),
    brush(-8, -40, '吉', { size: 116, fill: red }),
  ].join('');

/** Two tickets with a seal, one behind the other. */
export const tickets = ({ fur, pale, far, line }: Coat) => {
  // Both tickets share this shape, and only the colour of the face differs. It is centred on its
  // origin, 264 wide and 112 high. The arcs in the short sides have a radius of 20 and a sweep
  // flag of 0, which bends them inwards to x 112 and -112; with a flag of 1 they would bulge out.
  // The dashes at x 62 mark the tear line and are separate short lines, so their gaps show the
  // face.
  const ticket = (face: string) =>
    part('M-132 -56H132V-20A20 20 0 0 0 132 20V56H-132V20A20 20 0 0 0 -132 -20Z', face, line) +
    stroke('M62 -46V-36M62 -24V-14M62 -2V8M62 20V30M62 40V46', line, 4, 0.6);
  // The rear ticket is painted first, 48 higher and leaning the other way, so that its upper part
  // shows behind the front one. The print on the front ticket is inside the same group as its face
  // and therefore turns with it. It keeps to the left of the tear line: the highlight ends at 50
  // and the longest line at 40. The seal's edge at -105 also stays clear of the notch, which
  // reaches -112.
  return [
    at(6, -142, ticket(far), 16),
    at(
      -4,
      -94,
      ticket(fur) +
        patch('M-120 -46H50V-34H-120Z', pale, 0.8) +
        stroke('M-24 2H40M-24 22H24', pale, 7) +
        `<circle cx="-74" cy="8" r="31" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>` +
        patch('M-74 -14L-68 1L-52 2L-64 12L-60 28L-74 19L-88 28L-84 12L-96 2L-80 1Z', '#fff8dc'),
      -12,
    ),
  ].join('');
};

/** A letter that a heart keeps closed. */
export const loveLetter = ({ fur, pale, far, line }: Coat) =>
  at(
    0,
    -104,
    [
      part('M-136 -84H136V88H-136Z', pale, line),
      patch('M-136 88L-22 0H22L136 88Z', far, 0.28),
      stroke('M-132 84L-22 -4M132 84L22 -4', line, 2.4, 0.5),
      part('M-136 -84H136L14 30Q0 40 -14 30Z', fur, line),
      patch('M-118 -78H104L0 14Z', pale, 0.35),
      at(
        0,
        20,
        part(HEART, red, darkRed) + patch('M-22 -12C-20 -22 -12 -24 -8 -20L-20 -2Z', '#fff', 0.6),
        0,
        1.3,
      ),
    ].join(''),
    -6,
  );

/** A bag full of purchases. */
export const shoppingBag = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-66 -150L-52 -212H-6V-150Z', '#6fc6a4', '#1f6b54'),
    part('M-4 -150V-196Q24 -232 52 -196V-150Z', '#fbe3c4', brass),
    stroke('M4 -184Q24 -174 44 -184', red, 6),
    part('M46 -150L58 -190H84V-150Z', red, darkRed),
    part('M-100 -164H100L116 0H-116Z', fur, line),
    patch('M-92 -156H-60L-72 -8H-106Z', pale, 0.7),
    patch('M60 -164H100L116 0H84Z', far, 0.5),
    stroke('M-46 -146C-46 -86 46 -86 46 -146', line, 12) +
      stroke('M-46 -146C-46 -86 46 -86 46 -146', gold, 7),
    `<circle cy="-48" r="30" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
    part('M-9 -57H9V-39H-9Z', fur, brass, 2),
  ].join('');

/** A tag with a price, on its cord. */
export const priceTag = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M70 -188C96 -250 150 -226 128 -180', brass, 5),
    at(
      -10,
      -108,
      [
        part('M-120 -58H66L118 -14V14L66 58H-120Q-128 0 -120 -58Z', fur, line),
        patch('M-112 -50H62L84 -32H-114Z', pale, 0.7),
        stroke('M-108 46H62L106 10', far, 5),
        `<circle cx="82" r="13" fill="#3a2418" stroke="${gold}" stroke-width="6"/>`,
        `<circle cx="-34" r="38" fill="${gold}" stroke="${brass}" stroke-width="2.6"/><circle cx="-34" r="29" fill="none" stroke="${brass}" stroke-width="2"/>`,
        patch('M-44 -10H-24V10H-44Z', brass),
      ].join(''),
      -42,
    ),
  ].join('');

/** A writing brush, upright, its tip at the point 0 0. */
const pen = ({ fur, pale, line }: Coat) =>
  [
    part('M-11 -70H11V-226Q0 -238 -11 -226Z', fur, line),
    stroke('M-4 -80V-218', pale, 4, 0.8),
    part('M-12 -86H12V-66H-12ZM-12 -214H12V-204H-12Z', gold, brass, 1.8),
    stroke('M0 -232C-12 -250 12 -250 0 -232', red, 4),
    part('M-15 -66H15C22 -40 10 -16 0 0C-10 -16 -22 -40 -15 -66Z', '#f3e6c8', brass),
    patch('M-14 -30Q0 -22 14 -30Q8 -10 0 0Q-8 -10 -14 -30Z', '#26343a'),
  ].join('');

/** A brush over its ink stone. */
export const inkBrush = (coat: Coat) =>
  [
    part('M-128 -6L-108 -46H76L96 -6Q-16 14 -128 -6Z', '#4a555c', '#1d252b'),
    `<ellipse cx="-18" cy="-34" rx="70" ry="13" fill="#1d252b"/><ellipse cx="-30" cy="-36" rx="30" ry="4" fill="#fff" opacity=".35"/>`,
    at(-30, -40, pen(coat), 44, 0.94),
  ].join('');

/** A scroll that somebody is writing. */
export const writtenScroll = (coat: Coat) => {
  // The scroll itself needs two colours, but the coat stays whole because it is handed on to the
  // pen, which also reads the pale one.
  const { fur, line } = coat;
  // The rods come after the sheet and overlap its ends by 10 above and 8 below, so the paper seems
  // to be rolled around them. The gold caps overlap the rods in turn. The four columns of writing
  // are 24 apart, and the last stops early at y -104. The pen's tip is its origin, so neither the
  // turn nor the scale moves it from -4, -92, just under that unfinished column. Moving one means
  // moving the other.
  return [
    part('M-104 -176H60V-22H-104Z', paper, '#8a6a3a'),
    stroke('M-80 -150V-60M-56 -150V-48M-32 -150V-72M-8 -150V-104', '#4a3826', 6, 0.7),
    part('M-124 -192H80V-166H-124ZM-124 -30H80V-4H-124Z', fur, line),
    part(
      'M-136 -196H-122V-162H-136ZM78 -196H92V-162H78ZM-136 -34H-122V0H-136ZM78 -34H92V0H78Z',
      gold,
      brass,
      1.8,
    ),
    at(-4, -92, pen(coat), 36, 0.82),
  ].join('');
};

/** A plate of jade on which it is written who somebody is. */
export const namePlate = ({ fur, pale, far, line }: Coat) =>
  at(
    0,
    -104,
    [
      part('M-140 -88H140V88H-140Z', fur, line),
      patch('M-132 -80H132V-62H-132Z', pale, 0.7),
      part('M-122 -50H-22V72H-122Z', paper, line, 1.8),
      part('M-116 72C-114 32 -92 22 -72 22S-30 32 -28 72Z', far, line, 1.8),
      `<circle cx="-72" cy="-8" r="26" fill="#f6dcc4" stroke="${line}" stroke-width="2"/>`,
      part('M-98 -8C-102 -44 -42 -44 -46 -8Q-72 -26 -98 -8ZM-82 -36V-46H-62V-36Z', '#26343a', line, 1.4),
      stroke('M2 -36H112M2 -8H112M2 20H74', line, 8, 0.6),
      part('M84 34H118V68H84Z', red, darkRed, 1.8) + stroke('M94 44V58H108V44', '#fbe3c4', 3.4),
    ].join(''),
    -4,
  );

/** A mortar in which herbs are ground. */
export const mortar = ({ fur, pale, far, line }: Coat) =>
  [
    at(34, -112, part('M-11 20L-8 -116Q0 -130 8 -116L11 20Z', '#d9d4c2', '#33221a'), 32),
    part(
      'M-84 -122C-100 -170 -72 -196 -60 -204C-38 -184 -40 -146 -52 -122ZM-50 -122C-44 -170 -16 -190 4 -192C10 -160 -6 -136 -22 -122Z',
      '#6fa86a',
      '#24503a',
    ),
    stroke('M-66 -126L-62 -186M-40 -124L-6 -178', '#24503a', 2.4, 0.6),
    `<circle cx="-12" cy="-132" r="10" fill="${red}" stroke="${darkRed}" stroke-width="2"/><circle cx="8" cy="-128" r="10" fill="${red}" stroke="${darkRed}" stroke-width="2"/>`,
    part('M-104 -124H104C102 -70 74 -38 40 -28L54 2H-54L-40 -28C-74 -38 -102 -70 -104 -124Z', fur, line),
    patch('M-90 -110H-62C-58 -74 -44 -50 -26 -38C-64 -50 -84 -76 -90 -110Z', pale, 0.8),
    part('M-114 -134H114V-114H-114Z', pale, line),
    stroke('M-78 -82Q0 -54 78 -82', far, 5),
  ].join('');

/** A barrow with what somebody brings home. */
export const barrow = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-94 -96C-106 -150 -74 -166 -64 -184H-34C-24 -166 4 -150 -4 -96Z', '#e3bf72', brass),
    stroke('M-66 -172Q-50 -164 -32 -172', red, 7),
    part('M-4 -96V-156H62V-96Z', red, darkRed) + part('M22 -96V-156H36V-96Z', gold, brass, 1.6),
    part('M60 -96C60 -130 82 -142 100 -138S124 -112 116 -96Z', '#6fc6a4', '#1f6b54'),
    part('M-126 -104H136L112 -46H-98Z', fur, line),
    patch('M-116 -98H126L122 -88H-112Z', pale, 0.7),
    stroke('M-112 -74H122M-46 -100L-36 -48M38 -100L32 -48', far, 3),
    stroke('M-92 -50L-160 -84', line, 13) + stroke('M-92 -50L-160 -84', fur, 8),
    stroke('M-84 -48V-4', line, 10) + stroke('M-84 -48V-4', far, 5),
    `<circle cx="66" cy="-36" r="38" fill="none" stroke="${line}" stroke-width="15"/><circle cx="66" cy="-36" r="38" fill="none" stroke="#a5703f" stroke-width="9"/>`,
    stroke('M66 -72V0M30 -36H102M40 -62L92 -10M92 -62L40 -10', brass, 4.4),
    `<circle cx="66" cy="-36" r="9" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
  ].join('');
