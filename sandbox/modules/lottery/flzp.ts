/*
 * Sells a row of draws at rising costs, each paying its cost back times a multiplier picked by
 * weight. Payments raise `xs`, which unlocks draws; each draw then moves one from `lt`, those
 * left, to `nlt`, the number of the next. `paid` works out `lt` from `xs` and `nlt`, so the three
 * must be kept in step.
 */
import { anyOf } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { countPayment, gold } from '@sandbox/offers';
import { ownLook, person } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';

const ID = ActivityIds.FlzpAct;
/** By multiplier, how often it comes. */
const WEIGHTS: readonly [times: number, weight: number][] = [
  [1.2, 24],
  [2, 10],
  [1.5, 18],
  [3, 4],
  [1.1, 26],
  [5, 1],
  [1.8, 12],
  [2.5, 5],
];
/**
 * The cost of each draw in order. Half of it is what `xs` must reach to unlock that draw, both in
 * the template and in `paid`.
 */
const TIERS = [100, 200, 500, 1000, 2000, 5000];

/** The rebate roulette, with five of its six draws unlocked. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'coins red',
      atmp: {
        name: '返利转盘',
        cost: TIERS.map((cost, place) => `${place + 1},${cost},${cost / 2}`).join(';'),
        reward: `1-${WEIGHTS.map((row) => row.join(',')).join(';')}`,
      },
      state: {
        lt: 5,
        nlt: 1,
        xs: 1200,
        mrs: [],
        arm: [2, 1.5, 5].map((times, place) => ({ name: person(place + 3).n, times, xians: 200 * times })),
      },
    },
  }),
  replies: {
    ACT_REBATEROULETTE_LOTTERY_REQ: (_request, _state, player) => {
      const state = eventState<{ lt: number; nlt: number; mrs: object[] }>(player, ID);
      // `nlt` counts from 1, so the first draw costs `TIERS[0]`. Past the last tier the cost falls
      // back to 0. The weights add up to 100, so 5 comes once in a hundred.
      const [cost = 0, times = 1] = [
        TIERS[state.nlt - 1],
        anyOf(WEIGHTS.flatMap(([bei, weight]) => Array<number>(weight).fill(bei))),
      ];
      // The second draw costs 200 and at 1.8 pays 360. Nothing is stored until `paying` runs the
      // callback.
      const xians = Math.round(cost * times);
      return paying(player, state.lt > 0 && [gold(cost)], () => {
        state.mrs.push({ ms: Date.now(), times, xians });
        const urs = { name: ownLook(player).n, times, xians };
        return { lt: --state.lt, nlt: ++state.nlt, mrs: state.mrs, urs, ob: [gold(xians)] };
      });
    },
  },
  paid: (productId, _state, player) => {
    if (!countPayment(productId, player, { [ID]: 'xs' })) return undefined;
    const state = eventState<{ lt: number; nlt: number; xs: number }>(player, ID);
    // The unlocked draws less those made. An `xs` of 1200 reaches the halves 50, 100, 250, 500 and
    // 1000, so five are open; at 2500 and with one draw made it is six less one. Counting anew
    // keeps a payment within a tier from adding a draw.
    const lt = TIERS.filter((cost) => cost / 2 <= state.xs).length - (state.nlt - 1);
    return { ACTIVITY_REFRESH_PUSH: { id: ID, xs: state.xs, ...changed(state, { lt }) } };
  },
  texts: {
    11522: '转盘记录',
    11523: '<font color="0x833f03">{0}</font> 转得{1}倍，获得 <font color="0x4c773a">{2}</font> 仙石',
    11524: '我的记录',
    11525: '{0} 转得{1}倍，获得 <font color="0x4c773a">{2}</font> 仙石',
  },
  titles: { flzp_fonts_title_png: '返利转盘' },
  pictures: {
    flzp_img_bg_jpg: { kind: 'backdrop', place: 'market', tone: 'amber' },
    flzp_img_disc_png: { kind: 'dialDisc', text: '8', tone: 'red' },
    flzp_img_hero_png: { kind: 'hero', icon: 'coins', tone: 'gold' },
  },
  visits: [['FlzpActMainView'], ['FlzpActRecordView']],
});
