/*
 * Sets up the shared ranking board for the idle adventure, with its title, columns, cell and the
 * player's own two lines.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { tr, trRich } from '@/framework/tr';
import { DeityTravelRankingItem } from './DeityTravelRankingItem';

const TITLE = 10513;
const COLUMNS = [975, 1407, 11968, 10353];
const MY_PLACE = 9197;
const UNRANKED = 10609;
const MY_BEST = 11972;

/** Whose party has come furthest. */
export class DeityTravelRankingView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.DrityTravel,
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: DeityTravelRankingItem,
      // Worked out from the ranking that the board hands over. A player without a row of his own
      // reads 0 as his best.
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
        trRich(MY_BEST, ranking.getMyRank()?.sygq ?? 0),
      ],
    });
  }
}
