import { MovieClip } from '@/engine/motion/MovieClip';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { Creature } from './MoleSchedule';
import type { ThreeYearGameType } from './ThreeYearConst';

export const MOLE_CLIPS = { hamster: 'szn_mc_zds', hammer: 'szn_mc_zds_cq', maroon: 'szn_mc_zds_zd' };

/** The point of every clip that lies on the hole. */
const MIDDLE = 200;

type Clips = Record<keyof typeof MOLE_CLIPS, MovieClip>;

/** A hole of the mole game, with the creature in it and the hammer above it. */
export class ThreeYearGamePanel extends skinned(BasePart, 'ThreeYearGamePanelSkin') {
  /** Hears of a hit, when the hammer has come down. */
  scored: ((kind: ThreeYearGameType) => void) | undefined;
  #clips: Clips | undefined;
  #kind: ThreeYearGameType | undefined;
  #action: 'add' | 'stand' | 'remove' | 'die' = 'add';
  #isHit = false;
  #stay: (() => void) | undefined;

  /** The kind of creature that occupies it. */
  get kind(): ThreeYearGameType | undefined {
    return this.#kind;
  }

  showAdd({ kind, stand }: Creature): void {
    this.#clips ??= {
      hamster: this.#makeClip(MOLE_CLIPS.hamster, () => this.#creatureDone()),
      maroon: this.#makeClip(MOLE_CLIPS.maroon, () => this.#creatureDone()),
      hammer: this.#makeClip(MOLE_CLIPS.hammer, () => this.#hammerDone()),
    };
    this.#kind = kind;
    this.#isHit = false;
    this.#clips[kind].visible = true;
    this.#play('add');
    this.#stay = this.after(stand, () => this.#play('remove'));
  }

  /** A creature can be hit once, also while it comes out or goes back. */
  showHit(): void {
    if (!this.#clips || !this.#kind || this.#isHit) return;
    this.#stay?.();
    this.#isHit = true;
    this.#clips.hammer.visible = true;
    this.#clips.hammer.play('add', 1);
  }

  /** Frees the hole. */
  stopAni(): void {
    this.#stay?.();
    this.#kind = undefined;
    for (const clip of Object.values(this.#clips ?? {})) {
      clip.stop();
      clip.visible = false;
    }
  }

  #makeClip(name: string, done: () => void): MovieClip {
    const clip = this.mcGp.addChild(new MovieClip(name));
    clip.stop();
    clip.visible = false;
    clip.pivot.set(MIDDLE);
    clip.position.set(MIDDLE);
    this.listen(clip, 'end', done);
    return clip;
  }

  #play(action: 'add' | 'stand' | 'remove' | 'die'): void {
    this.#action = action;
    if (this.#kind) this.#clips?.[this.#kind].play(action, action === 'stand' ? undefined : 1);
  }

  #creatureDone(): void {
    if (this.#action === 'add') this.#play('stand');
    else if (this.#action === 'die' || !this.#isHit) this.stopAni();
  }

  #hammerDone(): void {
    if (!this.#clips || !this.#kind) return;
    this.#clips.hammer.visible = false;
    this.#play('die');
    this.scored?.(this.#kind);
  }
}
