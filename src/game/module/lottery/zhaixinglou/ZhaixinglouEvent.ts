import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, rows, text } from '@/common/activity/readers';
import { hasTierToClaim } from '@/common/activity/tiers';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemPair } from '@/framework/helpers/rewards';

export const SLOTS = 9;

export const towerState = {
  /** The running total of draws, and its targets that are claimed. */
  total: 0,
  targets: [] as number[],
  freeTimes: 0,
  /** The prizes of this round, and those that are revealed, slot by slot. */
  round: [] as ItemPair[],
  obtained: [] as ItemPair[],
};

export const towerTexts = {
  reward: rows({ first: text, second: text, weight: number, fourth: text, itemId: number }),
  rank: rows({ t: number, k: number, v: number }),
  cost: fields({ first: text, price: fields({ k: number, v: number }, ';') }),
};

export type ZhaixinglouEvent = ActivityBaseModel<typeof towerState, typeof towerTexts>;

export function isRewardReceive({ state, texts }: ZhaixinglouEvent): boolean {
  return hasTierToClaim(texts.rank, state.total, state.targets);
}

/** The slot that the next draw reveals. After a finished round it is the first again. */
export function nextSlot({ obtained }: typeof towerState): number {
  return obtained.length % SLOTS;
}

/** The finest first, and of the same item the larger count. */
export function sortRoundReward(round: readonly ItemPair[]): ItemPair[] {
  return [...round].sort((one, other) =>
    one.k === other.k ? other.v - one.v : ItemConfig.getItemQua(other.k) - ItemConfig.getItemQua(one.k),
  );
}
