/*
 * Hands the shared ranking board a description of itself as it opens: the fixed texts are
 * translated at once, while the rows and the player's own lines are functions that work on the
 * ranking passed to them.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { tr, trRich } from '@/framework/tr';
import { EmpyreanRankItem } from './EmpyreanRankItem';

const PLACE = 10724;
const COLUMNS = [PLACE, 10725, 10726];
const MY_PLACE = 10722;
const MY_SCORE = 10723;
const UNRANKED = 13792;
const NOTE = 13841;

/** Who has the highest score in the crawl. */
export class EmpyreanRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.Empyrean,
      title: tr(PLACE),
      columns: COLUMNS.map((id) => tr(id)),
      note: trRich(NOTE),
      cell: EmpyreanRankItem,
      // Places count from 1, so the entry at index 0 is parsed as place 1.
      rows: (ranking) =>
        ranking.getRankListDatas().map((item, index) => ranking.parseRankItemData(item, index + 1)),
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
        trRich(MY_SCORE, ranking.getMyRank()?.ctmxs ?? 0),
      ],
    });
  }
}
