/*
 * Lists the soul treasures of one tab at a time, and lights up the tabs and the book button while
 * the model reports something to do there. `lingBaoType` holds the chosen tab, and `refresh`
 * builds the cards and the tabs from it. A tap on the other tab changes it and refreshes.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoCardType } from './LingBaoConst';
import type { LingBaoModel } from './LingBaoModel';
import type { LingBaoCard } from './LingBaoVoItem';

const HELP = 11457;
const TAB_LIGHT = 'bwsx_db_kxj';
const TABS = [
  { type: LingBaoCardType.owned, caption: 11396 },
  { type: LingBaoCardType.notOwned, caption: 11397 },
];

/** All soul treasures: those that the player owns, and the others. */
export class LingBaoMainView extends skinned(BaseView<LingBaoModel>, 'LingBaoMainSkin') {
  lingBaoType: number = LingBaoCardType.owned;

  override open(): void {
    super.open();
    // The view starts at the owned treasures again, whichever tab was chosen before.
    this.lingBaoType = LingBaoCardType.owned;
  }

  override refresh(): void {
    const { model, lingBaoType: type } = this;
    // Each card carries its tab's type beside the treasure.
    const cards = model.getLingBaoVo(type).map((vo): LingBaoCard => ({ type, vo }));
    this.list.items = cards;
    // Shows only while the chosen tab has no cards.
    this.goGp.visible = !cards.length;
    this.tabList.items = TABS.map((tab) => ({
      ...tab,
      isSelected: tab.type === type,
      isLocked: false,
    }));
    App.MCUtils.setBtnEffect(this.tuJianBtn, yuanBtnEff, model.getBookAllRedPoint(), { y: 42 });
    // Each light follows its own red point, whichever tab is chosen.
    this.scope.redraw(() => {
      if (model.getActiveRedPoint())
        this.skeleton(this.ownedLightGp, TAB_LIGHT, { aniName: 'bf2', x: 105, y: 26 });
      if (model.getNotActiveRedPoint())
        this.skeleton(this.othersLightGp, TAB_LIGHT, { aniName: 'bf1', x: 92, y: 26 });
    });
  }

  /** The first card. */
  getLingBaoVoItem() {
    return this.list.cellAt(0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeBottomIds(ViewConst.LingBaoMainView);
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.goBtn, () => App.ViewManager.open(ViewConst.LbstoreMainView));
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap<{ type: number }>) => {
      // Without this, a tap on the chosen tab would throw the list back to its top.
      if (item.type === this.lingBaoType) return;
      this.lingBaoType = item.type;
      // The old position belongs to the other list, which may be longer than this one.
      this.scroller.scrollY = 0;
      this.refresh();
    });
  }
}
