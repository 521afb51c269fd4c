import type { KeyframeStep } from '@/engine/motion/playKeyframes';
import { QuQuType } from './ShopConst';

type Start = Readonly<Record<string, number>>;

/** A picture that flares up over a hidden cricket. */
export interface Flare {
  image: string;
  start: Start;
  steps: readonly KeyframeStep[];
}

interface Cricket {
  image: string;
  /** What the player is told that he has fought with. */
  textId: number;
  /** How a hidden one gives itself away; the stronger, the livelier. */
  flares: readonly Flare[];
}

const RING = 'cqq_mc_gqks_001_png';
const WHIRL = 'cqq_mc_gqks_002_png';

/** The whirl grows and turns on its way up and on its way out, in so many milliseconds each. */
function whirl(
  wait: number,
  duration: number,
  alpha: number,
  scales: readonly [number, number, number],
): Flare {
  const [start, middle, end] = scales;
  return {
    image: WHIRL,
    start: { alpha: 0, angle: 0, scale: start },
    steps: [
      wait,
      [duration, { alpha, angle: 64, scale: middle }],
      [duration, { alpha: 0, angle: 128, scale: end }],
    ],
  };
}

function ring(wait: number): Flare {
  return {
    image: RING,
    start: { alpha: 0, scale: 0.5 },
    steps: [wait, [800, { alpha: 0.5, scale: 1.15 }], [800, { alpha: 0, scale: 1.8 }]],
  };
}

const blink: readonly KeyframeStep[] = [
  [400, { alpha: 0.25 }],
  [400, { alpha: 0 }],
];

const crickets: Readonly<Record<number, Cricket>> = {
  [QuQuType.RED]: {
    image: 'cqq_img_red_png',
    textId: 3441,
    flares: [
      { image: 'cqq_img_gz_png', start: { alpha: 0 }, steps: [...blink, ...blink] },
      whirl(0, 800, 1, [0.7, 1.47, 2.25]),
      whirl(800, 800, 1, [0.7, 1.47, 2.25]),
      ring(0),
      ring(530),
    ],
  },
  [QuQuType.YELLOW]: {
    image: 'cqq_img_green_png',
    textId: 3442,
    flares: [whirl(0, 625, 1, [0.7, 1.3, 1.9]), whirl(830, 625, 1, [0.7, 1.3, 1.9])],
  },
  [QuQuType.BLUE]: {
    image: 'cqq_img_blue_png',
    textId: 3443,
    flares: [whirl(0, 800, 0.5, [0.5, 0.925, 1.35])],
  },
};

const colourful: Cricket = { image: 'cqq_img_qq_png', textId: 3452, flares: [] };

export function cricketOf(kind: number | undefined): Cricket {
  return crickets[kind ?? 0] ?? colourful;
}
