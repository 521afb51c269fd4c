import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ON_BADGE } from '@/framework/effects/EffectOptions';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { JADES } from './FaBaoConst';
import type { FaBaoModel } from './FaBaoModel';

/** The way into the magic treasures: all of them, and the entries to groups and fight positions. */
export class FaBaoPavilionView extends skinned(BaseView<FaBaoModel>, 'FaBaoPavilionViewSkin') {
  /** Of the bag's changes only those of materials tell what can be done with a treasure, and these are the model's own. */
  override updateByModel(model: BaseModel): void {
    if (model === this.model) super.updateByModel(model);
  }

  override refresh(): void {
    // The main screen lists the treasures too; their order must not change under the player's finger.
    if (!App.ViewManager.isOpen(ViewConst.FaBaoMain)) this.model.sortFaBaoList();
    this.list.items = [...this.model.getFabaoList()];
    App.MCUtils.setBtnEffect(this.groupBtn, lengBtnEff, this.model.isFaBaoGroupBtnReddot(), ON_BADGE);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_fabao');
    this.fullDlg.addHomeHeadIds(JADES);
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoGroup);
  }
}
