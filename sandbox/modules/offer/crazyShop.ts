/*
 * Sells a cart of goods in one purchase, with purchase limits and an optional coupon. The buy
 * handler prices every line, checks limits and coupon, takes the gold, and only then raises the
 * counters and gives the goods, so a refused cart leaves the counters untouched. Its two counters,
 * u for coupon uses and e for goods bought, live in the event state; newDay rebuilds e.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { changed, REFUSED, SHORT } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { lasting } from '@sandbox/modules/festival/holidays/HolidayServer';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';

const ID = ActivityIds.CrazyShop;

/**
 * The order of the fields is also the order in the table text, since nested arrays join with
 * commas: the first offer becomes 1,1007:1,100,1,0. Moving a field changes what the client
 * receives.
 */
type Offer = [id: number, item: string, price: number, limitType: number, limit: number];
/**
 * The threshold is compared with the cart's full price, before off is taken away.
 */
type Voucher = [id: number, threshold: number, off: number, uses: number];

const GOODS: Offer[] = [
  [1, '1007:1', 100, 1, 0],
  [2, '1010:1', 250, 2, 2],
  [3, '1011:1', 680, 3, 1],
  [4, '1206:1', 180, 2, 5],
  [5, '1601:5', 40, 1, 0],
  [6, '1207:1', 480, 3, 2],
  [7, '1302:10', 30, 1, 0],
];
const COUPONS: Voucher[] = [
  [1, 500, 80, 2],
  [2, 1000, 200, 1],
  [3, 3000, 800, 1],
];

/** A shop that sells a whole cart at once, or nothing of it. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'shopping-cart rose',
      atmp: { name: '疯狂购物', reward: GOODS.join('|'), cost: COUPONS.join('|') },
      state: { u: {}, e: {} },
    },
  }),
  replies: {
    CRAZY_SHOP_BUY_REQ: ({ buy, id }, _state, player) => {
      const { u, e } = eventState<Record<'u' | 'e', Record<number, number>>>(player, ID);
      // The request lists pairs whose k is the offer's id, not the id of the item sold.
      const lines = toPairList(String(buy)).map(({ k, v: count }) => {
        // An unknown offer falls back to a limit of 0 and no limitType, so any positive count of
        // it fails the check below.
        const [, item, price = 0, limitType, limit = 0] = GOODS.find(([shopid]) => shopid === k) ?? [];
        // Type 1 has no limit. Offer 2 has a limit of 2, so with one already bought, one more
        // passes and two fail.
        return { k, count, item, price, isLeft: limitType === 1 || (e[k] ?? 0) + count <= limit };
      });
      const total = lines.reduce((sum, { price, count }) => sum + price * count, 0);
      // Without a matching coupon the defaults pass the checks and take nothing off.
      const [coupon = 0, threshold = 0, off = 0, uses = 1] = COUPONS.find(([own]) => own === id) ?? [];
      const isSound = lines.every(({ isLeft }) => isLeft) && total >= threshold && (u[coupon] ?? 0) < uses;
      if (!isSound) return REFUSED;
      // Payment comes after the other checks and before the counters change. Two of offer 2 cost
      // 500, which coupon 1 lowers to 420.
      if (!bagOf(player).pay([{ k: ItemIds.gold, v: total - off }])) return SHORT;
      // Coupon 0 means none was used, so no use is counted.
      if (coupon) u[coupon] = (u[coupon] ?? 0) + 1;
      for (const { k, count } of lines) e[k] = (e[k] ?? 0) + count;
      const ob = lines.flatMap(({ item, count }) => getXPairs(toPairList(item), count));
      return { body: { u, e, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  newDay: (_state, player) => {
    const state = eventState<{ e: Record<number, number> }>(player, ID);
    // Looks up the offer's limitType by its id, because e holds only ids and counts.
    const isDaily = (id: number) => GOODS.some(([own, , , kind]) => own === id && kind === CollectType.Day);
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(state, { e: lasting(state.e, isDaily) }) } };
  },
  texts: {
    6126: '万',
    13330: '优惠券',
    13331: '确定',
    13332: '不使用优惠券',
    13333: '满{0}减{1}',
    13334: '剩余 {0} 张',
    13335: '剩余 <font color="0xbf4949">{0}</font> 张',
    13336: '购物车',
    13337: '优惠',
    13338: '合计',
    13339: '实付',
    13340: '结算',
    13341: '选择优惠券',
    13342: '是否花费 {0} 仙石买下这些商品？',
    13343: '活动可购 {0}/{1}',
    13344: '已加入 {0}',
    13345: '加入购物车',
    13349: '今日可购 {0}/{1}',
    13350: '不限购',
    13351: '购物车是空的',
    13352: '已达限购数量',
    13354: '活动可购 <font color="0xbf4949">{0}</font>/{1}',
    13355: '今日可购 <font color="0xbf4949">{0}</font>/{1}',
  },
  titles: { fkgw_fonts_title_png: '疯狂购物' },
  groups: { release_1134: ['fkgw_img_bg_jpg'] },
  pictures: {
    fkgw_img_bg_jpg: { kind: 'backdrop', place: 'market', tone: 'rose' },
    fkgw_img_banner_png: { kind: 'banner', icon: 'shopping-cart', tone: 'rose', text: '满载而归' },
    bb_img_yq_png: { kind: 'slot', size: [40, 40] },
    bb_img_dg_png: { kind: 'item', icon: 'check-mark', tone: 'gold', size: [36, 36] },
  },
  visits: [
    ['CrazyShopMainView'],
    { open: ['CrazyShopCarView'], within: ['CrazyShopMainView'] },
    { open: ['CrazyShopYHView', 1, 1200], within: ['CrazyShopMainView'] },
  ],
});
