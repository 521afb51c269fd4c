import type { GuideRecord } from '@/game/module/player/avatar/AvatarInfo';
import { GuideConfig, type GuideRow } from './GuideConfig';

/** The record of a player who wants no more steps. */
export const ENDED = -1;

export interface Turn {
  step: GuideRow;
  /** It is done already, and shown again as the way to the step whose turn it is. */
  wayTo?: GuideRow;
}

/** What a screen has to show of the tutorial when it opens, after the last step done in each group. */
export function turnOf(screen: number, records: readonly GuideRecord[]): Turn | undefined {
  if (records.some(({ v }) => v === ENDED)) return undefined;
  const due = GuideConfig.base.rows.filter(({ step, group }) => {
    const last = records.find(({ k }) => k === group)?.v || undefined;
    return GuideConfig.getPrevStepId(step) === last;
  });
  const own = due.find(({ viewid }) => viewid === screen);
  return own ? { step: own } : due.map((step) => wayTo(step, screen)).find(Boolean);
}

/** Whoever left in the middle of a group finds the way back from the step that leads away from here. */
function wayTo(due: GuideRow, screen: number): Turn | undefined {
  const stepBefore = ({ step }: GuideRow) => GuideConfig.getGuideData(GuideConfig.getPrevStepId(step));
  for (let step = stepBefore(due); step; step = stepBefore(step)) {
    if (step.viewid === screen && step.fingerid) return { step, wayTo: due };
  }
  return undefined;
}
