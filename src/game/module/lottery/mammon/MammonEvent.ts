import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { list, number, rows, text } from '@/common/activity/readers';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';

export const mammonState = {
  /** Draws left. */
  nm: 0,
  /** The row of `reward` that prices the next draw. */
  an: 0,
  /** What the player has recharged. */
  rg: 0,
  rcos: [] as WinRecord[],
};

export const mammonTexts = {
  /** The prices of the draws, and the least and the most that each gives. */
  reward: rows({ id: text, price: number, least: number, most: number }),
  /** The recharges that each earn a draw. */
  cost: list(number, ','),
};

export type MammonEvent = ActivityBaseModel<typeof mammonState, typeof mammonTexts>;

/** The next draw. The last row holds for all that follow it. */
export const nextDraw = ({ state, texts }: MammonEvent) => texts.reward[state.an] ?? texts.reward.at(-1);

export function nextPrice(event: MammonEvent): ItemPair {
  return { k: ItemIds.gold, v: nextDraw(event)?.price ?? 0 };
}
