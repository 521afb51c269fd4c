/*
 * Runs a draw whose prizes are pieces of soul treasures and, at the end of a cycle, a whole
 * treasure. One request pays for all its draws, rolls them one after the other, and writes whole
 * treasures straight into the lingbao module's state while pieces go to the bag. The table sent to
 * the client is made from the same constants that the reply charges and counts by.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf } from '@sandbox/chance';
import { initTable, range, SHORT } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, onlyKept } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ItemIds } from '@/common/config/ItemIds';
import type { LbstoreRecord } from '@/game/module/growth/lbstore/LbstoreModel';
import { type LingBaoState, lingBaoItem, newTreasure, TREASURES } from './soulTreasures';

const id = itemIds('growth', 'Lbstore');
const TICKET = id(1);
const goods = sampleItems([[TICKET, '探仙符', 9, 'talisman+compass gold', '持此符可往探仙界寻宝一次。']]);
const BONUS = { k: lingBaoItem(41), v: 1 };
const PRICE = 60;
/**
 * The chances in text 11473, 10% and 90%, follow from this number and have to change with it.
 */
const CYCLE = 10;
const PIECES = 10;
const RECORDS = 20;
/**
 * The highest quality cannot be drawn, neither whole nor in pieces.
 */
const drawn = TREASURES.filter(({ quality }) => quality < 5);

interface State {
  dailyFree: number;
  /**
   * Counts all draws and is not reset, so a cycle carries on from one request to the next.
   */
  at: number;
  /**
   * Newest last, and cut to RECORDS after a draw.
   */
  rcos: LbstoreRecord[];
}

/** The draw for soul treasures: pieces, and at the end of each cycle a whole one, or its pieces for who has all. */
export default defineSandbox<State>({
  supplies: `${TICKET}:15`,
  firstSupplies: `${TICKET}:1`,
  state: () => ({
    dailyFree: 1,
    at: 0,
    rcos: drawn
      .slice(4)
      .map(({ tid }, index) => ({ n: ['青玄子', '洛青衣', '顾长风'][index] ?? '', ob: { k: tid, v: 1 } })),
  }),
  newDay: (state) => {
    // Set, not added to: a free draw left over from the day before is not saved up.
    state.dailyFree = 1;
    return { LBSTORE_PUSH: { dailyFree: 1 } };
  },
  unsent: onlyKept('LbstoreModel.fcd'),
  replies: {
    LBSTORE_LOAD_REQ: (_request, state) => ({ body: { ...state } }),
    LBSTORE_RECORD_REQ: (_request, { rcos }) => ({ body: { rcos } }),
    LBSTORE_LOTTERY_REQ: ({ num }, state, player) => {
      const [bag, count, { owned }] = [bagOf(player), Number(num), player.stateOf<LingBaoState>('lingbao')];
      // The free draw serves a request for a single one. Otherwise tickets must cover the whole
      // count, or gold must: ten draws take 10 tickets or 600 gold, not a mixture.
      if (count === 1 && state.dailyFree > 0) state.dailyFree--;
      else if (!bag.pay([{ k: TICKET, v: count }]) && !bag.pay([{ k: ItemIds.gold, v: PRICE * count }]))
        return SHORT;
      const sp: number[] = [];
      const ob = range(1, count).map(() => {
        // With `at` at 7, the third draw of the next request is the tenth and ends the cycle.
        const isWhole = ++state.at % CYCLE === 0;
        // Takes the last treasure in the list that the player lacks, so there is no chance in
        // which one it is.
        const fresh = isWhole && drawn.findLast(({ tid }) => !owned[tid]);
        // A usual draw gives 2 pieces; the end of a cycle gives 10 when nothing is left to own.
        if (!fresh) return { k: anyOf(drawn)?.piece ?? 0, v: isWhole ? PIECES : 2 };
        // Marked as owned at once, so that a second cycle ending in the same request picks a
        // different treasure.
        owned[fresh.tid] = newTreasure(fresh.tid);
        sp.push(fresh.tid);
        return { k: fresh.tid, v: 1 };
      });
      // Whole treasures are left out because they are already owned. The bonus comes once for each
      // draw, whatever was drawn.
      bag.give([...ob.filter(({ k }) => !sp.includes(k)), { k: BONUS.k, v: BONUS.v * count }]);
      // Whole treasures alone make it into the records, under the player's name.
      const records = sp.map((k) => ({ n: player.stateOf<{ n: string }>('avatar').n, ob: { k, v: 1 } }));
      state.rcos = [...state.rcos, ...records].slice(-RECORDS);
      const pushes = {
        ...bag.news(),
        SOULTREASURE_PUSH: { lbs: sp.map((tid) => owned[tid]) },
        LBSTORE_PUSH: records.map((rps) => ({ rps })),
      };
      return { body: { ob, sp, dailyFree: state.dailyFree, at: state.at }, pushes };
    },
  },
  tables: {
    item_base: goods.rows,
    lbstore_init: initTable({
      openLv: 16,
      severDay: 1,
      record: RECORDS,
      cumN: CYCLE,
      lotteryReward: `${BONUS.k}:${BONUS.v}`,
      lotteryItem: `${TICKET}:1`,
      lotteryCost: `${ItemIds.gold}:${PRICE}`,
      show: drawn
        .slice(1)
        .map(({ tid }) => tid)
        .join(','),
    }),
  },
  texts: {
    3145: '行囊已满，请先整理',
    9237: '跳过动画',
    11304: '{0} 获得了 {1}',
    11307: '免费抽取',
    11458: '记录',
    11459: '概率',
    11460: '寻宝记录',
    11461: '寻宝概率',
    11462: '寻宝一次',
    11463: '寻宝十次',
    11465: '开服第{0}天开启探仙界',
    11466: '飞升之后方可进入探仙界',
    11470: '奖励',
    11471: '概率',
    11472: '完整灵宝<br/>灵宝碎片',
    11473: '10%<br/>90%',
    11531: '仙石不足，是否前往充值？',
    11540: '<font color="0xee9a82">{0}{1}</font>',
    11541: '<font color="0x4fdd67">{0}{1}</font>',
    11714: '另得{0}',
    11715: '每次寻宝另得{0}',
    12621: '免费一次',
  },
  titles: { txj_fonts_title_png: '探仙界' },
  pictures: {
    ...goods.pictures,
    txj_img_bg_jpg: { kind: 'backdrop', place: 'library', tone: 'purple' },
    dw_img_yeqianct_png: { kind: 'strip' },
  },
  visits: [['LbstoreMainView']],
});
