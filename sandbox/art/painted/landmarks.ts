/*
 * Builds SVG markup for landscapes, as strings joined from filled shapes, strokes and circles. The
 * drawings share one set of coordinates: the ground lies at y 0, up is negative and x 0 is the
 * middle. A painter picks the tones it needs out of the coat it is given and keeps fixed colours
 * for what should look alike in every tone, such as snow or fire. SVG paints in the order of the
 * markup, so the order of a list decides what covers what. Nothing is kept between calls.
 */
import { mirrored } from '../svg';
import { at, bark, brass, type Coat, cloud, gold, green, part, patch, stroke, wood } from './body';

/** What a land is known by: its mountains and waters, its plants and its sky. */

const snow = '#f7fbfa';
/**
 * Fixed, so the plain under the falling star and the cliffs beside the waterfall stay grey
 * whatever the coat.
 */
const rock = '#8d979a';
/**
 * Besides rock this outlines the crane in the marsh and its neck, so a change shows there too.
 */
const rockEdge = '#3a4648';
/**
 * A flat-bottomed bank of three humps from -reach to reach, with its base at y. Only the width
 * follows reach, while the heights are fixed: with reach 140 the humps meet at x -70 and 28, with
 * 52 at -26 and 10.4, both times 12 above the base.
 */
const mist = (y: number, reach: number) =>
  patch(
    `M${-reach} ${y}C${-reach} ${y - 20} ${-reach * 0.6} ${y - 22} ${-reach * 0.5} ${y - 12}C${-reach * 0.3} ${y - 30} ${reach * 0.1} ${y - 28} ${reach * 0.2} ${y - 12}C${reach * 0.4} ${y - 28} ${reach} ${y - 22} ${reach} ${y}Z`,
    '#fff',
    0.75,
  );

/** A stem from the ground up, with its joints. */
const cane = (x: number, tall: number, lean: number, { fur, pale, line }: Coat) => {
  // Five joints at sixths of the height, so that neither foot nor tip gets one. A cane of 236 has
  // its third at -118.
  const joints = Array.from({ length: 5 }, (_, index) => -((index + 1) * tall) / 6);
  return at(
    x,
    0,
    part(`M-8 0L-6 ${-tall}H6L8 0Z`, fur, line) +
      stroke(`M-3 -8V${-tall + 8}`, pale, 3, 0.8) +
      stroke(joints.map((y) => `M-9 ${y}H9`).join(''), line, 3.4),
    lean,
  );
};

/**
 * Both leaves grow from (x, y) and point right at turn 0. A turn near 180 sends them left and also
 * puts the leaf in the far tone above the other, since the pair is turned and not mirrored.
 */
const leaves = (x: number, y: number, turn: number, { fur, far, line }: Coat) =>
  at(
    x,
    y,
    part('M0 0C12 -14 40 -16 62 -2C42 10 16 10 0 0Z', fur, line, 1.8) +
      part('M0 0C4 14 22 34 46 38C42 18 22 2 0 0Z', far, line, 1.8),
    turn,
  );

/**
 * The two canes at the back come first and wear the far tone as their fur; the override must
 * follow the spread or it is lost. The leaves have their places in the grove, not on a cane, so
 * whoever moves or tilts a cane must move its leaves by hand. The bushes come last and cover the
 * feet of the canes.
 */
export const bambooGrove = (coat: Coat) =>
  [
    cane(-62, 190, -5, { ...coat, fur: coat.far }),
    cane(66, 200, 6, { ...coat, fur: coat.far }),
    cane(-20, 236, -2, coat),
    cane(28, 214, 3, coat),
    leaves(-74, -176, 160, coat),
    leaves(-28, -206, -18, coat),
    leaves(-26, -150, 170, coat),
    leaves(36, -188, -8, coat),
    leaves(80, -168, -20, coat),
    leaves(38, -112, 8, coat),
    leaves(-66, -104, 186, coat),
    part(
      'M-118 0C-104 -26 -72 -24 -62 -10C-44 -32 -12 -26 0 -8C18 -30 56 -28 66 -8C82 -24 108 -22 118 0Z',
      coat.far,
      coat.line,
    ),
  ].join('');

/** The sun goes down behind hills with a red tree. */
export const sunsetHills = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-116" r="104" fill="${pale}" opacity=".35"/><circle cy="-116" r="76" fill="#ffdf85" stroke="${line}" stroke-width="2.4"/><circle cy="-116" r="58" fill="#fff3c4" opacity=".8"/>`,
    part('M-134 -8C-112 -84 -68 -96 -26 -72C10 -52 34 -66 60 -74C92 -82 116 -52 134 -8V0H-134Z', far, line),
    part('M-134 0C-116 -42 -70 -40 -30 -26C14 -10 40 -48 78 -44C108 -40 126 -22 134 0Z', fur, line),
    stroke('M62 -34C66 -60 58 -76 66 -104M62 -74L44 -92M64 -84L84 -100', '#5a3420', 7),
    part(
      'M26 -100C18 -126 44 -140 56 -130C66 -152 100 -142 96 -120C114 -112 104 -86 84 -92C70 -80 54 -84 48 -92Q32 -86 26 -100Z',
      '#e2564d',
      '#7a1712',
    ),
    stroke('M-86 -150q8 -8 14 0q6 -8 14 0M-40 -190q6 -6 11 0q5 -6 11 0', line, 3),
  ].join('');

/**
 * Smoke and flames come before the cone, so they rise from behind its rim. The band under the rim
 * repeats the curve of the cone's top, M-36 -150Q0 -138 36 -150, and both must change together.
 * The lava follows the band so that it runs over it. Smoke, fire and lava keep their colours; the
 * coat tints only the mountain.
 */
export const fireMountain = ({ fur, pale, far, line }: Coat) =>
  [
    `<path d="M-20 -150C-70 -170 -58 -214 -26 -208C-20 -244 30 -246 36 -212C70 -216 72 -170 22 -150Z" fill="#5a4a4a" opacity=".7"/>`,
    patch(
      'M-30 -146C-40 -176 -16 -178 -14 -204C6 -190 2 -176 14 -168C20 -178 18 -186 26 -194C38 -172 36 -158 30 -146Z',
      '#ff9a3c',
    ),
    patch('M-14 -146C-18 -164 -4 -168 -2 -182C12 -168 16 -158 14 -146Z', '#ffe28a'),
    part('M-136 0C-90 -30 -62 -96 -36 -150Q0 -138 36 -150C62 -96 90 -30 136 0Z', fur, line),
    patch('M-36 -150Q0 -138 36 -150L48 -126Q0 -112 -48 -126Z', far),
    patch(
      'M-20 -146Q0 -140 22 -146C20 -116 34 -104 30 -76C28 -54 46 -44 44 -20C30 -26 20 -44 18 -62C14 -84 2 -90 0 -110C-8 -96 -2 -80 -12 -62C-20 -46 -16 -32 -30 -14C-38 -36 -28 -54 -26 -74C-24 -100 -16 -118 -20 -146Z',
      '#ff8a2c',
    ),
    stroke('M2 -138C6 -112 22 -100 22 -74M-10 -134C-12 -108 -18 -90 -20 -62', '#ffe28a', 4),
    stroke('M-84 -40L-66 -70M-104 -14L-92 -28M82 -30L70 -62M64 -10L60 -26', pale, 4, 0.5),
  ].join('');

/**
 * The cap has no outline of its own and must start at the summit of the path and stay within its
 * slopes. The first peak's left slope is at about x -106 when y is -84, which is where its cap
 * ends.
 */
const peak = (path: string, cap: string, colour: string) => part(path, colour, rockEdge) + patch(cap, snow);

/**
 * The two side peaks in the far tone come first, so that the tall one stands before them. The mist
 * is last and veils all three feet.
 */
export const snowPeaks = ({ fur, far }: Coat) =>
  [
    peak('M-142 0L-78 -150L-6 0Z', 'M-78 -150L-106 -84L-92 -94L-80 -74L-66 -96L-52 -80Z', far),
    peak('M10 0L80 -166L146 0Z', 'M80 -166L50 -94L66 -104L80 -82L94 -106L110 -92Z', far),
    peak('M-96 0L4 -240L100 0Z', 'M4 -240L-40 -134L-20 -150L0 -118L20 -150L46 -132Z', fur),
    stroke('M4 -232L14 -170M-40 -90L-52 -46M36 -94L50 -44M-2 -84L-8 -40', rockEdge, 3, 0.35),
    mist(0, 140),
  ].join('');

/** What strikes into the gap. */
const BOLT = 'M22 -234L0 -184L18 -174L-6 -112L4 -100L-8 -40';

/** A mountain that something has broken in two. */
export const brokenPeak = ({ fur, pale, far, line }: Coat) =>
  [
    stroke(BOLT, '#fff3b0', 16, 0.4),
    stroke(BOLT, '#ffe27a', 6),
    part(
      'M-140 0L-104 -90L-86 -84L-58 -176L-26 -236L-12 -206L-22 -164L-4 -120L-24 -70L-12 -30L-20 0Z',
      fur,
      line,
    ),
    part('M18 0L24 -36L10 -76L30 -124L16 -156L44 -196L70 -160L92 -90L110 -96L142 0Z', far, line),
    patch(
      'M-26 -236L-58 -176L-70 -138L-50 -158L-42 -134L-24 -172L-12 -206ZM44 -196L16 -156L34 -162L48 -142L62 -160L70 -160Z',
      snow,
    ),
    stroke('M-64 -110L-78 -56M-40 -96L-48 -40M62 -110L76 -50M92 -50L98 -20', pale, 4, 0.6),
    mist(0, 136),
  ].join('');

/**
 * The gate rests on the top of the stairs at y -140, which is seven steps of 20. With another
 * number or height of steps, the pillars, the roof and the light between them have to move as
 * well.
 */
export const heavenStairs = ({ fur, pale, far, line }: Coat) => {
  // Index 0 is the lowest step. Each one begins where the one below ends, so they touch without
  // overlapping.
  const steps = Array.from({ length: 7 }, (_, index) => {
    // Each step is 11 narrower on either side and 20 higher. The last, index 6, has half 46 and y
    // -120, which leaves room for pillars that reach out to x 42.
    const [half, y] = [112 - index * 11, -index * 20];
    // Even steps take the fur tone and odd ones the pale, so the lowest and the highest match. The
    // white strip keeps 2 from the sides and 1 from the top, to leave the outline visible.
    return (
      part(`M${-half} ${y}V${y - 20}H${half}V${y}Z`, index % 2 ? pale : fur, line, 2) +
      patch(`M${-half + 2} ${y - 19}H${half - 2}V${y - 14}H${-half + 2}Z`, '#fff', 0.6)
    );
  });
  // Only the right-hand pillar; the left one comes from mirroring. Its head at -206 goes above the
  // eaves at -194, so the roof, painted later, hides the end.
  const pillar = part('M30 -140V-206H42V-140Z', '#c33a30', '#5a1a16');
  // The halo is first, behind everything, and the roof follows the pillars that carry it. The
  // light fills x -30 to 30, just the space between the pillars' inner sides. The two banks of
  // mist reach from -140 to -28 and from 36 to 140, so the middle of the stairs stays clear.
  return [
    `<circle cy="-168" r="78" fill="#fff3c4" opacity=".5"/>`,
    ...steps,
    mirrored(pillar),
    part('M-66 -204Q-44 -210 -36 -226H36Q44 -210 66 -204L58 -194H-58Z', far, line),
    part('M-30 -240L-22 -226H22L30 -240Q0 -234 -30 -240Z', gold, brass),
    patch('M-30 -140V-194H30V-140Z', '#fffbe4', 0.85),
    at(-84, 2, mist(0, 56)),
    at(88, 0, mist(0, 52)),
  ].join('');
};

/**
 * The coat colours the reeds and the leaf that floats in front; water and bird have colours of
 * their own.
 */
export const marsh = ({ fur, pale, far, line }: Coat) => {
  // A reed is rooted at y -20, inside the pool, and leans about that point. The stem is stroked
  // twice, 6 wide and then 3.4, which leaves an edge of 1.3 on both sides. The brown head rises
  // about 8.5 above the height asked for, as its curve bulges past the stem.
  const reed = (x: number, tall: number, lean: number) =>
    at(
      x,
      -20,
      stroke(`M0 0V${-tall}`, line, 6) +
        stroke(`M0 0V${-tall}`, fur, 3.4) +
        part(
          `M-8 ${-tall + 26}C-8 ${-tall - 20} 8 ${-tall - 20} 8 ${-tall + 26}Q0 ${-tall + 32} -8 ${-tall + 26}Z`,
          wood,
          bark,
        ) +
        part(
          `M0 0C-6 -40 -30 ${-tall * 0.5} -34 ${-tall * 0.66}C-12 ${-tall * 0.5} 4 -40 0 0Z`,
          far,
          line,
          1.8,
        ),
      lean,
    );
  // The pool is painted after the reeds to cover their feet, but before the bird, whose legs end
  // on the water. The neck is one path stroked 13 and then 8.6 wide, so the two copies must stay
  // equal for an even edge of 2.2.
  return [
    reed(-92, 130, -8),
    reed(-58, 186, -3),
    reed(82, 160, 7),
    part('M-142 -18C-130 -44 130 -44 142 -18C130 8 -130 8 -142 -18Z', '#8fd0e0', '#2f7f96'),
    stroke('M-104 -18q16 -7 32 0M30 -8q16 -7 32 0M74 -24q14 -6 28 0', '#fff', 3, 0.8),
    // A crane, as they wade there.
    stroke('M12 -66V-16M26 -66L30 -18', '#5a4a3a', 4),
    part('M-40 -82C-30 -112 20 -118 38 -92C44 -72 20 -58 -2 -62C-20 -64 -34 -70 -40 -82Z', snow, rockEdge),
    patch('M-46 -72C-40 -92 -10 -98 8 -84C-6 -68 -28 -62 -46 -72Z', '#2b3438'),
    stroke('M30 -92C58 -112 20 -140 42 -164', rockEdge, 13),
    stroke('M30 -92C58 -112 20 -140 42 -164', snow, 8.6),
    `<circle cx="44" cy="-168" r="11" fill="${snow}" stroke="${rockEdge}" stroke-width="2.4"/>`,
    patch('M34 -174C38 -184 52 -184 54 -174Z', '#d9483b'),
    part('M53 -171L84 -160L52 -162Z', gold, brass, 1.6),
    part('M-112 -10C-104 -24 -64 -24 -54 -10C-66 2 -100 2 -112 -10Z', pale, line, 1.8),
  ].join('');
};

/** A star comes down with its tail over the plain. */
export const starfall = ({ fur, pale, line }: Coat) =>
  [
    `<path d="M132 -244C70 -214 4 -160 -62 -92L-14 -48C40 -120 90 -190 132 -244Z" fill="${fur}" opacity=".45"/><path d="M120 -232C60 -190 10 -140 -40 -84L-20 -66C30 -128 80 -186 120 -232Z" fill="${pale}" opacity=".8"/>`,
    `<circle cx="-40" cy="-70" r="66" fill="#fff3a8" opacity=".4"/>`,
    part(
      'M-40 -130L-24 -90L20 -88L-14 -60L-2 -18L-40 -42L-78 -18L-66 -60L-100 -88L-56 -90Z',
      '#ffd75e',
      line,
    ),
    patch('M-40 -130L-24 -90L-40 -66L-56 -90ZM-100 -88L-56 -90L-40 -66L-66 -60Z', '#fff6cf', 0.85),
    ...[
      [60, -90, 0.8],
      [-96, -190, 0.7],
      [16, -216, 0.6],
      [104, -140, 0.5],
    ].map(([x, y, size]) =>
      at(x!, y!, patch('M0 -20L5 -5L20 0L5 5L0 20L-5 5L-20 0L-5 -5Z', '#fff6cf'), 0, size),
    ),
    part('M-136 0C-118 -22 -92 -12 -78 -18C-60 -30 -20 -28 -2 -16C30 -26 110 -22 136 0Z', rock, rockEdge),
  ].join('');

/**
 * The outline climbs the back of the wave and returns beneath the lip, so the hollow is left open
 * and shows what lies behind. The foam on the crest covers the upper edge, and the foam at the
 * foot comes after it, reaching wider than the wave, to hide where the water is cut off at y 0.
 * The drops are given as x, y and radius.
 */
export const greatWave = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M-140 0C-132 -112 -60 -214 44 -206C104 -200 132 -150 110 -112C100 -138 70 -150 46 -134C18 -116 30 -62 84 -44C112 -36 132 -22 142 0Z',
      fur,
      line,
    ),
    patch('M-118 -8C-104 -96 -52 -172 22 -180C-20 -140 -28 -60 24 -8Z', far, 0.7),
    stroke(
      'M-96 -8C-84 -80 -44 -140 6 -158M-62 -8C-54 -64 -30 -104 2 -126M-26 -8C-24 -40 -14 -64 2 -82',
      pale,
      6,
      0.85,
    ),
    part(
      'M-20 -202C-8 -226 24 -230 40 -216C62 -230 96 -216 100 -196C126 -192 138 -162 124 -144C132 -126 118 -106 104 -112C104 -130 92 -140 80 -138C72 -152 52 -152 46 -140C34 -150 40 -168 54 -170C40 -186 10 -190 -20 -202Z',
      snow,
      line,
    ),
    part(
      'M-146 2C-132 -24 -104 -22 -94 -10C-78 -30 -44 -26 -36 -10C-18 -30 18 -26 26 -10C44 -28 78 -26 86 -10C102 -24 134 -20 146 2Z',
      snow,
      line,
    ),
    ...[
      [134, -92, 6],
      [120, -76, 4],
      [70, -112, 5],
      [-40, -222, 5],
    ].map(
      ([x, y, radius]) =>
        `<circle cx="${x}" cy="${y}" r="${radius}" fill="${snow}" stroke="${line}" stroke-width="1.6"/>`,
    ),
  ].join('');

/** Water that falls from a cliff into its basin. */
export const waterfall = ({ fur, pale, far, line }: Coat) => {
  // The right-hand cliff alone, to be mirrored. It reaches in to x 58, over the edge of the water
  // at 72, and so hides the straight sides of the sheet; a streak of water beyond 58 would vanish
  // behind it.
  const cliff =
    part('M64 0L58 -150L70 -206L96 -232L128 -210L140 -140L152 0Z', rock, rockEdge) +
    patch('M72 -196L96 -228L104 -150L82 -110L66 -140Z', '#fff', 0.3) +
    stroke('M104 -150L120 -96L112 -40M82 -110L90 -50', rockEdge, 2.4, 0.5) +
    patch('M68 -204L96 -234L130 -210L118 -198L104 -210L90 -194L80 -204Z', green);
  // Height alternates by twos and size by threes, so no two of the five bubbles are alike: index 0
  // has cy -14 and r 20, index 1 has -22 and 24, index 2 has -14 and 28.
  const foam = [-70, -34, 4, 40, 74].map(
    (x, index) =>
      `<circle cx="${x}" cy="${-14 - (index % 2) * 8}" r="${20 + (index % 3) * 4}" fill="#fff" opacity=".85"/>`,
  );
  // The water and its streaks come first, then the cliffs that frame them. Basin and foam follow,
  // to cover the lower end of the sheet at y -8.
  return [
    part('M-72 -8V-196C-66 -224 66 -224 72 -196V-8Z', fur, line),
    patch(
      'M-56 -10V-200C-50 -210 -36 -214 -26 -214V-10ZM6 -10V-216H24V-10ZM46 -10V-210L60 -202V-10Z',
      pale,
      0.9,
    ),
    stroke('M-40 -180V-60M-8 -200V-96M14 -150V-40M36 -196V-110M52 -150V-50', '#fff', 5, 0.9),
    stroke('M-16 -120V-30M-48 -90V-30M38 -90V-30', far, 4, 0.6),
    mirrored(cliff),
    part('M-146 4C-120 -26 120 -26 146 4C110 16 -110 16 -146 4Z', far, line),
    ...foam,
    stroke('M-104 2Q-80 -6 -56 2M30 6Q56 -2 84 6', pale, 4),
  ].join('');
};

/** A cloud out of which lightning strikes. */
export const thunderCloud = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-90" r="110" fill="url(#glow)" opacity=".6"/>`,
    part('M18 -130L-34 -62H-8L-28 0L42 -82H12L40 -130Z', '#ffe27a', '#8a5a12'),
    part(
      'M-84 -112L-108 -74H-94L-104 -40L-66 -86H-82L-68 -112ZM92 -112L70 -78H84L76 -46L110 -90H96L108 -112Z',
      '#fff1b0',
      '#8a5a12',
      1.8,
    ),
    part(
      'M-92 -104C-140 -108 -142 -166 -96 -168C-96 -214 -36 -232 -10 -200C16 -236 86 -216 84 -172C136 -174 138 -108 92 -104Z',
      fur,
      line,
    ),
    patch(
      'M-96 -168C-96 -214 -36 -232 -10 -200C-40 -206 -70 -192 -76 -156C-100 -160 -118 -146 -122 -128C-130 -150 -116 -168 -96 -168Z',
      pale,
      0.7,
    ),
    patch('M84 -172C136 -174 138 -108 92 -104H-92Q-104 -106 -112 -110C-40 -112 60 -116 84 -172Z', far, 0.6),
  ].join('');

/** Clouds that lie over each other. */
export const cloudBank = () =>
  cloud(-60, -46, 1.1, '#dbe6f4') + cloud(66, -40, 1.2, '#e8eff8') + cloud(4, 0, 1.9, '#fff');

/** What a fire sends up. */
export const flame = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-100" r="120" fill="url(#glow)" opacity=".8"/>`,
    part(
      'M-60 -10C-116 -50 -74 -100 -82 -150C-54 -136 -48 -112 -46 -98C-34 -140 -34 -198 6 -250C10 -196 54 -168 52 -112C64 -118 68 -138 66 -156C102 -112 112 -44 62 -10Q0 14 -60 -10Z',
      fur,
      line,
    ),
    patch(
      'M-46 -12C-84 -50 -48 -80 -48 -112C-30 -96 -30 -80 -26 -70C-12 -100 -14 -140 8 -176C12 -136 36 -116 36 -80C44 -84 48 -94 48 -104C74 -66 74 -30 46 -12Q0 6 -46 -12Z',
      pale,
      0.75,
    ),
    patch(
      'M-24 -10C-46 -36 -18 -54 -12 -82C4 -70 2 -54 8 -46C14 -52 16 -60 16 -68C36 -44 36 -22 22 -10Q0 0 -24 -10Z',
      '#fff6cf',
    ),
    stroke('M-92 -178C-100 -190 -88 -196 -90 -208M96 -176C104 -188 94 -194 96 -206', far, 6),
  ].join('');

/** The roots in which the strength of the earth gathers. */
export const spiritRoots = ({ fur, pale, far, line }: Coat) => {
  // Five roots in one path, since all are stroked together. Each starts between y -132 and -110,
  // where the disc of earth painted later covers the start.
  const roots =
    'M0 -132C-4 -96 -40 -90 -60 -66C-76 -46 -108 -52 -126 -32M-6 -110C-18 -70 -46 -50 -54 -8M2 -120C10 -80 -8 -50 4 0M6 -116C20 -70 46 -56 56 -10M0 -132C8 -98 44 -92 64 -68C80 -48 108 -54 128 -34';
  // The glow refers to an element with the id glow, which the page must hold. The roots are
  // stroked three times, 17, 12 and 3 wide: as the dark stroke of all five lies under the brown of
  // all five, no dark line crosses where they meet. Disc, stem and leaves then grow upwards, each
  // over the end of the one before.
  return [
    `<circle cy="-90" r="130" fill="url(#glow)"/>`,
    stroke(roots, line, 17) + stroke(roots, '#a5703f', 12) + stroke(roots, pale, 3, 0.8),
    part('M-126 -120C-90 -140 90 -140 126 -120C90 -106 -90 -106 -126 -120Z', far, line),
    stroke('M0 -126C-4 -156 2 -176 0 -196', line, 12) + stroke('M0 -126C-4 -156 2 -176 0 -196', fur, 7),
    part('M0 -176C-16 -214 -60 -226 -92 -210C-80 -176 -36 -160 0 -176Z', fur, line),
    part('M0 -188C10 -230 54 -250 90 -238C84 -202 42 -176 0 -188Z', fur, line),
    stroke('M-8 -180Q-44 -188 -76 -206M8 -192Q40 -206 74 -232', pale, 4, 0.8),
  ].join('');
};
