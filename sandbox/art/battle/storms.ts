/*
 * Draws nine lights that cover a whole side, each as a string of SVG for one moment of the clip.
 * Most parts follow one pattern: a share of the time is cut out for each part, drives its size and
 * place, and also fades it at the end. Parts that repeat over the field go through spots, which
 * hands each place an index and a delay. Strings joined later lie in front. The random numbers are
 * used in the order of the calls, so moving a call changes the shapes after it.
 */
import { hues, type ToneName } from '../palette';
import { silhouette } from '../pictogram';
import type { Random } from '../random';
import { HIT, onField, spots } from './field';
import type { LightClip, LightClips } from './LightClip';
import {
  blaze,
  bolt,
  column,
  cracks,
  cut,
  darkFire,
  eased,
  type Fire,
  FLAT,
  flare,
  glow,
  layer,
  motes,
  moved,
  needle,
  part,
  puffs,
  redFire,
  shock,
} from './light';
import { spikes } from './spells';

/** What comes over a whole side out of the ground or along it, as great monsters can do. */

/** Poisonous mist rolls in, and there are skulls in it. */
function miasma(at: number, random: Random): string {
  // Together these fade the whole picture: it grows until 0.4, stays full until 0.62 and is gone
  // at 1.
  const [grown, gone] = [part(at, 0, 0.4), part(at, 0.62, 1)];
  // The puffs run only from 0.12 to 0.97 of their course, so there is mist from the first moment
  // and it does not run out before the picture fades.
  const mist = spots((index, start) =>
    puffs(0.12 + 0.85 * part(at, start, 1), random, index % 2 ? 'purple' : 'green', 6, 84, 74),
  );
  const skulls = spots((index, start) => {
    // The sine makes a skull appear and vanish softly: halfway it is strongest, at 0.85, and has
    // risen from -40 to -75.
    const since = part(at, start + 0.12, start + 0.72);
    return index % 2
      ? ''
      : layer(
          0.85 * Math.sin(Math.PI * since),
          silhouette('skull-crossed-bones', 0, -40 - 70 * since, 74, hues.green[0]),
        );
  });
  const bubbles = motes(
    at,
    random,
    'green',
    18,
    [330, 420],
    (size, colour) =>
      `<circle r="${size}" fill="${colour}" fill-opacity=".5" stroke="${colour}" stroke-width="2"/>`,
  );
  return layer(
    grown * (1 - gone),
    glow('green', 200, 0.5, [0, 0], 1.3) + mist + skulls + moved(0, 190, bubbles),
  );
}

/** A whirlwind that takes them all, with leaves in it. */
function whirlwind(at: number, random: Random): string {
  const [grown, gone] = [eased(part(at, 0, 0.4)), part(at, 0.72, 1)];
  const rings = Array.from({ length: 9 }, (_, index) => {
    // The rings turn by 1500 degrees in the clip, a little over four turns, and 77 degrees set
    // each one off from the next.
    const turned = at * 1500 + index * 77;
    // From bottom to top the full radius goes from 36 to 188; at the start each ring has 0.6 of
    // it.
    const radius = (36 + index * 19) * (0.6 + 0.4 * grown);
    const sway = 18 * Math.sin(at * 12 + index * 0.7);
    const one = { tone: index % 2 ? 'mint' : 'jade', radius, width: 25, flat: 0.3 } as const;
    // The progress of the cut is held at 0.42, so the band keeps its form and only its angles
    // move. The 30 degrees missing from the circle let the turning be seen.
    const band = cut(0.42, { ...one, from: turned, to: turned + 330 });
    // All rings start at 150 and spread upwards as it grows, the last one to -266.
    return moved(sway, 150 - index * 52 * grown, band);
  });
  // The remainder lets the leaves run through their course twice in one clip.
  const leaves = motes(
    (at * 2) % 1,
    random,
    'green',
    12,
    [360, 420],
    (size, colour) =>
      `<path transform="rotate(${Math.round(at * 900)})" d="M${-size} 0Q0 ${-size} ${size} 0Q0 ${size} ${-size} 0Z" fill="${colour}"/>`,
  );
  const dust = glow('mint', 180, 0.6 * grown, [0, 160], FLAT);
  return layer(grown * (1 - gone), dust + layer(0.9, rings.join('')) + moved(0, 190, leaves));
}

/** The ground bursts, and the fire below comes out. */
const eruption =
  (fire: Fire, tone: ToneName, spark: ToneName): LightClip['draw'] =>
  (at, random) => {
    // The cracks open before the first pillar rises at 0.22.
    const open = cracks(eased(part(at, 0, 0.42)), random, tone, 200, 0.75 * (1 - part(at, 0.7, 1)));
    const pillars = spots((_, start) => {
      const since = part(at, 0.22 + start, 0.8 + start);
      if (since <= 0 || since >= 1) return '';
      // The pillar is highest, at 250, when since is about 0.42, and is back at 60 from 0.83 on.
      // Math.min is needed because beyond 1 the sine would be negative, and a negative number to
      // the power of 0.7 is NaN.
      const height = 60 + 190 * Math.sin(Math.PI * Math.min(1, since * 1.2)) ** 0.7;
      const flames = blaze(at, random, fire, 4, 100, height);
      return glow(tone, 90, 0.8 * (1 - since), [0, -40], 1.2) + layer(1.6 * (1 - since), flames);
    });
    const sparks = moved(0, 190, motes(at, random, spark, 16, [330, 420]));
    // Only the cracks are stretched to the depth of the field; the pillars stay outside that group
    // and keep their proportions.
    return `<g transform="scale(1 1.8)">${open}</g>${pillars}${layer(1 - part(at, 0.8, 1), sparks)}`;
  };

/** Winter falls on them: ice breaks out of the ground, and snow drives over it. */
function blizzard(at: number, random: Random): string {
  const ice = spots((index, start) => {
    const gone = part(at, HIT + 0.1 + start, HIT + 0.3 + start);
    const grown = spikes(part(at, 0.1 + start, 0.4 + start), random);
    // The negative scale mirrors the ice at odd places, so neighbours differ in more than their
    // random heights.
    return `<g transform="scale(${index % 2 ? -0.9 : 0.9} .9)">${layer(0.92 * (1 - gone), grown)}</g>`;
  });
  // Time runs backwards for the snow, from 1 towards 0, and starts again at 1 when the clip is at
  // about 0.59.
  const snow = moved(0, 230, motes(1 - ((at * 1.7) % 1), random, 'cyan', 34, [380, 560]));
  const winds = [0, 1, 2].map((index) => {
    const one = { tone: 'cyan', radius: 190, width: 24, flat: 0.26, from: 200, to: 520 } as const;
    // The three winds start 0.14 apart, from the top down, and the last ends at 0.88.
    return moved(0, -120 + index * 120, cut(part(at, index * 0.14, 0.6 + index * 0.14), one));
  });
  const seen = flare(at, 0, 0.2, 1) * 1.5;
  return glow('cyan', 215, flare(at, 0, 0.35, 1), [0, 10], 1.15) + ice + winds.join('') + layer(seen, snow);
}

/** Claws as large as the field tear the ground open. */
function rampage(at: number, random: Random): string {
  const [light, colour, deep] = hues.red;
  const rents = [-1, 0, 1].map((finger) => {
    // The claws follow one another: they start at 0.18, 0.24 and 0.30, and all end at 0.95.
    const since = part(at, 0.18 + 0.06 * (finger + 1), 0.95);
    const [grown, gone] = [eased(part(since, 0, 0.34)), part(since, 0.5, 1)];
    const long = 520 - 60 * Math.abs(finger);
    // The left end stays fixed while the right one runs out with grown: for the middle claw from
    // -260 to 260. Both curves are shifted by -30, which bends the rent, and width sets how far
    // they part.
    const rent = (width: number, fill: string) =>
      `<path d="M${-long / 2} 0Q0 ${-width - 30} ${Math.round(long * (grown - 0.5))} 0Q0 ${width - 30} ${-long / 2} 0Z" fill="${fill}"/>`;
    // While the rent fades, its two inner colours narrow, from 24 to 12 and from 10 to 2, so it
    // seems to close.
    const drawn = layer(0.6, rent(36, deep)) + rent(24 - 12 * gone, colour) + rent(10 - 8 * gone, light);
    return layer(grown * (1 - gone), moved(0, finger * 92, drawn));
  });
  const dust = spots((_, start) => puffs(part(at, 0.3 + start, 0.8 + start), random, 'amber', 6, 80, 54));
  const broken = cracks(eased(part(at, 0.25, 0.55)), random, 'orange', 200, 0.8 * (1 - part(at, 0.75, 1)));
  const roar = [0, 0.1, 0.2].map((start) =>
    shock('amber', 230 * eased(part(at, start, start + 0.4)), 0.8 * (1 - part(at, start + 0.1, start + 0.4))),
  );
  // The rents are drawn lying flat and then turned by 118 degrees, so they run from the upper
  // right to the lower left, over the dust and the cracks.
  return `${roar.join('')}<g transform="scale(1 1.8)">${broken}</g>${dust}<g transform="rotate(118)">${rents.join('')}</g>`;
}

/** The sea breaks out of the ground, and falls back on them. */
function flood(at: number, random: Random): string {
  const [light, colour] = hues.blue;
  const geysers = spots((index, start) => {
    const since = part(at, 0.14 + start, 0.8 + start);
    if (since <= 0 || since >= 1) return '';
    // The water is highest at a since of about 0.45 and has fallen back at 0.91. As with the
    // pillars of fire, Math.min keeps the base of the power from turning negative.
    const tall = 230 * Math.sin(Math.PI * Math.min(1, since * 1.1)) ** 0.7;
    // The half width swings between 14 and 34, and the index shifts the swing so that the geysers
    // do not pulse together.
    const w = 24 + 10 * Math.sin(at * 20 + index);
    const jet = (width: number, height: number, fill: string, opacity: number) =>
      `<path d="M${-width * 1.7} 0Q${-width * 0.6} ${-height * 0.3} ${-width * 0.7} ${-height * 0.8}Q${-width * 1.5} ${-height} ${-width * 2.1} ${-height * 0.74}Q${-width * 1.5} ${-height * 1.16} 0 ${-height * 1.08}Q${width * 1.5} ${-height * 1.16} ${width * 2.1} ${-height * 0.74}Q${width * 1.5} ${-height} ${width * 0.7} ${-height * 0.8}Q${width * 0.6} ${-height * 0.3} ${width * 1.7} 0Q0 ${width * 0.8} ${-width * 1.7} 0Z" fill="${fill}" opacity="${opacity}"/>`;
    const foam = puffs(part(since, 0.3, 1), random, 'cyan', 6, 70, 30);
    // Three jets lie inside one another, each narrower, lower and lighter than the one before; the
    // foam comes last and covers their feet.
    return (
      shock('cyan', 96 * eased(since), 1 - since, FLAT) +
      layer(
        1.5 * (1 - since),
        jet(w, tall, colour, 0.7) +
          jet(w * 0.62, tall * 0.92, light, 0.8) +
          jet(w * 0.25, tall * 0.84, '#fff', 0.9),
      ) +
      foam
    );
  });
  const pool = glow('blue', 215, flare(at, 0, 0.35, 1) * 1.2, [0, 10], 1.15);
  const rain = motes(
    at * 1.6,
    random,
    'cyan',
    22,
    [350, 430],
    (size) =>
      `<path d="M0 ${-size * 1.6}Q${size} ${size * 0.4} 0 ${size * 0.8}Q${-size} ${size * 0.4} 0 ${-size * 1.6}Z" fill="${light}"/>`,
  );
  return pool + geysers + moved(0, 190, layer(flare(at, 0.2, HIT, 1) * 1.5, rain));
}

/** Heaven judges: shafts of golden light, and its thunder in them. */
function judgement(at: number, random: Random): string {
  const frame = Math.floor(at * 24);
  const shafts = spots((index, start) => {
    const since = part(at, 0.12 + start, 0.78 + start);
    if (since <= 0 || since >= 1) return '';
    // A shaft reaches its width of 62 in the first quarter of its time and narrows to 30% of that,
    // about 19, in the last two fifths.
    const width = 62 * eased(part(since, 0, 0.25)) * (1 - part(since, 0.6, 1) * 0.7);
    // In one of three steps a shaft has no bolt, for index 0 in steps 0, 3, 6 and so on, which
    // makes the thunder flicker. The bolts stop when the shaft begins to narrow.
    const thunder = (frame + index) % 3 && since < 0.6 ? bolt(random, 'gold', [10, -330], [0, 0], 4) : '';
    return (
      layer(
        1.6 * (1 - since),
        column('gold', width, 440, 1) + column('paper', width * 0.4, 420, 1) + thunder,
      ) + shock('gold', 92 * eased(since), 1 - since, FLAT)
    );
  });
  return shafts + layer(1 - part(at, 0.8, 1), moved(0, 180, motes(at, random, 'gold', 14, [330, 400])));
}

/** What a fighter without a body of stone or fire can do: a storm of blades that goes through all of them. */
function bladeStorm(at: number): string {
  const sweeps = [0, 1, 2, 3, 4].map((index) => {
    // Five sweeps overlap: each starts 0.09 after the one above it, and the last runs from 0.44 to
    // 0.94.
    const since = part(at, 0.08 + index * 0.09, 0.58 + index * 0.09);
    const one = { tone: index % 2 ? 'gold' : 'cyan', radius: 190, width: 40, flat: 0.3 } as const;
    // Both ways cover 260 degrees, but odd sweeps run backwards, so the blades cross from
    // alternate sides.
    const [from, to] = index % 2 ? [200, -60] : [-20, 240];
    return moved(
      0,
      -130 + index * 70,
      `<g transform="rotate(${index % 2 ? 16 : -16})">${cut(since, { ...one, from, to })}</g>`,
    );
  });
  const needles = spots((index, start) => {
    const since = part(at, HIT - 0.1 + start, 0.9 + start);
    // Eight rays, 45 degrees apart, fly outwards from 20 to 80 while their length shrinks from 50
    // to 0; the index turns each star by another 20 degrees.
    const rays = Array.from({ length: 8 }, (_, ray) =>
      needle(ray * 45 + index * 20, 20 + 60 * since, 50 * (1 - since), 8, hues.cyan[0]),
    );
    // Without this check the needles would stand at full length before their time, because the
    // strength is highest when since is 0.
    return since > 0 ? layer(1.5 * (1 - since), rays.join('')) : '';
  });
  return sweeps.join('') + needles;
}

/**
 * The keys become the names of the lights. The two eruptions are the same drawing with another
 * fire and other tones, so a change to it shows in both.
 */
export const storms = {
  whirlwind: onField(whirlwind),
  miasma: onField(miasma),
  hellfire: onField(eruption(darkFire, 'purple', 'pink')),
  inferno: onField(eruption(redFire, 'red', 'orange')),
  blizzard: onField(blizzard),
  rampage: onField(rampage),
  flood: onField(flood),
  judgement: onField(judgement),
  'blade-storm': onField(bladeStorm),
} as const satisfies LightClips;
