import { mix, palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { type Arm, carriedBy } from './carried';
import { band, border, cloth, hollow, lit, shaded } from './cloth';
import { bowing, joint } from './joints';
import type { Motif, Outfit } from './outfits';
import type { Person } from './Person';
import { between, rounded, type Turn, turned } from './turned';

const knuckle = '#c4866c';

/** The lines of a robe: those of women fall from a narrow waist, those of men hang straight. */
interface Cut {
  shirt: string;
  boot: string;
  skirt: string;
  hem: string;
  /** Where clouds are stitched: half the width, the height at the sides and how far they sink to the middle. */
  stitches: [reach: number, y: number, dip: number];
  /** The skirt under the opening of the robe. */
  panel: string;
  shade: string;
  light: string;
  bodice: string;
  throat: string;
  /** The lower side of the collar ends under the upper one. */
  lapels: [under: string, over: string];
  /** How much further out the arms hang. */
  shoulder: number;
  belt: string;
}

const womanCut: Cut = {
  shirt: 'M-10 38Q-24 44 -30 52L-26 118L-28 146Q0 152 28 146L26 118L30 52Q24 44 10 38Q0 56 -10 38Z',
  boot: 'M-26 270L-30 322Q-34 333 -21 334H-6V270Z',
  skirt:
    'M-26 118C-34 168 -54 246 -82 312C-70 327 -58 318 -46 325C-32 334 -18 326 0 333C18 326 32 334 46 325C58 318 70 327 82 312C54 246 34 168 26 118Z',
  hem: 'M-80.4 308.6C-69 323 -58 314 -46 321C-32 330 -18 322 0 329C18 322 32 330 46 321C58 314 69 323 80.4 308.6',
  stitches: [70, 293, 16],
  panel:
    'M-10 122C-15 190 -22 262 -28 326.6C-18 331 -10 327 0 331.4C10 327 18 331 28 326.6C22 262 15 190 10 122Z',
  shade:
    'M-17 132C-24 200 -36 262 -46 324L-36 328C-30 264 -20 200 -14 132ZM-25 132C-38 200 -56 260 -70 318L-62 320C-48 262 -32 200 -22 140ZM19 132C28 200 42 262 54 321L66 319C50 262 34 200 22 132ZM-4 150C-8 210 -10 270 -13 328L-6 328C-4 270 -3 210 -2 150ZM5 150C8 210 11 270 13 328L19 329C15 270 10 210 7 150Z',
  light:
    'M-21 134C-30 200 -46 262 -58 320L-50 322C-40 262 -27 200 -19 134ZM14 134C20 200 28 262 36 327L42 325C34 262 23 200 16 134Z',
  bodice:
    'M-11 37Q-24 42 -32 49C-33 76 -30 98 -27 120Q0 127 27 120C30 98 33 76 32 49Q24 42 11 37Q0 54 -11 37Z',
  throat: 'M-13 38L0 88L13 38L8 40Q0 58 -8 40Z',
  lapels: ['M-14 37C-10 54 -4 68 3 82', 'M14 37C10 62 -4 94 -19 119'],
  shoulder: 0,
  belt: 'M-27 112Q0 120 27 112L28.4 131Q0 139 -28.4 131Z',
};

const manCut: Cut = {
  shirt: 'M-13 38Q-30 44 -39 54L-34 128L-35 150Q0 156 35 150L34 128L39 54Q30 44 13 38Q0 56 -13 38Z',
  boot: 'M-30 270L-34 318Q-40 333 -26 335H-7V270Z',
  skirt:
    'M-35 126C-42 190 -56 258 -70 315C-58 327 -46 320 -36 326C-24 333 -12 327 0 332C12 327 24 333 36 326C46 320 58 327 70 315C56 258 42 190 35 126Z',
  hem: 'M-68.6 311.4C-57 323 -46 316 -36 322C-24 329 -12 323 0 328C12 323 24 329 36 322C46 316 57 323 68.6 311.4',
  stitches: [60, 297, 12],
  panel: 'M-9 130C-12 196 -18 264 -23 328C-14 331 -8 328 0 331C8 328 14 331 23 328C18 264 12 196 9 130Z',
  shade:
    'M-22 140C-28 206 -36 264 -42 322L-32 327C-28 264 -22 206 -18 140ZM-32 144C-42 206 -52 262 -62 318L-55 321C-44 262 -34 206 -29 150ZM24 140C32 206 42 262 50 320L60 318C50 262 38 206 28 140ZM-3 156C-6 214 -7 270 -9 328L-3 329C-2 270 -1 214 -1 156ZM5 156C8 214 9 270 11 328L16 328C13 270 10 214 7 156Z',
  light:
    'M-27 142C-35 206 -44 264 -52 320L-46 321C-38 264 -30 206 -25 142ZM16 142C21 206 28 264 33 327L39 325C32 264 24 206 18 142Z',
  bodice:
    'M-13 37Q-31 42 -42 50C-43 82 -40 106 -36 130Q0 138 36 130C40 106 43 82 42 50Q31 42 13 37Q0 54 -13 37Z',
  throat: 'M-15 38L0 88L15 38L10 40Q0 60 -10 40Z',
  lapels: ['M-16 37C-12 56 -5 72 3 88', 'M16 37C12 66 -4 100 -24 129'],
  shoulder: 10,
  belt: 'M-36 121Q0 130 36 121L37.4 140Q0 149 -37.4 140Z',
};

const cutOf = ({ woman }: Person) => (woman ? womanCut : manCut);

/** Where arms turn. */
export const shoulderOf = (person: Person) => ({ x: 32 + cutOf(person).shoulder, y: 56 });

/** The boots that look out from under a robe; who walks lifts it. */
const bootsOf = (person: Person) =>
  mirrored(
    joint(
      'step',
      -20,
      180,
      `<path d="${cutOf(person).boot}" fill="${palette.inkSoft}"/><path d="M-32 328H-7" stroke="${palette.white}" stroke-width="3.4"/>`,
      0.6,
    ),
  );

export const lifted = (cloth: string) =>
  `<g style="transform-origin:0 130px;transform:skewX(calc(-.5deg*var(--tail,0))) scale(calc(1 + .22*var(--kneel,0)),calc(1 - var(--hem,0)/100 - .48*var(--kneel,0)))">${cloth}</g>`;

/** What is worn under everything else. It ends at the hips, so that who sits shows no more of it than who stands. */
export const underclothes = (person: Person) => cloth(cutOf(person).shirt, palette.white);

const motifs: Record<Motif, string> = {
  cloud: 'M-7 3C-9 -2 -4 -4 -2 -1C-1 -6 5 -5 4 0C8 -1 8 3 5 3Z',
  petal:
    'M0 -1.6C-4.4 -8 4.4 -8 0 -1.6C6 -6 9 2 1.6 .6C6 6.6 -1 8.4 0 1.8C1 8.4 -6 6.6 -1.6 .6C-9 2 -6 -6 0 -1.6Z',
  wave: 'M-8 3Q-7 -4 0 -4Q5 -4 5 0Q3 -2 1 0M-5 3Q-4 -1 0 -1M0 3Q3 0 8 3',
  bamboo: 'M0 6V-7M0 -1Q-6 -1 -8 4M0 -4Q6 -5 8 0M0 -7Q-4 -9 -7 -7',
  star: 'M0 -7L1.6 -1.6L7 0L1.6 1.6L0 7L-1.6 1.6L-7 0L-1.6 -1.6Z',
  flame: 'M0 6C-7 4 -6 -2 -2 -5Q-2 -1 0 -1Q1 -5 0 -8C6 -4 7 4 0 6Z',
};

/** A sign that is stitched on cloth. */
export const stitch = ({ thread, motif }: Outfit, x: number, y: number, size = 1, opacity = 1) =>
  `<path transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) scale(${size})" d="${motifs[motif ?? 'cloud']}" fill="${thread}" fill-opacity="${opacity * 0.3}" stroke="${thread}" stroke-opacity="${opacity}" stroke-width="1.1" stroke-linejoin="round" stroke-linecap="round"/>`;

/** Signs along a hem, and over the skirt above it, larger and fainter, if the robe has some of its own. */
function stitched([reach, y, dip]: Cut['stitches'], outfit: Outfit): string {
  const hem = [-6, -4, -2, 0, 2, 4, 6].map((step) => {
    const at = step / 7;
    return stitch(outfit, reach * at, y + dip * (1 - at * at));
  });
  const field: [x: number, y: number][] = [
    [-0.62, 40],
    [0.66, 46],
    [-0.44, 84],
    [0.46, 92],
  ];
  return (
    hem.join('') +
    (outfit.motif ? field.map(([at, up]) => stitch(outfit, reach * at, y - up, 1.7, 0.75)).join('') : '')
  );
}

/** A shorter skirt that is open before, with a border of its own. */
function apronOf({ woman, outfit: { apron, trim, thread } }: Person): string {
  if (!apron) return '';
  const side = woman
    ? 'M-26 118C-34 158 -44 196 -60 232C-48 246 -34 244 -20 250C-16 214 -12 168 -8 124Z'
    : 'M-35 126C-41 166 -48 200 -58 234C-46 246 -32 244 -20 250C-16 214 -12 172 -8 132Z';
  const edge = woman
    ? 'M-58 230C-46 242.6 -34 241 -22.4 246C-18.6 212 -14 168 -10 124'
    : 'M-56.4 232C-45 242.6 -32 241 -22.4 246C-18.6 212 -14 172 -10 132';
  return mirrored(
    cloth(side, apron) +
      shaded('M-26 140Q-34 200 -46 238L-38 242Q-28 200 -20 140Z') +
      border(edge, trim, 4.4, thread),
  );
}

/** One side of what lies on the shoulders, over the sleeves. */
function mantleOf({ woman, outfit }: Person): string {
  const { mantle, trim, thread, over, apron, sash } = outfit;
  if (!mantle) return '';
  const fabric = mantle === 4 ? '#fff3c8' : (over ?? apron ?? trim);
  const edge = mantle === 1 ? trim : palette.gold;
  const gem = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="4.6" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><circle cx="${x}" cy="${y}" r="2.4" fill="${mantle > 2 ? '#8fe6ee' : palette.red}"/>`;
  const collar =
    'M-13 39C-28 40 -47 45 -55 57C-61 70 -51 80 -41 75C-41 87 -29 92 -22 84C-18 70 -15 54 -13 39Z';
  const inner = 'M-17 45C-30 46 -44 50 -50 59C-54 68 -47 74 -38 68C-37 80 -28 84 -24 78';
  /** A plume from the shoulder, so long, turned so far. */
  const plume = (length: number, turn: number) =>
    `<g transform="translate(-36 60) rotate(${turn})">${cloth(`M0 9C-${length * 0.4} 12 -${length * 0.8} 5 -${length} -7C-${length * 0.7} -11 -${length * 0.3} -10 0 -8Z`, fabric, 1)}${band(`M0 0Q-${length * 0.6} 2 -${length * 0.9} -5`, edge, 1.3)}</g>`;
  const shapes = {
    1: cloth(collar, fabric) + band(collar, edge, 2.4) + band(inner, thread, 1.2),
    2:
      cloth('M-15 40C-34 40 -52 38 -72 26C-73 46 -66 66 -50 74C-38 78 -26 74 -20 68Z', fabric) +
      band('M-17 44C-34 45 -52 44 -70 30C-70 47 -64 63 -49 70.6C-38 74 -27 71 -21 65', edge, 3) +
      band('M-28 54Q-46 55 -60 47M-30 62Q-44 64 -56 58', thread, 1.2) +
      gem(-44, 57),
    3:
      plume(50, -14) +
      plume(46, -38) +
      plume(40, -62) +
      cloth(collar, fabric) +
      band(collar, edge, 2.4) +
      gem(-41, 60),
    4:
      plume(66, 26) +
      plume(62, 4) +
      plume(54, -18) +
      plume(46, -42) +
      cloth(collar, fabric) +
      band(collar, edge, 2.6) +
      band(inner, sash, 1.2) +
      gem(-41, 60),
  } as const;
  return mirrored(`<g transform="translate(${woman ? 0 : -9} 0)">${shapes[mantle]}</g>`);
}

function pendant(x: number, colour: string): string {
  return `<path d="M${x} 134V170" stroke="${palette.goldDark}" stroke-width="1.3"/><circle cx="${x}" cy="174" r="5.6" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width="1.2"/><circle cx="${x}" cy="174" r="1.7" fill="${palette.jadeDark}"/><path d="M${x} 180V186M${x - 2.4} 186L${x - 3.4} 210M${x} 186V213M${x + 2.4} 186L${x + 3.4} 210" stroke="${colour}" stroke-width="1.8" stroke-linecap="round"/>`;
}

/** A woman's sash is tied in a bow, a man's belt has a buckle. */
function knot({ woman, outfit: { sash } }: Person): string {
  if (!woman) {
    return `<path d="M-7 125H7Q10 125 10 128V139Q10 142 7 142H-7Q-10 142 -10 139V128Q-10 125 -7 125Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.2"/><path d="M-5 129H5V138H-5Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-linejoin="round"/>`;
  }
  const ends =
    'M-3 134C-10 168 -8 206 -18 244L-8 248C-2 208 0 168 2 134ZM3 134C12 164 8 200 20 232L11 238C2 204 2 168 0 134Z';
  const bow = 'M0 127C-14 116 -19 130 -2 132C-17 142 -4 148 0 135C6 148 19 140 3 132C19 130 14 116 0 127Z';
  return `<path d="M-28 122Q0 130 28 122" fill="none" stroke="url(#gold)" stroke-width="2.6"/>${cloth(ends, sash, 1)}${cloth(bow, sash, 1)}`;
}

/** A long veil of silk that floats behind a woman's arms. */
const stole = (over: string, trim: string) =>
  mirrored(
    `<path d="M-30 54C-66 60 -92 96 -82 138C-74 172 -104 196 -100 236C-98 262 -112 276 -108 298C-96 290 -86 270 -88 246C-92 210 -60 180 -66 142C-74 104 -58 76 -30 66Z" fill="${over}" fill-opacity=".9" stroke="${mix(trim, over, 0.35)}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-40 62C-70 74 -84 104 -76 140C-68 176 -98 202 -95 240C-94 260 -104 274 -106 290" fill="none" stroke="${trim}" stroke-opacity=".5" stroke-width="1.6"/>`,
  );

/** An open coat without sleeves over the robe of a man: its skirts, and what lies on the shoulders. */
function coat(over: string, trim: string): [skirts: string, shoulders: string] {
  const skirts =
    'M-44 106C-48 150 -54 180 -58 208C-64 246 -74 286 -84 318C-70 329 -58 322 -42 328C-34 262 -30 190 -28 128Z';
  const shoulders = 'M-14 37Q-33 41 -44 51C-46 90 -46 110 -44 134L-29 138Q-25 84 -14 37Z';
  return [
    mirrored(
      `${cloth(skirts, over)}${shaded('M-46 120C-48 190 -58 260 -72 322L-62 324C-50 260 -44 190 -43 120Z')}${band('M-29.6 130C-31 188 -36 260 -43 325', trim, 5)}`,
    ),
    mirrored(`${cloth(shoulders, over)}${band('M-15 39Q-26 84 -29.6 137', trim, 5)}`),
  ];
}

/** A hand whose fingers lie together, with its wrist at 0 and its tips below. */
const hand = `<path d="M-6 -6C-8 2 -9 9 -7 15C-6 21 -3 26 0 26.6C3 26 5 22 5.4 17C9 15 9.4 8 7 2L6 -6Z" fill="${palette.skin}" stroke="${knuckle}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-3.6 13L-2.4 23M.4 13L.8 24M5.4 17L4.4 9" fill="none" stroke="${knuckle}" stroke-width=".9" stroke-linecap="round"/>`;

const shifted = (x: number, drawing: string) =>
  x ? `<g transform="translate(${-x} 0)">${drawing}</g>` : drawing;

/** A wide sleeve that hangs from the left shoulder, with its hand. */
function hanging({ woman, outfit: { robe, trim, thread } }: Person): string {
  const sleeve =
    'M-25 45C-42 46 -52 62 -58 90C-66 126 -82 160 -96 194C-101 208 -97 218 -88 224C-75 231 -58 228 -45 217C-42 182 -38 140 -24 108Z';
  const cuff = 'M-97 201C-98 213 -91 219 -84 221C-72 225 -58 222 -47 213';
  return shifted(
    woman ? 0 : 10,
    [
      `<g transform="translate(-74 216) rotate(14)">${hand}</g>`,
      cloth(sleeve, robe),
      shaded(
        'M-52 100C-58 140 -72 176 -82 218L-72 222C-64 180 -52 140 -47 100ZM-40 96C-44 140 -54 180 -60 222L-50 219C-46 180 -40 140 -35 104Z',
      ),
      lit(
        'M-57 100C-66 138 -80 170 -90 204L-84 210C-74 172 -61 138 -54 100ZM-40 50C-50 54 -55 68 -58 86L-52 88C-50 72 -46 60 -38 54Z',
      ),
      border(cuff, trim, 7, thread),
    ].join(''),
  );
}

/** The same with the arm bent, so that the hands meet before the waist and the sleeves fall from there. */
function folded({ woman, outfit: { robe, trim, thread } }: Person): string {
  const [reach, drop] = woman ? [0, 0] : [10, 6];
  const out = (x: number) => x - reach;
  const down = (y: number) => y + drop;
  const sleeve = `M${out(-24)} 45C${out(-38)} 48 ${out(-46)} 64 ${out(-50)} 90C${out(-53)} 112 ${out(-60)} 124 ${out(-61)} ${down(140)}C${out(-62)} ${down(172)} ${out(-54)} ${down(214)} -42 ${down(246)}C-34 ${down(253)} -22 ${down(250)} -14 ${down(243)}C-18 ${down(204)} -16 ${down(162)} -9 ${down(128)}C-20 ${down(128)} -29 ${down(121)} ${out(-33)} ${down(108)}C${out(-31)} 90 ${out(-28)} 72 ${out(-24)} 58Z`;
  return [
    `<path d="M-14 ${down(128)}C-6 ${down(125)} 3 ${down(126)} 9 ${down(130)}C13 ${down(133)} 12 ${down(138)} 8 ${down(140)}C2 ${down(144)} -8 ${down(146)} -15 ${down(145)}Z" fill="${palette.skin}" stroke="${knuckle}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-2 ${down(132)}L9 ${down(134.6)}M-2 ${down(137)}L8 ${down(139)}" stroke="${knuckle}" stroke-width=".9" stroke-linecap="round"/>`,
    cloth(sleeve, robe),
    hollow(
      `M${out(-36)} ${down(106)}C${out(-42)} ${down(122)} ${out(-46)} ${down(130)} ${out(-50)} ${down(137)}C${out(-42)} ${down(140)} -30 ${down(139)} -14 ${down(132)}C-26 ${down(131)} -32 ${down(122)} ${out(-36)} ${down(106)}Z`,
    ),
    shaded(
      `M${out(-50)} ${down(140)}C${out(-50)} ${down(180)} -42 ${down(216)} -36 ${down(249)}L-27 ${down(250)}C-34 ${down(214)} -42 ${down(180)} ${out(-46)} ${down(140)}ZM-34 ${down(144)}C-32 ${down(180)} -27 ${down(216)} -23 ${down(248)}L-16 ${down(245)}C-22 ${down(214)} -27 ${down(180)} -30 ${down(144)}Z`,
    ),
    lit(
      `M${out(-37)} 50C${out(-45)} 56 ${out(-49)} 72 ${out(-51)} 96C${out(-54)} 112 ${out(-58)} 124 ${out(-59)} ${down(138)}C${out(-52)} ${down(124)} ${out(-48)} 108 ${out(-46)} 94C${out(-45)} 76 ${out(-41)} 60 ${out(-37)} 50ZM${out(-59)} ${down(146)}C${out(-59)} ${down(176)} ${out(-50)} ${down(214)} -40 ${down(242)}C${out(-46)} ${down(212)} ${out(-54)} ${down(176)} ${out(-54)} ${down(146)}Z`,
    ),
    border(`M-17 ${down(245)}C-21 ${down(204)} -19 ${down(162)} -12.4 ${down(130)}`, trim, 7, thread),
  ].join('');
}

/** The same with the hand before the chest, where it may hold something. */
function raised({ woman, outfit: { robe, trim, thread } }: Person): string {
  const out = (x: number) => x - (woman ? 0 : 10);
  return [
    `<g transform="translate(-20 108) rotate(-148)">${hand}</g>`,
    cloth(
      `M${out(-24)} 45C${out(-40)} 47 ${out(-50)} 62 ${out(-55)} 86C${out(-62)} 108 ${out(-68)} 122 ${out(-66)} 138C${out(-70)} 166 ${out(-66)} 194 ${out(-50)} 212C${out(-38)} 216 -28 208 -22 194C-24 166 -18 134 -10 114C-16 108 -22 104 -28 102C-32 106 ${out(-36)} 104 ${out(-37)} 96C${out(-33)} 82 ${out(-28)} 70 ${out(-24)} 58Z`,
      robe,
    ),
    hollow(
      `M${out(-37)} 98C${out(-42)} 112 ${out(-50)} 122 ${out(-60)} 130C${out(-44)} 130 -30 124 -16 112Q-28 108 ${out(-37)} 98Z`,
    ),
    shaded(
      `M${out(-58)} 132C${out(-60)} 164 ${out(-56)} 190 ${out(-48)} 211L${out(-40)} 211C${out(-48)} 188 ${out(-50)} 160 ${out(-46)} 130ZM-34 124C-38 150 -38 180 -34 206L-27 201C-30 176 -28 146 -24 120Z`,
    ),
    lit(
      `M${out(-38)} 50C${out(-47)} 58 ${out(-51)} 72 ${out(-55)} 92C${out(-62)} 110 ${out(-67)} 124 ${out(-64)} 140C${out(-60)} 122 ${out(-52)} 108 ${out(-50)} 92C${out(-47)} 74 ${out(-43)} 60 ${out(-38)} 50Z`,
    ),
    border('M-24 194C-26 166 -20 134 -12 115', trim, 7, thread),
  ].join('');
}

const armKinds = { hanging, folded, raised } satisfies Record<Arm, (person: Person) => string>;

interface RobeParts {
  boots: string;
  skirt: string;
  torso: string;
  /** The sleeve on the left with its hand, as it hangs. */
  sleeve: string;
  /** The arms of somebody at ease, both drawn as the left one. */
  arms: [left: string, right: string];
  /** What he holds, and what he has on his back. */
  held: string;
  behind: string;
  /** Belt and sash. */
  front: string;
  /** What lies on the shoulders, over the sleeves. */
  mantle: string;
}

/** A robe in its parts, the rearmost first. */
export function robeParts(person: Person): RobeParts {
  const { woman, outfit } = person;
  const { robe, under, trim, sash, thread, over } = outfit;
  const cut = cutOf(person);
  const [underLapel, overLapel] = cut.lapels;
  const {
    arms: [left, right],
    held = '',
    behind = '',
  } = carriedBy(person);
  const [skirts, shoulders] = over && !woman ? coat(over, trim) : ['', ''];
  return {
    boots: bootsOf(person),
    skirt: [
      over && woman ? stole(over, trim) : '',
      cloth(cut.skirt, robe),
      cloth(cut.panel, under, 0.9),
      shaded(cut.shade),
      lit(cut.light),
      border(cut.hem, trim, 6),
      stitched(cut.stitches, outfit),
      apronOf(person),
      skirts,
    ].join(''),
    torso: [
      cloth(cut.bodice, robe),
      shaded(
        'M-27 78C-24 94 -22 106 -20 120L-14 122C-17 106 -22 92 -27 78ZM30 70C26 90 20 106 14 122L22 120C27 104 30 88 30 70Z',
      ),
      `<path d="${cut.throat}" fill="${palette.white}" stroke="${palette.paperDark}" stroke-width=".8"/>`,
      border(underLapel, trim, 8),
      border(overLapel, palette.white, 11),
      border(overLapel, trim, 7.4, thread),
      shoulders,
    ].join(''),
    sleeve: hanging(person),
    arms: [armKinds[left](person), armKinds[right](person)],
    held,
    behind,
    front: [cloth(cut.belt, sash, 1.2), knot(person), pendant(woman ? -22 : 25, trim)].join(''),
    mantle: mantleOf(person),
  };
}

/**
 * Who stands at ease is seen a little aslant and rests on one leg: the hip goes out on that side, and the hem swings to
 * the other.
 */
const atEase: Turn = (x, y) => {
  const down = between(0, (y - 50) / 280, 1);
  return rounded(x, 46 + down * 50, 8) - 9 * Math.sin(down * Math.PI) * (1 - down) + 10 * down ** 2;
};

/** A robe in its parts, on somebody who stands at ease. */
export function restingParts(person: Person): RobeParts {
  const { sleeve, arms, ...parts } = robeParts(person);
  const seen = (drawing: string) => turned(drawing, atEase);
  return {
    ...(Object.fromEntries(
      Object.entries(parts).map(([name, drawing]) => [name, seen(drawing)]),
    ) as typeof parts),
    sleeve,
    arms: [seen(arms[0]), flipped(seen(flipped(arms[1])))],
  };
}

/** A sword that points up, with its grip below 0. */
export const blade = ({ outfit: { trim } }: Person) =>
  `<path d="M-5 -8L-4.5 -132L0 -148L4.5 -132L5 -8Z" fill="#eef6f6" stroke="${palette.inkSoft}" stroke-width="1.6"/><path d="M0 -12V-140L4 -130L4.4 -10Z" fill="#8fb0b6"/><path d="M-17 -11C-12 -4 -6 -8 0 -6C6 -8 12 -4 17 -11L13 1Q0 5 -13 1Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.2"/><rect x="-4" y="0" width="8" height="32" rx="3.6" fill="${trim}" stroke="${palette.inkSoft}" stroke-width="1.3"/><path d="M0 33C-6 42 4 48 -2 60" fill="none" stroke="${palette.red}" stroke-width="3" stroke-linecap="round"/>`;

/** A robe with all that belongs to it, whose arms can be moved. */
export function robe(person: Person): string {
  const { boots, skirt, torso, sleeve, front, mantle } = restingParts(person);
  const { lift } = person;
  const { x, y } = shoulderOf(person);
  const arm = (name: 'arm' | 'off', drawing: string) =>
    joint(name, -x, y, lift ? `<g transform="rotate(${lift} ${-x} ${y})">${drawing}</g>` : drawing);
  return [
    boots,
    lifted(skirt),
    bowing(torso + arm('off', sleeve) + flipped(arm('arm', sleeve)) + mantle),
    lifted(front),
  ].join('');
}

/** The same, whose arms hang or hold something. */
export function restingRobe(person: Person): string {
  const { behind, boots, skirt, torso, arms, front, held, mantle } = restingParts(person);
  return behind + boots + skirt + torso + front + arms[0] + flipped(arms[1]) + held + mantle;
}
