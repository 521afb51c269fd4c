import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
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
      awards: ArenaConfig.ranking,
      note: tr(NOTE),
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(tr(UNRANKED))),
        trRich(MY_POPULARITY, ranking.getMyRank()?.lp ?? 0),
      ],
      button: { label: tr(REWARDS), call: () => App.ViewManager.open(ViewConst.ArenaRewardShowView) },
    });
  }
}
