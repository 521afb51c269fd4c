import { islet } from '../islet';
import type { Kind, Sketch } from '../Kind';
import { landscape, wash } from '../landscape';
import { round } from '../measures';
import { painted, toneByNature } from '../painted/painted';
import { asLight, mix, palette, type ToneName } from '../palette';
import { footShadow, hero, iconOf } from '../pictogram';
import { settingOf } from '../settings';
import { brush } from '../svg';

/** Where things happen: backgrounds, banners, buildings. */

/** The land of a picture. A hero takes the place of its moon. */
export function land(sketch: Sketch, hasMoon = !sketch.icon): string {
  const { width, height, random } = sketch;
  const { light, ...setting } = settingOf(sketch);
  return landscape(width, height, hasMoon && light ? { ...setting, light } : setting, random);
}

/** A thing stands out from a land of its own tone in gold, or in amber where the land is red. */
const heroTone = ({ tone, icon = '' }: Sketch): ToneName =>
  toneByNature(icon) ?? (tone === 'red' ? 'amber' : 'gold');

function standing(sketch: Sketch): string {
  const { width, height, icon } = sketch;
  return icon
    ? hero(icon, width / 2, height * 0.29, Math.min(width * 0.42, height * 0.4), heroTone(sketch))
    : '';
}

const scene = (sketch: Sketch) => land(sketch) + standing(sketch);

/** A ring of trigrams around the two powers, flat on a floor; its middle is the point 0 0. */
export function trigramRing(reach: number, base: string, marks: string): string {
  const ring = (share: number, stroke: number) =>
    `<circle r="${reach * share}" fill="none" stroke="${marks}" stroke-width="${stroke}"/>`;
  const signs = Array.from({ length: 8 }, (_, index) => {
    const bars = [0.74, 0.8, 0.86].map((share, line) => {
      const at = -reach * share;
      return (index >> line) % 2 ? `M-30 ${at}H30` : `M-30 ${at}H-6M6 ${at}H30`;
    });
    return `<path d="${bars.join('')}" stroke="${marks}" stroke-width="9" transform="rotate(${index * 45})"/>`;
  });
  const half = reach * 0.42;
  const eye = (at: number, fill: string) => `<circle cy="${at}" r="${half * 0.14}" fill="${fill}"/>`;
  const whirl = `<circle r="${half}" fill="${base}"/><path d="M0 ${-half}A${half} ${half} 0 0 1 0 ${half}A${half / 2} ${half / 2} 0 0 1 0 0A${half / 2} ${half / 2} 0 0 0 0 ${-half}Z" fill="${marks}"/>${eye(-half / 2, marks)}${eye(half / 2, base)}`;
  return `<circle r="${reach}" fill="${base}" opacity=".7"/><g opacity=".6">${ring(1, 10)}${ring(0.94, 3)}${ring(0.62, 5)}${signs.join('')}${whirl}</g>`;
}

/** Where the land behind a battle ends and its ground begins, as a share of the height. */
export const HORIZON = 0.27;
/** The ground of a battle with the land behind it. */
export function field(sketch: Sketch, [base, marks] = settingOf(sketch).ground, hasMoon = true): string {
  const { width, height } = sketch;
  const edge = height * HORIZON;
  const fall = `<linearGradient id="field" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${base}"/><stop offset="1" stop-color="${marks}"/></linearGradient>`;
  return `<svg width="${width}" height="${height * 0.42}">${land({ ...sketch, height: height * 0.42 }, hasMoon)}</svg>${fall}<rect y="${edge}" width="${width}" height="${height - edge}" fill="url(#field)"/><ellipse cx="${width / 2}" cy="${edge}" rx="${width}" ry="${height * 0.045}" fill="url(#mist)"/>`;
}

/** What lies and grows on open ground: worn patches, stones and tufts. Paths lie between the patches and the rest. */
export function openGround(sketch: Sketch, paths: string, hasMoon = true): string {
  const { width, height, random } = sketch;
  const { ground, ridges } = settingOf(sketch);
  const [base, marks] = ground;
  const edge = height * HORIZON;
  /** A place on the ground; what is nearer is larger. */
  const spots = (count: number, draw: (x: number, y: number, size: number) => string) =>
    Array.from({ length: count }, () => {
      const depth = random() ** 0.7;
      return draw(round(random() * width), round(edge + 40 + (height - edge - 40) * depth), 0.35 + depth);
    }).join('');
  /** Sun and shade that lie on the grass without an edge. */
  const dapple = (id: string, colour: string) =>
    `<radialGradient id="${id}"><stop offset=".2" stop-color="${colour}" stop-opacity=".62"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;
  const patches = spots(34, (x, y, size) => {
    const reach = round((90 + random() * 170) * size);
    const fill = random() < 0.5 ? 'sunny' : 'shady';
    return `<ellipse cx="${x}" cy="${y}" rx="${reach}" ry="${round(reach * 0.28)}" fill="url(#${fill})"/>`;
  });
  const dapples = dapple('sunny', mix(base, '#fff3c0', 0.34)) + dapple('shady', mix(marks, ridges[2], 0.22));
  const stones = spots(16, (x, y, size) => {
    const reach = round((9 + random() * 15) * size);
    const shape = `M${-reach} 0L${-reach * 0.6} ${-reach * 0.7}L${reach * 0.2} ${-reach * 0.9}L${reach} ${-reach * 0.2}L${reach * 0.8} ${reach * 0.2}Z`;
    return `<g transform="translate(${x} ${y})"><ellipse rx="${reach * 1.2}" ry="${reach * 0.35}" fill="${ridges[2]}" opacity=".3"/><path d="${shape}" fill="${ridges[0]}"/><path d="M${-reach * 0.6} ${-reach * 0.7}L${reach * 0.2} ${-reach * 0.9}L${-reach * 0.1} ${-reach * 0.2}Z" fill="#fff" opacity=".25"/></g>`;
  });
  const tufts = spots(44, (x, y, size) => {
    const tall = round((14 + random() * 12) * size);
    return `<path d="M${x - tall * 0.5} ${y}Q${x - tall * 0.4} ${y - tall * 0.6} ${x - tall * 0.8} ${y - tall}M${x} ${y}V${y - tall * 1.2}M${x + tall * 0.5} ${y}Q${x + tall * 0.4} ${y - tall * 0.6} ${x + tall * 0.8} ${y - tall * 0.9}" stroke="${ridges[1]}" stroke-width="${round(2.4 * size)}" stroke-linecap="round" fill="none" opacity=".5"/>`;
  });
  return `${field(sketch, ground, hasMoon)}${dapples}${patches}${paths}${tufts}${stones}`;
}

/** Trodden earth: a soft rim, and the lighter way in it. */
export function trodden(sketch: Sketch, shapes: string): string {
  const [base, marks] = settingOf(sketch).ground;
  const earth = mix(base, '#d8c294', 0.62);
  const rim = mix(marks, '#8f7a4e', 0.45);
  return `<g fill="${rim}" stroke="${rim}" stroke-width="14" stroke-linejoin="round" opacity=".55" filter="url(#soft)">${shapes}</g><g fill="${earth}">${shapes}</g>`;
}

/** A way that runs across a land from side to side. */
function lane(sketch: Sketch): string {
  const { width, height } = sketch;
  const edge = (way: number) => `q${(way * width) / 4} 16 ${(way * width) / 2} 0t${(way * width) / 2} 0`;
  return trodden(sketch, `<path d="M0 ${height * 0.24}${edge(1)}V${height * 0.76}${edge(-1)}Z"/>`);
}

/** A banner on a pole that stands in the land. Each word of its text is a line from top to bottom, the first the largest. */
function pennant(x: number, foot: number, words: readonly string[]): string {
  const [top, wide] = [foot - 236, 42 * words.length + 14];
  const cloth = `M${x + 6} ${top + 14}h${wide}v186l${-wide / 2} 16l${-wide / 2}-16Z`;
  const lines = words.map((word, index) => {
    const size = index ? 25 : 33;
    const middle = x + 6 + wide - 28 - index * 40;
    const signs = [...word].map((sign, at) =>
      brush(middle, top + 56 + at * (size + 7), sign, {
        size,
        fill: index ? palette.cream : palette.goldLight,
      }),
    );
    return signs.join('');
  });
  return `<path d="M${x} ${foot}V${top}M${x - 8} ${top + 13}h${wide + 22}" stroke="${palette.brown}" stroke-width="7" stroke-linecap="round"/><path d="${cloth}" fill="${palette.redDark}" stroke="${palette.gold}" stroke-width="3" stroke-linejoin="round"/>${lines.join('')}<circle cx="${x}" cy="${top - 4}" r="7" fill="${palette.gold}"/>`;
}

/** Scenery that passes without end, without a moon that would come by again. A banner in it bears its text. */
function road(sketch: Sketch): string {
  const { width, height, text } = sketch;
  const { light: _, ...setting } = settingOf(sketch);
  const land = landscape(width, height, setting, sketch.random, true);
  return text ? land + pennant(width * 0.6, height * 0.8, text.split(' ')) : land;
}

/** The colours of leaves on water, of their rims, and of wood in the shade. */
function waterInks(sketch: Sketch): [leaf: string, rim: string, wood: string] {
  const [shine, , deep] = settingOf(sketch).ridges;
  return [mix(deep, '#1d4743', 0.6), mix(shine, '#3c7a6c', 0.6), mix(deep, '#0d1214', 0.6)];
}

/** Still water from this height down, with lotus at its sides. */
export function stillWater(sketch: Sketch, shore: number): string {
  const { width, height, random } = sketch;
  const { ridges, mist } = settingOf(sketch);
  const [leaf, rim, wood] = waterInks(sketch);
  const glints = Array.from({ length: 40 }, () => {
    const depth = random();
    const reach = 10 + depth * 46;
    return `M${round(random() * width - reach)} ${round(shore + 20 + depth * height * 0.3)}q${round(reach)} -4 ${round(reach * 2)} 0`;
  });
  const leaves = [0.13, 0.27, 0.2, 0.36, 0.72, 0.82, 0.76, 0.88].map((share, index) => {
    const size = 26 + (index % 4) * 7;
    const [x, y] = [round(width * share), round(shore + height * (0.075 + (index % 4) * 0.03))];
    const bloom =
      index % 3 === 0
        ? `<path transform="translate(${x - 6} ${y - 8}) scale(1.5)" d="M0 2Q-12 0 -14 -9Q-7 -8 -3 -3Q-5 -12 0 -17Q5 -12 3 -3Q7 -8 14 -9Q12 0 0 2Z" fill="${palette.redLight}" opacity=".75"/>`
        : '';
    return `<path d="M${x} ${y}l${size} ${-size * 0.12}A${size} ${size * 0.34} 0 1 1 ${x + size * 0.8} ${y - size * 0.22}Z" fill="${leaf}" stroke="${rim}" stroke-width="1.6"/>${bloom}`;
  });
  return `<linearGradient id="lake" x2="0" y2="1"><stop stop-color="${ridges[0]}" stop-opacity="0"/><stop offset=".24" stop-color="${ridges[0]}" stop-opacity=".4"/><stop offset="1" stop-color="${wood}"/></linearGradient><rect y="${shore}" width="${width}" height="${height - shore}" fill="url(#lake)"/><path d="${glints.join('')}" fill="none" stroke="${mist}" stroke-opacity=".2" stroke-width="1.8" stroke-linecap="round"/>${leaves.join('')}`;
}

/** The same with a boat at rest: what is seen below the panels of a short page. */
function waterside(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const water = stillWater(sketch, height * 0.67);
  const [, rim, wood] = waterInks(sketch);
  const line = `fill="none" stroke="${rim}"`;
  const [place, side] = random() < 0.5 ? [0.4, -1] : [0.54, 1];
  return `${water}<g transform="translate(${width * place} ${height * 0.775}) scale(${side} 1)"><ellipse cx="92" cy="40" rx="26" ry="60" fill="url(#glow)" opacity=".3"/><ellipse cy="30" rx="104" ry="9" fill="${wood}" opacity=".6"/><path d="M-92 -8Q-70 10 -40 12H44Q74 10 98 -14Q100 4 70 24Q60 30 40 30H-44Q-70 28 -92 -8ZM-42 12Q-42 -34 2 -34Q46 -34 46 12Z" fill="${wood}" stroke="${rim}" stroke-width="1.6"/><path d="M-22 10Q-22 -28 2 -33M24 10Q24 -28 2 -33" ${line} stroke-width="1.4"/><path d="M82 -6V-58H92V-53" ${line} stroke-width="2.6"/><circle cx="92" cy="-42" r="56" fill="url(#glow)" opacity=".65"/><rect x="84" y="-53" width="16" height="21" rx="6" fill="#ffdf8e"/></g>`;
}

/**
 * The same land at dusk, so that panels and text stand out on it; what lies lower is darker. A moon would look out from
 * behind them.
 */
function backdrop(sketch: Sketch): string {
  const { width, height, tone } = sketch;
  const dusk = mix(settingOf(sketch).ridges[1], '#ffffff', 0.1);
  const [high, low] = tone ? ['#cfcfd6', '#8a8a94'] : [0.46, 0.34].map((light) => asLight(dusk, light));
  return `${land(sketch, false)}<linearGradient id="evening" x2="0" y2="1"><stop offset=".1" stop-color="${high}"/><stop offset=".5" stop-color="${low}"/></linearGradient><rect width="${width}" height="${height}" fill="url(#evening)" style="mix-blend-mode:multiply"/>${standing(sketch)}`;
}

/** The backdrop of pages whose lists may be short. */
const lakeside = (sketch: Sketch) => backdrop(sketch) + waterside(sketch);

/**
 * The hero to the right and the title to the left, on a shade that texts can lie on; upright, one below the other.
 * Narrower than the screen, it has a rim. The hero leaves so much room at the right end, and stays in this upper part.
 */
const banner = (sketch: Sketch, room = 0, part = 1) => bannerOver(sketch, land(sketch), room, part);

/** The same before other scenery. */
export function bannerOver(sketch: Sketch, scenery: string, room = 0, part = 1): string {
  const { width, height, text: label, icon } = sketch;
  const size = Math.min(62, height * 0.3, (width * 0.54) / Math.max(1, label.length));
  const isUpright = height > width;
  const tall = Math.min(height * part * 0.76, width * (isUpright ? 0.42 : 0.3));
  const [x, y] = isUpright ? [width / 2, height * 0.54] : [width - room - tall * 0.85, (height * part) / 2];
  const face = icon ? hero(icon, x, y, tall, heroTone(sketch)) : '';
  const shade = `<linearGradient id="side"><stop stop-color="#0d1214" stop-opacity=".55"/><stop offset=".7" stop-color="#0d1214" stop-opacity=".1"/></linearGradient><rect width="${width}" height="${height}" fill="url(#side)"/>`;
  const title =
    label &&
    brush(isUpright ? x : 32, height * (isUpright ? 0.2 : 0.3) + size * 0.5, label, {
      size,
      anchor: isUpright ? 'middle' : 'start',
      fill: palette.goldLight,
      spacing: 3,
    });
  const sign = `${face}<g filter="url(#drop)">${title}</g>`;
  if (width >= 720) return fadingOut(sketch, scenery + shade) + sign;
  const body = scenery + shade + sign;
  const rim = `x="2" y="2" width="${width - 4}" height="${height - 4}" rx="12"`;
  return `<clipPath id="rim"><rect ${rim}/></clipPath><g clip-path="url(#rim)">${body}</g><rect ${rim} fill="none" stroke="${palette.gold}" stroke-width="2.5"/>`;
}

/** As wide as the screen it has no frame, and goes over into the page below. */
function fadingOut({ width, height }: Sketch, scenery: string): string {
  return `<linearGradient id="foot" x2="0" y2="1"><stop offset=".7" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient><mask id="fade"><rect width="${width}" height="${height}" fill="url(#foot)"/></mask><g mask="url(#fade)">${scenery}</g>`;
}

/** Its pictogram or else a hall, with its name below. */
function building(sketch: Sketch): string {
  const { width, height, text: label, icon } = sketch;
  const foot = height - (label ? 36 : 10);
  const size = Math.min(width, foot) - 6;
  const house = icon
    ? (painted(icon, width / 2, foot, width - 6, size, sketch.tone) ??
      iconOf(sketch, width / 2, foot - size * 0.47, size, 'paper'))
    : hall(sketch, foot);
  return `${footShadow(width / 2, foot, width * 0.86)}${house}${named(sketch)}`;
}

/** The name below a building, on a plate: no ground is too light for it. */
function named({ width, height, text: label }: Sketch): string {
  const { length } = [...label];
  const size = Math.min(24, (width - 24) / length);
  const half = (size * length) / 2 + 11;
  const plate = `<rect x="${width / 2 - half}" y="${height - 34}" width="${half * 2}" height="33" rx="16" fill="${palette.ink}" fill-opacity=".72"/>`;
  return label && plate + brush(width / 2, height - 9, label, { size, fill: palette.cream });
}

/** A hall on its own plot, and before it what it is for. So all houses of a place have one scale. */
function house(sketch: Sketch): string {
  const { width, height, icon = '', tone } = sketch;
  const foot = height - 36;
  const plot = `<ellipse cx="${width / 2}" cy="${foot - 7}" rx="${width * 0.49}" ry="15" fill="#8f7a4e" opacity=".75"/><ellipse cx="${width / 2}" cy="${foot - 9}" rx="${width * 0.46}" ry="12" fill="#d8c294"/>`;
  const behind = painted('great-hall', width * 0.44, foot - 9, width * 0.84, foot * 0.86, tone) ?? '';
  const sign = painted(icon, width * 0.74, foot, width * 0.44, foot * 0.42, toneByNature(icon) ?? 'bronze');
  return `${plot}${behind}${sign ?? iconOf(sketch, width * 0.74, foot * 0.8, foot * 0.38, 'paper')}${named(sketch)}`;
}

/** A rock that hovers in the sky with something on it. A bare one lies halfway up: somebody stands there. */
function crag(sketch: Sketch): string {
  const { width, height, text: label, icon, tone } = sketch;
  if (!icon) return islet(width / 2, height / 2, width * 0.84, height * 0.48);
  const room = height - (label ? 26 : 0);
  const foot = room * 0.85;
  const thing = painted(icon, width / 2, foot + 2, width * 0.88, foot - 4, tone);
  return `${islet(width / 2, foot, width * 0.96, room * 0.15)}${thing ?? iconOf(sketch, width / 2, foot / 2, foot * 0.9, 'paper')}${named(sketch)}`;
}

/** A hall or a tower: more storeys the higher the number at the name's end. */
function hall({ name, width }: Sketch, foot: number): string {
  const storeys = /ta\d*$|tower/.test(name) ? 4 : Math.min(3, Number(/(\d)$/.exec(name)?.[1] ?? 2));
  const floor = (index: number) => {
    const half = 52 - index * 9;
    const y = -index * 38;
    return `<rect x="${-half * 0.72}" y="${y - 25}" width="${half * 1.44}" height="26" fill="${palette.paper}" stroke="${palette.line}" stroke-width="1.5"/><path d="M${-half * 0.46} ${y}V${y - 22}M0 ${y}V${y - 22}M${half * 0.46} ${y}V${y - 22}" stroke="${palette.redDark}" stroke-width="4"/><path d="M${-half} ${y - 23}Q${-half * 0.7} ${y - 28} ${-half * 0.5} ${y - 42}H${half * 0.5}Q${half * 0.7} ${y - 28} ${half} ${y - 23}Z" fill="url(#ink)" stroke="${palette.gold}" stroke-width="1.6" stroke-linejoin="round"/>`;
  };
  const floors = Array.from({ length: storeys }, (_, index) => floor(index));
  const tall = storeys * 38 + 14;
  const scale = Math.min(width / 116, foot / tall);
  return `<g transform="translate(${width / 2} ${foot}) scale(${scale})">${floors.join('')}<circle cy="${-storeys * 38 - 6}" r="4" fill="url(#gold)"/></g>`;
}

export const places = {
  scene: {
    size: [720, 1280],
    draw: scene,
    samples: [
      'x_scene_png',
      'x_scene_day_png',
      'x_scene_dusk_png',
      'x_scene_night_png',
      'x_scene_fire_png',
      'x_scene_snow_png',
    ],
  },
  lane: { size: [720, 110], draw: lane, samples: ['x_lane_png'] },
  backdrop: { size: [720, 1280], draw: backdrop, samples: ['x_img_bg_jpg'] },
  lakeside: { size: [720, 1280], draw: lakeside, samples: ['x_lakeside_png'] },
  wash: {
    size: [644, 220],
    draw: ({ width, height, random }) => wash(width, height, random),
    samples: ['com_wash_hills_png'],
  },
  road: {
    size: [768, 500],
    draw: road,
    samples: ['x_road1_jpg', 'x_road2_jpg'],
  },
  banner: {
    size: [672, 190],
    needs: 'icon',
    draw: (sketch) => banner(sketch),
    samples: ['wccf_img_banner1_jpg', 'xysd_img_banner1_png'],
  },
  entrance: {
    size: [672, 230],
    needs: 'icon',
    draw: (sketch) => banner(sketch, 100),
    samples: ['sxz_img_zhen1_png'],
  },
  mode: {
    size: [672, 300],
    needs: 'icon',
    draw: (sketch) => banner(sketch, 180, 0.46),
    samples: ['ll_img_wanfa1_png'],
  },
  crag: { size: [190, 190], draw: crag, samples: ['x_crag_png'] },
  house: { size: [140, 150], draw: house, samples: ['x_house_png'] },
  building: {
    size: [140, 150],
    draw: building,
    samples: ['x_building_1_png', 'x_building_3_png', 'x_building_ta_png'],
  },
} satisfies Record<string, Kind>;
