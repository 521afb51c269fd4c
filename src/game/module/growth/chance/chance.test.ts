/*
 * Plays encounters through a sandbox client and checks the screen, the model and the home icon
 * together. One client is entered for the whole file, and before each test its screens are closed,
 * but the hooks don't reset the model. Tests therefore bring their own encounters, either with
 * `meet`, which writes a list into the model, or with a staged event that the playground pushes.
 * `show` opens the screen, and time moves on by `pass`, `skip` or `until`.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ChanceView } from './ChanceView';

/**
 * The riddle is answered for free; the pedlar is paid, and his id lies in the range that needs
 * room in the bag.
 */
const [RIDDLE, PEDLAR] = [1, 1001];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * A function, because `client` has no value until `beforeAll` has run.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Chance);
const ids = () => model().cvs.map(({ id }) => id);
const show = () => client.App.ViewManager.open(ViewConst.ChanceView) as ChanceView;
/**
 * Every encounter gets the same NPC. A missing second number leaves `cd` undefined.
 */
const meet = (...cvs: [id: number, cd?: number][]) => {
  model().initData({ cvs: cvs.map(([id, cd]) => ({ id, nid: 101, cd })) });
  model().notify();
};

test('an encounter arrives by push, lights the home icon, is decided and leaves with the screen', async () => {
  const { MainiconIds } = await import('@/common/config/MainiconIds');
  const { sideIcons } = await import('@/common/hubs/sideIcons');
  const isLit = () => Boolean(sideIcons.get(MainiconIds.jy)?.isRed?.());
  // Dark at first, so that the wait below proves that the push has lit it.
  expect(isLit()).toBe(false);
  await playground.trouble('stage?contest=奇缘&stage=降临');
  await client.until(isLit);

  const view = show();
  expect(ids()[0]).toBe(4001);
  // The mission isn't finished yet, so the tap brings a message and the encounter stays
  // unanswered.
  client.tap(view.missionBtn);
  expect(client.toasts.at(-1)).toContain('尚未达成');
  client.tap(view.nextBtn);
  expect(view.talkLb.text).toContain('在下');
  const { los } = client.App.ControllerManager.getControllerModel(ControllerConst.Lovers);
  const goodwill = () => los[9102]?.f ?? 0;
  // The goodwill may not start at 0, so the gain is measured as a difference of 10.
  const before = goodwill();
  client.tap(view.answerBtn2);
  await client.until(() => model().answer[RIDDLE]);
  expect(view.lbTip.text).toBe('苏慕白对你的好感增加了10');
  // The goodwill lives in another model than the answer, so it gets a wait of its own.
  await client.until(() => goodwill() === before + 10);
  await client.pass(600);
  client.tap(view.prevBtn);
  expect(view.missionBtn.label).toBe('领取');
  client.tap(view.missionBtn);
  await client.until(() => view.headingLb.visible);
  view.closeSelf();
  // The claimed 4001 and the answered riddle are gone after closing; the undecided ones keep their
  // order.
  expect(ids()).toEqual([2, PEDLAR, 3]);
});

test('whoever reads an encounter keeps it, wherever a new list has it', async () => {
  meet([1], [2], [3]);
  const view = show();
  // One step from page 1 puts encounter 2 before the reader. It is first in the next list and last
  // in the one after, hence pages 1 and 3.
  await client.press(view.nextBtn);
  for (const [order, page] of [
    [[2, 3, 1], 1],
    [[1, 3, 2], 3],
  ] as const) {
    meet(...order.map((id): [number] => [id]));
    client.draw();
    expect(view.pageLb.text).toBe(`${page} / 3`);
  }
});

test('an unknown encounter is skipped, and a shortened list shows its last page', async () => {
  meet([1], [999], [2], [3]);
  const view = show();
  expect(ids()).toEqual([1, 2, 3]);
  for (const _page of [2, 3]) await client.press(view.nextBtn);
  // Encounter 3 was being read on page 3 and is now gone, so the kept page number is clamped to 2.
  meet([1], [2]);
  client.draw();
  expect(view.pageLb.text).toBe('2 / 2');
});

test('an outcome stays until the screen closes, though the server has done with the encounter', () => {
  meet([2], [RIDDLE], [3]);
  const view = show();
  // The server's remaining list names encounter 2 alone, yet the riddle's outcome must still be
  // readable.
  model().book(RIDDLE, 2, { cvs: [{ id: 2, nid: 103 }] });
  model().notify();
  client.draw();
  expect(view.lbTip.text).toBe('青云长老对你的好感增加了10');
  view.closeSelf();
  // Encounter 3 went with the server's list, the riddle with the closing of the screen.
  expect(ids()).toEqual([2]);
});

test('a paid encounter leaves when its time is over, unless it has none', async () => {
  // A `cd` of -1 stands for no time limit: after 3000 the offer is still there and its time label
  // hidden.
  meet([PEDLAR, -1]);
  const view = show();
  await client.pass(3000);
  expect([view.timeLb.visible, view.answerBtn1.label]).toEqual([false, '花500灵石买下']);
  meet([PEDLAR, 2000]);
  await client.pass(2200);
  expect([ids(), view.gpNull.visible]).toEqual([[], true]);
  view.closeSelf();
  // This time the offer runs out while the screen is closed, so the screen must open without it.
  meet([PEDLAR, 1000]);
  await client.pass(1200);
  const later = show();
  await client.pass(100);
  expect([ids(), later.gpNull.visible]).toEqual([[], true]);
});

test('the home icon is lit only while an encounter can be answered or claimed', () => {
  meet([PEDLAR]);
  expect(model().isRed()).toBe(true);
  meet([4001]);
  const isLitAt = (f: number) => {
    // Only the mission's record is sent, and the encounter met before still counts. Progress 0
    // leaves the icon dark, 1 lights it.
    model().initData({ mvos: [{ id: 1, p: f, f }] });
    return model().isRed();
  };
  expect([isLitAt(0), isLitAt(1)]).toEqual([false, true]);
});

test('a second offer is not taken while the first waits, but after its refusal', async () => {
  meet([PEDLAR]);
  const view = show();
  await playground.trouble('refuse?at=CHANCE_GET_REQ');
  // Counted before the tap, so that the wait ends with a new message and not with an earlier one.
  const told = client.toasts.length;
  client.tap(view.answerBtn1);
  client.tap(view.answerBtn2);
  await client.until(() => client.toasts.length > told);
  await client.pass(600);
  // Had the second tap been sent while the first request waited, its answer could be booked here.
  expect(model().answer[PEDLAR]).toBeUndefined();
  client.tap(view.answerBtn2);
  await client.until(() => model().answer[PEDLAR]);
});

test('an answer whose reply comes too late is booked all the same', async () => {
  meet([RIDDLE]);
  const view = show();
  await playground.trouble('stage?contest=奇缘&stage=降临');
  // The staged event decides the riddle's place, so it is looked up: index 1 means page 2.
  const page = ids().indexOf(RIDDLE) + 1;
  while (view.curPage < page) {
    await client.pass(600);
    client.tap(view.nextBtn);
  }
  client.tap(view.answerBtn2);
  // The clock jumps ahead before the reply is taken in, which makes the reply late.
  client.skip(10_000);
  await client.until(() => view.lbTip.text === '苏慕白对你的好感增加了10');
});

// In the first row key and answer are both 2, yet the game counts as lost, because its right
// answer doesn't come from `key`. `ZXQI|20,10` gives 20 to a right answer and 10 to a wrong one,
// and the key '1' proves that text is compared as a number.
test.each([
  [{ type: 3, type2: 3, key: 2, cost: '79001:100' }, 2, '你输掉了灵石×100'],
  [{ type: 6, type2: 6, key: 1, reward: 'ZXQI|20,10' }, 1, '增加了20'],
  [{ type: 6, type2: 6, key: 1, reward: 'ZXQI|20,10' }, 2, '增加了10'],
  [{ type: 2, type2: 2, key: '1', reward: 5 }, 1, '药老对你的好感增加了5'],
  [{ type: 1, type2: 1, key: 1 }, 3, '机缘擦肩而过'],
])('%o answered with %i tells "%s"', async (row, answer, told) => {
  const tips = await import('./outcomeTip');
  expect(String(tips.outcomeTip(row, answer, '药老'))).toContain(told);
});
