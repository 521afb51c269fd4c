/** Any whole number from 0 up to, not including, the count. */
export const chance = (count: number): number => Math.floor(Math.random() * count);

export const anyOf = <Thing>(things: readonly Thing[]): Thing | undefined => things[chance(things.length)];
