/*
 * Runs the pet draw: a request is priced, its prizes are drawn one by one, and the reply marks
 * which of them to present specially. The counter ten is kept between requests and decides when
 * the guaranteed prize falls due. That prize is the single object GOOD, recognised by identity, so
 * it must be passed on and not copied.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf } from '@sandbox/chance';
import { changed, initTable, numbered, pairsText, paying, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ItemIds } from '@/common/config/ItemIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { AWAKE_STONE, FINE_FODDER, FODDER, pieceOf } from './petSamples';

const WHISTLE = itemIds('growth', 'PetStore')(1);
const items = sampleItems([[WHISTLE, '唤灵哨', 10, 'hunting-horn gold', '在灵宠阁吹响，可召唤一次。']]);

const CYCLE = 10;
const PRICE = 60;
/** What ends every cycle. */
const GOOD = { k: pieceOf(4), v: 30 };
/**
 * Each row is item, amount and weight. The weights add up to 100, so they read as percentages.
 */
const pool = [
  [FODDER, 5, 40],
  [AWAKE_STONE, 4, 25],
  [FINE_FODDER, 1, 15],
  [pieceOf(5), 5, 10],
  [pieceOf(7), 5, 7],
  [pieceOf(6), 3, 3],
] as const;
/** What is presented by itself before the rest, besides that: pieces of the rarer pets. */
const RARE: readonly number[] = [pieceOf(6), pieceOf(7)];
/**
 * Each prize is repeated by its weight, so an even pick from the list follows the weights: 40 of
 * the 100 lots are FODDER.
 */
const lots = pool.flatMap(([k, v, weight]) => range(1, weight).map(() => ({ k, v })));

/** The pet draw, whose every tenth brings the pieces of a whole pet. */
export default defineSandbox({
  supplies: `${WHISTLE}:12`,
  firstSupplies: `${WHISTLE}:1`,
  state: () => ({
    dailyFree: 1,
    ten: 3,
    rcos: [{ n: '青莲居士', ob: GOOD }] as { n: string; ob: ItemPair }[],
  }),
  // Only the free draw comes back; the count towards the guaranteed prize carries on.
  newDay: (state) => ({ PETSTORE_PUSH: changed(state, { dailyFree: 1 }) }),
  replies: {
    PETSTORE_LOAD_REQ: (_request, { dailyFree, ten }) => ({ body: { dailyFree, ten, iop: 0 } }),
    PETSTORE_RECORD_REQ: (_request, { rcos }) => ({ body: { rcos } }),
    PETSTORE_LOTTERY_REQ: ({ num }, state, player) => {
      const count = Number(num);
      const isFree = count === 1 && state.dailyFree === 1;
      // Whistles pay for the whole request or not at all. With 12, a first ten uses whistles and
      // leaves 2, so the next ten costs 600 gold.
      const price = bagOf(player).count(WHISTLE) >= count ? { [WHISTLE]: 1 } : { [ItemIds.gold]: PRICE };
      return paying(player, isFree ? '' : pairsText(price, count), () => {
        // The remainder is 0 on every tenth draw, which falls through to GOOD. Starting from 3,
        // the seventh draw brings it, and a request for ten always holds exactly one.
        const ob = range(1, count).map(() => (++state.ten % CYCLE && anyOf(lots)) || GOOD);
        // Positions in ob, counted from 0.
        const sp = ob.flatMap((prize, place) => (prize === GOOD || RARE.includes(prize.k) ? [place] : []));
        if (ob.includes(GOOD)) state.rcos.push({ n: player.stateOf<{ n: string }>('avatar').n, ob: GOOD });
        // The free draw is used up here, yet it advances the counter and earns RS like a paid one.
        if (isFree) state.dailyFree = 0;
        bagOf(player).give([{ k: ItemIds.RS, v: 10 * count }]);
        return { ob, sp, ten: state.ten, dailyFree: state.dailyFree };
      });
    },
  },
  tables: {
    item_base: items.rows,
    petstore_init: initTable({
      lotteryItem: `${WHISTLE}:1`,
      lotteryCost: `${ItemIds.gold}:${PRICE}`,
      lotteryReward: `${ItemIds.RS}:10`,
      goodN: CYCLE,
      openLv: 11,
      severDay: 1,
    }),
    petstore_basestore: numbered(
      pool.map(([k, v, weight], index) => ({ id: index + 1, type: 1, weight, reward: `${k}:${v}` })),
    ),
    petstore_show: numbered([
      { sequence: 1, petid: 4, superitem: 1, desc: '潜于沧海千年，一朝出水，风雷相随。' },
      { sequence: 2, petid: 6, superitem: 0, desc: '身披九色，所过之处百草丰茂。' },
      { sequence: 3, petid: 7, superitem: 0, desc: '独行于雪原，月下一啸，群山俱寂。' },
      { sequence: 4, petid: 5, superitem: 0, desc: '自月宫偷跑下凡，最擅捣药。' },
    ]),
  },
  texts: {
    1803: '神兽·',
    1804: '记录',
    1805: '概率',
    1806: '免费',
    1807: '召唤十次',
    1808: '次内必得<font color="0xffb45c">沧海蛟碎片</font>',
    1809: '召唤一次',
    1810: '连续召唤十次？<br/>有十枚唤灵哨便用哨，否则用600仙石。',
    1812: '鸿运当头，获得珍稀奖励',
    1813: '召唤记录',
    1814: '召唤概率',
    1815: '每十次召唤，必得一次沧海蛟碎片',
    1816: '行囊已满，请先整理',
    11714: '另得{0}',
    12621: '免费一次',
  },
  titles: { lc_title_ge_png: '灵宠阁' },
  pictures: { ...items.pictures, lc_img_ge_bg_jpg: { kind: 'backdrop', place: 'palace', tone: 'purple' } },
  visits: [['PetStore']],
});
