/*
 * Builds SVG markup for things to wear, with the lowest edge near y 0, x 0 in the middle and up
 * negative. A painter joins its shapes from back to front, since later markup covers earlier. The
 * coat colours the main material, while metal, cords and most stones keep fixed colours, so that a
 * set looks alike in every tone. Cut stones and curled ornaments are shared pieces, drawn around
 * their own origin and then placed, turned and sized where they are needed.
 */
import { mix } from '../palette';
import { mirrored } from '../svg';
import { at, brass, type Coat, cloud, darkRed, gold, part, patch, red, stroke } from './body';

/** What an immortal wears. */

const cloth = '#fbf5e4';

/**
 * The stone is drawn about (0, 0), from -16 to 13 in height, so size grows it around the given
 * point. At 1.5 and y -52, as on the crown, it spans -76 to -32.5. The 0 is the turn, which has to
 * be given to reach the size after it.
 */
const gem = (x: number, y: number, size: number, fill: string, line: string) =>
  at(
    x,
    y,
    part('M0 -16L13 -5L8 13H-8L-13 -5Z', fill, line, 2) + patch('M0 -13L-10 -4L-6 10L0 -4Z', '#fff', 0.6),
    0,
    size,
  );

/**
 * An open line, meant for stroke and not for filling. Its width shrinks with the size it is placed
 * at: 4 wide at 0.6 shows as 2.4.
 */
const cloudCurl = 'M-24 6C-30 -10 -12 -20 -4 -10C-2 -26 24 -26 22 -8C34 -6 32 8 20 8';

/** A crown of jade over a band of gold, held by a long pin. */
export const crown = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-150 -118L128 -142L130 -130L-148 -104Z', '#6fc6a4', '#1f6b54'),
    `<circle cx="138" cy="-137" r="13" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
    part('M-66 -78C-92 -150 -42 -214 0 -250C42 -214 92 -150 66 -78Z', fur, line),
    patch('M-54 -84C-72 -146 -36 -196 -4 -234C-26 -180 -30 -130 -26 -84Z', pale, 0.7),
    part('M-22 -80C-34 -134 -14 -176 0 -204C14 -176 34 -134 22 -80Z', far, line),
    mirrored(part('M60 -80C104 -96 116 -150 92 -176C92 -146 78 -130 62 -126Z', gold, brass)),
    part('M-84 -86H84L92 -28Q0 -4 -92 -28Z', gold, brass),
    stroke('M-78 -74H78M-84 -38Q0 -16 84 -38', brass, 3, 0.7),
    mirrored(at(54, -54, stroke(cloudCurl, brass, 4), 0, 0.6)),
    gem(0, -52, 1.5, red, darkRed),
    gem(0, -148, 1, '#fff1b0', brass),
    mirrored(stroke('M88 -30C96 -14 92 0 96 14', red, 5)),
  ].join('');

/** A robe with wide sleeves, spread as if somebody stood in it. */
export const wideRobe = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(
      part('M34 -214C80 -202 128 -150 150 -84L96 -56C88 -92 74 -116 56 -130Z', fur, line) +
        part('M150 -84L96 -56L100 -44L156 -72Z', gold, brass, 1.8) +
        stroke('M72 -170C96 -140 108 -112 118 -78', line, 2, 0.4),
    ),
    part(
      'M-36 -216L0 -200L36 -216C62 -190 60 -140 54 -118C62 -70 84 -30 92 0Q0 16 -92 0C-84 -30 -62 -70 -54 -118C-60 -140 -62 -190 -36 -216Z',
      fur,
      line,
    ),
    patch('M-50 -112C-56 -64 -76 -30 -84 -2L-46 4C-34 -30 -30 -70 -32 -112Z', pale, 0.6),
    patch('M50 -112C56 -64 76 -30 84 -2L46 4C34 -30 30 -70 32 -112Z', far, 0.6),
    part('M-20 -112H20L34 4Q0 10 -34 4Z', mix(pale, cloth, 0.5), line, 1.8),
    part('M-38 -216L-22 -228L24 -134L6 -118Z', cloth, line, 1.8),
    part('M38 -216L22 -228L-26 -128L-8 -112Z', cloth, line, 1.8),
    part('M-58 -136H58V-110H-58Z', gold, brass),
    gem(0, -122, 1.1, '#6fc6a4', '#1f6b54'),
    stroke('M-10 -108L-14 -58M10 -108L14 -50', red, 6),
    stroke('M-88 -8Q0 8 88 -8', gold, 6),
    mirrored(at(62, -34, stroke(cloudCurl, gold, 5), 0, 0.7)),
  ].join('');

/** A belt whose buckle is the face of a beast. */
export const beastBelt = ({ fur, pale, far, line }: Coat) => {
  // The stone sits in the plate's own coordinates and so turns with it. The two plates are placed
  // one by one with opposite turns, not mirrored, which keeps the light on the same side of both
  // stones.
  const plate = (x: number, y: number, turn: number) =>
    at(x, y, part('M-22 -22H22V22H-22Z', gold, brass) + gem(0, 1, 0.8, '#6fc6a4', '#1f6b54'), turn);
  // The ellipses come first: the back of the belt and the dark opening, whose front the band then
  // covers. The band meets the back at x -136 and 136, so their widths belong together. Its S
  // commands reflect the last control point, (-70, -84) becoming (70, -84), which keeps both
  // halves equal. The buckle is built up last, from the gold plate to the teeth.
  return [
    `<ellipse cy="-142" rx="136" ry="52" fill="${far}" stroke="${line}" stroke-width="2.4"/><ellipse cy="-150" rx="112" ry="36" fill="#2a2320" stroke="${line}" stroke-width="2"/>`,
    part(
      'M-136 -142C-130 -100 -70 -84 0 -84S130 -100 136 -142V-88C130 -46 70 -30 0 -30S-130 -46 -136 -88Z',
      fur,
      line,
    ),
    patch('M-130 -122C-112 -92 -60 -78 0 -78V-66C-64 -66 -118 -80 -130 -104Z', pale, 0.7),
    stroke('M-132 -88C-110 -56 -60 -42 0 -42S110 -56 132 -88', gold, 4),
    plate(-92, -80, 16),
    plate(92, -80, -16),
    mirrored(part('M20 -100C48 -112 56 -132 46 -150C70 -130 68 -92 40 -80Z', cloth, brass)),
    part('M-48 -88C-46 -122 46 -122 48 -88C50 -46 26 -14 0 -10S-50 -46 -48 -88Z', gold, brass),
    mirrored(stroke('M8 -84L36 -98', brass, 8) + patch('M10 -74L34 -84Q32 -64 14 -64Z', red)),
    patch('M-9 -62H9L13 -50H-13Z', brass),
    patch('M-28 -44Q0 -54 28 -44Q22 -22 0 -20T-28 -44Z', '#4a1216'),
    patch('M-22 -45L-16 -30L-9 -47ZM22 -45L16 -30L9 -47Z', cloth),
  ].join('');
};

/** A pair of boots that tread on clouds. */
export const cloudBoots = ({ fur, pale, far, line }: Coat) => {
  // One boot with the toe to the right, used for both feet. The sole comes after the leather and
  // covers its lower edge.
  const boot = [
    part('M-44 -196H22L20 -84C40 -66 82 -62 92 -36C100 -20 96 -14 90 -12H-46Q-54 -100 -44 -196Z', fur, line),
    patch('M-38 -176H-16L-20 -22H-40Q-46 -100 -38 -176Z', pale, 0.65),
    part('M-50 -14H92Q96 4 84 4H-42Q-54 2 -50 -14Z', cloth, line),
    part('M-50 -206H28V-178H-50Z', gold, brass),
    at(34, -38, stroke(cloudCurl, gold, 6), 0, 0.9),
    at(-8, -128, stroke(cloudCurl, far, 6), 0, 0.9),
    stroke('M-46 -92Q-10 -80 22 -90', gold, 5),
    part('M90 -34C106 -44 108 -62 94 -70C96 -58 86 -50 76 -50Z', gold, brass),
  ].join('');
  // The boot behind comes first, a little smaller and higher: its sole ends at about y -34, that
  // of the front one at -8. Both point the same way, so neither is mirrored. The clouds are last,
  // to lie over the soles.
  return [
    at(34, -38, boot, 0, 0.92),
    at(-48, -12, boot),
    cloud(-90, 6, 0.7, '#f4f8fb'),
    cloud(76, 4, 0.9, '#f4f8fb'),
  ].join('');
};

/** A gauntlet of plates, its fist closed. */
export const platedGlove = ({ fur, pale, far, line }: Coat) => {
  // A finger is 30 wide around x, and its rounded tip ends 8 above the height given: with tall 44
  // the sides stop at -220 and the tip at -228. The centres are 28 or 29 apart, so neighbours
  // overlap and leave no gap. The joint line stands at -172 less half of tall; below a tall of 24
  // it would slip under the plate on the hand, which starts at -184.
  const finger = (x: number, tall: number) =>
    part(`M${x - 15} -176V${-176 - tall}Q${x} ${-192 - tall} ${x + 15} ${-176 - tall}V-176Z`, fur, line) +
    stroke(`M${x - 12} ${-172 - tall * 0.5}H${x + 12}`, line, 2.4, 0.7) +
    patch(`M${x - 10} -180V${-174 - tall}Q${x - 6} ${-182 - tall} ${x - 2} ${-180 - tall}V-180Z`, pale, 0.7);
  // The inner shift of 124 and the outer one of -124 cancel out, but the turn between them tilts
  // the glove about (0, -124) instead of its foot. A fingertip at y -228 thus swings about 29
  // sideways and not 63, and the paths can still be written as if the glove stood upright.
  return at(
    0,
    -124,
    at(
      0,
      124,
      [
        part('M-62 0L-48 -108H48L62 0Q0 14 -62 0Z', fur, line),
        patch('M-52 -6L-40 -104H-16L-22 2Q-40 0 -52 -6Z', pale, 0.7),
        finger(-42, 34),
        finger(-13, 44),
        finger(16, 40),
        finger(44, 26),
        part('M-60 -184H60C66 -150 58 -120 48 -102H-48C-58 -120 -66 -150 -60 -184Z', far, line),
        part('M-50 -178H50L40 -140Q0 -126 -40 -140Z', fur, line),
        part('M50 -146C84 -156 92 -184 78 -196C62 -204 52 -180 44 -166Z', fur, line),
        part('M-56 -112H56L60 -90H-60Z', gold, brass),
        part('M-62 -20Q0 -4 62 -20L66 2Q0 18 -66 2Z', gold, brass),
        gem(0, -154, 1.1, red, darkRed),
        at(2, -54, stroke(cloudCurl, gold, 6), 0, 1.1),
      ].join(''),
    ),
    16,
  );
};

/** A pendant of jade on a cord with beads. */
export const jadePendant = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M0 -164C-84 -184 -84 -250 0 -250S84 -184 0 -164', red, 6),
    ...[-62, 62].map(
      (x) => `<circle cx="${x}" cy="-212" r="10" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
    ),
    `<circle cy="-160" r="13" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
    part(
      'M0 -150C26 -160 62 -150 66 -118C86 -96 72 -58 44 -54C30 -40 -30 -40 -44 -54C-72 -58 -86 -96 -66 -118C-62 -150 -26 -160 0 -150Z',
      fur,
      line,
    ),
    patch(
      'M-56 -112C-52 -138 -28 -146 -10 -140C-32 -126 -44 -104 -42 -74C-58 -80 -62 -98 -56 -112Z',
      pale,
      0.85,
    ),
    `<circle cy="-98" r="27" fill="${far}" stroke="${line}" stroke-width="2.4"/>`,
    gem(0, -98, 1.3, gold, brass),
    stroke(
      'M-50 -72C-40 -62 -28 -64 -26 -70M50 -72C40 -62 28 -64 26 -70M-40 -128Q-28 -138 -20 -128M40 -128Q28 -138 20 -128',
      far,
      4,
    ),
    `<circle cy="-36" r="9" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
    part('M-14 -28H14L20 14H-20Z', red, darkRed),
    stroke('M-8 -20L-10 10M0 -20V10M8 -20L10 10', darkRed, 2, 0.6),
  ].join('');

/** A ring of gold with a large stone. */
export const stoneRing = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-84" r="76" fill="none" stroke="${brass}" stroke-width="30"/><circle cy="-84" r="76" fill="none" stroke="${gold}" stroke-width="25"/>`,
    stroke('M-78 -98C-72 -134 -46 -156 -24 -160M-62 -40C-50 -22 -30 -12 -10 -10', '#fff6cf', 6),
    mirrored(at(62, -44, stroke(cloudCurl, brass, 4), 56, 0.5)),
    mirrored(part('M20 -146C46 -142 60 -160 56 -180L40 -172Z', gold, brass)),
    `<circle cy="-196" r="66" fill="url(#glow)" opacity=".8"/>`,
    part('M-56 -204L-34 -244H34L56 -204L0 -140Z', fur, line),
    patch('M-34 -244L-18 -206H-54Z', pale),
    patch('M-16 -206L0 -242L16 -206Z', '#fff', 0.7),
    patch('M34 -244L18 -206H54L0 -142L18 -206Z', far, 0.75),
    stroke('M-56 -204H56M-34 -244L-18 -204L0 -142L18 -204L34 -244M-18 -204L0 -244L18 -204', line, 1.8, 0.6),
  ].join('');

/** The hat of a ruler: strings of pearls hang from its board and part before the face. */
export const officialHat = ({ fur, far, line }: Coat) => {
  // Blended from two tones of the coat, so cap and board follow the tone without a colour of their
  // own.
  const lacquer = mix(line, far, 0.4);
  // Only the size of x counts, not its sign, so strings at -x and x come out equally long. The
  // thread is first, so that the pearls cover it.
  const string = (x: number) => {
    // Follows the curve of the board's lower edge, 2 below it: about -174.9 at x 50 and -181.1 at
    // 138. If the board's width of 146 or its bend changes, this must change with it, or the
    // strings come loose.
    const top = -182 + 8 * (1 - (x / 146) ** 2);
    // Strings grow longer towards the sides, which leaves the face free: 7 pearls at x 50, 16 at
    // 138. Pearls lie 10 apart with a radius of 4.6, so they do not touch.
    const pearls = Array.from({ length: 1 + Math.round(Math.abs(x) / 9) }, (_, row) => top + 10 + row * 10);
    // There is at least one pearl even at x 0, so the last one exists. On the longest string the
    // red bead is centred at about y -10 and stays above the foot line.
    const end = pearls.at(-1)! + 11;
    return [
      stroke(`M${x} ${top}V${end}`, brass, 1.6),
      ...pearls.map((y) => `<circle cx="${x}" cy="${y}" r="4.6" fill="#fffaf0" stroke="${brass}"/>`),
      `<circle cx="${x}" cy="${end}" r="5.4" fill="${red}" stroke="${darkRed}"/>`,
    ].join('');
  };
  // The right-hand cord and tassel. The jade ring added when it is mirrored covers both the start
  // of the cord and the end of the bar.
  const tassel = [
    stroke('M102 -100C122 -84 92 -60 100 -34', red, 4),
    part('M92 -36H108L112 -4Q100 2 88 -4Z', red, darkRed, 2),
    stroke('M91 -28H109', gold, 4),
  ].join('');
  // The jade bar comes before the cap, so it seems to pass through it. The board and its gold rim
  // cover the flat top of the cap at -184. The strings are last, in front of everything, and none
  // hangs nearer to the middle than 50, so the gold ornament with its stone stays in view.
  return [
    part('M-104 -110H104V-100H-104Z', '#6fc6a4', '#1f6b54', 2),
    mirrored(`${tassel}<circle cx="104" cy="-105" r="11" fill="#8fdcbc" stroke="#1f6b54" stroke-width="2"/>`),
    part('M-76 -74C-84 -120 -78 -160 -64 -184H64C78 -160 84 -120 76 -74Z', lacquer, line),
    patch('M-66 -76C-74 -120 -68 -156 -56 -180H-38C-48 -150 -52 -120 -48 -76Z', fur, 0.6),
    mirrored(stroke('M26 -180C32 -150 34 -120 32 -80', gold, 3, 0.9)),
    part('M-80 -88Q0 -68 80 -88L84 -50Q0 -26 -84 -50Z', gold, brass),
    stroke('M-80 -78Q0 -58 80 -78M-82 -58Q0 -36 82 -58', brass, 2.4, 0.7),
    mirrored(at(56, -62, stroke(cloudCurl, brass, 4), -10, 0.5)),
    part(
      'M0 -166C10 -144 40 -138 38 -102C36 -74 18 -58 0 -44C-18 -58 -36 -74 -38 -102C-40 -138 -10 -144 0 -166Z',
      gold,
      brass,
    ),
    stroke(
      'M0 -150C8 -134 29 -128 28 -102C26 -82 14 -68 0 -57C-14 -68 -26 -82 -28 -102C-29 -128 -8 -134 0 -150Z',
      brass,
      2,
      0.6,
    ),
    gem(0, -102, 1.5, red, darkRed),
    part('M-116 -222Q0 -234 116 -222L146 -196Q0 -180 -146 -196Z', lacquer, line),
    stroke('M-108 -216Q0 -227 108 -216L128 -200Q0 -187 -128 -200Z', gold, 2.4, 0.8),
    part('M-146 -196Q0 -180 146 -196V-184Q0 -168 -146 -184Z', gold, brass),
    ...[50, 68, 86, 104, 122, 138].flatMap((x) => [string(-x), string(x)]),
  ].join('');
};
