/** The paths, as the role's `job` names them; 0 before one is chosen. */
export const TurnjobType = { ORLITH: 1, XIUMO: 2, XIUXIAN: 3 } as const;

/** The zdao positions of each of the three skills. */
export const TurnjobSkill = [
  [1, 2, 3],
  [4, 5, 6],
  [7, 8, 9],
] as const;

export const TurnjobPosNum = TurnjobSkill.flat().length;
