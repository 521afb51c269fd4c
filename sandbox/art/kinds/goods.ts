/*
 * Turns a sketch of something to collect into SVG markup, layer by layer from the back to the
 * front. Colours come from the sketch's tone, or else from its name or a default, and the thing
 * shown comes from its icon, or by chance if it has none. Two of the helpers, thing and standing,
 * don't draw themselves but return a draw function, which the table at the end stores beside sizes
 * and samples. Chest, card and die also read their state from the name, so renaming a picture can
 * change how it looks.
 */
import { islet } from '../islet';
import type { Kind, Sketch } from '../Kind';
import { isAloft, isRooted, painted, toneByNature } from '../painted/painted';
import { hues, mix, palette, qualities, qualityOf, type ToneName, toneOf, tones } from '../palette';
import { emblem, footShadow, iconOf, hero as lit, pictogram } from '../pictogram';
import { pick } from '../random';
import { glyphOf } from '../reading';
import { brush, flipped } from '../svg';
import { land } from './places';

/** What a player collects: frames by quality, items, skills, heroes, coins, chests, cards, dice. */

/** The colour of a quality; a tone that stands for none keeps its own. */
const colourOf = ({ tone, name }: Sketch) => {
  // The order must match that of qualities, since a tone's place here is used as the index there:
  // jade is 1, red is 5.
  const order = ['gray', 'jade', 'blue', 'purple', 'orange', 'red', 'gold'];
  const quality = tone ? order.indexOf(tone) : (qualityOf(name) ?? 0);
  // A tone that isn't in the list has index -1, which finds nothing, so its own second shade is
  // used. Without a tone, a name that tells no quality counts as 0, the common one.
  return qualities[quality] ?? hues[tone ?? 'gold'][1];
};

/** Of the common quality: bronze that has grown pale, since grey stands for what can't be used. */
const COMMON = '#b7a17c';

/** A tray of lacquer, lit in the middle, with a rim of the quality's colour; that of the red one is set in gold. */
function frame(sketch: Sketch): string {
  const { width, height } = sketch;
  const colour = colourOf(sketch);
  // Compared by colour and not by tone, so a quality read from the name is treated just like one
  // given as a tone.
  const [isCommon, isRed] = [colour === qualities[0], colour === qualities[5]];
  const rim = isCommon ? COMMON : colour;
  // Leaves the tag open, so that each caller adds its fill or stroke and closes it. Radii shrink
  // as insets grow, which keeps the corners nearly concentric.
  const box = (inset: number, radius: number) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="${radius}"`;
  return [
    `${box(1, 13)} fill="${mix(rim, palette.ink, 0.72)}"/>`,
    `${box(4.5, 10)} fill="${mix(rim, '#1f161b', 0.56)}"/>`,
    `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${width * 0.6}" ry="${height * 0.6}" fill="url(#glow)" opacity=".24"/>`,
    `${box(4.5, 10)} fill="none" stroke="${rim}" stroke-width="4"/>`,
    `${box(3, 11.5)} fill="none" stroke="${mix(rim, palette.white, 0.5)}" stroke-opacity=".8"/>`,
    `${box(7.5, 7.5)} fill="none" stroke="${isRed ? palette.gold : mix(rim, palette.cream, 0.45)}" stroke-opacity="${isRed ? 1 : 0.55}" stroke-width="1.4"/>`,
  ].join('');
}

const anyThings = [
  'potion-ball',
  'tied-scroll',
  'cut-diamond',
  'herbs-bundle',
  'swap-bag',
  'ring',
  'feather',
];
/**
 * Without an icon each call picks anew and moves the random sequence on, so a drawing that needs
 * the thing more than once must call this once and keep the result.
 */
const thingOf = ({ icon, random }: Sketch) => icon ?? pick(random, anyThings);

/** A thing that takes up so much of its picture. Without a tone it is golden. */
const thing = (share: number) => (sketch: Sketch) => {
  const { width, height, tone } = sketch;
  const size = Math.min(width, height) * share;
  return emblem(thingOf(sketch), width / 2, height / 2 - 1, size, tone);
};

/** A thing that goes into a frame. Its plate tells its quality where the frame doesn't, and melts into one that does. */
function item(sketch: Sketch): string {
  const { width, height, plate } = sketch;
  const ground =
    plate &&
    `<rect x="6" y="6" width="${width - 12}" height="${height - 12}" rx="20" fill="${hues[plate][1]}" opacity=".7" filter="url(#soft)"/>`;
  return `${ground ?? ''}${thing(0.86)(sketch)}`;
}

/** A skill, a buff or a talent: its pictogram on a disc of its tone. */
function skill(sketch: Sketch): string {
  const { width, height, tone = 'blue' } = sketch;
  const radius = Math.min(width, height) / 2 - 2;
  const disc = (reach: number, look: string) =>
    `<circle cx="${width / 2}" cy="${height / 2}" r="${reach}" ${look}/>`;
  // Small discs get a thinner rim: at width 90 the radius is 43 and the rim 3.5, at width 40 they
  // are 18 and 2. The rim's circle is pulled in by half its width, so the stroke ends exactly at
  // the radius.
  const rim = Math.min(3.5, radius / 9);
  return `${disc(radius, `fill="${mix(hues[tone][1], palette.ink, 0.25)}"`)}${disc(radius - rim / 2, `fill="${hues[tone][2]}" stroke="${hues[tone][1]}" stroke-width="${rim}"`)}${disc(radius - rim, 'fill="url(#orb)"')}${pictogram(thingOf(sketch), width / 2, height / 2, radius * 1.36, tone)}`;
}

/** What stands on a square of a map: the thing itself on a plate of light, of its own tone or of one that warns. */
const standing = (warning?: ToneName) => (sketch: Sketch) => {
  const { width, height, mirrored } = sketch;
  const icon = thingOf(sketch);
  const [middle, foot] = [width / 2, height * 0.86];
  // Built around x = 0 and moved to the middle only at the end, so that it can be flipped in place
  // first. Where there is no painted figure, a pictogram stands in, its centre raised above the
  // foot.
  const figure =
    painted(icon, 0, foot, width * 0.94, height * 0.82, sketch.tone) ??
    pictogram(icon, 0, foot - height * 0.38, height * 0.7, sketch.tone);
  // The warning colours only the plate; the figure keeps the sketch's own tone.
  const [light, colour, deep] = hues[warning ?? sketch.tone ?? 'gold'];
  const plate = (reach: number, look: string) =>
    `<ellipse cx="${middle}" cy="${foot - 2}" rx="${width * reach}" ry="${width * reach * 0.3}" ${look}/>`;
  return `${plate(0.47, `fill="${palette.ink}" opacity=".3"`)}${plate(0.43, `fill="${deep}" fill-opacity=".75" stroke="${colour}" stroke-width="3.5"`)}${plate(0.33, `fill="none" stroke="${light}" stroke-width="1.5" opacity=".8"`)}<g transform="translate(${middle} 0)" filter="url(#drop)">${mirrored ? flipped(figure) : figure}</g>`;
};

function hero(sketch: Sketch): string {
  const { width, height, tone, mirrored } = sketch;
  const [icon, size] = [thingOf(sketch), Math.min(width, height) * 0.73];
  // Slightly below the figure's lower edge: in a picture of 400 the size is 292 and the foot lies
  // at about 352, the edge at 346.
  const foot = height / 2 + size * 0.52;
  // What is rooted stands on an islet, what is aloft has nothing beneath it, and the rest cast a
  // shadow. The ground is not mirrored along with the figure.
  const ground = isRooted(icon)
    ? islet(width / 2, foot - size * 0.02, size * 1.32, size * 0.16)
    : isAloft(icon)
      ? ''
      : footShadow(width / 2, foot, size);
  const figure = lit(icon, 0, height / 2, size, tone);
  return `${ground}<g transform="translate(${width / 2} 0)">${mirrored ? flipped(figure) : figure}</g>`;
}

function chest(sketch: Sketch): string {
  const { name, width, height } = sketch;
  // A final k or 2 counts only at the very end of the name, while "kai" and "open" count anywhere:
  // dw_img_baoxk is open, dw_img_baox is closed.
  const open = /k$|kai|open|2$/.test(name);
  const tone = tones[sketch.tone ?? toneOf(name) ?? 'red'];
  const lid = open
    ? `<path d="M-31 -9L-25 -32Q0 -41 25 -32L31 -9Z" fill="${tone.fill}" stroke="${palette.goldDark}" stroke-width="3"/><ellipse cy="-6" rx="31" ry="9" fill="${palette.cream}"/><circle cy="-14" r="30" fill="url(#glow)"/>`
    : `<path d="M-32 -4V-13Q-32 -27 -18 -27H18Q32 -27 32 -13V-4Z" fill="${tone.fill}" stroke="${palette.goldDark}" stroke-width="3"/>`;
  // The body comes after the lid and hides its lower edge, and the front half of the opening. The
  // chest is scaled by the tighter side, so it keeps its shape in a picture that isn't square.
  return `<g transform="translate(${width / 2} ${height / 2 + 5}) scale(${Math.min(width / 74, height / 74)})" stroke-linejoin="round">${lid}<rect x="-32" y="-5" width="64" height="31" rx="5" fill="${tone.fill}" stroke="${palette.goldDark}" stroke-width="3"/><path d="M-19 -4V25M19 -4V25" stroke="${palette.gold}" stroke-width="6"/><rect x="-8" y="-9" width="16" height="17" rx="4" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="2"/></g>`;
}

/** A drawn card: its back with clouds, or a face with a sign; one of a place shows that. */
function card(sketch: Sketch): string {
  const { name, width, height, place, icon = '' } = sketch;
  // This also picks the colour of a written sign, so a tone changes the card's ground but not that
  // sign.
  const face = /zm|face|1$/.test(name);
  const tone = tones[sketch.tone ?? (face ? 'paper' : 'ink')];
  const base = `<g filter="url(#drop)"><rect x="3" y="3" width="${width - 6}" height="${height - 8}" rx="12" fill="${tone.fill}" stroke="${palette.gold}" stroke-width="3"/></g>`;
  const rim = `x="11" y="11" width="${width - 22}" height="${height - 24}" rx="7"`;
  // Both are needed: a place without an icon gets the plain layout below. The land is drawn
  // without the tone, which has already gone into the card's base.
  if (place && icon) {
    return `${base}<clipPath id="rim"><rect ${rim}/></clipPath><g clip-path="url(#rim)">${land({ ...sketch, tone: undefined })}</g><rect ${rim} fill="none" stroke="${palette.gold}" stroke-width="2"/>${painted(icon, width / 2, height * 0.73, width * 0.8, height * 0.6) ?? pictogram(icon, width / 2, height * 0.45, width * 0.46)}`;
  }
  // The icon's natural tone goes before the sketch's. The || matters: an empty string from iconOf
  // must also lead to the brushed sign, which ?? would not do.
  return `${base}<rect ${rim} fill="none" stroke="${palette.gold}" stroke-opacity=".6"/><circle cx="${width / 2}" cy="${height / 2}" r="${width * 0.29}" fill="none" stroke="${palette.gold}" stroke-opacity=".75" stroke-width="2"/>${iconOf({ ...sketch, tone: toneByNature(icon) ?? sketch.tone }, width / 2, height / 2, width * 0.46) || brush(width / 2, height / 2 + width * 0.13, glyphOf(sketch), { size: width * 0.36, fill: face ? palette.brown : palette.goldLight })}`;
}

/** A die with as many spots as its name ends in. */
export function die({ name, width, height }: Pick<Sketch, 'name' | 'width' | 'height'>): string {
  // Reads just the last digit and keeps it from 1 to 6: sz5 gives 5, a final 0 gives 1, a final 9
  // gives 6, and no digit gives 1. The lookup below relies on this range.
  const value = Math.max(1, Math.min(6, Number(/(\d)$/.exec(name)?.[1] ?? 1)));
  const spots = [
    [[0, 0]],
    [
      [-1, -1],
      [1, 1],
    ],
    [
      [-1, -1],
      [0, 0],
      [1, 1],
    ],
    [
      [-1, -1],
      [1, -1],
      [-1, 1],
      [1, 1],
    ],
    [
      [-1, -1],
      [1, -1],
      [0, 0],
      [-1, 1],
      [1, 1],
    ],
    [
      [-1, -1],
      [1, -1],
      [-1, 0],
      [1, 0],
      [-1, 1],
      [1, 1],
    ],
  ][value - 1] as number[][];
  // Spots lie in steps from the middle. At width 72 a step is 15.84 and a spot's radius 5.76, so
  // neighbours in a column of the six stay about 4 apart.
  const [x, y, step] = [width / 2, height / 2, width * 0.22];
  const fill = value === 1 || value === 4 ? palette.red : palette.ink;
  return `<g filter="url(#drop)"><rect x="4" y="4" width="${width - 8}" height="${height - 9}" rx="${width * 0.2}" fill="url(#paper)" stroke="${palette.line}" stroke-width="2"/></g>${spots.map(([column = 0, line = 0]) => `<circle cx="${x + column * step}" cy="${y + line * step}" r="${value === 1 ? width * 0.13 : width * 0.08}" fill="${fill}"/>`).join('')}`;
}

/**
 * Token and foe share one drawing and differ in the plate, which is always red for a foe. The
 * calls to standing and thing run once, when the module loads; what they return is called for each
 * picture.
 */
export const goods = {
  frame: {
    size: [100, 100],
    grid: '18,18',
    draw: frame,
    samples: [
      'com_img_wpk1_png',
      'com_img_wpk2_png',
      'com_img_wpk3_png',
      'com_img_wpkzi_png',
      'com_img_wpkchneg_png',
      'com_img_wpkhong_png',
      'com_img_yhk_png',
    ],
  },
  item: {
    size: [100, 100],
    needs: 'icon',
    draw: item,
    samples: [
      'item_1001_png',
      'item_1002_png',
      'item_1003_png',
      'item_1004_png',
      'item_1005_png',
      'item_1006_png',
    ],
  },
  skill: { size: [90, 90], needs: 'icon', draw: skill, samples: ['x_skill_1_png', 'x_skill_2_png'] },
  token: { size: [90, 90], needs: 'icon', draw: standing(), samples: ['x_token_png'] },
  foe: { size: [90, 90], needs: 'icon', draw: standing('red'), samples: ['x_foe_png'] },
  hero: { size: [400, 400], needs: 'icon', draw: hero, samples: ['x_hero_png'] },
  coin: {
    size: [34, 34],
    needs: 'icon',
    draw: thing(0.92),
    samples: ['coin_stone_png', 'coin_jade_png', 'coin_red_png'],
  },
  chest: {
    size: [84, 84],
    draw: chest,
    samples: ['dw_img_baox_png', 'dw_img_baoxk_png', 'x_chest_jade_png'],
  },
  card: { size: [150, 210], draw: card, samples: ['mgyj_img_kp_png', 'bzt_img_kp1_png'] },
  die: { size: [72, 72], draw: die, samples: ['mgyj_img_sz1_png', 'mgyj_img_sz5_png', 'mgyj_img_sz6_png'] },
} satisfies Record<string, Kind>;
