/** The main tabs of the store, the column `maintype` of its goods; the second is for who has ascended. */
export const ShopBigType = { FS: 1, XS: 2 } as const;
