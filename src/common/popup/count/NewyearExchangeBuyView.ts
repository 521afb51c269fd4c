import { type ItemVo, itemVotoPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import type { IconTextOptions } from '../../display/costs';
import { GameUtils } from '../../GameUtils';
import { CountDialog, type Offer } from './CountDialog';

const BUY = 3182;
const LEFT = 12188;
const PRICE = 11166;

/** A row of an event's shop. */
export interface ExchangeBuyData {
  tid: number | string;
  getItem: ItemVo;
  /** What one costs: items, or points that are no item, as how many the player has and the price. */
  costItems?: readonly ItemVo[];
  costList?: readonly [held: number, price: number];
  /** How often the row may still be bought. */
  maxNum: number;
  buyCallBack?: (data: ExchangeBuyData, count: number) => void;
}

/** The buy dialog of event shops: it offers no more than the player can pay. */
export class NewyearExchangeBuyView extends CountDialog<ExchangeBuyData> {
  protected override updateView(): void {
    this.showItem(this.data.getItem);
    this.showLine(this.tipsLb, trRich(LEFT, this.data.maxNum));
    this.buyBtn.label = tr(BUY);
  }

  protected override offer(): Offer {
    const { costItems = [], costList, maxNum } = this.data;
    const price = costList ? [{ k: 0, v: costList[1] }] : itemVotoPair(costItems);
    return { most: Math.min(maxNum, this.affordable(price)), price };
  }

  protected override clickBuyBtn(): void {
    const { data, useNum } = this;
    if (GameUtils.isFullBag(data.getItem)) return;
    this.closeSelf();
    data.buyCallBack?.(data, useNum);
  }

  protected override priceLook(isEnough: readonly boolean[]): IconTextOptions {
    return { i18nList: isEnough.map(() => PRICE) };
  }

  protected override held(itemId: number): number {
    return this.data.costList?.[0] ?? super.held(itemId);
  }
}
