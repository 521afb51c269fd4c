/*
 * Lists the shop's goods and, above all the single prices, what the player holds of each currency
 * they ask for. Opening asks for the shop's data, and each refresh derives goods, currencies and
 * tip from scratch.
 */
import { isFree } from '@/common/activity/offers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { addIconText } from '@/common/display/costs';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { miracleGoods } from './miracleGoods';

const TIP = 14862;

/** The shop of the trial. */
export class MiracleShopView extends skinned(BaseView, 'MiracleShopViewSkin') {
  override open(): void {
    super.open();
    // The request goes through the Shop controller, because this shop's goods belong to the
    // general shop configuration.
    this.eachConnection(() => void this.applyControllerFunc(ControllerConst.Shop, ProtoType.SHOP_LOAD_REQ));
  }

  override refresh(): void {
    const goods = miracleGoods();
    const costs = goods.filter(({ dedicate }) => !isFree(dedicate)).map(({ dedicate }) => toPair(dedicate));
    // The set drops repeats and keeps the order of first appearance, so goods priced in items 5, 5
    // and 7 give two amounts, 5 before 7.
    const currencies = [...new Set(costs.map(({ k }) => k))];
    const [only] = currencies;
    this.list.items = goods;
    addIconText(
      this.heldGp,
      currencies.map((k) => ({ k, v: ItemUtils.getItemCount(k) })),
      0,
      { size: 24, textColor: Palette.text },
    );
    // The tip names a currency only if all priced goods share one.
    this.tipLb.textFlow = trRich(TIP, only && currencies.length === 1 ? ItemConfig.getItemName(only) : '');
  }
}
