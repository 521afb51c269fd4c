/** The five elements, by which spirit roots, methods and figures differ. */
export const element = { GOLD: 1, WOOD: 2, WATER: 3, FIRE: 4, LAND: 5 } as const;
