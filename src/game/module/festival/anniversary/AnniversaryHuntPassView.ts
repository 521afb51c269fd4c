/*
 * Builds the popup with the rewards for cleared stages. The rows of the current run are put in
 * order of id, then claimedLast moves the claimed ones behind the rest. The state of a row follows
 * from the stage it needs, the stages cleared so far and the ids already in huntTake.
 */
import { claimedLast, wordedRow } from '@/common/activity/goalRows';
import { goalsPopup } from '@/common/pages/pages';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';

const TEXTS = { title: 13461, row: 13462, note: 13468 };
const GOALS = { below: 13463, reached: 13464, claim: 13465, wait: 13466 };

/** The rewards for stages that are cleared. They can be claimed after the end too. */
export const AnniversaryHuntPassView = goalsPopup((event: AnniversaryEvent) => ({
  title: tr(TEXTS.title),
  note: trRich(TEXTS.note),
  rows: claimedLast(
    ofRun(AnniversaryConfig.huntReward)(event)
      .sort((one, other) => one.id - other.id)
      .map(({ id, pass, reward }) =>
        wordedRow(GOALS, {
          text: trRich(TEXTS.row, pass),
          reward,
          need: toNumber(pass),
          have: event.state.pass,
          isClaimed: isAmong(event.state.huntTake, id),
          // The row's id is sent, not its stage; the same id is looked up in huntTake to mark the
          // row as claimed.
          claim: () => event.applyFunc(ProtoType.ANNIVERSARY_HUNTREWARD_REQ, id),
        }),
      ),
  ),
}));
