import { mix, palette } from '../palette';
import { mirrored } from '../svg';
import { isOld, type Person } from './Person';

const shine = (path: string) =>
  `<path d="${path}" fill="none" stroke="#fff" stroke-opacity=".2" stroke-width="2.4" stroke-linecap="round"/>`;

const pin = `<path d="M-29 -61L30 -69L30.5 -65.4L-28.5 -57.4Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".8"/><circle cx="31" cy="-67.4" r="3.6" fill="${palette.jadeLight}" stroke="${palette.jadeDark}"/>`;

const blossom = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[0, 72, 144, 216, 288].map((angle) => `<ellipse cy="-5" rx="3.6" ry="5" fill="#f4c9bd" stroke="${palette.red}" stroke-width=".5" transform="rotate(${angle})"/>`).join('')}<circle r="2.4" fill="${palette.gold}"/></g>`;

/** Hair over the forehead, parted so that the brows stay free. */
const fringes = {
  parted:
    'M-34 18C-47 -50 -22 -57 0 -57C22 -57 47 -50 34 18C35 -2 30 -16 20 -24Q8 -30 0 -33Q-8 -30 -20 -24C-30 -16 -35 -2 -34 18Z',
  swept:
    'M-34 18C-47 -50 -22 -57 0 -57C22 -57 47 -50 34 18C34 0 31 -12 25 -20Q4 -18 -13 -32Q-18 -20 -27 -12Q-34 -2 -34 18Z',
  bangs:
    'M-35 20C-47 -50 -22 -57 0 -57C22 -57 47 -50 35 20Q34 0 29 -13Q23 -10 18 -15Q11 -10 5 -15Q-1 -10 -8 -15Q-14 -10 -19 -15Q-24 -10 -29 -13Q-34 0 -35 20Z',
} as const;

const womanTop: ((hair: string) => string)[] = [
  (hair) =>
    `<circle cy="-65" r="15" fill="${hair}"/>${shine('M-9 -70Q-3 -77 6 -75')}${pin}<path d="M31 -64V-52" stroke="${palette.gold}" stroke-width="1.4"/><circle cx="31" cy="-50" r="2.4" fill="${palette.redLight}"/>`,
  (hair) =>
    mirrored(
      `<path d="M-16 -50C-24 -74 -50 -72 -44 -50C-41 -38 -26 -40 -16 -50Z" fill="${hair}"/><path d="M-38 -60Q-32 -67 -24 -63" fill="none" stroke="#fff" stroke-opacity=".2" stroke-width="2.4" stroke-linecap="round"/><path d="M-29 -43Q-35 -36 -33 -22M-27 -43Q-29 -32 -26 -26" stroke="${palette.red}" stroke-width="2.4" fill="none" stroke-linecap="round"/><circle cx="-28" cy="-43" r="4" fill="${palette.red}"/>`,
    ),
  (hair) =>
    `<path d="M-14 -50C-28 -82 -6 -90 8 -82C34 -80 48 -50 50 -12C50 10 46 34 38 48C42 20 38 -20 14 -48Z" fill="${hair}"/>${shine('M4 -76C24 -70 38 -46 41 -14')}<path d="M-16 -53Q2 -64 18 -50L16 -44Q2 -57 -14 -47Z" fill="${palette.red}"/>${blossom(-19, -45, 1.15)}${blossom(-28, -35, 0.8)}`,
  (hair) =>
    `<path d="M-25 -46C-34 -80 -10 -86 0 -74C10 -86 34 -80 25 -46Z" fill="${hair}"/>${shine('M-17 -66Q-12 -74 -4 -68M6 -70Q14 -74 19 -64')}<path d="M-25 -49L-30 -62L-17 -57L-10 -70L0 -61L10 -70L17 -57L30 -62L25 -49Q0 -60 -25 -49Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width=".9"/><circle cy="-59" r="3.4" fill="${palette.red}"/>${mirrored(`<path d="M-27 -50Q-39 -44 -38 -28" fill="none" stroke="${palette.gold}" stroke-width="1.3"/><circle cx="-38" cy="-30" r="2" fill="${palette.jadeLight}"/><circle cx="-38" cy="-24" r="2.6" fill="${palette.redLight}"/>`)}`,
  (hair) =>
    mirrored(
      `<path d="M-5 -50C-34 -58 -36 -98 -14 -98C2 -97 3 -70 -7 -56" fill="none" stroke="${hair}" stroke-width="10" stroke-linecap="round"/><path d="M-27 -78Q-26 -94 -14 -94" fill="none" stroke="#fff" stroke-opacity=".2" stroke-width="2.4" stroke-linecap="round"/>`,
    ) +
    `<path d="M-17 -54Q0 -62 17 -54L16 -47Q0 -55 -16 -47Z" fill="url(#jade)" stroke="${palette.jadeDark}" stroke-width=".9"/><circle cy="-55" r="4" fill="${palette.white}" stroke="${palette.goldDark}" stroke-width=".8"/>`,
  (hair) =>
    `<path d="M-24 -38C-60 -30 -58 4 -46 26C-56 44 -54 64 -46 78C-54 92 -52 108 -42 122C-32 108 -30 92 -36 78C-28 62 -28 44 -34 26C-26 4 -24 -14 -18 -30Z" fill="${hair}"/><path d="M-56 18Q-42 30 -30 20M-54 70Q-42 82 -30 72" fill="none" stroke="${palette.redLight}" stroke-width="4.4" stroke-linecap="round"/>${shine('M-46 -8Q-50 6 -42 18M-46 40Q-48 54 -42 64')}${blossom(26, -42, 1.3)}${blossom(35, -29, 0.85)}`,
];

const manTop: ((hair: string) => string)[] = [
  (hair) =>
    `<path d="M-11 -52C-16 -78 16 -78 11 -52Z" fill="${hair}"/><path d="M-14 -52L-12 -67Q0 -60 12 -67L14 -52Q0 -58 -14 -52Z" fill="url(#jade)" stroke="${palette.jadeDark}"/>${pin}`,
  (hair) =>
    `<path d="M-10 -50C-24 -84 4 -90 14 -80C38 -74 54 -44 52 -8Q50 16 42 30C42 -4 36 -30 10 -49Z" fill="${hair}"/>${shine('M10 -74C30 -66 42 -44 43 -16')}<path d="M-12 -54Q2 -62 15 -51L12 -45Q2 -55 -10 -47Z" fill="${palette.red}"/><path d="M-10 -50Q-30 -48 -40 -34M-10 -50Q-26 -42 -30 -26" stroke="${palette.red}" stroke-width="3" fill="none" stroke-linecap="round"/>`,
  (hair) =>
    `<path d="M-13 -52C-20 -84 20 -84 13 -52Z" fill="${hair}"/>${shine('M-6 -72Q0 -76 6 -72')}<path d="M-16 -52L-18 -64L-9 -60L0 -74L9 -60L18 -64L16 -52Q0 -59 -16 -52Z" fill="url(#gold)" stroke="${palette.goldDark}"/><circle cy="-60" r="3" fill="${palette.redLight}"/>`,
  (hair) =>
    `<ellipse cy="-62" rx="13" ry="12" fill="${hair}"/><path d="M-14 -58Q0 -50 14 -58L13 -52Q0 -45 -13 -52Z" fill="${palette.inkSoft}"/><path d="M10 -54Q26 -50 30 -34M10 -54Q20 -44 20 -30" stroke="${palette.inkSoft}" stroke-width="3.4" fill="none" stroke-linecap="round"/>`,
  (hair) =>
    `<path d="M-12 -53C-14 -70 14 -70 12 -53Z" fill="${hair}"/><path d="M-34 -17Q0 -39 34 -17L33 -10Q0 -31 -33 -10Z" fill="${palette.inkSoft}"/><path d="M0 -33L5 -25.5L0 -18L-5 -25.5Z" fill="url(#jade)" stroke="${palette.gold}" stroke-width="1.4"/>`,
  (hair) =>
    `<path d="M-36 -12L-46 -30L-35 -34L-42 -52L-25 -50L-24 -68L-8 -58L2 -74L12 -58L28 -66L27 -49L43 -50L36 -34L46 -28L36 -12Q30 -44 0 -46Q-30 -44 -36 -12Z" fill="${hair}"/>${shine('M-24 -42Q-12 -52 2 -52')}`,
];

/** An edge in a shade between, or white hair would be lost on light ground and black hair at night. */
const edged = (person: Person, drawing: string) => {
  const edge = isOld(person)
    ? mix(person.hair, palette.inkSoft, 0.42)
    : mix(person.hair, palette.white, 0.24);
  return `<g stroke="${edge}" stroke-width="1.4" stroke-linejoin="round">${drawing}</g>`;
};

/** How many ways there are to wear it. */
export const HAIR_STYLES = womanTop.length;

/** How the hair is tied up, with pins and crowns. */
const topKnot = ({ woman, hair, hairStyle }: Person) =>
  (woman ? womanTop : manTop)[hairStyle % HAIR_STYLES]!(hair);

/** What is seen of the hair from the front. */
export function frontHair(person: Person): string {
  const { woman, hair, hairStyle } = person;
  const kind = hairStyle % HAIR_STYLES;
  const fringe = woman
    ? [fringes.parted, fringes.bangs, fringes.swept, fringes.parted, fringes.bangs, fringes.swept][kind]!
    : [fringes.parted, fringes.swept, fringes.parted, fringes.swept, fringes.parted, fringes.bangs][kind]!;
  const locks = woman
    ? mirrored(
        [
          `<path d="M-35 -6C-46 34 -54 100 -46 150Q-44 168 -38 186Q-36 160 -35 140C-32 100 -28 60 -28 14Z" fill="${hair}"/>${shine('M-38 34C-46 80 -46 120 -42 150')}`,
          `<path d="M-35 0C-43 26 -45 54 -37 84Q-33 60 -29 14Z" fill="${hair}"/>`,
          `<path d="M-35 0C-44 30 -48 74 -38 112Q-32 66 -29 14Z" fill="${hair}"/>`,
          `<path d="M-35 0C-42 30 -48 90 -40 138Q-32 80 -29 14Z" fill="${hair}"/>`,
          `<path d="M-35 0C-42 24 -46 48 -38 70Q-32 50 -29 14Z" fill="${hair}"/>`,
          `<path d="M-35 0Q-40 16 -34 34Q-30 24 -29 12Z" fill="${hair}"/>`,
        ][kind]!,
      )
    : mirrored(`<path d="M-34 0C-40 24 -43 48 -37 76Q-31 44 -29 12Z" fill="${hair}"/>`);
  return edged(
    person,
    `${locks}<path d="${fringe}" fill="${hair}"/>${shine('M-26 -30Q-16 -48 2 -50')}${topKnot(person)}`,
  );
}

/** What hangs down the back. */
export function backHair(person: Person): string {
  const { woman, hair, hairStyle } = person;
  const length = (woman ? [196, 120, 60, 214, 150, 44] : [128, 40, 150, 30, 170, 36])[
    hairStyle % HAIR_STYLES
  ]!;
  const fall = woman
    ? `M-36 -14C-48 40 -64 ${length * 0.6} -54 ${length}Q-44 ${length - 8} -36 ${length + 12}Q-18 ${length} 0 ${length + 10}Q18 ${length} 36 ${length + 12}Q44 ${length - 8} 54 ${length}C64 ${length * 0.6} 48 40 36 -14Z`
    : `M-34 -10C-44 30 -46 ${length * 0.7} -36 ${length}Q-18 ${length + 14} 0 ${length + 4}Q18 ${length + 14} 36 ${length}C46 ${length * 0.7} 44 30 34 -10Z`;
  return edged(
    person,
    `<path d="${fall}" fill="${hair}"/>${shine(`M-18 0Q-30 ${length / 2} -26 ${length - 12}M4 6Q8 ${length / 2} 4 ${length - 10}M22 0Q32 ${length / 2} 29 ${length - 16}`)}`,
  );
}
