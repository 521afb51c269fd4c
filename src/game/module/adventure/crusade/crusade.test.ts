/*
 * Plays the crusade through one client that the tests share: it enters once, and before each test
 * only the scene's UI is closed, so no test begins with a new client. `trouble` changes the stage
 * of the contest or disturbs the connection, the tests act by taps or requests, and then they wait
 * until a view or the model shows the outcome. Their order counts: the first one leaves the
 * contest at '开战', and the last one ends it.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { PlayId } from '@/common/hubs/PlayId';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { WorldBossRewardView } from '@/game/module/adventure/shared/WorldBossRewardView';
import type { CrusadeFightForItem } from './CrusadeFightForItem';
import type { CrusadeFightForView } from './CrusadeFightForView';
import type { CrusadeLogView } from './CrusadeLogView';
import { CrusadeModel } from './CrusadeModel';
import type { CrusadeRankView } from './CrusadeRankView';
import type { CrusadeView } from './CrusadeView';
import type { CrusadeWinView } from './CrusadeWinView';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Crusade);
const stage = (name: string) => playground.trouble(`stage?contest=讨伐魔神&stage=${name}`);

async function enter(): Promise<CrusadeView> {
  const { playCards } = await import('@/common/hubs/playCards');
  playCards.get(PlayId.crusade)?.enter();
  return client.sees('CrusadeView');
}

/**
 * Closes the battle and then its result. Each is waited for before it is closed, so a fight that
 * never shows or never ends in a result fails here.
 */
async function skipFight(): Promise<void> {
  await client.sees('FightBattle');
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.sees('CommResultView');
  client.App.ViewManager.close(ViewConst.CommResultView);
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

test('it is closed, announced on the home screen, and opens', async () => {
  const { timedModes } = await import('@/common/timedModes');
  const mode = timedModes.get(ActivityIds.CRUSADE)!;
  await stage('休战');
  // The new stage reaches the client some time after the call, so the mode is polled before it is
  // entered.
  await client.until(() => !mode.closesIn());
  mode.enter();
  expect(String(client.toasts.at(-1))).toContain('尚未开启');
  await stage('预告');
  await client.until(() => mode.opensIn() > 0);
  // While the contest is only announced the mode is offered although `closesIn` is 0. Entering
  // works then, but the group with the fight button stays hidden.
  expect([mode.isOffered?.(), mode.closesIn()]).toEqual([true, 0]);
  expect((await enter()).battleGp.visible).toBe(false);
  await stage('开战');
  await client.until(() => mode.closesIn() > 0);
  expect(mode.opensIn()).toBe(0);
});

test('who was never told how it stands asks the server as he enters', async () => {
  // Puts the `s` of a fresh model into the live one, as if no word of the state had come yet. The
  // rest of the model stays as it is.
  model().s = new CrusadeModel().s;
  expect((await enter()).isShow()).toBe(true);
});

test('who taps its card again from another page gets in', async () => {
  const { playCards } = await import('@/common/hubs/playCards');
  playCards.get(PlayId.crusade)?.enter();
  // Opened without waiting for the first entry to finish, so the second one starts from another
  // page.
  client.App.ViewManager.open(ViewConst.SoulOut);
  await enter();
});

test('a fight and a robbery earn points, and the robbed one is safe for a while', async () => {
  const view = await enter();
  client.tap(view.battleBtn);
  await skipFight();
  expect(view.myLb.text).toContain('430');
  expect(view.battleNumLb.text).toContain('4');
  client.tap(view.scoreBtn);
  const { itemList } = await client.sees<CrusadeFightForView>('CrusadeFightForView');
  await client.pass(500);
  // A function, so that each check below fetches the cell anew.
  const row = () => itemList.cellAt(1) as CrusadeFightForItem;
  // Read before the tap, because the robbery may change what the target holds. The gain expected
  // below is a tenth of it, rounded up: 95 held would bring 10, and 440 points in all.
  const held = Number(model().robs[1]!.p);
  client.tap(row().fightForBtn);
  // Tapped in the same turn as the first target, before any reply. The total expected below has
  // room for the gain from cell 1 only.
  client.tap((itemList.cellAt(2) as CrusadeFightForItem).fightForBtn);
  await skipFight();
  expect(model().pp).toBe(430 + Math.ceil(held / 10));
  // Takes 29 as well as 21, so the time spent on the fight doesn't matter. Thirty seconds later
  // the text has to be empty.
  expect(row().timeLb.text).toMatch(/2\d/);
  await client.pass(30_000);
  expect(row().timeLb.text).toBe('');
});

test('who closes the list of targets before the reply sees how his robbery ends', async () => {
  const view = await enter();
  client.tap(view.scoreBtn);
  const list = await client.sees<CrusadeFightForView>('CrusadeFightForView');
  // Not awaited: the list closes in the same turn, so the reply finds it gone, and the battle and
  // its result have to show all the same.
  void client.applyFunc(ProtoType.CRUSADE_ROBAVA_REQ, model().robs[2]!.id);
  list.closeSelf();
  await skipFight();
});

test('comments fly after their delay, also after a lost connection, and none once the screen has closed', async () => {
  const view = await enter();
  await client.applyFunc(ProtoType.CRUSADE_LOAD_REQ);
  await client.until(() => view.lbGp.count === 2);
  await client.pass(10_100);
  expect(view.lbGp.count).toBe(0);
  await playground.trouble('drop');
  await client.until(() => view.lbGp.count === 2);
  await client.until(() => view.lbGp.count === 0);
  // Hands the push straight to the model, without the server, so the test decides the moment at
  // which a comment arrives.
  const push = () => model().notify(ProtoType.CRUSADE_PUSH, { lg: { lid: 1, fill: ['甲', 1] } });
  push();
  await client.pass(1100);
  // The view closes right after this push, while the delay of the comment still runs. Neither this
  // one nor the one before may be left in the group.
  push();
  view.closeSelf();
  await client.pass(1100);
  expect(view.lbGp.count).toBe(0);
});

test('pages of the ranking add up, and a late one of the other tab is dropped', async () => {
  // Names the tab but no page: asking again for the same tab has to bring the next 20 rows, hence
  // 20 and then 40.
  const ask = (tab: number) => client.applyFunc(ProtoType.CRUSADE_LOADRANK_REQ, tab);
  model().clearRankInfo();
  model().updateData({ rs: null });
  void ask(0);
  await client.until(() => model().rs.length === 20);
  void ask(0);
  await client.until(() => model().rs.length === 40);
  void ask(0);
  void ask(1);
  await client.until(() => model().rs.length > 0);
  // Leaves time for the late reply of tab 0. Its rows would follow or replace the ranks 1 to 7 of
  // tab 1.
  await client.pass(500);
  expect(model().rs.map(({ r }) => r)).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

test('the log and the first page of the ranking are asked for again when they were lost with the connection', async () => {
  // Set before the view opens, so that it strikes the first request for the log.
  await playground.trouble('drop?at=CRUSADE_LOADLOG_REQ');
  const log = client.App.ViewManager.open(ViewConst.CrusadeLogView) as CrusadeLogView;
  await client.until(() => log.contentLb.text !== '');
  client.tap(log.tabList.getTabBtn(2)!);
  await client.pass(500);
  const { height } = log.itemScr;
  expect(height).toBeGreaterThan(300);
  // A tab that is refused doesn't show the log of the one before. The tabs stay under the finger.
  await playground.trouble('refuse?at=CRUSADE_LOADLOG_REQ');
  client.tap(log.tabList.getTabBtn(1)!);
  await client.pass(500);
  expect([log.contentLb.text, log.itemScr.height]).toEqual(['', height]);
  await playground.trouble('drop?at=CRUSADE_LOADRANK_REQ');
  const { list } = client.App.ViewManager.open(ViewConst.CrusadeRankView) as CrusadeRankView;
  await client.until(() => list.items.length > 0);
});

test('the rewards have two tabs, those of the world boss three; the small panel always has ten places', async () => {
  const open = (type?: number) =>
    client.App.ViewManager.open(ViewConst.WorldBossRewardView, type) as WorldBossRewardView;
  // Without a type the view shows the rewards of the world boss; type 2 below gives those with two
  // tabs.
  expect(open().mainTL.views).toHaveLength(3);
  const view = open(2);
  expect(view.mainTL.views).toHaveLength(2);
  expect(view.mainList.items).toHaveLength(6);
  const { WorldBossSRankView } = await import('@/game/module/adventure/shared/WorldBossSRankView');
  const panel = view.addChild(Object.assign(new WorldBossSRankView(), { type: 2 }));
  await client.pass(100);
  expect(panel.list.items.items[0]).toMatchObject({ r: 1, n: expect.stringMatching(/^S\d\./) });
  panel.updateView();
  // The last place has nobody in it, so it carries a placeholder for the name and 0 damage. That
  // way the list reaches ten however few have a rank.
  expect(panel.list.items.items.at(-1)).toMatchObject({ r: 10, n: { markup: '虚位以待' }, d: 0 });
});

test('it ends while the player is inside', async () => {
  const view = await enter();
  client.tap(view.scoreBtn);
  await client.sees('CrusadeFightForView');
  // Not awaited, since the battle must still be on the screen when the contest ends.
  void client.applyFunc(ProtoType.CRUSADE_FIGHTBOSS_REQ);
  await client.sees('FightBattle');
  await stage('休战');
  await client.until(() => model().isClosed);
  // How he did in the run would tell how the fight ends.
  expect(client.isOpen('CrusadeWinView')).toBe(false);
  await skipFight();
  await client.sees('CrusadeWinView');
  // The card is up although the damage in the model is back at 0, so its texts can't be read from
  // there any more.
  expect(model().dmg).toBe(0);
  expect(view.battleGp.visible).toBe(false);
  expect(view.timeLb.text).toContain('距离开启');
  // The countdown of the card takes five seconds; the rest is a small margin.
  await client.pass(5100);
  expect(client.isOpen('CrusadeWinView')).toBe(false);
  // Who has come back into the game since his last fight reads of no damage, not of none.
  const damageOf = async (...fights: { ban: number; dmg: number }[]) => {
    // Plays a whole run by pushes: `s: 1` opens it with 5 points, the fights are merged one after
    // the other, and `s: -1` ends it, which brings up the card.
    client.tell(ProtoType.CRUSADE_PUSH, { s: 1, pp: 5 });
    for (const fight of fights) model().updateData(fight);
    client.tell(ProtoType.CRUSADE_PUSH, { s: -1, ban: 0 });
    const { shLb } = await client.sees<CrusadeWinView>('CrusadeWinView');
    client.App.ViewManager.close(ViewConst.CrusadeWinView);
    // Gives false for a hidden line and its text otherwise, so one helper serves both checks.
    return shLb.visible && shLb.text;
  };
  expect(await damageOf()).toBe(false);
  // The two fights add up, 1000 + 2000 = 3000; a card that knew the last one only would read 2000.
  expect(await damageOf({ ban: 1, dmg: 1000 }, { ban: 2, dmg: 2000 })).toContain('3000');
});
