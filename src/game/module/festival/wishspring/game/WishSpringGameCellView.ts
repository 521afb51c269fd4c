/*
 * Hosts two pages, the places and their rewards, in one dialog with tabs. Opening registers both
 * as sub-views inside mainGp, works out the first tab from the view id passed in, and shows it.
 * Each change of tab goes through #show, which sets the dialog's title and opens the page by its
 * id.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { showTabs } from '@/common/tab/showTabs';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { WishSpringGameRankView } from './WishSpringGameRankView';
import { WishSpringGameRewardView } from './WishSpringGameRewardView';

const TABS: readonly { viewId: number; name: number; title: number }[] = [
  { viewId: ViewConst.WishSpringGameRankView, name: 13749, title: 13748 },
  { viewId: ViewConst.WishSpringGameRewardView, name: 13750, title: 13769 },
];

/** The leaderboard of the catch game, and what its places bring. */
export class WishSpringGameCellView extends skinned(ActivityPage, 'WishSpringGameCellViewSkin') {
  override open(viewId?: number): void {
    super.open();
    const screens = App.ViewManager;
    const hub = ViewConst.WishSpringGameCellView;
    // Both pages are registered before #show runs, since it opens them by id alone.
    screens.registerSub(hub, ViewConst.WishSpringGameRankView, WishSpringGameRankView, this.mainGp);
    screens.registerSub(hub, ViewConst.WishSpringGameRewardView, WishSpringGameRewardView, this.mainGp);
    // Without an id, or with one that isn't in TABS, findIndex gives -1, and the maximum turns
    // that into the first tab.
    const first = Math.max(
      0,
      TABS.findIndex((tab) => tab.viewId === viewId),
    );
    showTabs(
      this.tabList,
      TABS.map(({ name }) => tr(name)),
      first,
      (tab) => this.#show(tab),
    );
    this.#show(first);
  }

  #show(tab: number): void {
    const { viewId, title } = TABS[tab]!;
    this.dlg.title = tr(title);
    App.ViewManager.open(viewId);
  }
}
