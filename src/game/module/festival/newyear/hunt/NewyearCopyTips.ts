/*
 * A popup that reports one fight: it looks the monster up by `tid` in the config map and shows its
 * title, picture and drops. An unknown `tid` leaves title, picture and text empty.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseView } from '@/framework/view/BaseView';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';

/** How the fight with a monster went, and what it dropped; that flies to the bag at the closing. */
export class NewyearCopyTips extends skinned(BaseView<NewyearEvent>, 'NewyearCopyTipsSkin') {
  override open(tid: Numeric, items: readonly ItemPair[]): void {
    super.open();
    const { own } = this.model;
    const { lv = '', image = '', describe1 = '', describe2 = '' } = NewyearConfig.map.get(tid) ?? {};
    this.commDlg.title = String(lv);
    this.monsterImg.source = image;
    this.descLb.textFlow = new Rich(own.isHave ? describe2 : describe1);
    // The shield reply in `NewyearMapView` raises this flag. Lowering it after the text is chosen
    // makes `describe2` stand for a single fight.
    own.isHave = false;
    this.rewardRow.show(strToCommIconRenderData(items));
    if (items.length) this.showGainsLater(items);
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
