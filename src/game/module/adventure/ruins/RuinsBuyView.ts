/*
 * Popup for choosing how many times to buy one row of the exchange shop. `offer` gives the base
 * dialog the highest count and the price of one purchase, `updateCost` colours the price for the
 * chosen count, and `clickBuyBtn` sends that count, held in `useNum`.
 */
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { IconText } from '@/common/label/IconText';
import { CountDialog, type Offer } from '@/common/popup/count/CountDialog';
import { Palette } from '@/engine/Palette';
import { CollectType } from '@/framework/helpers/CollectType';
import { formatTextFlow } from '@/framework/helpers/format';
import { getDifI18 } from '@/framework/helpers/limitText';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { RuinsExchangeRow } from './RuinsConfig';
import { RuinsUtil } from './RuinsUtil';

const TITLE = 3182;
const BUY = 1261;
const CANCEL = 216;
const HELD = 11669;
const AFFORDABLE = 0x2ba532;

/** Asks how often a row of the exchange shop is to be bought. */
export class RuinsBuyView extends CountDialog<RuinsExchangeRow> {
  protected override updateView(): void {
    const { id, reward, type, num } = this.data;
    const most = Number(num);
    this.showItem({ i: Number(reward), c: 0 });
    this.commDlg.title = tr(TITLE);
    this.buyBtn.label = tr(BUY);
    this.cancelBtn.label = tr(CANCEL);
    setShown(this.cancelBtn, true);
    const limit = getDifI18(Number(type), RuinsUtil.model.getShopBuyNum(id), most);
    this.showLine(
      this.tipsLb,
      formatTextFlow('{0}{1}　{2}', trRich(HELD), ItemUtils.getItemCount(reward), limit),
    );
  }

  /** A row without a limit offers its whole number each time. */
  protected override offer(): Offer {
    const { id, num, type, dedicate } = this.data;
    // With a number of 5 and 2 already bought, 3 more are offered; for `CollectType.Never` nothing
    // is taken off and it stays 5.
    const taken = Number(type) === CollectType.Never ? 0 : RuinsUtil.model.getShopBuyNum(id);
    return { most: Number(num) - taken, price: [toPair(dedicate)] };
  }

  protected override updateCost(): void {
    super.updateCost();
    this.showChosen();
    // One colour is picked for the whole total and given to each IconText; other children of the
    // group keep theirs.
    const colour = ItemUtils.isAllItemsEnough(this.total()) ? AFFORDABLE : Palette.red;
    for (const line of this.costGp.children) if (line instanceof IconText) line.color(colour);
  }

  protected override clickBuyBtn(): void {
    const { id, reward, value } = this.data;
    // Room is needed for all that the purchase brings: 3 purchases of a row with value 10 are
    // checked as 30 items. If the bag is full the popup stays open, so a smaller count can be
    // chosen.
    if (GameUtils.isFullBag([{ k: Number(reward), v: this.useNum * Number(value) }])) return;
    void this.applyFunc(ProtoType.RUINS_EXCHANGE_REQ, Number(id), this.useNum);
    this.closeSelf();
  }
}
