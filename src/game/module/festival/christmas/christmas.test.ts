/*
 * Checks the steps on the ring by themselves, then plays the board and the tree through a client
 * of the Playground. One client serves the whole file, so what a test spends or moves is still
 * spent or moved in the next. Taps only start things; the tests then wait with until or pass for
 * requests and walks to finish before they compare counts.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { stepsBetween } from './board';
import type { ChristmasChessView } from './ChristmasChessView';
import type { ChristmasTreeView } from './ChristmasTreeView';

const playground = new Playground();
let client: Client;
beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

// The cases are forward across the start, backward, backward across the start, and no move. From
// 36 to 2 it is 4 cells ahead and 34 behind, so the way goes forward; from 2 to 37 it is 35 ahead
// and 3 behind, so it goes back.
test.each([
  [36, 2, [37, 38, 1, 2]],
  [10, 7, [9, 8, 7]],
  [2, 37, [1, 38, 37]],
  [5, 5, []],
])('the way from cell %i to %i', (start, target, steps) => {
  expect(stepsBetween(start, target)).toEqual(steps);
});

test('the token walks across the last cell and backward, for one die however often one taps', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ChristmasConfig } = await import('./ChristmasConfig');
  const gains = vi.spyOn(ItemUtils, 'showItems');
  const dice = ItemUtils.getItemCount(ChristmasConfig.diceItem);
  client.App.ViewManager.open(ViewConst.ChristmasMainView, 2);
  const board = client.App.ViewManager.getOpenView(ViewConst.ChristmasChessView) as ChristmasChessView;
  const cells = [board.motionPos];
  for (const _roll of [1, 2]) {
    client.tap(board.diceGp);
    // This tap falls into the running roll and must do nothing; the count of dice below, down by 2
    // after two rounds, proves it.
    client.tap(board.diceGp);
    await client.until(() => {
      // The condition doubles as a recorder: each time it is checked, a cell that differs from the
      // last one is added.
      if (cells.at(-1) !== board.motionPos) cells.push(board.motionPos);
      return !board.isRolling;
    });
  }
  // The walk starts on 36, crosses from 38 to 1, reaches 4 and turns back to 2.
  expect(cells).toEqual([36, 37, 38, 1, 2, 3, 4, 3, 2]);
  expect(ItemUtils.getItemCount(ChristmasConfig.diceItem)).toBe(dice - 2);
  expect(client.App.ControllerManager.getControllerModel(ControllerConst.Christmas).state.cc).toBe(1);
  expect(gains).toHaveBeenCalledTimes(1);
});

test('without a die the tap offers one for gold, and the next tap throws it', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ChristmasConfig } = await import('./ChristmasConfig');
  const { toPair } = await import('@/framework/helpers/rewards');
  const price = toPair(ChristmasConfig.getInitValue('cost'));
  const held = () => [ChristmasConfig.diceItem, price.k].map((item) => ItemUtils.getItemCount(item));
  client.App.ViewManager.open(ViewConst.ChristmasMainView, 2);
  const board = client.App.ViewManager.getOpenView(ViewConst.ChristmasChessView) as ChristmasChessView;
  // All dice are used up first, since only a tap without a die leads to the question.
  while (held()[0]) {
    client.tap(board.diceGp);
    await client.until(() => !board.isRolling);
  }
  const gold = held()[1]!;
  client.tap(board.diceGp);
  const question = client.App.ViewManager.getOpenView(ViewConst.CommonTipView) as CommonTipView;
  expect(question.contLb.text).toContain(String(price.v));
  await client.pass(700);
  client.tap(question.rightBtn);
  await client.until(() => held()[0]);
  expect(held()).toEqual([1, gold - price.v]);
  client.tap(board.diceGp);
  // isRolling is set before the request is awaited, so it can be read right after the tap.
  expect(board.isRolling).toBe(true);
  await client.until(() => !board.isRolling);
  expect(held()[0]).toBe(0);
});

test('the tree is dressed with one ornament at a time, and shows more of them as it grows', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ChristmasConfig } = await import('./ChristmasConfig');
  const held = () => ChristmasConfig.ornaments.map((item) => ItemUtils.getItemCount(item));
  client.App.ViewManager.open(ViewConst.ChristmasMainView, 1);
  const page = client.App.ViewManager.getOpenView(ViewConst.ChristmasTreeView) as ChristmasTreeView;
  const hung = () => page.hungGp.children.filter(({ visible }) => visible).length;
  await client.pass(100);
  const [[bells = 0, stars], before] = [held(), hung()];
  for (let taps = 1; taps <= 6; taps++) {
    client.tap(page.dressBtn);
    // Each tap waits until its ornament is gone, so six taps make six separate requests.
    await client.until(() => held()[0] === bells - taps);
    await client.pass(600);
  }
  // Only the first kind of ornament is spent; the second keeps its count.
  expect(held()).toEqual([bells - 6, stars]);
  expect(page.levelLb.text).toContain('2');
  expect(hung()).toBeGreaterThan(before);
});
