import { ActivityIds } from '@/common/activity/ActivityIds';
import {
  limitLine,
  offersInOrder,
  type Stock,
  soldOutLast,
  stockOf,
  unchecked,
} from '@/common/activity/offers';
import { type Pack, type PackStyle, packRow } from '@/common/activity/packRows';
import { list, number } from '@/common/activity/readers';
import { type Goods, type ShopStyle, shopRow } from '@/common/activity/shopRows';
import type { PacksContent, ShopContent } from '@/common/pages/pages';
import { canPay, says } from '@/common/shortage';
import { CollectType } from '@/framework/helpers/CollectType';
import { type Numeric, toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { FestivalEvent } from './FestivalRecord';
import { send } from './festivalRequests';

const PACKS_NOTE = 11957;
const SHOP_NOTE = 11662;
const HELD = 11669;
const WALLET = 'qmzy_img_zyd_png';
const LIMIT = 11779;
const TOO_FEW = 3562;

const SHOP: ShopStyle = {
  limit: (goods) => limitLine(goods, { limited: LIMIT }),
  // The dialog that follows knows the rest of the price.
  check: (price) => canPay(toPairList(price).slice(0, 1), says(TOO_FEW)),
};

/** The tab of the packs. Whether the player can pay for one is for the server to say. */
export function festivalPacks(
  event: FestivalEvent,
  style?: PackStyle,
  packs: readonly Pack[] = offersInOrder(event.texts.reward, event.state.gifts),
): PacksContent {
  const rows = packs.map((pack) =>
    packRow(pack, () => void send(event, 'pack', pack.id), { event, check: unchecked, ...style }),
  );
  return { rows, note: trRich(PACKS_NOTE) };
}

/** The shop, which stays when the time is over. */
export function festivalShop(
  event: FestivalEvent,
  goods: readonly Goods[] = soldOutLast(goodsOf(event)),
  style = SHOP,
): ShopContent {
  const rows = goods.map((row) => shopRow(row, (count) => void send(event, 'shop', row.id, count), style));
  // The later festivals have their currencies one place earlier.
  const items = list(number, ':')(event.texts.param[event.id >= ActivityIds.MoonAct ? 6 : 7] ?? '');
  return { rows, wallet: { label: trRich(HELD), items, picture: WALLET }, note: trRich(SHOP_NOTE) };
}

/** The stock of what the number alone limits, whatever its kind of limit says. */
export function stockByNumber(limit: number, bought: Numeric | undefined): Stock {
  return stockOf({ limitType: CollectType.Forever, limit }, bought);
}

/** Only a row with a limit above 0 runs out. */
export function goodsOf({
  state,
  texts,
}: Pick<FestivalEvent, 'state'> & { texts: Pick<FestivalEvent['texts'], 'rank'> }): Goods[] {
  return texts.rank.map((goods) => {
    const { left } = stockByNumber(goods.limit, state.shops[goods.id]);
    return { ...goods, left, isSoldOut: goods.limit > 0 && left === 0 };
  });
}
