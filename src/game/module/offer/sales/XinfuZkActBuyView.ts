import type { IconTextOptions } from '@/common/display/costs';
import { PriceLine } from '@/common/label/PriceLine';
import type { Offer } from '@/common/popup/count/CountDialog';
import { CountDialog } from '@/common/popup/count/CountDialog';
import { canPay, says } from '@/common/shortage';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { withSpace } from '@/game/module/offer/shared/actions';
import { isUnchanged } from './discounts';
import type { NewServerSale } from './newServerSale';

const PLAIN = 3003;

export interface NewServerOffer {
  id: number;
  item: ItemPair;
  /** The list price, and the price. */
  pre: ItemPair;
  cur: ItemPair;
  /** How often it can still be bought. */
  left: number;
}

/** Asks how many of a new server's offer to buy, and shows what they would cost as a rule. */
export class XinfuZkActBuyView extends CountDialog<NewServerOffer> {
  readonly #listPrice = this.bodyGp.addChildAt(new PriceLine(), this.bodyGp.getChildIndex(this.costGp));

  protected override updateView(): void {
    const { item, left } = this.data;
    this.showItem({ i: item.k, c: item.v });
    this.showLine(this.tipsLb, trRich(6115, left));
    this.buyBtn.label = tr(3182);
  }

  protected override offer(): Offer {
    const { left, cur } = this.data;
    return { most: left, price: [cur] };
  }

  protected override priceLook(): IconTextOptions {
    return { i18nList: [PLAIN] };
  }

  protected override updateCost(): void {
    super.updateCost();
    const { k, v } = this.data.pre;
    this.#listPrice.show({ itemId: k, amount: trRich(PLAIN, v * this.useNum), isOld: true });
  }

  protected override clickBuyBtn(): void {
    const { useNum } = this;
    const { id, item, cur } = this.data;
    // Another offer may have taken its place while the player chose how many he wants.
    const now = (this.model as NewServerSale).texts.reward.find((one) => one.id === id);
    this.closeSelf();
    if (!isUnchanged([item, now?.item], [cur, now?.cur])) return;
    withSpace([item], () => {
      // Whether there is enough for more than one, the server says.
      if (canPay(cur, says(10388))) this.applyFunc(ProtoType.ACT_ESTABLISH_DISCOUNT_REQ, id, useNum, item.k);
    });
  }
}
