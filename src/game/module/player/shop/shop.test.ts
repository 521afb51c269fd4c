/*
 * Tests the rules and views of the stores, exchanges, visitors and cricket fights without a
 * server. Small tables are loaded once into the configs, and each test feeds the models through
 * `updateData` or the avatar's counterpart, as replies would. Before each test, views and models
 * are reset and four requests are replaced by stubs that note their arguments in `sent` and
 * refuse. What a view asks for is thus read from `sent`, what it tells the player from `toasts`,
 * and time passes only for the views when `clock` is advanced.
 */
import { type Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import { NpcConfig } from '@/common/config/NpcConfig';
import { holdings } from '@/common/item/holdings';
import { playerSources } from '@/common/playerSources';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { CollectType } from '@/framework/helpers/CollectType';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { AvatarController } from '@/game/module/player/avatar/AvatarController';
import { limitOf } from './exchangeLimits';
import { hasDiscount, inOrder, wayUp } from './floors';
import { NewShopConfig } from './NewShopConfig';
import { QuQuItem } from './QuQuItem';
import type { QuQuView } from './QuQuView';
import { PlayMode, QuQuType, ShopNpc } from './ShopConst';
import { ShopController } from './ShopController';
import type { ShopFightView } from './ShopFightView';
import { ShopVo } from './ShopVo';
import { StoreConfig } from './StoreConfig';
import { tenths } from './sale';

/**
 * Whatever `more` holds wins over the defaults, so a row names only what its test depends on.
 */
const goods = (item: number, floor: number, more = {}) => ({ item, floor, price: 10, storage: 5, ...more });
const ware = (reward: string, sequence: number, more = {}) => ({
  reward,
  dedicate: '1:5',
  num: 2,
  sequence,
  ...more,
});

/**
 * The rows are as small as the tests allow, and their numbers are tied to the expectations below.
 * `unlock4`, for one, opens floor 2 of the fourth store at level 30, and visitor 2 has its floor
 * as a string to show that both forms count.
 */
const tables: Record<string, Record<string, object>> = {
  item_base: { 1: { type: DataIdKind.ITEM }, 2: { type: DataIdKind.ITEM } },
  item_resource: { [ItemIds.evi]: { type: DataIdKind.RES }, [ItemIds.vir]: { type: DataIdKind.RES } },
  store_init: {
    unlock4: { value: '1:1;2:30' },
    cost1: { value: '1:5' },
    cost2: { value: '2:5' },
    num: { value: '3' },
    time: { value: '20' },
  },
  store_store1: { 10001: goods(7, 1, { type2: 2, storage2: 2 }), 10002: goods(7, 1) },
  store_store4: { 40001: goods(7, 2), 40002: goods(8, 1), 40003: goods(11, 2, { maintype: 1 }) },
  store_store2: { 20001: goods(11, 1, { maintype: 1 }) },
  store_drop: { 5: { item: 9, price: 3, storage: 1, number: 4 } },
  store_npc: {
    1: { npc: 50, store: 1, floor: 1, require: 100 },
    2: { npc: 50, store: 1, floor: '1', require: 200 },
    3: { npc: 50, store: 1, floor: 2, require: 0 },
  },
  store_dragonstore: { 1: { num: 2 }, 2: { num: 2 } },
  shop_dragonstore: { 1: ware('1:1', 2), 2: ware('1:1', 2), 3: ware('1:1', 1) },
  shop_worldtree: { 1: ware('1:1', 1, { label: 2 }) },
  shop_overlord: { 1: ware('1:10', 1) },
  npc_base: { 50: { name: '访客', desc: '', model: 1 } },
};

/**
 * The stubs and the toast service push into these same arrays, so they are emptied in place and
 * never replaced.
 */
const sent: unknown[][] = [];
const toasts: string[] = [];
const stage = commonStage(133, 3434, 3435, 3437, 6075, 6124);
App.ControllerManager.register(ControllerConst.Avatar, new AvatarController());
App.ControllerManager.register(ControllerConst.Shop, new ShopController());
for (const rows of Object.values(tables)) {
  // Gives each row its key as a numeric `id`. This has to come before the configs read the tables.
  for (const [id, row] of Object.entries(rows)) Object.assign(row, { id: Number(id) });
}
for (const config of [ItemConfig, StoreConfig, NewShopConfig, NpcConfig]) config.initConfig(tables);

/**
 * Looked up at each call, because the models are reset before each test.
 */
const shop = () => App.ControllerManager.getControllerModel(ControllerConst.Shop);
const role = () => App.ControllerManager.getControllerModel(ControllerConst.Avatar);
/**
 * Emits the event on the target itself, so neither its position nor anything lying over it plays a
 * part.
 */
const tap = (target: Container) =>
  target.emit('pointertap', new FederatedPointerEvent(new EventBoundary(stage)));
const slots = (view: QuQuView) => [0, 1, 2, 3, 4, 5].map((index) => view.part<QuQuItem>(`slot${index}`)!);

beforeEach(() => {
  App.ViewManager.closeAll();
  App.ControllerManager.resetModel();
  App.readyNotify = true;
  sent.length = toasts.length = 0;
  services.toast = (text) => void toasts.push(String(text));
  const controller = App.ControllerManager.getController(ControllerConst.Shop)!;
  // Stands for an answer that did arrive and said no, as opposed to a lost one. It is already
  // resolved, yet whoever awaits it goes on only after the current code has run, which lets tests
  // look at the state in between.
  const refused = Promise.resolve({ ok: false, lost: false, state: 300, body: {} });
  for (const request of [
    'STORE_NPC_REQ',
    'STORE_PALYQQ_REQ',
    'STORE_SELECTQQ_REQ',
    'SHOP_BUY_REQ',
  ] as const) {
    // Registered again for each test, in place of the controller's own handlers.
    controller.registerFunc(ProtoType[request], (...args: unknown[]) => {
      sent.push([request, ...args]);
      return refused;
    });
  }
});

// The cases lie on the edges of the ranges. 50,000 gives 5, the first number of the second main
// tab, which folds back to store 1; 89,999 gives 8 and so store 4; 9,999 and 90,000 fall outside 1
// to 8.
test.each([
  [9999, undefined],
  [10_000, 1],
  [19_999, 1],
  [20_000, 2],
  [50_000, 1],
  [89_999, 4],
  [90_000, undefined],
])('goods %i belong to store %s', (id, kind) => {
  expect(StoreConfig.getShopKindBuyId(id)).toBe(kind);
});

test('goods have what their own row says, or the drop that fills their place; either limit ends them', () => {
  // Both limits apply to this row: 5 - 1 leaves four, 2 - 1 leaves one, and the smaller counts.
  const own = new ShopVo({ g: 10_001, d: -1, n: 1, dn: 1 });
  expect([own.itemId, own.price, own.numm, own.floor, own.isCanBuy()]).toEqual([7, 10, 0, 1, true]);
  // Item, price, stock and number now come from drop 5, while the floor still comes from the
  // goods' own row.
  own.update({ g: 10_001, d: 5, n: 0, dn: 0 });
  expect([own.itemId, own.price, own.numm, own.floor, own.isCanBuy()]).toEqual([9, 3, 4, 1, true]);
  // The second limit is used up, 2 - 2, although four are left of the first.
  expect(new ShopVo({ g: 10_001, n: 1, dn: 2 }).isCanBuy()).toBe(false);
  // Without `type2` the second limit is ignored, so `dn` may be 9 and one is still left of five.
  expect(new ShopVo({ g: 10_002, n: 4, dn: 9 }).isCanBuy()).toBe(true);
});

test('an item is offered by the first goods that sell it, from the last store once the level opens the floor', () => {
  // Given in falling order on purpose: the lowest id must be found first all the same.
  const all = [40_001, 10_002, 10_001].map((g) => ({ g, d: -1, n: 0 }));
  shop().updateData({ goods: all });
  expect(StoreConfig.getShopVoByItemId(7)?.g).toBe(10_001);
  role().initAvatarData({ l: 29 });
  // Item 7 lies on floor 2, which needs level 30; item 9 is in no row of the last store.
  expect([StoreConfig.isCanBuy(7), StoreConfig.isCanBuy(9)]).toEqual([undefined, undefined]);
  role().updateAvatarData({ l: 30 });
  expect((holdings.goods(7) as ShopVo).g).toBe(40_001);
  // The drop puts item 9 in the place, so the table row still names item 7 but the goods no longer
  // sell it.
  shop().updateData({ goods: [{ g: 40_001, d: 5 }] });
  expect(holdings.goods(7)).toBeUndefined();
});

test('pushed goods change in place, a load brings all anew', () => {
  shop().updateData({
    goods: [
      { g: 10_001, d: -1, n: 0 },
      { g: 10_002, d: -1, n: 0 },
    ],
  });
  const shown = shop().shopDic[10_001];
  // A push touches just the goods it names, and in the same object, so `shown`, fetched earlier,
  // sees the new count.
  shop().updateData({ goods: [{ g: 10_001, n: 3 }] });
  expect([shown?.n, Object.keys(shop().shopDic)]).toEqual([3, ['10001', '10002']]);
  // With `replace`, goods that the load doesn't name are gone.
  shop().updateData({ goods: [{ g: 10_002, d: -1, n: 0 }] }, { replace: true });
  expect(Object.keys(shop().shopDic)).toEqual(['10002']);
});

const levels = { 1: 1, 2: 10, 3: 50 };
const stock = { 1: [{ discount: 0.8 }], 2: [{ discount: 0 }], 3: [{ discount: 0 }] };
// Going up needs goods on the floor above and either its level or the toll. In the second case 49
// misses level 50 and 99 misses the toll of 100, each by one.
test.each([
  ['the level is reached', { floor: 1, role: { l: 10 } }, { isOpen: true }],
  ['the level is missing', { floor: 2, role: { l: 49, r: 99 }, toll: 100 }, { isOpen: false, lacks: 50 }],
  ['enough was paid', { floor: 2, role: { l: 1, r: 100 }, toll: 100 }, { isOpen: true }],
  ['it is the last floor', { floor: 3, role: { l: 99 } }, { isOpen: false }],
  ['nothing is sold above', { floor: 1, role: { l: 99 }, stock: { 1: stock[1] } }, { isOpen: false }],
])('the way up a store when %s', (_case, stairs, way) => {
  // `stairs` is spread last, so a case can put its own stock in place of the shared one.
  expect(wayUp({ levels, stock, ...stairs })).toEqual(way);
});

test('discounts are marked on the side where they are, and shown in tenths', () => {
  // Only floor 1 has a discount, so the range from 2 to 4 finds none; that there is no floor 4
  // does no harm.
  expect([hasDiscount(stock, 1, 2), hasDiscount(stock, 2, 4)]).toEqual([true, false]);
  // 0.29 is there for its rounding: 0.29 * 100 gives slightly less than 29 in floating point, and
  // rounding that down would show 2.8.
  expect([0.85, 0.7, 0.29].map(tenths)).toEqual([8.5, 7, 2.9]);
});

test('goods with a place of their own come first', () => {
  const listed = [
    { gType: 2, sort: 1, itemId: 9 },
    { gType: 1, sort: 2, itemId: 8 },
    { gType: 2, sort: 9, itemId: 3 },
    { gType: 1, sort: 1, itemId: 7 },
  ];
  // Goods of group 1 go by `sort`, giving 7 and 8. The rest go by item id, so 3 precedes 9
  // although its `sort` is higher.
  expect(inOrder(listed).map(({ itemId }) => itemId)).toEqual([7, 8, 3, 9]);
});

// The text changes when nothing is left. A `num` of 0 means no limit, so 100 can be had however
// many were exchanged before.
test.each([
  [
    { type: CollectType.Day, num: 5, hasExchange: 4 },
    { left: 1, textId: 10_708 },
  ],
  [
    { type: CollectType.Day, num: 5, hasExchange: 5 },
    { left: 0, textId: 10_711 },
  ],
  [
    { type: CollectType.Forever, num: '3', hasExchange: 1 },
    { left: 2, textId: 10_710 },
  ],
  [
    { type: CollectType.Never, num: 0, hasExchange: 50 },
    { left: 100, textId: 10_714 },
  ],
])('the limit of an exchange: %o', (entry, limit) => {
  expect(limitOf(entry)).toEqual(limit);
});

test('exchange rows stand by their place, used-up ones of the dragon store behind their equals', () => {
  shop().updateData({ dragons: [{ id: 1, n: 2 }] });
  const rows = NewShopConfig.getShopListByShopId(NewShopType.DRAGONSTOR);
  // Row 3 leads with sequence 1. Rows 1 and 2 share sequence 2, and row 1, having used both its
  // exchanges, goes last.
  expect(rows.map(({ id, hasExchange }) => [id, hasExchange])).toEqual([
    [3, 0],
    [2, 0],
    [1, 2],
  ]);
});

test('a row for who has ascended is locked until then; an unknown shop is empty', () => {
  // Builds the list anew at each call, so that it reflects whether the player has ascended by
  // then.
  const isLocked = () => NewShopConfig.getShopListByShopId(NewShopType.WORLDTREE)[0]?.isLock;
  expect(isLocked()).toBe(true);
  // Stays in force for the tests after this one, as `beforeEach` doesn't put it back.
  playerSources.hasAscended = () => true;
  expect(isLocked()).toBe(false);
  expect(NewShopConfig.getShopListByShopId(99)).toEqual([]);
});

test('an exchange is only asked for when the bag has room for all that it brings', () => {
  const [row] = NewShopConfig.getShopListByShopId(NewShopType.WJBZ);
  const room = vi.spyOn(holdings.bag, 'hasSpace').mockReturnValue(false);
  expect(row!.exchangeFunc(3)).toBeUndefined();
  // The room is asked for the whole order: 10 of item 1, three times.
  expect(room.mock.lastCall?.[0]).toEqual([{ k: 1, v: 30 }]);
  room.mockReturnValue(true);
  void row!.exchangeFunc(3);
  expect(sent).toEqual([['SHOP_BUY_REQ', 1, 3]]);
});

test('the player robs and helps whom he has tapped, each once, if he has it in him', () => {
  // Evil is enough for both visitors, who require 100 and 200; virtue is one short of the second.
  role().initAvatarData({ l: 1, evi: 200, vir: 199 } as object);
  const view = App.ViewManager.open(ViewConst.ShopFight, { type: 1, floor: 1, name: '' }) as ShopFightView;
  // The third visitor belongs to floor 2 and is left out.
  expect(view.visitorsGp.children).toHaveLength(2);
  const later = () => clock.advance(1000);
  const act = (button: Container) => {
    later();
    tap(button);
  };

  // Nobody has been tapped yet, so this goes to the first visitor, who is chosen from the start.
  act(view.robBtn);
  tap(view.visitorsGp.children[1]!);
  act(view.robBtn);
  act(view.helpBtn);
  expect(sent).toEqual([
    ['STORE_NPC_REQ', 1, ShopNpc.ROB],
    ['STORE_NPC_REQ', 2, ShopNpc.ROB],
  ]);
  expect(toasts).toHaveLength(1);

  // The stubs refuse, so the robbery has to be entered in the data by hand. Robbing visitor 2
  // again then brings only a toast, while helping him goes through with virtue at 200.
  shop().updateData({ visitors: [{ id: 2, r: 1 }] });
  role().updateAvatarData({ vir: 200 } as object);
  act(view.robBtn);
  act(view.helpBtn);
  expect(sent.at(-1)).toEqual(['STORE_NPC_REQ', 2, ShopNpc.HELP]);
  expect([sent.length, toasts.at(-1)?.startsWith('6124')]).toEqual([3, true]);
});

/**
 * All six are of one kind, so the number of hints can't depend on which crickets are picked.
 */
const watched = { qvo: { qqs: Array(6).fill(QuQuType.RED) as number[], npcQq: QuQuType.BLUE } };

test.each([
  [0, 0],
  [1, 2],
  [2, 2],
  [3, 4],
])('with %i seconds left to watch, %i crickets give themselves away', (watch, hinted) => {
  const hints = vi.spyOn(QuQuItem.prototype, 'playAnimation');
  hints.mockClear();
  shop().updateData({ crickets: watched, watch });
  const view = App.ViewManager.open(ViewConst.QuQuView) as QuQuView;
  expect(view.watchLb.text).toContain(`3435:${watch}`);
  // Small steps let timers that start one another run in turn; four seconds outlast the longest
  // watch of three.
  for (let time = 0; time < 4000; time += 100) clock.advance(100);
  // As many different crickets as calls means that none gives itself away twice.
  expect([hints.mock.calls.length, new Set(hints.mock.contexts).size]).toEqual([hinted, hinted]);
  expect(view.watchLb.text).toContain('3437');
});

test('a refused pick takes nothing: the player goes on watching for the time that is left', async () => {
  shop().updateData({ crickets: watched, watch: 20 });
  const view = App.ViewManager.open(ViewConst.QuQuView) as QuQuView;
  clock.advance(5000);
  tap(slots(view)[3]!);
  // The first pick is still waiting for its answer, so this second one must send nothing.
  tap(slots(view)[4]!);
  expect([sent, view.watchLb.text]).toEqual([[['STORE_SELECTQQ_REQ', 3]], '']);
  // The refusal arrives later, hence the wait. The countdown resumes at 15, the 20 seconds less
  // the five already watched, and doesn't start over.
  await vi.waitFor(() => expect(view.watchLb.text.startsWith('3435:15')).toBe(true));
});

test('a fight is paid for once, and only by who can', async () => {
  const view = App.ViewManager.open(ViewConst.QuQuView) as QuQuView;
  // Turned down with a toast alone: `sent` below holds just the observed play.
  tap(view.quickBtn);
  expect(toasts[0]).toContain('6075');
  clock.advance(1000);
  tap(view.observeBtn);
  clock.advance(1000);
  // The button is off while the request is under way, which keeps a second tap from paying twice.
  expect([sent, view.observeBtn.enabled]).toEqual([[['STORE_PALYQQ_REQ', PlayMode.OBSERVE]], false]);
  await vi.waitFor(() => expect(view.observeBtn.enabled).toBe(true));
  // Three plays are all that the `num` of the table allows, so the next tap brings a second toast
  // and no request.
  shop().plays = 3;
  tap(view.observeBtn);
  expect([sent.length, toasts.length]).toEqual([1, 2]);
  // A new day gives the plays back while the player looks.
  shop().updateData({ plays: 1 });
  // The view learns of the change through this notice, so the data has to be updated first.
  shop().notify(ProtoType.STORE_PUSH);
  expect(view.playsLb.text).toContain(`3434:${shop().getQuQuLeftNum()}`);
});
