/*
 * Hosts two pages over one shared GodModel, one for the deities and one for their pieces. The
 * model decides whether each tab carries a red mark, and once its children exist the host loads
 * its resources and dresses the full dialog around it.
 */
import type { PageRow } from '@/common/growth/TabHost';
import { TabHost } from '@/common/growth/TabHost';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { GodGodView } from './GodGodView';
import type { GodModel } from './GodModel';
import { GodSpiritView } from './GodSpiritView';

const HELP = 14752;
const HELP_TITLE = 14751;

/** The deities, and their pieces. */
export class GodMainView extends skinned(TabHost<GodModel>, 'TabHostSkin') {
  protected override pages(): PageRow[] {
    // The marks are plain booleans, so a row keeps the one it was built with until this method
    // runs again.
    return [
      { id: ViewConst.GodGodView, view: GodGodView, caption: '神灵', isRed: this.model.getGodRed() },
      { id: ViewConst.GodSpiritView, view: GodSpiritView, caption: '神格', isRed: this.model.getSpiritRed() },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_god');
    this.fullDlg.addHomeBottomIds(ViewConst.GodMainView);
    Object.assign(this.fullDlg, {
      titleImgStr: 'sl_fonts_title_png',
      bgImgStr: 'sl_img_bg_jpg',
      helpBtnShow: true,
    });
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP, HELP_TITLE));
  }
}
