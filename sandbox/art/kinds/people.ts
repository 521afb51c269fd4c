import type { Kind, Sketch } from '../Kind';
import { palette, qualities, tones } from '../palette';
import { pick, type Random, seeded } from '../random';

/**
 * People and spirit beasts. A person is drawn around the middle of the face, in a space where the face is
 * 76 high; layers of one figure share one canvas, so they fit when they lie on each other.
 */

const trims = [palette.jade, palette.red, '#4f8fd6', '#9b62cf', palette.goldDark, palette.inkSoft] as const;
const hairs = [palette.hair, palette.hair, '#4a2c20', '#5d625e', '#e6efe6'] as const;
const robes = [palette.cloth, palette.paperDark, '#c8dcd2', '#d9c3bd', palette.inkSoft, '#c3cfe0'] as const;

export interface Person {
  woman: boolean;
  hair: string;
  style: number;
  robe: string;
  trim: string;
  eyes: number;
  beard: boolean;
}

/** Who is meant: "f" or "nv" is a woman, "m" or "nan" a man; the rest follows from the name. */
export function personOf(name: string): Person {
  const random = seeded(name);
  const woman =
    /(^|_)(f|nv|girl)(_|\d|$)|woman|female/.test(name) ||
    (!/(^|_)(m|nan|boy)(_|\d|$)|man|male/.test(name) && random() < 0.5);
  return {
    woman,
    hair: pick(random, hairs),
    style: Math.floor(random() * 4),
    robe: pick(random, robes),
    trim: pick(random, trims),
    eyes: Math.floor(random() * 3),
    beard: !woman && random() < 0.25,
  };
}

const mirrored = (shape: string) => `${shape}<g transform="scale(-1 1)">${shape}</g>`;

const layers = {
  weapon: ({ trim }: Person) =>
    `<g transform="translate(44 96) rotate(32)"><rect x="-5" y="-150" width="10" height="190" rx="4" fill="${palette.mist}" stroke="${palette.inkSoft}" stroke-width="1.5"/><path d="M0 -146V34" stroke="#fff" stroke-opacity=".6" stroke-width="2"/><path d="M-19 40Q0 32 19 40L16 48Q0 42 -16 48Z" fill="url(#gold)"/><rect x="-5" y="46" width="10" height="36" rx="4" fill="${trim}"/></g>`,
  backhair: ({ hair, woman }: Person) =>
    woman
      ? `<path d="M-36 -14C-46 60 -60 120 -52 176Q-26 196 0 188Q26 196 52 176C60 120 46 60 36 -14Z" fill="${hair}"/>`
      : `<path d="M-34 -10Q-40 30 -30 62H30Q40 30 34 -10Z" fill="${hair}"/>`,
  body: () =>
    `<path d="M-11 28V56H11V28Z" fill="#e9c8aa"/><path d="M-30 56Q0 40 30 56L36 150L84 420H-84L-36 150Z" fill="${palette.white}"/>${mirrored(`<path d="M-30 428Q-50 428 -52 440H-22Q-18 430 -30 428Z" fill="${palette.inkSoft}"/>`)}`,
  clothes: ({ robe, trim }: Person) =>
    `<path d="M-44 66C-34 52 -18 46 0 44C18 46 34 52 44 66L42 150C66 240 96 340 108 426Q0 446 -108 426C-96 340 -66 240 -42 150Z" fill="${robe}" stroke="${palette.inkSoft}" stroke-width="2"/>${mirrored(`<path d="M-40 64C-72 92 -104 150 -120 214Q-122 222 -114 226C-86 216 -60 190 -40 142Z" fill="${robe}" stroke="${palette.inkSoft}" stroke-width="2"/><path d="M-120 214Q-122 222 -114 226C-100 221 -88 213 -76 202L-84 194Q-100 208 -120 214Z" fill="${trim}"/>`)}<path d="M-16 150H16L26 436Q0 440 -26 436Z" fill="${trim}"/>${mirrored(`<path d="M-24 50L0 128L-6 142H-16L-34 58Z" fill="${trim}"/>`)}<rect x="-44" y="138" width="88" height="14" rx="5" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.5"/><path d="M-6 152L-10 214M6 152L9 206" stroke="${palette.goldDark}" stroke-width="3" stroke-linecap="round"/><circle cx="0" cy="145" r="6" fill="${palette.jadeLight}" stroke="${palette.jadeDark}"/>`,
  face: () =>
    `<ellipse cx="-31" cy="4" rx="5" ry="8" fill="${palette.skin}"/><ellipse cx="31" cy="4" rx="5" ry="8" fill="${palette.skin}"/><path d="M-31 -8Q-31 -36 0 -37Q31 -36 31 -8C31 16 16 38 0 39C-16 38 -31 16 -31 -8Z" fill="${palette.skin}"/><ellipse cx="-18" cy="14" rx="6" ry="3.6" fill="${palette.redLight}" fill-opacity=".4"/><ellipse cx="18" cy="14" rx="6" ry="3.6" fill="${palette.redLight}" fill-opacity=".4"/>`,
  eyebrow: ({ hair, woman }: Person) =>
    `<g fill="none" stroke="${hair}" stroke-width="${woman ? 1.8 : 3}" stroke-linecap="round">${mirrored(woman ? '<path d="M-20 -7Q-14 -11 -7 -8"/>' : '<path d="M-21 -9L-7 -7"/>')}</g>`,
  eyes: ({ eyes }: Person) =>
    mirrored(
      eyes === 0
        ? `<path d="M-20 4Q-13 -2 -7 4" fill="none" stroke="${palette.hair}" stroke-width="2.6" stroke-linecap="round"/>`
        : `<ellipse cx="-13" cy="3" rx="${eyes === 1 ? 4 : 3.6}" ry="${eyes === 1 ? 4.8 : 3.4}" fill="${palette.hair}"/><circle cx="-11.8" cy="1.4" r="1.3" fill="#fff"/><path d="M-20 1Q-13 -4 -7 0" fill="none" stroke="${palette.hair}" stroke-width="2.2" stroke-linecap="round"/>`,
    ),
  nose: () =>
    `<path d="M0 8L-2 14H1" fill="none" stroke="#dba888" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"/>`,
  mouth: ({ woman }: Person) =>
    `<path d="M-6 23Q0 28 6 23" fill="none" stroke="${woman ? palette.red : '#b5765f'}" stroke-width="2.4" stroke-linecap="round"/>`,
  beard: ({ hair }: Person) =>
    `<path d="M-12 20Q0 15 12 20Q8 22 0 21Q-8 22 -12 20Z" fill="${hair}"/><path d="M-9 32Q0 28 9 32Q8 56 0 78Q-8 56 -9 32Z" fill="${hair}"/>`,
  hair: ({ hair, woman, style }: Person) => {
    const cap = `<path d="M-37 16Q-46 -52 0 -54Q46 -52 37 16Q36 -8 27 -20Q${style % 2 ? -4 : 0} -${style % 2 ? 18 : 31} -27 -20Q-36 -8 -37 16Z" fill="${hair}"/>`;
    const locks = woman
      ? mirrored(`<path d="M-37 4C-52 70 -57 128 -46 182C-36 130 -31 70 -29 12Z" fill="${hair}"/>`)
      : '';
    const knots = [
      `<circle cy="-62" r="15" fill="${hair}"/><path d="M-27 -63L27 -58L27 -55L-27 -60Z" fill="url(#gold)"/>`,
      woman
        ? mirrored(
            `<circle cx="-27" cy="-50" r="14" fill="${hair}"/><path d="M-33 -42Q-44 -28 -40 -14" stroke="${palette.red}" stroke-width="3" fill="none"/>`,
          )
        : `<ellipse cy="-62" rx="12" ry="15" fill="${hair}"/><path d="M-14 -58L-11 -74L0 -66L11 -74L14 -58Z" fill="url(#gold)" stroke="${palette.goldDark}"/>`,
      `<path d="M-10 -50Q-22 -88 6 -84Q36 -78 52 -30Q54 -8 46 12Q40 -42 10 -52Z" fill="${hair}"/><rect x="-11" y="-60" width="21" height="10" rx="4" fill="url(#gold)"/>`,
      `<path d="M-26 -46Q-20 -74 0 -70Q20 -74 26 -46Z" fill="${hair}"/><path d="M-24 -48Q0 -62 24 -48L22 -43Q0 -56 -22 -43Z" fill="url(#gold)"/><circle cy="-54" r="4" fill="${palette.redLight}"/>`,
    ];
    return `${cap}${locks}${knots[style]}`;
  },
  ornament: ({ trim }: Person) => `<path d="M0 -31L3.4 -25L0 -19L-3.4 -25Z" fill="${trim}"/>`,
  mask: ({ trim }: Person) =>
    `<path d="M-31 -8Q0 -20 31 -8Q32 10 18 12Q6 10 0 4Q-6 10 -18 12Q-32 10 -31 -8Z" fill="${trim}" stroke="${palette.gold}" stroke-width="2"/>${mirrored('<ellipse cx="-14" cy="1" rx="6" ry="3.4" fill="#1d2b2f"/>')}`,
} satisfies Record<string, (person: Person) => string>;

export type FigureLayer = keyof typeof layers;

const dressed: FigureLayer[] = [
  'backhair',
  'body',
  'clothes',
  'face',
  'eyebrow',
  'eyes',
  'nose',
  'mouth',
  'hair',
];

export function drawPerson(person: Person, wanted: readonly FigureLayer[] = dressed): string {
  const all = person.beard && wanted === dressed ? [...wanted, 'beard' as const] : wanted;
  return all.map((layer) => layers[layer](person)).join('');
}

/** A person, or only some layers of one, on the canvas that all layers share. */
export function drawFigure(
  name: string,
  width: number,
  height: number,
  wanted?: readonly FigureLayer[],
): string {
  const scale = Math.min(width / 300, height / 530);
  return `<g transform="translate(${width / 2} ${82 * scale}) scale(${scale})">${drawPerson(personOf(name), wanted)}</g>`;
}

/** A whole person, or the one layer that the name speaks of. */
function figure({ name, width, height }: Sketch): string {
  // The base that faces, hair and clothes are laid on.
  if (/_(byj|qg)$/.test(name)) return drawFigure(name, width, height, ['body', 'face']);
  const layer = name.split('_').find((part): part is FigureLayer => part in layers);
  return drawFigure(name, width, height, layer && [layer]);
}

function portrait({ name, width, height }: Sketch): string {
  const person = personOf(name);
  const radius = Math.min(width, height) / 2;
  const [x, y] = [width / 2, height / 2];
  return `<clipPath id="rim"><circle cx="${x}" cy="${y}" r="${radius - 2}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="#dfe7da"/><g clip-path="url(#rim)"><circle cx="${x}" cy="${y}" r="${radius}" fill="${person.trim}" fill-opacity=".16"/><g transform="translate(${x} ${y + radius * 0.02}) scale(${radius / 82})">${drawPerson(person)}</g></g><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="none" stroke="${palette.goldDark}" stroke-width="3"/>`;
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
    size: [360, 640],
    draw: figure,
    samples: [
      'cj_f_byj_png',
      'cj_m_byj_png',
      'figure_f_2_png',
      'figure_m_3_png',
      'figure_body_f_png',
      'figure_clothes_f_2_png',
      'figure_hair_f_3_png',
      'figure_weapon_1_png',
    ],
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
