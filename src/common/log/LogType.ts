import { ChannelType } from '../config/ChannelType';

/** The logs that the server keeps for the player. */
export const LogType = {
  DAILY: ChannelType.DAILY,
  JOURNAL: ChannelType.JOURNAL,
  CAVE: 101,
  LINGGEN: 102,
  LOVER: 103,
  MAKELOVE: 104,
  SCHOOL: 105,
  EXPERIENCE: 106,
  STORE: 107,
  SMELTTREASURE: 108,
  SOULOUTADV: 109,
} as const;
