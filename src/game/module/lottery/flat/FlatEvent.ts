import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, pair, rows, text } from '@/common/activity/readers';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { Countdown } from '@/framework/module/Countdown';

export const peachState = {
  /** The multiplier in force, and the milliseconds that it had left when the server told of it. */
  muls: 0,
  mulCd: 0,
  /** Milliseconds by multiplier. */
  allMuls: {} as Record<string, number>,
  /** A multiplier is sold only while it is 1. */
  isDrop: 0,
  /** The prizes that wait, and those taken last. */
  rw: [] as ItemPair[],
  ob: [] as ItemPair[],
};

export const peachTexts = {
  reward: rows({ item: text, weight: number }),
  /** The multipliers, with two times in seconds. */
  rank: rows({ mul: number, first: number, second: number, cost: pair }),
};

/** `resTime`: what is left of the multiplier by now. */
export type FlatEvent = ActivityBaseModel<
  typeof peachState,
  typeof peachTexts,
  undefined,
  { resTime: Countdown }
>;

/** The prizes that wait: the finest first, then the most. */
export function showReward(rw: readonly ItemPair[]): ItemPair[] {
  const quality = ({ k }: ItemPair) => Number(ItemConfig.getItemQua(k));
  return [...rw].sort((one, other) => quality(other) - quality(one) || other.v - one.v);
}
