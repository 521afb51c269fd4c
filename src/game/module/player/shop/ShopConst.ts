import { functionIds } from '@/framework/ids/functionIds';

/** What the shop does that is no message. */
export const ShopConst = functionIds([
  /** A cricket fight has been shown to its end; tells the game to begin again. */
  'PLAYQQ_AGAIN',
]);

/** What the player does to a visitor, as the server is told. */
export const ShopNpc = { ROB: 1, HELP: 2 } as const;

/** Kinds of crickets; any other is `COLOR`. */
export const QuQuType = { RED: 1, YELLOW: 2, BLUE: 3, COLOR: 4 } as const;

/** How a cricket is chosen: by watching six of them, or by the server at once. */
export const PlayMode = { OBSERVE: 1, QUICK: 2 } as const;
