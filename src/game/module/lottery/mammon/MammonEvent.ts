import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, rows, text } from '@/common/activity/readers';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';

export const mammonState = {
  /** Draws left. */
  nm: 0,
  /** The row of `reward` that prices the next draw. */
  an: 0,
  rcos: [] as WinRecord[],
};

export const mammonTexts = {
  reward: rows({ id: text, price: number }),
};

export type MammonEvent = ActivityBaseModel<typeof mammonState, typeof mammonTexts>;

/** The price of the next draw. The last row holds for all that follow it. */
export function nextPrice({ state, texts }: MammonEvent): ItemPair {
  return { k: ItemIds.gold, v: (texts.reward[state.an] ?? texts.reward.at(-1))?.price ?? 0 };
}
