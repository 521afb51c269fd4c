/*
 * Runs two shops with the same rules, which differ only in the `look` handed to `flashGiftEvent`:
 * name, page, purchase message and banner. `getShopList` joins the configured packs with the
 * counts of purchases, then `rowOf` and `actionOf` turn each into a row with the fitting button. A
 * free or item-priced pack is requested through the shop's own message, while one for money goes
 * through `buyAction`. The answers name single changed counts, which `taken` puts into the state
 * for the next drawing.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, once, rows, text } from '@/common/activity/readers';
import { canPay, says } from '@/common/shortage';
import { CollectType } from '@/framework/helpers/CollectType';
import { getDifI18 } from '@/framework/helpers/limitText';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr, trRich } from '@/framework/tr';
import { buyAction } from '@/game/module/offer/shared/actions';
import { setJoin, unjoined } from '@/game/module/offer/shared/joining';
import type { OfferAction } from '@/game/module/offer/shared/OfferButton';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import { offerPage } from '@/game/module/offer/shared/offerScreens';

interface FlashGifts {
  name: 'FlashGiftAct' | 'FlashGiftShopAct';
  page: ViewName;
  /**
   * The request for packs that are free or cost an item; those for money don't use it.
   */
  buy: MessageName;
  banner: string;
}

/** The kind of pack that costs an item or nothing; any other costs money. */
const EXCHANGE = 1;

/** How many of each pack were bought in its period, and in all. */
const state = { pg: {} as Record<string, number>, ag: {} as Record<string, number> };
/**
 * `cost` has two meanings by `type`: for an exchange it is an item with its amount, or empty when
 * the pack is free, and else it is the product to pay for.
 */
const packRows = rows({
  id: number,
  name: text,
  type: number,
  reward: text,
  cost: text,
  limitType: number,
  limitNum: number,
  allLimitNum: number,
  oldCost: number,
});
const texts = { reward: once(packRows) };
type FlashGiftEvent = ActivityBaseModel<typeof state, typeof texts, FlashGifts, typeof unjoined>;

/** The packs with what is left of them, those that are sold out behind the others. */
export function getShopList(packs: ReturnType<typeof packRows>, { pg, ag }: typeof state) {
  const stocked = packs.map((pack) => {
    // Never below 0, also when more were bought than the limit allows: a limit of 2 with 3 bought
    // leaves 0.
    const left = Math.max(0, pack.limitNum - (pg[pack.id] ?? 0));
    const leftInAll = Math.max(0, pack.allLimitNum - (ag[pack.id] ?? 0));
    // Without a period limit, having 0 left says nothing, so such a pack isn't sold out by it.
    const isSell = pack.limitType !== CollectType.Never && left === 0;
    // An `allLimitNum` of 0 means no limit in all: `leftInAll` is then 0 too, yet the pack stays
    // on sale.
    return { ...pack, left, leftInAll, isSell, isAllSell: pack.allLimitNum > 0 && leftInAll === 0 };
  });
  // `map` has made a new array, so sorting in place leaves the configured order alone. Packs gone
  // for good come last, before them those sold out for the period; within each group type and then
  // id decide, so the order is stable between drawings.
  return stocked.sort(
    (one, other) =>
      Number(one.isAllSell) - Number(other.isAllSell) ||
      Number(one.isSell) - Number(other.isSell) ||
      one.type - other.type ||
      one.id - other.id,
  );
}

type StockedPack = ReturnType<typeof getShopList>[number];

function actionOf({ type, cost }: StockedPack, take: () => void): OfferAction {
  if (type !== EXCHANGE) return buyAction(cost, 13143);
  // The empty cost must be caught before `toPair`, which is meant for a real price.
  if (!cost) return { label: tr(13145), tap: take };
  const price = toPair(cost);
  // The request is made only if the player can pay.
  return { cost: price, tap: () => canPay(price, says()) && take() };
}

function rowOf(pack: StockedPack, take: () => void): OfferRow {
  const { type, reward, oldCost, allLimitNum, isAllSell } = pack;
  const limitedName = isAllSell ? 13141 : 13140;
  // The amount left in all is passed along in every case, but the text for packs without such a
  // limit is a different one.
  const name = trRich(allLimitNum < 1 ? 13157 : limitedName, pack.name, pack.leftInAll);
  if (pack.isSell || isAllSell) return { name, reward, stamp: Stamp.soldOut };
  return {
    name,
    reward,
    limit: getDifI18(pack.limitType, pack.left, pack.limitNum),
    oldPrice: type !== EXCHANGE && oldCost ? { amount: trRich(13142, oldCost), isOld: true } : undefined,
    action: actionOf(pack, take),
  };
}

/**
 * One object for the page and for the activity's `requests`, so that both build the same body. A
 * tap passes only the pack, and `n` is then 1.
 */
const BUY = { body: (pack: number, n = 1) => ({ id: pack, n }) };

const FlashGiftView = offerPage(
  (event: FlashGiftEvent, screen) => ({
    banner: event.look.banner,
    time: { left: screen.timeAtOpening, textId: 13144, endText: 13034, format: 5 },
    rows: getShopList(event.texts.reward, event.state).map((pack) =>
      rowOf(pack, () => void event.applyFunc(requestId(event.look.buy, BUY), pack.id)),
    ),
  }),
  { opened: (event) => setJoin(event) },
);

/** The counts with the one that a body names. */
function withCount(counts: Record<string, number>, change: unknown): Record<string, number> {
  // A body may leave the change out, and the counts then stay as they are. The value is a new
  // total, not a step: `{ 7: 1 }` with `k` 7 and `v` 2 becomes `{ 7: 2 }`.
  const { k, v } = (change ?? {}) as Partial<ItemPair>;
  return k === undefined ? counts : { ...counts, [k]: toNumber(v) };
}

function flashGiftEvent<Name extends FlashGifts['name']>(look: FlashGifts & { name: Name }) {
  const name: Name = look.name;
  const id: number = ActivityIds[name];
  return activity({
    name,
    ids: [id],
    page: { [look.page]: FlashGiftView },
    group: `release_${id}`,
    state,
    texts,
    look,
    own: unjoined,
    requests: { [look.buy]: BUY },
    taken: ({ state }, { upg, uag }) => {
      state.pg = withCount(state.pg, upg);
      state.ag = withCount(state.ag, uag);
    },
    // Lit until the player has joined, whatever packs are left; the page calls `setJoin` when it
    // opens.
    red: ({ own }) => !own.isJoin,
  });
}

/** Two shops of packs that are free, cost an item or cost money. */
export const flashGifts = [
  flashGiftEvent({
    name: 'FlashGiftAct',
    page: 'FlashGiftView',
    buy: 'XIANSHIGIFT_GIFTBUY_REQ',
    banner: 'xslb_img_banner_jpg',
  }),
  flashGiftEvent({
    name: 'FlashGiftShopAct',
    page: 'FlashGiftShopView',
    buy: 'SPECIALSHOP_GIFTBUY_REQ',
    banner: 'smsd_img_banner_jpg',
  }),
];
