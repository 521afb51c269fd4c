/*
 * Holds the tables of the spring festival as data, with small builders for rows that share a
 * shape. withIds numbers rows by place, so the order of a list decides its ids, and wishSpring.ts
 * looks many rows up at id - 1. Rewards and most prices are text of the form item:count, joined by
 * semicolons.
 */
import { itemIds } from '@sandbox/itemIds';
import { ItemIds } from '@/common/config/ItemIds';
import { CollectType } from '@/framework/helpers/CollectType';

const { gold, stone } = ItemIds;
const { Never, Day, Forever } = CollectType;

const own = itemIds('festival', 'WishSpring');
export const [TICKET, COIN, PRODUCT] = [own(1), own(2), own(3)];

/** Rows with their places as ids, from 1. */
const withIds = <Row extends object>(rows: Row[]) => rows.map((row, place) => ({ id: place + 1, ...row }));

/**
 * The draw reply builds the names itemDraw1, itemDraw2, MoneyDraw1 and MoneyDraw2 out of the
 * request, so they can't be renamed here alone. Ten draws for gold cost 180 in place of 200.
 */
export const init = {
  gameChance: 5,
  gameTime: 30,
  scoreLimit: 500,
  walletSpeed: 520,
  godSpeed: 210,
  dropSpeed: 430,
  score1: 10,
  score2: -15,
  redpacketIcon: 'ghxc_img_hbtx_png',
  redpacketMax: 5,
  redpacketLimit: 10,
  certain: 50,
  itemDraw1: `${TICKET}:1`,
  itemDraw2: `${TICKET}:10`,
  MoneyDraw1: `${gold}:20`,
  MoneyDraw2: `${gold}:180`,
  refreshCost: 10,
  boothName: 'ghxc_img_tw1_png,ghxc_img_tw2_png',
  bigReward: `1011:1;1207:1;${TICKET}:10`,
};

const prizes = ['1002:5', `${stone}:20000`, '1302:3', '1007:2', `${gold}:100`, '1206:1', '1010:1'];

/**
 * Tickets grow with the day: day 3 gives '1302:3', three TICKET and ten COIN.
 */
export const sign = withIds(
  prizes.map((prize, place) => ({
    days: place + 1,
    reward: `${prize};${TICKET}:${place + 1};${COIN}:10`,
    supplement: `${gold}:20`,
  })),
);

const task = (type: number, describe: string, count: number, reward: string, mode = 1) => ({
  type,
  describe,
  count,
  reward,
  mode,
});

/**
 * The ids are written out as numbers in wishSpring.ts, for deeds, online time and spending, so a
 * new mission belongs at the end. Those of type 1 are what the big reward waits for.
 */
export const mission = withIds([
  task(1, '登录游戏', 1, '1002:5'),
  task(1, '发一个红包', 1, '1302:3'),
  task(1, '在线十分钟', 600, '1007:2', 570),
  task(1, '祈福十次', 10, `${TICKET}:3`),
  task(1, '接元宝三局', 3, `${COIN}:30`),
  task(1, '抢五个红包', 5, '1206:1'),
  task(1, '庙会购物', 1, '1010:1'),
  task(2, '累计登录 {0} 天', 2, `${TICKET}:2;1002:5`),
  task(2, '累计祈福 {0} 次', 30, `${TICKET}:5;1007:2`),
  task(2, '累计消耗 {0} 仙石', 1000, `${COIN}:50;1207:1`),
]);

export const redpacket = withIds([
  { type: 1, time: '', money: `${gold}:88`, num: 8 },
  { type: 1, time: '', money: `${gold}:288`, num: 12 },
  { type: 2, time: '午时', money: `${stone}:88888`, num: 20 },
]);

/**
 * limitnum counts for nothing where limittype is Never.
 */
const offer = (type: number, item: string, price: string, limittype: number, limitnum: number) => ({
  type,
  item,
  price,
  limittype,
  limitnum,
});

/**
 * For type 2 the price is the bare id of a product, which is compared with the one paid for; for
 * type 1 it is a list of items.
 */
export const giftbag = withIds(
  [
    { boothtype: 1, name: '糖葫芦', ...offer(1, `${TICKET}:2;${stone}:5000`, `${gold}:20`, Day, 1) },
    { boothtype: 1, name: '团圆饺', ...offer(1, `${TICKET}:10;1004:2`, `${gold}:160`, Forever, 3) },
    { boothtype: 1, name: '屠苏酒', ...offer(2, `${TICKET}:30;1010:1`, `${PRODUCT}`, Forever, 2) },
    { boothtype: 1, name: '年年糕', ...offer(1, `${TICKET}:1`, `${stone}:20000`, Never, 0) },
    { boothtype: 2, name: '冲天炮', ...offer(1, `${COIN}:20;1302:3`, `${gold}:60`, Forever, 5) },
    { boothtype: 2, name: '走马灯', ...offer(1, `${COIN}:60;1007:2`, `${gold}:200`, Forever, 2) },
    { boothtype: 2, name: '彩风车', ...offer(1, '1206:1', `${gold}:500`, Forever, 1) },
  ].map((pack, place) => ({ ...pack, icon: `ghxc_img_lb${place + 1}_png` })),
);

export const god = withIds([
  { time: '30,21', num1: 10, num2: 2 },
  { time: '20,11', num1: 13, num2: 5 },
  { time: '10,3', num1: 15, num2: 7 },
]);

/**
 * Measured against the sum of a player's scores, t, not the best game.
 */
export const godReward = withIds([
  { integral: 100, reward: `${COIN}:20;${TICKET}:1` },
  { integral: 600, reward: `${COIN}:50;1007:2` },
  { integral: 2000, reward: '1010:1;1206:1' },
]);

/**
 * Each rank is a span 'from,to'; the spans follow on each other without gaps up to 500.
 */
export const godRank = withIds([
  { rank: '1,1', reward: `1011:1;1207:1;${COIN}:200` },
  { rank: '2,2', reward: `1010:1;1206:1;${COIN}:150` },
  { rank: '3,3', reward: `1010:1;1206:1;${COIN}:120` },
  { rank: '4,10', reward: `1007:3;${COIN}:60` },
  { rank: '11,100', reward: `1007:1;${COIN}:40` },
  { rank: '101,500', reward: `1002:5;${COIN}:30` },
]);

/**
 * Ids 1 to 3 are the top prizes, 4 to 12 the others; newPool parts them by type.
 */
export const turntable = withIds([
  ...['1011:1', '1207:1', '1010:1'].map((item) => ({ item, type: 1 })),
  ...[
    `${COIN}:10`,
    '1004:1',
    '1302:2',
    `${stone}:2000`,
    '1002:3',
    '1007:1',
    '1601:1',
    '1205:1',
    '1613:1',
  ].map((item) => ({ item, type: 2 })),
]);

export const shop = withIds([
  offer(1, '1007:1', `${COIN}:20`, Forever, 3),
  offer(1, '1601:1', `${COIN}:10`, Day, 5),
  offer(1, `${stone}:1000`, `${COIN}:2`, Never, 0),
  offer(2, '1011:1', `${COIN}:600;${gold}:200`, Forever, 1),
  offer(2, '1206:1', `${COIN}:120`, Forever, 2),
]);
