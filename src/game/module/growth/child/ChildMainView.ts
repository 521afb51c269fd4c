/*
 * Hosts the child's pages as tabs and gives the dialog around them its background and help.
 * pages() describes the tabs as rows, each joining an id, a view class, pictures, a title and the
 * state of its red dot. The dots are worked out by the model when the rows are built, so they are
 * as fresh as the last call. The set-up of the dialog is separate and done once its children
 * exist.
 */
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ChildAptitudeView } from './ChildAptitudeView';
import { ChildLearPlay } from './ChildConst';
import { ChildHuanHuaView } from './ChildHuanHuaView';
import { ChildLearView } from './ChildLearView';
import { ChildLvUpView } from './ChildLvUpView';
import type { ChildModel } from './ChildModel';
import { ChildPlayView } from './ChildPlayView';
import { ChildTravelView } from './ChildTravelView';

const HELP = 13864;

/** The spirit child's six tabs. */
export class ChildMainView extends skinned(TabHost<ChildModel>, 'OpenHostSkin', { placeStr: '灵童' }) {
  /**
   * The conditions for the dots are the ones that ChildModel.getAllRedPoint() joins, so a tab
   * added here with a dot needs its condition there too, or the total misses it. The dot for
   * levels also lights when a side skill can be raised. In the second row the names differ: the id
   * ChildLvUp2View belongs to the class ChildAptitudeView.
   */
  protected override pages(): PageRow[] {
    const { model } = this;
    return [
      {
        id: ViewConst.ChildLvUpView,
        view: ChildLvUpView,
        pictures: ['zjm_btn_sj_png', 'zjm_btn_sj1_png'],
        title: 'jgs_fonts_sj_png',
        isRed: model.getLvRedPoint(),
      },
      {
        id: ViewConst.ChildLvUp2View,
        view: ChildAptitudeView,
        pictures: ['lc_btn_zz_png', 'lc_btn_zz1_png'],
        title: 'lc_fonts_zz_png',
        isRed: model.washStep().ready,
      },
      {
        id: ViewConst.ChildLearView,
        view: ChildLearView,
        pictures: ['lt_btn_xx_png', 'lt_btn_xx1_png'],
        title: 'com_fonts_xx_png',
        isRed: model.lessons(ChildLearPlay.lear).isRed,
      },
      {
        id: ViewConst.ChildPlayView,
        view: ChildPlayView,
        pictures: ['lt_btn_ws_png', 'lt_btn_ws1_png'],
        title: 'com_fonts_ws_png',
        isRed: model.lessons(ChildLearPlay.play).isRed,
      },
      {
        id: ViewConst.ChildHuanHuaView,
        view: ChildHuanHuaView,
        pictures: ['zjm_btn_hh_png', 'zjm_btn_hh1_png'],
        title: 'yj_fonts_hh_png',
        isRed: model.getHuanHuaRedPoint(),
      },
      {
        id: ViewConst.ChildTravelView,
        view: ChildTravelView,
        pictures: ['lt_btn_lx_png', 'lt_btn_lx1_png'],
        title: 'com_fonts_lx_png',
        isRed: model.getRiskRedPoint(),
      },
    ];
  }

  /**
   * Work that is needed once belongs here and not in pages(), where a further call would repeat
   * it.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_child', 'release_newChild');
    this.fullDlg.addHomeBottomIds(ViewConst.ChildMainView);
    this.fullDlg.bgImgStr = 'lt_img_bg_jpg';
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }
}
