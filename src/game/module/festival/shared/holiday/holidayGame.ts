import type { MessageName } from '@/framework/ids/ProtoType';
import type { ReplyRow } from '@/framework/module/rows';
import { type AnyHoliday, FULL_PAGE, type HolidayPart } from './HolidayRecord';
import { isShopRed } from './holidayShop';

export interface GameOptions extends Pick<HolidayPart, 'view' | 'page' | 'popups' | 'requests'> {
  /** The messages that start a game, that report the score so far, and that settle it. */
  start: MessageName;
  save?: MessageName;
  settle: MessageName;
  /** The keys of the score in the last two. */
  score: readonly string[];
  /** What the reply to the settlement does besides; see `showsResult`. */
  settled?: ReplyRow;
}

/** The tab of a holiday's game. It is red while games are left, and with the shop that opens from it. */
export function holidayGame({
  start,
  save,
  settle,
  score,
  settled,
  requests,
  ...part
}: GameOptions): HolidayPart {
  return {
    ...part,
    banner: FULL_PAGE,
    requests: {
      [start]: {},
      ...(save && { [save]: { body: score, repeats: true } }),
      [settle]: { body: score, ...settled },
      ...requests,
    },
    isRed: (event) => isShopRed(event) || (!event.isEnd() && playsLeft(event) > 0),
  };
}

/** The games that the player still has, of the record's `plays`. */
export function playsLeft({ look, state }: Pick<AnyHoliday, 'look' | 'state'>): number {
  return Math.max(0, (look.plays?.() ?? 0) - state.gameTimes);
}
