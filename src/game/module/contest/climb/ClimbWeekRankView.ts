/*
 * Supplies the type, length setting and award kind of the week, from which ClimbRankView does the
 * rest.
 */
import { ClimbRankAwardConst, ClimbRankConst } from './ClimbConst';
import { ClimbRankView } from './ClimbRankView';

/** The ranking of the week. */
export class ClimbWeekRankView extends ClimbRankView {
  protected readonly board = {
    type: ClimbRankConst.WEEK,
    sizeKey: 'weekRankNumber',
    award: ClimbRankAwardConst.WeedAward,
  };
}
