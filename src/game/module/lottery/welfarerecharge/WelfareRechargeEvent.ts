import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, once, pairs, rows, text } from '@/common/activity/readers';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

export const gradeState = {
  /** The grade that the last lottery has given. */
  g: 0,
  /** Lotteries made, and how many there are where the server says so itself. */
  lt: 0,
  dts: undefined as Numeric | undefined,
  /** What is recharged, by grade. */
  cids: {} as Record<string, number>,
};

export const gradeTexts = {
  cost: fields({ recs: text, dts: number }),
  reward: once(rows({ g: number, second: text, rwt: pairs })),
};

export type WelfareRechargeEvent = ActivityBaseModel<typeof gradeState, typeof gradeTexts>;

export function drawsLeft({ state, texts }: WelfareRechargeEvent): number {
  return Math.max(0, Number(state.dts ?? texts.cost.dts) - state.lt);
}

/** What the present grade gives; nothing without one. */
export function getReward({ state, texts }: WelfareRechargeEvent): ItemPair[] | undefined {
  return texts.reward.find(({ g }) => g === state.g)?.rwt;
}

export function getRecharge({ state }: WelfareRechargeEvent, grade: number): number {
  return state.cids[grade] ?? 0;
}
