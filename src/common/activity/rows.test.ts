/*
 * Checks what a tap on a row of an event's page does and what the row shows, without opening a
 * view. Each test builds a row from plain data, then calls its callback or reads its fields, while
 * functions passed in or spied on record the outcome. The stage set up before each test supplies
 * the means and texts that the expected values rest on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { GameUtils } from '../GameUtils';
import { totalRow } from '../pages/DuanWuTotalView';
import { goalRow, taskRow, wordedRow } from './goalRows';
import { stockOf } from './offers';
import { packRow } from './packRows';
import { shopRow } from './shopRows';

const running = { isEnd: () => false, isDark: false };
const over = { isEnd: () => true, isDark: false };

beforeEach(() => {
  commonStage(1029, 6066, 11496);
  vi.spyOn(services, 'toast').mockImplementation(() => {});
});

test.each([
  ['leads on below its target', running, 5, false, 'go'],
  ['claims at its target', running, 10, false, 'claim'],
  ['does nothing once claimed', running, 10, true, ''],
  ['does nothing after the end', over, 10, false, ''],
])('the button of a goal %s', (_, event, have, isClaimed, done) => {
  const calls: string[] = [];
  // Each function logs its own name, so a callback that ran both would give "claim,go" and fail.
  const [claim, go] = ['claim', 'go'].map((name) => () => void calls.push(name)) as [() => void, () => void];
  goalRow({ event, text: '', reward: '1:1', need: 10, have, isClaimed, claim, go }).callback!();
  expect(calls.join()).toBe(done);
});

test('a full bag stops the usual claim, and neither that of a running total nor one that a page words by itself', () => {
  const bag = vi.spyOn(GameUtils, 'isFullBag').mockReturnValue(true);
  const claimed: string[] = [];
  const goal = { text: '', reward: '1:1', need: 1, have: 1, isClaimed: false };
  goalRow({ ...goal, claim: () => claimed.push('usual') }).callback!();
  totalRow({ ...goal, claim: () => claimed.push('total') }).callback!();
  wordedRow({ claim: 192 }, { ...goal, claim: () => claimed.push('worded') }).callback!();
  // Restored before the assertion, so that a failed expectation can't leave the bag full for the
  // tests that follow.
  bag.mockRestore();
  expect(claimed).toEqual(['total', 'worded']);
});

// Time online comes in seconds and shows in whole minutes: 1799 gives 29, cut down and not
// rounded, and the target 7200 gives 120. Other progress stays as it is.
test.each([
  ['counts', 5, { p: 3 }, [3, 7200, 6066, true]],
  ['counts time online', 570, { p: 1799 }, [29, 120, 11496, false]],
  ['is done', 570, { p: 7200, f: 1 }, [120, 120, 1029, true]],
])('a task that %s', (_, mode, record, shown) => {
  const task = { mode, count: '7200', reward: '1:1', text: '', connect: 5 };
  const { cur, needMax, btnLb, btnState } = taskRow(task, { id: 1, ...record }, () => {});
  expect([cur, needMax, Number.parseInt(btnLb!, 10), btnState]).toEqual(shown);
});

// The two prices lie on either side of what the player holds: 10 of item 1 can be paid, 11 can't.
test.each([
  ['that the player can pay', running, '1:10', 1],
  ['that is too dear', running, '1:11', 0],
  ['after the end', over, '1:1', 0],
])('a pack %s is asked for that often', (_, event, dedicate, times) => {
  const take = vi.fn();
  const limit = { id: 1, limitType: 4, limit: 3 };
  const pack = { ...limit, ...stockOf(limit), name: '', reward: '1:1', type: 1, dedicate };
  packRow(pack, take, { event }).callback!();
  expect(take).toHaveBeenCalledTimes(times);
});

test.each([
  ['as many as are left', 5, 3],
  ['a lot, where there is no limit', -1, 999],
])('a shop offers %s', (_, limit, most) => {
  const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  const goods = { id: 7, limitType: 4, limit, item: '2:1', price: '1:2' };
  const buy = vi.fn();
  // Two are bought already, so a limit of 5 leaves 3. A limit of -1 leaves an infinite number, for
  // which the dialog gets 999.
  shopRow({ ...goods, ...stockOf(goods, 2) }, buy).callback!();
  const [viewId, offer] = open.mock.lastCall as unknown as [
    number,
    { maxNum: number; buyCallBack(row: unknown, count: number): void },
  ];
  expect([viewId, offer.maxNum]).toEqual([ViewConst.NewyearExchangeBuyView, most]);
  offer.buyCallBack(offer, 2);
  expect(buy).toHaveBeenCalledWith(2);
});
