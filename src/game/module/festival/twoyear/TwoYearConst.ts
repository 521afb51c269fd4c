// The kinds of rows, as the tables count.

export const TwoYearGiftType = { swap: 1, buy: 2 } as const;

export const TwoYearTaskType = { recharge: 1, consume: 2 } as const;

/** The last day of the calendar. */
export const TwoYearLoginMaxDay = 7;
