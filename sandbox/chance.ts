/** Any whole number from 0 up to, not including, the count. */
export const chance = (count: number): number => Math.floor(Math.random() * count);

/** A whole number within a twentieth of this one, so that no two blows of the same strength are alike. */
export const about = (value: number): number => Math.round(value * (0.95 + Math.random() / 10));

/** The same things in any order. */
export const shuffled = <Thing>(things: readonly Thing[]): Thing[] =>
  things
    .map((thing) => ({ thing, lot: Math.random() }))
    .sort((one, other) => one.lot - other.lot)
    .map(({ thing }) => thing);

export const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined => things[chance(things.length)];
