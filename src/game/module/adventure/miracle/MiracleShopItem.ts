import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { CollectType } from '@/framework/helpers/CollectType';
import { getDifI18T } from '@/framework/helpers/limitText';
import { toItemVo, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ExchangeEntry } from '@/game/module/player/shop/NewShopConfig';
import { isFree, isSoldOut } from './miracleGoods';

const UNLIMITED = 14851;
const LIMITED = 14852;
const TAKE = 14853;
const EXCHANGE = 14854;
const ANY_COUNT = 14855;
const COUNT_LEFT = 14856;

/** A good of the trial's shop. */
export class MiracleShopItem extends skinned(BaseCell<ExchangeEntry>, 'MiracleShopItemSkin') {
  get #left(): number {
    return Math.max(0, Number(this.data.num) - this.data.hasExchange);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const button of [this.exchangeBtn, this.buyBtn]) this.tap(button, () => this.#askCount());
  }

  protected override dataChanged(): void {
    const good = this.data;
    const item = toItemVo(good.reward);
    const limit = Number(good.num);
    this.item.update(item);
    this.nameLb.text = ItemConfig.getItemName(item.i);
    this.limitLb.size = limit > 9999 ? 16 : limit > 999 ? 18 : 20;
    this.limitLb.textFlow = getDifI18T(Number(good.type), this.#left, limit, UNLIMITED, LIMITED);
    this.soldImg.visible = isSoldOut(good);
    this.buyBtn.visible = !isSoldOut(good) && isFree(good);
    this.exchangeBtn.visible = !isSoldOut(good) && !isFree(good);
    if (this.exchangeBtn.visible) this.exchangeBtn.setCost(good.dedicate);
    const effects = MCUtils.getInstance();
    effects.setBtnEffect(this.buyBtn, buttonEff, this.buyBtn.visible);
    effects.setBtnEffect(
      this.exchangeBtn,
      buttonEff,
      this.exchangeBtn.visible && ItemUtils.isAllItemsEnough(good.dedicate),
    );
  }

  #askCount(): void {
    const good = this.data;
    const isUnlimited = Number(good.type) === CollectType.Never;
    App.ViewManager.open(ViewConst.CommShopBuyView, {
      itemvo: toItemVo(good.reward),
      canUseNum: isUnlimited ? Number(good.num) : this.#left,
      tipStr: isUnlimited ? trRich(ANY_COUNT) : trRich(COUNT_LEFT, this.#left),
      okHandler: (count: number) => good.exchangeFunc(count),
      btnStr: tr(isFree(good) ? TAKE : EXCHANGE),
      ...(!isFree(good) && { cost: toPairList(good.dedicate), checkCost: true, isShowBuy: true }),
    });
  }
}
