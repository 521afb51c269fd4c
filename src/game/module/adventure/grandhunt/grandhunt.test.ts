/*
 * Plays the hunt from end to end with a real client against the sandbox playground. One client
 * serves the whole run, so what a test does to the server or the model can reach the next one;
 * `enter` therefore starts a fresh hunt. Tests drive the game by taps, by stages and troubles set
 * on the playground, and by `push`, which imitates news from the server. Most waiting is done on
 * conditions, because answers and figures arrive over several frames.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { PlayId } from '@/common/hubs/PlayId';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { HomeBottomView } from '@/game/module/home/home/HomeBottomView';
import { GrandHuntConst } from './GrandHuntConst';
import type { GrandHuntMainView } from './GrandHuntMainView';
import type { GrandHuntBody } from './GrandHuntModel';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.GrandHunt);
const ask = (id: number) => client.applyFunc(id);
/**
 * Moves the contest to a named stage: 预告 announces it, 开战 opens it and 休战 ends it.
 */
const stage = (name: string) => playground.trouble(`stage?contest=古墓狩猎&stage=${name}`);
const mode = async () => (await import('@/common/timedModes')).timedModes.get(ActivityIds.GrandHunt)!;

/** Begins a new hunt and enters it by its card. */
async function enter(): Promise<GrandHuntMainView> {
  // The hunt is closed first because the model forgets points, boxes and ranking only when its
  // state changes from not open to open.
  await stage('休战');
  await client.until(() => !model().isOpen);
  await stage('开战');
  await client.until(() => model().isOpen);
  (await import('@/common/hubs/playCards')).playCards.get(PlayId.GrandHunt)?.enter();
  const view = await client.sees<GrandHuntMainView>('GrandHuntMainView');
  // Figures are made five to a frame, so tests that index the monsters or count the players need
  // both pools to be finished. The chests are not waited for.
  await client.until(() => view.map.bosses.isComplete && view.map.players.isComplete);
  return view;
}

/**
 * Ends the fight on show by closing its view, and returns the text of the result, in which tests
 * look for points.
 */
async function skipFight(): Promise<string> {
  await client.sees('FightBattle');
  client.App.ViewManager.close(ViewConst.FightBattle);
  // The next fight may begin, and close it, a moment later.
  await client.until(() => client.isOpen('CommResultView'));
  return client.viewOf<CommResultView>('CommResultView').textLb.text;
}

function push(body: GrandHuntBody): void {
  // The model comes before the notice, because those who hear it look the changed records up in
  // the model.
  model().updateData(body);
  model().notify(ProtoType.DUNGEON_PUSH_REFRESH, body);
}

async function holdMonthCard() {
  const { WelfareConfig } = await import('@/game/module/welfare/cards/WelfareConfig');
  // The spy is returned so that a test can let the card lapse later on; `afterEach` restores the
  // real method.
  return vi.spyOn(WelfareConfig, 'isBuyMonthCard').mockReturnValue(true);
}

beforeAll(async () => {
  client = await playground.enter();
});
afterEach(() => {
  vi.restoreAllMocks();
  // Views left open would otherwise still be there when the next test begins.
  client.App.ViewManager.closeScenceUi();
});
afterAll(() => playground.close());

test('it is announced, opens, and ends with the podium while the player is inside', async () => {
  const hunt = await mode();
  // No stage has been set yet, so this relies on the contest being closed when the playground
  // starts.
  hunt.enter();
  expect([hunt.isOffered?.(), client.toasts.at(-1)]).toEqual([false, '活动尚未开启']);
  await stage('预告');
  await client.until(() => hunt.opensIn() > 0);
  // A hunt that is merely announced has a time until it opens, but none until it closes.
  expect([hunt.isOffered?.(), hunt.closesIn()]).toEqual([true, 0]);
  await enter();
  expect([model().isInGame, hunt.closesIn() > 0]).toEqual([true, true]);
  await stage('休战');
  await client.sees('WarfareRankFinalView');
  expect([client.isOpen('GrandHuntMainView'), model().isInGame]).toEqual([false, false]);
});

test('its own countdown ends it too', async () => {
  await enter();
  // Just the countdown is shortened, to 1.5 seconds. No new state comes with it, so the end has to
  // be noticed on the client's side.
  model().updateData({ ecd: 1500 });
  await client.sees('WarfareRankFinalView');
  expect([client.isOpen('GrandHuntMainView'), model().isInGame]).toEqual([false, false]);
});

test('the podium waits for the end of a last fight, and lies below its result', async () => {
  const { map } = await enter();
  client.tap(map.bosses.all[1]!.tapGp);
  // The attack button belongs to the group that the first tap brings up, hence two taps.
  client.tap(map.bosses.all[1]!.attackBtn);
  await client.until(() => client.isOpen('FightBattle'));
  await stage('休战');
  // Once the first page of the ranking is there the podium has its data, so the open fight is what
  // still holds it back.
  await client.until(() => !model().isOpen && model().currPage === 1);
  expect([client.isOpen('FightBattle'), client.isOpen('WarfareRankFinalView')]).toEqual([true, false]);
  await skipFight();
  await client.closes('CommResultView');
  await client.sees('WarfareRankFinalView');
  // The letter with the prize for his place is there already.
  const { listData } = client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
  expect(listData[0]?.title).toBe('古墓狩猎');
});

test('only the exit leaves the hunt, and keeps the player out for a while', async () => {
  // Closing the view is not leaving: `isInGame` stays true, and `checkOpen` leads straight back
  // in. The back button below is the exit.
  (await enter()).closeSelf();
  expect(model().isInGame).toBe(true);
  model().checkOpen();
  client.tap((await client.sees<GrandHuntMainView>('GrandHuntMainView')).fullDlg.backBtn);
  await client.until(() => model().getJoinTime() > 0);
  model().checkOpen();
  expect([model().isInGame, client.isOpen('GrandHuntMainView')]).toEqual([false, false]);
});

test('the button of the menu leads from the map into the world, and from there back to the hunt', async () => {
  await enter();
  const menu = client.viewOf<HomeBottomView>('HomeBottom');
  const screens = () => [client.isOpen('GrandHuntMainView'), client.isOpen('Experience'), model().isInGame];
  menu.openViewByBtnId(BottomBtnIds.LILIAN);
  expect(screens()).toEqual([false, true, true]);
  menu.openViewByBtnId(BottomBtnIds.LILIAN);
  expect(screens()[0]).toBe(true);
  // When its time is up it leads into the world again, even before the server says that the hunt is over.
  client.App.ViewManager.closeScenceUi();
  // The model's state is still open, so `isInGame` stays true, but `getLeftTime` now gives 0.
  model().updateData({ ecd: 0 });
  menu.openViewByBtnId(BottomBtnIds.LILIAN);
  expect(screens()).toEqual([false, true, true]);
});

test('who is refused on the way in is not left on a map where he can do nothing', async () => {
  (await enter()).closeSelf();
  // The player still counts as being in the game here, since he merely closed the view; the
  // refusal has to end that as well.
  await playground.trouble('refuse?at=DUNGEON_ENTER_REQ');
  model().checkOpen();
  await client.until(() => !client.isOpen('GrandHuntMainView'));
  expect(model().isInGame).toBe(false);
});

test('after a lost connection he is on the map again', async () => {
  const { map } = await enter();
  // The spy still runs the real method. It draws the own figure before the others, so `ownPanel`
  // can be checked as soon as one call is counted.
  const drawAnew = vi.spyOn(map, 'initPanel');
  await playground.trouble('drop');
  await client.until(() => drawAnew.mock.calls.length);
  expect([client.isOpen('GrandHuntMainView'), Boolean(map.ownPanel)]).toEqual([true, true]);
});

test('the player walks to a monster that he has chosen, and earns points', async () => {
  const { map, valueLb } = await enter();
  // The great boss, id 3, has a record but no figure while a guard lives.
  expect(map.bosses.ids).toEqual(['1', '2']);
  const [first, second] = map.bosses.all;
  client.tap(first!.tapGp);
  client.tap(second!.tapGp);
  // Choosing the second monster takes the buttons away from the first.
  expect([first!.btnGp.visible, second!.btnGp.visible]).toEqual([false, true]);
  // Also beside a monster at the side of the window, both buttons lie within it.
  first!.x -= 140;
  client.tap(first!.tapGp);
  expect(map.windowPointOf(first!).x + first!.btnGp.x).toBeGreaterThanOrEqual(0);
  client.tap(second!.tapGp);
  client.tap(second!.attackBtn);
  expect(await skipFight()).toContain('+300');
  // The second guard is dead and its figure gone. The first still lives, so the great boss stays
  // hidden.
  expect([map.ownPanel?.x, map.bosses.ids, valueLb.text]).toEqual([1020, ['1'], '我的积分：300']);
});

test('no second attack begins during the first, and new boxes are announced', async () => {
  const { effectGp } = await enter();
  // Both requests go out before either is answered. `Promise.all` keeps their order, so the
  // refusal is known to belong to the second.
  const attacks = [1, 2].map((id) => client.applyFunc(ProtoType.DUNGEON_ATKMONSTER_REQ, id));
  expect((await Promise.all(attacks)).map((answer) => answer?.ok)).toEqual([true, false]);
  // An empty list still counts as a full list of boxes, unlike a missing one, so it is enough to
  // set off the announcement.
  push({ bs: [] });
  expect(effectGp.children).toHaveLength(1);
});

test('the list of the best calls no place vacant of which nothing has come', async () => {
  const { rankDB } = await enter();
  // `rs` has to be empty, because `getRankList` prefers it and falls back to `as` only without it.
  // One known place must give one row.
  Object.assign(model(), { rs: [], as: [{ r: 1, cvo: { n: '甲' }, dljf: 9 }] });
  model().notify();
  client.draw();
  client.tap(rankDB.tapImg);
  expect(rankDB.mainList.items).toHaveLength(1);
});

test('auto mode takes a card, goes on when its target dies on the way, and ends with the card', async () => {
  const view = await enter();
  client.tap(view.autoSB);
  expect([view.isAuto, client.isOpen('CommonTipView')]).toEqual([false, true]);
  client.App.ViewManager.close(ViewConst.CommonTipView);
  const card = await holdMonthCard();
  client.tap(view.autoSB);
  await client.until(() => view.isAutoMove);
  // Guard 1 dies while the player is walking to it. `chooseTarget` no longer finds it among the
  // living and turns to guard 2, whose fight is the one skipped next.
  push({ um: [{ id: 1, n: 0, hp: 0 }] });
  await skipFight();
  expect(client.toasts).toContain('妖兽已被击杀');
  expect(model().panelDataMap.boss.get('2')?.isDeath()).toBe(true);
  card.mockReturnValue(false);
  await client.pass(1100);
  expect(view.isAuto).toBe(false);
  view.isAuto = true;
  await client.pass(1100);
  expect(view.isAuto).toBe(true);
});

test('the great boss comes shielded after both guards, and strikes the player down', async () => {
  // Guards 1 and 2 live, so the great boss is filtered out before the last target is looked for,
  // and the choice falls to the first lesser monster.
  const view = await enter();
  // While a guard lives, auto mode leaves it alone, even if it was the last target before they woke again.
  expect(model().chooseTarget(3)?.id).toBe(1);
  await holdMonthCard();
  client.tap(view.autoSB);
  // One fight for each guard. The second death makes the great boss due, and its figure follows.
  await skipFight();
  await skipFight();
  await client.until(() => view.map.bosses.get(3));
  const boss = view.map.bosses.get(3)!;
  // A shielded monster is no target for `chooseTarget`, so auto mode stands still for these two
  // seconds and attacks once the shield is gone.
  await client.pass(2000);
  expect([boss.hpLb.text.startsWith('护盾'), view.isAutoMove]).toEqual([true, false]);
  await skipFight();
  expect(boss.hpLb.text).toMatch(/余 2 条/);
  await skipFight();
  await client.until(() => view.map.ownPanel?.y === 1000);
  expect(view.maskGp.collectLb.text).toContain('复活');
  // Auto mode went off when the player was struck down. He may switch it on again while the mask
  // still counts down to his revival.
  client.tap(view.autoSB);
  expect(view.isAuto).toBe(true);
  await client.until(() => !view.maskGp.visible);
  client.tap(view.autoSB);
});

test('a step breaks a box off; waiting collects it, even if news come at its very end', async () => {
  const view = await enter();
  const key = '725,1235';
  const begin = async () => {
    // Longer than the pause of 1000 ms that `checkBoxTime` demands after a box was begun or broken
    // off; an earlier tap would be turned down.
    await client.pass(1100);
    client.tap(view.map.chests.get(key)!.tapGp);
    await client.until(() => view.maskGp.visible);
  };
  await begin();
  const box = model().openBoxData!;
  // The first attempt to break the box off is made to fail, which must not prevent a later one.
  await playground.trouble('refuse?at=DUNGEON_BOXBREAK_REQ');
  view.onMove({ x: 700, y: 1100 });
  await client.until(() => box.isRefused);
  await begin();
  // `box` is still the right object here, because `PanelDataMap` keeps the record of a box that
  // stays on the map.
  await client.until(() => !box.isRefused && box.isMy);
  view.onMove({ x: 700, y: 1100 });
  await client.until(() => !model().openBoxData);
  expect(view.maskGp.visible).toBe(false);
  await begin();
  await client.until(() => !model().openBoxData?.getLeftTime());
  // News without content, sent at the moment when the time has run out, must not stop the box from
  // being collected.
  push({ ups: [] });
  await client.until(() => !view.map.chests.get(key));
  expect(view.boxLb.text).toBe('可开宝箱：4');
});

test('who has left the map gives up a box, even if he hears too late that he has begun it', async () => {
  (await enter()).closeSelf();
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  const p = '725,1235';
  // The box is given the player's own id, so `openBoxData` finds it although his map is closed.
  push({ ub: { p, aid: AvatarUtil.getAid(), cd: 3000 } });
  const begin = () => client.applyFunc(ProtoType.DUNGEON_BOXBEGIN_REQ, p);
  client.tellLate(begin, ProtoType.DUNGEON_BOXBEGIN_RES);
  expect(model().openBoxData?.isBreak).toBe(true);
});

test('the others can be hidden, and an echo of the own step moves nobody', async () => {
  const { map, ownSB } = await enter();
  // The records keep the order in which they came, and the last one is the player's own.
  const { aid } = [...model().panelDataMap.player.values()].at(-1)!;
  // Without `s` this is a mere echo: the record takes x 100, but the figure stays at 800.
  push({ ups: [{ aid, x: 100, y: 100 }] });
  await client.pass(300);
  expect([map.ownPanel?.x, map.players.all.length]).toEqual([800, 7]);
  client.tap(ownSB);
  // Newcomer 5 gets a record but no figure, as the others are hidden. With `s` the own figure is
  // moved at once to x 100.
  push({ aps: [{ aid: 5, x: 1, y: 1 }], ups: [{ aid, x: 100, y: 100, s: true }] });
  await client.pass(300);
  expect([map.ownPanel?.x, map.players.all.length]).toEqual([100, 1]);
});

test('the ranking comes page by page, and a refused page is asked for again', async () => {
  client.App.ViewManager.open(ViewConst.GrandHuntRankView);
  await client.until(() => model().as.length === 18);
  await playground.trouble('refuse?at=DUNGEON_LOOKRANK_REQ');
  // The 40 hunters fill three pages of 18, 18 and 4. Page 1 is there, so four requests are enough
  // for the other two even when one is refused.
  for (let turn = 0; turn < 4; turn++) await ask(ProtoType.DUNGEON_LOOKRANK_REQ);
  expect([model().as.length, model().currPage]).toEqual([40, 3]);
  // The map asks for its one row while the list is being read. Somebody else leads by now.
  const [first, second, ...others] = model().as;
  // The held list now disagrees with the server. A row with the former leader at place 1, merged
  // by `updateRank`, would push out both the holder of that place and his own old row, leaving 39.
  model().as = [{ ...second!, r: 1 }, { ...first!, r: 2 }, ...others];
  await client.applyFunc(GrandHuntConst.ASK_OWN_PLACE);
  expect(model().as).toHaveLength(40);
});

test('a ranking that was on its way when the connection broke comes after the return', async () => {
  await playground.trouble('drop?at=DUNGEON_LOOKRANK_REQ');
  client.App.ViewManager.open(ViewConst.GrandHuntRankView);
  // The test before leaves `currPage` at 3, so this waits until the old ranking is cleared; the 18
  // rows awaited next are then fresh ones.
  await client.until(() => !model().currPage);
  await client.until(() => model().as.length === 18);
});
