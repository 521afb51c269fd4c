/*
 * Shows the treasure materials that the model lists, with an optional button that leads to the
 * main treasure screen.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { FaBaoModel } from './FaBaoModel';

/** The materials of magic treasures. */
export class FaBaoBagView extends skinned(BaseView<FaBaoModel>, 'FaBaoBagViewSkin') {
  override open(showsGoTo = false): void {
    super.open(showsGoTo);
    setShown(this.goBtn, showsGoTo);
  }

  override refresh(): void {
    this.list.items = this.model.getFaBaoMetailList();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Leads on to the main screen, and closes both the smelting screen and this one so that
    // neither stays open behind it.
    this.tap(this.goBtn, () => {
      App.ViewManager.open(ViewConst.FaBaoMain);
      App.ViewManager.close(ViewConst.SmeltTreasure);
      this.closeSelf();
    });
  }
}
