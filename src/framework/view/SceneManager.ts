import { BaseClass } from '../BaseClass';
import type { BaseScene } from './BaseScene';
import { ViewManager } from './ViewManager';

/** The scenes of the game by key. */
export const SceneConsts = { SELECTSERVER: 1, AVATAR_CREATE: 2, HOME: 3 } as const;

/** Runs one scene at a time. */
export class SceneManager extends BaseClass {
  readonly #scenes = new Map<number, BaseScene>();
  #current: number | undefined;

  /** Leaves the current scene and forgets all. */
  clear(): void {
    this.#currentScene()?.onExit();
    this.#current = undefined;
    this.#scenes.clear();
  }

  register(key: number, scene: BaseScene): void {
    this.#scenes.set(key, scene);
  }

  /** Forgets a scene, without leaving it when it is the current one. */
  unregister(key: number): void {
    this.#scenes.delete(key);
    if (key === this.#current) this.#current = undefined;
  }

  /** Leaves the current scene and enters this one; running the current scene enters it afresh. */
  runScene(key: number, ...args: unknown[]): void {
    const scene = this.#scenes.get(key);
    if (!scene) {
      console.debug(`场景${key}不存在`);
      return;
    }
    ViewManager.getInstance().fullDlgReset();
    this.#currentScene()?.onExit();
    this.#current = key;
    scene.onEnter(...args);
  }

  getCurrScene(): number | undefined {
    return this.#current;
  }

  getScene(key: number): BaseScene | undefined {
    return this.#scenes.get(key);
  }

  #currentScene(): BaseScene | undefined {
    return this.#current === undefined ? undefined : this.#scenes.get(this.#current);
  }
}
