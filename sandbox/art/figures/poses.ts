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
  /** How much of it has become light. */
  gone?: number;
}

/** Draws a moment; `at` runs from 0 up to 1. */
export type Draw = (at: number) => string;

/** How many pictures an action has, what they show, and the room that they need beside that of who stands, in heights. */
export type Action = readonly [frames: number, draw: Draw, behind?: number, above?: number, ahead?: number];

type Keys = readonly (readonly [at: number, pose: Pose])[];

/**
 * Ways to strike from near, one of which each fighter has. All draw back first, and land the blow a third of a second
 * after the start: a lunge with the point ahead, a sweep from the shoulder, a leap that ends in a cut.
 */
const STRIKES: readonly Keys[] = [
  [
    [0, { x: -2, lean: -4, arm: 36, waist: -6 }],
    [
      0.25,
      {
        x: -7,
        lean: -12,
        tall: 0.93,
        arm: 64,
        blade: 30,
        off: 30,
        step: -14,
        head: 8,
        waist: -12,
        tail: -10,
      },
    ],
    [
      0.5,
      {
        x: 14,
        lean: 17,
        tall: 0.94,
        arm: 62,
        blade: 58,
        off: 66,
        step: 18,
        head: -12,
        waist: 20,
        tail: 26,
        hem: 5,
      },
    ],
    [
      0.7,
      {
        x: 13,
        lean: 14,
        tall: 0.95,
        arm: 58,
        blade: 58,
        off: 58,
        step: 16,
        head: -8,
        waist: 15,
        tail: 12,
        hem: 5,
      },
    ],
    [1, {}],
  ],
  [
    [0, { x: -1, lean: -3, arm: 60, waist: -5 }],
    [
      0.25,
      {
        x: -5,
        lean: -8,
        tall: 1.02,
        arm: 146,
        blade: 40,
        off: 20,
        step: -10,
        head: -12,
        waist: -14,
        tail: -14,
      },
    ],
    [
      0.5,
      {
        x: 12,
        lean: 12,
        tall: 0.95,
        arm: 44,
        blade: 96,
        off: 52,
        step: 16,
        head: 12,
        waist: 17,
        tail: 24,
        hem: 6,
      },
    ],
    [
      0.7,
      {
        x: 12,
        lean: 10,
        tall: 0.92,
        arm: 6,
        blade: 70,
        off: 44,
        step: 14,
        head: 14,
        waist: 20,
        tail: 10,
        hem: 5,
      },
    ],
    [1, {}],
  ],
  [
    [0, { tall: 0.9, arm: 30, waist: 8, head: 6 }],
    [
      0.25,
      {
        x: 4,
        y: -15,
        lean: -4,
        tall: 1.05,
        arm: 152,
        blade: 20,
        off: 62,
        step: 20,
        head: -6,
        waist: -12,
        tail: -18,
        hem: 8,
      },
    ],
    [
      0.5,
      {
        x: 14,
        y: -2,
        lean: 12,
        tall: 0.93,
        arm: 56,
        blade: 84,
        off: 40,
        step: 16,
        head: 14,
        waist: 18,
        tail: 28,
        hem: 6,
      },
    ],
    [
      0.7,
      {
        x: 13,
        lean: 8,
        tall: 0.88,
        arm: 30,
        blade: 84,
        off: 34,
        step: 14,
        head: 14,
        waist: 16,
        tail: 8,
        hem: 2,
      },
    ],
    [1, {}],
  ],
];

/** What the hands of a person with a sword do meanwhile: the other one points at the foe, and then swings back. */
const HANDS: readonly Keys[] = [
  [
    [0, { arm: -12, elbow: 10, point: -20 }],
    [0.25, { arm: -50, elbow: 46, point: -60, off: -60, fold: 60 }],
    [0.5, { arm: 78, elbow: -72, point: -74, off: 38, fold: 66 }],
    [0.7, { arm: 74, elbow: -70, point: -72, off: 32, fold: 60 }],
    [1, {}],
  ],
  [
    [0, { arm: 40, elbow: 10 }],
    [0.25, { arm: 146, elbow: -40, point: -16, off: -50, fold: 50 }],
    [0.5, { arm: 70, elbow: -70, point: -70, off: 36, fold: 60 }],
    [0.7, { arm: 26, elbow: -66, point: -64, off: 30, fold: 50 }],
    [1, {}],
  ],
  [
    [0, { arm: -20, elbow: 20, point: -20 }],
    [0.25, { arm: 152, elbow: -30, point: -10, off: 30, fold: 60 }],
    [0.5, { arm: 66, elbow: -66, point: -66, off: 40, fold: 60 }],
    [0.7, { arm: 30, elbow: -62, point: -60, off: 28, fold: 40 }],
    [1, {}],
  ],
];

/** From afar: the sword is raised beside the face while the other hand gathers the power, which both then send ahead. */
const CAST: Keys = [
  [0, { arm: 40, off: 20 }],
  [0.3, { y: -5, lean: -5, tall: 1.03, arm: 128, blade: 60, off: 96, head: -8, waist: -7, tail: 14, hem: 5 }],
  [
    0.5,
    { x: 5, y: -3, lean: 8, arm: 78, blade: 70, off: 30, step: 12, head: 6, waist: 12, tail: -14, hem: 4 },
  ],
  [0.75, { x: 4, y: -1, lean: 6, arm: 72, blade: 70, off: 22, step: 8, head: 4, waist: 9, tail: -4 }],
  [1, {}],
];

const CASTING: Keys = [
  [0, { arm: 20, elbow: 10 }],
  [0.3, { arm: 92, elbow: 0, point: -64, off: -74, fold: 30 }],
  [0.5, { arm: 74, elbow: -66, point: -60, off: -70, fold: 76 }],
  [0.75, { arm: 68, elbow: -62, point: -60, off: -64, fold: 70 }],
  [1, {}],
];

/** A beast crouches, leaps and comes down on its enemy. */
const POUNCE: Keys = [
  [0, { x: -3, tall: 0.9, wide: 1.05, head: 8, tail: 6 }],
  [0.25, { x: -8, tall: 0.78, wide: 1.1, step: 12, head: 14, tail: 18 }],
  [0.42, { x: 6, y: -15, turn: -13, tall: 1.03, step: -34, head: -14, tail: -20 }],
  [0.56, { x: 20, y: -5, turn: 9, tall: 0.98, step: 30, head: 14, tail: 16 }],
  [0.75, { x: 16, tall: 0.9, wide: 1.05, step: 14, head: 8, tail: 4 }],
  [1, {}],
];

/** A blow throws somebody back, who then bows over it. Some stand near the edge of the stage, and are pushed besides. */
const FLINCH: Keys = [
  [0, { x: -3, lean: -8, tall: 0.98, arm: 34, off: 38, head: -18, waist: -10, tail: -14, blink: 1 }],
  [
    0.3,
    { x: -4, lean: -2, tall: 0.93, arm: -10, off: -14, step: 14, head: 20, waist: 22, tail: -10, blink: 1 },
  ],
  [0.7, { x: -2, tall: 0.96, arm: 4, off: -4, head: 12, waist: 12, tail: 4 }],
  [1, {}],
];

const HURT_BEAST: Keys = [
  [0, { x: -3, lean: -7, tall: 1.03, head: -14, tail: -12 }],
  [0.3, { x: -5, lean: -9, tall: 0.88, step: 16, head: -18, tail: -20 }],
  [1, {}],
];

/**
 * Who falls keeps his proportions: pressed flat he would look like a picture. He becomes light that rises, and a shade of
 * him stays. Who wears a robe sinks on his knees first.
 */
const FALL: Keys = [
  [0, { x: -4, lean: -9, arm: 40, off: 44, head: -16, waist: -12, blink: 1 }],
  [0.26, { x: -3, kneel: 0.35, arm: 14, off: 12, head: 8, waist: 4, tail: -8, blink: 1 }],
  [0.5, { x: -1, kneel: 1, arm: -18, off: -10, head: 20, waist: 16, tail: 6, blink: 1 }],
  [0.89, { x: -1, kneel: 1, arm: -24, off: -14, head: 26, waist: 20, blink: 1, gone: 1 }],
];

/** Whoever has no robe hangs his head. */
const SINK: Keys = [
  [0, { x: -4, lean: -8, head: -10, arm: 20, off: 20 }],
  [0.26, { x: -5, lean: -5, tall: 0.97, step: 12, head: 4, tail: -12 }],
  [0.5, { x: -4, tall: 0.93, step: 20, head: 18, tail: 14, arm: -12, off: -12 }],
  [0.89, { x: -4, tall: 0.92, step: 22, head: 24, tail: 22, arm: -20, off: -20, gone: 1 }],
];

/** By how many hundredths of his height somebody in a robe comes down who kneels. */
const KNEELING = 24;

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
  waist: 1.2 * swing(at - 0.1),
  tail: 5 * swing(at - 0.15),
  blink: Math.abs(at - 0.75) < 0.03 ? 1 : 0,
});

/** A breath raises chest and shoulders, and cloth and hair follow; the feet stay where they are. */
const onGuard = (at: number): Pose => ({
  ...standing(at),
  tall: 1,
  breath: 5 * breath(at),
  fold: -4 * breath(at),
  point: 4 * swing(at - 0.1),
  tail: 6 * swing(at - 0.2),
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
  const value = (name: keyof Pose, pose: Pose) => pose[name] ?? (/tall|wide/.test(name) ? 1 : 0);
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

/** Sparks that rise from somebody so high while he becomes light; none is left when he is `gone`. */
function soul(gone: number, height: number): string {
  const sparks = Array.from({ length: 11 }, (_, index) => {
    const [x, delay] = [((index * 7) % 11) / 11 - 0.5, ((index * 4) % 11) / 22];
    const since = Math.max(0, gone - delay) / (1 - delay);
    const size = round((2.2 + (index % 3)) * Math.sin(since * Math.PI));
    const place = `cx="${round(x * height * 0.5)}" cy="${round(-height * (0.12 + (0.3 * ((index * 5) % 11)) / 11 + 0.5 * since))}"`;
    return size > 0.1
      ? `<circle ${place} r="${round(size * 2.6)}" fill="url(#light-gold)"/><circle ${place} r="${round(size * 0.6)}" fill="#fff"/>`
      : '';
  });
  return sparks.join('');
}

/** Shows the drawing with this id, so high, in its poses. Its shadow stays on the ground. */
const posed =
  (id: string, height: number, poseAt: (at: number) => Pose, shadow = 0): Draw =>
  (at) => {
    const { x = 0, y = 0, lean = 0, turn = 0, tall = 1, wide = 2 - tall, gone = 0, ...bends } = poseAt(at);
    const point = (value: number) => round((value * height) / 100);
    const down = (bends.kneel ?? 0) * KNEELING;
    const place = `translate(${point(x)} ${point(y + down)}) rotate(${round(turn)}) skewX(${round(-lean)}) scale(${wide.toFixed(3)} ${tall.toFixed(3)})`;
    const under = shadow ? footShadow(point(x), 0, shadow) : '';
    const figure = `${under}<use href="#${id}" transform="${place}" style="${bent(bends)}"/>`;
    return gone ? `<g opacity="${round(1 - 0.55 * gone)}">${figure}</g>${soul(gone, height)}` : figure;
  };

/** What somebody does who is drawn like this, if need be in the air. Beasts have no arms: they strike with all they are. */
export function actionsOf(
  id: string,
  height: number,
  drawing: string,
  hovers: boolean,
  /** From 0 up to 1: which way to strike is his. */
  manner = 0,
): Record<string, Action> {
  const act = (poseAt: (at: number) => Pose) => posed(id, height, poseAt, hovers ? 0 : height * 0.62);
  const hasArms = drawing.includes('--arm');
  const style = Math.floor(manner * STRIKES.length);
  const bendsElbows = drawing.includes('--elbow');
  const striking = (body: Keys, hands: Keys) => {
    const [bodyAt, handsAt] = [played(body), played(hands)];
    return act(bendsElbows ? (at) => ({ ...bodyAt(at), ...handsAt(at) }) : bodyAt);
  };
  const waiting = act(bendsElbows ? onGuard : standing);
  return {
    stand: [16, waiting],
    stand2: [16, waiting],
    move: [8, act(walking), 0.1, 0.05, 0.25],
    swordmove: [8, posed(id, height, gliding), 0.1, 0.05, 0.3],
    attack: hasArms
      ? [8, striking(STRIKES[style]!, HANDS[style]!), 0.1, 0.3, 0.75]
      : [8, act(played(POUNCE)), 0.1, 0.12, 0.4],
    ...(hasArms && { attack2: [6, striking(CAST, CASTING), 0.05, 0.3, 0.6] }),
    attacked: [4, act(played(hasArms ? FLINCH : HURT_BEAST)), 0.2, 0, 0.2],
    die: [12, act(played(drawing.includes('--kneel') ? FALL : SINK))],
    jump: [8, act(played(LEAP)), 0.1, 0.15, 0.35],
    show: [16, act(played(FLOURISH)), 0, 0.05, 0.2],
  };
}

/** Who flies hovers, and robe and hair stream. */
export const flying = (id: string, height: number): Draw => posed(id, height, hovering);
