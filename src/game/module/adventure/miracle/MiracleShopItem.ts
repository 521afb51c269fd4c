/*
 * Shows one good of the shop and opens the dialog that asks how many to take. A good is either
 * sold out, free or priced, and exactly one of the mark and the two buttons is visible for it. The
 * cell's `data` serves the drawing, while the dialog gets a function that reads the stock anew.
 */
import { isFree } from '@/common/activity/offers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { getDifI18T } from '@/framework/helpers/limitText';
import { toItemVo, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type MiracleGood, miracleGoods } from './miracleGoods';

const UNLIMITED = 14851;
const LIMITED = 14852;
const TAKE = 14853;
const EXCHANGE = 14854;
const ANY_COUNT = 14855;
const COUNT_LEFT = 14856;

/** How many can be had at once of a good without a limit, where its row says none either. */
const MOST = 999;

/** A good of the trial's shop. */
export class MiracleShopItem extends skinned(BaseCell<MiracleGood>, 'MiracleShopItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Both buttons lead to the same dialog, which tells free from priced by `dedicate`.
    for (const button of [this.exchangeBtn, this.buyBtn]) this.tap(button, () => this.#askCount());
  }

  protected override dataChanged(): void {
    const { reward, dedicate, num, type, left, isSoldOut } = this.data;
    const item = toItemVo(reward);
    const limit = Number(num);
    this.item.update(item);
    this.nameLb.text = ItemConfig.getItemName(item.i);
    // Longer numbers get smaller type: 999 is set in 20, 1000 in 18 and 10000 in 16.
    this.limitLb.size = limit > 9999 ? 16 : limit > 999 ? 18 : 20;
    this.limitLb.textFlow = getDifI18T(Number(type), left, limit, UNLIMITED, LIMITED);
    this.soldImg.visible = isSoldOut;
    this.buyBtn.visible = !isSoldOut && isFree(dedicate);
    this.exchangeBtn.visible = !isSoldOut && !isFree(dedicate);
    // The cost is set only where there is a price to show.
    if (this.exchangeBtn.visible) this.exchangeBtn.setCost(dedicate);
    const effects = MCUtils.getInstance();
    // Both effects are set each time, since a cell may be given another good and would otherwise
    // keep the effect of the last one.
    effects.setBtnEffect(this.buyBtn, buttonEff, this.buyBtn.visible);
    effects.setBtnEffect(
      this.exchangeBtn,
      buttonEff,
      this.exchangeBtn.visible && ItemUtils.isAllItemsEnough(dedicate),
    );
  }

  #askCount(): void {
    const { id, reward, dedicate, num, exchangeFunc } = this.data;
    App.ViewManager.open(ViewConst.CommShopBuyView, () => {
      // The stock is looked up by id when the function runs, as an exchange may have lowered it
      // since the cell was drawn. A good that is no longer listed counts as having 0 left.
      const left = miracleGoods().find((good) => good.id === id)?.left ?? 0;
      // An infinite `left` means no limit. The count then goes up to `num`, or to `MOST` where
      // `num` is 0 or no number.
      const isLimited = Number.isFinite(left);
      return {
        itemvo: toItemVo(reward),
        canUseNum: isLimited ? left : Number(num) || MOST,
        tipStr: isLimited ? trRich(COUNT_LEFT, left) : trRich(ANY_COUNT),
        okHandler: (count: number) => exchangeFunc(count),
        btnStr: tr(isFree(dedicate) ? TAKE : EXCHANGE),
        ...(!isFree(dedicate) && { cost: toPairList(dedicate), checkCost: true, isShowBuy: true }),
      };
    });
  }
}
