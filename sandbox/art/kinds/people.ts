import { childBust } from '../figures/child';
import { drawFigure, drawPerson, figureSize, HEAD, type HeadLayer, placed } from '../figures/figure';
import { type Person, personOf } from '../figures/Person';
import type { Kind, Sketch } from '../Kind';
import { coatOf, part, patch, stroke } from '../painted/body';
import { painted } from '../painted/painted';
import { hues, palette, type ToneName } from '../palette';
import { footShadow, pictogram } from '../pictogram';
import type { PictureWish } from '../pictures';
import { pick, seeded } from '../random';

/** People and spirit beasts. */

/** Parts of a figure by the letters in their names; hair also goes by the clothes that it is worn with. */
const faceParts: Record<string, HeadLayer> = {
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
export const facePartOf = (name: string): HeadLayer | undefined =>
  faceParts[/_?(fsh?|lx|mm|yj|bz|zb|sp|hz|mj)_?\d*$/.exec(name)?.[1] ?? ''];

/**
 * Somebody by the pictures that he wears: the dress first, then the parts of his face. Beard and ornament are extras,
 * since not everybody has them.
 */
function wearerOf([dress = '', ...parts]: readonly string[]): {
  who: Person;
  extras: HeadLayer[];
} {
  const who = personOf(dress);
  const layers = parts.flatMap((part) => {
    const layer = facePartOf(part);
    const { hair, hairStyle, ...styles } = personOf(part);
    if (layer === 'hair') Object.assign(who, { hair, hairStyle });
    else if (layer && layer in styles) Object.assign(who, { [layer]: styles[layer as keyof typeof styles] });
    return layer ?? [];
  });
  return { who, extras: layers.filter((layer) => layer === 'beard' || layer === 'ornament') };
}

/** Who is in a picture of this name, unless his dress and face are told, and which extras he has. */
export function whoOf(name: string, wears?: readonly string[]): ReturnType<typeof wearerOf> {
  if (wears) return wearerOf(wears);
  const who = personOf(name);
  // The old men of the land wear beards, and every fourth of the younger ones; players choose for themselves.
  const isBearded = /^npc_/.test(name) && !who.woman && (who.aged || who.beard % 4 === 3);
  return { who, extras: isBearded ? ['beard'] : [] };
}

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

function portrait({ name, width, height, icon, tone = 'amber', wears }: Sketch): string {
  const { who, extras } = whoOf(name, wears);
  const radius = Math.min(width, height) / 2;
  const [x, y] = [width / 2, height / 2];
  if (icon)
    return `<circle cx="${x}" cy="${y}" r="${radius - 2}" fill="${hues[tone][2]}" stroke="${palette.goldDark}" stroke-width="3"/>${pictogram(icon, x, y, radius * 1.4, tone)}`;
  const bust = /_boy_/.test(name) ? childBust(who) : drawPerson(who) + drawPerson(who, extras);
  return `<clipPath id="rim"><circle cx="${x}" cy="${y}" r="${radius - 2}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="${palette.portrait}"/><g clip-path="url(#rim)"><circle cx="${x}" cy="${y}" r="${radius}" fill="${who.outfit.trim}" fill-opacity=".16"/><g transform="translate(${x} ${y + radius * 0.08}) scale(${radius / 86 / HEAD})">${bust}</g></g><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="none" stroke="${palette.goldDark}" stroke-width="3"/>`;
}

function ring({ width, height }: Sketch): string {
  const radius = Math.min(width, height) / 2 - 4;
  const at = `cx="${width / 2}" cy="${height / 2}"`;
  return `<circle ${at} r="${radius}" fill="none" stroke="${palette.goldDark}" stroke-width="7"/><circle ${at} r="${radius}" fill="none" stroke="${palette.gold}" stroke-width="3.5"/>`;
}

const anyBeasts = ['fox', 'tiger', 'wolf-howl', 'boar', 'sea-dragon', 'scorpion', 'snake', 'turtle', 'deer'];
const anyFurs: readonly ToneName[] = ['amber', 'cyan', 'red', 'purple', 'green', 'gray', 'gold'];

/** The pictogram and the tone of a beast; what nobody said follows from its name. */
export function beastOf(name: string, { icon, tone }: Pick<PictureWish, 'icon' | 'tone'>) {
  const random = seeded(name);
  return { icon: icon ?? pick(random, anyBeasts), tone: tone ?? pick(random, anyFurs) };
}

function beast(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const { icon, tone } = beastOf(name, sketch);
  const size = Math.min(width, height) * 0.88;
  return `${footShadow(width / 2, height / 2 + size * 0.46, size * 0.9)}${painted(icon, width / 2, height / 2 + size * 0.47, width, size, tone) ?? pictogram(icon, width / 2, height / 2, size, tone)}`;
}

/** A body of jade that sits with crossed legs, such as those on which the channels of the body are taught. */
function jadeBody({ width, height }: Sketch): string {
  const { fur, far, line } = coatOf('jade');
  const arm = (side: number) =>
    `M${side * 92} 198C${side * 106} 230 ${side * 114} 262 ${side * 112} 292L${side * 36} 348`;
  const limbs = arm(1) + arm(-1);
  const trunk =
    'M-64 182C-70 240 -58 300 -66 376H66C58 300 70 240 64 182C40 170 18 168 16 140H-16C-18 168 -40 170 -64 182Z';
  const head =
    'M-14 46C-22 38 -20 12 0 12S22 38 14 46C36 52 46 70 46 96C46 128 24 152 0 152S-46 128 -46 96C-46 70 -36 52 -14 46Z';
  const legs =
    'M-60 366C-120 366 -186 392 -186 430C-186 462 -100 470 0 470S186 462 186 430C186 392 120 366 60 366Z';
  const hands = 'M-36 344C-20 334 20 334 36 344C42 362 22 374 0 374S-42 362 -36 344Z';
  return `<g transform="translate(${width / 2} 0) scale(${height / 480})"><circle cy="250" r="230" fill="url(#glow)" opacity=".45"/><circle cy="98" r="92" fill="none" stroke="${palette.gold}" stroke-width="4" opacity=".7"/>${[
    stroke(limbs, line, 56) + part(trunk, fur, line, 5) + stroke(limbs, fur, 50) + patch(trunk, fur),
    part(legs, far, line, 4),
    stroke('M-150 446C-80 456 40 448 112 404M158 444C110 456 70 450 40 440', line, 3, 0.6),
    part(hands, fur, line, 3),
    part(head, fur, line, 3),
    stroke('M-28 100Q-18 108 -8 100M28 100Q18 108 8 100M-8 130Q0 135 8 130M0 106V116', line, 3),
    stroke('M-48 232Q-26 246 -6 232M48 232Q26 246 6 232M-30 182Q-14 190 0 184Q14 190 30 182', line, 2.4, 0.4),
    stroke('M-98 206C-108 234 -116 262 -114 284M-30 62C-38 72 -40 84 -40 92', '#fff', 6, 0.35),
  ].join('')}</g>`;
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
  jadeBody: { size: [460, 480], draw: jadeBody, samples: ['x_jadebody_png'] },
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
    needs: 'icon',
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
