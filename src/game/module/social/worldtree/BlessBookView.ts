/*
 * Shows one of two sub-screens in the same container, chosen by tabs. Opening registers both,
 * builds the tabs and then selects the wanted one, and each later tap takes the same path through
 * #select.
 */
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BlessBookGive } from './BlessBookGive';
import { BlessBookPray } from './BlessBookPray';

const RECORDS = 1312;
const BOARD = 1313;

/** The tree's book: what has happened under it, and who has blessed most. */
export class BlessBookView extends skinned(BaseView, 'BlessBookViewSkin') {
  override open(tab: number = ViewConst.BlessBookPray): void {
    super.open(tab);
    App.ViewManager.registerSub(ViewConst.BlessBook, ViewConst.BlessBookPray, BlessBookPray, this.contentGp);
    App.ViewManager.registerSub(ViewConst.BlessBook, ViewConst.BlessBookGive, BlessBookGive, this.contentGp);
    // Same order as the captions below, since captions and screens are paired by position.
    const tabs: number[] = [ViewConst.BlessBookPray, ViewConst.BlessBookGive];
    const select = (viewId: number) => this.#select(viewId);
    this.tabList.initData(getTabListParam([tr(RECORDS), tr(BOARD)], tabs, select, TabBtnType.TAB_BTN1));
    this.own(() => this.tabList.release());
    // Comes last, as selecting needs the registered screens and the filled tab list.
    select(tab);
  }

  #select(viewId: number): void {
    // The title uses the same text id as the caption of the tab.
    this.commDlg.textId = viewId === ViewConst.BlessBookGive ? BOARD : RECORDS;
    this.tabList.openSeclectView(viewId);
  }
}
