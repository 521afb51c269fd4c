import { beastOf, whoOf } from '../kinds/people';
import { painted } from '../painted/painted';
import { palette } from '../palette';
import { likeness, pictogram } from '../pictogram';
import type { PictureWish } from '../pictures';
import { seeded } from '../random';
import { type Cell, type Sheet, sheetOf } from '../sheet';
import { flipped } from '../svg';
import { child } from './child';
import { cloak } from './cloak';
import { fighter } from './fighter';
import { isPerson, personOf } from './Person';
import { type Action, actionsOf, type Draw, flying, swing } from './poses';
import { armedWanderer, wanderer } from './wanderer';

/** The clips of figures: whoever stands, walks and fights, and those who fly on swords over maps. */

interface FigureClip {
  /** The whole picture, the point that the figure stands on, and the part around that point that is drawn. */
  canvas: readonly [width: number, height: number];
  foot: readonly [x: number, y: number];
  room: readonly [left: number, top: number, width: number, height: number];
  /** How high the figure is, where actions need more room than that. */
  height?: number;
  /** How many pixels a point has; 1 unless screens also show it enlarged. */
  density?: number;
  frameRate: number;
  /** The drawings that its pictures show, by their ids. */
  drawings?: Record<string, string>;
  actions: Record<string, Action>;
}

const round = (value: number) => Math.round(value * 100) / 100;

const moved = (drawing: string, x = 0, y = 0) =>
  `<g transform="translate(${round(x)} ${round(y)})">${drawing}</g>`;

/** People are 409 high from the sole to the top of their hair, with the face 334 above the ground. */
const grownUp = (person: string, height = 188) =>
  `<g transform="scale(${round(height / 409)}) translate(0 -334)">${person}</g>`;

/** How high a beast is, unless its module says so, and how high it can be on the canvas. */
const BEAST = 160;
const TALLEST = 300;

/** A painted figure, or else a pictogram, with its feet at 0. */
function beastShape(name: string, wish: PictureWish, height: number): string {
  const { icon, tone } = beastOf(name, wish);
  const shape =
    painted(icon, 0, 0, height * 1.4, height, tone) ?? pictogram(icon, 0, -height * 0.47, height, tone);
  return wish.mirrored ? flipped(shape) : shape;
}

const isChild = (picture: string) => picture.startsWith('lt_');

/** Screens about somebody show him larger than he stands among others; children also play there, but nobody fights. */
const isShownLarge = (picture: string, file: string) =>
  isChild(picture)
    ? file !== 'attack'
    : isPerson(picture) && !picture.startsWith('zd_') && file.startsWith('stand');

function human(picture: string, { wears, size }: PictureWish): string {
  const height = size?.[1];
  if (picture.startsWith('orlith')) return grownUp(armedWanderer(picture), height);
  const { who, extras } = whoOf(picture, wears);
  if (isChild(picture))
    return `<g transform="scale(${round((height ?? 150) / 280)}) translate(0 -205)">${child(who)}</g>`;
  return grownUp(fighter({ ...who, armed: picture.startsWith('zd_') }, extras), height);
}

/** Which actions each file brings, by the end of its name. */
const files: Record<string, readonly string[]> = {
  stand: ['stand'],
  stand2: ['stand2'],
  move: ['move'],
  move2: ['stand', 'move'],
  swordmove: ['swordmove'],
  attack: ['attack', 'attack2', 'attacked', 'die'],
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

/** The directions of flight, with the angle of the sword; one that lay straight would look like a pole under the feet. */
const directions = { u: -68, d: 68, r: 0, ru: -45, rd: 45 };

function sword(angle: number, at: number, colour: string): string {
  return moved(
    `<g transform="scale(.74 .42) rotate(${angle})"><path d="M-78 -7H44Q70 -5 84 0Q70 5 44 7H-78Z" fill="${palette.mistLight}" stroke="${palette.inkSoft}" stroke-width="2.4"/><path d="M-70 0H70" stroke="${colour}" stroke-width="3"/><path d="M-80 -17Q-72 0 -80 17L-90 14V-14Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.6"/><rect x="-118" y="-5" width="29" height="10" rx="5" fill="${colour}" stroke="${palette.inkSoft}" stroke-width="1.6"/></g>`,
    0,
    40 + 2.5 * swing(at),
  );
}

function flight(room: FigureClip['room'], draw: (angle: number) => Draw): FigureClip {
  return {
    canvas: [768, 768],
    foot: [384, 384],
    room,
    density: 2,
    frameRate: 8,
    actions: Object.fromEntries(
      Object.entries(directions).map(([name, angle]) => [`stand_${name}`, [8, draw(angle)]]),
    ),
  };
}

/** The room of a sword that somebody stands on, and of a sword with the cloak of who does. */
const underFeet = [-92, -16, 184, 112] as const;
const underFlyer = [-92, -66, 184, 162] as const;

/** A person with the feet on the sword. */
const onSword = (person: string) =>
  `<g transform="translate(0 40) scale(.27) translate(0 -324)">${person}</g>`;

function clipOf(name: string, wish: PictureWish): FigureClip | undefined {
  if (/^flight_/.test(name)) {
    const [coming, leaving] = wanderer(name);
    return {
      ...flight([-56, -84, 112, 144], (angle) => flying(angle < 0 ? 'leaving' : 'coming', 110)),
      drawings: { coming: onSword(coming), leaving: onSword(leaving) },
    };
  }
  const colours = [palette.jade, palette.red, '#4f8fd6', '#9b62cf', palette.gold];
  const colour = colours[(Number(/^yj_\D*(\d+)/.exec(name)?.[1]) || 1) - 1] ?? palette.jade;
  const dress = /^yj_\D+\d+_(\d+)_stand$/.exec(name)?.[1];
  if (dress) {
    const { outfit } = personOf(`yf_m_${dress}`);
    return flight(
      underFlyer,
      (angle) => (at) => sword(angle, at, colour) + onSword(cloak(outfit, swing(at))),
    );
  }
  if (/^sword_(nan|nv)$|^yj_.*_stand$/.test(name))
    return flight(underFeet, (angle) => (at) => sword(angle, at, colour));
  if (/^yj_/.test(name)) {
    const { actions: _, ...sizes } = flight(underFeet, () => () => '');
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
  const figure = isBeast ? beastShape(picture, wish, height) : human(picture, wish);
  const all = actionsOf('figure', height, figure, !file, seeded(picture)());
  const [reach, top] = isBeast
    ? [Math.round(height * 0.75) + 16, Math.round(height * 1.08) + 24]
    : [Math.max(104, Math.round(height * 0.55)), Math.max(206, Math.round(height * 1.1))];
  return {
    // Who calls a sword stands in the picture of that show.
    ...(/^sword(stand|jump)$/.test(file)
      ? { canvas: [768, 768], foot: [384, 369] }
      : { canvas: [500, 500], foot: [250, 350] }),
    room: [-reach, -top, 2 * reach, top + 30],
    height,
    density: isShownLarge(picture, file) ? 2 : 1,
    frameRate: file.startsWith('stand') ? 8 : 14,
    drawings: { figure },
    actions: Object.fromEntries(wanted.flatMap((action) => (all[action] ? [[action, all[action]]] : []))),
  };
}

/** The clip of a figure, when the name is that of one. */
export function figureSheet(name: string, wish: PictureWish = {}): Sheet | undefined {
  const clip = clipOf(name, wish);
  if (!clip) return undefined;
  const { canvas, foot, room, height = 0, density, frameRate, drawings = {}, actions } = clip;
  const animations: Record<string, string[]> = {};
  const cells = Object.entries(actions).flatMap(([action, [frames, draw, ...more]]) => {
    const [behind = 0, above = 0, ahead = 0] = more.map((share = 0) => Math.round(share * height));
    const [left, top] = [room[0] - behind, room[1] - above];
    const made = Array.from(
      { length: frames },
      (_, index): Cell => ({
        name: `${name}_${action}_${index + 1}`,
        width: room[2] + behind + ahead,
        height: room[3] + above,
        cutFrom: { x: foot[0] + left, y: foot[1] + top, width: canvas[0], height: canvas[1] },
        draw: () => `<g transform="translate(${-left} ${-top})">${draw(index / frames)}</g>`,
      }),
    );
    animations[action] = made.map((cell) => cell.name);
    return made;
  });
  for (const [action, others] of Object.entries(alike)) {
    for (const other of others) if (animations[action]) animations[other] ??= animations[action];
  }
  const shared = Object.entries(drawings).map(([id, drawing]) => `<defs><g id="${id}">${drawing}</g></defs>`);
  // Neither flyers nor giants are ever shown small.
  const shrinks = height > 0 && height <= 240;
  return sheetOf(cells, { animations, meta: { frameRate, shrinks }, shared: shared.join(''), density });
}
