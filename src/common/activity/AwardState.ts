/** How far a reward is. Lists show what can be claimed first and what is done last. */
export const AwardState = {
  CAN_GET: 1,
  CANNOT_GET: 2,
  HAVE_GOT: 3,
} as const;

export type AwardStateValue = (typeof AwardState)[keyof typeof AwardState];
