/*
 * Lists rewards for the levels a player reaches. `tiersInOrder` joins the levels in `tgs` with the
 * player's `lv` and the claimed ones in `alGet`, and each tier becomes a row whose claim sends its
 * level. The red mark is worked out from the same three values.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type AwardData, AwardItem } from '@/common/activity/AwardItem';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim, tiersInOrder } from '@/common/activity/tiers';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { boardPage } from '@/game/module/offer/shared/boardPage';

/**
 * One text for both states of the button, claimable and still waiting.
 */
const CLAIM = 3320;

/** The levels with their rewards, those that are claimed, and the player's own. */
const state = { tgs: [] as { t: number; rw: ItemPair[] }[], alGet: [] as number[], lv: 0 };

const RealmAwdActView = boardPage((event: ActivityBaseModel<typeof state>) => ({
  banner: { banner: 'jjjl_img_banner_png' },
  cell: AwardItem,
  rows: tiersInOrder(event.state.tgs, event.state.lv, event.state.alGet).map(
    (tier): AwardData => ({
      ...tier,
      title: trRich(3330, CultivationConfig.getBoundaryName(tier.t)),
      claimText: CLAIM,
      waitText: CLAIM,
      // `t` is at once the level to reach, the key for its name and the tag of the request.
      claim: () => void event.applyFunc(ProtoType.ACT_AVALV_AWARD_REQ, tier.t),
    }),
  ),
}));

/** Rewards for reaching realms. */
export const realmAwards = activity({
  name: 'RealmAwdAct',
  ids: [ActivityIds.REALM_AWD],
  page: { RealmAwdAct: RealmAwdActView },
  state,
  requests: { ACT_AVALV_AWARD_REQ: { body: (tag: number) => ({ tag }) } },
  // A closed event gives no mark, even with a reward left to claim.
  red: ({ openState, state }) => openState && hasTierToClaim(state.tgs, state.lv, state.alGet),
});
