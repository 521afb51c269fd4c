/*
 * Shows the chosen recipe's wine and cost, and brews it on request. Tapping either picture opens
 * the formula picker with the present id, and the picker writes its choice back to wineid and
 * calls refresh.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { step } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ProductConfig } from '../ProductConfig';
import { ProductScreen } from '../ProductScreen';
import { brew } from './wines';

/** The winery of the cave: a formula, its materials, and one wine at each tap. */
export class WineMainView extends skinned(ProductScreen, 'WineMainSkin') {
  /**
   * An id in the wine table, undefined until the picker sets it. Whoever changes it must call
   * refresh afterwards.
   */
  wineid: number | undefined;

  override refresh(): void {
    const recipe = ProductConfig.wine.get(this.wineid);
    const wine = ItemConfig.getItemData(toPair(recipe?.item).k);
    this.addimg.visible = this.hintLb.visible = !recipe;
    this.rimg.visible = recipe !== undefined;
    this.rimg.source = wine?.icon ?? '';
    this.rname.text = wine?.name ?? '';
    this.descLb.textFlow = formatTextFlow(wine?.desc);
    this.materials.show(step({ cost: recipe?.req }).cost);
    this.allowance.refresh();
    this.makeBtn.setUsable(recipe !== undefined);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const slot of [this.addimg, this.rimg]) {
      this.tap(slot, () => App.ViewManager.open(ViewConst.WineFormulaSelectView, this.wineid));
    }
    this.tap(this.makeBtn, () => {
      // The recipe is looked up again at the tap, so the brew follows the present wineid. The
      // check matters because brew takes its argument apart and would throw on undefined.
      const recipe = ProductConfig.wine.get(this.wineid);
      if (recipe) brew(recipe);
    });
  }
}
