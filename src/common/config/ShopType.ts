/** The tabs of the store: four floors of goods, and what is bought with money. */
export const ShopType = { LBG: 1, CSG: 2, SWS: 3, XYF: 4, CZ: 5 } as const;
