/*
 * Fills the common ranking board with the arena's columns, awards and texts as soon as it opens.
 * Its button leads to the view that lists the same `ArenaConfig.ranking` awards by place.
 */
import { RankBoardView } from '../../../common/rank/RankBoardView';
import { RankIds } from '../../../common/rank/RankIds';
import { App } from '../../../framework/App';
import { ViewConst } from '../../../framework/ids/ViewConst';
import { tr, trRich } from '../../../framework/tr';
import { ArenaConfig } from './ArenaConfig';

/** The arena's ranking. */
export class ArenaRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.ARENA,
      title: tr(9180),
      columns: [9193, 9194, 9195, 9196].map((id) => tr(id)),
      awards: ArenaConfig.ranking,
      note: tr(9199),
      // Worked out from the ranking that the board hands in; a player without a row in it is shown
      // with 0.
      own: (ranking) => [
        trRich(9197, ranking.getRankByRankId(tr(9181))),
        trRich(9198, ranking.getMyRank()?.lp ?? 0),
      ],
      button: { label: tr(9118), call: () => App.ViewManager.open(ViewConst.ArenaRewardShowView) },
    });
  }
}
