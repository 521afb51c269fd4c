/*
 * Earns the player spins of a twelve-cell wheel by what he spends, and lets no cell come twice.
 * `sees` adds new spending to `deposit` and works out the spins left, while a spin request uses
 * one up and puts its cell in `ids`. Both keep to one sum: `count` is the spins earned by
 * `deposit` less the length of `ids`.
 */
import { anyOf } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying, range } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { inHub, visitPage } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { PRIZES, spentSince, written } from './draws';

const ID = ActivityIds.CONSUMETURN;

/** What each spin takes in spending, after the ones before. */
const STEPS = range(1, 12).map((spin) => spin * 100);

/** The spins that a spending has earned. */
function earned(deposit: number): number {
  // `left` never recovers once below zero, so nothing counts after the first step not covered. A
  // deposit of 1750 covers the steps 100 to 500, which take 1500, and falls short at 600: five
  // spins.
  let left = deposit;
  return STEPS.filter((step) => (left -= step) >= 0).length;
}

/** A roulette with three spins earned. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      ...inHub(),
      icon: 'ship-wheel rose',
      atmp: {
        name: '消费转盘',
        cost: STEPS.join(','),
        reward: PRIZES.map((prize, place) => `${place + 1},${written(prize)},0,0,${Number(place < 2)}`).join(
          ';',
        ),
      },
      state: { ids: [8], count: 4, deposit: 1750 },
    },
  }),
  replies: {
    ACT_CONSUMPTION_ROULETTE_REQ: (_request, _state, player) => {
      const wheel = eventState<{ ids: number[]; count: number }>(player, ID);
      const left = range(1, 12).filter((cell) => !wheel.ids.includes(cell));
      const cell = anyOf(left);
      // The empty list is a price of nothing. Without spins or cells left `paying` gets false
      // instead, and the cell picked above is not recorded.
      return paying(player, wheel.count > 0 && cell !== undefined && [], () => {
        wheel.ids.push(cell!);
        return { ids: wheel.ids, count: --wheel.count, ob: PRIZES.slice(cell! - 1, cell) };
      });
    },
  },
  sees: (_request, _body, _state, player) => {
    // Asking moves the mark in `spentSince`, so an amount once returned must reach `deposit`; it
    // is not reported again.
    const spent = spentSince(player, ID);
    if (!spent) return undefined;
    const wheel = eventState<{ ids: number[]; count: number; deposit: number }>(player, ID);
    const deposit = wheel.deposit + spent;
    // The count is worked out anew, not added to: 400 spent on top of 1750 makes 2150, which earns
    // six spins, and one cell in `ids` leaves five.
    const news = { deposit, count: earned(deposit) - wheel.ids.length };
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(wheel, news) } };
  },
  texts: {
    10532: '行囊已满，请先整理',
    10684: '再消费 <font color="0x833f03">{0}</font> 仙石可转一次',
    10685: '前往消费',
    10686: '剩余次数：{0}',
    10687: '转动',
    10688: '剩余 {0}',
    10689: '×{0}',
    10691: '1. 每消费满一档，可转动一次，至多十二次。\n2. 转到过的奖励不会再次转到。',
    10692: '转动次数不足',
    10693: '十二次机会已全部获得',
  },
  groups: { release_csTurnAct: ['xfzp_img_banner_png'] },
  pictures: {
    xfzp_img_banner_png: { kind: 'banner', tone: 'rose', place: 'town', size: [672, 880] },
    xfzp_img_disc_png: { kind: 'dialDisc', text: '12', tone: 'red' },
    xfzp_img_hub_png: { kind: 'item', icon: 'copper-coins', tone: 'gold' },
  },
  visits: [visitPage('ConsumeTurnAct', ID)],
});
