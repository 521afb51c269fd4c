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

export const triggeredState = { expired: [] as Numeric[] };
export type XzslEvent = ActivityBaseModel<typeof triggeredState, Record<never, never>, undefined, LiveGifts>;

/** Takes the products that a record names. A later time for one still counts from the first. */
export function takeShown(live: LiveGifts, show: readonly { k: Numeric; v: number }[]): void {
  live.show = show.map(({ k }) => String(k));
  for (const { k, v } of show) live.times[k] = { cd: v, since: live.times[k]?.since ?? clock.now() };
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
