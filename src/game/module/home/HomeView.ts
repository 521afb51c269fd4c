/*
 * Shows the player's name and body picture, both read from the model of the Avatar controller when
 * the view opens and on each later updateByModel.
 */
import { skinned } from '../../../engine/ui/Component';
import { App } from '../../../framework/App';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { BaseView } from '../../../framework/view/BaseView';

/** The player at home. */
export class HomeView extends skinned(BaseView, 'HomeViewSkin') {
  static override readonly hears = [ControllerConst.Avatar];

  override open(): void {
    super.open();
    this.updateByModel();
  }

  override updateByModel(): void {
    const avatar = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    // A missing name leaves the label empty.
    this.nameLb.text = avatar.avatarInfo.n ?? '';
    this.bodyImg.source = avatar.getLoadBodyRes()[0];
  }
}
