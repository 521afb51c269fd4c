/*
 * Turns the name of a movie clip, and perhaps a wish for a motion, into a sheet of SVG cells with
 * one animation. A wished motion decides first; without one, the light clips are asked, then the
 * figures, and at last the first rule whose pattern fits the name. The rule gives an `Effect`,
 * which `effectSheet` cuts into frames: for each it builds a `Moment` and has the effect draw it
 * around the origin. The drawing functions keep no state, so whatever moves is worked out from
 * `at` and from random numbers that start afresh, with the same seed, in each frame.
 */
import { lightSheet } from './battle/lightClips';
import { cloudHeap, dawnCloud, stormCloud } from './clouds';
import { figureSheet } from './figures/figureClips';
import { holeSheet } from './holeClips';
import type { Size } from './Kind';
import { beam, crane, deer, groundRings } from './kinds/animals';
import { boat, cast, fight, reelIn, ripples, splash } from './kinds/fishing';
import { dragonBoat } from './kinds/games';
import { die } from './kinds/goods';
import { dot, starPath } from './kinds/marks';
import { dawn, lightning } from './kinds/surfaces';
import { round, turn } from './measures';
import { palette, type ToneName, toneOf } from './palette';
import { likeness, pictogram } from './pictogram';
import type { PictureWish } from './pictures';
import { type Random, seeded } from './random';
import { type Cell, type Sheet, sheetOf } from './sheet';

/** One moment of an effect, drawn around the middle; `at` runs from 0 up to 1. */
interface Moment {
  /**
   * It is the frame's index divided by the number of frames, so it stops short of 1: the last of
   * 16 frames has 0.9375. A motion that would be back at its start at 1 therefore loops without
   * showing a frame twice.
   */
  at: number;
  /**
   * More than a label: some effects read it to choose what they show, such as win or loss, snow or
   * petals, or the element of a formation.
   */
  name: string;
  width: number;
  height: number;
  /** What the light runs around. */
  inner: Size;
  colour: string;
  /**
   * Seeded with the clip's name anew for each frame. An effect has to call it in the same order
   * whatever `at` is, or its motes would jump about. `bolt` leaves it alone and seeds from `at`,
   * because it shall differ from frame to frame.
   */
  random: Random;
}

/**
 * The recipe of a clip before it is cut into cells. `frames` divided by `frameRate` is how long
 * one round lasts: 20 frames at 8 take two and a half seconds.
 */
interface Effect {
  /**
   * Gives way to the size in `highlights` if the clip's name stands there.
   */
  size: Size;
  frames: number;
  frameRate: number;
  /** The side of the empty square in whose middle it lies. */
  canvas?: number;
  /** The middle of the effect, where that isn't the middle of the square. */
  middle?: Size;
  draw(moment: Moment): string;
}

/** The highlights that buttons and item cells share: the frame's size, and that of what the light runs around. */
export const highlights: Record<string, { size: Size; inner?: Size }> = {
  lengBtnEff: { size: [124, 127] },
  yuanBtnEff: { size: [144, 144], inner: [84, 84] },
  jyan_mc_tx: { size: [165, 155] },
  fatxan_mc_txtx: { size: [150, 150], inner: [98, 98] },
  buttonEff: { size: [229, 107], inner: [158, 50] },
  wdsg_huswpk: { size: [180, 180], inner: [85, 85] },
  wdsg_hsswpk: { size: [180, 180], inner: [85, 85] },
  lc_mc_txgx: { size: [140, 140], inner: [100, 100] },
  cztx_mc_hsbk: { size: [140, 140] },
  cztx_mc_jsbk: { size: [140, 140] },
  xztx_mc_fag: { size: [250, 260] },
  tjan_mc_bktx: { size: [150, 150] },
  valuables_bx: { size: [150, 130] },
  ghxc_mc_rkd: { size: [150, 150] },
  ghxc_mc_lggq: { size: [191, 173] },
  barOrAct: { size: [336, 54], inner: [310, 28] },
  barRedAct: { size: [336, 54], inner: [310, 28] },
};

/**
 * `x` and `y` tell how far an outline lies outside the inner frame, or inside it when negative;
 * `rx` and `ry` are the radii of its corners.
 */
type Corners = [x: number, y: number, rx: number, ry: number];

/**
 * A breath from 0 up to 1 at half time and back to 0, so it joins up when the clip starts again.
 */
const wave = (at: number) => 0.5 - 0.5 * Math.cos(at * turn);

function spark(x: number, y: number, size: number, opacity: number, colour: string): string {
  return `<path transform="translate(${round(x)} ${round(y)})" d="${starPath(4, round(size), round(size * 0.22))}" fill="${colour}" opacity="${round(opacity * 10) / 10}"/>`;
}

/** A light that runs around a round thing, with a breath of glow behind it. */
function halo({ at, inner, colour }: Moment): string {
  const radius = Math.min(...inner) / 2;
  // The dots trail the first one by 0.16 radians each and shrink from 5.5 to 1 as they fade, which
  // makes the tail of a comet about 1.4 radians long.
  const sparks = Array.from({ length: 10 }, (_, index) => {
    const angle = at * turn - index * 0.16;
    return `<circle cx="${round(Math.cos(angle) * radius)}" cy="${round(Math.sin(angle) * radius)}" r="${round(5.5 - index * 0.5)}" fill="${palette.cream}" opacity="${round(1 - index * 0.1)}"/>`;
  });
  return `<circle r="${radius * 1.32}" fill="url(#halo)" opacity="${round(0.55 + 0.4 * wave(at))}"/><circle r="${radius}" fill="none" stroke="${colour}" stroke-width="3" opacity=".7"/>${sparks.join('')}`;
}

/** Half the width of the icons that each clip is laid over. */
const ICONS: Readonly<Record<string, number>> = { jyan_mc_tx: 60, lengBtnEff: 42, yuanBtnEff: 42 };

/** The dot at an icon's upper right corner, which breathes. */
function redPoint({ at, name }: Moment): string {
  // With 42 for an icon, the dot lies about 31 to the right and above the middle and has a radius
  // of about 10. The red behind it swells from 1.2 to 1.7 times that radius while it pales from
  // 0.5 to 0.2.
  const icon = ICONS[name] ?? 50;
  const [corner, radius] = [round(icon * 0.74), icon * 0.24];
  return `<g transform="translate(${corner} ${-corner})"><circle r="${round(radius * (1.2 + 0.5 * wave(at)))}" fill="${palette.red}" opacity="${round(0.5 - 0.3 * wave(at))}"/>${dot(0, 0, round(radius))}</g>`;
}

/** A light around a frame: wide ones are buttons, the others item cells. */
function frameLight({ at, inner: [w, h], colour }: Moment): string {
  // A wide frame gets fully round ends: 310 by 28 has corners of 14. One of 84 by 84 isn't wide
  // enough and gets 13.
  const corner = w > h * 1.5 ? h / 2 : 13;
  // `pathLength` makes the outline count as 100 long whatever its real size is, so the dashes
  // below are shares of the way around.
  const rim = `x="${-w / 2}" y="${-h / 2}" width="${w}" height="${h}" rx="${corner}" fill="none" pathLength="100"`;
  // Dash and gap add up to 50, so the pattern fits twice and two lights run opposite each other.
  // In one round the offset moves by 50, exactly one pattern, and so the loop has no jump.
  const light = (length: number, strokeWidth: number, opacity: number) =>
    `<rect ${rim} stroke="${palette.cream}" stroke-width="${strokeWidth}" stroke-linecap="round" stroke-dasharray="${length} ${50 - length}" stroke-dashoffset="${round(-at * 50)}" opacity="${opacity}"/>`;
  return `<rect ${rim} stroke="${colour}" stroke-width="11" opacity="${round(0.25 + 0.3 * wave(at))}" filter="url(#soft)"/><rect ${rim} stroke="${colour}" stroke-width="2.5" opacity=".8"/>${light(16, 3, 0.6)}${light(8, 5, 1)}`;
}

/** A ring between two rounded frames, which keeps its look when it is stretched over a wide button. */
function buttonLight({ at, inner: [w, h], colour }: Moment): string {
  // Goes clockwise from the upper left. For an inner frame 98 wide, an `x` of 5 puts the right
  // side at 54 and an `x` of -4 puts it at 45.
  const outline = (...[x, y, rx, ry]: Corners) => {
    const corner = (toX: number, toY: number) => `A${rx} ${ry} 0 0 1 ${toX} ${toY}`;
    const [right, bottom] = [w / 2 + x, h / 2 + y];
    return `M${rx - right} ${-bottom}H${right - rx}${corner(right, ry - bottom)}V${bottom - ry}${corner(right - rx, bottom)}H${rx - right}${corner(-right, bottom - ry)}V${ry - bottom}${corner(rx - right, -bottom)}Z`;
  };
  // Both outlines run the same way round, so the usual fill rule would paint the middle as well;
  // `evenodd` leaves it open.
  const ring = (outside: Corners, inside: Corners) =>
    `d="${outline(...outside)}${outline(...inside)}" fill-rule="evenodd"`;
  // Two soft spots half a turn apart circle the middle. As a mask they let the cream ring be seen
  // just where they pass.
  const light = [0, Math.PI].map((half) => {
    const [x, y] = [Math.cos(at * turn + half) * 54, Math.sin(at * turn + half) * 54];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="46" ry="52" fill="url(#glow)"/>`;
  });
  // The moment is part of the id, so that the masks of a clip's frames stay apart if they end up
  // in one document: frame 2 of 16 has `light125`.
  const mask = `light${Math.round(at * 1000)}`;
  return `<mask id="${mask}" maskUnits="userSpaceOnUse" x="-75" y="-75" width="150" height="150">${light.join('')}</mask><path ${ring([5, 9, 24, 50], [-4, -8, 16, 38])} fill="${colour}" opacity="${round(0.35 + 0.4 * wave(at))}" filter="url(#soft)"/><path ${ring([1.5, 3, 20, 44], [-0.3, -1, 18, 40])} fill="${colour}" opacity=".85"/><path ${ring([3, 6, 22, 47], [-1.5, -3, 17, 39])} fill="${palette.cream}" mask="url(#${mask})"/>`;
}

function rising({ at, width, height, colour, random }: Moment): string {
  // Each mote runs through its own phase, shifted by its delay. Its opacity is a sine that is 0 at
  // both ends, so nobody sees it leap from the top back to the bottom. At 0.5 with a delay of 0.7
  // the phase is 0.2, which in a height of 300 is 75 below the middle.
  const motes = Array.from({ length: 16 }, () => {
    const [x, delay, size] = [(random() - 0.5) * width * 0.7, random(), 4 + random() * 7];
    const phase = (at + delay) % 1;
    return spark(
      x + Math.sin(phase * 6 + delay * 9) * 5,
      height * (0.42 - phase * 0.85),
      size,
      Math.sin(phase * Math.PI),
      random() < 0.5 ? colour : palette.cream,
    );
  });
  return `<ellipse cy="${height * 0.38}" rx="${width * 0.36}" ry="${height * 0.08}" fill="url(#glow)"/>${motes.join('')}`;
}

/** How wide the light is that comes down, and each of the clouds that it gilds. */
const SHAFT = 260;
const GILDED = 270;

/** Light that breaks through the clouds, which part in gold, and lifts the shadow off somebody, with motes that rise in it. */
function daybreak(moment: Moment): string {
  const { at, height } = moment;
  // The ground lies 24 above the lower edge and the foot of the light bulges 20 below it, so the
  // light ends 4 before the edge.
  const [top, ground, depth] = [-height / 2, height / 2 - 24, 20];
  // Three shafts of falling width lie over each other, each faint, and add up to the brightest
  // light in the middle. They breathe a third of a round apart.
  const shafts = [1, 0.74, 0.5].map((share, index) => {
    const breath = share * (0.95 + 0.05 * wave(at + index / 3));
    const [above, below] = [round(SHAFT * 0.17 * breath), round(SHAFT * 0.42 * breath)];
    return `<path d="M${-above} ${top}H${above}L${below} ${ground}A${below} ${depth} 0 0 1 ${-below} ${ground}Z" fill="url(#shaft)" opacity=".3" filter="url(#soft)"/>`;
  });
  // The clouds move between 132 and 136 from the middle and are 135 wide on each side, so they
  // just about meet there. Each side has its own seed, which makes the two differ and leaves the
  // moment's random numbers to the motes.
  const clouds = [-1, 1].map((side) => {
    const middle = round(side * (132 + 4 * wave(at)));
    return `<g transform="translate(${middle - GILDED / 2} -176)">${cloudHeap(GILDED, 190, seeded(`dawn${side}`), dawnCloud)}</g>`;
  });
  // Above the clouds it is lost in the dark.
  const light = `<linearGradient id="shaft" x2="0" y2="1"><stop stop-color="#fff1c0" stop-opacity="0"/><stop offset=".2" stop-color="#fff1c0"/></linearGradient>`;
  // What comes later lies on top: the light over the clouds, the motes over both. The narrower
  // width keeps the motes within the light.
  return `${light}${clouds.join('')}${shafts.join('')}${rising({ ...moment, width: SHAFT })}`;
}

function burst({ at, width, height, colour, random }: Moment): string {
  const reach = Math.min(width, height) * 0.46;
  // Fast at first, then slow: at half time the burst has already gone 0.875 of its way.
  const grown = 1 - (1 - at) ** 3;
  // Fourteen rays stand about 0.45 radians apart and stray by less than 0.3, so there is no large
  // gap and none overtakes the next.
  const rays = Array.from({ length: 14 }, (_, index) => {
    const [angle, far] = [(index / 14) * turn + random() * 0.3, reach * (0.65 + random() * 0.35) * grown];
    return spark(
      Math.cos(angle) * far,
      Math.sin(angle) * far,
      13 * (1 - at) + 2,
      1 - at * 0.8,
      index % 2 ? colour : palette.cream,
    );
  });
  return `<circle r="${round(reach * (0.35 + grown * 0.6))}" fill="url(#glow)" opacity="${round(1 - at)}"/><circle r="${round(reach * grown)}" fill="none" stroke="${colour}" stroke-width="${round(12 * (1 - at) + 0.5)}" opacity="${round(1 - at)}"/>${rays.join('')}`;
}

/** The faces that a rolling die shows in turn. */
const FACES = [3, 5, 1, 6, 2, 4];

/** A die that turns over and over. */
function tumblingDie({ at }: Moment): string {
  // Six faces share the round, which in a clip of 12 frames gives two frames to each. Since `at`
  // stays below 1, the index never goes past the last face.
  const face = die({ name: `${FACES[Math.floor(at * FACES.length)]}`, width: 130, height: 130 });
  // Transforms work from right to left: the die is first centred on the origin, then turned, then
  // lifted. Without the first step it would swing around its corner. The absolute sine gives two
  // hops in a round.
  return `<g transform="translate(0 ${round(-14 * Math.abs(Math.sin(at * turn)))}) rotate(${round(at * 360)}) translate(-65 -65)">${face}</g>`;
}

/** It flies in from the lower left and lands in the middle. */
function thrownDie(moment: Moment): string {
  const { at, width, height } = moment;
  // A straight line to the middle with an arch on top. In 624 by 380 it starts at about -237, 114;
  // at half time the line is at -119, 57 and the arch lifts it by 76, to -19.
  const [x, y] = [(at - 1) * width * 0.38, (1 - at) * height * 0.3 - Math.sin(at * Math.PI) * height * 0.2];
  return `<g transform="translate(${round(x)} ${round(y)}) scale(${round(0.5 + at / 2)})">${tumblingDie(moment)}</g>`;
}

/** A crescent of light that a blade leaves. */
function slash({ at, width, height, colour }: Moment): string {
  const radius = Math.min(width, height) * 0.4;
  // The crescent has opened at about 0.45 of the clip, and from 0.5 on `fade` takes it away.
  const open = Math.min(1, at * 2.2);
  const fade = round(Math.min(1, 2 - at * 2));
  // Both edges share their ends; `thickness` is how far the inner edge's control point lies below
  // the outer one's. Three of falling thickness make a soft edge, a body of colour and a white
  // core.
  const crescent = (thickness: number) =>
    `M${-radius} ${radius * 0.3}Q${-radius * 0.2} ${-radius * 0.9} ${radius} ${-radius * 0.5}Q${-radius * 0.1} ${-radius * (0.9 - thickness)} ${-radius} ${radius * 0.3}Z`;
  return `<g transform="rotate(${round(-35 + at * 30)}) scale(${round(0.5 + open * 0.6)} ${round(0.7 + open * 0.4)})" opacity="${fade}"><path d="${crescent(0.8)}" fill="${colour}" opacity=".7" filter="url(#soft)"/><path d="${crescent(0.55)}" fill="${colour}"/><path d="${crescent(0.32)}" fill="${palette.white}"/></g>${spark(radius * (at * 1.8 - 0.9), -radius * 0.5 * Math.sin(at * Math.PI), 16 * (1 - at), 1, palette.cream)}`;
}

/** A gleam that crosses a plate from left to right. */
function gleam({ at, width, height }: Moment): string {
  // Runs from 0.4 of the width left of the middle towards 0.4 right of it. The sine in the opacity
  // hides where it starts and ends.
  const x = round((at - 0.5) * width * 0.8);
  return `<g transform="translate(${x} 0) skewX(-24)" opacity="${round(Math.sin(at * Math.PI))}"><rect x="-34" y="${-height / 2 + 8}" width="68" height="${height - 16}" fill="${palette.cream}" opacity=".55" filter="url(#soft)"/><rect x="-7" y="${-height / 2 + 8}" width="14" height="${height - 16}" fill="${palette.white}" opacity=".8"/></g>`;
}

function flame({ at, width, height }: Moment): string {
  const tongue = (x: number, size: number, fill: string, shift: number) => {
    // The tip leans once in a round and stretches twice, between 82 and 102. Both are whole
    // numbers of turns, so the fire burns on without a jerk; `shift` keeps the tongues out of
    // step.
    const lean = Math.sin((at + shift) * turn) * 9;
    const tall = 92 + Math.sin((at * 2 + shift) * turn) * 10;
    return `<path transform="translate(${x} 46) scale(${size})" d="M-28 0C-34 -34 ${round(-8 + lean)} -42 ${round(lean)} ${-round(tall)}C${round(10 + lean)} -52 36 -36 28 0Q0 18 -28 0Z" fill="${fill}"/>`;
  };
  // Drawn for a square of 130 and scaled to the shorter side of the place. The red tongues come
  // first, since they stand behind, and the small cream one last, as the core.
  return `<g transform="scale(${Math.min(width, height) / 130})"><ellipse cy="30" rx="58" ry="34" fill="url(#glow)" opacity=".8"/>${tongue(-18, 0.7, palette.red, 0.3)}${tongue(18, 0.75, palette.red, 0.6)}${tongue(0, 1, '#e28b32', 0)}${tongue(0, 0.55, palette.cream, 0.2)}</g>`;
}

/** Dark clouds that push past each other. */
function drift({ at, width, height, random }: Moment): string {
  // For each cloud the place of its middle and its size, as shares of the whole.
  const places = [
    [-0.2, -0.14, 0.56],
    [0.2, -0.1, 0.6],
    [0, 0.1, 0.66],
  ] as const;
  const clouds = places.map(([x, y, size], index) => {
    // Each cloud sways by 3% of the width, a third of a round after the one before, and that is
    // what makes them pass each other.
    const shift = Math.sin((at + index / 3) * turn) * 0.03;
    const [wide, high] = [width * size, height * size];
    return `<g transform="translate(${round((x + shift) * width - wide / 2)} ${round(y * height - high / 2)})">${cloudHeap(wide, high, random, stormCloud)}</g>`;
  });
  return clouds.join('');
}

/**
 * Gives the gradient that the puffs of `smoke` and `mist` refer to by its id, so it has to be part
 * of the same drawing. It thins out to nothing, which spares the puffs a hard edge.
 */
const fumes = (colour: string) =>
  `<radialGradient id="fumes"><stop offset="0" stop-color="${colour}" stop-opacity=".55"/><stop offset=".6" stop-color="${colour}" stop-opacity=".25"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/** Smoke that rises from the ground, spreads and is lost in the air. */
function smoke({ at, width, height, random }: Moment): string {
  const count = 44;
  const puffs = Array.from({ length: count }, (_, index) => {
    const [side, size] = [(index % 2 ? 1 : -1) * (0.3 + 0.7 * random()), 0.8 + 0.4 * random()];
    // The starts are spread evenly over the round, with a little chance within each of the 44
    // steps, so the smoke rises without gaps or bunches.
    const phase = (at + (index + random()) / count) % 1;
    // The puffs go alternately right and left and drift outwards as they rise. The curl makes two
    // whole turns on the way.
    const x = side * (0.14 + 0.16 * phase) + 0.04 * Math.sin((2 * phase + index / count) * turn);
    const radius = width * (0.09 + 0.11 * phase) * size;
    return `<ellipse cx="${round(x * width)}" cy="${round((0.42 - 0.76 * phase) * height)}" rx="${round(radius)}" ry="${round(radius * 1.5)}" fill="url(#fumes)" opacity="${(0.45 * Math.sin(phase ** 0.7 * Math.PI)).toFixed(2)}"/>`;
  });
  return fumes(palette.mist) + puffs.join('');
}

/** Fumes that fill the whole of their place and waft about in it. */
function mist({ at, width, height, colour, random }: Moment): string {
  const puffs = Array.from({ length: 22 }, () => {
    const [x, y, size, delay] = [random() - 0.5, random() - 0.5, 0.2 + random() * 0.14, random()];
    const [right, down] = [Math.sin((at + delay) * turn) * 0.05, Math.cos((at + delay) * turn) * 0.03];
    // The larger a puff, the less room its middle has. At size 0.2 the middle stays within 0.3 of
    // the centre, and with the radius of 0.2 the puff reaches just to the edge at 0.5, before the
    // wafting is added.
    const room = 1 - 2 * size;
    return `<ellipse cx="${round((x * room + right) * width)}" cy="${round((y * room + down) * height)}" rx="${round(width * size)}" ry="${round(height * size * 0.8)}" fill="url(#fumes)"/>`;
  });
  return fumes(colour) + puffs.join('');
}

/** The light behind a word that tells how something ended: slow rays after a win, ashes in the gloom after a loss. */
function ending({ at, name, width, height, random }: Moment): string {
  const lost = /fail/.test(name);
  const motes = Array.from({ length: 14 }, () => {
    const [x, delay, size] = [(random() - 0.5) * width * 0.8, random(), 4 + random() * 9];
    const phase = (at + delay) % 1;
    // The same motes serve both: after a loss they sink as ash, after a win they rise as sparks.
    const y = (lost ? phase - 0.5 : 0.5 - phase) * height * 0.8;
    return lost
      ? `<circle cx="${round(x)}" cy="${round(y)}" r="${round(size * 0.22)}" fill="${palette.mist}" opacity="${round(Math.sin(phase * Math.PI) * 0.6)}"/>`
      : spark(x, y, size, Math.sin(phase * Math.PI), palette.cream);
  });
  if (lost)
    return `<ellipse rx="${width * 0.46}" ry="${height * 0.42}" fill="url(#shade)"/>${motes.join('')}`;
  // Sixteen rays stand 22.5 degrees apart, and one round turns them by just that, so each ends
  // where its neighbour began.
  const rays = Array.from(
    { length: 16 },
    (_, index) =>
      `<path transform="rotate(${round((index + at) * 22.5)})" d="M0 0L${-width * 0.04} ${-width / 2}H${width * 0.04}Z" fill="url(#ray)"/>`,
  );
  // The gradient is measured in the drawing's own units from the middle, so all rays fade alike
  // however they are turned. The scaling then presses the circle into the shape of the place.
  return `<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${width / 2}"><stop offset=".1" stop-color="${palette.goldLight}" stop-opacity=".5"/><stop offset="1" stop-color="${palette.gold}" stop-opacity="0"/></radialGradient><g transform="scale(1 ${round(height / width)})"><circle r="${width / 2}" fill="url(#glow)" opacity="${round(0.6 + 0.2 * wave(at))}"/>${rays.join('')}</g>${motes.join('')}`;
}

const PETAL = 'M-10 0Q0 -9 10 0Q0 7 -10 0Z';
/**
 * A circle written as a path, so that snow can go through the same `d` as the petals.
 */
const FLAKE = 'M-5 0a5 5 0 1 0 10 0a5 5 0 1 0 -10 0Z';

/** Snow, petals after a win, dead leaves after a loss. */
function falling({ at, name, width, height, random }: Moment): string {
  // The end of the name counts for snow, any `leaf` in it for dead leaves; the rest are petals.
  const isSnow = /xue$/.test(name);
  const colour = isSnow ? palette.white : /leaf/.test(name) ? palette.goldDark : palette.redLight;
  return Array.from({ length: isSnow ? 14 : 9 }, () => {
    const [x, delay, spin, size] = [random(), random(), random() * 360, 0.7 + random() * 0.7];
    // The things fall through the whole height and begin again at the top, unseen, because their
    // opacity is 0 at both ends.
    const phase = (at + delay) % 1;
    return `<path transform="translate(${round((x - 0.5) * width * 0.8 + Math.sin(phase * 7) * 8)} ${round((phase - 0.5) * height)}) rotate(${round(spin + Math.sin(phase * turn) * 60)}) scale(${round(size)})" d="${isSnow ? FLAKE : PETAL}" fill="${colour}" opacity="${round(Math.sin(phase * Math.PI))}"/>`;
  }).join('');
}

/** The share of a throw in which the thing is in the air. */
const FLIGHT = 0.4;
/** Room for half of what is thrown, at its largest: it starts whole in a lower corner. */
const THROWN = 34;

/** Flies in from below, from the left at side -1, and turns on its way to the middle. */
function thrown({ at, width, height }: Moment, side: number, shape: string): string {
  // The share of the way that is still ahead: 1 at the start, 0 on arrival. Callers have to stop
  // using this once `at` has reached `FLIGHT`, or the thing would fly on past the middle.
  const left = 1 - at / FLIGHT;
  const x = side * left * (width / 2 - THROWN);
  // The way up plus an arch. An egg in 160 by 160 starts at -46, 46, and halfway it is at -23 and
  // about -3.
  const y = left * (height / 2 - THROWN) - Math.sin(left * Math.PI) * height * 0.16;
  // Spin and extra size both shrink with what is left of the way, so the thing arrives upright and
  // at 0.7 of its size.
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(side * left * 300)}) scale(${round(0.7 + left * 0.5)})">${shape}</g>`;
}

/**
 * Reaches 25 below the origin, which at the largest scale of 1.2 is 30 and fits into the room of
 * `THROWN`.
 */
const EGG = 'M0 -24C13 -24 19 -2 19 7A19 18 0 0 1 -19 7C-19 -2 -13 -24 0 -24Z';

/** An egg that breaks where it hits, and runs down. */
function thrownEgg(moment: Moment): string {
  const { at, random } = moment;
  if (at < FLIGHT)
    return thrown(
      moment,
      -1,
      `<path d="${EGG}" fill="${palette.cream}" stroke="${palette.goldDark}" stroke-width="2"/>`,
    );
  // Stretches what is left after the flight to a run from 0 to 1: at 0.7 half of it is over. The
  // flight took no random numbers, so all frames after the hit agree on the shells.
  const since = (at - FLIGHT) / (1 - FLIGHT);
  const shells = Array.from({ length: 7 }, (_, index) => {
    // The root throws the shells out quickly and then slows them, while the square in the fall
    // below lets them drop late.
    const [angle, far] = [(index / 7) * turn + random(), 26 + 24 * Math.sqrt(since)];
    return `<path transform="translate(${round(Math.cos(angle) * far)} ${round(Math.sin(angle) * far + 22 * since ** 2)}) rotate(${round(random() * 360 + since * 200)})" d="M-7 4L-3 -6L6 -4L8 5Z" fill="${palette.cream}" stroke="${palette.goldDark}" stroke-width="1.5"/>`;
  });
  const drip = round(24 + 26 * since);
  // Stays at full strength until `since` is about 0.58, then fades.
  return `<g opacity="${round(Math.min(1, 2.4 * (1 - since)))}"><path d="M-36 -4C-42 -24 -18 -34 -4 -28C12 -40 38 -26 34 -6C42 8 28 20 22 18L20 ${drip}Q15 ${drip + 9} 11 ${drip - 4}L8 20Q-2 26 -8 20L-11 ${drip - 8}Q-16 ${drip} -20 ${drip - 10}L-22 16Q-38 12 -36 -4Z" fill="${palette.white}" opacity=".92"/><circle cy="-4" r="15" fill="#f0a52c"/><circle cx="-5" cy="-9" r="4" fill="${palette.cream}"/>${shells.join('')}</g>`;
}

/** A flower that scatters its petals where it arrives. */
function thrownFlower(moment: Moment): string {
  const { at, random } = moment;
  // Side 1 brings the flower from the lower right, where the egg comes from the left.
  if (at < FLIGHT) return thrown(moment, 1, pictogram('lotus', 0, 0, 54, 'red'));
  const since = (at - FLIGHT) / (1 - FLIGHT);
  return Array.from({ length: 12 }, (_, index) => {
    // The petals all start in the middle, and the farthest end up to 64 away from it. Their
    // sideways way follows the root, their fall the square.
    const [angle, far] = [(index / 12) * turn + random() * 0.4, (24 + random() * 40) * Math.sqrt(since)];
    return `<path transform="translate(${round(Math.cos(angle) * far)} ${round(Math.sin(angle) * far + 34 * since ** 2)}) rotate(${round(random() * 360 + since * 160)}) scale(${round(1 + random() * 0.5)})" d="${PETAL}" fill="${index % 3 ? palette.redLight : palette.red}" opacity="${round(Math.min(1, 2 * (1 - since)))}"/>`;
  }).join('');
}

/** The light behind somebody's shoulders: rays, a ring and petals that turn slowly. */
function aura({ at, width, colour }: Moment): string {
  // The ring grows with the width, but the petals always stand up to 38 beyond it: at a width of
  // 300 that is 137 from the middle, still inside the 150 of the glow.
  const radius = width * 0.33;
  const petals = Array.from({ length: 18 }, (_, index) => {
    const long = index % 2 ? 1 : 0.72;
    return `<path transform="rotate(${round((index + at) * 20)}) translate(0 ${-radius})" d="M0 ${-38 * long}Q9 -14 0 4Q-9 -14 0 ${-38 * long}Z" fill="${index % 2 ? colour : palette.cream}" opacity="${index % 2 ? 0.75 : 0.6}"/>`;
  });
  return `<circle r="${width / 2}" fill="url(#glow)" opacity="${round(0.65 + 0.2 * wave(at))}"/><circle r="${radius}" fill="none" stroke="${colour}" stroke-width="5"/><circle r="${radius - 9}" fill="none" stroke="${palette.cream}" stroke-width="1.6" stroke-dasharray="3 7"/>${petals.join('')}`;
}

/** A golden lotus whose petals open behind whoever stands in it. */
function goldenLotus({ at, width }: Moment): string {
  const breath = wave(at);
  // `turns` holds one side in degrees; each angle but 0 is mirrored. Seven large petals thus stand
  // behind six smaller, lighter ones that fill the gaps. The outermost are drawn first, so the
  // upright one lies on top. The inner `turn` is a petal's angle and hides the full circle of the
  // same name.
  const petals = (turns: readonly number[], long: number, colour: string) =>
    turns
      .flatMap((turn) => (turn ? [-turn, turn] : [0]))
      .map(
        (turn) =>
          `<g transform="rotate(${round(turn * (1 + 0.03 * breath))}) scale(${long})"><path d="M0 0C-66 -70 -70 -200 0 -300C70 -200 66 -70 0 0Z" fill="${colour}" stroke="${palette.goldDark}" stroke-width="4"/><path d="M0 -90V-250" stroke="${palette.goldDark}" stroke-width="2.5" opacity=".45"/></g>`,
      )
      .join('');
  return `<circle r="${width / 2}" fill="url(#glow)" opacity="${round(0.75 + 0.2 * breath)}"/><g transform="translate(0 ${width * 0.16})">${petals([96, 64, 32, 0], 1, palette.gold)}${petals([80, 48, 16], 0.8, palette.goldLight)}</g>`;
}

/** The sky grows light behind somebody who stands in such an aura. */
function sunrise(moment: Moment): string {
  return `${dawn(moment.width / 2)}${aura({ ...moment, width: 300 })}`;
}

/** The elements of formations: their colours, and what stands in the middle. */
const elements: Readonly<Record<string, readonly [colour: string, icon: string, tone: ToneName]>> = {
  metal: [palette.gold, 'gold-bar', 'gold'],
  wood: ['#6fbf73', 'oak-leaf', 'green'],
  water: ['#6da3dc', 'water-drop', 'blue'],
  fire: ['#e0694f', 'flame', 'red'],
  earth: ['#c79a62', 'stone-block', 'amber'],
};

const noElement = [palette.gold, 'yin-yang', 'gold'] as const;

/** The plate of a formation: trigrams around its element on a star, which has one more point with each stage. */
function formation({ at, name, width }: Moment): string {
  // `fz_mc_fire3` gives the element `fire` and stage 3. A name without letters followed at once by
  // a digit doesn't match and falls back to stage 2 and, through the empty element, to
  // `noElement`.
  const [, element = '', stage = 2] = /^fz_mc_([a-z]+)(\d)/.exec(name) ?? [];
  const [colour, icon, tone] = elements[element] ?? noElement;
  // The stage is text when it comes from the name, so it has to become a number before 4 is added:
  // stage 3 makes seven points.
  const [points, reach] = [4 + Number(stage), width * 0.47];
  const ring = (share: number, stroke: number) =>
    `<circle r="${round(reach * share)}" fill="none" stroke="${colour}" stroke-width="${stroke}"/>`;
  const signs = Array.from({ length: 8 }, (_, index) => {
    // The three bits of the index choose the lines, the lowest bit the innermost: 5 is whole,
    // broken, whole. Counting from 0 to 7 gives each of the eight signs once.
    const bars = [0.77, 0.83, 0.89].map((share, line) => {
      const y = round(-reach * share);
      return (index >> line) % 2 ? `M-17 ${y}H17` : `M-17 ${y}H-4M4 ${y}H17`;
    });
    return `<path d="${bars.join('')}" transform="rotate(${index * 45})"/>`;
  });
  // One round turns the star by the angle between two points, after which it looks the same,
  // whatever their number.
  const star = `<path d="${starPath(points, round(reach * 0.68), round(reach * 0.42))}" fill="${colour}" fill-opacity=".35" stroke="${palette.cream}" stroke-width="3" stroke-linejoin="round" transform="rotate(${round((-at * 360) / points)})"/>`;
  return `<circle r="${width / 2}" fill="url(#glow)" opacity="${round(0.5 + 0.3 * wave(at))}"/><circle r="${round(reach)}" fill="${palette.ink}" opacity=".6"/>${ring(1, 5)}${ring(0.95, 1.5)}${ring(0.71, 3)}<g stroke="${palette.goldLight}" stroke-width="5">${signs.join('')}</g>${star}${pictogram(icon, 0, 0, 92, tone)}`;
}

/** Signs that turn on the ground. */
function spellCircle({ at, width, height, colour }: Moment): string {
  const rim = (radius: number, dashes: string, turned: number) =>
    `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="3" stroke-dasharray="${dashes}" transform="rotate(${round(turned)})"/>`;
  const star = `<path d="${starPath(6, width * 0.34, width * 0.2)}" fill="none" stroke="${palette.cream}" stroke-width="2" transform="rotate(${round(-at * 60)})"/>`;
  // The rings turn as true circles inside the group, which is then pressed flat. Turned after the
  // pressing, they would wobble like a tilted plate.
  return `<ellipse rx="${width / 2}" ry="${height / 2}" fill="url(#glow)" opacity="${round(0.5 + 0.3 * wave(at))}"/><g transform="scale(1 ${round(height / width)})">${rim(width * 0.46, '26 8', at * 40)}${rim(width * 0.38, '6 5', at * -20)}${star}</g>`;
}

/** A bolt that comes down anew in every frame. */
const bolt = ({ at, width, height }: Moment) => lightning(seeded(`bolt${at}`), width, height);

function rain({ at, width, height, random }: Moment): string {
  // A drop moves left by a fifth of the way it falls, and its stroke has the same slope, so it
  // flies along its own line.
  const lean = height / 5;
  const drops = Array.from({ length: 18 }, () => {
    const [place, delay, long] = [random(), random(), 18 + random() * 16];
    const phase = (at + delay) % 1;
    // In 350 by 200 the lean is 40: drops start between -135 and 175 and end between -175 and 135,
    // so they stay within the width.
    const x = place * (width - lean) - width / 2 + (1 - phase) * lean;
    return `M${round(x)} ${round((phase - 0.5) * height)}l${round(-long / 5)} ${round(long)}`;
  });
  return `<path d="${drops.join('')}" fill="none" stroke="${palette.mistLight}" stroke-width="2.2" stroke-linecap="round" opacity=".75"/>`;
}

/** Wind that is seen by what it carries along. */
function gust({ at, width, height, random }: Moment): string {
  const streaks = Array.from({ length: 9 }, () => {
    const [y, delay, long] = [(random() - 0.5) * height * 0.8, random(), width * (0.16 + random() * 0.2)];
    const phase = (at + delay) % 1;
    // Starts at the left edge and ends when the streak's far end touches the right one, so that no
    // streak is cut off.
    const x = phase * (width - long) - width / 2;
    return `<path d="M${round(x)} ${round(y)}q${round(long / 4)} -14 ${round(long / 2)} 0t${round(long / 2)} 0" opacity="${round(Math.sin(phase * Math.PI) * 0.7)}"/>`;
  });
  return `<g fill="none" stroke="${palette.white}" stroke-width="3" stroke-linecap="round">${streaks.join('')}</g>`;
}

const effect = (draw: Effect['draw'], size: Size, frames = 16, frameRate = 16): Effect => ({
  draw,
  size,
  frames,
  frameRate,
});

/** One that battles and formations anchor at the middle of a far larger picture. */
const large = (drawn: Effect): Effect => ({ ...drawn, canvas: 768 });

/** Which effect a clip's name asks for; the first that fits. */
const rules: [RegExp, Effect][] = [
  [/^lzzb_mc_lzdh$/, effect(dragonBoat, [104, 184], 10, 14)],
  [/heniao/, effect(({ at }) => crane(at), [190, 150], 14, 12)],
  [/^deerAct$/, effect(({ at }) => `<g transform="translate(0 66)">${deer(at)}</g>`, [190, 150], 30, 7)],
  [/^shandianAct$/, effect(bolt, [160, 400], 46, 12)],
  [/xjldtl|xjleidx/, effect(bolt, [220, 400], 5, 16)],
  [/^loseDianhu/, effect(bolt, [150, 220], 6, 12)],
  [/^leidunAct$|xjldcx/, effect(halo, [320, 320], 12, 12)],
  [/llxs/, effect(rising, [300, 340], 12, 16)],
  // It ends at the feet of who stands in the middle.
  [/^xhfmAct1$/, { ...effect(daybreak, [540, 506], 12, 12), canvas: 860, middle: [430, 253] }],
  [/^xhfmAct2$/, effect(sunrise, [480, 480], 12, 8)],
  [/^hdhAct$/, effect(burst, [360, 360], 12, 12)],
  [/^loseMaoyan/, effect(smoke, [300, 420], 20, 8)],
  [/^demonsMC/, effect(rising, [300, 300], 12, 10)],
  [/^beam$/, effect(({ at, width, height }) => beam(at, width, height), [180, 760], 14, 12)],
  [/^zhuji$/, effect(({ at, width, height }) => groundRings(at, width, height, 2), [460, 150], 24, 8)],
  [/^jindan$/, effect(({ at, width, height }) => groundRings(at, width, height, 3), [460, 150], 24, 8)],
  [/^lianqi$|Loop$/, effect(rising, [260, 220], 20, 10)],
  [/Unlock$|^stateUp$/, effect(burst, [300, 300], 14, 14)],
  [/^(jyan_mc_tx|lengBtnEff|yuanBtnEff)$/, effect(redPoint, [150, 150], 16, 10)],
  [/^fatxan|^zeroBtnAct$/, effect(buttonLight, [150, 150])],
  [/^hx_jin/, effect(goldenLotus, [640, 640], 6, 5)],
  [/^hx_/, effect(aura, [560, 560], 8, 6)],
  [/saoguang/, effect(gleam, [480, 110], 12, 16)],
  [/^fz_mc_/, large(effect(formation, [330, 330], 12, 8))],
  [/_summon$/, large(effect(burst, [260, 260], 12, 14))],
  [/FaZhen/, effect(spellCircle, [190, 110], 18, 12)],
  [/^(di|shui|huo|feng)_gongji$/, { ...effect(burst, [200, 200], 10, 20), canvas: 512, middle: [228, 343] }],
  [/_brfs$/, effect(burst, [324, 316], 16, 12)],
  [/^bg$/, effect(boat, [640, 400], 8, 5)],
  [/^paogan$/, effect(cast, [640, 400], 8, 14)],
  [/^shougan$/, effect(reelIn, [640, 400], 6, 14)],
  [/^fishing$/, effect(fight, [640, 400], 6, 12)],
  [/Shuihua$/, effect(splash, [200, 160], 10, 18)],
  [/^(shuibo|lg_act)$/, effect(ripples, [200, 160], 14, 10)],
  [/^fishScc$/, effect(burst, [170, 170], 10, 22)],
  [/^fishFail$/, effect(splash, [110, 110], 8, 20)],
  [/^syhc_mc_paoyang$/, { ...effect(rising, [180, 260], 14, 16), canvas: 1800, middle: [500, 800] }],
  [/^qmzy_mc_js$/, effect(splash, [200, 160], 12, 14)],
  [/^qmzy_mc_(smcz|sbw)$/, effect(rising, [180, 200], 12, 14)],
  [/^qmzy_mc_(sy|sz\d)$/, effect(falling, [160, 200], 20, 8)],
  [/^paosaizi$/, effect(thrownDie, [624, 380], 10, 20)],
  [/^zhuansaizi$/, effect(tumblingDie, [164, 152], 12, 20)],
  [/^iconAct$/, effect(burst, [250, 250], 8, 16)],
  [/_title/, effect(ending, [560, 320], 16, 10)],
  [/gxhd$/, effect(ending, [526, 430], 16, 10)],
  [/^flower$/, effect(thrownFlower, [160, 180], 18, 20)],
  [/_xue$/, effect(falling, [224, 320], 30, 10)],
  [/^cjg_mc_xxue$/, effect(falling, [560, 350], 24, 10)],
  [/^cjg_mc_xy$/, effect(rain, [350, 200], 8, 20)],
  [/^cjg_mc_df$/, effect(gust, [676, 250], 16, 14)],
  [/^egg$/, effect(thrownEgg, [160, 160], 18, 20)],
  [/_(flower|leaf)/, effect(falling, [220, 240], 20, 12)],
  [/[Bb]ao|_bz|zhd|explo|yh\d?$|burst/, effect(burst, [240, 240], 14, 20)],
  [/slash|_gj|_zk|pikan|jian(qi)?\d*$|dao\d*$|_js$/, effect(slash, [240, 240], 10, 22)],
  [/huo|flame|fire|_hy\d*$/, effect(flame, [140, 160], 12, 14)],
  [/yunwu|yun|smoke|_yw/, effect(drift, [320, 180], 20, 8)],
  [/swpk|[hj]sbk|bktx|lggq|txgx|buttonEff|BtnEff/, effect(frameLight, [180, 180])],
  [/^bar(Or|Red)Act$/, effect(frameLight, [336, 54], 10, 20)],
  [/sparks|_gx|_bx|look|xishou|juling|_ss\d/, effect(rising, [180, 220], 20, 16)],
  [/./, effect(halo, [160, 160])],
];

/** The stand-in for a movie clip, chosen by its name. */
export function clipSheet(name: string, wish: PictureWish = {}): Sheet {
  // These two motions have a sheet of their own. Leaving here also narrows the type to what
  // `wishedEffect` accepts.
  if (wish.motion === 'peek' || wish.motion === 'strike') return holeSheet(name, wish.motion, wish);
  if (wish.motion) return effectSheet(name, wishedEffect(wish.motion, wish), wish.tone);
  // Order matters in `rules`, since the first pattern that fits wins and narrow ones must stand
  // before broad ones. The cast rests on the last pattern, which fits any single character, so the
  // name must not be empty.
  const [, named] = rules.find(([words]) => words.test(name)) as [RegExp, Effect];
  // Each source that has nothing for the name hands on to the next, and the rule's effect is the
  // last resort. The wish's tone plays no part in it; the colour comes from the name.
  return lightSheet(name) ?? figureSheet(name, wish) ?? effectSheet(name, named);
}

/** The things of games and what happens to them. */
function wishedEffect(
  motion: Exclude<PictureWish['motion'], 'peek' | 'strike' | undefined>,
  wish: PictureWish,
): Effect {
  const { icon = '', tone, size = [160, 160] } = wish;
  const reach = Math.min(...size) * 0.86;
  // A function, so that the likeness is drawn just for the motions that show it, `bob` and `spin`.
  const shape = () => likeness(icon, 0, 0, reach, tone);
  const bob = ({ at }: Moment) =>
    `<g transform="translate(0 ${round(wave(at) * 4 - 2)}) rotate(${round(Math.sin(at * turn) * 4)})">${shape()}</g>`;
  const spin = ({ at }: Moment) => `<g transform="rotate(${round(at * 360)})">${shape()}</g>`;
  const draw = { bob, spin, burst, halo, rising, ripples, splash, mist }[motion];
  // It covers much ground: more of its frames make a sheet that is too high.
  if (motion === 'mist') return effect(draw, size, 10, 4);
  // Fifteen frames last 1.25 seconds at 12 and 0.6 at 25, so bobbing and ripples are calm and the
  // rest is quick.
  return effect(draw, size, 15, motion === 'bob' || motion === 'ripples' ? 12 : 25);
}

function effectSheet(name: string, drawn: Effect, wishedTone?: ToneName): Sheet {
  const { draw, size, frames, frameRate, canvas, middle } = drawn;
  const highlight = highlights[name];
  // The size listed for a highlight goes before the rule's, because many of them share one rule.
  const [width, height] = highlight?.size ?? size;
  // Without a measure of its own the light runs around 0.64 of the cell: about 102 by 102 in one
  // of 160 by 160.
  const inner = highlight?.inner ?? [width * 0.64, height * 0.64];
  // The wish comes first, then what the name tells, then a few names that are known to be red.
  const tone: ToneName | undefined =
    wishedTone ?? toneOf(name) ?? (/hsbk|hsswpk|barRed/.test(name) ? 'red' : undefined);
  // Four tones have a colour here; others, and no tone at all, become gold.
  const colour =
    { red: palette.red, jade: palette.jadeLight, blue: '#6da3dc', purple: '#a877d6' }[tone as string] ??
    palette.gold;
  // Where the effect lies in the empty square, by default its centre: 384, 384 for a canvas of
  // 768. A cell of 200 by 200 with its middle at 228, 343 is thus cut from 128, 243. Without a
  // canvas these values go unused.
  const [middleX, middleY] = middle ?? [(canvas ?? 0) / 2, (canvas ?? 0) / 2];
  const cells = Array.from(
    { length: frames },
    (_, index): Cell => ({
      name: `${name}_${index + 1}`,
      width,
      height,
      ...(canvas && {
        cutFrom: { x: middleX - width / 2, y: middleY - height / 2, width: canvas, height: canvas },
      }),
      // Draws when it is called, not when the sheet is put together. The shift moves the origin to
      // the cell's centre, which all effects count on.
      draw: () =>
        `<g transform="translate(${width / 2} ${height / 2})">${draw({ at: index / frames, name, width, height, inner, colour, random: seeded(name) })}</g>`,
    }),
  );
  // The animation bears the clip's name and plays the cells in the order in which they were made,
  // from `_1` on.
  return sheetOf(cells, { animations: { [name]: cells.map((cell) => cell.name) }, meta: { frameRate } });
}
