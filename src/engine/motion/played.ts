import type { DestroyOptions } from 'pixi.js';
import { clock } from '../clock';
import type { Box } from '../ui/Box';
import { type Moving, moving } from './moving';
import type { SharedData, SharedEntry } from './SharedData';

// biome-ignore lint/suspicious/noExplicitAny: the language asks for this form of constructor in mixins
type BoxClass = abstract new (...args: any[]) => Box;

/** Positions are sums of fractions; a frame must not come late for a rounding error. */
export const ROUNDING = 1e-6;

/**
 * What clips and skeletons have in common: they show shared data by resource name and play a part of it, n
 * times or for ever. It emits `load` when data has arrived and `end` after the last of n plays. The end also
 * comes when the data can't be had, so that nobody waits for it in vain; a play that is stopped, replaced or
 * destroyed has none.
 *
 * Data is loaded and counted while the object is on the stage or plays a number of times. Endless plays rest
 * off the stage.
 */
export function played<Base extends BoxClass, Data>(Base: Base, shared: SharedData<Data>) {
  abstract class PlayedClass extends Base implements Moving {
    #source = '';
    #entry: SharedEntry<Data> | undefined;
    #data: Data | undefined;
    #waiting = false;
    #part = '';
    #times = Number.POSITIVE_INFINITY;
    #playing = true;
    #run = 0;
    #end = Number.POSITIVE_INFINITY;
    #position = 0;
    #since = 0;

    /** The resource shown. While another one loads, what was shown before goes on. */
    get source(): string {
      return this.#source;
    }
    set source(name: string) {
      if (name === this.#source) return;
      this.#source = name;
      this.#release();
      if (!name) this.#show(undefined);
      this.#follow();
    }

    get playing(): boolean {
      return this.#playing;
    }

    /** Plays a part by its name from the start, or all of it, as often as told; for ever unless told. */
    play(part = '', times = Number.POSITIVE_INFINITY): this {
      this.#part = part;
      this.#times = times;
      this.#playing = true;
      this.#run++;
      if (!this.#waiting) this.#begin();
      this.#follow();
      return this;
    }

    /** Stands still from now on. */
    stop(): void {
      this.#playing = false;
      this.#run++;
      this.#follow();
    }

    /** Called every frame while there is something to do. */
    tick(now: number): void {
      if (this.#waiting) this.#follow();
      else if (!this.#data && this.#entry?.data) {
        this.#show(this.#entry.data);
        this.#follow();
      }
      if (!this.#playing) return;
      this.#since += clock.delayOf(this.#since);
      const run = this.#run;
      const position = Math.min(this.#end, this.#at(now));
      const over = position > this.#end - ROUNDING;
      if (this.#data) this.showAt(position, over);
      // Whoever listens may have started something else.
      if (!over || this.#waiting || run !== this.#run) return;
      this.#playing = false;
      this.#follow();
      this.emit('end' as never);
    }

    override destroy(options?: DestroyOptions): void {
      this.#source = '';
      this.stop();
      super.destroy(options);
    }

    /** Shows the start of a part, or nothing without data, and returns how long the part is. */
    protected abstract begin(data: Data | undefined, part: string): number;

    /** Shows this position, counted on through all plays; `over` when it is the very end. */
    protected abstract showAt(position: number, over: boolean): void;

    /** How far a play gets in a millisecond, in the measure of `begin`. */
    protected abstract get pace(): number;

    /** To be called before the pace changes, so that the play goes on from where it is. */
    protected keepPlace(): void {
      const now = clock.now();
      this.#position = this.#at(now);
      this.#since = now;
    }

    protected override enterStage(): void {
      super.enterStage();
      this.#follow();
    }

    protected override leaveStage(): void {
      super.leaveStage();
      this.#follow();
    }

    #at(now: number): number {
      return this.#position + (now - this.#since) * this.pace;
    }

    /** Loads, counts and moves as long as there is a reason to. */
    #follow(): void {
      const counted = this.#playing && this.#times < Number.POSITIVE_INFINITY;
      const active = !this.destroyed && (this.onStage || counted);
      if (!active) this.#release();
      else if (this.#source && !this.#entry) {
        this.#entry = shared.take(this.#source);
        this.#waiting = true;
      }
      if (this.#waiting && this.#entry!.settled) {
        this.#waiting = false;
        this.#show(this.#entry!.data);
      }
      // What can't be had may come later.
      const isWanted = this.#entry !== undefined && !this.#entry.data;
      if (active && (this.#playing || isWanted)) moving.add(this);
      else moving.delete(this);
    }

    #release(): void {
      if (this.#entry) shared.release(this.#entry);
      this.#entry = undefined;
      this.#waiting = false;
    }

    #show(data: Data | undefined): void {
      // The same again, after a while off the stage or under another parent, just goes on.
      if (data && data === this.#data) return;
      this.#data = data;
      this.#begin();
      if (data) this.emit('load' as never);
    }

    #begin(): void {
      this.#position = 0;
      this.#since = clock.now();
      const length = this.begin(this.#data, this.#part);
      this.#end = this.#times < Number.POSITIVE_INFINITY ? length * this.#times : this.#times;
    }
  }
  return PlayedClass;
}
