/** How an entry or a sweep is paid. */
export const EntryType = { free: 1, paid: 2 } as const;

/** What lies on a cell of a layer. */
export const EmpyreanCellType = { start: 0, monster: 1, box: 2, buff: 3, boss: 4, portal: 5 } as const;

/** The type of the buffs that raise an attribute. */
export const ATTRIBUTE_BUFF = 3;
