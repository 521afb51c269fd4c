/** What kind of thing an item is, the column `type` of the item table; each kind is counted by a module of its own. */
export const DataIdKind = {
  ITEM: 1,
  RES: 2,
  EQUIPMENT: 3,
  FISHING: 4,
  FABAOMETAIL: 5,
  MULONG: 6,
  Beast: 7,
  Weapon: 8,
  Space: 9,
  ClanWare: 10,
  PETEQUIP: 11,
} as const;
