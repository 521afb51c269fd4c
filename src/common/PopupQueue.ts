/**
 * Popups that are shown in turn, each when the one before is closed: the pets that one draw brought. A controller keeps
 * one and clears it in `onReset`.
 *
 *     this.#results.add(() => App.ViewManager.prompt(ViewConst.PetGetView, tid));
 */
export class PopupQueue {
  #waiting: (() => unknown)[] = [];
  #isShowing = false;

  /** `show` resolves when its popup is closed. With none before it, it runs at once. */
  add(show: () => unknown): void {
    this.#waiting.push(show);
    if (!this.#isShowing) void this.#showAll();
  }

  /** Forgets those that weren't shown yet. */
  clear(): void {
    this.#waiting = [];
  }

  async #showAll(): Promise<void> {
    this.#isShowing = true;
    for (let show = this.#waiting.shift(); show; show = this.#waiting.shift()) {
      try {
        await show();
      } catch (error) {
        console.error(error);
      }
    }
    this.#isShowing = false;
  }
}
