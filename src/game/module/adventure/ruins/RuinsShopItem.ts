/*
 * Draws one ware of either shop: item, price and whether it is sold out. The state of the ware
 * picks the skin state as well as the branch that reads its row. The cell sends no request of its
 * own; a tap goes to the callback that the shop view has put into the ware.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { getDifI18 } from '@/framework/helpers/limitText';
import { type Numeric, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RuinsDiscountRow, RuinsExchangeRow } from './RuinsConfig';

const DISCOUNT = 10347;
const FORMER_COLOUR = 0x38332c;

/** A row of the exchange shop ("type1") or of a discount shop ("type2"). */
export type RuinsWare = { isSellOut: boolean; callback(): void } & (
  | { state: 'type1'; conf: RuinsExchangeRow; cur: number }
  | { state: 'type2'; conf: RuinsDiscountRow }
);

/** Something that the ruins sell. */
export class RuinsShopItem extends skinned(BaseCell<RuinsWare>, 'RuinsShopItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Bound once, but the ware is looked up at the tap, so a cell that is given other data buys
    // what it shows now.
    this.tap(this.buyBtn, () => this.data.callback());
  }

  protected override dataChanged(): void {
    const ware = this.data;
    this.currentState = ware.state;
    if (ware.state === 'type1') {
      const { reward, value, type, num } = ware.conf;
      this.#showItem(reward, value);
      // With a limit of 5 and 3 bought, this passes 2 left of 5.
      this.limitLb.textFlow = getDifI18(Number(type), Number(num) - ware.cur, Number(num));
    } else {
      const { id, num, discount, original } = ware.conf;
      const former = toPair(original);
      this.#showItem(id, num);
      this.discountLb.textFlow = trRich(DISCOUNT, discount);
      this.icontext.initItem(former.k, String(former.v));
      this.icontext.color(FORMER_COLOUR);
    }
    this.buyBtn.setCost(ware.conf.dedicate);
    this.buyBtn.visible = !ware.isSellOut;
    this.sellOutImg.visible = ware.isSellOut;
  }

  #showItem(id: Numeric, count: Numeric): void {
    this.item.update({ i: Number(id), c: Number(count) });
    this.nameLb.text = ItemConfig.getItemName(id);
  }
}
