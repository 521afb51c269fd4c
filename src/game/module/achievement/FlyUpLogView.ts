/*
 * Fills the popup when it opens: a title, the rows that the achievement model gives at that
 * moment, and arrows for the scroller around the list. Nothing here asks the server.
 */
import { addArrows } from '../../../common/popup/addArrows';
import { skinned } from '../../../engine/ui/Component';
import { tr } from '../../../framework/tr';
import { BaseView } from '../../../framework/view/BaseView';
import type { AchievementModel } from './AchievementModel';

const TITLE = 311;

/** What the player has reached so far. */
export class FlyUpLogView extends skinned(BaseView<AchievementModel>, 'FlyUpLogViewSkin') {
  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    this.itemList.items = this.model.getFlyUpLogList();
    addArrows(this, this.itemScr, this.itemList);
  }
}
