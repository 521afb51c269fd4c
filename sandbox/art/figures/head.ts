import { mix, palette } from '../palette';
import { mirrored } from '../svg';
import { hasWhiteHair, type Person } from './Person';

/** What makes up a face, drawn around its middle; the face is 76 high. Light comes from the upper left. */

const { skin } = palette;
const shadow = '#e2a88d';
const line = '#b06f58';
const lash = '#2b1d1c';

const arc = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

const shape = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

/** The lid of an eye that is closed in peace, and what women have more: lashes and a breath of colour. */
const lashes =
  shape('M-22 .5Q-14 -8 -6 2Q-14 7 -22 .5Z', '#d98d7b', 0.3) +
  arc('M-21.6 1.6L-24.4 3.4M-19 3.8L-21 6.2', lash, 1);
const closedLid =
  shape('M-22.6 .2Q-14 8.8 -5.6 3.2Q-14 6.4 -22.6 .2Z', lash) +
  arc('M-20.6 -3Q-14 -6.4 -7.6 -2.4', line, 0.8, 0.5);

/** Neck, head and closed eyes: what all other parts lie on. */
export function bareHead({ woman }: Person): string {
  const head =
    'M-27.5 -8C-28 -34 -16 -41 0 -41C16 -41 28 -34 27.5 -8C27 9 20 23 11 33Q5 39 0 39Q-5 39 -11 33C-20 23 -27 9 -27.5 -8Z';
  const ears = mirrored(
    shape('M-26 -5C-33 -8 -33 10 -25 13Z', '#efc4ae') + arc('M-28.6 0Q-31.4 3 -27.6 7.6', shadow, 1.2),
  );
  const neck = woman ? 8.5 : 11.5;
  return [
    shape(`M-${neck} 24L-${neck + 1} 50Q0 70 ${neck + 1} 50L${neck} 24Z`, skin),
    shape(`M-${neck} 28L${neck} 28L${neck} 38Q2 56 -${neck} 42Z`, shadow, 0.75),
    arc(`M-${neck * 0.5} 60Q-3 54 -2.4 48M${neck * 0.5} 60Q3 54 2.4 48`, shadow, 1.1, 0.7),
    ears,
    shape(head, skin),
    shape('M-27.4 -14C-20 -22 20 -22 27.4 -14C27 -34 16 -41 0 -41C-16 -41 -27 -34 -27.4 -14Z', 'url(#brow)'),
    mirrored((woman ? lashes : '') + closedLid),
  ].join('');
}

/** The lower half of a face: an oval, a round one, a pointed chin, a strong jaw, a long one, a broad one. */
const jaws = [
  'M-27.2 -1C-26.4 13 -21 24 -13 32.5C-8 38 -4 40.6 0 40.6C4 40.6 8 38 13 32.5C21 24 26.4 13 27.2 -1',
  'M-27.4 -3C-30 14 -25 27 -14 34.8C-8 39 8 39 14 34.8C25 27 30 14 27.4 -3',
  'M-27.2 -1C-26 12 -19.4 24.6 -11.6 34C-7 39.8 -3.6 42.4 0 42.4C3.6 42.4 7 39.8 11.6 34C19.4 24.6 26 12 27.2 -1',
  'M-27.4 -3C-28.8 10 -27 21 -21.4 29.4C-16 36.4 -8 41.6 0 41.6C8 41.6 16 36.4 21.4 29.4C27 21 28.8 10 27.4 -3',
  'M-27.2 -2C-26.6 8 -22.6 16 -20.4 25.4C-17 36 -8 46 0 46C8 46 17 36 20.4 25.4C22.6 16 26.6 8 27.2 -2',
  'M-27.4 -4C-31 10 -30.6 23 -24 32C-17 39.6 -9 43 0 43C9 43 17 39.6 24 32C30.6 23 31 10 27.4 -4',
] as const;

/** Men have more of a jaw where women's faces are oval. */
const firm =
  'M-27.4 -2C-28 10 -25.6 21 -19 30.4C-13.4 37.4 -7 41.8 0 41.8C7 41.8 13.4 37.4 19 30.4C25.6 21 28 10 27.4 -2';

/** What the years leave: lines on the forehead, beside nose and eyes, and hollow cheeks. */
const wrinkles =
  arc('M-13 -22Q0 -25 13 -22M-10 -17.6Q0 -20 10 -17.6', line, 0.9, 0.55) +
  mirrored(
    arc('M-7.4 14Q-12.6 18 -13.4 24M-24 3L-27 1.4M-24 5.4L-27 6.4', line, 1, 0.6) +
      arc('M-19 9.4Q-14 12 -8.4 9.4', line, 0.9, 0.5) +
      shape('M-23 12Q-15 18 -16 30Q-22 24 -23 12Z', shadow, 0.4),
  );

/** The line of the jaw, light and colour on the cheeks, and what makes a face one's own. */
export function face(person: Person): string {
  const { woman, face: style } = person;
  // Each round begins with another one, so that not all whose numbers lie a round apart have the same.
  const round = Math.floor(style / jaws.length);
  const kind = (style + round) % jaws.length;
  const jaw = woman || kind ? jaws[kind]! : firm;
  const marks = [
    '',
    '',
    `<circle cx="15.5" cy="11" r="1" fill="${palette.brown}"/>`,
    woman ? mirrored(arc('M-24 6L-21 8', palette.redLight, 1.2)) : arc('M12 8L18 19', '#c98670', 1.7),
  ];
  // It leaves the closed eyes free.
  const cheeks = `${jaw}L22 9.4H-22Z`;
  return [
    shape(cheeks, skin),
    shape(cheeks, 'url(#chin)'),
    shape(cheeks, 'url(#flank)'),
    // The far side lies in the shade.
    shape('M26.4 9.4C25 21 17 32 6 39.6C14 30 19 20 20 9.4Z', shadow, 0.42),
    shape('M-20 13Q-12 9 -9 17Q-13 24 -18 21Q-21 17 -20 13Z', '#fff', 0.16),
    arc(jaw, line, 0.9, 0.75),
    mirrored(
      `<ellipse cx="-17" cy="12" rx="${woman ? 10 : 8}" ry="7" fill="url(#blush)" opacity="${woman ? 1 : 0.45}"/>`,
    ),
    person.aged ? wrinkles : marks[style % marks.length]!,
  ].join('');
}

/** Brows from the inner end outwards: women's like willow leaves, calm, proud or gentle; men's like swords, level or knit. */
const browShapes = {
  woman: [
    'M-6.4 -8.6Q-14 -14.6 -23.4 -9.4Q-14 -12.6 -6.8 -6.6Z',
    'M-6.2 -7.4Q-15 -13.4 -24 -14.4Q-15 -10.6 -6.6 -5.4Z',
    'M-6.8 -11.4Q-14.6 -14.4 -22.6 -7.6Q-14.6 -11.6 -7 -9.2Z',
  ],
  man: [
    'M-6 -9.2Q-14 -15 -25 -12.4Q-15 -10.8 -6.4 -5.8Z',
    'M-6 -9.4Q-15 -14 -24 -8.4Q-15 -10 -6.2 -5.8Z',
    'M-4.4 -5Q-13 -13 -23.6 -17.4Q-15 -8.6 -5.4 -1.6Z',
  ],
} as const;

export function brows(person: Person): string {
  const { woman, hair, brows: style } = person;
  const shapes = browShapes[woman ? 'woman' : 'man'];
  const colour = hasWhiteHair(person) ? '#8d9a9d' : mix(hair, '#3a2420', 0.3);
  // Those of old men hang down over the temples.
  const long = person.aged
    ? shape('M-16 -12C-25 -14 -29 -4 -29 10C-26 2 -23 -4 -16 -8Z', '#e4eaea') +
      arc('M-17 -12C-25 -13 -28.6 -4 -29 9', colour, 0.9)
    : '';
  return mirrored(shape(shapes[style % shapes.length]!, colour) + long);
}

/** How tall eyes are, how far their outer corners are raised, and their colour: calm, slanting, narrow, round, mild. */
const looks = [
  [1, 1, '#5b3a2c'],
  [0.9, 3.4, '#2c7466'],
  [0.62, 2, '#40548c'],
  [1.22, -0.4, '#7a5020'],
  [0.8, -1.6, '#684a82'],
  [1.08, 4.6, '#a63a2c'],
  [0.72, 4, '#c08a1c'],
] as const;

export function eyes({ woman, eyes: style }: Person): string {
  const [height, tilt, iris] = looks[style % looks.length]!;
  const top = (woman ? 7.4 : 5) * height;
  const outer = 1.4 - tilt;
  const size = 1.6 + top * 0.44;
  const open = `M-6.2 3.6C-9.6 ${-top} -16.6 ${-top - 0.6} -21.4 ${outer}C-17.4 ${5.6 - tilt * 0.4} -10 6.8 -6.2 3.6Z`;
  const lid = `M-5.4 4.2C-9.6 ${-top - 1.8} -16.6 ${-top - 3} -21.6 ${outer - 1.2}L${woman ? -25 : -23.6} ${outer - (woman ? 2.8 : 1.2) - tilt * 0.4}Q-23 ${outer + 0.8} -20.8 ${outer + 1}C-16.4 ${-top + 1} -10 ${-top + 1.2} -5.4 4.2Z`;
  const glint = (x: number) =>
    `<circle cx="${x - 1.5}" cy="${-size * 0.42 + 0.6}" r="${size * 0.3}" fill="#fff"/><circle cx="${x + 1.5}" cy="${size * 0.5 + 0.4}" r="${size * 0.16}" fill="#fff" opacity=".8"/>`;
  return [
    mirrored(
      [
        `<ellipse cx="-14.4" cy="1.4" rx="11.6" ry="8.6" fill="${skin}"/>`,
        woman ? shape(`M-6 2Q-15 ${-top - 7} -25 ${outer - 3}L-20 ${outer}Z`, '#df8d7c', 0.28) : '',
        shape(open, '#fffaf5'),
        `<ellipse cx="-13.4" cy=".6" rx="${Math.min(4.7, size)}" ry="${size}" fill="${iris}"/><ellipse cx="-13.4" cy="${size * 0.5 + 0.2}" rx="3.2" ry="${size * 0.42}" fill="#fff" opacity=".28"/><ellipse cx="-13.4" cy=".2" rx="2.1" ry="${size * 0.52}" fill="${lash}"/>`,
        shape(lid, lash),
        arc(`M-8 ${-top * 0.62}Q-14.6 ${-top - 4} -21 ${outer - 4.4}`, line, 0.8, 0.65),
        arc(`M-9 5.6Q-15 7 -19.6 ${outer + 2.6}`, line, 0.8, 0.6),
      ].join(''),
    ),
    glint(-13.4),
    glint(13.4),
  ].join('');
}

/** The shaded side of a nose and the line below it: straight, high and narrow, small, with broad wings. */
const noses = {
  woman: [
    ['M1.4 4Q4.4 11 3.6 15Q1 16.4 0 14Z', 'M-2.4 15.6Q.4 17.4 3 15.2'],
    ['M.6 -7Q5 7 3.4 15.4Q1 17 0 14.4Z', 'M-1.6 16Q.4 18.2 2.6 15.8'],
    ['M1.4 8.6Q4.4 11 3.4 13.4Q1 14.8 0 12.6Z', 'M-2.6 13.2Q.4 16.2 3.2 13'],
    [
      'M1.6 5Q4.8 10 4.6 14.4Q1.4 16.2 0 14Z',
      'M-5 13.4Q-4.4 16.4 -1.8 15.4Q.2 17.2 2.2 15.4Q4.8 16.4 5.4 13.4',
    ],
  ],
  man: [
    ['M1.6 -6Q5.6 8 5 14.6Q2 17 .4 14.6Z', 'M-3.4 15.6Q0 18.4 4 15.4'],
    ['M.4 -9Q9.4 3 5 16Q2 18.6 .2 15Z', 'M-2.6 15.4Q.6 20.4 4 15.6'],
    ['M1.6 3Q5 8 4.6 12.8Q2 14.8 .4 12.8Z', 'M-3.6 13.2Q0 16.6 4 13'],
    ['M2 -4Q5.4 7 7 13.6Q3 17 .6 14.6Z', 'M-7 12.6Q-6.4 17 -2.6 15.8Q0 18.2 2.6 15.8Q6.4 17 7 12.6'],
  ],
} as const;

export function nose({ woman, nose: style }: Person): string {
  const shapes = noses[woman ? 'woman' : 'man'];
  const [side, below] = shapes[style % shapes.length]!;
  return woman
    ? shape(side, shadow, 0.4) +
        arc(below, line, 1.2) +
        `<circle cx="-.6" cy="12.4" r="1.1" fill="#fff" opacity=".7"/>`
    : shape(side, shadow, 0.55) +
        arc(below, line, 1.4) +
        `<circle cx="-.8" cy="12" r="1.2" fill="#fff" opacity=".55"/>`;
}

/** Men's lips at rest, stern, and with a sly corner; women's in three colours and widths, smiling or earnest. */
export function mouth({ woman, mouth: style }: Person): string {
  if (!woman) {
    const shapes = ['M-7 25.2Q0 27.6 7 24.8', 'M-7.4 26.6Q0 24.4 7.4 26.6', 'M-6.4 26Q2 28 8.6 22.6'];
    return (
      shape('M-5 26.4Q0 30.6 5 26.4Z', '#c97b68', 0.55) +
      arc(shapes[style % shapes.length]!, '#8f4a3c', 1.7) +
      arc('M-3 32Q0 33 3 32', shadow, 1.2, 0.8)
    );
  }
  const colour = ['#cf4f52', '#d9706a', '#a8323f'][style % 3]!;
  const size = [1, 1.16, 0.9][style % 3]!;
  return `<g transform="translate(0 ${25 * (1 - size)}) scale(${size})">${shape('M-6.8 24.6Q-3 21.8 0 23.4Q3 21.8 6.8 24.6Q0 31 -6.8 24.6Z', colour)}${shape('M-3 27Q0 28.8 3 27Q0 29.6 -3 27Z', '#fff', 0.5)}${arc('M-7.8 24Q-3 25.6 0 25Q3 25.6 7.8 24', '#7e2730', 0.9)}</g>`;
}

export function beard(person: Person): string {
  const { hair, beard: style } = person;
  // White hair would be lost on a pale face and robe.
  const edge = hasWhiteHair(person) ? '#7b8a8e' : mix(hair, palette.ink, 0.5);
  const tress = (path: string) =>
    `<path d="${path}" fill="${hair}" stroke="${edge}" stroke-width="1" stroke-linejoin="round"/><path d="${path}" fill="url(#gloss)"/>`;
  const strand = hasWhiteHair(person) ? edge : mix(hair, palette.white, 0.34);
  const lip = mirrored(tress('M0 20Q-6 18.6 -10 24Q-14 29 -15 36Q-9 26.4 0 22.6Z'));
  const chins = [
    '',
    tress('M-6 33Q0 31 6 33Q5 46 0 56Q-5 46 -6 33Z') +
      arc('M-2.4 36Q-2.6 44 -.6 52M2 35Q2.6 42 1 48', strand, 0.9, 0.7),
    `${tress('M-20 20C-18 28 -10 32 0 32C10 32 18 28 20 20C23 48 13 70 8 86Q4 98 -2 108Q-3 96 -8 86C-16 68 -23 48 -20 20Z')}${arc('M-11 36C-12 56 -6 74 -2 96M-4 36C-5 60 1 74 0 92M5 36C8 56 4 70 4 86M13 32C15 48 11 60 9 72', strand, 1, 0.7)}`,
    // A full one that is cut short, and one in two points.
    tress(
      'M-27 -2C-28 16 -25 29 -17 39L-13 40L-11 45L-5 45L0 50L5 45L11 45L13 40L17 39C25 29 28 16 27 -2C24 12 16 22 10 22Q0 17 -10 22C-16 22 -24 12 -27 -2Z',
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
  return marks[style % marks.length]!;
}

export function mask({ outfit: { trim }, face: style }: Person): string {
  const holes = mirrored(shape('M-21 2Q-13 -6 -6 3Q-12 8 -21 2Z', palette.ink));
  const wings =
    style % 2 ? mirrored('<path d="M-28 -10Q-46 -22 -44 -34Q-34 -30 -22 -20Z" fill="url(#gold)"/>') : '';
  return `${wings}<path d="M-29 -8Q-15 -20 0 -13Q15 -20 29 -8Q30 10 17 12Q6 11 0 6Q-6 11 -17 12Q-30 10 -29 -8Z" fill="${trim}" stroke="${palette.gold}" stroke-width="1.8"/>${holes}<path d="M0 -12L3 -6L0 0L-3 -6Z" fill="url(#gold)"/>`;
}
