import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { Numeric } from '@/framework/helpers/rewards';

export const state = {
  /** The player's questionnaire at the server; `sid` is the last question answered. */
  avo: {} as { sid?: Numeric },
  wo: {} as object,
};

/** How far the player has come since the login, whatever the server reports of it. */
export const own = { answered: 0, hasQuit: false };

export type WenjuanEvent = ActivityBaseModel<typeof state, Record<never, never>, unknown, typeof own>;

/** An answer: the option, counted from 1, what was written, or both. */
export interface GivenAnswer {
  sid: Numeric;
  s?: number;
  txt?: string;
}

export function answerBody(sid: Numeric, s?: number, txt?: string): GivenAnswer {
  if (!s) return { sid, txt };
  return txt ? { sid, s, txt } : { sid, s };
}
