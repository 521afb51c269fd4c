import { clock } from '@/engine/clock';
import { FightD } from '../FightD';
import type { Step } from '../script';
import { FightComp } from './FightComp';

/** Waits for a span of battle time, which passes as fast as the replay runs at each moment. */
export class FightCompPlayCtrl extends FightComp {
  #left = 0;
  #since = 0;
  #call: (() => void) | undefined;

  /** Takes the place of a wait that isn't over. Even one of 0 ends only with a frame. */
  wait(milliseconds: number): Step {
    return (goOn) => {
      this.#left = milliseconds;
      this.#since = clock.now();
      this.#call = goOn;
    };
  }

  override update(): void {
    const call = this.#call;
    if (!call) return;
    this.#left -= (clock.now() - this.#since) * FightD.getSpeed();
    this.#since = clock.now();
    if (this.#left > 0) return;
    this.#call = undefined;
    call();
  }
}
