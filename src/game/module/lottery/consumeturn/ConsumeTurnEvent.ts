import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { list, number, pair, rows, text } from '@/common/activity/readers';

export const turnState = {
  /** The cells won so far, from 1; the last is that of the latest spin. */
  ids: [] as number[],
  /** Spins left. */
  count: 0,
  /** All that the player has spent. */
  deposit: 0,
};

export const turnTexts = {
  /** What each spin takes, on top of those before it. */
  cost: list(number, ','),
  reward: rows({ id: number, item: pair, third: text, fourth: text, isJp: number }, ';'),
};

export type ConsumeTurnEvent = ActivityBaseModel<typeof turnState, typeof turnTexts>;

export interface Progress {
  /** How many thresholds lie behind. */
  passed: number;
  /** The threshold that is being filled, the one after it, and what counts towards it. */
  level: number;
  nextLevel: number;
  curValue: number;
}

/** A threshold that is met exactly stays the one being filled, unless it is the last. */
export function progressOf(thresholds: readonly number[], deposit: number): Progress {
  const progress = { passed: 0, level: 0, nextLevel: 0, curValue: deposit };
  for (const [place, level] of thresholds.entries()) {
    progress.level = level;
    progress.nextLevel = thresholds[place + 1] ?? 0;
    if (progress.curValue < level || (progress.curValue === level && progress.nextLevel)) break;
    progress.curValue -= level;
    progress.passed++;
  }
  return progress;
}
