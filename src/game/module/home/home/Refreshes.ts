import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import type { BaseModel } from '@/framework/module/BaseModel';

/** A part of a screen to draw anew, and the modules that it reads. */
export type Refresh<Screen> = readonly [draw: (screen: Screen) => void, ...controllerIds: number[]];

/** The modules that the refreshes read: what the screen `hears`. */
export function modulesOf<Screen>(refreshes: readonly Refresh<Screen>[]): number[] {
  return [...new Set(refreshes.flatMap(([, ...controllerIds]) => controllerIds))];
}

/**
 * Keeps a screen that reads many modules up to date: a change marks the refreshes that read it, and each of them runs
 * once before the next frame, however many changes there were.
 */
export class Refreshes<Screen extends { isShow(): boolean }> {
  readonly #due = new Set<Refresh<Screen>>();
  /** What each model's changes call for. Models that nobody reads here are many, so they are remembered too. */
  readonly #readers = new WeakMap<BaseModel, readonly Refresh<Screen>[]>();

  constructor(
    private readonly screen: Screen,
    private readonly refreshes: readonly Refresh<Screen>[],
  ) {}

  /** Draws everything now. */
  runAll(): void {
    this.#due.clear();
    for (const refresh of this.refreshes) this.#draw(refresh);
  }

  changed(model: BaseModel): void {
    this.#mark(this.#readersOf(model));
  }

  /** The same for a change that no model of the module tells of. */
  changedIn(controllerId: number): void {
    this.#mark(this.refreshes.filter(([, ...controllerIds]) => controllerIds.includes(controllerId)));
  }

  #mark(refreshes: readonly Refresh<Screen>[]): void {
    if (!refreshes.length) return;
    if (!this.#due.size) clock.beforeRender(() => this.#runDue());
    for (const refresh of refreshes) this.#due.add(refresh);
  }

  #runDue(): void {
    const due = [...this.#due];
    this.#due.clear();
    if (this.screen.isShow()) for (const refresh of due) this.#draw(refresh);
  }

  /** One part that fails must not cost the player the others. */
  #draw([draw]: Refresh<Screen>): void {
    try {
      draw(this.screen);
    } catch (error) {
      console.error(error);
    }
  }

  #readersOf(model: BaseModel): readonly Refresh<Screen>[] {
    let readers = this.#readers.get(model);
    if (!readers) {
      const isRead = (id: number) => App.ControllerManager.getControllerModel(id) === model;
      readers = this.refreshes.filter(([, ...controllerIds]) => controllerIds.some(isRead));
      this.#readers.set(model, readers);
    }
    return readers;
  }
}
