// The kinds of rows, as the tables count.

export const ThreeYearDrawGiftType = { swap: 1, buy: 2, free: 3 } as const;

/** Any other row of the shop is paid with items. */
export const ThreeYearShopType = { buy: 2 } as const;

export const ThreeYearTaskType = { daily: 1, recharge: 2, consume: 3 } as const;

/** What comes out of a hole: a mole or a firecracker. */
export type ThreeYearGameType = 'hamster' | 'maroon';

/** The prize slots of the draw, and the holes of the game. */
export const ThreeYearDrawItemNum = 4;
export const ThreeYearDrawHoleNum = 9;
