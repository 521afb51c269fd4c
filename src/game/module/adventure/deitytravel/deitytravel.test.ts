/*
 * Plays the idle journey through a game client from the playground: taps, server messages and
 * passing time go in, and labels, figures, open views and model values are checked. One client and
 * one view, opened before the first test, serve all of them. The tests therefore run in order and
 * each starts from the state that the one before has left, so moving one or running it alone can
 * change its outcome.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { MovieClip } from '@/engine/motion/MovieClip';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LoadEvent } from '@/login/game/LoadEvent';
import type { DeityTravelGjjlView } from './DeityTravelGjjlView';
import type { DeityTravelView } from './DeityTravelView';
import type { DeityTravelYield } from './DeityTravelYield';

const playground = new Playground();
let client: Client;
let view: DeityTravelView;

/**
 * Looked up at each call, because `client` is set only once `beforeAll` has run.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.DeityTravel);

beforeAll(async () => {
  client = await playground.enter('chuguan');
  view = client.App.ViewManager.open(ViewConst.DeityTravelView, true) as DeityTravelView;
});
afterAll(() => playground.close());

test('the party stands until it sets out; then monsters walk up, and its sword flies on', async () => {
  client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.swordId = 2001;
  expect(String(client.toasts.at(-1))).toContain('还没有收获');
  // Nobody has set out yet, so three seconds must move neither the clock nor the ground, and no
  // monster may show.
  await client.pass(3000);
  expect([view.timeLb.text, view.scene.upperLand.stripGp.x, view.scene.mcMonter.visible]).toEqual([
    '00:00:00',
    0,
    false,
  ]);
  // The label reads like "5/10m", of which this gives "10m". The cell is fetched anew each time,
  // so the check doesn't hold on to an outdated one.
  const minutes = () => (view.iconList.cellAt(0) as DeityTravelYield).iconText.textLb.text.split('/')[1];
  expect(minutes()).toBe('0m');
  client.tap(view.btn);
  await client.until(() => view.scene.mcMonter.x === 400);
  expect(view.scene.upperLand.stripGp.x).toBeLessThan(0);
  expect(minutes()).not.toBe('0m');
  expect((view.scene.mcSword.children[0] as MovieClip).playing).toBe(true);
});

test('the party talks on its way, also while the player gains experience', async () => {
  const { bubbleGp } = view.scene.talkGp;
  // At most seven pushes, two seconds apart, each with another `exp`. The loop ends early when the
  // bubble shows, but also when the tries run out, hence the check after it.
  for (let exp = 1; exp < 8 && !bubbleGp.visible; exp++) {
    client.tell(ProtoType.AVATAR_UPDATE_PUSH, { exp });
    await client.pass(2000);
  }
  expect(bubbleGp.visible).toBe(true);
});

test('a beaten boss leads on, and the new idle reward shows for a while', async () => {
  client.tap(view.btn);
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.pass(4900);
  // The label names the stage to play next, while `getGkNum()` counts the cleared one. The
  // description stays hidden as long as the result view is open.
  expect([view.gkLb.text, model().getGkNum(), view.descVia.visible]).toEqual(['第2关', 1, false]);
  client.App.ViewManager.close(ViewConst.CommResultView);
  await client.pass(200);
  expect(view.descVia.visible).toBe(true);
  await client.pass(5000);
  expect(view.descVia.visible).toBe(false);
});

test('the clock stops at the limit, of which he is told who enters the game, and collecting starts it anew', async () => {
  // Nine hours lie beyond the limit, so the clock below reads 08:00:00 and not 09:00:00.
  await playground.trouble('clock?hours=9');
  // Loading the data must not bring up the tip by itself; only the event of entering the scene
  // does.
  await client.applyFunc(ProtoType.OUTBOARD_LOAD_REQ);
  expect(client.isOpen('CommonTipView')).toBe(false);
  client.App.MessageCenter.dispatch(LoadEvent.SCENE_ENTER);
  await client.sees('CommonTipView');
  client.App.ViewManager.close(ViewConst.CommonTipView);
  expect([model().isFull, view.timeLb.text]).toEqual([true, '08:00:00']);
  client.tap(view.boxBtn);
  await client.until(() => client.isOpen('DeityTravelGjjlView'));
  await client.pass(600);
  const box = client.App.ViewManager.getOpenView(ViewConst.DeityTravelGjjlView) as DeityTravelGjjlView;
  expect(box.commDlg.title).toBe('云游收获');
  client.tap(box.okBtn);
  await client.until(() => !client.isOpen('DeityTravelGjjlView'));
  // The bar is only held to be low, not 0, since time runs on after collecting.
  expect([model().getGjReward(), view.bar.value < 5]).toEqual([false, true]);
});

test('a fight is replayed also for who has turned to another page before the reply', async () => {
  await client.pass(600);
  client.tap(view.btn);
  // No `await` stands between the tap and this, so the ranking is open before the client gets time
  // to go on.
  client.App.ViewManager.open(ViewConst.DeityTravelRankingView);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
});

test('what comes without a fight flies up once, also over the ranking', async () => {
  const { services } = await import('@/framework/services');
  const showItems = vi.spyOn(services, 'showItems').mockClear();
  await client.pass(600);
  // Only the next send is swallowed, and reports success. The reply then comes from `client.tell`
  // alone, so the gain can't be counted twice.
  vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  client.tap(view.btn);
  client.App.ViewManager.open(ViewConst.DeityTravelRankingView);
  client.tell(ProtoType.OUTBOARD_ATK_RES, { ob: [{ k: 1002, v: 1 }] });
  await client.pass(50);
  expect(showItems).toHaveBeenCalledOnce();
});

// At stage 3 two are cleared. A `now` of -1 means that all 72 are, and the last stage stays on
// show.
test.each([
  [1, 1, 0, false],
  [3, 3, 2, false],
  [-1, 72, 72, true],
])('playing stage %i shows %i, with %i cleared', (now, shown, cleared, paysMore) => {
  model().updateData({ now });
  expect([model().curNow, model().getGkNum(), model().changeReward()]).toEqual([shown, cleared, paysMore]);
});
