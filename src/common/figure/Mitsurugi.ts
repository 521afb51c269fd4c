import { MovieClip } from '@/engine/motion/MovieClip';
import { Group } from '@/engine/ui/Group';
import { MovieName } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { AvaGender } from '../config/FaceType';
import { SkinConfig } from '../config/SkinConfig';
import { ProgressBar } from '../frame/ProgressBar';
import { DaDHeroDir, directionAt, facingOf } from './facing';
import { figureSources } from './figureSources';
import type { Look } from './look';

/** A role as maps list it, with the figure of its sword. */
export interface FlyerLook extends Look {
  yj?: number;
}

const SIZE = 72;
/** The point of the clips that hovers over the place on the map. */
const ANCHOR = 384;

/** A role that flies on a sword, seen from above. Map layers take it from the object pool as "Mitsurugi". */
export class Mitsurugi extends Group {
  readonly #sword = this.addChild(new MovieClip());
  readonly #hero = this.addChild(new MovieClip());
  #plainSword = '';
  #direction: number = DaDHeroDir.down;
  #effect = '';
  #bar: ProgressBar | undefined;

  constructor() {
    super();
    this.setSize(SIZE, SIZE);
    this.pivot.set(SIZE / 2, SIZE / 2);
    for (const clip of [this.#sword, this.#hero]) {
      clip.includeInLayout = false;
      clip.position.set(SIZE / 2, SIZE / 2);
      clip.pivot.set(ANCHOR, ANCHOR);
    }
  }

  get direction(): number {
    return this.#direction;
  }

  /**
   * Shows a role, or the player's own without one. That one flies on the sword of a battle array where one is given,
   * else on the sword that the player has chosen, unless it is to be the plain one.
   */
  open(
    role?: FlyerLook,
    direction: number = DaDHeroDir.down,
    keepDefaultSword = false,
    swordSkin?: number,
    lineup?: number,
  ): void {
    this.close();
    const { ge } = role ?? figureSources.role() ?? {};
    const end = ge === AvaGender.MALE ? 'nan' : 'nv';
    this.#hero.source = `flight_${end}`;
    this.#plainSword = `sword_${end}`;
    const ownSword = () => (keepDefaultSword ? undefined : figureSources.sword(lineup));
    this.updateSword(swordSkin || (role ? role.yj : ownSword()));
    this.#direction = direction;
    this.updateHeroAnim();
  }

  /** Turns the figure towards an angle in degrees; 90 is down. */
  updateHeroAnimByAngle(angle: number): void {
    const direction = directionAt(angle);
    if (direction === this.#direction) return;
    this.#direction = direction;
    this.updateHeroAnim();
  }

  updateHeroAnim(): void {
    for (const clip of [this.#sword, this.#hero]) this.#pose(clip);
  }

  /** Puts another sword under the figure; without a figure of its own it is the plain one. */
  updateSword(swordSkin?: number): void {
    const picture = swordSkin && SkinConfig.getSkin(swordSkin)?.picture;
    const source = picture ? picture + MovieName.Stand : this.#plainSword;
    if (source === this.#sword.source) return;
    this.#sword.source = source;
    this.#pose(this.#sword);
  }

  updateHp(maximum: number, value: number): void {
    this.#bar ??= this.addChild(
      Object.assign(new ProgressBar(), {
        bgStr: 'zd_bar_npcb_png',
        fullImg: 'zd_bar_npcal_png',
        labelVis: false,
        width: 120,
        height: 10,
        horizontalCenter: 0,
        verticalCenter: -100,
      }),
    );
    Object.assign(this.#bar, { maximum, value, visible: true });
  }

  /** Plays an effect of this size once, in the middle of the figure. */
  playEff(name: string, width: number, height: number): void {
    this.#effect = name;
    MCUtils.getInstance().addUIEffectS(this, name, {
      x: SIZE / 2,
      y: SIZE / 2,
      offsetX: width / 2,
      offsetY: height / 2,
      playNum: 1,
    });
  }

  close(): void {
    if (this.#effect) MCUtils.getInstance().removeEffect(this, this.#effect);
    this.#effect = '';
    for (const clip of [this.#sword, this.#hero]) {
      clip.stop();
      clip.source = '';
    }
    if (this.#bar) this.#bar.visible = false;
  }

  #pose(clip: MovieClip): void {
    const { pose, isMirrored } = facingOf(this.#direction);
    if (!pose) return;
    clip.scale.x = isMirrored ? -1 : 1;
    clip.play(`stand_${pose}`);
  }
}

ObjectPool.register('Mitsurugi', () => new Mitsurugi());
