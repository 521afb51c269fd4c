/*
 * Sells draws from three pools of boxes. `POOLS`, `PRICES` and `weightAt` build the template texts
 * and also settle what a draw costs and yields, so a change to one of them reaches both. A draw
 * request picks a pool, goes through `paying`, raises the stored `total` and files the win in
 * `rds`. `claimTier` works on that same `total` and on `takes`.
 */
import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { claimTier, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawn, ownWin, PRIZES, weighed, winners, written } from './draws';

const ID = ActivityIds.SurpriseBlindBox;
const TOTALS = [10, 30, 50];
const PRICES = ['79000:60', '79000:540'];
/** Of a hundred boxes seven hold the finest prize, the others the rest alike. */
const weightAt = (place: number) => (place ? 31 : 7);
/**
 * `PRIZES` is dealt out in turn, so each pool is headed by one of its first three: places 0, 3, 6
 * and 9 go to the first pool. That makes four prizes to a pool, which the weights need to add up
 * to a hundred: 7 + 3 × 31.
 */
const POOLS = ['丹霞盲盒', '碧落盲盒', '紫府盲盒'].map((name, place) => ({
  name,
  prizes: PRIZES.filter((_, index) => index % 3 === place),
}));

function poolText({ name, prizes }: (typeof POOLS)[number], place: number): string {
  // Only the first prize goes before the bar, so the order counts. The first pool gives
  // `1,丹霞盲盒,0,1012:1&7|1010:2&31;1004:5&31;1002:8&31`.
  const [jackpot, ...others] = prizes.map((prize, index) => `${written(prize)}&${weightAt(index)}`);
  return `${place + 1},${name},0,${jackpot}|${others.join(';')}`;
}

export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'present pink',
      atmp: {
        name: '惊喜盲盒',
        reward: POOLS.map(poolText).join('#'),
        cost: PRICES.join(','),
        rank: tierText(TOTALS),
      },
      state: {
        total: 12,
        takes: [],
        rds: winners().map((record, place) => ({ ...record, poolName: POOLS[place % POOLS.length]!.name })),
      },
    },
  }),
  replies: {
    BLINDBOX_DRAW_REQ: ({ pid, num }, _state, player) => {
      // `pid` counts from 1. One that names no pool leaves `pool` undefined, and `paying` then
      // gets undefined in place of a price.
      const [state, pool] = [eventState<{ total: number }>(player, ID), POOLS[Number(pid) - 1]];
      return paying(player, pool && PRICES[num === 1 ? 0 : 1], () => {
        const ob = drawn(Number(num), weighed(pool?.prizes, weightAt));
        state.total += ob.length;
        return { total: state.total, ob, uprds: [ownWin(player, ID, ob[0], { poolName: pool?.name })] };
      });
    },
    BLINDBOX_TAKES_REQ: claimTier(ID, { targets: TOTALS, keys: ['num', 'total', 'takes'] }),
  },
  texts: {
    1628: '道具不足',
    14034: '<font color="0x833f03">{0}</font> 从{1}开出 <font color="0x4c773a">{2}</font>',
    14035: '可能开出',
    14036: '累计开盒{0}次',
    14040: '开一盒',
    14041: '开十盒',
    14042: '1. 先选一种盲盒，再开启。\n2. 累计开盒可领取额外奖励。',
    14043: '奖励预览',
    14044: '累计奖励',
    14045: '请先选择一种盲盒',
  },
  groups: { release_1148: ['jxmh_img_bg_png'] },
  pictures: {
    jxmh_img_bg_png: { kind: 'banner', tone: 'pink', place: 'town', size: [648, 820] },
    'jxmh_img_dt*_png': {
      kind: 'beast',
      icon: ['present', 'locked-box', 'ring-box'],
      tone: ['red', 'cyan', 'purple'],
    },
    'jxmh_img_jz*_png': { kind: 'row' },
    jxmh_fonts_xy_png: { kind: 'tag', text: '稀有', tone: 'red' },
    jxmh_btn_odds_png: { icon: 'magnifying-glass', tone: 'gold' },
    jxmh_btn_total_png: { icon: 'open-treasure-chest', tone: 'amber' },
  },
  visits: [
    ['SurpriseBlindBoxMainView'],
    ['SurpriseRewardPreView'],
    { open: ['DuanWuTotalView', ID], within: ['SurpriseBlindBoxMainView'] },
  ],
});
