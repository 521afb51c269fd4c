/** The two modes, each with its own stages and progress. */
export const ExorcismPlayType = { Normal: 1, Forever: 2 } as const;

/** The stars of a chapter that open its three rewards. */
export const ExorcismBoxStar = { star1: 6, star2: 12, star3: 18 } as const;

/** The same in their order, each with the column of its reward. */
export const ExorcismBoxStar2 = (['star1', 'star2', 'star3'] as const).map((column) => ({
  column,
  needed: ExorcismBoxStar[column],
}));
