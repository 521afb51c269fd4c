import { functionIds } from '@/framework/ids/functionIds';

/** The contest is shut, takes sign-ups, is fought, lets the teams be chosen. The server knows further states. */
export const LegionDuelStateType = { shut: 0, sign: 1, open: 2, ready: 3 } as const;

/** What the contest's time counts down while it is fought. */
export const LegionDuelPhase = { group: 1, groupRest: 2, peakRest: 3, peak: 4 } as const;

export const LegionDuelMainViewType = { none: 0, sign: 1, join: 2, duel: 3 } as const;

export const LegionDuelMatchType = { group: 1, peak: 2 } as const;

/** In a match a fight runs, there is a pause, all is over. */
export const LegionDuelMatchStateType = { conduct: 1, rest: 2, end: 3 } as const;

/** The two camps, and the peak where they meet. */
export const LegionDuelTeamType = { immortal: 1, demon: 2, peak: 3 } as const;

export const LegionDuelReportType = { leader: 1, unit: 2 } as const;

export const LegionDuelRewardType = { member: 1, leader: 2 } as const;

/** The bout in which the leaders fight, and the round by which the peak is asked for. */
export const LEADER_BOUT = -1;
export const PEAK_ROUND = -1;

/** The teams of a guild. */
export const TEAMS: readonly number[] = [1, 2, 3];

/** What the duel does besides its messages: it forgets the pages of a list. */
export const LegionDuelConst = functionIds(['LEGIONDUEL_CLEAR_COURSE', 'LEGIONDUEL_CLEAR_RANK']);
