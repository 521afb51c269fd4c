import { noteNews, tellNewsAlone } from '@/common/attention';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

/** Milliseconds in which changes count as one. */
const SPAN = 800;

/**
 * Adds up changes of combat power that follow one another quickly, and shows the player their sum: after a fight, and when
 * nothing else has his attention.
 */
export class PowerChanges {
  #sum = 0;
  /** The power before the first of them. */
  #before: number | undefined;
  #endNews: (() => void) | undefined;

  add(change: number, power: number): void {
    if (this.#before === undefined) {
      this.#before = power;
      // The tutorial doesn't darken what is about to be told.
      this.#endNews = noteNews();
      App.TimerManager.doTimer(SPAN, 1, this.#tell, this);
    }
    this.#sum += change;
  }

  drop(): void {
    App.TimerManager.removeAll(this);
    this.#endNews?.();
    this.#sum = 0;
    this.#before = undefined;
  }

  #tell(): void {
    // The last sum gives way to the next.
    App.ViewManager.close(ViewConst.PowerView);
    this.#endNews?.();
    tellNewsAlone(() => this.#show());
  }

  #show(): void {
    const sum = this.#sum;
    const before = this.#before;
    this.drop();
    if (App.readyNotify && sum && before) App.ViewManager.open(ViewConst.PowerView, sum, before);
  }
}
