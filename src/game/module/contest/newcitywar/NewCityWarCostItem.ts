import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import type { NcwItemType } from './NewCityWarConst';
import { warModel } from './warModel';

const SOLD_OUT = 13943;

/** How much food or how many keys the player holds, with a button to buy more. */
export class NewCityWarCostItem extends skinned(BaseCell<NcwItemType>, 'CitywarCostItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.bar.fullImg = 'kfzk_bar_lv_png';
    this.tap(this.addBtn, () => {
      if (warModel().supplyOf(this.data).purchasesLeft <= 0) toast(SOLD_OUT);
      else App.ViewManager.open(ViewConst.NewCityWarBuyView, this.data);
    });
  }

  protected override dataChanged(): void {
    const { src, n, held, capacity } = warModel().supplyOf(this.data);
    this.iconImg.source = src;
    this.nameLb.text = n;
    this.bar.maximum = capacity;
    this.bar.value = held;
    // The bar ends at its maximum; its words tell also of what is held beyond that.
    this.bar.labelDisplay.text = `${held}/${capacity}`;
  }
}
