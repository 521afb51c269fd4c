import { clock } from '@/engine/clock';
import { TimerManager } from './TimerManager';

/** One call that waits for some frames; the next one replaces it. */
export class FrameDelay {
  #call: (() => void) | undefined;
  #owner: unknown;

  /** Calls the function on its owner that many frames after the next drawing. */
  delayCall(frames: number, call: () => void, owner?: unknown): void {
    this.#call = call;
    this.#owner = owner;
    clock.beforeRender(() => TimerManager.getInstance().doFrame(frames, 1, this.#onFrame, this));
  }

  #onFrame(): void {
    this.#call?.call(this.#owner);
  }
}
