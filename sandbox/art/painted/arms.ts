/*
 * Turns a coat of colours into the SVG of one weapon, returned as a string for a caller to put
 * into a drawing. Most exports draw upright and hand the result to slanting, which turns it by 40
 * degrees about (0, -134): a tip at (0, -270) comes to about (87, -238). Most swords go through
 * sword, pole arms start from shaft, whose second number is the height where the pole ends. Later
 * pieces of a string cover earlier ones, so the order of the pieces matters. No state is kept, but
 * the ids glow, edge and swell must be defined in the document that shows the result.
 */
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import { at, brass, type Coat, cloud, coatOf, darkRed, gold, part, patch, red, stroke } from './body';

/** Arms with a name of their own. They hang slanting in the air, with the power that is in them around them. */

const steel = '#dfe8ea';

/** What is drawn upright, from its foot at 0 to its tip at -270, leans to the right. */
const slanting = (drawing: string) => at(0, -134, at(0, 134, drawing), 40);

/**
 * Reaches from -296 to -24, a little past the usual tip. It comes first wherever it is used, since
 * it would otherwise veil the weapon, and inside slanting it leans along.
 */
const aura = '<ellipse cy="-160" rx="84" ry="136" fill="url(#glow)" opacity=".7"/>';

/**
 * Starts at -4, under the pommel that hilt draws around -6, so the loose end of the cord is hidden
 * once the hilt is painted over it.
 */
const tassel = `${stroke('M0 -4C-16 8 -30 -4 -34 14', red, 4)}${part('M-42 12H-27L-24 44H-46Z', red, darkRed, 1.8)}`;

/** What a sword is held by, with a guard like clouds. */
const hilt = ({ far }: Pick<Coat, 'far'>) =>
  [
    part('M-8 -66H8V-12H-8Z', darkRed, '#33221a'),
    stroke('M-8 -24L8 -32M-8 -36L8 -44M-8 -48L8 -56', gold, 2.4),
    part('M-46 -84C-48 -66 -26 -58 0 -58S48 -66 46 -84C34 -72 22 -82 0 -82S-34 -72 -46 -84Z', gold, brass),
    `<circle cy="-70" r="7" fill="${far}" stroke="${brass}" stroke-width="2"/><circle cy="-6" r="10" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
  ].join('');

/** A sword whose blade widens by so much in its middle. */
function bare({ pale, far, line }: Coat, width: number, belly = 0): string {
  // The right edge without a starting point: the pen must already stand at (width, -72). Because
  // belly only moves the control points, the blade widens by three quarters of it: width 16 and
  // belly 4 give 19 in the middle, not 20. A negative belly makes a waist.
  const side = `C${width + belly} -130 ${width + belly} -180 ${width} -226L0 -270`;
  // Goes up the right edge and back down the left with the same control points in reverse, which
  // keeps both halves alike. The flat end at -72 lies under the guard, so the hilt has to be
  // painted last.
  const blade = `M${width} -72${side}L${-width} -226C${-width - belly} -180 ${-width - belly} -130 ${-width} -72Z`;
  return [
    part(blade, mix(pale, steel, 0.4), line),
    patch(`M${width} -72${side}V-72Z`, far, 0.5),
    stroke('M0 -262V-76', line, 1.8, 0.6),
    stroke(`M${-width * 0.55} -216V-84`, '#fff', 3, 0.8),
    hilt({ far }),
  ].join('');
}

/**
 * The tassel goes below the sword. Without a belly, undefined reaches bare and its default of 0
 * gives straight edges. The altar sword calls bare directly, as it stands on its head and a tassel
 * would rise from it.
 */
const sword = (coat: Coat, width: number, belly?: number) => tassel + bare(coat, width, belly);

export const frostSword = (coat: Coat) => {
  // Scaling also changes the line: a flake of size 0.7 has strokes 2.8 wide instead of 4.
  const flake = (x: number, y: number, size: number) =>
    at(x, y, stroke('M0 -16V16M-14 -8L14 8M-14 8L14 -8', '#fff', 4), 0, size);
  // Begins at x = 14, just outside the blade's half width of 13, so the ice seems to grow from its
  // edge. A wider blade would cover its root.
  const shard = part('M14 -78L34 -128L30 -84ZM28 -78L56 -104L42 -74Z', '#eefbff', coat.line, 1.8);
  return slanting(
    aura +
      mirrored(shard) +
      sword(coat, 13) +
      flake(-46, -150, 1) +
      flake(44, -196, 1.2) +
      flake(-34, -232, 0.7),
  );
};

export const flameSword = (coat: Coat) => {
  // The path has its foot at 0 and is moved to -76 before it is scaled, so flames of any size
  // share one foot at the guard and differ only in how far they reach.
  const flames = (size: number, colour: string) =>
    at(
      0,
      -76,
      patch(
        'M-34 0C-66 -40 -34 -64 -52 -96C-30 -92 -24 -76 -24 -68C-18 -104 -44 -124 -24 -164C-18 -140 -4 -136 0 -152C10 -130 20 -150 18 -176C44 -140 22 -112 28 -84C40 -88 42 -100 40 -110C64 -74 54 -30 34 0Z',
        colour,
      ),
      0,
      size,
    );
  // From large to small, as each flame would hide a smaller one painted before it. The tallest
  // ends near -263, so the tip of the sword at -270 still stands out.
  return slanting(
    aura + flames(1.06, coat.fur) + flames(0.84, '#ff9a3c') + flames(0.6, '#ffd98a') + sword(coat, 16, 4),
  );
};

export const thunderSword = (coat: Coat) => {
  // Two separate bolts in one path, deliberately uneven, so they are written out for both sides.
  const bolts =
    'M-52 -92L-26 -126L-44 -134L-16 -178L-36 -184L-12 -232M54 -108L26 -140L46 -150L18 -190L38 -200L20 -240';
  // The same path twice: a wide, half transparent line in the coat's colour, then a thin white one
  // on it, which reads as a glow around a bright core.
  return slanting(aura + sword(coat, 12, 3) + stroke(bolts, coat.fur, 10, 0.5) + stroke(bolts, '#fff', 3.6));
};

export const waveSword = (coat: Coat) => {
  const { fur, pale, line } = coat;
  const wave =
    'M-70 -92C-48 -150 20 -150 26 -112C28 -92 2 -88 0 -106C-18 -100 -2 -72 28 -76C62 -82 60 -134 76 -146C84 -96 62 -52 4 -50C-34 -48 -60 -64 -70 -92Z';
  // The wave comes after the sword and so wraps around its front; the 0 before 0.86 is the turn,
  // needed to reach the size. Drops shrink with their place in the list, with radii 7, 6, 5 and 4,
  // so an eighth one would have radius 0 and vanish.
  return slanting(
    aura +
      sword(coat, 15, 5) +
      at(
        0,
        -8,
        part(wave, fur, line) +
          stroke('M-56 -92C-36 -130 8 -134 14 -112M66 -118C60 -80 36 -62 0 -62', pale, 4),
        0,
        0.86,
      ) +
      [
        [-40, -158],
        [-24, -180],
        [44, -170],
        [36, -196],
      ]
        .map(
          ([x, y], index) =>
            `<circle cx="${x}" cy="${y}" r="${7 - index}" fill="#fff" stroke="${line}" stroke-width="1.4"/>`,
        )
        .join(''),
  );
};

export const starSword = (coat: Coat) => {
  // Turned by -40 to undo the lean that slanting adds, so the points of the star stay upright.
  // Both angles have to change together.
  const star = (x: number, y: number, size: number) =>
    at(x, y, patch('M0 -34L6 -6L34 0L6 6L0 34L-6 6L-34 0L-6 -6Z', '#fff8dc'), -40, size);
  return slanting(
    `${aura}${sword(coat, 14)}<circle cy="-236" r="54" fill="url(#glow)"/>${star(0, -236, 1.3)}${star(42, -164, 0.5)}${star(-44, -128, 0.6)}`,
  );
};

/** The sword of the first emperor: sun and moon are cut into its wide blade. */
export const emperorSword = (coat: Coat) =>
  slanting(
    `${aura}${sword(coat, 24, -3)}<circle cy="-196" r="12" fill="${gold}" stroke="${brass}" stroke-width="2"/>${patch('M4 -166a13 13 0 1 0 8 20a15 15 0 0 1 -8 -20Z', gold)}${stroke('M-10 -122L0 -130L10 -122M-10 -108L0 -116L10 -108', brass, 3)}${mirrored(part('M40 -84C62 -88 66 -112 52 -122C54 -108 44 -100 30 -92Z', gold, brass))}`,
  );

/** A sword with signs that shine along its blade. */
export const runeSword = (coat: Coat) =>
  slanting(
    aura +
      sword(coat, 19, 2) +
      stroke(
        'M-7 -214H7M0 -222V-204M-7 -184L0 -194L7 -184M0 -194V-174M-7 -160H7M-7 -152H7M-6 -134L6 -122M6 -134L-6 -122M0 -106V-92M-7 -99H7',
        coat.line,
        7,
        0.35,
      ) +
      stroke(
        'M-7 -214H7M0 -222V-204M-7 -184L0 -194L7 -184M0 -194V-174M-7 -160H7M-7 -152H7M-6 -134L6 -122M6 -134L-6 -122M0 -106V-92M-7 -99H7',
        '#fff8dc',
        3.4,
      ),
  );

/** A long shaft with its collar, under a head. */
const shaft = ({ far }: Coat, top = -190) =>
  [
    part(`M-7 0V${top}H7V0Z`, mix(far, '#5a2a1a', 0.6), '#33221a'),
    part('M-9 4L0 22L9 4ZM-10 -12H10V4H-10Z', gold, brass),
    stroke('M-7 -66L7 -74M-7 -78L7 -86M-7 -90L7 -98', gold, 2.6),
    part(`M-12 ${top}H12V${top + 18}H-12Z`, gold, brass),
  ].join('');

/** Red hair under a spearhead. */
const plume = (y: number) =>
  part(
    `M-10 ${y}H10C30 ${y + 14} 34 ${y + 40} 26 ${y + 56}L14 ${y + 46}L4 ${y + 60}L-8 ${y + 46}L-20 ${y + 56}C-34 ${y + 40} -30 ${y + 14} -10 ${y}Z`,
    red,
    darkRed,
  );

export const battleAxe = (coat: Coat) => {
  const { fur, pale, line } = coat;
  // Only the right blade, starting at x = 8. Its inner end lies under the gold socket, which
  // reaches to 16.
  const wing =
    part('M8 -236C38 -232 62 -250 86 -274C116 -226 114 -162 84 -116C62 -146 38 -164 8 -168Z', fur, line) +
    patch('M86 -274C116 -226 114 -162 84 -116L76 -126C98 -166 100 -222 78 -266Z', '#f6fbff') +
    stroke('M22 -220C44 -220 54 -214 58 -198S46 -178 22 -184', pale, 4);
  // The pole runs up to -250, where the steel spike begins. The socket has to follow the blades,
  // as it covers the place where they meet the pole.
  return slanting(
    `${aura}${shaft(coat, -250)}${mirrored(wing)}${part('M-16 -244H16V-160H-16Z', gold, brass)}<circle cy="-202" r="11" fill="${red}" stroke="${brass}" stroke-width="2.4"/>${part('M-10 -250L0 -280L10 -250Z', steel, line)}`,
  );
};

export const moonHalberd = (coat: Coat) => {
  const { fur, pale, line } = coat;
  const crescent =
    part(
      'M10 -196H26C30 -214 44 -232 66 -240C54 -214 56 -172 74 -144C48 -148 30 -164 26 -180H10Z',
      fur,
      line,
    ) + stroke('M58 -230C46 -206 48 -176 62 -152', '#f6fbff', 4);
  // The hair starts at -172, exactly where the collar of a pole with the default top of -190 ends.
  // The gold band comes last and hides the joints of crescent, point and pole.
  return slanting(
    aura +
      shaft(coat) +
      plume(-172) +
      mirrored(crescent) +
      part('M-16 -194L-13 -232L0 -282L13 -232L16 -194Z', pale, line) +
      patch('M0 -282L13 -232L16 -194H0Z', fur, 0.7) +
      part('M-18 -200H18V-176H-18Z', gold, brass),
  );
};

/** A drawn bow whose arrow burns like the sun. */
export const sunBow = ({ fur, pale, far, line }: Coat) => {
  const limb = 'M0 -62C40 -72 46 -108 16 -134C10 -140 4 -134 8 -128C22 -106 10 -88 -10 -84Z';
  // The upper half of the bow, drawn around the middle of the grip at y = 0. That lets a scale of
  // (1 -1) turn it into the lower half.
  const arm =
    part(limb, fur, line) +
    stroke('M10 -72C30 -84 32 -104 18 -122', pale, 4) +
    part('M-2 -62H18V-46H-2Z', gold, brass);
  // Does not use slanting, because the bow is drawn around its own middle and not up from a foot.
  // The arrow points along x, and the turn of -38 lifts its head to the upper right. The string
  // comes before the arrow, so the arrow lies across it.
  return at(
    -10,
    -132,
    [
      `<circle cx="112" r="60" fill="url(#glow)"/>`,
      stroke('M12 -132L-72 0L12 132', '#fff8dc', 3),
      arm,
      `<g transform="scale(1 -1)">${arm}</g>`,
      part('M0 -50H16V50H0Z', darkRed, '#33221a'),
      part('M-76 -3.5H92V3.5H-76Z', '#e8c48c', brass, 1.8),
      part('M-82 0L-94 -14H-62L-50 0L-62 14H-94Z', red, darkRed, 1.8),
      patch(
        'M84 -20C60 -14 52 -4 34 0C52 4 60 14 84 20C110 22 122 12 144 0C122 -12 110 -22 84 -20Z',
        '#ff9a3c',
        0.85,
      ),
      part('M84 -12L126 0L84 12L92 0Z', '#fff1b0', far),
    ].join(''),
    -38,
  );
};

export const thunderHammer = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const face = part('M58 -268L84 -260V-170L58 -162Z', gold, brass);
  // The pole ends at -176 inside the block, whose lower edge is at -168. Of the collar's 18 units
  // the block hides the upper 8 and leaves 10 in view as a ring below it.
  return slanting(
    [
      aura,
      shaft(coat, -176),
      part('M-60 -262H60V-168H-60Z', fur, line),
      patch('M-56 -258H56V-238H-56Z', pale, 0.8),
      patch('M-56 -186H56V-172H-56Z', far),
      mirrored(face),
      part('M8 -252L-24 -208H-4L-12 -176L24 -222H2Z', '#fff1b0', line),
    ].join(''),
  );
};

export const crescentGlaive = (coat: Coat) => {
  const { fur, pale, line } = coat;
  // The hair starts at -140, within the collar from -150 to -132, and falls over its lower part.
  // The gold mount follows the blade to cover its cut end.
  return slanting(
    [
      aura,
      shaft(coat, -150),
      plume(-140),
      part(
        'M-16 -150C-30 -178 -24 -196 -14 -208L-34 -216L-10 -226C-8 -250 12 -276 40 -288C66 -244 62 -186 18 -150Z',
        pale,
        line,
      ),
      patch('M40 -288C66 -244 62 -186 18 -150L6 -152C44 -186 50 -236 32 -284Z', '#fff'),
      stroke('M-6 -168C-10 -196 2 -230 22 -250', fur, 6),
      part('M-22 -160C-24 -142 24 -142 22 -160C10 -168 -10 -168 -22 -160Z', gold, brass),
      `<circle cy="-153" r="6" fill="${red}"/>`,
    ].join(''),
  );
};

export const plumedSpear = (coat: Coat) => {
  const { fur, pale, line } = coat;
  return slanting(
    [
      aura,
      shaft(coat),
      plume(-186),
      part('M-10 -186L-22 -222L0 -290L22 -222L10 -186Z', pale, line),
      patch('M0 -290L22 -222L10 -186H0Z', fur, 0.75),
      stroke('M0 -276V-192', line, 1.8, 0.6),
      mirrored(part('M8 -196C28 -196 40 -210 38 -226C30 -214 20 -210 12 -208Z', gold, brass)),
      part('M-14 -196H14V-180H-14Z', gold, brass),
    ].join(''),
  );
};

/** A sword that waits in a block of stone for whoever is worthy. */
export const altarSword = (coat: Coat) => {
  const { fur, pale } = coat;
  const [stone, edge] = ['#8d9aa4', '#2b3640'];
  // Turned by 180 and scaled by 0.84 from -262, the tip at -270 lands near -35. The block begins
  // at -58 and is painted later, so the last 23 units seem to be stuck in the stone.
  return [
    aura,
    at(0, -262, bare(coat, 17, 2), 180, 0.84),
    part('M-58 -58H58L72 -30H-72Z', '#b4c0c8', edge),
    patch('M-14 -52H14L10 -44H-10Z', edge),
    part('M-72 -30H72V-4H-72Z', stone, edge),
    part('M-112 -10H112L120 6H-120Z', '#b4c0c8', edge),
    stroke('M-50 -17H-22M-8 -17H8M22 -17H50', fur, 5),
    stroke('M-84 -60C-104 -100 -96 -150 -70 -184M84 -60C104 -100 96 -150 70 -184', pale, 4, 0.5),
  ].join('');
};

/** A sword and a glaive, crossed. */
export const crossedArms = (coat: Coat) => `${flipped(emperorSword(coatOf('gold')))}${crescentGlaive(coat)}`;

/** A sword that flies over clouds. */
export const flyingSword = (coat: Coat) =>
  [
    stroke('M-150 -60L-60 -98M-138 -104L-72 -130M-120 -28L-30 -62', coat.pale, 5, 0.6),
    at(-104, -66, sword(coat, 15, 2), 66),
    cloud(-56, 0, 1, '#f4f8fb'),
    cloud(70, -12, 0.7, '#dbe6f4'),
  ].join('');

/** A sword as disciples wear it. */
export const plainSword = (coat: Coat) => slanting(aura + sword(coat, 15));

/** The spears of a house of soldiers. */
export const spears = (coat: Coat) => {
  const spear =
    shaft(coat, -190) +
    plume(-186) +
    part('M-10 -186L-20 -220L0 -276L20 -220L10 -186Z', coat.pale, coat.line);
  // Both outer spears turn about their feet and spread like a fan. The upright one comes last and
  // is larger, so it stands in front.
  return at(-22, -18, spear, -26, 0.84) + at(22, -18, spear, 26, 0.84) + at(0, -8, spear, 0, 0.92);
};

/** A sword that broke; its tip still hangs over the stump. */
export const brokenSword = (coat: Coat) => {
  const { pale, far, line } = coat;
  // The break, from right to left, continuing from (15, -146). The loose tip repeats these points
  // 20 units higher, so that the two edges match; change both together.
  const edge = 'L6 -158L-2 -146L-8 -164L-15 -152';
  // The blade is in two pieces, so bare cannot draw it, and tassel, stump and hilt are put
  // together here in the order that sword gives them.
  return slanting(
    [
      aura,
      tassel,
      part(`M15 -72V-146${edge}V-72Z`, mix(pale, steel, 0.4), line),
      patch('M15 -72V-146L6 -158L0 -150V-72Z', far, 0.5),
      hilt(coat),
      at(
        4,
        -4,
        part('M15 -166L6 -178L-2 -166L-8 -184L-15 -172V-226L0 -270L15 -226Z', mix(pale, steel, 0.4), line),
        4,
      ),
      part('M-38 -164L-26 -178L-22 -160ZM44 -150L54 -160L56 -142Z', pale, line, 1.8),
    ].join(''),
  );
};
