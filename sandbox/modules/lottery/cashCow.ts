/*
 * Sells shakes at a fixed price, each bringing one weighted prize, and keeps a pool that grows
 * with the shakes and now and then drops a share of itself. `allTotal` and `xians` live in the
 * event's state; a draw changes both inside the `paying` callback and answers with the new
 * figures. `claimTier` holds the same `allTotal` against `STAGES`.
 */
import { anyOf, chance } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { claimTier, gold, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawn, ownWin, poolsText, weighed, winners } from './draws';

const ID = ActivityIds.CashCow;
const STAGES = [5, 20, 50, 100, 200];
const PRICE = 30;
/** The shares of the pool that can fall from the tree, with their weights, and in how many shakes one does. */
const SHARES = [
  [0.07, 50],
  [0.2, 30],
  [0.5, 20],
] as const;
const SHAKES = 100;
/**
 * Each share repeated by its weight makes 100 lots, so an even pick gives 0.07 half the time and
 * 0.5 one time in five.
 */
const LOTS = SHARES.flatMap(([share, weight]) => Array<number>(weight).fill(share));

export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'fruit-tree gold',
      atmp: {
        name: '摇钱树',
        reward: `${poolsText()}#${tierText(STAGES)}`,
        cost: `79000:${PRICE}`,
        rank: SHARES.map((row) => row.join(':')).join(';'),
      },
      state: { allTotal: 26, targets: [5], xians: 8800, rds: winners() },
    },
  }),
  replies: {
    MONEYTREE_DRAW_REQ: ({ num }, _state, player) => {
      const [tree, count] = [eventState<{ allTotal: number; xians: number }>(player, ID), Number(num)];
      return paying(player, `79000:${PRICE * count}`, () => {
        const ob = drawn(count, weighed());
        tree.allTotal += count;
        tree.xians += 10 * count;
        // A batch is tested once against its size, so a larger one has better odds but drops one
        // share at most.
        if (chance(SHAKES) < count) {
          // The batch has already fed the pool: ten shakes turn 8800 into 8900, of which a share
          // of 0.2 is 1780, leaving 7120.
          const fallen = Math.floor(tree.xians * anyOf(LOTS)!);
          tree.xians -= fallen;
          // The gold goes to the front because `ownWin` below records only `ob[0]`.
          ob.unshift(gold(fallen));
        }
        return { allTotal: tree.allTotal, xians: tree.xians, ob, uprds: [ownWin(player, ID, ob[0])] };
      });
    },
    MONEYTREE_GETTARGET_REQ: claimTier(ID, { targets: STAGES, keys: ['num', 'allTotal', 'targets'] }),
  },
  texts: {
    11321: '获奖记录',
    12209: '抽取{0}次',
    13268: '有机会摇得奖池的',
    13269: '1. 每摇一次，必得一件宝物，偶尔还会摇落奖池中的仙石。\n2. 累计次数达到刻度，可开启宝箱。',
    13270: '累计摇树{0}次可领取',
  },
  groups: { release_1131: ['yqs_img_bg_png'] },
  pictures: {
    yqs_img_bg_png: { kind: 'banner', tone: 'green', place: 'forest', size: [648, 920] },
    yqs_img_tree_png: { kind: 'hero', icon: 'fruit-tree', tone: 'green' },
    yqs_img_coins_png: { kind: 'item', icon: 'copper-coins', tone: 'amber' },
    CashCow: { motion: 'burst', tone: 'gold', size: [320, 320] },
  },
  visits: [['CashCowView'], ['CashCowStageView', 1]],
});
