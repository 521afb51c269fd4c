/** The buildings and places in the picture of the cave, by the names of their parts. */
export type CavePlace =
  'lqfImg' | 'ycImg' | 'xfImg' | 'jjImg' | 'ldsImg' | 'ckImg' | 'jgsImg' | 'lcImg' | 'hmmcImg';

/**
 * The screens behind them; each module files its own.
 * @filledBy Product, Lovers, Cave, Beast, Pet, MuLong
 */
export const cavePlaces = new Map<CavePlace, number>();
