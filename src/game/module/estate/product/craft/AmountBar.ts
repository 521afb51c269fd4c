/*
 * Steps the amount of a craft's next run down, up or to either end. The buttons change the `Craft`
 * last handed to `show` and then call `notify`; the number on display changes only when `show` is
 * called again.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { production } from '../production';
import type { Craft } from './Craft';

const AMOUNT = 3003;

/** Chooses how many products the next run makes. */
export class AmountBar extends skinned(BasePart, 'AmountBarSkin') {
  #craft: Craft | undefined;

  show(craft: Craft): void {
    this.#craft = craft;
    this.numLb.textFlow = trRich(AMOUNT, craft.amount);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.minBtn, () => this.#change(Number.NEGATIVE_INFINITY));
    this.tap(this.subBtn, () => this.#change(-1));
    this.tap(this.addBtn, () => this.#change(1));
    this.tap(this.maxBtn, () => this.#change(Number.POSITIVE_INFINITY));
  }

  /**
   * The infinities rely on the clamping in `setAmount`: with materials for 7 and `most` at 10, the
   * minimum button gives 1 and the maximum button 7.
   */
  #change(by: number): void {
    this.#craft?.setAmount(this.#craft.amount + by);
    production().notify();
  }
}
