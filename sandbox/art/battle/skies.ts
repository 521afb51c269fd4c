/*
 * Draws four lights that strike a whole side from above, each as a string of SVG for one moment of
 * the clip. Each puts an omen on the ground first and sets its impacts around HIT; spots repeats a
 * drawing over the field and gives each place its own delay. Later strings lie in front of earlier
 * ones, so the order of joining is the order of depth. The random numbers come from one generator
 * per drawing, so an added call changes the shapes drawn after it.
 */
import { hues, type ToneName } from '../palette';
import { likeness } from '../pictogram';
import type { Random } from '../random';
import { openHand } from '../shapes';
import { HIT, onField, spots } from './field';
import type { LightClips } from './LightClip';
import {
  blaze,
  column,
  cracks,
  eased,
  explosion,
  FLAT,
  flare,
  glow,
  layer,
  motes,
  moved,
  part,
  puffs,
  redFire,
  shock,
} from './light';

/** What falls from the sky on a whole side. */

/** The ground is flat, but the field of a side is deeper than wide. */
const DEEP = 1.1;

/** The ground begins to shine where something will fall, brighter and narrower until it does. */
function omen(at: number, tone: ToneName): string {
  // Until HIT the size of the shock shrinks from 205 to 125 while the glow gains strength; after
  // it the glow fades and is gone at 0.9.
  const since = part(at, 0, HIT);
  return (
    glow(tone, 190, 0.6 * since * (1 - part(at, HIT, 0.9)), [0, 0], DEEP) +
    shock(tone, 205 - 80 * since, 0.5 * flare(at, 0, 0.2, HIT + 0.05), DEEP)
  );
}

/** Something that falls from the upper right with fire behind it, and ends on 0. */
function falling(since: number, tone: ToneName, size: number, drawing: string, height: number): string {
  // Nothing is drawn before the fall or from its end on, so callers can ask at any moment and add
  // the impact themselves.
  if (since <= 0 || since >= 1) return '';
  // With a height of 330 and a size of 56 it starts at about (89, -347) and heads for (0, -17), a
  // little above the ground because the drawing is placed by its centre.
  const [x, y] = [(1 - since) * height * 0.27, -(1 - since) * height - size * 0.3];
  const [light, colour] = hues[tone];
  const tail = (width: number, long: number, fill: string, opacity: number) =>
    `<path d="M${-width} 0Q${-width * 0.5} ${-long * 0.5} 0 ${-long}Q${width * 0.5} ${-long * 0.5} ${width} 0Q0 ${width} ${-width} 0Z" fill="${fill}" opacity="${opacity}"/>`;
  const half = size * 0.5;
  // The angle belongs to the factor 0.27 above, which is about the tangent of 15 degrees. If only
  // one of them changes, the trail no longer lies along the path.
  const trail = `<g transform="rotate(15)">${tail(half, size * 2.6, colour, 0.4)}${tail(half * 0.72, size * 2, colour, 0.7)}${tail(half * 0.4, size * 1.5, light, 0.9)}</g>`;
  return moved(x, y, glow(tone, size * 0.95, 0.8) + trail + drawing);
}

/** Fire rains, and burns where it has fallen. */
function skyfire(at: number, random: Random): string {
  const fires = spots((_, start) => {
    // Each place has its own impact: the fall takes the 0.26 before it and the fire the 0.42 after
    // it, so one ends where the other begins.
    const struck = HIT - 0.12 + start;
    const burning = part(at, struck, struck + 0.42);
    // The factor 1.5 keeps the strength of the flames at 1 or more until a third of the burning is
    // over; then it sinks to 0.
    const flames =
      burning > 0
        ? column('red', 84, 200, 1 - burning) +
          layer(1.5 * (1 - burning), blaze(at, random, redFire, 4, 100, 170 * eased(part(burning, 0, 0.3)))) +
          shock('orange', 90 * eased(burning), 1 - burning, FLAT)
        : '';
    return flames + falling(part(at, struck - 0.26, struck), 'orange', 56, glow('gold', 26, 1), 330);
  });
  return (
    omen(at, 'red') +
    fires +
    layer(1 - part(at, 0.85, 1), moved(0, 190, motes(at, random, 'orange', 16, [340, 420])))
  );
}

/** A palm of flames as large as the field hangs over it, comes down, and leaves its print. */
function palm(at: number, random: Random): string {
  // The square lets the hand hang and then drop: after half of its time it has come only a quarter
  // of the way.
  const [seen, down, gone] = [part(at, 0, 0.2), part(at, 0.36, HIT) ** 2, part(at, HIT + 0.06, 0.8)];
  const hand = (fill: string, edge = 'none', width = 0) =>
    `<path d="${openHand}" fill="${fill}" stroke="${edge}" stroke-width="${width}" stroke-linejoin="round"/>`;
  // The hand and its print refer to these by id, so the definitions must be part of the returned
  // string. The mask fades the wrist out between about -94 and -11 in the hand's own coordinates,
  // which hides where the outline ends.
  const fire = `<radialGradient id="palm" gradientUnits="userSpaceOnUse" cy="-84" r="150"><stop stop-color="#fff6d0"/><stop offset=".24" stop-color="${hues.gold[1]}"/><stop offset=".55" stop-color="${hues.orange[1]}"/><stop offset="1" stop-color="#a8261c"/></radialGradient><linearGradient id="wrist" x2="0" y2="1"><stop offset=".6" stop-color="#fff"/><stop offset=".92" stop-color="#fff" stop-opacity="0"/></linearGradient><mask id="fading" maskUnits="userSpaceOnUse" x="-130" y="-250" width="260" height="260"><rect x="-130" y="-250" width="260" height="260" fill="url(#wrist)"/></mask>`;
  // Light shines through it, brightest along its rim and in the lines of the palm.
  const lines =
    'M-38 -92Q-8 -70 40 -98M-36 -72Q0 -62 26 -40M30 -84Q-4 -66 -8 -20M-46 -150L-32 -153M-20 -164L-4 -165M6 -165L22 -163M36 -148L50 -144M70 -92L80 -78';
  // Wide, faint strokes under the hand make a soft halo around its outline.
  const body =
    layer(0.2, hand(hues.red[1], hues.red[1], 26)) + layer(0.4, hand(hues.orange[1], hues.orange[1], 12));
  // The filled hand covers the inner half of the gold stroke, which leaves a thin rim.
  const lit = `${hand('none', hues.gold[0], 5)}${hand('url(#palm)')}<path d="${lines}" fill="none" stroke="#fff3c4" stroke-width="2.4" stroke-linecap="round" opacity=".8"/>`;
  const drawn = `<g transform="translate(-8 205) scale(1.85)" mask="url(#fading)">${body}${layer(0.66, lit)}</g>`;
  const aura = glow('red', 250, 0.9) + moved(0, 120, blaze(at, random, redFire, 6, 250, 430));
  const licks = moved(-6, 60, blaze(at, random, redFire, 5, 190, 330));
  // The hand moves from -250 to -20 and grows from 0.82 to its full size, as if it came nearer.
  const place = `translate(0 ${Math.round(-250 + 230 * down)}) scale(${(0.82 + 0.18 * down).toFixed(2)})`;
  const bursts = spots((_, start) =>
    explosion(part(at, HIT - 0.02 + start / 2, 0.95), random, ['red', 'orange'], 84),
  );
  const print = layer(
    flare(at, HIT, HIT + 0.05, 1),
    `<g transform="translate(-14 190) scale(1.85 1.7)" mask="url(#fading)">${layer(0.5, hand(hues.orange[1], hues.gold[0], 5))}</g>`,
  );
  // The print comes before the hand and is hidden under it until the hand fades. Within the hand's
  // group the aura burns behind and the weaker licks in front, so that it stands in the fire.
  return `${fire}${omen(at, 'red')}${print}${layer(0.95 * seen * (1 - gone), `<g transform="${place}">${layer(0.6, aura)}${drawn}${layer(0.34, licks)}</g>`)}${bursts}${shock('orange', 215 * eased(part(at, HIT, 0.85)), 1 - part(at, 0.6, 0.85), DEEP)}`;
}

/** Boulders come down one after the other, and break. */
function boulders(at: number, random: Random): string {
  const rocks = spots((index, start) => {
    const struck = HIT - 0.14 + start * 1.3;
    // A boulder lies whole for 0.1 after its impact and then fades within 0.14, while the dust
    // covers it.
    const [down, gone] = [part(at, struck - 0.2, struck) ** 1.8, part(at, struck + 0.1, struck + 0.24)];
    // There must be a size for each index that spots hands out; without one the size would be
    // undefined and the path of the rock NaN.
    const size = [96, 84, 120, 90, 104, 132][index]!;
    const rock = layer(
      part(down, 0, 0.08) * (1 - gone),
      moved(0, -340 * (1 - down), likeness('rock', 0, -size * 0.4, size, 'bronze')),
    );
    const broken = cracks(eased(part(at, struck, struck + 0.15)), random, 'amber', 84, 1 - part(at, 0.8, 1));
    return (
      broken +
      (down > 0 ? rock : '') +
      puffs(part(at, struck, struck + 0.42), random, 'amber', 7, size * 0.8, size * 0.44)
    );
  });
  return omen(at, 'amber') + rocks;
}

/** A star falls in their midst, and the ground breaks under it. */
function meteor(at: number, random: Random): string {
  const struck = eased(part(at, HIT - 0.02, 0.85));
  const star = glow('gold', 120, 1) + likeness('burning-meteor', 0, 0, 180, 'orange');
  // Only places with an odd index get a spark, so the small ones do not hide the star.
  const sparks = spots((index, start) =>
    index % 2 ? falling(part(at, 0.1 + start, 0.36 + start), 'orange', 34, glow('gold', 16, 1), 300) : '',
  );
  // The explosion starts 0.02 before HIT and so covers the moment at which the falling star is no
  // longer drawn. The cracks are stretched by 1.7 to fit the deep field.
  return `${omen(at, 'orange')}<g transform="scale(1 1.7)">${cracks(struck, random, 'red', 215, 1 - part(at, 0.78, 1))}</g>${sparks}${falling(part(at, 0.08, HIT), 'orange', 190, star, 420)}${moved(0, -20, explosion(part(at, HIT - 0.02, 1), random, ['orange', 'gold'], 250))}${shock('gold', 215 * struck, 1 - part(at, 0.6, 0.85), DEEP)}`;
}

/**
 * The keys become the names of the lights. Since storms and boons are spread after these in
 * lightClips, the same key there would replace the one here.
 */
export const skies = {
  skyfire: onField(skyfire),
  palm: onField(palm),
  boulders: onField(boulders),
  meteor: onField(meteor),
} as const satisfies LightClips;
