/*
 * Holds the goods and rows of the cave's halls: stoves, books, recipes, wines, shop offers and
 * buildings. Short lists of names and looks are mapped into full rows, and the position in a list
 * decides id, icon and grade. product.ts puts the rows into its tables and looks up costs in them,
 * while study.ts reads the duration and gains of a book. Since player state stores these ids, new
 * entries belong at the end of a list.
 */
import { type Look, wishOf } from '@sandbox/art/look';
import { numbered, pairsText } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import goods, { type Good, sampleItems } from '@sandbox/modules/common/common-items';
import { gearRecipes, pillRecipes } from '@sandbox/recipes';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { Furnace } from '@/game/module/estate/product/ProductConst';

/**
 * Numbers 1 to 8 are ingredients, wines and notes, and 11 to 16 are the stoves in the order of
 * stoveLooks.
 */
export const id = itemIds('estate', 'Product');

/** What materials and manuals say of where they are used; these lead to the halls. */
const from = (name: string, jump: number) => ({ link: `${name}:${jump}` });
/**
 * Marks an item as usable. The meaning of `param` goes with the effect: a stove passes its row id,
 * a wine a text such as `101:1`.
 */
const usable = (effecttype: number, param: string | number) => ({ effecttype, param, canuse: 1 });
const wine = (attribute: string) => ({
  ...usable(EffectType.WINE, attribute),
  ...from('酒窖', ViewMapingIndex.Wine),
});

/**
 * Exported because the recipes and offers below and the supplies in product.ts write their texts
 * with these ids.
 */
export const [RICE, YEAST, SPRING] = [id(1), id(2), id(3)];

/** Name and look of the stoves: three of alchemy, then three of forging. */
const stoveLooks: [name: string, look: Look][] = [
  ['青铜丹炉', 'cooking-pot bronze'],
  ['紫金丹炉', 'tripod purple'],
  ['八卦丹炉', 'fire-shrine gold'],
  ['玄铁器炉', 'anvil gray'],
  ['地火器炉', 'furnace orange'],
  ['天工器炉', 'anvil-impact cyan'],
];

/**
 * The numeral restarts after three stoves and the unit changes with the craft: index 1 gives 二品,
 * index 4 gives 二阶.
 */
const gradeOf = (index: number) => `${'一二三'[index % 3]}${index < 3 ? '品' : '阶'}`;

/**
 * Index 4 becomes id 5, lv 2, item id(15) and type HEATER. Player state keeps the `id`, whereas a
 * request to place a stove names the `item`.
 */
export const stoves = numbered(
  stoveLooks.map(([name], index) => ({
    id: index + 1,
    ne: `${gradeOf(index)}${name}`,
    icon: `${id(11 + index)}_png`,
    lv: (index % 3) + 1,
    item: id(11 + index),
    type: index < 3 ? Furnace.MEDICINESTOVE : Furnace.HEATER,
  })),
);

/**
 * The position fixes the id and the picture name, so moving a line would turn a held book into
 * another.
 */
const bookLooks: [name: string, type: number, look: Look, desc: string][] = [
  ['道德真言', 1, 'book-cover jade', '五千言，字字可参。'],
  ['南华残卷', 1, 'tied-scroll paper', '鲲鹏之志，蝴蝶之梦。'],
  ['列仙小传', 2, 'open-book amber', '历代飞升者的生平。'],
  ['剑侠志', 2, 'spell-book blue', '十步杀一人，千里不留行。'],
  ['丹房札记', 3, 'notebook orange', '一位老丹师炸炉三百次的心得。'],
  ['山海游记', 3, 'treasure-map green', '所记山川，多已不可考。'],
  ['观云偶得', 4, 'book-storm cyan', '云聚云散，皆是道理。'],
];

/**
 * `time` counts in units of YEAR. `every` is paid per reading and `stage` per finished stage, both
 * as comprehension, then cultivation: the fourth book has `8,1000` and `35,4400`.
 */
export const books = numbered(
  bookLooks.map(([name, type, , desc], index) => ({
    id: index + 1,
    name,
    icon: `df_img_book${index + 1}_png`,
    type,
    lv: 1,
    time: index < 3 ? 0.5 : 1,
    every: `${5 + index},${400 + index * 200}`,
    stage: `${20 + index * 5},${2000 + index * 800}`,
    desc,
  })),
);

/**
 * Stove qualities are 3, 6 and 9 within a craft, and the `param` of a stove equals its id in
 * `stoves`.
 */
export const items = sampleItems([
  [RICE, '灵米', 2, 'bowl-of-rice paper', '粒粒晶莹，酿酒的根本。', from('酒窖', ViewMapingIndex.Wine)],
  [YEAST, '百花曲', 4, 'flower-pot pink', '百花制成的酒曲。', from('酒窖', ViewMapingIndex.Wine)],
  [SPRING, '寒泉原浆', 7, 'water-flask cyan', '取自千丈寒潭，佳酿必备。', from('酒窖', ViewMapingIndex.Wine)],
  [id(4), '竹叶青', 3, 'bamboo green', '色如新竹，入口清冽。', wine('101:1')],
  [id(5), '流霞酒', 9, 'porcelain-vase orange', '盏中如有晚霞流动。', wine('105:40')],
  [
    id(6),
    '丹房手札',
    3,
    'scroll-unfurled orange',
    '翻开便想起丹房的炉火。凭它可直往炼丹室。',
    { goto: `前往;${ViewMapingIndex.DanFang}` },
  ],
  [
    id(7),
    '器房手札',
    3,
    'brush-scroll bronze',
    '页角尽是火星烫出的小洞。凭它可直往炼器房。',
    { goto: `前往;${ViewMapingIndex.Equip}` },
  ],
  [
    id(8),
    '藏书目录',
    3,
    'book-pile amber',
    '书斋所藏，尽录于此。凭它可直往书斋。',
    { goto: `前往;${ViewMapingIndex.Library}` },
  ],
  ...stoveLooks.map(
    ([name, look], index): Good => [
      id(11 + index),
      name,
      3 + (index % 3) * 3,
      look,
      `炼制${gradeOf(index)}及以下之物必成，更高者不易成功。在行囊中使用，便可安置。`,
      // The market sells only what they are mended from.
      { ...usable(EffectType.DANSTOVE, index + 1), link: `行囊:${ViewMapingIndex.PackView};坊市丹炉残片:0` },
    ],
  ),
]);

/**
 * The keys must equal the `icon` of the rows in `books`.
 */
export const bookPictures = Object.fromEntries(
  bookLooks.map(([, , look], index) => [`df_img_book${index + 1}_png`, wishOf(look)]),
);

/**
 * Quality comes from the common goods; an item without a quality there falls back to the last two
 * digits of its number, so 1203 would get 3.
 */
const recipesOf = (type: number, rows: typeof pillRecipes) =>
  numbered(
    rows.map(([name, item, lv, req], index) => ({
      id: index + 1,
      name,
      item,
      lv,
      req,
      type,
      quality: goods.tables?.item_base?.[item]?.quality ?? item % 100,
      link: '',
    })),
  );

/**
 * Ids start at 1 in both lists, so a recipe is identified by craft and id together.
 */
export const recipes = recipesOf(1, pillRecipes);
export const drawings = recipesOf(2, gearRecipes);

/**
 * `type` decides which daily allowance a brew uses up in product.ts. `item` always yields one.
 */
export const wines = numbered(
  (
    [
      [1, id(4), `${RICE}:3`],
      [1, 1502, `${RICE}:4;${YEAST}:1`],
      [1, 1503, `${RICE}:6;${YEAST}:2`],
      [2, id(5), `${RICE}:6;${SPRING}:1`],
      [2, 1504, `${RICE}:8;${YEAST}:3;${SPRING}:2`],
    ] as const
  ).map(([type, item, req], index) => ({ id: index + 1, type, item: `${item}:1`, req })),
);

/**
 * The request names the row, so `id` has to stay equal to its place in the list.
 */
export const wineShop = numbered([
  { id: 1, item: `${RICE}:10`, price: `${ItemIds.food}:100` },
  { id: 2, item: `${YEAST}:2`, price: `${ItemIds.stone}:200` },
  { id: 3, item: `${SPRING}:1`, price: `${ItemIds.gold}:10` },
]);

/**
 * Rows are looked up by building number, so the order has to agree with BuildId. `open` goes up in
 * twos: 1, 3, 5, 7, 9.
 */
export const buildings = numbered(
  [
    ['炼丹室', '引地火入炉，可炼制丹药。'],
    ['炼器房', '百炼成钢，可锻造装备。'],
    ['书斋', '静心读书，可增长悟性与修为。'],
    ['酒窖', '以灵泉酿酒，饮之可增长属性。'],
    ['知己居', '红烛高照，可与知己同住。'],
  ].map(([name, des], index) => ({
    name,
    des: `${des}<br/>灵木可在洞府仓库派人采集。`,
    open: 1 + index * 2,
    req: pairsText({ [ItemIds.wood]: 50, [ItemIds.stone]: 100 }, index + 1),
  })),
);
