import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim } from '@/common/activity/tiers';
import type { ItemPair } from '@/framework/helpers/rewards';
import { CultivationAwdActView, cultivatedYears } from './CultivationAwdActView';

/** The milestones in years with their rewards, and those that are taken. */
const state = { tgs: [] as { t: number; rw: ItemPair[] }[], alGet: [] as number[] };

export type CultivationAwdEvent = ActivityBaseModel<typeof state>;

/** Rewards for the years that the player has cultivated. */
export const cultivationAwdAct = activity({
  name: 'CultivationAwdAct',
  ids: [ActivityIds.CULTIVATION_AWD],
  page: { CultivationAwdAct: CultivationAwdActView },
  state,
  requests: { ACT_AVAYEAR_AWARD_REQ: { body: (tag: number) => ({ tag }) } },
  red: ({ openState, state }): boolean =>
    openState && hasTierToClaim(state.tgs, cultivatedYears(), state.alGet),
});
