/*
 * Lists the contents of one pack, given as its reward string when the view is opened, and closes
 * on the ok button.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const TITLE = 13425;

/** What is in a pack. */
export class AnniversaryGiftShowView extends skinned(BaseView, 'AnniversaryGiftShowViewSkin') {
  override open(reward: string): void {
    super.open(reward);
    this.dlg.title = tr(TITLE);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
