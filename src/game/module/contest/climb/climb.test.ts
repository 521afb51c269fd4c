/*
 * Plays through the tower with a client in a playground: it taps, requests and receives messages,
 * and the tests look at the views and the model. All tests share this one client and build on each
 * other, so each finds the floor, windows and claimed rewards as the earlier ones left them; their
 * order matters. until() waits for something to come about, while tell() hands the client a
 * message made up by the test. Faults and the opening or closing of the tower are brought about
 * through trouble().
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ChannelType } from '@/common/config/ChannelType';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ClimbMainView } from './ClimbMainView';
import type { ClimbRankView } from './ClimbRankView';
import type { ClimbRole } from './ClimbRole';
import type { ScoreShowView } from './ScoreShowView';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Climb);
/**
 * Looked up anew on each call, because some tests close and reopen the main view, and a layer kept
 * from before could be out of date.
 */
const layer = () => client.viewOf<ClimbMainView>('ClimbMainView').mapLayer;
const stage = (name: string) => playground.trouble(`stage?contest=九霄之巅&stage=${name}`);

/**
 * Called for its effect, not its answer: the tests expect the floor to open after it, or a toast
 * saying why it does not.
 */
async function knock(): Promise<void> {
  (await import('@/common/AvatarUtil')).AvatarUtil.isClimbOpen();
}

/**
 * An attack takes two taps, one on the figure to bring up the buttons beside it and one on the
 * right button, with some time passing in between.
 */
async function attack(figure: ClimbRole): Promise<void> {
  client.tap(figure.touchGp);
  await client.pass(600);
  client.tap(layer().roleClick.rightBtn);
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('the player enters, and flies to the cell that he taps', async () => {
  await knock();
  await client.until(() => layer().myRole);
  expect([layer().roleMgr.all.length, layer().npcMgr.all.length]).toEqual([7, 3]);
  layer().tapped({ x: 2, y: 2 });
  // The cell lies at 108, 108 on the map, so the wait ends only when the flight has fully arrived.
  await client.until(() => layer().myRole!.x === 108 && layer().myRole!.y === 108);
});

test('a guard goes where the server says, though that names only his cell', async () => {
  // The message carries just the id and the cell, so the rest of the guard's record has to survive
  // it. It is sent again whenever the model has another x, and the wait ends when the figure
  // itself has arrived, not merely its record.
  const guard = layer().npcMgr.all[0]!;
  const { i } = guard.npcVo!;
  await client.until(() => {
    // He may be sent on his round meanwhile.
    if (model().getNpcVo(i)?.x !== 3) client.tell(ProtoType.CLIMB_PUSH, { news: [{ i, x: 3, y: 4 }] });
    return layer().grid.cellAt(guard).x === 3;
  });
});

test('a tap ends an approach, and somebody who is in a fight is not attacked', async () => {
  const other = layer().roleMgr.all[0]!;
  layer().moveToAtkEnemy(other);
  layer().tapped({ x: 9, y: 9 });
  expect(layer().targetRole).toBeUndefined();
  // Ten minutes of protection, so that it cannot run out while the player approaches.
  other.playVo!.update({ fcd: 600 });
  await attack(other);
  await client.until(() => client.toasts.includes('对方正在战斗中'));
  // The refused attack must leave f as it was.
  expect(model().f).toBe(1);
  // Where he has walked to is where the map shows him the next time.
  const { playVo } = layer().myRole!;
  const { x, y } = layer().grid.cellAt(layer().myRole!);
  await client.until(() => playVo!.sx === x && playVo!.sy === y);
});

test('the buttons of a foe stay where they are on the screen, whichever of the two walks on', () => {
  const [{ roleClick, myRole }, rival] = [layer(), layer().npcMgr.all[0]!];
  const start = myRole!.position.clone();
  // Moves the player and the camera directly, without waiting for a flight.
  const walk = (x: number) => {
    myRole!.position.set(x, x);
    layer().cameraFollow();
  };
  walk(500);
  roleClick.setData(rival);
  const place = () =>
    Object.values(
      layer().windowPointOf({ x: roleClick.x + roleClick.btnGp.x, y: roleClick.y + roleClick.btnGp.y }),
    ).map(Math.round);
  // Compared in window coordinates, since on the map the buttons do move. The player then walks
  // from 500 to 600 and the rival by 40, and the place must come out the same.
  const before = place();
  walk(600);
  rival.x += 40;
  roleClick.follow();
  expect(place()).toEqual(before);
  // Puts the rival and the player back, so that the next tests find them where they were.
  rival.x -= 40;
  roleClick.setData(undefined);
  myRole!.position.copyFrom(start);
});

test('the result of an attack on him says how it went', async () => {
  // The attackers do not include the player, so he is the defender, and a v other than 1 means
  // that he has won.
  client.tell(ProtoType.CLIMB_PUSH, { fr: { ais: [1], v: 0 }, pa: 20 });
  // The result is looked for only after the battle has been closed.
  client.App.ViewManager.close(ViewConst.FightBattle);
  const result = await client.sees<CommResultView>('CommResultView');
  expect(result.descLb.text).toContain('击退');
  result.closeSelf();
});

test('he fights his way to the top, first against a player, claims a reward and unlocks the box', async () => {
  // Each number is the floor that the fight leads to, so the first is fought on floor 1 and the
  // last ends on 5.
  for (const floor of [2, 3, 4, 5]) {
    // The player who was given 600 seconds of protection earlier is passed over here.
    const rival = layer().roleMgr.all.find(({ playVo }) => playVo!.getFcd() <= 0)!;
    await attack(floor === 2 ? rival : layer().npcMgr.all[0]!);
    await client.until(() => client.viewOf('FightBattle'));
    client.App.ViewManager.close(ViewConst.FightBattle);
    const result = await client.sees<CommResultView>('CommResultView');
    expect([layer().currFloor, result.descLb.text]).toEqual([floor, expect.stringContaining(`第${floor}层`)]);
    result.closeSelf();
  }
  client.tap(client.viewOf<ScoreShowView>('ScoreShowView').sBtn);
  await client.until(() => model().takes.length === 1);
  const box = layer().topFloorAward!;
  client.tap(box.boxImg);
  // This is somebody else's move, so it must not close the group of the box; only the player's own
  // would.
  client.tell(ProtoType.CLIMB_MOVE_PUSH, { id: 1, ex: 2, ey: 2, k: model().k });
  expect(box.showGrp.visible).toBe(true);
  // The panel of the floor ends at 258.
  expect(layer().windowPointOf(box.overGp).y).toBeGreaterThan(258);
  // The group of the box and the buttons beside a figure must give way to each other, whichever is
  // tapped last.
  const shown = () => [box.showGrp.visible, layer().roleClick.visible];
  client.tap(layer().npcMgr.all[0]!.touchGp);
  expect(shown()).toEqual([false, true]);
  client.tap(box.boxImg);
  expect(shown()).toEqual([true, false]);
  await client.pass(600);
  client.tap(box.openBtn);
  await client.until(() => box.bar.visible);
  // Reopening builds the display again while the box is being unlocked, so the bar can only come
  // back from the time kept in the model.
  client.App.ViewManager.close(ViewConst.ClimbMainView);
  client.App.ViewManager.open(ViewConst.ClimbMainView);
  await client.until(() => layer().topFloorAward?.bar.visible);
  await client.meanwhile(() => model().bget === 1);
  expect(layer().topFloorAward!.boxImg.source).toBe('qxzb_img_bx2_png');
  // Having reached the top, he must also bear the title that goes to the player whose id is k.
  expect(layer().myRole!.titleImg.visible).toBe(true);
});

// Of the ids 0 to 299 the newest 200 are 100 to 299; taking away 299 leaves 199 lines, ending with
// 298. Were it taken away before the cut, 200 would remain.
test("the tower's chat keeps the newest lines only, and none that was taken away", () => {
  const chat = client.App.ControllerManager.getControllerModel(ControllerConst.Chat);
  const msgs = Array.from({ length: 300 }, (_, id) => ({
    id,
    t: ChannelType.climb,
    st: id,
    sAct: { avo: { id: 1 } },
  }));
  chat.pushChatData({ msgs, rids: [299] });
  for (const list of [model().crossMsgs!, model().cAllMsgs!])
    expect([list.length, list.at(-1)!.id]).toEqual([199, 298]);
});

test("after a lost connection the floor shows the server's picture again", async () => {
  // With the guards cleared by hand, the three seen later can only have come with the renewed
  // state. Waiting for isLoadData to fall first makes sure that the loss has been noticed.
  layer().npcMgr.clear();
  await playground.trouble('drop');
  await client.until(() => !model().isLoadData);
  await client.until(() => layer().npcMgr.all.length === 3);
  expect([layer().currFloor, model().isLoadData]).toEqual([5, true]);
});

test('the gains of a fight and of the box fly up also when the floor has been closed', async () => {
  // Replaces the real display, so that the calls can be counted and nothing flies up.
  const shows = vi.spyOn((await import('@/framework/services')).services, 'showItems').mockReturnValue();
  const ob = [{ k: 1301, v: 2 }];
  client.viewOf('ClimbMainView').closeSelf();
  client.tell(ProtoType.CLIMB_PUSH, { fr: {}, ob });
  client.tell(ProtoType.CLIMB_BOXREWRAD_PUSH, { ob });
  await client.until(() => shows.mock.calls.length > 1);
  // Both gains are shown once and in order, but no result window opens without the floor.
  expect([shows.mock.calls, client.isOpen('CommResultView')]).toEqual([[[ob], [ob]], false]);
  shows.mockRestore();
});

test('who has moved stands on his new cell when the floor is opened again', () => {
  const { fv } = [...model().pvs.values()][0]!;
  // The floor is still closed from the test before, so there is no figure to move; the model must
  // keep the new cell for the reopening.
  client.tell(ProtoType.CLIMB_PUSH, { up: { fv, ex: 4, ey: 5 } });
  client.App.ViewManager.open(ViewConst.ClimbMainView);
  expect(layer().grid.cellAt(layer().roleMgr.get(fv.aid)!)).toEqual({ x: 4, y: 5 });
});

// The reply is handed over too late to answer its request, so leaving must hang on the message
// itself.
test('a reply that comes too late for its request still takes the player out of the tower', () => {
  client.App.ViewManager.open(ViewConst.ClimbMainView);
  const leave = () => client.applyFunc(ProtoType.CLIMB_QUIT_REQ);
  client.tellLate(leave, ProtoType.CLIMB_QUIT_RES);
  expect([client.viewOf('ClimbMainView'), model().isLoadData]).toEqual([undefined, false]);
});

test('a ranking that comes too late for its request shows all the same', async () => {
  await playground.trouble('refuse?at=CLIMB_RANK_REQ');
  const told = client.toasts.length;
  const ranking = client.App.ViewManager.open(ViewConst.ClimbWeekRankView) as ClimbRankView;
  // The toast shows that the request has failed; only then does the ranking arrive.
  await client.until(() => client.toasts.length > told);
  client.tell(ProtoType.CLIMB_RANK_RES, { me: { r: 7 } });
  // The reply brings no rows, yet the list has 20, because its length is at least the configured
  // size.
  expect([ranking.list.items.length, ranking.myRankLb.text]).toEqual([20, '我的名次：7']);
  // A reply without his row says nothing of him.
  model().clearRankInfo();
  client.tell(ProtoType.CLIMB_RANK_RES, { as: [] });
  expect(ranking.myRankLb.text).toBe('我的名次：7');
  // A place of 0 counts as unranked, unlike a missing row, which leaves the old text standing.
  client.tell(ProtoType.CLIMB_RANK_RES, { me: { r: 0 } });
  expect(ranking.myRankLb.text).toBe('我的名次：未上榜');
  ranking.closeSelf();
});

// Goes through both refusals: first the wait after leaving, then the closed tower. In between, the
// wait must have run out before he knocks, or he would be turned away again.
test('who has left must wait, and when the tower closes those inside must leave', async () => {
  await client.applyFunc(ProtoType.CLIMB_QUIT_REQ);
  await knock();
  expect([client.viewOf('ClimbMainView'), client.toasts.at(-1)]).toEqual([undefined, '刚刚离塔，请稍后再入']);

  await stage('开塔');
  await client.until(() => !model().getNcd());
  await knock();
  await client.until(() => layer().myRole);
  await stage('闭塔');
  await client.until(() => !client.viewOf('ClimbMainView'));
  await knock();
  expect([client.viewOf('ClimbMainView'), client.toasts.at(-1)]).toEqual([undefined, '尚未开放']);
});
