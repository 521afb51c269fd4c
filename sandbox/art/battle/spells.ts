import { hues } from '../palette';
import type { Random } from '../random';
import type { LightClip, LightClips } from './LightClip';
import {
  bolt,
  column,
  cut,
  eased,
  FLAT,
  flare,
  glow,
  layer,
  motes,
  moved,
  part,
  rim,
  shock,
  spray,
} from './light';
import { flyingSword } from './missiles';

/**
 * What comes over somebody when something has flown to him, before it hurts him. It plays at his feet; he reaches up to
 * about -200.
 */

/** The moment in which the hurt shows, 300 ms after the start. */
const HIT = 0.36;

const follow = (draw: LightClip['draw'], top = 320, wide = 150): LightClip => ({
  reach: [-wide, -top, wide, 70],
  frames: 17,
  frameRate: 20,
  detail: 0.5,
  draw,
});

/** The finger's force bores through him. */
function bore(at: number, random: Random): string {
  const rings = [0, 1, 2].map((index) => {
    const since = part(at, index * 0.1, index * 0.1 + 0.4);
    return `<g transform="translate(${24 - index * 24} 0) scale(.42 1)">${rim('mint', 74 * (1 - since) + 16, 6, flare(since, 0, 0.3, 1) * 1.4)}</g>`;
  });
  return moved(
    0,
    -100,
    glow('jade', 90, flare(at, 0, 0.3, 0.9)) +
      rings.join('') +
      spray(part(at, 0.3, 1), random, { tone: 'mint', count: 10, reach: 130, long: 40 }),
  );
}

/** Spikes of ice that grow out of the ground; `grown` runs from 0 to 1. */
export function spikes(grown: number, random: Random): string {
  const [light, colour, deep] = hues.cyan;
  return [-78, 74, -44, 46, -14, 16]
    .map((x, index) => {
      const share = eased(part(grown, index * 0.1, 0.5 + index * 0.1));
      const [tall, wide] = [Math.round((150 - Math.abs(x) + 70 * random()) * share), 17 + 2 * index];
      const foot = Math.round(14 - Math.abs(x) * 0.16);
      const tip = `${Math.round(x * 0.75)} ${-tall}L0 5Z`;
      return share > 0
        ? `<g transform="translate(${x} ${foot})" stroke="${deep}" stroke-width="1.5" stroke-opacity=".5"><path d="M${-wide} 0L${tip}" fill="${light}"/><path d="M${wide} 0L${tip}" fill="${colour}"/></g>`
        : '';
    })
    .join('');
}

/** Ice grows around him until it breaks. */
function icicles(at: number, random: Random): string {
  const gone = part(at, HIT, HIT + 0.14);
  const rime = glow('cyan', 135 * eased(part(at, 0, 0.3)), 0.9 * (1 - part(at, 0.5, 1)), [0, 0], FLAT);
  const ice = layer(0.88 * (1 - gone), spikes(part(at, 0, 0.34), random));
  return rime + ice + layer(1 - part(at, 0.6, 1), motes(at, random, 'cyan', 8, [200, 170]));
}

/** Lightning strikes where the sword has gone in. */
function thunderbolt(at: number, random: Random): string {
  const frame = Math.floor(at * 17);
  // It is another one in each frame, and there is none in some.
  for (let skipped = 0; skipped < frame * 3; skipped++) random();
  const strikes = at > 0.08 && at < 0.62 && frame % 5 !== 4;
  const drawn = strikes
    ? bolt(random, 'purple', [30, -430], [0, 0], 9) +
      (frame % 2 ? bolt(random, 'blue', [-60, -430], [-6, 0], 5) : '')
    : '';
  const ground = glow('purple', 130, flare(at, 0, 0.3, 0.9) * 1.3, [0, 0], FLAT);
  return (
    ground +
    layer(1.3 - at, drawn) +
    shock('purple', 150 * eased(part(at, 0.2, 0.8)), 1 - part(at, 0.35, 0.8), FLAT)
  );
}

/** Swords come down from all sides and meet in him. */
function swordRain(at: number, random: Random): string {
  const swords = Array.from({ length: 9 }, (_, index) => {
    const side = (index - 4) / 4;
    const start = 0.03 * ((index * 4) % 9);
    const down = part(at, start, start + 0.17) ** 1.6;
    const gone = part(at, 0.5 + start, 0.8 + start * 0.6);
    const [x, y] = [side * (60 + 150 * (1 - down)), -70 - 250 * (1 - down) + 46 * (1 - side * side)];
    const angle = 90 + side * 32;
    const trail = down < 1 ? 1 : 1 - part(at, start + 0.17, start + 0.32);
    return layer(
      part(at, start, start + 0.05) * (1 - gone),
      `<g transform="translate(${Math.round(x)} ${Math.round(y)}) rotate(${Math.round(angle)})">${flyingSword('gold', 118, trail)}</g>`,
    );
  });
  return (
    glow('gold', 125, flare(at, 0.1, 0.4, 1), [0, 0], FLAT) +
    swords.join('') +
    spray(part(at, HIT, 1), random, { tone: 'gold', count: 12, reach: 150, long: 34 })
  );
}

/** A dragon of light winds around him and rises. */
function coils(at: number, random: Random): string {
  const turns = Array.from({ length: 5 }, (_, index) => {
    const one = { tone: index % 2 ? 'cyan' : 'blue', radius: 96 - index * 6, width: 34, flat: 0.3 } as const;
    return moved(
      0,
      -10 - index * 46,
      cut(part(at, index * 0.08, 0.55 + index * 0.08), { ...one, from: index * 50, to: index * 50 + 340 }),
    );
  });
  return (
    glow('blue', 120, flare(at, 0, 0.3, 0.9), [0, 0], FLAT) +
    turns.join('') +
    layer(1 - at, motes(at, random, 'cyan', 9, [200, 260]))
  );
}

/** A star opens where the dart has struck. */
function starlight(at: number, random: Random): string {
  const [grown, gone] = [eased(part(at, 0, 0.34)), part(at, HIT, 0.7)];
  const ray = (angle: number, long: number, width: number) =>
    `<path transform="rotate(${angle})" d="M${-long} 0Q0 ${-width} ${long} 0Q0 ${width} ${-long} 0Z" fill="#fff"/>`;
  const rays =
    ray(0, 120 * grown, 13) + ray(90, 120 * grown, 13) + ray(45, 66 * grown, 8) + ray(-45, 66 * grown, 8);
  return moved(
    0,
    -100,
    glow('blue', 105, grown * (1 - gone)) +
      layer(1 - gone, rays) +
      spray(part(at, 0.1, 0.9), random, { tone: 'cyan', count: 9, reach: 110, long: 20 }),
  );
}

/** The light of a treasure lies down on him like a seal. */
function pressure(at: number): string {
  const [down, gone] = [part(at, 0, HIT) ** 1.5, part(at, HIT + 0.05, 0.8)];
  const rings = [0, 1, 2].map((index) =>
    moved(0, -250 + 245 * down - index * 34 * (1 - down), rim('gold', 108 - index * 26, 7, 1, FLAT)),
  );
  return (
    layer(part(at, 0, 0.1) * (1 - gone), column('gold', 84, 330, 0.8) + rings.join('')) +
    glow('gold', 130, flare(at, 0.15, HIT, 0.9), [0, 0], FLAT)
  );
}

export const spells = {
  bore: follow(bore, 250),
  icicles: follow(icicles, 260),
  thunderbolt: follow(thunderbolt, 440),
  'sword-rain': follow(swordRain, 400, 200),
  coils: follow(coils, 290),
  starlight: follow(starlight, 240),
  pressure: follow(pressure, 340),
} as const satisfies LightClips;
