/*
 * Declares the activity with its three screens, its three requests and the push. The lottery
 * request shares its further settings with other draws through drawRow, while claims and exchanges
 * only define a body. The last import is there for its side effects, as nothing is taken from it
 * by name.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { oddsPopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { SkyLanternActShopView } from './SkyLanternActShopView';
import { SkylanternActView } from './SkylanternActView';
import { lanternState, lanternTexts, type SkylanternEvent } from './SkylanternEvent';
import '@/game/module/lottery/shared/components';

/**
 * The pools remain raw text in the event's texts and are only turned into cells when the popup
 * asks for its content.
 */
const SkyLanternActRewardView = oddsPopup(({ texts }: SkylanternEvent) => ({
  groups: oddsCells(texts.cost.pools),
  titleText: 1227,
  headTexts: [12064, 12065],
}));

/** The sky lanterns: draws from two pools, rewards along a count, and a shop. */
export const skylantern = activity({
  name: 'SkylanternAct',
  ids: [ActivityIds.SkylanternAct],
  screens: { SkylanternActView, SkyLanternActRewardView, SkyLanternActShopView },
  state: lanternState,
  own: { isJoin: false },
  texts: lanternTexts,
  requests: {
    ACT_BLESSLANTERN_LOTTERY_REQ: { body: (num: number) => ({ num }), ...drawRow },
    ACT_BLESSLANTERN_TAKE_REQ: { body: (num: string) => ({ num }) },
    ACT_BLESSLANTERN_EXCHANGE_REQ: { body: (id: Numeric, num: number) => ({ id, num }) },
  },
  pushes: { ACT_BLESSLANTERN_PUSH: { gains: false } },
  // The activity never reports gains from its messages, and the push is likewise declared without
  // them.
  gains: () => false,
  // The effect needs both a running event and at least one draw left. It goes out with the last
  // draw even if rewards can still be claimed.
  show: (event) => ({ showEff: !event.isEnd() && event.state.times > 0 }),
});
