/*
 * Fills the inherited list with one row for each configured reward for points, and passes on the
 * progress text it was opened with as the tip.
 */
import { trRich } from '@/framework/tr';
import { ClimbAwardView } from './ClimbAwardView';
import { ClimbConfig } from './ClimbConfig';

const TITLE = 10732;
const POINTS = 10733;
const GOAL = 10738;
const PROGRESS = 10750;

/** All rewards for points. */
export class ClimbScoreRankAwardView extends ClimbAwardView {
  /** Takes the player's points and his next goal: "120/200". */
  override open(progress: string): void {
    super.open(progress);
    this.showHeads(TITLE, POINTS);
    // Reward ids start at 1, so index 0 asks for id 1.
    const rows = Array.from({ length: ClimbConfig.rewardlength }, (_, index) => {
      const { rank1, items } = ClimbConfig.getRewardById(index + 1);
      return { txt: trRich(GOAL, rank1), items };
    });
    this.showRows(rows, trRich(PROGRESS, progress));
  }
}
