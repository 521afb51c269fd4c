/** The columns and rows of the hunt's grid, both counted from 1. */
export const AnniversaryHuntCol = 5;
export const AnniversaryHuntRow = 5;

/** How far below the middle of its cell a monster stands, by row. */
export const AnniversaryHuntDeviation = [-4, -6, -8, -10, -12];

/** How many of a material fill one slot of a free choice. */
export const AnniversaryExchangeNum = 5;

/** The groups of the missions, as the table counts. */
export const AnniversaryTaskType = { daily: 1, recharge: 2, consumption: 3 } as const;
