import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { Numeric } from '@/framework/helpers/rewards';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { NO_DIGS } from './digRules';

/** What the server says of the mole hunt. */
export const huntState = {
  /** The chapter of the hunt under way, 0 without one, and the digs left. */
  cur: 0,
  step: 0,
  /** The mole's column and row: "2,0". */
  dishu: '',
  /** The moles caught in all, and the rewards for them that are taken. */
  catchs: 0,
  digletts: [] as Numeric[],
  curp: undefined as unknown,
  progress: NO_DIGS,
};

export const melonOwn = {
  /** The field takes no taps. It outlasts the screen, as the dig does that it waits for. */
  isFind: false,
  /** The misses whose replies are still to come; `step` doesn't know of them yet. */
  waiting: 0,
  /** The mole is out: caught, or shown after the last miss, which has this hint. Replies before it is sent are to misses. */
  mole: undefined as { isCaught: boolean; hint?: string; isSent?: boolean } | undefined,
  /** The calendar has chosen a day by itself since one was last taken. Other news may come before that reply. */
  gotState: false,
};

export type MelonEvent = HolidayEvent<typeof huntState, typeof melonOwn>;

export function melonEvent(): MelonEvent {
  return ActivityUtil.getActivityModelById(ActivityIds.MelonFieldSummer) as MelonEvent;
}
