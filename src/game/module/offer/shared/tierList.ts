import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { TierData } from '@/common/activity/TierItem';
import { TierItem } from '@/common/activity/TierItem';
import { type tierRows, tiersInOrder } from '@/common/activity/tiers';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { OfferContent } from './OfferPanel';
import { usualTime } from './offerScreens';

/** How far the player is, and the targets whose rewards he has taken. */
export type TierProgress = readonly [reached: number, claimed: readonly Numeric[]];

export interface TierStyle extends Pick<TierData, 'go' | 'texts' | 'checksBag'> {
  /** The text that a target is filled into. */
  title: number;
  claim(target: number): void;
}

/** The list of an event's tiers, with the time that it has left. */
export function tierList(
  event: ActivityBaseModel,
  tiers: ReturnType<typeof tierRows>,
  [reached, claimed]: TierProgress,
  { title, claim, ...style }: TierStyle,
): Pick<OfferContent, 'rows' | 'cell' | 'time'> {
  const rows = tiersInOrder(tiers, reached, claimed).map(
    (tier): TierData => ({
      ...tier,
      ...style,
      event,
      reached,
      title: trRich(title, tier.t),
      claim: () => claim(tier.t),
    }),
  );
  return { rows, cell: TierItem, time: usualTime(event) };
}
