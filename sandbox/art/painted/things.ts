/*
 * Turns a coat of colours into SVG markup, one picture per exported function, by joining shape
 * strings so that later ones cover earlier ones. Negative y goes up, x 0 is the middle and the
 * ground lies at y 0. Small helpers inside the functions draw the repeated pieces, and some
 * pictures contain others: the glowing book wraps the open one and is itself wrapped by the book
 * with the halo. Fills such as url(#glow) and url(#fall) name gradients that the SVG document
 * around the markup has to define.
 */
import { drawPerson } from '../figures/figure';
import { personOf } from '../figures/Person';
import { flipped, mirrored } from '../svg';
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
  red,
  stroke,
  wood,
} from './body';

/**
 * The scroll, the open book and the signpost share this colour, so a change here also reaches the
 * two pictures built on the open book.
 */
const paper = '#fbf0d2';
/**
 * Besides the writing on those sheets, this colour outlines the books on the shelf.
 */
const ink = '#4a3826';

/** A great tree with lights in its crown. */
export const holyTree = ({ fur, pale, far, line }: Coat) => {
  // Fill and outline both come from the coat, whereas the trunk keeps its own fixed browns in any
  // coat.
  const crown = (x: number, y: number, radius: number, colour: string) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" stroke="${line}" stroke-width="2.4"/>`;
  // The wide faint disc has to come before the small solid one, which would otherwise be dimmed by
  // it.
  const light = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="13" fill="#fff3a8" opacity=".35"/><circle cx="${x}" cy="${y}" r="5" fill="#fff3a8"/>`;
  // Three dark crowns go behind the trunk and three lighter ones in front, which gives the tree
  // its depth. The front crowns also hide the cut ends of the branches: the left one, centred at
  // -50 -148 with radius 44, covers the branch end at -62 -112, which is about 38 away. Highlights
  // and lights follow, so that no foliage covers them.
  return [
    crown(-78, -128, 44, far),
    crown(78, -130, 44, far),
    crown(0, -178, 52, far),
    part(
      'M-46 0C-26 -16 -20 -44 -22 -74L-62 -112L-46 -118L-12 -92L-8 -134H10L14 -92L48 -118L62 -112L24 -72C22 -44 28 -16 50 0Q26 -8 14 0Q0 -10 -12 0Q-28 -8 -46 0Z',
      '#9a6a42',
      bark,
    ),
    crown(-50, -148, 44, fur),
    crown(50, -150, 44, fur),
    crown(0, -138, 40, fur),
    patch(
      'M-82 -160C-74 -186 -44 -190 -26 -174C-44 -178 -66 -174 -82 -160ZM-34 -206C-20 -232 22 -232 36 -206C14 -218 -12 -218 -34 -206ZM30 -178C50 -190 74 -182 84 -162C66 -174 48 -178 30 -178Z',
      pale,
      0.8,
    ),
    light(-62, -136),
    light(-18, -160),
    light(24, -130),
    light(60, -166),
    light(4, -200),
  ].join('');
};

/** An old tree with a hollow, from which something shines. */
export const hollowTree = (coat: Coat) =>
  [
    holyTree(coat),
    part('M-24 -10C-30 -44 -18 -74 0 -76C20 -74 30 -42 24 -10Q0 2 -24 -10Z', '#2a1710', bark, 5),
    patch('M-12 -12C-16 -38 -8 -58 2 -58C12 -56 16 -36 12 -12Q0 -6 -12 -12Z', '#ffd75e', 0.6),
    patch('M-5 -14C-8 -30 -2 -42 2 -42C8 -40 8 -28 6 -14Q0 -10 -5 -14Z', '#fff6c8'),
  ].join('');

/** An angler in a boat. */
export const angler = ({ fur, pale, line }: Coat) =>
  [
    stroke('M-18 -96L78 -176Q108 -198 124 -184', '#7a4a28', 5),
    stroke('M124 -184V-26', '#f3f7f2', 1.8),
    part('M117 -32Q124 -44 131 -32Q124 -20 117 -32Z', '#e2564d', '#7a1712', 1.6),
    `<g transform="translate(-42 -20) scale(.42 .36) translate(0 -334)">${drawPerson({ ...personOf('angler_nan2'), lift: 34 })}</g>`,
    part('M-92 -146L-44 -180Q-40 -182 -36 -180L12 -146Q-40 -128 -92 -146Z', '#e3bf72', brass),
    part('M-138 -58Q-40 -24 66 -58L46 -12Q-40 -2 -116 -12Z', fur, line),
    stroke('M-128 -44Q-40 -14 58 -44', pale, 5),
    part(
      'M-150 -6Q-124 -22 -98 -8Q-72 -22 -46 -8Q-20 -22 6 -8Q32 -22 58 -8Q84 -22 110 -8Q128 -18 142 -6L130 4H-138Z',
      '#8fd0e0',
      '#2f7f96',
    ),
  ].join('');

/**
 * The hammer is drawn about its own origin and then moved and turned by -38 degrees as one piece,
 * so its head, handle and bands stay together. It comes first and therefore lies behind the sparks
 * and the anvil wherever they meet. The sparks in turn reach down to y -118, just above the
 * anvil's face at y -110.
 */
export const anvil = ({ fur, pale, far, line }: Coat) =>
  [
    at(
      34,
      -150,
      part('M-8 -6H8V92H-8Z', '#a06a3c', bark) +
        part('M-44 -40H44V4H-44Z', pale, line) +
        stroke('M-26 -38V2M26 -38V2', far, 5),
      -38,
    ),
    patch('M-30 -118L-46 -150L-22 -132L-16 -164L-4 -132L18 -152L4 -118Z', '#ffd677'),
    part('M-128 -110H92Q96 -84 54 -76L38 -58L44 -34H-52L-44 -58L-58 -74Q-110 -78 -128 -110Z', fur, line),
    patch('M-118 -106H88L86 -98H-108Z', pale, 0.9),
    part('M-78 0L-62 -36H56L74 0Z', far, line),
    stroke('M-70 -14H66', line, 2, 0.5),
  ].join('');

/**
 * Three barrels seen from the end are stacked in a pyramid, all from one helper, so they differ
 * only in position.
 */
export const barrels = ({ fur, pale, far, line }: Coat) => {
  // Every shape is centred on the origin, so x and y give the middle of the barrel. The radius of
  // 50 decides how close two barrels may stand.
  const barrel = (x: number, y: number) =>
    at(
      x,
      y,
      `<circle r="50" fill="${fur}" stroke="${line}" stroke-width="2.6"/><circle r="38" fill="${pale}" stroke="${line}" stroke-width="2"/>${stroke('M-14 -34V34M14 -34V34', far, 2.6)}<circle r="7" fill="#6b3a20"/>`,
    );
  // The lower centres are 108 apart, which leaves 8 between two circles of radius 50. The upper
  // centre is about 105 from each of them, so it nearly rests on both. The plank is last and hides
  // the lowest 12 units of the bottom barrels, which end at y -2.
  return (
    barrel(-54, -52) +
    barrel(54, -52) +
    barrel(0, -142) +
    part('M-120 0L-108 -14H108L120 0Z', '#8a5a35', line)
  );
};

/** A shelf full of books and scrolls. */
export const shelf = ({ fur, far, line }: Coat) => {
  // There are fewer colours than books in a row, so the remainder taken below starts the list
  // again: with shift 0, the eighth and ninth books repeat the first two colours.
  const colours = ['#d1584a', '#e8b04a', '#4f9a86', '#5a86b8', '#9a6ab8', '#d98a4a', '#6f9a5a'];
  // The y is the foot of the books, and the shift varies both heights and colours so that the
  // three rows don't look alike.
  const row = (y: number, shift: number) =>
    Array.from({ length: 9 }, (_, index) => {
      // The remainder keeps heights between 40 and 51, which fits under the 54 units of each
      // compartment. With shift 3, the book at index 2 gives 14 + 15 = 29, remainder 5, and so a
      // height of 45. The result is the same on every call, as nothing random is involved.
      const high = 40 + ((index * 7 + shift * 5) % 12);
      // Books are 16 wide and start every 19 units, which leaves gaps of 3. The ninth runs from 66
      // to 82 and so stays inside the compartment, whose wall is at 92; more books or a wider step
      // would need a new check against that limit.
      return part(
        `M${-86 + index * 19} ${y}V${y - high}H${-70 + index * 19}V${y}Z`,
        colours[(index + shift) % colours.length]!,
        ink,
        1.6,
      );
    }).join('');
  // The dark compartments are cut visually into the frame by painting over it, and the books then
  // stand in them. The y given to each row matches the lower edge of its compartment, so the two
  // have to be moved together. The boards come last and cover the strips between compartments.
  return [
    part('M-106 0V-216H106V0Z', fur, line),
    patch('M-92 -12V-66H92V-12ZM-92 -80V-134H92V-80ZM-92 -148V-202H92V-148Z', '#3a2418'),
    row(-12, 0),
    row(-80, 3),
    row(-148, 5),
    stroke('M-104 -8H104M-104 -74H104M-104 -142H104M-104 -210H104', far, 9),
  ].join('');
};

/**
 * The bars overlap the sheet, by 10 units at the top and 4 at the bottom, so its ends look rolled
 * in; they must therefore follow it. Only the right-hand knobs are written out, and mirroring
 * supplies the left-hand ones.
 */
export const scroll = ({ fur, line }: Coat) =>
  [
    part('M-72 -28V-192H72V-28Z', paper, '#8a6a3a'),
    stroke('M-50 -164H50M-50 -142H50M-50 -120H36M-50 -98H50M-50 -76H10', ink, 4, 0.55),
    `<rect x="28" y="-72" width="28" height="28" rx="4" fill="#d1463c"/>${stroke('M34 -66V-50H42M50 -66V-50M42 -66H50', '#fbe3c4', 2.6)}`,
    part('M-92 -206H92V-182H-92ZM-92 -32H92V-8H-92Z', fur, line),
    mirrored(part('M92 -210H108V-178H92ZM92 -36H108V-4H92Z', gold, brass)),
  ].join('');

/** A book that lies open. */
export const openBook = ({ fur, line }: Coat) =>
  [
    part('M0 -10L112 -30V-116L0 -92Z', fur, line),
    part('M0 -24Q52 -58 102 -42V-122Q52 -134 0 -98Z', paper, '#8a6a3a'),
    stroke('M18 -82Q50 -104 86 -100M18 -64Q50 -86 86 -82M18 -46Q50 -68 86 -64', ink, 3, 0.5),
  ]
    .map(mirrored)
    .join('');

/** An open book from which light rises. */
export const magicBook = (coat: Coat) => {
  // The star is drawn about its own origin so that the size scales it in place. Its points reach
  // 18 units at size 1, and a little over 23 at size 1.3.
  const star = (x: number, y: number, size: number) =>
    at(x, y, patch('M0 -18L4 -4L18 0L4 4L0 18L-4 4L-18 0L-4 -4Z', '#fff1b0'), 0, size);
  // The beam comes before the book, whose pages hide its wide foot at y -84, so the light seems to
  // rise out of them. The stars are last and lie over both.
  return [
    `<path d="M-70 -84L-34 -216H34L70 -84Z" fill="${coat.pale}" opacity=".35"/>`,
    openBook(coat),
    star(-30, -160, 1),
    star(28, -186, 1.3),
    star(2, -132, 0.8),
    star(-6, -214, 0.7),
  ].join('');
};

/** A book of methods in the air, whose signs circle before a halo. */
export const auraBook = (coat: Coat) => {
  // The coat is also kept whole, because it is passed on below with two of its colours replaced.
  const { fur, pale } = coat;
  // Each sign is drawn straight above the centre of the halo and then turned about it in steps of
  // 45 degrees, so index 2 ends up at the right. Even ones have a broken upper line, odd ones a
  // whole one. The lines lie 96 and 104 from the centre, which keeps them between the rings of
  // radius 86 and 112.
  const signs = Array.from({ length: 8 }, (_, index) =>
    at(
      0,
      -128,
      stroke(index % 2 ? 'M-13 -104H13M-13 -96H13' : 'M-13 -104H-3M3 -104H13M-13 -96H13', '#fff1b0', 4),
      index * 45,
    ),
  );
  // The book is painted after the signs, so the lower ones disappear behind it. Only its cover and
  // outline colours are replaced; the pale colour passes through, and the beam of light still
  // matches the halo.
  return [
    `<circle cy="-128" r="112" fill="${pale}" opacity=".28"/><circle cy="-128" r="112" fill="none" stroke="${fur}" stroke-width="4"/><circle cy="-128" r="86" fill="none" stroke="${pale}" stroke-width="2"/>`,
    ...signs,
    at(0, -8, magicBook({ ...coat, fur: '#b3302c', line: '#5a1a16' }), 0, 1.05),
  ].join('');
};

/** A gourd with a red cord, in which an immortal keeps what he has caught. */
export const gourd = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-8 -226C-12 -246 10 -258 26 -250L20 -236Q10 -240 8 -224Z', '#8a6a3a', '#33221a'),
    part(
      'M-14 -228H14C18 -214 50 -200 50 -166C50 -142 36 -132 34 -124C76 -110 92 -82 88 -52C84 -18 48 -2 0 -2S-84 -18 -88 -52C-92 -82 -76 -110 -34 -124C-36 -132 -50 -142 -50 -166C-50 -200 -18 -214 -14 -228Z',
      fur,
      line,
    ),
    patch(
      'M-34 -166C-34 -186 -22 -198 -12 -202C-18 -186 -20 -168 -14 -150Q-32 -150 -34 -166ZM-70 -58C-70 -84 -54 -100 -38 -106C-50 -84 -50 -54 -36 -30C-56 -32 -70 -42 -70 -58Z',
      pale,
      0.9,
    ),
    `<circle cx="8" cy="-62" r="30" fill="${far}" stroke="${pale}" stroke-width="3"/><path d="M8 -92a15 15 0 0 1 0 30a15 15 0 0 0 0 30a30 30 0 0 1 0 -60Z" fill="${pale}"/>`,
    part('M-40 -132Q0 -118 40 -132L38 -116Q0 -102 -38 -116Z', red, darkRed),
    stroke('M34 -120C62 -116 70 -92 64 -70M34 -120C54 -124 80 -108 84 -84', red, 6),
    part('M56 -72L72 -70L70 -38L54 -40ZM78 -86L92 -84L92 -54L78 -56Z', gold, brass, 1.8),
  ].join('');

/** Swords that stand in a fan before a ring of light. */
export const swordFan = ({ fur, pale, line }: Coat) => {
  // The origin lies below the grip, which ends at y -34. Turning this one string about that point
  // therefore spreads the points apart while the grips stay close together.
  const sword = `${part('M-9 -84V-214L0 -240L9 -214V-84Z', '#e6eef0', '#3a4648')}${stroke('M0 -226V-84', fur, 3)}${part('M-24 -86Q0 -98 24 -86L20 -72Q0 -82 -20 -72Z', gold, brass)}${part('M-6 -74H6V-34H-6Z', line, '#33221a')}`;
  // The outermost pair is painted first and the upright sword last, so the fan overlaps towards
  // the middle. A turn of 0 counts as false and gets full size, the others 0.88. The disc at the
  // bottom covers the end of the upright grip, at y -46.
  return [
    `<circle cy="-124" r="108" fill="${pale}" opacity=".24"/><circle cy="-124" r="108" fill="none" stroke="${fur}" stroke-width="4"/>`,
    ...[-50, 50, -26, 26, 0].map((turn) => at(0, -12, sword, turn, turn ? 0.88 : 1)),
    `<circle cy="-28" r="26" fill="${fur}" stroke="${line}" stroke-width="3"/><path d="M0 -50a11 11 0 0 1 0 22a11 11 0 0 0 0 22a22 22 0 0 1 0 -44Z" fill="${pale}"/>`,
  ].join('');
};

/** A raised hand, its fingers spread. */
const hand = [
  'M-34 -30C-50 -56 -56 -92 -52 -124L-68 -168C-73 -186 -51 -193 -45 -175L-32 -138',
  'L-38 -198C-40 -217 -16 -219 -14 -200L-9 -142L-6 -210C-5 -229 19 -228 18 -209L16 -141',
  'L28 -192C33 -210 55 -204 52 -186L44 -134Q44 -110 54 -98C62 -104 70 -116 80 -124',
  'C94 -134 108 -119 99 -106L62 -56C54 -44 46 -36 38 -30Z',
].join('');

/** An open hand, from whose palm light comes. */
export const shiningPalm = ({ fur, pale, line }: Coat) => {
  // Outline and creases of the hand share this fixed colour, so the skin doesn't change with the
  // coat.
  const edge = '#9a5f42';
  // The cuff follows the hand because it hides the open wrist, whose edge is at y -30, beneath its
  // own top at y -36. The light comes after the fingers and creases, so it shines over the palm.
  return [
    `<circle cy="-128" r="112" fill="${pale}" opacity=".26"/><circle cy="-128" r="112" fill="none" stroke="${fur}" stroke-width="4"/><circle cy="-128" r="100" fill="none" stroke="${pale}" stroke-width="2" stroke-dasharray="22 12"/>`,
    part(hand, '#f6dcc4', edge),
    stroke(
      'M-59 -154L-47 -158M-33 -172H-18M-4 -180H15M29 -168L45 -164M-40 -112Q-8 -130 34 -118',
      edge,
      2,
      0.5,
    ),
    part('M-42 -36H44L58 0H-56Z', fur, line),
    stroke('M-46 -28H48', pale, 6),
    `<circle cy="-86" r="40" fill="url(#glow)"/><circle cy="-86" r="18" fill="${pale}" stroke="${fur}" stroke-width="4"/><circle cy="-86" r="8" fill="#fff"/>`,
  ].join('');
};

/** A palm that strikes in flames. */
export const flamingPalm = ({ fur, far, line }: Coat) =>
  [
    `<circle cy="-120" r="124" fill="url(#glow)" opacity=".8"/>`,
    part(
      'M-58 -6C-122 -36 -112 -96 -116 -150C-96 -138 -88 -124 -84 -108C-92 -160 -72 -206 -50 -234C-44 -206 -36 -196 -26 -190C-20 -216 -8 -240 14 -256C14 -226 26 -206 38 -194C46 -206 52 -216 54 -232C84 -200 90 -160 84 -112C94 -124 100 -136 102 -154C126 -104 118 -36 58 -6Q0 8 -58 -6Z',
      fur,
      line,
    ),
    patch(
      'M-50 -12C-96 -40 -92 -84 -92 -112C-78 -90 -62 -96 -66 -124C-70 -160 -58 -184 -48 -200C-36 -168 -14 -170 10 -222C16 -180 48 -170 58 -196C76 -164 66 -130 66 -112C66 -92 82 -92 92 -112C96 -76 92 -40 50 -12Q0 0 -50 -12Z',
      far,
      0.9,
    ),
    at(-6, -2, part(hand, '#fff0bd', line), 0, 0.82),
  ].join('');

/** Two swords behind a round shield, with a flower of bronze on it. */
export const swordAndShield = ({ fur, pale, far, line }: Coat) => {
  // The sword is drawn point down with the origin on its blade, because that is where the two
  // swords cross behind the shield.
  const sword = [
    part('M-10 -62V126L0 150L10 126V-62Z', '#e4ecee', '#3a4648'),
    stroke('M0 -56V136', '#8d979a', 2.4),
    part('M-7 -122H7V-74H-7Z', '#7c3a2c', '#33221a'),
    stroke('M-7 -110L7 -104M-7 -98L7 -92M-7 -86L7 -80', gold, 2.4),
    part(
      'M-34 -82C-22 -76 -14 -80 0 -80S22 -76 34 -82C34 -66 18 -60 0 -54C-18 -60 -34 -66 -34 -82Z',
      gold,
      brass,
    ),
    stroke('M0 -134C-20 -140 -26 -120 -20 -104', red, 3.4),
    part('M-25 -106H-15L-12 -76Q-20 -72 -28 -76Z', red, '#6e1d1f', 1.8),
    `<circle cy="-130" r="10" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
  ].join('');
  // Copies are spread evenly over a full turn about the origin: 12 stand 30 degrees apart, 8 stand
  // 45. The drawing must already sit off the centre, or the copies would fall on one another.
  const around = (count: number, drawing: string) =>
    Array.from({ length: count }, (_, index) => at(0, 0, drawing, (index * 360) / count)).join('');
  // Discs run from large to small, since each would hide whatever smaller one came before it. The
  // curls stay between radius 56 and 84, and the petals lie inside 56 with their inner tips under
  // the boss. The shading covers all of this, and the highlight follows it to stay bright.
  const shield = [
    `<circle r="96" fill="${gold}" stroke="${brass}" stroke-width="3"/>`,
    `<circle r="84" fill="${far}" stroke="${brass}" stroke-width="2.4"/>`,
    around(12, stroke('M-14 -64C-18 -78 2 -82 4 -71C4 -64 -6 -64 -5 -70M4 -71C8 -62 14 -62 17 -66', gold, 3)),
    `<circle r="56" fill="${fur}" stroke="${gold}" stroke-width="5"/>`,
    around(8, part('M0 -50C14 -40 14 -26 0 -14C-14 -26 -14 -40 0 -50Z', pale, line, 2)),
    `<circle r="20" fill="${gold}" stroke="${brass}" stroke-width="2.4"/><circle r="10" fill="${red}" stroke="#6e1d1f" stroke-width="2"/>`,
    '<circle r="96" fill="url(#fall)"/>',
    stroke('M-70 -56A90 90 0 0 1 -30 -85', '#fff6cf', 6, 0.8),
  ].join('');
  // The second sword is flipped as well as turned the other way, so that its tassel mirrors the
  // first one's. At scale 1.28 the pommels sit about 166 from the centre, well outside the
  // shield's radius of 96.
  return [at(0, -128, sword, 42, 1.28), at(0, -128, flipped(sword), -42, 1.28), at(0, -128, shield)].join('');
};

/** The three steps of the best. */
export const podium = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-116 0V-70H-38V0Z', pale, line),
    part('M38 0V-50H116V0Z', far, line),
    part('M-40 0V-108H40V0Z', fur, line),
    stroke(
      'M-8 -70L4 -80V-36M-92 -46Q-78 -58 -68 -44Q-68 -34 -90 -18H-64M64 -36H90L76 -26Q94 -22 88 -10Q78 -2 64 -10',
      line,
      6,
    ),
    part('M-34 -196H34Q34 -150 8 -142L10 -126H22V-112H-22V-126H-10L-8 -142Q-34 -150 -34 -196Z', gold, brass),
    mirrored(stroke('M34 -186Q58 -186 50 -166Q44 -154 26 -156', brass, 5)),
    patch('M0 -188L5 -176L18 -175L8 -166L11 -154L0 -161L-11 -154L-8 -166L-18 -175L-5 -176Z', '#fff6cf'),
  ].join('');

/**
 * The dashed route leads from the round mark to the red cross, and both are drawn after it to
 * cover its ends. Round caps lengthen every dash by half the stroke width at each end, so a gap of
 * 9 shows as only 4.
 */
export const treasureMap = ({ fur, line }: Coat) =>
  [
    part(
      'M-100 -12L-112 -196L-84 -186L-58 -204L-20 -190L18 -206L56 -190L104 -202L112 -20L76 -8L40 -22L2 -6L-36 -22L-66 -4Z',
      '#f3dfae',
      '#8a6a3a',
    ),
    part('M-86 -140L-64 -176L-46 -152L-34 -168L-14 -136Z', '#8fb08a', '#3f5a3a', 1.8),
    patch('M28 -120C44 -134 80 -130 90 -114C76 -100 40 -102 28 -120Z', '#8fc6d6'),
    `<path d="M-78 -40C-60 -84 -24 -54 -6 -92C12 -126 30 -76 62 -64" fill="none" stroke="${line}" stroke-width="5" stroke-dasharray="11 9" stroke-linecap="round"/>`,
    stroke('M58 -78L84 -50M84 -78L58 -50', red, 9),
    `<circle cx="-78" cy="-40" r="9" fill="${fur}" stroke="${line}" stroke-width="2.4"/>`,
  ].join('');

/** A horse of wood on wheels, which gears move. */
export const woodenHorse = ({ fur, pale, far, line }: Coat) => {
  // The centre is 26 above the ground and the radius is 26, so the wheel touches y 0; change both
  // together. The four spokes run from 9 to 18 units out, clear of the hub of radius 8.
  const wheel = (x: number) =>
    `<circle cx="${x}" cy="-26" r="26" fill="${far}" stroke="${line}" stroke-width="3"/><circle cx="${x}" cy="-26" r="8" fill="${gold}" stroke="${brass}" stroke-width="2"/>${stroke(`M${x - 18} -26H${x - 9}M${x + 9} -26H${x + 18}M${x} -44V-35M${x} -17V-8`, pale, 4)}`;
  // The legs end at y -44, behind the board that spans -52 to -38, so they need no feet. The
  // wheels follow the board and overlap it.
  return [
    part('M-84 -120L-118 -88L-108 -150Z', far, line),
    part('M-72 -44V-96H-46V-44ZM44 -44V-96H70V-44Z', far, line),
    part('M-88 -92V-142H30L58 -204L88 -216L92 -196L126 -178L120 -156L92 -154L84 -92Z', fur, line),
    patch('M-84 -138H34L62 -200L70 -202L46 -126H-84Z', pale, 0.6),
    stroke('M-40 -140V-94M10 -140V-94M52 -130L86 -122', line, 2.4, 0.5),
    `<circle cx="-14" cy="-116" r="16" fill="${gold}" stroke="${brass}" stroke-width="3"/><circle cx="-14" cy="-116" r="6" fill="${far}"/><circle cx="92" cy="-180" r="5" fill="#26211f"/>`,
    part('M-104 -52H100V-38H-104Z', '#a06a3c', line),
    wheel(-66),
    wheel(62),
  ].join('');
};

/**
 * The board covers the middle of the posts and the roof covers their tops at y -190, so both must
 * come after them. The grass is last and hides where the posts meet the ground.
 */
export const signpost = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-60 0V-190H-44V0ZM44 0V-190H60V0Z', far, line),
    part('M-104 -72V-168H104V-72Z', fur, line),
    part('M-86 -84V-156H86V-84Z', paper, '#8a6a3a'),
    stroke('M-66 -138H66M-66 -120H50M-66 -102H20', ink, 4.4, 0.6),
    part('M-118 -164L-96 -196H96L118 -164Z', pale, line),
    part('M-78 0C-72 -16 -36 -16 -32 0ZM32 0C36 -16 72 -16 78 0Z', green, darkGreen),
  ].join('');

/** A tree that somebody has drawn in a pot for years. */
export const bonsai = ({ fur, pale, far, line }: Coat) => {
  // A cushion of leaves is drawn about its own origin, so one shape serves for all three at
  // different sizes, with the highlight scaled along.
  const pad = (x: number, y: number, size: number) =>
    at(
      x,
      y,
      part('M-58 6C-76 -12 -54 -34 -34 -30C-24 -52 16 -54 26 -34C54 -40 74 -10 54 6Q0 18 -58 6Z', fur, line) +
        patch('M-48 -6C-50 -22 -34 -24 -28 -22C-16 -42 10 -40 18 -28C-4 -32 -28 -20 -48 -6Z', pale, 0.8),
      0,
      size,
    );
  // The side branches are stroked twice along the same path, 12 wide in bark and 7 wide in wood,
  // which leaves an outline of 2.5 on either side. Leaves then cover the branch ends, and the pot
  // with its rim covers the foot of the trunk.
  return [
    part(
      'M-24 -52C-4 -80 -40 -102 -18 -134C-4 -156 30 -150 34 -186H48C52 -146 16 -136 14 -116C10 -94 34 -80 26 -52Z',
      wood,
      bark,
    ),
    stroke('M-22 -116L-72 -136M26 -142L84 -130', bark, 12) +
      stroke('M-22 -116L-72 -136M26 -142L84 -130', wood, 7),
    pad(-78, -138, 0.86),
    pad(82, -130, 0.8),
    pad(34, -190, 1.06),
    part('M-84 -52H84L68 -10H-68Z', '#5a86b8', '#1f3c5a'),
    part('M-94 -62H94V-44H-94ZM-60 -10H-36V2H-60ZM36 -10H60V2H36Z', '#7fa8d0', '#1f3c5a'),
    stroke('M-30 -30Q-16 -40 0 -30T30 -30', '#fff', 4, 0.8),
    patch('M-60 -62Q0 -76 60 -62Z', far),
  ].join('');
};

/** A broom that leaves everything clean. */
export const broom = ({ fur, pale, far, line }: Coat) =>
  at(
    0,
    -124,
    [
      part('M-6 -130H6V20H-6Z', wood, bark),
      part(
        'M-20 16H20C30 40 52 84 60 122Q30 112 20 126Q8 112 0 126Q-8 112 -20 126Q-30 112 -60 122C-52 84 -30 40 -20 16Z',
        fur,
        line,
      ),
      patch('M-16 30C-26 56 -40 88 -48 112L-30 112C-26 84 -16 56 -6 32Z', pale, 0.8),
      stroke('M-8 40L-18 112M0 40V112M8 40L18 112M14 36L40 108', far, 4),
      part('M-24 12H24V32H-24Z', red, darkRed),
      stroke('M-18 22H18', gold, 4),
    ].join(''),
    34,
  ) + stroke('M-146 -40Q-136 -14 -110 -8M-150 -74Q-152 -56 -144 -44', '#fff8dc', 6, 0.7);
