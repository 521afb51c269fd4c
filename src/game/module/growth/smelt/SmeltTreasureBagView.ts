/*
 * Lists what the model holds at the furnace and offers two buttons, one to sort it and one to take
 * it out.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { SmeltTreasureModel } from './SmeltTreasureModel';

/** What waits at the furnace to be taken into the bag. */
export class SmeltTreasureBagView extends skinned(BaseView<SmeltTreasureModel>, 'SmeltTreasureBagSkin') {
  override refresh(): void {
    this.itemList.items = this.model.getPackGridsShow();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Both buttons only send a request; the list is read anew from the model at the next refresh.
    this.tap(this.sortBtn, () => this.applyFunc(ProtoType.LIANBAO_SORT_REQ));
    this.tap(this.takeOutBtn, () => this.applyFunc(ProtoType.LIANBAO_COLLECT_REQ));
  }
}
