/*
 * Shows a ranking board chosen by id, Xianli's by default. The id picks the title and the player's
 * own score, while the listed rows take the first filled key of SCORE_KEYS.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import type { RankRow } from '@/common/rank/RankModel';
import { tr, trRich } from '@/framework/tr';
import { placeLine } from '@/game/module/offer/shared/boards';
import { valuedRows } from './raceRows';

const TITLES: Readonly<Record<number, number>> = {
  [RankIds.Xianli]: 10397,
  [RankIds.FbXianli]: 10477,
  [RankIds.DzXianli]: 10479,
  [RankIds.LcXianli]: 10481,
  [RankIds.YHBPACT]: 11478,
};
const SCORE_KEYS = ['xl', 'lglv', 'xhls', 'xhlm', 'xhyt', 'xlts', 'lbxl', 'lbcq', 'lbzxl', 'fbxl'];
/** The minutes between two updates of the board on the server. */
const UPDATED_EVERY = 15;

/** The whole board of one of the races of a new server. */
export class XianliPhRankView extends RankBoardView {
  override open(board: number = RankIds.Xianli): void {
    super.open(board);
    // A board that TITLES doesn't name opens with an empty title.
    const title = TITLES[board];
    // A present xl wins, even as 0; fbxl is read only when xl is missing. Without an own row the
    // score is 0.
    const ownScore = (own: RankRow | undefined) =>
      (board === RankIds.YHBPACT ? own?.lbzxl : (own?.xl ?? own?.fbxl)) ?? 0;
    this.showBoard({
      type: board,
      title: title ? tr(title) : '',
      columns: [tr(975), tr(1407), tr(10398)],
      note: trRich(10401, UPDATED_EVERY),
      rows: (ranking) => valuedRows(ranking, SCORE_KEYS),
      own: (ranking) => [placeLine(10399, board), trRich(10400, ownScore(ranking.getMyRank()))],
    });
  }
}
