import type { Numeric } from '@/framework/helpers/rewards';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';

/** A place of the ranking, with its draw points. */
export interface DrawPlace {
  r?: number;
  act?: { n?: string };
  sdjf?: number;
}

/** What is known of the ranking while it is open. */
export const noRanking = () => ({
  as: {} as Record<number, DrawPlace>,
  me: {} as DrawPlace,
  tp: 0,
  size: 0,
  currPage: 0,
  allPage: 0,
});

/** What the server says of the player beyond what it says in any holiday. */
export const celebrateState = {
  /** What was recharged and spent on each day, and the rewards for such days that are taken. */
  taskRechargeDay: {} as Record<string, number>,
  taskConsumeDay: {} as Record<string, number>,
  mids: [] as Numeric[],
  ...noRanking(),
};

/** The screens that glow until the player has been there. */
export const celebrateVisits = { main: false, shop: false, drawGift: false };

export type CelebrateEvent = HolidayEvent<typeof celebrateState, typeof celebrateVisits>;

export function setJoined(event: CelebrateEvent, screen: keyof typeof celebrateVisits): void {
  if (event.own[screen]) return;
  event.own[screen] = true;
  event.notify();
}
