/*
 * Runs the floor stores, their visitors, a game of crickets and the exchange shops. Goods and
 * wares are built once, when the module loads, into tables keyed by id, and the state holds counts
 * against those ids. A purchase checks the limit, pays, counts and then gives, so one that is
 * refused isn't counted. `newDay` renews the daily counts and changes the good that differs every
 * day. A game is settled in one request, or in two when the player watches first; then the
 * crickets wait in the state for his choice.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { eventRecords } from '@sandbox/events';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, changed, initTable, SHORT, USED_UP } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { canBeat } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply, type Row } from '@sandbox/module';
import npcs from '@sandbox/modules/common/common-npcs';
import { logged } from '@sandbox/modules/home/log';
import { stores } from '@sandbox/stores';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType, NewTotalType } from '@/common/config/NewShopType';
import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { LogType } from '@/common/log/LogType';
import { CollectType } from '@/framework/helpers/CollectType';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import { DragonStoreTab } from '@/game/module/adventure/dragonadv/DragonadvConst';
import type { GoodsEntry, QuQuVo, StoreBody, VisitorEntry } from '@/game/module/player/shop/ShopBodies';
import { PlayMode, QuQuType, ShopNpc } from '@/game/module/player/shop/ShopConst';

const NO_SUCH = 404;
/**
 * Games a day: `newDay` sets the count back, and `store_init` tells the client the same number.
 */
const PLAYS = 5;
/**
 * In seconds; multiplied by 1000 where it meets the clock.
 */
const WATCH = 20;

interface State {
  /**
   * By the id of the row. In an entry, `n` counts what was had and `dn` what was had today. `d` is
   * the row of `drops` that lies there, or -1 for the good of the place itself.
   */
  goods: Record<number, GoodsEntry>;
  /**
   * By the place in the list of visitors, counted from 1, not by npc: 102 and 104 each come twice.
   */
  visitors: Record<number, VisitorEntry>;
  /**
   * Has the same ids as `bought` but its own counts, so buying in the dragon's exchange uses up
   * nothing in the hub.
   */
  dragons: Record<number, number>;
  bought: Record<number, number>;
  red: number;
  plays: number;
  /**
   * Holds `qvo` while a watched game awaits the choice, and is empty before and after.
   */
  crickets: QuQuVo;
  /** When the time to watch the crickets is over. */
  watchedUntil: number;
}

/** Goods of the second main tab have ids behind those of the first. */
const IDS = 10_000;
/**
 * Turns the text of a good, `item:price:storage:discount:number`, into a row. The last two may be
 * missing: `1301:150:20` has discount 0 and no number, which a purchase takes as 1.
 */
function goodsRow(store: number, mainType: number, floor: number, good: string, index: number) {
  const [item, price, storage, discount = 0, number] = good.split(':').map(Number);
  // The second main tab uses prefixes 5 to 8 for stores 1 to 4.
  const prefix = mainType === ShopBigType.XS ? store + 4 : store;
  const [type, sort] = [index < 3 ? 1 : 2, index + 1];
  // The second good of a floor has a limit of its own for each day.
  const [type2, storage2] = index === 1 ? [2, Math.ceil(Number(storage) / 2)] : [1, undefined];
  // Store 1, floor 2, first good gives 10200 on the first main tab and 50200 on the second. The
  // ids stay apart as long as a floor has fewer than 100 goods.
  const id = prefix * IDS + floor * 100 + index;
  return {
    id,
    item,
    price,
    storage,
    discount,
    number,
    floor,
    maintype: mainType,
    type,
    type2,
    storage2,
    sort,
  };
}
/** The place on the first store's first floor where something else lies every day. */
const DAILY = 3;
/** The level that opens each floor. */
const floors = ['1:1', '2:20', '3:60', '4:90'];
/**
 * The goods of each floor. The immortals begin with what is rarest among mortals, and the few goods of their smaller stores
 * lie on one.
 */
function shelvesOf(store: number, mainType: number): readonly string[] {
  const shelves = stores[store] ?? [];
  if (mainType !== ShopBigType.XS) return shelves;
  // Copied first, since `reverse` works in place and would turn round the shared list in `stores`.
  const rarestFirst = [...shelves].reverse();
  return store === ShopType.CSG || store === ShopType.SWS ? [rarestFirst.join(' ')] : rarestFirst;
}
const tableOf = (store: number, mainType: number) => {
  const rows = shelvesOf(store, mainType).flatMap((goods, floor) => {
    const places = goods.split(' ');
    // Inserted as the fourth good, so that its id ends in 103 and `isDropped` knows it. The goods
    // behind it move up by one, and their ids with them.
    if (store === 1 && !floor) places.splice(DAILY, 0, '1301:150:20');
    return places.map((good, index) => goodsRow(store, mainType, floor + 1, good, index));
  });
  return byId(rows);
};
/**
 * Each store yields two tables: store 1 makes `store_store1` and `store_store5`.
 */
const storeTables = Object.fromEntries(
  [1, 2, 3, 4].flatMap((store) => [
    [`store_store${store}`, tableOf(store, ShopBigType.FS)],
    [`store_store${store + 4}`, tableOf(store, ShopBigType.XS)],
  ]),
);
/**
 * Merging works because the prefixes keep the ids of all eight tables apart.
 */
const allGoods = Object.assign({}, ...Object.values(storeTables)) as Record<number, Row | undefined>;

/**
 * The ids must run from 1 without gaps, since `newDay` steps through them by counting.
 */
const drops = byId([
  { id: 1, item: 1007, price: 7000, storage: 1 },
  { id: 2, item: 1106, price: 200, storage: 3, number: 2 },
]);
/**
 * True for 10103 and 50103, the fourth good on the first floor of store 1 in either main tab.
 */
const isDropped = (g: number) => [1, 5].some((store) => g === store * IDS + 100 + DAILY);

/**
 * Four for the stores of the first main tab, then four for those of the second. `STORE_BUY_REQ`
 * and `store_init` both rely on this order.
 */
const currencies = [
  ...[ItemIds.stone, ItemIds.prestige, ItemIds.stone, ItemIds.gold],
  ...[ItemIds.FAIRYJADE, ItemIds.FAIRYJADE, ItemIds.FAIRYJADE, ItemIds.gold],
];

/** The exchange shops: their place in the hub, their currency, and what they give for it. */
const exchanges: Record<string, [shop: number, category: number, currency: number, unlock?: number]> = {
  shop_dragonstore: [NewShopType.DRAGONSTOR, NewTotalType.SHOP, ItemIds.WHITEJADE],
  shop_suixianshi: [NewShopType.SUIXIANSHI, NewTotalType.SHOP, ItemIds.XXianShi],
  shop_legion: [NewShopType.LEGION, NewTotalType.SHOP, ItemIds.LegionGold],
  shop_arena: [NewShopType.ARENA, NewTotalType.PLAY, ItemIds.LunDaoBi],
  shop_palace: [NewShopType.HUANJING, NewTotalType.PLAY, ItemIds.GY],
  shop_diversion: [NewShopType.STAR, NewTotalType.PLAY, ItemIds.XT],
  shop_lianbao: [NewShopType.FABAO, NewTotalType.PLAY, ItemIds.Smelt],
  shop_worldtree: [NewShopType.WORLDTREE, NewTotalType.PLAY, ItemIds.BlessScore],
  shop_shenmo: [NewShopType.SHENMO, NewTotalType.PLAY, ItemIds.SM, 24],
  shop_overlord: [NewShopType.WJBZ, NewTotalType.ACT, ItemIds.ZJB],
  shop_immmatch: [NewShopType.XD, NewTotalType.ACT, ItemIds.XD],
  shop_empyrean: [NewShopType.EMPYREAN, NewTotalType.ACT, ItemIds.SJJH],
  shop_miracle: [NewShopType.MIRACLE, NewTotalType.WELFARE, ItemIds.SQ],
  shop_pet: [NewShopType.WELT, NewTotalType.WELFARE, ItemIds.RS],
};
/**
 * A `limit` of 0 means none: `trade` skips its check then.
 */
type Ware = [item: number, count: number, price: number, limit: number, kind: number];
/** What one way to grow takes, ever rarer. */
function materials(way: ControllerName, common: number, fine: number, precious: number): Ware[] {
  // Turns the small numbers of one way to grow into ids of items.
  const id = itemIds('growth', way);
  return [
    [id(common), 5, 60, 10, CollectType.Week],
    [id(fine), 2, 150, 5, CollectType.Week],
    [id(precious), 1, 400, 3, CollectType.Week],
  ];
}
/** What only one of them has: something for each week, a treasure, and what one way to grow takes. */
const specialities: Record<keyof typeof exchanges, [weekly: number, treasure: number, grown: Ware[]]> = {
  shop_dragonstore: [1205, 1207, materials('LingBao', 41, 51, 42)],
  shop_suixianshi: [1613, 1615, materials('Child', 1, 2, 3)],
  shop_legion: [1007, 1608, materials('Sword', 1, 4, 2)],
  shop_arena: [1304, 1402, materials('Weapon', 1, 3, 2)],
  shop_palace: [1204, 1403, materials('Circle', 1, 2, 5)],
  shop_diversion: [1107, 1208, materials('Spirit', 1, 2, 3)],
  shop_lianbao: [1609, 1206, materials('Demons', 1, 2, 3)],
  shop_worldtree: [1108, 1110, materials('Pet', 8, 2, 4)],
  shop_shenmo: [1008, 1306, materials('God', 1, 2, 3)],
  shop_overlord: [1009, 1404, materials('Equipment', 1, 2, 4)],
  shop_immmatch: [1010, 1012, materials('Turnjob', 1, 2, 3)],
  shop_empyrean: [1305, 1011, materials('Equipment', 1, 3, 5)],
  shop_miracle: [1414, 1109, materials('Circle', 3, 4, 6)],
  shop_pet: [1610, 1611, materials('Pet', 1, 3, 6)],
};
/** What the shops have in turn. */
const pills = [1005, 1007, 1004, 1003];
const herbs = [1101, 1201, 1102];
const charms = [1303, 1302, 1301];
/**
 * `place` picks from the lists in turn, starting over at their ends: the fifth shop, with place 4,
 * gets pill 1005, herb 1201 and charm 1302. The order of the rows counts, as their ids, the tabs
 * of the dragon's exchange and one label go by index.
 */
const waresOf = ([weekly, treasure, grown]: (typeof specialities)[string], place: number): Ware[] => [
  [pills[place % pills.length]!, 5, 80, 10, CollectType.Day],
  [weekly, 1, 260, 3, CollectType.Week],
  [treasure, 1, 2000, 1, CollectType.Forever],
  [herbs[place % herbs.length]!, 20, 30, 0, CollectType.Never],
  [charms[place % charms.length]!, 2, 120, 5, CollectType.Day],
  [1601, 1, 90, 2, CollectType.Day],
  ...grown,
];
const exchangeTables = Object.fromEntries(
  Object.entries(exchanges).map(([table, [shop, , currency]], place) => {
    // Ids are the shop's number times 100 plus the place from 1, so the shops must have different
    // numbers. One table names its price `material` instead of `dedicate`, and `trade` reads
    // either.
    const rows = waresOf(specialities[table]!, place).map(([item, count, price, num, type], index) => ({
      id: shop * 100 + index + 1,
      reward: `${item}:${count}`,
      [table === 'shop_lianbao' ? 'material' : 'dedicate']: `${currency}:${price}`,
      // The star's shop knows no limits.
      ...(table === 'shop_diversion' ? { num: 0, type: CollectType.Never } : { num, type }),
      sequence: index + 1,
      label: table === 'shop_worldtree' && index === 5 ? 2 : 1,
    }));
    return [table, byId(rows)];
  }),
);
/** The dragon's own exchange sells the same, on two tabs. */
const dragonWares = Object.values(exchangeTables.shop_dragonstore!).map((row, index) => ({
  ...row,
  type: index < 3 ? DragonStoreTab.GEM : DragonStoreTab.ISTONE,
  sorts: index,
}));
/**
 * The dragon's own table repeats ids of `shop_dragonstore`, so `trade` finds its wares here too.
 */
const allWares = Object.assign({}, ...Object.values(exchangeTables)) as Record<number, Row | undefined>;

/**
 * The place of a row is the id under which a visitor is asked for and remembered, so moving rows
 * changes whom a request means.
 */
const visitors: [npc: number, store: number, floor: number, require: number][] = [
  [101, ShopType.LBG, 1, 300],
  [102, ShopType.LBG, 1, 100],
  [103, ShopType.LBG, 1, 200],
  [104, ShopType.LBG, 2, 1000],
  [102, ShopType.SWS, 1, 200],
  [104, ShopType.LBG, 1, 400],
];

const people = npcs.tables!.npc_base!;

/** The row that says what is sold in a place, and for how much. */
const contentOf = ({ g, d }: GoodsEntry): Row | undefined => (d < 0 ? allGoods[g] : drops[d]);

/**
 * A good with a discount is cheaper only while the player has a record of this event.
 */
const isSale = (player: Player) => eventRecords(player).some(({ id }) => id === ActivityIds.JUESHIGFACT);

const listOf = (counts: Record<number, number>) =>
  Object.entries(counts).map(([id, n]) => ({ id: Number(id), n }));

/** Sells rows of the exchange shops, and tells under this key how often the row was had. */
export function trade(
  gid: unknown,
  num: unknown,
  counts: Record<number, number>,
  bag: ReturnType<typeof bagOf>,
  key?: 'dragons' | 'bought',
): Reply {
  // Without a number, one is bought.
  const [id, times] = [Number(gid), Number(num ?? 1)];
  const row = allWares[id];
  if (!row || !(times > 0)) return { state: NO_SUCH };
  const had = counts[id] ?? 0;
  // With a limit of 3 and 2 had, asking for 2 is refused as a whole, not cut down to 1.
  if (row.num && had + times > Number(row.num)) return USED_UP;
  const cost = toPair(String(row.dedicate ?? row.material));
  if (!bag.pay([{ k: cost.k, v: cost.v * times }])) return SHORT;
  // `counts` belongs to the caller's state and is changed in place. This has to wait until `pay`
  // has succeeded.
  counts[id] = had + times;
  const { k, v } = toPair(String(row.reward));
  const ob = [{ k, v: v * times }];
  // The list holds just the traded row with its new total. Without a key, spreading `undefined`
  // adds nothing to the body.
  return { body: { ob, ...(key && { [key]: listOf({ [id]: had + times }) }) }, pushes: bag.give(ob).news() };
}

/** Begins the counts of `trade` anew where a row can be had so often each day. */
export function renew(counts: Record<number, number>): Record<number, number> {
  // Rows of other kinds keep their counts, and ids that aren't among the wares are passed over.
  for (const id of Object.keys(counts).map(Number))
    if (allWares[id]?.type === CollectType.Day) counts[id] = 0;
  // The same object, returned so that `listOf` can take it at once.
  return counts;
}

/** Three kinds of crickets, each beating the next. */
function fight(avaQq: number, npcQq: number): Pick<QuQuVo, 'win' | 'ob'> {
  // The strongest comes first. This is a ladder, not a circle: blue doesn't beat red.
  const order: number[] = [QuQuType.RED, QuQuType.YELLOW, QuQuType.BLUE];
  // 1 is a win, 0 a draw, -1 a loss. Red against blue gives 2 - 0, so 1; yellow against red gives
  // 0 - 1, so -1.
  const win = Math.sign(order.indexOf(npcQq) - order.indexOf(avaQq));
  // Adding 1 makes the result an index: 50 for a loss, 200 for a draw, 800 for a win.
  const ob: ItemPair[] = [{ k: ItemIds.prestige, v: [50, 200, 800][win + 1]! }];
  return { win, ob };
}

const anyCricket = () => [QuQuType.RED, QuQuType.YELLOW, QuQuType.BLUE][chance(3)]!;

/** Lets the player watch six crickets, of which he will choose one: the strongest is among them, and beats the other's. */
function watch(state: State): void {
  const qqs = Array.from({ length: 6 }, anyCricket);
  // Replaces one of the six drawn, as chance alone might bring no red. There may be more than one.
  qqs[chance(qqs.length)] = QuQuType.RED;
  // The other's is never red, so a red one is sure to win.
  state.crickets = { qvo: { qqs, npcQq: [QuQuType.YELLOW, QuQuType.BLUE][chance(2)]! } };
  state.watchedUntil = Date.now() + WATCH * 1000;
}

/** The books whose method the player knows. */
function learnedBooks({ stateOf, tables }: Player): number[] {
  // `learned` is keyed by method, and a book names its method in `param`; the result is ids of
  // books.
  const { learned } = stateOf<{ learned: Record<number, number> }>('gong');
  return Object.entries(tables.item_base ?? {})
    .filter(([, { effecttype, param }]) => effecttype === EffectType.GONG && learned[Number(param)])
    .map(([id]) => Number(id));
}

/** The floor store, its visitors and crickets, and the exchange shops of the hub. */
export default defineSandbox<State>({
  // Every good has an entry from the start, which `STORE_BUY_REQ` needs. `dn` exists only where
  // the row has a daily limit, and `newDay` tells the two kinds apart by it.
  state: () => ({
    goods: Object.fromEntries(
      Object.keys(allGoods).map((g) => [
        g,
        {
          g: Number(g),
          d: isDropped(Number(g)) ? 1 : -1,
          n: 0,
          ...(allGoods[Number(g)]?.storage2 ? { dn: 0 } : {}),
        },
      ]),
    ),
    visitors: {},
    dragons: {},
    bought: {},
    red: 0,
    plays: 0,
    crickets: {},
    watchedUntil: 0,
  }),
  newDay: (state) => {
    // Picks what needs renewing, and only that is pushed: goods that were bought, and those that
    // change daily even if nobody bought them.
    const goods = Object.values(state.goods).filter(({ n, g }) => n || isDropped(g));
    for (const entry of goods) {
      // What has a limit for each day keeps count of all that were ever had.
      if (entry.dn === undefined) entry.n = 0;
      else entry.dn = 0;
      // Goes round the rows of `drops`: from 1 to (1 % 2) + 1 = 2, and from 2 back to 1.
      if (isDropped(entry.g)) entry.d = (entry.d % Object.keys(drops).length) + 1;
    }
    return {
      STORE_PUSH: { goods, dragons: listOf(renew(state.dragons)), ...changed(state, { plays: 0, red: 1 }) },
      SHOP_PUSH: { bought: listOf(renew(state.bought)) },
    };
  },
  replies: {
    STORE_LOAD_REQ: (_request, state, player) => {
      const { goods, visitors: met, dragons, red, plays, crickets, watchedUntil } = state;
      // What depends on the clock is worked out at each load, not stored: `qt` turns 1 when the
      // time to watch is over, and `watch` is the seconds left, never below 0.
      const body: StoreBody = {
        goods: Object.values(goods),
        learned: learnedBooks(player),
        visitors: Object.values(met),
        dragons: listOf(dragons),
        red,
        isShow: 1,
        plays,
        crickets: crickets.qvo
          ? { ...crickets, qvo: { ...crickets.qvo, qt: Number(watchedUntil <= Date.now()) } }
          : crickets,
        watch: Math.max(0, (watchedUntil - Date.now()) / 1000),
      };
      return { body };
    },
    STORE_OPTRED_REQ: (_request, state) => {
      state.red = 0;
      return { body: {} };
    },
    STORE_BUY_REQ: ({ type, gid, num }, state, player) => {
      const [row, entry, count] = [allGoods[Number(gid)], state.goods[Number(gid)], Number(num)];
      if (!row || !entry || !(count > 0)) return { state: NO_SUCH };
      // For a good that changes daily, item, price and storage come from `drops`, while the main
      // tab still comes from `row`.
      const { item, price, discount, storage, number = 1 } = contentOf(entry) ?? {};
      const today = (entry.dn ?? 0) + count;
      // Two limits apply, in all and for the day. With a storage of 10 the daily one is 5: after 4
      // today, 2 more are refused although the storage would allow them.
      const isOver = entry.n + count > Number(storage) || today > Number(row.storage2 ?? storage);
      if (isOver) return USED_UP;
      // `type` counts the stores from 1, and the second main tab begins four places on: type 2
      // there is index 5.
      const currency = currencies[Number(type) - 1 + (row.maintype === ShopBigType.XS ? 4 : 0)]!;
      const bag = bagOf(player);
      // `discount` is a factor, and 0 means there is none. Each piece is rounded down before
      // multiplying: three at 25 with 0.5 cost 12 each, so 36.
      const now = discount && isSale(player) ? Math.floor(Number(price) * Number(discount)) : Number(price);
      if (!bag.pay([{ k: currency, v: now * count }])) return SHORT;
      entry.n += count;
      if (row.storage2) entry.dn = today;
      // `number` is how many come in one purchase: 3 of the second drop bring 6.
      const ob = [{ k: Number(item), v: Number(number) * count }];
      return { body: { goods: [entry], ob }, pushes: bag.give(ob).news() };
    },
    STORE_NPC_REQ: ({ npc, roh }, state, player) => {
      const id = Number(npc);
      // A copy, so that a lost robbery leaves no trace in the state.
      const met = { ...state.visitors[id], id };
      const isRobbed = Number(roh) === ShopNpc.ROB;
      // Robbing and helping are remembered apart, so each can be done once with the same visitor.
      // An id outside the list gets the same answer.
      if (!visitors[id - 1] || (isRobbed ? met.r : met.h)) return USED_UP;
      const visitor = visitors[id - 1]![0];
      const name = people[visitor]?.name;
      const won = canBeat(player, visitor);
      // Helping involves no fight, so it has no report and can't fail.
      const report = isRobbed ? fightReport(player, { foe: { npc: visitor }, won }) : undefined;
      // Who loses may try again.
      if (report && !won) return { body: { report }, pushes: logged(player, LogType.STORE, 1004, name) };
      state.visitors[id] = { ...met, ...(isRobbed ? { r: 1 } : { h: 1 }) };
      const ob = [isRobbed ? { k: ItemIds.stone, v: 880 } : { k: ItemIds.prestige, v: 260 }];
      // 1002 and 1003 are the texts in `chat_store`, with the name and the amount as their `{0}`
      // and `{1}`.
      const event = logged(player, LogType.STORE, isRobbed ? 1002 : 1003, name, ob[0]!.v);
      const pushes = { ...bagOf(player).give(ob).news(), ...event };
      return { body: { visitors: [state.visitors[id]], ob, report }, pushes };
    },
    STORE_PALYQQ_REQ: ({ t }, state, player) => {
      if (state.plays >= PLAYS) return USED_UP;
      const bag = bagOf(player);
      // The prices must agree with `cost1` and `cost2` in `store_init`, which the client is given.
      if (!bag.pay([{ k: ItemIds.stone, v: t === PlayMode.OBSERVE ? 500 : 300 }])) return SHORT;
      // Counts when the game is paid for, so a watched game uses up its turn before the choice is
      // made.
      state.plays++;
      if (t === PlayMode.OBSERVE) {
        watch(state);
        const body = { plays: state.plays, crickets: state.crickets, watch: WATCH };
        return { body, pushes: bag.news() };
      }
      // Without watching both crickets are drawn alike, so the player's may lose, and nothing is
      // kept in the state.
      const [npcQq, avaQq] = [anyCricket(), anyCricket()];
      const end = fight(avaQq, npcQq);
      const crickets = { npcQq, avaQq, ...end };
      return { body: { plays: state.plays, crickets }, pushes: bag.give(end.ob!).news() };
    },
    STORE_SELECTQQ_REQ: ({ i }, state, player) => {
      const { qvo } = state.crickets;
      // `i` counts from 0. Without a game in progress, or with an index outside the six, this is
      // undefined and refused.
      const avaQq = qvo?.qqs[Number(i)];
      if (!qvo || avaQq === undefined) return { state: NO_SUCH };
      const end = fight(avaQq, qvo.npcQq);
      // Ends the game, so a second choice finds no `qvo` and one payment brings one prize.
      state.crickets = {};
      const crickets = { npcQq: qvo.npcQq, avaQq, ...end };
      return { body: { plays: state.plays, crickets }, pushes: bagOf(player).give(end.ob!).news() };
    },
    STORE_DRAGON_REQ: ({ gid, num }, { dragons }, player) =>
      trade(gid, num, dragons, bagOf(player), 'dragons'),
    SHOP_LOAD_REQ: (_request, { bought }) => ({ body: { bought: listOf(bought) } }),
    SHOP_REFRESH_REQ: (_request, { bought }) => ({ body: { bought: listOf(bought) } }),
    SHOP_BUY_REQ: ({ gid, num }, { bought }, player) => trade(gid, num, bought, bagOf(player), 'bought'),
  },
  // Learning or forgetting a method changes which books count as known, so the list is pushed anew
  // after either request.
  sees: (request, _body, _state, player) =>
    request === 'METHOD_UNLOCK_REQ' || request === 'METHOD_FORGET_REQ'
      ? { STORE_PUSH: { learned: learnedBooks(player) } }
      : undefined,
  tables: {
    ...storeTables,
    store_drop: drops,
    ...exchangeTables,
    store_dragonstore: byId(dragonWares),
    store_init: initTable({
      ...Object.fromEntries(currencies.map((item, index) => [`currency${index + 1}`, item])),
      ...Object.fromEntries(
        currencies.map((_, index) => {
          // Undoes the order of `currencies`: index 5 is store 2 of the second main tab.
          const shelves = shelvesOf((index % 4) + 1, index < 4 ? ShopBigType.FS : ShopBigType.XS);
          // One entry for each floor that the store has: two shelves give `1:1;2:20`.
          return [`unlock${index + 1}`, floors.slice(0, shelves.length).join(';')];
        }),
      ),
      recharge: '1:0;2:30;3:100;4:500',
      npc: `${ShopType.LBG};${ShopType.SWS}`,
      num: PLAYS,
      time: WATCH,
      cost1: `${ItemIds.stone}:500`,
      cost2: `${ItemIds.stone}:300`,
    }),
    chat_store: {
      1002: { content: '打劫了<font color="0x833f03">{0}</font>，夺得灵石 {1}' },
      1003: { content: '帮了<font color="0x4c773a">{0}</font>一把，得声望 {1}' },
      1004: { content: '打劫<font color="0xbf4949">{0}</font>不成，空手而归' },
    },
    store_npc: Object.fromEntries(
      visitors.map(([npc, store, floor, require], index) => [
        index + 1,
        { id: index + 1, npc, store, floor, require },
      ]),
    ),
    shop_base: Object.fromEntries(
      Object.values(exchanges).map(([shopid, type, , unlock = 1], index) => [
        index + 1,
        { shopid, type, sort: index, unlock },
      ]),
    ),
  },
  texts: {
    127: '此法已经学会，无需再买',
    3430: '各选一只蛐蛐，强者胜。赤须胜过绿翅，绿翅胜过蓝尾。<br/>观察时，越强的蛐蛐动静越大。',
    3431: '观察挑选',
    3432: '听天由命',
    3433: '{0}',
    3434: '今日还可斗 <font color="0x8fd0b6">{0}</font> 场',
    3435: '还可观察 {0} 秒',
    3436: '胜得声望 800，平得 200，负亦得 50',
    3437: '观察已毕',
    3438: '大获全胜',
    3439: '惜败一场',
    3440: '不分上下',
    3441: '你的蛐蛐：赤须将军',
    3442: '你的蛐蛐：绿翅校尉',
    3443: '你的蛐蛐：蓝尾小兵',
    3444: '振翅一鸣，对手已落荒而逃。',
    3445: '几个回合下来，终究逊了半筹。',
    3446: '斗得难解难分，只好握手言和。',
    3447: '获得{1} <font color="0x4c773a">{0}</font>',
    3448: '收下{0}',
    3449: '选一种玩法',
    3450: '择一罐应战，胜负在此一举',
    3451: '今日的场次已经用完',
    3452: '你的蛐蛐：七彩虫王',
    3453: '胜固欣然，败亦可喜',
    6106: '灵宝阁',
    6107: '藏书阁',
    6108: '百味斋',
    6109: '仙缘坊',
    6110: '充值',
    6111: '{0}·{1}层',
    6114: '货物每日更新，先到先得',
    6116: '告辞',
    6117: '打劫',
    6118: '相助',
    6119: '已经售罄',
    6121: '{0}可入下一层',
    6124: '已经打劫过他了',
    6125: '已经帮过他了',
    6144: '{0}元',
    6173: '天宝阁',
    6174: '天书阁',
    6175: '天味斋',
    6176: '天缘坊',
    9089: '奖励一览',
    10177: '凡界',
    10178: '仙界',
    10359: '{0}折',
    10705: '玩法',
    10707: '{0}',
    // The mine war fills the daily ones with how many are left, shops with how many were exchanged.
    10708: '今日限兑 {0}/{1}',
    10709: '本周限兑 {0}/{1}',
    10710: '总共限兑 {0}/{1}',
    10711: '今日 {0}/{1} 已兑完',
    10712: '本周 {0}/{1} 已兑完',
    10713: '总共 {0}/{1} 已兑完',
    10714: '不限次数',
    10821: '商铺',
    10822: '活动',
    10823: '福利',
    10824: '飞升后可兑',
    10887: '兑换',
    13357: '{0}元',
    13358: '蓝钻{0}元',
    13394: '开通蓝钻',
    13395: '蓝钻折扣',
  },
  titles: {
    sc_fonts_sc_png: '坊市',
    sc_fonts_dh_png: '兑换',
    cqq_fonts_dqq_png: '斗蛐蛐',
    sc_img_sc_png: '首充',
    cqq_img_dsbq_png: '对手',
  },
  pictures: {
    cqq_img_bg_jpg: { kind: 'backdrop', place: 'garden' },
    sc_img_bg_jpg: { kind: 'backdrop', place: 'market' },
    ...entries({
      sc_btn_fk_png: ['访客', 'three-friends mint'],
      sc_btn_qq_png: ['斗蛐蛐', 'cricket green'],
    }),

    sc_img_street_png: { kind: 'banner', place: 'day', size: [672, 132] },
    sc_img_stall_png: { kind: 'beast', icon: 'shop', tone: 'rose' },
    sc_img_keeper_png: { kind: 'beast', icon: 'cowled', tone: 'amber' },
    sc_bg_scdt_png: { kind: 'backdrop', place: 'market' },
    sc_bg_scdt2_png: { kind: 'backdrop', place: 'market', tone: 'jade' },
    sc_img_spk_png: { kind: 'row', size: [204, 250] },
    sc_img_spk12_png: { kind: 'row', size: [204, 250] },
    sc_arrow_left_png: { kind: 'knob', size: [56, 56] },
    sc_arrow_right_png: { kind: 'knob', size: [56, 56] },
    sc_img_sc_png: { kind: 'tag', size: [48, 24] },
    sc_img_banner_png: {
      kind: 'entrance',
      icon: 'gold-stack',
      tone: 'red',
      text: '仙石入囊，道途坦荡',
      size: [672, 132],
    },
    lztq_img_czbanner_png: {
      kind: 'entrance',
      icon: 'cut-diamond',
      tone: 'blue',
      text: '蓝钻贵族，处处优惠',
      size: [672, 132],
    },
    cqq_img_red_png: { kind: 'cricket', tone: 'red' },
    cqq_img_green_png: { kind: 'cricket' },
    cqq_img_blue_png: { kind: 'cricket', tone: 'blue' },
    cqq_img_qq_png: { kind: 'cricket', tone: 'gold' },
    cqq_img_gz_png: { kind: 'pot' },
    cqq_img_fkgz_png: { kind: 'pot' },
    cqq_mc_gqks_001_png: { kind: 'shine', size: [128, 128] },
    cqq_mc_gqks_002_png: { kind: 'ripple', size: [128, 128] },
  },
  visits: [
    {
      open: ['PlayQQResultView'],
      given: (state) => {
        // Yellow against red loses, so the view is opened with a defeat and its 50 prestige.
        const [npcQq, avaQq] = [QuQuType.RED, QuQuType.YELLOW];
        state.crickets = { npcQq, avaQq, ...fight(avaQq, npcQq) };
      },
    },
    ['Shop', ShopType.LBG],
    ['Shop', ShopType.XYF, 2],
    ['Shop', ShopType.CZ],
    ['ShopFight', { type: ShopType.LBG, floor: 1, name: '灵宝阁' }],
    ['QuQuView'],
    { open: ['QuQuView'], given: watch },
    ['DragonStore', { shopId: NewShopType.WJBZ }],
    [
      'ShopBuy',
      {
        itemId: 1004,
        price: 900,
        iconId: ItemIds.stone,
        stockType: 1,
        storage: 10,
        n: 2,
        numm: 1,
        type: 1,
        g: 10200,
      },
    ],
  ],
});
