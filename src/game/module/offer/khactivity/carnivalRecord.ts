import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, pair, pairs, rows, text } from '@/common/activity/readers';
import { hasTaskToClaim, type TaskRecord } from '@/common/activity/tasks';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { ItemUtils } from '@/common/ItemUtils';

export const khState = {
  /** What the player has recharged and spent, and the targets of each that are claimed. */
  ars: 0,
  acs: 0,
  rechargeTake: [] as number[],
  costTake: [] as number[],
  /** Today's tasks. */
  miss: [] as TaskRecord[],
  /** How often each offer and each row of the store was bought. */
  teHui: {} as Record<string, number>,
  store: {} as Record<string, number>,
};

/** Whether the store's button glows for what the player can afford. */
export const khOwn = { isStoreTishi: true };

export const khTexts = {
  /** The daily tasks: title, text with a place for the count, count, reward. */
  desc: rows({ id: number, txt1: text, txt2: text, count: number, point: pairs }),
  /** The tiers of recharging and of spending. */
  reward: tierRows,
  cost: tierRows,
  /** The special offers: former price, limit, product, reward. */
  more: rows({ index: number, yprice: text, num: number, recharge: text, reward: pairs }),
  /** The store: tab, item, price, limit. */
  note: rows({ id: number, type: number, reward: pair, dedicate: pair, num: number }),
};

export type Khactivity = ActivityBaseModel<typeof khState, typeof khTexts, undefined, typeof khOwn>;

/** Where something waits for the player. */
export function redsOf({ state, texts, own }: Khactivity) {
  const isWithinReach = ({ id, dedicate, num }: (typeof texts.note)[number]) =>
    (state.store[id] ?? 0) < num && ItemUtils.isItemEnough(dedicate);
  return {
    daily: hasTaskToClaim(state.miss),
    recharge: hasTierToClaim(texts.reward, state.ars, state.rechargeTake),
    spend: hasTierToClaim(texts.cost, state.acs, state.costTake),
    store: own.isStoreTishi && texts.note.some(isWithinReach),
  };
}
