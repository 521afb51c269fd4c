/*
 * Ties the pointer events of a container to a Shrink: a press scales it down and can open the
 * details of an item, and a release, also one outside or a cancel, lets it spring back. Leaving
 * the stage ends this for good, so an object that is put back needs a new CommTap.
 */
import type { Container } from 'pixi.js';
import { isBox } from '@/engine/ui/Box';
import type { Numeric } from '@/framework/helpers/rewards';
import { openItemDetail } from '../item/openItemDetail';
import { Shrink } from './Shrink';

/** Makes anything shrink while it is pressed. It ends when its object leaves the stage. */
export class CommTap {
  /** An item whose details a press opens. */
  itemId: Numeric | undefined;
  scaleRatio = 0.9;
  readonly #shrink: Shrink;
  readonly #gone: string;

  constructor(readonly target: Container) {
    this.#shrink = new Shrink(target);
    // Pixi's "removed" fires only when the object itself is taken from its parent, not when one of
    // its ancestors is.
    this.#gone = isBox(target) ? 'removedFromStage' : 'removed';
    // An object set to "none" on purpose stays deaf to touches.
    if (target.eventMode !== 'none') target.eventMode = 'static';
    target.on('pointerdown', this.#press, this);
    target.on('pointerup', this.#release, this);
    target.on('pointercancel', this.#release, this);
    target.on('pointerupoutside', this.#release, this);
    target.on(this.#gone, this.clear, this);
  }

  setScaleRatio(ratio: number): this {
    this.scaleRatio = ratio;
    return this;
  }

  clear(): void {
    const { target } = this;
    target.off('pointerdown', this.#press, this);
    target.off('pointerup', this.#release, this);
    target.off('pointercancel', this.#release, this);
    target.off('pointerupoutside', this.#release, this);
    target.off(this.#gone, this.clear, this);
    // No release can arrive any more, so the scale has to be put back here.
    this.#shrink.reset();
    this.itemId = undefined;
  }

  #press(): void {
    if (this.itemId) openItemDetail(this.itemId);
    this.#shrink.press(this.scaleRatio);
  }

  #release(): void {
    this.#shrink.release();
  }
}
