import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { mix, palette } from '../palette';
import { iconOf, silhouette } from '../pictogram';
import { pick } from '../random';
import { settingOf } from '../settings';

/** Maps seen from above: their ground as a whole or by squares, paths, walls and fog. */

const tuft = (x: number, y: number) =>
  `M${round(x)} ${round(y)}q-1-5-6-7M${round(x)} ${round(y)}v-10M${round(x)} ${round(y)}q1-5 6-7`;
const marks = (lines: string[], colour: string) =>
  `<path d="${lines.join('')}" fill="none" stroke="${colour}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A whole map of any size, with patches and what grows or stands there. */
function ground(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const { ground: colours, scenery } = settingOf(sketch);
  const [base, detail] = colours;
  const within = (length: number, margin: number) =>
    round(margin + random() * Math.max(0, length - 2 * margin));
  /** Nothing reaches over the edge, where another picture may go on. */
  const scattered = (room: number, draw: (x: number, y: number) => string, margin = 12) =>
    Array.from({ length: Math.min(160, Math.ceil((width * height) / room ** 2)) }, () =>
      draw(within(width, margin), within(height, margin)),
    );
  const patches = scattered(230, () => {
    const reach = round(70 + random() * 130);
    const [x, y] = [within(width, reach), within(height, reach / 2)];
    return `<ellipse cx="${x}" cy="${y}" rx="${reach}" ry="${reach / 2}" fill="${random() < 0.5 ? detail : palette.white}" opacity=".12"/>`;
  });
  const things = scattered(
    210,
    (x, y) => silhouette(pick(random, [...scenery, 'peaks', 'stone-pile']), x, y, 44 + random() * 40, detail),
    44,
  );
  return `<rect width="${width}" height="${height}" fill="${base}"/>${patches.join('')}${marks(scattered(110, tuft), detail)}${things.join('')}`;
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

const FOG = '#33474a';
/** Rings that overlap like scales, and go on from tile to tile. */
const clouds = [0, 24, 48, 72, 96, 120]
  .flatMap((y, row) => (row % 2 ? [48] : [0, 96]).map((x) => [x, y]))
  .flatMap(([x, y]) => [46, 33, 20].map((radius) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`))
  .join('');

/** Puffs along a border of the fog, each with a thin haze around it. */
const puffs = (points: number[][]) =>
  [
    { radius: 27, opacity: 0.4 },
    { radius: 18, opacity: 1 },
  ].map(({ radius, opacity }) => {
    const circles = points.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`);
    return `<g fill="${FOG}" opacity="${opacity}">${circles.join('')}</g>`;
  });
const ALONG = [0, 24, 48];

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
  /** Where the fog of a quarter ends, with its neighbours in the row and in the column. */
  const border = (column: 0 | 1, line: 0 | 1, beside: boolean, over: boolean) => {
    const [edgeX, edgeY] = [column * 96, line * 96];
    if (!beside && !over) {
      return [0, 0.3, 0.7, 1].map((part) => [
        round(48 + (edgeX - 48) * (1 - part) ** 2),
        round(48 + (edgeY - 48) * part ** 2),
      ]);
    }
    return [
      ...(beside ? [] : ALONG.map((way) => [48, line * 48 + way])),
      ...(over ? [] : ALONG.map((way) => [column * 48 + way, 48])),
    ];
  };
  const borders = [
    foggy(8) && border(0, 0, foggy(4), foggy(2)),
    foggy(4) && border(1, 0, foggy(8), foggy(1)),
    foggy(2) && border(0, 1, foggy(1), foggy(8)),
    foggy(1) && border(1, 1, foggy(2), foggy(4)),
  ].flatMap((points) => points || []);
  const quarters = [
    foggy(8) && quarter(0, 0, foggy(4), foggy(2)),
    foggy(4) && quarter(1, 0, foggy(8), foggy(1)),
    foggy(2) && quarter(0, 1, foggy(1), foggy(8)),
    foggy(1) && quarter(1, 1, foggy(2), foggy(4)),
  ];
  const shape = `d="${quarters.filter(Boolean).join('')}" shape-rendering="crispEdges"`;
  return `<g transform="scale(${width / 96} ${height / 96})">${puffs(borders).join('')}<clipPath id="foggy"><path ${shape}/></clipPath><path ${shape} fill="${FOG}"/><g clip-path="url(#foggy)" fill="${FOG}" stroke="#3b5154" stroke-width="2.5">${clouds}</g></g>`;
}

/** A ground with its obstacles. The text is its plan, a line for each row: "#" is a wall, a digit is paved. */
function groundPlan(sketch: Sketch): string {
  const rows = (sketch.text || '#').split('\n');
  const [width, height] = [sketch.width / rows[0]!.length, sketch.height / rows.length];
  const cell = { ...sketch, width, height, icon: undefined };
  const squares = rows.flatMap((row, y) =>
    [...row].map((sign, x) =>
      sign === '.'
        ? ''
        : `<use href="#${sign === '#' ? 'planWall' : 'planPath'}" x="${x * width}" y="${y * height}"/>`,
    ),
  );
  return `<defs><g id="planWall">${wall(cell)}</g><g id="planPath">${path(cell)}</g></defs>${ground(sketch)}${squares.join('')}`;
}

export const maps = {
  groundPlan: { size: [720, 720], draw: groundPlan, samples: ['x_groundplan_png'] },
  ground: { size: [720, 1280], draw: ground, samples: ['x_ground_png', 'x_ground_snow_png'] },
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
