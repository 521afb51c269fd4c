/** What lies on a cell of a chapter's map. */
export const MapPosType = { enter: 1, exit: 2, res: 3, monster: 4, chest: 5, secret: 6, fate: 7 } as const;
