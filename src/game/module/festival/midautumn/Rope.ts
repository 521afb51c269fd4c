import type { Container } from 'pixi.js';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import type { Point } from '@/framework/helpers/MathUtils';
import { BasePart } from '@/framework/view/BasePart';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { MidAutumnConfig } from './MidAutumnConfig';

/** How long the rope is at rest, and when it is all let out. */
const REST = 70;
const FULL = 900;

/** The basket on its rope, which hangs from this part's place: it swings, drops and comes up again. */
export class Rope extends skinned(BasePart, 'MidAutumnRopeSkin') {
  /** From the drop until the basket is up again. */
  isPut = false;
  /** The swing is heading for the second end angle. */
  #isRight = true;

  get length(): number {
    return this.basketGp.y;
  }
  set length(length: number) {
    this.basketGp.y = length;
    this.ropeImg.height = length;
  }

  /** The middle of the catch circle, as a layer sees it. */
  catchPoint(layer: Container): Point {
    return layer.toLocal({ x: 0, y: 0 }, this.checkGp);
  }

  /** Hangs still at the first end angle, with an empty basket. */
  reset(): void {
    removeTweens(this);
    this.angle = MidAutumnConfig.swingRange.k;
    this.length = REST;
    this.#isRight = true;
    this.#takeIn();
  }

  /** Swings on from where it is, for ever. */
  swing(): void {
    const { swingRange, swingSpeed, allRangeTime } = MidAutumnConfig;
    const end = () => ({ angle: this.#isRight ? swingRange.v : swingRange.k });
    const turn = () => {
      this.#isRight = !this.#isRight;
    };
    const [first, second] = [end(), { angle: this.#isRight ? swingRange.k : swingRange.v }];
    this.tween(this)
      .to(first, Math.floor(Math.abs(first.angle - this.angle) / swingSpeed))
      .call(() => {
        turn();
        this.tween(this, { loop: true })
          .to(second, allRangeTime)
          .call(turn)
          .to(first, allRangeTime)
          .call(turn);
      });
  }

  /** Stops the swing and lets the basket down. `onStep` runs on its way, `onEnd` when the rope is all out. */
  drop(onStep: () => void, onEnd: () => void): void {
    removeTweens(this);
    this.isPut = true;
    this.effectGp.visible = true;
    const time = Math.floor((FULL - REST) / MidAutumnConfig.descendingSpeed);
    this.tween(this, { onChange: onStep, onEnd }).to({ length: FULL }, time);
  }

  /** Pulls the basket up at so many points a second, with the picture of what it holds. */
  pullUp(speed: number, picture: string, onEnd: () => void): void {
    removeTweens(this);
    this.moonImg.source = picture;
    this.tween(this)
      .to({ length: REST }, Math.floor(((this.length - REST) / speed) * 1000))
      .call(() => {
        this.#takeIn();
        onEnd();
      });
  }

  protected override enterStage(): void {
    super.enterStage();
    const [x = 0, y = 0] = MidAutumnConfig.baseketPos;
    this.checkGp.position.set(x, y);
    showClip(this.scope, this.effectGp, 'ymzq_mc_lz');
  }

  #takeIn(): void {
    this.isPut = false;
    this.effectGp.visible = false;
    this.moonImg.source = '';
  }
}
