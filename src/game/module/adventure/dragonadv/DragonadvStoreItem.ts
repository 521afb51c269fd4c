/*
 * Draws one row of the adventure's store and opens the buying dialog for it. Each time it needs
 * the goods it passes the config row through the store object in the Dragonadv model, so a redraw
 * works with the purchases known by then. A redraw ends in one of four states: owned, learned,
 * sold out or for sale.
 */
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { StoreType } from '@/common/config/StoreType';
import { ItemUtils } from '@/common/ItemUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { AdventureGoods } from './DragonadvConfig';

/** What a player needs only once. */
const OWNED_ONCE: readonly number[] = [EffectType.GONG, EffectType.DANYAO, EffectType.ADEVICE];

const asSoldNow = (row: AdventureGoods) =>
  App.ControllerManager.getControllerModel(ControllerConst.Dragonadv).dadvShopVo.goodsOf(row);

/** Goods of the adventure's store. A mark takes the place of the button where they can't be bought. */
export class DragonadvStoreItem extends skinned(BaseCell<AdventureGoods>, 'DragonadvStoreItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // The row is taken at the tap, so the dialog keeps to the goods it was opened for even if this
    // cell gets other data. It is handed a function rather than a result, so it can ask for the
    // present state again.
    this.tap(this.buyBtn, () => {
      const row = this.data;
      App.ViewManager.open(ViewConst.ShopBuy, () => asSoldNow(row), StoreType.DRAGON_STORE);
    });
  }

  protected override dataChanged(): void {
    const { itemId, numm, iconId, price, n, storage } = asSoldNow(this.data);
    this.nameLb.text = ItemConfig.getItemName(itemId);
    this.item.data = { item: { i: itemId, c: numm } };
    this.priceText.initItem(iconId, new Rich(`<font color="0x833f03">${price}</font>`));
    const isOwned =
      OWNED_ONCE.includes(Number(ItemConfig.getItemData(itemId)?.effecttype)) &&
      ItemUtils.getItemCount(itemId) > 0;
    // Asked only where the item isn't owned already, so that the two marks can't lie on top of
    // each other.
    const isLearned =
      !isOwned && App.ControllerManager.getControllerModel(ControllerConst.Shop).isLearnById(itemId);
    this.hasImg.visible = isOwned;
    this.learnImg.visible = isLearned;
    // With a storage of 5, a count of 4 still shows the button, and a count of 5 shows the
    // sold-out mark instead.
    this.sellImg.visible = !isOwned && !isLearned && n >= storage;
    this.buyBtn.visible = !isOwned && !isLearned && n < storage;
  }
}
