import type { Reward } from '@/framework/helpers/rewards';
import type { MessageRecord } from '@/framework/net/message';

/** What a sweep of a mode would bring now. */
export interface SweepOffer {
  /** How much there is to sweep; at 0 the mode isn't listed. */
  num: number;
  /** The rewards in any form, or only item ids joined by commas. */
  rewardStr: Reward;
  /** They only may drop. */
  isChance?: boolean;
  /** One item, "1001:10". */
  cost?: string | undefined;
}

export interface SweepMode {
  offer(): SweepOffer;
  /** Takes the mode's result, which is shaped like the reply to a sweep of its own. */
  take(message: MessageRecord): void;
}

export const sweepModes = new Map<number, SweepMode>();

/** Enters a mode by its `SweepId`; its module does so when it starts. */
export function offerSweep(id: number, mode: SweepMode): void {
  sweepModes.set(id, mode);
}
