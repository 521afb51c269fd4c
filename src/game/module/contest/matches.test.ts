/*
 * Plays the cross-server match, the immortal match and the tournament through a real client
 * against a sandbox server. The helpers move a contest to a named stage, wait for what the client
 * then shows, and tap as a player would; some tests feed the client messages directly to get a
 * timing that the sandbox wouldn't give. One client serves the whole file, so models and stages
 * carry over from test to test, and only the open screens are closed in between. A test that needs
 * a certain stage therefore sets it itself.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { PlayId } from '@/common/hubs/PlayId';
import type { CommTaskItem } from '@/common/label/CommTaskItem';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { RankIds } from '@/common/rank/RankIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { LingBaoAttrUpView } from '@/game/module/growth/lingbao/LingBaoAttrUpView';
import type { HomeBottomView } from '@/game/module/home/home/HomeBottomView';
import type { CrossmacthMobaiView } from './crossmacth/CrossmacthMobaiView';
import type { CrossmacthRankView } from './crossmacth/CrossmacthRankView';
import type { CrossmacthTenItem } from './crossmacth/CrossmacthTenItem';
import type { CrossmacthView } from './crossmacth/CrossmacthView';
import type { ImmmatchAvaItem } from './immmatch/ImmmatchAvaItem';
import type { ImmmatchElimItem } from './immmatch/ImmmatchElimItem';
import type { ImmmatchElimView } from './immmatch/ImmmatchElimView';
import type { ImmmatchPrelimPop } from './immmatch/ImmmatchPrelimPop';
import type { ImmmatchPrelimTipsView } from './immmatch/ImmmatchPrelimTipsView';
import type { ImmmatchPrelimView } from './immmatch/ImmmatchPrelimView';
import type { ImmmatchRankRewView } from './immmatch/ImmmatchRankRewView';
import type { ImmmatchRankView } from './immmatch/ImmmatchRankView';
import type { ImmmatchTask } from './immmatch/ImmmatchTask';
import type { WjbzChampionView } from './wjbz/WjbzChampionView';
import type { WjbzCheerView } from './wjbz/WjbzCheerView';
import type { WjbzMainView } from './wjbz/WjbzMainView';
import type { WjbzSelectionGameView } from './wjbz/WjbzSelectionGameView';
import type { WjbzThirtytwoView } from './wjbz/WjbzThirtytwoView';

const playground = new Playground();
/**
 * Assigned in beforeAll, so it can be used inside tests and helpers, but not while the file loads.
 */
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
// Closes the screens only. What the models and the sandbox hold stays as the test before has left
// it.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * Imported at the call, after the client has been started, like the other game modules that the
 * tests reach into.
 */
const held = async (itemId: number) => (await import('@/common/ItemUtils')).ItemUtils.getItemCount(itemId);
/**
 * Enters a contest the way its card does, and does nothing if there is no such card.
 */
const enterCard = async (id: number) => (await import('@/common/hubs/playCards')).playCards.get(id)?.enter();

/**
 * The pause of 1100 is longer than the second between two looks of the bracket's timer, so a view
 * gets the news and also notices a mode that has changed with time.
 */
async function goTo(contest: string, stage: string): Promise<void> {
  await playground.trouble(`stage?${new URLSearchParams({ contest, stage })}`);
  await client.pass(1100);
}

/**
 * Waits for the fight to appear before closing it. Closing at once could miss one whose reply is
 * still on its way.
 */
async function skipFight(): Promise<void> {
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
}

async function result(): Promise<string> {
  await skipFight();
  const view = await client.sees<CommResultView>('CommResultView');
  const text = view.textLb.text + view.descLb.text;
  // Closed here, so that the next call can't read the result of an earlier fight.
  view.closeSelf();
  return text;
}

test('the cross-server match: closed, a march, a worship, the settlement', async () => {
  const { ViewManager, ControllerManager } = client.App;
  ViewManager.open(ViewConst.PlayCollView);
  await goTo('跨服论道', '关闭');
  // Two entries without waiting for the first, as by a double tap. Together they may give only one
  // toast.
  for (const _tap of [1, 2]) void enterCard(PlayId.Crossmacth);
  await client.pass(1000);
  expect(client.toasts.filter((text) => text === '活动尚未开启')).toHaveLength(1);
  await goTo('跨服论道', '将开');
  // Loading the contest's data alone mustn't open its screen; that is left to the card.
  await ControllerManager.applyFunc(ControllerConst.Crossmacth, ProtoType.MATCH_LOAD_REQ);
  expect(client.isOpen('CrossmacthView')).toBe(false);
  await enterCard(PlayId.Crossmacth);
  const view = await client.sees<CrossmacthView>('CrossmacthView');
  expect([view.fightGp.visible, view.timeLb.text]).toEqual([false, expect.stringContaining('后开启')]);

  await goTo('跨服论道', '开战');
  client.tap(view.battleBtn);
  await client.until(() => view.marchGp.visible);
  // During the march neither the back button nor the way to the immortal match may take the player
  // off the screen. The first answers with a toast, the second does nothing, which the lines after
  // the fight confirm.
  client.tap(view.fullDlg.backBtn);
  expect([view.marchLb.text, client.toasts.at(-1)]).toEqual(['3 秒后开战', '对决将至，不可分心']);
  client.tap(view.immmatchBtn);
  expect(ViewManager.isMainScreen(ViewConst.CrossmacthView)).toBe(true);
  expect(await result()).toBe('星数 +1，当前段位 玄阶一');
  expect(client.isOpen('ImmmatchView')).toBe(false);
  expect(view.rewardLb.text).toBe('胜场 3/3');

  // These are copies of the numbers before the purchase, so the later lines can compare with them.
  const { fn, buysLeft } = ControllerManager.getControllerModel(ControllerConst.Crossmacth);
  client.tap(view.addBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.until(() => view.triesLb.text === `剩余次数 ${fn + 1}`);
  // The model is asked again here, because the copy above doesn't follow it. One purchase less is
  // left, and the button goes since the bought try is there.
  expect([
    view.addBtn.visible,
    ControllerManager.getControllerModel(ControllerConst.Crossmacth).buysLeft,
  ]).toEqual([false, buysLeft - 1]);

  const worship = ViewManager.open(ViewConst.CrossmacthMobaiView) as CrossmacthMobaiView;
  client.tap(worship.mobaiBtn);
  await client.until(() => !worship.mobaiBtn.enabled);
  // Claiming the reward for 3 wins moves the goal on to 6, while the wins stay at 3.
  await ControllerManager.applyFunc(ControllerConst.Crossmacth, ProtoType.MATCH_WINREWARD_REQ, 3);
  expect(view.rewardLb.text).toBe('胜场 3/6');
  worship.closeSelf();
  await goTo('跨服论道', '结算');
  expect(view.timeLb.text).toContain('后结算');

  const board = ViewManager.open(ViewConst.CrossmacthRankView) as CrossmacthRankView;
  const isVacant = () => (board.mainList.cellAt(0) as CrossmacthTenItem).nobodyLb.visible;
  client.draw();
  // Looked at before the answer: the first place mustn't be called vacant while nobody knows yet
  // who holds it.
  expect([board.rightLb.text, isVacant()]).toEqual(['', false]);
  await client.until(() => board.rightLb.text);
  const ranking = ControllerManager.getControllerModel(ControllerConst.Rank);
  // Puts a rank into the model by hand and notifies, to see that the board follows later news as
  // well as the first answer.
  ranking.updateData({ tp: RankIds.Crossmacth, me: { r: 345 } });
  ranking.notify();
  client.draw();
  expect(board.rightLb.text).toContain('345');
});

test('who has turned to another screen before the reply is not taken to the contest', async () => {
  await goTo('跨服论道', '开战');
  // Together with the line below this opens each contest that is entered further down, so a
  // refused entry can't make the test pass.
  await goTo('仙道大会', '海选');
  for (const contest of ['讨伐魔神', '阵营之战', '仙魔战场']) await goTo(contest, '开战');
  const { timedModes } = await import('@/common/timedModes');
  const { playCards } = await import('@/common/hubs/playCards');
  const open = client.App.ViewManager.openIds;
  // None of these entries is awaited: their replies are meant to arrive after the player has
  // opened his bag.
  playCards.get(PlayId.Crossmacth)!.enter();
  for (const id of ['Immmatch', 'CRUSADE', 'WARFARE', 'XIANMO'] as const)
    timedModes.get(ActivityIds[id])!.enter();
  client.App.ViewManager.open(ViewConst.PackView);
  await client.pass(1000);
  // Exactly one screen more than before. Any contest that opened itself on its reply would appear
  // in this list.
  expect(client.App.ViewManager.openIds).toEqual([...open, ViewConst.PackView]);
});

test('a march that is closed from outside frees the menu', async () => {
  await goTo('跨服论道', '开战');
  const menu = client.App.ViewManager.getOpenView(ViewConst.HomeBottom) as HomeBottomView;
  // Watched from before the march, so the calls show the whole course: held once, freed once.
  const hold = vi.spyOn(menu, 'preventClick');
  const view = client.App.ViewManager.open(ViewConst.CrossmacthView) as CrossmacthView;
  client.tap(view.battleBtn);
  await client.until(() => view.marchGp.visible);
  // Goes past the view's own buttons. If the release hung on the end of the march alone, the menu
  // would stay blocked.
  client.App.ViewManager.closeScenceUi();
  expect(hold.mock.calls).toEqual([[true], [false]]);
});

test('a try that has come back before the screen shows is asked for', async () => {
  await goTo('跨服论道', '开战');
  const { Socket } = await import('@/framework/net/Socket');
  const send = vi.spyOn(Socket.getInstance(), 'send');
  // The time of 10 runs out during the pause of 100, when no screen of the contest is there to
  // notice it.
  client.tell(ProtoType.MATCH_PUSH, { fnCd: 10 });
  await client.pass(100);
  client.App.ViewManager.open(ViewConst.CrossmacthView);
  // The view has to ask on opening, as the moment when the countdown ended is already past.
  await client.until(() => send.mock.calls.some(([{ type }]) => type === ProtoType.MATCH_REFRESHNUM_REQ));
  // While it waits for its answer, the next test would ask in vain.
  await client.pass(500);
  send.mockRestore();
});

// Guards against a loop: if an answer of 0 led to another question, client and server would go on
// without end.
test('a recovery time of 0 asks once, also when the answer says 0 again', async () => {
  const { Socket } = await import('@/framework/net/Socket');
  // Nothing reaches the server, so the two messages below are the only ones that the client hears
  // on this matter.
  const send = vi.spyOn(Socket.getInstance(), 'send').mockReturnValue(true);
  for (const type of [ProtoType.MATCH_PUSH, ProtoType.MATCH_REFRESHNUM_RES]) {
    client.tell(type, { fnCd: 0 });
  }
  // One request for two messages: the push causes it, the answer doesn't repeat it.
  expect(send.mock.calls.map(([{ type }]) => type)).toEqual([ProtoType.MATCH_REFRESHNUM_REQ]);
  send.mockRestore();
});

test('a ranking of the immortal match without anybody says so, also to who has no row himself', async () => {
  const ranking = client.App.ViewManager.open(ViewConst.ImmmatchRankView) as ImmmatchRankView;
  // An empty list and no row for the player. The empty list alone counts as an answer, otherwise
  // the board would wait for ever.
  client.tell(ProtoType.FAIRY_MATCH_LOOK_RANK_RES, { as: [] });
  expect(ranking.emptyLb.text).not.toBe('');
  // The sandbox answers too.
  await client.until(() => ranking.list.items.length);
});

test('a jump to the immortal match tells who may not enter yet why not, and asks nothing of the server', async () => {
  const { ViewMapUtils } = await import('@/common/ViewMapUtils');
  const { ownRole } = await import('@/common/gates');
  const role = ownRole();
  const { l } = role;
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
  const told = client.toasts.length;
  // Set low only around the jump and put back directly after it, so the refusal has to be decided
  // at once and later tests find the role unchanged.
  role.l = 1;
  ViewMapUtils.jumpToDlg(ViewMapingIndex.ImmmatchView);
  role.l = l;
  // Nothing sent and one toast more: the client itself judges who may enter.
  expect([send.mock.calls.length, client.toasts.length - told]).toEqual([0, 1]);
  send.mockRestore();
});

test('a popup of rewards keeps its size under the finger when a tab has no headings', () => {
  const rewards = client.App.ViewManager.open(ViewConst.ImmmatchRankRewView) as ImmmatchRankRewView;
  client.draw();
  const height = rewards.commDlg.dlgHeight;
  // The third tab, for single fights, is the one without headings.
  client.tap(rewards.mainTL.getTabBtn(3)!);
  expect(rewards.topGp.visible).toBe(false);
  // The popup may grow but not shrink, so the tab buttons don't move away under a finger.
  expect(rewards.commDlg.dlgHeight).toBeGreaterThanOrEqual(height);
});

test('the immortal match from the preliminaries to the champion, with a bet won and one lost', async () => {
  const { ViewManager, ControllerManager } = client.App;
  // A function, so that each use reads the model as it is at that moment.
  const model = () => ControllerManager.getControllerModel(ControllerConst.Immmatch);
  await goTo('仙道大会', '海选');
  (await import('@/common/timedModes')).timedModes.get(ActivityIds.Immmatch)?.enter();
  const prelims = await client.sees<ImmmatchPrelimView>('ImmmatchPrelimView');
  // Taken before the fight, because the list of opponents can be another one by the time the
  // result is read.
  const { alias, n } = model().e[1]?.fvo ?? {};
  client.tap((prelims.list.cellAt(1) as ImmmatchAvaItem).btn);
  // Holds back the reply to the first fight, which leaves time to send a second request while the
  // first is still waiting.
  await playground.trouble('delay?at=FAIRY_MATCH_FIGHT_REQ&milliseconds=100');
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await new Promise(setImmediate);
  const second = await client.applyFunc(ProtoType.FAIRY_MATCH_FIGHT_REQ, model().e[2]?.fvo?.aid);
  // The second request is turned down as a repetition, so an impatient player doesn't fight twice.
  expect(second).toMatchObject({ ok: false, repeated: true });
  expect(await result()).toContain(`战胜 ${alias}.${n}，积分 +20`);
  client.tap(prelims.taskBtn);
  const tasks = await client.sees<ImmmatchTask>('ImmmatchTask');
  client.tap((tasks.list.cellAt(0) as CommTaskItem).getBtn);
  await client.until(() => model().g.length);
  // Task 1 has been claimed and goes behind the others, which keep the order of their table.
  expect(model().tasks.map(({ id }) => id)).toEqual([2, 3, 4, 1]);

  const ranking = ViewManager.open(ViewConst.ImmmatchRankView) as ImmmatchRankView;
  await client.until(() => ranking.list.items.length);
  expect(ranking.emptyLb.visible).toBe(false);

  await goTo('仙道大会', '三十二强竞猜');
  // The preliminaries close by themselves when the bracket begins.
  expect(client.isOpen('ImmmatchPrelimView')).toBe(false);
  const bracket = ViewManager.open(ViewConst.ImmmatchElimView) as ImmmatchElimView;
  const cell = (index: number) => bracket.list.cellAt(index) as ImmmatchElimItem;
  // Goes the player's way through both windows. The button of the first goes off only when the bet
  // has come back into the model, so waiting for it also proves that the bet has arrived.
  const bet = async (side: 'gp0' | 'gp1') => {
    await client.pass(600);
    client.tap(cell(0).btn);
    const choice = await client.sees<ImmmatchPrelimPop>('ImmmatchPrelimPop');
    client.tap(choice[side]);
    client.tap(choice.btn);
    const stake = await client.sees<ImmmatchPrelimTipsView>('ImmmatchPrelimTipsView');
    client.tap(stake.buyBtn);
    await client.until(() => !choice.btn.enabled);
    choice.closeSelf();
  };
  await bet('gp0');
  // Another match of the same round: the bet on the first one already stands for the round, so the
  // tap gives a toast instead of the window. The 32 players of this round make 16 matches.
  client.tap(cell(1).btn);
  expect([client.toasts.at(-1), model().k?.length]).toEqual(['本轮已经助威过了', 16]);
  bracket.listScr.scrollY = 100;
  // Repeats a match that the model has, as news of other players' bets would. The list is drawn
  // again and must keep its position.
  client.tell(ProtoType.FAIRY_MATCH_PUSH, { uk: [model().k?.at(-1)] });
  expect(bracket.listScr.scrollY).toBe(100);
  bracket.listScr.scrollY = 0;
  await goTo('仙道大会', '三十二强交战');
  // While the fights go on there is nothing to tap in a cell.
  expect(cell(0).btn.visible).toBe(false);
  await goTo('仙道大会', '十六强竞猜');
  // The view stays on the round it showed, so the player has to turn the page. The step is allowed
  // only now that the next round has begun.
  client.tap(bracket.rbtn);
  await bet('gp1');
  await goTo('仙道大会', '落幕');
  // The bet on the left side was won and the one on the right side lost.
  expect(
    model()
      .rs.filter(({ t }) => t === 2)
      .map(({ w }) => w),
  ).toEqual([true, false]);
  // After the end the same button plays the fight back.
  client.tap(cell(0).btn);
  await skipFight();
  // The next contest has no champion yet.
  await goTo('仙道大会', '海选');
  // The bracket of the last contest is dropped with the start of the next, and with it the
  // champion.
  expect(model().k).toBeUndefined();
});

// The two halves of a fight's reply are kept apart: the numbers go into the model however late
// they come, the film of the fight only while the player is waiting for it.
test('a fight whose reply comes too late counts, and is not shown', async () => {
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.Immmatch);
  // One more than now, so an ignored reply can't be mistaken for a counted one.
  const points = model.t + 1;
  const fight = () => client.applyFunc(ProtoType.FAIRY_MATCH_FIGHT_REQ, 1);
  client.tellLate(fight, ProtoType.FAIRY_MATCH_FIGHT_RES, { t: points, frst: { v: 1 } });
  expect([model.t, client.isOpen('FightBattle')]).toEqual([points, false]);
});

test('the tournament from a seat to the worship, with a bet won and one lost', async () => {
  const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Wjbz);
  await enterCard(PlayId.Wjbz);
  const main = await client.sees<WjbzMainView>('WjbzMainView');
  const menu = client.App.ViewManager.getOpenView(ViewConst.HomeBottom) as HomeBottomView;
  // Whether any part of the chat is visible in the menu: it is on the main screen, and gives way
  // to the seats.
  const hasChat = () => menu.chatGp.children.some(({ visible }) => visible);
  expect(hasChat()).toBe(true);
  client.tap(main.enterBtn);
  const seats = await client.sees<WjbzThirtytwoView>('WjbzThirtytwoView');
  expect(hasChat()).toBe(false);
  // A free seat is taken without a fight.
  seats.seatList.emit('itemtap', { index: 13 });
  // Another one, chosen before the answer, doesn't cost him this one.
  seats.seatList.emit('itemtap', { index: 20 });
  // List indices count from 0 and seats from 1, so index 13 is seat 14. The later tap on index 20
  // must not replace it.
  await client.until(() => model().ThirtytwoVo.get(14)?.fashion);
  expect(client.isOpen('FightBattle')).toBe(false);
  // What the seat looks like before the fight, to tell when it changes hands on the screen.
  const before = model().ThirtytwoVo.get(9)?.fashion;
  seats.seatList.emit('itemtap', { index: 8 });
  await client.until(() => client.isOpen('FightBattle'));
  // The seat is attacked before he has seen that it is his.
  client.tell(ProtoType.OVERLORD_FIGHT_PUSH, { fvo: { rpt: { v: 1 }, cvo: { n: '云归' }, pos: 9 } });
  // News of an attack waits while the fight is still being shown, because it would give away that
  // the seat was won.
  expect(client.isOpen('CommonTipView')).toBe(false);
  expect(await result()).toContain('夺得第 9 席');
  // The seat still shows its former holder while the result is open. It changes only after the
  // player has dealt with the windows.
  expect(model().ThirtytwoVo.get(9)?.fashion).toBe(before);
  await client.closes('CommonTipView');
  await client.until(() => model().ThirtytwoVo.get(9)?.fashion !== before);
  expect(model().myrec).toHaveLength(2);

  /** Gives what the bet has brought when the next stage has come. */
  const bet = async (
    { tree }: Pick<WjbzChampionView, 'tree'>,
    node: number,
    side: 'leftItem' | 'rightItem',
    next: string,
  ) => {
    // Held before the stake is paid, so the value returned is what the bet brought less what it
    // cost: above 0 if won, below 0 if lost.
    const gold = await held(ItemIds.gold);
    client.tap(tree.buttonOf(node)!);
    const cheer = await client.sees<WjbzCheerView>('WjbzCheerView');
    // Picks both sides in turn and then the wanted one, to show that the last choice counts.
    for (const item of [cheer.leftItem, cheer.rightItem, cheer[side]]) client.tap(item.pickBtn);
    client.tap(cheer.cheerBtn);
    client.tap((await client.sees<LingBaoAttrUpView>('LingBaoAttrUpView')).okBtn);
    await client.until(() => !cheer.cheerBtn.enabled);
    // Checked before the window closes: the mark has to be on the side that was picked last.
    expect(cheer[side].cheeredGp.visible).toBe(true);
    cheer.closeSelf();
    await goTo('万界霸主', next);
    return (await held(ItemIds.gold)) - gold;
  };
  await goTo('万界霸主', '小组首轮助威');
  const groups = await client.sees<WjbzSelectionGameView>('WjbzSelectionGameView');
  expect(groups.myGroupLb.text).toBe('我的分组：地组');
  expect(await bet(groups, 4, 'leftItem', '小组次轮交战')).toBeGreaterThan(0);
  // In the second round's fights its node takes no bets, so the button is off.
  expect([groups.timeLb.text, groups.tree.buttonOf(2)?.enabled]).toEqual([
    expect.stringContaining('小组次轮'),
    false,
  ]);
  // The match of the first round is over, and the same button now shows its fight.
  client.tap(groups.tree.buttonOf(4)!);
  await skipFight();
  // He has won the first round, and finds himself in both.
  groups.tree.show(model().bracket!.getSelectionGame(2), () => 0);
  // Not each part of the tree can carry the player's mark, so those without one are passed over.
  const isMarked = (part: object) => 'ownImg' in part && (part.ownImg as { visible: boolean }).visible;
  expect(groups.tree.children.filter(isMarked)).toHaveLength(2);

  await goTo('万界霸主', '决赛助威');
  const final = await client.sees<WjbzChampionView>('WjbzChampionView');
  expect(await bet(final, 1, 'rightItem', '落幕')).toBeLessThan(0);
  // He has met somebody stronger: a letter has told him so, with what the window promises.
  const { listData } = client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
  // Two letters of the same title: the first tells of the lost semi-final and brings its reward,
  // the second of an earlier advance.
  const [letter, victory] = listData.filter(({ title }) => title === '万界霸主');
  expect(victory?.content).toContain('晋级');
  expect([letter?.content, letter?.r]).toEqual([
    expect.stringContaining('半决赛'),
    expect.arrayContaining([{ k: ItemIds.ZJB, v: 800 }]),
  ]);
  client.tap(main.thumbsBtn);
  await client.until(() => !main.thumbsBtn.enabled);
  await goTo('万界霸主', '关闭');
  // With the end of the contest its screens close without a tap.
  expect(client.isOpen('WjbzChampionView')).toBe(false);
});

test('after a lost connection the tournament goes on where it stands by now', async () => {
  /** The client's time stands still meanwhile, so it misses the news of the stage. */
  const miss = async (stage: string) => {
    await playground.trouble('drop');
    await playground.trouble(`stage?${new URLSearchParams({ contest: '万界霸主', stage })}`);
  };
  await goTo('万界霸主', '小组首轮助威');
  await client.applyFunc(ProtoType.OVERLORD_LOAD_REQ);
  // Loading the data doesn't open a screen by itself.
  expect(client.isOpen('WjbzMainView')).toBe(false);
  await enterCard(PlayId.Wjbz);
  client.tap((await client.sees<WjbzMainView>('WjbzMainView')).enterBtn);
  const groups = await client.sees<WjbzSelectionGameView>('WjbzSelectionGameView');
  expect(groups.tree.buttonOf(2)?.enabled).toBe(false);
  await miss('小组次轮助威');
  // The view that is open catches up after the client has connected again: the second round now
  // takes bets.
  await client.until(() => groups.tree.buttonOf(2)?.enabled);
  expect(groups.timeLb.text).toContain('助威剩余');
  await miss('决赛助威');
  // Two stages apart also means another screen, which has to come up although the news of the
  // change was missed.
  await client.until(() => client.isOpen('WjbzChampionView'));
});

test('a bet whose reply was lost with the connection counts in its popup once the tournament is loaded', async () => {
  const avo = { aid: 900_001, n: '青莲' };
  const seat = { afterVo: { p: 32, avo }, cheerNum: 0, mySelfCheerNum: 0, isCheer: false, isNowGame: true };
  const times = { tid: 5, cheerTime: 30, lastTime: 60 };
  // Starts a new tournament first, so that no bet of an earlier test is left in the model.
  client.tell(ProtoType.OVERLORD_STAGE_PUSH, { s: 6 });
  client.tell(ProtoType.OVERLORD_STAGE_PUSH, { s: 5, svo: times });
  // The same seat is given for both sides, which is enough to see a bet arrive.
  const popup = client.App.ViewManager.open(ViewConst.WjbzCheerView, seat, seat) as WjbzCheerView;
  await client.pass(100);
  // Makes sure that the button is on beforehand, otherwise the check at the end would prove
  // nothing.
  expect(popup.cheerBtn.enabled).toBe(true);
  // The bet as the server tells it on loading. Its position 32 is the seat's own, which is how it
  // finds the popup's side.
  const cheerAids = [{ pos: 32, cost: [{ k: ItemIds.gold, v: 10 }] }];
  client.tell(ProtoType.OVERLORD_LOAD_RES, {
    s: 5,
    stage: [times, { tid: 6, pos: [{ p: 32, avo }], cheerAids }],
  });
  await client.pass(100);
  // The popup must take the bet from the loaded data, as it has never had a reply of its own.
  expect([popup.cheerBtn.enabled, popup.leftItem.cheeredGp.visible]).toEqual([false, true]);
  popup.closeSelf();
});

test('a new tournament begins without the fights and worships of the last', () => {
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.Wjbz);
  // Leftovers put in by hand, so that the test doesn't depend on what was played before.
  Object.assign(model, { wnum: 1, pubrec: [{ tid: 1 }] });
  client.tell(ProtoType.OVERLORD_STAGE_PUSH, { s: 6 });
  // Both are back at their starting values after the push alone, without a full load.
  expect([model.wnum, model.pubrec]).toEqual([0, []]);
});
