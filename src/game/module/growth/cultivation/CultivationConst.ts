import { functionIds } from '@/framework/ids/functionIds';

/** What the model tells besides the replies: another year of cultivation is complete. */
export const CultivationConst = functionIds(['CULTIVATION_YEAR_CHANGE']);

/** The two ladders that experience leads up: the realms and the body. */
export const CultivationType = { Ferry: 1, body: 2 } as const;
export type CultivationType = (typeof CultivationType)[keyof typeof CultivationType];
