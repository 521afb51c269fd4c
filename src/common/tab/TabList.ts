import { Component, skinned } from '@/engine/ui/Component';
import { LineLayout } from '@/engine/ui/layouts';
import { BtnListDirection } from './BtnListDirection';
import type { TabKey } from './TabItemData';
import type { TabListParam } from './TabListParam';
import { tabbed } from './tabbed';

/** A row or column of tabs that screens place in their skins; `getTabListParam` gives the looks. */
export class TabList extends tabbed(skinned(Component, 'TabListSkin')) {
  initData<Key extends TabKey>(param: TabListParam<Key>): void {
    const { list } = this;
    const { itemW = Number.NaN, itemH = Number.NaN, gap } = param;
    const count = param.views.length;
    const isColumn = param.direction === BtnListDirection.vertical;
    list.setCell(param.render);
    list.setCellSkin(param.skinName ?? '');
    list.layout = new LineLayout(isColumn, { gap });
    list.width = isColumn ? itemW : (itemW + gap) * count - gap;
    list.height = isColumn ? (itemH + gap) * count - gap : itemH;
    const { itemW: width, itemH: height, hasDir, labelSize } = param;
    this.build(list, param, { itemW: width, itemH: height, hasDir, labelSize });
  }

  /** The button of a tab, counted from 1. */
  getTabBtn(position: number) {
    return this.list.cellAt(position - 1);
  }

  /** Changes the skin of all tabs. */
  setBtnSkin(skinName: string): void {
    for (const { view } of this.getBtnCollect().items) this.change(view, { skinName });
  }
}
