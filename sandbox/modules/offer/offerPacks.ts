/*
 * Sells gift packs through ten events and hands out a few without money. A seller's position and a
 * pack's place, 0 to 2, fix its product id, price and content, and the event states, the product
 * table and the delivery are all built from those same helpers. A payment comes in at paid, which
 * finds the pack by product id, lets note record it in the event's state, and delivers the content
 * with what note returned. The exchange and draw replies check the stored counts before they grant
 * something. At a new day the counts that have run out are cleared.
 */
import type { Look } from '@sandbox/art/look';
import { eventState, runEvents } from '@sandbox/events';
import { changed } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { Answer, Body, Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { lasting } from '@sandbox/modules/festival/holidays/HolidayServer';
import { banner, counted, delivering, gift, granting, inHub, products, visitPage } from '@sandbox/offers';
import { nextMonth, nextWeek } from '@sandbox/timeLeft';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';

const {
  FlashGiftAct,
  FlashGiftShopAct,
  GIFT_DAY,
  GIFT_WEEK,
  GIFT_MONTH,
  XUNXIAN,
  XUNXIAN2,
  JHUIXIANLI,
  XZSLACT,
  CashBonusAct,
} = ActivityIds;

type Counts = Record<string, number>;

/**
 * Indexed by grade. The dearest pack has grade 4, place 2 of the last period, so five prices are
 * just enough; one more period or pack needs a further entry here.
 */
const PRICES = [6, 30, 68, 128, 198];
const NAMES = ['初阶礼包', '进阶礼包', '至尊礼包'];
/** The packs of the periods by what their names begin with. Those of a longer one are larger. */
const PERIOD_NAMES: Readonly<Record<number, string>> = {
  [GIFT_DAY]: '每日',
  [GIFT_WEEK]: '每周',
  [GIFT_MONTH]: '每月',
};
/**
 * Integer keys are listed in ascending order, whatever order the names above are written in. The
 * position of an id here therefore follows its number, and gradeOf turns that position into price
 * and size.
 */
const PERIODS = Object.keys(PERIOD_NAMES).map(Number);
/** What is bought once on the way. */
const PROVISIONS = ['1002:10;1501:5;1101:30', '1005:5;1303:1;1502:3'];
/**
 * The position in this list is part of the product ids: productOf takes position * 10 + place, so
 * place 2 of XUNXIAN, at position 5, becomes 52. Putting an event in the middle changes the ids of
 * all that follow it, so add new ones at the end. The factor leaves room for ten packs each.
 */
const SELLERS: readonly number[] = [
  FlashGiftAct,
  FlashGiftShopAct,
  ...PERIODS,
  XUNXIAN,
  XUNXIAN2,
  JHUIXIANLI,
  XZSLACT,
  CashBonusAct,
];

/** Each of these events sells three products, which hold the first three gifts unless told otherwise. */
const productOf = (id: number, place: number) => itemIds('offer', 'Gift')(SELLERS.indexOf(id) * 10 + place);
/**
 * Events outside the periods get -1 from indexOf, which the maximum lifts to 0, so their grade is
 * just the place. For the periods the position is added: place 1 of the second one has grade 2 and
 * costs 68.
 */
const gradeOf = (id: number, place: number) => place + Math.max(0, PERIODS.indexOf(id));
const priceOf = (id: number, place: number) => PRICES[gradeOf(id, place)]!;
/** Those of the periods hold as much gold as their money buys in the store: that is of use at any level. */
function periodContent(id: number, place: number): string {
  // Takes the first two items of the gift and drops the rest, since gold is put in front of them.
  // Place 0 of the first period costs 6 and so holds 60 gold.
  const [first, second] = gift(gradeOf(id, place)).split(';');
  return `${ItemIds.gold}:${priceOf(id, place) * 10};${first};${second}`;
}
/**
 * PROVISIONS has two entries, so place 2 of XUNXIAN yields undefined there and falls through to
 * the ordinary gift of its grade.
 */
const contentOf = (id: number, place: number) =>
  (id === XUNXIAN && PROVISIONS[place]) ||
  (PERIODS.includes(id) ? periodContent(id, place) : gift(gradeOf(id, place)));
/**
 * Runs once for each pack name and gives the maker the product id, the place from 0 and an old
 * price of five times the real one: 6 becomes 30, and 30 becomes 150.
 */
const eachPack = <Made>(id: number, make: (pid: number, place: number, old: number) => Made) =>
  NAMES.map((_name, place) => make(productOf(id, place), place, priceOf(id, place) * 5));

/** The packs of a flash shop that cost no money, by id. */
const EXCHANGES: Readonly<Record<number, string>> = { 11: '', 12: '79000:60' };

/**
 * The packs stand in one string, rows parted by a bar and fields by commas. Rows 11 and 12 must
 * keep the keys of EXCHANGES, and the rows for money are numbered from 1, as note numbers them
 * when one is paid.
 */
const flash = (id: number, name: string, icon: Look) => ({
  atmp: {
    name,
    reward: [
      `11,每日福袋,1,${gift(0)},,2,1,0,0`,
      `12,仙石礼包,1,${gift(0)},${EXCHANGES[12]},2,1,3,0`,
      ...eachPack(
        id,
        (pid, place, old) => `${place + 1},${NAMES[place]},2,${gift(place)},${pid},3,2,0,${old}`,
      ),
    ].join('|'),
  },
  state: { pg: {}, ag: {} },
  icon,
  ...inHub(),
});

/**
 * Raises the pack's count in both maps of the event and returns just the two changed entries as
 * key and value, not the whole maps. Purchases and exchanges both end here, so their answers have
 * the same shape.
 */
function countFlash(player: Player, id: number, pack: number) {
  const { pg, ag } = eventState<{ pg: Counts; ag: Counts }>(player, id);
  return { upg: { k: pack, v: counted(pg, pack)[pack] }, uag: { k: pack, v: counted(ag, pack)[pack] } };
}

const exchange =
  (id: number): Answer<unknown> =>
  (request, _state, player) => {
    const pack = Number(request.id);
    // Packs 1 to 3 are not in EXCHANGES, so asking for one of them here gets no gift: they must
    // come through paid. A missing or malformed id becomes NaN and is not found either. One
    // earlier exchange in pg is enough to close the pack until newDay clears it.
    const isLeft = pack in EXCHANGES && !eventState<{ pg: Counts }>(player, id).pg[pack];
    // The counting is handed over as a function, so that it is up to granting whether it runs.
    // With nothing left, false is passed where the gift would be.
    return granting(player, isLeft && gift(0), () => countFlash(player, id, pack), EXCHANGES[pack]);
  };

/**
 * Packs are numbered from 1 and their content is listed as pairs taken from contentOf, which paid
 * uses too, so what is shown is what is delivered.
 */
const period = (id: number, name: string, icon: Look) => ({
  atmp: { name },
  state: {
    sgtvs: eachPack(id, (pid, place, old) => ({
      id: place + 1,
      num: place + 1,
      pid,
      price: old,
      ob: toPairList(contentOf(id, place)),
    })),
    rcgs: {},
  },
  icon,
  ...inHub(EntryId.GIFT),
});

/**
 * Keeps the first two packs, which is why cost has two entries: they are the old prices of places
 * 0 and 1, 6 * 5 and 30 * 5, and must be changed along with PRICES.
 */
const two = (id: number, name: string, icon: Look) => ({
  atmp: { name },
  state: {
    rws: eachPack(id, (t, place) => ({ t, rw: toPairList(contentOf(id, place)) })).slice(0, 2),
    cost: [30, 150],
    alBuy: [],
  },
  icon,
});

/** Notes a purchase, and returns what the event's push says of it. */
function note(player: Player, id: number, place: number): Body {
  // The type joins the fields of several events, but a single event holds just those set up in its
  // own state. The branches below must therefore touch no field that the event's initial state
  // lacks.
  const state = eventState<Record<'rcgs' | 'ext' | 'buys', Counts> & Record<'alBuy' | 'expired', number[]>>(
    player,
    id,
  );
  const [pack, pid] = [place + 1, productOf(id, place)];
  if (id === FlashGiftAct || id === FlashGiftShopAct) return countFlash(player, id, pack);
  if (PERIODS.includes(id)) return { rcgs: counted(state.rcgs, pack), bom: 1 };
  if (id === JHUIXIANLI) return { ext: counted(state.ext, pack), bom: 1 };
  if (id === CashBonusAct) return { buys: counted(state.buys, pack) };
  // What remains are the events that list bought product ids instead of counting packs. The id is
  // added to the stored list itself, and the whole list is sent under its own key.
  const key = id === XZSLACT ? 'expired' : 'alBuy';
  state[key].push(pid);
  return { [key]: state[key] };
}

/**
 * One string per pack, shared out over the two rows of timegift_base: the first row offers places
 * 0 and 1, the second offers place 2.
 */
const triggered = eachPack(XZSLACT, (pid, place, old) => `${pid},${gift(place)},${old}`);
/**
 * Keyed by product id, last pack first. The event's initial state and the stage that triggers it
 * both send this list.
 */
const show = eachPack(XZSLACT, (k) => ({ k, v: 3_600_000 })).reverse();

/** Packs for money. */
export default defineSandbox({
  state: () => ({ weekEnds: nextWeek(), monthEnds: nextMonth() }),
  tables: {
    ...runEvents({
      [FlashGiftAct]: flash(FlashGiftAct, '限时礼包', 'hourglass amber'),
      [FlashGiftShopAct]: flash(FlashGiftShopAct, '神秘商店', 'hooded-figure purple'),
      [GIFT_DAY]: period(GIFT_DAY, '每日礼包', 'sun orange'),
      [GIFT_WEEK]: period(GIFT_WEEK, '每周礼包', 'star-swirl cyan'),
      [GIFT_MONTH]: period(GIFT_MONTH, '每月礼包', 'moon blue'),
      [XUNXIAN]: two(XUNXIAN, '寻仙礼包', 'mountain-road jade'),
      [XUNXIAN2]: two(XUNXIAN2, '问道礼包', 'pagoda gold'),
      [JHUIXIANLI]: {
        atmp: {
          name: '钜惠仙礼',
          reward: eachPack(
            JHUIXIANLI,
            (pid, place, old) => `${place + 1},${old},${pid},2,${gift(place)}`,
          ).join('|'),
        },
        state: { ext: {} },
        icon: 'price-tag red',
        ...inHub(),
      },
      [XZSLACT]: {
        atmp: { name: '限时机缘' },
        state: { show, expired: [], bom: 1 },
        icon: 'sands-of-time purple',
        countsDown: true,
      },
      [CashBonusAct]: {
        atmp: {
          name: '现金红包',
          param: '3',
          reward: eachPack(
            CashBonusAct,
            (pid, place, old) => `${place + 1},${gift(place)},${pid},100,${old}元,2`,
          ).join('|'),
        },
        state: { buys: { 1: 1 }, draws: {} },
        icon: 'red-packet red',
      },
    }),
    timegift_base: {
      1: { id: 1, name: '突破贺礼', type: 1, conditions: '', reward: triggered.slice(0, 2).join('|') },
      2: { id: 2, name: '渡劫贺礼', type: 2, conditions: '', reward: triggered[2] },
    },
    sandbox_product: products(
      SELLERS.flatMap((id) =>
        eachPack(
          id,
          (pid, place) => [pid, `${PERIOD_NAMES[id] ?? ''}${NAMES[place]}`, priceOf(id, place)] as const,
        ),
      ),
    ),
  },
  replies: {
    XIANSHIGIFT_GIFTBUY_REQ: exchange(FlashGiftAct),
    SPECIALSHOP_GIFTBUY_REQ: exchange(FlashGiftShopAct),
    ACT_REDGIFT_DRAW_REQ: ({ gid, openid }, _state, player) => {
      const { buys, draws } = eventState<{ buys: Counts; draws: Counts }>(player, CashBonusAct);
      // A draw is due while more packs were bought than drawn for that gid. At the start buys
      // holds 1 for gid 1 and draws is empty, so 1 > 0 allows one draw; once it is counted,
      // another purchase is needed. A request without openid gets nothing.
      const isDue = Boolean(openid) && (buys[String(gid)] ?? 0) > (draws[String(gid)] ?? 0);
      return granting(player, isDue && '79000:18', () => ({ draws: counted(draws, gid) }));
    },
  },
  newDay: (state, player) => {
    // Both ends must be compared with the present before the next line moves them into the future,
    // or no week or month would ever count as over.
    const [isNewWeek, isNewMonth] = [state.weekEnds <= Date.now(), state.monthEnds <= Date.now()];
    Object.assign(state, { weekEnds: nextWeek(), monthEnds: nextMonth() });
    const restocked = [GIFT_DAY, ...(isNewWeek ? [GIFT_WEEK] : []), ...(isNewMonth ? [GIFT_MONTH] : [])];
    return {
      ACTIVITY_REFRESH_PUSH: [
        ...restocked.map((id) => ({ id, ...changed(eventState(player, id), { rcgs: {} }) })),
        // Those for money are sold by the week.
        ...[FlashGiftAct, FlashGiftShopAct].map((id) => {
          const sold = eventState<{ pg: Counts }>(player, id);
          // The test holds for packs 11 and 12 on every new day, and for packs 1 to 3 just when
          // the week has ended.
          return { id, ...changed(sold, { pg: lasting(sold.pg, (pack) => isNewWeek || pack in EXCHANGES) }) };
        }),
      ],
    };
  },
  // Rebuilds the list of all packs and looks for the product id, compared as text. For a product
  // that belongs to none of these events the result is undefined, and nothing is noted or
  // delivered.
  paid: (productId, _state, player) => {
    const sold = SELLERS.flatMap((id) => eachPack(id, (pid, place) => ({ id, pid, place }))).find(
      ({ pid }) => String(pid) === productId,
    );
    // The call to note is an argument, so the purchase is already in the event's state when
    // delivering starts.
    return (
      sold && delivering(player, sold.id, contentOf(sold.id, sold.place), note(player, sold.id, sold.place))
    );
  },
  stages: { 限时机缘: { 触发: () => ({ ACTIVITY_REFRESH_PUSH: { id: XZSLACT, show } }) } },
  texts: {
    404: '已购买',
    640: '行囊已满，物品已寄往信箱',
    3340: '仙路漫漫，有礼相伴',
    3341: '每种礼包限购一次',
    3343: '启程礼包',
    3344: '登仙礼包',
    3345: '原价{0}元',
    10151: '行囊已满，物品已寄往信箱',
    10694: '剩余时间：{0}',
    10695: '{0}元特惠礼包',
    10696: '剩余{0}次',
    10697: '原价{0}元',
    10698: '钜惠来袭，售完即止',
    11184: '可购{0}次',
    11186: '价值{0}元',
    11281: '礼包按期补货，莫要错过',
    11283: '特惠',
    11284: '本周可购{0}次',
    11291: '{0}元',
    13140: '{0}（共余{1}份）',
    13141: '{0}（<font color="0xbf4949">共余{1}份</font>）',
    13142: '原价{0}元',
    13143: '{0}元',
    13144: '剩余时间：{0}',
    13145: '免费领取',
    13157: '{0}',
  },
  pictures: {
    xslb_img_banner_jpg: banner('hourglass amber', '过时不候'),
    smsd_img_banner_jpg: banner('hooded-figure purple', '奇货可居'),
    czlb_img_banner1_jpg: banner('sun orange', '日日新'),
    czlb_img_banner2_jpg: banner('star-swirl cyan', '七曜同辉'),
    czlb_img_banner3_jpg: banner('moon blue', '月满则盈'),
    xxlb_img_banner_jpg: banner('mountain-road jade', '寻仙问道', 'popupList'),
    jhxl_img_banner_jpg: banner('price-tag red', '钜惠仙礼'),
    xzsl_img_banner_jpg: banner('sands-of-time purple', '天赐机缘', 'popup'),
    xjhb_img_banner_jpg: banner('red-packet red', '鸿运当头', 'popup'),
    btn_xunxian01_png: { kind: 'item', icon: 'knapsack', tone: 'jade' },
    btn_xunxian02_png: { kind: 'item', icon: 'open-treasure-chest', tone: 'gold' },
    'jhxl_img_*ct_png': { kind: 'panel', size: [140, 140] },
  },
  visits: [
    visitPage('FlashGiftView', FlashGiftAct),
    visitPage('FlashGiftShopView', FlashGiftShopAct),
    ...PERIODS.map((id) => visitPage('GiftView', id, 'GiftMainView')),
    ['XunXianAct', XUNXIAN],
    ['XunXianAct', XUNXIAN2],
    visitPage('JuHuiXianLiAct', JHUIXIANLI),
    ['XzslActView', XZSLACT],
    ['CashBonusActMainView', CashBonusAct],
  ],
});
