/*
 * Drives purchases from the tap on a product to the credited role, with a `Playground` as the
 * server and a replaced `platform.pay` as the channel. A test gets its player from `shopper`,
 * buys, and compares the orders that reached the channel, the toasts and the role. A purchase
 * needs the game to go on, so `answerOf` runs the client until the answer is there. The playground
 * is shared, so each purchase test names an account of its own. The tests at the end call
 * `buildOrder` directly and need no client.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import avatar from '@sandbox/modules/player/avatar';
import recharge from '@sandbox/modules/player/recharge';
import type { Product } from '@/common/products';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { noAccount } from '@/framework/loginState';
import { SceneConsts } from '@/framework/view/SceneManager';
import type { Order, OrderResult } from '@/platform/records';
import { buildOrder } from './buildOrder';

const SMALL_HEAP = 1;
const LARGE_HEAP = 2;
/**
 * The text behind the number that the controller toasts when an order fails; the toasts are
 * compared as text.
 */
const NO_ORDER = recharge.texts![9208];

// The first client reads the whole game.
const playground = new Playground();

beforeAll(() => playground.start({ avatar, recharge }));
afterAll(() => playground.close());
beforeEach(() => {
  // Failed orders are logged with `console.error`, and several tests make them fail on purpose.
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});

/** A player at home, on a channel that takes the money at once. */
async function shopper(account: string) {
  const client = await playground.client(account);
  client.pressStart();
  await client.until(() => client.App.readyNotify);

  const { buyProduct } = await import('@/common/products');
  const { LoadingMask } = await import('@/common/LoadingMask');
  const { LayerManager } = await import('@/framework/view/layers');
  const { services } = await import('@/framework/services');
  const { FunctionID } = await import('@/platform/FunctionID');
  const { platform } = await import('@/platform/platforms');
  const paid: Order[] = [];
  const toasts: string[] = [];
  // Takes the function off the disabled ones, else `order` would open no loading mask and
  // `isWaiting` could not see one.
  platform.spliceArr(FunctionID.LOADING_GIF);
  // The order is noted before the payment is awaited, so `paid` already counts it while its till
  // is still open.
  platform.pay = async ({ r }, order) => {
    paid.push(order);
    return (await fetch((r as OrderResult).callbackURL!)).ok;
  };
  services.toast = (text) => void toasts.push(String(text));
  return {
    client,
    paid,
    toasts,
    services,
    buy: buyProduct,
    isWaiting: () => LayerManager.UI_Tips.children.some((child) => child instanceof LoadingMask),
    role: () => client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo,
  };
}

/** Lets the game go on until a promise has an answer. */
async function answerOf<Value>(client: Client, promise: Promise<Value>): Promise<Value> {
  let isDone = false;
  // Only a fulfilled promise sets the flag, which suits `buy`: it answers false for a failed order
  // instead of rejecting.
  void promise.then(() => {
    isDone = true;
  });
  await client.until(() => isDone);
  return promise;
}

test('a tap brings what was bought, the first purchase doubly; a quick second tap is the same purchase', async () => {
  const { client, paid, buy, isWaiting, role } = await shopper('baihe');
  const before = role().xs!;
  // Both taps start before either is awaited, so the second meets the first under way and answers
  // false without an order.
  const both = answerOf(client, Promise.all([buy(LARGE_HEAP), buy(LARGE_HEAP)]));
  expect(await both).toEqual([true, false]);
  // The heap holds 300, and the first purchase counts twice: 2 × 300 = 600.
  await client.until(() => role().xs === before + 600);
  expect([paid.length, isWaiting(), role().fr?.includes(LARGE_HEAP)]).toEqual([1, false, true]);

  await client.pass(1000);
  await answerOf(client, buy(LARGE_HEAP));
  // The second purchase brings the plain 300, so 600 + 300 = 900 since the start.
  await client.until(() => role().xs === before + 900);
  expect(paid.map(({ productId, aid, money }) => [productId, aid, money])).toEqual(
    Array(2).fill([LARGE_HEAP, role().id, 30]),
  );
});

test('a series of taps is one purchase, also when the order exists before it ends', async () => {
  const { client, paid, buy } = await shopper('eager');
  // Not awaited yet: the taps below must fall between the order's arrival at the channel and the
  // end of the purchase.
  const bought = buy(SMALL_HEAP);
  await vi.waitFor(() => expect(paid.length).toBe(1));
  for (let tap = 0; tap < 5; tap++) {
    await client.pass(200);
    expect(await buy(SMALL_HEAP)).toBe(false);
  }
  expect([await bought, paid.length]).toEqual([true, 1]);
});

test('a product stays taken for ten seconds after its order, or until the channel tells or the purchase is there', async () => {
  const { client, toasts, buy, role } = await shopper('slow');
  const { channels } = await import('@/platform/channels');
  const { platform } = await import('@/platform/platforms');
  // Holds the function that ends each payment, in the order of opening, so its length tells how
  // many tills were opened.
  const tills: ((answer?: object) => void)[] = [];
  vi.stubGlobal('zorbSDK', { recharge: () => new Promise((close) => void tills.push(close)) });
  // The web channel's own `pay` is under test here; unbound, it would run with `platform` as its
  // `this`.
  const web = channels.h5!('h5');
  platform.pay = web.pay.bind(web);
  const buyAfter = async (milliseconds: number) => {
    client.skip(milliseconds);
    await client.pass(16);
    await answerOf(client, buy(SMALL_HEAP));
    return tills.length;
  };

  // The taps come about 0, 3 and 9 seconds after the order, all within the ten seconds, so one
  // till stays the only one.
  expect([await buyAfter(0), await buyAfter(3000), await buyAfter(6000)]).toEqual([1, 1, 1]);
  expect(toasts.at(-1)).toBe('上一笔订单正在支付，请稍后再试');
  expect(await buyAfter(1000)).toBe(2);
  // What the first till tells now says nothing of the second, nor does an answer without an end.
  tills[0]!({ statusCode: 1 });
  tills[1]!();
  // One second after the second order the product is still taken; nine more complete its ten
  // seconds, and the third till opens.
  expect([await buyAfter(1000), await buyAfter(9000)]).toEqual([2, 3]);
  // The newest till tells its end, so the product is free after one second instead of ten.
  tills[2]!({ statusCode: 1 });
  expect(await buyAfter(1000)).toBe(4);
  // The fourth till never tells anything; the change in the role is what frees the product.
  role().r = 6;
  expect(await buyAfter(1000)).toBe(5);
  // Another player on this device has a till of his own.
  role().id = 4711;
  expect(await buyAfter(1000)).toBe(6);
});

test('two products ordered at once are two orders, each paid by its own', async () => {
  const { client, paid, buy } = await shopper('two');
  await answerOf(client, Promise.all([buy(SMALL_HEAP), buy(LARGE_HEAP)]));
  // Either order may reach the channel first, hence the sorting; as text, "300" comes before "60".
  expect(paid.map(({ orderName }) => orderName).sort()).toEqual(['300仙石', '60仙石']);
});

test.each([
  ['refused', '/account/action/order/unknown'],
  ['answered with nothing', '/account/silent/action/order/create'],
  ['answered with a page', '/config.js'],
  ['not answered', '/account/down/action/order/create'],
])('an order that is %s takes no money, frees the screen and says so', async (_end, address) => {
  const { client, paid, toasts, services, buy, isWaiting } = await shopper('poor');
  // A path with a leading slash replaces the whole path of `accURL` and keeps its host, so the
  // request still goes to the playground.
  services.gameCfg.createOrderURI = new URL(address, String(services.gameCfg.accURL)).href;
  const bought = buy(SMALL_HEAP);
  expect(isWaiting()).toBe(true);
  expect(await answerOf(client, bought)).toBe(false);
  // `order` calls `pay` only after `#create` has accepted the reply, and its `finally` closes the
  // mask on failure too.
  expect([paid, isWaiting(), toasts]).toEqual([[], false, [NO_ORDER]]);
});

test('what was paid while the connection was lost is there when it comes back', async () => {
  const { client, buy, role } = await shopper('far');
  const before = role().xs!;
  await playground.trouble('drop?account=far');
  await answerOf(client, buy(SMALL_HEAP));
  // The small heap holds 60, doubled as a first purchase: 120.
  await client.until(() => role().xs === before + 120);
});

test.each<[place: string, leave: (client: Client) => void]>([
  ['to the choice of servers', ({ App }) => App.SceneManager.runScene(SceneConsts.SELECTSERVER)],
  [
    'to another server',
    ({ LoginUtil }) => {
      // `order` compares the server records by identity, so a new object counts as another server
      // whatever its id.
      LoginUtil.accountData.lastServer = { id: 2 };
    },
  ],
])('no till opens for a player who has gone %s while his order was made', async (_place, leave) => {
  const { client, paid, toasts, buy } = await shopper('restless');
  const bought = buy(SMALL_HEAP);
  leave(client);
  expect(await answerOf(client, bought)).toBe(false);
  expect([paid, toasts]).toEqual([[], [NO_ORDER]]);
});

test('an unknown product is not ordered', async () => {
  const { client, paid, toasts, buy } = await shopper('curious');
  expect(await answerOf(client, buy(999))).toBe(false);
  // No toast either: `order` returns `unsent` for a missing product before it reaches the `try`
  // that reports failures.
  expect([paid, toasts]).toEqual([[], []]);
});

const product: Product = {
  id: 7,
  name: '60仙石',
  price: 6,
  money: 6,
  recharge: 60,
  countID: 'com.game.150',
  gsi: 'g7',
};
/**
 * The id is text here and a number in the product: the order takes over the buyer's form. The
 * role's `xs` of 0 is there to show that a zero is kept.
 */
const purchase = {
  productId: '7',
  product,
  role: { id: 100, n: '云中客', l: 9, xs: 0 },
  account: { ...noAccount(), account: 'u1', channel: '5', lastServer: { id: 3, ne: '青云' } },
  page: { gameId: '1', deployId: '2', game_id: '30', platform: 'h5' },
  sdkuser: undefined,
};

test('an order names its parts in the order that the account server expects, and leaves out what isn’t known', () => {
  // Joining the entries makes the comparison cover their order as well as their values. `uname`
  // and `twd_money` are undefined for this purchase and drop out, while `give=0` and `xs=0` stay,
  // since only undefined and null are filtered.
  expect(
    Object.entries(buildOrder(purchase))
      .map(([key, value]) => `${key}=${value}`)
      .join(' '),
  ).toBe(
    'gameId=1 productId=7 uid=u1 aid=100 roleName=云中客 roleLevel=9 money=6 scur=6 channel=5 serid=3 ' +
      'serName=青云 orderName=60仙石 gold=60 give=0 xs=0 channelId=2 roleChannelId=2 ' +
      'newCpProductId=com.game.150 goodsldentifier=g7 game_id=30 server_id=3 role_id=100 item_id=7 pay_money=6 ' +
      'user_id=u1',
  );
  const { gsi, ...unlisted } = product;
  expect(buildOrder({ ...purchase, product: unlisted, sdkuser: { uname: 'yun' } })).not.toHaveProperty(
    'goodsldentifier',
  );
  expect(buildOrder({ ...purchase, sdkuser: { uname: 'yun' } })).toHaveProperty('uname', 'yun');
});

test.each([
  ['com.game.150', '150'],
  ['150', '150'],
])('the traditional-Chinese web channel is told its own price: %s', (countID, price) => {
  // The amount is what follows the last dot of `countID`; without a dot, the whole id is taken.
  const page = { platform: 'fantiH5' };
  expect(buildOrder({ ...purchase, page, product: { ...product, countID } })).toHaveProperty(
    'twd_money',
    price,
  );
});
