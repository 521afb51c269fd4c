/*
 * Declares three rebates that pay a tier when an amount reaches its target. rebate turns an entry
 * into an activity, and RebateView describes the page for all of them, with the differences read
 * from event.look. The page and the red mark use the same tiers, amount and taken list, so they
 * follow the same state.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { ShopType } from '@/common/config/ShopType';
import { enter } from '@/common/gates';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { offerPage } from '@/game/module/offer/shared/offerScreens';
import { tierList } from '@/game/module/offer/shared/tierList';

interface Rebate {
  name: ControllerName;
  id: number;
  page: ViewName;
  /**
   * Serves as the key under requests and as the message that the page sends, so one name settles
   * both ends.
   */
  claim: MessageName;
  banner: string;
  /**
   * May be left out, as OpenRebateAct does; activity then gets undefined for it.
   */
  group?: string;
  /** The texts of the page, and the title of each tier. */
  tip: number;
  description: number;
  target: number;
  /** The tab of the store where the amount grows. */
  shop: number;
}

/** The amount so far, and the targets whose rewards are taken. */
const state = { num: 0, alGet: [] as number[] };
/**
 * The tiers come from the texts, not from the state, which holds just the amount and what was
 * taken.
 */
const texts = { reward: tierRows };
/**
 * Here num is the target being claimed, not the amount in state.num: taking the tier at 300 with
 * 500 reached sends { num: 300 }.
 */
const CLAIM = { body: (num: number) => ({ num }) } as const;

/**
 * Reads the event that it is given and nothing else, which lets one page serve each rebate.
 */
const RebateView = offerPage((event: ActivityBaseModel<typeof state, typeof texts, Rebate>) => {
  const { look, state, texts } = event;
  return {
    banner: look.banner,
    desc: look.description,
    tip: look.tip,
    ...tierList(event, texts.reward, [state.num, state.alGet], {
      title: look.target,
      claim: (target) => event.applyFunc(requestId(look.claim, CLAIM), target),
      // Opens the store at the tab of this rebate, where the amount can grow.
      go: () => enter(ViewConst.Shop, look.shop),
    }),
  };
});

/**
 * Name carries the literal name through to the result's type, so the events stay distinct there.
 */
function rebate<Name extends Rebate['name']>(look: Rebate & { name: Name }) {
  const name: Name = look.name;
  return activity({
    name,
    ids: [look.id],
    page: { [look.page]: RebateView },
    requests: { [look.claim]: CLAIM },
    group: look.group,
    state,
    texts,
    look,
    // Asks with the same tiers, amount and taken list that the page hands to tierList.
    red: ({ state, texts }) => hasTierToClaim(texts.reward, state.num, state.alGet),
  });
}

/** The events that give rewards for the amount recharged or spent while they run. */
export const rebates = [
  rebate({
    name: 'ConRebateAct',
    id: ActivityIds.CONREBATEACT,
    page: 'ConRebateActView',
    claim: 'ACT_CONSUME_REBATE_REQ',
    banner: 'lcfl_bg_bjt1_png',
    group: 'release_conRebate',
    tip: 10233,
    description: 10224,
    target: 10225,
    shop: ShopType.XYF,
  }),
  rebate({
    name: 'CulRebateAct',
    id: ActivityIds.CULREBATEACT,
    page: 'CulRebateActView',
    claim: 'ACT_RECHARGE_REBATE_REQ',
    banner: 'lcfl_bg_bjt_png',
    group: 'release_culRebate',
    tip: 10232,
    description: 10223,
    target: 10220,
    shop: ShopType.CZ,
  }),
  rebate({
    name: 'OpenRebateAct',
    id: ActivityIds.OpenRebateAct,
    page: 'OpenRebateActView',
    claim: 'ACT_RECHARGE_REBATE2_REQ',
    banner: 'lcfl_bg_bjt_png',
    tip: 10232,
    description: 11490,
    target: 10220,
    shop: ShopType.CZ,
  }),
];
