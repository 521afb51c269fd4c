import { round } from './measures';
import { silhouette } from './pictogram';
import { pick, type Random } from './random';
import type { Setting } from './settings';

/**
 * Each range from far to near: where its foot lies, how high and how wide its peaks are, its bank of mist, and which part
 * of a hill lies before the edge of an endless one.
 */
const ranges = [
  { foot: 0.44, rise: 0.18, reach: 1, mist: 0.48, before: 0.5 },
  { foot: 0.55, rise: 0.19, reach: 1.15, mist: 0.61, before: 0.15 },
  { foot: 0.69, rise: 0.16, reach: 1.4, mist: 0.77, before: 0.75 },
] as const;

/** Three ranges in mist below a sky, with what stands and drifts there. Endless ones join at their edges. */
export function landscape(
  width: number,
  height: number,
  setting: Setting,
  random: Random,
  isEndless = false,
): string {
  const { sky, ridges, mist, relief } = setting;
  const step = Math.max(height * 0.21, width * 0.16);
  const above = heavens(width, height, setting, random);
  const layers = ranges.map(({ foot, rise, reach, mist: bank, before }, index) => {
    const fill = ridges[index] ?? ridges[0];
    const hills = [height * foot, height * rise * relief, step * reach] as const;
    const shape = ridge(width, height, hills, random, isEndless ? before : undefined);
    const things = index ? scenery(width, height * foot, height * 0.055 * (index + 1), setting, random) : [];
    const inside = (x: number, size: number) =>
      isEndless ? Math.min(width - size / 2, Math.max(size / 2, x)) : x;
    const standing = things
      .map(([icon, x, y, size]) => silhouette(icon, inside(x, size), y, size, fill))
      .join('');
    const [y, thick] = [height * bank, height * (0.09 + index * 0.02)];
    const veil = isEndless
      ? `<rect y="${y - thick}" width="${width}" height="${thick * 2}" fill="url(#bank)"/>`
      : `<ellipse cx="${width / 2}" cy="${y}" rx="${width * 0.95}" ry="${thick}" fill="url(#mist)" opacity=".78"/>`;
    return `${standing}<path d="${shape}" fill="${fill}"/>${veil}`;
  });
  const stops = sky.map(
    (colour, index) => `<stop offset="${[0, 0.38, 0.62, 1][index]}" stop-color="${colour}"/>`,
  );
  return `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient><radialGradient id="mist"><stop offset="0" stop-color="${mist}"/><stop offset=".45" stop-color="${mist}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></radialGradient><linearGradient id="bank" x2="0" y2="1"><stop stop-color="${mist}" stop-opacity="0"/><stop offset=".5" stop-color="${mist}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></linearGradient><rect width="${width}" height="${height}" fill="url(#sky)"/>${above}${layers.join('')}${air(width, height, setting, random)}`;
}

/** Hills in pale ink that fade into the paper below them. */
export function wash(width: number, height: number, random: Random): string {
  const tint = (share: number) =>
    `<linearGradient id="wash${share}" x2="0" y2="1"><stop stop-color="#7d7a5c" stop-opacity="${share / 10}"/><stop offset="1" stop-color="#7d7a5c" stop-opacity="0"/></linearGradient>`;
  const hills = [
    [0.62, 0.52, 0.34, 2],
    [0.8, 0.44, 0.26, 3],
    [1, 0.4, 0.42, 4],
  ] as const;
  const layers = hills.map(([foot, rise, reach, share]) => {
    const shape = ridge(width, height, [height * foot, height * rise, width * reach], random);
    return `${tint(share)}<path d="${shape}" fill="url(#wash${share})"/>`;
  });
  return layers.join('');
}

/** A line of hills. Over the edges of an endless one lies the same hill, with this part of it before them. */
function ridge(
  width: number,
  bottom: number,
  [y, height, step]: readonly [y: number, height: number, step: number],
  random: Random,
  before?: number,
): string {
  const hill = (x: number, reach: number, peak: number, end: number) =>
    `C${x + reach * 0.3} ${y - height * 0.1} ${x + reach * 0.38} ${peak} ${x + reach * 0.5} ${peak}S${x + reach * 0.75} ${y - height * 0.15} ${x + reach} ${end}`;
  const isEndless = before !== undefined;
  const start = -step * (before ?? random());
  const end = isEndless ? width + start : width;
  const joint = (from: number) => (isEndless ? hill(from, step, y - height * 0.7, y) : '');
  let path = `M${start} ${bottom}V${y}${joint(start)}`;
  let x = isEndless ? start + step : start;
  while (x < end) {
    const peak = y - height * (0.35 + 0.65 * random());
    const usual = step * (0.7 + 0.6 * random());
    const isLast = isEndless && x + usual + step * 0.7 > end;
    const reach = isLast ? end - x : usual;
    path += hill(x, reach, peak, isLast ? y : y - height * 0.1 * random());
    x = isLast ? end : x + reach;
  }
  path += joint(end);
  return `${path.replace(/\d+\.\d{2,}/g, (number) => Number(number).toFixed(1))}V${bottom}Z`;
}

/** The moon or the sun, and a few birds. */
function heavens(width: number, height: number, { light, ridges }: Setting, random: Random): string {
  if (!light) return '';
  const radius = Math.min(width, height) * 0.075;
  // At the left of a banner lies its title.
  const isRight = random() < 0.5 || width > height * 2;
  const at = `cx="${width * (isRight ? 0.75 : 0.26)}" cy="${height * 0.2}"`;
  const birds = Array.from({ length: 3 + Math.floor(random() * 3) }, () => {
    const [x, y] = [round(width * (0.15 + random() * 0.7)), round(height * (0.12 + random() * 0.2))];
    const size = radius * (0.12 + random() * 0.12);
    return `M${x - size} ${y - size * 0.5}Q${x - size * 0.3} ${y - size * 0.4} ${x} ${y}Q${x + size * 0.3} ${y - size * 0.4} ${x + size} ${y - size * 0.5}`;
  });
  return `<circle ${at} r="${radius * 2.8}" fill="url(#glow)"/><circle ${at} r="${radius}" fill="${light}"/><path d="${birds.join('')}" fill="none" stroke="${ridges[2]}" stroke-width="${radius * 0.025 + 0.5}" stroke-linecap="round" opacity=".7"/>`;
}

function scenery(width: number, foot: number, tall: number, { scenery }: Setting, random: Random) {
  const count = scenery.length ? Math.min(7, Math.ceil(width / tall / 1.5)) : 0;
  return Array.from({ length: count }, (_, index): [icon: string, x: number, y: number, size: number] => {
    const size = tall * (0.7 + random() * 0.5);
    return [
      pick(random, scenery),
      ((index + 0.15 + random() * 0.7) / count) * width,
      foot - size * 0.42,
      size,
    ];
  });
}

function air(width: number, height: number, { air }: Setting, random: Random): string {
  if (!air) return '';
  const [shape, colour] = air;
  const outline = shape === 'petal' ? 'M-8 0Q0 -8 8 0Q0 6 -8 0Z' : 'M-2.4 0a2.4 2.4 0 1 0 0 -.1Z';
  return Array.from(
    { length: Math.min(48, Math.round(Math.sqrt(width * height) / 24)) },
    () =>
      `<path transform="translate(${round(14 + random() * (width - 28))} ${round(random() * height)}) rotate(${round(random() * 360)}) scale(${round(0.5 + random())})" d="${outline}" fill="${colour}" opacity="${round(0.3 + random() * 0.5)}"/>`,
  ).join('');
}
