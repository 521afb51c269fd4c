import { round } from '../measures';
import { mix, palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { type Arm, armOf } from './arms';
import { carriedBy } from './carried';
import { band, border, cloth, fold, lit, shaded } from './cloth';
import { bowing, joint } from './joints';
import type { Motif, Outfit } from './outfits';
import type { Person } from './Person';
import { between, type Point, rounded, type Turn, through, turned } from './turned';

/** The lines of a robe: those of women fall from a narrow waist, those of men hang straight. */
interface Cut {
  shirt: string;
  /** Half the width of the waist, where it lies, and half the width of the hem. */
  waist: Point;
  reach: number;
  /** What the curve of the side aims at on its way from the waist to the hem, on the right. */
  side: readonly [x: number, y: number, lowX: number, lowY: number];
  /** Where signs are stitched: half the width, the height at the sides and how far they sink to the middle. */
  stitches: [reach: number, y: number, dip: number];
  bodice: string;
  throat: string;
  /** The lower side of the collar ends under the upper one. */
  lapels: [under: string, over: string];
  /** How much further out the arms hang. */
  shoulder: number;
  belt: string;
}

const womanCut: Cut = {
  shirt: 'M-10 40Q-19 50 -24 64L-18 118V146Q0 152 18 146V118L24 64Q19 50 10 40Q0 56 -10 40Z',
  waist: [26, 118],
  reach: 86,
  side: [34, 168, 54, 246],
  stitches: [70, 290, 16],
  bodice:
    'M-11 37Q-24 42 -32 49C-33 76 -30 98 -27 120Q0 127 27 120C30 98 33 76 32 49Q24 42 11 37Q0 54 -11 37Z',
  throat: 'M-13 38L0 88L13 38L8 40Q0 58 -8 40Z',
  lapels: ['M-14 37C-10 54 -5 66 0 77', 'M14 37C10 62 -4 94 -19 119'],
  shoulder: 0,
  belt: 'M-27 112Q0 120 27 112L28.4 131Q0 139 -28.4 131Z',
};

const manCut: Cut = {
  shirt: 'M-13 40Q-24 50 -30 66L-24 128V150Q0 156 24 150V128L30 66Q24 50 13 40Q0 56 -13 40Z',
  waist: [35, 126],
  reach: 75,
  side: [42, 190, 56, 258],
  stitches: [60, 293, 14],
  bodice:
    'M-13 37Q-31 42 -42 50C-43 82 -40 106 -36 130Q0 138 36 130C40 106 43 82 42 50Q31 42 13 37Q0 54 -13 37Z',
  throat: 'M-15 38L0 88L15 38L10 40Q0 60 -10 40Z',
  lapels: ['M-16 37C-12 56 -6 70 0 82', 'M16 37C12 66 -4 100 -24 129'],
  shoulder: 10,
  belt: 'M-36 121Q0 130 36 121L37.4 140Q0 149 -37.4 140Z',
};

const cutOf = ({ woman }: Person) => (woman ? womanCut : manCut);

/** Where arms turn. */
export const shoulderOf = (person: Person) => ({ x: 32 + cutOf(person).shoulder, y: 56 });

/** The waves of a hem, in shares of its width, and how far it sinks there. The under-robe ends at the middle ones. */
const waves: readonly Point[] = [
  [-1, -13],
  [-0.8, 1],
  [-0.52, -6],
  [-0.3, 3],
  [-0.04, -1],
  [0.24, 4],
  [0.52, -8],
  [0.8, 2],
  [1, -12],
];

/** A skirt whose folds fall from the waist to where the hem rises, with the light on their left. */
function skirtOf(cut: Cut, { robe, under, trim }: Outfit): string {
  const {
    waist: [wide, top],
    reach,
    side: [x, y, lowX, lowY],
  } = cut;
  const hem = waves.map(([share, sinks]): Point => [share * reach, 326 + sinks]);
  const [left, , right] = hem.slice(3, 6) as [Point, Point, Point];
  /** From this height to the hem. */
  const falling = (share: number, from: number, width: number) => {
    const start = share * (wide + (reach - wide) * ((from - top) / 320));
    return fold([start, from], [share * reach, 324 - 8 * share ** 2], width, share * 3);
  };
  const all = `M${-wide} ${top}C${-x} ${y} ${-lowX} ${lowY} ${-reach} 313${through(hem)}C${lowX} ${lowY} ${x} ${y} ${wide} ${top}Z`;
  return [
    cloth(all, robe),
    cloth(
      `M-10 ${top + 4}C-14 190 -23 262 ${round(left[0])} ${left[1]}${through(hem.slice(3, 6))}C${round(right[0] - 4)} 262 13 190 10 ${top + 4}Z`,
      under,
      0.9,
    ),
    shaded(
      [
        falling(-0.8, 190, 4),
        falling(-0.56, 134, 7),
        falling(-0.2, 220, 3),
        falling(-0.02, 150, 5),
        falling(0.46, 136, 8),
        falling(0.66, 210, 5),
        falling(0.82, 160, 4),
      ].join(''),
    ),
    lit([falling(-0.7, 170, 4), falling(-0.4, 150, 4), falling(0.3, 160, 4)].join('')),
    border(`M${-reach + 1} 310${through(hem)}`, trim, 6),
  ].join('');
}

/** The inner side of the hem behind the feet, and the boots that look out; who walks lifts the robe. */
function bootsOf(person: Person): string {
  const { reach } = cutOf(person);
  const { robe, under } = person.outfit;
  const shoe = `<path d="M-12 300L-14 326Q-15 335 -6 335.4H15C24 335 23 328 15 326Q6 323 5 300Z" fill="${palette.inkSoft}" stroke="${palette.ink}"/><path d="M-12 333H18" stroke="${palette.white}" stroke-width="2.6"/>`;
  const foot = (x: number, share: number) =>
    joint('step', x * 0.6, 180, `<g transform="translate(${x} 0)">${shoe}</g>`, share);
  return [
    `<path d="M${-reach + 5} 313Q0 342 ${reach - 5} 313Z" fill="${mix(mix(robe, under, 0.5), palette.ink, 0.5)}"/>`,
    flipped(foot(24, 0.6)),
    foot(19, 0.6),
  ].join('');
}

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
      shaded(fold([-26, 136], [-44, 239], 6) + fold([-16, 150], [-28, 245], 3)) +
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

/** A long veil of silk that floats behind a woman's arms; the wind lifts one end. */
function stole(over: string, trim: string): string {
  const end = `<path d="M-30 54C-66 60 -92 96 -82 138C-74 172 -104 196 -100 236C-98 262 -112 276 -108 298C-96 290 -86 270 -88 246C-92 210 -60 180 -66 142C-74 104 -58 76 -30 66Z" fill="${over}" fill-opacity=".9" stroke="${mix(trim, over, 0.35)}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-40 62C-70 74 -84 104 -76 140C-68 176 -98 202 -95 240C-94 260 -104 274 -106 290" fill="none" stroke="${trim}" stroke-opacity=".5" stroke-width="1.6"/>`;
  return `${end}${flipped(`<g transform="translate(-30 60) rotate(8) scale(.84 .78) translate(30 -60)">${end}</g>`)}`;
}

/** An open coat without sleeves over the robe of a man: its skirts, and what lies on the shoulders. */
function coat(over: string, trim: string): [skirts: string, shoulders: string] {
  const skirts =
    'M-37 112C-42 150 -50 180 -57 208C-64 246 -74 282 -88 312C-82 330 -70 333 -60 329C-54 326 -48 328 -42 333C-34 262 -30 190 -28 128Z';
  const shoulders = 'M-14 37Q-33 41 -44 51C-45 86 -41 110 -37 132L-29 138Q-25 84 -14 37Z';
  return [
    mirrored(
      `${cloth(skirts, over)}${shaded(fold([-46, 130], [-74, 329], 6) + fold([-40, 170], [-54, 326], 4))}${band('M-29.6 130C-31 188 -36 260 -43 325', trim, 5)}`,
    ),
    mirrored(`${cloth(shoulders, over)}${band('M-15 39Q-26 84 -29.6 137', trim, 5)}`),
  ];
}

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
  const { robe, trim, sash, thread, over } = outfit;
  const cut = cutOf(person);
  const [underLapel, overLapel] = cut.lapels;
  const {
    arms: [left, right],
    held = '',
    behind = '',
  } = carriedBy(person);
  const before = (arm: Arm) => (arm === 'behind' ? '' : armOf(person, arm));
  const rear = (arm: Arm) => (arm === 'behind' ? armOf(person, arm) : '');
  const [skirts, shoulders] = over && !woman ? coat(over, trim) : ['', ''];
  return {
    boots: bootsOf(person),
    skirt: [
      over && woman ? stole(over, trim) : '',
      skirtOf(cut, outfit),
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
    sleeve: armOf(person, 'hanging'),
    arms: [before(left), before(right)],
    held,
    behind: behind + rear(left) + flipped(rear(right)),
    front: [cloth(cut.belt, sash, 1.2), knot(person), pendant(woman ? -22 : 25, trim)].join(''),
    mantle: mantleOf(person),
  };
}

/** How broad people are. */
const builds = [1, 0.94, 1.05] as const;

/**
 * Who stands at ease is seen a little aslant and rests on one leg: the hip goes out and up on that side while the
 * shoulder sinks, and the hem swings to the other.
 */
function atEase({ pose, woman }: Person): Turn {
  const side = (pose + Number(woman)) % 2 ? -1 : 1;
  const build = builds[pose % builds.length]!;
  return (x, y) => {
    const down = between(0, (y - 50) / 280, 1);
    const hip = Math.sin(Math.min(1, down * 1.5) * Math.PI) * (1 - down);
    const tilt = between(-0.12, (y - 90) / 300, 0.12) * (1 - down);
    const broad = x + (build - 1) * between(-50, x, 50);
    return [rounded(broad, 46 + down * 50, 8) + side * (12 * hip - 15 * down ** 2), y - side * x * tilt];
  };
}

/** A robe in its parts, on somebody who stands at ease. */
export function restingParts(person: Person): RobeParts {
  const { sleeve, arms, ...parts } = robeParts(person);
  const turn = atEase(person);
  const seen = (drawing: string) => turned(drawing, turn);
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
  return behind + boots + skirt + torso + front + arms[0] + flipped(arms[1]) + mantle + held;
}
