import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { WarmActConfig } from './WarmActConfig';

/** The materials that have gone into the snowman, and the stages whose rewards are taken. */
export const snowmanState = { snowman: 0, alls: [] as Numeric[] };

export type WinterEvent = HolidayEvent<typeof snowmanState>;

/** The stages of the snowman as the player stands with them. */
export function snowmanStages(event: WinterEvent) {
  const { snowman, alls } = event.state;
  return ofRun(WarmActConfig.sonwman)(event).map(({ id, num, reward }) => {
    const isReceive = isAmong(alls, id);
    return { id, reward, isReceive, num: toNumber(num), waits: !isReceive && snowman >= toNumber(num) };
  });
}
