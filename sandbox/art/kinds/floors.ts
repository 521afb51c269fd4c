import type { Kind, Sketch } from '../Kind';
import { round, turn } from '../measures';
import { mix, palette } from '../palette';
import { iconOf } from '../pictogram';
import type { Random } from '../random';
import { settingOf } from '../settings';

/** What palaces and ruins are built of, seen from above: slabs, the walls between them, and a whole hall. */

interface Stone {
  top: string;
  light: string;
  dark: string;
  /** The face that looks to the player, below its upper edge. */
  face: string;
}

function stoneOf(sketch: Sketch): Stone {
  const { ground, ridges, sky } = settingOf(sketch);
  const top = mix(mix(ground[0], ridges[1], 0.36), sky[0], 0.22);
  const dark = mix(top, palette.ink, 0.45);
  return { top, light: mix(top, palette.white, 0.4), dark, face: mix(top, palette.ink, 0.66) };
}

const line = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`;

/** Cracks that begin at an edge, and glints on what is smooth. */
function wear(width: number, height: number, { light, dark }: Stone, random: Random): string {
  const cracks = Array.from({ length: 1 + Math.floor(random() * 2) }, () => {
    const [x, isAbove] = [width * (0.15 + random() * 0.7), random() < 0.5];
    const down = (isAbove ? 1 : -1) * height;
    const lean = (random() - 0.5) * width * 0.3;
    return `M${round(x)} ${isAbove ? 5 : height - 5}l${round(lean * 0.4)} ${round(down * 0.14)}l${round(-lean * 0.5)} ${round(down * 0.1)}l${round(lean)} ${round(down * 0.13)}`;
  });
  const [x, y] = [width * (0.14 + random() * 0.4), height * (0.2 + random() * 0.4)];
  const glint = `M${round(x)} ${round(y + 14)}l14 -14M${round(x + 10)} ${round(y + 16)}l8 -8`;
  return line(cracks.join(''), dark, 2, 0.7) + line(glint, light, 2.5, 0.7);
}

/** The carved border of a slab, its corners cut in. */
function carving(width: number, height: number, inset: number, notch: number): string {
  const [right, bottom] = [width - inset, height - inset];
  return `M${inset + notch} ${inset}H${right - notch}v${notch}h${notch}V${bottom - notch}h${-notch}v${notch}H${inset + notch}v${-notch}h${-notch}V${inset + notch}h${notch}Z`;
}

/** A square of a floor, which joins its neighbours. It lies in the light, as the halls around it don't. */
function slab(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const { top, ...shades } = stoneOf(sketch);
  const stone = { ...shades, top: mix(top, '#fff3d6', 0.4) };
  const edge = `M2 ${height - 3}V2H${width - 3}`;
  return `<rect width="${width}" height="${height}" fill="${stone.dark}"/><rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="4" fill="${stone.top}"/><rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="4" fill="url(#fall)" opacity=".6"/>${line(edge, stone.light, 2, 0.6)}${line(carving(width, height, 12, 7), stone.dark, 1.8, 0.4)}${wear(width, height, stone, random)}${iconOf(sketch, width / 2, height / 2, Math.min(width, height) * 0.74)}`;
}

/** A thick plate that lies by itself. With a tone its carving shines. */
function plinth(sketch: Sketch): string {
  const { width, height, tone, random } = sketch;
  const stone = stoneOf({ ...sketch, tone: undefined });
  const thick = round(height * 0.13);
  const top = height - thick - 4;
  const shine = tone && `url(#tint-${tone})`;
  const rim = carving(width, top, 9, 9);
  const glow = shine
    ? `<rect x="2" y="1" width="${width - 4}" height="${top}" rx="10" fill="${shine}" opacity=".3"/><path d="${rim}" fill="none" stroke="${shine}" stroke-width="9" opacity=".35"/><path d="${rim}" fill="none" stroke="${shine}" stroke-width="3.5"/>`
    : line(rim, stone.dark, 2, 0.5);
  return `<rect x="3" y="${thick + 4}" width="${width - 6}" height="${height - thick - 4}" rx="12" fill="${palette.ink}" opacity=".28"/><rect x="2" y="${thick}" width="${width - 4}" height="${top}" rx="10" fill="${stone.face}"/><rect x="2" y="1" width="${width - 4}" height="${top}" rx="10" fill="${stone.top}"/><rect x="2" y="1" width="${width - 4}" height="${top}" rx="10" fill="url(#fall)"/>${wear(width, top, stone, random)}${glow}`;
}

/** A wall between two squares: its crown, and below that the face that looks to the player. */
function partition(sketch: Sketch): string {
  const { width, height } = sketch;
  const { top, light, dark, face } = stoneOf(sketch);
  const crown = mix(top, palette.white, 0.16);
  const high = round(Math.min(height * 0.6, 20));
  const rest = height - high;
  const joints = Array.from(
    { length: Math.floor(width / 24) },
    (_, index) => `M${24 * (index + 1)} ${rest + (index % 2) * (high / 2)}v${high / 2}`,
  );
  const course = width > 24 ? `M0 ${rest + high / 2}H${width}` : '';
  const ends = Array.from(
    { length: Math.floor(rest / 30) },
    (_, index) => `M2 ${30 * (index + 1)}H${width - 2}`,
  );
  return `<rect width="${width}" height="${height}" rx="3" fill="${face}"/><rect width="${width}" height="${rest + 1}" rx="3" fill="${crown}"/>${line(`M1.5 ${rest}V1.5H${width - 1.5}`, light, 2, 0.8)}${line(ends.join(''), dark, 1.6, 0.5)}${line(joints.join('') + course, dark, 1.6, 0.8)}`;
}

/** How thick the walls around a hall are. */
const RIM = 32;

/** What stands in a hall and shows even in the dark: an emblem in its floor, pillars, drifts of mist. */
function furnishings(width: number, height: number, { light, face }: Stone, random: Random): string {
  const [x, y, reach] = [width / 2, height / 2, width * 0.36];
  const rings = [1, 0.92, 0.6, 0.52, 0.2].map(
    (share) => `<circle cx="${x}" cy="${y}" r="${round(reach * share)}"/>`,
  );
  const spokes = Array.from({ length: 16 }, (_, at) => {
    const angle = (at * turn) / 16;
    const point = (share: number) =>
      `${round(x + Math.cos(angle) * reach * share)} ${round(y + Math.sin(angle) * reach * share)}`;
    return `M${point(at % 2 ? 0.6 : 0.2)}L${point(at % 2 ? 0.92 : 0.52)}`;
  });
  const pillars = [0.14, 0.86].flatMap((across) =>
    [0.12, 0.37, 0.63, 0.88].map((down) => {
      const [left, top] = [round(width * across), round(height * down)];
      return `<ellipse cx="${left + 6}" cy="${top + 12}" rx="30" ry="24" fill="${face}"/><circle cx="${left}" cy="${top}" r="25" fill="${light}"/><circle cx="${left}" cy="${top}" r="17" fill="${face}" opacity=".35"/>`;
    }),
  );
  const drifts = Array.from(
    { length: 9 },
    () =>
      `<ellipse cx="${round(width * random())}" cy="${round(height * random())}" rx="${round(110 + 90 * random())}" ry="${round(26 + 24 * random())}" fill="${light}" opacity=".22" filter="url(#soft)"/>`,
  );
  return `<g fill="none" stroke="${light}" stroke-width="7" opacity=".75">${rings.join('')}<path d="${spokes.join('')}"/></g>${pillars.join('')}${drifts.join('')}`;
}

/** The height of the room in a hall's picture: eight squares and the walls around them. */
const ROOM = 832;

/** The steps that lead up to a room, and down from it, between pillars with lamps. */
function stairs(width: number, length: number, stone: Stone): string {
  const [left, right] = [width * 0.2, width * 0.8];
  const steps = Array.from({ length: Math.floor(length / 40) }, (_, at) => {
    const y = length - 40 * (at + 1);
    const tread = mix(stone.top, palette.ink, Math.min(0.8, 0.12 + at * 0.08));
    return `<rect x="${left}" y="${y}" width="${right - left}" height="40" fill="${tread}"/><rect x="${left}" y="${y}" width="${right - left}" height="9" fill="${stone.light}" opacity="${round(Math.max(0.08, 0.6 - at * 0.08))}"/>`;
  });
  const lamps = [left - 52, right + 52].flatMap((x) =>
    Array.from({ length: Math.floor(length / 150) }, (_, at) => {
      const y = length - 74 - at * 150;
      return `<rect x="${x - 30}" y="${y - 30}" width="60" height="76" rx="8" fill="${stone.face}"/><rect x="${x - 30}" y="${y - 30}" width="60" height="56" rx="8" fill="${stone.light}"/><circle cx="${x}" cy="${y - 2}" r="52" fill="url(#glow)"/><circle cx="${x}" cy="${y - 2}" r="11" fill="#ffb45e"/>`;
    }),
  );
  return `<rect width="${width}" height="${length}" fill="${mix(stone.top, palette.ink, 0.5)}"/>${steps.join('')}${lamps.join('')}`;
}

/** A room with stairs above and below, which fill what a tall screen shows around it. */
function hall(sketch: Sketch): string {
  const { width, height } = sketch;
  const length = (height - ROOM) / 2;
  const way = stairs(width, length, stoneOf(sketch));
  return `${way}<g transform="translate(0 ${height}) scale(1 -1)">${way}</g><g transform="translate(0 ${length})">${room({ ...sketch, height: ROOM })}</g>`;
}

/** A room as large as its squares and the walls around them, its floor still in the dark. */
function room(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const stone = stoneOf(sketch);
  const [across, down] = [width - 2 * RIM, height - 2 * RIM];
  const unit = across / Math.round(across / 96);
  const floor = mix(stone.top, palette.ink, 0.5);
  const seams = [
    ...Array.from(
      { length: Math.round(across / unit) - 1 },
      (_, at) => `M${RIM + unit * (at + 1)} ${RIM}v${down}`,
    ),
    ...Array.from(
      { length: Math.round(down / unit) - 1 },
      (_, at) => `M${RIM} ${RIM + unit * (at + 1)}h${across}`,
    ),
  ];
  const blocks = Array.from({ length: Math.ceil(width / 64) }, (_, at) => {
    const x = round(at * 64 + random() * 12);
    return `M${x} 0V${RIM - 14}M${x + 30} ${height - RIM}V${height}`;
  });
  const sides = Array.from({ length: Math.ceil(height / 64) }, (_, at) => {
    const y = round(at * 64 + random() * 12);
    return `M0 ${y}H${RIM}M${width - RIM} ${y + 30}H${width}`;
  });
  const torches = [0.2, 0.5, 0.8].flatMap((share) =>
    [RIM - 12, height - RIM + 14].map((y) => {
      const x = round(width * share);
      return `<circle cx="${x}" cy="${y}" r="34" fill="url(#glow)"/><circle cx="${x}" cy="${y}" r="7" fill="#ffb45e"/>`;
    }),
  );
  return `<rect width="${width}" height="${height}" fill="${stone.top}"/>${line([...blocks, ...sides].join(''), stone.dark, 2, 0.6)}<rect x="${RIM}" y="${RIM - 14}" width="${across}" height="14" fill="${stone.face}"/><rect x="${RIM}" y="${RIM}" width="${across}" height="${down}" fill="${floor}"/>${line(seams.join(''), stone.face, 2)}<svg x="${RIM}" y="${RIM}" width="${across}" height="${down}" overflow="hidden">${furnishings(across, down, stone, random)}</svg>${torches.join('')}<path d="M${RIM} ${height - RIM}V${RIM - 14}H${width - RIM}V${height - RIM}Z" fill="none" stroke="${stone.light}" stroke-width="2.5" opacity=".7"/>`;
}

/** A carpet that leads up to a seat, and is narrower there: each lotus woven into it is smaller than the one before. */
function carpet({ width, height }: Sketch): string {
  const middle = width / 2;
  /** Half the width between two threads of the border, this far down. */
  const half = (down: number, inset: number) => round((middle - inset) * (0.54 + 0.46 * down));
  const strip = (inset: number) => {
    const [far, near] = [half(0, inset), half(1, inset)];
    return `M${middle - far} ${inset / 2}H${middle + far}L${middle + near} ${height - inset}H${middle - near}Z`;
  };
  const petal = 'M0 0C-15 -14 -13 -34 0 -48C13 -34 15 -14 0 0Z';
  const lotuses = [0.14, 0.34, 0.58, 0.86].map((down) => {
    const petals = [-76, -38, 0, 38, 76].map((angle) => `<path d="${petal}" transform="rotate(${angle})"/>`);
    const size = round(half(down, 0) / 110);
    return `<g transform="translate(${middle} ${round(height * down)}) scale(${size} ${round(size * 0.8)})">${petals.join('')}<path d="M-44 12Q0 30 44 12"/></g>`;
  });
  return `<path d="${strip(0)}" fill="${palette.redDark}"/><path d="${strip(0)}" fill="url(#fall)"/><path d="${strip(9)}" fill="${palette.red}"/><path d="${strip(9)}" fill="url(#aslant)"/><g fill="none" stroke="${palette.gold}"><path d="${strip(9)}" stroke-width="4"/><path d="${strip(20)}" stroke-width="1.5"/><g stroke-width="2.5" opacity=".7">${lotuses.join('')}</g></g>`;
}

export const floors = {
  slab: { size: [96, 96], draw: slab, samples: ['x_slab_png', 'x_slab_snow_png', 'x_slab_fire_png'] },
  plinth: { size: [168, 104], draw: plinth, samples: ['x_plinth_png', 'x_plinth_sand_png'] },
  partition: { size: [95, 36], draw: partition, samples: ['x_partition_png', 'x_partition_snow_png'] },
  carpet: { size: [240, 540], draw: carpet, samples: ['x_carpet_png'] },
  hall: { size: [736, 1600], draw: hall, samples: ['x_hall_png'] },
} satisfies Record<string, Kind>;
