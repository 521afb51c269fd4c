import { MovieClip } from '@/engine/motion/MovieClip';
import { removeTweens, tween } from '@/engine/motion/tween';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { FourConfig, type TrapInfo } from './FourConfig';

/** The trap that goes on burning while it is up, and the milliseconds until it does. */
const FLAME = 'sxx_mc_hy0';
const RISING = 300;

/** A trap that rises and falls until it leaves the stage. It is up while it is visible. */
export class FourTrap extends Group {
  readonly #clip: MovieClip;
  #isFalling = false;

  constructor({ clip, x, y, scale }: TrapInfo, onRise: () => void) {
    super();
    this.includeInLayout = false;
    this.#clip = this.addChild(new MovieClip(clip));
    this.#clip.position.set(x, y);
    this.#clip.scale.set(scale);
    this.#clip.on('end', () => this.#playOver());
    const [up, down] = FourConfig.getInitPair('trapTime');
    tween(this, { loop: true })
      .call(() => {
        this.visible = true;
        this.#play('up');
        onRise();
      })
      .wait(RISING)
      .call(() => clip === FLAME && this.#burn())
      .wait(up * 1000 - RISING)
      .call(() => this.#play('down'))
      .wait(down * 1000);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    removeTweens(this);
    this.#clip.off('end');
  }

  #play(part: 'up' | 'down'): void {
    this.#isFalling = part === 'down';
    this.#clip.play(part, 1);
  }

  #playOver(): void {
    if (this.#isFalling) this.visible = false;
  }

  #burn(): void {
    this.#clip.play('wait');
    if (this.children[0] instanceof Image) return;
    const embers = this.addChildAt(new Image(), 0);
    embers.source = 'sxz_img_xj06_png';
    embers.scale.set(0.8);
    embers.pivot.set(50, 35);
  }
}
