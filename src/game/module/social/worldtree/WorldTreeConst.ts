/** How far the player's own prayer is. */
export const BlessBrayState = { canPray: 0, wait: 1, canGet: 2, hasGot: 3 } as const;
