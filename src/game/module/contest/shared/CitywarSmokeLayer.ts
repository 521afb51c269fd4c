/*
 * Loops smoke and sparks over the map of a guild war. Two tables of drifts, one expanded from flat
 * rows, are joined into keyframe rows that refer to the images by index. The images are made once
 * and reused; `setPlaying` just starts or stops their motion.
 */
import { type KeyframeStep, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { registerComponents } from '@/engine/ui/registry';
import { BasePart } from '@/framework/view/BasePart';

const SMOKE_TIME = 3000;

/** A puff each: alpha, scale, x and y at its start, then at its end. */
const CitywarSmoke = [
  [0, 0.8, -160, 980, 0.3, 1.2, -40, 900],
  [0.3, 1.2, -40, 900, 0, 1.6, 80, 820],
  [0, 0.8, 300, 1080, 0.3, 1.2, 400, 990],
  [0.3, 1.2, 400, 990, 0, 1.6, 500, 900],
  [0, 0.6, -140, 520, 0.2, 0.9, -60, 460],
  [0.2, 0.9, -60, 460, 0, 1.2, 20, 400],
  [0, 0.6, 440, 480, 0.2, 0.9, 520, 420],
  [0.2, 0.9, 520, 420, 0, 1.2, 600, 360],
] as const;

type Pose = Record<string, number>;
type Drift = readonly [start: Pose, ...steps: KeyframeStep[]];

/**
 * Without an alpha the pose has no such key at all, so it says nothing about opacity.
 */
const at = (scale: number, x: number, y: number, alpha?: number): Pose =>
  alpha === undefined ? { scale, x, y } : { scale, x, y, alpha };
const APPEAR: KeyframeStep = [10, { alpha: 1 }];
const VANISH: KeyframeStep = [10, { alpha: 0 }];

/** Five streams of sparks; each picture takes over where the one before it ends. */
const PARTICLES: readonly Drift[] = [
  [at(1.02, -49, 1003), [3000, at(0.54, 261, 625)]],
  [at(0.54, 261, 625), [3000, at(0.06, 571, 247)]],
  [at(1.02, 107, 1203, 0), 240, APPEAR, [2750, at(0.57, 395, 851)]],
  [at(0.57, 395, 851), [250, at(0.54, 417, 825)], [2750, at(0.09, 705, 473)]],
  [at(0.09, 705, 473, 1), [250, at(0.06, 727, 447, 0)], 2750],
  [at(1.02, -233, 923, 0), 740, APPEAR, [2750, at(0.64, 12, 623)]],
  [at(0.64, 12, 623), [750, at(0.54, 77, 545)], [2250, at(0.16, 322, 245)]],
  [at(0.16, 322, 245), [750, at(0, 387, 167)], 2250],
  [at(1.02, 51, 1139, 0), 990, APPEAR, [2000, at(0.7, 257, 887)]],
  [at(0.7, 257, 887), [1000, at(0.54, 361, 761)], [2000, at(0.22, 567, 509)]],
  [at(0.22, 567, 509, 1), [1000, at(0.06, 671, 383)], VANISH, 1990],
  [at(1.02, 209, 1359, 0), 1200, APPEAR, [1790, at(0.74, 389, 1138)]],
  [at(0.74, 389, 1138), [1200, at(0.54, 519, 981)], [1800, at(0.26, 699, 760)]],
  [at(0.26, 699, 760, 1), [1200, at(0.06, 829, 603)], VANISH, 1790],
];

/**
 * The table puts alpha first, `at` takes it last. The first row goes from scale 0.8 at (-160,
 * 980), unseen, to scale 1.2 at (-40, 900) with alpha 0.3, where the second row starts.
 */
const SMOKE = CitywarSmoke.map(
  ([alpha, scale, x, y, endAlpha, endScale, endX, endY]): Drift => [
    at(scale, x, y, alpha),
    [SMOKE_TIME, at(endScale, endX, endY, endAlpha)],
  ],
);

/** Smoke and sparks that drift over the map of a guild war. */
export class CitywarSmokeLayer extends skinned(BasePart, 'CitywarSmokeLayerSkin') {
  /**
   * The order must match the rows in `setPlaying`: smoke takes indices 0 to 7, sparks follow from
   * 8.
   */
  readonly #images = [
    ...SMOKE.map(() => this.smokeGp.addChild(new Image('kfzk_img_yan_png'))),
    ...PARTICLES.map(() => this.particleGp.addChild(new Image('kfzk_img_lizi_png'))),
  ];

  /** Starts every loop anew, or stops and hides them. */
  setPlaying(isPlaying: boolean): void {
    // Comes before the early return, because stopping relies on it too: the running motion is
    // stopped through what the scope owns.
    this.beginScope();
    this.visible = isPlaying;
    if (!isPlaying) return;
    const rows = [...SMOKE, ...PARTICLES].map((drift, index) => [index, ...drift] as const);
    const motion = playKeyframes(this.#images, rows, { loop: true });
    this.own(() => motion.stop());
  }
}

registerComponents('contest', { CitywarSmokeLayer });
