import { mix, palette } from '../palette';
import { mirrored } from '../svg';
import { agedBrows, agedEyes, agedJaws, agedNose, agedSkin, wrinkles } from './elder';
import { hasWhiteHair, type Person } from './Person';
import { arc, jawLine, shape } from './strokes';

/** What makes up a face, drawn around its middle; the face is 76 high. Light comes from the upper left. */

const skinOf = (aged = false) => (aged ? agedSkin : palette.skin);
const shadow = '#e2a88d';
const line = '#b06f58';
const lash = '#2b1d1c';

/** The lid of an eye that is closed in peace, and what women have more: lashes and a breath of colour. */
const lashes =
  shape('M-22 .4Q-14 -7 -6 1Q-14 5 -22 .4Z', '#e39a8c', 0.26) +
  arc('M-19.6 2.4L-21.2 4M-17 3.8L-18 5.6M-14 4.4L-14.4 6.4', lash, 0.9);
const closedLid =
  shape('M-22.4 .2Q-14 7.8 -5.8 2Q-14 5.4 -22.4 .2Z', lash) +
  arc('M-20.6 -3Q-14 -6.4 -7.6 -2.4', line, 0.8, 0.4);

/** Neck, head and closed eyes: what all other parts lie on. */
export function bareHead({ woman, aged }: Person): string {
  const skin = skinOf(aged);
  const head =
    'M-27.2 -8C-28 -34 -16 -41 0 -41C16 -41 28 -34 27.2 -8C27.4 2 25.4 9 20 14C12 21 6 32 0 32C-8 32 -14 24 -20 16C-25.4 9 -27.4 2 -27.2 -8Z';
  // The other one is out of sight.
  const ear =
    shape('M-26 -5C-33 -8 -33 10 -25 13Z', '#eebfa8') +
    arc('M-26.6 -5C-33 -7.4 -33 10 -25.6 12.6M-28.6 0Q-31 3 -27.6 7.6', line, 0.9, 0.7);
  const neck = woman ? 8.2 : 12.4;
  return [
    shape(`M-${neck} 24L-${neck + 1} 50Q0 70 ${neck + 1} 50L${neck} 24Z`, skin),
    shape(`M-${neck} 28L${neck} 28L${neck} 37Q2 52 -${neck} 41Z`, shadow, 0.6),
    ear,
    shape(head, skin),
    shape('M-27.4 -14C-20 -22 20 -22 27.4 -14C27 -34 16 -41 0 -41C-16 -41 -27 -34 -27.4 -14Z', 'url(#brow)'),
    mirrored((woman ? lashes : '') + closedLid),
  ].join('');
}

const jaws = {
  /** An egg, a full moon, a melon seed, a heart, a long oval, a peach. */
  woman: [
    jawLine(28, 21.4, 23, 4, 38.6),
    jawLine(30, 24.4, 23, 6.4, 37.8),
    jawLine(27.4, 19.4, 22.6, 2.4, 40.4),
    jawLine(30, 21, 21, 2.6, 38.8),
    jawLine(27.4, 21.6, 25, 5, 41.6),
    jawLine(31, 24, 24.6, 4, 39),
  ],
  /** One that is firm, a round one, a lean one, a square one, a long one, a broad one. */
  man: [
    jawLine(27.8, 23.4, 25.4, 7.4, 41.4),
    jawLine(29.4, 25, 24.6, 8, 40.2),
    jawLine(27.4, 21.4, 25.4, 5.6, 42.6),
    jawLine(28.4, 25.2, 27, 10, 41.4),
    jawLine(27.4, 23, 28, 8, 44.2),
    jawLine(30, 25.2, 25.6, 8, 41.4),
  ],
} as const;

/** The line of the jaw, light and colour on the cheeks, and what makes a face one's own. */
export function face(person: Person): string {
  const { woman, aged, face: style } = person;
  const skin = skinOf(aged);
  const shapes = aged ? agedJaws : jaws[woman ? 'woman' : 'man'];
  // Each round begins with another one, so that not all whose numbers lie a round apart have the same.
  const round = Math.floor(style / shapes.length);
  const jaw = shapes[(style + round) % shapes.length]!;
  const marks = [
    '',
    '',
    `<circle cx="15.5" cy="11" r=".9" fill="${palette.brown}"/>`,
    woman ? `<circle cx="-20.4" cy="9.8" r=".9" fill="${palette.brown}"/>` : '',
  ];
  // It leaves the closed eyes free.
  const cheeks = `${jaw}L22 9.4H-22Z`;
  return [
    shape(cheeks, skin),
    shape(cheeks, 'url(#chin)'),
    shape(cheeks, 'url(#flank)'),
    arc(jaw, line, 0.9, 0.75),
    `<g fill="url(#blush)" opacity="${woman ? 0.9 : 0.3}"><ellipse cx="-17.2" cy="13.4" rx="9.6" ry="6.2"/><ellipse cx="13.6" cy="13.4" rx="7.6" ry="6.2"/></g>`,
    aged ? wrinkles : marks[style % marks.length]!,
  ].join('');
}

/** Brows from the inner end outwards, all of them calm: women's like willow leaves, men's stronger; and knit ones. */
const browShapes = {
  woman: [
    'M-7 -13C-12 -16 -19 -17 -25 -10C-19 -14 -12 -14 -7.6 -11.6Q-6 -11.8 -7 -13Z',
    'M-7.2 -13.4C-12 -18 -20.6 -19.2 -25.6 -10.4C-20.4 -16 -12.6 -15.6 -7.8 -12.2Q-6.2 -12.2 -7.2 -13.4Z',
    'M-6.8 -13.8C-13 -15.6 -19 -15.4 -25 -11.4C-19 -13.2 -13 -13.2 -7.2 -11.9Q-5.6 -12.6 -6.8 -13.8Z',
  ],
  man: [
    'M-6.8 -12.6C-12 -15.2 -19 -17 -26.2 -11.2C-20 -13.4 -13 -12.2 -7.4 -9.4Q-5.4 -10.4 -6.8 -12.6Z',
    'M-6.8 -13.4C-13 -15.4 -20 -14.6 -25.4 -7.8C-19 -11 -13 -11.2 -7.4 -10Q-5.2 -11.4 -6.8 -13.4Z',
    'M-6.6 -13C-13 -15.6 -20 -16 -26.4 -12C-20 -12 -13 -10.8 -7.2 -9Q-4.8 -10.4 -6.6 -13Z',
  ],
  stern: ['M-4.4 -5Q-13 -13 -23.6 -17.4Q-15 -8.6 -5.4 -1.6Z'],
} as const;

export function brows(person: Person): string {
  const { woman, hair, brows: style, stern } = person;
  const shapes = browShapes[stern ? 'stern' : woman ? 'woman' : 'man'];
  if (person.aged) return agedBrows(person);
  const colour = hasWhiteHair(person) ? '#8d9a9d' : mix(hair, '#6a4034', woman ? 0.45 : 0.3);
  return mirrored(shape(shapes[style % shapes.length]!, colour));
}

/**
 * How far eyes are open, how far their outer corners are raised, how far the lower lid rises as in a smile, and their
 * colour: calm, slanting, smiling, round, mild, bright, dreaming.
 */
const looks = [
  [1, 1.2, 0, '#6b432f'],
  [0.82, 4.2, 0.4, '#2f8272'],
  [0.8, 0.8, 2.2, '#4a66a8'],
  [1.2, -0.2, -0.3, '#9a6a2c'],
  [0.9, -2.4, 0.4, '#7a5a9c'],
  [1.1, 4.4, 0, '#9c5650'],
  [0.66, 1.8, 0, '#bd8a28'],
] as const;

export function eyes(person: Person): string {
  const { woman, eyes: style } = person;
  if (person.aged) return agedEyes(person);
  const [open, tilt, smile, iris] = looks[style % looks.length]!;
  /** The height of the upper lid, and the depth of the lower one. */
  const top = -(woman ? 7 : 4.2) * open;
  const low = 5.8 - smile;
  const corner = 1.6 - tilt;
  /** What the curve of the upper lid aims at, to pass where it should. */
  const upper = top * 1.33 - 0.7;
  const white = `M-6.2 3.4C-8.6 ${upper + 0.6} -16 ${upper - 0.6} -21.6 ${corner}C-18.6 ${low + 1} -10.4 ${low + 2} -6.2 3.4Z`;
  const thick = woman ? 2.4 : 1.9;
  const [wingX, wingY] = woman ? [-25, corner - 2.4 - tilt * 0.3] : [-22.8, corner - 0.4];
  const lid = `M-5.6 4C-8.2 ${upper - thick * 0.9} -16 ${upper - thick * 1.5} -21.8 ${corner - thick * 0.62}L${wingX} ${wingY}Q-23.2 ${corner + 0.9} -21 ${corner + 1.1}C-16 ${upper + 1} -9 ${upper + 1.6} -5.6 4Z`;
  const [x, half] = [-13.8, woman ? 5.5 : 4.8];
  const [from, to] = [top + 1, low + 0.3];
  const middle = (from + to) / 2 - 0.4;
  // The upper lid lies over its edge.
  const ball = `M${x - half * 0.78} ${from}Q${x} ${from - 2} ${x + half * 0.78} ${from}C${x + half * 1.16} ${middle} ${x + half * 0.96} ${to} ${x} ${to}C${x - half * 0.96} ${to} ${x - half * 1.16} ${middle} ${x - half * 0.78} ${from}Z`;
  const glint = (at: number) =>
    `<ellipse cx="${at - 1.9}" cy="${from + (to - from) * 0.27}" rx="${half * 0.34}" ry="${half * 0.4}" fill="#fff"/><circle cx="${at + 2}" cy="${to - (to - from) * 0.26}" r="${half * 0.17}" fill="#fff" opacity=".9"/>`;
  return [
    mirrored(
      [
        `<ellipse cx="-14.2" cy=".2" rx="11" ry="7.6" fill="${palette.skin}"/>`,
        woman ? shape(`M-6.4 1Q-15 ${top - 7} -25 ${corner - 3}L-20 ${corner}Z`, '#e8907f', 0.26) : '',
        shape(white, '#fffaf6'),
        shape(ball, iris),
        shape(ball, 'url(#iris)'),
        `<ellipse cx="${x}" cy="${middle + 0.2}" rx="${half * 0.42}" ry="${(to - from) * 0.25}" fill="${lash}"/>`,
        shape(lid, lash),
        arc(
          `M-8.4 ${top * 0.8 - 2.8}Q-15 ${top * 1.2 - (woman ? 7 : 5.8)} -21.8 ${corner - (woman ? 5.6 : 4.6)}`,
          line,
          0.8,
          0.5,
        ),
        arc(`M-9.6 ${low + 0.9}Q-15 ${low + 1.6} -20 ${corner + 2.4}`, line, 0.8, 0.5),
      ].join(''),
    ),
    glint(x),
    glint(-x),
  ].join('');
}

/** The shaded side of a nose and the line below it: straight, high and narrow, small, with soft wings. */
const noses = {
  woman: [
    ['M1 7Q3.4 11 2.8 14Q.8 15 0 13Z', 'M-1.8 14.6Q.4 16 2.4 14.4'],
    ['M.4 -4Q3.6 7 2.8 14.2Q.8 15.4 0 13.2Z', 'M-1.2 15Q.6 16.8 2.4 14.8'],
    ['M1 9Q3.2 11 2.8 12.6Q.8 13.6 0 12Z', 'M-2.2 12.4Q.2 14.8 2.6 12.2'],
    ['M1.2 6Q3.8 10 3.4 13.6Q1 15 0 13Z', 'M-3.8 13Q-3 15 -1.4 14.4Q.2 15.8 1.8 14.4Q3.4 15 4.2 13'],
  ],
  man: [
    ['M1.4 -4Q4.4 8 4 14Q1.6 16 .4 14Z', 'M-2.8 15Q0 17.2 3.4 14.8'],
    ['M.4 -8Q7 3 4.2 15Q1.6 17.2 .2 14.4Z', 'M-2.2 15Q.6 18.6 3.6 15'],
    ['M1.4 4Q4.2 8.6 3.8 12.6Q1.6 14.2 .4 12.6Z', 'M-3 13Q0 15.8 3.4 12.8'],
    ['M1.6 -2Q4.8 7 5.2 13.4Q2.2 15.8 .6 14Z', 'M-5.6 12.8Q-5 15.8 -2.2 15Q0 17 2.2 15Q5 15.8 5.8 12.8'],
  ],
} as const;

export function nose(person: Person): string {
  const { woman, nose: style } = person;
  if (person.aged) return agedNose(person);
  const shapes = noses[woman ? 'woman' : 'man'];
  const [side, below] = shapes[style % shapes.length]!;
  return (
    shape(side, shadow, woman ? 0.34 : 0.42) +
    arc(below, line, woman ? 1.1 : 1.3, 0.85) +
    `<circle cx="-.7" cy="11.4" r="1.1" fill="#fff" opacity=".65"/>`
  );
}

/** Lips with a small smile: men's at rest, friendly, and with a sly corner; women's in three colours and widths. */
export function mouth({ woman, mouth: style, stern }: Person): string {
  if (stern) return arc('M-7.4 26.6Q0 24.4 7.4 26.6', '#8f4a3c', 1.7);
  if (!woman) {
    const shapes = [
      'M-8.2 23.8Q-3 26 0 25.6Q3 26 8.2 23.6Q3 27.6 0 27Q-3 27.6 -8.2 23.8Z',
      'M-9 22.6Q0 27.6 9 22.4Q0 30.4 -9 22.6Z',
      'M-7 25Q1 26.6 9 21.8Q2 29 -7 25Z',
    ];
    return (
      shape('M-4.4 26.8Q0 30.8 4.4 26.8Z', '#d98b78', 0.6) +
      shape(shapes[style % shapes.length]!, '#94503f') +
      arc('M-2.6 31.6Q0 32.4 2.6 31.6', shadow, 1.1, 0.6)
    );
  }
  const colour = ['#dd6a6c', '#e58a7c', '#cf5563'][style % 3]!;
  const [wide, full] = (
    [
      [1, 1],
      [1.2, 1.06],
      [0.92, 1.06],
    ] as const
  )[style % 3]!;
  return `<g transform="translate(0 ${24 * (1 - full)}) scale(${wide} ${full})">${shape('M-6 23.6Q-2.6 21.4 0 22.8Q2.6 21.4 6 23.6Q0 31.4 -6 23.6Z', colour)}${shape('M-2.2 25.6Q0 26.6 2.2 25.6Q0 27.4 -2.2 25.6Z', '#fff', 0.5)}${arc('M-7.4 22.4Q-4.4 24.8 0 24.4Q4.4 24.8 7.4 22.4', '#96404a', 0.9)}</g>`;
}

export function beard(person: Person): string {
  const { hair, beard: style } = person;
  // White hair would be lost on a pale face and robe.
  const edge = hasWhiteHair(person) ? '#7b8a8e' : mix(hair, palette.ink, 0.5);
  const tress = (path: string) =>
    `<path d="${path}" fill="${hair}" stroke="${edge}" stroke-width="1" stroke-linejoin="round"/><path d="${path}" fill="url(#gloss)"/>`;
  const strand = hasWhiteHair(person) ? edge : mix(hair, palette.white, 0.34);
  const lip = mirrored(
    tress(
      'M0 20C-5 18 -9.4 20.4 -12 24.4C-14 28 -16 31 -19.6 33C-14 33.4 -10.4 29.8 -8.2 26.4C-6 23.8 -3 23 0 22.8Z',
    ),
  );
  const chins = [
    '',
    tress('M-6 33Q0 31 6 33Q5 46 0 56Q-5 46 -6 33Z') +
      arc('M-2.4 36Q-2.6 44 -.6 52M2 35Q2.6 42 1 48', strand, 0.9, 0.7),
    `${tress('M-29.4 -4C-32 14 -28 29 -20 40C-15 54 -12 66 -7 82Q-3 96 -1 106Q4 96 8 84C13 66 14 54 16 40C22 28 27 12 27 -2C23 10 16 20 11 24Q7 31 0 31Q-7 31 -11 24C-20 27 -26 15 -29.4 -4Z')}${arc('M-11 36C-12 56 -6 74 -2 96M-4 36C-5 60 1 74 0 92M5 36C8 56 4 70 4 86M13 32C15 48 11 60 9 72', strand, 1, 0.7)}`,
    // A full one that is cut short, and one in two points.
    tress(
      'M-29.4 -4C-32 14 -28 29 -17 39L-13 40L-11 45L-5 45L0 50L5 45L11 45L13 40L17 39C25 29 28 16 27 -2C24 12 16 22 10 22Q0 17 -10 22C-20 26 -26 15 -29.4 -4Z',
    ) +
      shape('M-6 26.4Q0 30.4 6 26.4Q0 24 -6 26.4Z', '#b5655a') +
      arc(
        'M-24 14C-22 24 -18 32 -13 37M-18 22C-16 30 -12 37 -8 41M-10 26C-9 33 -6 39 -3 44M0 33V45M10 26C9 33 6 39 3 44M18 22C16 30 12 37 8 41M24 14C22 24 18 32 13 37',
        strand,
        0.9,
        0.6,
      ),
    mirrored(tress('M0 33C-8 32 -12 36 -12 42C-14 56 -16 68 -12 84C-6 70 -2 56 0 42Z')),
  ];
  return chins[style % chins.length]! + (style % chins.length === 3 ? '' : lip);
}

/** A painted mark between the brows. */
export function ornament({ woman, ornament: style }: Person): string {
  const marks = [
    shape('M0 -27C3.4 -22 3 -17 0 -14C-3 -17 -3.4 -22 0 -27Z', palette.red),
    shape(
      'M0 -15Q-7 -17 -6 -23Q-2 -22 0 -18Q2 -22 6 -23Q7 -17 0 -15M0 -18Q-3 -23 0 -27.6Q3 -23 0 -18',
      palette.red,
    ),
    `<path d="M0 -27L2.6 -21L0 -14L-2.6 -21Z" fill="${woman ? palette.gold : palette.jade}" stroke="${woman ? palette.goldDark : palette.jadeDark}" stroke-width=".8"/>`,
    mirrored(`<circle cx="-4" cy="-19" r="1.4" fill="${palette.red}"/>`) +
      `<circle cy="-22" r="1.8" fill="${palette.red}"/>`,
  ];
  // Small enough for the place between the brows and a gem on the forehead.
  return `<g transform="scale(.85)">${marks[style % marks.length]}</g>`;
}

export function mask({ outfit: { trim }, face: style }: Person): string {
  const holes = mirrored(shape('M-21 2Q-13 -6 -6 3Q-12 8 -21 2Z', palette.ink));
  const wings =
    style % 2 ? mirrored('<path d="M-28 -10Q-46 -22 -44 -34Q-34 -30 -22 -20Z" fill="url(#gold)"/>') : '';
  return `${wings}<path d="M-29 -8Q-15 -20 0 -13Q15 -20 29 -8Q30 10 17 12Q6 11 0 6Q-6 11 -17 12Q-30 10 -29 -8Z" fill="${trim}" stroke="${palette.gold}" stroke-width="1.8"/>${holes}<path d="M0 -12L3 -6L0 0L-3 -6Z" fill="url(#gold)"/>`;
}
