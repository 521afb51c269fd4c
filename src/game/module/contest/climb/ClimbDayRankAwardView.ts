/*
 * Sets up ClimbRankView for the day, with its ranking type, size setting and reward list.
 */
import { ClimbRankAwardConst, ClimbRankConst } from './ClimbConst';
import { ClimbRankView } from './ClimbRankView';

/** The ranking of the day. */
export class ClimbDayRankAwardView extends ClimbRankView {
  protected readonly board = {
    type: ClimbRankConst.DAY,
    sizeKey: 'rankNumber',
    award: ClimbRankAwardConst.DayAward,
  };
}
