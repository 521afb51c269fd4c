import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { meridianPages } from '@/game/module/growth/shared/meridianPages';
import type { QijingbamaiModel } from './QijingbamaiModel';
import { QijingbamaiView } from './QijingbamaiView';

/** The hub of meridians, divine soul and paths. */
export class MeridianMainView extends skinned(TabHost<QijingbamaiModel>, 'TabHostSkin') {
  protected override readonly opensAtLight = true;

  override refresh(): void {
    // Once a path is chosen, the first of its own pages takes the place of the choice.
    const [first] = meridianPages.paths();
    if (this.pageId === ViewConst.TurnjobView && first) this.select(first.id);
    super.refresh();
  }

  protected override pages(): PageRow[] {
    return [
      {
        id: ViewConst.QijingbamaiView,
        view: QijingbamaiView,
        caption: '经脉',
        isRed: this.model.isUpgrade(),
      },
      ...meridianPages.soul(),
      ...meridianPages.paths(),
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.titleImgStr = 'qjbm_fonts_title_png';
    this.fullDlg.bgImgStr = 'qjbm_img_bg_jpg';
  }
}
