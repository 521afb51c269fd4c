import type { GuideRecord } from '@/game/module/player/avatar/AvatarInfo';
import { GuideConfig, type GuideRow } from './GuideConfig';

/** The record of a player who wants no more steps. */
export const ENDED = -1;

/** The step that is due on a screen, after the last one done in each group. */
export function stepDueOn(screen: number, records: readonly GuideRecord[]): GuideRow | undefined {
  if (records.some(({ v }) => v === ENDED)) return undefined;
  return GuideConfig.base.rows.find((row) => {
    const last = records.find(({ k }) => k === row.group)?.v || undefined;
    return GuideConfig.getPrevStepId(row.step) === last && screenOf(row) === screen;
  });
}

/** A step that names no screen goes on where the one before it was. */
function screenOf({ step, viewid }: GuideRow): number | undefined {
  const before = viewid ? undefined : GuideConfig.getGuideData(GuideConfig.getPrevStepId(step));
  return before ? screenOf(before) : viewid;
}
