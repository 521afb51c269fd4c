/*
 * Offers the recipes of both types in two lists and keeps a provisional choice in wineid. A tap on
 * a recipe changes the choice and redraws the marks and materials here. The winery learns of it
 * only when cbtn is tapped.
 */
import { step } from '@/common/growth/step';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ProductConfig } from '../ProductConfig';
import { WineType } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import type { WineFormula } from './WineFormulaComp';
import { WineMainView } from './WineMainView';

/** Picks the winery's formula, and shows what its wine takes. */
export class WineFormulaSelectView extends skinned(ProductScreen, 'WineFormulaSelectSkin') {
  wineid = 1;

  /**
   * The winery passes undefined while it has no formula, and the default then starts the choice at
   * id 1.
   */
  override open(wineid = 1): void {
    super.open(wineid);
    this.wineid = wineid;
  }

  override refresh(): void {
    const formulas = (type: number) =>
      ProductConfig.getWineListByType(type).map(
        (recipe): WineFormula => ({ recipe, isSelected: recipe.id === this.wineid }),
      );
    setList(this.nr, formulas(WineType.normal));
    setList(this.ex, formulas(WineType.super));
    const chosen = ProductConfig.wine.get(this.wineid);
    this.materials.show(step({ cost: chosen?.req }).cost);
  }

  selectWineFomula(wineid: number): void {
    this.wineid = wineid;
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const list of [this.nr, this.ex]) {
      this.listen(list, 'itemtap', ({ item }: ItemTap<WineFormula>) => this.selectWineFomula(item.recipe.id));
    }
    // The id is handed over before the view closes, and the winery must be refreshed by hand
    // because setting its field redraws nothing. If the winery is not open, the choice is dropped.
    this.tap(this.cbtn, () => {
      const winery = App.ViewManager.getOpenView(ViewConst.WineMainView);
      if (winery instanceof WineMainView) {
        winery.wineid = this.wineid;
        winery.refresh();
      }
      this.closeSelf();
    });
  }
}
