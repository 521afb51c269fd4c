/*
 * Draws lanterns, flowers, animals, boats, fruit and chests as SVG strings, coloured by a coat, or
 * by fixed tones in the case of the magpie. Some drawings are built from others: the lotus lantern
 * wraps the lotus, the river scene places that lantern three times, smaller and higher with
 * distance, and dove and magpie add their load to a shared bird. Both chests come from one
 * function. Symmetric things are drawn as one half and passed through mirrored. Later strings
 * cover earlier ones, and the lanterns need a gradient called glow in the SVG around them.
 */
import { mirrored } from '../svg';
import { at, bark, brass, type Coat, darkRed, gold, part, patch, red, stroke } from './body';

/** A paper lantern with its tassel, lit from within. */
export const lantern = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-136" r="112" fill="url(#glow)" opacity=".7"/>`,
    stroke('M0 -206V-242', brass, 6),
    part('M-34 -198C-116 -190 -116 -82 -34 -74H34C116 -82 116 -190 34 -198Z', fur, line),
    `<ellipse cy="-130" rx="52" ry="46" fill="${pale}" opacity=".75"/>`,
    stroke('M-34 -198C-74 -176 -74 -96 -34 -74M34 -198C74 -176 74 -96 34 -74M0 -198V-74', far, 4),
    part('M-40 -214H40L34 -194H-34ZM-34 -78H34L40 -58H-40Z', gold, brass),
    stroke('M0 -58V-40', brass, 4),
    part('M0 -46L10 -36L0 -26L-10 -36Z', '#6fc6a4', '#1f6b54', 1.8),
    stroke('M-6 -26L-10 0M0 -26V2M6 -26L10 0', fur, 5),
  ].join('');

/** A lantern of a palace: six panes of silk in a frame, with tassels at its corners. */
export const palaceLantern = ({ fur, pale, far, line }: Coat) => {
  // The tassel for the right corner alone; mirrored supplies the left one.
  const fringe = stroke('M82 -92V-76', gold, 4) + part('M74 -76H90L94 -36H70Z', red, darkRed, 1.8);
  // Three of the panes face the viewer. The middle one is fully pale, the left one is pale at half
  // strength and the right one keeps the colour of the body, so the light seems to come from the
  // left. Roof and base follow the panes and the frame lines, because they cover the ends of both.
  return [
    `<circle cy="-136" r="112" fill="url(#glow)" opacity=".7"/>`,
    stroke('M0 -220V-246', brass, 6),
    part('M-84 -168L-58 -188H58L84 -168V-104L58 -80H-58L-84 -104Z', fur, line),
    patch('M-34 -184H34V-84H-34Z', pale),
    patch('M-78 -164L-42 -180V-88L-78 -106Z', pale, 0.5),
    stroke('M-38 -188V-80M38 -188V-80M-84 -104H84M-84 -166H84', far, 6),
    part('M0 -128C-12 -140 -10 -156 0 -160C10 -156 12 -140 0 -128Z', '#ea7cac', '#7d2c50', 1.8),
    mirrored(part('M0 -126C6 -142 20 -148 28 -144C28 -130 14 -122 0 -126Z', '#f7a8c0', '#7d2c50', 1.8)),
    part('M-98 -170C-70 -180 -48 -200 -36 -220H36C48 -200 70 -180 98 -170Q0 -190 -98 -170Z', far, line),
    part('M-58 -80H58L40 -62H-40Z', far, line),
    mirrored(fringe),
    stroke('M0 -62V-46', gold, 4),
    part('M-10 -46H10L16 2H-16Z', red, darkRed, 1.8),
  ].join('');
};

/** A lotus in full bloom on its leaf. */
export const lotus = ({ fur, pale, far, line }: Coat) => {
  // The root of the petal is its origin, and turn and size both work from there, so all petals
  // meet at (0, -26) whatever their angle. The tip lies 154 above the root: at size 1.16 it
  // reaches about 179, or y -205.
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
  // Petals go from the back to the front, far, then fur, then pale, and the leaf lies under them
  // all. The slanted ones are given for the left side and mirrored; the two upright ones stand on
  // the axis, where a mirrored copy would only fall on the same place.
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

/**
 * The T commands continue a wave by reflecting the last control point. In the first line (-76, 4)
 * is reflected through (0, -2) to (76, -8), so a trough on the left becomes a crest on the right.
 * Moving one control point therefore bends both halves.
 */
const ripples = stroke('M-150 -14Q-76 4 0 -2T150 -14M-104 8Q-40 18 20 12T110 8', '#bfe6f0', 3, 0.6);
/**
 * The flame reaches from 40 above its origin to 26 below. The lotus lantern puts it at -116, so it
 * spans -156 to -90, and adds it after the flower, which makes it burn in front of the petals.
 */
const flame = (y: number) =>
  at(
    0,
    y,
    `<circle r="78" fill="url(#glow)"/>${part('M0 26C-24 20 -20 -8 0 -40C20 -8 24 20 0 26Z', '#ffc24a', '#b8620d', 1.8)}${patch('M0 22C-11 18 -9 2 0 -14C9 2 11 18 0 22Z', '#fff6d0')}`,
  );

/** A lotus of paper that carries a light down the river. */
export const lotusLantern = (coat: Coat) =>
  `<circle cy="-110" r="150" fill="url(#glow)" opacity=".6"/>${ripples}${at(0, -8, lotus(coat), 0, 0.9)}${flame(-116)}`;

/** Lotuses with their lights, one after the other down the river. */
export const riverLanterns = (coat: Coat) =>
  [
    at(-92, -128, lotusLantern(coat), 0, 0.42),
    at(84, -84, lotusLantern(coat), 0, 0.56),
    at(-40, 0, lotusLantern(coat), 0, 0.74),
  ].join('');

/** A snowman with a straw hat and a scarf. */
export const snowman = ({ fur, line }: Coat) => {
  // Draws a circle as path data, because part takes a path. An arc that ends where it starts draws
  // nothing, so the circle is made of two halves; the small rounds in other drawings here end .1
  // beside their start for the same reason. The path starts at the left end: ball(-66, 66) spans y
  // -132 to 0 and rests on the ground, while ball(-162, 46) ends at -116 and so sinks 16 into it.
  const ball = (y: number, radius: number) =>
    part(
      `M${-radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`,
      '#f6fbff',
      '#53708a',
    );
  // The right arm starts at x 62, right at the rim of the lower ball, which is about 59 wide to
  // each side at that height. A change to the radius of the ball would leave the arm loose or
  // buried.
  const twig = stroke('M62 -96L104 -132L124 -128M104 -132L106 -154', '#6b431a', 6);
  // The scarf must follow both balls, since it hides the line where they meet, and the hat must
  // follow the head to cover its crown.
  return [
    mirrored(twig),
    ball(-66, 66),
    ball(-162, 46),
    part('M-46 -128Q0 -104 46 -128L50 -110Q0 -84 -50 -110Z', fur, line),
    part('M18 -108L42 -112L50 -58L26 -54Z', fur, line),
    `<circle cx="-17" cy="-172" r="6" fill="#26343a"/><circle cx="17" cy="-172" r="6" fill="#26343a"/><circle cy="-76" r="6" fill="#26343a"/><circle cy="-48" r="6" fill="#26343a"/>`,
    part('M-2 -166L46 -154L-2 -150Z', '#f08a3c', '#8a3d10', 1.8),
    stroke('M-18 -144Q-4 -134 12 -140', '#26343a', 3),
    part('M-82 -190L-6 -252Q0 -256 6 -252L82 -190Q0 -168 -82 -190Z', '#e3bf72', brass),
    stroke('M-46 -186L-4 -248M46 -186L4 -248M0 -180V-250M-62 -206Q0 -190 62 -206', '#a9793a', 2, 0.7),
  ].join('');
};

/** A butterfly with open wings. */
export const butterfly = ({ fur, pale, far, line }: Coat) => {
  // The right pair of wings. The lower wing is painted after the upper one and overlaps it near
  // the body; the spots on the upper wing take the colour of the lower.
  const wing =
    part('M8 -116C24 -190 84 -238 138 -226C158 -190 132 -128 70 -108C48 -102 24 -106 8 -110Z', fur, line) +
    patch('M30 -126C46 -176 88 -208 122 -206C130 -180 108 -140 62 -124Z', pale, 0.75) +
    `<circle cx="108" cy="-190" r="9" fill="${far}"/><circle cx="88" cy="-160" r="7" fill="${far}"/>` +
    part('M8 -108C50 -112 106 -96 108 -54C102 -10 60 -2 40 -30C28 -50 14 -80 8 -98Z', far, line) +
    patch('M26 -94C56 -96 88 -80 88 -54C82 -30 60 -28 48 -46Z', pale, 0.55);
  // The body comes last, because the wings start at x 8 and it covers their roots.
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

/** A small bird on the wing. */
const bird = ({ fur, pale, far, line }: Coat) => {
  // The same outline serves both wings of the bird, and the colour tells the near one from the far
  // one.
  const wing = (colour: string) =>
    part(
      'M-36 -104C-84 -124 -110 -172 -104 -236C-88 -222 -72 -220 -52 -222C-34 -220 -20 -212 -10 -200C14 -184 28 -146 24 -108Z',
      colour,
      line,
    ) + stroke('M-92 -206C-70 -176 -40 -160 -8 -156M-80 -174C-56 -148 -30 -138 0 -134', line, 2.4, 0.5);
  // The far wing is shifted, turned by 16 and shrunk to 0.92, and it comes before the body; the
  // near wing follows the body and lies across it. The tip of the beak is at (134, -122). The
  // letter of the dove, placed at (134, -104), and the ribbon of the magpie, which starts at (130,
  // -118), are set to that point, so they have to move if the beak does.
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
  ].join('');
};

/** A dove with a letter in its beak. */
export const dove = (coat: Coat) =>
  bird(coat) +
  at(
    134,
    -104,
    part('M-26 -16H26V18H-26Z', '#fbf3dc', '#8a6a3a') +
      stroke('M-26 -16L0 4L26 -16', '#8a6a3a', 2.4) +
      part('M0 -3a7 7 0 1 0 .1 0Z', red, '#7a1712', 1.6),
    10,
  );

/** A magpie of the bridge over the river of stars. */
export const magpie = () =>
  [
    part('M-128 -46C-170 -30 -188 -6 -196 18C-160 10 -118 -14 -96 -42Z', '#2f6f9a', '#10181c'),
    stroke('M-120 -42Q-160 -16 -186 10', '#8fd0e0', 3, 0.7),
    bird({ fur: '#2b3a48', pale: '#fffaf0', far: '#2f6f9a', line: '#10181c' }),
    stroke('M130 -118C140 -96 120 -78 138 -56', red, 5),
    at(
      138,
      -40,
      part(
        'M0 22C-12 12 -26 4 -24 -10C-22 -24 -6 -24 0 -12C6 -24 22 -24 24 -10C26 4 12 12 0 22Z',
        red,
        darkRed,
      ),
      0,
      0.9,
    ),
  ].join('');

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
    part('M-134 0C-124 -26 -84 -34 -52 -28C-20 -36 20 -36 52 -28C84 -34 124 -26 134 0Z', '#8a5a35', bark),
    patch('M-98 -12a6 6 0 1 0 .1 0ZM-20 -18a7 7 0 1 0 .1 0ZM66 -14a6 6 0 1 0 .1 0Z', far, 0.6),
  ].join('');

/** A paper kite with its tail. */
export const kite = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M-34 -78C-70 -60 -60 -30 -96 -24C-120 -20 -116 0 -140 0', far, 4),
    part('M-72 -50L-92 -58L-88 -38L-108 -36L-90 -24L-66 -34Z', pale, line, 1.8),
    part('M-122 -20L-138 -30L-138 -8L-154 -2L-134 6L-116 -4Z', fur, line, 1.8),
    part('M102 -246L78 -110L-38 -74L-46 -186Z', fur, line),
    patch('M102 -246L6 -140L-46 -186Z', pale, 0.85),
    patch('M102 -246L78 -110L6 -140Z', far, 0.5),
    stroke('M102 -246L-38 -74M-46 -186L78 -110', '#6b431a', 4),
    `<circle cx="14" cy="-148" r="15" fill="#f7cf63" stroke="${line}" stroke-width="2.4"/>`,
  ].join('');

/** The full moon over clouds, with the rabbit that lives in it. */
export const fullMoon = ({ fur, pale, far }: Coat) =>
  [
    `<circle cy="-128" r="118" fill="${pale}" opacity=".25"/><circle cy="-128" r="98" fill="${pale}" stroke="${fur}" stroke-width="4"/>`,
    patch(
      'M-60 -176a16 12 0 1 0 .1 0ZM52 -196a20 14 0 1 0 .1 0ZM66 -122a11 9 0 1 0 .1 0ZM-70 -106a12 9 0 1 0 .1 0Z',
      fur,
      0.45,
    ),
    patch(
      'M-26 -66C-40 -92 -24 -122 2 -122C0 -138 2 -164 -8 -180C6 -182 14 -160 16 -142C20 -160 30 -178 42 -172C42 -158 34 -144 30 -134C44 -130 48 -114 36 -104C44 -88 38 -72 32 -66Z',
      far,
      0.55,
    ),
    part(
      'M-140 -22C-136 -52 -100 -52 -92 -40C-82 -66 -36 -66 -28 -42C-12 -56 16 -50 16 -30C34 -36 44 -22 36 -12C20 0 -124 2 -140 -22Z',
      '#f4f8fb',
      '#7d96a8',
    ),
    part(
      'M24 -12C28 -36 58 -36 64 -26C74 -46 108 -44 112 -24C130 -26 136 -6 118 0H36C28 -2 24 -6 24 -12Z',
      '#dfeaf2',
      '#7d96a8',
    ),
  ].join('');

/** A dragon boat under way, with its drummer and crew. */
export const dragonBoat = ({ fur, pale, far, line }: Coat) => {
  // Everything is measured from x. The rower at -84 holds a paddle from (-84, -82) to (-114, -16),
  // and as a body is 30 wide and the seats are 44 apart, 14 stays free between two. The function
  // goes straight to map, which also passes the index, so a second parameter would receive that
  // number without any warning.
  const rower = (x: number) =>
    stroke(`M${x} -82L${x - 30} -16`, '#8a5a2c', 6) +
    part(`M${x - 15} -62C${x - 15} -94 ${x + 15} -94 ${x + 15} -62Z`, '#3f8f78', '#173f36') +
    `<circle cx="${x}" cy="-104" r="14" fill="#f6dcc4" stroke="#cf9b7e" stroke-width="2"/>` +
    patch(
      `M${x - 15} -106C${x - 15} -124 ${x + 15} -124 ${x + 15} -106Q${x} -114 ${x - 15} -106Z`,
      '#26343a',
    );
  // The hull follows the crew, so the lower part of the paddles disappears behind it. The head is
  // laid over the raised bow, and the waves come last to cover the bottom edge of the hull.
  return [
    part('M-160 -62C-176 -92 -166 -116 -146 -124C-148 -104 -136 -88 -120 -80Z', gold, line),
    ...[-84, -40, 4, 48].map(rower),
    part(
      'M-158 -66Q0 -44 96 -66C122 -76 112 -120 122 -148L154 -136C152 -96 150 -60 112 -30Q80 -12 -60 -14C-120 -16 -150 -40 -158 -66Z',
      fur,
      line,
    ),
    stroke('M-140 -52Q0 -30 110 -52', pale, 6),
    stroke(
      'M-110 -34q10 12 20 0M-76 -30q10 12 20 0M-42 -28q10 12 20 0M-8 -28q10 12 20 0M26 -28q10 12 20 0M60 -32q10 12 20 0',
      far,
      3,
    ),
    part(
      'M112 -128L98 -152L112 -150L108 -174L126 -164L134 -188L146 -168C166 -174 186 -158 192 -142C196 -130 178 -122 160 -124L150 -112Z',
      gold,
      line,
    ),
    stroke('M186 -138Q172 -134 162 -138', line, 2.4),
    `<circle cx="150" cy="-150" r="5.4" fill="#26343a"/><circle cx="151.6" cy="-152" r="1.8" fill="#fff"/>`,
    part(
      'M-176 -6Q-150 -26 -124 -10Q-98 -26 -72 -10Q-46 -26 -20 -10Q6 -26 32 -10Q58 -26 84 -10Q110 -26 136 -10Q160 -24 180 -6L170 4H-166Z',
      '#8fd0e0',
      '#2f7f96',
    ),
  ].join('');
};

/** A melon that nobody has cut yet. */
export const wholeMelon = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M4 -200C0 -226 20 -230 22 -246C24 -260 46 -256 42 -242', '#5a7a34', 8),
    part('M0 -204C74 -204 112 -158 112 -102S74 0 0 0S-112 -46 -112 -102S-74 -204 0 -204Z', fur, line),
    stroke(
      'M0 -200L-7 -166L6 -134L-7 -102L6 -70L-7 -38L0 -4M-16 -200L-48 -164L-46 -132L-62 -102L-46 -72L-48 -40L-16 -4M16 -200L48 -164L46 -132L62 -102L46 -72L48 -40L16 -4M-40 -194L-84 -154L-86 -128L-100 -102L-86 -76L-84 -50L-40 -10M40 -194L84 -154L86 -128L100 -102L86 -76L84 -50L40 -10',
      far,
      10,
    ),
    patch(
      'M-84 -128C-76 -162 -52 -184 -26 -188C-50 -172 -66 -152 -70 -126C-72 -118 -86 -118 -84 -128Z',
      pale,
      0.7,
    ),
  ].join('');

/** A melon beside the slice that was cut from it. */
export const watermelon = ({ fur, far, line }: Coat) =>
  [
    part('M-46 -178C34 -178 78 -136 78 -88S34 0 -46 0S-158 -40 -158 -88S-126 -178 -46 -178Z', fur, line),
    stroke(
      'M-46 -176C-86 -140 -86 -40 -46 -2M-84 -170C-142 -130 -142 -46 -84 -8M-8 -172C34 -132 34 -44 -8 -4M30 -156C68 -118 68 -58 30 -22',
      far,
      9,
    ),
    stroke('M-46 -176C-50 -198 -30 -198 -28 -212', '#5a7a34', 6),
    part('M-16 -62C-6 -2 52 12 100 0C140 -10 164 -44 160 -84Z', '#3f8a4c', '#1d4a28'),
    part('M-4 -64C8 -14 56 -2 98 -12C130 -20 150 -48 148 -80Z', '#f2f0d8', '#8aa86a', 1.6),
    part('M6 -65C18 -24 58 -12 94 -21C124 -28 140 -52 138 -78Z', '#ee5a52', '#a32a2a', 1.8),
    patch(
      'M40 -46l6 9l4 -10ZM70 -36l5 10l5 -10ZM98 -42l5 10l5 -10ZM72 -58l5 10l5 -10ZM116 -60l5 9l4 -10Z',
      '#2a1a18',
    ),
  ].join('');

/** Maple leaves in autumn. */
export const maple = ({ fur, pale, far, line }: Coat) => {
  // The origin is where the stem meets the blade: the stem runs 44 down and the blade 156 up, so a
  // leaf tilts about that point. The stem comes first, and the blade covers its upper end.
  const leaf = (colour: string) =>
    stroke('M0 0V44', line, 6) +
    part(
      'M0 8L-34 16L-30 2L-76 -10L-60 -26L-98 -62L-68 -64L-62 -84L-34 -62L-42 -122L-20 -112L0 -156L20 -112L42 -122L34 -62L62 -84L68 -64L98 -62L60 -26L76 -10L30 2L34 16Z',
      colour,
      line,
    ) +
    stroke('M0 6V-130M0 -10L-62 -50M0 -10L62 -50M0 4L-50 -8M0 4L50 -8', pale, 3, 0.8);
  // The smaller leaf lies behind, tilted to the left, and the larger one in front leans to the
  // right.
  return at(-46, -52, leaf(far), -28, 0.82) + at(38, -66, leaf(fur), 14, 1.06);
};

/** A cauldron on three legs over its fire. */
export const cauldron = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M0 0C-34 0 -46 -18 -36 -38C-32 -28 -26 -28 -24 -34C-28 -54 -8 -58 -8 -76C10 -66 12 -54 12 -44C18 -46 20 -52 20 -58C38 -38 46 0 0 0Z',
      '#ff9a3c',
      '#a3401a',
    ),
    patch('M0 -3C-16 -3 -18 -18 -8 -30C-4 -24 0 -26 2 -36C16 -24 18 -3 0 -3Z', '#ffe28a'),
    mirrored(part('M-84 -92L-98 0H-70L-52 -76Z', far, line)),
    mirrored(part('M-76 -182V-226H-42V-182H-54V-212H-64V-182Z', fur, line)),
    part('M-102 -168C-110 -92 -62 -58 0 -58S110 -92 102 -168Z', fur, line),
    patch('M-92 -130C-84 -88 -48 -70 0 -68C-40 -80 -66 -104 -70 -136Z', pale, 0.5),
    part('M-114 -186H114V-162H-114Z', far, line),
    stroke('M-104 -174H104', pale, 4, 0.8),
    stroke('M-64 -132h18v-14h-10v8M-18 -128h18v-14h-10v8M28 -132h18v-14h-10v8', pale, 4.4),
    part('M-20 -116H20L14 -100H-14Z', gold, brass),
    `<circle cy="-88" r="13" fill="none" stroke="#7a4a12" stroke-width="8"/><circle cy="-88" r="13" fill="none" stroke="#f0c04e" stroke-width="4.4"/>`,
  ].join('');

/** Two swords that cross. */
export const swords = ({ fur, pale, far, line }: Coat) => {
  // The sword is drawn upright and turned by 42 degrees about (0, -124). As that point is on the
  // axis x 0, the mirrored sword passes through it as well, and there they cross. With another x
  // the crossing would slide up or down.
  const sword = at(
    0,
    -124,
    part('M-10 52V-112L0 -138L10 -112V52Z', '#e9f1f2', '#4b6068') +
      patch('M0 -136L10 -112V52H0Z', '#a9bec4', 0.8) +
      part('M-36 50Q0 66 36 50L32 70Q0 80 -32 70Z', gold, brass) +
      part('M-8 72H8V112H-8Z', fur, line) +
      stroke('M-8 82L8 90M-8 94L8 102', pale, 3) +
      `<circle cy="118" r="10" fill="#f0c04e" stroke="#7a4a12" stroke-width="2.4"/>` +
      stroke('M0 128Q10 140 2 152M2 128Q18 136 14 150', far, 4),
    42,
  );
  // The flip carries the shaded half of the blade with it, so on both swords the shade faces down
  // and outward.
  return mirrored(sword);
};

/** A chest with fittings of gold; an open one shows what it holds. */
const chest =
  (isOpen: boolean) =>
  ({ fur, pale, far, line }: Coat) => {
    // The coins lie in two heights: those with an even index are centred at -102, those with an
    // odd one at -116. The square hole is 12 wide and starts 6 to the left of and 6 above the
    // centre, hence -108 in its y; both numbers have to change together. The closed lid takes the
    // fur colour and carries bands at x 66 on either side, which go on over the front of the
    // chest.
    const lid = isOpen
      ? part('M-116 -96L-98 -176Q0 -206 98 -176L116 -96Z', far, line) +
        patch('M-96 -104L-84 -164Q0 -188 84 -164L96 -104Z', '#3a2016', 0.75) +
        `<ellipse cy="-112" rx="120" ry="70" fill="#ffe9a8" opacity=".4"/>` +
        [-78, -44, -8, 30, 66]
          .map(
            (x, index) =>
              `<circle cx="${x}" cy="${-102 - (index % 2) * 14}" r="21" fill="#f7cf63" stroke="#8a5a12" stroke-width="2.4"/><rect x="${x - 6}" y="${-108 - (index % 2) * 14}" width="12" height="12" fill="#8a5a12"/>`,
          )
          .join('') +
        part('M-24 -126L-8 -148H16L32 -126L4 -100Z', '#7fe0d0', '#1f6b64')
      : part('M-118 -92V-120Q-114 -172 -60 -174H60Q114 -172 118 -120V-92Z', fur, line) +
        stroke('M-66 -172V-92M66 -172V-92', gold, 15);
    // The lid, with any treasure, comes first, so that the front, which starts at -96, hides the
    // lower part of the coins. The front bands begin at -94 and overlap those of the closed lid,
    // which end at -92, and the gold bar along the rim covers the joint. The lock spans -108 to
    // -50 across that rim and must follow it.
    return [
      lid,
      part('M-118 -96H118L110 0H-110Z', fur, line),
      patch('M-112 -20H112L110 0H-110Z', far, 0.6),
      stroke('M-66 -94L-62 -2M66 -94L62 -2', gold, 15),
      stroke('M-117 -92H117', gold, 11),
      stroke('M-104 -62H104M-102 -34H102', pale, 2, 0.4),
      part('M-24 -108H24V-72Q22 -54 0 -50Q-22 -54 -24 -72Z', '#f7cf63', brass),
      patch('M0 -92a8 8 0 0 1 5 14L8 -62H-8L-5 -78A8 8 0 0 1 0 -92Z', '#5a3410'),
    ].join('');
  };

/**
 * Both exports are functions that still wait for a coat. The flag is fixed here, and the lid is
 * chosen by it at each drawing, so the two chests share the same front, bands and lock.
 */
export const closedChest = chest(false);
export const openChest = chest(true);
