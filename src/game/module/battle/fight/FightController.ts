/*
 * Opens the replay view for battle reports and lends the rest of the game its way to fights
 * through `services` and `resultSources`. A report reaches `playFightRst` either as the registered
 * function or through `services.playFight`, and the view then holds the callback until the replay
 * ends.
 */
import type { BossSkin, FightReport } from '@/common/fight/FightReport';
import { resultSources } from '@/common/popup/result/resultSources';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { FunctionID } from '@/platform/FunctionID';
import { FightBattleView } from './FightBattleView';
import { FightConfig } from './FightConfig';
import { FightConst } from './FightConst';
import { FightStarInfo } from './FightStarInfo';

registerComponents('fight', { FightStarInfo });

/** Shows the battles that the server has fought. */
export class FightController extends BaseController {
  constructor() {
    super(ControllerConst.Fight);
    this.views(LayerManager.UI_Popup, { FightBattle: FightBattleView });
    this.requests<{ rst?: FightReport }>({
      FIGHT_TEST_REQ: { body: (atkId: number, defId: number) => ({ atkId, defId }) },
      FIGHT_TESTAVA_REQ: { body: (name: string) => ({ name }), replay: 'rst' },
    });
    this.registerFunc(FightConst.PLAY_FIGHTRST, this.playFightRst);
    services.playFight = (report, onEnd, boss) => {
      // While `inPassing` holds, no replay is opened, but the caller still gets its callback, so
      // whatever waits for the end goes on.
      if (inPassing.holds) onEnd();
      else this.playFightRst(report as FightReport, onEnd, undefined, boss as BossSkin | undefined);
    };
    // The news joins the list of the first open view that keeps one. A replay's list begins with
    // its own callback, so the news is told after that; with no such view it is told at once.
    services.tellAfterFight = (tell) => {
      const { news } = App.ViewManager.openViews.find((view) => view.news) ?? {};
      if (news) news.push(tell);
      else tell();
    };
    services.canFight = () => !App.ViewManager.isOpen(ViewConst.FightBattle);
    resultSources.advice = (level) => {
      const pictures = FightConfig.getTurnImgs();
      // A jump id without a picture in the settings stays in the list, with an empty picture name.
      return FightConfig.getDefeatTurn(level).map((jumpId) => ({ jumpId, picture: pictures[jumpId] ?? '' }));
    };
  }

  /** A battle that is still being shown ends with its own callback first. */
  playFightRst(report?: FightReport, callBack?: () => void, owner?: unknown, boss?: BossSkin): void {
    if (report?.log && services.hasFeature(FunctionID.DISABLE_FIGHT_TEST)) console.log(report.log);
    App.ViewManager.close(ViewConst.FightBattle);
    const battle = App.ViewManager.open(ViewConst.FightBattle) as FightBattleView;
    // Has to follow `open`, which only prepares the field and the buttons; the director and the
    // callback come with the report.
    battle.playReport(report, callBack, owner, boss);
  }
}
