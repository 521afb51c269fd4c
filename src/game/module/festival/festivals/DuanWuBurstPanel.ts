import { DrawPanel } from '@/common/lottery/DrawPanel';
import { type KeyframeRow, type KeyframeStep, playKeyframes } from '@/engine/motion/playKeyframes';
import { Component, skinned } from '@/engine/ui/Component';
import type { Scope } from '@/framework/view/Scope';
import { showClip } from '@/game/module/festival/shared/game/clips';

/** Milliseconds until the sparks fly, and until the result. */
const SPARKS = 2000;
export const LENGTH = 2500;

const SHAKE = [-4, 4, -4, 4, -4, 4, 0, -4, 4, -4, 4, 0].map((angle): KeyframeStep => [150, { angle }]);

/** Ten rings close in, one after another: how long each takes for the first half of its 750 milliseconds. */
const RINGS = [375, 380, 370, 380, 370, 375, 380, 370, 380, 380].map(
  (first, ring): KeyframeRow => [
    `gmImg${ring}`,
    { scale: 10, alpha: 0 },
    150 * ring,
    [first, { scale: 5.45, alpha: 0.5 }],
    [750 - first, { scale: 0.9, alpha: 0 }],
  ],
);

const LIGHTS: readonly KeyframeRow[] = [
  ['gmImg', { alpha: 0, scale: 2.1 }, 1990, [10, { alpha: 1 }], [500, { alpha: 0, scale: 10 }]],
  ['gy4Img1', { alpha: 0, scale: 1.25 }, 1990, [10, { alpha: 1 }], [500, { alpha: 0, scale: 13.27 }]],
  ['gy4Img2', { alpha: 0, scale: 5 }, [400, { alpha: 0.2 }], 1600, [250, { alpha: 0 }]],
  ['gy4Img3', { alpha: 0, scale: 2.5 }, [400, { alpha: 0.7 }], 1600, [250, { alpha: 0 }]],
  [
    'gy3Img',
    { alpha: 0, scale: 3.7 },
    750,
    [1200, { alpha: 0.25 }],
    [50, { alpha: 1 }],
    100,
    [375, { alpha: 0 }],
  ],
  ...RINGS,
];

/** The water around the rice dumpling, and the lights of a draw. */
const Lights = skinned(Component, 'DuanWuLightsSkin');

/** The draw of the dragon boat: a rice dumpling bobs on the water, gathers light and bursts. */
export class DuanWuBurstPanel extends DrawPanel {
  readonly #lights = this.heroGp.addChild(new Lights());

  protected override idle(): void {
    this.tween(this.floatGp, { loop: true }).set({ y: 0 }).to({ y: 2 }, 650).to({ y: 0 }, 650);
    this.clip(this.#lights.shuiboEffGp, 'DuanWuShuibo');
  }

  protected override playEffect(scope: Scope): Promise<void> {
    const { duanwuEffGp, liziEffGp } = this.#lights;
    const lights = Object.fromEntries(LIGHTS.map(([name]) => [name, this.#lights.part(String(name))]));
    const motion = playKeyframes({ ...lights, hero: this.heroImg }, [
      ['hero', { angle: 0 }, ...SHAKE],
      ...LIGHTS,
    ]);
    duanwuEffGp.visible = true;
    scope.own(() => {
      motion.stop();
      duanwuEffGp.visible = false;
      this.heroImg.angle = 0;
    });
    scope.every(SPARKS, () => showClip(scope, liziEffGp, 'DuanWuLizi', { playNum: 1 }), 1);
    return new Promise((resolve) => void scope.every(LENGTH, resolve, 1));
  }
}
