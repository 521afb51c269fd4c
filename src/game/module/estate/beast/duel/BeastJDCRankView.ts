/*
 * Sets up the common ranking board for the duel with its ranking type, headings and row class, and
 * adds a button that leads to the rewards.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BeastJDCRankItem } from './BeastJDCRankItem';

const TITLE = 7155;
const COLUMNS = [1066, 1067, 7136];
const REWARDS = 1071;
const MY_PLACE = 1069;
const UNRANKED = 9181;
const MY_POINTS = 7137;

/** The duel's ranking. */
export class BeastJDCRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.beastJDC,
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: BeastJDCRankItem,
      // A function, because the player's own place and points are read from the ranking it is
      // handed. Without an entry of his own he is shown with 0 points.
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
        trRich(MY_POINTS, ranking.getMyRank()?.jdjf ?? 0),
      ],
      button: { label: tr(REWARDS), call: () => App.ViewManager.open(ViewConst.BeastJDCAwardView) },
    });
  }
}
