/** How often the purchases of a shop row start anew. The numbers are those of the tables. */
export const CollectType = {
  /** No limit. */
  Never: 1,
  Day: 2,
  Week: 3,
  Forever: 4,
} as const;
