import { MovieClip } from '@/engine/motion/MovieClip';
import { Action } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { SkinConfig } from '../config/SkinConfig';

/**
 * A figure in one of its actions, by the model that tables name. Its feet stand on its own point. Asked for another
 * one, it keeps the former until the new clip is there; a clip that is replaced before that never shows.
 */
export class FigureClip extends MovieClip {
  #anchor = { x: 0, y: 0 };
  /** The action that it plays for ever. */
  #endless: string | undefined;

  constructor() {
    super();
    this.includeInLayout = false;
    this.on('load', () => this.pivot.copyFrom(this.#anchor));
  }

  /**
   * Plays an action for ever, or so many times. One that it plays for ever already goes on. A clip with several actions is
   * named by the last argument, as in `show(model, Action.Attack1, 1, MovieName.ATTACK)`.
   */
  show(model: number | string, action: string = Action.Stand, times?: number, clip = action): void {
    const { anchorx = 0, anchory = 0, s2anchorx, s2anchory } = SkinConfig.getSkin(model) ?? {};
    const isSecond = action === Action.Stand2;
    this.#anchor = {
      x: (isSecond && s2anchorx) || anchorx,
      y: (isSecond && s2anchory) || anchory,
    };
    const source = MCUtils.getInstance().getSkinEffectName(model, clip);
    const goesOn = !times && action === this.#endless && source === this.source && this.playing;
    this.#endless = times ? undefined : action;
    if (goesOn) return;
    this.source = source;
    this.play(action, times);
  }

  /** Shows nobody. */
  clear(): void {
    this.stop();
    this.source = '';
  }
}
