/** What using an item does, the column `effecttype` of the item table. */
export const EffectType = {
  FERRY: 1,
  BOOK: 2,
  GONG: 3,
  DANSTOVE: 4,
  DANYAO: 5,
  ADEVICE: 6,
  PACKADD: 7,
  SOULOUT: 8,
  FOLWER: 9,
  FISHING: 10,
  FRIEND: 11,
  /** A pill of which only so many can be taken. */
  MEDICINE: 12,
  FASHION: 13,
  MAP: 14,
  FYLY: 15,
  JINGJIE: 16,
  PETPIECE: 17,
  SECTJION: 18,
  PACKAGE: 19,
  WINE: 20,
  SPECIALDAN: 21,
  LOCKATTR: 22,
  /** A box whose content the player chooses. */
  SELITEM: 23,
} as const;
