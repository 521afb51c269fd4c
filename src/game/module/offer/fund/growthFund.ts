/*
 * Sells two funds and pays out their tiers, some by the player's level and some by the number of
 * buyers on the server. While state.fund is 0 the page shows two cards to buy or preview;
 * afterwards it shows two tabs of goals to claim. TABS ties each tab to its tier list, its claimed
 * ids, its claim request and its measure, and the rows, the red marks and the entrance all work
 * from it. Once each tier of both tabs is taken, the entrance closes and the page leaves for
 * another activity.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { button, claimableFirst, goalRow } from '@/common/activity/goalRows';
import { fields, number, pairs, parts, rows, text } from '@/common/activity/readers';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { buyAction } from '@/game/module/offer/shared/actions';
import type { HeadContent } from '@/game/module/offer/shared/OfferHead';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent, OfferTabs } from '@/game/module/offer/shared/OfferPanel';
import type { OfferScreen } from '@/game/module/offer/shared/offerScreens';
import { offerPage, offerPopup, timeOf } from '@/game/module/offer/shared/offerScreens';
import type { FundCard } from './GrowupActItem';
import { GrowupActItem } from './GrowupActItem';

/** The value of `fund` for the smaller of the two. */
const LEFT_FUND = 1;
const BANNER = 'czjj_img_banner_jpg';

/**
 * The tiers in gifts and nums are kept by id, not by target. The two lists are separate because
 * the tabs claim through different requests.
 */
const state = {
  /** The fund that the player holds; 0 without one. */
  fund: 0,
  /** How many players of the server hold one. */
  num: 0,
  /** The tiers that are taken, of the player's own and of the server's. */
  gifts: [] as number[],
  nums: [] as number[],
};
/** A tier has a reward for either fund. */
const fundTiers = rows({ id: number, target: number, left: pairs, right: pairs });
/**
 * Both lists have the same shape, which lets the two tabs share one row builder. In param, left
 * and right are what the buy buttons of the two cards are given.
 */
const texts = {
  reward: parts({ growUp: fundTiers, service: fundTiers }),
  param: fields({ unused: text, left: text, right: text }),
};
type Fund = ActivityBaseModel<typeof state, typeof texts>;

/** The tiers that the player reaches by his realm, and those that the server reaches by its buyers. */
const TABS = [
  {
    name: 12116,
    tiers: 'growUp',
    claimed: 'gifts',
    claim: ProtoType.ACT_GROWFUND_GIFT_REQ,
    reached: (): number => AvatarUtil.getLv(),
    title: (target: number) => `境界达到${CultivationConfig.getBoundaryName(target)}`,
  },
  {
    name: 12117,
    tiers: 'service',
    claimed: 'nums',
    claim: ProtoType.ACT_GROWFUND_NUM_REQ,
    reached: (event: Fund): number => event.state.num,
    title: (target: number) => `全服${target}人购买基金`,
  },
] as const;
/**
 * The union of the two entries with their literal types, so that texts.reward[tab.tiers] and
 * state[tab.claimed] are checked by the compiler.
 */
type Tab = (typeof TABS)[number];

/**
 * Builds the goals of a tab for a player who holds a fund. A fund of 1 pays the left rewards and
 * any other value the right ones, so this must not be used to show a player without a fund what he
 * would get. Progress is capped at the target: a level of 63 against a target of 50 shows as 50.
 */
function showTask(event: Fund, tab: Tab): CommTaskItemData[] {
  const { state, texts } = event;
  return claimableFirst(
    texts.reward[tab.tiers].map(({ id, target, left, right }) =>
      goalRow({
        event,
        text: tab.title(target),
        reward: state.fund === LEFT_FUND ? left : right,
        need: target,
        have: Math.min(tab.reached(event), target),
        isClaimed: isAmong(state[tab.claimed], id),
        claim: () => event.applyFunc(tab.claim, id),
        go: button(1029),
      }),
    ),
  );
}

/**
 * The tiers of a tab that are not yet claimed, whether they are reached or not. getEffByType
 * narrows them to the reached ones, while showEntrance just asks whether some are left.
 */
const unclaimed = ({ state, texts }: Fund, tab: Tab) =>
  texts.reward[tab.tiers].filter(({ id }) => !isAmong(state[tab.claimed], id));

/**
 * Without a fund nothing can be claimed, so there is no mark however far the player or the server
 * has come. With one, a value of 40 and unclaimed targets of 30 and 50 give a mark because of the
 * 30.
 */
function getEffByType(event: Fund, tab: Tab): boolean {
  return event.state.fund !== 0 && unclaimed(event, tab).some(({ target }) => tab.reached(event) >= target);
}

/** It is offered until the player has taken all that his fund pays. */
function showEntrance(event: Fund): boolean {
  // An unclaimed tier keeps the event on offer even when its target is still far off. A player
  // without a fund sees it whatever the lists hold.
  return event.state.fund === 0 || TABS.some((tab) => unclaimed(event, tab).length > 0);
}

/**
 * Shared by the page and the preview. The preview passes no isRed, so its tabs carry no mark.
 * Before a tab is chosen the first one counts, and the callers fall back to 0 in the same way so
 * that rows and tab agree.
 */
function tabsOf(screen: OfferScreen, isRed?: (tab: Tab) => boolean): OfferTabs {
  return {
    tabs: TABS.map((tab) => ({ name: tr(tab.name), isRed: isRed?.(tab) })),
    chosen: screen.choice ?? 0,
    choose: (place) => screen.choose(place),
    look: TabBtnType.TAB_BTN16,
  };
}

function cardsOf(event: Fund): FundCard[] {
  const { left, right } = event.texts.param;
  // One flag picks both the product to buy and the rewards to preview, so a card can't sell one
  // fund and show the other. The event's end is asked for inside a callback, not when the card is
  // built.
  const card = (isLeft: boolean, bgImg: string, desc: number): FundCard => ({
    bgImg,
    desc,
    action: buyAction(isLeft ? left : right, 12118, () => !event.isEnd(true)),
    preview: () => void App.ViewManager.open(ViewConst.GrowupPreView, event.id, isLeft),
  });
  return [card(true, 'czjj_img_czjj_png', 12120), card(false, 'czjj_img_zgjj_png', 12121)];
}

const GrowupActView = offerPage(
  (event: Fund, screen): OfferContent => {
    const time = { left: timeOf(event), textId: 10502, endText: 3377 };
    const head: HeadContent = { banner: BANNER, desc: 12126, help: [12135], time };
    // The cards take the place of the tabs and rows, so showTask is not reached with a fund of 0.
    if (event.state.fund === 0) return { ...head, strip: { cell: GrowupActItem, items: cardsOf(event) } };
    return {
      ...head,
      tabs: tabsOf(screen, (tab) => getEffByType(event, tab)),
      cell: CommTaskItem,
      rows: showTask(event, TABS[screen.choice ?? 0]!),
      tip: 12136,
    };
  },
  {
    // Scrolls back to the top, where claimableFirst puts what can be claimed next. If the last
    // tier has just been taken, the event is no longer offered: the player is told so, this screen
    // closes and the activity window opens on another event.
    heard: (event, screen): void => {
      screen.panel.toTop();
      if (showEntrance(event)) return;
      toast(12141);
      screen.closeSelf();
      App.ViewManager.open(ViewConst.WonderfulAct, ActivityIds.CULREBATEACT);
    },
  },
);

/** What a fund pays; it is opened with whether that is the left one. */
const GrowupPreView = offerPopup((event: Fund, screen): OfferContent => {
  // The flag comes from the card that opened the popup, not from state.fund, because a player who
  // previews has not bought a fund yet. It picks the description as well as the reward column.
  const [isLeft] = screen.args;
  const tab = TABS[screen.choice ?? 0]!;
  return {
    title: tr(1227),
    banner: BANNER,
    desc: isLeft ? 12120 : 12121,
    tabs: tabsOf(screen),
    rows: event.texts.reward[tab.tiers].map(
      ({ target, left, right }): OfferRow => ({ name: tab.title(target), reward: isLeft ? left : right }),
    ),
  };
});

/** Two funds for money, which pay as the player and his server grow. */
export const growthFund = activity({
  name: 'GrowupAct',
  ids: [ActivityIds.GrowupAct],
  page: { GrowupActView },
  screens: { GrowupPreView },
  state,
  texts,
  requests: {
    ACT_GROWFUND_GIFT_REQ: { body: (tid: number) => ({ tid }) },
    ACT_GROWFUND_NUM_REQ: { body: (tid: number) => ({ tid }) },
  },
  red: (event): boolean => TABS.some((tab) => getEffByType(event, tab)),
  show: (event) => ({ isShow: showEntrance(event) }),
});
