/*
 * Frames the blue diamond pages: four tabs, each with its own view in a shared container, and
 * around them the buttons that lead to the host's pages. The table of tabs drives everything, from
 * registering the views and building the tab list to choosing the first tab and lighting the tabs
 * at each refresh. Which buttons are visible depends on the membership kept in the event.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { openHostPage } from '@/common/openHostPage';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { accMul } from '@/framework/helpers/decimals';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { type BlueEvent, getDailyRed, getGrowRed, getNoviceRed } from './blueGifts';
import { isMember } from './membership';
import { QQBlueDailyView } from './QQBlueDailyView';
import { QQBlueGrowView } from './QQBlueGrowView';
import { QQBlueNoviceView } from './QQBlueNoviceView';
import { QQBluePrivilegeView } from './QQBluePrivilegeView';
import { QQGameConfig } from './QQGameConfig';

/**
 * One row per tab, in the order shown. A new tab needs only a row here, with its view id, class,
 * title and a check for its glow.
 */
const TABS = [
  { viewId: ViewConst.QQBlueNoviceView, view: QQBlueNoviceView, title: 13367, isRed: getNoviceRed },
  { viewId: ViewConst.QQBlueDailyView, view: QQBlueDailyView, title: 13368, isRed: getDailyRed },
  { viewId: ViewConst.QQBlueGrowView, view: QQBlueGrowView, title: 13369, isRed: getGrowRed },
  { viewId: ViewConst.QQBluePrivilegeView, view: QQBluePrivilegeView, title: 13370, isRed: () => false },
];

/** The gifts and privileges of the blue diamond, and the ways to the host's pages for it. */
export class QQBlueMainView extends skinned(ActivityPage<BlueEvent>, 'QQBlueMainViewSkin') {
  /** Opens with the tab of a view id, or the first one that is of use. */
  override open(tab?: number): void {
    this.setResGp('release_1128');
    super.open();
    // The price factor is shown in tenths: 0.8 would appear as 8.
    this.discountLb.text = accMul(QQGameConfig.blueRecharge, 10);
    for (const button of [this.openBtn, this.renewBtn, this.openYearBtn, this.renewYearBtn]) {
      this.tap(button, () => openHostPage(FireEventType.OPEN_BLUE_ROLEINFO));
    }
    this.tap(this.linkLb, () => openHostPage(FireEventType.GOTUWEB));

    // Must come before the first selection below, which opens one of these views by its id.
    for (const { viewId, view } of TABS)
      App.ViewManager.registerSub(ViewConst.QQBlueMainView, viewId, view, this.contentGp);
    const views = TABS.map(({ viewId }): number => viewId);
    const names = TABS.map(({ title }) => tr(title));
    const select = (viewId: number) => this.tabList.openSeclectView(viewId);
    this.tabList.initData(getTabListParam(names, views, select, TabBtnType.TAB_BTN19));
    this.own(() => this.tabList.release());
    const first = this.event.state.novice ? ViewConst.QQBlueDailyView : ViewConst.QQBlueNoviceView;
    // A missing or unknown tab id finds nothing and falls back to the default, which is the daily
    // page once the novice gift is recorded and the novice page before.
    select(views.find((viewId) => viewId === tab) ?? first);
  }

  override refresh(): void {
    const { event } = this;
    // Each check looks at the whole event, so a gift claimed on one page also updates the glow of
    // the others.
    for (const { viewId, isRed } of TABS)
      this.tabList.setBtnEff(viewId, undefined, fatxan_mc_txtx, isRed(event));
    // Opening and renewing share a place: of each pair exactly one button shows, since the second
    // is the opposite of the first. The yearly pair follows its own flag, so a member without a
    // year sees renewal beside the offer to open a year.
    this.renewBtn.visible = isMember(event.own);
    this.openBtn.visible = !this.renewBtn.visible;
    this.renewYearBtn.visible = Boolean(event.own.isYear);
    this.openYearBtn.visible = !this.renewYearBtn.visible;
  }
}
