/*
 * Shows the herding bag: each refresh sets the title and rebuilds the list from the model, padded
 * with empty cells to 45.
 */
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { MuLongModel } from './MuLongModel';

const TITLE = 10200;

/** What the herd has yielded. */
export class MuLongBagView extends skinned(BaseView<MuLongModel>, 'FishingBagSkin') {
  override refresh(): void {
    this.commDlg.title = tr(TITLE);
    this.list.items = this.model.getPackGridsShow();
  }
}
