/*
 * Ties the paths to the rest of the game: it registers the cells, views and requests, and fills
 * hooks that the avatar, the figure, the meridian hub and the jump map read. The hooks are
 * functions that ask the model at each call, so a change of path or level shows without
 * registering again. The hub's pages depend on whether a path has been chosen.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { figureSources } from '@/common/figure/figureSources';
import { enter } from '@/common/gates';
import type { PageRow } from '@/common/growth/TabHost';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { meridianPages } from '@/game/module/growth/shared/meridianPages';
import { TJSkillDetailItem } from './TJSkillDetailItem';
import { TJSkillDetailView } from './TJSkillDetailView';
import { TurnjobConfig } from './TurnjobConfig';
import { TurnjobItem } from './TurnjobItem';
import { TurnjobModel } from './TurnjobModel';
import { TurnjobSelectView } from './TurnjobSelectView';
import { TurnjobSkillActItem } from './TurnjobSkillActItem';
import { TurnjobSkillItem } from './TurnjobSkillItem';
import { TurnjobSkillView } from './TurnjobSkillView';
import { TurnjobSuccessView } from './TurnjobSuccessView';
import { TurnjobTextItem } from './TurnjobTextItem';
import { TurnjobUpgradeView } from './TurnjobUpgradeView';
import { TurnjobView } from './TurnjobView';

// Runs as the module loads, before a controller can be built from it.
registerComponents('turnjob', {
  TJSkillDetailItem,
  TurnjobItem,
  TurnjobSkillActItem,
  TurnjobSkillItem,
  TurnjobTextItem,
});

/** The three paths of cultivation, whose pages lie in the hub of the meridians. */
export class TurnjobController extends BaseController<TurnjobModel> {
  constructor() {
    super(ControllerConst.Turnjob, new TurnjobModel());
    this.views(LayerManager.UI_Main, { TurnjobSuccessView, TurnjobSelectView, TJSkillDetailView });
    this.requests({
      TURNJOB_LOAD_REQ: { load: '加载道心数据完成' },
      TURNJOB_TURN_REQ: {
        body: (job: number) => ({ job }),
        // After the first choice each one is a change, which is paid for.
        oneAtATime: true,
        // The path is taken from the model when the hook runs, not from the request.
        after: () => App.ViewManager.open(ViewConst.TurnjobSuccessView, this.model.getJob()),
      },
      TURNJOB_UPGRADE_REQ: { repeats: true },
      TURNJOB_BREAK_REQ: {},
      TURNJOB_ZDAO_REQ: {},
    });
    // Lets AvatarConfig ask at which ratio the present path makes a derived attribute. For job 2
    // the ratios come from the setting Ratio2.
    AvatarConfig.pathRatio = (attribute) => TurnjobConfig.ratioInto(this.model.getJob(), attribute);
    figureSources.hasPaths = () => this.model.isOpen;
    figureSources.job = () => this.model.getJob();
    meridianPages.paths = () => this.#pages();
    // A jump opens the hub and names the path page within it, as that page is not among the views
    // registered above.
    ViewMapUtils.jumps.set(ViewMapingIndex.TurnjobView, () =>
      enter(ViewConst.MeridianMainView, ViewConst.TurnjobView),
    );
  }

  /**
   * Built afresh at each call, so the red marks and the choice of pages match the model at that
   * moment.
   */
  #pages(): PageRow[] {
    const { model } = this;
    const shared = {
      module: ControllerConst.Turnjob,
      title: 'dx_fonts_title_png',
      gate: { level: TurnjobConfig.getInitNumber('openLv') },
    };
    // Job 0 means that no path is chosen: the choice is then the only page, and it is lit without
    // asking the model.
    if (!model.getJob())
      return [{ ...shared, id: ViewConst.TurnjobView, view: TurnjobView, caption: '道心', isRed: true }];
    // Once there is a path, the level page and the zdao page take its place, each lit when its own
    // next step is ready.
    return [
      {
        ...shared,
        id: ViewConst.TurnjobUpgradeView,
        view: TurnjobUpgradeView,
        caption: '道心',
        isRed: model.isUpgrade(),
      },
      {
        ...shared,
        id: ViewConst.TurnjobSkillView,
        view: TurnjobSkillView,
        caption: '证道',
        isRed: model.checkTJSkillEff(),
      },
    ];
  }
}
