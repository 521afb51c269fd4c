import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';

/** Milliseconds in which changes count as one. */
const SPAN = 800;

/** Adds up changes of combat power that follow one another quickly, and shows the player their sum. */
export class PowerChanges {
  #sum = 0;
  /** The power before the first of them. */
  #before: number | undefined;

  add(change: number, power: number): void {
    if (this.#before === undefined) {
      this.#before = power;
      // A stage that is won may raise it: that must not give away how the fight ends.
      App.TimerManager.doTimer(SPAN, 1, () => services.tellAfterFight(() => this.#show()), this);
    }
    this.#sum += change;
  }

  drop(): void {
    App.TimerManager.removeAll(this);
    this.#sum = 0;
    this.#before = undefined;
  }

  #show(): void {
    const sum = this.#sum;
    const before = this.#before;
    this.drop();
    if (!App.readyNotify || !sum || !before) return;
    App.ViewManager.close(ViewConst.PowerView);
    App.ViewManager.open(ViewConst.PowerView, sum, before);
  }
}
