/** The channels of the chat; those after the first three belong to single contests and maps. */
export const ChannelType = {
  world: 1,
  league: 2,
  system: 3,
  climb: 4,
  crossSer: 5,
  wjbzCrossSer: 6,
  crusade: 7,
  citywar: 8,
  newcitywar: 9,
  xianmo: 10,
  xianmoCamp: 11,
  grandHunt: 12,
  Battlefield: 13,
  /** The player's own logs, which the chat shows too. */
  DAILY: 14,
  JOURNAL: 15,
  /** The tab that holds both. */
  LOG: 16,
} as const;
