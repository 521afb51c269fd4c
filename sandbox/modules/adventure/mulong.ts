/*
 * Runs a herding game on timers: a herd is sent out, yields scales and grass at intervals, and
 * these are exchanged for goods. The state keeps absolute end times, and `news` turns them into
 * the time left whenever a reply is built. Starting uses up one of the day's herdings, which can
 * be bought back for either of two currencies. Purchases are counted by good in `ss`, and the new
 * day decides which of those counts survive.
 */
import { bagOf, keepApart } from '@sandbox/Bag';
import { changed, initTable, numbered, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, onlyKept } from '@sandbox/module';
import { timeLeft } from '@sandbox/timeLeft';
import { LimitKind } from '@/common/cell/exchangeLimit';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { BuyType } from '@/game/module/adventure/mulong/MuLongConst';

const [SCALE, GRASS] = [5001, 5002];
/**
 * With a yield every 20 seconds, a herding gives at most three hauls, at 20, 40 and 60 seconds.
 */
const HERDING = 60_000;
const YIELD = 20_000;
const DAILY = 3;
/** One more herding costs either. */
const [GOLD, PRESTIGE] = [20, 500];
const OFFER = `再添一次放牧？\n需 ${GOLD} 仙石，或 ${PRESTIGE} 声望`;

keepApart('di', [SCALE, GRASS]);

/**
 * The added `id` is also the key under which `ss` counts purchases, so reordering the rows would
 * assign old counts to other goods. A `num` of 0 means no limit.
 */
const goods = numbered(
  [
    { type: 2, reward: '1004:2', dedicate: `${SCALE}:2`, num: 5 },
    { type: 3, reward: '1205:1', dedicate: `${SCALE}:4;${GRASS}:6`, num: 2 },
    { type: 4, reward: '1403:1', dedicate: `${SCALE}:20;${GRASS}:20`, num: 1 },
    { type: 2, reward: '1101:5', dedicate: `${GRASS}:3`, num: 0 },
  ].map((row, index) => ({ id: index + 1, ...row })),
);

interface State {
  num: number;
  bh: number;
  ss: Record<number, number>;
  /**
   * Absent while no herd is out, which is what allows the next start.
   */
  herd?: { endsAt: number; yieldsAt: number };
}

/** The herd, which every message names, and what else is new. */
function news({ herd }: State, changes: Partial<State> = {}) {
  // Without a herd `vos` is undefined. Callers must update `state.herd` first, or the old times
  // are sent.
  return { ...changes, vos: herd && { ccd: timeLeft(herd.endsAt), pcd: timeLeft(herd.yieldsAt) } };
}

/**
 * Checks nothing itself; the start request makes sure beforehand that no herd is out and that a
 * herding is left.
 */
function sendOut(state: State) {
  state.num--;
  state.herd = { endsAt: Date.now() + HERDING, yieldsAt: Date.now() + YIELD };
  return news(state, { num: state.num });
}

/** Dragon herding. */
export default defineSandbox<State>({
  state: () => ({ num: DAILY, bh: 0, ss: {} }),
  supplies: `${SCALE}:3;${GRASS}:4`,
  unsent: onlyKept('MuLongModel.day'),
  replies: {
    DAGHUNT_LOAD_REQ: (_request, state, player) => {
      const held = [SCALE, GRASS].map((id) => [id, bagOf(player).count(id)]).filter(([, count]) => count);
      const { num, bh, ss } = state;
      return { body: { ...news(state, { num, bh, ss }), ds: Object.fromEntries(held) } };
    },
    DAGHUNT_START_REQ: (_request, state) => (state.herd || !state.num ? REFUSED : { body: sendOut(state) }),
    DAGHUNT_PRU_REQ: (_request, state, player) => {
      const { herd } = state;
      if (!herd || herd.yieldsAt > Date.now()) return REFUSED;
      // The next yield never lies beyond the end: a haul taken at 50 seconds sets it to 60, not
      // 70. Once the end has passed, this haul is the last and the herd is gone, however many
      // intervals went by.
      state.herd =
        herd.endsAt > Date.now()
          ? { ...herd, yieldsAt: Math.min(herd.endsAt, Date.now() + YIELD) }
          : undefined;
      return paying(player, [], () => ({ ...news(state), ob: toPairList(`${SCALE}:2;${GRASS}:3`) }));
    },
    // Any type other than `XianShi` is charged in prestige.
    DAGHUNT_BUY_REQ: ({ type }, state, player) =>
      paying(
        player,
        type === BuyType.XianShi ? `${ItemIds.gold}:${GOLD}` : `${ItemIds.prestige}:${PRESTIGE}`,
        () => news(state, changed(state, { num: state.num + 1, bh: state.bh + 1 })),
      ),
    DAGHUNT_STORE_REQ: ({ gid }, state, player) => {
      const row = goods[Number(gid)];
      const had = state.ss[Number(gid)] ?? 0;
      // With a limit of 5, a count of 4 still buys and 5 is refused. An unknown good has no row
      // and is refused too.
      return paying(player, row && (!row.num || had < row.num) && row.dedicate, () => {
        state.ss[Number(gid)] = had + 1;
        return { ...news(state, { ss: state.ss }), ob: toPairList(row?.reward) };
      });
    },
  },
  newDay: (state) => {
    // Drops the counts of goods whose type is `LimitKind.LEFT` and keeps the others. The herd
    // isn't among the changes, so one that is out stays out overnight.
    const kept = Object.entries(state.ss).filter(([id]) => goods[Number(id)]?.type !== LimitKind.LEFT);
    return {
      DAGHUNT_PUSH: news(state, changed(state, { num: DAILY, bh: 0, ss: Object.fromEntries(kept) })),
    };
  },
  tables: { daghunt_init: initTable({ openLv: 50, buyTip: OFFER }), daghunt_exchange: goods },
  texts: {
    10200: '牧龙行囊',
    10201: '牧龙兑换',
    10203: '可兑换时不再提醒',
    10227: '仙石购买',
    10228: '声望购买',
  },
  titles: { ml_fonts_title_png: '鸿蒙牧场' },
  pictures: {
    ml_bg_muchang_jpg: { kind: 'scene', place: 'spring' },
    ml_img_long_png: { kind: 'hero', icon: 'sea-dragon', tone: 'jade' },
  },
  visits: [
    ['MuLongView'],
    { open: ['MuLongView'], given: sendOut },
    ['MuLongStoreView'],
    ['MuLongBagView'],
    ['MuLongTips', OFFER],
  ],
});
