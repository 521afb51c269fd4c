/*
 * Defines an event page that lists tiers by a running total, built by `tierList` from the event's
 * state and texts. The list and the red dot read the same total and the same taken targets, so
 * they agree on what can be claimed. Claims send the tier's target as `num`, and the other button
 * leads to the store view.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { offerPage } from '@/game/module/offer/shared/offerScreens';
import { tierList } from '@/game/module/offer/shared/tierList';

const state = { total: 0, hasGot: [] as number[] };
const texts = { reward: tierRows };

const LingBaoActView = offerPage((event: ActivityBaseModel<typeof state, typeof texts>) => ({
  banner: 'lbhd_img_banner_jpg',
  desc: 10223,
  ...tierList(event, event.texts.reward, [event.state.total, event.state.hasGot], {
    title: 11488,
    texts: { reached: 11489 },
    // One free grid will do, whatever the reward.
    checksBag: false,
    // Without a free grid the `&&` stops here and no request is sent, so the tier stays claimable.
    claim: (target) => GameUtils.isBagSpace() && event.applyFunc(ProtoType.ACT_LINGBAO_GET_REQ, target),
    go: () => enter(ViewConst.LbstoreMainView),
  }),
}));

/** Rewards for the number of soul treasures drawn. */
export const lingBaoAct = activity({
  name: 'LingBaoAct',
  ids: [ActivityIds.LingBaoAct],
  page: { LingBaoActView },
  state,
  texts,
  requests: { ACT_LINGBAO_GET_REQ: { body: (num: number) => ({ num }) } },
  red: ({ state, texts }) => hasTierToClaim(texts.reward, state.total, state.hasGot),
});
