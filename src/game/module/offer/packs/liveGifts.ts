import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { clock } from '@/engine/clock';
import type { Numeric } from '@/framework/helpers/rewards';
import type { XzslActData } from './XzslActConfig';
import { XzslActConfig } from './XzslActConfig';

/** The products that the server has switched on. */
export interface LiveGifts {
  /** Those that it named last, the newest last. */
  show: string[];
  /** How many milliseconds each is on sale, and when it was first named. */
  times: Record<string, { cd: number; since: number }>;
}

export const triggeredState = { expired: [] as Numeric[], bom: 0 };
export type XzslEvent = ActivityBaseModel<typeof triggeredState, Record<never, never>, undefined, LiveGifts>;

/**
 * Takes the products that a record names. Their time counts from when they were first named, also after a lost
 * connection; one whose time has run out begins anew when it is triggered again.
 */
export function takeShown(
  live: LiveGifts,
  show: readonly { k: Numeric; v: number }[],
  isTriggered: boolean,
): void {
  live.show = show.map(({ k }) => String(k));
  for (const { k, v } of show) {
    const beginsAnew = isTriggered && !getCd(live, String(k));
    const since = beginsAnew ? undefined : live.times[k]?.since;
    live.times[k] = { cd: v, since: since ?? clock.now() };
  }
}

/** The whole seconds that a product has left. */
export function getCd({ times }: LiveGifts, pid: string): number {
  const { cd = 0, since = 0 } = times[pid] ?? {};
  return Math.max(0, Math.floor((cd - clock.now() + since) / 1000));
}

/** The options that have time left, the newest first. */
export function liveOptions(live: LiveGifts): XzslActData[] {
  return [...live.show].reverse().flatMap((pid) => (getCd(live, pid) && XzslActConfig.getOption(pid)) || []);
}

/** The ids of their gifts, each once. */
export function getGiftList(live: LiveGifts): number[] {
  return [...new Set(liveOptions(live).map(({ id }) => id))];
}
