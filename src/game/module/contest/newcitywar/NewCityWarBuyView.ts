/*
 * Fills the count dialog for one kind of supply, chosen by `data`, and sends the purchase. The
 * limits, the price and the texts come from the model's supply, which is looked up anew on each
 * use. A click checks payment first, then whether anything can be bought, and only then sends the
 * request and closes.
 */
import type { IconTextOptions } from '@/common/display/costs';
import { CountDialog, type Offer } from '@/common/popup/count/CountDialog';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { NcwItemType, SHORT_OF } from './NewCityWarConst';
import { warModel } from './warModel';

const BUY = 3182;
const SOME_LEFT = 10708;
const NONE_LEFT = 10711;
const ENOUGH = 10888;
const SHORT = 10889;
const FULL = 13942;
const SOLD_OUT = 13943;

/** Buys food or battle keys. */
export class NewCityWarBuyView extends CountDialog<NcwItemType> {
  get #supply() {
    return warModel().supplyOf(this.data);
  }

  protected override updateView(): void {
    const { src, n, ms, purchasesLeft, limit } = this.#supply;
    this.commDlg.title = this.nameLb.text = n;
    this.itemIcon.data = { iconStr: src };
    this.descLb.textFlow = new Rich(ms);
    this.showLine(this.tipsLb, trRich(purchasesLeft > 0 ? SOME_LEFT : NONE_LEFT, purchasesLeft, limit));
    this.buyBtn.label = tr(BUY);
  }

  protected override offer(): Offer {
    const { capacity, held, purchasesLeft, price } = this.#supply;
    // Both the free room and the purchases left bound the count: capacity 10 with 8 held and 5
    // purchases left gives 2.
    return { most: Math.min(capacity - held, purchasesLeft), price: [price] };
  }

  protected override priceLook([isEnough]: readonly boolean[]): IconTextOptions {
    return { i18nList: isEnough ? ENOUGH : SHORT };
  }

  protected override clickBuyBtn(): void {
    const { capacity, held, n } = this.#supply;
    // `every` stops at the first price that can't be paid, so at most one shortage is handled per
    // click.
    if (!this.total().every((price) => canPay(price, says(SHORT_OF)))) return;
    if (this.canUseNum <= 0) {
      // When the store is full and the purchases are used up too, the full store is what gets
      // reported.
      if (held >= capacity) toast(FULL, n);
      else toast(SOLD_OUT);
      return;
    }
    const isFood = this.data === NcwItemType.grass;
    void this.applyFunc(isFood ? ProtoType.MINE_BUY_FOOD_REQ : ProtoType.MINE_BUY_KEY_REQ, this.useNum);
    // Closes without waiting for the server's answer.
    this.closeSelf();
  }
}
