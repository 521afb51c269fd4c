import { chance } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { countPayment, gold } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ownWin, winners } from './draws';

const ID = ActivityIds.MammonAct;
const PRICES = [68, 188, 588, 1288];
/** The recharges that each earn a draw. */
const STEPS = [0, 6, 30, 98, 328];

/** The god of wealth gives back a little more than he is offered. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'wealth-god gold',
      atmp: {
        name: '财神赐福',
        reward: PRICES.map((price, row) => `${row + 1},${price}`).join('|'),
        cost: STEPS.join(','),
      },
      state: { nm: 4, an: 0, rg: 120, rcos: winners([gold(96), gold(1860), gold(272)]) },
    },
  }),
  replies: {
    ACT_MAMMONBLESS_DRAW_REQ: (_request, _state, player) => {
      const state = eventState<{ nm: number; an: number }>(player, ID);
      const price = PRICES[Math.min(state.an, PRICES.length - 1)]!;
      const won = gold(price + 1 + chance(price / 2));
      return paying(player, state.nm > 0 && [gold(price)], () => ({
        nm: --state.nm,
        an: ++state.an,
        ob: [won],
        rps: ownWin(player, ID, won),
      }));
    },
  },
  paid: (productId, _state, player) => {
    if (!countPayment(productId, player, { [ID]: 'rg' })) return undefined;
    const state = eventState<{ nm: number; an: number; rg: number }>(player, ID);
    const nm = STEPS.filter((step) => step <= state.rg).length - state.an;
    return { ACTIVITY_REFRESH_PUSH: { id: ID, rg: state.rg, ...changed(state, { nm }) } };
  },
  titles: { csfq_fonts_title_png: '财神赐福' },
  pictures: {
    csfq_img_bg_jpg: { kind: 'backdrop', tone: 'red', place: 'palace' },
    csfq_img_hero_png: { kind: 'hero', icon: 'wealth-god', tone: 'red' },
  },
  visits: [['MammonActView']],
});
