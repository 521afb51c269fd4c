import type { Kind, Sketch } from '../Kind';
import { palette } from '../palette';
import type { Random } from '../random';
import { brush } from '../svg';

/** Where things happen: backgrounds, banners, map tiles, buildings, fog. */

interface Mood {
  words: RegExp;
  sky: readonly [string, string, string, string];
  ridges: readonly [string, string, string];
  light: string;
  mist: string;
}

const moods: Mood[] = [
  {
    words: /night|ye(?!l)|anye|hei|shen/,
    sky: ['#0f1a1d', '#1d2b2f', '#33474a', '#6f9290'],
    ridges: ['#33474a', '#263a3e', '#17262a'],
    light: '#fdf6dc',
    mist: '#a9c3bd',
  },
  {
    words: /dusk|xiyang|huanghun|qiu|zyjj/,
    sky: ['#3b4a4d', '#96796b', '#ee9a82', '#fbe9b0'],
    ridges: ['#a8796a', '#6b5352', '#3a3d40'],
    light: '#fef4cd',
    mist: '#fbe9b0',
  },
  {
    words: /day|bai|chun|xia(?!n)|ri\d*$/,
    sky: ['#6fa39e', '#a9c9bd', '#dfe9da', '#f5ecd6'],
    ridges: ['#8fb5a8', '#5f9082', '#3f6f63'],
    light: '#fffaf0',
    mist: '#ffffff',
  },
  {
    words: /fire|huo|mo\d*$|yaom|emo|lava/,
    sky: ['#231517', '#5c2222', '#bf4949', '#ee9a82'],
    ridges: ['#8a3a36', '#5a2424', '#2b1517'],
    light: '#fbe9b0',
    mist: '#ee9a82',
  },
  {
    words: /snow|xue|bing|dong/,
    sky: ['#5d7f86', '#9dbdbd', '#dbe8e2', '#fbf5e4'],
    ridges: ['#b9cfcb', '#8aa9aa', '#5d7f86'],
    light: '#ffffff',
    mist: '#ffffff',
  },
  {
    words: /./,
    sky: ['#20383d', '#53797a', '#b9cdbf', '#e9e4cc'],
    ridges: ['#6f9290', '#47696a', '#2c4a4c'],
    light: '#fdf6dc',
    mist: '#eef4ea',
  },
];

interface Ridge {
  y: number;
  height: number;
  step: number;
  fill: string;
}

function ridge(width: number, bottom: number, { y, height, step, fill }: Ridge, random: Random): string {
  let x = -step * random();
  let path = `M${x} ${bottom}V${y}`;
  while (x < width) {
    const peak = y - height * (0.35 + 0.65 * random());
    const reach = step * (0.7 + 0.6 * random());
    path += `C${x + reach * 0.3} ${y - height * 0.1} ${x + reach * 0.38} ${peak} ${x + reach * 0.5} ${peak}S${x + reach * 0.75} ${y - height * 0.15} ${x + reach} ${y - height * 0.1 * random()}`;
    x += reach;
  }
  return `<path d="${path.replace(/\d+\.\d{2,}/g, (number) => Number(number).toFixed(1))}V${bottom}Z" fill="${fill}"/>`;
}

/** Mountains in mist below a moon or sun; the name may speak of an hour, a season or a fire. */
export function landscape(width: number, height: number, name: string, random: Random): string {
  const { sky, ridges, light, mist } = moods.find(({ words }) => words.test(name)) as Mood;
  const step = Math.max(height * 0.21, width * 0.16);
  const bank = (y: number, thickness: number, opacity: number) =>
    `<ellipse cx="${width / 2}" cy="${height * y}" rx="${width * 0.95}" ry="${height * thickness * 1.9}" fill="url(#mist)" opacity="${opacity}"/>`;
  const radius = Math.min(width, height) * 0.075;
  const [moonX, moonY] = [width * (random() < 0.5 ? 0.75 : 0.26), height * 0.2];
  const birds = Array.from({ length: 3 + Math.floor(random() * 3) }, () => {
    const [x, y, size] = [
      width * (0.15 + random() * 0.7),
      height * (0.12 + random() * 0.2),
      radius * (0.12 + random() * 0.12),
    ];
    return `M${x - size} ${y - size * 0.5}Q${x - size * 0.3} ${y - size * 0.4} ${x} ${y}Q${x + size * 0.3} ${y - size * 0.4} ${x + size} ${y - size * 0.5}`;
  });
  const layers: [Ridge, string][] = [
    [{ y: height * 0.44, height: height * 0.18, step, fill: ridges[0] }, bank(0.48, 0.05, 0.75)],
    [{ y: height * 0.55, height: height * 0.19, step: step * 1.15, fill: ridges[1] }, bank(0.61, 0.055, 0.8)],
    [{ y: height * 0.69, height: height * 0.16, step: step * 1.4, fill: ridges[2] }, bank(0.77, 0.07, 0.8)],
  ];
  return `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">${sky.map((colour, index) => `<stop offset="${[0, 0.38, 0.62, 1][index]}" stop-color="${colour}"/>`).join('')}</linearGradient><radialGradient id="mist"><stop offset="0" stop-color="${mist}"/><stop offset=".45" stop-color="${mist}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></radialGradient><rect width="${width}" height="${height}" fill="url(#sky)"/><circle cx="${moonX}" cy="${moonY}" r="${radius * 2.8}" fill="url(#glow)"/><circle cx="${moonX}" cy="${moonY}" r="${radius}" fill="${light}"/><path d="${birds.join('')}" fill="none" stroke="${ridges[2]}" stroke-width="${radius * 0.025 + 0.5}" stroke-linecap="round" opacity=".7"/>${layers.map(([shape, fog]) => ridge(width, height, shape, random) + fog).join('')}`;
}

const scene = ({ name, width, height, random }: Sketch) => landscape(width, height, name, random);

/** The same land, dimmed so that panels and text stand out on it. */
const backdrop = ({ name, width, height, random }: Sketch) =>
  `${landscape(width, height, name, random)}<rect width="${width}" height="${height}" fill="#1b2f33" fill-opacity=".72"/>`;

/** A strip of landscape with a gold rim, and its brush title when it has one. */
function banner({ name, width, height, text: label, random }: Sketch): string {
  const size = Math.min(height * 0.34, (width * 0.5) / Math.max(1, label.length));
  return `<clipPath id="rim"><rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="12"/></clipPath><g clip-path="url(#rim)">${landscape(width, height, name, random)}</g><rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="12" fill="none" stroke="${palette.gold}" stroke-width="2.5"/>${label && brush(28, height * 0.6, label, { size, anchor: 'start', fill: palette.cream, outline: palette.ink, spacing: 3 })}`;
}

const grounds: [RegExp, string, string, string][] = [
  [
    /water|shui|river|he\d*$/,
    '#8fbfc4',
    '#6fa3a9',
    'M12 30Q22 22 32 30T52 30M44 62Q54 54 64 62T84 62M18 80Q26 74 34 80',
  ],
  [/stone|shi|wall|qiang/, '#a3aca6', '#7c8a86', 'M18 26L36 18L48 30L40 46L20 42ZM56 58L78 52L84 72L62 80Z'],
  [/road|lu\d*$|sand|sha/, '#e3d2ac', '#c4ac7c', 'M20 24h4M60 18h5M38 50h5M74 66h4M22 76h5'],
  [/snow|xue|bing/, '#eef3ee', '#bcd0cd', 'M16 30Q36 18 56 30M40 72Q60 60 82 72'],
  [/fire|huo|lava/, '#b8544a', '#f0a46a', 'M14 40Q30 26 46 42T84 36M20 76Q44 60 70 78'],
  [/./, '#9dbb8c', '#6f9668', 'M20 34l3-9l3 9M62 24l3-9l3 9M38 66l3-9l3 9M74 76l3-9l3 9'],
];

/** One square of a map seen from above. */
function tile({ name, width, height, random }: Sketch): string {
  const [, base, detail, lines] = grounds.find(([words]) => words.test(name)) ?? grounds[5]!;
  const turn = Math.floor(random() * 2) * 180;
  return `<rect width="${width}" height="${height}" fill="${base}"/><rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${width * 0.1}" fill="#fff" fill-opacity=".12"/><path transform="scale(${width / 96} ${height / 96}) rotate(${turn} 48 48)" d="${lines}" fill="none" stroke="${detail}" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`;
}

/**
 * Fog over the place where four cells meet. The number at the name's end has a bit for each clear cell:
 * 1 below right, 2 below left, 4 above right, 8 above left.
 */
function fog({ name, width, height }: Sketch): string {
  const clear = Number(/(\d+)$/.exec(name)?.[1] ?? 0) & 15;
  const foggy = (bit: number) => !(clear & bit);
  const quarter = (column: 0 | 1, line: 0 | 1, beside: boolean, over: boolean) => {
    const [x, y] = [column * 48, line * 48];
    if (beside || over) return `M${x} ${y}h48v48h-48Z`;
    const [edgeX, edgeY] = [column * 96, line * 96];
    return `M${edgeX} ${edgeY}V48Q48 48 48 ${edgeY}Z`;
  };
  const quarters = [
    foggy(8) && quarter(0, 0, foggy(4), foggy(2)),
    foggy(4) && quarter(1, 0, foggy(8), foggy(1)),
    foggy(2) && quarter(0, 1, foggy(1), foggy(8)),
    foggy(1) && quarter(1, 1, foggy(2), foggy(4)),
  ];
  return `<path transform="scale(${width / 96} ${height / 96})" d="${quarters.filter(Boolean).join('')}" fill="#33474a" shape-rendering="crispEdges"/>`;
}

/** A hall or a tower: more storeys the higher the number at the name's end. */
function building({ name, width, height, text: label }: Sketch): string {
  const storeys = /ta\d*$|tower/.test(name) ? 4 : Math.min(3, Number(/(\d)$/.exec(name)?.[1] ?? 2));
  const floor = (index: number) => {
    const half = 52 - index * 9;
    const y = -index * 38;
    return `<rect x="${-half * 0.72}" y="${y - 25}" width="${half * 1.44}" height="26" fill="${palette.paper}" stroke="${palette.line}" stroke-width="1.5"/><path d="M${-half * 0.46} ${y}V${y - 22}M0 ${y}V${y - 22}M${half * 0.46} ${y}V${y - 22}" stroke="${palette.redDark}" stroke-width="4"/><path d="M${-half} ${y - 23}Q${-half * 0.7} ${y - 28} ${-half * 0.5} ${y - 42}H${half * 0.5}Q${half * 0.7} ${y - 28} ${half} ${y - 23}Z" fill="url(#ink)" stroke="${palette.gold}" stroke-width="1.6" stroke-linejoin="round"/>`;
  };
  const floors = Array.from({ length: storeys }, (_, index) => floor(index));
  const tall = storeys * 38 + 14;
  const scale = Math.min(width / 116, (height - (label ? 30 : 8)) / tall);
  return `<ellipse cx="${width / 2}" cy="${height - (label ? 30 : 8)}" rx="${width * 0.42}" ry="7" fill="url(#shade)"/><g transform="translate(${width / 2} ${height - (label ? 32 : 10)}) scale(${scale})">${floors.join('')}<circle cy="${-storeys * 38 - 6}" r="4" fill="url(#gold)"/></g>${label && brush(width / 2, height - 6, label, { size: 24, fill: palette.cream, outline: palette.ink, outlineWidth: 4 })}`;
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
  backdrop: { size: [720, 1280], draw: backdrop, samples: ['com_img_tyzhezhaodi_jpg'] },
  banner: { size: [672, 190], draw: banner, samples: ['wccf_img_banner1_jpg', 'xysd_img_banner1_png'] },
  tile: {
    size: [96, 96],
    draw: tile,
    samples: [
      'x_tile_grass_png',
      'x_tile_water_png',
      'x_tile_road_png',
      'x_tile_stone_png',
      'x_tile_snow_png',
      'x_tile_fire_png',
    ],
  },
  fog: {
    size: [96, 96],
    draw: fog,
    samples: ['fog0_png', 'fog1_png', 'fog3_png', 'fog7_png', 'fog6_png', 'fog14_png'],
  },
  building: {
    size: [140, 150],
    draw: building,
    samples: ['x_building_1_png', 'x_building_3_png', 'x_building_ta_png'],
  },
} satisfies Record<string, Kind>;
