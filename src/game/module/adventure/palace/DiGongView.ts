/*
 * Shows the list of palaces and leads from it to the help, the shop and, on the first visit, the
 * guide. The rows are read from DiGongConfig whenever refresh runs, so the view keeps no copy of
 * its own.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import { SettingIds } from '@/common/config/SettingIds';
import { TipsConfig } from '@/common/config/TipsConfig';
import { markSeen } from '@/common/markSeen';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { DiGongConfig } from './DiGongConfig';
import type { DiGongModel } from './DiGongModel';

const HELP = 5;

/** The palaces, one below the other. */
export class DiGongView extends skinned(BaseView<DiGongModel>, 'DiGongViewSkin') {
  override open(): void {
    this.setResGp('release_digong');
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, ItemIds.stone]);
    if (markSeen(SettingIds.digong)) App.ViewManager.open(ViewConst.DiGongGuideView);
  }

  override refresh(): void {
    const rows = DiGongConfig.getDiGongData();
    // Rows and items are matched by place. With three rows, item3 and item4 are hidden and their
    // data stays untouched; a sixth row would find no item to show it.
    [this.item0, this.item1, this.item2, this.item3, this.item4].forEach((item, place) => {
      const row = rows[place];
      item.visible = Boolean(row);
      if (row) item.data = row;
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(TipsConfig.getHelpContent(HELP)));
    this.tap(this.exchangeBtn, () => {
      const shopId = NewShopType.HUANJING;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
  }
}
