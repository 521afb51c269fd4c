/*
 * Plays the war through one client against a playground server, from the first entry to the end of
 * the war. The tests share that client and its model and build on each other: the team founded in
 * the second test is the one that later dies, is kicked and gathers members, so their order
 * matters. News is either caused in the playground, by taps and requests, or fed straight into the
 * client with `push`, which the server doesn't learn of.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { WarfareBattleItem } from './fight/WarfareBattleItem';
import type { WarfareBattleView } from './fight/WarfareBattleView';
import type { WarfareDieTips } from './fight/WarfareDieTips';
import type { WarfareMapView } from './map/WarfareMapView';
import type { WarfareRankView } from './results/WarfareRankView';
import type { WarfareTeamView } from './team/WarfareTeamView';
import type { PersonRank, Team, TeamPush, WarfareBody, WarPlayer } from './warfareRecords';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Warfare);
const layer = () => client.viewOf<WarfareMapView>('WarfareMapView').mapLayer;
const stage = (name: string) => playground.trouble(`stage?contest=阵营之战&stage=${name}`);

/**
 * Follows the order of a real message: the model takes the body first, since listeners told by
 * `notify` read the model, and the drawing comes last so that a test can check positions right
 * away.
 */
function push(id: number, body: WarfareBody & Pick<TeamPush, 'isKick' | 'apply'>): void {
  model().take(body, id);
  model().notify(id, body);
  client.draw();
}

/**
 * The words are checked before the tap, so an unexpected question fails here instead of being
 * agreed to.
 */
async function agree(words: string): Promise<void> {
  await client.until(() => client.viewOf('CommonTipView'));
  const question = client.viewOf<CommonTipView>('CommonTipView');
  expect(String(question.contLb.textFlow)).toContain(words);
  await client.pass(600);
  client.tap(question.rightBtn);
  await client.pass(16);
}

async function enter(): Promise<void> {
  const { timedModes } = await import('@/common/timedModes');
  timedModes.get(99999)!.enter();
  await client.until(() => client.viewOf('WarfareMapView'));
}

beforeAll(async () => {
  // Nobody moves unless a test says so.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  // Comes after the mock, so that random numbers drawn while entering are fixed as well.
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('the war opens with its guide, and a player without a team is kept from foreign ground', async () => {
  await enter();
  expect(client.viewOf('WarfareGuideView')).toBeDefined();
  client.App.ViewManager.close(ViewConst.WarfareGuideView);
  expect(layer().roleMgr.all).toHaveLength(19);
  // Three refused moves leave one toast each, and the check below reads them in this order.
  layer().tapped({ x: 4, y: 4 });
  layer().tapped({ x: 3, y: 7 });
  await layer().goHome(model().getJiDiDotVo());
  expect(client.toasts.slice(-3)).toEqual(['不能进入敌方大营', '不能进入敌方村落', '已在大营之中']);
});

// One walk raises two questions in turn, founding a team and taking the village. Later moves first
// ask whether to give up what the team holds.
test('he founds a team on his way, holds a village, gives it up and attacks a mine', async () => {
  layer().tapped({ x: 9, y: 17 });
  await agree('自建一队');
  await agree('是否占领');
  await client.until(() => model().isDotTeam() && client.viewOf('WarfareTaskEffView'));
  expect(layer().myRole!.visible).toBe(false);
  expect(layer().eventUis.get(7004)!.barLb.text).toBe('14s');
  await client.until(() => client.toasts.includes('阵营之战·气运 +30'));
  layer().tapped({ x: 10, y: 18 });
  expect(client.toasts.at(-1)).toBe('队伍正驻守此处');
  // With the start point reset, news of the team on the cell it already holds must still raise no
  // question. The 300 that follow give a wrong one time to appear.
  layer().startPoint = { x: -1, y: -1 };
  push(ProtoType.WARFARE_TEAM_PUSH, { update: model().vo! });
  await client.pass(300);
  expect(client.viewOf('CommonTipView')).toBeUndefined();
  // It goes on holding the village for which nothing came of the move.
  layer().tapped({ x: 3, y: 7 });
  await agree('放弃');
  // Agreeing to give up isn't enough by itself: the target refuses the move, so the team still
  // holds building 4.
  expect([client.toasts.at(-1), model().isDotTeam()?.tid]).toEqual(['不能进入敌方村落', 4]);

  layer().tapped({ x: 13, y: 16 });
  await agree('放弃');
  await agree('地界');
  await client.until(() => client.viewOf<WarfareBattleView>('WarfareBattleView')?.list.cellAt(0));
  client.tap(
    (client.viewOf<WarfareBattleView>('WarfareBattleView').list.cellAt(0) as WarfareBattleItem).battleBtn,
  );
  await client.until(() => client.viewOf('FightBattle') && model().mvo[2]?.f === 1);
  // Taken while the fight is still open: the mission is already done, but its effect waits until
  // the fight closes. Hence false first, then true.
  const isCelebrated = [client.isOpen('WarfareTaskEffView')];
  client.App.ViewManager.close(ViewConst.FightBattle);
  expect([...isCelebrated, client.isOpen('WarfareTaskEffView')]).toEqual([false, true]);
  await client.until(() => client.toasts.some((text) => text.startsWith('击败了')));
  expect(model().getDotVo(7)!.occupied).toHaveLength(1);
});

test("the jump after a defeat is the own figure's, whoever moves first, and it may fly back afterwards", async () => {
  const own = model().vo!;
  const other = model().allVo[0]!;
  layer().updateFightState(false);
  // Starting from 0 makes the later check meaningful: the own figure can stand in the middle of
  // the window only if the map was scrolled to it.
  layer().mapScroll.scrollX = 0;
  // Another team moves first and must not use up the jump meant for the own figure.
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...other, point: { x: 1, y: 1 } } });
  expect(layer().roleMgr.get(other.uid)!.x).not.toBe(54);
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, point: { x: 11, y: 19 }, rcd: 2 } });
  expect(layer().grid.cellAt(layer().myRole!)).toEqual({ x: 11, y: 19 });
  expect(layer().windowPointOf(layer().myRole!).x).toBeCloseTo(layer().width / 2);
  // Names just the cell, so the `rcd` of 2 stays and the team remains dead. The next push sets it
  // to 0 and closes the death view.
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { uid: own.uid, point: own.point } as Team });
  expect(client.viewOf('WarfareDieTips')).toBeDefined();
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, rcd: 0 } });
  expect(client.viewOf('WarfareDieTips')).toBeUndefined();
  await client.until(() => client.viewOf('CommonTipView'));
  expect(layer().grid.cellAt(layer().myRole!)).toEqual(own.point);
  client.App.ViewManager.close(ViewConst.CommonTipView);
});

test('a team of which only the new cell is told keeps its members', () => {
  const { uid, vos, point } = model().allVo[0]!;
  // Goes to another cell and back, which leaves the team where the following tests expect it.
  for (const cell of [{ x: 2, y: 2 }, point]) {
    push(ProtoType.WARFARE_TEAM_PUSH, { update: { uid, point: cell } as Team });
    expect(model().allVo[0]).toMatchObject({ vos, point: cell });
  }
});

test('a batch spares those it excludes but removes for all, and a time of 0 leaves a running one', () => {
  const [first, second] = model().allVo;
  // This update excludes the player, so the team stays at 1/1. The removal in `rt` has no such
  // list and applies to him too, and `joincd` 0 doesn't overwrite the 9.
  const teamPush = { update: { ...first!, point: { x: 24, y: 24 } } };
  push(ProtoType.WARFARE_PUSH, { joincd: 9 });
  push(ProtoType.WARFARE_BATCH_PUSH, {
    ut: [{ excludeAids: [model().getAid()], teamPush }],
    rt: [second!.uid],
    joincd: 0,
  });
  expect(model().roleObj[first!.uid]!.pos).toEqual({ x: 1, y: 1 });
  expect(layer().roleMgr.get(second!.uid)).toBeUndefined();
  expect(model().getTeamCd()).toBe(9);
});

test('a kick is for good, and ends the death of the team; a move that founds a team shows it, even if that follows the reply', async () => {
  const own = model().vo!;
  const { teamInfo } = client.viewOf<WarfareMapView>('WarfareMapView');
  teamInfo.visible = true;
  // The team is dead when the kick comes, so the kick has to take away the team, its panel and the
  // death view together.
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, rcd: 9 } });
  push(ProtoType.WARFARE_TEAM_PUSH, { isKick: true });
  // News of the old team that name no members don't take him back.
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { uid: own.uid, point: own.point } as Team });
  expect([model().vo, teamInfo.visible, client.viewOf('WarfareDieTips')]).toEqual([
    undefined,
    false,
    undefined,
  ]);

  // The reply to the move arrives before the news of the team, and the panel must open all the
  // same. Once the player has closed it, further news of that team leaves it closed.
  model().notify(ProtoType.WARFARE_MOVE_RES, true);
  push(ProtoType.WARFARE_TEAM_PUSH, { update: own });
  expect(teamInfo.visible).toBe(true);
  client.tap(teamInfo.closeBtn);
  push(ProtoType.WARFARE_TEAM_PUSH, { update: own });
  expect(teamInfo.visible).toBe(false);
  // It stands on a mine that it may attack.
  (await client.sees('CommonTipView')).closeSelf();
});

test('an application that the captain leaves unanswered is refused, and a revival is confirmed first', async () => {
  const own = model().vo!;
  // Requests are caught here and don't reach the server, so the test decides alone what comes
  // back.
  const asked = vi.spyOn(client.viewOf('WarfareMapView').controller, 'applyFunc').mockReturnValue(null);
  // Nobody answers within the 2 seconds: the question closes and a refusal for applicant 5 goes
  // out.
  push(ProtoType.WARFARE_TEAM_PUSH, { apply: { aid: own.leader, uid: 5, cd: 2 } });
  await client.until(() => !client.viewOf('CommonTipView'));
  expect(asked).toHaveBeenLastCalledWith(ProtoType.WARFARE_APPLY_JUDGE_REQ, 5, false);

  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, rcd: 60 } });
  await client.pass(600);
  client.tap(client.viewOf<WarfareDieTips>('WarfareDieTips').dieBtn);
  await agree('复活');
  expect(asked).toHaveBeenLastCalledWith(ProtoType.WARFARE_REVIVE_REQ);

  await client.pass(600);
  client.tap(client.viewOf<WarfareDieTips>('WarfareDieTips').dieBtn);
  await client.until(() => client.viewOf('CommonTipView'));
  // The team revives while the question about reviving is open, which must close the question too.
  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, rcd: 0 } });
  expect(client.viewOf('CommonTipView')).toBeFalsy();
  asked.mockRestore();

  push(ProtoType.WARFARE_TEAM_PUSH, { update: { ...own, rcd: 60 } });
  // The mock is gone, so this request is real. The death view is closed as soon as the call
  // returns, while the model's `rcd` may follow later.
  await client.applyFunc(ProtoType.WARFARE_REVIVE_REQ);
  expect(client.isOpen('WarfareDieTips')).toBe(false);
  await client.until(() => model().vo!.rcd === 0);
});

test('who arrives on a building is asked what to do once an application is answered', async () => {
  const asked = vi.spyOn(client.viewOf('WarfareMapView').controller, 'applyFunc').mockReturnValue(null);
  const question = () => String(client.viewOf<CommonTipView>('CommonTipView')?.contLb.textFlow);
  const { leader } = model().vo!;
  push(ProtoType.WARFARE_TEAM_PUSH, {
    update: { ...model().vo!, point: { x: 14, y: 17 } },
    apply: { aid: leader, uid: 5, cd: 3 },
  });
  // Half of the 3 seconds for the application: the arrival is already noted in `startPoint`, but
  // the application still holds the screen. Its refusal makes room for the question about
  // attacking.
  await client.pass(1500);
  expect([layer().startPoint, question()]).toEqual([{ x: 14, y: 17 }, expect.stringContaining('申请')]);
  await client.until(() => question().includes('是否进攻'));
  expect(asked).toHaveBeenLastCalledWith(ProtoType.WARFARE_APPLY_JUDGE_REQ, 5, false);
  client.viewOf('CommonTipView').closeSelf();
  asked.mockRestore();
});

test('a ranking that was lost with the connection is asked for again', async () => {
  // Cuts the connection at the ranking request, so the place stays blank until the request is
  // repeated and answered.
  await playground.trouble('drop?at=WARFARE_LOAD_RANK_REQ');
  const ranking = client.App.ViewManager.open(ViewConst.WarfareRankView) as WarfareRankView;
  expect(ranking.myPaiMingLab.text).toBe('');
  await client.until(() => model().as?.length);
  // Points of 0 may be left out.
  push(ProtoType.WARFARE_LOAD_RANK_RES, { me: { r: 9 } as PersonRank });
  expect(ranking.totalLab.text).toBe('我的气运：0');
  ranking.closeSelf();
  // No reward view is open here, so closing the ranking empties `me`.
  expect(model().me).toBeUndefined();
});

test("after a lost connection the map shows the server's picture again", async () => {
  client.App.ControllerManager.getController(ControllerConst.Warfare)!.onReset();
  await playground.trouble('drop');
  await client.until(() => model().getGameTime() && client.App.readyNotify);
  await enter();
  // The same 19 figures as on the first entry. Earlier pushes had moved the own team to 14/17 in
  // the client alone, so the server puts it back on 13/16.
  expect(layer().roleMgr.all).toHaveLength(19);
  expect(layer().grid.cellAt(layer().myRole!)).toEqual({ x: 13, y: 16 });
});

test('a dead team is told so also when the map opens again', () => {
  const reopen = (rcd: number) => {
    // Set directly in the model without a push, so the death view can come only from opening the
    // map.
    model().vo!.rcd = rcd;
    client.App.ViewManager.open(ViewConst.WarfareMapView);
    return client.viewOf('WarfareDieTips') !== undefined;
  };
  expect([9, 0].map(reopen)).toEqual([true, false]);
});

test('a team gathers, changes its captain twice, loses a member and is left', async () => {
  const { teamInfo, teamInfoBtn } = client.viewOf<WarfareMapView>('WarfareMapView');
  const slots = () => [teamInfo.item0, teamInfo.item1, teamInfo.item2];
  // The pause keeps a tap from falling right after a change of places, when the panel guards
  // against stray taps.
  const press = async (part: Container) => {
    await client.pass(600);
    client.tap(part);
  };
  await press(teamInfoBtn);
  expect(slots().map(({ currentState }) => currentState)).toEqual(['vo', 'add', 'add']);
  await press(teamInfo.item1.addImg);
  await client.until(() => model().vo?.vos.length === 2);
  // The team stands on a mine that it may attack.
  await client.until(() => client.viewOf('CommonTipView'));
  client.viewOf('CommonTipView').closeSelf();
  await press(teamInfo.item2.addImg);
  await agree('申请担任队长');
  await client.until(() => !model().isCaptain());
  // The captain comes first, so the player has moved to the second slot, the only one he may close
  // now.
  expect(slots().map(({ closeBtn }) => closeBtn.visible)).toEqual([false, true, false]);

  await press(teamInfo.applyBtn);
  await client.until(() => model().isCaptain());
  expect([teamInfo.applyGp.visible, model().getApplyCd() > 0]).toEqual([false, true]);
  // The player is captain again, so this kicks without a question. His own slot, now the first,
  // asks before he leaves.
  await press(teamInfo.item2.closeBtn);
  await client.until(() => model().vo?.vos.length === 2);
  expect(teamInfo.item2.currentState).toBe('add');

  await press(teamInfo.item0.closeBtn);
  await agree('离开');
  await client.until(() => !model().vo);
  expect([teamInfo.visible, layer().myRole?.visible, model().getTeamCd() > 0]).toEqual([false, true, true]);
});

test('others go out of sight, and the team that the player has joined outlives its figure', async () => {
  const { allVo, camp } = model();
  // Looks for a team of the own camp with fewer than three members, so that there is room to join.
  const { uid } = allVo.find(({ c, vos }) => c === camp && vos.length < 3)!;
  await client.applyFunc(ProtoType.WARFARE_JOIN_REQ, uid);
  // Sets the others moving until one has lost its figure though its team is still known. Then 0.5
  // stops them again.
  vi.mocked(Math.random).mockReturnValue(0);
  await client.until(() => allVo.some((team) => !model().roleObj[team.uid]));
  vi.mocked(Math.random).mockReturnValue(0.5);
  expect(layer().myRole?.entry?.keyId).toBe(uid);
  push(ProtoType.WARFARE_TEAM_PUSH, { rmUid: uid });
  // News of the player may leave out his camp.
  push(ProtoType.WARFARE_PLAYER_PUSH, { update: { vo: { aid: model().getAid() }, tuid: uid } as WarPlayer });
  // Removing the figure doesn't end the membership, and an update without `c` keeps the camp known
  // before.
  expect([model().vo?.uid, model().camp, layer().myRole]).toEqual([uid, camp, undefined]);
  await client.applyFunc(ProtoType.WARFARE_QUIT_REQ);
});

test("a building is marked while the player's team is among its holders, whoever joins whom", () => {
  const dot = model().dotList.find(({ occupied }) => occupied?.length)!;
  const [team] = dot.occupied!;
  const isMarked = () => layer().eventUis.get(dot.dotUid)!.myPosImg.visible;
  const own = { vo: { aid: model().getAid() }, blood: 100 };
  const joined = { ...team!, vos: [...team!.vos, own] };
  // The same team is told first with the player as a member, then without him. The mark is read
  // after each push, so it has to appear and vanish again.
  const marks = [joined, team].map((update) => {
    push(ProtoType.WARFARE_TEAM_PUSH, { update });
    return isMarked();
  });
  expect(marks).toEqual([true, false]);
});

test('a tap meant for a team to join misses the one that has come into its place', async () => {
  const { allVo, camp } = model();
  const view = client.App.ViewManager.open(ViewConst.WarfareTeamView) as WarfareTeamView;
  // Replaces the teams on offer, redraws the list and touches its first row. It returns whether
  // the touch counted.
  const countsAmong = (...uids: number[]) => {
    model().take({ tvo: uids.map((uid) => ({ ...allVo[0]!, uid, c: camp, vos: [] })) });
    view.refresh();
    return client.touch(view.scroller.toGlobal({ x: 20, y: 20 }));
  };
  countsAmong(11, 12);
  await client.pass(1000);
  // From 11, 12 to 11 the first row stays and the second just goes, so the touch counts. From 11
  // to 12 the first row changes its team, so it doesn't.
  expect([countsAmong(11), countsAmong(12)]).toEqual([true, false]);
  // `countsAmong` has overwritten the teams, and later tests need the real ones.
  model().allVo = allVo;
  view.closeSelf();
});

test('the rewards go on naming the own place when the ranking above them closes', async () => {
  const rewards = client.App.ViewManager.open(ViewConst.WarfareRewardView)!;
  await client.until(() => model().me);
  // The ranking is closed as soon as it opens, and must leave `me` to the reward view below it.
  client.App.ViewManager.open(ViewConst.WarfareRankView)!.closeSelf();
  expect(model().me).toBeDefined();
  rewards.closeSelf();
});

test('after the last fight the end shows the camps, then by itself the best players', async () => {
  // A fight has to be open when the war ends, because the final view is expected to wait until it
  // closes.
  void client.App.ControllerManager.applyFunc(ControllerConst.Fight, ProtoType.FIGHT_TESTAVA_REQ, '');
  await client.until(() => client.isOpen('FightBattle'));
  await stage('休战');
  await client.until(() => !model().getGameTime());
  expect(client.viewOf('WarfareFinalView')).toBeUndefined();
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.isOpen('WarfareFinalView'));
  await client.until(() => client.viewOf('WarfareRankFinalView'));
  expect([client.viewOf('WarfareMapView'), client.viewOf('WarfareFinalView'), model().getGameTime()]).toEqual(
    [undefined, undefined, 0],
  );
});

test('the next war begins without the teams and points of the last', () => {
  // Makes sure that there is something to lose, as the check after the load would otherwise pass
  // on a model that was empty before.
  expect([model().allVo.length, model().country.length, model().qy]).not.toContain(0);
  model().take({ map: { dots: [] } }, ProtoType.WARFARE_LOAD_RES);
  expect([model().allVo, model().country, model().qy]).toEqual([[], [], 0]);
});

test('who has come from the list of modes sees how the war has ended, though the map has closed before', async () => {
  await stage('开战');
  client.App.ViewManager.closeScenceUi();
  client.App.ViewManager.open(ViewConst.PlayCollView);
  await enter();
  // The map is closed while the war still runs, so the final view has to appear without it.
  client.viewOf('WarfareMapView').closeSelf();
  await stage('休战');
  await client.until(() => client.viewOf('WarfareFinalView'));
});
