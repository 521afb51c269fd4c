/*
 * Draws people, single layers of them, beasts and a glowing body in meditation, and returns each
 * picture as a string of SVG. The name of a picture steers most of it: personOf turns it into a
 * person, and letters at its start or end choose a layer or a cut. A portrait can instead be put
 * together from a list of worn pictures, whose first entry gives the person that the later ones
 * change. The table at the end ties each drawing function to its size and samples, and some sizes
 * test the name just as the drawing does, so both must change together.
 */
import { childBust } from '../figures/child';
import { drawFigure, drawPerson, figureSize, HEAD, type HeadLayer, placed } from '../figures/figure';
import { type Person, personOf } from '../figures/Person';
import type { Kind, Sketch } from '../Kind';
import { painted } from '../painted/painted';
import { hues, palette, type ToneName } from '../palette';
import { footShadow, pictogram } from '../pictogram';
import type { PictureWish } from '../pictures';
import { pick, seeded } from '../random';
import { mirrored } from '../svg';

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
  /**
   * Layers that portrait draws in a second pass over the person, in the order of the parts; a part
   * told twice stays twice.
   */
  extras: HeadLayer[];
} {
  const who = personOf(dress);
  // The walk does two things: it changes who in place and gathers the layers. Parts are taken from
  // left to right, so of two parts for the same layer the later one wins.
  const layers = parts.flatMap((part) => {
    // Only the end of the name counts: tz_f_hz3 gives beard and tz_f_fsh2 gives backhair. A name
    // that ends otherwise gives undefined and changes nothing.
    const layer = facePartOf(part);
    const { hair, hairStyle, ...styles } = personOf(part);
    // Hair is held in two fields that must move together. Any other layer is copied only if a
    // person has a field with the very name of that layer.
    if (layer === 'hair') Object.assign(who, { hair, hairStyle });
    else if (layer && layer in styles) Object.assign(who, { [layer]: styles[layer as keyof typeof styles] });
    // An empty list vanishes in flatMap, so parts without a layer leave no gap.
    return layer ?? [];
  });
  return { who, extras: layers.filter((layer) => layer === 'beard' || layer === 'ornament') };
}

/** Who is in a picture of this name, unless his dress and face are told, and which extras he has. */
export function whoOf(name: string, wears?: readonly string[]): ReturnType<typeof wearerOf> {
  // An empty list counts as told too, since any array is truthy; the name is then not looked at.
  if (wears) return wearerOf(wears);
  const who = personOf(name);
  // The old men of the land wear beards, and every fourth of the younger ones; players choose for themselves.
  const isBearded = /^npc_/.test(name) && !who.woman && (who.aged || who.beard % 4 === 3);
  // An ornament never comes from the name alone, only from what is worn.
  return { who, extras: isBearded ? ['beard'] : [] };
}

/** Something that lies on a figure with its middle on that of the face. */
function facePart({ name, width, height }: Sketch): string {
  // A name without a known part still gives a picture: the bare face.
  return placed(drawPerson(personOf(name), [facePartOf(name) ?? 'face']), width / 2, height / 2);
}

/** A whole person, or the one layer that the name speaks of. */
function figure({ name, width }: Sketch): string {
  const person = personOf(name);
  // Needed only for the height at which a body for role creation is placed, 325 for a woman and
  // 279 otherwise.
  const { woman } = person;
  // For the creation of a role: faces are laid on at places of its own.
  if (/_qg$/.test(name))
    return placed(drawPerson(person, ['body', 'clothes']), width / 2 - 4, woman ? 325 : 279);
  // The order decides where two tests fit: a name that starts with yf_ but ends in _byj gives the
  // body, not the clothes.
  if (/_byj$/.test(name)) return drawFigure(person, ['body']);
  if (/^yf_/.test(name)) return drawFigure(person, ['clothes']);
  return drawFigure(person);
}

function portrait({ name, width, height, icon, tone = 'amber', wears }: Sketch): string {
  const { who, extras } = whoOf(name, wears);
  // The shorter side sets the circle, so it fits a picture that is not square: 120 by 120 gives
  // 60.
  const radius = Math.min(width, height) / 2;
  const [x, y] = [width / 2, height / 2];
  // A pictogram takes the place of the person altogether. The tone matters only here.
  if (icon)
    return `<circle cx="${x}" cy="${y}" r="${radius - 2}" fill="${hues[tone][2]}" stroke="${palette.goldDark}" stroke-width="3"/>${pictogram(icon, x, y, radius * 1.4, tone)}`;
  // What hands hold would be cut off.
  const seen = { ...who, pose: 0 };
  // Extras go on in a pass of their own, after the whole person and so on top of him. A child is
  // drawn from who as it stands and gets no extras.
  const bust = /_boy_/.test(name) ? childBust(who) : drawPerson(seen) + drawPerson(seen, extras);
  // At 120 by 120 the bust is moved to 60 64.8, a little below the middle, and scaled by 60 / 86 /
  // HEAD. The golden rim comes last and outside the clipped group, so it covers the cut edge and
  // is not cut itself.
  return `<clipPath id="rim"><circle cx="${x}" cy="${y}" r="${radius - 2}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="${palette.portrait}"/><g clip-path="url(#rim)"><circle cx="${x}" cy="${y}" r="${radius}" fill="${who.outfit.trim}" fill-opacity=".16"/><g transform="translate(${x} ${y + radius * 0.08}) scale(${radius / 86 / HEAD})">${bust}</g></g><circle cx="${x}" cy="${y}" r="${radius - 2}" fill="none" stroke="${palette.goldDark}" stroke-width="3"/>`;
}

function ring({ width, height }: Sketch): string {
  // The 4 leaves room for half of the wide stroke: with 120 the radius is 56, and 56 + 3.5 ends at
  // 59.5, just inside the picture.
  const radius = Math.min(width, height) / 2 - 4;
  const at = `cx="${width / 2}" cy="${height / 2}"`;
  // Both circles share one radius, so the narrower gold leaves 1.75 of the dark stroke showing on
  // either side.
  return `<circle ${at} r="${radius}" fill="none" stroke="${palette.goldDark}" stroke-width="7"/><circle ${at} r="${radius}" fill="none" stroke="${palette.gold}" stroke-width="3.5"/>`;
}

/**
 * Names pick from these two lists by seeded chance, so adding, removing or moving an entry can
 * change beasts that already have a look.
 */
const anyBeasts = ['fox', 'tiger', 'wolf-howl', 'boar', 'sea-dragon', 'scorpion', 'snake', 'turtle', 'deer'];
const anyFurs: readonly ToneName[] = ['amber', 'cyan', 'red', 'purple', 'green', 'gray', 'gold'];

/** The pictogram and the tone of a beast; what nobody said follows from its name. */
export function beastOf(name: string, { icon, tone }: Pick<PictureWish, 'icon' | 'tone'>) {
  // The seed is the name and not the random source of the sketch, so whoever asks about the same
  // name gets the same beast.
  const random = seeded(name);
  // A told icon uses up no random number. The tone then gets the first one instead of the second,
  // and may differ from that of the same name without an icon.
  return { icon: icon ?? pick(random, anyBeasts), tone: tone ?? pick(random, anyFurs) };
}

function beast(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const { icon, tone } = beastOf(name, sketch);
  const size = Math.min(width, height) * 0.88;
  // A painting is given the line of its feet, the pictogram its middle. At 190 the size is 167.2,
  // so the feet stand at about 173.6 and the shadow lies at about 171.9, just behind them.
  return `${footShadow(width / 2, height / 2 + size * 0.46, size * 0.9)}${painted(icon, width / 2, height / 2 + size * 0.47, width, size, tone) ?? pictogram(icon, width / 2, height / 2, size, tone)}`;
}

/**
 * Somebody in meditation whose body has become light, such as those on which its channels are taught: clear as jade, with
 * a soft edge, and brightest where its power gathers.
 */
function jadeBody({ width, height }: Sketch): string {
  const [light, glow, deep] = ['#f1fff6', '#8ff0cf', '#1c6f72'];
  // All shapes are drawn around x = 0 on a height of 480. This arm is one side only and goes
  // through mirrored wherever it is used.
  const arm =
    'M58 172C88 174 108 190 112 216C116 246 128 268 126 292C124 314 84 336 34 356L18 342C52 320 84 302 90 284C86 262 74 242 64 216Z';
  const trunk =
    'M-15 130C-14 152 -20 162 -42 168C-62 173 -80 178 -88 190L-70 214C-64 250 -53 280 -55 312C-58 340 -70 356 -80 378H80C70 356 58 340 55 312C53 280 64 250 70 214L88 190C80 178 62 173 42 168C20 162 14 152 15 130Z';
  const legs =
    'M-66 356C-118 360 -178 386 -192 420C-202 446 -178 463 -140 465C-90 467 -50 459 0 463C50 459 90 467 140 465C178 463 202 446 192 420C178 386 118 360 66 356C40 370 -40 370 -66 356Z';
  const head =
    'M-13 42C-20 34 -17 13 0 13S20 34 13 42C31 47 39 64 39 88C39 94 43 92 42 102C41 112 37 114 35 113C29 132 14 145 0 145S-29 132 -35 113C-37 114 -41 112 -42 102C-43 92 -39 94 -39 88C-39 64 -31 47 -13 42Z';
  const hands = 'M-38 346C-22 337 22 337 38 346C44 360 24 373 0 373S-44 360 -38 346Z';
  // The default fill is a gradient laid over the whole body; hands and feet pass a plain, lighter
  // colour to stand out from it.
  const limb = (shape: string, fill = 'url(#jade-light)') =>
    `<path d="${shape}" fill="${fill}" stroke="${light}" stroke-width="2.4" stroke-opacity=".85" stroke-linejoin="round"/>`;
  const line = (shape: string, thick: number, opacity: number, colour = light) =>
    `<path d="${shape}" fill="none" stroke="${colour}" stroke-width="${thick}" stroke-opacity="${opacity}" stroke-linecap="round"/>`;
  const channels =
    'M0 150V336M0 186C-30 184 -74 186 -88 206C-100 240 -106 270 -106 292C-92 318 -50 334 -22 350M0 186C30 184 74 186 88 206C100 240 106 270 106 292C92 318 50 334 22 350M0 336C-30 380 -120 384 -160 426M0 336C30 380 120 384 160 426';
  const shines = (x: number, y: number, reach: number, opacity = 1) =>
    `<circle cx="${x}" cy="${y}" r="${reach}" fill="url(#glow)" opacity="${opacity}"/>`;
  // Opacity falls from .96 to .66 on the way down, so the body grows more transparent towards the
  // legs. The stop at .34 lies near y = 166, about where the arms begin.
  const stops = [
    [0, light, 0.96],
    [0.34, glow, 0.86],
    [0.72, '#3fae9f', 0.74],
    [1, deep, 0.66],
  ]
    .map(([at, colour, opacity]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');
  // With userSpaceOnUse the trunk, legs and head share one run of colour; measured by their own
  // boxes, each would start it anew. The filter area is widened by 30% because the blur spreads
  // past the shapes. The ids glow and halo, used below, are not among these and must come from the
  // document around the picture.
  const definitions = `<linearGradient id="jade-light" gradientUnits="userSpaceOnUse" x1="-30" y1="10" x2="20" y2="470">${stops}</linearGradient><radialGradient id="heart"><stop stop-color="${light}" stop-opacity=".8"/><stop offset="1" stop-color="${light}" stop-opacity="0"/></radialGradient><filter id="aura" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="13"/></filter>`;
  // The paths carry no fill of their own, so that the blurred group below can colour them all.
  const whole = `<path d="${trunk}"/><path d="${legs}"/><path d="${head}"/>${mirrored(`<path d="${arm}"/>`)}`;
  // The list runs from back to front: light and halo, trunk, legs, arms, hands, channels, then
  // head and the brightest points. Only the height sets the scale; the width merely centres the
  // body. At 460 by 480 the scale is 1, and the 230 on each side hold the legs, whose points reach
  // 202.
  return `<g transform="translate(${width / 2} 0) scale(${height / 480})">${definitions}${[
    shines(0, 250, 230, 0.45),
    `<g fill="${glow}" filter="url(#aura)" opacity=".75">${whole}</g>`,
    `<circle cy="92" r="84" fill="url(#halo)" opacity=".9"/><circle cy="92" r="72" fill="none" stroke="${palette.goldLight}" stroke-width="2" stroke-opacity=".8"/>`,
    `<path d="${trunk}" fill="url(#jade-light)"/>`,
    mirrored(
      line('M15 130C14 152 20 162 42 168M70 214C64 250 53 280 55 312C56 332 64 346 70 356', 2.4, 0.85),
    ),
    limb(legs),
    // The soles lie on the thighs, and one shin before the other.
    line('M-164 436C-110 456 -10 446 70 404M166 438C130 456 70 456 18 442', 2.4, 0.6),
    mirrored(limb('M42 394C60 380 94 382 108 396C94 410 60 414 42 406Z', '#c9f7e4')),
    mirrored(limb(arm)),
    limb(hands, '#d8fbec'),
    line('M-24 357Q0 364 24 357M-8 345Q0 339 8 345', 2, 0.9, '#3f9c90'),
    line('M-46 178Q-20 190 0 186Q20 190 46 178M-48 240Q-26 254 -5 240M48 240Q26 254 5 240', 2, 0.45),
    `<ellipse cy="232" rx="62" ry="74" fill="url(#heart)" opacity=".5"/>`,
    line(channels, 9, 0.16, palette.goldLight) + line(channels, 2.2, 0.75, palette.goldLight),
    limb(head, 'url(#jade-light)'),
    `<path d="M-38 86C-36 60 -20 46 0 46S36 60 38 86C28 68 14 62 0 62S-28 68 -38 86Z" fill="${deep}" opacity=".42"/>`,
    line('M-27 95Q-17 103 -8 96M27 95Q17 103 8 96M-28 84Q-18 78 -8 82M28 84Q18 78 8 82', 2.2, 0.8, deep),
    line('M-1 98Q-5 111 0 113M-8 124Q0 129 8 124', 2, 0.6, deep),
    shines(0, 76, 16) + shines(0, 336, 62) + shines(0, 210, 34, 0.8),
    `<circle cy="76" r="3" fill="#fff"/><circle cy="336" r="7" fill="#fff"/>`,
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
    // The same test as in figure, whose offsets for _qg names are meant for this larger picture.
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
      // The face's middle lies in the middle of the picture, so long hair needs the height twice:
      // 780 leaves 390 below it, and the 340 of a beard leave 170.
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
