/** The kinds of encounters that are shown or sorted in a way of their own. */
export const ChanceId = { PAID: 5, GUIDE: 11 } as const;

/** What an encounter is about: an acquaintance, goodwill, a game, or somebody of the sect by rank. */
export const chanceType = {
  KNOW: 1,
  FEELING: 2,
  PLAY: 3,
  ZHANGMEN: 6,
  SHOUXI: 7,
  ZHANGLAO: 8,
  HUFA: 9,
  DIZI: 10,
} as const;

/** How the server has judged a game. */
export const playAnswer = { RIGHT: 1, WRONG: 2 } as const;

/** The tags of rewards that are no items. */
export const rewardTip = { SPIRITROOT: 'SPIRITROOT', ZXQI: 'ZXQI' } as const;
