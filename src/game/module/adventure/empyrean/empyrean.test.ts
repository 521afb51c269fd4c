/*
 * Plays a chapter from the refusal of an early sweep to the claiming of its stars, through the
 * real views of one client. The tests share that client and its model, so their order matters: the
 * list opened in the first is used by the next ones, and the stars earned in the climb are what
 * the last ones claim.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { EmpyreanListItem } from './EmpyreanListItem';
import type { EmpyreanListView } from './EmpyreanListView';
import type { EmpyreanMainView } from './EmpyreanMainView';
import type { EmpyreanRewardView } from './EmpyreanRewardView';
import type { EmpyreanStarRewView } from './EmpyreanStarRewView';
import type { EmpyreanView } from './EmpyreanView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Empyrean);
/**
 * Waits for the question to appear before it taps the right button.
 */
const agree = async () => client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);

async function firstChapter(): Promise<EmpyreanListItem> {
  const { itemList } = await client.sees<EmpyreanListView>('EmpyreanListView');
  // Runs the layout at once, so that the first row can be read on the next line.
  itemList.validateNow();
  return itemList.children[0] as EmpyreanListItem;
}

async function step(crawl: EmpyreanView, id: number): Promise<void> {
  // Looks the cell up at each step, because the view replaces its cells when the layer changes.
  // The id must belong to the layer shown.
  client.tap(crawl.cells.find(({ cell }) => cell.cell === id)!);
  // Has to outlast the marker's walk and the reply, since the view ignores taps while a step is
  // under way.
  await client.pass(900);
}

test('what is not reached yet is refused', async () => {
  const main = client.App.ViewManager.open(ViewConst.EmpyreanMainView) as EmpyreanMainView;
  client.tap(main.rightBtn);
  client.tap(main.portalGp);
  client.tap((await firstChapter()).sdBtn);
  expect(client.toasts.slice(-2).join()).toMatch(/通关晴空的.*才能扫荡/);
});

test('a chapter is climbed through both layers, past a refused step, to its boss', async () => {
  client.tap((await firstChapter()).tzBtn);
  await agree();
  const crawl = await client.sees<EmpyreanView>('EmpyreanView');
  // He may look ahead while news come.
  crawl.mapScr.scrollY = 0;
  // The push arrives while the player's cell is unchanged, so the scroll position set by hand must
  // survive.
  client.tell(ProtoType.EMPYREAN_PUSH);
  expect(crawl.mapScr.scrollY).toBe(0);
  await step(crawl, 120);
  // Neither tap may move the player: 120 cannot be entered from 100, as the way below leads
  // through 110, and the step to 110 is turned down by the server.
  await playground.trouble('refuse?at=EMPYREAN_GO_REQ');
  await step(crawl, 110);
  expect(model().c).toBe(100);
  for (const id of [110, 120, 130, 140, 151, 150]) await step(crawl, id);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  await client.pass(500);
  for (const id of [160, 210, 221, 231, 242, 251, 260]) await step(crawl, id);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  // The view closes itself, but only after the outcome of the last step has been shown.
  await client.until(() => !crawl.isShow());
  expect([model().cid, model().getNextId(), model().getStars(1)]).toEqual([0, 2, 12]);
});

test('sweeps take the free entry, then a paid one', async () => {
  // The first sweep must leave `ct` at 0; the second raises it to 1 while `ft` stays at 2.
  for (const used of [
    [2, 0],
    [2, 1],
  ]) {
    client.tap((await firstChapter()).sdBtn);
    await agree();
    await client.pass(600);
    expect([model().ft, model().ct]).toEqual(used);
  }
});

test('who agrees to a price that has risen since is asked anew', async () => {
  const question = async () => (await client.sees<CommonTipView>('CommonTipView')).contLb.text;
  client.tap((await firstChapter()).sdBtn);
  const first = await question();
  // Changes the count while the question is open, so that the price agreed to is no longer the
  // current one.
  model().ct++;
  await agree();
  expect(await question()).not.toBe(first);
  await client.closes('CommonTipView');
  // Takes the change back, because the later tests use the same model.
  model().ct--;
});

test('a star box is claimed', async () => {
  // The popup claims for the chapter in `cid`, which is 0 after the climb. It is set for this
  // claim and cleared again below.
  model().cid = 1;
  const [box] = (await import('./EmpyreanConfig')).EmpyreanConfig.getChapterBoxRewardByChapterId(1);
  const popup = client.App.ViewManager.open(ViewConst.EmpyreanRewardView, box!, true) as EmpyreanRewardView;
  client.tap(popup.btn);
  await client.until(() => model().ch[1]?.rs?.includes(3));
  model().cid = 0;
});

test('all star boxes are claimed at once', async () => {
  expect(model().hasBoxToClaim()).toBe(true);
  const boxes = client.App.ViewManager.open(ViewConst.EmpyreanStarRewView) as EmpyreanStarRewView;
  client.tap(boxes.rewardBtn);
  await client.pass(600);
  // By now the first tap has claimed everything, so this one only brings the toast checked below.
  client.tap(boxes.rewardBtn);
  expect([model().hasBoxToClaim(), model().getStars(1)]).toEqual([false, 12]);
  expect(String(client.toasts.at(-1))).toBe('没有可以领取的奖励');
});
