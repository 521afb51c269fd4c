/*
 * Defines a popup with one tab for each recharge tier, where the button claims the chosen tier's
 * reward or leads to the store. The screen remembers its choice by the tier's `type`, while
 * amounts and claims go by `t`. Opening picks a tier, and the answer to a claim moves on to the
 * next one that waits. Each fill works out the button anew from the event's state.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { number, once, pairs, rows } from '@/common/activity/readers';
import { awardState, hasTierToClaim } from '@/common/activity/tiers';
import { toStore } from '@/common/activity/toStore';
import { GameUtils } from '@/common/GameUtils';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { OfferScreen } from '@/game/module/offer/shared/offerScreens';
import { offerPopup } from '@/game/module/offer/shared/offerScreens';

const state = { rg: 0, ag: [] as number[] };
const texts = { reward: once(rows({ type: number, t: number, rw: pairs })) };
type DailyRecharge = ActivityBaseModel<typeof state, typeof texts>;

const BUTTON = { [AwardState.CAN_GET]: 3351, [AwardState.HAVE_GOT]: 3321, [AwardState.CANNOT_GET]: 12122 };

/** Shows the first tier whose reward waits, or else the first of all. */
function chooseNext({ texts, state }: DailyRecharge, screen: OfferScreen): void {
  // The order of the texts decides between several that wait. With tiers of 10, 50 and 100, 60
  // recharged and 10 taken, the tier of 50 is chosen. Without any tiers the choice is undefined.
  const waiting = texts.reward.find(({ t }) => awardState(t, state.rg, state.ag) === AwardState.CAN_GET);
  screen.choice = (waiting ?? texts.reward[0])?.type;
}

/**
 * `ag` holds amounts while the choice is a `type`, so the row that has both links them. An
 * undefined choice matches no row and counts as not taken.
 */
const isTaken = ({ texts, state }: DailyRecharge, chosen: number | undefined) =>
  texts.reward.some(({ type, t }) => type === chosen && isAmong(state.ag, t));

const DailyRechargeActMainView = offerPopup(
  (event: DailyRecharge, screen) => {
    const { rg, ag } = event.state;
    const tiers = event.texts.reward;
    // A choice that matches no tier falls back to the first one, so `tier` is undefined only when
    // there are no tiers at all.
    const tierOf = (wanted: number | undefined) => tiers.find(({ type }) => type === wanted) ?? tiers[0];
    const tier = tierOf(screen.choice);
    if (!tier) return undefined;
    const awdState = awardState(tier.t, rg, ag);
    const isClaimable = awdState === AwardState.CAN_GET;
    return {
      banner: 'mrcz_img_banner_jpg',
      tabs: {
        tabs: tiers.map(({ type, t }) => ({
          name: t === 1 ? tr(12124) : tr(12125, t),
          isRed: awardState(tierOf(type)?.t ?? t, rg, ag) === AwardState.CAN_GET,
        })),
        chosen: tiers.indexOf(tier),
        // A tab reports its place, which is turned into the `type` that `tierOf` looks for on the
        // next fill.
        choose: (place) => screen.choose(tiers[place]!.type),
      },
      lines: [trRich(12123, rg)],
      reward: strToCommIconRenderData(tier.rw),
      action: {
        label: tr(BUTTON[awdState]),
        look: awdState === AwardState.CANNOT_GET ? 'jade' : 'gold',
        isUsable: awdState !== AwardState.HAVE_GOT,
        isRed: isClaimable,
        // Below the target the button stays usable and leads to the store. For a claim, a full bag
        // keeps the request from being sent, and the tier goes on waiting.
        tap: () => {
          if (!isClaimable) toStore(event);
          else if (!GameUtils.isFullBag(tier.rw))
            event.applyFunc(ProtoType.ACT_DAILYRECHARGE_REWARD_REQ, tier.t);
        },
      },
    };
  },
  {
    opened: chooseNext,
    // The test for a taken tier needs `ag` to hold the new claim by now. If the player claimed 10
    // and then turned to 100, `isTaken` is false for 100 and the tab stays where it is.
    heard: (event, screen, messageId) => {
      // What has been reached can still be claimed when the time runs out; the next news of the event closes the screen.
      if (event.isEnd()) screen.closeSelf();
      // The player may have turned to another tier meanwhile.
      if (messageId === ProtoType.ACT_DAILYRECHARGE_REWARD_RES && isTaken(event, screen.choice))
        chooseNext(event, screen);
    },
  },
);

/** Rewards for what is recharged on one day, a tab for each amount. */
export const dailyRecharge = activity({
  name: 'DailyRechargeAct',
  ids: [ActivityIds.DailyRechargeAct],
  screens: { DailyRechargeActMainView },
  group: 'release_recharge',
  state,
  texts,
  darkAtEnd: true,
  requests: { ACT_DAILYRECHARGE_REWARD_REQ: { body: (tag: number) => ({ tag }) } },
  red: ({ texts, state }) => hasTierToClaim(texts.reward, state.rg, state.ag),
});
