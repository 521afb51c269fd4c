/*
 * Declares a pet festival with a pool of its own and a server that words its tables and replies
 * differently. Its dialect first renumbers packs and goods by place, then writes the template from
 * those rows and renames the keys of each body, so the three steps depend on one another.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { lotteryRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { type Dialect, LOTTERY_TABS, lotteryBody } from './dialects';
import { write } from './festivalTables';
import { sampleFestival } from './sampleFestival';

const PET = 2;
/**
 * The number of the odds text: the param points to it and the texts below define it, so both must
 * use this constant.
 */
const ODDS = 19_105;
/** The draws within which the best prize is certain; the draw shows how many are left. */
const CERTAIN_IN = 60;

/**
 * The weights of both groups add up to 1000, on which the odds text relies when it divides by
 * 1000: 5 becomes 0.005. Keep that sum when changing a weight.
 */
const POOL: Record<string, number>[] = [
  { '1011:1': 5 },
  { '1207:1': 15, '1010:1': 30, '1206:1': 60, '1004:1': 290, '1302:2': 600 },
];

/** Packs and goods are known by their places, and packs for money are counted by their products. */
const dialect: Dialect = {
  tabs: LOTTERY_TABS,
  draws: { certainIn: CERTAIN_IN },
  // Ids become places counted from 0, so the usual packs 1 to 4 turn into 0 to 3. Overwriting an
  // existing key keeps it first in the row, which the template needs.
  tables: ({ packs, shop }) => ({
    pool: POOL,
    packs: packs.map((pack, id) => ({ ...pack, id })),
    shop: shop.map((goods, id) => ({ ...goods, id })),
  }),
  // Cuts off the leading id, since the place of a row already tells it.
  template: ({ packs, shop, prices: [ticket, gold], currencies }) => ({
    reward: write(packs.map((pack) => Object.values(pack).slice(1))),
    rank: write(shop.map((goods) => Object.values(goods).slice(1))),
    param: String([ticket, 0, 0, 0, 0, ODDS, PET, currencies, 0, gold]),
  }),
  // Taking the gifts out here keeps lotteryBody from passing them on under its own key as well.
  body: ({ gifts, ...body }, { packs }) => {
    const counts = new Map(Object.entries(gifts ?? {}));
    // Packs never bought are listed with 0. With gifts { 1: 2 }, cBuy becomes { 0: 0, 1: 2, 3: 0
    // }, and sBuy holds 0 under the product of pack 2.
    const bought = (type: number, key: 'id' | 'price') =>
      Object.fromEntries(
        packs
          .filter((pack) => pack.type === type)
          .map((pack) => [pack[key], counts.get(String(pack.id)) ?? 0]),
      );
    // A body without gifts or times gets none of these extra keys. Since lotteryBody drops the
    // times, what is left is reckoned here: 12 times give an esn of 48.
    return {
      ...lotteryBody(body),
      ...(gifts !== undefined && { cBuy: bought(1, 'id'), sBuy: bought(2, 'price') }),
      ...(body.times !== undefined && { esn: CERTAIN_IN - Number(body.times) }),
    };
  },
};

export default sampleFestival({
  controller: 'PetCome',
  id: ActivityIds.PetCome,
  requests: lotteryRequests('ACT_SHENCHONG', 'id'),
  views: { main: 'PetComeMainView', totals: 'PetComeLeiJiView', odds: 'PetComeJlxqView' },
  title: 'scjs_fonts_scjs_png',
  art: 'scjs',
  help: 11940,
  targetText: 11960,
  name: '神宠降世',
  slogan: '瑞兽临凡',
  draw: '召唤',
  scene: { tone: 'purple', place: 'heaven' },
  emblem: 'paw-print',
  hero: 'tiger gold',
  ticket: ['唤灵符', 'talisman+paw-print purple'],
  coin: ['灵兽羽', 'feather cyan'],
  delicacy: ['通灵参果', 'ginseng-fruit purple'],
  dialect,
  texts: {
    11713: '完成每日任务，领取丰厚奖励',
    11935: '已累计召唤 <font color="0xfbe9b0">{0}</font> 次',
    11937: '召唤一次',
    11938: '召唤十次',
    11949: '降世倒计时 {0}',
    [ODDS]: write(
      POOL.flatMap(Object.entries<number>).map(([item, weight]) => [item, weight / 1000]),
      ';',
    ),
  },
  pictures: {
    scjs_img_bg2_png: { kind: 'backdrop', size: [720, 272], tone: 'purple', place: 'heaven' },
    scjs_img_wz1_png: { kind: 'title', text: '助力礼包' },
    scjs_img_wz2_png: { kind: 'title', text: '每日历练' },
    scjs_img_wz3_png: { kind: 'title', text: '神宠宝阁' },
  },
});
