/*
 * Draws one fund card with its picture, description, underlined preview link and buy button. The
 * tap handler is set once in the constructor and reads the data when tapped, so it opens the
 * preview of whichever card the cell then holds.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { OfferAction } from '@/game/module/offer/shared/OfferButton';

export interface FundCard {
  bgImg: string;
  /** The text that describes it. */
  desc: number;
  action: OfferAction;
  preview(): void;
}

/** A fund that is for sale. */
export class GrowupActItem extends skinned(BaseCell<FundCard>, 'GrowupActItemSkin') {
  constructor() {
    super();
    this.tap(this.lookGp, () => this.data.preview());
  }

  protected override dataChanged(): void {
    const { bgImg, desc, action } = this.data;
    this.bgImg.source = bgImg;
    this.descLb.textFlow = trRich(desc);
    this.lookLb.textFlow = new Rich(`<u>${trRich(1227)}</u>`);
    this.buyBtn.show(action);
  }
}
