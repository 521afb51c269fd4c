import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { DigitColumn } from './DigitColumn';
import { planRoll } from './roll';

/** A number whose digits roll to the next one. */
export class RollingDigits extends skinned(BasePart, 'RollingDigitsSkin') {
  #columns: DigitColumn[] = [];

  /** What the columns read now. */
  get shown(): string {
    return this.#columns.map(({ character }) => character).join('');
  }

  rebuild(value: number | string): void {
    for (const column of this.#columns) {
      column.stop();
      column.destroy();
    }
    this.#columns = [...String(value)].map((character) => new DigitColumn(character, this.height));
    for (const column of this.#columns) this.columnGp.addChild(column);
  }

  /** Starts from what is shown, also in the middle of a roll. */
  rollTo(value: number): void {
    const { from, steps, shrinks } = planRoll(this.shown, value);
    const tidy = shrinks ? () => this.rebuild(value) : undefined;
    this.rebuild(from);
    const last = steps.length - 1;
    for (const [place, column] of this.#columns.entries())
      column.roll(steps[place] ?? 0, place === last ? tidy : undefined);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    for (const column of this.#columns) column.stop();
  }
}
