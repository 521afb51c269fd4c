import { palette } from '../palette';
import { mirrored } from '../svg';
import { isOld, type Person } from './Person';

/** What makes up a face, drawn around its middle; the face is 76 high. */

const shadow = '#e4bd9d';
const line = '#c98f72';

const arc = (path: string, colour: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Neck, head and closed eyes: what all other parts lie on. */
export function bareHead({ woman }: Person): string {
  const jaw = woman
    ? 'M-30 -8C-30 -34 -17 -39 0 -39C17 -39 30 -34 30 -8C30 8 23 21 12 32Q5 39 0 39Q-5 39 -12 32C-23 21 -30 8 -30 -8Z'
    : 'M-31 -8C-31 -34 -18 -39 0 -39C18 -39 31 -34 31 -8C31 10 26 23 15 33Q7 40 0 40Q-7 40 -15 33C-26 23 -31 10 -31 -8Z';
  const ears = mirrored(
    `<path d="M-28 -4C-38 -8 -38 12 -27 13Z" fill="${palette.skin}"/>${arc('M-31 1Q-34 4 -30 8', shadow, 1.4)}`,
  );
  const neck = woman ? 9 : 12;
  return `<path d="M-${neck} 24L-${neck + 1} 50Q0 68 ${neck + 1} 50L${neck} 24Z" fill="${palette.skin}"/><path d="M-${neck} 30Q0 46 ${neck} 30L${neck} 40Q0 54 -${neck} 40Z" fill="${shadow}"/>${ears}<path d="${jaw}" fill="${palette.skin}"/><path d="M-29 -14Q0 -26 29 -14L28 -22Q0 -38 -28 -22Z" fill="${shadow}" opacity=".55"/>${mirrored(arc('M-20.5 3Q-13.5 -3.5 -6.5 3', palette.hair, 2.4))}`;
}

/** What a face has more of than the bare head, below the eyes: nothing, round cheeks, a pointed chin, a broad jaw. */
const jaws = [
  '',
  'M-30.5 3C-32.5 23 -19 40.5 0 40.5C19 40.5 32.5 23 30.5 3Z',
  'M-27 10C-19 28 -9 39 0 46C9 39 19 28 27 10Z',
  'M-30.5 3C-31 22 -25 33 -12 41.5H12C25 33 31 22 30.5 3Z',
] as const;

/** The line of the jaw, colour on the cheeks, and what makes a face one's own. */
export function face({ woman, face: style }: Person): string {
  // Each round begins with another one, so that not all whose numbers lie a round apart have the same.
  const round = Math.floor(style / jaws.length);
  const jaw = `<path d="${jaws[(style + round) % jaws.length]}" fill="${palette.skin}"/>`;
  const cheeks = mirrored(
    `<ellipse cx="-18" cy="13" rx="7" ry="4.2" fill="${palette.redLight}" opacity="${woman ? 0.42 : 0.2}"/>`,
  );
  const marks = [
    '',
    '',
    `<circle cx="16.5" cy="9" r="1" fill="${palette.brown}"/>`,
    woman ? mirrored(arc('M-24 8L-20 9', palette.redLight, 1.4)) : arc('M13 9L20 17', '#d39a80', 1.8),
  ];
  return jaw + cheeks + marks[style % marks.length];
}

export function brows({ woman, hair, brows: style }: Person): string {
  const shapes = woman
    ? ['M-21 -8Q-14 -13 -7 -9', 'M-22 -12.5L-6.5 -8.5', 'M-21 -9Q-15 -18 -7 -11.5']
    : ['M-22 -10L-13 -12L-6 -8', 'M-22 -8Q-14 -14 -6 -8', 'M-21 -13L-7 -7'];
  return mirrored(arc(shapes[style % shapes.length]!, hair, woman ? 2 : 3));
}

/** How tall eyes are, how far their outer corners are raised, and their colour: plain, slanting, narrow, round, mild. */
const looks = [
  [1, 0, '#4a352c'],
  [0.9, 3, '#2f6d61'],
  [0.62, 1, '#3b4a78'],
  [1.3, 0, '#6b4a24'],
  [0.8, -2, '#5d4270'],
] as const;

export function eyes({ woman, eyes: style }: Person): string {
  const [height, tilt, iris] = looks[style % looks.length]!;
  const tall = (woman ? 6.4 : 4.6) * height;
  return mirrored(
    `<ellipse cx="-13.5" cy="1" rx="10" ry="6.5" fill="${palette.skin}"/><path d="M-21 ${1 - tilt}Q-14 ${-tall - 2} -6.5 2Q-12 ${tall + 1.5} -18 ${5 - tilt}Z" fill="${palette.white}"/><ellipse cx="-13" cy="1" rx="4.5" ry="${tall}" fill="${iris}"/><ellipse cx="-13" cy="0" rx="2.2" ry="${tall * 0.55}" fill="${palette.hair}"/><circle cx="-11.4" cy="${-tall * 0.4}" r="1.7" fill="#fff"/><circle cx="-14.6" cy="${tall * 0.45}" r=".9" fill="#fff" opacity=".8"/><path d="M-24 ${2 - tilt * 1.8}Q-14 ${-tall - 4.6} -5.5 1.5Q-14 ${-tall - 0.6} -21 ${2.4 - tilt}Z" fill="${palette.hair}"/>`,
  );
}

export const nose = () => arc('M1.5 8Q3 12 -1.5 13.5', line, 1.5);

export function mouth({ woman, mouth: style }: Person): string {
  if (!woman) {
    const shapes = ['M-6 23.5Q0 26.5 6.5 23', 'M-6 24.5H6', 'M-5 24Q2 27 7 21.5'];
    return arc(shapes[style % shapes.length]!, '#a8654e', 2.2);
  }
  const colour = [palette.red, '#c9675a', '#a93f4c'][style % 3]!;
  const size = [1, 1.35, 0.8][style % 3]!;
  return `<g transform="translate(0 ${23 * (1 - size)}) scale(${size})"><path d="M-5.5 23Q-2.5 20.8 0 22.2Q2.5 20.8 5.5 23Q0 29 -5.5 23Z" fill="${colour}"/><path d="M-7 22Q0 25.6 7 22" fill="none" stroke="${palette.redDark}" stroke-width=".9" stroke-linecap="round"/></g>`;
}

export function beard(person: Person): string {
  const { hair, beard: style } = person;
  // White hair would be lost on a pale face and robe.
  const edge = isOld(person)
    ? ` stroke="${palette.grayDark}" stroke-width="1.4" stroke-linejoin="round"`
    : '';
  const lip = mirrored(`<path d="M0 18.5Q-7 18 -13 24Q-6 22.5 0 21Z" fill="${hair}"${edge}/>`);
  const chins = [
    '',
    `<path d="M-7 30Q0 28 7 30Q5 44 0 52Q-5 44 -7 30Z" fill="${hair}"${edge}/>`,
    `<path d="M-15 25Q0 36 15 25C17 52 7 78 0 94C-7 78 -17 52 -15 25Z" fill="${hair}"${edge}/><path d="M-5 38Q-6 60 0 82M5 38Q7 56 3 70" fill="none" stroke="#fff" stroke-opacity=".18" stroke-width="1.6"/>`,
  ];
  return lip + chins[style % chins.length];
}

/** A painted mark between the brows. */
export function ornament({ woman, ornament: style }: Person): string {
  const marks = [
    `<path d="M0 -27C4 -22 3.4 -17 0 -15C-3.4 -17 -4 -22 0 -27Z" fill="${palette.red}"/>`,
    `<path d="M0 -16Q-7 -18 -6 -24Q-2 -23 0 -19Q2 -23 6 -24Q7 -18 0 -16M0 -19Q-3 -24 0 -28Q3 -24 0 -19" fill="${palette.red}"/>`,
    `<path d="M0 -28L2.6 -22L0 -15L-2.6 -22Z" fill="${woman ? palette.gold : palette.jade}" stroke="${woman ? palette.goldDark : palette.jadeDark}" stroke-width=".8"/>`,
    mirrored(`<circle cx="-4" cy="-20" r="1.4" fill="${palette.red}"/>`) +
      `<circle cy="-23" r="1.8" fill="${palette.red}"/>`,
  ];
  return marks[style % marks.length]!;
}

export function mask({ outfit: { trim }, face: style }: Person): string {
  const holes = mirrored(`<path d="M-21 1Q-13 -7 -6 2Q-12 7 -21 1Z" fill="${palette.ink}"/>`);
  const wings =
    style % 2 ? mirrored('<path d="M-30 -10Q-48 -22 -46 -34Q-36 -30 -24 -20Z" fill="url(#gold)"/>') : '';
  return `${wings}<path d="M-32 -8Q-16 -20 0 -13Q16 -20 32 -8Q33 9 18 11Q6 10 0 5Q-6 10 -18 11Q-33 9 -32 -8Z" fill="${trim}" stroke="${palette.gold}" stroke-width="1.8"/>${holes}<path d="M0 -12L3 -6L0 0L-3 -6Z" fill="url(#gold)"/>`;
}

/** The hat of those on a long way. Its veil leaves a hint of face and hair. */
export const veiledHat = () =>
  `<path d="M-37 62C-45 -20 -30 -57 0 -57C30 -57 45 -20 37 62Q28 44 28 6C27 -14 15 -27 0 -31C-15 -27 -27 -14 -28 6Q-28 44 -37 62Z" fill="${palette.hair}"/><path d="M-60 -24C-62 14 -66 46 -74 74Q-56 88 -40 80Q-20 94 0 82Q20 94 40 80Q56 88 74 74C66 46 62 14 60 -24Z" fill="${palette.mistLight}" stroke="${palette.mist}" stroke-width="1.6" opacity=".74"/>${arc('M-42 -14Q-44 30 -54 78M-20 -8Q-20 40 -26 82M20 -8Q20 40 26 82M42 -14Q44 30 54 78', palette.mist, 1.5)}<path d="M-92 -20Q-34 -46 0 -88Q34 -46 92 -20Q0 10 -92 -20Z" fill="#d9b778" stroke="${palette.inkSoft}" stroke-width="2" stroke-linejoin="round"/><path d="M-92 -20Q-34 -46 0 -88Q34 -46 92 -20Q0 10 -92 -20Z" fill="url(#fall)"/>${arc('M0 -86Q-26 -42 -54 -12M0 -86Q-8 -40 -18 -6M0 -86Q8 -40 18 -6M0 -86Q26 -42 54 -12M-40 -44Q0 -32 40 -44M-66 -30Q0 -10 66 -30', '#a9803f', 1.6)}`;
