/*
 * Lists candidates through a filter chosen by tabs. A tab only stores its value in `#filter` and
 * calls `refresh`, which builds the rows from the model, so a redraw for another reason keeps the
 * chosen filter.
 */
import { setList } from '@/common/list/setList';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { LoversModel } from './LoversModel';
import { type LoverEntry, LoverListFilte, loversList } from './loversList';

const FILTER_NAMES = [74, 75, 76, 77];

/** Everybody who can become a companion and doesn't live in the residence. */
export class LoversListView extends skinned(BaseView<LoversModel>, 'LoversListViewSkin') {
  #filter: number = LoverListFilte.ALL;

  override open(): void {
    super.open();
    // Each opening starts again with all candidates, whatever was chosen before.
    this.#filter = LoverListFilte.ALL;
    const names = FILTER_NAMES.map((textId) => tr(textId));
    const select = (filter: number) => {
      this.#filter = filter;
      this.listScr.scrollY = 0;
      this.refresh();
    };
    // Names and filter values are paired by position, so `FILTER_NAMES` must keep the order of
    // `LoverListFilte`.
    this.tabList.initData(getTabListParam(names, Object.values(LoverListFilte), select, TabBtnType.TAB_BTN1));
    this.own(() => this.tabList.release());
  }

  override refresh(): void {
    this.tabList.setBtnSelected(this.#filter);
    setList(this.list, loversList(this.model, this.#filter));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item: { loverVo } }: ItemTap<LoverEntry>) => {
      // Tapping a stranger does nothing, since the role view needs a companion from the model.
      if (loverVo) App.ViewManager.open(ViewConst.LoversRole, loverVo.id);
    });
  }
}
