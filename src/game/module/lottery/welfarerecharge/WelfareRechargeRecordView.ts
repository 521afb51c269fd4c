/*
 * The list of recharges takes its grades from the texts and its amounts from the state, and is
 * rebuilt whole at each refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { drawsLeft, getRecharge, type WelfareRechargeEvent } from './WelfareRechargeEvent';

const TEXTS = { left: 12142, grade: 12148 };
const NUMBER_COLOR = 8_601_347;

/** What is recharged for each grade. */
export class WelfareRechargeRecordView extends skinned(
  ActivityPage<WelfareRechargeEvent>,
  'WelfareRechargeRecordSkin',
) {
  override refresh(): void {
    const { event } = this;
    this.numLb.textFlow = trRich(TEXTS.left, NUMBER_COLOR, drawsLeft(event));
    // The lines keep the order of the reward table. A grade without an entry in the state still
    // gets its line, with 0.
    this.recordLb.textFlow = joinRich(
      event.texts.reward.map(({ g }) => trRich(TEXTS.grade, g, getRecharge(event, g))),
    );
  }
}
