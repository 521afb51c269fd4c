/*
 * Draws demons, golems, a bog creature and a ghost as SVG strings. Most of them are settings
 * handed to giant, which returns a function from a coat to a drawing; a setting is mostly a
 * function of the coat too, so colours are filled in when a figure is drawn. Faces, horns, the
 * torn hem and the glowing chest stone are shared between demons, and golem is the common build of
 * the stone and ice giants. The stone giant first blends the coat with greys, while the ice giant
 * uses it as it comes. The bog and the ghost bypass giant and set out their own pieces.
 */
import { joint } from '../figures/joints';
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import { bone, brass, type Coat, darkRed, eye, gold, ink, part, patch, stroke } from './body';
import {
  axe,
  cape,
  club,
  flames,
  giant,
  hornedSpaulder,
  plate,
  rags,
  sabre,
  tassets,
  trident,
} from './giants';

/** Demons, most of which stand on two legs, and giants of stone. */

/** Eyes that burn under knit brows. */
const glare = (glow: string) =>
  mirrored(
    `<ellipse cx="15" cy="-1" rx="14" ry="9" fill="${glow}" opacity=".34"/>${part('M4 3L26 -10C27 2 17 9 4 3Z', glow, ink, 1.8)}${patch('M11 1L20 -4C20 2 15 4 11 1Z', '#fffbe0')}`,
  );

/**
 * This is the right horn alone, in fixed colours, so one string serves every coat. It has to be
 * painted before the face, which hides its root.
 */
const horn =
  part('M14 -30C32 -34 46 -52 38 -84C66 -68 70 -26 30 -12Z', '#e9d6a8', '#4a3018') +
  patch('M20 -28C38 -34 50 -52 44 -74C56 -50 50 -30 30 -20Z', '#fff8e0', 0.6) +
  stroke('M28 -32L38 -17M37 -40L50 -27M42 -51L58 -42M43 -63L58 -58', '#4a3018', 2, 0.7);

/**
 * Tongue and teeth lie over the dark mouth and must follow it. Both sides are in the paths
 * already, so this piece is not mirrored.
 */
const maw = [
  part('M-23 17Q0 10 23 17C24 32 12 40 0 40S-24 32 -23 17Z', '#4a0d14', ink, 2),
  patch('M-10 36Q0 26 10 36Q0 40 -10 36Z', '#d9483b'),
  patch(
    'M-18 15L-14 29L-9 14ZM18 15L14 29L9 14ZM-8 14L-5 20L-2 13ZM8 14L5 20L2 13ZM-12 38L-15 22L-6 39ZM12 38L15 22L6 39Z',
    bone,
  ),
].join('');

/**
 * Takes its colours in two steps: glow and mane are fixed once for a kind of demon, the coat
 * arrives with each drawing. The glow colours both the eyes and the diamond on the forehead.
 */
const demonFace = (glow: string, mane: string) => (coat: Coat) => {
  // The order runs from back to front: mane, horns, ears, skull, eyes, brows, nose, mouth. The
  // brows must follow the eyes, because they cut off the top of the halo and make the eyes look
  // sunk.
  const { fur, pale, far, line } = coat;
  return [
    joint(
      'tail',
      0,
      -20,
      part(
        'M-24 -34C-54 -34 -62 -2 -60 44L-46 30L-42 62L-26 42L0 58L26 42L42 62L46 30L60 44C62 -2 54 -34 24 -34L14 -56L0 -44L-14 -56Z',
        mane,
        ink,
      ),
      0.3,
    ),
    mirrored(horn),
    mirrored(part('M26 -4L54 -22C52 -4 44 10 28 14Z', fur, line)),
    part(
      'M-29 -14C-30 -36 -14 -43 0 -43S30 -36 29 -14C35 -4 33 9 27 17C25 32 12 44 0 45S-25 32 -27 17C-33 9 -35 -4 -29 -14Z',
      fur,
      line,
    ),
    patch('M-24 -20C-20 -34 -8 -38 2 -38C-4 -30 -8 -24 -8 -16Z', pale, 0.6),
    glare(glow),
    part('M-33 -14C-24 -28 -10 -20 0 -8C10 -20 24 -28 33 -14L6 1L0 -4L-6 1Z', far, line, 1.8),
    part('M-5 -2H5L11 11Q0 17 -11 11Z', fur, line, 1.8),
    patch('M-8 10Q-5 6 -2 11ZM8 10Q5 6 2 11Z', ink),
    patch('M0 -38L6 -26L0 -13L-6 -26Z', glow),
    stroke('M-28 8L-16 14M28 8L16 14M-30 14L-24 22M30 14L24 22', line, 2, 0.7),
    maw,
  ].join('');
};

/**
 * A piece of path data for the lower hem of a cape. It begins with L, so it is no path by itself
 * and has to follow a point that is already set. Its points run from left to right, x -74 to 88.
 */
const torn = 'L-74 -12L-66 12L-50 -8L-38 16L-22 -4L-6 14L10 -4L26 16L40 -6L54 12L66 -10L76 10L88 2';

/** A stone that glows in a harness over the chest. */
const core = ({ line }: Coat) =>
  [
    mirrored(
      stroke('M8 -142L38 -166M8 -134L32 -112', line, 8) +
        stroke('M8 -142L38 -166M8 -134L32 -112', '#54425c', 5),
    ),
    plate('M0 -156L15 -144L11 -128L0 -120L-11 -128L-15 -144Z', '#3c2f42', line),
    `<circle cy="-139" r="13" fill="#ff5a3c" opacity=".35"/><circle cy="-139" r="6.4" fill="#ff8a4c" stroke="${gold}" stroke-width="1.8"/>`,
    patch('M-3 -141Q-1 -145 2 -143Z', '#fff'),
  ].join('');

/** The god of demons, in dark fire. */
export const demonLord = giant({
  behind: ({ line }) => flames('purple', '#8a3fc0', '#ff8a5c') + cape('#7a1f34', line, torn),
  // The tassets get a copy of the coat with its own fur colour replaced, so their metal looks the
  // same in any coat; fur has to stand after the spread or the coat would win. The chest stone, at
  // y -166 to -112, travels in the hips slot and is painted right after the tassets, with the coat
  // unchanged.
  hips: (coat) => tassets('#3d1f3c')({ ...coat, fur: '#54425c' }) + core(coat),
  shoulder: hornedSpaulder,
  weapon: sabre,
  head: demonFace('#ffc04a', '#2a1730'),
});

export const ogre = giant({
  hips: rags('#8a5a30'),
  head: demonFace('#ffe06a', '#4a1a18'),
  weapon: club,
});

/**
 * Unlike the demons above, the imp sets headSize; where it is left out, the default of giant
 * applies.
 */
export const imp = giant({
  hips: rags('#5b4632'),
  headSize: 0.62,
  head: demonFace('#d8ff7a', '#5a2a12'),
  weapon: trident,
});

/** A king of demons with the head of a bull. */
export const bullDemon = giant({
  behind: ({ line }) => cape(darkRed, line, torn),
  hips: (coat) => tassets(darkRed)({ ...coat, fur: '#54425c' }) + core(coat),
  shoulder: hornedSpaulder,
  weapon: axe,
  // The ring in the nose is one circle stroked twice with radius 8: brass at width 5, then gold at
  // width 3, which leaves a brass edge of 1 on either side. Muzzle and nostrils must come before
  // it.
  head: ({ fur, pale, far, line }) =>
    [
      part('M-26 -30C-48 -20 -50 20 -40 52L-26 36L0 54L26 36L40 52C50 20 48 -20 26 -30Z', far, line),
      mirrored(
        part('M16 -24C44 -22 66 -40 58 -78C92 -50 78 -2 26 -4Z', '#e9d6a8', '#4a3018') +
          stroke('M38 -26L42 -8M52 -34L62 -18M59 -48L75 -38', '#4a3018', 2, 0.7),
      ),
      mirrored(part('M26 -4L54 0L32 14Z', fur, line)),
      part(
        'M-29 -20C-20 -42 20 -42 29 -20C32 0 24 12 22 24C19 44 -19 44 -22 24C-24 12 -32 0 -29 -20Z',
        fur,
        line,
      ),
      patch('M-22 -20C-16 -34 -4 -36 4 -34L-6 -10Z', pale, 0.5),
      glare('#ff7a4a'),
      part('M-32 -14C-22 -26 -10 -18 0 -8C10 -18 22 -26 32 -14L6 0L0 -4L-6 0Z', far, line, 1.8),
      part('M-22 20C-14 8 14 8 22 20C21 42 -21 42 -22 20Z', pale, line, 1.8),
      patch('M-13 18Q-7 14 -5 21Q-9 25 -13 18ZM13 18Q7 14 5 21Q9 25 13 18Z', ink),
      stroke('M-14 32Q0 36 14 32', ink, 2),
      `<circle cy="30" r="8" fill="none" stroke="${brass}" stroke-width="5"/><circle cy="30" r="8" fill="none" stroke="${gold}" stroke-width="3"/>`,
    ].join(''),
});

/** A king that is nothing but bones. */
export const boneKing = giant({
  behind: ({ far, line }) => cape(far, line, torn),
  // There is no core here, since its harness would lie across the open ribs, which bring a glow of
  // their own.
  hips: (coat) => tassets('#3a2748')({ ...coat, fur: '#54425c' }),
  shoulder: hornedSpaulder,
  weapon: sabre,
  // The ribs are one path stroked twice, ink at 7.4 and bone at 4.6, which leaves an outline of
  // 1.4 on each side. A change to the path has to be made in both copies. The spine comes last and
  // covers the inner ends of the ribs at x 2.
  torso: () =>
    [
      part(
        'M-40 -166Q0 -176 40 -166C44 -146 34 -128 28 -108H-28C-34 -128 -44 -146 -40 -166Z',
        '#1f1a26',
        ink,
      ),
      `<circle cy="-142" r="18" fill="#7affc8" opacity=".5"/>`,
      mirrored(
        stroke(
          'M2 -160C20 -166 34 -160 38 -152M2 -150C20 -154 32 -148 35 -139M2 -140C18 -143 28 -137 31 -128M2 -130C14 -132 22 -127 25 -118',
          ink,
          7.4,
        ) +
          stroke(
            'M2 -160C20 -166 34 -160 38 -152M2 -150C20 -154 32 -148 35 -139M2 -140C18 -143 28 -137 31 -128M2 -130C14 -132 22 -127 25 -118',
            bone,
            4.6,
          ),
      ),
      stroke('M0 -168V-106', bone, 7),
    ].join(''),
  arm: ({ line }) =>
    [
      stroke('M46 -154L64 -116L76 -84M58 -114L70 -86', ink, 10),
      stroke('M46 -154L64 -116L76 -84', bone, 6.4),
      plate('M58 -113L76 -118C83 -110 85 -100 85 -91L69 -87C67 -98 63 -105 58 -113Z', '#54425c', line),
      part('M67 -88C73 -94 85 -92 87 -83C88 -74 81 -67 74 -68C65 -69 63 -81 67 -88Z', bone, ink, 2),
      stroke('M71 -84L86 -82M70 -79L86 -77M72 -74L83 -72', ink, 1.6),
    ].join(''),
  // The thigh ends at y -50 and the two shin bones start at -46; the knee plate, painted over
  // both, hides the gap.
  leg: ({ line }) =>
    [
      stroke('M20 -98L29 -50M25 -46L26 -10M36 -46L35 -10', ink, 10),
      stroke('M20 -98L29 -50', bone, 6.4),
      stroke('M25 -46L26 -10M36 -46L35 -10', bone, 5.4),
      plate('M14 -52Q29 -62 45 -53L43 -38Q30 -30 18 -38Z', '#54425c', line),
      part('M20 -12Q30 -18 41 -12L59 -3L57 2H20Q16 -5 20 -12Z', bone, ink, 2),
      stroke('M34 -8L45 0M41 -10L52 0M28 -8L36 0', ink, 1.6),
    ].join(''),
  // The crown comes before the skull, whose top covers the lower rim. The eyes must follow the
  // dark sockets, and they share their green with the glow in the chest.
  head: () =>
    [
      part('M-30 -26L-40 -66 -18 -48 0 -80 18 -48 40 -66 30 -26Q0 -36 -30 -26Z', gold, brass),
      `<circle cy="-44" r="6" fill="#d1463c" stroke="${brass}" stroke-width="2"/>`,
      part(
        'M-31 -10C-34 -36 34 -36 31 -10C34 4 28 12 21 16L18 40Q0 46 -18 40L-21 16C-28 12 -34 4 -31 -10Z',
        bone,
        ink,
      ),
      patch(
        'M-25 -10Q-14 -12 -4 -2Q-6 12 -18 10Q-26 4 -25 -10ZM25 -10Q14 -12 4 -2Q6 12 18 10Q26 4 25 -10ZM0 8L6 20H-6Z',
        ink,
      ),
      eye(-13, 1, '#7affc8', 4) + eye(13, 1, '#7affc8', 4),
      stroke('M-18 28H18M-12 23V36M-4 23V38M4 23V38M12 23V36', ink, 2),
    ].join(''),
});

/**
 * The T in the mouth reflects the last control point, (40, -44), through (0, -40) to (-40, -36),
 * so the left side hangs a little lower than the right.
 */
export const bog = (coat: Coat) =>
  `${part('M-96 0C-112 -40 -74 -60 -72 -100C-70 -150 -36 -184 0 -184S70 -150 72 -100C74 -60 112 -40 96 0C80 8 70 -12 56 0S30 -10 16 2 -14 -10 -28 2 -60 -12 -72 0 -92 8 -96 0Z', coat.fur, coat.line)}${patch('M-50 -110C-46 -144 -24 -166 0 -168C-22 -150 -32 -130 -34 -100Q-46 -94 -50 -110Z', '#fff', 0.35)}${eye(-24, -116, '#fff07a', 8)}${eye(24, -116, '#fff07a', 8)}${patch('M-44 -84Q0 -100 44 -84Q40 -44 0 -40T-44 -84Z', '#4a1216')}${patch('M-36 -86L-28 -66L-20 -89ZM-12 -90L-4 -70L4 -91ZM14 -90L22 -68L32 -87ZM-22 -46L-16 -60L-8 -42ZM10 -42L16 -60L24 -48Z', bone)}${stroke('M-66 -60V-36M66 -70V-44M-84 -20V-8M50 -30V-16', coat.pale, 7, 0.7)}`;

/** A block with a face that lies in the light. */
const block = (path: string, lit: string, { fur, pale, line }: Coat) =>
  part(path, fur, line) + patch(lit, pale, 0.75);

/**
 * Strokes the same line twice, a faint halo under a bright core. The halo is 4 wider, so it shows
 * 2 on each side at any width: 7 under 3, or 6 under 2.
 */
const glowing = (path: string, width = 3) =>
  stroke(path, '#4fd8ff', width + 4, 0.35) + stroke(path, '#b8f6ff', width);

/**
 * The cracks are path data laid over the chest. The default for behind is a function that returns
 * an empty string, so a golem without anything at its back still hands giant something to call.
 */
const golem = (cracks: string, behind = (_: Coat) => '') =>
  giant({
    behind,
    headSize: 0.5,
    head: (coat) =>
      [
        block(
          'M-30 -24L-16 -42H16L32 -24L34 12L18 36H-18L-34 12Z',
          'M-30 -24L-16 -42H16L4 -24L-12 -16Z',
          coat,
        ),
        part('M-36 -14L-8 -6L0 -10L8 -6L36 -14L32 -26L0 -20L-32 -26Z', coat.far, coat.line),
        patch('M-26 -6L-6 0V8H-22ZM26 -6L6 0V8H22Z', ink),
        eye(-14, 2, '#8ff0ff', 5) + eye(14, 2, '#8ff0ff', 5),
        block('M-20 18H20L14 38H-14Z', 'M-20 18H4L-8 28Z', coat),
      ].join(''),
    // The belly block reaches up to -124 and the chest block, painted later, down to -112; this
    // overlap of 12 hides the seam. Lit facets lie on the left and the shaded one on the right, as
    // on the other blocks of the body.
    torso: (coat) =>
      [
        block('M-24 -124H24L32 -94L0 -84L-32 -94Z', 'M-24 -124H4L-14 -104Z', coat),
        block(
          'M-50 -160L-22 -180H22L50 -160L42 -128L20 -112H-20L-42 -128Z',
          'M-50 -160L-22 -180H8L-6 -160L-40 -142Z',
          coat,
        ),
        patch('M50 -160L42 -128L20 -112L16 -134Z', coat.far, 0.55),
        stroke('M-6 -160L16 -134L-4 -112M16 -134L50 -160M-40 -142L-6 -160', coat.line, 1.8, 0.6),
        glowing(cracks),
      ].join(''),
    // The belt runs from -104 to -92 and so covers the upper edge of the hip block at -98, which
    // is also the centre of the buckle.
    hips: (coat) =>
      [
        block('M-34 -98L34 -98L40 -70L18 -74L0 -56L-18 -74L-40 -70Z', 'M-34 -98H-4L-20 -82Z', coat),
        part('M-34 -104H34V-92H-34Z', '#6b5a3c', coat.line, 2),
        plate('M0 -110L12 -98L0 -86L-12 -98Z', '#4fb8d8', coat.line),
      ].join(''),
    leg: (coat) =>
      [
        block('M6 -96L38 -98L46 -66L38 -50H12Z', 'M6 -96L28 -97L16 -66Z', coat),
        block('M10 -54L44 -56L56 -26L58 0H10L14 -24Z', 'M10 -54L36 -55L28 -28L15 -24Z', coat),
        patch('M44 -56L56 -26L58 0H42L46 -26Z', coat.far, 0.5),
      ].join(''),
    arm: (coat) =>
      [
        block('M50 -142L76 -146L82 -118L58 -112Z', 'M50 -142L68 -145L60 -124Z', coat),
        block('M54 -118L82 -124L100 -96L96 -66L74 -54L56 -72Z', 'M54 -118L82 -124L76 -98L58 -88Z', coat),
        patch('M82 -124L100 -96L96 -66L84 -60L86 -94Z', coat.far, 0.5),
        stroke('M62 -68L74 -78L94 -74M78 -76L80 -58', coat.line, 1.8),
        glowing('M66 -110L74 -102L70 -92', 2),
      ].join(''),
    shoulder: (coat) =>
      block('M34 -168L58 -190L88 -176L94 -148L72 -130L44 -138Z', 'M34 -168L58 -190L88 -176L64 -162Z', coat) +
      patch('M88 -176L94 -148L72 -130L70 -156Z', coat.far, 0.5),
  });

/**
 * Each line starts with its own M, so further cracks can be added at the end, as the ice giant
 * does.
 */
const stoneCracks = 'M-18 -174L-8 -160L-14 -148L2 -138L-4 -122M2 -138L20 -146';

/**
 * This call runs while the module loads, so golem and stoneCracks have to be declared above it.
 */
const rocks = golem(stoneCracks);

/** Whatever its tone, it is of stone. */
export const stoneGiant = ({ fur, pale, far, line }: Coat) =>
  rocks({
    fur: mix(fur, '#7d7a72', 0.5),
    pale: mix(pale, '#d9d3c4', 0.5),
    far: mix(far, '#4f4a44', 0.5),
    line: mix(line, ink, 0.4),
  });

/**
 * The ice spikes are drawn for the right side and mirrored. They rise from about -160 to -214, and
 * as they belong to behind, their feet are meant to vanish under the chest.
 */
export const iceGiant = golem(`${stoneCracks}M-34 -152L-26 -144`, (coat) =>
  mirrored(
    block('M26 -160L40 -214L56 -160Z', 'M26 -160L40 -214L42 -160Z', coat) +
      block('M54 -160L84 -206L84 -152Z', 'M54 -160L84 -206L70 -156Z', coat),
  ),
);

/** Somebody who found no rest: in a torn shroud without feet, the hands stretched out for the living. */
export const ghost = ({ fur, pale, far, line }: Coat) => {
  const hair = '#231d2e';
  // One drawing serves both arms. The sleeve follows the hand and covers its wrist.
  const arm = [
    part(
      'M88 -146C98 -152 108 -148 116 -138L104 -140L114 -128L101 -134L106 -120L92 -132Z',
      '#dfeae6',
      line,
      1.6,
    ),
    part(
      'M18 -160C46 -166 72 -158 94 -150C102 -128 100 -98 88 -70L82 -92L72 -62L64 -92L54 -78C54 -104 42 -120 24 -124Z',
      pale,
      line,
    ),
    `<path d="M74 -146L72 -66L80 -90ZM54 -146L52 -100L60 -88Z" fill="url(#crease)"/>`,
  ].join('');
  const shroud =
    'M-24 -160C-38 -120 -36 -84 -54 -42C-64 -18 -48 -28 -44 -8C-34 -24 -26 -10 -14 8C-8 -12 4 -10 14 2C18 -16 30 -14 40 -2C40 -20 58 -18 56 -38C40 -84 38 -120 24 -160Z';
  // The flipped arm comes before the shroud and the other after it, which puts one behind the body
  // and one in front. The flip encloses the whole joint, so its point at x 22 moves to the other
  // side along with the drawing. The hair at the back uses the joint name tail, as the mane of the
  // demons does.
  return [
    joint(
      'tail',
      0,
      -180,
      part(
        'M0 -218C-36 -216 -42 -178 -40 -150C-42 -118 -34 -96 -46 -66L-30 -84L-28 -52L-14 -90H14L28 -52L30 -84L46 -66C34 -96 42 -118 40 -150C42 -178 36 -216 0 -218Z',
        hair,
        line,
      ),
      0.3,
    ),
    flipped(joint('off', 22, -146, arm, -0.7)),
    part(shroud, pale, line),
    `<path d="M-16 -120L-40 -20L-30 -18ZM-4 -110L-12 0L-2 -6ZM12 -120L18 -8L30 -12ZM24 -110L42 -18L50 -24Z" fill="url(#crease)"/>`,
    part('M-27 -126Q0 -114 27 -126L29 -112Q0 -100 -29 -112Z', far, line, 1.8),
    joint('arm', 22, -146, arm, -0.7),
    joint(
      'head',
      0,
      -154,
      [
        part(
          'M-20 -186C-20 -206 20 -206 20 -186C22 -166 10 -148 0 -146C-10 -148 -22 -166 -20 -186Z',
          '#eef4ee',
          line,
          1.8,
        ),
        mirrored(patch('M3 -182Q12 -190 17 -180Q11 -168 3 -182Z', '#2c3a44', 0.85)),
        eye(-10, -180, fur, 3) + eye(10, -180, fur, 3),
        stroke('M-10 -173L-11 -160M10 -173L11 -160', '#a8323f', 1.6, 0.8),
        patch('M-6 -163Q0 -169 6 -163Q5 -151 0 -151T-6 -163Z', '#4a1216'),
        part(
          'M0 -212C-26 -210 -32 -184 -28 -140L-22 -112C-24 -146 -18 -176 -2 -198C10 -190 18 -176 20 -150L26 -122C34 -176 28 -208 0 -212Z',
          hair,
          line,
          1.8,
        ),
        stroke('M-8 -204C-20 -194 -24 -176 -24 -152', '#6d6488', 2, 0.8),
      ].join(''),
    ),
  ].join('');
};
