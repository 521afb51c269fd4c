/*
 * Plays the world tree's screens through one client that all tests share, so their order matters.
 * The first test starts in the praying phase and ends when that phase is over, which the blessing
 * tests after it need. Those run both refusals before the success, so the count of blessings is
 * still 0 for them. Calls to the playground's trouble make a chosen request fail.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { ItemIconBase } from '@/common/item/ItemIconBase';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BlessBookGive } from './BlessBookGive';
import type { BlessGiveSelView } from './BlessGiveSelView';
import type { BlessGiveView } from './BlessGiveView';
import type { BlessPrayView } from './BlessPrayView';
import { BlessBrayState } from './WorldTreeConst';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  client.keepServerTime();
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.WorldTree);

async function enterTree<View>(viewId: number): Promise<View> {
  const { worldBuildings } = await import('@/common/hubs/worldBuildings');
  // The building's own handler is used, so the model's phase picks the view. The handler returns
  // nothing, hence viewId must name the view that this phase opens.
  worldBuildings.get('treeBtn')!.enter!();
  return client.App.ViewManager.getOpenView(viewId) as View;
}

test('a prayer is made and claimed, and its screen closes with its phase', async () => {
  const view = await enterTree<BlessPrayView>(ViewConst.BlessPray);
  expect(view.wishImg.visible).toBe(false);
  client.tap(view.xwBtn);
  client.tap(view.actionBtn);
  await client.until(() => model().prayState === BlessBrayState.wait);
  expect(view.wishImg.visible).toBe(true);
  await client.pass(300);
  // The prayer still waits, so this tap must bring the refusal's text instead of a claim.
  client.tap(view.actionBtn);
  expect(client.toasts.at(-1)).toBe('心愿已许，静候赐福');
  await client.until(() => view.rewardRow.visible);
  await client.pass(600);
  client.tap(view.actionBtn);
  // Nobody closes the view here: it does so itself when the phase changes, and the tests below
  // rely on that change.
  await client.until(() => !view.isShow());
  expect(model().isPray).toBe(false);
});

// State 552 refuses for the phase and keeps the prayer; 555 says that it is gone and removes it
// without counting a blessing; 200 stands for success, which removes it and raises the count to 1.
test.each([
  [552, true, 0],
  [555, false, 0],
  [200, false, 1],
])('after a blessing with state %i its prayer stays: %s', async (state, stays, count) => {
  const view = await enterTree<BlessGiveView>(ViewConst.BlessGive);
  // The case of 555 has emptied place 1, so the success needs the prayer at place 2.
  const head = state === 200 ? view.head2 : view.head1;
  if (state !== 200) await playground.trouble(`refuse?at=WORLDTREE_BLESSING_REQ&state=${state}`);
  client.tap(head);
  const choice = client.App.ViewManager.getOpenView(ViewConst.BlessGiveSel) as BlessGiveSelView;
  client.tap((choice.item1.gr.children[0] as ItemIconBase).baseGp);
  const told = client.toasts.length;
  client.tap(choice.submitBtn);
  // A refusal is noticed by its toast and a success by the count, so either one ends the wait.
  await client.until(() => client.toasts.length > told || model().count);
  expect([head.visible, model().count]).toEqual([stays, count]);
});

test('a board that was lost with the connection is asked for again', async () => {
  const { ViewManager } = client.App;
  await playground.trouble('drop?at=RANK_LOOK_REQ');
  ViewManager.open(ViewConst.BlessBook, ViewConst.BlessBookGive);
  const board = ViewManager.getOpenView(ViewConst.BlessBookGive) as BlessBookGive;
  // Items or the label for an empty board end the wait, but the next line accepts only the items.
  await client.until(() => board.list.items.length || board.emptyLb.visible);
  expect(board.emptyLb.visible).toBe(false);
  ViewManager.close(ViewConst.BlessBook);
});

test('the shop stands alone, not behind the tree', async () => {
  const view = await enterTree<BlessGiveView>(ViewConst.BlessGive);
  client.tap(view.shopBtn);
  expect([client.App.ViewManager.isOpen(ViewConst.DragonStore), view.isShow()]).toEqual([true, false]);
});
