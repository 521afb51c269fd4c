import { palette } from '../palette';
import type { Arm } from './arms';
import { band } from './cloth';
import type { Person } from './Person';

/** What somebody at ease has with him, and which arms hold it. */
export interface Carried {
  /** What each arm does. */
  arms: readonly [left: Arm, right: Arm];
  /** Over the arms, and behind the back. */
  held?: string;
  behind?: string;
}

const stick = (path: string, colour: string, edge: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${edge}" stroke-width="${width + 1.8}" stroke-linecap="round"/><path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;

const tassel = (x: number, y: number, colour: string) =>
  `<path d="M${x} ${y}V${y + 12}M${x - 2.4} ${y + 12}L${x - 4} ${y + 34}M${x} ${y + 12}V${y + 37}M${x + 2.4} ${y + 12}L${x + 4} ${y + 34}" stroke="${colour}" stroke-width="1.9" stroke-linecap="round"/><circle cx="${x}" cy="${y + 10}" r="3.4" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".8"/>`;

/** A sword on the back, whose hilt looks over the shoulder. */
const sword = (trim: string) =>
  `<g transform="translate(0 110) rotate(30)">${stick('M0 -62V132', trim, palette.ink, 11)}<path d="M-3 -60V128" stroke="#fff" stroke-opacity=".35" stroke-width="2"/>${band('M-6.5 -40H6.5M-6.5 110H6.5', palette.gold, 5)}<path d="M-15 -66C-9 -72 9 -72 15 -66L11 -59Q0 -64 -11 -59Z" fill="url(#gold)" stroke="${palette.goldDark}"/>${stick('M0 -72V-106', '#5a2f24', palette.ink, 6.4)}<circle cy="-111" r="5.6" fill="url(#gold)" stroke="${palette.goldDark}"/>${stick('M0 -116C10 -126 18 -116 22 -102', palette.red, palette.redDark, 2.2)}</g>`;

/** The outer edge of a fan, from left to right; an arc would keep its radius when the figure is turned. */
const rim = 'C-32.4 -42.7 -16.6 -50 0 -50C16.6 -50 32.4 -42.7 43 -30';

/** An open fan of paper with a branch painted on it. */
const fan = (trim: string, woman: boolean) =>
  `<g transform="translate(${woman ? 74 : 83} 62) rotate(14)"><path d="M0 6L-43 -30${rim}Z" fill="#fff8e6" stroke="${palette.inkSoft}" stroke-width="1.3" stroke-linejoin="round"/><path d="M-15 -7L-43 -30${rim}L15 -7C9 -16 -9 -16 -15 -7Z" fill="${trim}" fill-opacity=".22"/><path d="M0 6L-30 -40M0 6L-16 -47M0 6V-50M0 6L16 -47M0 6L30 -40" stroke="${palette.line}" stroke-width="1.1"/><path d="M-26 -26Q-8 -38 20 -34" fill="none" stroke="${palette.inkSoft}" stroke-width="1.8"/><g fill="${palette.red}"><circle cx="-12" cy="-36" r="3.2"/><circle cx="4" cy="-39" r="3.6"/><circle cx="17" cy="-31" r="2.8"/></g><circle cy="6" r="3" fill="url(#gold)"/></g>`;

/** A whisk of white horsehair that lies in the arm. */
const whisk = () =>
  `${stick('M22 156L-27 96', '#8a5a30', '#43270f', 4.4)}<path d="M-27 97C-42 78 -62 92 -62 118C-62 150 -52 172 -58 206C-48 200 -44 190 -42 178C-40 190 -42 198 -46 208C-34 196 -32 172 -38 148C-44 126 -44 108 -27 97Z" fill="#fdfcf6" stroke="#8fa3a6" stroke-width="1.1" stroke-linejoin="round"/><path d="M-34 94C-50 92 -54 110 -52 136C-50 160 -46 172 -52 194M-30 97C-46 104 -46 124 -42 146Q-38 168 -42 186" fill="none" stroke="#8fa3a6" stroke-opacity=".7" stroke-width="1"/><circle cx="-27" cy="96" r="4.4" fill="url(#gold)" stroke="${palette.goldDark}"/>`;

const flute = () =>
  `${stick('M-58 146L60 122', '#7cc3a4', palette.jadeDark, 5.6)}<path d="M-56 144.4L58 121" stroke="#fff" stroke-opacity=".55" stroke-width="1.4"/><g fill="${palette.jadeDark}"><circle cx="28" cy="128.4" r="1.5"/><circle cx="37" cy="126.6" r="1.5"/><circle cx="46" cy="124.8" r="1.5"/></g>${tassel(-54, 146, palette.red)}`;

/** A scroll of bamboo that is being read. */
const scroll = (woman: boolean) =>
  `<g transform="translate(${woman ? 72 : 86} 58) rotate(8)"><path d="M-30 -17H30V15H-30Z" fill="#ecd9a4" stroke="#7a5a26" stroke-width="1.2"/><path d="M-22 -16V14M-14 -16V14M-6 -16V14M2 -16V14M10 -16V14M18 -16V14" stroke="#a9813f" stroke-width="1"/><path d="M-30 -9H30M-30 7H30" stroke="${palette.redDark}" stroke-width="1.4"/>${stick('M-31 -20V18', '#7a4a20', '#43270f', 5)}${stick('M31 -20V18', '#7a4a20', '#43270f', 5)}</g>`;

const carried: ((trim: string, woman: boolean) => Carried)[] = [
  () => ({ arms: ['folded', 'behind'] }),
  (trim) => ({ arms: ['reaching', 'behind'], behind: sword(trim) }),
  (trim, woman) => ({ arms: ['hanging', 'raised'], held: fan(trim, woman) }),
  () => ({ arms: ['folded', 'behind'], held: whisk() }),
  () => ({ arms: ['reaching', 'folded'] }),
  () => ({ arms: ['folded', 'folded'], held: flute() }),
  (_, woman) => ({ arms: ['behind', 'raised'], held: scroll(woman) }),
];

/** Each round of styles begins with another one, so that clothes a round apart are worn in different ways. */
export const carriedBy = ({ woman, pose, outfit: { trim } }: Person): Carried =>
  carried[(pose + 3 * Math.floor(pose / carried.length)) % carried.length]!(trim, woman);
