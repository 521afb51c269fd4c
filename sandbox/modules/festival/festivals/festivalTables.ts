import type { ActivityTemplate } from '@/common/activity/ActivityVo';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { CollectType } from '@/framework/helpers/CollectType';

const { gold, stone } = ItemIds;
const { Never, Day, Forever } = CollectType;

/** The most draws of a player. */
export const CAP = 500;

/** The price of what costs nothing. */
export const FREE = '-1';

/** The kind of task that counts seconds online. */
export const TIME_ONLINE = 570;

/** The best prize of events that have none of their own. */
const GOLDEN_PILL = 1011;

export type FestivalTables = ReturnType<typeof festivalTables> & DrawCount;

/** What the draws are counted for: there are so many, or a best prize, of the pool's first group, is certain by then. */
export interface DrawCount {
  cap?: number;
  certainIn?: number;
}

/** The tables of a festival, around its ticket, the coin of its shop, a product, and its best prize. */
export function festivalTables(
  activityId: number,
  ticket: number,
  coin: number,
  product: number,
  best = GOLDEN_PILL,
) {
  /** The best prizes and the others, with their weights. */
  const pool: Record<string, number>[] = [
    { [`${best}:1`]: 1, '1207:1': 2, '1010:1': 4, '1206:1': 5, '1613:1': 8 },
    {
      ...{ [`${coin}:10`]: 70, [`${coin}:3`]: 80, [`${stone}:2000`]: 50 },
      ...{ '1004:1': 50, '1302:2': 50, '1601:1': 40, '1007:1': 25, '1205:1': 15 },
    },
  ];
  return {
    prices: [`${ticket}:1`, `${gold}:20`],
    pool,
    targets: {
      10: `${coin}:20;${ticket}:1`,
      30: `${coin}:50;1007:2`,
      80: '1010:1;1206:1',
      200: `${best}:1;1207:1`,
    },
    recharge: { 60: `${ticket}:2;1002:5`, 680: `${ticket}:10;1205:2`, 3280: `${ticket}:30;${best}:1` },
    consume: { 200: `${ticket}:1;1302:3`, 1000: `${ticket}:5;1007:2`, 5000: `${ticket}:20;1207:1` },
    tasks: [
      { id: 1, group: 1, mode: 1, count: 1, reward: `${ticket}:1;${stone}:2000`, jump: '', text: 19_101 },
      { id: 2, group: 2, mode: 2, count: 1, reward: `${coin}:10`, jump: activityId, text: 19_102 },
      {
        id: 3,
        group: 2,
        mode: 2,
        count: 20,
        reward: `${coin}:30;${ticket}:2`,
        jump: activityId,
        text: 19_102,
      },
      {
        id: 4,
        group: 3,
        mode: 3,
        count: 3,
        reward: `${ticket}:2;1601:1`,
        jump: ViewMapingIndex.ArenaView,
        text: 19_103,
      },
      {
        id: 5,
        group: 4,
        mode: TIME_ONLINE,
        count: 3600,
        reward: `${ticket}:1;1002:3`,
        jump: '',
        text: 19_104,
      },
    ],
    packs: [
      {
        id: 1,
        name: '每日特惠',
        type: 1,
        reward: `${ticket}:2;${stone}:5000`,
        price: `${gold}:20`,
        kind: Day,
        limit: 1,
      },
      {
        id: 2,
        name: '佳节礼包',
        type: 1,
        reward: `${ticket}:10;${coin}:20;1004:2`,
        price: `${gold}:160`,
        kind: Forever,
        limit: 3,
      },
      {
        id: 3,
        name: '至尊礼包',
        type: 2,
        reward: `${ticket}:30;1010:1;1206:1`,
        price: `${product}`,
        kind: Forever,
        limit: 2,
      },
      {
        id: 4,
        name: '随心小礼',
        type: 1,
        reward: `${ticket}:1`,
        price: `${stone}:20000`,
        kind: Never,
        limit: -1,
      },
    ],
    shop: [
      { id: 1, item: `${best}:1`, price: `${coin}:600`, kind: Forever, limit: 1 },
      { id: 2, item: '1206:1', price: `${coin}:120;${stone}:5000`, kind: Forever, limit: 2 },
      { id: 3, item: '1007:1', price: `${coin}:20`, kind: Forever, limit: 3 },
      { id: 4, item: '1601:1', price: `${coin}:15`, kind: Day, limit: 5 },
      { id: 5, item: `${stone}:1000`, price: `${coin}:2`, kind: Never, limit: -1 },
    ],
    currencies: `${coin}:${ticket}`,
  };
}

/** The tables as the server writes them into a template. */
export function festivalTemplate(tables: FestivalTables): ActivityTemplate {
  const { prices, pool, targets, recharge, consume, tasks, packs, shop, currencies } = tables;
  const tiers = (rewards: object) => write(Object.entries(rewards));
  return {
    more: write(
      tasks.map(({ id, mode, count, reward, jump, text }) => [id, mode, 0, count, reward, jump, text]),
    ),
    cost: `${pool.map((group) => write(Object.entries(group), ';')).join('|')}#${tiers(targets)}`,
    reward: write(packs.map(Object.values)),
    rank: write(shop.map(Object.values)),
    desc: `${tiers(recharge)}#${tiers(consume)}`,
    param: String([...prices, 0, 0, 0, 0, currencies, currencies, CAP]),
  };
}

/** Rows as a text of a template. */
export function write(rows: readonly (readonly unknown[])[], separator = '|'): string {
  return rows.map(String).join(separator);
}
