/*
 * Moves the falling props of the catch game and plays what follows a catch. Three fields on three
 * layers hold the props, the lights and the bursts. A prop starts in `falling`; when the caller's
 * `catches` says yes, a gold fades there while a light spreads in its place, and a ball is
 * replaced by a bursting clip.
 */
import type { Container } from 'pixi.js';
import type { Point } from '@/framework/helpers/MathUtils';
import { below } from '@/game/module/festival/shared/game/chance';
import { Field } from '@/game/module/festival/shared/game/Field';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import { WishSpringGameType } from '../WishSpringConst';

type Prop = Thing<WishSpringGameType>;

/** The two lights of a caught gold, and the scales between which they spread. */
const LIGHTS = [
  ['dzrq_mc_cjtx_001_png', 0.37, 0.83],
  ['dzrq_mc_cjtx_005_png', 0.15, 0.61],
] as const;

/** The golds and balls that fall, and what is seen when one is caught. */
export class Props {
  readonly falling: Field<WishSpringGameType>;
  readonly #lights: Field<undefined>;
  readonly #bursts: Field<undefined>;

  constructor(propLayer: Container, lightLayer: Container, burstLayer: Container) {
    this.falling = new Field(propLayer);
    this.#lights = new Field(lightLayer);
    this.#bursts = new Field(burstLayer);
  }

  /** Lets one fall. `catches` is asked at every step, until it says yes. */
  drop(
    kind: WishSpringGameType,
    from: Point,
    endY: number,
    milliseconds: number,
    catches: (prop: Prop) => boolean,
  ): void {
    const isGold = kind === WishSpringGameType.gold;
    const prop = this.falling.add(kind, from);
    let isCaught = false;
    prop.picture(isGold ? 'ghxc_mc_yb_png' : 'ghxc_mc_mq_png');
    prop.angle = below(180);
    this.falling.move(prop, { y: endY, angle: 360 + below(180) }, milliseconds, () => {
      // The flag is read before `catches` is asked, so a prop counts once at most, even if further
      // steps come while a caught gold is still fading.
      if (isCaught || !catches(prop)) return;
      isCaught = true;
      if (isGold) this.#shine(prop);
      else this.#burst(prop);
    });
  }

  clear(): void {
    // Effects still playing are cleared together with the props, so none of them reaches into the
    // next game.
    for (const field of [this.falling, this.#lights, this.#bursts]) field.clear();
  }

  #shine(gold: Prop): void {
    this.falling.move(gold, { alpha: 0 }, 600);
    const light = this.#lights.add(undefined, gold);
    for (const [source, from, to] of LIGHTS) {
      const image = light.picture(source);
      image.blendMode = 'add';
      // The additive blend belongs to this effect alone, so the image gets its inherited mode back
      // when the light's scope ends.
      light.scope.own(() => {
        image.blendMode = 'inherit';
      });
      light.scope.tween(image).set({ scale: from, alpha: 1 }).to({ scale: to, alpha: 0 }, 400);
    }
    // The light is removed after 400 ms, the length of its two tweens, when both pictures have
    // reached alpha 0. The gold below it takes 600 ms to fade.
    light.scope.every(400, () => this.#lights.remove(light), 1);
  }

  #burst(ball: Prop): void {
    // The burst takes its place from the ball, so it is added before the ball is removed. It
    // removes itself once the clip has played.
    const burst = this.#bursts.add(undefined, ball);
    this.falling.remove(ball);
    burst.clip('ghxc_mc_mqbz', { playNum: 1, callBack: () => this.#bursts.remove(burst) });
  }
}
