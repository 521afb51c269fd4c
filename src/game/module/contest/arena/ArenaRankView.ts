/*
 * Opens the shared ranking board with the arena's titles, columns and rows. Each ranking row gets
 * its reward from the arena's own table before it is drawn, and the lines about the player are
 * worked out from the same ranking.
 */
import { awardOf } from '@/common/rank/awards';
import { CommRankItem2, type RankLine } from '@/common/rank/CommRankItem2';
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem } from '@/common/rank/RankModel';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { ArenaConfig } from './ArenaConfig';

const TITLE = 9180;
const COLUMNS = [9193, 9194, 9195, 9196];
const NOTE = 9199;
const MY_PLACE = 9197;
const UNRANKED = 9181;
const MY_POPULARITY = 9198;
const REWARDS = 9118;

/** The arena's ranking. */
export class ArenaRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.ARENA,
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: CommRankItem2,
      rows: (ranking) => ranking.getRankListDatas().map(withReward),
      note: trRich(NOTE),
      // Both lines come from the ranking that is passed in; a player without an entry in it is
      // shown with a popularity of 0.
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
        trRich(MY_POPULARITY, ranking.getMyRank()?.lp ?? 0),
      ],
      button: { label: tr(REWARDS), call: () => App.ViewManager.open(ViewConst.ArenaRewardShowView) },
    });
    this.currentState = 'rewards';
  }
}

/**
 * Copies the row instead of adding to it, so the ranking's data stay as they came; a row without a
 * rank looks up place 0.
 */
function withReward(row: RankItem): RankLine {
  return { ...row, reward: strToCommIconRenderData(awardOf(ArenaConfig.ranking, row.rank?.r ?? 0)) };
}
