/** What the details of a piece of equipment offer: to put it on, to take it off, or nothing. */
export const EquipBtnState = { UP: 1, DOWN: 2, SURE: 3 } as const;
