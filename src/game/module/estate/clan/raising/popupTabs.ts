import { CommTabList } from '@/common/tab/CommTabList';
import type { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import { tr } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';

const TAB = { itemW: 160, itemH: 42.4, hasDir: true, skin: 'TabListBtn5Skin' };

/** The tabs of a popup over one scroller, by their text ids. `show` hears of the first and of every other that is chosen. */
export function openTabs(
  popup: BaseView & { tabList: List; scroller: Scroller },
  tabs: Readonly<Record<number, number>>,
  first: number,
  show: (tab: number) => void,
): void {
  const strip = new CommTabList();
  const turnTo = (tab: number) => {
    strip.setBtnSelected(tab);
    popup.scroller.scrollY = 0;
    show(tab);
  };
  const names = Object.values(tabs).map((textId) => tr(textId));
  strip.initData({
    ...TAB,
    list: popup.tabList,
    names,
    views: Object.keys(tabs).map(Number),
    onSelect: turnTo,
  });
  popup.own(() => strip.release());
  turnTo(first);
}
