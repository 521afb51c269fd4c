/*
 * Fills a pool with prizes over time, which the player empties when he likes and can multiply for
 * a price. `beat` drives it: it opens and closes the pool by turns and lets a peach ripen while it
 * is open. The requests read, empty or boost the same stored `Pool`. Its clocks are kept as points
 * in time and turned into time left only when told.
 */
import { entries } from '@sandbox/art/look';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { gold } from '@sandbox/offers';
import { timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { drawn, PRIZES, weighed, written } from './draws';

const ID = ActivityIds.FlatAct;
const HOUR = 3_600_000;
const PRICES: Record<number, number> = { 2: 60, 3: 150, 5: 300 };
/** The finest prizes ripen most rarely. */
const weightAt = (place: number) => place + 1;
/**
 * The weights 1 to 12 make 78 lots, so the first prize comes once in 78 draws and the last twelve
 * times.
 */
const POOL = weighed(PRIZES, weightAt);
/** How long a multiplier lasts, and how much of each can be bought. */
const [SOLD, MOST_SOLD] = [2 * HOUR, 8 * HOUR];
/** How long the pool is open and then closed, and how long a peach takes to ripen. */
const [OPEN, CLOSED, RIPENING] = [5 * HOUR, HOUR, HOUR / 6];

/**
 * What one player's pool holds. `allMuls` sums the time bought of each multiplier and is held
 * against `MOST_SOLD`, while `muls` and `mulEnds` describe the one in force.
 */
interface Pool {
  muls: number;
  mulEnds: number;
  allMuls: Record<number, number>;
  /** 1 while the pool is open. */
  isDrop: number;
  /**
   * When the pool next opens or closes. Neither this nor `ripensAt` is told to the player.
   */
  turnsAt: number;
  ripensAt: number;
  rw: ItemPair[];
}

const poolOf = (player: Player) => eventState<Pool>(player, ID);

const multiplierOf = ({ muls, mulEnds }: Pool) => ({ muls, mulCd: timeLeft(mulEnds) });

const told = (pool: Pool) => {
  const { allMuls, rw, isDrop } = pool;
  return { allMuls, rw, isDrop, ...multiplierOf(pool) };
};

/**
 * Adds one peach and sets the clock for the next, whether or not the pool is open; that check is
 * left to `beat`. The whole of `rw` is sent, not just the new peach.
 */
function ripen(player: Player) {
  const pool = poolOf(player);
  pool.ripensAt = Date.now() + RIPENING;
  const times = timeLeft(pool.mulEnds) ? pool.muls : 1;
  // The map builds new pairs, since those drawn are the very objects in `PRIZES` and must keep
  // their amounts. With a multiplier of 3, `1004:5` becomes `1004:15`.
  pool.rw.push(...drawn(1, POOL).map(({ k, v }) => ({ k, v: v * times })));
  return { PEACH_PUSH: { rw: pool.rw } };
}

/** A pool whose peaches ripen while it is open, and also when `/sandbox` says so. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'peach pink',
      atmp: {
        name: '蟠桃盛会',
        reward: PRIZES.map((prize, place) => `${written(prize)},${weightAt(place)}`).join('|'),
        rank: Object.entries(PRICES)
          .map(([mul, price]) => `${mul},${SOLD / 1000},${MOST_SOLD / 1000},${written(gold(price))}`)
          .join('|'),
      },
      // A function, so that the times count from when the state is made and not from when the
      // module loads. It also cuts a new `rw` each time, which matters as `ripen` and the take
      // request alter that list in place.
      state: () => ({
        muls: 2,
        mulEnds: Date.now() + HOUR,
        allMuls: { 2: SOLD },
        isDrop: 1,
        turnsAt: Date.now() + OPEN,
        ripensAt: Date.now() + RIPENING,
        rw: PRIZES.slice(3, 10),
      }),
      tell: (_state, player) => told(poolOf(player)),
    },
  }),
  beat: (_state, player) => {
    if (!runsFor(player, ID)) return undefined;
    const pool = poolOf(player);
    // The turn comes before the ripening and ends the beat, so a pool that has just closed bears
    // nothing more. The next turn is counted from now, so a late beat shifts the rhythm.
    if (!timeLeft(pool.turnsAt)) {
      pool.isDrop = 1 - pool.isDrop;
      pool.turnsAt = Date.now() + (pool.isDrop ? OPEN : CLOSED);
      return { PEACH_PUSH: { isDrop: pool.isDrop } };
    }
    return pool.isDrop && !timeLeft(pool.ripensAt) ? ripen(player) : undefined;
  },
  replies: {
    PEACH_GETDRAWS_REQ: (_request, _state, player) => ({ body: told(poolOf(player)) }),
    PEACH_TAKE_REQ: (_request, _state, player) => {
      const pool = poolOf(player);
      // `splice(0)` hands over all the prizes and empties the stored list in one step.
      return paying(player, pool.rw.length > 0 && [], () => ({ ob: pool.rw.splice(0), rw: [] }));
    },
    PEACH_BUYMULS_REQ: ({ mul }, _state, player) => {
      const [pool, muls] = [poolOf(player), Number(mul)];
      // `bought` is the total this purchase would reach. At two hours each, a multiplier can be
      // bought four times up to the limit of eight hours, and 2 starts with one of these used.
      const [price, bought] = [PRICES[muls], (pool.allMuls[muls] ?? 0) + SOLD];
      return paying(
        player,
        price !== undefined && pool.isDrop > 0 && bought <= MOST_SOLD && [gold(price)],
        () => {
          // Time left is carried over only for the same multiplier. With 30 minutes of 3 left,
          // buying 3 again gives two and a half hours, while buying 5 gives two and drops the rest
          // of 3. It must be read before `mulEnds` is overwritten.
          const kept = muls === pool.muls ? timeLeft(pool.mulEnds) : 0;
          pool.allMuls[muls] = bought;
          Object.assign(pool, { muls, mulEnds: Date.now() + kept + SOLD });
          return { ...multiplierOf(pool), allMuls: pool.allMuls };
        },
      );
    },
  },
  stages: { 蟠桃盛会: { 蟠桃成熟: (_state, player) => ripen(player) } },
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
    ptsh_img_bg_jpg: { kind: 'backdrop', place: 'garden', tone: 'pink' },
    ptsh_img_hero_png: { kind: 'hero', icon: 'peach', tone: 'pink' },
    ptsh_img_active_png: { kind: 'tag', text: '生效中', tone: 'red' },
  },
  visits: [
    ['FlatActView'],
    { open: ['FlatActRewardView'], within: ['FlatActView'] },
    { open: ['FlatActDoubleView'], within: ['FlatActView'] },
  ],
});
