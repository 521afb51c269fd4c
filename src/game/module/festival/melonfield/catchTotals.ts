import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import type { MelonEvent } from './MelonEvent';
import { MelonFieldSummerConfig } from './MelonFieldSummerConfig';

/** The list of `DuanWuTotalView` that has the moles; any other has the draws. */
export const CATCH_LIST = 2;

/** The rewards for the moles caught in all. */
export const catchTotals = holidayTotals<MelonEvent>({
  rows: readAs(ofRun(MelonFieldSummerConfig.totalreward2), ({ nums, reward }) => ({ times: nums, reward })),
  claim: 'YUEXIA_DIGLETTS_REQ',
  text: 14198,
  progress: ({ state }) => ({ total: state.catchs, gets: state.digletts }),
});
