/*
 * Fills one row in a floor's list of clears. A fight's row shows the holder's power and leaves
 * reward and time blank, while a puzzle's row shows the reward text and the time taken.
 */
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RecordedClear } from './TeavenlyTowerModel';

const PUZZLE_REWARD = 10271;
const POWER = 10301;

/** One of the three recorded clears of a floor. */
export class TeavenlyTowerDetailItem extends skinned(
  BaseCell<RecordedClear & { rank: number }>,
  'TeavenlyTowerDetailItemSkin',
) {
  protected override dataChanged(): void {
    // Destructuring defaults replace undefined but not null, hence the pass through `withoutNulls`
    // first.
    const { actVo = {}, isFight, time = 0, rank } = withoutNulls(this.data);
    this.headIcon.update(actVo);
    this.nameLb.text = actVo.avo?.n ?? '';
    this.placeMark.place = rank;
    this.powerLb.textFlow = isFight ? trRich(POWER, actVo.avo?.s ?? 0) : '';
    this.rewardLb.textFlow = isFight ? '' : trRich(PUZZLE_REWARD);
    // Seconds become milliseconds here: 25 is passed on as 25000.
    this.timeLb.text = isFight ? '' : formatByType(time * 1000, 3);
  }
}
