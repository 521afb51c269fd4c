import { itemIds } from '@sandbox/itemIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { CollectType } from '@/framework/helpers/CollectType';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import { delicacyId } from '../delicacies';

const { gold, stone } = ItemIds;
const { Never, Day, Forever } = CollectType;

/** The run of every holiday, which its rows name as `paramver`. */
export const RUN = 2;

/** What a draw costs in place of a ticket. */
export const DRAW_PRICE = `${gold}:20`;

/** The ids of a holiday's ticket, the coin of its shop, its pack for money, and its best prize. Others may follow from 4. */
export function holidayItems(controller: ControllerName) {
  const own = itemIds('festival', controller);
  return { ticket: own(1), coin: own(2), product: own(3), best: delicacyId(controller) };
}

export type HolidayTables = ReturnType<typeof holidayTables>;

/** The rows of a holiday's tables, in the columns that most have. Their places are their ids, from 1. */
export function holidayTables(
  { ticket, coin, product, best }: ReturnType<typeof holidayItems>,
  days: number,
) {
  const prizes = [
    '1002:5',
    `${stone}:20000`,
    '1302:3',
    '1007:2',
    `${gold}:100`,
    '1206:1',
    '1207:1',
    '1011:1',
  ];
  const task = (type: number, count: number, reward: string) => ({
    type,
    count,
    reward,
    describe: `累计${type === 1 ? '充值' : '消耗'} <font color="0x833f03">{0}</font> 仙石`,
    getlink: type === 1 ? `去充值:${ViewMapingIndex.Recharge}` : '',
  });
  const offer = (item: string, price: string, limittype: number, limitnum: number) => ({
    item,
    price,
    limittype,
    limitnum,
  });
  const prize = (type: number, reward: string, weight: number) => ({ type, reward, weight });
  return {
    signIn: Array.from({ length: days }, (_, place) => ({
      days: place + 1,
      reward: `${prizes[place % prizes.length]};${ticket}:${place + 1};${coin}:10`,
      supplement: `${gold}:20`,
    })),
    tasks: [
      task(1, 60, `${ticket}:2;1002:5`),
      task(1, 680, `${ticket}:10;1205:2`),
      task(1, 3280, `${ticket}:30;${best}:1`),
      task(2, 200, `${ticket}:1;1302:3`),
      task(2, 1000, `${ticket}:5;1007:2`),
      task(2, 5000, `${ticket}:20;1207:1`),
    ],
    packs: [
      { name: '每日特惠', type: 1, ...offer(`${ticket}:2;${stone}:5000`, `${gold}:20`, Day, 1) },
      { name: '佳节礼包', type: 1, ...offer(`${ticket}:10;${coin}:20;1004:2`, `${gold}:160`, Forever, 3) },
      { name: '至尊礼包', type: 2, ...offer(`${ticket}:30;1010:1;1206:1`, `${product}`, Forever, 2) },
      { name: '随心小礼', type: 1, ...offer(`${ticket}:1`, `${stone}:20000`, Never, 0) },
      { name: '修行礼包', type: 1, ...offer('1007:2;1302:5', `${gold}:60`, Forever, 5) },
      { name: '珍藏礼包', type: 1, ...offer(`1206:1;${coin}:50`, `${gold}:300`, Forever, 1) },
    ],
    shop: [
      offer(`${best}:1`, `${coin}:600`, Forever, 1),
      offer('1206:1', `${coin}:120`, Forever, 2),
      offer('1007:1', `${coin}:20`, Forever, 3),
      offer('1601:1', `${coin}:10`, Day, 5),
      offer(`${stone}:1000`, `${coin}:2`, Never, 0),
    ],
    prizes: [
      prize(1, `${best}:1`, 1),
      prize(1, '1207:1', 2),
      prize(1, '1010:1', 4),
      prize(1, '1206:1', 5),
      prize(1, '1613:1', 8),
      prize(2, `${coin}:10`, 70),
      prize(2, `${coin}:3`, 80),
      prize(2, `${stone}:2000`, 50),
      prize(2, '1004:1', 50),
      prize(2, '1302:2', 50),
      prize(2, '1601:1', 40),
      prize(2, '1007:1', 25),
      prize(2, '1205:1', 15),
    ],
    totals: [
      { times: 10, reward: `${coin}:20;${ticket}:1` },
      { times: 30, reward: `${coin}:50;1007:2` },
      { times: 80, reward: '1010:1;1206:1' },
      { times: 200, reward: `${best}:1;1207:1` },
    ],
  };
}

/** Rows as a table of the run, with ids from 1; the columns that `names` lists are renamed. */
export function ofTheRun(rows: readonly object[], names: Readonly<Record<string, string>> = {}) {
  return Object.fromEntries(
    rows.map((row, place) => [place + 1, { id: place + 1, paramver: RUN, ...renamed(row, names) }]),
  );
}

export function renamed(row: object, names: Readonly<Record<string, string>>): Record<string, unknown> {
  return Object.fromEntries(Object.entries(row).map(([key, value]) => [names[key] ?? key, value]));
}

/** The columns of the shops that are called "store". */
export const STORE = { item: 'reward', price: 'dedicate', limittype: 'type', limitnum: 'num' };
