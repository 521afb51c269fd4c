import type { ArrowScroller } from '@/common/list/ArrowScroller';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import type { TabList } from '@/common/tab/TabList';
import type { Label } from '@/engine/ui/Label';
import { tr } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';

const TAB_WIDTH = 190;

/** A popup with tabs above a list. */
type Tabbed = BaseView & { tabList: TabList; listScr: ArrowScroller };
type Paged = Tabbed & { emptyLb: Label };

/** Makes the tabs, each a value and a text id, and opens the first one. `turn` is called for every tab that opens. */
export function showTabs(
  popup: Tabbed,
  tabs: Readonly<Record<number, number>>,
  first: number,
  turn: (tab: number) => void,
): void {
  const { tabList, listScr } = popup;
  const open = (tab: number) => {
    tabList.openSeclect(tab);
    listScr.scrollY = 0;
    turn(tab);
  };
  const names = Object.values(tabs).map((textId) => tr(textId));
  const param = getTabListParam(names, Object.keys(tabs).map(Number), open, TabBtnType.TAB_BTN1);
  tabList.release();
  tabList.initData({ ...param, itemW: TAB_WIDTH, gap: 0 });
  open(first);
}

/** The same for a list that the server gives page by page: `look` asks for the next, `clear` forgets them. */
export function showPagedTabs(
  popup: Paged,
  tabs: Readonly<Record<number, number>>,
  first: number,
  { look, clear }: { look: () => void; clear: () => void },
): void {
  popup.listScr.endCallBack = look;
  popup.own(clear);
  showTabs(popup, tabs, first, () => {
    clear();
    look();
    // What the last list said doesn't hold for this one.
    popup.emptyLb.visible = false;
    popup.refresh();
  });
}
