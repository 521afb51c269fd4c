/*
 * Hosts the pages of the formation as tabs and dresses the window around them. Each row pairs a
 * view with its id, pictures and title, and takes its red mark from the shared model. The pages
 * themselves hold the upgrade logic; this host only lists them and sets up the frame and the help
 * button.
 */
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { CircleAuraView } from './CircleAuraView';
import { CircleAwakeView } from './CircleAwakeView';
import type { CircleModel } from './CircleModel';
import { CircleSoarView } from './CircleSoarView';
import { CircleStageView } from './CircleStageView';
import { CircleUpgradeView } from './CircleUpgradeView';

/** The formation's five tabs. */
export class CircleMainView extends skinned(TabHost<CircleModel>, 'OpenHostSkin', { placeStr: '法阵' }) {
  /**
   * Each `isRed` is a plain boolean worked out during this call, not a function. A mark therefore
   * follows the model only when the rows are built again.
   */
  protected override pages(): PageRow[] {
    const { model } = this;
    return [
      {
        id: ViewConst.CircleUpgradeView,
        view: CircleUpgradeView,
        pictures: ['zjm_btn_sj_png', 'zjm_btn_sj1_png'],
        title: 'jgs_fonts_sj_png',
        isRed: model.getUpgradeRed(),
      },
      {
        id: ViewConst.CircleStageView,
        view: CircleStageView,
        pictures: ['fz_btn_sj_png', 'fz_btn_sj1_png'],
        title: 'com_fonts_sj_png',
        isRed: model.getStageRed(),
      },
      {
        id: ViewConst.CircleAuraView,
        view: CircleAuraView,
        pictures: ['fz_fonts_fl_png', 'fz_fonts_fl1_png'],
        title: 'com_fonts_fl_png',
        isRed: model.getAuraRed(),
      },
      {
        id: ViewConst.CircleAwakeView,
        view: CircleAwakeView,
        pictures: ['yj_btn_jx_png', 'yj_btn_jx2_png'],
        title: 'lc_fonts_jx_png',
        isRed: model.getAwakeRed(),
      },
      {
        id: ViewConst.CircleSoarView,
        view: CircleSoarView,
        pictures: ['fz_btn_fs_png', 'fz_fonts_fs1_png'],
        title: 'fz_fonts_fs_png',
        isRed: model.getSoarRed(),
      },
    ];
  }

  /**
   * The base class goes first, so its own set-up is done before the frame is changed here.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_circle');
    this.fullDlg.addHomeBottomIds(ViewConst.CircleMainView);
    this.fullDlg.bgImgStr = 'fz_img_bg_jpg';
    this.tap(this.fullDlg.helpBtn, () => openHelp(13289, 13288));
  }
}
