import { getTabListParam } from './getTabListParam';
import { TabBtnType } from './TabBtnType';
import type { TabList } from './TabList';

/** Shows tabs, counted from 0, with one of them marked. A tap on another one marks that and tells of it. */
export function showTabs(
  tabList: TabList,
  names: readonly string[],
  chosen: number,
  choose: (tab: number) => void,
  look: TabBtnType = TabBtnType.TAB_BTN1,
): void {
  const onSelect = (tab: number) => {
    if (tab === tabList.getCurView()) return;
    tabList.openSeclect(tab);
    choose(tab);
  };
  tabList.release();
  tabList.initData(getTabListParam(names, [...names.keys()], onSelect, look));
  tabList.openSeclect(chosen);
}
