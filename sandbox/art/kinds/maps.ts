import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { mix, palette } from '../palette';
import { iconOf } from '../pictogram';
import { settingOf } from '../settings';
import { ground, marks, rock, tuft } from './ground';

/** Maps seen from above: their ground as a whole or by squares, paths, walls and fog. */

/** The ground before a landscape: it comes out of the shade at the foot of the nearest hills. */
function verge(sketch: Sketch): string {
  const { width, random } = sketch;
  const shade = settingOf(sketch).ridges[2];
  const blades = Array.from({ length: 90 }, () => {
    const [x, y, tall] = [round(random() * width), round(34 + random() * 26), round(14 + random() * 20)];
    return `M${x - 3} ${y}Q${x} ${y - tall / 2} ${round(x + (random() - 0.5) * 16)} ${y - tall}Q${x + 3} ${y - tall / 2} ${x + 3} ${y}Z`;
  });
  return `${ground(sketch)}<linearGradient id="verge" x2="0" y2="1"><stop offset=".1" stop-color="${shade}"/><stop offset="1" stop-color="${shade}" stop-opacity="0"/></linearGradient><rect width="${width}" height="64" fill="url(#verge)"/><path d="${blades.join('')}" fill="${shade}" opacity=".75"/>`;
}

/** A square that is drawn in 96 by 96, with the pictogram of what stands on it. */
const square = (draw: (base: string, detail: string, sketch: Sketch) => string) => (sketch: Sketch) => {
  const { width, height, icon } = sketch;
  // The tone is that of the thing, when there is one.
  const [base, detail] = settingOf(icon ? { ...sketch, tone: undefined } : sketch).ground;
  return `<g transform="scale(${width / 96} ${height / 96})"><rect width="96" height="96" fill="${base}"/>${draw(base, detail, sketch)}</g>${iconOf(sketch, width / 2, height / 2, Math.min(width, height) * 0.74)}`;
};

const tile = square((_, detail, { random }) => {
  const tufts = [14, 36, 58, 76].map((y) => tuft(10 + random() * 66, y + 10));
  return `<rect x="1" y="1" width="94" height="94" rx="9" fill="#fff" fill-opacity=".12"/>${marks(tufts, detail)}`;
});

/** Paving that joins its neighbours on every side. */
const path = square((base, detail) => {
  const stones = [
    [2, 2, 54, 28],
    [60, 2, 34, 28],
    [2, 34, 30, 28],
    [36, 34, 58, 28],
    [2, 66, 46, 28],
    [52, 66, 42, 28],
  ].map(([x, y, wide, high]) => `<rect x="${x}" y="${y}" width="${wide}" height="${high}" rx="7"/>`);
  return `<rect width="96" height="96" fill="${mix(detail, palette.line, 0.5)}" opacity=".6"/><g fill="${mix(base, palette.paper, 0.72)}">${stones.join('')}</g>`;
});

/** A block that nobody can enter. */
const wall = square((_, detail) => {
  const top = mix(detail, palette.inkSoft, 0.6);
  const side = mix(detail, palette.ink, 0.85);
  return `<rect width="96" height="96" rx="5" fill="${side}"/><rect x="2" y="2" width="92" height="72" rx="6" fill="${top}"/><rect x="2" y="2" width="92" height="72" rx="6" fill="url(#fall)"/>${marks(['M4 26H92M4 50H92M34 4V26M66 26V50M28 50V72'], side)}`;
});

const FOG = '#22363c';
/** How much of the land the thickest fog hides. */
const THICK = 0.74;
/** How the fog thins out over one square, the same from either end. */
const THINNING = [0, 0.04, 0.16, 0.5, 0.84, 0.96, 1];
const fading = (colour: string) =>
  THINNING.map(
    (share, index) =>
      `<stop offset="${index / (THINNING.length - 1)}" stop-color="${colour}" stop-opacity="${1 - share}"/>`,
  ).join('');
/** The corners of a square, each with its bit in the name of the fog. */
const corners = [
  { bit: 8, x: 0, y: 0 },
  { bit: 4, x: 1, y: 0 },
  { bit: 2, x: 0, y: 1 },
  { bit: 1, x: 1, y: 1 },
];

/**
 * Mist over a square, through which the land shows faintly. The number at the name's end has a bit for each corner
 * that is clear: 1 below right, 2 below left, 4 above right, 8 above left.
 */
function fog({ name, width, height }: Sketch): string {
  const clear = Number(/(\d+)$/.exec(name)?.[1] ?? 0) & 15;
  const foggy = corners.filter(({ bit }) => !(clear & bit));
  const lifted = corners.filter(({ bit }) => clear & bit);
  const around = (points: typeof corners, fill: string) =>
    points.map(({ x, y }) => `<circle cx="${x}" cy="${y}" r="1" fill="url(#${fill})"/>`).join('');
  const [one, other] = foggy;
  // Between two corners of one side the fog fades straight across the square, else around each of them.
  const isSide = one && other && foggy.length === 2 && (one.x === other.x || one.y === other.y);
  const square = (fill: string) => `<rect width="1" height="1" fill="${fill}"/>`;
  const cover = isSide
    ? square('url(#side)')
    : foggy.length > 2
      ? square('#fff') + around(lifted, 'lifted')
      : around(foggy, 'foggy');
  const [across, down] = isSide && one.y === other.y ? [0, 1] : [1, 0];
  const from = isSide ? { x: one.x * across, y: one.y * down } : { x: 0, y: 0 };
  const side = `x1="${from.x}" y1="${from.y}" x2="${across - from.x}" y2="${down - from.y}"`;
  return `<defs><linearGradient id="side" ${side}>${fading('#fff')}</linearGradient><radialGradient id="foggy">${fading('#fff')}</radialGradient><radialGradient id="lifted">${fading('#000')}</radialGradient><mask id="mist" maskUnits="userSpaceOnUse" x="0" y="0" width="1" height="1">${cover}</mask></defs><g transform="scale(${width} ${height})"><rect width="1" height="1" fill="${FOG}" opacity="${THICK}" mask="url(#mist)"/></g>`;
}

/** Where the rocks of a square stand, as shares of it, with their size: a high one and two that lean on it. */
const ROCKS = [
  [0.5, 0.6, 1.3],
  [0.2, 0.9, 0.8],
  [0.76, 0.98, 0.9],
] as const;

/** A ground with its obstacles. The text is its plan, a line for each row: "#" is full of rocks, a digit is paved. */
function groundPlan(sketch: Sketch): string {
  const { random } = sketch;
  const setting = settingOf(sketch);
  const rows = (sketch.text || '#').split('\n');
  const [width, height] = [sketch.width / rows[0]!.length, sketch.height / rows.length];
  const cells = rows.flatMap((row, y) => [...row].map((sign, x) => ({ sign, x: x * width, y: y * height })));
  const paved = cells.filter(({ sign }) => /\d/.test(sign));
  const rocky = cells.filter(({ sign }) => sign === '#');
  const shade = rocky.map(
    ({ x, y }) =>
      `<ellipse cx="${x + width * 0.56}" cy="${y + height * 0.72}" rx="${width * 0.8}" ry="${height * 0.52}"/>`,
  );
  const rocks = rocky
    .flatMap(({ x, y }) =>
      ROCKS.map(([right, down, size]) => ({
        x: x + (right + random() * 0.16 - 0.08) * width,
        y: y + (down + random() * 0.16 - 0.08) * height,
        size,
      })),
    )
    .toSorted((one, other) => one.y - other.y)
    .map(({ x, y, size }) => {
      const scale = (size * (0.9 + random() * 0.25) * width) / 100;
      const way = random() < 0.5 ? -1 : 1;
      return `<use href="#planRock" transform="translate(${round(x)} ${round(y)}) scale(${round(way * scale * 10) / 10} ${round(scale * 10) / 10})"/>`;
    });
  const paving = paved.map(({ x, y }) => `<use href="#planPath" x="${x}" y="${y}"/>`);
  return `<defs><g id="planRock">${rock(setting.ridges, setting.ground[0])}</g><g id="planPath">${path({ ...sketch, width, height, icon: undefined })}</g></defs>${ground(sketch)}${paving.join('')}<g fill="${palette.ink}" opacity=".16">${shade.join('')}</g>${rocks.join('')}`;
}

export const maps = {
  groundPlan: { size: [720, 720], draw: groundPlan, samples: ['x_groundplan_png'] },
  ground: { size: [720, 1280], draw: ground, samples: ['x_ground_png', 'x_ground_snow_png'] },
  verge: { size: [720, 190], draw: verge, samples: ['x_verge_png'] },
  tile: {
    size: [96, 96],
    draw: tile,
    samples: ['x_tile_png', 'x_tile_water_png', 'x_tile_sand_png', 'x_tile_snow_png', 'x_tile_fire_png'],
  },
  path: { size: [96, 96], draw: path, samples: ['x_path_png', 'x_path_fire_png'] },
  wall: { size: [96, 96], draw: wall, samples: ['x_wall_png', 'x_wall_snow_png'] },
  fog: {
    size: [80, 80],
    draw: fog,
    samples: ['fog0_png', 'fog1_png', 'fog3_png', 'fog7_png', 'fog6_png', 'fog14_png'],
  },
} satisfies Record<string, Kind>;
