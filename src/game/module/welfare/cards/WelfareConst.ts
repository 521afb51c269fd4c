/** What the cards grant; `getBuffAddByType` of `WelfareConfig` says how much of it the player has. */
export const PriviledgeType = {
  /** Not 0: methods may be upgraded automatically. */
  SPIRITROOT_UPG: 1,
  /** Read by the sect's training beside the position that it asks for. */
  SECTPOS: 2,
  /** The fraction added to the sect's salary. */
  SALARY_ADDPER: 3,
  /** Added to the chance of a breakthrough. */
  BREAK_SUC_ADDPER: 4,
  /** The fraction taken off the cost of leaving a sect. */
  PRES_REDPER: 5,
  ENTERCOUNT_ADD: 6,
  FISHCOUNT_ADD: 7,
  CHANCE_ADD: 8,
  MARKETENTER_ADD: 9,
  /** Not 0: fights on the palace and dragon maps may be skipped. */
  NO_BETTLE: 10,
} as const;

/** Which cards the player holds; a month card counts while it runs. */
export const HasBuyType = { NO: 0, MoodCard: 1, Forever: 2, Both: 3 } as const;
