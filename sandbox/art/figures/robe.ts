import { palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { joint } from './joints';
import type { Outfit } from './outfits';
import type { Person } from './Person';

const edge = palette.inkSoft;
const knuckle = '#cf9b7e';

/** A piece of cloth: its colour, light from above and an outline. */
const cloth = (path: string, colour: string, outline = 1.8) =>
  `<path d="${path}" fill="${colour}" stroke="${edge}" stroke-width="${outline}" stroke-linejoin="round"/><path d="${path}" fill="url(#fall)"/>`;

const folds = (...paths: string[]) =>
  `<path d="${paths.join('')}" fill="none" stroke="${palette.ink}" stroke-opacity=".2" stroke-width="1.8" stroke-linecap="round"/>`;

const band = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;

/** A band with an outline and a thread along its middle. */
const border = (path: string, colour: string, width: number, thread = '') =>
  `${band(path, edge, width + 2.6)}${band(path, colour, width)}${thread && band(path, thread, 1.3)}`;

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
  folds: string;
  bodice: string;
  throat: string;
  /** The lower side of the collar ends under the upper one. */
  lapels: [under: string, over: string];
  sleeve: string;
  cuff: string;
  /** The inside of the sleeve that is seen below the cuff. */
  lining: string;
  belt: string;
}

const womanCut: Cut = {
  shirt:
    'M-12 47Q-30 54 -40 62L-32 128C-44 190 -52 260 -56 320Q0 332 56 320C52 260 44 190 32 128L40 62Q30 54 12 47Q0 62 -12 47Z',
  boot: 'M-30 270L-34 322Q-38 333 -25 334H-8V270Z',
  skirt: 'M-31 128C-42 180 -66 250 -92 314Q-46 336 0 334Q46 336 92 314C66 250 42 180 31 128Z',
  hem: 'M-91 310.5Q-46 332.5 0 330.5Q46 332.5 91 310.5',
  stitches: [84, 291, 15],
  panel: 'M-13 132C-20 196 -28 268 -32 330Q0 336 32 330C28 268 20 196 13 132Z',
  folds: 'M-38 160Q-56 240 -68 306M-28 160Q-40 240 -48 312',
  bodice: 'M-13 46Q-32 52 -42 62L-32 134Q0 142 32 134L42 62Q32 52 13 46Q0 62 -13 46Z',
  throat: 'M-12 47L0 100L12 47Q0 62 -12 47Z',
  lapels: ['M-15 46L1.5 86', 'M15 46L-20 130'],
  sleeve:
    'M-36 57C-58 64 -74 100 -90 148C-102 184 -112 212 -118 230Q-94 252 -66 246C-58 210 -48 166 -30 126Z',
  cuff: 'M-116 224Q-93 246 -67 240',
  lining: 'M-118 230Q-94 232 -66 246Q-94 256 -118 230Z',
  belt: 'M-34 122Q0 130 34 122L35 142Q0 150 -35 142Z',
};

const manCut: Cut = {
  shirt:
    'M-14 47Q-36 54 -50 64L-40 136C-46 196 -50 260 -52 320Q0 332 52 320C50 260 46 196 40 136L50 64Q36 54 14 47Q0 62 -14 47Z',
  boot: 'M-32 270L-36 318Q-42 333 -28 335H-8V270Z',
  skirt: 'M-39 134C-50 196 -66 262 -76 318Q-38 334 0 333Q38 334 76 318C66 262 50 196 39 134Z',
  hem: 'M-75 314.5Q-38 330.5 0 329.5Q38 330.5 75 314.5',
  stitches: [70, 296, 12],
  panel: 'M-10 138C-14 200 -22 270 -26 330Q0 335 26 330C22 270 14 200 10 138Z',
  folds: 'M-34 164Q-46 240 -56 308M-22 164Q-32 240 -40 314',
  bodice: 'M-14 46Q-38 52 -52 63L-40 140Q0 148 40 140L52 63Q38 52 14 46Q0 62 -14 46Z',
  throat: 'M-13 47L0 96L13 47Q0 62 -13 47Z',
  lapels: ['M-16 46L1.5 88', 'M16 46L-22 138'],
  sleeve:
    'M-42 57C-66 64 -82 102 -96 150C-106 186 -114 214 -118 232Q-94 254 -64 248C-56 212 -48 170 -36 130Z',
  cuff: 'M-116 226Q-93 248 -65 242',
  lining: 'M-118 232Q-94 234 -64 248Q-94 258 -118 232Z',
  belt: 'M-42 130Q0 139 42 130L43 147Q0 156 -43 147Z',
};

const cutOf = ({ woman }: Person) => (woman ? womanCut : manCut);

/** The boots that look out from under a robe; who walks lifts it. */
const boots = (person: Person) =>
  mirrored(joint('step', -20, 180, `<path d="${cutOf(person).boot}" fill="${edge}"/>`, 0.6));

const lifted = (cloth: string) =>
  `<g style="transform-origin:0 130px;transform:skewX(calc(-.5deg*var(--tail,0))) scaleY(calc(1 - var(--hem,0)/100))">${cloth}</g>`;

/** What is worn under everything else. */
export const underclothes = (person: Person) =>
  boots(person) + lifted(cloth(cutOf(person).shirt, palette.white));

/** Clouds stitched along a hem. */
function clouds([reach, y, dip]: Cut['stitches'], colour: string): string {
  return [-6, -4, -2, 0, 2, 4, 6]
    .map((step) => {
      const at = step / 7;
      const place = `${(reach * at).toFixed(1)} ${(y + dip * (1 - at * at)).toFixed(1)}`;
      return `<path transform="translate(${place})" d="M-7 3C-9 -2 -4 -4 -2 -1C-1 -6 5 -5 4 0C8 -1 8 3 5 3Z" fill="none" stroke="${colour}" stroke-width="1.3" stroke-linejoin="round"/>`;
    })
    .join('');
}

function pendant(x: number, colour: string): string {
  return `<path d="M${x} 140V176" stroke="${palette.goldDark}" stroke-width="1.6"/><circle cx="${x}" cy="180" r="6.4" fill="${palette.jadeLight}" stroke="${palette.jadeDark}" stroke-width="1.6"/><circle cx="${x}" cy="180" r="2" fill="${palette.jadeDark}"/><path d="M${x} 187V193M${x - 2.6} 193L${x - 3.6} 214M${x} 193V217M${x + 2.6} 193L${x + 3.6} 214" stroke="${colour}" stroke-width="2" stroke-linecap="round"/>`;
}

/** A woman's sash is tied in a bow, a man's belt has a buckle. */
function knot({ woman, outfit: { sash } }: Person): string {
  if (!woman) {
    return `<rect x="-10" y="133" width="20" height="17" rx="4" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.4"/><rect x="-5" y="137" width="10" height="9" rx="2" fill="${palette.jadeLight}" stroke="${palette.jadeDark}"/>`;
  }
  const ends =
    'M-4 146C-12 180 -14 220 -20 252L-8 250C-4 214 0 180 2 146ZM4 146C12 176 12 206 20 234L10 238C4 206 0 180 0 146Z';
  const bow = 'M0 138C-14 128 -18 142 -2 143C-16 152 -4 158 0 146C6 158 18 150 3 143C18 142 14 128 0 138Z';
  return `<path d="M-34.6 132Q0 140 34.6 132" fill="none" stroke="url(#gold)" stroke-width="3.4"/><path d="${ends}${bow}" fill="${sash}" stroke="${edge}" stroke-width="1.2"/>`;
}

/** A long band that lies over each shoulder of a woman. */
function stole({ over = '', trim, thread }: Outfit): string {
  const fall = 'M-20 49C-42 62 -49 104 -49 150C-50 200 -58 250 -64 292';
  return mirrored(
    `<path d="M-71.5 289L-66 308L-56.5 291.5Z" fill="${trim}" stroke="${edge}" stroke-width="1.3"/>${border(fall, over, 12, thread)}<circle cx="-66" cy="312" r="3" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".8"/>`,
  );
}

/** An open coat without sleeves over the robe of a man. */
function coat({ over = '', trim }: Outfit): string {
  const side =
    'M-14 46Q-40 50 -56 64C-54 110 -50 150 -60 214C-66 250 -76 290 -84 322Q-60 332 -40 330C-34 260 -30 190 -28 140Q-24 90 -14 46Z';
  return mirrored(
    `${cloth(side, over)}${band('M-15 48Q-25 92 -29 142C-31 192 -35 262 -41 328', trim, 6)}${folds('M-48 120Q-52 220 -68 314')}`,
  );
}

/** A robe in its parts: what lies behind the sleeves, the sleeve on the left with its hand, and what lies before. */
export function robeParts(person: Person): { back: string; sleeve: string; front: string } {
  const { woman, outfit } = person;
  const { robe, under, trim, sash, thread, over } = outfit;
  const cut = cutOf(person);
  const [underLapel, overLapel] = cut.lapels;
  return {
    back: [
      cloth(cut.skirt, robe),
      cloth(cut.panel, under, 1.2),
      mirrored(folds(cut.folds)),
      folds('M0 168V318'),
      band(cut.hem, trim, 9),
      clouds(cut.stitches, thread),
      cloth(cut.bodice, robe),
      `<path d="${cut.throat}" fill="${palette.white}"/>`,
      border(underLapel, trim, 9.8),
      border(overLapel, trim, 9.8, thread),
      over && !woman ? coat(outfit) : '',
    ].join(''),
    sleeve: [
      `<path d="M-98 236C-102 246 -101 254 -96 262Q-93 267 -90.5 263Q-87 268 -84.5 263Q-81 265 -80.5 260C-78 252 -79 244 -80 236Z" fill="${palette.skin}" stroke="${knuckle}"/><path d="M-91 262L-91.6 254M-85 262L-86 254" stroke="${knuckle}" stroke-linecap="round"/>`,
      cloth(cut.sleeve, robe),
      `<path d="${cut.lining}" fill="${trim}"/><path d="${cut.lining}" fill="${palette.ink}" opacity=".35"/>`,
      band(cut.cuff, trim, 10),
      band(cut.cuff, thread, 1.4),
      folds('M-66 96Q-84 150 -92 208M-52 112Q-66 166 -74 222M-44 74Q-56 84 -62 100'),
    ].join(''),
    front: [
      `<path d="${cut.belt}" fill="${sash}" stroke="${edge}" stroke-width="1.6"/>`,
      knot(person),
      pendant(woman ? -26 : 27, trim),
      over && woman ? stole(outfit) : '',
    ].join(''),
  };
}

/** The sword in a hand, which points at the ground ahead. */
const sword = ({ outfit: { trim } }: Person) =>
  `<g transform="translate(-88 256) rotate(-146)"><path d="M-5 -8L-4.5 -126L0 -140L4.5 -126L5 -8Z" fill="${palette.mistLight}" stroke="${edge}" stroke-width="2"/><path d="M0 -12V-128" stroke="${palette.jadeDark}" stroke-width="1.6"/><path d="M-17 -10Q0 -3 17 -10L14 0Q0 5 -14 0Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.4"/><rect x="-4.5" y="0" width="9" height="34" rx="4" fill="${trim}" stroke="${edge}" stroke-width="1.6"/></g>`;

/** A robe with all that belongs to it. */
export function robe(person: Person): string {
  const { back, sleeve, front } = robeParts(person);
  const { lift, armed } = person;
  const arm = (name: 'arm' | 'off', drawing: string) =>
    joint(name, -40, 62, lift ? `<g transform="rotate(${lift} -40 62)">${drawing}</g>` : drawing);
  return [
    boots(person),
    lifted(back),
    arm('off', sleeve),
    flipped(arm('arm', (armed ? sword(person) : '') + sleeve)),
    lifted(front),
  ].join('');
}
