import type { TaskRecord } from '@/common/activity/tasks';
import type { Point } from '@/framework/helpers/MathUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';

/** What the server says of the player beyond what it says in any holiday. */
export const anniversaryState = {
  exchanges: {} as Record<string, number>,
  missions: [] as TaskRecord[],
  /** The hunts that are left, those that were bought, and those that were made. */
  hunts: 0,
  buyHunts: 0,
  nums: 0,
  /** The stages that are cleared, and the cells that are hunted in the next one. */
  pass: 0,
  points: [] as Point[],
  huntTake: [] as Numeric[],
};

/** The materials that the player has put into the slots of an exchange, by slot from 1. */
export type Choices = Readonly<Record<number, number>>;

export const anniversaryOwn = { exchangeMap: {} as Record<number, Choices> };

export type AnniversaryEvent = HolidayEvent<typeof anniversaryState, typeof anniversaryOwn>;
