import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

/** Milliseconds in which changes count as one. */
const SPAN = 800;

/** Adds up changes of combat power that follow one another quickly, and shows the player their sum. */
export class PowerChanges {
  #sum = 0;
  /** The power before the first of them. */
  #before = 0;

  add(change: number, power: number): void {
    const { TimerManager } = App;
    if (!TimerManager.isExists(this.#show, this)) {
      this.#before = power;
      TimerManager.doTimer(SPAN, 1, this.#show, this);
    }
    this.#sum += change;
  }

  drop(): void {
    App.TimerManager.removeAll(this);
    this.#sum = 0;
  }

  #show(): void {
    const sum = this.#sum;
    this.#sum = 0;
    if (!App.readyNotify || !sum || !this.#before) return;
    App.ViewManager.close(ViewConst.PowerView);
    App.ViewManager.open(ViewConst.PowerView, sum, this.#before);
  }
}
