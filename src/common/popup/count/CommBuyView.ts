/*
 * Lets the player choose how many pieces of an item to buy with one currency, and hands the count
 * to the opener. The base dialog asks for the texts and the offer on each refresh and keeps the
 * chosen count. Pressing the buy button checks limit, price and bag space in that order before the
 * dialog closes and the callback runs.
 */
import { Palette } from '@/engine/Palette';
import type { Rich, Words } from '@/engine/text/Rich';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { ItemConfig } from '../../config/ItemConfig';
import type { IconTextOptions } from '../../display/costs';
import { setShown } from '../../display/setShown';
import { ItemUtils } from '../../ItemUtils';
import { CountDialog, type Offer } from './CountDialog';

const TITLE = 851;
const DESCRIPTION = 852;
const CANCEL = 853;
const SUBMIT = 854;
const SHORT_OF = 855;
const NOTHING_LEFT = 856;
const MOST = 867;
const TYPING = 868;
const BAG_FULL = 1697;

const ENOUGH = Palette.text;
const SHORT = 0xc8250b;

export interface BuyData {
  buyId: number;
  /** The currency, and what one piece costs in it. */
  costId: number;
  costPriceOne: number;
  /** The count shown first. */
  useNum?: number;
  /** The most that may be bought; as many as the player can pay where it is missing or 0. */
  canUseNum?: number;
  /** Doesn't tell the most that may be bought. */
  isHideRemain?: boolean;
  title?: string;
  desc?: Words;
  sumbitCB?: (count: number) => void;
}

/** Buys a count of one item for a currency. */
export class CommBuyView extends CountDialog<BuyData> {
  protected override updateView(): void {
    const { buyId, isHideRemain, title = tr(TITLE), desc = trRich(DESCRIPTION) } = this.data;
    this.showItem({ i: buyId, c: 1 });
    // Has to follow showItem, which puts the item's own name and description into the same two
    // places.
    this.commDlg.title = title;
    this.descLb.textFlow = desc;
    // An empty text makes showLine hide the label.
    this.showLine(this.tipsLb, isHideRemain ? '' : trRich(MOST, this.#most()));
    this.showLine(this.tipsLb2, trRich(TYPING));
    this.buyBtn.label = tr(SUBMIT);
    this.cancelBtn.label = tr(CANCEL);
    // The base hides this button before each update, so it must be shown again here.
    setShown(this.cancelBtn, true);
  }

  protected override offer(): Offer {
    const { useNum, costId, costPriceOne } = this.data;
    // Without a first count the base starts at 1.
    return { most: this.#most(), start: useNum, price: [{ k: costId, v: costPriceOne }] };
  }

  protected override clickBuyBtn(): void {
    const { data, useNum } = this;
    const refusal = this.#refusal();
    if (refusal) {
      services.toast(refusal);
      return;
    }
    // The count was read above, before closing, and the callback runs after it.
    this.closeSelf();
    data.sumbitCB?.(useNum);
  }

  protected override priceLook(isEnough: readonly boolean[]): IconTextOptions {
    // One colour for each total, in the same order; it replaces the base's text colour.
    return { textColor: isEnough.map((enough) => (enough ? ENOUGH : SHORT)) };
  }

  #most(): number {
    const { canUseNum, costId, costPriceOne } = this.data;
    // With 250 held and a price of 100 this gives 2. A limit from the opener isn't lowered to what
    // the player can pay; the refusal deals with that.
    return canUseNum || Math.floor(ItemUtils.getItemCount(costId) / costPriceOne);
  }

  #refusal(): Rich | undefined {
    const { buyId, costId } = this.data;
    if (this.canUseNum <= 0) return trRich(NOTHING_LEFT);
    // Compares the price of the whole count: 3 pieces at 100 need 300, so 250 held are refused
    // with the currency's name.
    if (!this.total().every((pair) => ItemUtils.isItemEnough(pair))) {
      return trRich(SHORT_OF, ItemConfig.getItemName(costId));
    }
    return ItemUtils.getIsHasSpace([{ k: buyId, v: this.useNum }]) ? undefined : trRich(BAG_FULL);
  }
}
