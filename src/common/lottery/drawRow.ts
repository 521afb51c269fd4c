/**
 * For the row of a draw's request. Who leaves the screen while a draw waits, and comes back, finds the buttons live again;
 * another draw isn't paid for until the first is answered.
 */
export const drawRow = { oneAtATime: 'draw', gains: false, lateGains: 'ob' } as const;
