/*
 * Draws objects as strings of SVG in the colours of a coat. They are centred on x 0 and rise from
 * the ground at y 0 into negative y. Each drawing joins its pieces from back to front, so the
 * order within a list hides seams and the ends of poles and strings. Symmetrical pieces are
 * written for the right side and mirrored. Gold, wood and leaves keep fixed colours, while the
 * coat gives the main surfaces and their light and shade.
 */
import { brush, mirrored } from '../svg';
import {
  at,
  bark,
  brass,
  type Coat,
  darkGreen,
  darkRed,
  gold,
  green,
  part,
  patch,
  stroke,
  wood,
} from './body';

/**
 * A leaf that grows from 0 to the right and slightly up, so turn and size work from its stem at
 * (x, y). A negative turn lifts it: -12 leaves it slanting, -66 sets it almost upright.
 */
const sprig = (x: number, y: number, turn: number, size = 1) =>
  at(
    x,
    y,
    part('M0 0C14 -30 50 -40 78 -22C60 4 24 14 0 0Z', green, darkGreen) +
      stroke('M4 -2Q36 -20 68 -20', darkGreen, 1.8, 0.6),
    turn,
    size,
  );

/** The peach of long life, with its tip upwards. */
export const peach = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M6 -216C22 -180 106 -164 106 -92C106 -38 58 -6 0 -6S-106 -38 -106 -92C-106 -160 -20 -176 6 -216Z',
      pale,
      line,
    ),
    patch(
      'M6 -214C22 -180 96 -164 100 -104C66 -140 30 -148 0 -146C-32 -146 -66 -136 -98 -106C-90 -162 -18 -178 6 -214Z',
      fur,
      0.9,
    ),
    patch(
      'M-86 -84C-84 -112 -66 -130 -46 -136C-62 -116 -68 -94 -64 -66C-76 -66 -84 -72 -86 -84Z',
      '#fff',
      0.55,
    ),
    stroke('M6 -212C-28 -164 -34 -84 -6 -10', far, 4),
    mirrored(sprig(2, -8, -12, 1.3)),
    sprig(0, -6, -66, 0.9),
  ].join('');

/** A tree whose fruits are coins. */
export const moneyTree = ({ fur, pale, far, line }: Coat) => {
  // One ball of leaves. It takes its outline from the coat of the tree, so the darker balls behind
  // and the lighter ones in front belong together.
  const crown = (x: number, y: number, radius: number, colour: string) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" stroke="${line}" stroke-width="2.4"/>`;
  // The square hole is 8 wide and starts 4 before the middle to stay centred: a coin at (-84,
  // -136) has its hole from (-88, -140). Change both numbers together.
  const coin = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="13" fill="${gold}" stroke="${brass}" stroke-width="2.2"/><rect x="${x - 4}" y="${y - 4}" width="8" height="8" fill="${brass}"/>`;
  // The two far balls stand behind the trunk and the three of fur hide the ends of its branches.
  // Coins come after all leaves, and the grass last, over the foot of the trunk. Each row of the
  // coin table needs both numbers: the exclamation marks only quiet the type checker, and a
  // missing one would end up in the SVG as undefined or NaN.
  return [
    crown(-72, -136, 46, far),
    crown(72, -136, 46, far),
    part('M-34 0C-18 -16 -16 -52 -18 -84L-46 -116H46L18 -84C16 -52 18 -16 34 0Q0 -14 -34 0Z', wood, bark),
    crown(-30, -178, 46, fur),
    crown(34, -176, 46, fur),
    crown(0, -136, 50, fur),
    patch(
      'M-64 -194C-52 -218 -22 -222 -4 -208C-24 -210 -48 -208 -64 -194ZM6 -208C24 -222 56 -212 66 -192C48 -204 26 -208 6 -208Z',
      pale,
      0.85,
    ),
    ...[
      [-84, -136],
      [-40, -170],
      [2, -196],
      [44, -160],
      [86, -132],
      [-14, -136],
      [-52, -112],
      [28, -112],
    ].map(([x, y]) => coin(x!, y!)),
    part(
      'M-98 0C-92 -14 -70 -16 -62 -6C-54 -14 -40 -10 -38 0ZM40 0C44 -14 66 -16 72 -6C80 -14 96 -10 98 0Z',
      green,
      darkGreen,
      1.8,
    ),
  ].join('');
};

/**
 * The lid goes down to -108 and the box up to -112, so they overlap by 4 and no gap shows. The
 * dark strip reaches to -96, which leaves 12 of it visible as the shadow under the lid. The ribbon
 * is drawn once on the box and again, slightly wider, on the lid, which covers the first. The knot
 * comes last and hides where the loops meet.
 */
export const present = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-92 0V-112H92V0Z', fur, line),
    patch('M-92 -112H92V-96H-92Z', far, 0.5),
    part('M-20 0V-112H20V0Z', gold, brass, 1.8),
    part('M-108 -108V-152H108V-108Z', fur, line),
    patch('M-104 -148H104V-138H-104Z', pale, 0.7),
    part('M-22 -108V-152H22V-108Z', gold, brass, 1.8),
    mirrored(
      part('M4 -154C14 -206 74 -222 84 -188C90 -162 44 -152 4 -154Z', gold, brass) +
        patch('M22 -162C34 -190 62 -200 66 -184C68 -170 44 -164 22 -162Z', brass, 0.4),
    ),
    part('M-14 -146Q0 -172 14 -146Q0 -138 -14 -146Z', '#ffdf85', brass),
  ].join('');

/**
 * The sand lies between the faint glass and its outline, so the walls stay crisp over it. The
 * stream runs from the neck at -118 to -76, just inside the heap, whose top is at -78. The posts
 * reach 4 into the plates at both ends, and the plates come last to hide those ends and the rims
 * of the glass.
 */
export const hourglass = ({ fur, pale, far, line }: Coat) =>
  [
    patch(
      'M-56 -212H56C56 -156 12 -140 12 -118S56 -80 56 -24H-56C-56 -80 -12 -96 -12 -118S-56 -156 -56 -212Z',
      '#e8f6f6',
      0.45,
    ),
    patch(
      'M-46 -172H46C40 -146 8 -138 8 -118H-8C-8 -138 -40 -146 -46 -172ZM-52 -26C-44 -58 -16 -70 0 -78C16 -70 44 -58 52 -26Z',
      gold,
    ),
    stroke('M0 -118V-76', gold, 4),
    stroke(
      'M-56 -212C-56 -156 -12 -140 -12 -118S-56 -80 -56 -24M56 -212C56 -156 12 -140 12 -118S56 -80 56 -24',
      '#9fc3c6',
      5,
    ),
    stroke('M-40 -196C-38 -172 -26 -158 -16 -148', '#fff', 5, 0.8),
    mirrored(part('M70 -22V-214H84V-22Z', far, line)),
    part('M-100 0V-26H100V0ZM-100 -210V-236H100V-210Z', fur, line),
    stroke('M-92 -18H92M-92 -228H92', pale, 4),
  ].join('');

/** A goblet of bronze times on its three legs, for who is first. */
export const trophy = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M56 -168C108 -172 108 -108 50 -114', line, 15) +
      stroke('M56 -168C108 -172 108 -108 50 -114', far, 10),
    part('M-11 -84H11L6 0H-6Z', far, line),
    mirrored(part('M18 -92L44 -102L84 0H66Z', fur, line)),
    mirrored(part('M22 -200V-228H34V-200Z', far, line) + part('M14 -226Q28 -252 42 -226Z', gold, brass)),
    part('M-62 -196C-66 -120 -44 -78 0 -78S66 -120 62 -196Z', fur, line),
    patch('M-54 -178H-36C-38 -132 -30 -106 -12 -90C-42 -98 -56 -134 -54 -178Z', pale, 0.8),
    part(
      'M-134 -232C-110 -214 -88 -204 -62 -204H62C86 -204 104 -212 122 -228C114 -194 92 -182 62 -182H-62C-100 -182 -126 -200 -134 -232Z',
      fur,
      line,
    ),
    stroke('M-112 -208C-96 -196 -80 -192 -62 -192H62C78 -192 92 -198 102 -208', pale, 3, 0.8),
    brush(2, -114, '魁', { size: 58, fill: darkRed }),
  ].join('');

/**
 * The stone comes last, to cover the foot of the leaning pole. The sign on the disc starts at its
 * top, 25 above the middle, at -174 - 25 = -199. The rest of that path is relative, so only its
 * starting point has to move along with the circle.
 */
export const flag = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-70 0L-54 -246H-42L-52 0Z', '#a06a3c', bark),
    part('M-48 -268L-34 -240L-48 -232L-62 -240Z', gold, brass),
    part('M-42 -234C6 -258 40 -212 118 -234L100 -176L122 -118C56 -96 6 -142 -36 -118Z', fur, line),
    patch('M-42 -234C6 -258 40 -212 118 -234L114 -220C40 -200 6 -244 -41 -220Z', pale, 0.85),
    stroke('M-38 -134C6 -156 54 -112 116 -132', far, 5),
    `<circle cx="38" cy="-174" r="25" fill="${gold}" stroke="${brass}" stroke-width="2.6"/><path d="M38 -199a12.5 12.5 0 0 1 0 25a12.5 12.5 0 0 0 0 25a25 25 0 0 1 0 -50Z" fill="${brass}"/>`,
    part('M-100 0C-92 -20 -34 -20 -24 0Z', '#b9b5a4', '#33221a'),
  ].join('');

/** An arch of stone with torches, that leads down. */
export const dungeon = ({ fur, pale, far, line }: Coat) => {
  // The torch on the right wall, between the doorway, which ends at 68, and the edge of the arch
  // at 122. The bright core comes last, inside the flame.
  const torch =
    part('M88 -96L94 -52H104L110 -96Z', '#a06a3c', bark) +
    part('M99 -150C112 -130 116 -116 110 -98H88C82 -114 92 -128 99 -150Z', '#ff9a3c', '#a3401a') +
    patch('M99 -128Q108 -112 102 -100H94Q90 -112 99 -128Z', '#ffe28a');
  // The wall and its joints come first, then the dark doorway. The steps get narrower upwards,
  // from 136 to 88, 56 and 36, which looks like depth, and gaps of 2 between them leave dark
  // edges. The frame repeats the path of the doorway without closing it, so no line crosses the
  // threshold.
  return [
    part('M-122 0V-130C-116 -200 -60 -232 0 -232S116 -200 122 -130V0Z', fur, line),
    stroke(
      'M-118 -44H-70M70 -44H118M-120 -90H-72M-110 -160L-66 -130M-72 -210L-42 -170M0 -232V-184M72 -210L42 -170M110 -160L66 -130M72 -90H120',
      far,
      3.4,
    ),
    patch('M-68 0V-108C-66 -158 -34 -182 0 -182S66 -158 68 -108V0Z', '#10181c'),
    patch('M-68 0H68L44 -22H-44ZM-44 -24H44L28 -42H-28ZM-28 -44H28L18 -58H-18Z', far),
    stroke('M-68 0V-108C-66 -158 -34 -182 0 -182S66 -158 68 -108V0', pale, 5),
    mirrored(torch),
  ].join('');
};

/**
 * All strings run to (0, 0), so the bunch is held at one point on the ground line.
 */
export const balloons = ({ fur, pale, line }: Coat) => {
  // The string starts 50 times the size below the middle, inside the balloon, and is drawn first,
  // so its end is hidden. For the one at (-72, -146) with size 0.94 that is -146 + 47 = -99. Its
  // bend is at 0.4 of x, so outer strings curve inwards.
  const balloon = (x: number, y: number, colour: string, size: number) =>
    stroke(`M${x} ${y + 50 * size}Q${x * 0.4} -60 0 0`, '#f2e6c4', 2.4) +
    at(
      x,
      y,
      part(
        'M0 52C-36 28 -50 0 -46 -24C-40 -58 40 -58 46 -24C50 0 36 28 0 52ZM-8 60L0 50L8 60Z',
        colour,
        line,
      ) + patch('M-30 -20C-26 -40 -8 -44 2 -42C-12 -34 -20 -22 -22 -6Q-32 -10 -30 -20Z', '#fff', 0.6),
      0,
      size,
    );
  // The large ones come first and the two small ones last, in front of their strings. Only the
  // middle one and the small one on the left take colours of the coat.
  return (
    balloon(-72, -146, '#5fb0d8', 0.94) +
    balloon(70, -142, '#8fc46a', 0.94) +
    balloon(0, -184, fur, 1.08) +
    balloon(-24, -108, pale, 0.7) +
    balloon(34, -104, '#c58ae0', 0.7)
  );
};
