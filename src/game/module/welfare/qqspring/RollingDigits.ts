/*
 * Shows a number as a row of digit columns and rolls them to a new value. `planRoll` gives the
 * starting text and the steps for each column; the columns are then rebuilt from that text before
 * they turn.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { DigitColumn } from './DigitColumn';
import { planRoll } from './roll';

/** Longer numbers get smaller. */
const MOST_WIDTH = 300;

/** A number whose digits roll to the next one. */
export class RollingDigits extends skinned(BasePart, 'RollingDigitsSkin') {
  #columns: DigitColumn[] = [];
  #value?: number;

  /** What the columns read now. */
  get shown(): string {
    return this.#columns.map(({ character }) => character).join('');
  }

  rebuild(value: number): void {
    this.#value = value;
    this.#show(String(value));
  }

  /** Starts from what is shown, also in the middle of a roll. */
  rollTo(value: number): void {
    // Compares with the target, not with what is shown, so repeating a target doesn't restart its
    // roll.
    if (value === this.#value) return;
    this.#value = value;
    const { from, steps, shrinks } = planRoll(this.shown, value);
    // From 10 to 9 the columns end on 09, so the last one is handed a rebuild that leaves 9.
    const tidy = shrinks ? () => this.rebuild(value) : undefined;
    this.#show(from);
    const last = steps.length - 1;
    for (const [place, column] of this.#columns.entries())
      column.roll(steps[place] ?? 0, place === last ? tidy : undefined);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    for (const column of this.#columns) column.stop();
  }

  #show(characters: string): void {
    for (const column of this.#columns) {
      column.stop();
      column.destroy();
    }
    this.#columns = [...characters].map((character) => new DigitColumn(character, this.height));
    for (const column of this.#columns) this.columnGp.addChild(column);
    this.width = this.#columns.reduce((sum, { width }) => sum + width, 0);
    // A width of 400 gives a scale of 0.75; 200 stays at 1.
    this.scale.set(Math.min(1, MOST_WIDTH / this.width));
  }
}
