/*
 * Shows the offer that the chapter's record names by `g`, with its former price, its present price
 * and the goods. The offer can be seen before the chapter is passed, but bought only afterwards,
 * and once `bg` is set the sold mark replaces price and button. Both the refresh and the tap look
 * the offer up from the record anew.
 */
import { addIconText } from '@/common/display/costs';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { MiracleChapterView } from './MiracleChapterView';
import { MiracleConfig } from './MiracleConfig';

/** The one offer of the merchant who came to a chapter. */
export class MiracleMerchantView extends skinned(MiracleChapterView, 'MiracleMerchantViewSkin') {
  override refresh(): void {
    const { g, bg = false } = this.record;
    const trader = MiracleConfig.trader.get(g);
    // A record without a known offer leaves nothing to draw, so the view closes before any price
    // is read.
    if (!trader) {
      this.closeSelf();
      return;
    }
    addIconText(this.formerGp, toPairList(trader.price), 0, { size: 22, textColor: Palette.note });
    addIconText(this.priceGp, toPairList(trader.price2), 0, { size: 26, textColor: Palette.red });
    this.rewardRow.show(strToCommIconRenderData(trader.gift));
    setShown(this.costGp, !bg);
    setShown(this.buyBtn, !bg);
    setShown(this.soldImg, Boolean(bg));
    this.buyBtn.setUsable(this.isPassed);
    // The effect is set on each refresh, also to false, so that it ends once the offer is sold or
    // the items no longer suffice.
    MCUtils.getInstance().setBtnEffect(
      this.buyBtn,
      buttonEff,
      !bg && this.isPassed && ItemUtils.isAllItemsEnough(trader.price2),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () => {
      const trader = MiracleConfig.trader.get(this.record.g);
      if (trader) void this.pay(trader.price2, ProtoType.MIRACLE_BUY_REQ);
    });
  }
}
