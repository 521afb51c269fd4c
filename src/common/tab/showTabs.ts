import { getTabListParam } from './getTabListParam';
import { TabBtnType } from './TabBtnType';
import type { TabList } from './TabList';

/** How many tabs the usual look has sizes for, and the room that it fills with them. */
const USUAL = 4;
const ROOM = 574;
const GAP = 6;

/** Shows tabs, counted from 0, with one of them marked. A tap on another one marks that and tells of it. */
export function showTabs(
  tabList: TabList,
  names: readonly string[],
  chosen: number,
  choose: (tab: number) => void,
  look: TabBtnType = TabBtnType.TAB_BTN1,
): void {
  const onSelect = (tab: number) => {
    tabList.openSeclect(tab);
    choose(tab);
  };
  tabList.release();
  const param = getTabListParam(names, [...names.keys()], onSelect, look);
  if (names.length > USUAL && look === TabBtnType.TAB_BTN1) {
    Object.assign(param, { itemW: Math.floor((ROOM + GAP) / names.length) - GAP, gap: GAP });
  }
  tabList.initData(param);
  tabList.openSeclect(chosen);
}
