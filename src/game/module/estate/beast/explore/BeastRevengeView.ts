/*
 * Asks for the snatches on opening and lists them when they come. The answer to a revenge carries
 * a place instead, on which this view closes and the exploration turns to that area and point.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastActModel } from '../BeastActModel';
import { ExploreFace } from '../BeastConst';
import type { SnatchRecord } from './BeastRevengeItem';
import { BeastSJYView } from './BeastSJYView';
import type { PointPlace } from './Outing';

/** Who has snatched from the player. A revenge leads to where that one stands now. */
export class BeastRevengeView extends skinned(BaseView<BeastActModel>, 'BeastRevengeViewSkin') {
  override open(): void {
    super.open();
    void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_SNATCHRECORD_REQ);
  }

  override updateByModel(_model: BaseModel, id?: number, told?: PointPlace | SnatchRecord[]): void {
    // Answers of both kinds arrive here, and `eid` tells a place from a list of records.
    if (id === ProtoType.MACHINEPLAY_EXPLORE_REVENGE_RES && told && 'eid' in told) this.#goTo(told);
    if (id !== ProtoType.MACHINEPLAY_EXPLORE_SNATCHRECORD_RES || !Array.isArray(told)) return;
    this.list.items = told;
  }

  #goTo(target: PointPlace): void {
    const screens = App.ViewManager;
    this.closeSelf();
    if (!screens.isOpen(ViewConst.BeastSJYView))
      screens.open(ViewConst.BeastMainView, ViewConst.BeastSJYView);
    // Looked up after the opening above, and turned last, because the exploration's own `open`
    // sets it back to the areas and would undo an earlier turn.
    const exploration = screens.getOpenView(ViewConst.BeastSJYView);
    if (exploration instanceof BeastSJYView) exploration.culView(ExploreFace.points, target);
  }
}
