import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, once, rows } from '@/common/activity/readers';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';

/** A draw with its multiplier and what it brought. */
interface Rebate {
  times: number;
  xians: number;
}

export const rebateState = {
  /** Draws that can be made now, and the number of the next one, from 1. */
  lt: 0,
  nlt: 1,
  /** What the player has recharged. */
  xs: 0,
  /** The draws of all players, and the player's own with their times. */
  ars: [] as (Rebate & { name: string })[],
  mrs: [] as (Rebate & { ms: number })[],
};

export const rebateTexts = {
  cost: once(rows({ id: number, cost: number, recharge: number }, ';')),
  reward: once(rows({ id: number, draw: rows({ bei: number, weight: number }, ';') }, '|', '-')),
};

export type FlzpEvent = ActivityBaseModel<typeof rebateState, typeof rebateTexts>;

/** The price of the next draw; nothing when all are made. */
export function getNextCost({ state, texts }: FlzpEvent): ItemPair | undefined {
  const tier = texts.cost[state.nlt - 1];
  return tier && { k: ItemIds.gold, v: tier.cost };
}

/** What is still to be recharged for another draw; -1 when all are unlocked. */
export function getNextRecharge({ state, texts }: FlzpEvent): number {
  const tier = texts.cost.find(({ recharge }) => recharge > state.xs);
  return tier ? tier.recharge - state.xs : -1;
}
