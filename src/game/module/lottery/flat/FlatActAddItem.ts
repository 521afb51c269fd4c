/*
 * Draws one row of the multiplier list: its text, price, choice and a mark for the one in force.
 * The row keeps no choice of its own; a tap calls `choose` from its data, and the view that made
 * the rows then builds them anew.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { Countdown } from '@/framework/module/Countdown';
import { BaseCell } from '@/framework/view/BaseCell';

export interface Multiplier {
  text: Rich;
  cost: ItemPair;
  isChosen: boolean;
  /** What is left of it, if it is the one in force. */
  inForce: Countdown | undefined;
  choose(): void;
}

/** A multiplier to choose. */
export class FlatActAddItem extends skinned(BaseCell<Multiplier>, 'FlatActAddItemSkin') {
  constructor() {
    super();
    this.tap(this, () => this.data.choose());
  }

  protected override dataChanged(): void {
    const { text, cost, isChosen, inForce } = this.data;
    this.chooseBtn.data = { text, isShow: isChosen };
    this.costIT.setPrice(cost, true);
    this.costIT.isBold(true);
    this.markImg.visible = inForce !== undefined;
    if (inForce) {
      // The mark goes out by itself when the time is up, without waiting for new data.
      this.after(inForce.left(), () => {
        this.markImg.visible = false;
      });
    }
  }
}
