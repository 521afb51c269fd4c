/*
 * Holds the sample data of the new year event: its item ids, settings, rewards and configuration
 * tables. Costs and rewards are written as `id:count` pairs joined by semicolons, built from the
 * id constants at the top so that an item is named the same wherever it appears. `GRADES` and
 * `settings` serve twice, once as rows for the tables and once as the values that the red bag and
 * begging replies check against. A change to either therefore moves both what is shown and what is
 * enforced.
 */
import { initTable, numbered } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { CollectType } from '@/framework/helpers/CollectType';

const own = itemIds('festival', 'Newyear');
const { gold, stone } = ItemIds;
const { Never, Day, Week, Forever } = CollectType;

/**
 * `PRODUCT` is no item and has no row in `items`. It ties the fifth pack's `recharge` to the entry
 * in `sandbox_product`, so both have to use the same id.
 */
export const [KNOT, TICKET, SHIELD, PRODUCT] = [own(1), own(2), own(3), own(4)];
export const CARDS = [own(11), own(12), own(13), own(14), own(15)] as const;
/**
 * Taken by position: the order of `CARDS` decides which id gets which name and picture below.
 */
const [FU, LU, SHOU, XI, CAI] = CARDS;

/** The item that sends a red bag, its shares, and the gold in it. */
export const GRADES = [
  { tid: own(21), total: 5, sum: 50 },
  { tid: own(22), total: 8, sum: 160 },
  { tid: own(23), total: 10, sum: 500 },
  { tid: own(24), total: 20, sum: 2000 },
] as const;

const CARD = '新春福字之一，集齐可兑换好礼。';
const BAG = '可在新春活动中发给全服或仙盟。';

/**
 * Each row gives the id, name, a number, the picture and the description. The red bags take their
 * ids from `GRADES` by index, so a grade inserted in the middle would shift the names.
 */
export const items = sampleItems(
  [
    [KNOT, '如意结', 6, 'bowen-knot red', '可在新春商店兑换好物。'],
    [TICKET, '驱年令', 7, 'plaque+horned-reptile amber', '凭此令可入山驱赶年兽。'],
    [SHIELD, '桃符', 7, 'talisman+peach gold', '使用后抵挡下一只年兽的攻击。'],
    [FU, '福字卡', 5, 'door-paper+福 red', CARD],
    [LU, '禄字卡', 5, 'door-paper+禄 green', CARD],
    [SHOU, '寿字卡', 7, 'door-paper+寿 cyan', CARD],
    [XI, '喜字卡', 7, 'door-paper+喜 pink', CARD],
    [CAI, '财字卡', 11, 'door-paper+财 gold', CARD],
    [GRADES[0].tid, '吉祥红包', 4, 'red-packet rose', BAG],
    [GRADES[1].tid, '如意红包', 6, 'red-packet orange', BAG],
    [GRADES[2].tid, '富贵红包', 9, 'red-packet red', BAG],
    [GRADES[3].tid, '至尊红包', 14, 'red-packet gold', BAG],
  ],
  `驱赶年兽:${ActivityIds.newyear};新春任务:${ActivityIds.newyear}`,
);

/**
 * Four of the five cards are here, but no `CAI`. The first row of `newyear_card` asks for one of
 * each, so these supplies alone do not cover it; `CAI` comes from `signRewards`, the fireworks or
 * the fifth pack.
 */
export const supplies = `${KNOT}:60;${TICKET}:5;${SHIELD}:1;${FU}:4;${LU}:3;${SHOU}:1;${XI}:1;${GRADES[0].tid}:3;${GRADES[1].tid}:1`;

/**
 * `helpTimes` and `redpagTimes` are also read by the sharing replies as their limits. `redpagGra`
 * is spelled from `GRADES` as item, shares and gold, so the first entry ends in `,5,` followed by
 * the gold id and `:50`. The pictures in `functionImg` count from 1, which makes the order of the
 * names part of the data.
 */
export const settings = {
  functionImg: ['七日签到', '新春任务', '新春礼包', '驱赶年兽', '年货商店', '红包贺岁']
    .map((name, place) => `newyear_img_tile${place + 1}_png:${name}`)
    .join(';'),
  showPet: 1,
  subscribe: `${gold}:20`,
  showCon: 3,
  fontCard: CARDS.join(),
  helpTimes: 3,
  redpagGra: GRADES.map(({ tid, total, sum }) => `${tid},${total},${gold}:${sum}`).join(';'),
  redpagTimes: 10,
  entryCost: `${TICKET}:1`,
  rewardPre: `${FU}:1;${XI}:1;${CAI}:1;${KNOT}:10`,
  cost: `${SHIELD}:1`,
  defenseCost: `${gold}:30`,
};

/**
 * One reward per day of the seven-day sign-in, by position. The fifth is the only one with a card.
 */
export const signRewards = [
  `${KNOT}:10`,
  `${TICKET}:2`,
  `${SHIELD}:2`,
  '1007:1',
  `${CAI}:1`,
  '1009:1',
  '1011:1',
];

/** The tasks that count fights in the arena, and monsters driven off. */
export const [FIGHTS, KILLS] = [2, 3];

/** The tasks stand in the event's texts. */
export const tasks = [
  { id: 1, target: 1, reward: `${KNOT}:5;${TICKET}:1`, happy: 20, connect: 0, text: 11920 },
  { id: FIGHTS, target: 3, reward: `${KNOT}:8`, happy: 20, connect: ViewMapingIndex.ArenaView, text: 11921 },
  { id: KILLS, target: 5, reward: `${KNOT}:10;${SHIELD}:1`, happy: 30, connect: 0, text: 11922 },
];

/**
 * The reward depends on the place and not on the target: the first tier brings 10 knots and item
 * 1005, the fifth 50 knots and item 1009. Recharging and consuming thus pay alike at the same
 * place. A sixth target would reach item 1010.
 */
const tiers = (targets: number[]) =>
  numbered(
    targets.map((target, place) => ({ target, reward: `${KNOT}:${10 * (place + 1)};${1005 + place}:1` })),
  );

/**
 * `lv` is the monster's name and is woven into both outcomes: `describe1` tells of a fight with
 * light wounds, `describe2` of the charm driving it off. `tip` holds two openings, numbered 1 and
 * 2 and parted by a bar.
 */
const monster = (place: number, lv: string, first: string, second: string) => ({
  lv,
  image: `newyear_img_guai${place}_png`,
  tip: `1,${first}|2,${second}`,
  describe1: `一番缠斗，${lv}落荒而逃，你也受了些轻伤。`,
  describe2: `桃符金光一闪，${lv}未及近身便仓皇逃去。`,
});

/**
 * `price` is spread last, so its fields would win over those before it. It is typed as a plain
 * object, which hides its fields from the compiler; `newyear_gift` therefore names `gifttype` and
 * `cost` again. The packs with `gifttype` 2 carry a gold cost, and the one with 3 names a product.
 */
const pack = (index: number, name: string, limit: number, reward: string, price: object) => ({
  ...{ index, name, limit, reward, img: `newyear_img_lb${index}_png` },
  ...price,
});

/**
 * `item_base` is also where `answerRequest` looks up a card's name for its news, so every card has
 * to keep its row in `items`.
 */
export const tables = {
  newyear_init: initTable(settings),
  newyear_gift: numbered<ReturnType<typeof pack> & { gifttype?: number; cost?: string }>([
    pack(1, '迎春礼', 1, `${KNOT}:5;${stone}:2000`, { gifttype: 1 }),
    pack(2, '纳福礼', 3, `${TICKET}:2;${KNOT}:10`, { gifttype: 2, cost: `${gold}:60` }),
    pack(3, '平安礼', 3, `${SHIELD}:3;${KNOT}:15`, { gifttype: 2, cost: `${gold}:120` }),
    pack(4, '团圆礼', 2, `${GRADES[2].tid}:1;${KNOT}:30`, { gifttype: 2, cost: `${gold}:600` }),
    pack(5, '鸿运礼', 1, `${GRADES[3].tid}:1;${CAI}:2`, { gifttype: 3, recharge: PRODUCT }),
  ]),
  newyear_recharge: tiers([60, 300, 980, 1980, 3280]),
  newyear_consume: tiers([200, 600, 1500, 3000, 6000]),
  newyear_fireworks: numbered(
    [`${KNOT}:20`, `${TICKET}:2`, '1007:2', `${CAI}:1`, '1011:1'].map((reward) => ({ reward })),
  ),
  newyear_map: numbered([
    monster(1, '小年兽', '一只小年兽龇着牙挡住去路。要驱赶它吗？', '小年兽正在偷吃供品。要驱赶它吗？'),
    monster(2, '赤角年兽', '赤角年兽低吼着刨地。要与它一战吗？', '赤角年兽掀翻了灯架。要与它一战吗？'),
    monster(3, '年兽之王', '年兽之王睁开了眼。当真要挑战吗？', '山摇地动，年兽之王来了。当真要挑战吗？'),
  ]),
  newyear_goal: numbered([
    { num: '0,2', reward: `${KNOT}:5;${stone}:1000` },
    { num: '2,4', reward: `${KNOT}:10;${stone}:3000;1004:1` },
    { num: '4,6', reward: `${KNOT}:20;${stone}:8000;1007:1` },
  ]),
  newyear_card: numbered([
    {
      show: 1,
      type: Forever,
      num: 1,
      reward: '1012:1',
      dedicate: CARDS.map((card) => `${card}:1`).join(';'),
    },
    { show: 2, type: Day, num: 1, reward: '1007:1', dedicate: `${FU}:1;${LU}:1` },
    { show: 2, type: Week, num: 3, reward: '1009:1', dedicate: `${SHOU}:1;${XI}:1;${CAI}:1` },
    { show: 2, type: Never, num: 999, reward: `${KNOT}:3`, dedicate: `${FU}:2` },
  ]),
  newyear_shop: numbered([
    { id: 1, type: Forever, num: 1, reward: '1011:1', dedicate: `${KNOT}:200` },
    { id: 2, type: Day, num: 5, reward: '1007:1', dedicate: `${KNOT}:10` },
    { id: 3, type: Week, num: 3, reward: `${GRADES[0].tid}:1`, dedicate: `${KNOT}:15;${stone}:500` },
    { id: 4, type: Never, num: 99, reward: `${stone}:1000`, dedicate: `${KNOT}:2` },
  ]),
  item_base: items.rows,
  sandbox_product: { [PRODUCT]: { id: PRODUCT, name: '鸿运礼', price: 68, money: 68 } },
};
