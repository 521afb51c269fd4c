/*
 * Draws emblems as strings of SVG pieces, coloured by the given `Coat` and by some fixed colours.
 * SVG paints in document order, so the order of each array is its depth: what comes first lies at
 * the back, and moving an entry changes what covers what. The mole's hill comes last for that
 * reason, over the foot of its body. Figures are centred near x 0 and rise from about y 0 into
 * negative y. The functions share no state.
 */
import { mirrored } from '../figures/Person';
import { at, type Coat, part, patch, stroke } from './body';

/**
 * The lantern's fittings keep these two colours whatever the coat. Its caps are drawn after the
 * ribs, whose ends at y -198 and -74 they cover, since the caps span -214 to -194 and -78 to -58.
 */
const gold = '#f0c04e';
const brass = '#7a4a12';

/** A paper lantern with its tassel, lit from within. */
export const lantern = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-136" r="112" fill="${pale}" opacity=".2"/><circle cy="-136" r="88" fill="${pale}" opacity=".2"/>`,
    stroke('M0 -206V-242', brass, 6),
    part('M-34 -198C-116 -190 -116 -82 -34 -74H34C116 -82 116 -190 34 -198Z', fur, line),
    `<ellipse cy="-130" rx="52" ry="46" fill="${pale}" opacity=".75"/>`,
    stroke('M-34 -198C-74 -176 -74 -96 -34 -74M34 -198C74 -176 74 -96 34 -74M0 -198V-74', far, 4),
    part('M-40 -214H40L34 -194H-34ZM-34 -78H34L40 -58H-40Z', gold, brass),
    stroke('M0 -58V-40', brass, 4),
    part('M0 -46L10 -36L0 -26L-10 -36Z', '#6fc6a4', '#1f6b54', 1.8),
    stroke('M-6 -26L-10 0M0 -26V2M6 -26L10 0', fur, 5),
  ].join('');

/** A lotus in full bloom on its leaf. */
export const lotus = ({ fur, pale, far, line }: Coat) => {
  // The petal is drawn upright, with its base at 0 0 and its tip at 0 -154. Sheen and vein are
  // part of the same string as the outline, so they turn and grow with it.
  const petal = (turn: number, size: number, colour: string) =>
    at(
      0,
      -26,
      part('M0 0C-40 -26 -46 -92 0 -154C46 -92 40 -26 0 0Z', colour, line, 2) +
        patch('M0 -6C-20 -40 -20 -92 0 -140C20 -92 20 -40 0 -6Z', '#fff', 0.3) +
        stroke('M0 -20V-120', far, 1.6, 0.5),
      turn,
      size,
    );
  // The leaf comes first, then three rings of petals from back to front, in `far`, `fur` and
  // `pale`. The middle ring's 52 degrees fall between the 24 and 74 of the ring behind, so those
  // petals show in the gaps. Upright petals are their own mirror image and are drawn once.
  return [
    part('M-150 -22C-110 -48 110 -48 150 -22C120 2 -120 2 -150 -22Z', '#5aa477', '#1f5a44'),
    stroke('M-120 -20Q-60 -30 0 -18M120 -20Q60 -30 0 -18M0 -18V-2', '#1f5a44', 2, 0.5),
    mirrored(petal(-74, 0.84, far) + petal(-24, 1.12, far)),
    mirrored(petal(-52, 0.98, fur)),
    petal(0, 1.16, fur),
    mirrored(petal(-32, 0.84, pale)),
    petal(0, 0.74, pale),
  ].join('');
};

/** A snowman with a straw hat and a scarf. */
export const snowman = ({ fur, line }: Coat) => {
  // Two half arcs make the circle, because an arc that ends where it starts draws nothing. `y` is
  // the centre: -66 with radius 66 spans -132 to 0, so the lower ball rests on the ground.
  const ball = (y: number, radius: number) =>
    part(
      `M${-radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`,
      '#f6fbff',
      '#53708a',
    );
  // The arm starts at the rim of the lower ball: 62 -96 is about 69 from the centre 0 -66, whose
  // radius is 66. Another radius needs another start.
  const twig = stroke('M62 -96L104 -132L124 -128M104 -132L106 -154', '#6b431a', 6);
  // The head spans -208 to -116 and so overlaps the lower ball, which reaches up to -132. The
  // scarf follows both balls to cover that joint, and the hat comes after the head to hide its
  // top.
  return [
    mirrored(twig),
    ball(-66, 66),
    ball(-162, 46),
    part('M-46 -128Q0 -104 46 -128L50 -110Q0 -84 -50 -110Z', fur, line),
    part('M18 -108L42 -112L50 -58L26 -54Z', fur, line),
    `<circle cx="-17" cy="-172" r="6" fill="#26343a"/><circle cx="17" cy="-172" r="6" fill="#26343a"/><circle cy="-76" r="6" fill="#26343a"/><circle cy="-48" r="6" fill="#26343a"/>`,
    part('M-2 -166L46 -154L-2 -150Z', '#f08a3c', '#8a3d10', 1.8),
    stroke('M-18 -144Q-4 -134 12 -140', '#26343a', 3),
    part('M-82 -190L-6 -252Q0 -256 6 -252L82 -190Q0 -168 -82 -190Z', '#e3bf72', '#7a4a12'),
    stroke('M-46 -186L-4 -248M46 -186L4 -248M0 -180V-250M-62 -206Q0 -190 62 -206', '#a9793a', 2, 0.7),
  ].join('');
};

/** A butterfly with open wings. */
export const butterfly = ({ fur, pale, far, line }: Coat) => {
  // One side only, its root at x 8 beside the body. The lower wing follows the upper one and
  // covers its edge where they meet.
  const wing =
    part('M8 -116C24 -190 84 -238 138 -226C158 -190 132 -128 70 -108C48 -102 24 -106 8 -110Z', fur, line) +
    patch('M30 -126C46 -176 88 -208 122 -206C130 -180 108 -140 62 -124Z', pale, 0.75) +
    `<circle cx="108" cy="-190" r="9" fill="${far}"/><circle cx="88" cy="-160" r="7" fill="${far}"/>` +
    part('M8 -108C50 -112 106 -96 108 -54C102 -10 60 -2 40 -30C28 -50 14 -80 8 -98Z', far, line) +
    patch('M26 -94C56 -96 88 -80 88 -54C82 -30 60 -28 48 -46Z', pale, 0.55);
  // The body comes last and lies over the inner ends of wings and feelers, which would otherwise
  // show at the middle.
  return [
    mirrored(wing),
    mirrored(stroke('M4 -150C10 -180 26 -196 40 -196', line, 3)),
    part(
      'M0 -154C14 -150 12 -132 8 -120C12 -90 8 -60 0 -40C-8 -60 -12 -90 -8 -120C-12 -132 -14 -150 0 -154Z',
      '#4a3a34',
      line,
    ),
  ].join('');
};

/** A dove on the wing, with a letter in its beak. */
export const dove = ({ fur, pale, far, line }: Coat) => {
  // Both wings share this outline and differ in colour alone; the feather lines use `line` in
  // either.
  const wing = (colour: string) =>
    part(
      'M-36 -104C-84 -124 -110 -172 -104 -236C-88 -222 -72 -220 -52 -222C-34 -220 -20 -212 -10 -200C14 -184 28 -146 24 -108Z',
      colour,
      line,
    ) + stroke('M-92 -206C-70 -176 -40 -160 -8 -156M-80 -174C-56 -148 -30 -138 0 -134', line, 2.4, 0.5);
  // The far wing goes behind the body and the near one over it, so that its root hides the back.
  // The letter is placed at 134 -104, just under the tip of the beak at 134 -122, and must move
  // along with it.
  return [
    at(34, -2, wing(far), 16, 0.92),
    part(
      'M-146 -44C-128 -80 -84 -108 -34 -114C4 -118 30 -120 48 -136C66 -154 98 -152 106 -128C112 -92 74 -46 14 -42C-26 -40 -56 -52 -82 -44C-104 -36 -124 -36 -146 -44Z',
      fur,
      line,
    ),
    patch('M-60 -52C-20 -64 40 -60 92 -104C80 -68 50 -46 14 -44C-14 -42 -40 -50 -60 -52Z', pale, 0.9),
    wing(pale),
    part('M104 -134L134 -122L104 -116Z', '#f0a04a', '#8a4a10', 1.8),
    `<circle cx="86" cy="-130" r="5" fill="#26343a"/><circle cx="87.6" cy="-132" r="1.8" fill="#fff"/>`,
    at(
      134,
      -104,
      part('M-26 -16H26V18H-26Z', '#fbf3dc', '#8a6a3a') +
        stroke('M-26 -16L0 4L26 -16', '#8a6a3a', 2.4) +
        part('M0 -3a7 7 0 1 0 .1 0Z', '#d1463c', '#7a1712', 1.6),
      10,
    ),
  ].join('');
};

/** A mole that looks out of its hill. */
export const mole = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-76 -14C-92 -120 -62 -206 0 -206S92 -120 76 -14Z', fur, line),
    patch('M-44 -14C-50 -74 -28 -104 0 -104S50 -74 44 -14Z', pale, 0.85),
    mirrored(`<circle cx="30" cy="-158" r="9" fill="#26211f"/><circle cx="33" cy="-161" r="3" fill="#fff"/>`),
    part('M-40 -128C-40 -152 40 -152 40 -128C40 -106 20 -98 0 -98S-40 -106 -40 -128Z', pale, line),
    part('M-15 -138C-15 -152 15 -152 15 -138Q8 -126 0 -126T-15 -138Z', '#f08f86', '#8a2f2a', 1.8),
    stroke('M0 -126V-116M-12 -110Q0 -102 12 -110', line, 2.6),
    patch('M-7 -108H7V-94H-7Z', '#fff'),
    mirrored(
      part('M56 -62C86 -72 108 -52 104 -30C92 -20 64 -22 54 -34Z', '#f3b4a6', '#8a4a3c') +
        stroke('M98 -30L104 -18M84 -26L88 -14M70 -28L72 -16', '#8a4a3c', 3.4),
    ),
    part(
      'M-134 0C-124 -26 -84 -34 -52 -28C-20 -36 20 -36 52 -28C84 -34 124 -26 134 0Z',
      '#8a5a35',
      '#4a2c16',
    ),
    patch('M-98 -12a6 6 0 1 0 .1 0ZM-20 -18a7 7 0 1 0 .1 0ZM66 -14a6 6 0 1 0 .1 0Z', far, 0.6),
  ].join('');
