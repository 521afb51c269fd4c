/*
 * Shows four events whose screens inform the player and mostly lead on to the store. Each view is
 * a function from the event's model to the content of a shared popup or page, and the list at the
 * end ties it to an id, with the state and texts it reads where it has any. The tunnel event
 * changes with the kind held in its state, and the public test's popup works out a refund from
 * what was paid.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { fields, number, text } from '@/common/activity/readers';
import { toStore } from '@/common/activity/toStore';
import { ShopType } from '@/common/config/ShopType';
import { accMul } from '@/framework/helpers/decimals';
import { tr, trRich } from '@/framework/tr';
import { storeAction, toRecharge } from '@/game/module/offer/shared/actions';
import { offerPage, offerPopup, timeOf } from '@/game/module/offer/shared/offerScreens';

/** The kind of notice that has no end. */
const LASTING = 3;
/** What the payments of the public test come back as. */
const VOUCHER = 60100;

/**
 * Spread into the activity below and also the source of the view's event type, so that the
 * defaults and what the view may read change together.
 */
const notice = {
  state: { ty: 0 },
  texts: { cost: fields({ times: number }), param: fields({ unused: text, money: text }) },
};

/**
 * `times` is cut to a whole number before it is multiplied: 2.5 shows 200, not 250. A lasting
 * notice has no time line, has its own text and leads to `toRecharge`, while the other kinds go
 * through `toStore` with the event.
 */
const TunnelEverView = offerPopup((event: ActivityBaseModel<typeof notice.state, typeof notice.texts>) => {
  const isLasting = Number(event.state.ty) === LASTING;
  return {
    banner: 'czdh_img_banner_jpg',
    amount: String(Math.trunc(event.texts.cost.times) * 100),
    desc: 12057,
    time: isLasting ? undefined : { left: timeOf(event), textId: 13113, endText: 3377, format: 5 },
    help: [12055],
    lines: [isLasting ? 12056 : 13114],
    price: { caption: '充值金额', amount: event.texts.param.money },
    action: { label: tr(3366), look: 'jade', tap: () => (isLasting ? toRecharge() : toStore(event)) },
  };
});

const FirstRechargeActView = offerPopup((event: ActivityBaseModel, screen) => ({
  banner: 'scsb_img_banner_jpg',
  time: { left: timeOf(event), textId: 10989 },
  action: storeAction(309, screen),
}));

const JueshiGfActView = offerPage((event: ActivityBaseModel, screen) => ({
  banner: 'jsgf_img_banner_jpg',
  time: { left: timeOf(event), textId: 10358, endText: 10231 },
  lines: [10354, 10355],
  action: storeAction(10356, screen, ShopType.XYF),
}));

/** What the player paid during the public test, and what comes back for each unit. */
const welcome = { state: { ap: 0 }, texts: { cost: number } };

/**
 * The refund is rounded up in the player's favour: a `cost` of 0.25 and an `ap` of 10 give 2.5,
 * shown as 3. Rounding up makes float noise costly, since a plain 1.1 * 100 lies just above 110
 * and would become 111; hence `accMul`.
 */
const XiYingGongCeActView = offerPopup(
  (event: ActivityBaseModel<typeof welcome.state, typeof welcome.texts>, screen) => ({
    banner: 'xygc_img_banner_jpg',
    desc: 10876,
    time: { left: timeOf(event), textId: 10882 },
    lines: [10877, 10878, trRich(10880, event.state.ap)],
    price: {
      caption: 10879,
      itemId: VOUCHER,
      amount: String(Math.ceil(accMul(event.texts.cost, event.state.ap))),
    },
    tip: 10881,
    action: { label: tr(220), tap: () => screen.closeSelf() },
  }),
);

/** Events that only tell the player of something, and lead to the store. */
export const promotions = [
  activity({
    name: 'TunnelEver',
    ids: [ActivityIds.TunnelEver],
    screens: { TunnelEverView },
    ...notice,
    isNewsworthy: true,
  }),
  activity({
    name: 'FirstRechargeAct',
    ids: [ActivityIds.FirstRechargeAct],
    screens: { FirstRechargeActView },
    closesAtEnd: ['FirstRechargeActView'],
  }),
  activity({
    name: 'JueshiGfAct',
    ids: [ActivityIds.JUESHIGFACT],
    page: { JueshiGfActView },
    group: 'release_jueshiGf',
  }),
  activity({
    name: 'XiYingGongCeAct',
    ids: [ActivityIds.XiYingGongCe],
    screens: { XiYingGongCeAct: XiYingGongCeActView },
    group: 'release_xiYingGongCeAct',
    ...welcome,
    closesAtEnd: ['XiYingGongCeAct'],
  }),
] as const;
