/** The icons at the sides of the home screen. */
export const MainiconIds = {
  jy: 1,
  bb: 2,
  mail: 3,
  yj: 4,
  fs: 5,
  hd: 6,
  fly: 7,
  rankSummary: 8,
  deityTravel: 9,
} as const;
