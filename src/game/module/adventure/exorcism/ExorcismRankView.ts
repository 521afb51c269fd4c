/*
 * Sets up the shared rank board for one mode: the mode picks the ranking, and a callback builds
 * the player's own two lines from it.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { formatTextFlow } from '@/framework/helpers/format';
import { tr, trRich } from '@/framework/tr';
import { ExorcismPlayType } from './ExorcismConst';
import { ExorcismRankItem } from './ExorcismRankItem';

const TITLE = 1768;
const COLUMNS = [1769, 1770, 1771];
const MY_STARS = 1772;
const MY_PLACE = 1411;
const UNRANKED = 1412;

/** Who has the most stars in a mode. */
export class ExorcismRankView extends RankBoardView {
  override open(playType: number): void {
    super.open(playType);
    this.showBoard({
      type: playType === ExorcismPlayType.Forever ? RankIds.ExorcismForever : RankIds.Exorcism,
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: ExorcismRankItem,
      // A missing row or a place of 0 counts as unranked, and missing stars read as 0. With `r` 3
      // and `es` 40 the lines give place 3 and 40 stars.
      own: (ranking) => {
        const me = ranking.getMyRank();
        return [
          me && me.r > 0 ? trRich(MY_PLACE, me.r) : trRich(UNRANKED),
          formatTextFlow('{0}{1}', trRich(MY_STARS), me?.es ?? 0),
        ];
      },
    });
  }
}
