import { functionIds } from '@/framework/ids/functionIds';

/** `ACT_REFRESH_REDBAG` tells the screens of a red bag that has nothing left for the player. */
export const NewyearConst = functionIds(['ACT_REFRESH_REDBAG']);

/** How a pack is paid. */
export const GiftType = { free: 1, item: 2, money: 3 } as const;

/** Who may take from a red bag: the whole server, or the sender's guild. */
export const RedBagType = { AllServer: 1, XianMeng: 2 } as const;
