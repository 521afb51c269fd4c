/** A method is learned into one of few slots and can be forgotten, or belongs to the collection of its type. */
export const GongType = { SKILL: 1, BASE: 2 } as const;

/** Where the six round slots stand in their group. */
export const GongJueXuePosition = [1, 2, 3, 4, 5, 6].map((round) => ({
  round,
  x: ((round - 1) % 3) * 143,
  y: round > 3 ? 150 : 0,
}));
