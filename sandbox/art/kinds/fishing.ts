/*
 * Builds lake scenery and the parts of a fishing scene as SVG. `lakeScene` composes land,
 * reflection and floating things for both the full lake and the banner. The rod is described by a
 * pose, and `cast`, `reelIn` and `fight` work out a pose for the moment `at`, which `rod` then
 * draws. The moments of a cast run from 0 to 1. Boat, hand and float share one coordinate system
 * around the middle of the scene, so they have to be placed with the same transform.
 */
import type { Kind, Sketch } from '../Kind';
import { landscape } from '../landscape';
import { round, turn } from '../measures';
import { mix, palette } from '../palette';
import { settingOf } from '../settings';
import { bannerOver } from './places';

/** Lakes, fish, and somebody who waits for them in a boat. */

/** Where the shore of a lake lies, as a share of the picture's height. */
const SHORE = 0.42;

/**
 * The origin is at the foot of the bloom, so it can be set on a leaf by a single point.
 */
const lotus = (x: number, y: number, size: number) =>
  `<path transform="translate(${round(x)} ${round(y)}) scale(${round(size)})" d="M0 2Q-12 0 -14 -9Q-7 -8 -3 -3Q-5 -12 0 -17Q5 -12 3 -3Q7 -8 14 -9Q12 0 0 2Z" fill="${palette.redLight}"/>`;

/** A leaf that swims, every fourth with its bloom. */
const leaf = (x: number, y: number, size: number, index: number) =>
  `<path d="M${round(x)} ${round(y)}L${round(x + size)} ${round(y - size * 0.12)}A${round(size)} ${round(size * 0.36)} 0 1 1 ${round(x + size * 0.8)} ${round(y - size * 0.22)}Z" fill="${palette.jadeDark}" fill-opacity=".85" stroke="${palette.jade}" stroke-width="1.2"/>${index % 4 ? '' : lotus(x, y - size * 0.3, size / 20)}`;

/** A floe of ice with its foot under water. */
const floe = (x: number, y: number, size: number) => {
  const [half, rise] = [round(size * 1.5), round(size * 0.34)];
  const top = `M${-half} 0L${round(-half * 0.6)} ${-rise}L${round(half * 0.3)} ${round(-rise * 1.2)}L${half} ${round(-rise * 0.2)}L${round(half * 0.5)} ${rise}L${round(-half * 0.5)} ${rise}Z`;
  // The same outline, shifted down in a darker blue and painted first, shows below the ice as its
  // foot.
  return `<g transform="translate(${round(x)} ${round(y)})"><path d="${top}" transform="translate(0 ${round(size * 0.2)})" fill="#7fa9b4"/><path d="${top}" fill="#eef6f6"/></g>`;
};

/** The land with all that it has, upside down in still water that takes its colours, and mist on the shore. */
function lakeScene(sketch: Sketch, shore: number, haze: number): string {
  // Glints, floating things and land draw from the same `random` one after another, so an extra
  // call early on changes all that follows.
  const { width, height, random, place } = sketch;
  const setting = settingOf(sketch);
  const deep = height - shore;
  const glints = Array.from({ length: Math.round(width / 16) }, () => {
    const depth = random();
    // Squaring the depth crowds the glints near the shore, and they lengthen towards the viewer,
    // which gives perspective. A depth of 0.5 lies only a quarter of the way down, with a reach of
    // 49 to each side.
    const [x, y, reach] = [random() * width, shore + 14 + depth * depth * deep, 14 + depth * 70];
    return `M${round(x - reach)} ${round(y)}Q${round(x)} ${round(y - 3 - depth * 3)} ${round(x + reach)} ${round(y)}`;
  });
  const afloat = Array.from({ length: 9 }, (_, index) => {
    // Odd ones float at the right edge and even ones at the left, so the middle stays free.
    const x = index % 2 ? width - random() * width * 0.18 : random() * width * 0.15;
    const y = shore + deep * (0.12 + random() * 0.62);
    // Things grow with their distance below the shore. The root shrinks them in shallow scenes: a
    // banner 210 high has about 92 of water and a factor near 0.54, while the full lake stays at
    // 1.
    const size = (16 + ((y - shore) / height) * 60) * Math.min(1, Math.sqrt(deep / 320));
    return { y, drawing: place === 'winter' ? floe(x, y, size) : leaf(x, y, size, index) };
  });
  // Farther ones are painted first, so nearer ones overlap them.
  const floating = afloat.toSorted((one, other) => one.y - other.y).map(({ drawing }) => drawing);
  const near = mix(setting.sky[1], '#7fa9a6', 0.4);
  const far = mix(setting.ridges[2], '#16343c', 0.6);
  // The land is made taller than the part that is shown: the shore falls at 80% of its height and
  // the clip cuts off the rest.
  const scenery = landscape(width, shore / 0.8, setting, random);
  // The reflection maps y to twice the shore minus y, so the shoreline itself stays in place. The
  // water over it grows denser with depth and is opaque at the bottom, and the sky colour lies
  // beneath wherever the mirrored land ends.
  return `<clipPath id="land"><rect width="${width}" height="${shore}"/></clipPath><linearGradient id="water" x2="0" y2="1"><stop stop-color="${near}" stop-opacity=".35"/><stop offset=".35" stop-color="${mix(near, far, 0.35)}" stop-opacity=".72"/><stop offset="1" stop-color="${far}"/></linearGradient><linearGradient id="haze" x2="0" y2="1"><stop stop-color="${setting.mist}" stop-opacity="0"/><stop offset=".5" stop-color="${setting.mist}" stop-opacity=".55"/><stop offset="1" stop-color="${setting.mist}" stop-opacity="0"/></linearGradient><rect width="${width}" height="${height}" fill="${setting.sky[0]}"/><g id="shore" clip-path="url(#land)">${scenery}</g><use href="#shore" transform="translate(0 ${shore * 2}) scale(1 -1)"/><rect y="${shore}" width="${width}" height="${deep}" fill="url(#water)"/><rect y="${shore - haze}" width="${width}" height="${haze * 2}" fill="url(#haze)"/><path d="${glints.join('')}" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="1.6" stroke-linecap="round"/>${floating.join('')}`;
}

/** Mountains over still water that holds the light. */
const lake = (sketch: Sketch) => lakeScene(sketch, sketch.height * SHORE, 50);

/** A banner of the same land, with somebody who fishes there. */
function shore(sketch: Sketch): string {
  const { width, height } = sketch;
  const water = lakeScene(sketch, height * 0.56, 12);
  // Boat and rod stand in one group so that the hand meets the rod at the reduced scale. At moment
  // 0 the boat lies level.
  const angler = `<g transform="translate(${width * 0.58} ${height * 0.64}) scale(.3)">${boat({ at: 0 })}${rod(WAITS)}</g>`;
  return bannerOver(sketch, water + angler);
}

/** A carp seen from the side, looking to the right. */
function fish({ width, height }: Sketch): string {
  // Drawn for 96 by 52; the smaller of the two ratios keeps its proportions.
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${Math.min(width / 96, height / 52)})"><path d="M-20 0Q-34 -20 -44 -18Q-38 0 -44 18Q-34 20 -20 0Z" fill="${palette.red}" stroke="${palette.redDark}" stroke-width="1.5"/><path d="M-26 0Q-6 -24 22 -16Q38 -10 42 0Q38 10 22 16Q-6 24 -26 0Z" fill="${palette.white}" stroke="${palette.redDark}" stroke-width="1.8"/><path d="M-14 -10Q0 -20 16 -17Q10 -4 -6 -2ZM20 -14Q36 -10 41 -2Q30 2 22 -3Z" fill="${palette.redLight}"/><path d="M2 12Q4 24 14 22Q12 16 12 12Z" fill="${palette.redLight}"/><circle cx="31" cy="-4" r="2.8" fill="${palette.hair}"/></g>`;
}

/** How the rod is held: where its tip is, how far it bends, and where the line ends. */
interface Pose {
  tip: readonly [x: number, y: number];
  /**
   * A positive bend lifts the middle of the rod and moves it a little to the right; a negative one
   * does the opposite.
   */
  bend: number;
  line: readonly [x: number, y: number];
}

/**
 * This is where the arm in `boat` ends, so the two must change together.
 */
const HAND = [-108, 52] as const;
/** Where the float lies on the water. */
const FLOAT = [196, 118] as const;

const RESTS: Pose = { tip: [38, -96], bend: 8, line: [44, -6] };
const WAITS: Pose = { tip: [86, -40], bend: 16, line: FLOAT };
/**
 * The tip lies behind the hand here, so the rod bows the other way and its bend is negative.
 */
const BACK: Pose = { tip: [-190, -120], bend: -20, line: [-250, -60] };

/**
 * Goes in a straight line from one pose to the other: 0 gives the first and 1 the second. Halfway
 * from `WAITS` to `RESTS` the tip is at 62, -68. The inner `mix` blends numbers and hides the
 * imported one for colours.
 */
function between(from: Pose, to: Pose, share: number): Pose {
  const mix = (one: number, other: number) => round(one + (other - one) * share);
  const point = (one: Pose['tip'], other: Pose['tip']) =>
    [mix(one[0], other[0]), mix(one[1], other[1])] as const;
  return { tip: point(from.tip, to.tip), bend: mix(from.bend, to.bend), line: point(from.line, to.line) };
}

function rod({ tip, bend, line }: Pose): string {
  // The control point of the curve is the midpoint between hand and tip, pushed aside by the bend.
  // For `WAITS` that is -4.6, -10.
  const middle = `${round((HAND[0] + tip[0]) / 2 + bend * 0.4)} ${round((HAND[1] + tip[1]) / 2 - bend)}`;
  // Since y grows downwards, the larger value is the lower end. The control point stays just 12
  // above it, which makes the line sag.
  const slack = `${round((tip[0] + line[0]) / 2)} ${round(Math.max(tip[1], line[1]) - 12)}`;
  // The rod is drawn twice, wide in ink and then narrow in gold, which gives it an outline. It
  // starts a little behind the hand, as a grip.
  return `<path d="M${tip.join(' ')}Q${slack} ${line.join(' ')}" fill="none" stroke="${palette.white}" stroke-opacity=".8" stroke-width="1.3"/><path d="M${HAND[0] - 26} ${HAND[1] + 14}L${HAND.join(' ')}Q${middle} ${tip.join(' ')}" fill="none" stroke="${palette.ink}" stroke-width="6" stroke-linecap="round"/><path d="M${HAND[0] - 26} ${HAND[1] + 14}L${HAND.join(' ')}Q${middle} ${tip.join(' ')}" fill="none" stroke="${palette.gold}" stroke-width="3" stroke-linecap="round"/><path transform="translate(${line.join(' ')})" d="M0 -14V-8M-5 -4A5 6 0 1 1 5 -4L3 5H-3Z" fill="${palette.red}" stroke="${palette.white}" stroke-width="1.6"/>`;
}

/** A boat with an angler, who sits still. Hat and straw cape hide who it is: every player sees himself in him. */
export function boat({ at }: { at: number }): string {
  // The rod keeps to a fixed hand and does not follow this movement, so a much larger swing would
  // part the two.
  const rise = round(Math.sin(at * turn) * 2.5);
  const straws = Array.from({ length: 9 }, (_, index) => {
    const x = index - 4;
    // The outer straws end higher, at 86 instead of 98, to follow the curved hem of the cape.
    return `M${x * 5} -6Q${x * 9} 40 ${x * 13} ${98 - Math.abs(x) * 3}`;
  });
  const cape = `<path d="M-22 -14Q-52 30 -60 90Q0 112 60 90Q52 30 22 -14Z" fill="${palette.paperDark}" stroke="${palette.line}" stroke-width="3"/><path d="${straws.join('')}" fill="none" stroke="${palette.line}" stroke-opacity=".55" stroke-width="1.8"/>`;
  const hat = `<path d="M-62 -4Q-28 -26 0 -60Q28 -26 62 -4Q0 16 -62 -4Z" fill="${palette.paperDark}" stroke="${palette.line}" stroke-width="3"/><path d="M0 -60L-24 5M0 -60L24 5M0 -60V7" stroke="${palette.line}" stroke-opacity=".5" stroke-width="1.6"/>`;
  // The hull is painted last and covers the lower part of the angler, so he sits inside it. The
  // shadow stays outside the moving group and does not rise with the boat.
  return `<ellipse cx="-150" cy="142" rx="150" ry="12" fill="${palette.ink}" fill-opacity=".35"/><g transform="translate(0 ${rise})"><path d="M-136 40L-108 52" stroke="${palette.line}" stroke-width="9" stroke-linecap="round"/><g transform="translate(-150 20)">${cape}${hat}</g><path d="M-292 84Q-276 142 -222 146H-84Q-24 142 -4 80Q-44 104 -90 104H-206Q-256 104 -292 84Z" fill="#6b4a2f" stroke="${palette.ink}" stroke-width="3" stroke-linejoin="round"/><path d="M-280 100Q-240 118 -200 118H-92Q-50 118 -16 98" fill="none" stroke="${palette.goldLight}" stroke-opacity=".35" stroke-width="2.5"/></g>`;
}

/** The rod swings back and sends the float out. */
export function cast({ at }: { at: number }): string {
  // Each stretch is rescaled to run from 0 to 1, and both meet in `BACK` at 0.45, so the rod does
  // not jump there. The end is the waiting pose.
  return rod(at < 0.45 ? between(RESTS, BACK, at / 0.45) : between(BACK, WAITS, (at - 0.45) / 0.55));
}

/** The float comes back to the boat. */
export function reelIn({ at }: { at: number }): string {
  // Begins at the pose where `cast` ends and goes back without a swing.
  return rod(between(WAITS, RESTS, at));
}

/** Something pulls. */
export function fight({ at }: { at: number }): string {
  const pull = Math.sin(at * turn);
  const [x, y] = FLOAT;
  // Tip, bend and float move by the same sine, so they pull together. The float swings 16 to each
  // side and lies 8 lower than at rest.
  return rod({ tip: [110 + pull * 7, 4 + pull * 8], bend: 50 + pull * 8, line: [x + pull * 16, y + 8] });
}

/** Water that leaps up where something falls in or comes out. */
export function splash({ at, width }: { at: number; width: number }): string {
  const drops = Array.from({ length: 9 }, (_, index) => {
    // Spreads the drops in an upward fan, from about 22 to 158 degrees.
    const angle = Math.PI * (0.12 + (index / 8) * 0.76);
    const reach = at * width * (0.3 + (index % 3) * 0.08);
    // The fall grows with the square of the time while the reach grows evenly, so drops rise first
    // and then sink. At the end, with a width of 100, the middle drop has risen 38 and fallen 32.
    const fall = at * at * width * 0.32;
    return `<circle cx="${round(Math.cos(angle) * reach)}" cy="${round(fall - Math.sin(angle) * reach)}" r="${round(5 * (1 - at) + 1)}"/>`;
  });
  // The drops fade only to 0.2, so whoever plays this has to take them away at the end.
  return `<g fill="${palette.white}" opacity="${round(1 - at * 0.8)}">${drops.join('')}</g>${ripples({ at, width })}`;
}

export function ripples({ at, width }: { at: number; width: number }): string {
  // Two rings run half a round apart. A ring has faded out when it reaches full size and starts
  // again at zero, and moments 0 and 1 give the same picture, so it can loop without a jump.
  const rings = [0, 0.5].map((shift) => {
    const grown = (at + shift) % 1;
    const radius = round(width * 0.46 * grown);
    return `<ellipse rx="${radius}" ry="${round(radius * 0.34)}" opacity="${round(1 - grown)}"/>`;
  });
  return `<g fill="none" stroke="${palette.white}" stroke-width="2.4">${rings.join('')}</g>`;
}

export const fishing = {
  lake: { size: [720, 1280], draw: lake, samples: ['x_lake_1_png', 'x_lake_dusk_png', 'x_lake_snow_png'] },
  shore: { size: [632, 210], draw: shore, samples: ['x_shore_png', 'x_shore_snow_png'] },
  fish: { size: [96, 52], draw: fish, samples: ['x_fish_png'] },
  rod: {
    size: [640, 400],
    // Poses count from the middle of the picture, hence the shift. A name ending in 2 shows the
    // line cast out, any other the rod at rest.
    draw: ({ name, width, height }) =>
      `<g transform="translate(${width / 2} ${height / 2})">${rod(/2$/.test(name) ? WAITS : RESTS)}</g>`,
    samples: ['x_rod_1_png', 'x_rod_2_png'],
  },
} satisfies Record<string, Kind>;
