/*
 * Declares the boss event as one activity: its popups, state, requests and red mark. An attack's
 * answer reaches the player in two steps that share own.diffD: taken stores how much the player's
 * damage grew, and showAttack turns that into a replay with a result or into flying texts.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim } from '@/common/activity/tiers';
import { NpcConfig } from '@/common/config/NpcConfig';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { App } from '@/framework/App';
import { getResourcesStr } from '@/framework/helpers/numberText';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { placeRewardsPopup, placesBy } from '@/game/module/offer/shared/PlaceRewardsPanel';
import { bossOwn, bossState, bossTexts, canAttack, type FestivalBoss } from './bossRules';
import { FestivalBossActMainView } from './FestivalBossActMainView';
import { FestivalBossActRankView } from './FestivalBossActRankView';
import { FestivalBossActStageView } from './FestivalBossActStageView';

const FestivalBossRewardView = placeRewardsPopup((event: FestivalBoss) => ({
  title: tr(13186),
  heads: [13187, 13188],
  tip: 13191,
  awards: event.texts.rank,
  places: placesBy(13189, 13190),
}));

/** Replays an attack and shows its result. For who skips that the damage and the gains fly up. */
function showAttack({ fr, ob = [] }: { fr?: FightReport; ob?: ItemPair[] }): void {
  const { state, own } = App.ControllerManager.getControllerModel(ControllerConst.FestivalBossAct);
  const damage = getResourcesStr(own.diffD, 0.01);
  if (own.isQuick) {
    services.showItems([trRich(13199, damage), ...ob]);
    return;
  }
  // A boss group that has no entry in NpcConfig leaves skinId undefined, and the replay is then
  // started without a boss skin.
  const skinId = NpcConfig.getBoss(state.bid)?.model;
  void playThenResult(fr, {
    boss: skinId === undefined ? undefined : { skinId },
    result: { isSucceed: true, rewardList: ob, succeedText: trRich(13201, damage) },
  });
}

/** A boss that everybody attacks for a while: damage ranks, and a running total opens boxes. */
export const festivalBoss = activity({
  name: 'FestivalBossAct',
  ids: [ActivityIds.FestivalBossAct],
  popups: {
    FestivalBossMainView: FestivalBossActMainView,
    FestivalBossRankView: FestivalBossActRankView,
    FestivalBossRewardView,
    FestivalBossStageView: FestivalBossActStageView,
  },
  state: bossState,
  own: bossOwn,
  texts: bossTexts,
  requests: {
    FESTIVALBOSS_ACK_BOSS_REQ: {
      body: (type: number) => ({ type }),
      gains: false,
      outcome: showAttack,
    },
    FESTIVALBOSS_TOTAL_REWARD_REQ: { body: (num: number) => ({ num }) },
  },
  // The answer carries the player's damage in all, so the last attack is the difference: a total
  // that goes from 3800 to 5000 gives 1200. An answer without d leaves diffD as it was. showAttack
  // depends on this value being set before it runs.
  taken: ({ state, own }, { d }, _messageId, before) => {
    if (d !== undefined) own.diffD = state.d - before.d;
  },
  // Lit by an attack that can be made now or by a box that can be opened. A paid attack counts
  // just while its cost is covered, since nextAttack otherwise gives 'short', which is no key of
  // FestivalBossChallengeType.
  red: (event): boolean =>
    canAttack(event) || hasTierToClaim(event.texts.reward, event.state.tt, event.state.got),
});
