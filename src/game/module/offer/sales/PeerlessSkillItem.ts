import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { OfferAction } from '@/game/module/offer/shared/OfferButton';

export interface BookOffer {
  bookId: number;
  action: OfferAction;
  stamp: string | undefined;
}

/** A book with its price, or with the stamp that says why it isn't sold to the player. */
export class PeerlessSkillItem extends skinned(BaseCell<BookOffer>, 'PeerlessSkillItemSkin') {
  protected override dataChanged(): void {
    const { bookId, action, stamp } = this.data;
    this.bookIcon.update({ i: bookId, c: 1 }, false);
    this.nameLb.text = ItemConfig.getItemName(bookId);
    this.buyBtn.show(stamp ? undefined : action);
    this.stampImg.source = stamp ?? '';
  }
}
