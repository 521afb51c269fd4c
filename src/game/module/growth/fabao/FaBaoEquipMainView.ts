/*
 * Hosts FaBaoEquipView inside its content group, and supplies the head and bottom bars around it.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { JADES } from './FaBaoConst';
import { FaBaoEquipView } from './FaBaoEquipView';
import type { FaBaoModel } from './FaBaoModel';

/** The frame around the fight positions. */
export class FaBaoEquipMainView extends skinned(BaseView<FaBaoModel>, 'FaBaoEquipMainViewSkin') {
  override open(): void {
    super.open();
    // Registration has to come before the open call below, which passes only an id: the class and
    // the parent container are known from here.
    App.ViewManager.registerSub(
      ViewConst.FaBaoEquipMain,
      ViewConst.FaBaoEquip,
      FaBaoEquipView,
      this.contentGp,
    );
    App.ViewManager.open(ViewConst.FaBaoEquip);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds(JADES);
    this.fullDlg.addHomeBottomIds(ViewConst.FaBaoEquipMain);
  }
}
