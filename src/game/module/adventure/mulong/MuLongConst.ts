/** The two times of a herd: that of the herding, and that until its next yield. */
export const TimeType = { MuLong: 1, Yield: 2 } as const;

/** What one more herding is paid with. */
export const BuyType = { XianShi: 1, ShengWang: 2 } as const;
