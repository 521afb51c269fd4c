import { beastOf, wearerOf } from '../kinds/people';
import { turn } from '../measures';
import { painted } from '../painted/painted';
import { palette } from '../palette';
import { likeness, pictogram } from '../pictogram';
import type { PictureWish } from '../pictures';
import { type Cell, type Sheet, sheetOf } from '../sheet';
import { drawPerson, type FigureLayer } from './figure';
import { backHair, topKnot } from './hair';
import { bareHead } from './head';
import { isPerson, type Person, personOf } from './Person';
import { robe, underclothes } from './robe';

/** The clips of figures: whoever stands, walks and fights, and those who fly on swords over maps. */

/** Draws a moment; `at` runs from 0 up to 1. */
type Draw = (at: number) => string;

interface FigureClip {
  /** The whole picture, the point that the figure stands on, and the part around that point that is drawn. */
  canvas: readonly [width: number, height: number];
  foot: readonly [x: number, y: number];
  room: readonly [left: number, top: number, width: number, height: number];
  frameRate: number;
  /** What its pictures share. */
  shared?: string;
  /** By the name of the action: how many pictures it has, and what they show. */
  actions: Record<string, readonly [frames: number, draw: Draw]>;
}

const round = (value: number) => Math.round(value * 100) / 100;
const swing = (at: number, times = 1) => Math.sin(at * turn * times);
const arch = (at: number) => Math.sin(at * Math.PI);

const moved = (drawing: string, x = 0, y = 0, degrees = 0, scaleY = 1, alpha = 1) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(degrees)}) scale(1 ${round(scaleY)})"${alpha < 1 ? ` opacity="${round(alpha)}"` : ''}>${drawing}</g>`;

/** Somebody whose feet are at 0, with sleeves or ears lifted so many degrees. */
type Body = (lift: number) => string;

/** What of a face turns first when somebody looks aside. */
const features: readonly FigureLayer[] = ['face', 'brows', 'eyes', 'nose', 'mouth', 'beard'];

/** Somebody whose face has turned so far to the right; beard and ornament are for those who wear them. */
const turnedPerson = (who: Person, turned: number, extras: readonly FigureLayer[] = []) =>
  `${drawPerson(who, ['backhair', 'body', 'clothes'])}<g transform="translate(${turned} 0)">${drawPerson(
    who,
    features.filter((layer) => layer !== 'beard' || extras.includes(layer)),
  )}</g>${drawPerson(who, ['hair'])}${extras.includes('ornament') ? moved(drawPerson(who, ['ornament']), turned) : ''}`;

/** People are 409 high from the sole to the top of their hair, with the face 334 above the ground. */
const person =
  (who: Person, height = 188, extras?: readonly FigureLayer[]): Body =>
  (lift) =>
    `<g transform="scale(${round(height / 409)}) translate(0 -334)">${turnedPerson({ ...who, lift }, 7, extras)}</g>`;

/** A child has the head of a grown-up on a short body: 280 high in all, with the face 205 above the ground. */
const child =
  (who: Person, height = 150): Body =>
  (lift) => {
    const body = backHair(who) + underclothes(who) + robe({ ...who, lift });
    const head = bareHead(who) + drawPerson(who, ['face', 'brows', 'eyes', 'nose', 'mouth', 'hair']);
    return `<g transform="scale(${round(height / 280)}) translate(0 -205)"><g transform="translate(0 40) scale(.82 .56) translate(0 -40)">${body}</g>${head}</g>`;
  };

/** How high a beast is, unless its module says so, and how high it can be on the canvas. */
const BEAST = 160;
const TALLEST = 300;

/** A painted figure, or else a pictogram, with its feet at 0. */
function beastShape(name: string, wish: PictureWish, height: number): string {
  const { icon, tone } = beastOf(name, wish);
  return painted(icon, 0, 0, height * 1.4, height, tone) ?? pictogram(icon, 0, -height * 0.47, height, tone);
}

/** A beast has no limbs to lift: it swells instead. */
function beast(wish: PictureWish): Body {
  return (lift) => {
    const swell = Math.max(-0.03, Math.min(0.08, lift / 60));
    return `<g transform="scale(${round((wish.mirrored ? -1 : 1) * (1 - swell / 3))} ${(1 + swell).toFixed(3)})"><use href="#beast"/></g>`;
  };
}

function human(picture: string, { wears, size }: PictureWish): Body {
  if (picture.startsWith('lt_')) return child(personOf(picture), size?.[1]);
  const { who, extras } = wears ? wearerOf(wears) : { who: personOf(picture), extras: [] };
  return person(who, size?.[1], extras);
}

const crescent = `<path d="M-60 26Q-20 -70 74 -34Q-6 -44 -60 26Z" fill="${palette.white}"/><path d="M-60 26Q-26 -92 74 -34Q-16 -60 -60 26Z" fill="${palette.jadeLight}" opacity=".6"/>`;

/** What anybody on legs can do. */
function walker(body: Body): Pick<FigureClip, 'actions'>['actions'] {
  const standing: Draw = (at) => moved(body(1.4 * swing(at)), 0, 0, 0, 1 + 0.008 * swing(at));
  const walking: Draw = (at) => moved(body(10 + 3 * swing(at)), 0, -7 * Math.abs(swing(at)), 4);
  const striking: Draw = (at) =>
    moved(body(46 * arch(at)), 26 * arch(at), 0, 9 * arch(at)) +
    (at > 0.25 && at < 0.85 ? moved(crescent, 62, -96, -20 + 60 * at, 1, 1.9 - 2 * at) : '');
  return {
    stand: [16, standing],
    stand2: [16, standing],
    move: [10, walking],
    swordmove: [10, (at) => moved(body(16 + 4 * swing(at)), 0, -6 + 3 * swing(at), 8)],
    attack: [10, striking],
    attacked: [6, (at) => moved(body(12 * arch(at)), -16 * arch(at), 0, -8 * arch(at))],
    die: [10, (at) => moved(body(20 * at), 70 * at * at, -56 * at * at, -64 * at * at, 1, 1.3 - 1.3 * at)],
    jump: [8, (at) => moved(body(30 * arch(at)), 0, -16 * arch(at))],
    show: [16, (at) => moved(body(22 * arch(at)), 0, -5 * arch(at), 0, 1 + 0.012 * arch(at))],
  };
}

/** Which actions each file brings, by the end of its name. */
const files: Record<string, readonly string[]> = {
  stand: ['stand'],
  stand2: ['stand2'],
  move: ['move'],
  move2: ['stand', 'move'],
  swordmove: ['swordmove'],
  attack: ['attack', 'attacked', 'die'],
  show: ['show'],
  swordstand: ['show'],
  swordjump: ['jump'],
  // A treasure that fights has one file, named like its picture.
  '': ['stand', 'attack'],
};

/** The name of a clip as the picture of a figure and the end that says which of its files it is. */
export function figureParts(name: string): [picture: string, file: string] {
  const [, picture = name, file = ''] =
    /^(.+)_(stand2?|move2?|sword(?:move|stand|jump)|attack|show)$/.exec(name) ?? [];
  return [picture, file];
}

/** Whether the clip is that of a beast whose pictogram nobody has named. */
export function isGuessedBeast(name: string, { icon }: PictureWish): boolean {
  const [picture, file] = figureParts(name);
  return !icon && file !== '' && !isPerson(picture) && !picture.startsWith('yj_');
}

/** Actions that look the same. */
const alike: Record<string, readonly string[]> = {
  attack: ['attack1', 'attack2'],
  move: ['move_u', 'move_d', 'move_r', 'move_ru', 'move_rd'],
};

/** The directions of flight, with the angle of the sword and how far the face has turned; null shows the back. */
const poses: Record<string, readonly [angle: number, turned: number | null]> = {
  u: [-90, null],
  d: [90, 0],
  r: [0, 11],
  ru: [-45, null],
  rd: [45, 6],
};

function sword(angle: number, at: number, colour: string): string {
  return moved(
    `<g transform="scale(.74 .42) rotate(${angle})"><path d="M-78 -7H44Q70 -5 84 0Q70 5 44 7H-78Z" fill="${palette.mistLight}" stroke="${palette.inkSoft}" stroke-width="2.4"/><path d="M-70 0H70" stroke="${colour}" stroke-width="3"/><path d="M-80 -17Q-72 0 -80 17L-90 14V-14Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.6"/><rect x="-118" y="-5" width="29" height="10" rx="5" fill="${colour}" stroke="${palette.inkSoft}" stroke-width="1.6"/></g>`,
    0,
    40 + 2.5 * swing(at),
  );
}

function flyer(who: Person, turned: number | null, at: number): string {
  const back = `${robe(who)}<ellipse cy="-8" rx="37" ry="47" fill="${who.hair}"/>${backHair(who)}${topKnot(who)}`;
  return moved(
    `<g transform="scale(.27) translate(0 -324)">${turned === null ? back : turnedPerson(who, turned)}</g>`,
    0,
    40 + 2.5 * swing(at),
  );
}

function flight(
  room: FigureClip['room'],
  draw: (pose: (typeof poses)[string], at: number) => string,
): FigureClip {
  return {
    canvas: [768, 768],
    foot: [384, 384],
    room,
    frameRate: 8,
    actions: Object.fromEntries(
      Object.entries(poses).map(([name, pose]) => [`stand_${name}`, [8, (at: number) => draw(pose, at)]]),
    ),
  };
}

/** The room of a sword that somebody stands on. */
const underFeet = [-92, -16, 184, 112] as const;

function clipOf(name: string, wish: PictureWish): FigureClip | undefined {
  if (/^flight_/.test(name)) {
    const who = { ...personOf(name), lift: 16 };
    return flight([-56, -84, 112, 144], ([, turned], at) => flyer(who, turned, at));
  }
  const colours = [palette.jade, palette.red, '#4f8fd6', '#9b62cf', palette.gold];
  const colour = colours[(Number(/^yj_\D*(\d+)/.exec(name)?.[1]) || 1) - 1] ?? palette.jade;
  if (/^sword_(nan|nv)$|^yj_.*_stand$/.test(name))
    return flight(underFeet, ([angle], at) => sword(angle, at, colour));
  if (/^yj_/.test(name)) {
    const { actions: _, ...sizes } = flight(underFeet, () => '');
    // In a battle it lies right under the feet.
    const lying: Draw = (at) => moved(sword(0, at, colour), 0, name.endsWith('_fight') ? -38 : 0);
    const { icon, tone } = wish;
    // On show it is the one of its card.
    const shown: Draw =
      icon && name.endsWith('_show') ? (at) => likeness(icon, -11, 36 + 2.5 * swing(at), 68, tone) : lying;
    return { ...sizes, actions: { stand: [8, lying], move: [8, lying], show: [8, shown] } };
  }
  const [picture, file] = figureParts(name);
  const wanted = files[file];
  if (!wanted || !(file || wish.icon)) return undefined;
  const height = Math.min(TALLEST, wish.size?.[1] ?? BEAST);
  const isBeast = wish.icon || !isPerson(picture);
  const all = walker(isBeast ? beast(wish) : human(picture, wish));
  const [reach, top] = isBeast
    ? [Math.round(height * 0.75) + 16, Math.round(height * 1.08) + 24]
    : [Math.max(104, Math.round(height * 0.55)), Math.max(206, Math.round(height * 1.1))];
  // Who strikes leans forward and swings a blade.
  const ahead = file === 'attack' ? reach + 40 : reach;
  return {
    // Who calls a sword stands in the picture of that show.
    ...(/^sword(stand|jump)$/.test(file)
      ? { canvas: [768, 768], foot: [384, 369] }
      : { canvas: [500, 500], foot: [250, 350] }),
    room: [-reach, -top, reach + ahead, top + 30],
    frameRate: file.startsWith('stand') ? 8 : 14,
    ...(isBeast && { shared: `<defs><g id="beast">${beastShape(picture, wish, height)}</g></defs>` }),
    actions: Object.fromEntries(wanted.map((action) => [action, all[action]!])),
  };
}

/** The clip of a figure, when the name is that of one. */
export function figureSheet(name: string, wish: PictureWish = {}): Sheet | undefined {
  const clip = clipOf(name, wish);
  if (!clip) return undefined;
  const { canvas, foot, room, frameRate, shared, actions } = clip;
  const [left, top, width, height] = room;
  const cutFrom = { x: foot[0] + left, y: foot[1] + top, width: canvas[0], height: canvas[1] };
  const animations: Record<string, string[]> = {};
  const cells = Object.entries(actions).flatMap(([action, [frames, draw]]) => {
    const made = Array.from(
      { length: frames },
      (_, index): Cell => ({
        name: `${name}_${action}_${index + 1}`,
        width,
        height,
        cutFrom,
        draw: () => `<g transform="translate(${-left} ${-top})">${draw(index / frames)}</g>`,
      }),
    );
    animations[action] = made.map((cell) => cell.name);
    return made;
  });
  for (const [action, others] of Object.entries(alike)) {
    for (const other of others) if (animations[action]) animations[other] ??= animations[action];
  }
  return sheetOf(cells, { animations, meta: { frameRate }, shared: shared ?? '' });
}
