import { itemIds } from '@sandbox/itemIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { ControllerName } from '@/framework/ids/ControllerConst';

const treasure = itemIds('growth', 'FaBao');
/** The second and the third are a voucher for a wedding and the deed of a larger house. */
const wedding = itemIds('social', 'Marriage');
/** The four parts of each of these magic treasures. */
const parts = (price: number, ...treasures: number[]) =>
  treasures
    .flatMap((tid) => [1, 2, 3, 4].map((part) => `${treasure(tid * 10 + part)}:${price}:20`))
    .join(' ');

/** What magic treasures take on: sand and iron, jade and fire, true fire and gold. */
const forgings = [
  `${treasure(1)}:300:50:0:10 ${treasure(5)}:90:60`,
  `${treasure(2)}:700:20 ${treasure(3)}:450:40`,
  `${treasure(4)}:3200:10 ${treasure(6)}:2800:10`,
];

/**
 * What growing stronger uses up, by the module that asks for it. That of each module costs a quarter of the price more
 * than that of the one before.
 */
const materials = (price: number, asked: Partial<Record<ControllerName, readonly number[]>>, stock = 99) =>
  (Object.entries(asked) as [ControllerName, readonly number[]][])
    .flatMap(([name, places], index) =>
      places.map((place) => `${itemIds('growth', name)(place)}:${price * (1 + index / 4)}:${stock}`),
    )
    .join(' ');
const common: Parameters<typeof materials>[1] = {
  ...{ Equipment: [1], Circle: [1], Child: [1, 4, 5], Sword: [1], Pet: [1, 5, 8, 10, 12, 14], God: [1] },
  ...{ Acupoint: [1], Demons: [1], LingBao: [41], Weapon: [1], Qjbm: [1], Spirit: [1], Petequip: [1] },
};
const fine: typeof common = {
  ...{ Equipment: [2, 3], Circle: [2, 3, 4], Child: [2, 3], Sword: [4], Pet: [2, 3, 7, 9], God: [2, 4] },
  ...{ Demons: [2], LingBao: [51, 52, 53, 54], Weapon: [3, 4, 5], Spirit: [2], SpiritualBody: [1] },
  ...{ Turnjob: [1], Shenhun: [1] },
};
const precious: typeof common = {
  ...{ Equipment: [4, 5], Circle: [5, 6, 11, 12, 13, 14, 15], Sword: [2, 3], Pet: [4, 6, 11, 13, 15, 16] },
  ...{ God: [3], Demons: [3, 4], LingBao: [42, 43], Weapon: [2], Qjbm: [2], Spirit: [3], Petequip: [2] },
  ...{ Turnjob: [2, 3], Fashion: [1] },
};
/** On its top floor the fourth store has all of them: who may go there buys what he lacks without leaving the screen. */
const atHand = [
  ...[materials(4, common, 999), materials(12, fine, 999), materials(40, precious, 999)],
  materials(4, { FaBao: [1, 2, 3, 4, 5, 6] }, 999),
  // What the workshops take.
  '1101:1:999 1102:2:999 1103:3:999 1104:5:999 1105:8:999 1107:60:99 1108:100:99',
  '1201:1:999 1202:4:999 1203:7:999 1204:18:99 1205:22:99 1206:90:20 1207:250:9',
].join(' ');
/** What awakens swords, children, tools, pets and spirit treasures, and the pieces of the gods. */
const awakening = materials(60, {
  Sword: [11, 12, 13, 14, 15, 21, 22, 23],
  Child: [11, 12, 13, 14],
  Spirit: [11, 12, 13],
  Pet: [102, 103, 104, 105, 106, 107],
  LingBao: [21, 22, 23, 24, 25, 26, 27, 28],
});
const divine = materials(90, {
  God: [1, 2, 3, 4].flatMap((god) => [1, 2, 3, 4, 5, 6].map((piece) => god * 10 + piece)),
});

/** Divine weapons: one activates each, more of them refine it. */
const plainArms = materials(300, { Weapon: [16, 17] });
const fineArms = materials(600, { Weapon: [13, 14, 15] });

/**
 * The floors of each store, from the first. Goods are written as item:price:stock, then what part of the price remains
 * during a sale and how many one purchase brings.
 */
export const stores: Record<number, readonly string[]> = {
  1: [
    `1001:120:20 1101:40:99:0:10 1002:260:20 1201:60:50:0:5 1003:480:10 1102:90:40 1103:160:30 1202:380:20 1501:30:20 ${materials(60, common)} ${forgings[0]}`,
    `1004:900:10 1203:700:10 1005:1500:8 1104:420:20 1205:2200:5 1006:5200:2 1105:760:20 1204:1900:10 ${parts(800, 4, 5, 2)} ${materials(600, fine)} ${forgings[1]}`,
    `1008:7600:5 1206:9800:3 1107:6800:5 1010:16000:2 1108:12000:2 1207:28000:1 ${parts(2400, 3, 1, 6)} ${materials(3000, precious)} ${forgings[2]}`,
  ],
  2: [
    '1401:300:1 1413:240:5 1301:150:20 1411:1200:1 1604:120:1 1414:1800:3',
    '1402:2600:1 1412:3200:1 1609:900:10',
    '1403:18000:1 1404:66000:1',
  ],
  3: [
    `1501:30:50 1502:360:20 1302:280:20 1603:200:30 1614:20:99:0:9 1604:120:1 ${ItemIds.Gift}:200:10`,
    '1503:980:10 1303:1600:10 1305:4200:5',
    '1504:8800:5 1306:21000:2',
  ],
  4: [
    `1601:50:5:0.8 1605:80:10 1612:60:3 1604:20:1 ${ItemIds.RENAME}:200:1 1607:68:1 1609:30:20 1603:10:50 ${wedding(2)}:10:20 ${wedding(3)}:520:1 1608:80:1:0.7`,
    `1613:128:3:0.85 1610:30:30:0:5 60094:98:5 1606:168:2 ${plainArms} ${awakening}`,
    `1011:328:2 1306:198:3 ${fineArms} ${divine}`,
    `1012:980:1 1208:1280:1 ${atHand}`,
  ],
};

/** The lowest floor on which each thing is sold. */
const floorOf = new Map(
  Object.values(stores)
    .flatMap((floors) =>
      floors.flatMap((goods, index) =>
        goods.split(' ').map((good) => [Number.parseInt(good, 10), index + 1] as const),
      ),
    )
    // Of several the last holds.
    .sort(([, one], [, other]) => other - one),
);

/** Whether the stores have an item among their goods. */
export const isSold = (item: number) => floorOf.has(item);

/** The way to an item in the stores. It names the floor where a beginner can't go up so far yet. */
export function marketWay(item: number): string {
  const floor = floorOf.get(item) ?? 1;
  return `坊市${floor > 1 ? `${'一二三四'[floor - 1]}层` : ''}:${ViewMapingIndex.Shop}`;
}
