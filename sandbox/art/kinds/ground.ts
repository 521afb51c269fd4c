import type { Sketch } from '../Kind';
import { wishOf } from '../look';
import { round, turn } from '../measures';
import { painted } from '../painted/painted';
import { mix, palette, type ToneName } from '../palette';
import { footShadow, silhouette } from '../pictogram';
import { pick, type Random } from '../random';
import { type Setting, settingOf } from '../settings';

/** Land seen from above, of any size: glades on low steps, trodden ways, water, and what grows or lies there. */

export const tuft = (x: number, y: number) =>
  `M${round(x)} ${round(y)}q-1-5-6-7M${round(x)} ${round(y)}v-10M${round(x)} ${round(y)}q1-5 6-7`;
export const marks = (lines: string[], colour: string) =>
  `<path d="${lines.join('')}" fill="none" stroke="${colour}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Buildings would be taken for places to enter, if they stood out. */
const isBuilt = (icon: string) => /hall|pagoda|tent|post/.test(icon);

const isTree = (icon: string) => /tree|oak|beech|bamboo/.test(icon);

/** People on a map are some 90 points high: houses tower over them, and trees are no smaller. */
const sizeOfThing = (thing: string, share: number) => {
  const least = isBuilt(thing) ? 130 : isTree(thing) ? 96 : 60;
  return round(least + share * 40);
};

/** A rim that swings around a point, as that of a glade or a lake does. */
function rim(random: Random, x: number, y: number, reach: number, flatness: number): string {
  const count = 9;
  const points = Array.from({ length: count }, (_, index) => {
    const [angle, far] = [(index / count) * turn, reach * (0.74 + random() * 0.26)];
    return [x + Math.cos(angle) * far, y + Math.sin(angle) * far * flatness] as const;
  });
  const between = (index: number) => {
    const [one, other] = [points[index % count]!, points[(index + 1) % count]!];
    return `${round((one[0] + other[0]) / 2)} ${round((one[1] + other[1]) / 2)}`;
  };
  const curves = points.map(([px, py], index) => `Q${round(px)} ${round(py)} ${between(index)}`);
  return `M${between(count - 1)}${curves.join('')}Z`;
}

/** Lower than this, a ground is a strip along something else. */
const STRIP = 240;

const ROCK = 'stone-pile';
/** A rock of the land's own stone, 100 wide and standing on 0. */
export const rock = ([light, middle, dark]: Setting['ridges'], base: string) => {
  const [lit, side, foot] = [mix(light, base, 0.2), mix(middle, base, 0.3), mix(dark, base, 0.3)];
  return `<path d="M-46 2L-38 -30L-16 -54L10 -60L32 -36L46 -8L42 4Z" fill="${side}"/><path d="M-38 -30L-16 -54L10 -60L4 -34L-20 -22Z" fill="${lit}"/><path d="M-46 2L-38 -30L-20 -22L-14 3Z" fill="${mix(side, lit, 0.4)}"/><path d="M10 -60L32 -36L46 -8L42 4L18 4L4 -34Z" fill="${foot}"/><path d="M-38 -30L-16 -54L10 -60" fill="none" stroke="#fff" stroke-width="3" opacity=".4"/>`;
};

/** What grows there, each in its colour; rocks lie everywhere. */
function growthOf({
  scenery,
  growth = scenery,
  sights,
}: Setting): { icon: string; tone?: ToneName | undefined }[] {
  const near = wishOf(sights[1]);
  const own = growth.length || !near.icon ? growth : [near.icon];
  return [...new Set([...own, ROCK])].map((icon) => ({
    icon,
    tone: icon === near.icon ? near.tone : undefined,
  }));
}

export function ground(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const setting = settingOf(sketch);
  const { ground: colours, ridges, pools } = setting;
  const [base, detail] = colours;
  const within = (length: number, margin: number) =>
    round(margin + random() * Math.max(0, length - 2 * margin));
  /** Nothing reaches over the edge, where another picture may go on. */
  const scattered = <T>(room: number, draw: (x: number, y: number) => T, margin = 12) =>
    Array.from({ length: Math.min(200, Math.ceil((width * height) / room ** 2)) }, () =>
      draw(within(width, margin), within(height, margin)),
    );
  const blots = scattered(330, () => {
    const reach = Math.min(round(110 + random() * 150), width / 2, height);
    return rim(random, within(width, reach), within(height, reach * 0.62 + 10), reach, 0.62);
  });
  // What is higher is one land, however many glades it is made of: its step shows only at its rim.
  const higher = blots.filter((_, index) => index % 5 < 3).join('');
  const hollows = blots.filter((_, index) => index % 5 > 2).map((shape) => `<path d="${shape}"/>`);
  const glades = `<g fill="${detail}" opacity=".24">${hollows.join('')}</g><path d="${higher}" transform="translate(0 10)" fill="${mix(detail, ridges[1], 0.25)}" opacity=".7"/><path d="${higher}" fill="none" stroke="${mix(base, palette.white, 0.4)}" stroke-width="5"/><path d="${higher}" fill="${mix(base, palette.white, 0.14)}"/>`;
  // In a narrow strip they have no room to wind.
  const trails =
    height < STRIP
      ? []
      : scattered(
          1300,
          (x, y) => {
            const stops = Array.from({ length: 3 }, () => `${within(width, 60)} ${within(height, 60)}`);
            return `M${x} ${y}C${stops.join(' ')}`;
          },
          60,
        );
  const stones = (wide: number, colour: string, look = '') =>
    `<path d="${trails.join('')}" fill="none" stroke="${colour}" stroke-width="${wide}" stroke-linecap="round" stroke-dasharray="5 39" ${look}/>`;
  const slab = mix(mix(base, '#d8c294', 0.3), palette.white, 0.12);
  const ways = trails.length
    ? `${stones(31, mix(detail, palette.ink, 0.3), 'transform="translate(0 4)" opacity=".4"')}${stones(29, slab)}`
    : '';
  /** Nothing stands or lies on another. Only pools lie flat. */
  const taken: { x: number; y: number; reach: number }[] = [];
  const isFree = (x: number, y: number, reach: number, flatness = 1) =>
    !taken.some((other) => Math.hypot(other.x - x, (other.y - y) * flatness) < other.reach + reach);
  const water = pools
    ? scattered(430, () => {
        const reach = round(70 + random() * 90);
        const [x, y] = [within(width, reach), within(height, reach / 2 + 8)];
        if (!isFree(x, y, reach, 1.6)) return '';
        taken.push({ x, y, reach });
        const shape = rim(random, x, y, reach, 0.5);
        const deep = `translate(${x} ${y + 4}) scale(.8) translate(${-x} ${-y})`;
        const ripple = (way: number) =>
          `M${round(x - reach * 0.4 + way * 14)} ${y + way * 12}q${round(reach / 5)}-7 ${round(reach * 0.4)} 0t${round(reach * 0.36)} 0`;
        return `<path d="${shape}" fill="${mix(detail, palette.ink, 0.3)}" transform="translate(0 -5)"/><path d="${shape}" fill="${mix(pools, palette.white, 0.28)}"/><path d="${shape}" transform="${deep}" fill="${pools}"/><path d="${ripple(-1)}${ripple(1)}" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="3" stroke-linecap="round"/>`;
      })
    : [];
  const pebbles = scattered(150, (x, y) => {
    const reach = round(5 + random() * 8);
    return `<ellipse cx="${x}" cy="${y + reach * 0.4}" rx="${reach * 1.2}" ry="${reach * 0.5}" fill="${palette.ink}" opacity=".2"/><ellipse cx="${x}" cy="${y}" rx="${reach}" ry="${reach * 0.66}" fill="${mix(ridges[0], base, 0.35)}"/><ellipse cx="${x - reach * 0.25}" cy="${y - reach * 0.2}" rx="${reach * 0.5}" ry="${reach * 0.26}" fill="#fff" opacity=".35"/>`;
  });
  // Trees and buildings are as high as a narrow strip itself.
  const growth = growthOf(setting).filter(({ icon }) => height >= STRIP || !(isTree(icon) || isBuilt(icon)));
  const drawn = growth.map(({ icon, tone }, index) => {
    const shape =
      icon === ROCK
        ? rock(ridges, base)
        : (painted(icon, 0, 0, 100, 100, tone) ?? silhouette(icon, 0, -50, 100, mix(detail, ridges[2], 0.3)));
    return `<g id="growth${index}" ${isBuilt(icon) ? 'opacity=".5"' : ''}>${footShadow(0, 0, 84)}${shape}</g>`;
  });
  const things = scattered(
    175,
    (left, top) => {
      const kind = pick(random, growth);
      const size = sizeOfThing(kind.icon, random());
      const reach = Math.max(48, size / 2);
      const inside = (at: number, length: number) => Math.max(reach, Math.min(at, length - reach));
      const [x, y] = [inside(left, width), inside(top, height)];
      if (!isFree(x, y, reach)) return { y, drawing: '' };
      taken.push({ x, y, reach });
      const drawing = `<use href="#growth${growth.indexOf(kind)}" transform="translate(${round(x)} ${round(y + size / 2)}) scale(${size / 100})"/>`;
      return { y, drawing };
    },
    48,
  );
  // The nearer stands before the farther, and all of it is fainter than what one can go to.
  const standing = things.toSorted((one, other) => one.y - other.y).map(({ drawing }) => drawing);
  return `<defs>${drawn.join('')}</defs><rect width="${width}" height="${height}" fill="${base}"/>${glades}${ways}${water.join('')}${marks(scattered(100, tuft), detail)}${pebbles.join('')}<g opacity=".72">${standing.join('')}</g>`;
}
