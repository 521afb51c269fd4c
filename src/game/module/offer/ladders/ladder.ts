import { AwardState } from '@/common/activity/AwardState';
import { awardState } from '@/common/activity/tiers';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toRecharge, withSpace } from '@/game/module/offer/shared/actions';
import type { HeadContent } from '@/game/module/offer/shared/OfferHead';
import type { OfferScreen } from '@/game/module/offer/shared/offerScreens';

/** A gift of a ladder. */
export interface Rung {
  /** The amount that unlocks it; claims name it by that. */
  acc: number;
  rw: ItemPair[];
}

/** What was recharged, and the gifts that are taken. They are taken in order. */
export const ladderState = { r: 0, hasGot: [] as number[] };
type Progress = typeof ladderState;

export const rungState = ({ acc }: Rung, { r, hasGot }: Progress) => awardState(acc, r, hasGot);

export function hasRungToClaim(rungs: readonly Rung[], progress: Progress): boolean {
  return rungs.some((rung) => rungState(rung, progress) === AwardState.CAN_GET);
}

/** The first item of a gift, which floats. */
export function heroOf({ rw: [first] }: Rung, sinks: number): HeadContent['hero'] {
  return first && { picture: ItemConfig.getItemIcon(first.k), sinks };
}

/** Claims the gift that is next, or leaves for the store where it isn't reached. */
export function climb(
  rung: Rung,
  progress: Progress,
  screen: OfferScreen,
  claim: (acc: number) => unknown,
): void {
  if (rungState(rung, progress) === AwardState.CAN_GET) {
    withSpace(rung.rw, () => claim(rung.acc));
    return;
  }
  toRecharge();
  screen.closeSelf();
}
