import { clock } from '@/engine/clock';

interface Running {
  update?(): void;
  stop(): void;
}

/** Knows all that runs in the battle, and serves it from one callback a frame. */
export class FightCompManager {
  static readonly #comps = new Set<Running>();
  static #stopFrames: (() => void) | undefined;

  static get isStart(): boolean {
    return FightCompManager.#stopFrames !== undefined;
  }

  static get size(): number {
    return FightCompManager.#comps.size;
  }

  static start(): void {
    FightCompManager.#stopFrames ??= clock.onFrame('before', () => {
      for (const comp of [...FightCompManager.#comps]) if (FightCompManager.#comps.has(comp)) comp.update?.();
    });
  }

  /** Ends the frames and every component, the last first. */
  static stop(): void {
    FightCompManager.#stopFrames?.();
    FightCompManager.#stopFrames = undefined;
    for (const comp of [...FightCompManager.#comps].reverse()) comp.stop();
  }

  static addComponent(comp: Running): void {
    FightCompManager.#comps.add(comp);
  }

  static removeComponent(comp: Running): void {
    FightCompManager.#comps.delete(comp);
  }
}
