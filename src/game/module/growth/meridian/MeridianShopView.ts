/*
 * Each refresh turns the configured gift bags into rows for the shop, and a row's buy callback
 * asks the player before it sends the purchase.
 */
import { confirm } from '@/common/confirm';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { QijingbamaiConfig } from './QijingbamaiConfig';
import type { QijingbamaiModel } from './QijingbamaiModel';

const TEXTS = { buy: 3182, name: 10752, question: 10753 };

/** Sells the gift bags of the meridians one after another. */
export class MeridianShopView extends skinned(BaseView<QijingbamaiModel>, 'MeridiansShopSkin') {
  override refresh(): void {
    const packs = QijingbamaiConfig.giftBags.map(({ oldCost, newCost, items }, index) => ({
      items,
      name: TEXTS.name,
      oldPrice: oldCost,
      price: newCost,
      label: TEXTS.buy,
      // The request counts bags from 1, so the bag at index 0 sends 1.
      buy: () => void this.#buy(index + 1, newCost),
    }));
    // Only the number of purchases is handed over, not which bags they were.
    this.shop.show(packs, this.model.MeridianBuyIds.length);
  }

  async #buy(number: number, cost: ItemPair): Promise<void> {
    const agrees = await confirm({ contStr: trRich(TEXTS.question, cost.v, trRich(TEXTS.name)) });
    // A refusal stops at the first operand, so payment is checked only after a yes.
    if (agrees && canPay(cost, says())) this.applyFunc(ProtoType.MERIDIANS_BUY_REQ, number);
  }
}
