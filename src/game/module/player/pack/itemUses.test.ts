/*
 * Plays the bag through a whole client: things are given by a playground command, used by taps on
 * the screen, and judged by what was sent and what the models hold afterwards. One client serves
 * the tests, so what one test gives or uses up stays for the next; therefore the table compares
 * amounts before and after instead of fixed totals. Open screens are closed before each test.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { itemIds } from '@sandbox/itemIds';
import type { PackIconItem } from '@/common/bag/PackIconItem';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemConsumeView } from './ItemConsumeView';
import type { PackView } from './PackView';

const [OLD_BOOK, SHARD, RECIPE, DRAWING, GOWN] = [1413, 1606, 1411, 1412, 1608];
const [FOX_SPIRIT, FOX] = [1610, 1611];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * The models are looked up at each call, because the client exists only once beforeAll has run,
 * while the table below is built when the file loads.
 */
const bag = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
const production = () => client.App.ControllerManager.getControllerModel(ControllerConst.Product);
const wardrobe = () => client.App.ControllerManager.getControllerModel(ControllerConst.Fashion);

interface Use {
  item: number;
  count?: number;
  /** How many of the item one use takes. */
  takes?: number;
  request: number;
  /** What is asked of the server for a thing in this grid, counted from 1. */
  body: (grid: number) => object;
  /** What there is more of afterwards, by the count of uses. */
  owned: () => number;
  toast?: string;
}

test.each<[string, Use]>([
  [
    'old books fill the shelves',
    {
      item: OLD_BOOK,
      count: 2,
      request: ProtoType.PRODUCT_BOOKOPEN_REQ,
      body: (ci) => ({ itemId: OLD_BOOK, ci, num: 2 }),
      owned: () => production().books.size,
      toast: '修为 +400，悟性 +4',
    },
  ],
  [
    'a shard becomes a stove',
    {
      item: SHARD,
      request: ProtoType.PRODUCT_STOVE_REQ,
      body: (ci) => ({ itemId: SHARD, ci }),
      owned: () => production().sts.length,
    },
  ],
  [
    'a recipe is learned',
    {
      item: RECIPE,
      request: ProtoType.PRODUCT_ALCOPEN_REQ,
      body: (ci) => ({ itemId: RECIPE, ci }),
      owned: () => production().alchemy.learned.length,
    },
  ],
  [
    'a drawing is learned',
    {
      item: DRAWING,
      request: ProtoType.PRODUCT_FRGOPEN_REQ,
      body: (ci) => ({ itemId: DRAWING, ci }),
      owned: () => production().forging.learned.length,
    },
  ],
  [
    'clothes move into the wardrobe',
    {
      item: GOWN,
      request: ProtoType.FASHION_CLOSEOPEN_REQ,
      body: (cid) => ({ itemId: GOWN, cid }),
      // It comes in a cut for either sex.
      owned: () => Object.keys(wardrobe().hasClothes).length / 2,
      toast: '已解锁碧水华服',
    },
  ],
  [
    'pieces of a spirit call foxes',
    {
      item: FOX_SPIRIT,
      count: 2,
      takes: 30,
      request: ProtoType.PET_ACTITEM_REQ,
      // The number is of foxes called, not of pieces: 2 here, though 60 pieces leave the bag. No
      // grid is named.
      body: () => ({ id: FOX_SPIRIT, num: 2 }),
      owned: () => bag().getItemNum(FOX),
    },
  ],
])('from the bag, %s', async (_case, { item, count = 1, takes = 1, request, body, owned, toast }) => {
  // 70 covers the dearest row, two uses of 30 pieces each.
  await playground.trouble(`give?item=${item}&count=70`);
  await client.until(() => bag().getItemNum(item) >= 70);
  const [held, before] = [bag().getItemNum(item), owned()];
  // The spy comes after the giving and lets messages through, so the server still answers them.
  const sent = vi.spyOn(client.App.Socket, 'send');

  const { scroller, list } = (client.App.ViewManager.open(ViewConst.PackView) as PackView).grid;
  await client.pass(600);
  const grid = bag().getIndex(item)!;
  const cell = () => list.cellAt(grid - 1) as PackIconItem | undefined;
  // A cell may exist only near the visible part of the list, so the list scrolls on until it does.
  // The void turns the new scroll position into undefined, which keeps the wait going.
  await client.until(() => cell() ?? void (scroller.scrollY += 100));
  client.tap(cell()!.itemIcon.baseGp);
  await client.pass(600);
  const thing = client.App.ViewManager.getOpenView(ViewConst.ItemConsume) as ItemConsumeView;
  thing.stepper.value = count;
  client.tap(thing.useBtn);
  // The gain and the loss may arrive one after the other; waiting for just one could compare a
  // stale other.
  await client.until(() => owned() !== before && bag().getItemNum(item) !== held);

  // For the foxes this is 2 gained and 2 * 30 = 60 gone.
  expect([owned() - before, held - bag().getItemNum(item)]).toEqual([count, count * takes]);
  const asked = sent.mock.calls.flatMap(([message]) => (message.type === request ? [message.body] : []));
  expect(asked).toEqual([body(grid)]);
  if (toast) expect(client.toasts).toContain(toast);
  expect(client.App.ViewManager.isOpen(ViewConst.ItemConsume)).toBe(false);
  sent.mockRestore();
});

test('a sorted bag begins with all that can be used, also of other modules', async () => {
  const stove = itemIds('estate', 'Product')(13);
  await playground.trouble(`give?item=${stove}&count=1`);
  await client.until(() => bag().getItemNum(stove));
  await client.applyFunc(ProtoType.ITEM_BACKPACKZL_REQ);
  const { ItemConfig } = await import('@/common/config/ItemConfig');
  const usable = bag().gridData.map(({ tid }) => Number(ItemConfig.getItemData(Number(tid))?.canuse) === 1);
  // The index of the first unusable grid equals the number of usable ones before it. With usable,
  // usable, unusable it is 2, the last usable index is 1, and the stove's grid, counted from 1,
  // may be 2 at most.
  const count = usable.indexOf(false);
  expect([bag().getIndex(stove)! <= count, usable.lastIndexOf(true)]).toEqual([true, count - 1]);
});

test('a stack of pills says how many of it have an effect', async () => {
  const [PILL, LIMIT] = [1012, 5];
  await playground.trouble(`give?item=${PILL}&count=9`);
  await client.until(() => bag().getItemNum(PILL) >= 9);
  const place = bag().getIndex(PILL)! - 1;
  client.App.ViewManager.open(ViewConst.ItemConsume, { i: PILL, c: 9 }, place);
  const thing = await client.sees<ItemConsumeView>('ItemConsume');
  expect([thing.usedGp.visible, thing.usedLb.text]).toEqual([true, String(LIMIT)]);
  // The stepper is left alone here, and of the 9 pills exactly 5 must come to count as used.
  client.tap(thing.useBtn);
  await client.until(() => bag().getUseNum(PILL) === LIMIT);

  // 9 less the 5 that were used leaves 4, which are beyond the limit.
  client.App.ViewManager.open(ViewConst.ItemConsume, { i: PILL, c: 4 }, place);
  const rest = await client.sees<ItemConsumeView>('ItemConsume');
  client.tap(rest.useBtn);
  await client.until(() => client.toasts.includes('药力已到极限，再服无益'));
});
