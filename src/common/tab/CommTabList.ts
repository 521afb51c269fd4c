import type { List } from '@/engine/ui/List';
import { LineLayout } from '@/engine/ui/layouts';
import { getCommTabBtnConf } from './getTabListParam';
import type { StarEffect, TabKey } from './TabItemData';
import { TabListBtn } from './TabListBtn';
import type { CommTabListParam } from './TabListParam';
import { tabbed } from './tabbed';

/** Turns a list of a screen's skin into tabs; the list keeps its place, layout and size. */
export class CommTabList extends tabbed(Object) {
  list: List | undefined;

  initData<Key extends TabKey>(param: CommTabListParam<Key>): void {
    const { list, names, labelSize, bgW, bgH, lbX, lbY } = param;
    list.setCell(param.render ?? TabListBtn);
    list.setCellSkin(param.skin || list.itemSkin || 'TabListBtn10Skin');

    let size: Pick<CommTabListParam, 'itemW' | 'itemH' | 'hasDir'> = param;
    const { layout } = list;
    if (param.isUseComm && layout instanceof LineLayout) {
      const found = getCommTabBtnConf(names.length, list.itemSkin);
      size = found;
      layout.gap = found.gap;
      list.invalidateSize();
    }
    const { itemW, itemH, hasDir } = size;
    this.build(list, param, { itemW, itemH, hasDir, labelSize, bgW, bgH, lbX, lbY });
    this.list = list;
  }

  override release(): void {
    super.release();
    this.list = undefined;
  }

  /** Shows or removes a skeleton on a tab. */
  setIrregularEff(key: TabKey, irregularDB: string, isEff: boolean): void {
    this.change(key, { irregularDB, isEff });
  }

  /** Shows or removes a star on a tab. */
  setFaBaoStarEff(key: TabKey, faBaoTab: StarEffect, isEff: boolean): void {
    this.change(key, { faBaoTab, isEff });
  }

  /** Renames a tab. */
  setBtnSkin(key: TabKey, name: string): void {
    this.change(key, { name });
  }
}
