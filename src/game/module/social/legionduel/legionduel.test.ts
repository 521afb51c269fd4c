/*
 * Plays one member's way through a whole contest against a playground server: sign-up, choice of
 * team, match, round result, standings, and a second contest. The steps build on each other, since
 * each stage is set on the server and the client's model and views carry over to the next. Most
 * checks therefore wait for the model or a view to catch up before they look. Along the way a
 * request is lost and the connection dropped, to see that the screens recover.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LegionDuelTeamType } from './LegionDuelConst';
import type { LegionDuelMainView } from './main/LegionDuelMainView';
import type { LegionDuelRankView } from './popups/LegionDuelRankView';
import type { LegionDuelResultView } from './popups/LegionDuelResultView';

const playground = new Playground();
// Closes the playground even when the test fails halfway.
afterAll(() => playground.close());

test('a member watches a duel from the sign-up to the standings', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager } = client.App;
  const model = ControllerManager.getControllerModel(ControllerConst.LegionDuel);
  // Moves the contest on the server; the client learns of it later, hence the `until` after most
  // calls.
  const turnTo = (stage: string) => playground.trouble(`stage?contest=仙盟对决&stage=${stage}`);
  const tap = async (target: Parameters<typeof client.tap>[0]) => {
    // Lets time pass before the tap. The tap on team 3 below skips this on purpose, so that it
    // falls while the request for team 2 is still running.
    await client.pass(600);
    client.tap(target);
  };
  const view = ViewManager.open(ViewConst.LegionDuelMainView) as LegionDuelMainView;
  const { signGp, joinGp, duelGp } = view;

  await tap(signGp.signBtn);
  // The contest is still shut, so the button answers with a refusal instead of a request.
  expect(client.toasts.at(-1)).toMatch(/尚未开始/);
  await turnTo('报名');
  await client.until(() => model.getSignTime() > 0);
  await tap(signGp.signBtn);
  await client.until(() => joinGp.visible);
  const offered = () => [joinGp.team1, joinGp.team2, joinGp.team3].map(({ teamBtn }) => teamBtn.visible);
  // Signing up leads straight to the teams, but the member may not choose yet. The change of job
  // and the renewed entry below alter that.
  expect(offered()).toEqual([false, false, false]);

  void ControllerManager.applyFunc(ControllerConst.Legion, ProtoType.LEGION_CHANGE_JOB_REQ, 900_001, 1);
  void ControllerManager.applyFunc(ControllerConst.LegionDuel, ProtoType.LEGIONDUEL_ENTERREADY_REQ);
  await client.until(() => offered().every(Boolean));
  await tap(joinGp.team2.teamBtn);
  // Only one of them can be joined.
  client.tap(joinGp.team3.teamBtn);
  await client.until(() => model.cvo?.myTeam === 2);
  // With `myTeam` at 2 only that team keeps its button, which now means leaving.
  expect(offered()).toEqual([false, true, false]);
  await tap(joinGp.team2.teamBtn);
  await client.until(() => offered().every(Boolean));
  // 0 stands for no team, so all three are on offer again.
  expect(model.cvo?.myTeam).toBe(0);
  // Joins once more, so that the member has a team in the stages that follow.
  await tap(joinGp.team2.teamBtn);
  await client.until(() => model.cvo?.myTeam === 2);

  await turnTo('盟主交战');
  await client.until(() => model.getGroupTime() > 0);
  await tap(joinGp.joinBtn);
  await client.until(() => duelGp.visible);
  // The leaders' bout has no list of fights.
  expect([duelGp.nowLb.text, duelGp.list.items.length]).toEqual(['盟主战第一局', 0]);
  await client.until(() => duelGp.left0.figureMc.source.endsWith('_attack'));
  await client.until(() => duelGp.left0.figureMc.source.endsWith('_move'));

  // The spy stays for the rest of the test and its calls add up, so `hasSent` means "at any time
  // since" until mockClear.
  const send = vi.spyOn(client.App.Socket, 'send');
  const hasSent = (message: number) => send.mock.calls.some(([{ type }]) => type === message);
  // The request for the first page gets lost, and is sent once more.
  send.mockReturnValueOnce(true);
  const ranking = ViewManager.open(ViewConst.LegionDuelRankView) as LegionDuelRankView;
  await client.until(() => ranking.list.items.length > 0);
  // That nobody stands on one board isn't said of the next, which is still to come.
  ranking.list.items = [];
  expect(ranking.emptyLb.visible).toBe(true);
  client.tap(ranking.tabList.getTabBtn(2)!);
  expect([ranking.list.items.length, ranking.emptyLb.visible]).toEqual([0, false]);
  await client.until(() => ranking.list.items.length > 0);
  await playground.trouble('drop');
  // The match page was open, so the main view asks to be let in again once the connection is back.
  await client.until(() => hasSent(ProtoType.LEGIONDUEL_ENTERACTIVITY_REQ));
  // Looks the model up at each call, so the checks after the drop don't depend on `model` still
  // being the one in use.
  const current = () => ControllerManager.getControllerModel(ControllerConst.LegionDuel);
  await client.until(() => current().rankAs.length > 0);
  expect(ranking.list.items).toHaveLength(current().rankAs.length);
  ViewManager.close(ViewConst.LegionDuelRankView);

  await turnTo('轮空');
  await client.until(() => duelGp.boutLb.text === '轮空');
  const { vsImg, leftCard, rightCard, list } = duelGp;
  // Without an opponent there is no pairing to show, so both cards and the sign between them are
  // hidden.
  expect([vsImg, leftCard, rightCard].map(({ visible }) => visible)).toEqual([false, false, false]);
  expect(list.items).toHaveLength(0);

  await turnTo('分队分胜负');
  await client.until(() => duelGp.list.items.length === 3);
  await client.until(() => !duelGp.right1.visible);
  expect([duelGp.left1.visible, duelGp.left2.visible]).toEqual([true, false]);
  // Changes of stage only refresh the match page; they must not count as leaving it.
  expect(hasSent(ProtoType.LEGIONDUEL_QUITACTIVITY_REQ)).toBe(false);
  await tap(duelGp.roundLastBtn);
  await client.until(() => duelGp.roundLb.text === '仙道第二轮');
  // An earlier round is only looked at: no figures fight and no clock runs.
  expect([duelGp.left1.visible, duelGp.timeLb.visible]).toEqual([false, false]);

  await turnTo('休战');
  await client.until(() => !current().ap);
  // Going back from the match first asks for the teams. That is refused now, and the view falls
  // back to the sign-up.
  await tap(view.fullDlg.backBtn);
  await client.until(() => signGp.visible);

  await turnTo('本轮结束');
  await client.until(() => ViewManager.isOpen(ViewConst.LegionDuelResultView));
  const result = ViewManager.getOpenView(ViewConst.LegionDuelResultView) as LegionDuelResultView;
  expect(result.leftCard.markImg.source).toBe('com_fonts_sl_png');
  await turnTo('闭幕');
  // The open result turns to the standings by itself, without a second popup.
  await client.until(() => result.peakGp.visible);
  // By now the main view is gone, and the standings are forgotten as soon as they are shown.
  expect([view.isShow(), current().cls, result.place1Card.nameLb.text]).toEqual([
    false,
    undefined,
    '问道天宫',
  ]);

  // The button below the standings leads to a ranking that agrees with them.
  ViewManager.open(ViewConst.LegionDuelRankView, LegionDuelTeamType.peak);
  await client.until(() => current().rankAs[0]?.ln === '问道天宫');
  ViewManager.close(ViewConst.LegionDuelRankView);

  ViewManager.close(ViewConst.LegionDuelResultView);
  // The result of a round doesn't cover the fight that the player watches.
  void ControllerManager.applyFunc(ControllerConst.LegionDuel, ProtoType.LEGIONDUEL_REPORT_REQ, '1:1');
  await client.until(() => ViewManager.isOpen(ViewConst.FightBattle));
  // Should no result be held, a match without sides is enough: countWins then finds no opponent
  // and leaves his count alone.
  client.tell(ProtoType.LEGIONDUEL_PUSH_GAME, { rdsvo: current().rdsvo ?? { r: 1, upds: [{}] } });
  expect(ViewManager.isOpen(ViewConst.LegionDuelResultView)).toBe(false);
  ViewManager.close(ViewConst.FightBattle);
  // Closing the fight releases the waiting popup at once, so no `until` is needed.
  expect(ViewManager.isOpen(ViewConst.LegionDuelResultView)).toBe(true);
  // Standings that came while a round's result was up, and that nobody saw, don't follow the next one.
  client.tell(ProtoType.LEGIONDUEL_PUSH_CLOSE, { cls: { 1: { fvo: { ln: '旧盟' } } } });
  ViewManager.close(ViewConst.LegionDuelResultView);
  // Closing the popup drops standings it never got to show.
  expect(current().cls).toBeUndefined();
  await turnTo('分队');
  await client.until(() => current().ap);
  const another = ViewManager.open(ViewConst.LegionDuelMainView) as LegionDuelMainView;
  // The guild has already signed up, so the same button enters directly.
  await tap(another.signGp.signBtn);
  await client.until(() => another.joinGp.visible);
  // Earlier quits are wiped out, so the check below can only see the one sent by closing the view.
  send.mockClear();
  ViewManager.close(ViewConst.LegionDuelMainView);
  expect(hasSent(ProtoType.LEGIONDUEL_QUITREADY_REQ)).toBe(true);
});
