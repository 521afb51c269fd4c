import { foreground } from './foreground';
import { round } from './measures';
import { mountain, type Peak, paintOf } from './mountains';
import { painted } from './painted/painted';
import { mix } from './palette';
import { silhouette } from './pictogram';
import { pick, type Random, seeded } from './random';
import type { Setting } from './settings';
import { HIGH, type View, WIDE } from './views/View';

/**
 * Each range from far to near: where its foot lies, how high and how wide its peaks are, its bank of mist, and which part
 * of a hill lies before the edge of an endless one.
 */
const ranges = [
  { foot: 0.42, rise: 0.27, reach: 0.86, mist: 0.43, before: 0.35 },
  { foot: 0.5, rise: 0.23, reach: 1.05, mist: 0.52, before: 0.5 },
  { foot: 0.62, rise: 0.22, reach: 1.3, mist: 0.64, before: 0.15 },
  { foot: 0.78, rise: 0.18, reach: 1.65, mist: 0.82, before: 0.75 },
] as const;

/** Ranges in mist below a sky, with what stands and drifts there. Endless ones join at their edges. */
export function landscape(
  width: number,
  height: number,
  setting: Setting,
  random: Random,
  isEndless = false,
): string {
  const { sky, ridges, mist, relief, view } = setting;
  if (view && !isEndless) return prospect(width, height, setting, view, random);
  const step = Math.max(height * 0.21, width * 0.16);
  const isRight = random() < 0.5 || width > height * 2;
  const above = heavens(width, height, setting, random, isRight, isEndless);
  const isSteep = relief > 0.5;
  const colours = [mix(ridges[0], sky[2], 0.5), ...ridges];
  const layers = ranges.map(({ foot, rise, reach, mist: bank, before }, index) => {
    const colour = colours[index]!;
    const [base, high] = [height * foot, height * rise * (index ? relief : Math.max(0.5, relief))];
    const [definitions, paint] = paintOf(`r${index}`, colour, mist, [base - high, base + height * 0.03]);
    const peaks = peaksOf(width, base, high, step * reach, random, isEndless ? before : undefined);
    const bottom = Math.min(height, base + height * 0.16);
    const hills = peaks.map(([peak, chance]) => mountain(peak, bottom, isSteep || !index, paint, chance));
    const things = index > 1 ? scenery(width, height * 0.055 * index, setting, random) : [];
    const standing = things.map(([icon, place, size]) => {
      const x = isEndless ? Math.min(width - size / 2, Math.max(size / 2, place)) : place;
      return (
        painted(icon, x, base + size * 0.08, size * 1.2, size, setting.coat) ??
        silhouette(icon, x, base - size * 0.42, size, mix(colour, mist, 0.1))
      );
    });
    const scene = standing.length ? `<g opacity="${index === 2 ? 0.6 : 0.9}">${standing.join('')}</g>` : '';
    const valley = `<rect y="${round(base - 1)}" width="${width}" height="${round(height - base + 1)}" fill="${paint.fill}"/>`;
    return `${definitions}${hills.join('')}${valley}${scene}${banks(width, height, height * bank, index, random, isEndless)}`;
  });
  const floor = mix(ridges[2], '#0b1a1e', 0.25);
  return `${skyOf(setting)}<linearGradient id="bank" x2="0" y2="1"><stop stop-color="${mist}" stop-opacity="0"/><stop offset=".5" stop-color="${mist}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></linearGradient><linearGradient id="floor" x2="0" y2="1"><stop stop-color="${floor}" stop-opacity="0"/><stop offset="1" stop-color="${floor}" stop-opacity=".9"/></linearGradient><rect width="${width}" height="${height}" fill="url(#sky)"/>${above}${layers.join('')}<rect y="${round(height * 0.78)}" width="${width}" height="${round(height * 0.22)}" fill="url(#floor)"/>${isEndless ? '' : shafts(width, height, setting, isRight)}${isEndless || height < width * 1.2 ? '' : foreground(width, height, setting, random, isRight)}${air(width, height, setting, random)}`;
}

/** The colours of the sky and of its mist. */
function skyOf({ sky, mist }: Setting): string {
  const stops = sky.map(
    (colour, index) => `<stop offset="${[0, 0.2, 0.4, 0.7][index]}" stop-color="${colour}"/>`,
  );
  return `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient><radialGradient id="mist"><stop offset="0" stop-color="${mist}"/><stop offset=".45" stop-color="${mist}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></radialGradient>`;
}

/** Where a view is looked at by pictures that are too wide for all of it. */
const FOCUS = 500;

/** A place that is composed by itself. Pictures of other proportions show a part of it, as wide or as high as it is. */
function prospect(width: number, height: number, setting: Setting, view: View, random: Random): string {
  const seen = Math.min(HIGH, (WIDE * height) / width);
  const isRight = random() < 0.5;
  const { light: _, ...veiled } = setting;
  return `<svg width="${width}" height="${height}" viewBox="0 ${round(Math.max(0, Math.min(HIGH - seen, FOCUS - seen / 2)))} ${WIDE} ${round(seen)}" preserveAspectRatio="xMidYMid slice">${skyOf(setting)}<rect width="${WIDE}" height="${HIGH}" fill="url(#sky)"/>${heavens(WIDE, HIGH, veiled, random, isRight, false)}${view(setting, random)}${setting.isStill ? '' : shafts(WIDE, HIGH, setting, isRight)}${air(WIDE, HIGH, setting, random)}</svg>`;
}

/**
 * The peaks of a range, the tallest first, each with the chance that shapes it. Over the edges of an endless one lies
 * the same hill, with this part of it before them.
 */
function peaksOf(
  width: number,
  foot: number,
  rise: number,
  step: number,
  random: Random,
  before?: number,
): [Peak, Random][] {
  const isEndless = before !== undefined;
  const start = -step * (before ?? random());
  const end = isEndless ? width + start : width + step * 0.3;
  const peak = (x: number, reach: number, tall: number): Peak => ({
    x: x + reach / 2,
    half: reach * 0.78,
    top: foot - rise * tall,
    foot,
  });
  const joint = (from: number): [Peak, Random] => [peak(from, step, 0.7), seeded('joint')];
  const found: [Peak, Random][] = isEndless ? [joint(start), joint(end)] : [];
  for (let x = isEndless ? start + step : start; x < end - step * 0.2; ) {
    const reach = step * (0.55 + 0.6 * random());
    // Those of an endless range stay away from its edges, but for the joint.
    const half = reach * 0.28;
    if (!isEndless || (x > half && x + reach + half < width)) {
      found.push([peak(x, reach, 0.35 + 0.65 * random() ** 1.3), random]);
    }
    x += reach * 0.8;
  }
  return found.toSorted(([one], [other]) => one.top - other.top);
}

/** Mist in the valley before a range: shreds of it, or an even bank where the land goes on at its edges. */
export function banks(
  width: number,
  height: number,
  y: number,
  index: number,
  random: Random,
  isEndless: boolean,
): string {
  const thick = height * (0.04 + index * 0.012);
  if (isEndless) {
    return `<rect y="${round(y - thick * 1.6)}" width="${width}" height="${round(thick * 3.2)}" fill="url(#bank)"/>`;
  }
  const shreds = Array.from({ length: 6 }, (_, at) => {
    const [x, reach] = [width * ((at + random()) / 6), width * (0.22 + random() * 0.34)];
    return `<ellipse cx="${round(x)}" cy="${round(y + (random() - 0.6) * thick * 1.6)}" rx="${round(reach)}" ry="${round(thick * (0.4 + random() * 0.7))}" fill="url(#mist)" opacity="${round(0.4 + random() * 0.4)}"/>`;
  });
  return shreds.join('');
}

/** Light that falls aslant through the mist, from the side where the sun stands or would stand. */
function shafts(width: number, height: number, { mist, light }: Setting, isRight: boolean): string {
  const way = isRight ? -1 : 1;
  const beams = [0.02, 0.2, 0.3, 0.52].flatMap((from, index) => {
    const x = width * (isRight ? 1.1 - from : from - 0.1);
    const [wide, lean, far] = [
      width * (index % 2 ? 0.045 : 0.085),
      width * 0.5 * way,
      height * (0.8 - index * 0.1),
    ];
    // A narrower one within makes its edges soft.
    return [1, 0.6].map(
      (share) =>
        `M${round(x - wide * share)} 0H${round(x + wide * share)}L${round(x + lean + wide * share * 1.7)} ${round(far)}H${round(x + lean - wide * share * 1.7)}Z`,
    );
  });
  const shine = light ?? mix(mist, '#fff3cf', 0.5);
  return `<linearGradient id="shaft" x2="0" y2="1"><stop stop-color="${shine}" stop-opacity=".13"/><stop offset="1" stop-color="${shine}" stop-opacity="0"/></linearGradient>${beams.map((beam) => `<path d="${beam}" fill="url(#shaft)"/>`).join('')}`;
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

/** The light behind clouds; the moon or the sun and a few birds where the land has one. */
function heavens(
  width: number,
  height: number,
  { light, ridges, mist }: Setting,
  random: Random,
  isRight: boolean,
  isEndless: boolean,
): string {
  const radius = Math.min(width, height) * 0.075;
  // At the left of a banner lies its title.
  const [x, y] = [width * (isRight ? 0.75 : 0.26), height * 0.2];
  const veils = Array.from({ length: isEndless ? 0 : 7 }, () => {
    const reach = width * (0.2 + random() * 0.4);
    return `<ellipse cx="${round(random() * width)}" cy="${round(height * (0.04 + random() * 0.3))}" rx="${round(reach)}" ry="${round(height * (0.008 + random() * 0.022))}" fill="url(#mist)" opacity="${round(0.1 + random() * 0.3)}"/>`;
  });
  const shine = isEndless
    ? ''
    : `<radialGradient id="shine"><stop stop-color="${mix(mist, '#fff0c8', 0.6)}" stop-opacity=".6"/><stop offset="1" stop-color="${mist}" stop-opacity="0"/></radialGradient><ellipse cx="${x}" cy="${y}" rx="${round(Math.max(width, height) * 0.55)}" ry="${round(height * 0.3)}" fill="url(#shine)"/>`;
  if (!light) return shine + veils.join('');
  const birds = Array.from({ length: 3 + Math.floor(random() * 3) }, () => {
    const [x, y] = [round(width * (0.15 + random() * 0.7)), round(height * (0.12 + random() * 0.2))];
    const size = radius * (0.12 + random() * 0.12);
    return `M${x - size} ${y - size * 0.5}Q${x - size * 0.3} ${y - size * 0.4} ${x} ${y}Q${x + size * 0.3} ${y - size * 0.4} ${x + size} ${y - size * 0.5}`;
  });
  return `${shine}<circle cx="${x}" cy="${y}" r="${radius * 2.8}" fill="url(#glow)"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${light}"/>${veils.join('')}<path d="${birds.join('')}" fill="none" stroke="${ridges[2]}" stroke-width="${radius * 0.025 + 0.5}" stroke-linecap="round" opacity=".7"/>`;
}

function scenery(width: number, tall: number, { scenery }: Setting, random: Random) {
  const count = scenery.length ? Math.min(5, Math.ceil(width / tall / 1.5)) : 0;
  return Array.from({ length: count }, (_, index): [icon: string, x: number, size: number] => [
    pick(random, scenery),
    ((index + 0.15 + random() * 0.7) / count) * width,
    tall * (0.7 + random() * 0.5),
  ]);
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
