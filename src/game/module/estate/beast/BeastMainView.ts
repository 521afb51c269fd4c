/*
 * Hosts the five beast pages behind one row of tabs. The rows in PAGES give TabHost what it needs
 * for each page, and the host then reports the current one through page and pageId. This class
 * adds the currencies in the header, a decoration that depends on the page, and a back button that
 * first leaves the inner level of the exploration.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ExploreFace } from './BeastConst';
import type { BeastModel } from './BeastModel';
import { BeastJGZView } from './boards/BeastJGZView';
import { BeastJDCView } from './duel/BeastJDCView';
import { BeastSJYView } from './explore/BeastSJYView';
import { BeastSLGView } from './trial/BeastSLGView';
import { BeastTGFView } from './workshop/BeastTGFView';

const modes = ControllerConst.BeastAct;

/**
 * The last three pages name the BeastAct controller as their module, since their data lives in its
 * model and not in the BeastModel of this host.
 */
const PAGES: readonly PageRow[] = [
  {
    id: ViewConst.BeastTGFView,
    view: BeastTGFView,
    pictures: ['zjm_btn_gf_png', 'zjm_btn_gf1_png'],
    title: 'jgs_fonts_tgf_png',
  },
  {
    id: ViewConst.BeastJGZView,
    view: BeastJGZView,
    pictures: ['zjm_btn_zf_png', 'zjm_btn_zf1_png'],
    title: 'jgs_fonts_jgz_png',
  },
  {
    id: ViewConst.BeastSLGView,
    view: BeastSLGView,
    pictures: ['zjm_btn_sl_png', 'zjm_btn_sl1_png'],
    title: 'jgs_fonts_slg_png',
    module: modes,
  },
  {
    id: ViewConst.BeastJDCView,
    view: BeastJDCView,
    pictures: ['zjm_btn_jd_png', 'zjm_btn_jd1_png'],
    title: 'jgs_fonts_jdc_png',
    module: modes,
  },
  {
    id: ViewConst.BeastSJYView,
    view: BeastSJYView,
    pictures: ['zjm_btn_yl_png', 'zjm_btn_yl1_png'],
    title: 'jgs_fonts_sjy_png',
    module: modes,
  },
];

/** The one way to the mechanical beasts: workshop, tactics boards, trial, duel and exploration. */
export class BeastMainView extends skinned(TabHost<BeastModel>, 'BeastMainViewSkin') {
  override open(tab?: number): void {
    super.open(tab);
    this.fullDlg.setCloseHandler(() => this.#goBack());
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.RongYu, ItemIds.YueLi]);
  }

  override refresh(): void {
    super.refresh();
    // Worked out at every refresh, because the page can change while the view stays open; workshop
    // and boards share one state, the three play modes the other.
    this.fullDlg.setFlowerState(
      this.pageId === ViewConst.BeastTGFView || this.pageId === ViewConst.BeastJGZView,
    );
  }

  protected override pages(): readonly PageRow[] {
    return PAGES;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_beast');
  }

  #goBack(): void {
    const { page } = this;
    // From the points of an area, back leads to the areas, and a second tap closes the view. Both
    // checks are needed: viewType exists on the exploration page alone.
    if (page instanceof BeastSJYView && page.viewType === ExploreFace.points) page.culView(ExploreFace.areas);
    else this.closeSelf();
  }
}
