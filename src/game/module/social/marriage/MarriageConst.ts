import { functionIds } from '@/framework/ids/functionIds';

/** `ENTER` leads to the player's home if he is married, else to the matchmaker; or tells why not yet. */
export const MarriageConst = functionIds(['ENTER']);

/** What a push tells of. */
export const MarriageNews = { proposed: 1, accepted: 2, declined: 3, divorced: 4 } as const;

export const MarriageCardType = { proposal: 1, wedding: 2 } as const;

/** What the matchmaker is asked for. */
export const MarriageWish = { register: 2, find: 3 } as const;

export const ProposalAnswer = { accept: 1, refuse: 2 } as const;

export const BlessOption = { bless: 1, pass: 2 } as const;

/** The grade of a plain wedding and of its house. */
export const PLAIN_GRADE = 1;
