import { removeTweens, tween } from '@/engine/motion/tween';
import { Component, skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { MovieName } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { FigureClip } from './FigureClip';
import { DaDHeroDir, directionAt, facingOf } from './facing';
import { figureSources } from './figureSources';

const SIZE = 72;
const EXPLOSION = 'ShenmoZiBao';

/** The boss of an NPC group on a map. Map layers take it from the object pool as "Monster". */
export class Monster extends skinned(Component, 'MonsterSkin') {
  readonly #figure = this.monsGp.addChild(new FigureClip());
  #direction: number = DaDHeroDir.rSand;
  #effect = '';

  constructor() {
    super();
    this.pivot.set(SIZE / 2, SIZE / 2);
    growFromMiddle(this.numLb);
  }

  /** Shows the boss with the clip of one ending of `MovieName`. */
  open(group: number | string, suffix: string = MovieName.Stand, direction: number = DaDHeroDir.rSand): void {
    this.close();
    this.pivot.y = SIZE / 2;
    this.monsGp.alpha = this.effGp.alpha = 1;
    this.#direction = direction;
    const model = figureSources.bossModel(group);
    if (model === undefined) return;
    this.#figure.show(model, '', undefined, suffix);
    this.updateHeroAnim();
  }

  /** Turns the figure towards an angle in degrees; 90 is down. */
  updateHeroAnimByAngle(angle: number): void {
    this.#direction = directionAt(angle);
    this.updateHeroAnim();
  }

  /** Plays the pose of its own direction, or for once that of another one. */
  updateHeroAnim(direction = this.#direction): void {
    const { pose, isMirrored } = facingOf(direction);
    this.#figure.scale.x = isMirrored ? -1 : 1;
    this.#figure.frameRate = pose ? 24 : 8;
    this.#figure.play(pose ? `move_${pose}` : 'stand');
  }

  /** Plays an effect at the figure's feet until it closes or another one comes. */
  showEff(name: string): void {
    this.#removeEffect();
    this.#effect = name;
    MCUtils.getInstance().addUIEffectS(this.effGp, name, { centred: true });
  }

  /** The figure bursts and a number rises from it. */
  showExplosionEff(callBack?: () => void, count: number | string = ''): void {
    for (const part of [this.monsGp, this.effGp]) tween(part).to({ alpha: 0 }, 100);
    MCUtils.getInstance().addUIEffectS(this.blastEffGp, EXPLOSION, {
      centred: true,
      playNum: 1,
      callBack,
    });
    this.numLb.text = String(count);
    removeTweens(this.numLb);
    tween(this.numLb)
      .set({ alpha: 1, scale: 0.66, verticalCenter: 0 })
      .to({ scale: 1.2 }, 130)
      .wait(130)
      .to({ scale: 1, verticalCenter: -4 }, 210)
      .to({ alpha: 0, verticalCenter: -11 }, 330);
  }

  /** Shows the end of a longer text, such as that of an id. */
  showN(text: string | number): void {
    this.n.text = String(text).slice(-4);
  }

  /** Lets the figure stand on its place instead of around it. */
  setAnchorPointToBom(): void {
    this.pivot.y = SIZE;
  }

  close(): void {
    this.#figure.clear();
    this.#removeEffect();
    MCUtils.getInstance().removeEffect(this.blastEffGp, EXPLOSION);
    for (const part of [this.monsGp, this.effGp, this.numLb]) removeTweens(part);
    this.numLb.text = '';
    this.n.text = '';
  }

  #removeEffect(): void {
    if (this.#effect) MCUtils.getInstance().removeEffect(this.effGp, this.#effect);
    this.#effect = '';
  }
}

ObjectPool.register('Monster', () => new Monster());
