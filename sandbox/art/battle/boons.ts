/*
 * Draws the effects on a fighter as SVG text, one moment at a time. Each function turns `at` into
 * a few shares of progress, builds its shapes around 0 with the helpers of `light`, and joins them
 * from back to front. `once` and `lasting` wrap these functions into clips, which `boons` gathers
 * by name. Nothing is kept between moments: `random` starts over for each, so a drawing must ask
 * for the same numbers in the same order every time, or its pieces would jump.
 */
import { hues, type ToneName } from '../palette';
import { silhouette } from '../pictogram';
import type { Random } from '../random';
import { flipped } from '../svg';
import type { LightClip, LightClips } from './LightClip';
import {
  blaze,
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
  polar,
  puffs,
  redFire,
  rim,
  shock,
} from './light';

/** What somebody has on him, good or bad. What lasts is faint enough to see him through, and ends as it begins. */

const once = (draw: LightClip['draw'], reach: LightClip['reach'], frames = 22): LightClip => ({
  reach,
  frames,
  frameRate: 20,
  detail: 0.5,
  draw,
});
/**
 * The rate and the detail stand after the spread so that they win over those of `once`. At 12
 * frames a second, the usual 16 frames last 1.33 seconds.
 */
const lasting = (draw: LightClip['draw'], reach: LightClip['reach'], frames = 16): LightClip => ({
  ...once(draw, reach, frames),
  frameRate: 12,
  detail: 0.65,
});

/**
 * A full circle in radians: a sine of `at * turn` has the same value at 0 and at 1, so a loop
 * closes without a jump.
 */
const turn = 2 * Math.PI;

/**
 * Takes the place of the spark that `motes` draws by default. The sizes given there run from 4 to
 * 10, so a leaf is 12 to 30 long.
 */
const leaf = (size: number, colour: string) =>
  `<path transform="rotate(-50)" d="M${-size * 1.5} 0Q0 ${-size} ${size * 1.5} 0Q0 ${size} ${-size * 1.5} 0Z" fill="${colour}"/>`;

/** Wood grows green again: leaves rise in jade light, and a lotus opens under his feet. */
function healing(at: number, random: Random): string {
  const [open, seen] = [eased(part(at, 0, 0.4)), flare(at, 0, 0.25, 1)];
  const petals = Array.from({ length: 12 }, (_, index) => {
    const [x, y] = polar(index * 30 + 15, 70 * open, FLAT);
    const [light, colour, deep] = hues[index % 2 ? 'mint' : 'jade'];
    return {
      y,
      petal: `<path transform="translate(${x} ${y}) rotate(${Math.round(x * 0.8)})" d="M-9 4Q-8 -13 0 -24Q8 -13 9 4Q0 8 -9 4Z" fill="${index % 2 ? light : colour}" stroke="${deep}" stroke-width="1" stroke-opacity=".4"/>`,
    };
  });
  // Petals with a smaller y lie further back, so they are drawn first and the nearer ones cover
  // them.
  const lotus = petals.sort((one, other) => one.y - other.y).map(({ petal }) => petal);
  // `layer` caps opacity at 1, so a factor above 1 makes the full strength last: 1.4 * seen stays
  // at 1 or more until `at` is about 0.46, though `seen` falls from 0.25 on.
  return (
    column('jade', 84, 260, seen) +
    layer(1.4 * seen, rim('mint', 84 * open, 4, 0.9, FLAT) + lotus.join('')) +
    layer(1.8 * seen, motes(at * 1.2, random, 'jade', 16, [130, 210], leaf))
  );
}

/** A bell of light that stands around him, with its plates and a gleam that runs over them. */
function shield(at: number): string {
  const [light, colour] = hues.gold;
  const [w, h] = [92, 118];
  const bell = `M0 ${-h}C${w * 0.8} ${-h} ${w} ${-h * 0.35} ${w} ${h * 0.5}Q${w} ${h * 0.8} ${w * 0.7} ${h * 0.9}Q0 ${h * 1.1} ${-w * 0.7} ${h * 0.9}Q${-w} ${h * 0.8} ${-w} ${h * 0.5}C${-w} ${-h * 0.35} ${-w * 0.8} ${-h} 0 ${-h}Z`;
  const meridians = [-0.5, 0, 0.5].map((share) => {
    // The three lines lie 0.5 apart on a stretch of 1.5 that wraps, and move by 1 during the clip,
    // so the last picture leads back to the first. At 0 they are at 30, -90 and -30; those near
    // the edge are fainter, as if seen from the side.
    const x = Math.round(w * (((share + 1.5 + at) % 1.5) - 0.75) * 1.3);
    return `<path d="M0 ${-h}Q${x * 1.5} ${-h * 0.3} ${x} ${h}" opacity="${(1 - Math.abs(x / w) * 0.7).toFixed(2)}"/>`;
  });
  const bands = [-0.45, 0.1, 0.62].map((share) => {
    const half = w * Math.min(0.98, 0.86 + share * 0.2);
    return `<path d="M${-half} ${h * share}Q0 ${h * share + 30} ${half} ${h * share}"/>`;
  });
  return `<radialGradient id="bell"><stop offset=".55" stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}" stop-opacity=".5"/></radialGradient><path d="${bell}" fill="url(#bell)" stroke="${colour}" stroke-width="7" stroke-opacity=".35"/><path d="${bell}" fill="none" stroke="${light}" stroke-width="2.5"/><g fill="none" stroke="${light}" stroke-width="1.6" stroke-opacity=".3">${meridians.join('')}${bands.join('')}</g>`;
}

/** Stars go round his head. */
function dizzy(at: number): string {
  const stars = Array.from({ length: 4 }, (_, index) => {
    // Each star only goes a quarter of the way, to where the next one began, which is enough to
    // close the loop. A whole round takes four plays.
    const angle = (at + index) * 90;
    const [x, y] = polar(angle, 44, 0.3);
    // Largest in front, 1.3 at 90 degrees, and smallest behind, 0.7 at 270.
    const size = 1 + 0.3 * Math.sin((angle * turn) / 360);
    return {
      y,
      star: `<g transform="translate(${x} ${y}) scale(${size.toFixed(2)})"><path d="M0 -13L4 -4L13 -3L6 3L8 13L0 7L-8 13L-6 3L-13 -3L-4 -4Z" fill="${hues.gold[1]}" stroke="${hues.gold[2]}" stroke-width="1.6"/></g>`,
    };
  });
  return (
    rim('gold', 44, 2, 0.6, 0.3) +
    stars
      .sort((one, other) => one.y - other.y)
      .map(({ star }) => star)
      .join('')
  );
}

/** His thoughts go in circles. */
function dazed(at: number): string {
  // 26 points, 34 degrees apart, wind outwards from 4 to 41.5. The whole spiral turns once per
  // clip, and is flattened after turning, so it seems to lie in a tilted plane.
  const spiral = Array.from({ length: 26 }, (_, step) =>
    polar(step * 34 + at * 360, 4 + step * 1.5, 0.6).join(' '),
  );
  const line = (stroke: string, width: number) =>
    `<path d="M${spiral.join('L')}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  // The wide dark line goes first, and leaves an edge of 2 on both sides of the light one.
  return line(hues.purple[2], 8) + line(hues.purple[0], 4);
}

/** A paper charm lies on it, and chains of light hold it. */
function bound(at: number): string {
  const [light, colour, deep] = hues.purple;
  const chain = (angle: number) => {
    // Links are 22 wide but only 19 apart, so they overlap; every other one is flatter, as if seen
    // edge-on.
    const links = Array.from(
      { length: 9 },
      (_, link) => `<ellipse cx="${-76 + link * 19}" rx="11" ry="${link % 2 ? 3 : 6}"/>`,
    );
    return `<g transform="rotate(${angle})" fill="none" stroke="${light}" stroke-width="3.4">${links.join('')}</g>`;
  };
  const breath = 0.5 + 0.5 * Math.sin(at * turn);
  return `${glow('purple', 84, 0.35 + 0.3 * breath)}<g stroke="${deep}">${chain(34)}${chain(-34)}</g><path d="M-17 -36H17V36H-17Z" fill="#f6dc8e" stroke="${hues.gold[2]}" stroke-width="2"/><path d="M-9 -26H9M0 -26V-8M-9 -10Q0 -2 9 -10M-8 4H8M0 -2V28M-8 14L8 22" fill="none" stroke="${hues.red[1]}" stroke-width="3.6" stroke-linecap="round"/><circle r="${78 + 4 * breath}" fill="none" stroke="${colour}" stroke-width="2" stroke-dasharray="12 8" opacity=".7"/>`;
}

/** He is still on fire. */
const burning = (at: number, random: Random) =>
  layer(
    flare(at, 0, 0.2, 1) * 1.7,
    glow('red', 90, 0.7, [0, -50], 1.1) +
      blaze(at, random, redFire, 5, 110, 130) +
      motes(at, random, 'orange', 9, [120, 190]),
  );

/** Poison works in him: bubbles rise, and a skull shows. */
function poisoned(at: number, random: Random): string {
  const bubble = (size: number, colour: string) =>
    `<circle r="${size * 1.2}" fill="${hues.green[1]}" fill-opacity=".45" stroke="${colour}" stroke-width="2.4"/>`;
  const skull = moved(0, -120 - 50 * at, silhouette('skull-crossed-bones', 0, 0, 82, hues.green[0]));
  // `puffs` takes no random numbers when its time is 0 or less, or 1 or more. Running from 0.1 to
  // 0.95 avoids both, so the bubbles after it get the same numbers at every moment.
  return (
    moved(0, -40, puffs(0.1 + 0.85 * at, random, 'green', 7, 50, 48, 0.7)) +
    layer(flare(at, 0, 0.2, 1) * 1.5, motes(at, random, 'green', 12, [120, 190], bubble)) +
    layer(flare(at, 0.05, 0.35, 0.95), skull)
  );
}

/** He rises out of flames between the wings of a phoenix. */
function phoenix(at: number, random: Random): string {
  const [open, gone] = [eased(part(at, 0.05, 0.45)), part(at, 0.62, 1)];
  const feathers = (tone: ToneName, long: number, width: number) =>
    Array.from({ length: 9 }, (_, index) => {
      // 0 is the lowest feather, which ends at 34 degrees, below the horizontal; 1 is the highest,
      // at -64. While `open` is 0 all lie level, at half their length.
      const share = index / 8;
      // The upper feathers are the longest, and bend up at their ends.
      const angle = (34 - 98 * share) * open;
      const reach = Math.round(long * (0.5 + 0.5 * share ** 0.7) * (0.5 + 0.5 * open));
      return `<path transform="rotate(${angle.toFixed(1)})" d="M0 0Q${reach * 0.5} ${width} ${reach} ${-width * 0.9}Q${reach * 0.55} ${-width * 0.6} 0 0Z" fill="${hues[tone][1]}" stroke="${hues[tone][0]}" stroke-width="2" stroke-opacity=".7"/>`;
    }).join('');
  // The longest row comes first, so that the shorter ones lie on it and leave its tips showing.
  const wing = feathers('red', 186, 22) + feathers('orange', 138, 18) + feathers('gold', 88, 13);
  const wings = moved(0, -96, wing + flipped(wing));
  return (
    column('orange', 150, 320, 1 - gone) +
    layer(1.3 * (1 - gone), wings) +
    layer(
      1 - gone,
      moved(0, 8, blaze(at, random, redFire, 5, 130, 90)) + motes(at, random, 'gold', 12, [180, 230]),
    ) +
    shock('orange', 120 * eased(part(at, 0, 0.5)), 1 - part(at, 0.2, 0.6), FLAT)
  );
}

/** Who has fallen turns into light that rises from him. */
function parting(at: number, random: Random): string {
  const seen = flare(at, 0.1, 0.35, 1);
  const soul = moved(
    10 * Math.sin(at * 7),
    -30 - 190 * eased(part(at, 0.15, 1)),
    glow('mint', 30, seen) + glow('paper', 13, seen * 1.4) + column('mint', 12, -90, seen * 0.8),
  );
  const ashes = Array.from({ length: 34 }, () => {
    // Every ash takes all its numbers even before it shows, so that the others keep theirs. It
    // starts by 0.5 at the latest and lives for 0.5, so none is cut off at the end.
    const [x, y, start] = [(random() - 0.5) * 190, -random() * 70, 0.5 * random()];
    const [since, size] = [part(at, start, start + 0.5), 5 + 7 * random()];
    const drift = moved(
      x + 26 * since * Math.sin(x),
      y - 150 * since,
      `<circle r="${size.toFixed(1)}" fill="url(#light-mint)"/>`,
    );
    return layer(1.6 * Math.sin(Math.PI * since), drift);
  });
  return glow('mint', 110, 0.6 * seen, [0, -10], FLAT) + ashes.join('') + soul;
}

/** Somebody is called: a circle is drawn, turns, and he comes in its light. */
function summons(at: number, random: Random): string {
  const [drawn, come, gone] = [eased(part(at, 0, 0.4)), part(at, 0.35, 0.62), part(at, 0.72, 1)];
  const signs = Array.from({ length: 8 }, (_, index) => {
    const [x, y] = polar(index * 45 + at * 90, 92 * drawn, FLAT);
    return `<ellipse cx="${x}" cy="${y}" rx="8" ry="4" fill="${hues.cyan[0]}"/>`;
  });
  // The blade goes 60 degrees beyond a full circle. Its head arrives at 0.45 of its own time,
  // which is `at` 0.405, just as the rims reach their full size at 0.4.
  const sweep = cut(part(at, 0, 0.9), { tone: 'cyan', radius: 118, width: 20, from: 0, to: 420, flat: FLAT });
  const circle =
    rim('cyan', 110 * drawn, 5, 1, FLAT) + rim('cyan', 72 * drawn, 3, 1, FLAT) + signs.join('') + sweep;
  return (
    layer(1 - gone, circle) +
    column('cyan', 70, 320, come * (1 - gone)) +
    layer(come * (1 - gone), motes(at, random, 'cyan', 14, [130, 260]))
  );
}

/**
 * The reaches are written by hand, not measured from the drawings: whoever enlarges a radius or a
 * rise must widen them too. `satisfies` checks each entry as a clip while the names stay known to
 * the type.
 */
export const boons = {
  healing: once(healing, [-100, -230, 100, 50]),
  shield: lasting(shield, [-100, -126, 100, 136]),
  dizzy: lasting(dizzy, [-66, -32, 66, 32], 8),
  dazed: lasting(dazed, [-52, -36, 52, 36], 12),
  bound: lasting(bound, [-90, -90, 90, 90], 12),
  burning: once(burning, [-100, -230, 100, 40], 16),
  poisoned: once(poisoned, [-110, -230, 110, 50], 20),
  phoenix: once(phoenix, [-190, -290, 190, 50], 24),
  parting: once(parting, [-125, -270, 125, 40], 26),
  summons: { ...once(summons, [-130, -300, 130, 60], 30), canvas: 768 },
} as const satisfies LightClips;
