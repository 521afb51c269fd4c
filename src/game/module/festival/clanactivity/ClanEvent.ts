import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { Numeric } from '@/framework/helpers/rewards';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import type { TierRow } from './ClanactivityConfig';
import { ClanactivityConfig } from './ClanactivityConfig';

export const clanState = {
  /** All draws, and those that count towards the guarantee. */
  tl: 0,
  ts: 0,
  recharge: 0,
  /** The ids of the tiers that are claimed: of draws, and of what was recharged. */
  targets: [] as Numeric[],
  rechargeTake: [] as Numeric[],
  /** How often each offer was bought. */
  gifts: {} as Record<string, Numeric>,
};

export interface ClanOwn extends FestivalOwn {
  /** The player has been warned of the end. */
  isTips: boolean;
}

export type ClanEvent = ActivityBaseModel<typeof clanState, Record<never, never>, TabbedLook, ClanOwn>;

export function drawTiers({ state }: ClanEvent) {
  return tiersOf(ClanactivityConfig.cumulative.rows, state.tl, state.targets);
}

export function rechargeTiers({ state }: ClanEvent) {
  return tiersOf(ClanactivityConfig.tired.rows, state.recharge, state.rechargeTake);
}

export function isAnyWaiting(tiers: ReturnType<typeof tiersOf>): boolean {
  return tiers.some(({ have, need, isClaimed }) => have >= need && !isClaimed);
}

function tiersOf(table: readonly TierRow[], have: number, claimed: readonly Numeric[]) {
  const ids = claimed.map(Number);
  return table.map(({ id, count, reward }) => ({
    id,
    reward,
    have,
    need: Number(count),
    isClaimed: ids.includes(Number(id)),
  }));
}
