/*
 * Draws, as strings of SVG, the short clips of light that play on somebody who is hit: sword
 * sweeps, claw marks, a seal, bursts of an element and a critical blow. Each is a function of the
 * moment `at` and a source of random numbers, which `strike` wraps with its square bounds and
 * frame count. Elements go through `burst`, which lays a flash and a shock under the splinters it
 * is given. No state is kept between frames, so a piece holds its course only if each frame takes
 * the same random numbers in the same order.
 */
import { hues, type ToneName } from '../palette';
import type { Random } from '../random';
import type { LightClip, LightClips } from './LightClip';
import {
  cut,
  eased,
  explosion,
  flare,
  glow,
  layer,
  moved,
  needle,
  part,
  polar,
  puffs,
  rim,
  shock,
  spray,
} from './light';

/**
 * What shows on somebody who is struck, around the middle of his body. The blow comes from the right; on the other half
 * of the field the clip is mirrored.
 */

const strike = (draw: LightClip['draw'], reach = 150, frames = 12): LightClip => ({
  reach: [-reach, -reach, reach, reach],
  frames,
  frameRate: 24,
  detail: 0.65,
  draw,
});

/** The flash with which every blow lands. */
const flash = (at: number, tone: ToneName, size: number): string =>
  glow(tone, size * (0.6 + 0.5 * eased(part(at, 0, 0.4))), flare(at, -0.1, 0.08, 0.5));

/** The way on which a blow throws what it breaks. */
const AWAY = { angle: 180, spread: 80 };

/** One sweep of a sword, from above down through him. */
function swordCut(at: number, random: Random): string {
  const sweep = cut(part(at, 0, 0.85), {
    tone: 'gold',
    radius: 112,
    width: 46,
    from: 296,
    to: 96,
    flat: 0.94,
  });
  return (
    flash(at, 'gold', 70) +
    `<g transform="rotate(-14) translate(34 0)">${sweep}</g>` +
    spray(part(at, 0.12, 0.95), random, { tone: 'gold', count: 9, reach: 120, long: 46, ...AWAY })
  );
}

/** Two sweeps that cross, and a third that closes the dance. */
function swordDance(at: number, random: Random): string {
  const one = { tone: 'cyan', radius: 122, width: 42, flat: 0.5 } as const;
  // The sweeps overlap rather than wait for each other: this one runs from 0 to 0.6, the next from
  // 0.14 to 0.76, the last from 0.26 to 0.92. The second has angles that grow, so it turns against
  // the other two.
  const down = cut(part(at, 0, 0.6), { ...one, from: 320, to: 110 });
  const up = cut(part(at, 0.14, 0.76), { ...one, from: 40, to: 240 });
  const across = cut(part(at, 0.26, 0.92), { ...one, radius: 134, width: 30, from: 380, to: 90, flat: 0.24 });
  return `${flash(at, 'cyan', 80)}<g transform="rotate(-38)">${down}</g><g transform="rotate(34)">${up}</g>${across}${spray(part(at, 0.2, 1), random, { tone: 'cyan', count: 14, reach: 130, long: 40 })}`;
}

/** Three rents that claws leave. */
function claws(at: number, random: Random): string {
  const rents = [-1, 0, 1].map((finger) => {
    const since = part(at, 0.05 * (finger + 1), 0.9);
    const [grown, gone] = [eased(part(since, 0, 0.35)), part(since, 0.4, 1)];
    const long = 190 - 26 * Math.abs(finger);
    // The left end stays and the tip runs out with `grown`: for the middle rent, 190 long, from
    // -95 at 0 to 95 at 1. Both control points are moved by the same 12, which bends the whole
    // rent.
    const rent = (width: number, fill: string) =>
      `<path d="M${-long / 2} 0Q0 ${-width - 12} ${long * (grown - 0.5)} 0Q0 ${width - 12} ${-long / 2} 0Z" fill="${fill}"/>`;
    const [light, colour, deep] = hues.red;
    const drawn = layer(0.5, rent(17, deep)) + rent(11 - 6 * gone, colour) + rent(5 - 4 * gone, light);
    return layer(grown * (1 - gone), moved(finger * 12, finger * 37, drawn));
  });
  return `${flash(at, 'red', 62)}<g transform="rotate(128)">${rents.join('')}</g>${spray(part(at, 0.15, 0.9), random, { tone: 'red', count: 7, reach: 110, long: 30, ...AWAY })}`;
}

/** A treasure presses down: a ring of light, and the seal that it leaves. */
function sealed(at: number, random: Random): string {
  const since = eased(part(at, 0, 0.8));
  const rays = Array.from({ length: 12 }, (_, index) =>
    needle(index * 30 + 8 * since, 34, 96 * since, 12, hues.gold[0]),
  );
  return `${flash(at, 'gold', 120)}${layer(0.7 * (1 - part(at, 0.2, 0.8)), rays.join(''))}${shock('gold', 155 * since, 1.1 - part(at, 0.1, 0.7))}${rim('gold', 84 * since, 4, 1 - part(at, 0.2, 0.75))}${spray(part(at, 0.05, 1), random, { tone: 'gold', count: 14, reach: 135, long: 36 })}`;
}

/** An element bursts on him: its own splinters, and a shock around them. */
const burst =
  (tone: ToneName, drawn: (at: number, random: Random) => string): LightClip['draw'] =>
  (at, random) => {
    // `drawn` comes last and so lies on top. The flash and the shock take no random numbers, so
    // the splinters get the sequence from its start.
    const since = eased(part(at, 0, 0.75));
    return `${flash(at, tone, 96)}${shock(tone, 140 * since, 1 - part(at, 0.05, 0.45))}${drawn(at, random)}`;
  };

/** Shards that fly apart, turn, and fall. */
const shards =
  (count: number, draw: (size: number) => string, fall = 60) =>
  (at: number, random: Random) => {
    // The fall grows with the square of `since`, as a weight drops: with 60, a piece has sunk 15
    // at half its time and 60 at the end. Leaves pass 20, stones 120.
    const since = part(at, 0.02, 1);
    // A piece takes four random numbers, for angle, distance, size and spin, in an order that
    // doesn't depend on `at`. One more call in between would shift the numbers of all that follow.
    const pieces = Array.from({ length: count }, (_, index) => {
      const [x, y] = polar((360 * index) / count + 40 * random(), (60 + 74 * random()) * eased(since));
      const [size, spin] = [16 + 20 * random(), 360 * random() + 220 * since];
      return `<g transform="translate(${x} ${Math.round(y + fall * since ** 2)}) rotate(${Math.round(spin)})">${draw(size * (1 - 0.4 * since))}</g>`;
    });
    // The factor stays above 1 until `since` is about 0.54, so the fading is kept for the second
    // half of the flight.
    return layer(2.2 * (1 - since), pieces.join(''));
  };

/**
 * One decimal keeps the paths short: 6.84 becomes 6.8.
 */
const num = (value: number) => Math.round(value * 10) / 10;

/** A splinter with a lit and a dark side. */
const crystal = (tone: ToneName) => (size: number) => {
  const [light, colour] = hues[tone];
  const [s, w] = [num(size), num(size * 0.34)];
  return `<path d="M0 ${-s}L${w} 0L0 ${s}Z" fill="${colour}"/><path d="M0 ${-s}L${-w} 0L0 ${s}Z" fill="${light}"/>`;
};

const stone = (size: number) => {
  const s = num(size * 0.62);
  return `<path d="M${-s} ${-s * 0.4}L${-s * 0.2} ${-s}L${s * 0.9} ${-s * 0.5}L${s} ${s * 0.6}L0 ${s}L${-s * 0.9} ${s * 0.5}Z" fill="${hues.bronze[1]}" stroke="${hues.bronze[2]}" stroke-width="2"/><path d="M${-s} ${-s * 0.4}L${-s * 0.2} ${-s}L${s * 0.9} ${-s * 0.5}L0 0Z" fill="${hues.bronze[0]}"/>`;
};

/**
 * A quadratic curve bulges half as far as its control point lies: at size 20 the leaf is 40 long
 * and 10 thick.
 */
const leaf = (size: number) =>
  `<path d="M${num(-size)} 0Q0 ${num(-size * 0.5)} ${num(size)} 0Q0 ${num(size * 0.5)} ${num(-size)} 0Z" fill="${hues.mint[0]}"/>`;

const drop = (tone: ToneName) => (size: number) => {
  const radius = num(size * 0.42);
  const [light, colour, deep] = hues[tone];
  return `<circle r="${radius}" fill="${colour}" stroke="${deep}" stroke-width="2"/><circle cx="${num(-radius * 0.3)}" cy="${num(-radius * 0.3)}" r="${num(radius * 0.35)}" fill="${light}"/>`;
};

const fireball = (outer: ToneName, inner: ToneName) => (at: number, random: Random) =>
  explosion(part(at, 0, 1), random, [outer, inner], 124) +
  spray(part(at, 0.08, 1), random, { tone: inner, count: 15, reach: 150, long: 30, wide: 9 });

const arcs = (at: number, random: Random) => {
  // Seven steps of 51 make 357, almost the whole circle. The added turn of 77 moves the jolts
  // elsewhere even when the random numbers are the same as before.
  const jolts = Array.from({ length: 7 }, (_, index) => {
    // They strike anew in every second frame.
    const angle = index * 51 + 90 * random() + 77 * Math.floor(at * 6);
    const reach = 90 + 50 * random();
    // The first knee lies at 0.2 of the reach, so the middle stays free. Each strays by up to 22
    // to either side, which makes the zigzag.
    const knees = [0.2, 0.36, 0.5, 0.66, 0.8, 1].map((far) =>
      polar(angle + (random() - 0.5) * 44, far * reach).join(' '),
    );
    return `M${knees.join('L')}`;
  });
  const [light, colour] = hues.purple;
  const line = (stroke: string, width: number) =>
    `<path d="${jolts.join('')}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linejoin="round"/>`;
  return layer(1 - part(at, 0.45, 0.9), layer(0.35, line(colour, 12)) + line(light, 4) + line('#fff', 1.6));
};

const gusts = (at: number, random: Random) =>
  [0, 1, 2]
    .map((index) => {
      // Each gust is 22 smaller than the one before and starts 0.08 later; the last runs from 0.16
      // to 0.96 and still ends within the clip.
      const one = { tone: 'mint', radius: 126 - index * 22, width: 24, flat: 0.34 } as const;
      const [from, start] = [index * 130, index * 0.08];
      return `<g transform="rotate(${index * 34 - 34})">${cut(part(at, start, 0.8 + start), { ...one, from, to: from + 300 })}</g>`;
    })
    .join('') + shards(8, leaf, 20)(at, random);

const rubble = (at: number, random: Random) =>
  moved(0, 60, puffs(part(at, 0, 1), random, 'amber', 9, 100, 56)) + shards(10, stone, 120)(at, random);

const venom = (at: number, random: Random) =>
  puffs(part(at, 0, 1), random, 'purple', 8, 70, 62, 0.8) + shards(12, drop('green'), 90)(at, random);

const splash = (at: number, random: Random) =>
  puffs(part(at, 0, 1), random, 'cyan', 8, 84, 48, 0.8) + shards(16, drop('blue'), 130)(at, random);

const stars = (at: number, random: Random) =>
  spray(part(at, 0, 0.9), random, { tone: 'blue', count: 8, reach: 150, long: 90, wide: 12 }) +
  spray(part(at, 0.1, 1), random, { tone: 'cyan', count: 14, reach: 120, long: 22, wide: 9 });

const qi = (at: number, random: Random) =>
  shock('mint', 84 * eased(part(at, 0.12, 0.8)), 1 - part(at, 0.3, 0.9)) +
  spray(part(at, 0, 0.9), random, { tone: 'mint', count: 12, reach: 150, long: 70, wide: 8, ...AWAY });

/** A blow that finds the weak spot: a white cross of light that is larger than any other, and red splinters around it. */
function critical(at: number, random: Random): string {
  const since = eased(part(at, 0, 0.55));
  const gone = part(at, 0.3, 0.9);
  const beam = (angle: number, long: number, width: number) =>
    `<path transform="rotate(${angle})" d="M${-long} 0Q0 ${-width} ${long} 0Q0 ${width} ${-long} 0Z" fill="#fff"/>`;
  // The beams stand 92 apart, nearly a right angle. The long one is there at once, at 117 of its
  // 195, while the short one grows from nothing.
  const cross = (width: number) =>
    beam(-34, 195 * (0.6 + 0.4 * since), width) + beam(58, 120 * since, width * 0.8);
  // The fire behind the cross is the same cross, recoloured by its fill. This needs `beam` to
  // write exactly `#fff`.
  const burn = (width: number) => cross(width).replaceAll('#fff', hues.orange[1]);
  // A splinter's slot is about 21 degrees wide and it strays by at most 0.7 of that, so it can't
  // pass its neighbour.
  const splinters = Array.from({ length: 17 }, (_, index) =>
    needle(
      (360 * (index + 0.7 * random())) / 17,
      24 + 84 * since * (0.5 + 0.5 * random()),
      84 * (0.5 + 0.5 * random()) * (1.2 - gone),
      15 * (1 - 0.6 * gone),
      index % 3 ? hues.red[1] : hues.gold[0],
    ),
  );
  return `${glow('red', 190, 0.9 * (1 - part(at, 0.1, 0.7)))}${shock('orange', 195 * since, 1 - part(at, 0.2, 0.7))}${layer(1.2 * (1 - gone), splinters.join(''))}${layer(0.7 * (1 - gone), burn(40 * (1 - gone)))}${layer(1.3 * (1 - gone), cross(19 * (1 - gone)))}${glow('gold', 90, flare(at, -0.1, 0.1, 0.6))}`;
}

/**
 * The key `burst` draws the seal, not the helper of that name. A clip's reach has to hold its
 * largest light: 200 for the critical beams of 195, 160 for the seal's ring of 155. `detail` of
 * the critical blow must stand after the spread, or the 0.65 from `strike` would win.
 */
export const strikes = {
  sword: strike(swordCut),
  swords: strike(swordDance, 160, 14),
  claws: strike(claws),
  burst: strike(sealed, 160),
  qi: strike(burst('jade', qi), 160),
  flames: strike(burst('orange', fireball('red', 'orange')), 160, 14),
  'dark-flames': strike(burst('purple', fireball('purple', 'pink')), 160, 14),
  frost: strike(burst('cyan', shards(13, crystal('cyan'))), 160, 14),
  thunder: strike(burst('purple', arcs), 150),
  rubble: strike(burst('amber', rubble), 165, 14),
  gusts: strike(burst('mint', gusts), 150, 14),
  stars: strike(burst('blue', stars), 165),
  venom: strike(burst('green', venom), 150, 14),
  splash: strike(burst('blue', splash), 150, 14),
  critical: { ...strike(critical, 200), detail: 0.5 },
} as const satisfies LightClips;
