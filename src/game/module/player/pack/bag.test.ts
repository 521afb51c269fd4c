/*
 * Plays the bag's screens against a sandbox server, from tap to reply. One client is started for
 * the whole file, so the tests share a bag and a store that earlier tests have changed; they
 * therefore compare with counts read at their start instead of fixed totals. Helpers open a
 * thing's screen and emit taps. Delays put on single requests bring about the overlaps that the
 * tests are for.
 */
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import items from '@sandbox/modules/common/common-items';
import texts from '@sandbox/modules/common/common-role';
import avatar from '@sandbox/modules/player/avatar';
import pack from '@sandbox/modules/player/pack';
import warehouse from '@sandbox/modules/player/warehouse';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChooseItemView } from './ChooseItemView';
import type { ItemConsumeView } from './ItemConsumeView';
import type { PackView } from './PackView';

const [FIRST_PILL, PILL, HERB, POUCH, GIFT_BOX, CHOICE_BOX] = [1001, 1005, 1104, 1605, 1612, 1615] as const;

const playground = new Playground();
/**
 * A pointer event can't be made without a boundary; this one has an empty container, as the taps
 * go straight to their targets.
 */
const boundary = new EventBoundary(new Container());
let client: Client;

beforeAll(async () => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  await playground.start({ avatar, items, texts, pack, warehouse });
  client = await playground.client('baihe');
  client.pressStart();
  // `packLv` is 0 until the bag is loaded, so this waits for the bag as well as for the game.
  await client.until(() => client.App.readyNotify && bag().packLv);
  // The whole game is read for it.
});
afterAll(() => playground.close());

/**
 * A function, because the client doesn't exist until `beforeAll` has run.
 */
const bag = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
const store = () => client.App.ControllerManager.getControllerModel(ControllerConst.Warehouse);
/**
 * A thing may lie in several grids of the store, so their numbers are added up: 5 and 3 give 8.
 */
const stored = (itemId: number) =>
  store()
    .getGridDataByType(0)
    .reduce((sum, { tid, num }) => (tid === itemId ? sum + num : sum), 0);

/** Opens the screen of a thing as a tap on its grid does. */
async function tapGrid(itemId: number): Promise<ItemConsumeView> {
  // `getIndex` counts from 1, the array and the screen's `open` from 0. The thing must be in the
  // bag, or this fails.
  const place = bag().getIndex(itemId)! - 1;
  const { num, uid } = bag().gridData[place]!;
  return openThing({ i: itemId, c: num }, place, uid, false, true);
}

async function openThing(...args: Parameters<ItemConsumeView['open']>): Promise<ItemConsumeView> {
  const screen = client.App.ViewManager.open(ViewConst.ItemConsume, ...args) as ItemConsumeView;
  // Buttons take no tap that may still belong to the grid.
  await client.pass(300);
  return screen;
}

async function use(itemId: number, count: number): Promise<void> {
  const screen = await tapGrid(itemId);
  screen.stepper.value = count;
  tap(screen.useBtn);
}

function tap(target: Container): void {
  // Emits the tap on the target itself, so no position is needed and nothing lying above can catch
  // it.
  target.emit('pointertap', new FederatedPointerEvent(boundary));
}

test('two things stored in quick succession both arrive whole, though the first moves the second', async () => {
  const [first, second] = bag().gridData.map(({ tid, num }) => ({ id: Number(tid), num }));
  const before = [stored(first!.id), stored(second!.id)];
  // The first deposit is still unanswered when the second thing is tapped, so the second place is
  // read from a bag that is about to change.
  await playground.trouble('delay?at=STORAGE_DEPOSIT_REQ&milliseconds=500');
  for (const { id } of [first!, second!]) {
    const screen = await tapGrid(id);
    screen.stepper.value = screen.stepper.most;
    tap(screen.depositBtn);
  }
  // Waits for the second thing alone; the check of the first then shows that it wasn't lost on the
  // way.
  await client.until(() => stored(second!.id) > before[1]!);
  expect([stored(first!.id), stored(second!.id)]).toEqual([
    before[0]! + first!.num,
    before[1]! + second!.num,
  ]);
  // Zero in the bag proves that whole stacks went, and not a part of each.
  expect([bag().getItemNum(first!.id), bag().getItemNum(second!.id)]).toEqual([0, 0]);
});

test('a confirmed sale sells what it asked about, whatever has become of the bag and the screen', async () => {
  const { grid } = client.App.ViewManager.open(ViewConst.PackView) as PackView;
  const pills = bag().getItemNum(PILL);
  // It waits its turn behind another thing, and the bag is sorted meanwhile, long before that is answered.
  await playground.trouble('delay?at=STORAGE_DEPOSIT_REQ&milliseconds=200');
  await playground.trouble('delay?at=ITEM_BACKPACKZL_REQ&milliseconds=300');
  // This deposit is held up for 200 milliseconds, so that the sale behind it has to wait.
  const other = await tapGrid(HERB);
  other.stepper.value = 2;
  tap(other.depositBtn);
  const screen = await tapGrid(PILL);
  screen.stepper.value = 4;
  tap(screen.saleBtn);
  const question = client.App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!;
  expect(question.contLb.text).toContain('凝神丹x4');
  tap(question.rightBtn);
  // A short pause lets the confirmed sale line up before the sort button is tapped.
  await client.pass(20);
  tap(grid.sortButton.sortBtn);
  await client.until(() => bag().getItemNum(PILL) !== pills);
  // Exactly the 4 pills of the question are gone, although sorting was asked for in between.
  expect(bag().getItemNum(PILL)).toBe(pills - 4);
});

test('the choice of what a box holds follows the boxes of the bag, and goes with the last', async () => {
  const grid = () => bag().getIndex(CHOICE_BOX)!;
  const all = bag().getItemNum(CHOICE_BOX);
  const box = { i: CHOICE_BOX, c: all };
  const screen = client.App.ViewManager.open(ViewConst.ChooseItemView, box, grid() - 1) as ChooseItemView;
  // Uses all boxes but one, so the open screen must lower its limit to 1. The request counts grids
  // from 1, unlike the screen's `open`.
  await client.applyFunc(ProtoType.ITEM_BACKPACK_SELBAG_REQ, CHOICE_BOX, all - 1, grid(), 1);
  await client.until(() => screen.stepper.most === 1);
  // The grid is looked up again, since the first request may have changed the bag. This takes the
  // last box, and the screen has to close by itself.
  await client.applyFunc(ProtoType.ITEM_BACKPACK_SELBAG_REQ, CHOICE_BOX, 1, grid(), 1);
  await client.until(() => !client.isOpen('ChooseItemView'));
});

test('boxes opened many at once and grids bought twice in a row all count', async () => {
  const [pills, capacity] = [bag().getItemNum(FIRST_PILL), bag().getPackCapacity()!];
  await use(GIFT_BOX, 3);
  await use(POUCH, 4);
  await use(POUCH, 2);
  // Purchases of 4 and 2 must add up to 6; had one replaced the other, the wait would never end.
  await client.until(() => bag().getPackCapacity() === capacity + 6);
  // Three boxes bring 30 pills, 10 for each box.
  expect(bag().getItemNum(FIRST_PILL)).toBe(pills + 30);
});

test('things taken out one right after the other are back in the bag', async () => {
  const [first, second] = store().getGridDataByType(0);
  const before = [first!, second!].map(({ tid }) => bag().getItemNum(Number(tid)));
  for (const { tid, num, widx } of [first!, second!]) {
    // A stored thing is opened by its `widx`, not by its place in the list, and without a `uid`.
    const screen = await openThing({ i: Number(tid), c: num }, widx, null, true);
    screen.stepper.value = num;
    tap(screen.takeOutBtn);
  }
  // The second thing arriving ends the wait; the first was asked for earlier and must be there in
  // full.
  await client.until(() => bag().getItemNum(Number(second!.tid)) > before[1]!);
  expect(bag().getItemNum(Number(first!.tid))).toBe(before[0]! + first!.num);
});
