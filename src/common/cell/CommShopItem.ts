import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ItemConfig } from '../config/ItemConfig';
import { GameUtils } from '../GameUtils';
import { ItemUtils } from '../ItemUtils';
import type { IconTextData } from '../label/IconText';

const EXCHANGE = 405;
const COUNT = 11166;

export interface CommShopData {
  /** For rows with a title. */
  title?: Words;
  /** The item received. */
  exchange: ItemVo;
  /** What it costs. */
  needItem?: readonly ItemVo[];
  /** The texts of a cost that the player holds and of one that is short, where they differ. */
  costTexts?: readonly [enough: number, short: number] | undefined;
  /** False where a tap doesn't ask for room in the bag. */
  checksBag?: boolean | undefined;
  /** A line under the row, such as how often it can still be had. */
  txt?: Words;
  isSellOut?: boolean;
  btnLb?: string;
  glows?: boolean | undefined;
  /** A number for the button of such a row, where there is no cost. */
  num?: Numeric;
  /** What the button does once the bag has room. */
  callback?: () => void;
  /** The same, told which row it is; without `callback` only. */
  callback2?: (data: CommShopData) => void;
}

/** A row of an event's shop. What a tap says to who can't pay is for the event. */
export class CommShopItem extends skinned(BaseCell<CommShopData>, 'KhactivityStoreItemSkin') {
  constructor() {
    super();
    this.tap(this.exchangeBtn, () => this.#exchange());
  }

  protected override dataChanged(): void {
    const { exchange, txt, isSellOut = false, glows = false } = this.data;
    this.itemIcon.update(exchange);
    this.descLb.textFlow = txt;
    this.sellOutImg.visible = isSellOut;
    this.exchangeBtn.visible = !isSellOut;
    MCUtils.getInstance().setLight(this.exchangeBtn, glows && !isSellOut);
    this.showPrice(this.data);
  }

  protected showPrice({ exchange, needItem = [], costTexts, btnLb }: CommShopData): void {
    const [enough, short] = costTexts ?? [COUNT, COUNT];
    this.goodsLb.text = ItemConfig.getItemName(exchange.i);
    this.costList.items = needItem.map(
      ({ i, c }): IconTextData => ({
        itemId: i,
        i18Id: ItemUtils.isItemEnough({ k: i, v: c }) ? enough : short,
        showNum: c,
      }),
    );
    this.exchangeBtn.label = btnLb || tr(EXCHANGE);
    this.exchangeBtn.costs = true;
  }

  #exchange(): void {
    const { data } = this;
    if (data.checksBag !== false && GameUtils.isFullBag([data.exchange])) return;
    if (data.callback) data.callback();
    else data.callback2?.(data);
  }
}
