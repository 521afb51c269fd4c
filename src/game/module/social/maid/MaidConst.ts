/** The texts of the maid: what her screens say of her service, and her lines there and in the cave. */
export const MaidType = {
  DESC: 1,
  REWARD_DESC: 2,
  RECRUIT: 3,
  NO_RECRUIT: 4,
  RECRUIT_CAVE: 5,
  NO_RECRUIT_CAVE: 6,
} as const;

/** What the maid's screens tell the screen `Cave` when they close. */
export interface MaidHost {
  showMaid(isShown: boolean): void;
}
