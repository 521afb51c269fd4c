import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastActModel } from '../BeastActModel';
import { ExploreFace } from '../BeastConst';
import { BeastSJYView } from './BeastSJYView';
import type { PointPlace } from './Outing';

/** Who has snatched from the player. A revenge leads to where that one stands now. */
export class BeastRevengeView extends skinned(BaseView<BeastActModel>, 'BeastRevengeViewSkin') {
  override open(): void {
    super.open();
    void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_SNATCHRECORD_REQ);
  }

  override updateByModel(_model: BaseModel, id?: number, ...told: unknown[]): void {
    const [first, second] = told;
    if (id === ProtoType.MACHINEPLAY_EXPLORE_REVENGE_RES)
      this.#goTo({ eid: Number(first), rid: Number(second) });
    if (id !== ProtoType.MACHINEPLAY_EXPLORE_SNATCHRECORD_RES || !Array.isArray(first)) return;
    this.list.items = first;
    this.emptyLab.visible = !first.length;
  }

  #goTo(target: PointPlace): void {
    const screens = App.ViewManager;
    this.closeSelf();
    if (!screens.isOpen(ViewConst.BeastSJYView))
      screens.open(ViewConst.BeastMainView, ViewConst.BeastSJYView);
    const exploration = screens.getOpenView(ViewConst.BeastSJYView);
    if (exploration instanceof BeastSJYView) exploration.culView(ExploreFace.points, target);
  }
}
