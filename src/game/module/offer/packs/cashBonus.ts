/*
 * Sells tiers of packs and lets buyers of a tier draw money from it, up to one limit on
 * withdrawals that all tiers share. The server's counts in `state` and the tiers in `texts` feed
 * small helpers, and the popup, the red dot and the starting tier all ask those same helpers, so
 * they agree on when there is something to draw. A draw goes out with the tier's id, and the payee
 * is added where the request's body is built.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, once, pairs, parts, rows, text } from '@/common/activity/readers';
import { priceLabel } from '@/common/products';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { loginState } from '@/framework/loginState';
import { buyAction, doneAction } from '@/game/module/offer/shared/actions';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup, usualTime } from '@/game/module/offer/shared/offerScreens';

const BOUGHT = 10150;

const state = {
  /** By tier: how many the player has bought, and how often he has drawn. */
  buys: {} as Record<string, number>,
  draws: {} as Record<string, number>,
};
const texts = {
  reward: once(
    parts({
      tiers: rows({ id: number, reward: pairs, pid: text, limit: number, money: text, personal: number }),
    }),
  ),
  /** The most withdrawals. */
  param: number,
};
type CashBonus = ActivityBaseModel<typeof state, typeof texts>;

/**
 * Adds up the draws of all tiers: `{ 1: 2, 3: 1 }` gives 3.
 */
const withdrawalCount = ({ state }: CashBonus) =>
  Object.values(state.draws).reduce((sum, count) => sum + toNumber(count), 0);
/**
 * True once the shared limit is used up, with a `param` of 3 from the third draw on; from then on
 * no tier can be drawn, however many were bought.
 */
const isReceive = (event: CashBonus) => withdrawalCount(event) >= event.texts.param;
/**
 * Keys of a record are strings, so they are turned into numbers to match the tier ids. A tier with
 * a count of 0 is left out.
 */
const boughtIds = ({ state }: CashBonus) =>
  Object.keys(state.buys)
    .filter((id) => state.buys[id])
    .map(Number);

/** The tier to begin with: the highest that was bought, while there is something to draw. */
function getInitId(event: CashBonus): number | undefined {
  // With tiers 1 and 3 bought this gives 3. The empty case must be caught first, as `Math.max()`
  // of nothing is -Infinity.
  const bought = boughtIds(event);
  return isReceive(event) || !bought.length ? event.texts.reward.tiers[0]?.id : Math.max(...bought);
}

/** Who is paid. Only the channel's own login says so, never a screen or the address of the page. */
function payee(): Numeric | undefined {
  const { ext, userId } = loginState.sdkData;
  return ext?.openid ?? userId;
}

const CashBonusActMainView = offerPopup((event: CashBonus, screen): OfferContent | undefined => {
  const { state, texts } = event;
  const { tiers } = texts.reward;
  // Only an unset choice is filled in, so a redraw after a purchase doesn't move the player to
  // another tier.
  screen.choice ??= getInitId(event);
  const tier = tiers.find(({ id }) => id === screen.choice) ?? tiers[0];
  if (!tier) return undefined;
  const { id, pid, money, personal } = tier;
  const isPayable = Boolean(payee());
  // Three things must hold: there is a payee, withdrawals are left, and this very tier was bought.
  // A purchase of another tier doesn't count here.
  const canDraw = isPayable && !isReceive(event) && toNumber(state.buys[id]) > 0;
  const hint = isReceive(event) ? undefined : '购买礼包，即可抽取现金红包';
  // With a `personal` of 3 and 2 bought, 1 is left; at 0 the buy button gives way to the one that
  // says it is done.
  const left = Math.max(0, personal - toNumber(state.buys[id]));
  return {
    banner: 'xjhb_img_banner_jpg',
    amount: money,
    desc: isPayable ? hint : '当前登录方式不能抽取红包',
    time: usualTime(event),
    tabs: {
      tabs: tiers.map((other) => ({ name: priceLabel(other.pid, 3342) })),
      chosen: tiers.indexOf(tier),
      // Tabs report their place, while the choice is kept as a tier id.
      choose: (place) => screen.choose(tiers[place]!.id),
    },
    lines: [`个人可购 ${left}/${personal}`],
    reward: strToCommIconRenderData(tier.reward),
    tip: `已提现 ${withdrawalCount(event)}/${texts.param} 次`,
    secondAction: left ? buyAction(pid, undefined, () => !event.isEnd(true)) : doneAction(BOUGHT),
    action: {
      label: '抽取红包',
      isUsable: canDraw,
      glows: canDraw,
      tap: () => event.applyFunc(ProtoType.ACT_REDGIFT_DRAW_REQ, id),
    },
  };
});

/** Packs whose buyers draw red packets of money. */
export const cashBonus = activity({
  name: 'CashBonusAct',
  ids: [ActivityIds.CashBonusAct],
  screens: { CashBonusActMainView },
  state,
  texts,
  requests: {
    ACT_REDGIFT_DRAW_REQ: {
      body: (gid: number): { gid: number; openid?: Numeric } => ({ gid, openid: payee() }),
    },
  },
  red: (event) => !isReceive(event) && boughtIds(event).length > 0,
});
