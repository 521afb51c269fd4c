/*
 * Works out from the event state and the config tables what the player can claim, buy, grab or
 * play at the moment. The functions send no requests. The small checks serve single buttons or
 * rows, and `redEntries` joins them into one flag for each entry of the main screen, so a changed
 * rule here also changes those marks.
 */
import { offersInOrder } from '@/common/activity/offers';
import { ItemUtils } from '@/common/ItemUtils';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { hasDayToClaim } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { asGoods } from '@/game/module/festival/shared/holiday/soldRows';
import type { RedPacket, WishEvent } from './WishEvent';
import { WishSpringConfig as Config, type MissionRow, type OfferRow } from './WishSpringConfig';

export const MAX_DAY = 7;

/** The rows with their stocks: those that are sold out last, else by id. */
export function offersOf<Row extends OfferRow>(
  rows: readonly Row[],
  bought: Readonly<Record<string, Numeric>>,
) {
  // `map` gives a new array, so sorting it in place leaves the order of the config's rows alone.
  const offers = rows.map(asGoods);
  return offersInOrder(
    offers.sort((one, other) => Number(one.id) - Number(other.id)),
    bought,
  );
}

export function canExchange({ isSoldOut, price }: { isSoldOut: boolean; price: string }): boolean {
  return !isSoldOut && ItemUtils.isAllItemsEnough(price);
}

export function canClaimMission({ state }: WishEvent, { id }: MissionRow): boolean {
  // A task without a record yet gives an empty object and so can't be claimed.
  const { f, g } = state.missions[id] ?? {};
  return Boolean(f && !g);
}

/** The big reward is for all day tasks together. */
export function canClaimBig({ state }: WishEvent): boolean {
  const { dayList } = Config;
  // `every` is true for an empty list, so without the length check the reward could be claimed
  // when there are no day tasks.
  return !state.big && dayList.length > 0 && dayList.every(({ id }) => state.missions[id]?.g);
}

/** Whether the task at this place of the board is today's. */
export function isTaskDay({ state }: WishEvent, index: number): boolean {
  // Places count from 0 and days from 1: on day 3 the task at place 2 is today's.
  return index === state.nowDay - 1;
}

export function chancesLeft({ state }: WishEvent): number {
  return Math.max(0, Config.gameChance - state.n);
}

/** The packets that the player can still grab from. */
export function packetsToGrab({ state }: WishEvent): RedPacket[] {
  // At the daily limit or above nothing is left to grab, whatever packets are out.
  if (state.rn >= Config.getInitNumber('redpacketLimit')) return [];
  return Object.values(state.redMap).filter(({ x, y }) => x && !y);
}

export function getGameTotalRed(event: WishEvent): boolean {
  const { t, gRids } = event.state;
  // One unclaimed score reward that the total has reached is enough: with a total of 300, one at
  // 200 counts unless its key is among `gRids`.
  return (
    !event.isEnd() &&
    Config.godReward.entries.some(([key, { integral }]) => t >= toNumber(integral) && !isAmong(gRids, key))
  );
}

export function getDrawExchangeRed(event: WishEvent): boolean {
  return !event.isEnd() && offersOf(Config.shop.rows, event.state.sp).some(canExchange);
}

/** Whether something waits behind each entry of the main screen. */
export function redEntries(event: WishEvent) {
  const days = Config.sign.rows.filter((row) => Number(row.days) <= MAX_DAY);
  return {
    login: hasDayToClaim(event, days),
    task: canClaimBig(event) || Config.mission.rows.some((row) => canClaimMission(event, row)),
    red: packetsToGrab(event).length > 0,
    draw: ItemUtils.isAllItemsEnough(Config.getInitValue('itemDraw1')),
    exchange: getDrawExchangeRed(event),
    game: getGameTotalRed(event) || chancesLeft(event) > 0,
  };
}
