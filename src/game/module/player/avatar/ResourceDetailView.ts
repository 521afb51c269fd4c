/*
 * Lists the resource items of the configuration beside the role's combat power. The fixed texts
 * are set when the children are created; the power and the list are read anew at each opening.
 */
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const TITLE = 9127;
const POWER = 10398;
const EXPLANATION = 10416;

/** The resources that the role has, and where they come from. */
export class ResourceDetailView extends skinned(BaseView, 'ResourceDetailSkin') {
  override open(): void {
    super.open();
    const { avatarInfo } = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    this.powerLb.text = String(avatarInfo.s ?? 0);
    // Rows whose `display` is missing drop out, since `Number(undefined)` is NaN. Filtering gives
    // a new array, so sorting leaves the source's order alone.
    this.list.items = ItemConfig.getItemDatasByType(DataIdKind.RES)
      .filter(({ display }) => Number(display) === 0)
      .sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.titleLb.textFlow = trRich(POWER);
    this.descLb.textFlow = trRich(EXPLANATION);
  }
}
