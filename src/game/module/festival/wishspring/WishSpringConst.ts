/** What falls in the catch game. */
export const WishSpringGameType = { gold: 1, ball: 2 } as const;
export type WishSpringGameType = (typeof WishSpringGameType)[keyof typeof WishSpringGameType];

/** Red packets of any other type are handed out by the event itself. */
export const WishSpringRedType = { player: 1 } as const;

/** Who may grab from a packet. */
export const WishSpringRedChannelType = { all: 1, legion: 2 } as const;

export const WishSpringDrawCostType = { item: 1, gold: 2 } as const;

/** The tabs of the exchange shop. */
export const WishSpringDrawExchangeType = { ordinary: 1, best: 2 } as const;

/** Prizes of any other type are ordinary ones. */
export const WishSpringDrawType = { best: 1 } as const;

/** Missions of any other type stand in the list, not on the board. */
export const WishSpringTaskType = { day: 1 } as const;
