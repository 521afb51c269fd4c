import type { FightReport } from '@/common/fight/FightReport';
import { resultSources } from '@/common/popup/result/resultSources';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { FightBattleView } from './FightBattleView';
import { FightConfig } from './FightConfig';
import { FightConst } from './FightConst';
import { FightUnitItem } from './FightUnitItem';

registerComponents('fight', { FightUnitItem });

/** Shows the battles that the server has fought. */
export class FightController extends BaseController {
  constructor() {
    super(ControllerConst.Fight);
    this.views(LayerManager.UI_Popup, { FightBattle: FightBattleView });
    this.registerFunc(FightConst.PLAY_FIGHTRST, this.playFightRst);
    services.playFight = (report, onEnd) => this.playFightRst(report as FightReport, onEnd);
    services.canFight = () => !App.ViewManager.isOpen(ViewConst.FightBattle);
    resultSources.advice = (level) => {
      const pictures = FightConfig.getTurnImgs();
      return FightConfig.getDefeatTurn(level).map((jumpId) => ({ jumpId, picture: pictures[jumpId] ?? '' }));
    };
  }

  /** A battle that is still being shown ends with its own callback first. */
  playFightRst(report: FightReport, callBack?: () => void, owner?: unknown): void {
    App.ViewManager.close(ViewConst.FightBattle);
    const battle = App.ViewManager.open(ViewConst.FightBattle) as FightBattleView;
    battle.playReport(report, () => callBack?.call(owner));
  }
}
