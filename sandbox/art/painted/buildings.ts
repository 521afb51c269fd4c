/*
 * Turns a coat of colours into the SVG of a building or landmark, returned as one string. Most
 * drawings are centred on x = 0 with the ground at y = 0, and heights are negative, so a storey is
 * placed by the height of its foot. Houses are stacked from steps, halls and roof, while rocks,
 * tents and the like are paths of their own. Pieces are joined from back to front, because later
 * ones cover earlier ones. Some exports contain others: a change to templeGate also shows in
 * heavenGate, and one to mineWagon in mine.
 */
import { brush, mirrored } from '../svg';
import { at, brass, type Coat, cloud, darkGreen, gold, green, part, patch, stroke } from './body';
import { edge, lit, roof, timber, wall } from './towers';

/**
 * The same for every coat, as are the walls and timber from the towers; the coat mostly colours
 * roofs, cloth and rock.
 */
const stone = '#b9b5a4';
const darkStone = '#77786f';

/**
 * Always 16 high and 12 narrower on each side at the top, which is why what stands on it starts at
 * -16. The groove lies halfway up, where the slope has come in by 6: a reach of 130 gives 124
 * there and 118 at the top.
 */
const steps = (reach: number) =>
  part(`M${-reach} 0L${-reach + 12} -16H${reach - 12}L${reach} 0Z`, stone, edge) +
  stroke(`M${-reach + 6} -8H${reach - 6}`, darkStone, 2);

/** Walls between columns, with a door in the middle. */
const halls = (half: number, foot: number, height: number) =>
  part(`M${-half} ${foot}V${foot - height}H${half}V${foot}Z`, wall, edge) +
  patch(`M-20 ${foot}V${foot - height + 14}H20V${foot}Z`, lit) +
  stroke(`M0 ${foot}V${foot - height + 14}M-20 ${foot - height + 14}H20`, timber, 3) +
  [1, 0.6, 0.28]
    .map((at) => mirrored(stroke(`M${half * at} ${foot}V${foot - height}`, '#b5412f', 7)))
    .join('');

/**
 * Built from the ground up, so that the foot of each storey lies over the roof below it. The lower
 * walls start at -16 on the steps and are 62 high, which ends them at -78; their roof gets -76, so
 * the two overlap by 2 and no gap shows. The upper pair does the same with -148 and -146. Whoever
 * changes the height of a storey has to move everything above it.
 */
export const hall = ({ fur, line }: Coat) =>
  steps(130) +
  halls(94, -16, 62) +
  roof(-76, 134, 46, fur, line) +
  halls(56, -118, 30) +
  roof(-146, 88, 42, fur, line) +
  mirrored(stroke('M40 -188Q52 -200 46 -208', gold, 6));

/** The gate of a town: a wall with a pavilion on it. */
export const cityGate = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-126 0L-114 -100H114L126 0Z', pale, edge),
    stroke(
      'M-118 -72H-52M52 -72H118M-122 -42H-44M44 -42H122M-100 -72V-42M-74 -42V-12M100 -72V-42M74 -42V-12M-88 -100V-72M88 -100V-72',
      far,
      2,
      0.5,
    ),
    [-114, -84, 58, 88].map((x) => part(`M${x} -98V-116H${x + 26}V-98Z`, pale, edge)).join(''),
    patch('M-38 0V-52Q0 -92 38 -52V0Z', '#6b3320'),
    stroke('M-38 0V-52Q0 -92 38 -52V0M0 0V-72', '#33170d', 4),
    mirrored(
      `<circle cx="12" cy="-22" r="3.6" fill="${gold}"/><circle cx="26" cy="-22" r="3.6" fill="${gold}"/><circle cx="12" cy="-42" r="3.6" fill="${gold}"/><circle cx="26" cy="-42" r="3.6" fill="${gold}"/>`,
    ),
    halls(62, -100, 42),
    roof(-138, 100, 34, fur, line),
    halls(40, -166, 22),
    roof(-186, 68, 32, fur, line),
  ].join('');

/** A free-standing gate before temples. */
export const templeGate = ({ fur, line }: Coat) =>
  [
    mirrored(part('M64 0V-150H82V0ZM108 0V-112H122V0Z', '#c9503c', '#5a1710')),
    mirrored(part('M56 0V-16H90V0ZM102 0V-14H128V0Z', stone, edge)),
    part('M-92 -128H92V-150H-92Z', fur, line),
    part('M-132 -100H-64V-114H-132ZM64 -100H132V-114H64Z', fur, line),
    part('M-38 -122H38V-156H-38Z', '#28465a', brass),
    brush(0, -131, '仙门', { size: 24, fill: gold }),
    mirrored(`<g transform="translate(98 0)">${roof(-112, 46, 24, fur, line)}</g>`),
    roof(-156, 112, 40, fur, line),
  ].join('');

/**
 * From the back of the stall to the front: wall, dark opening, goods, counter, awning, roof. The
 * round goods reach down to -64 and the counter begins at -66, so it must come after them to make
 * them stand behind it. The awning ends in eight scallops about 31 wide, and each white stripe
 * repeats the corners and the curve of one of them, such as 0 to 31, so both paths have to change
 * together. Only the awning takes the coat's colours; the roof has its own.
 */
export const shop = ({ fur, line }: Coat) =>
  [
    steps(122),
    part('M-100 -16V-132H100V-16Z', wall, edge),
    patch('M-84 -66V-112H84V-66Z', '#5a3a28'),
    `<circle cx="-58" cy="-76" r="12" fill="#e8604c"/><circle cx="-34" cy="-76" r="12" fill="#f2a63c"/><rect x="-10" y="-94" width="20" height="28" rx="5" fill="#6fb6c9"/><path d="M24 -66V-82Q34 -98 44 -82V-66Z" fill="#8fc07a"/><circle cx="64" cy="-76" r="12" fill="#d987b8"/>`,
    part('M-106 -66H106V-50H-106Z', '#b9793f', edge),
    part('M-96 -50H96V-16H-96Z', '#d79a55', edge),
    stroke('M-48 -50V-16M0 -50V-16M48 -50V-16', brass, 2.4, 0.6),
    part(
      'M-104 -140H104L124 -104Q110 -92 93 -104Q78 -92 62 -104Q47 -92 31 -104Q16 -92 0 -104Q-16 -92 -31 -104Q-47 -92 -62 -104Q-78 -92 -93 -104Q-110 -92 -124 -104Z',
      fur,
      line,
    ),
    patch(
      'M-72 -138H-38L-31 -104Q-47 -92 -62 -104ZM-8 -138H22L31 -104Q16 -92 0 -104ZM54 -138H86L93 -104Q78 -92 62 -104Z',
      '#fff5df',
      0.9,
    ),
    roof(-142, 118, 44, '#4f6f74', '#1d3036'),
  ].join('');

/**
 * The round body comes after the steps because its foot bulges over them, from -16 at the sides to
 * -7 in the middle. The thatch is painted later still: its brim sags from -104 to -88 and so hides
 * the flat top of the body at -116. Steps, door and outlines keep their place only as long as the
 * body starts at -16.
 */
export const granary = ({ fur, pale, far, line }: Coat) =>
  [
    steps(104),
    part('M-84 -16Q-96 -70 -84 -116H84Q96 -70 84 -16Q0 2 -84 -16Z', fur, line),
    stroke('M-90 -44Q0 -24 90 -44M-90 -88Q0 -68 90 -88', far, 7),
    stroke('M-52 -14V-110M52 -14V-110', far, 2, 0.6),
    patch('M-20 -8V-62Q0 -78 20 -62V-8Q0 -6 -20 -8Z', '#6b3a20'),
    part('M-122 -104Q-60 -168 0 -212Q60 -168 122 -104Q0 -72 -122 -104Z', pale, line),
    stroke(
      'M0 -206V-92M-10 -200L-70 -96M10 -200L70 -96M-100 -112Q0 -86 100 -112M-72 -136Q0 -116 72 -136',
      far,
      3,
      0.7,
    ),
    part('M-14 -206Q0 -228 14 -206Q0 -196 -14 -206Z', far, line),
  ].join('');

/**
 * The order makes the depth. The dark opening is painted over the bucket and swallows its lower
 * part, from about -78 to -66, so it seems to dip into the well. The stone front follows and
 * covers the near rim of the opening: its upper edge sags to -52 in the middle, the opening to
 * -50, and the 2 units between them keep a gap from showing. The front also covers the feet of the
 * posts, and the roof comes last over their tops.
 */
export const well = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(part('M70 -64V-172H84V-64Z', '#a06a3c', edge)),
    stroke('M-70 -146H70', '#7a4a28', 10),
    stroke('M-6 -146V-92', '#e2c79a', 4),
    part('M-24 -96H12L6 -66H-18Z', '#a06a3c', edge),
    patch('M-92 -64Q0 -36 92 -64Q0 -92 -92 -64Z', '#173f4c'),
    `<ellipse cy="-66" rx="62" ry="12" fill="${pale}" opacity=".6"/>`,
    part('M-96 -66Q0 -38 96 -66L88 -4Q0 10 -88 -4Z', stone, edge),
    stroke(
      'M-92 -36Q0 -12 92 -36M-50 -50V-22M0 -46V-18M50 -50V-22M-70 -26V2M-24 -18V6M24 -18V6M70 -26V2',
      darkStone,
      2.6,
    ),
    roof(-166, 112, 50, fur, line),
    stroke('M-70 -180H70', far, 2, 0.5),
  ].join('');

/**
 * The lighter and darker faces of the rock reuse corners of its outline, such as (-12, -222) and
 * (100, -84), so moving a corner means moving it in every path that names it. The mouth is painted
 * over the rock, the glow inside it next, and then the moss along its upper rim, from which the
 * leaves hang. The bushes come last, as they stand in front of the foot of the rock.
 */
export const cave = ({ fur, pale, far, line }: Coat) =>
  [
    part(
      'M-130 0L-118 -70L-84 -98L-72 -150L-34 -176L-12 -222L30 -208L58 -160L88 -142L100 -84L126 -56L132 0Z',
      fur,
      line,
    ),
    patch(
      'M-12 -222L30 -208L58 -160L34 -148L10 -176ZM-72 -150L-34 -176L-28 -140L-58 -118ZM88 -142L100 -84L72 -94Z',
      pale,
      0.7,
    ),
    patch('M-130 0L-118 -70L-84 -98L-78 -44L-98 0ZM132 0L126 -56L100 -84L92 -30L104 0Z', far, 0.55),
    stroke('M-72 -150L-58 -118L-66 -92M58 -160L44 -128M-12 -222L-8 -170', line, 2.4, 0.5),
    patch('M-56 0C-64 -62 -34 -102 4 -102S68 -60 58 0Z', '#14262b'),
    `<ellipse cy="-34" cx="2" rx="34" ry="30" fill="#8ff0d0" opacity=".35"/>`,
    stroke('M-50 -66C-40 -96 -20 -106 4 -104C34 -102 50 -86 58 -58', green, 7),
    part(
      'M-40 -92C-52 -84 -50 -68 -42 -58C-36 -68 -32 -82 -40 -92ZM36 -98C28 -84 32 -66 42 -56C48 -70 46 -88 36 -98ZM-4 -106C-10 -94 -6 -82 0 -76C6 -84 6 -98 -4 -106Z',
      green,
      darkGreen,
      1.6,
    ),
    part(
      'M-110 0C-104 -18 -84 -20 -76 -8C-66 -16 -56 -10 -54 0ZM66 0C70 -16 88 -18 94 -6C104 -12 114 -8 116 0Z',
      green,
      darkGreen,
      1.8,
    ),
  ].join('');

/** A wagon full of ore. */
export const mineWagon = ({ fur, pale, line }: Coat) =>
  [
    part('M6 -62L28 -76L44 -66L62 -78L84 -68L104 -78L118 -58Z', fur, line),
    patch('M28 -76L44 -66L34 -60ZM62 -78L84 -68L72 -60Z', pale, 0.9),
    part('M0 -60H124L112 -16H12Z', '#5f7078', edge),
    stroke('M6 -48H118', '#9fb2b8', 4),
    `<circle cx="32" cy="-10" r="12" fill="#3a4448" stroke="${edge}" stroke-width="2.4"/><circle cx="92" cy="-10" r="12" fill="#3a4448" stroke="${edge}" stroke-width="2.4"/><circle cx="32" cy="-10" r="4" fill="${gold}"/><circle cx="92" cy="-10" r="4" fill="${gold}"/>`,
  ].join('');

/**
 * The coat reaches only the wagon, and there mainly the ore, so the tone tells what is dug here
 * while rock and timber stay the same. The beam reaches down to -106 and the posts up to -112, so
 * it covers their ends. Lamp and glow hang from that beam at -106 and have to move with it. The
 * wagon is drawn from x = 0 to 124 and not around a middle, which puts it to the right of the
 * entrance, and it comes last to stand in front.
 */
export const mine = (coat: Coat) =>
  [
    part('M-136 0L-120 -78L-78 -142L-20 -176L40 -164L92 -120L126 -60L138 0Z', '#8d8274', edge),
    patch('M-20 -176L40 -164L92 -120L40 -134Z', '#c3b8a6', 0.7),
    patch('M-70 0V-104H44V0Z', '#1d1a1c'),
    mirrored(part('M58 0V-112H74V0Z', '#a06a3c', edge)),
    part('M-88 -106H88V-126H-88Z', '#b9793f', edge),
    stroke('M0 -106V-90', '#3a2a20', 3),
    part('M-12 -90H12L8 -66H-8Z', '#ffd677', brass),
    `<circle cy="-76" r="30" fill="#ffd677" opacity=".25"/>`,
    stroke('M-40 0L-20 -46M44 0L20 -46', '#5a4a3c', 4),
    mineWagon(coat),
  ].join('');

/** A small temple on a peak among clouds. */
export const shrine = ({ fur, pale, line }: Coat) =>
  [
    part('M-128 0L-74 -66L-52 -104L-20 -128H24L54 -98L84 -58L130 0Z', '#6fa39a', '#1d4a46'),
    patch('M-20 -128H24L34 -92L8 -62L-14 -86Z', '#c5e4d8', 0.8),
    stroke('M-10 -30Q20 -44 6 -64Q-12 -82 10 -104L4 -124', '#f2e6c4', 6),
    halls(40, -126, 34),
    roof(-158, 74, 32, fur, line),
    halls(24, -184, 16),
    roof(-198, 48, 28, fur, line),
    part(
      'M-150 -10C-146 -38 -112 -38 -106 -26C-96 -46 -58 -42 -54 -20C-40 -26 -30 -14 -36 -4C-60 6 -136 6 -150 -10Z',
      '#f6fbfb',
      '#8fa9b0',
    ),
    part(
      'M38 -8C42 -32 72 -34 78 -22C88 -42 124 -38 126 -18C142 -22 148 -8 138 0H48C40 -2 38 -4 38 -8Z',
      pale,
      '#8fa9b0',
    ),
  ].join('');

/** An arch of stone around a gate to elsewhere. */
export const portal = ({ fur, pale, far, line }: Coat) =>
  [
    `<ellipse cy="-118" rx="104" ry="116" fill="${fur}" opacity=".25"/>`,
    part('M-66 -8C-84 -150 -44 -206 0 -206S84 -150 66 -8Z', far, line),
    stroke(
      'M0 -112C14 -124 26 -108 14 -94C-6 -76 -36 -98 -28 -126C-18 -158 34 -160 44 -120C52 -78 14 -46 -22 -54C-62 -66 -66 -128 -34 -164',
      pale,
      9,
    ),
    stroke(
      'M0 -112C14 -124 26 -108 14 -94C-6 -76 -36 -98 -28 -126C-18 -158 34 -160 44 -120C52 -78 14 -46 -22 -54',
      '#fff',
      3,
      0.8,
    ),
    part(
      'M-104 0L-96 -96C-96 -186 -50 -232 0 -232S96 -186 96 -96L104 0H62L66 -92C66 -160 36 -196 0 -196S-66 -160 -66 -92L-62 0Z',
      '#a7a3b4',
      edge,
    ),
    stroke(
      'M-98 -70H-68M-94 -128L-66 -120M-72 -186L-50 -164M-24 -226L-16 -198M24 -226L16 -198M72 -186L50 -164M94 -128L66 -120M98 -70H68M-102 -30H-64M102 -30H64',
      edge,
      2.4,
      0.55,
    ),
    part('M0 -238L14 -216L0 -196L-14 -216Z', '#8ff0f0', '#1f6b74'),
  ].join('');

export const village = ({ fur, pale, far, line }: Coat) => {
  // The walls have their foot at 0, so scaling leaves a house standing on the point (x, y) and
  // only its size changes. At 0.78 the half width of 44 becomes about 34. The outline colour comes
  // from the coat, the roof colour from the caller.
  const house = (x: number, y: number, size: number, colour: string) =>
    `<g transform="translate(${x} ${y}) scale(${size})">${halls(44, 0, 48)}${roof(-46, 72, 42, colour, line)}</g>`;
  // The farthest houses come first, are smaller and stand higher, and each nearer row covers part
  // of the one behind. The roofs go from far over pale to fur, which sets the rows apart.
  return (
    house(-66, -84, 0.78, far) +
    house(66, -92, 0.8, far) +
    house(0, -56, 0.9, pale) +
    house(-62, 0, 1, fur) +
    house(66, 0, 1, fur)
  );
};

/**
 * Pole and flag come first, so the canvas with its peak at -196 hides the foot of the pole at
 * -190. Both flaps share the peak at (0, -96) and one foot each with the dark opening, and so look
 * like cloth folded back from it. The gold band is last: it runs between the outer corners at -92,
 * sags to -79 in the middle and thus crosses the flaps just below their peak.
 */
export const tent = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M0 -190V-234', '#6b431a', 5),
    part('M2 -234L48 -224L34 -214L48 -202L2 -206Z', gold, brass),
    part('M-116 0L-104 -92Q-60 -150 0 -196Q60 -150 104 -92L116 0Z', fur, line),
    patch('M-60 0L-52 -104Q-34 -150 0 -194L-30 -104V0ZM60 0L52 -104Q34 -150 0 -194L30 -104V0Z', pale, 0.75),
    part('M-24 0L0 -96L24 0Z', '#3a2018', line),
    part('M-24 0L0 -96L-44 -8Z', far, line, 1.8),
    part('M24 0L0 -96L44 -8Z', far, line, 1.8),
    stroke('M-104 -92Q0 -66 104 -92', gold, 7),
  ].join('');

/** The gate through which one leaves the world: it stands in light, on clouds. */
export const heavenGate = (coat: Coat) =>
  [
    `<circle cy="-92" r="148" fill="url(#glow)"/>`,
    cloud(-104, -18, 0.9, '#dbe6f4'),
    cloud(112, -18, 0.9, '#dbe6f4'),
    at(0, -14, templeGate(coat)),
    cloud(-80, 4, 0.9, '#fff'),
    cloud(92, 4, 0.9, '#fff'),
    cloud(8, 8, 0.8, '#fff'),
  ].join('');

/** A pavilion in a garden, open on all sides. */
export const pavilion = ({ fur, far, line }: Coat) =>
  [
    steps(112),
    mirrored(part('M72 -16V-112H84V-16ZM26 -16V-112H36V-16Z', '#c33a30', '#5a1a16')),
    part('M-84 -112H84V-98H-84Z', far, line),
    stroke(
      'M-82 -46H-36M36 -46H82M-82 -32H-36M36 -32H82M-66 -46V-18M-50 -46V-18M50 -46V-18M66 -46V-18',
      timber,
      4,
    ),
    part('M-16 -16V-36H16V-16ZM-26 -36H26V-44H-26Z', stone, edge),
    roof(-106, 138, 62, fur, line),
    part('M-10 -168L-6 -186H6L10 -168Z', far, line),
    `<circle cy="-196" r="12" fill="${gold}" stroke="${brass}" stroke-width="2.4"/>`,
  ].join('');

/** A terrace on which one prays to the stars. */
export const starAltar = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-160" r="92" fill="url(#glow)"/>`,
    ...[0, 1, 2].map((step) => {
      // Each terrace is 34 narrower on both sides and stands 26 higher: half widths 136, 102 and
      // 68 at heights 0, -26 and -52. For the first step the height is negative zero, which is
      // still written as "0" in the path. The stairs painted afterwards end at -78, the top of the
      // third terrace, so another terrace would need longer stairs, and a fifth would have no
      // width left.
      const [half, y] = [136 - step * 34, -step * 26];
      // Odd steps take the darker stone and a pale band, even ones the lighter stone and a band in
      // the coat's colour, so neighbours can be told apart. The band runs at half height and stops
      // 10 short of each side.
      return (
        part(`M${-half} ${y}V${y - 26}H${half}V${y}Z`, step % 2 ? stone : '#d9d4c2', edge) +
        stroke(`M${-half + 10} ${y - 13}H${half - 10}`, step % 2 ? pale : fur, 5, 0.9)
      );
    }),
    part('M-24 0L-18 -78H18L24 0Z', pale, line, 1.8),
    stroke('M-22 -16H22M-21 -32H21M-20 -48H20M-19 -64H19', far, 3, 0.7),
    mirrored(
      part('M100 -26V-84H110V-26Z', timber, edge) +
        part('M105 -122C118 -104 120 -96 114 -84H96C90 -96 94 -108 105 -122Z', '#ff9a3c', '#a3401a') +
        patch('M105 -104Q112 -94 109 -86H101Q98 -94 105 -104Z', '#ffe28a'),
    ),
    `<circle cy="-162" r="58" fill="none" stroke="${fur}" stroke-width="6"/><circle cy="-162" r="47" fill="none" stroke="${pale}" stroke-width="2.4"/>`,
    part(
      'M0 -216L14 -178L52 -178L22 -154L34 -116L0 -139L-34 -116L-22 -154L-52 -178L-14 -178Z',
      '#ffd75e',
      line,
    ),
    patch('M0 -216L14 -178L0 -162L-14 -178ZM-52 -178L-14 -178L0 -162L-22 -154Z', '#fff6cf', 0.85),
  ].join('');

/** The stone of an old grave. */
export const gravestone = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-112 0L-96 -30H96L112 0Z', far, line),
    part('M-74 -30V-164C-74 -214 -36 -236 0 -236S74 -214 74 -164V-30Z', fur, line),
    patch('M-62 -34V-160C-62 -198 -40 -218 -16 -224C-40 -196 -44 -170 -42 -34Z', pale, 0.6),
    part('M-40 -46V-158C-40 -184 -22 -198 0 -198S40 -184 40 -158V-46Z', far, line, 1.8),
    brush(0, -88, '墓', { size: 70, fill: '#f2e6c4' }),
    stroke('M74 -150L52 -132L60 -114L48 -98M-74 -70L-56 -58L-62 -42', line, 3, 0.7),
    part(
      'M-126 4C-122 -22 -100 -20 -94 -8C-86 -26 -60 -22 -58 4ZM64 4C66 -16 86 -22 94 -8C102 -22 124 -18 126 4Z',
      green,
      darkGreen,
      1.8,
    ),
  ].join('');

/** What an old people has left: broken pillars before a fallen hall. */
export const ruins = ({ fur, pale, far, line }: Coat) => {
  // Stands at -20, two units below the top of the ground slab at -22, so no gap shows. The broken
  // top rises up to 12 above the given height, and the grooves end 8 and 12 below it to stay
  // inside the stone. The base is painted last, over the foot of the shaft.
  const pillar = (x: number, tall: number) =>
    at(
      x,
      -20,
      part(`M-17 0V${-tall}L-8 ${-tall - 12}L2 ${-tall + 4}L10 ${-tall - 8}L17 ${-tall}V0Z`, fur, line) +
        stroke(`M-6 -6V${-tall + 8}M6 -6V${-tall + 12}`, far, 3, 0.7) +
        part('M-24 0V-14H24V0Z', pale, line),
    );
  // The hall and its dark doorway lie at the back, so they come before the pillars. The two left
  // pillars, 150 and 146 tall, end at -170 and -166, and their jagged tops rise to -182 at most.
  // The piece of roof from -206 to -158 is painted over them, so they seem to carry it. Those on
  // the right, 108 and 58 tall, stay visibly broken. If the left pillars get another height, the
  // piece of roof has to move too.
  return [
    part('M-130 0L-118 -22H118L130 0Z', far, line),
    part('M-44 -20V-124H40V-20Z', far, line) + patch('M-24 -20V-74Q0 -102 22 -74V-20Z', '#1d1a1c'),
    pillar(-92, 150),
    pillar(-54, 146),
    pillar(54, 108),
    pillar(96, 58),
    part('M-126 -170L-116 -196L-72 -206L-34 -188L-26 -170L-34 -158H-122Z', pale, line),
    stroke('M-112 -176H-92V-184M-78 -176H-58V-186', line, 4, 0.6),
    at(100, -10, part('M-34 0L-28 -26L14 -32L36 -12L30 4H-28Z', fur, line)),
    part(
      'M-70 -4C-66 -22 -46 -20 -40 -8C-32 -22 -8 -18 -8 0ZM14 2C18 -14 40 -14 44 0Z',
      green,
      darkGreen,
      1.8,
    ),
    stroke('M-78 -154C-86 -136 -70 -122 -80 -100M-36 -158C-28 -144 -40 -132 -32 -118', '#5a9a6a', 5),
  ].join('');
};

/** A covered wagon of a sect, with its lantern and flag. */
export const carriage = ({ fur, pale, far, line }: Coat) => {
  // The rim is two circles of the same radius: a dark one 13 wide under a brown one 8 wide, which
  // leaves an outline of 2.5 on both sides. The slanting spokes go 21 each way, as 30 times the
  // cosine of 45 degrees is about 21.2, so they end on the rim like the upright ones. The hub
  // covers their crossing.
  const wheel = (x: number) =>
    `<circle cx="${x}" cy="-34" r="30" fill="none" stroke="${edge}" stroke-width="13"/><circle cx="${x}" cy="-34" r="30" fill="none" stroke="#a06a3c" stroke-width="8"/>${stroke(`M${x} -64V-4M${x - 30} -34H${x + 30}M${x - 21} -55L${x + 21} -13M${x + 21} -55L${x - 21} -13`, brass, 3.6)}<circle cx="${x}" cy="-34" r="8" fill="${gold}" stroke="${brass}" stroke-width="2"/>`;
  // The pole in front and the flagstaff use the same trick as the rims, a wide dark line under or
  // instead of a coloured one. The wheels come last because they reach up to about -70 and overlap
  // the floor beam, which lies between -74 and -54. The glow is painted before its lantern, so the
  // lantern stays clear.
  return [
    stroke('M-84 -60L-160 -50', edge, 11) + stroke('M-84 -60L-160 -50', '#a06a3c', 7),
    stroke('M96 -170V-246', edge, 6) + part('M96 -246L142 -232L96 -214Z', '#d1463c', '#6e1d1f', 1.8),
    part('M-94 -70V-160H98V-70Z', wall, edge),
    part('M-40 -76V-146H40V-76Z', far, line) + stroke('M-14 -146V-76M14 -146V-76', pale, 4, 0.7),
    patch('M-82 -140H-54V-112H-82ZM56 -140H84V-112H56Z', timber),
    part('M-106 -74H110V-54H-106Z', '#a06a3c', edge),
    roof(-156, 124, 48, fur, line),
    `<circle cx="-110" cy="-132" r="24" fill="url(#glow)"/>`,
    stroke('M-110 -158V-146', edge, 3) + part('M-122 -146H-98V-116H-122Z', '#e8604c', '#6e1d1f', 1.8),
    wheel(-62),
    wheel(66),
  ].join('');
};
