/*
 * Draws the hair of a person as strings of SVG, in the coordinates of the face, whose middle is
 * (0, 0) with y growing downwards. The front is built from side locks, a fringe, lines of the comb
 * and a top knot, laid over each other in that order; the back is one broad shape with lines on
 * it. One number, `hairStyle` modulo `HAIR_STYLES`, picks both the knot and the row of lengths, so
 * the lists for women and men must keep the same length and order. Finished drawings pass through
 * `edged`, whose group hands its outline down to the shapes that set none. The gradients are named
 * by id, so the picture that takes these strings in has to define them.
 */
import { mix, palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { hasWhiteHair, type Person } from './Person';

/** Fine lines along the hair, lit or in the shade. */
const strands = (path: string, opacity = 0.2, colour = '#fff', width = 1.3) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-opacity="${opacity}" stroke-width="${width}" stroke-linecap="round"/>`;

/** A piece of hair: its colour, the gleam below its upper edge and the depth towards its ends. */
const tress = (path: string, hair: string) =>
  `<path d="${path}" fill="${hair}"/><path d="${path}" fill="url(#gloss)" stroke="none"/>`;

/**
 * It rises from left to right and ends in jade on the right, so it has to stay outside `mirrored`,
 * which would cross it with a second one. It doesn't depend on the colour of the hair and can
 * therefore be a constant.
 */
const pin = `<path d="M-31 -62L30 -70L30.5 -67L-30.5 -59Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".7"/><path d="M29 -69C33 -76 41 -74 39 -68C43 -64 36 -60 33 -64Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".9"/>`;

/**
 * A thread that hangs down from (x, y), with beads at 0.4, 0.7 and the whole of its length that
 * grow towards the end. `beads(-30, -60, 20)` puts them at y -52, -46 and -40, with radii of 1.4,
 * 1.8 and 2.2; the middle one is white, the other two red. The last one covers the end of the
 * thread.
 */
const beads = (x: number, y: number, length: number) =>
  `<path d="M${x} ${y}V${y + length}" stroke="${palette.gold}" stroke-width="1"/>${[0.4, 0.7, 1]
    .map(
      (at, index) =>
        `<circle cx="${x}" cy="${y + length * at}" r="${1.4 + index * 0.4}" fill="${index % 2 ? palette.white : palette.redLight}" stroke="${palette.goldDark}" stroke-width=".4"/>`,
    )
    .join('')}`;

/**
 * One petal, drawn upwards from the origin and turned five times by 72 degrees. The group scales
 * first and moves afterwards, so x and y are the middle of the flower in the coordinates of the
 * head, whatever its size. Outlines are scaled too and get finer on small flowers.
 */
const blossom = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[0, 72, 144, 216, 288].map((angle) => `<path d="M0 0C-6 -3 -5 -10 0 -9C5 -10 6 -3 0 0Z" fill="#fbd9d2" stroke="#c9606a" stroke-width=".5" transform="rotate(${angle})"/>`).join('')}<circle r="2" fill="${palette.gold}"/></g>`;

/** Hair over the forehead: parted above the brows, swept to one side, a fringe of fine locks, or combed back. */
const fringes = {
  parted:
    'M-30 24C-44 -30 -32 -60 0 -60C32 -60 44 -30 30 24C31.6 8 30 -5 26 -14C23 -23 13 -33 2 -37C-9 -34 -20 -26 -25 -14C-29 -5 -31.4 8 -30 24Z',
  swept:
    'M-30 24C-44 -30 -32 -60 0 -60C32 -60 44 -30 30 24C31 10 30 -4 26 -14C15 -22 0 -27 -11 -36C-13 -24 -20 -17 -25 -11C-29 -2 -31 10 -30 24Z',
  bangs:
    'M-30 26C-44 -30 -32 -60 0 -60C32 -60 44 -30 30 26C31 10 30 -4 27 -13Q23 -11.6 19.6 -13Q19.4 -15.4 18.4 -17.6Q14 -12.4 7.4 -13Q6.4 -21 0 -27Q-6 -21 -7 -12.6Q-12 -12.6 -19.4 -13Q-19.2 -15 -19.8 -16.6Q-22.6 -13.6 -26 -13C-30 -3 -31 10 -30 26Z',
  /** Combed back from a high forehead, as that of old men. */
  high: 'M-28.4 8C-44 -30 -32 -60 0 -60C32 -60 44 -30 28.4 8C27 0 28 -10 27 -18C25.4 -31 16 -39.4 4 -39.8L-1 -38L-6 -39.8C-17 -38.8 -25.6 -30 -27 -18C-28 -10 -27 0 -28.4 8Z',
  back: 'M-28.4 8C-44 -30 -32 -60 0 -60C32 -60 44 -30 28.4 8C27 0 26.6 -9 25.8 -16C24 -26 13 -34.6 4 -34L0 -31L-4 -34C-13 -34.6 -24 -26 -25.8 -16C-26.6 -9 -27 0 -28.4 8Z',
} as const;

/** What one sees of the crown: a band of light across it and lines that follow the comb. */
const combed = `${strands('M0 -58C-18 -52 -28 -36 -31 -14M-4 -58C-14 -50 -22 -38 -26 -22M4 -58C16 -52 26 -40 31 -16M2 -50C12 -44 20 -36 25 -24', 0.3, '#08090c', 1)}<path d="M-32 -31C-21 -50 12 -53 31 -35Q27 -40 21 -38.6Q16 -43.4 9 -41.4Q3 -45.4 -4 -42.4Q-10 -44.4 -15 -39.4Q-22 -39.6 -25 -34.4Q-29 -34.6 -32 -31Z" fill="#fff" fill-opacity=".27" stroke="none"/>`;

/**
 * A function rather than a string, since the colour is known only when a person is drawn. An entry
 * may leave the colour out if it draws no hair of its own, as the cap and the loose hair under a
 * band do.
 */
type Knot = (hair: string) => string;

/**
 * Here the stroke itself is the hair, so the outline from `edged` can't show around it. The caller
 * therefore draws it twice: 10.6 wide in a mixed shade, then 8 wide in the colour of the hair,
 * which leaves a rim of 1.3 on both sides. The wide one must come first.
 */
const loop = (colour: string, width: number) =>
  `<path d="M-5 -52C-32 -60 -34 -95 -15 -95C0 -94 2 -71 -7 -58" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;

/**
 * The left knot alone. Both users, the second style of women and `boysHair`, put it into
 * `mirrored` together with its cord to get the pair.
 */
const sideKnot: Knot = (hair) =>
  tress('M-14 -50C-18 -76 -50 -78 -46 -52C-43 -38 -26 -40 -14 -50Z', hair) +
  strands('M-42 -56Q-38 -68 -26 -66M-38 -50Q-34 -60 -24 -58', 0.24);

/**
 * The place in this list is the style: entry 3 here belongs to row 3 of `womanFalls`. The length
 * of this list also becomes `HAIR_STYLES`, so whoever adds a style here must add one to `manTop`
 * and a row to both tables of falls. Within an entry later shapes cover earlier ones, which is why
 * bands and crowns follow the hair they hold. What differs between left and right stays outside
 * `mirrored`.
 */
const womanTop: Knot[] = [
  (hair) =>
    `${mirrored(tress('M-2 -56C-14 -62 -26 -76 -14 -84C-4 -88 4 -76 2 -56Z', hair))}${tress('M-11 -56C-18 -78 -6 -90 0 -90C6 -90 18 -78 11 -56Z', hair)}${strands('M-4 -60Q-7 -76 0 -86M5 -60Q7 -74 3 -84', 0.24)}<path d="M-14 -58Q0 -66 14 -58L13 -53Q0 -60 -13 -53Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".8"/>${pin}${beads(-30, -60, 20)}`,
  (hair) =>
    mirrored(
      `${sideKnot(hair)}<path d="M-29 -43Q-37 -32 -34 -14M-27 -43Q-30 -30 -27 -20" stroke="${palette.red}" stroke-width="2" fill="none" stroke-linecap="round"/>${blossom(-27, -44, 0.75)}`,
    ),
  (hair) =>
    `${tress('M-14 -52C-26 -84 -4 -94 10 -86C36 -82 52 -50 54 -10C55 20 48 44 38 66C44 28 40 -18 14 -50Z', hair)}${strands('M4 -80C28 -72 44 -44 46 -6M10 -74C30 -62 42 -34 44 8', 0.24)}<path d="M-16 -55Q2 -66 18 -52L16 -46Q2 -58 -14 -48Z" fill="url(#red)" stroke="${palette.redDark}" stroke-width=".7"/>${blossom(-19, -46, 1.1)}${blossom(-28, -36, 0.75)}${beads(-29, -32, 20)}`,
  (hair) =>
    `${tress('M-24 -48C-36 -80 -12 -90 0 -78C12 -90 36 -80 24 -48Z', hair)}${strands('M-18 -66Q-12 -78 -4 -72M6 -74Q14 -78 19 -66', 0.24)}<path d="M-27 -50C-34 -56 -36 -66 -31 -70C-29 -62 -22 -60 -17 -60C-16 -68 -12 -74 -8 -76C-8 -70 -4 -66 0 -84C4 -66 8 -70 8 -76C12 -74 16 -68 17 -60C22 -60 29 -62 31 -70C36 -66 34 -56 27 -50Q0 -62 -27 -50Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><path d="M0 -72L3.6 -64L0 -58L-3.6 -64Z" fill="${palette.red}" stroke="${palette.goldLight}" stroke-width=".6"/>${mirrored(`<circle cx="-14" cy="-59" r="1.8" fill="${palette.jadeLight}"/>${beads(-31, -52, 26)}`)}`,
  (hair) =>
    mirrored(
      `${loop(mix(hair, palette.inkSoft, 0.6), 10.6)}${loop(hair, 8)}${strands('M-25 -75Q-25 -91 -14 -92', 0.34, '#fff', 1.8)}`,
    ) +
    `<path d="M-17 -56Q0 -65 17 -56L16 -49Q0 -57 -16 -49Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".9"/><circle cy="-57" r="4" fill="${palette.white}" stroke="${palette.goldDark}" stroke-width=".8"/>${mirrored(beads(-22, -50, 18))}`,
  (hair) =>
    `${tress('M-22 -42C-52 -30 -52 2 -42 26C-52 44 -50 64 -42 78C-50 94 -48 112 -37 132C-30 112 -28 94 -33 78C-25 62 -26 44 -31 26C-24 4 -22 -14 -16 -32Z', hair)}${strands('M-40 -12Q-46 6 -37 22M-42 40Q-44 56 -37 70M-42 90Q-42 106 -37 118', 0.24)}<path d="M-47 22Q-37 30 -28 23M-48 75Q-38 84 -28 76" fill="none" stroke="url(#gold)" stroke-width="4"/>${blossom(24, -44, 1.25)}${blossom(33, -32, 0.85)}${blossom(15, -52, 0.7)}`,
  // A circlet with a gem on the forehead, under a low knot.
  (hair) =>
    `${tress('M-17 -54C-30 -74 -10 -86 0 -80C10 -86 30 -74 17 -54Z', hair)}${strands('M-12 -62Q-8 -76 0 -78M12 -62Q8 -74 2 -78', 0.24)}<path d="M-31 -24Q0 -48 31 -24" fill="none" stroke="url(#gold)" stroke-width="3"/><path d="M-31 -24Q0 -48 31 -24" fill="none" stroke="${palette.gold}" stroke-width="2.2"/><path d="M0 -40L4 -32L0 -23L-4 -32Z" fill="#79d8e2" stroke="${palette.goldDark}" stroke-width="1"/>${mirrored(`<path d="M-16 -57C-34 -62 -44 -74 -40 -82C-32 -80 -20 -72 -12 -62Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".8"/>${beads(-34, -72, 26)}`)}`,
  // Two long plaits with ribbons.
  (hair) =>
    mirrored(
      `${[0, 1, 2, 3, 4, 5, 6].map((step) => tress(`M${-36 - step * 0.8} ${2 + step * 17}C${-48 - step} ${6 + step * 17} ${-47 - step} ${20 + step * 17} ${-38 - step * 0.6} ${23 + step * 17}C${-28 - step * 0.6} ${20 + step * 17} ${-27 - step * 0.6} ${6 + step * 17} ${-36 - step * 0.8} ${2 + step * 17}Z`, hair)).join('')}<path d="M-50 122Q-42 128 -34 122" stroke="${palette.red}" stroke-width="5" fill="none"/><path d="M-42 126L-50 146M-42 126L-35 144" stroke="${palette.red}" stroke-width="2.6"/>`,
    ) + `${blossom(-27, -40, 1.1)}${blossom(-18, -50, 0.8)}`,
  // The crown of a phoenix, with wings and long strings of pearls.
  (hair) =>
    `${tress('M-22 -50C-34 -80 -12 -94 0 -90C12 -94 34 -80 22 -50Z', hair)}${mirrored(`<path d="M-14 -57C-34 -55 -47 -64 -52 -80C-42 -76 -36 -75 -32 -77C-34 -83 -32 -89 -28 -93C-24 -83 -16 -78 -6 -74Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1"/><path d="M-18 -61Q-36 -64 -46 -73M-14 -69Q-24 -74 -28 -83" fill="none" stroke="${palette.red}" stroke-width="1.6"/>${beads(-38, -68, 44)}${beads(-30, -58, 30)}`)}<path d="M-25 -52Q0 -68 25 -52L22 -45Q0 -58 -22 -45Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><path d="M0 -100C-7 -92 -10 -85 -5 -76L0 -62L5 -76C10 -85 7 -92 0 -100Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><circle cy="-82" r="4.6" fill="${palette.red}" stroke="${palette.goldLight}"/>`,
  // A moon of silver behind a high knot.
  (hair) =>
    `<path d="M-28 -88A29 29 0 1 0 28 -88A28 19 0 0 1 -28 -88Z" fill="#eef6fb" stroke="#7f9fb4" stroke-width="1.2"/>${tress('M-12 -54C-22 -80 22 -80 12 -54Z', hair)}<path d="M-15 -58Q0 -66 15 -58L14 -52Q0 -60 -14 -52Z" fill="#cfe3ee" stroke="#7f9fb4" stroke-width=".8"/>${mirrored(beads(-30, -60, 34))}`,
];

/**
 * It needs as many entries as `womanTop`, because `topKnot` takes the remainder by the length of
 * that list. With fewer, the lookup would give undefined and the call would throw; further ones
 * would never be reached.
 */
const manTop: Knot[] = [
  (hair) =>
    `${tress('M-10 -54C-18 -82 18 -82 10 -54Z', hair)}<path d="M-14 -54C-18 -62 -15 -72 -11 -76Q0 -68 11 -76C15 -72 18 -62 14 -54Q0 -62 -14 -54Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".9"/><path d="M-8 -60Q0 -65 8 -60" fill="none" stroke="${palette.goldLight}" stroke-width="1.2"/>${pin}`,
  (hair) =>
    `${tress('M-10 -52C-24 -86 6 -94 16 -84C40 -78 56 -46 55 -4Q54 22 44 44C45 4 38 -28 10 -51Z', hair)}${strands('M10 -78C32 -70 46 -44 47 -8M14 -70C32 -58 43 -34 44 2', 0.24)}<path d="M-12 -56Q2 -65 15 -53L12 -47Q2 -57 -10 -49Z" fill="url(#red)" stroke="${palette.redDark}" stroke-width=".7"/><path d="M-10 -52Q-32 -50 -44 -34M-10 -52Q-28 -42 -34 -22" stroke="${palette.red}" stroke-width="2.6" fill="none" stroke-linecap="round"/>`,
  (hair) =>
    `${tress('M-12 -54C-20 -88 20 -88 12 -54Z', hair)}<path d="M-18 -52C-22 -60 -22 -68 -19 -72L-10 -64C-8 -72 -4 -80 0 -86C4 -80 8 -72 10 -64L19 -72C22 -68 22 -60 18 -52Q0 -61 -18 -52Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><path d="M0 -74L3 -66L0 -60L-3 -66Z" fill="${palette.red}" stroke="${palette.goldLight}" stroke-width=".6"/><path d="M-32 -59L30 -67" stroke="url(#gold)" stroke-width="2.6" stroke-linecap="round"/><path d="M-32 -59L30 -67" stroke="${palette.gold}" stroke-width="2.2" stroke-linecap="round"/>`,
  (hair) =>
    `${tress('M-13 -56C-20 -80 20 -80 13 -56Z', hair)}${strands('M-7 -70Q0 -76 7 -70', 0.26)}<path d="M-14 -60Q0 -52 14 -60L13 -53Q0 -47 -13 -53Z" fill="${palette.inkSoft}"/><path d="M10 -55Q28 -52 34 -34M10 -55Q22 -44 23 -26" stroke="${palette.inkSoft}" stroke-width="2.8" fill="none" stroke-linecap="round"/>`,
  (hair) =>
    `${tress('M-12 -55C-16 -76 16 -76 12 -55Z', hair)}<path d="M-32 -20Q0 -42 32 -20L31 -14Q0 -35 -31 -14Z" fill="${palette.inkSoft}"/><path d="M0 -37L5 -29L0 -21L-5 -29Z" fill="url(#jade)" stroke="${palette.gold}" stroke-width="1.4"/>`,
  (hair) =>
    `${tress('M-34 -14L-47 -28L-37 -34L-44 -52L-28 -52L-26 -70L-10 -62L2 -80L13 -62L29 -70L29 -52L45 -52L38 -35L48 -27L34 -14Q28 -46 0 -48Q-28 -46 -34 -14Z', hair)}${strands('M-24 -44L-34 -48M-12 -54L-20 -62M3 -56V-70M16 -54L24 -62M27 -44L38 -48', 0.24)}`,
  // The lotus crown of those who teach the way.
  (hair) =>
    `${tress('M-12 -54C-20 -78 20 -78 12 -54Z', hair)}${mirrored(`<path d="M-4 -56C-22 -58 -28 -70 -25 -80C-14 -78 -8 -72 -4 -64Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/>`)}<path d="M-13 -54C-16 -70 -8 -84 0 -92C8 -84 16 -70 13 -54Q0 -62 -13 -54Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><path d="M0 -84V-62M-6 -60Q-8 -70 -4 -78M6 -60Q8 -70 4 -78" fill="none" stroke="${palette.goldDark}" stroke-width=".9"/>${pin}`,
  // The black cap of a scholar, with two bands that fall behind.
  () =>
    `${mirrored(`<path d="M-28 -40C-46 -40 -52 -10 -48 22L-40 20C-42 -6 -38 -24 -26 -30Z" fill="#2f3d55" stroke="#18202e" stroke-width="1"/>`)}<path d="M-33 -26C-36 -50 -30 -78 -22 -86Q0 -94 22 -86C30 -78 36 -50 33 -26Q0 -48 -33 -26Z" fill="#3b4c6a" stroke="#18202e" stroke-width="1.2"/><path d="M-33 -26C-36 -50 -30 -78 -22 -86Q0 -94 22 -86C30 -78 36 -50 33 -26Q0 -48 -33 -26Z" fill="url(#aslant)"/><path d="M-32 -32Q0 -54 32 -32" fill="none" stroke="#8fa6cf" stroke-width="2"/><rect x="-5" y="-56" width="10" height="12" rx="2" fill="url(#jade)" stroke="${palette.gold}" stroke-width="1.2"/>`,
  // A high crown with a plume on each side.
  (hair) =>
    `${tress('M-14 -54C-22 -84 22 -84 14 -54Z', hair)}${mirrored(`<path d="M-14 -59C-36 -61 -48 -73 -47 -92C-36 -87 -19 -78 -8 -69Z" fill="#fff6df" stroke="${palette.goldDark}" stroke-width="1"/><path d="M-12 -62Q-33 -69 -42 -85" fill="none" stroke="${palette.gold}" stroke-width="1.6"/>`)}<path d="M-18 -52L-21 -76L-10 -70L0 -102L10 -70L21 -76L18 -52Q0 -62 -18 -52Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1"/><path d="M0 -88L4.4 -76L0 -66L-4.4 -76Z" fill="#79d8e2" stroke="${palette.goldLight}" stroke-width=".8"/><path d="M-36 -57L36 -57" stroke="${palette.gold}" stroke-width="2.6" stroke-linecap="round"/>`,
  // Loose hair under a band.
  () =>
    `<path d="M-32 -22Q0 -46 32 -22L31 -15Q0 -38 -31 -15Z" fill="${palette.redDark}"/><path d="M30 -20Q48 -18 54 2M30 -18Q42 -8 44 14" fill="none" stroke="${palette.redDark}" stroke-width="3.4" stroke-linecap="round"/>`,
];

/** An edge in a shade between, or white hair would be lost on light ground and black hair at night. */
const edged = (person: Person, drawing: string) => {
  // Coloured hair gets an outline mixed from its own colour, so it follows each person; white hair
  // gets a fixed grey, as more white would not set it apart.
  const edge = hasWhiteHair(person) ? '#63757c' : mix(person.hair, palette.white, 0.2);
  // Stroke attributes on a group are inherited. The first path of `tress` sets none and so gets
  // this edge, while its gleam says `stroke="none"`, or the edge would be drawn a second time over
  // it. Bands that set just a fill are outlined in this shade as well.
  return `<g stroke="${edge}" stroke-width="${hasWhiteHair(person) ? 1.5 : 1}" stroke-linejoin="round">${drawing}</g>`;
};

/** How many ways there are to wear it. */
export const HAIR_STYLES = womanTop.length;

/** What goes with each of them: the hair over the forehead, and how long it falls before the shoulders and behind. */
type Fall = { fringe: keyof typeof fringes; front: number; back: number };
/**
 * Turns short rows into named fields, while the type still checks each fringe against the keys of
 * `fringes`. A length of 0 means that there is no such hair.
 */
const falls = (...list: [fringe: Fall['fringe'], front: number, back: number][]): Fall[] =>
  list.map(([fringe, front, back]) => ({ fringe, front, back }));
/**
 * Lengths count from the middle of the face, not from where the hair begins. Style 13 leads to row
 * 3: a parted fringe, a lock down to 138 on the left and to about 97 on the right, and 250 behind.
 * The row of the plaits is short because `womanTop` draws their length itself.
 */
const womanFalls = falls(
  ['parted', 168, 236],
  ['bangs', 84, 150],
  ['swept', 112, 84],
  ['parted', 138, 250],
  ['bangs', 78, 180],
  ['swept', 44, 60],
  ['parted', 120, 240],
  ['bangs', 36, 60],
  ['parted', 96, 220],
  ['swept', 150, 250],
);
/**
 * Rows 3 and 7, the small bound knot and the scholar's cap, have 0 twice: nothing falls in front
 * or behind. Rows with `back` as their fringe change to `high` for the aged, so just row 5 keeps
 * its fringe at every age.
 */
const manFalls = falls(
  ['back', 62, 150],
  ['back', 54, 60],
  ['back', 0, 160],
  ['back', 0, 0],
  ['back', 74, 170],
  ['swept', 40, 50],
  ['back', 0, 140],
  ['back', 0, 0],
  ['back', 0, 170],
  ['back', 90, 180],
);

/** How the hair is tied up, with pins and crowns. */
const topKnot = ({ woman, hair, hairStyle }: Person) =>
  (woman ? womanTop : manTop)[hairStyle % HAIR_STYLES]!(hair);

/** A lock that falls before the shoulder in a wave, so long, with finer ones beside it. */
const lock = (hair: string, length: number) => {
  // Only heights follow the length; the x values are fixed. A lock of 44 thus has the same waves
  // and width as one of 168, pressed together, and starts at the same place by the temple.
  const at = (share: number) => Math.round(length * share);
  // A lock too thin for an outline: it is a bare stroke in the colour of the hair, which overrides
  // the edge of the group.
  const fine = (path: string, width: number) =>
    `<path d="${path}" fill="none" stroke="${hair}" stroke-width="${width}" stroke-linecap="round"/>`;
  // Order matters: the first fine lock lies partly under the broad one, the second runs out beside
  // its tip, and the lit and dark lines come last, since the filled shape would hide them.
  return [
    fine(
      `M-28.6 -12C-25 ${at(0.2)} -34 ${at(0.34)} -28 ${at(0.5)}C-24 ${at(0.6)} -26 ${at(0.68)} -30 ${at(0.74)}`,
      2,
    ),
    tress(
      `M-30 -10C-38 ${at(0.12)} -47 ${at(0.36)} -42 ${at(0.58)}C-38 ${at(0.76)} -31 ${at(0.86)} -40 ${length}C-27 ${at(0.93)} -24 ${at(0.8)} -29 ${at(0.6)}C-34 ${at(0.42)} -30 ${at(0.2)} -26.6 8Z`,
      hair,
    ),
    fine(`M-37 ${at(0.36)}C-44 ${at(0.56)} -42 ${at(0.7)} -46 ${at(0.84)}`, 2.2),
    strands(
      `M-32 ${at(0.06)}C-38 ${at(0.28)} -40 ${at(0.46)} -36 ${at(0.62)}C-33 ${at(0.74)} -31 ${at(0.82)} -33 ${at(0.9)}`,
      0.34,
    ),
    strands(`M-30 ${at(0.16)}C-35 ${at(0.34)} -36 ${at(0.48)} -32 ${at(0.62)}`, 0.3, '#08090c', 1),
  ].join('');
};

/** The thin strand that men leave loose at the temple. */
const wisp = (hair: string, length: number) => {
  const at = (share: number) => Math.round(length * share);
  // One closed outline, down the outer side to the tip at `length` and back up the inner side. At
  // 0.56 of the length it is 4 wide, from -32 to -28, where a woman's `lock` measures about 13.
  return tress(
    `M-31 -14C-35 ${at(0.1)} -35 ${at(0.34)} -32 ${at(0.56)}C-30 ${at(0.74)} -33 ${at(0.88)} -37 ${length}C-29 ${at(0.92)} -26 ${at(0.76)} -28 ${at(0.56)}C-30.6 ${at(0.34)} -30.6 ${at(0.12)} -28.6 -6Z`,
    hair,
  );
};

/** What is seen of the hair from the front. */
export function frontHair(person: Person): string {
  const { woman, hair, hairStyle, aged } = person;
  // Styles beyond the list start again: 12 is drawn as 2. The number has to be whole and not
  // negative, for -1 stays -1 and finds no row.
  const kind = hairStyle % HAIR_STYLES;
  const { fringe, front } = (woman ? womanFalls : manFalls)[kind]!;
  const loose = woman ? lock : wisp;
  // The fringe comes after the locks to cover their upper ends, and the knot comes last to sit on
  // the combed crown. The right lock has 0.7 of the length of the left, 62 giving about 43, so the
  // two sides don't look copied. A front of 0 skips both, as the paths would still leave a stump
  // at the temple.
  return edged(
    person,
    `${front ? loose(hair, front) + flipped(loose(hair, front * 0.7)) : ''}${tress(fringes[aged && fringe === 'back' ? 'high' : fringe], hair)}${combed}${topKnot(person)}`,
  );
}

/** Boys have two knots, each held by a cord, and no loose hair. */
export const boysHair = (person: Person) =>
  edged(
    person,
    `${tress(fringes.bangs, person.hair)}${combed}${mirrored(`${sideKnot(person.hair)}<path d="M-15 -56Q-19 -47 -27 -42" fill="none" stroke="${palette.red}" stroke-width="4" stroke-linecap="round"/>`)}`,
  );

/** What hangs down the back. */
export function backHair(person: Person): string {
  const { woman, hair, hairStyle } = person;
  const length = (woman ? womanFalls : manFalls)[hairStyle % HAIR_STYLES]!.back;
  // Without this a length of 0 would still draw a flat patch, because the outline begins at a
  // fixed height of -20.
  if (!length) return '';
  // Half the width near the ends. The path below writes its minus signs in front of differences as
  // large as `wide - 24`, so a value under 24 would yield two signs in a row and break the path.
  const wide = woman ? 52 : 38;
  // Shares may pass 1 here: at a length of 160 the longest tips, at 1.05, hang down to 168.
  const at = (share: number) => Math.round(length * share);
  // Down the left side, along the lower edge and up the right. The edge swings between tips and
  // notches, so that it looks like ends of hair: for 160 the tips lie at 160, 168, 166 and 157,
  // the notches between them at 150, 155 and 152.
  const fall = `M-34 -20C-46 ${at(0.2)} -${wide + 8} ${at(0.5)} -${wide} ${at(0.78)}C-${wide - 4} ${at(0.9)} -${wide} ${at(0.96)} -${wide + 6} ${length}Q-${wide - 8} ${at(0.99)} -${wide - 14} ${at(0.94)}Q-${wide - 18} ${at(1.02)} -${wide - 24} ${at(1.05)}Q-12 ${at(1.02)} -6 ${at(0.97)}Q4 ${at(1.05)} 14 ${at(1.04)}Q22 ${at(1.01)} 24 ${at(0.95)}Q32 ${at(1.01)} ${wide + 4} ${at(0.98)}C${wide - 2} ${at(0.92)} ${wide - 4} ${at(0.88)} ${wide} ${at(0.76)}C${wide + 8} ${at(0.5)} 46 ${at(0.2)} 34 -20Z`;
  // Light lines and then dark ones go over the filled shape. They bring their own strokes, so the
  // edge of the group reaches just the outline of the fall.
  return edged(
    person,
    tress(fall, hair) +
      strands(
        `M-30 ${at(0.14)}Q-46 ${at(0.5)} -40 ${at(0.84)}M-22 ${at(0.24)}Q-34 ${at(0.6)} -29 ${at(0.94)}M8 ${at(0.3)}Q13 ${at(0.6)} 6 ${at(0.92)}M30 ${at(0.14)}Q46 ${at(0.5)} 38 ${at(0.86)}`,
        0.26,
      ) +
      strands(
        `M-26 ${at(0.18)}Q-40 ${at(0.5)} -34 ${at(0.9)}M-10 ${at(0.3)}Q-16 ${at(0.6)} -14 ${at(0.92)}M24 ${at(0.2)}Q38 ${at(0.5)} 30 ${at(0.92)}`,
        0.34,
        '#08090c',
        1.1,
      ),
  );
}
