/*
 * Shows the ranking of damage done to the boss. Opening it hands the shared ranking board its
 * titles, a function that turns the ranking into rows and one that builds the player's own two
 * lines. The functions read the event's model when they are called.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem } from '@/common/rank/RankModel';
import { rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { forgetBoard, placeLine } from '@/game/module/offer/shared/boards';
import type { FestivalBoss } from './bossRules';

/** Who has hurt the boss most. */
export class FestivalBossActRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.own(forgetBoard);
    this.showBoard({
      type: RankIds.FestivalBoss,
      title: tr(13179),
      columns: [tr(13180), tr(13181), tr(13182)],
      // The list is cut to maxRank before withDamage runs, so with a maxRank of 50 the rows after
      // the fiftieth are neither formatted nor shown.
      rows: (ranking) => ranking.getRankListDatas().slice(0, boss().texts.param.maxRank).map(withDamage),
      own: (ranking) => [
        placeLine(13183, RankIds.FestivalBoss, 13184),
        trRich(13185, boss().state.d || ranking.getMyRank()?.jrbosssh || 0),
      ],
    });
  }
}

/**
 * Returns a copy with the formatted damage, so the row held by the ranking stays as it was.
 */
function withDamage(row: RankItem): RankItem {
  return { ...row, valueLine: rich(getResourcesStr(Number(row.rank?.jrbosssh), 0.01)) };
}

function boss(): FestivalBoss {
  return App.ControllerManager.getControllerModel(ControllerConst.FestivalBossAct);
}
