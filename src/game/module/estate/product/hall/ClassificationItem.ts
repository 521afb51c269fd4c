/*
 * Shows one recipe as an item whose count is how many runs its requirements allow. A tap requests
 * that recipe for the craft it belongs to and closes the choice.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RecipeRow } from '../ProductConfig';
import { DanFangConst, Furnace } from '../ProductConst';
import { timesAffordable } from '../production';

/** A learned recipe with how many of it can be made. A tap chooses it. */
export class ClassificationItem extends skinned(BaseCell<RecipeRow>, 'ClassificationItemSkin') {
  protected override dataChanged(): void {
    const { item, req } = this.data;
    this.item.data = {
      item: { i: item, c: timesAffordable(req) },
      showName: true,
      showNum: true,
      enable: true,
    };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => {
      // Read at the tap and not when the handler is set, so a cell that has since been given
      // another recipe requests the one it shows now.
      const { id, type } = this.data;
      // The type is made a number first because the comparison is strict. Whatever is not the
      // medicine stove takes the second request.
      applyFunc(Number(type) === Furnace.MEDICINESTOVE ? DanFangConst.ITEM_ID : DanFangConst.LQ_ITEM_ID, id);
      App.ViewManager.close(ViewConst.DanyaoChoice);
    });
  }
}
