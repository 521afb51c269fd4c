/** What came of a walk: the chapter is won or lost, the player stands somewhere in it, or has left it. */
export const MapMoveSt = { win: 1, lose: 2, stop: 3, run: 4 } as const;
