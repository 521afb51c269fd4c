/*
 * Runs fishing on the server's side: casts are limited by the day, fish go into a cage, and the
 * cage pays for goods. Entering a place uses up a cast and remembers the place, which later pulls
 * draw their fish from; a sweep does it all in one request. Both add their catch through keep,
 * which also takes out the fish that an exchange costs. Places and goods are numbered from 1 by
 * their position, in requests and tables alike.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { initTable, range } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { privilegeOf } from '@sandbox/modules/welfare/cards';
import { SWEPT_FISH } from '@sandbox/quests';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';

const NOT_ENOUGH = 401;
const NO_MORE_TODAY = 402;
const UNKNOWN = 404;

const CASTS = 10;
/** How long one casts for. */
const SECONDS = 90;
/**
 * Asked for at each cast instead of being stored, so the limit follows the player's privileges as
 * they are at that moment.
 */
const castsOf = (player: Player) => CASTS + privilegeOf(player, 'monFish', 'foreFish');

/** The level that opens each place, what it is called, and its fish, the most common first. */
const places: [lv: number, name: string, ...fish: number[]][] = [
  [1, '青溪', 8003, 8001, 8004],
  [10, '月牙湖', 8001, 8005, 8006],
  [30, '寒潭', 8004, 8006, 8002],
];

/**
 * The position plus one is the id that the client sends. The price is a fish and how many of it:
 * the first trade takes three of 8003, one more than the cage of a player who isn't new starts
 * with.
 */
const goods: [goods: string, price: string][] = [
  ['1001:5', '8003:3'],
  ['1102:5', '8001:3'],
  ['1002:3', '8004:3'],
  ['1502:2', '8005:2'],
  ['1005:2', '8006:2'],
  ['1010:1', '8002:1'],
];

interface State {
  /**
   * Casts used today, not those left.
   */
  num: number;
  /**
   * The id of the rod last put to use, or 0 for none; for the bite only the difference between 0
   * and the rest counts.
   */
  rod: number;
  cage: Record<number, number>;
  /**
   * Counted from 1; 0 until a place has been entered.
   */
  place: number;
}

/** A fish of the place; the rarer ones bite seldom, and more often with a rod of one's own. */
function bitten(place: number, rod: number): ItemPair[] {
  // Skips the level and the name. A number without a place, such as the 0 from before the first
  // entry, gets the fish of the first one.
  const [, , ...fish] = places[place - 1] ?? places[0]!;
  // The power pulls the random number towards 0 and so towards the front of the list. With three
  // fish the chances are about 58, 24 and 18 percent without a rod, and 48, 28 and 24 with one.
  // The random number stays below 1, so the index never passes the end.
  return [{ k: fish[Math.floor(Math.random() ** (rod ? 1.5 : 2) * fish.length)]!, v: 1 }];
}

/** Puts fish into the cage, or takes them out of it, and tells which. */
function keep({ cage }: State, fish: readonly ItemPair[]) {
  // Nothing here stops a count from falling below zero: whoever takes fish out has to check the
  // cage first.
  for (const { k, v } of fish) cage[k] = (cage[k] ?? 0) + v;
  const toItem = ({ k, v }: ItemPair) => ({ i: k, c: Math.abs(v) });
  // The sign decides the list and is then dropped: -3 of 8003 becomes a count of 3 under rfc.
  return {
    fc: fish.filter(({ v }) => v > 0).map(toItem),
    rfc: fish.filter(({ v }) => v < 0).map(toItem),
  };
}

/** Three places to fish at, and a shop that takes the fish. */
export default defineSandbox<State>({
  state: (player) => ({
    num: 0,
    rod: 0,
    cage: Object.fromEntries(isNewcomer(player) ? [] : [[8003, 2]]),
    place: 0,
  }),
  // Only the casts start over; the cage and the rod last beyond the day.
  newDay: (state) => ({ FISHING_PUSH_RES: { num: (state.num = 0) } }),
  unsent: { 'FishNews.rfc': 'it comes with `ITEM_UPDATE_PUSH`' },
  replies: {
    FISHING_LOAD_REQ: (_request, { num, rod, cage }) => ({ body: { num, rod, cage } }),
    FISHING_ENTER_REQ: ({ map }, state, player) => {
      // Tested before anything changes, so a refused entry costs nothing. With a limit of 10, the
      // cast at num 9 still goes through and the next one is refused.
      if (state.num >= castsOf(player)) return { state: NO_MORE_TODAY };
      state.place = Number(map);
      state.num++;
      return { body: { num: state.num } };
    },
    FISHING_EXIT_REQ: {},
    // Leaves num alone, as the cast was paid for on entering, and one cast may land several fish.
    // A failed pull gives an empty list and no push.
    FISHING_PULL_REQ: ({ suc }, state) => {
      const ob = Number(suc) ? bitten(state.place, state.rod) : [];
      const { fc } = keep(state, ob);
      return { body: { ob }, ...(fc.length && { pushes: { FISHING_PUSH_RES: { fc } } }) };
    },
    FISHING_SWEAP_REQ: ({ map }, state, player) => {
      if (state.num >= castsOf(player)) return { state: NO_MORE_TODAY };
      state.num++;
      // The whole sweep costs a single cast. It takes the place from the request and leaves the
      // remembered one as it was.
      const ob = range(1, SWEPT_FISH).flatMap(() => bitten(Number(map), state.rod));
      keep(state, ob);
      return { body: { num: state.num, cage: state.cage, ob } };
    },
    FISHING_EXCHANGE_REQ: ({ id }, state, player) => {
      const [reward, price] = goods[Number(id) - 1] ?? [];
      if (!reward || !price) return { state: UNKNOWN };
      const { k, v } = toPair(price);
      // Has to come before keep, which would book a debt. With two of 8003, the first trade ends
      // here with 401.
      if ((state.cage[k] ?? 0) < v) return { state: NOT_ENOUGH };
      const { rfc } = keep(state, [{ k, v: -v }]);
      const ob = toPairList(reward);
      const { ITEM_UPDATE_PUSH: news } = bagOf(player).give(ob).news();
      // What the bag gained and what the cage lost travel in one message, hence the merge.
      return { body: { ob }, pushes: { ITEM_UPDATE_PUSH: { ...news, rfc } } };
    },
    FISHING_USE_REQ: ({ id, cid }, state, player) => {
      const bag = bagOf(player);
      // The rod changes only once the item has really left the bag; cid counts from 1, and
      // takeFrom is given one less.
      if (!bag.takeFrom(Number(cid) - 1, Number(id), 1)) return { state: NOT_ENOUGH };
      state.rod = Number(id);
      return { body: { rod: state.rod }, pushes: bag.news() };
    },
  },
  tables: {
    fishing_init: initTable({
      number: `${CASTS},${SECONDS}`,
      openLv: places.map(([lv, , , fish]) => `${lv},${fish}:1`).join(';'),
      specialitem: '1607,1',
      bagNum: '20',
      waiting: '1,4',
      conditions: '3;20,34;0.55',
    }),
    tips_help: {
      1: {
        value: `每日可抛竿${CASTS}次，月卡与终身卡另有加成；每次${SECONDS}秒，可钓数尾。<br/>鱼儿游进绿色的静水时提竿，连中三次便可钓起；失手两次，鱼儿便挣脱了。<br/>换上好钓竿，更容易钓到珍奇的鱼。<br/>钓得的鱼可在渔市换取丹药与材料。`,
      },
    },
    fishing_exchange: Object.fromEntries(
      goods.map(([reward, price], index) => [index + 1, { index: index + 1, goods: reward, price }]),
    ),
  },
  texts: {
    134: '兑换成功',
    3137: '已换上新的钓竿',
    9094: '垂钓',
    9096: '鱼篓',
    9097: '渔市',
    9102: '今日还可垂钓 <font color="0x4c773a">{0}</font> 次',
    9103: '本次余时 <font color="{0}">{1}</font>',
    9104: '抛竿后静候鱼儿上钩，等它游进静水时提竿。<br/>提中三次便可钓起，失手两次它便逃走。',
    9108: '时辰已到，收竿归去吧',
    9109: '点一下鱼竿，抛竿入水',
    9113: '钓竿：<font color="{0}">{1}</font>',
  },
  titles: {
    dy_fonts_title_png: '垂钓',
    ...Object.fromEntries(places.map(([, name], index) => [`dy_banner_dt${index + 1}_png`, name])),
  },
  pictures: {
    ...entries({
      dy_btn_yl_png: ['鱼篓', 'fish-bucket cyan'],
      dy_btn_sd_png: ['渔市', 'shop amber'],
      dy_btn_sm_png: ['说明', 'open-book paper'],
    }),
    'dy_banner_dt*_png': {
      kind: 'shore',
      place: ['summer', 'night', 'winter'],
    },
    'dy_bg_dt*_jpg': { kind: 'lake', place: ['summer', 'night', 'winter'] },
    dy_btn_pg_png: { size: [150, 150], icon: 'fishing-pole', tone: 'gold' },
    dy_btn_tg_png: { kind: 'badge', size: [150, 150], icon: 'fishing-hook', tone: 'cyan' },
  },
  visits: [
    ['FishingView'],
    ['FishingBagView'],
    ['FishingGameView', 1],
    ['ExchangeView', ExchangeType.FISHING],
  ],
});
