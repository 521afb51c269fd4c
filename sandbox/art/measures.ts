/** A whole turn in radians. */
export const turn = Math.PI * 2;

/** Places of drawings need no more than a tenth of a point. */
export const round = (value: number): number => Math.round(value * 10) / 10;
