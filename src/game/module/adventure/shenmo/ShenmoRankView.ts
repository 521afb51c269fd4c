/*
 * Hands the shared rank board what differs for this ranking: its type, its texts made from ids,
 * and the item that draws a row.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { tr, trRich } from '@/framework/tr';
import { ShenmoRankItem } from './ShenmoRankItem';

const TITLE = 11359;
const NOTE = 11346;
const COLUMNS = [975, 1407, 11363, 11362];
const MY_PLACE = 10399;
const MY_CHAPTER = 11364;
const UNRANKED = 1335;

/** Who has come furthest in the demon realm. */
export class ShenmoRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.Shenmo,
      title: tr(TITLE),
      note: trRich(NOTE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: ShenmoRankItem,
      // Worked out from the ranking that is passed in; a player without a row gets chapter 0.
      own: (ranking) => [
        trRich(MY_PLACE, ranking.getRankByRankId(trRich(UNRANKED))),
        trRich(MY_CHAPTER, ranking.getMyRank()?.smd ?? 0),
      ],
    });
  }
}
