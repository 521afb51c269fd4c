/*
 * Plays the celebration through a client in a playground: the tests open real views, tap or call
 * their callbacks, and wait until the event's state or the screen has changed. One client serves
 * them all, so what a test does to the event stays for those after it. The two that end the event
 * therefore stand last. Between tests only the open views are closed.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommGiftItem, CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { SignInPanel } from '@/common/pages/SignInPanel';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { PlaceLine } from '@/game/module/festival/shared/ranking/PlaceItem';
import type { CelebrateDrawRankView } from './CelebrateDrawRankView';
import type { CelebrateDrawView } from './CelebrateDrawView';
import type { CelebrateGameView } from './CelebrateGameView';
import type { CelebrateTaskPanel } from './CelebrateTaskPanel';
import type { CelebrateTaskView } from './celebrateTasks';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
// Each test starts without views of the one before, so `viewOf` can't find a page left open.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const event = () => client.App.ControllerManager.getControllerModel(ControllerConst.Celebrate);
/**
 * Gives the data behind the list and not the drawn cells, so a row's callback can be called
 * wherever the list is scrolled to.
 */
const rows = <Row>(name: ViewName) =>
  client.viewOf<{ panel: RowsPanel }>(name).panel.itemList.items.items as Row[];

/**
 * Goes through the main view as a player would, which also marks `main` as visited.
 */
function tab<Page>(name: ViewName): Page {
  client.App.ViewManager.open(ViewConst.CelebrateMainView, ViewConst[name]);
  return client.viewOf<Page>(name);
}

async function startGame(): Promise<CelebrateGameView> {
  const page = tab<CelebrateGameView>('CelebrateGameView');
  // Not awaited, since the count-in comes between the request and the play; `isPlaying` tells when
  // taps begin to count.
  void page.game.start();
  await client.until(() => page.game.isPlaying);
  return page;
}

test('calendar, tasks, days in a row, shop and packs', async () => {
  const { state, own } = event();
  const { panel: calendar } = tab<{ panel: SignInPanel }>('CelebrateLoginView');
  // The calendar opens on day 3, which can be claimed at once; day 2 was missed and has to be
  // selected to be made up for.
  client.tap(calendar.getBtn);
  await client.until(() => state.loginTake.includes(3));
  await client.pass(500);
  calendar.select(2);
  client.tap(calendar.getBtn);
  await client.until(() => state.loginTake.includes(2));

  const tasks = tab<CelebrateTaskView>('CelebrateTaskView');
  rows<CommTaskItemData>('CelebrateTaskView')[0]?.callback?.();
  tasks.panel.select(1);
  // The second tab shows the days in a row: two are reached so far, at 100 a day.
  expect([tasks.bar.value, tasks.amountLb.text]).toEqual([2, '100']);
  client.tap((tasks.totalGp.children[0] as CelebrateTaskPanel).getGp);
  // Two claims are under way here: the task's id arrives in `takes`, that of the goal for days in
  // `mids`.
  await client.until(() => state.takes.includes(1) && state.mids.includes(4));

  tab('CelebrateShopView');
  // The row at index 4 is the one whose purchases are counted under 5.
  rows<CommShopData>('CelebrateShopView')[4]?.callback?.();
  await client.pass(600);
  client.tap(client.viewOf<CommonShopBuyView>('CommShopBuyView').buyBtn);
  await client.until(() => state.stores[5] === 1);

  client.App.ViewManager.open(ViewConst.CelebrateDrawGiftView);
  rows<CommGiftItemData>('CelebrateDrawGiftView')[0]?.callback?.();
  await client.until(() => state.gifts[1] === 1);
  // Compared as a whole, so a screen added to the visits has to be opened in this test too.
  expect(own).toEqual({ main: true, shop: true, drawGift: true });
  // What it cost counts for the day.
  await client.until(() => state.taskConsumeDay[3]! > 100);
});

test('the names of the packs may have markup', async () => {
  const { CelebrateConfig } = await import('./CelebrateConfig');
  // The rows are changed in place before the view opens, because the view reads the same objects.
  for (const row of CelebrateConfig.drawGift.rows) row.name = '<font color="0xff0000">贺岁</font>礼包';
  client.App.ViewManager.open(ViewConst.CelebrateDrawGiftView);
  const { panel } = await client.sees<{ panel: RowsPanel }>('CelebrateDrawGiftView');
  // The plain text of the label shows that the markup was parsed and not printed.
  expect((panel.itemList.cellAt(0) as CommGiftItem).nameLb.text).toBe('贺岁礼包');
});

test('the result of a draw waits for the light, and the ranking is forgotten when it closes', async () => {
  const page = tab<CelebrateDrawView>('CelebrateDrawView');
  // Kept from before the draw, to prove that the countdown stands still while the light runs.
  const count = page.countLb.text;
  page.draw.start(1);
  await client.until(() => page.showGp.visible);
  // The light takes 25 steps of 100 milliseconds. At 2200 it is still running; the 400 that follow
  // bring it to 2600, just past its end at 2500.
  await client.pass(2200);
  expect([client.viewOf('CommDrawResultView'), page.countLb.text]).toEqual([undefined, count]);
  await client.pass(400);
  expect(client.viewOf('CommDrawResultView')).toBeTruthy();
  expect(page.countLb.text).not.toBe(count);

  // The first page gets lost with the connection, and is asked for again.
  await playground.trouble('lose?at=CHRISTMASTWO_LOADRANK_REQ');
  const board = client.App.ViewManager.open(ViewConst.CelebrateDrawRankView) as CelebrateDrawRankView;
  const lines = () => board.list.items.items as PlaceLine[];
  expect([board.myValueLb.text, lines()[19]?.name]).toEqual(['', '']);
  await client.until(() => event().state.currPage === 1);
  // The 20 lines are there although not all places are held; the last one tells the threshold of
  // its range.
  expect([lines().length, lines()[0]?.value]).toEqual([20, '3600']);
  // These texts may be rich text, so they are made strings before they are compared.
  expect([lines()[19]?.name, lines()[19]?.value].map(String)).toEqual(['虚位以待', '500分上榜']);
  client.App.ViewManager.close(ViewConst.CelebrateDrawRankView);
  // Closing empties the state itself and not just the list.
  expect(event().state.as).toEqual({});
});

test('the first tier holds below its score, the cap cuts a hit, and drops have to wait', async () => {
  const { CartRound, tierAt } = await import('./CartRound');
  const { CelebrateConfig } = await import('./CelebrateConfig');
  const tiers = [
    [10, 1],
    [20, 2],
  ];
  // A score of 0 is below the first tier's 10 and still gets that tier; 20 is exactly where the
  // second begins.
  expect([0, 19, 20, 99].map((score) => tierAt(tiers, score)[1])).toEqual([1, 1, 2, 2]);
  const round = new CartRound(CelebrateConfig.game, 672);
  // The cap for stockings is 200: after 195 only 5 of the next 8 count, and then nothing more.
  expect([195, 8, 8].map((value) => round.credit('sock', value))).toEqual([195, 5, 0]);
  // The drop at 0 starts a wait of 600, so 599 is too early and 600 is enough.
  expect([0, 599, 600].map((now) => round.drops(now))).toEqual([true, false, true]);
});

test('a gift falls through a stocking onto a target, and a bird takes one away', async () => {
  const { field } = await startGame();
  const kinds = () => field.pieces.map(({ data }) => data.kind);
  const target = field.pieces[0]!;
  // Read before the drop, because the hit removes the target.
  const worth = target.data.value;
  field.addSock();
  // The stocking is put straight above the target and the gift starts higher still, at 300, so it
  // has to pass the one to reach the other.
  const sock = Object.assign(field.pieces.at(-1)!, { x: target.x, y: 400 });
  const total = worth + sock.data.value;
  field.drop({ x: target.x, y: 300 });
  await client.until(() => !kinds().includes('gift'));
  expect(field.round.score).toBe(total);
  // The target that was hit has been replaced, so there are four again.
  expect(kinds().filter((kind) => /House|Yeti/.test(kind))).toHaveLength(4);

  field.addBird();
  const bird = field.pieces.at(-1)!;
  // Dropped right where the bird is, so that they meet at once: the gift goes and the bird flies
  // on.
  field.drop(bird);
  await client.pass(50);
  expect([kinds().includes('gift'), kinds().includes('bird')]).toEqual([false, true]);

  // Leaving the tab in the middle of a game still settles it, and the result appears.
  tab('CelebrateLoginView');
  await client.until(() => Boolean(client.viewOf('CommResultView')));
});

test('a whole game is saved every five seconds and settled once, also when the event ends in it', async () => {
  const page = await startGame();
  // Set up once the game is on, so the start request isn't among the calls.
  const asked = vi.spyOn(event(), 'applyFunc');
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event().id, rs: 9 });
  const places = new Set<number>();
  while (page.game.isPlaying) {
    client.tap(page.addGp);
    await client.pass(500);
    places.add(page.carGp.scaleX);
    // The field is 672 wide with its middle at 336, and the cart turns 50 before each edge, which
    // leaves 286 to either side.
    expect(Math.abs(page.carGp.x - 336)).toBeLessThanOrEqual(286);
  }
  await client.until(() => Boolean(client.viewOf('CommResultView')));
  const sent = (id: number) => asked.mock.calls.filter(([functionId]) => functionId === id).length;
  // Seven saves at 50 ticks each mean that play went past tick 350 although the event had ended.
  // The 2 stands for both ways that the cart faced.
  expect([sent(ProtoType.CHRISTMASTWO_SAVE_REQ), sent(ProtoType.CHRISTMASTWO_END_REQ), places.size]).toEqual([
    7, 1, 2,
  ]);
  await page.game.start();
  expect(client.toasts.at(-1)).toBe('活动已结束');
});

test('after the end a task can no longer be claimed, and leads nobody to the till', async () => {
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event().id, rs: 0, m: 100, pids: [] });
  tab('CelebrateTaskView');
  // The spy of the test before may still be in place, so its calls are cleared before counting.
  const asked = vi.spyOn(event(), 'applyFunc').mockClear();
  const told = client.toasts.length;
  for (const { callback } of rows<CommTaskItemData>('CelebrateTaskView').slice(0, 2)) callback?.();
  // Both rows only tell that the event is over: two messages and no request.
  expect([asked.mock.calls.length, client.toasts.slice(told)]).toEqual([0, ['活动已结束', '活动已结束']]);
  expect([client.isOpen('CelebrateMainView'), client.isOpen('Shop')]).toEqual([true, false]);
});
