import { entries } from '@sandbox/art/look';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { counted, granting } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawn, PRIZES, poolsText, rowsText, spentSince, weighed } from './draws';

const ID = ActivityIds.SkylanternAct;
const WICK = itemIds('lottery', 'SkylanternAct')(1);
const items = sampleItems([[WICK, '祈福灯芯', 6, 'candle-flame amber', '可在祈福商店兑换宝物。']]);

const TIERS: Record<string, string> = {
  10: '1004:5',
  20: '1007:3',
  30: '1010:2',
  40: '1011:1',
  50: '1012:1',
};
const SHOP = [
  { id: 1, item: '1011:1', price: 60, kind: 1, limit: 1 },
  { id: 2, item: '1207:1', price: 30, kind: 4, limit: 3 },
  { id: 3, item: '1007:2', price: 8, kind: 2, limit: 5 },
  { id: 4, item: '1004:3', price: 3, kind: 3, limit: 20 },
];
/** The kind of limit whose rows begin anew each day. */
const DAILY = 2;
const POOL = [...PRIZES, { k: WICK, v: 10 }];

/** What earns a draw when it is spent. */
const PER_DRAW = 100;

interface Lanterns {
  times: number;
  surplus: number;
  count: number;
  hasGot: number[];
  exchange: Record<string, number>;
}

export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [ID]: {
        icon: 'asian-lantern amber',
        atmp: {
          name: '祈福天灯',
          cost: `${poolsText(POOL)}#${rowsText(TIERS)}`,
          rank: SHOP.map(
            ({ id, item, price, kind, limit }) => `${id},${item},${WICK}:${price},${kind},${limit}`,
          ).join('|'),
        },
        state: { times: 36, count: 12, surplus: 52, hasGot: [], exchange: {} },
      },
    }),
  },
  supplies: `${WICK}:40`,
  newDay: (_state, player) => {
    const { exchange } = eventState<Lanterns>(player, ID);
    for (const { id, kind } of SHOP) if (kind === DAILY) delete exchange[id];
    return { ACTIVITY_REFRESH_PUSH: { id: ID, exchange } };
  },
  replies: {
    ACT_BLESSLANTERN_LOTTERY_REQ: ({ num }, _state, player) => {
      const [state, count] = [eventState<Lanterns>(player, ID), Number(num)];
      return paying(player, state.times >= count && [], () => {
        state.times -= count;
        state.count += count;
        return { times: state.times, count: state.count, ob: drawn(count, weighed(POOL)) };
      });
    },
    ACT_BLESSLANTERN_TAKE_REQ: ({ num }, _state, player) => {
      const [{ count, hasGot }, tier] = [eventState<Lanterns>(player, ID), Number(num)];
      return granting(player, count >= tier && !hasGot.includes(tier) && TIERS[tier], () => {
        hasGot.push(tier);
        return { hasGot };
      });
    },
    ACT_BLESSLANTERN_EXCHANGE_REQ: ({ id, num }, _state, player) => {
      const [{ exchange }, count] = [eventState<Lanterns>(player, ID), Number(num)];
      const row = SHOP.find((goods) => goods.id === id);
      if (!row || (exchange[row.id] ?? 0) + count > row.limit) return REFUSED;
      const reward = Array.from({ length: count }, () => row.item).join(';');
      return granting(
        player,
        reward,
        () => ({ exchange: counted(exchange, id, count) }),
        `${WICK}:${row.price * count}`,
      );
    },
  },
  // Draws are earned by spending, as far as there are any left.
  sees: (_request, _body, _state, player) => {
    const lanterns = eventState<Lanterns>(player, ID);
    const earned = Math.min(lanterns.surplus, Math.ceil(spentSince(player, ID) / PER_DRAW));
    if (!earned) return undefined;
    const news = { times: lanterns.times + earned, surplus: lanterns.surplus - earned };
    return { ACT_BLESSLANTERN_PUSH: changed(lanterns, news) };
  },
  texts: { 12208: '累计祈福', 12214: '祈福商店' },
  titles: { qftd_fonts_title_png: '祈福天灯' },
  pictures: {
    ...items.pictures,
    ...entries({ qftd_btn_shop_png: ['商店', 'pagoda amber'] }),
    qftd_img_bg_jpg: { kind: 'backdrop', tone: 'blue', place: 'night' },
    qftd_img_hero_png: { kind: 'hero', icon: 'asian-lantern', tone: 'amber' },
  },
  visits: [
    ['SkylanternActView'],
    { open: ['SkyLanternActRewardView'], within: ['SkylanternActView'] },
    { open: ['SkyLanternActShopView'], within: ['SkylanternActView'] },
  ],
});
