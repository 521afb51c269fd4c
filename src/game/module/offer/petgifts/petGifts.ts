/*
 * Defines two activities that each give a reward with a pet after a payment, together with their
 * popups. `bonusOf` and `directOf` turn two different states into the same `PetGift`, and
 * `petGift` makes the shared part of the popup from that. The red mark of each activity uses the
 * same function as its popup, so the mark and the claim button agree.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { AwardStateValue } from '@/common/activity/AwardState';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { fields, number, pairs, text } from '@/common/activity/readers';
import { priceText } from '@/common/products';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import { buyAction, doneAction, storeAction, withSpace } from '@/game/module/offer/shared/actions';
import type { OfferAction } from '@/game/module/offer/shared/OfferButton';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup, timeOf } from '@/game/module/offer/shared/offerScreens';

/** One product whose buyer may claim a reward, with a pet to show for it. */
interface PetGift {
  /**
   * Undefined for the bonus until its state brings a product.
   */
  pid: Numeric | undefined;
  petId: Numeric;
  rewards: readonly ItemPair[];
  /**
   * Picks the button in `petGift`: pay, claim or done.
   */
  awdState: AwardStateValue;
}

/** What the two popups have in common. `pay` is the button until the product is bought. */
function petGift({ pid, petId, rewards, awdState }: PetGift, claim: () => unknown, pay: OfferAction) {
  const pet = PetConfig.getBaseData(petId);
  // All three buttons are built and `awdState` picks one. The claim goes through `withSpace`
  // together with the rewards, and is not sent directly.
  const actions = {
    [AwardState.CANNOT_GET]: pay,
    [AwardState.CAN_GET]: { label: tr(192), glows: true, tap: () => withSpace(rewards, claim) },
    [AwardState.HAVE_GOT]: doneAction(308),
  };
  // Opens the pet's screen just to show it; the id becomes a number first, as it may come as text.
  const preview = () =>
    void App.ViewManager.open(ViewConst.PetActivate, { petVo: { tid: Number(petId) }, justShow: true });
  // If the config doesn't know the pet, there is neither a model nor a button for the preview, but
  // the reward and the main button remain.
  return {
    pet: pet?.model,
    amount: priceText(pid),
    rightAction: pet && { label: tr(10422), look: 'jade' as const, tap: preview },
    reward: strToCommIconRenderData(rewards),
    action: actions[awdState],
  };
}

/** The product that the player has paid for, and whether he has taken the reward. */
const progress = { alPid: '' as Numeric, alg: 0 as number | boolean };

/**
 * The spread copies the two fields of `progress`, and the rest is what this activity gets from its
 * state while the other reads it from its texts.
 */
const bonusState = { ...progress, pid: undefined as Numeric | undefined, mdl: 0, rewards: [] as ItemPair[] };
type Bonus = ActivityBaseModel<typeof bonusState>;

/**
 * `mdl` serves as the pet's id here.
 */
function bonusOf({ state: { pid, alPid, alg, mdl, rewards } }: Bonus): PetGift {
  // Compared as text because either id may be a number or a string: 1203 and "1203" count as the
  // same product.
  const unclaimed = String(pid) === String(alPid) ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  // A taken reward wins over the comparison, whatever product `alPid` names.
  return { pid, petId: mdl, rewards, awdState: alg ? AwardState.HAVE_GOT : unclaimed };
}

/**
 * The pay button here is a store action that is given the popup itself, not the purchase of one
 * product.
 */
const DanbiHaoliActView = offerPopup(
  (event: Bonus, screen): OfferContent => ({
    banner: 'dbhl_img_banner_jpg',
    time: { left: timeOf(event), textId: 10421 },
    lines: [trRich(711, trRich(10511))],
    ...petGift(
      bonusOf(event),
      () => event.applyFunc(ProtoType.ACT_ONCEBEST_REWARD_REQ),
      storeAction(3366, screen),
    ),
  }),
);

/**
 * `cost` yields the pet and the product under the names that `PetGift` uses, so `directOf` can
 * spread it in.
 */
const directTexts = { cost: fields({ petId: number, pid: text }), reward: pairs };
type Direct = ActivityBaseModel<typeof progress, typeof directTexts>;

/**
 * The payment is looked at first, unlike in `bonusOf`. With `alPid` at 501, an `alg` of 1 or true
 * means taken and 0 means ready to claim; with `alPid` at 0 the reward can't be claimed, whatever
 * `alg` says.
 */
function directOf({ state, texts }: Direct): PetGift {
  const bought = Number(state.alg) === 1 ? AwardState.HAVE_GOT : AwardState.CAN_GET;
  return { ...texts.cost, rewards: texts.reward, awdState: state.alPid ? bought : AwardState.CANNOT_GET };
}

/**
 * The button buys the very product that `directOf` reports, as both take it from `cost`.
 */
const ZhiGouHaoLiActView = offerPopup(
  (event: Direct): OfferContent => ({
    banner: 'zghl_img_banner_jpg',
    time: { left: timeOf(event), textId: 10875 },
    lines: [10874],
    ...petGift(
      directOf(event),
      () => event.applyFunc(ProtoType.ACT_DIRECTBUY_REWARD_REQ),
      buyAction(event.texts.cost.pid, 3342),
    ),
  }),
);

/** A reward with a pet: for one payment in the store, or for a product that is bought on the spot. */
export const petGifts = [
  activity({
    name: 'DanbiHaoliAct',
    ids: [ActivityIds.DANBIHAOLI],
    popups: { DanbiHaoliAct: DanbiHaoliActView },
    group: 'release_danbihlAct',
    state: bonusState,
    closesAtEnd: ['DanbiHaoliAct'],
    requests: { ACT_ONCEBEST_REWARD_REQ: {} },
    // Lit just while a paid reward waits; neither an open offer nor a taken reward lights it.
    red: (event) => bonusOf(event).awdState === AwardState.CAN_GET,
  }),
  activity({
    name: 'ZhiGouHaoLiAct',
    ids: [ActivityIds.ZHIGOUHAOLI],
    popups: { ZhiGouHaoLiAct: ZhiGouHaoLiActView },
    group: 'release_zhiGouHaoLiAct',
    state: progress,
    texts: directTexts,
    closesAtEnd: ['ZhiGouHaoLiAct'],
    requests: { ACT_DIRECTBUY_REWARD_REQ: {} },
    red: (event) => directOf(event).awdState === AwardState.CAN_GET,
  }),
] as const;
