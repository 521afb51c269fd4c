import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { BasePart } from '@/framework/view/BasePart';

const DIGITS = '01234567890';

/** Four digits that roll like a counter before they stop on a number. */
export class FourNumGuess extends skinned(BasePart, 'FourNumGuessSkin') {
  readonly numSize = 100;
  readonly columns = [this.numGp1, this.numGp2, this.numGp3, this.numGp4];
  #cancel: (() => void) | undefined;

  constructor() {
    super();
    this.windowGp.mask = this.maskRect;
    for (const column of this.columns) this.#fill(column);
  }

  /** Rolls to the first four digits of a value. The callback comes after `duration`, a little before all stand still. */
  start(value: number, spins = 5, duration = 1000, callback?: () => void): void {
    this.#cancel?.();
    const digits = String(Math.floor(value)).padStart(4, '0');
    for (const [place, column] of this.columns.entries())
      this.roll(column, Number(digits[place]), spins, duration);
    this.#cancel = callback && this.after(duration, callback);
  }

  /** Rolls one column, after a random delay and in two runs of laps that each slow down. */
  roll(column: Group, digit: number, spins: number, duration: number): void {
    removeTweens(column);
    const y = -digit * this.numSize + 2;
    if (!spins) {
      column.y = y;
      return;
    }
    const delay = (Math.random() * duration) / 2;
    const first = Math.floor(spins / 2);
    const laps = [first, spins - first].flatMap((count) =>
      slowingLaps(count, ((duration - delay) * count) / spins),
    );
    const moves = this.tween(column).wait(delay);
    for (const time of laps) moves.to({ y: -DIGITS.length * this.numSize }, time).set({ y: 0 });
    moves.to({ y }, laps.at(-1) ?? 0);
  }

  #fill(column: Group): void {
    for (const [place, text] of [...DIGITS].entries()) {
      const label = column.addChild(new Label());
      Object.assign(label, {
        text,
        size: 66,
        bold: true,
        color: Palette.red,
        textAlign: 'center',
        verticalAlign: 'middle',
      });
      label.setSize(column.width, this.numSize);
      label.y = place * this.numSize;
    }
  }
}

/** Shares a time among laps as 1 : 2 : 3 and so on. */
function slowingLaps(count: number, time: number): number[] {
  const shares = (count * (count + 1)) / 2;
  return Array.from({ length: count }, (_, lap) => (time * (lap + 1)) / shares);
}
