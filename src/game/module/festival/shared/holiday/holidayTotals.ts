import { totalRow } from '@/common/pages/DuanWuTotalView';
import type { GoalsContent } from '@/common/pages/pages';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { requestId } from '@/framework/module/requestId';
import { trRich } from '@/framework/tr';
import type { AnyHoliday, HolidayPart } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';

export interface TotalRow extends Versioned {
  /** The count that it asks for. */
  times: Numeric;
  reward: string;
}

export interface TotalsOptions<Event> {
  rows: Rows<TotalRow>;
  /** The message that claims one by its `id`. */
  claim: MessageName;
  /** The text of a row, which gets its count. */
  text: number;
  /** What is counted and what is taken, where that isn't `total` and `gets`. */
  progress?(event: Event): { total: number; gets: readonly Numeric[] };
}

const TOTAL = { body: (id: number) => ({ id }) };

/** Rewards along a count, in the order of their table. They wait and can be claimed after the end too. */
export function holidayTotals<Event extends AnyHoliday = AnyHoliday>(options: TotalsOptions<Event>) {
  const { rows, claim, text, progress = ({ state }) => state } = options;
  const goals = (event: Event) => {
    const { total, gets } = progress(event);
    return rows(event).map(({ id, times, reward }) => ({
      text: trRich(text, times),
      reward,
      need: toNumber(times),
      have: total,
      isClaimed: isAmong(gets, id),
      claim: () => void event.applyFunc(requestId(claim, TOTAL), id),
    }));
  };
  return {
    goals,
    content: (event: Event): GoalsContent => ({ rows: goals(event).map(totalRow) }),
    requests: { [claim]: TOTAL } as HolidayPart['requests'],
    isRed: (event: Event) => goals(event).some(({ isClaimed, have, need }) => !isClaimed && have >= need),
  };
}

export type HolidayTotals = ReturnType<typeof holidayTotals<AnyHoliday>>;
