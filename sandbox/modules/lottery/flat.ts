import { entries } from '@sandbox/art/look';
import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { gold } from '@sandbox/modules/offer/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { drawn, PRIZES, written } from './draws';

const ID = ActivityIds.FlatAct;
const HOUR = 3_600_000;
const PRICES: Record<number, number> = { 2: 60, 3: 150, 5: 300 };

interface Pool {
  nums: number;
  muls: number;
  mulCd: number;
  allMuls: Record<number, number>;
  rw: ItemPair[];
}

/** A pool whose peaches ripen when `/sandbox` says so. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'peach pink',
      atmp: {
        name: '蟠桃盛会',
        reward: PRIZES.map((prize, place) => `${written(prize)},${place + 1}`).join('|'),
        rank: Object.entries(PRICES)
          .map(([mul, price]) => `${mul},7200,28800,${written(gold(price))}`)
          .join('|'),
      },
      state: {
        nums: 7,
        muls: 2,
        mulCd: HOUR,
        allMuls: { 2: 2 * HOUR },
        isOpen: 1,
        isDrop: 1,
        opCd: 5 * HOUR,
        rw: PRIZES.slice(3, 10),
      },
    },
  }),
  replies: {
    PEACH_GETDRAWS_REQ: (_request, _state, player) => ({ body: eventState(player, ID) }),
    PEACH_TAKE_REQ: (_request, _state, player) => {
      const pool = eventState<Pool>(player, ID);
      return paying(player, pool.rw.length > 0 && [], () => ({ ob: pool.rw.splice(0), rw: [] }));
    },
    PEACH_BUYMULS_REQ: ({ mul }, _state, player) => {
      const [pool, muls] = [eventState<Pool>(player, ID), Number(mul)];
      const price = PRICES[muls];
      return paying(player, price !== undefined && [gold(price)], () => {
        pool.allMuls[muls] = (pool.allMuls[muls] ?? 0) + 2 * HOUR;
        Object.assign(pool, { muls, mulCd: 2 * HOUR + (muls === pool.muls ? pool.mulCd : 0) });
        return { muls, mulCd: pool.mulCd, allMuls: pool.allMuls };
      });
    },
  },
  stages: {
    蟠桃盛会: {
      蟠桃成熟: (_state, player) => {
        const pool = eventState<Pool>(player, ID);
        pool.rw.push(...drawn(pool.muls || 1));
        return { PEACH_PUSH: { nums: ++pool.nums, rw: pool.rw } };
      },
    },
  },
  texts: {
    12161: '加倍收获',
    12162: '购买',
    12163: '生效期间，每次结果所得按倍数计算',
    12164: '{0}倍收获{1}小时（已购{2}/{3}小时）',
    12200: '{0}倍收获已生效',
    12202: '瑶池未开，暂不能购买',
    12206: '新的倍数会取代正在生效的倍数，是否购买？',
    12257: '请先选择倍数',
  },
  titles: { ptsh_fonts_title_png: '蟠桃盛会' },
  pictures: {
    ...entries({ ptsh_btn_double_png: ['加倍', 'hourglass pink'] }),
    ptsh_img_bg_jpg: { kind: 'backdrop', tone: 'pink', place: 'spring' },
    ptsh_img_hero_png: { kind: 'hero', icon: 'peach', tone: 'pink' },
    ptsh_img_active_png: { kind: 'tag', text: '生效中', tone: 'red' },
  },
  visits: [
    ['FlatActView'],
    { open: ['FlatActRewardView'], within: ['FlatActView'] },
    { open: ['FlatActDoubleView'], within: ['FlatActView'] },
  ],
});
