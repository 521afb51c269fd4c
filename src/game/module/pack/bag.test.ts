/*
 * Tests deposit and sale through the game's own screens, which ViewManager opens and emitted
 * pointer events operate. One playground and one client serve both tests, so the second starts
 * with the bag as the first left it, without the two things stored there. Results are read from
 * the models of the bag and the warehouse once an awaited condition holds.
 */
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '../../../../sandbox/game/Playground';
import avatar from '../../../../sandbox/modules/avatar';
import items from '../../../../sandbox/modules/common-items';
import texts from '../../../../sandbox/modules/common-role';
import pack from '../../../../sandbox/modules/pack';
import warehouse from '../../../../sandbox/modules/warehouse';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { ProtoType } from '../../../framework/ids/ProtoType';
import { ViewConst } from '../../../framework/ids/ViewConst';
import type { CommonTipView } from '../../../common/popup/confirm/CommonTipView';
import type { ItemConsumeView } from './ItemConsumeView';

const playground = new Playground();
const boundary = new EventBoundary(new Container());
let client: Client;

beforeAll(async () => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  await playground.start({ avatar, items, texts, pack, warehouse });
  client = await playground.client('yunke');
  client.pressStart();
  await client.until(() => client.App.readyNotify && bag().packLv);
});
afterAll(() => playground.close());

const bag = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
const store = () => client.App.ControllerManager.getControllerModel(ControllerConst.Warehouse);
/**
 * Sums a thing over the warehouse grids of type 0: grids of 5 and 3 give 8, and a thing found in
 * none gives 0.
 */
const stored = (itemId: number) =>
  store()
    .getGridDataByType(0)
    .reduce((sum, { tid, num }) => (tid === itemId ? sum + num : sum), 0);

/** Opens the screen of a thing as a tap on its grid does. */
async function tapGrid(itemId: number): Promise<ItemConsumeView> {
  // The first grid with the thing counts. It must be in the bag: otherwise the place is -1 and the
  // next line throws.
  const place = bag().gridData.findIndex(({ tid }) => tid === itemId);
  const { num, uid } = bag().gridData[place]!;
  const { ViewManager } = client.App;
  const screen = ViewManager.open(ViewConst.ItemConsume, { i: itemId, c: num }, place, uid, false, true);
  await client.pass(600);
  return screen as ItemConsumeView;
}

function tap(target: Container): void {
  target.emit('pointertap', new FederatedPointerEvent(boundary));
}

test('two things stored in quick succession both arrive whole, though the first moves the second', async () => {
  const [first, second] = bag().gridData.map(({ tid, num }) => ({ id: Number(tid), num }));
  const before = [stored(first!.id), stored(second!.id)];
  await playground.trouble('delay?at=STORAGE_DEPOSIT_REQ&milliseconds=500');
  // The second place is looked up right after the first tap, with no wait between, so it comes
  // from the bag as it was before the delayed deposit is answered.
  for (const { id } of [first!, second!]) {
    const screen = await tapGrid(id);
    screen.stepper.value = screen.stepper.most;
    tap(screen.depositBtn);
  }
  await client.until(() => stored(second!.id) > before[1]!);
  expect([stored(first!.id), stored(second!.id)]).toEqual([before[0]! + first!.num, before[1]! + second!.num]);
  expect([bag().getItemNum(first!.id), bag().getItemNum(second!.id)]).toEqual([0, 0]);
});

test('a confirmed sale sells what it asked about, whatever has become of the bag and the screen', async () => {
  const [PILL, HERB] = [1003, 1102];
  const pills = bag().getItemNum(PILL);
  const { stone } = { stone: 79001 };
  const screen = await tapGrid(PILL);
  screen.stepper.value = 4;
  tap(screen.saleBtn);
  const question = client.App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!;
  expect(question.contLb.text).toContain('洗髓丹x4');
  // While the question is open, the bag's request runs again and another screen is set to 2. The
  // sale must still take 4 pills, so 10 would become 6.
  await client.App.ControllerManager.applyFunc(ControllerConst.Pack, ProtoType.ITEM_BACKPACKZL_REQ);
  const other = await tapGrid(HERB);
  other.stepper.value = 2;
  tap(question.rightBtn);
  // Any change ends this wait, so a wrong amount shows in the comparison below.
  await client.until(() => bag().getItemNum(PILL) !== pills);
  expect(bag().getItemNum(PILL)).toBe(pills - 4);
});
