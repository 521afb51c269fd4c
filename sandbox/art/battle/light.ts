import { round } from '../measures';
import { hues, type ToneName } from '../palette';
import type { Random } from '../random';

/** What the light of fights is made of. It shines around 0, where a blow lands or somebody stands. */

/** How much of the time between two moments has passed. */
export const part = (at: number, from: number, to: number): number =>
  Math.min(1, Math.max(0, (at - from) / (to - from)));

/** Fast at first, then slower. */
export const eased = (share: number): number => 1 - (1 - share) ** 3;

/** Comes up until its peak, and goes until the end. */
export const flare = (at: number, from: number, peak: number, to: number): number =>
  part(at, from, peak) * (1 - part(at, peak, to));

/** How flat a circle looks that lies on the ground. */
export const FLAT = 0.34;

const radians = Math.PI / 180;
/** The point at an angle, which is 0 to the right and 90 below. */
export const polar = (angle: number, radius: number, flat = 1) =>
  [round(Math.cos(angle * radians) * radius), round(Math.sin(angle * radians) * radius * flat)] as const;

/** Opacities need two digits: with one, fading would go in steps. */
export const faint = (value: number): number => Math.round(Math.min(1, value) * 100) / 100;

export const layer = (opacity: number, drawing: string): string =>
  opacity < 0.02 ? '' : `<g opacity="${faint(opacity)}">${drawing}</g>`;

export const moved = (x: number, y: number, drawing: string): string =>
  `<g transform="translate(${round(x)} ${round(y)})">${drawing}</g>`;

export function glow(tone: ToneName, radius: number, opacity: number, [x, y] = [0, 0], flat = 1): string {
  if (opacity < 0.02 || radius < 1) return '';
  return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(radius)}" ry="${round(radius * flat)}" fill="url(#light-${tone})" opacity="${faint(opacity)}"/>`;
}

/** Light that stands upright on 0, and is lost in the air above. */
export const column = (tone: ToneName, width: number, height: number, opacity: number): string =>
  glow(tone, width, opacity, [0, -height * 0.42], (height * 0.58) / Math.max(1, width));

/** A shock that spreads, white at its front; a flat one runs over the ground. */
export function shock(tone: ToneName, radius: number, opacity: number, flat = 1, y = 0): string {
  if (opacity < 0.02 || radius < 1) return '';
  return `<ellipse cy="${round(y)}" rx="${round(radius)}" ry="${round(radius * flat)}" fill="url(#shock-${tone})" opacity="${faint(opacity)}"/>`;
}

/** A thin line of light around 0. */
export function rim(tone: ToneName, radius: number, width: number, opacity: number, flat = 1): string {
  if (opacity < 0.02) return '';
  const [light, colour] = hues[tone];
  const line = (stroke: string, thick: number, strength: number) =>
    `<ellipse rx="${round(radius)}" ry="${round(radius * flat)}" fill="none" stroke="${stroke}" stroke-width="${round(thick)}" opacity="${faint(strength)}"/>`;
  return line(colour, width * 3, opacity * 0.3) + line(light, width, opacity);
}

/** A splinter of light that points away from 0. */
export function needle(angle: number, from: number, length: number, width: number, fill: string): string {
  const half = round(width / 2);
  return `<path transform="rotate(${round(angle)}) translate(${round(from)} 0)" d="M0 0L${round(length * 0.7)} ${-half}L${round(length)} 0L${round(length * 0.7)} ${half}Z" fill="${fill}"/>`;
}

interface Spray {
  tone: ToneName;
  count: number;
  /** How far they fly, and how long they are at the start. */
  reach: number;
  long: number;
  wide?: number;
  /** Where to, and how far they spread to its sides; all around unless told. */
  angle?: number;
  spread?: number;
}

/** Splinters that fly apart and burn out. */
export function spray(since: number, random: Random, { tone, count, reach, long, ...more }: Spray): string {
  const { wide = 7, angle = 0, spread = 180 } = more;
  const [light, colour] = hues[tone];
  const splinters = Array.from({ length: count }, (_, index) => {
    const way = angle - spread + (2 * spread * (index + random())) / count;
    const far = reach * (0.45 + 0.55 * random());
    const from = far * eased(since);
    const size = long * (1 - since) * (0.6 + 0.4 * random());
    return needle(way, from - size / 2, size, wide * (1 - since * 0.6), index % 3 ? light : colour);
  });
  return since <= 0 || since >= 1 ? '' : layer(2.4 * (1 - since), splinters.join(''));
}

/** Sparks that float up from the ground, or hang in the air where they have no `rise`. */
export function motes(
  at: number,
  random: Random,
  tone: ToneName,
  count: number,
  [width, height]: readonly [number, number],
  draw = (size: number, colour: string) =>
    `<path d="M0 ${-size}L${size * 0.28} 0L0 ${size}L${-size * 0.28} 0ZM${-size} 0L0 ${-size * 0.28}L${size} 0L0 ${size * 0.28}Z" fill="${colour}"/>`,
): string {
  const [light, colour] = hues[tone];
  return Array.from({ length: count }, (_, index) => {
    const [x, delay, size] = [(random() - 0.5) * width, random(), round(4 + random() * 6)];
    const phase = (at + delay) % 1;
    const mote = draw(size, index % 2 ? light : colour);
    return layer(
      Math.sin(phase * Math.PI),
      moved(x + 6 * Math.sin(phase * 6 + delay * 9), -phase * height, mote),
    );
  }).join('');
}

/** The light that a blade leaves on its way around 0: slender at its tail, and widest shortly before its head. */
function crescent(radius: number, tail: number, head: number, width: number, fill: string, flat: number) {
  const steps = 14;
  const outer = Array.from({ length: steps + 1 }, (_, step) =>
    polar(tail + ((head - tail) * step) / steps, radius, flat).join(' '),
  );
  const inner = outer.map((_, step) => {
    const share = step / steps;
    const thick = width * Math.sin(Math.PI * share ** 1.7);
    return polar(tail + (head - tail) * share, radius - thick, flat).join(' ');
  });
  return `<path d="M${outer.join('L')}L${inner.reverse().join('L')}Z" fill="${fill}"/>`;
}

interface Cut {
  tone: ToneName;
  radius: number;
  width: number;
  /** The angles between which the blade goes. */
  from: number;
  to: number;
  /** How flat the circle is on which it goes. */
  flat?: number;
}

/** A blade's way: its head runs ahead, its tail catches up, and what is left fades. */
export function cut(since: number, { tone, radius, width, from, to, flat = 1 }: Cut): string {
  if (since <= 0 || since >= 1) return '';
  const [light, colour] = hues[tone];
  const head = from + (to - from) * eased(part(since, 0, 0.45));
  const tail = from + (to - from) * 0.8 * part(since, 0.25, 1) ** 1.4;
  const thin = 1 - 0.7 * part(since, 0.45, 1);
  const trace = (grown: number, thick: number, fill: string, opacity: number) =>
    layer(
      opacity * (1 - part(since, 0.6, 1)),
      crescent(radius + grown, tail, head, (width * thick + grown * 1.6) * thin, fill, flat),
    );
  return (
    trace(9, 1.15, colour, 0.28) +
    trace(4, 1, colour, 0.55) +
    trace(0, 0.85, light, 0.85) +
    trace(-2, 0.42, '#fff', 1)
  );
}

/** A bolt from one point to another, which branches. */
export function bolt(
  random: Random,
  tone: ToneName,
  [x, y]: readonly [number, number],
  [toX, toY]: readonly [number, number],
  width: number,
): string {
  const knees = Array.from({ length: 8 }, (_, index) => {
    const share = index / 7;
    const sway = index % 7 ? (random() - 0.5) * Math.hypot(toX - x, toY - y) * 0.17 : 0;
    return [round(x + (toX - x) * share + sway), round(y + (toY - y) * share + sway * 0.2)] as const;
  });
  const branches = [3, 5].map((knee) => {
    const [fromX, fromY] = knees[knee]!;
    const way = random() < 0.5 ? -1 : 1;
    const reach = Math.hypot(toX - x, toY - y) * 0.13;
    return `M${fromX} ${fromY}l${round(way * reach)} ${round(reach * 0.5)}l${round(way * reach * 0.3)} ${round(reach)}`;
  });
  const [light, colour] = hues[tone];
  const line = (stroke: string, thick: number, opacity: number) =>
    `<path d="M${knees.map((knee) => knee.join(' ')).join('L')}${thick < 2 ? branches.join('') : ''}" fill="none" stroke="${stroke}" stroke-width="${round(width * thick)}" stroke-linejoin="round" stroke-linecap="round" opacity="${opacity}"/>`;
  return line(colour, 4.6, 0.18) + line(colour, 2.4, 0.4) + line(light, 1.3, 0.9) + line('#fff', 0.7, 1);
}

/** Cracks that run over the ground from 0, and glow from below. */
export function cracks(
  grown: number,
  random: Random,
  tone: ToneName,
  reach: number,
  opacity: number,
): string {
  if (grown <= 0 || opacity < 0.02) return '';
  const lines = Array.from({ length: 9 }, (_, index) => {
    const angle = index * 40 + random() * 26;
    const far = reach * (0.55 + 0.45 * random()) * grown;
    const knees = [0.12, 0.4, 0.7, 1].map((share, knee) => {
      const way = angle + (random() - 0.5) * (knee === 3 ? 10 : 30);
      return { way, far: far * share, half: 7 * (1 - share) };
    });
    const edge = (side: number) =>
      knees.map(({ way, far, half }) => {
        const [x, y] = polar(way, far, FLAT);
        return `${x} ${round(y + side * half)}`;
      });
    return `M${edge(-1).join('L')}L${edge(1).reverse().join('L')}Z`;
  });
  const [light, colour, deep] = hues[tone];
  const drawn = `d="${lines.join('')}" stroke-linejoin="round"`;
  return layer(
    opacity,
    `${glow(tone, reach * 0.5 * grown, 0.7, [0, 0], FLAT)}<path ${drawn} fill="${deep}" stroke="${deep}" stroke-width="6"/><path ${drawn} fill="${light}" stroke="${colour}" stroke-width="2"/>`,
  );
}

/** A tongue of fire that stands on 0. */
function tongue(height: number, width: number, lean: number, fill: string): string {
  const [w, h, l] = [width / 2, height, lean];
  const points = [
    [-w, -h * 0.06],
    [-w * 1.35, -h * 0.3, l * 0.1 - w * 0.9, -h * 0.46, l * 0.5 - w * 0.35, -h * 0.66],
    [l * 0.7 - w * 0.05, -h * 0.8, l * 0.6, -h * 0.9, l * 1.5, -h],
    [l * 1.2 + w * 0.4, -h * 0.8, l * 0.4 + w * 0.9, -h * 0.62, w * 0.95, -h * 0.36],
    [w * 1.3, -h * 0.2, w * 1.1, -h * 0.08, w * 0.8, 0],
    [w * 0.3, h * 0.07, -w * 0.6, h * 0.07, -w, -h * 0.06],
  ].map((numbers) => numbers.map(round).join(' '));
  return `<path d="M${points.join('C')}Z" fill="${fill}"/>`;
}

/** The colours of a fire from its edge to its heart. */
export type Fire = readonly [edge: string, body: string, heart: string];
export const redFire: Fire = [hues.red[1], hues.orange[1], hues.gold[0]];
export const darkFire: Fire = ['#5a2a9c', hues.purple[1], hues.pink[0]];

/** Flames side by side, which flicker. */
export function blaze(
  at: number,
  random: Random,
  [edge, body, heart]: Fire,
  count: number,
  width: number,
  height: number,
): string {
  const flames = Array.from({ length: count }, (_, index) => {
    const place = count > 1 ? (index / (count - 1)) * 2 - 1 : 0;
    const [phase, size] = [random(), (1 - 0.45 * place * place) * (0.8 + 0.2 * random())];
    const flicker = Math.sin((at * 3 + phase) * 2 * Math.PI);
    const tall = height * size * (1 + 0.12 * flicker);
    return { x: (place * width) / 2, tall, wide: (width / count) * 1.9, lean: 14 * flicker };
  });
  const coat = (colour: string, tall: number, wide: number) => {
    const id = `fire-${colour.slice(1)}`;
    const drawn = flames.map((one) =>
      moved(one.x * wide, 0, tongue(one.tall * tall, one.wide * wide, one.lean, `url(#${id})`)),
    );
    // Its tips and its foot are lost in the air.
    return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity="0"/><stop offset=".4" stop-color="${colour}" stop-opacity=".85"/><stop offset=".62" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>${drawn.join('')}`;
  };
  return coat(edge, 1.12, 1.1) + coat(body, 0.84, 0.84) + coat(heart, 0.54, 0.56);
}

/** Dust or fog that rolls away. */
export function puffs(
  since: number,
  random: Random,
  tone: ToneName,
  count: number,
  reach: number,
  size: number,
  flat = 0.4,
): string {
  if (since <= 0 || since >= 1) return '';
  const lumps = Array.from({ length: count }, (_, index) => {
    const [x, y] = polar((index * 360) / count + random() * 30, reach * eased(since), flat);
    const radius = size * (0.7 + 0.6 * random()) * (0.5 + 0.7 * eased(since));
    return `<circle cx="${x}" cy="${round(y - since * size * 0.5)}" r="${round(radius)}" fill="url(#fog-${tone})"/>`;
  });
  return layer(1.3 * (1 - since), lumps.join(''));
}

/** A ball of fire that swells and tears apart from within. */
export function explosion(
  since: number,
  random: Random,
  [outer, inner]: readonly [ToneName, ToneName],
  size: number,
) {
  if (since <= 0 || since >= 1) return '';
  const grown = eased(since);
  const balls = (tone: ToneName, count: number, reach: number, radius: number) =>
    Array.from({ length: count }, (_, index) => {
      const [x, y] = polar(
        (360 * index) / count + 50 * random(),
        size * reach * grown * (0.7 + 0.3 * random()),
      );
      const large = size * radius * (0.75 + 0.25 * random()) * (0.55 + 0.45 * grown) * (1 - 0.35 * since);
      return `<circle cx="${x}" cy="${round(y - since * size * 0.25)}" r="${round(large)}" fill="url(#light-${tone})"/>`;
    }).join('');
  return (
    layer(1.6 * (1 - since), balls(outer, 9, 0.5, 0.68)) +
    layer(1.5 * (1 - 1.3 * since), balls(inner, 6, 0.26, 0.6))
  );
}
