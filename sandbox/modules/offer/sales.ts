/*
 * Sets up six shop events: their tables and starting state, the replies to purchases, the updates
 * by day and by beat, and their texts, pictures and visits. Four of them sell from the one GOODS
 * list through sell, which checks the limit and hands reward, price and state change to granting;
 * the bookshop and the day packs hand over their own. Purchases are noted in the player's event
 * state, except for books, which are looked up in the bag.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { changed } from '@sandbox/growth';
import type { Body, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import {
  banner,
  claimTier,
  counted,
  gift,
  giftPairs,
  gold,
  granting,
  inHub,
  tierText,
  visitPage,
} from '@sandbox/offers';
import { ownLook } from '@sandbox/people';
import { midnight, secondsLeft } from '@sandbox/timeLeft';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';

const { THXLACT, XINFUZKACT, Exemption, FlashSaleAct, PeerlessSkill, ZEROGIFTACT } = ActivityIds;

type Counts = Record<string, number>;

const LIMIT = 3;
const STOCK = 20;
const BOXES = [1, 3, 6, 10];
/** What all these shops sell, each thing for a little more than the last. */
const GOODS = [1004, 1205, 1303, 1007, 1402, 1206].map((item, place) => ({
  id: place + 1,
  item,
  price: 10 * (place + 1),
  old: 40 + 15 * place,
}));
/**
 * A book's place gives its id and its price: 1403 stands third, so it has id 3 and costs 60.
 */
const BOOKS = [1401, 1402, 1403, 1404];
const ZERO = [1, 2, 3, 4];
/**
 * Paid for a day pack and handed back in full when the pack is claimed.
 */
const ZERO_PRICE = 50;

/** Sells a count of goods within the limit of the counts under a key of the event. */
function sell(
  player: Player,
  eventId: number,
  key: string,
  id: unknown,
  count: unknown,
  more: () => Body & { ob?: readonly ItemPair[] } = () => ({}),
): Reply {
  const counts = eventState<Record<string, Counts>>(player, eventId)[key]!;
  // The last digit of the id picks the goods, so that flash sale ids with their round in front
  // work too: 23 % 10 - 1 is place 2, which is item 1303. A last digit of 0 or above 6 leaves
  // goods undefined.
  const [goods, n] = [GOODS[(Number(id) % 10) - 1], Number(count)];
  // Counts are kept under the whole id, so 13 and 23 have limits of their own though both sell
  // item 1303. A count that is no number becomes NaN and fails n > 0.
  const isLeft = n > 0 && (counts[String(id)] ?? 0) + n <= LIMIT;
  // The reward is a text such as 1303:2, or a falsy value for unknown goods or a count over the
  // limit. Counts and more are touched only in the callback, so nothing is noted before granting
  // runs it.
  return granting(
    player,
    goods && isLeft && `${goods.item}:${n}`,
    () => ({ [key]: counted(counts, id, n), ...more() }),
    [gold((goods?.price ?? 0) * n)],
  );
}

/**
 * The starts must ascend and keep two digits in each part, because roundNow compares them as text
 * and takes the number of those passed as the round.
 */
const STARTS = ['00:00:00', '08:00:00', '12:30:00', '20:00:00'];
const rounds = STARTS.map((start, place) => {
  const entries = GOODS.slice(0, 4).map(
    ({ id, item, price, old }) => `${(place + 1) * 10 + id},${item}:1,79000:${price},${old},5,${STOCK}`,
  );
  return `1,${place + 1},${start}|${entries.join(';')}`;
});

/** The round that the time of day has come to. */
function roundNow(): number {
  // The text begins with the local time, so comparing it as text compares times. At 09:15:00 two
  // starts have passed and the round is 2; 00:00:00 has always passed, so it is at least 1.
  const time = new Date(Date.now()).toTimeString();
  return STARTS.filter((start) => start <= time).length;
}

const freeLine = (name: string) => `<font color="0x833f03">${name}</font> 喜获免单`;

const zeroOf = (player: Player) =>
  eventState<Record<'buyIds' | 'canGet' | 'claimedIds', number[]> & { nowDay: number }>(player, ZEROGIFTACT);

/** Shops that sell for the game's currency. */
export default defineSandbox({
  tables: runEvents({
    [THXLACT]: {
      atmp: { name: '特惠仙礼' },
      state: {
        vos: GOODS.map(({ id, item, price, old }) => ({
          id,
          item: { k: item, v: 1 },
          p1: gold(old),
          p2: gold(price),
          sto: LIMIT,
        })),
        ext: { 3: LIMIT },
      },
      icon: 'shop jade',
    },
    [XINFUZKACT]: {
      atmp: {
        name: '新服折扣',
        reward: GOODS.map(
          ({ id, item, price, old }) => `${id},${item}:1,79000:${old},79000:${price},${LIMIT}`,
        ).join(';'),
      },
      state: { buy: {} },
      icon: 'shopping-bag orange',
      ...inHub(EntryId.OPENSERVICE),
    },
    [Exemption]: {
      atmp: { name: '免单商店' },
      state: {
        cfs: GOODS.map(({ id, item, price }) => ({ id, rw: { k: item, v: 1 }, n: LIMIT, cost: gold(price) })),
        tgs: BOXES.map((t, place) => ({ t, rw: giftPairs(place) })),
        hgt: [1],
        nums: {},
        total: 3,
        rec: [freeLine('青云子')],
      },
      icon: 'ruyi green',
    },
    [FlashSaleAct]: {
      atmp: { name: '限时秒杀', cost: rounds.join('#'), param: String(LIMIT) },
      // A function, so that the round is read from the clock when the state is made and not once
      // when the module loads.
      state: () => ({ ad: 1, r: roundNow(), shops: { 14: STOCK, 24: STOCK }, buys: {} }),
      icon: 'stopwatch red',
      ...inHub(),
    },
    [PeerlessSkill]: {
      atmp: {
        name: '秘籍阁',
        reward: BOOKS.map((book, place) => `${place + 1},79000:${(place + 1) * 20},${book}:1`).join('|'),
      },
      icon: 'bookshelf amber',
      ...inHub(),
    },
    [ZEROGIFTACT]: {
      atmp: {
        name: '零元礼包',
        reward: tierText(ZERO, (id) => `${id},79000:${ZERO_PRICE},1`),
        more: ZERO.map((id) => `lylb_fonts_pack${id}_png`).join(';'),
        desc: ZERO.map((id) => `lylb_img_pack${id}_png,1`).join(';'),
      },
      state: { now: 2, nowDay: 2, buyIds: [1], canGet: [1], claimedIds: [] },
      // cd shrinks with the clock, so it is worked out at each telling and not kept in the state.
      tell: (state) => ({ ...state, cd: secondsLeft(midnight() / 1000) }),
      icon: 'take-my-money gold',
    },
  }),
  replies: {
    ACT_PRICE_EXCHANGE_REQ: ({ id, num }, _state, player) => sell(player, THXLACT, 'ext', id, num),
    ACT_ESTABLISH_DISCOUNT_REQ: ({ id, num }, _state, player) => sell(player, XINFUZKACT, 'buy', id, num),
    ACT_BUYFREE_REQ: ({ id }, _state, player) =>
      sell(player, Exemption, 'nums', id, 1, () => {
        // total starts at 3. The first purchase makes it 4, which is even, so the price comes back
        // in ob and a line goes into rec; the next makes it 5 and adds only the new total to the
        // answer. The boxes are claimed by this total too.
        const state = eventState<{ total: number; rec: string[] }>(player, Exemption);
        // Every other purchase is free; only then is there something to note.
        if (++state.total % 2) return { total: state.total };
        const line = freeLine(ownLook(player).n);
        state.rec.push(line);
        return { total: state.total, rec: [line], ob: [gold(GOODS[Number(id) - 1]!.price)] };
      }),
    ACT_FREEBUY_GET_REQ: claimTier(Exemption, { targets: BOXES, keys: ['id', 'total', 'hgt'] }),
    SPIKE_BUY_REQ: ({ id, count }, _state, player) =>
      sell(player, FlashSaleAct, 'buys', id, count, () => ({
        shops: counted(eventState<{ shops: Counts }>(player, FlashSaleAct).shops, id, Number(count)),
      })),
    // The bag shows whether a book is owned, so no event state changes. An id outside 1 to 4 finds
    // no book and gives no reward.
    METHOD2_BUY_REQ: ({ id }, _state, player) => {
      const book = BOOKS[Number(id) - 1];
      return granting(player, book !== undefined && !bagOf(player).count(book) && `${book}:1`, () => ({}), [
        gold(Number(id) * 20),
      ]);
    },
    ACT_ZEROCOST_BUY_REQ: ({ id }, _state, player) => {
      const { buyIds, nowDay } = zeroOf(player);
      // id is compared without conversion, so it must come as a number. At the start only pack 2
      // passes, and once bought it is in buyIds and fails.
      const isOnSale = id === nowDay && !buyIds.includes(nowDay);
      return granting(
        player,
        isOnSale && gift(nowDay - 1),
        () => {
          // canGet stays as it is until newDay, which makes the refund wait for the next day.
          buyIds.push(nowDay);
          return { buyIds };
        },
        [gold(ZERO_PRICE)],
      );
    },
    ACT_ZEROCOST_CLAIM_REQ: ({ id }, _state, player) => {
      const { canGet, claimedIds } = zeroOf(player);
      return granting(
        player,
        canGet.includes(Number(id)) && !claimedIds.includes(Number(id)) && `79000:${ZERO_PRICE}`,
        () => {
          claimedIds.push(Number(id));
          return { claimedIds };
        },
      );
    },
  },
  // Both days are worked out from the old nowDay before Object.assign writes, so 2 becomes 3 in
  // each. canGet takes a copy of buyIds, because with a shared array a pack bought later that day
  // could be claimed at once. With pack 2 bought, canGet goes from [1] to [1, 2].
  newDay: (_state, player) => {
    const zero = zeroOf(player);
    // Its days are counted from its start.
    if (runsFor(player, ZEROGIFTACT))
      Object.assign(zero, { nowDay: zero.nowDay + 1, now: zero.nowDay + 1, canGet: [...zero.buyIds] });
    const sale = eventState<{ ad: number }>(player, FlashSaleAct);
    const nextDay = changed(sale, { ad: sale.ad + 1, r: roundNow(), shops: {}, buys: {} });
    return {
      ACTIVITY_REFRESH_PUSH: [
        { id: ZEROGIFTACT, ...zero, cd: secondsLeft(midnight() / 1000) },
        { id: FlashSaleAct, ...nextDay },
      ],
    };
  },
  beat: (_state, player) => {
    // At 12:29 the state and the clock both say round 2 and nothing is told; at 12:30 the clock
    // says 3 and the new round is pushed.
    const [sale, r] = [eventState<{ r: number }>(player, FlashSaleAct), roundNow()];
    return sale.r === r
      ? undefined
      : { ACTIVITY_REFRESH_PUSH: { id: FlashSaleAct, ...changed(sale, { r }) } };
  },
  texts: {
    32: '{0}不足',
    3384: '{0}折',
    3385: '原价',
    3386: '现价',
    3387: '{0}',
    3388: '<font color="0x4c773a">{0}</font>',
    3389: '剩余时间：{0}',
    3390: '数量有限，售完即止',
    3391: '请挑选一件心仪之物',
    3392: '再看看别的吧',
    3393: '{0}',
    3394: '还可购买{0}次',
    3395: '数量',
    3396: '总价',
    3397: '购买',
    3398: '是否花费{0}购买{1}？',
    9163: '领取',
    10192: '特惠',
    10346: '购买',
    10347: '{0}折',
    10348: '原价',
    10349: '现价',
    10350: '<font color="0x4c773a">{0}</font>',
    10351: '已购 {0}/{1}',
    10387: '已购得{0}',
    10388: '{0}不足',
    10495: '售价',
    10496: '每日一款，仅限当日购买',
    10497: '礼包白拿，分文不花',
    10498: '所付仙石，到期全额返还',
    10499: '明日即可领回',
    10500: '购买{0}，立得',
    10501: '全额返还{0}仙石',
    10503: '炼气礼包',
    10504: '筑基礼包',
    10505: '结丹礼包',
    10506: '元婴礼包',
    10507: '明日可领',
    10508: '{0}天后可领',
    10534: '是否花费{0}购买{1}？所付仙石{2}。',
    10574: '{0}天后即可领回',
    10634: '持有仙石：{0}',
    10727: '奖励预览',
    11016: '可购 {0}/{1}',
    11020: '<font color="{0}">{1}</font>/{2}',
    11021: '可领取',
    11026: '是否花费{0}购买{1}×{2}？',
    13020: '本场尚未开始',
    13021: '仙石不足，是否前往充值？',
    13022: '剩余时间：{0}',
    13023: '已达限购次数',
    13024: '{0}点',
    13025: '{0}分',
    13026: '{0}秒',
    13027: '原价',
    13028: '现价',
    13029: '抢购',
    13030: '全服剩余 {0}/{1}',
    13031: '全服剩余 <font color="0xbf4949">{0}</font>/{1}',
    13032: '去充值',
    13033: '再想想',
    13047: '秒杀规则',
    13048: '每日四场，零点、八点、十二点半与二十点准时开抢。<br/>每件商品全服限量二十份，每人限购。',
    13073: '每人限购{0}件',
    13074: '全服剩余{0}件',
    13863: '剩余时间：{0}',
  },
  pictures: {
    thxl_img_banner_jpg: banner('shop jade', '物美价廉', 'popupList'),
    xfzk_img_banner_jpg: banner('shopping-bag orange', '开张大吉'),
    mdhd_img_banner_jpg: banner('ruyi green', '福星高照', 'popupList'),
    xsms_img_banner_jpg: banner('hourglass red', '先到先得'),
    jsgf_img_banner2_jpg: banner('bookshelf amber', '万卷仙藏'),
    lylb_img_banner_jpg: banner('amber', '分文不取', 'popup'),
    com_img_yyy_png: { kind: 'stamp', text: '已拥有' },
    'com_img_ewjl*_png': {
      kind: 'item',
      icon: ['swap-bag', 'chest', 'locked-chest', 'open-treasure-chest'],
      tone: ['jade', 'blue', 'purple', 'gold'],
    },
    'lylb_img_pack*_png': {
      kind: 'item',
      icon: ['knapsack', 'present', 'chest', 'gem-necklace'],
      tone: ['jade', 'red', 'purple', 'gold'],
    },
    'lylb_fonts_pack*_png': { kind: 'title', text: ['第一日', '第二日', '第三日', '第四日'] },
    lylb_btn_ljgm_png: { kind: 'button', tone: 'gold', text: '立即购买' },
    lylb_btn_ygm_png: { kind: 'button', tone: 'gray', text: '已购买' },
  },
  visits: [
    ['BargainActView', THXLACT],
    visitPage('XinfuZkActView', XINFUZKACT, 'OpenServiceAct'),
    ['XinfuZkActBuyView', { id: 1, item: { k: 1004, v: 1 }, pre: gold(40), cur: gold(10), left: LIMIT }],
    ['Exemption', Exemption],
    ['RecordView', { title: '记录', content: ['青云子', '白鹿客'].map(freeLine) }],
    visitPage('FlashSaleView', FlashSaleAct),
    visitPage('PeerlessSkillView', PeerlessSkill),
    ['ZeroGiftActView', ZEROGIFTACT],
  ],
});
