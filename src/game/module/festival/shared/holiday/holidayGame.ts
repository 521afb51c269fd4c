import { type AnyHoliday, FULL_PAGE, type HolidayPart } from './HolidayRecord';
import { isShopRed } from './holidayShop';

/**
 * The tab of a holiday's game, with the messages that start a game, report the score so far and settle it. It is red
 * while games are left, and with the shop that opens from it. See `showsResult` for the row of the settlement.
 */
export function holidayGame(
  part: Required<Pick<HolidayPart, 'view' | 'page' | 'requests'>> & Pick<HolidayPart, 'popups'>,
): HolidayPart {
  return {
    ...part,
    banner: FULL_PAGE,
    isRed: (event) => isShopRed(event) || (!event.isEnd() && playsLeft(event) > 0),
  };
}

/** The games that the player still has, of the record's `plays`. */
export function playsLeft({ look, state }: Pick<AnyHoliday, 'look' | 'state'>): number {
  return Math.max(0, (look.plays?.() ?? 0) - state.gameTimes);
}
