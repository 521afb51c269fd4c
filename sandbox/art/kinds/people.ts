import { drawFigure, drawPerson, type FigureLayer, figureSize, placed } from '../figures/figure';
import { mirrored, personOf } from '../figures/Person';
import type { Kind, Sketch } from '../Kind';
import { palette, qualities, tones } from '../palette';
import { pick, type Random, seeded } from '../random';

/** People and spirit beasts. */

/** Parts of a figure by the letters in their names; hair also goes by the clothes that it is worn with. */
const faceParts: Record<string, FigureLayer> = {
  fs: 'hair',
  fsh: 'backhair',
  lx: 'face',
  mm: 'brows',
  yj: 'eyes',
  bz: 'nose',
  zb: 'mouth',
  sp: 'ornament',
  hz: 'beard',
  mj: 'mask',
};

/** The part of a face that the letters in a name mean, if any. */
export const facePartOf = (name: string): FigureLayer | undefined =>
  faceParts[/_?(fsh?|lx|mm|yj|bz|zb|sp|hz|mj)_?\d*$/.exec(name)?.[1] ?? ''];

/** Something that lies on a figure with its middle on that of the face. */
function facePart({ name, width, height }: Sketch): string {
  return placed(drawPerson(personOf(name), [facePartOf(name) ?? 'face']), width / 2, height / 2);
}

/** A whole person, or the one layer that the name speaks of. */
function figure({ name, width }: Sketch): string {
  const person = personOf(name);
  const { woman } = person;
  // For the creation of a role: faces are laid on at places of its own.
  if (/_qg$/.test(name))
    return placed(drawPerson(person, ['body', 'clothes']), width / 2 - 4, woman ? 325 : 279);
  if (/_byj$/.test(name)) return drawFigure(person, ['body']);
  if (/^yf_/.test(name)) return drawFigure(person, ['clothes']);
  return drawFigure(person);
}

function portrait({ name, width, height }: Sketch): string {
  const person = personOf(name);
  const radius = Math.min(width, height) / 2;
  const [x, y] = [width / 2, height / 2];
  return `<clipPath id="rim"><circle cx="${x}" cy="${y}" r="${radius - 2}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="#dfe7da"/><g clip-path="url(#rim)"><circle cx="${x}" cy="${y}" r="${radius}" fill="${person.outfit.trim}" fill-opacity=".16"/><g transform="translate(${x} ${y + radius * 0.02}) scale(${radius / 82})">${drawPerson(person)}</g></g><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="none" stroke="${palette.goldDark}" stroke-width="3"/>`;
}

function ring({ width, height }: Sketch): string {
  const radius = Math.min(width, height) / 2 - 4;
  const at = `cx="${width / 2}" cy="${height / 2}"`;
  return `<circle ${at} r="${radius}" fill="none" stroke="${palette.goldDark}" stroke-width="7"/><circle ${at} r="${radius}" fill="none" stroke="${palette.gold}" stroke-width="3.5"/>`;
}

function ears(kind: number, fur: string): string {
  const shapes = [
    `<path d="M-34 -22L-44 -66L-10 -42Z" fill="${fur}"/><path d="M-32 -30L-37 -54L-18 -40Z" fill="${palette.redLight}"/>`,
    `<ellipse cx="-20" cy="-66" rx="10" ry="32" fill="${fur}" transform="rotate(-10 -20 -40)"/><ellipse cx="-20" cy="-66" rx="4.5" ry="23" fill="${palette.redLight}" transform="rotate(-10 -20 -40)"/>`,
    `<circle cx="-33" cy="-39" r="15" fill="${fur}"/><circle cx="-33" cy="-39" r="8" fill="${palette.redLight}"/>`,
    `<path d="M-18 -42C-26 -62 -42 -66 -50 -82M-31 -62L-48 -61" stroke="${palette.goldDark}" stroke-width="7" stroke-linecap="round" fill="none"/>`,
  ];
  return mirrored(shapes[kind] ?? '');
}

/** A round spirit beast; ears, coat and markings follow from the name. */
function beast({ name, width, height, tone }: Sketch): string {
  const random: Random = seeded(name);
  const fur = tone
    ? tones[tone].edge
    : pick(random, [...qualities, palette.cloth, palette.jadeLight, palette.redLight]);
  const belly = palette.white;
  const scale = Math.min(width, height) / 196;
  const tail = `<path d="M30 62C74 76 104 44 88 2C84 -10 74 -12 76 0C80 24 58 28 34 34Z" fill="${fur}" stroke="${palette.ink}" stroke-opacity=".2" stroke-width="2"/><path d="M88 2C84 -10 74 -12 76 0Q78 10 73 16Q82 22 91 16Q91 10 88 2Z" fill="${belly}"/>`;
  return `<g transform="translate(${width / 2} ${height / 2 + 14 * scale}) scale(${scale})"><ellipse cy="76" rx="62" ry="10" fill="url(#shade)"/>${tail}<ellipse cy="40" rx="47" ry="38" fill="${fur}"/><ellipse cy="48" rx="29" ry="26" fill="${belly}" fill-opacity=".85"/>${mirrored(`<ellipse cx="-25" cy="72" rx="15" ry="9" fill="${fur}" stroke="${palette.ink}" stroke-opacity=".25" stroke-width="2"/>`)}${ears(Math.floor(random() * 4), fur)}<ellipse cy="-12" rx="51" ry="40" fill="${fur}" stroke="${palette.ink}" stroke-opacity=".18" stroke-width="2"/><ellipse cy="4" rx="27" ry="18" fill="${belly}" fill-opacity=".85"/>${mirrored(`<ellipse cx="-22" cy="-12" rx="6" ry="8" fill="${palette.hair}"/><circle cx="-20" cy="-15" r="2.4" fill="#fff"/><ellipse cx="-37" cy="3" rx="7" ry="4" fill="${palette.redLight}" fill-opacity=".6"/>`)}<ellipse cy="-1" rx="5" ry="3.6" fill="${palette.hair}"/><path d="M-7 8Q-3.5 12 0 8Q3.5 12 7 8" fill="none" stroke="${palette.hair}" stroke-width="2.2" stroke-linecap="round"/><path d="M0 -44L5 -34L0 -26L-5 -34Z" fill="url(#gold)" stroke="${palette.goldDark}"/></g>`;
}

export const people = {
  portrait: {
    size: [120, 120],
    draw: portrait,
    samples: [
      'tx_f_021_png',
      'tx_m_007_png',
      'tx_f_3_png',
      'tx_m_4_png',
      'tx_f_5_png',
      'tx_m_6_png',
      'tx_m_9_png',
      'tx_f_12_png',
    ],
  },
  ring: { size: [120, 120], draw: ring, samples: ['zjm_img_txd_png'] },
  figure: {
    size: (_text, name) => (/_qg$/.test(name) ? [720, 1100] : figureSize),
    draw: figure,
    samples: [
      ...[1, 2, 3, 4].map((number) => `figure_f_${number}_png`),
      ...[1, 2, 3, 4].map((number) => `figure_m_${number}_png`),
      'cj_f_byj_png',
      'cj_m_byj_png',
      'yf_f_5_png',
      'yf_m_6_png',
    ],
  },
  facePart: {
    size: (_text, name) => {
      const part = facePartOf(name);
      if (part === 'hair' || part === 'backhair') return [260, 780];
      return part === 'beard' ? [120, 340] : [200, 200];
    },
    draw: facePart,
    samples: ['tz_f_fs2_png', 'tz_f_fsh2_png', 'tz_f_yj3_png', 'tz_m_hz3_png', 'mj_2_png'],
  },
  beast: {
    size: [190, 190],
    draw: beast,
    samples: [
      'x_beast_1_png',
      'x_beast_2_png',
      'x_beast_3_png',
      'x_beast_4_png',
      'x_beast_5_png',
      'x_beast_6_png',
    ],
  },
} satisfies Record<string, Kind>;
