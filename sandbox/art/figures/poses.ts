import { turn as circle, round } from '../measures';
import { footShadow } from '../pictogram';
import { type Bends, bent } from './joints';

/** What figures do, whoever they are. They look to the right and stand on 0. */

/** A moment of a figure: how it bends, and where the whole of it is. */
interface Pose extends Bends {
  /** How far it has moved, in hundredths of its height. */
  x?: number;
  y?: number;
  /** How far it leans ahead with its feet on the ground, and how far it is tilted over them. */
  lean?: number;
  turn?: number;
  /** Its size; who gets taller gets slimmer. */
  tall?: number;
  wide?: number;
  alpha?: number;
}

/** Draws a moment; `at` runs from 0 up to 1. */
export type Draw = (at: number) => string;

/** How many pictures an action has, what they show, and the room that they need beside that of who stands, in heights. */
export type Action = readonly [frames: number, draw: Draw, behind?: number, above?: number, ahead?: number];

type Keys = readonly (readonly [at: number, pose: Pose])[];

/** Draws back, and is ahead with the blow when it lands: a third of a second later. */
const STRIKE: Keys = [
  [0, { x: -2, lean: -3, arm: 44 }],
  [0.25, { x: -6, lean: -8, tall: 0.96, arm: 118, off: 14, step: -12, head: -10, tail: -8 }],
  [0.5, { x: 12, y: -2, lean: 13, arm: 56, blade: 120, off: 34, step: 26, head: 12, tail: 18, hem: 4 }],
  [0.7, { x: 11, lean: 10, arm: 24, blade: 100, off: 24, step: 22, head: 6, tail: 4, hem: 4 }],
  [1, {}],
];

/** The same from afar. */
const CAST: Keys = [
  [0, { arm: 30, off: 10 }],
  [0.3, { y: -3, lean: -6, tall: 1.03, arm: 118, off: 44, head: -12, tail: 8 }],
  [0.5, { x: 4, lean: 8, arm: 66, blade: 70, off: 14, step: 10, head: 8, tail: -8 }],
  [0.75, { x: 3, lean: 6, arm: 62, blade: 70, off: 12, step: 8, head: 4 }],
  [1, {}],
];

/** Some stand near the edge of the stage, and are pushed besides. */
const FLINCH: Keys = [
  [0, { x: -2, lean: -5, tall: 0.97, arm: 26, off: 22, head: -12, tail: -12 }],
  [0.25, { x: -3, lean: -7, tall: 0.95, arm: 32, off: 30, step: 14, head: -16, tail: -18 }],
  [1, {}],
];

/** Who has arms falls on the back, and lies where he has stood: behind him the field may end. */
const FALL: Keys = [
  [0, { x: -4, lean: -8, arm: 26, off: 26, head: -10 }],
  [0.25, { x: -2, lean: -11, tall: 0.93, arm: 40, off: 36, head: -14, tail: -10 }],
  [0.7, { x: 59, y: -9, turn: -84, wide: 0.72, arm: 20, off: 12, head: 4 }],
  [0.85, { x: 66, y: -6, turn: -88, wide: 0.68, arm: 6, alpha: 0.6 }],
];

/** A beast sinks to the ground. */
const SINK: Keys = [
  [0, { x: -4, lean: -8, head: -10 }],
  [0.25, { x: -6, lean: -13, tall: 1.04, step: 16, head: -16, tail: -14 }],
  [0.7, { turn: -3, tall: 0.5, wide: 1.1, step: 30, head: 18, tail: 20 }],
  [0.85, { turn: -3, tall: 0.46, wide: 1.12, step: 34, head: 22, tail: 24, alpha: 0.6 }],
];

const LEAP: Keys = [
  [0, { tall: 0.94 }],
  [0.5, { y: -10, tall: 1.04, arm: 50, off: 50, step: 12, tail: -10 }],
  [1, {}],
];

const FLOURISH: Keys = [
  [0, {}],
  [0.5, { y: -3, tall: 1.015, arm: 26, off: 24, head: -3, tail: 6 }],
  [1, {}],
];

/** Runs from 0 to 1 and back, and from 0 to both sides. */
const breath = (at: number) => (1 - Math.cos(at * circle)) / 2;
export const swing = (at: number) => Math.sin(at * circle);

const standing = (at: number): Pose => ({
  tall: 1 + 0.018 * breath(at),
  arm: 4 * breath(at),
  off: 5 * breath(at),
  head: -2 * swing(at),
  tail: 4 * swing(at),
});

const walking = (at: number): Pose => ({
  y: -4 * Math.abs(swing(at)),
  lean: 9,
  step: 26 * swing(at),
  arm: 14 + 14 * swing(at),
  off: 16 - 14 * swing(at),
  head: 3 * swing(at * 2),
  tail: 12 + 5 * swing(at * 2),
  hem: 6,
});

const gliding = (at: number): Pose => ({
  y: -3 + 1.5 * swing(at),
  lean: 12,
  arm: 26 + 4 * swing(at),
  off: 30 - 4 * swing(at),
  tail: 16 + 6 * swing(at),
});

/** The pose at a moment, on the way from one key to the next; it stays in the last. */
const played = (keys: Keys) => (at: number) => {
  const next = keys.findIndex(([time]) => time > at);
  if (next < 0) return keys.at(-1)![1];
  const [[start, from], [end, to]] = [keys[next - 1]!, keys[next]!];
  const share = breath((at - start) / (end - start) / 2);
  const names = Object.keys({ ...from, ...to }) as (keyof Pose)[];
  const value = (name: keyof Pose, pose: Pose) => pose[name] ?? (/tall|wide|alpha/.test(name) ? 1 : 0);
  return Object.fromEntries(
    names.map((name) => [name, value(name, from) + (value(name, to) - value(name, from)) * share]),
  ) as Pose;
};

const hovering = (at: number): Pose => ({
  y: 2 * swing(at),
  arm: 5 * breath(at),
  off: 6 * breath(at + 0.2),
  tail: 8 + 6 * swing(at),
});

/** Shows the drawing with this id, so high, in its poses. Its shadow stays on the ground, and is longer under who lies. */
const posed =
  (id: string, height: number, poseAt: (at: number) => Pose, shadow = 0): Draw =>
  (at) => {
    const { x = 0, y = 0, lean = 0, turn = 0, tall = 1, wide = 2 - tall, alpha = 1, ...bends } = poseAt(at);
    const point = (value: number) => round((value * height) / 100);
    const place = `translate(${point(x)} ${point(y)}) rotate(${round(turn)}) skewX(${round(-lean)}) scale(${wide.toFixed(3)} ${tall.toFixed(3)})`;
    const lying = Math.sin((turn * circle) / 360);
    const under = shadow && footShadow(point(x + 50 * lying), 0, shadow * (1 + Math.abs(lying) / 2));
    return `${under || ''}<use href="#${id}" transform="${place}" opacity="${round(alpha)}" style="${bent(bends)}"/>`;
  };

/** What somebody does who is drawn like this, if need be in the air. Beasts have no arms: they strike with all they are. */
export function actionsOf(
  id: string,
  height: number,
  drawing: string,
  hovers: boolean,
): Record<string, Action> {
  const act = (poseAt: (at: number) => Pose) => posed(id, height, poseAt, hovers ? 0 : height * 0.62);
  const hasArms = drawing.includes('--arm');
  return {
    stand: [16, act(standing)],
    stand2: [16, act(standing)],
    move: [8, act(walking), 0.1, 0.05, 0.25],
    swordmove: [8, posed(id, height, gliding), 0.1, 0.05, 0.3],
    attack: hasArms ? [8, act(played(STRIKE)), 0.05, 0.2, 0.7] : [8, act(played(STRIKE)), 0.05, 0, 0.3],
    ...(hasArms && { attack2: [6, act(played(CAST)), 0.05, 0.3, 0.6] }),
    attacked: [4, act(played(FLINCH)), 0.2, 0, 0.2],
    die: [7, act(played(hasArms ? FALL : SINK)), 0.2, 0, 0.4],
    jump: [8, act(played(LEAP)), 0.1, 0.15, 0.35],
    show: [16, act(played(FLOURISH)), 0, 0.05, 0.2],
  };
}

/** Who flies hovers, and robe and hair stream. */
export const flying = (id: string, height: number): Draw => posed(id, height, hovering);
