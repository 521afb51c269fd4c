/*
 * Builds small pictures of festive things as strings of SVG markup. An exported function takes the
 * colours of a Coat, except redPacket, which has its own, and joins its shapes into one string.
 * SVG paints later shapes over earlier ones, so the order in each array runs from back to front
 * and is part of the picture. Drawings centre on x = 0 and stand near y = 0, with negative y
 * upwards. Inner helpers draw a repeated piece around its own origin, and at then places, turns
 * and scales it. Nothing is kept between calls, so equal colours give equal markup.
 */
import { mix } from '../palette';
import { mirrored } from '../svg';
import {
  at,
  bark,
  brass,
  type Coat,
  cloud,
  darkGreen,
  darkRed,
  gold,
  part,
  patch,
  red,
  stroke,
  wood,
} from './body';

/** What festivals bring: food, drink and incense, gifts, and what stands outside in their season. */

/** Steam or smoke that curls upwards from a point. */
const steam = (x: number, y: number, size = 1) =>
  at(
    x,
    y,
    stroke('M0 0C-18 -18 16 -32 0 -52C-12 -66 8 -76 2 -90', '#fffbe8', 9, 0.35) +
      stroke('M0 0C-18 -18 16 -32 0 -52C-12 -66 8 -76 2 -90', '#fffbe8', 4, 0.6),
    0,
    size,
  );

/** A fir whose boughs bear snow. */
export const firTree = ({ fur, far, line }: Coat) => {
  // One tier of the tree: y is the height of its hem, half its half width and tall the distance
  // from hem to tip. The outline runs from the tip down the right side, along the fringe to the
  // left and back up, so the fringe must begin at (half, y) and end at (-half, y).
  const boughs = (y: number, half: number, tall: number) => {
    // Runs from right to left, in the direction the outline is drawn. A half of 100 gives 100, 66,
    // 33, 0, -33, -66 and -100.
    const edge = [1, 0.66, 0.33, 0, -0.33, -0.66, -1].map((share) => share * half);
    // The first point is left out because the outline already stands there. That shifts the
    // indices by one, so edge[index] is the point where a curve starts and x the point where it
    // ends; seven points give six curves.
    const fringe = edge.slice(1).map((x, index) => {
      // Alternates deep and shallow scallops, so that the hem looks uneven. With y = -42, low is
      // -32 for even curves and -38 for odd ones.
      const low = y + (index % 2 ? 4 : 10);
      // The control point hangs 8 below low and the curve ends 14 above it, which makes points
      // between the scallops. The sixth curve, index 5, ends at y itself to meet the left side of
      // the outline; another number of shares in edge would need another index here.
      return `Q${(x + edge[index]!) / 2} ${low + 8} ${x} ${index === 5 ? y : low - 14}`;
    });
    // Goes from the tip down the right side to 0.66 of the half width, back to the left in three
    // scallops, and up again. All its points are shares of half and tall, so the snow shrinks with
    // its tier. The left end stops at 0.62, which keeps the cap slightly uneven.
    const snow = `M0 ${y - tall}C${half * 0.2} ${y - tall * 0.66} ${half * 0.42} ${y - tall * 0.4} ${half * 0.66} ${y - tall * 0.22}Q${half * 0.4} ${y - tall * 0.2} ${half * 0.3} ${y - tall * 0.36}Q${half * 0.12} ${y - tall * 0.18} ${-half * 0.04} ${y - tall * 0.42}Q${-half * 0.28} ${y - tall * 0.16} ${-half * 0.62} ${y - tall * 0.2}C${-half * 0.4} ${y - tall * 0.42} ${-half * 0.2} ${y - tall * 0.66} 0 ${y - tall}Z`;
    return [
      part(
        `M0 ${y - tall}C${half * 0.26} ${y - tall * 0.5} ${half * 0.6} ${y - tall * 0.2} ${half} ${y}${fringe.join('')}C${-half * 0.6} ${y - tall * 0.2} ${-half * 0.26} ${y - tall * 0.5} 0 ${y - tall}Z`,
        fur,
        line,
      ),
      stroke(
        `M${half * 0.5} ${y - 4}L${half * 0.36} ${y - tall * 0.2}M${half * 0.08} ${y - 2}V${y - tall * 0.24}M${-half * 0.44} ${y - 4}L${-half * 0.3} ${y - tall * 0.18}`,
        far,
        4,
      ),
      patch(snow, '#f6fbff', 0.92),
    ].join('');
  };
  // Painted from the ground up, so each tier covers the tip of the one below. The lowest has its
  // tip at -42 - 96 = -138, while the next has its hem at -96, an overlap of 42. A tier that is
  // moved or shortened must keep such an overlap, or a gap opens in the tree.
  return [
    part('M-104 0C-88 -18 -52 -24 0 -22S88 -18 104 0Z', '#eaf4f8', '#7d9db0'),
    part('M-15 -8V-52H15V-8Q0 -2 -15 -8Z', wood, bark),
    boughs(-42, 100, 96),
    boughs(-96, 80, 84),
    boughs(-146, 58, 70),
    boughs(-192, 36, 56),
  ].join('');
};

/** Rice dumplings in leaves, bound with a cord; one lies open. */
export const riceDumplings = ({ fur, pale, far, line }: Coat) => {
  // A closed dumpling, made once as a string because it is placed twice below. Each cord is two
  // strokes: a broad dark one, then a thin light one 2 units higher that reads as its sheen. The
  // bow comes after the cords so that it sits on them.
  const wrapped = [
    part(
      'M0 -128C16 -128 26 -112 34 -98L92 -22C102 -6 92 4 74 4H-74C-92 4 -102 -6 -92 -22L-34 -98C-26 -112 -16 -128 0 -128Z',
      fur,
      line,
    ),
    patch(
      'M0 -126C10 -84 -20 -28 -64 2H-74C-90 2 -98 -6 -90 -20L-34 -96C-26 -110 -14 -126 0 -126Z',
      pale,
      0.55,
    ),
    patch('M8 -124C20 -78 48 -30 84 0Q100 -6 90 -22L34 -98C26 -110 18 -122 8 -124Z', far, 0.7),
    stroke(
      'M-4 -112C-12 -70 -40 -28 -72 -6M20 -104C28 -70 52 -32 76 -10M2 -100C2 -60 -8 -24 -20 0',
      line,
      1.8,
      0.4,
    ),
    stroke('M-60 -62Q0 -40 62 -60M-78 -36Q0 -10 80 -36', '#a8322c', 7),
    stroke('M-60 -64Q0 -42 62 -62M-78 -38Q0 -12 80 -38', '#f08a72', 2.4),
    part(
      'M-4 -54C-26 -74 -40 -58 -30 -48C-22 -42 -10 -46 -4 -50C8 -72 30 -66 26 -52C20 -42 6 -46 -4 -50Z',
      '#d9483b',
      darkRed,
      1.8,
    ),
    stroke('M-6 -50L-18 -24M0 -50L10 -22', '#d9483b', 5),
  ].join('');
  // The back leaf goes in before the rice and the front leaf after it, so the rice lies between
  // the two. The pairs of numbers are the centres of the red spots on the rice.
  const open = [
    part('M-66 0C-92 -10 -98 -34 -88 -48C-66 -40 60 -40 88 -50C98 -34 90 -8 66 0Z', far, line),
    part(
      'M0 -112C12 -112 20 -100 26 -90L62 -36C40 -22 -40 -22 -62 -36L-26 -90C-20 -100 -12 -112 0 -112Z',
      '#fffaf0',
      '#b59a6a',
    ),
    patch('M-8 -104C-4 -76 -22 -44 -54 -36L-26 -88Q-18 -102 -8 -104Z', '#fff'),
    ...[
      [-14, -62],
      [16, -72],
      [2, -44],
      [30, -44],
      [-32, -42],
    ].map(
      ([x, y]) =>
        `<ellipse cx="${x}" cy="${y}" rx="7" ry="5" fill="#b3382e" stroke="#6e1d1f" stroke-width="1.4"/>`,
    ),
    part(
      'M-88 -48C-60 -28 -20 -18 8 -16C40 -18 70 -30 88 -50C84 -20 70 0 50 2H-50C-72 0 -86 -20 -88 -48Z',
      fur,
      line,
    ),
    stroke('M-72 -28C-40 -10 40 -8 74 -30', pale, 3, 0.8),
  ].join('');
  // The upper dumpling is painted before the two in front, which hide part of its foot. It stands
  // at -92, while the left one reaches up to about -16 - 128 * 0.82 = -121.
  return [
    part('M-152 -10C-110 -34 110 -34 152 -10C116 8 -116 8 -152 -10Z', '#f2e4c0', brass),
    at(-8, -92, wrapped, -4, 0.92),
    at(-74, -16, wrapped, 0, 0.82),
    at(74, -14, open, 0, 0.86),
  ].join('');
};

/** A wine jar of porcelain with a chrysanthemum, and a cup. */
export const wineJar = ({ fur, pale, far, line }: Coat) => {
  // A ring of equal petals with their feet at the origin and their tips at -long, each turned by a
  // further 360 / count degrees: 16 petals stand 22.5 degrees apart, 12 stand 30 apart. The width
  // of a petal doesn't depend on count, so more petals overlap more.
  const petals = (count: number, long: number, colour: string) =>
    Array.from({ length: count }, (_, index) =>
      at(
        0,
        0,
        part(`M0 0C-8 ${-long * 0.5} -7 ${-long} 0 ${-long}S8 ${-long * 0.5} 0 0Z`, colour, line, 1.4),
        (index * 360) / count,
      ),
    ).join('');
  // A thick line with a thin one 8 below it, both sagging to follow the round belly. The control
  // point lies 0.2 * half lower, so the line itself dips by half of that: 7.4 units for a half of
  // 74. The half width isn't taken from the jar's outline; whoever changes the outline has to
  // adjust it at the calls.
  const band = (y: number, half: number) =>
    stroke(`M${-half} ${y}Q0 ${y + half * 0.2} ${half} ${y}`, far, 5) +
    stroke(`M${-half} ${y + 8}Q0 ${y + 8 + half * 0.2} ${half} ${y + 8}`, far, 2);
  // The flower follows the stems because its petals hide the point at (0, -84) where they begin,
  // and the smaller ring of petals lies on the larger. The cup comes last and stands 4 units
  // lower, which puts it in front of the jar; its ellipse must follow its body to show the
  // opening.
  return [
    part(
      'M-36 0C-74 -18 -98 -52 -94 -92C-90 -138 -32 -152 -26 -188L-28 -214H28L26 -188C32 -152 90 -138 94 -92C98 -52 74 -18 36 0Q0 8 -36 0Z',
      '#fdf8ec',
      line,
    ),
    patch('M60 -122C104 -92 92 -36 34 -1Q0 7 -36 0C20 -6 66 -50 60 -122Z', far, 0.28),
    patch('M-80 -86C-80 -118 -54 -130 -38 -142C-58 -110 -64 -80 -58 -48C-72 -56 -80 -68 -80 -86Z', '#fff'),
    band(-182, 25),
    band(-34, 74),
    stroke('M0 -84C30 -60 58 -58 78 -74M0 -84C-30 -60 -56 -58 -76 -74', '#5a9a6a', 4),
    mirrored(part('M40 -64C46 -82 62 -88 74 -82C70 -68 56 -60 40 -64Z', '#7cbc7a', darkGreen, 1.6)),
    at(
      0,
      -94,
      petals(16, 42, fur) +
        petals(12, 28, pale) +
        `<circle r="9" fill="${gold}" stroke="${brass}" stroke-width="1.8"/>`,
    ),
    part('M-34 -212C-44 -246 -18 -258 0 -258S44 -246 34 -212Q0 -200 -34 -212Z', red, darkRed),
    stroke('M-30 -212Q0 -200 30 -212', gold, 6),
    at(
      92,
      4,
      part('M-34 -44H34C34 -16 18 0 12 0H-12C-18 0 -34 -16 -34 -44Z', '#fdf8ec', line) +
        `<ellipse cy="-44" rx="34" ry="9" fill="${pale}" stroke="${line}" stroke-width="2.4"/>` +
        stroke('M-28 -26Q0 -18 28 -26', far, 4),
    ),
  ].join('');
};

/** A glossy ball of sticky rice. */
const riceBall = ({ fur, pale, far, line }: Coat, x: number, y: number, radius: number) =>
  at(
    x,
    y,
    `<circle r="40" fill="${pale}" stroke="${line}" stroke-width="2.4"/>${patch('M34 -20A40 40 0 0 1 -30 26C6 30 34 12 34 -20Z', fur, 0.55)}${stroke('M14 34Q30 26 35 10', far, 3, 0.5)}<ellipse cx="-14" cy="-16" rx="13" ry="8" fill="#fff" transform="rotate(-36 -14 -16)"/>`,
    0,
    radius / 40,
  );

/** Balls of sticky rice on a plate. */
export const riceBalls = (coat: Coat) =>
  [
    part('M-136 -44Q0 -70 136 -44C112 -8 64 4 0 4S-112 -8 -136 -44Z', '#e8f0ee', '#3a5a5a'),
    stroke('M-116 -30Q0 12 116 -30', '#5a86b8', 5),
    riceBall(coat, 0, -150, 52),
    riceBall(coat, -58, -76, 54),
    riceBall(coat, 58, -76, 54),
  ].join('');

/**
 * Only the front of a bowl, so whatever it holds must be painted first. The upper edge sags from
 * -108 at the sides to -89 in the middle and cuts off what hangs below it. In sweetSoup the balls
 * at y = -98 with radius 29 would reach down to -69; the bowl hides that part, and they seem to
 * float. The rice of riceBowl ends at -80 and loses its lower edge in the same way.
 */
const bowl = (face: string, line: string) =>
  part('M-126 -108C-122 -46 -76 -16 -44 -10V4H44V-10C76 -16 122 -46 126 -108Q0 -70 -126 -108Z', face, line) +
  stroke('M-116 -78Q0 -40 116 -78', gold, 5) +
  stroke('M-40 -34C-40 -50 -16 -50 -16 -38M16 -38C16 -50 40 -50 40 -34', gold, 4);

/** A bowl of sweet soup with balls of rice, for the first full moon of a year. */
export const sweetSoup = (coat: Coat) =>
  [
    steam(-52, -156, 0.9),
    steam(50, -160, 1),
    `<ellipse cy="-108" rx="126" ry="34" fill="#fbe3c4" stroke="${brass}" stroke-width="2.4"/><ellipse cy="-106" rx="112" ry="26" fill="#f2c88a"/>`,
    riceBall(coat, -66, -112, 27),
    riceBall(coat, 64, -112, 27),
    riceBall(coat, 2, -126, 29),
    riceBall(coat, -32, -98, 29),
    riceBall(coat, 34, -98, 29),
    bowl(red, darkRed),
  ].join('');

/** A heaped bowl of rice with its chopsticks. */
export const riceBowl = ({ fur, far, line }: Coat) =>
  [
    steam(-30, -176, 0.8),
    part('M-112 -100C-112 -160 -60 -190 -8 -192S112 -156 112 -100Q0 -60 -112 -100Z', '#fffdf6', '#8a6a3a'),
    stroke(
      'M-70 -130l12 5M-40 -158l12 -3M-8 -134l10 6M24 -166l12 4M52 -132l12 -4M70 -112l10 4M-30 -112l12 2M18 -112l12 -4',
      '#b99a6a',
      4,
      0.7,
    ),
    stroke('M20 -140L132 -226M36 -126L146 -204', '#5a2a1a', 9) +
      stroke('M20 -140L132 -226M36 -126L146 -204', '#a5502c', 5),
    bowl(fur, line),
    stroke('M-36 0H36', far, 5),
  ].join('');

/** Buns that steam in their basket. */
export const steamedBuns = ({ fur, pale, far, line }: Coat) => {
  // A bun with its foot near y = 0 and its top near -75. The shade on the right goes on before the
  // folds, which fan out from the top and stay visible over it.
  const bun = (x: number, y: number) =>
    at(
      x,
      y,
      part('M-52 0C-66 -30 -34 -62 -8 -70Q0 -80 8 -70C34 -62 66 -30 52 0Q0 14 -52 0Z', pale, line) +
        patch('M52 0C62 -26 40 -52 20 -64C34 -40 34 -16 24 6Q42 4 52 0Z', fur, 0.5) +
        stroke(
          'M-4 -68C-14 -52 -30 -46 -38 -30M0 -68C-4 -50 -10 -42 -12 -28M4 -68C8 -50 14 -42 18 -28M8 -68C20 -54 32 -46 40 -32',
          far,
          3,
          0.8,
        ),
    );
  // The buns go from back to front, and the basket covers them. The front bun reaches down to
  // about -57 and the rim dips to -58 in the middle, so the two just meet; a bun placed higher
  // there would show its whole foot above the rim.
  return [
    steam(-64, -150, 0.9),
    steam(58, -152, 1),
    bun(0, -106),
    bun(-66, -74),
    bun(66, -74),
    bun(0, -64),
    part('M-134 -76Q0 -40 134 -76L128 -8Q0 24 -128 -8Z', '#d9a860', brass),
    stroke('M-132 -58Q0 -22 132 -58M-129 -24Q0 10 129 -24', brass, 5),
    stroke('M-92 -48L-88 -12M-46 -38L-44 -2M0 -36V2M46 -38L44 -2M92 -48L88 -12', brass, 2.4, 0.6),
  ].join('');
};

/** A copper pot with a chimney, in which soup boils over embers. */
export const hotPot = ({ fur, pale, far, line }: Coat) => {
  // One outline serves for all the food in the soup; only colour and turn tell the pieces apart.
  const slice = (x: number, y: number, colour: string, turn: number) =>
    at(x, y, part('M-20 0C-20 -16 20 -18 22 -2C16 10 -14 10 -20 0Z', colour, '#5a3018', 1.6), turn);
  // The soup and its slices come before the chimney, because the inner slices reach behind it:
  // those at x = -48 and 50 extend inwards to about -26 and 30, where the chimney is some 34 wide
  // to each side. The embers lie over the dark opening in the foot, and the pot is painted after
  // both. The ring handle is written for the right side only and passed to mirrored; its gold
  // stroke of 5 on a dark one of 10 leaves an outline of 2.5 on both edges.
  return [
    steam(-62, -142, 1),
    steam(66, -140, 0.9),
    part('M-52 0L-40 -44H40L52 0Z', far, line),
    part('M-22 -6V-26Q0 -40 22 -26V-6Z', '#5a1a12', line),
    patch('M-16 -6C-20 -20 -6 -20 -6 -32C6 -26 18 -18 14 -6Z', '#ffb04a'),
    part('M-124 -112C-120 -58 -76 -36 0 -36S120 -58 124 -112Z', fur, line),
    patch('M-108 -96C-98 -62 -66 -50 -40 -46C-62 -60 -76 -78 -80 -96Z', pale, 0.85),
    stroke('M-112 -82Q0 -52 112 -82', far, 4),
    `<ellipse cy="-114" rx="124" ry="30" fill="${pale}" stroke="${line}" stroke-width="2.4"/><ellipse cy="-113" rx="108" ry="23" fill="#d9542f"/><ellipse cy="-110" rx="100" ry="18" fill="#ee8442"/>`,
    slice(-74, -112, '#f7d9c8', -8),
    slice(-44, -102, '#a9cf7a', 6),
    slice(78, -112, '#fbe9b0', 10),
    slice(48, -102, '#f7d9c8', -6),
    slice(-48, -124, '#fffaf0', 4),
    slice(50, -125, '#a9cf7a', 0),
    part('M-36 -112L-24 -206H24L36 -112Q0 -98 -36 -112Z', fur, line),
    patch('M-26 -116L-16 -202H-4L-10 -110Z', pale, 0.8),
    `<ellipse cy="-206" rx="24" ry="7" fill="#5a1a12" stroke="${line}" stroke-width="2.4"/>`,
    patch('M-14 -206C-18 -222 -4 -226 -2 -240C10 -230 18 -218 14 -206Z', '#ffb04a'),
    mirrored(
      `<circle cx="128" cy="-86" r="15" fill="none" stroke="${line}" stroke-width="10"/><circle cx="128" cy="-86" r="15" fill="none" stroke="${gold}" stroke-width="5"/>`,
    ),
  ].join('');
};

/** Three sticks that burn in a bronze vessel; their smoke curls. */
export const censer = ({ fur, pale, far, line }: Coat) => {
  // The foot is the origin, so turn tilts the stick about the place where it stands in the ash.
  // The ember at -84 sits just past the end of the stick at -82 and moves with it.
  const stick = (x: number, turn: number) =>
    at(
      x,
      -104,
      `${stroke('M0 0V-82', '#a8322c', 5)}<circle cy="-84" r="9" fill="#ffb04a" opacity=".5"/><circle cy="-84" r="4.5" fill="#ffe9a8"/>`,
      turn,
    );
  // One path for three curls, kept in a constant so that the broad faint stroke and the narrow
  // bright one follow the same line. The starting points are fixed numbers: the middle curl begins
  // at -192, just above the ember at -104 - 84 = -188. If the sticks move, these have to be moved
  // by hand.
  const smoke =
    'M0 -192C-34 -206 34 -222 2 -240M-20 -188C-58 -200 -18 -220 -50 -236M20 -188C58 -204 20 -218 46 -238';
  // The vessel and the ash are painted over the feet of the sticks, which makes the outer two
  // stand inside. The middle stick is then drawn again on top of the ash, with its foot at -100 in
  // place of -104. That change is a replacement of text: it has to match the path in stick
  // character for character, and if it finds nothing, it leaves the stick as it was without an
  // error.
  return [
    stroke(smoke, '#e6efe6', 12, 0.28) + stroke(smoke, '#fffbe8', 4, 0.6),
    stick(-14, -12),
    stick(14, 12),
    stick(0, 0),
    mirrored(part('M44 -18L74 -24L86 2Q68 8 60 0Z', far, line)),
    mirrored(part('M84 -100C120 -110 130 -146 106 -152V-138C114 -132 104 -116 82 -118Z', far, line)),
    part('M-14 -14L-10 4H10L14 -14Z', far, line),
    part('M-94 -96C-118 -52 -72 -10 0 -10S118 -52 94 -96Z', fur, line),
    patch('M-88 -78C-92 -50 -66 -28 -40 -20C-58 -38 -64 -58 -60 -80Z', pale, 0.8),
    part('M-102 -116H102L96 -92Q0 -78 -96 -92Z', pale, line),
    `<ellipse cy="-115" rx="102" ry="14" fill="${far}" stroke="${line}" stroke-width="2.4"/><ellipse cy="-113" rx="88" ry="9" fill="#d8cdb8"/>`,
    stick(0, 0).replace('M0 0V-82', 'M0 4V-82'),
    stroke(
      'M-24 -50C-24 -70 24 -70 24 -50C24 -34 4 -34 4 -46M-54 -52Q-40 -66 -34 -48M54 -52Q40 -66 34 -48',
      gold,
      5,
    ),
  ].join('');
};

/** A bag of brocade for luck, tied with a golden cord. */
export const luckyBag = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M-30 -164C-62 -186 -82 -222 -60 -232C-44 -238 -36 -222 -26 -232C-14 -246 14 -246 26 -232C36 -222 44 -238 60 -232C82 -222 62 -186 30 -164Z',
      far,
      line,
    ),
    stroke('M-14 -168L-30 -218M0 -168V-230M14 -168L30 -218', line, 2.4, 0.5),
    part(
      'M-32 -160C-84 -136 -118 -90 -114 -46C-110 -8 -64 2 0 2S110 -8 114 -46C118 -90 84 -136 32 -160Z',
      fur,
      line,
    ),
    patch('M-98 -52C-98 -92 -70 -122 -44 -136C-66 -100 -74 -62 -66 -20C-86 -24 -98 -34 -98 -52Z', pale, 0.55),
    patch('M66 -138C100 -110 118 -78 112 -42C106 -8 60 2 0 2C66 -16 96 -60 66 -138Z', far, 0.6),
    `<circle cy="-70" r="44" fill="${gold}" stroke="${brass}" stroke-width="3"/><circle cy="-70" r="35" fill="none" stroke="${brass}" stroke-width="2"/>`,
    part('M-13 -83H13V-57H-13Z', fur, brass),
    stroke('M0 -98V-92M0 -48V-42M-28 -70H-22M22 -70H28', brass, 6),
    part('M-40 -170Q0 -156 40 -170L42 -154Q0 -138 -42 -154Z', gold, brass),
    mirrored(stroke('M4 -154C30 -176 58 -160 46 -146C36 -136 16 -146 4 -152', gold, 6)),
    stroke('M-8 -150C-30 -140 -52 -130 -60 -108M8 -150C30 -140 54 -128 62 -104', gold, 5),
    part('M-68 -110H-52L-54 -80H-74ZM54 -106H70L76 -76H56Z', red, darkRed, 1.8),
  ].join('');

/** Red envelopes with a golden seal, and coins that fell out. */
export const redPacket = () => {
  // Inside this function red hides the imported colour of the same name. The front packet and the
  // square in its seal both use this local value and so keep the same shade.
  const [red, edge] = ['#d9402f', darkRed];
  // The dark square in the middle stands for the hole; the inner ellipse gives the raised rim.
  const coin = (x: number, y: number, turn = 0) =>
    at(
      x,
      y,
      `<ellipse rx="24" ry="20" fill="${gold}" stroke="${brass}" stroke-width="2.4"/><ellipse rx="17" ry="13" fill="none" stroke="${brass}" stroke-width="1.6"/><path d="M-6 -5H6V5H-6Z" fill="${brass}"/>`,
      turn,
    );
  // Draws a packet without its seal. Only the face colour varies, while flap and edge are shared.
  // The flap hangs down to y = -124 in the middle, and the gold line repeats its curve 4 units
  // lower.
  const packet = (face: string) =>
    [
      part('M-70 -206H70Q78 -206 78 -198V0Q78 8 70 8H-70Q-78 8 -78 0V-198Q-78 -206 -70 -206Z', face, edge),
      patch('M-78 -30C-50 -52 50 -52 78 -30V0Q78 8 70 8H-70Q-78 8 -78 0Z', '#000', 0.12),
      part(
        'M-70 -206H70Q78 -206 78 -198V-160C50 -112 -50 -112 -78 -160V-198Q-78 -206 -70 -206Z',
        '#ee5a42',
        edge,
      ),
      stroke('M-76 -156C-48 -108 48 -108 76 -156', gold, 4),
    ].join('');
  // Two separate clouds in one path, so a single patch fills both.
  const clouds =
    'M-58 -32C-58 -46 -40 -46 -38 -36C-34 -44 -20 -40 -24 -30H-58ZM24 -16C24 -30 42 -30 44 -20C48 -28 62 -24 58 -14H24Z';
  // The darker packet goes behind and leans the other way. The seal is centred at y = -124,
  // exactly on the lowest point of the flap, and its square from -133 to -115 shares that centre.
  // Since the square has the colour of the packet, it looks like a hole through the gold. Clouds
  // and seal belong to the front packet only.
  return [
    at(-34, 0, packet('#b3302c'), -13, 0.94),
    at(
      22,
      0,
      `${packet(red)}${patch(clouds, gold, 0.8)}<circle cy="-124" r="32" fill="${gold}" stroke="${brass}" stroke-width="3"/><circle cy="-124" r="24" fill="none" stroke="${brass}" stroke-width="1.8"/>${patch('M-9 -133H9V-115H-9Z', red)}`,
      6,
    ),
    coin(-104, -8, -8),
    coin(-66, 2, 6),
    coin(112, -4, 10),
  ].join('');
};

/** Logs that burn. */
export const campfire = ({ fur, pale, far }: Coat) => {
  // Takes the turn first and then x, unlike the other helpers here. The sawn end is on the right,
  // at x = 92, and the log turns about its middle at y = -18.
  const log = (turn: number, x: number) =>
    at(
      x,
      -18,
      part('M-96 -15H92V15H-96Z', wood, bark) +
        stroke('M-70 -6H-20M-6 4H50M-50 7H-24', bark, 2, 0.6) +
        `<ellipse cx="92" rx="9" ry="15" fill="#e8c48c" stroke="${bark}" stroke-width="2.4"/><ellipse cx="92" rx="4" ry="7" fill="none" stroke="${bark}" stroke-width="1.6"/>`,
      turn,
    );
  // The scaling starts from the foot at y = -24, so flames of different sizes share one base and
  // differ in height. The full flame rises to -24 - 218 = -242, the one of 0.38 only to about
  // -107.
  const flame = (size: number, colour: string) =>
    at(
      0,
      -24,
      patch(
        'M-84 0C-116 -50 -70 -86 -78 -132C-50 -118 -44 -96 -42 -82C-28 -112 -30 -168 4 -218C10 -170 48 -150 46 -98C58 -104 62 -122 60 -138C92 -104 110 -42 80 0Z',
        colour,
      ),
      0,
      size,
    );
  // The flames go from large to small, because a larger one painted later would hide those inside
  // it. The logs follow and cover the foot of the fire. The light behind is filled from
  // url(#glow), so the document that shows this drawing must hold a paint with that id.
  return [
    `<circle cy="-96" r="132" fill="url(#glow)" opacity=".6"/>`,
    part(
      'M-124 0C-124 -22 -92 -22 -88 -6C-80 -18 -54 -16 -52 2ZM52 2C54 -18 82 -20 88 -6C96 -22 124 -20 124 0Z',
      '#8f9a94',
      '#36423f',
    ),
    flame(1, far),
    flame(0.84, fur),
    flame(0.62, '#ffd05a'),
    flame(0.38, '#fff6cf'),
    at(-58, -176, patch('M0 12C-12 0 2 -10 0 -24C14 -10 14 6 0 12Z', fur)),
    at(76, -168, patch('M0 10C-10 0 2 -8 0 -20C12 -8 12 4 0 10Z', pale), 12),
    log(14, -4),
    log(-14, 4),
  ].join('');
};

/** A sheaf of ripe wheat, bound with a ribbon. */
export const sheaf = ({ fur, pale, far, line }: Coat) => {
  // The foot of the grain is the origin and its tip points up, so a turn swings the tip outwards
  // while the foot stays on the stalk.
  const grain = (x: number, y: number, turn: number) =>
    at(
      x,
      y,
      part('M0 0C-10 -8 -8 -24 0 -30C8 -24 10 -8 0 0Z', fur, line, 1.6) +
        patch('M-2 -4C-6 -10 -5 -20 -1 -25Z', pale),
      turn,
    );
  // Four pairs of grains climb the stalk from y = -112 to -169. The step of 19 is shorter than a
  // grain of 30, so each pair overlaps the one below. The single grain at -184 covers the top of
  // the stalk, which ends at -180.
  const ear = [
    stroke('M0 0V-180', far, 5),
    stroke(
      'M0 -180V-244M-10 -176L-26 -228M10 -176L26 -228M-14 -150L-38 -196M14 -150L38 -196',
      pale,
      1.8,
      0.9,
    ),
    ...[0, 1, 2, 3].flatMap((row) => [grain(-6, -112 - row * 19, -32), grain(6, -112 - row * 19, 32)]),
    grain(0, -184, 0),
  ].join('');
  // The ears fan out from one point at y = -30. They are listed from the outermost to the upright
  // one, which therefore lies in front. The bundle of stalks comes after them and hides the point
  // where they cross, and the ribbon ties it.
  return [
    ...[-40, 40, -26, 26, -13, 13, 0].map((turn) => at(0, -30, ear, turn, 0.92)),
    part('M-52 0L-14 -62H14L52 0Q26 -8 14 2Q0 -8 -14 2Q-30 -8 -52 0Z', fur, line),
    stroke('M-34 -4L-8 -58M34 -4L8 -58M0 -2V-58', far, 3),
    part('M-22 -74Q0 -62 22 -74L24 -52Q0 -40 -24 -52Z', red, darkRed),
    mirrored(part('M4 -58C30 -84 54 -66 44 -52C34 -42 16 -50 4 -56Z', '#e65a44', darkRed, 1.8)),
  ].join('');
};

/** A willow in its first green, whose twigs hang to the ground. */
export const willow = ({ fur, pale, far, line }: Coat) => {
  // A strand that hangs down from (x, y), about 24 wide for its upper half and narrowing to a
  // point at long. Its middle line stops at 0.8 of the length, before the strand becomes too thin
  // for it.
  const twig = (x: number, y: number, long: number, colour: string) => {
    // Bends a twig away from the trunk, the more so the further out it hangs. At x = 98 the sway
    // is 19.6 and the tip lies about 25 further right; at x = 0 the twig hangs straight, and a
    // negative x bends it to the left.
    const sway = x * 0.2;
    return at(
      x,
      y,
      part(
        `M-12 4C-11 -14 11 -14 12 4C${12 + sway * 0.4} ${long * 0.5} ${6 + sway} ${long * 0.8} ${sway * 1.3} ${long}C${sway - 6} ${long * 0.8} ${sway * 0.4 - 12} ${long * 0.5} -12 4Z`,
        colour,
        line,
        1.8,
      ) + stroke(`M0 6Q${sway * 0.4} ${long * 0.5} ${sway} ${long * 0.8}`, line, 1.6, 0.4),
    );
  };
  /** Twigs side by side, which hang from a bow; every other one is shorter. */
  const row = (top: number, half: number, long: number, colour: string, count: number) =>
    Array.from({ length: count }, (_, index) => {
      // Spreads the indices evenly from -1 to 1: with 13 twigs, index 0 gives -1, index 6 gives 0
      // and index 12 gives 1. The count must be at least 2, since a single twig would divide 0 by
      // 0 and put NaN into the path.
      const side = (index / (count - 1)) * 2 - 1;
      // The square makes the row drop equally on both sides. For the row with top -190 and half
      // 98, the outer twigs start at -190 + 49 = -141 and, at their full 140, end at -1, just
      // above the ground; the middle one ends at -50. With an even count the last twig is a short
      // one, so the two ends differ.
      return twig(side * half, top + side ** 2 * half * 0.5, long * (index % 2 ? 0.8 : 1), colour);
    }).join('');
  // The widest row hangs behind the trunk and the others in front of it. These go from the lowest
  // to the highest, so that the tips of each row fall over the tops of the row before. They also
  // become narrower and shorter, which rounds off the crown.
  return [
    part('M-96 0C-80 -14 80 -14 96 0Z', '#8fbf7a', '#2f5a34'),
    row(-190, 98, 140, far, 13),
    part(
      'M-30 -2C-10 -40 -18 -84 -10 -120L-44 -190H50L22 -120C18 -74 22 -36 40 -2Q6 -12 -30 -2Z',
      wood,
      bark,
    ),
    stroke('M0 -20C6 -50 0 -80 6 -110M16 -24C12 -50 12 -64 14 -84', bark, 2.4, 0.6),
    row(-204, 90, 112, fur, 12),
    row(-224, 62, 80, mix(fur, pale, 0.4), 8),
    row(-238, 26, 52, mix(fur, pale, 0.8), 4),
  ].join('');
};

/** A bridge of magpies' wings and clouds over the river of stars. */
export const cloudBridge = ({ fur, pale, far, line }: Coat) => {
  // Here y is the foot of the post. The ball, with radius 8 around y - 50, reaches down to y - 42
  // and so overlaps the top of the post at y - 44 without a gap.
  const post = (x: number, y: number) =>
    part(`M${x - 6} ${y}V${y - 44}H${x + 6}V${y}Z`, fur, line, 1.8) +
    `<circle cx="${x}" cy="${y - 50}" r="8" fill="${gold}" stroke="${brass}" stroke-width="1.8"/>`;
  // The feet of the posts follow the same curve as the rail, 40 units lower: the rail runs from
  // -62 at x = 138 up to -124 in the middle, the feet from -22 up to -84. At x = 80 the term adds
  // about 21, which gives -63. The deck is painted afterwards and hides the feet, so a change to
  // the rail's arch needs the same change in the 62 and the 138. Darker clouds go behind the
  // bridge and white ones in front of its ends.
  return [
    `<circle cy="-128" r="92" fill="${pale}" opacity=".22"/>`,
    cloud(-90, 0, 0.9, '#dbe6f4'),
    cloud(92, 0, 0.9, '#dbe6f4'),
    stroke('M-138 -62Q0 -186 138 -62', line, 12) + stroke('M-138 -62Q0 -186 138 -62', far, 7),
    ...[-120, -80, -40, 0, 40, 80, 120].map((x) => post(x, -84 + (x / 138) ** 2 * 62)),
    part('M-150 -16C-80 -112 80 -112 150 -16L112 -4C70 -60 -70 -60 -112 -4Z', fur, line),
    stroke('M-138 -22C-76 -100 76 -100 138 -22', pale, 5),
    stroke('M-84 -62L-72 -38M-46 -78L-40 -52M0 -84V-56M46 -78L40 -52M84 -62L72 -38', line, 2.4, 0.6),
    cloud(-118, 0, 0.72, '#fff'),
    cloud(120, 0, 0.72, '#fff'),
    cloud(4, 0, 0.56, '#fff'),
  ].join('');
};

/** A paper horn that throws streamers, stars and paper. */
export const popper = ({ fur, pale, far, line }: Coat) => {
  // Each star has the same tilt of 12 degrees; only place, colour and size vary.
  const star = (x: number, y: number, colour: string, size = 1) =>
    at(x, y, part('M0 -18L5 -6L18 -5L8 4L11 17L0 10L-11 17L-8 4L-18 -5L-5 -6Z', colour, line, 1.6), 12, size);
  // A slip of 16 by 10 centred on its origin, so it turns about its own middle.
  const scrap = (x: number, y: number, colour: string, turn: number) =>
    at(x, y, patch('M-8 -5H8V5H-8Z', colour), turn);
  // A stroke has no outline of its own, so the path is drawn twice: 11 wide in the line colour,
  // then 7 wide in the other, which leaves a border of 2 on both edges.
  const streamer = (path: string, colour: string) => stroke(path, line, 11) + stroke(path, colour, 7);
  // The streamers are painted before the horn because all three begin inside the ellipse of its
  // mouth, which then covers their ends. That ellipse has to fit the open edge of the cone from
  // (-44, -142) to (46, -62): the middle is near (1, -102), half the length about 60 and the slope
  // about 42 degrees. If the cone changes, these numbers must follow.
  return [
    `<circle cx="36" cy="-160" r="104" fill="url(#glow)" opacity=".7"/>`,
    streamer('M14 -112C10 -150 52 -152 40 -178C28 -200 2 -182 18 -166C40 -150 70 -192 44 -232', '#ee5a42'),
    streamer('M34 -92C66 -112 72 -84 92 -96C112 -110 96 -130 84 -118C74 -100 116 -92 134 -124', '#58a2e4'),
    streamer('M-12 -126C-30 -150 -2 -166 -20 -188C-32 -204 -50 -196 -46 -214', '#7cbc58'),
    part('M-114 0L-44 -142C-10 -146 52 -96 46 -62Z', fur, line),
    patch('M-108 -6L-44 -138C-34 -140 -22 -136 -12 -130Z', pale, 0.8),
    patch(
      'M-90 -50L-78 -74C-62 -66 -48 -50 -42 -34L-66 -22C-70 -34 -78 -44 -90 -50ZM-64 -102L-52 -126C-24 -116 6 -86 16 -52L-10 -42C-18 -68 -38 -92 -64 -102Z',
      red,
    ),
    `<g transform="translate(2 -104) rotate(42)"><ellipse rx="61" ry="20" fill="${far}" stroke="${line}" stroke-width="3"/><ellipse rx="48" ry="12" fill="#5a2416"/></g>`,
    star(84, -198, gold, 1.2),
    star(-76, -186, '#f7a8c0'),
    star(122, -62, '#8fd0b6', 0.8),
    scrap(6, -232, gold, 20),
    scrap(78, -150, '#f7a8c0', -30),
    scrap(124, -172, '#ee5a42', 40),
    scrap(-8, -212, '#a877d6', -14),
    scrap(76, -62, gold, 16),
  ].join('');
};

/** Wood that somebody has stacked. */
export const woodPile = ({ fur, pale, far, line }: Coat) => {
  // The origin is the middle of the sawn end, which faces left; the trunk runs to the right from
  // there. The end is painted last to cover the straight edge where the trunk begins.
  const log = (x: number, y: number) =>
    at(
      x,
      y,
      part('M0 -34H84Q100 0 84 34H0Z', far, line) +
        stroke('M38 -18H76M44 4H84M36 20H70', line, 2.4, 0.5) +
        `<ellipse rx="28" ry="34" fill="${pale}" stroke="${line}" stroke-width="2.6"/><ellipse rx="18" ry="22" fill="none" stroke="${fur}" stroke-width="3"/><ellipse rx="8" ry="10" fill="none" stroke="${fur}" stroke-width="3"/>`,
    );
  // Rows of one, two and three logs, each shifted by 36, half the distance of 72 between
  // neighbours. Rows lie 62 apart while a log is 68 high, so they overlap by 6 and leave no gap.
  // The order matters within a row too: from left to right, each sawn end covers the trunk of the
  // log before it. The lowest row touches the ground at -34 + 34 = 0.
  return [log(-8, -158), log(-44, -96), log(28, -96), log(-80, -34), log(-8, -34), log(64, -34)].join('');
};

/** Two dice that have been thrown. */
export const dice = ({ fur, line }: Coat) => {
  // Spots are given as columns and rows of -1, 0 or 1 and set 27 units apart, so even an outer
  // spot of radius 10 ends at 37, well within the face of 54. A die with a single spot gets a
  // large red one; otherwise the spots are small and dark.
  const die = (x: number, y: number, turn: number, spots: readonly (readonly [number, number])[]) =>
    at(
      x,
      y,
      part(
        'M-44 -54H44Q54 -54 54 -44V44Q54 54 44 54H-44Q-54 54 -54 44V-44Q-54 -54 -44 -54Z',
        '#fdf8ec',
        line,
        3,
      ) +
        spots
          .map(
            ([column, row]) =>
              `<circle cx="${column * 27}" cy="${row * 27}" r="${spots.length > 1 ? 10 : 19}" fill="${spots.length > 1 ? '#26343a' : red}"/>`,
          )
          .join(''),
      turn,
    );
  // The die with six spots is painted second and lies in front where the two meet. The curved
  // lines in the corners suggest movement and stay behind both.
  return [
    stroke('M-128 -160C-110 -196 -74 -214 -44 -212M132 -170C124 -192 108 -206 92 -210', fur, 6, 0.7),
    die(60, -142, 18, [[0, 0]]),
    die(-44, -74, -14, [
      [-1, -1],
      [1, -1],
      [-1, 0],
      [1, 0],
      [-1, 1],
      [1, 1],
    ]),
  ].join('');
};
