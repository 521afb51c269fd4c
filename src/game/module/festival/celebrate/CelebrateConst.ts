/** The days that the calendar has room for. */
export const CelebrateLoginMaxDay = 7;

/** The line of a reward for days in a row; any other value is that of spending. */
export const CelebrateTaskTatalType = { recharge: 1 } as const;

/** What there is in the cart game. The settings name the four targets by these numbers. */
export const CelebrateGameGroupType = {
  bigHouse: 1,
  smallHouse: 2,
  bigYeti: 3,
  smallYeti: 4,
  sock: 5,
  bird: 6,
  gift: 7,
  bonus: 8,
} as const;

export type GroupKind = keyof typeof CelebrateGameGroupType;
