/** Stores outside the floor store that sell through its buy dialog, which is told which one it is. */
export const StoreType = { DRAGON_STORE: 1 } as const;
