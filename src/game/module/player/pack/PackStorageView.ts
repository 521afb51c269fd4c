/*
 * Fills the common count dialog for buying grids. The price of one grid comes from the row of the
 * bag's level, and the offer limits the count by what the player can pay and by the grids still
 * for sale. The dialog's `useNum` then goes to the server, which gets the count but no price.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { CountDialog, type Offer } from '@/common/popup/count/CountDialog';
import { canPay, helps } from '@/common/shortage';
import { joinRich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';

const USE = 3128;
const PRICE = 3130;
const FOR_SALE = 3131;
const HELD = 3132;
const SHORT_OF = 6075;

/** Buys more grids for the bag. */
export class PackStorageView extends CountDialog<object> {
  protected override updateView(): void {
    const { k, v } = this.#price;
    const name = ItemConfig.getItemName(k);
    this.showItem({ i: k, c: ItemUtils.getItemCount(k) });
    // The row is missing until the bag is loaded; the title is empty then.
    this.commDlg.title = this.#bag.level?.show ?? '';
    this.descLb.textFlow = trRich(PRICE, name, v);
    const held = trRich(HELD, name, ItemUtils.getItemCount(k));
    this.showLine(this.tipsLb, joinRich([trRich(FOR_SALE, this.#bag.gridsForSale), held]));
    this.buyBtn.label = tr(USE);
  }

  protected override updateCost(): void {
    super.updateCost();
    this.showChosen();
  }

  protected override offer(): Offer {
    const price = this.#price;
    // Of a bag that isn't loaded no price is known.
    const affordable = Math.floor(ItemUtils.getItemCount(price.k) / price.v) || 0;
    // With 100 of the currency, a price of 30 and 2 grids for sale, 3 could be paid for but 2 is
    // the most.
    return { most: Math.min(affordable, this.#bag.gridsForSale), price: [price] };
  }

  protected override clickBuyBtn(): void {
    // Checks the price of one grid; the chosen count is already bounded by the offer.
    if (canPay(this.#price, helps(SHORT_OF)))
      void this.applyFunc(ProtoType.ITEM_BACKPACK_CAPUP_REQ, this.useNum);
  }

  get #bag() {
    return App.ControllerManager.getControllerModel(ControllerConst.Pack);
  }

  /** What one grid costs at this size of the bag. */
  get #price(): ItemPair {
    return toPair(this.#bag.level?.cost);
  }
}
