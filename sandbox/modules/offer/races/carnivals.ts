/*
 * Runs three carnivals whose states gather what a player pays, spends and does, and trades that
 * for rewards. Payments arrive through paid, while spending and mission deeds are picked up by
 * sees, which watches requests and their answers. The replies then read those amounts: goals are
 * claimed by claimTarget, missions by claimMission, and shops sell through sell against stored
 * counts of purchases. The tables and the replies are built from the same constant lists, so row
 * numbers and ids in a request lead back to the list they came from. A new day adds a login to one
 * event and renews the missions of another.
 */
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { byId, changed, numbered, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { strong } from '@sandbox/markup';
import type { Player } from '@sandbox/module';
import { defineSandbox, type GuardedVisit } from '@sandbox/module';
import { countPayment, countSpending } from '@sandbox/offers';
import { advance, type Progress as Mission } from '@sandbox/quests';
import { standings } from '@sandbox/standings';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { RankIds } from '@/common/rank/RankIds';
import { banner, claimTarget, placeRanges, placesText, prize, sell, tiersText } from './prizes';

const { HeFu, Double11, Khactivity } = ActivityIds;
const TOTALS = [60, 300, 680, 1280, 3280];
const LOGINS = [1, 2, 3, 5, 7];
const COIN = 79039;
const own = itemIds('offer', 'Khactivity');

/** Item, price and limit. */
const goods = ['1011:1', '1207:1', '1010:1', '1605:1', '1007:2', '1601:3'].map(
  (item, index) => [item, `${COIN}:${60 - index * 10}`, index + 1] as const,
);
/**
 * The first three are priced in COIN as in goods, the last three cost 80 of item 79000 but keep
 * their limits of 4 to 6. The event's note marks the rows with 1 or 2 at the same border, so a
 * change of this split must be made there too.
 */
const store = [
  ...goods.slice(0, 3),
  ...goods.slice(3).map(([item, , limit]) => [item, '79000:80', limit] as const),
];

/** What missions ask for, what they count, where it is done, and by which request. */
const pursuits = [
  ['垂钓', '尾', ViewMapingIndex.FishingView, 'FISHING_PULL_REQ'],
  ['论剑', '场', ViewMapingIndex.ArenaView, 'COMPETITIVE_MATCH_REQ'],
  ['炼丹', '枚', ViewMapingIndex.DanFangMainView, 'PRODUCT_ALCPRO_REQ'],
  ['炼器', '件', ViewMapingIndex.LianQiMainView, 'PRODUCT_FRGPRO_REQ'],
] as const;
/**
 * Ids run from 1 to 12 without a gap, three to a pursuit: the second step of the second pursuit is
 * 1 * 3 + 1 + 1 = 5. claimMission finds the reward at id - 1, so this order must hold.
 */
const missions = pursuits.flatMap(([name, unit, connect], group) =>
  [1, 3, 5].map((count, step) => ({
    id: group * 3 + step + 1,
    type: group + 1,
    name,
    txt2: `累计${name} {0} ${unit}`,
    count,
    point: `${COIN}:${count * 10};${prize(step)}`,
    connect,
  })),
);
/**
 * Gives advance the count to reach and the request that adds to it, by mission id. Types start at
 * 1, hence the step back into pursuits.
 */
const quests = Object.fromEntries(
  missions.map(({ id, type, count }) => [id, { count, by: pursuits[type - 1]![3] }]),
);
/**
 * The middle step of each pursuit, which makes ids 2, 5, 8 and 11.
 */
const daily = missions.filter(({ count }) => count === 3);
/** What a day begins with: one mission done, the others begun. */
const begunMissions = () =>
  daily.map(({ id }, index): Mission => ({ id, p: 3 - index, f: Number(index === 0), g: 0 }));
const offers = [6, 30, 68].map((price, index) => ({
  id: own(index + 1),
  name: '狂欢特惠',
  price,
  money: price,
}));
/**
 * Index 0 gives 20 of the coin, index 2 gives 60. The event's description and the delivery in paid
 * both call this, which keeps them alike.
 */
const offerReward = (index: number) => `${prize(index + 3)};${COIN}:${(index + 1) * 20}`;

/**
 * Serves two events, neither of which has every field: the logins in lg belong to Double11, the
 * missions in miss to HeFu. Purchases in rt are counted by shop row, and ar lists the claimed
 * goals by kind of goal.
 */
interface Progress {
  lg: number;
  cz: number;
  sf: number;
  rt: Record<string, number>;
  ar: Record<string, number[]>;
  miss: Mission[];
}

/**
 * The amounts paid and spent are ars and acs, each with its own list of claimed goals. Purchases
 * of the offers are counted in teHui and those of the shop in store, both by row from 1.
 */
interface KhProgress {
  ars: number;
  acs: number;
  rechargeTake: number[];
  costTake: number[];
  miss: Mission[];
  teHui: Record<string, number>;
  store: Record<string, number>;
}

/**
 * The amounts lie partway along TOTALS: 300 paid reaches the first two goals, 700 spent the first
 * three. Kind 3 in ar is used by Double11, where logins come first.
 */
const progress = { cz: 300, sf: 700, rt: {}, ar: { 1: [], 2: [], 3: [] } };
const khOf = (player: Player) => eventState<KhProgress>(player, Khactivity);
const goalRows = () =>
  numbered(TOTALS.map((target, index) => ({ index: index + 1, target, reward: prize(index) })));
/**
 * Makes a row from each range of places and its reward; both ranking tables of the merge carnival
 * use it.
 */
const placeRows = () => numbered(placeRanges.map(([rankregion, reward]) => ({ rankregion, reward })));

/**
 * Refuses a mission that is unknown, unfinished or already claimed. The id is compared strictly,
 * so a number sent as text finds nothing. The claim is marked before the reward is given, and tell
 * then builds the answer from the marked record.
 */
function claimMission(player: Player, records: Mission[], id: unknown, tell: (record: Mission) => object) {
  const record = records.find((task) => task.id === id);
  if (!record?.f || record.g) return REFUSED;
  record.g = 1;
  return giving(player, missions[Number(id) - 1]!.point, tell(record));
}

/**
 * A row outside the shop gives undefined in place of the goods, which is passed on to sell. The
 * counts in rt are kept under the row as text, and the whole map is sent back.
 */
function exchange(player: Player, id: number, row: unknown) {
  const { rt } = eventState<Progress>(player, id);
  return sell(player, goods[Number(row) - 1], String(row), rt, () => ({ rt }));
}

// Runs once when the module is loaded. Each board gets a function and not a number, so a ranking
// reads the amount as it is at that moment.
for (const [board, id, amount] of [
  [RankIds.HF_Recharge, HeFu, 'cz'],
  [RankIds.HF_Spend, HeFu, 'sf'],
  [RankIds.Double11_Recharge, Double11, 'cz'],
  [RankIds.Double11_Spend, Double11, 'sf'],
] as const)
  standings.set(board, (player) => eventState<Progress>(player, id)[amount]);

/** The three carnivals: after a merge of servers, of the eleventh month, and the one among the wonderful events. */
export default defineSandbox({
  supplies: `${COIN}:120`,
  tables: {
    ...runEvents({
      [HeFu]: {
        atmp: { name: '合服狂欢' },
        icon: 'shaking-hands red',
        state: {
          ...progress,
          miss: missions.map(({ id, count }) => {
            // The first five missions start with one deed done. Missions 1 and 4 ask for just one
            // and so begin finished, while mission 2 stands at 1 of 3.
            const p = Number(id < 6);
            return { id, p, f: Number(p === count), g: 0 };
          }),
        },
      },
      [Double11]: {
        atmp: {
          name: '双十一',
          cost: tiersText(LOGINS),
          rank: tiersText(TOTALS),
          desc: tiersText(TOTALS),
          reward: placesText(),
          more: placesText(),
          note: goods.map((row) => row.join(',')).join('|'),
        },
        icon: 'shopping-bag pink',
        state: { ...progress, lg: 2 },
      },
      [Khactivity]: {
        atmp: {
          name: '全民狂欢',
          desc: daily
            .map(({ id, name, txt2, count, point }) => [id, name, txt2, count, point].join(','))
            .join('|'),
          reward: tiersText(TOTALS),
          cost: tiersText(TOTALS),
          more: offers
            .map(({ id, price }, index) => [index + 1, price * 5, 3, id, offerReward(index)].join(','))
            .join('|'),
          note: store.map((row, index) => [index + 1, index < 3 ? 1 : 2, ...row].join(',')).join('|'),
        },
        icon: 'balloons orange',
        entrance: { enter: EntryId.WONDERFUL, index: 12 },
        state: {
          ars: 300,
          acs: 320,
          rechargeTake: [],
          costTake: [],
          teHui: {},
          store: {},
          miss: begunMissions(),
        },
      },
    }),
    csactivity_init: { exchangeId: { value: String(COIN) } },
    csactivity_button: numbered(
      ['合服任务', '累计充值', '累计消费'].map((name, index) => ({
        id: index + 1,
        name,
        img: `hfkh_img_tab${index + 1}_png`,
      })),
    ),
    csactivity_mission: numbered(missions),
    csactivity_rechargegoal: goalRows(),
    csactivity_consumegoal: goalRows(),
    csactivity_rechargerank: placeRows(),
    csactivity_consumerank: placeRows(),
    csactivity_shop: numbered(
      goods.map(([reward, dedicate, num], index) => ({ id: index + 1, reward, dedicate, num })),
    ),
    khactivity_init: { currencyType: { value: `${COIN},79000` } },
    sandbox_product: byId(offers),
  },
  replies: {
    // Answers with the one changed record, where the mission reply of Khactivity sends its whole
    // list.
    ACT_MERGECARNIVAL_GET_REQ: ({ tid }, _state, player) =>
      claimMission(player, eventState<Progress>(player, HeFu).miss, tid, (record) => ({ mdys: [record] })),
    ACT_MERGECARNIVAL_EXCHANGE_REQ: ({ pid }, _state, player) => exchange(player, HeFu, pid),
    ACT_MERGECARNIVAL_REWARD_REQ: ({ ty, tid }, _state, player) => {
      const { cz, sf, ar } = eventState<Progress>(player, HeFu);
      // Here tid is the number of a goal and not its amount, so both sides are turned into
      // numbers: with 300 paid, 60 and 300 are reached, which makes 2, to be held against targets
      // 1 to 5.
      const reached = TOTALS.filter((target) => target <= (ty === 1 ? cz : sf)).length;
      const targets = TOTALS.map((_, index) => index + 1);
      return claimTarget(player, tid, { targets, reached, taken: ar[String(ty)] ?? [] }, () => ({ ar }));
    },
    ACT_ELEVENCARNIVAL_EXCHANGE_REQ: ({ tid }, _state, player) => exchange(player, Double11, tid),
    ACT_ELEVENCARNIVAL_REWARD_REQ: ({ ty, tid }, _state, player) => {
      const { lg, cz, sf, ar } = eventState<Progress>(player, Double11);
      // Kinds 1, 2 and 3 stand for logins, payments and spending. Unlike in the merge carnival,
      // tid is the target itself, such as 7 logins or 680 paid. An unknown kind counts as 0
      // reached.
      const reached = [lg, cz, sf][Number(ty) - 1] ?? 0;
      return claimTarget(
        player,
        tid,
        { targets: ty === 1 ? LOGINS : TOTALS, reached, taken: ar[String(ty)] ?? [] },
        () => ({ ar }),
      );
    },
    ACT_SXMISSGET_REQ: ({ id }, _state, player) =>
      claimMission(player, khOf(player).miss, id, () => ({ miss: khOf(player).miss })),
    ACT_SXDRAWRECHARGE_REQ: ({ tag }, _state, player) => {
      const { ars, rechargeTake } = khOf(player);
      return claimTarget(player, tag, { targets: TOTALS, reached: ars, taken: rechargeTake }, () => ({
        rechargeTake,
      }));
    },
    ACT_SXDRAWCOST_REQ: ({ tag }, _state, player) => {
      const { acs, costTake } = khOf(player);
      return claimTarget(player, tag, { targets: TOTALS, reached: acs, taken: costTake }, () => ({
        costTake,
      }));
    },
    ACT_SXBUY_REQ: ({ gid }, _state, player) => {
      const bought = khOf(player).store;
      return sell(player, store[Number(gid) - 1], String(gid), bought, () => ({ store: bought }));
    },
  },
  // Looks at requests that other code answers and adds news when they cost something or further a
  // mission. When nothing has changed it returns undefined, so no empty push goes out.
  sees: (request, body, _state, player) => {
    const amounts = { [HeFu]: 'sf', [Double11]: 'sf', [Khactivity]: 'acs' };
    // The result may be missing, and then the spending is an empty list.
    const { ACTIVITY_REFRESH_PUSH: spending = [] } = countSpending(player, amounts) ?? {};
    // Double11 has no missions and is left out. An event that does not run for this player is
    // skipped before its missions are touched, and one whose missions did not move adds no entry.
    const deeds = [HeFu, Khactivity].flatMap((id) => {
      if (!runsFor(player, id)) return [];
      const { miss } = eventState<Progress | KhProgress>(player, id);
      return advance(quests, miss, request, body).length ? { id, miss } : [];
    });
    const news = [spending, deeds].flat();
    return news.length ? { ACTIVITY_REFRESH_PUSH: news } : undefined;
  },
  // The event of the eleventh month gets one more login, which can open the next goal in LOGINS.
  // Khactivity starts its missions again, so unclaimed ones are lost, while its amounts, claims
  // and purchases stay. The missions of the merge carnival are not renewed.
  newDay: (_state, player) => {
    const month = eventState<Progress>(player, Double11);
    return {
      ACTIVITY_REFRESH_PUSH: [
        { id: Double11, ...changed(month, { lg: month.lg + 1 }) },
        { id: Khactivity, ...changed(khOf(player), { miss: begunMissions() }) },
      ],
    };
  },
  paid: (productId, _state, player) => {
    const index = offers.findIndex(({ id }) => String(id) === productId);
    // Any product other than the three offers counts toward the amounts paid in the carnivals. An
    // offer returns further down and is counted in teHui instead.
    if (index < 0)
      return countPayment(productId, player, { [HeFu]: 'cz', [Double11]: 'cz', [Khactivity]: 'ars' });
    const { teHui } = khOf(player);
    teHui[index + 1] = (teHui[index + 1] ?? 0) + 1;
    // The body goes out as a push, since a payment is not the answer to a request. It is written
    // after the other pushes and would replace one of the same name.
    const { body, pushes } = giving(player, offerReward(index), { id: Khactivity, teHui });
    return { ...pushes, ACTIVITY_REFRESH_PUSH: body };
  },
  texts: {
    1411: `我的名次：${strong('{0}')}`,
    11138: '剩余 {0}',
    11139: '累计充值',
    11140: '累计消费',
    11141: '特惠礼包',
    11142: '每日任务',
    11143: '领取',
    11144: '去充值',
    11145: '领取',
    11146: '未完成',
    11147: '累计充值 <font color="0x4c773a">{0}</font>',
    11148: '活动期间累计充值，即可领取奖励',
    11150: '有可购买的商品时不再提醒',
    11152: `再消费 ${strong('{0}')} 仙石即可领取`,
    11153: '去消费',
    11154: '消费 {0}',
    11155: '原价{0}元',
    11156: '还可购买 {0} 次',
    11158: '领取',
    11159: '购买',
    11160: '【{0}】',
    11161: '同庆好礼',
    11162: '仙石珍品',
    11163: '累计充值 <font color="0xbf4949">{0}</font>{1}',
    11164: '还可购买 <font color="0xbf4949">{0}</font> 次',
    11165: '{0}',
    11168: '任务尚未完成',
    11169: '活动期间累计消费仙石，即可领取奖励',
    11170: '任务每日零点重置',
    11218: '累计登录 {0} 天',
    11219: '登录天数不足，明日再来',
    11339: '活动结束后不可再兑换',
    11342: '充值',
    11345: '消费',
    11347: `我的充值：${strong('{0}')}`,
    11348: '充值排名奖励',
    11349: '消费排名奖励',
    11350: `我的消费：${strong('{0}')}`,
    11353: '兑换商店',
  },
  titles: { hfkh_fonts_hfkh_png: '合服狂欢', ssy_fonts_ssy_png: '双十一' },
  pictures: {
    hfkh_img_bg_jpg: { kind: 'backdrop', tone: 'red' },
    hfkh_img_banner_jpg: { icon: 'shaking-hands', tone: 'red', text: '四海同庆', size: [720, 272] },
    'hfkh_img_tab*_png': {
      kind: 'coin',
      icon: ['scroll-unfurled', 'gold-stack', 'pay-money'],
      tone: 'orange',
    },
    ssy_img_bg_jpg: { kind: 'backdrop', tone: 'purple' },
    ssy_img_banner_jpg: { icon: 'shopping-bag', tone: 'pink', text: '仙市大集', size: [720, 272] },
    khhd_img_banner_png: banner('balloons orange', '全民狂欢'),
    khhd_btn_shop_png: { kind: 'badge', icon: 'shop', tone: 'gold', text: '商店' },
  },
  visits: [
    ['HefuMainView', HeFu],
    {
      open: ['HefuTaskView', HeFu, ActivityIds.Hefu_recharge],
      within: ['HefuMainView', ActivityIds.Hefu_recharge],
    },
    ['HefuRewardView', HeFu, ActivityIds.Hefu_spend],
    ['HefuShopView', HeFu],
    ['Double11MainView', Double11],
    {
      open: ['Double11TaskView', Double11, ActivityIds.Hefu_spend],
      within: ['Double11MainView', ActivityIds.Hefu_spend],
    },
    { open: ['KhactivityMainView', Khactivity], within: ['WonderfulAct', Khactivity] },
    ...(['RiChang', 'LeiChong', 'LeiXiao', 'TeHui'] as const).map(
      (tab): GuardedVisit<unknown> => ({
        open: [`Khactivity${tab}View`, Khactivity],
        within: ['WonderfulAct', Khactivity],
      }),
    ),
    ['KhactivityStoreView'],
  ],
});
