import type { Words } from '@/engine/text/Rich';
import { costToPairs, type ItemHolder, type ItemPair, type ItemVo } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import type { IconTextOptions } from '../../display/costs';
import { canPay, helps, SHORT_OF_ITEM, says } from '../../shortage';
import { CountDialog, type Offer } from './CountDialog';

const BUY = 3182;
const ENOUGH = 10888;
const SHORT = 10889;

/** What a shop sells and what happens then. */
export interface ShopBuyData {
  itemvo: ItemVo | Required<ItemHolder>;
  /** How many can still be had. */
  canUseNum: number;
  /** The price of one. */
  cost?: ItemPair | readonly ItemPair[];
  /** Stands in place of the price: the purchase costs nothing. */
  freeStr?: Words;
  /** Stock and limits. */
  tipStr?: Words;
  tipStr2?: Words;
  btnStr?: string;
  okHandler?: (count: number) => void;
  /** False keeps the dialog open; it has said why. */
  checkHandler?: (count: number) => boolean;
  /** Refuses what the player can't pay, and names what he lacks. */
  checkCost?: boolean;
  /** Opens the store that sells it too, or its details. */
  isShowBuy?: boolean;
  /** Names it in the colour of its quality. */
  isColor?: boolean;
}

/** The buy dialog of shops and exchanges. What buying does is the opener's. */
export class CommonShopBuyView extends CountDialog<ShopBuyData> {
  protected override updateView(): void {
    const { itemvo, freeStr, tipStr, tipStr2, btnStr = tr(BUY) } = this.data;
    this.showItem('item' in itemvo ? itemvo.item : itemvo);
    this.showLine(this.tipsLb, tipStr);
    this.showLine(this.tipsLb2, tipStr2);
    this.showLine(this.freeLb, freeStr);
    this.buyBtn.label = btnStr;
  }

  protected override offer(): Offer {
    const { canUseNum, freeStr, cost } = this.data;
    return { most: canUseNum, price: freeStr ? [] : costToPairs(cost) };
  }

  protected override clickBuyBtn(): void {
    const { checkHandler, checkCost, isShowBuy, isColor, okHandler } = this.data;
    const { useNum } = this;
    if (checkHandler && !checkHandler(useNum)) return;
    const shortage = isShowBuy ? helps : says;
    if (checkCost && !canPay(this.total(), shortage(SHORT_OF_ITEM, isColor))) return;
    this.closeSelf();
    okHandler?.(useNum);
  }

  protected override priceLook(isEnough: readonly boolean[]): IconTextOptions {
    return { i18nList: isEnough.map((enough) => (enough ? ENOUGH : SHORT)) };
  }
}
