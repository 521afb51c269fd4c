import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, pair, parts, text } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { rising } from '@/common/boxes/stages';
import { accMul } from '@/framework/helpers/decimals';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';

export const treeState = {
  /** The running total of draws, and its stages that are claimed. */
  allTotal: 0,
  targets: [] as number[],
  /** A figure in gold that is only shown. */
  xians: 0,
  /** The newest first. */
  rds: [] as WinRecord[],
};

export const treeTexts = {
  reward: parts({ odds: text, stages: rising(tierRows) }),
  cost: fields({ price: pair }),
  rank: list(fields({ rate: number }, ':')),
};

export type CashCowEvent = ActivityBaseModel<typeof treeState, typeof treeTexts>;

/** The rates in percent, "7%、150%". */
export function ratesLine(rates: readonly { rate: number }[]): string {
  return rates.map(({ rate }) => `${accMul(rate, 100)}%`).join('、');
}
