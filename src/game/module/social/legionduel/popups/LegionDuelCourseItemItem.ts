/*
 * Draws one match as two guild cards, each picking its own side from the same record; the marks
 * and the wording of the leader's line are handed in, with a default for a missing name.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { SMALL_MARKS } from '../LegionDuelSide';
import { SIDES } from '../match/staging';
import type { LegionDuelMatchVo } from '../records';

const LEADER = 14313;

/** Two guilds that have met. */
export class LegionDuelCourseItemItem extends skinned(
  BaseCell<LegionDuelMatchVo>,
  'LegionDuelCourseItemItemSkin',
) {
  protected override dataChanged(): void {
    for (const side of SIDES) {
      this[`${side}Card`].showGuild(this.data, side, SMALL_MARKS, ({ leaderName = '' }) =>
        trRich(LEADER, leaderName),
      );
    }
  }
}
