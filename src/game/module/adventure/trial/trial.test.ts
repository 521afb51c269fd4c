/*
 * Plays the trial through one client in the playground: invitations from chat, records, teams,
 * sweeps and the count to the start. The tests share that client and its models, so progress and
 * settings carry over from one to the next; the fights bring the last cleared stage to 203 and
 * then 204. Some tests tap through the views, others feed the model or tell the client a message
 * directly. Waits stand between a request and the state that its reply should change.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SweepItem } from '@/game/module/adventure/sweep/SweepItem';
import type { SweepView } from '@/game/module/adventure/sweep/SweepView';
import type { TrialBossData } from './TrialBossIcon';
import type { TrialTeam } from './TrialModel';
import type { TrialPlayerItem } from './TrialPlayerItem';
import type { TrialRecordView } from './TrialRecordView';
import type { TrialView } from './TrialView';

const playground = new Playground();
let client: Client;

/**
 * Looked up at each call, because `client` has no value until beforeAll has run.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Trial);
/**
 * A bare team without members. The test of the count overrides `leader` and `vos`, since #count
 * needs the player as leader of a full team.
 */
const team = (uid: number, cid: number) => ({ uid, cid, leader: 1, vos: [] });

async function follow(cid: number, uid: number): Promise<void> {
  const { chatLinks, ShareType } = await import('@/common/chat/chatChannels');
  // Calls the handler that chat links of the trial use. If none were registered, nothing would
  // happen here and the wait that follows in the test would fail.
  chatLinks.get(ShareType.trial)?.({ tvo: { cid, uid } });
}

async function skipFight(): Promise<void> {
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.isOpen('CommResultView'));
  client.App.ViewManager.close(ViewConst.CommResultView);
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
// Closes the views only. What the models hold stays, so moving a test can change the stage that it
// starts from.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

// One row for each ground of refusal, told apart by its toast: the team has disbanded, the team is
// full, the stage isn't open yet.
test.each([
  [203, 7, '队伍已解散'],
  [203, 2032, '队伍已满员'],
  [205, 2050, '尚未开启此关'],
])('the invitation to stage %i, team %i is refused', async (cid, uid, reason) => {
  await follow(cid, uid);
  await client.until(() => client.toasts.includes(reason));
  // A refusal must leave both sides untouched, with no team in the model and no room on the
  // screen.
  expect([model().vo, client.isOpen('TrialView')]).toEqual([undefined, false]);
});

test('records that got lost with the connection are asked for again', async () => {
  await playground.trouble('drop?at=TRIAL_DETAILS_REQ');
  const view = client.App.ViewManager.open(ViewConst.TrialRecordView, 1) as TrialRecordView;
  const holder = () => view.recordItem1.data.vo?.act.n;
  await client.until(holder);

  // Those of another stage never stand in for them.
  const known = holder();
  await follow(205, 2050);
  await client.pass(500);
  expect(holder()).toBe(known);
  await playground.trouble('refuse?at=TRIAL_DETAILS_REQ');
  const { list } = view.itemListHead;
  const stages = list.items.items as TrialBossData[];
  // The strip ignores a tap on the chosen stage, so the event has to carry one that isn't
  // selected.
  list.emit('itemtap', { item: stages.find(({ isSelect }) => !isSelect) } as never);
  // Without an answer neither the stage before nor this one has a holder there.
  const { nameLb } = view.recordItem1;
  await client.pass(500);
  expect(nameLb.text).toBe('');
});

test('an invitation leads into the team, whose leader starts the fight', async () => {
  await follow(203, 2030);
  await client.until(() => model().vo?.uid === 2030);
  const room = client.App.ViewManager.getOpenView(ViewConst.TrialView) as TrialView;
  // Somebody else leads this team, so the button that starts the fight stays hidden.
  expect(room.battleGp.visible).toBe(false);
  await client.meanwhile(() => !model().vo);
  await skipFight();
  // Winning at 203 makes it the last cleared stage and ends the team. The player hasn't picked a
  // stage himself, so the room moves on to the next one, 204.
  expect([model().now, model().vo, room.itemListHead.chosen?.id]).toEqual([203, undefined, 204]);
});

test('a team that the player has recruited starts by itself once it is full', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 2) as TrialView;
  await client.until(() => room.itemListPlayer.items.length === 3);
  client.tap(room.createBtn);
  // Nobody taps the automatic button. The room asks for the setting itself when the reply to the
  // creation comes while it is off.
  await client.until(() => Boolean(room.automaticBtn.data.isShow));
  void room.applyFunc(ProtoType.TRIAL_RECRUIT_REQ);
  await client.meanwhile(() => model().vo?.vos.length === 3);
  await client.until(() => room.time === 3);
  await skipFight();
  // The wait above saw the count fall from 5 to 3 without a tap. #start then puts it back to 5 as
  // it asks for the fight.
  expect([model().now, room.time]).toEqual([204, 5]);
});

test('cleared stages are swept one by one or with their chapter', async () => {
  const sweep = async (chapter: number, point: number, button: 'createBtn' | 'joinBtn') => {
    const room = client.App.ViewManager.open(ViewConst.TrialView, chapter) as TrialView;
    await client.pass(600);
    const { list } = room.itemListHead;
    list.emit('itemtap', { item: list.items.items[point - 1], index: point - 1 } as never);
    await client.pass(600);
    // Read before the tap, since the sweep may move the room to a stage whose buttons read
    // otherwise.
    const label = room[button].label;
    const before = model().sids;
    client.tap(room[button]);
    // Compares the arrays themselves, so the model has to replace `sids` on a sweep; adding to the
    // old array would leave this waiting.
    await client.until(() => model().sids !== before);
    expect(room.receiveImg.visible).toBe(room.itemListHead.chosen?.id === chapter * 100 + point);
    return [label, model().sids.filter((id) => !before.includes(id))];
  };
  expect(await sweep(1, 2, 'createBtn')).toEqual(['扫荡', [102]]);
  // Here the request carries the chapter, 2, instead of the stage's id, and 201 is the only id
  // that it adds.
  expect(await sweep(2, 1, 'joinBtn')).toEqual(['一键扫荡', [201]]);
});

test('the reply to an earlier sweep leaves the stage that the player has chosen since', () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 1) as TrialView;
  const { list } = room.itemListHead;
  list.emit('itemtap', { item: list.items.items[1], index: 1 } as never);
  // This reply is one of those that choose the stage anew, but the tap has marked 102 as the
  // player's own choice, so #chooseStage returns early.
  client.tell(ProtoType.TRIAL_SWEEP_RES);
  expect(room.itemListHead.chosen?.id).toBe(102);
});

test('a captain recruits, sends somebody away and leaves', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 2) as TrialView;
  await client.pass(11_000);
  client.tap(room.createBtn);
  await client.until(() => model().vo);
  await client.pass(600);
  // The leader comes first and free places last. Place 1 is therefore free at first and then holds
  // the recruit, while place 0 is the captain throughout. Cells are fetched anew for each tap.
  const place = (index: number) => room.itemListPlayer.cellAt(index) as TrialPlayerItem;
  client.tap(place(1).zhaomuBtn);
  await client.meanwhile(() => model().vo?.vos.length === 2);
  await client.pass(600);
  const other = model().vo!.vos[1]!.aid;
  client.tap(place(1).closeBtn);
  await client.until(() => !model().vo?.vos.some(({ aid }) => aid === other));
  client.tap(place(0).closeBtn);
  await client.until(() => !model().vo);
  expect([room.selectGp.visible, room.battleGp.visible]).toEqual([true, false]);
});

test('who leaves has no team, also when the room has closed before the reply', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 2) as TrialView;
  client.tap(room.createBtn);
  await client.until(() => Boolean(model().vo));
  void room.applyFunc(ProtoType.TRIAL_QUIT_REQ);
  // The room that asked is gone when the reply comes, so the model must drop the team without it.
  room.closeSelf();
  await client.until(() => !model().vo);
});

test('a team that has parted while the connection was lost is gone', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 2) as TrialView;
  client.tap(room.createBtn);
  await client.until(() => Boolean(model().vo));
  await playground.trouble('lose?at=TRIAL_QUIT_REQ');
  void room.applyFunc(ProtoType.TRIAL_QUIT_REQ);
  await client.until(() => !model().vo && room.itemListPlayer.items.length === 3);
  expect(room.selectGp.visible).toBe(true);
});

test('a refused invitation leaves the open room the teams of its own stage', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 1) as TrialView;
  // Reads each team's stage, because the number of rows alone couldn't tell teams of 203 from the
  // room's own.
  const listed = () => room.itemListPlayer.items.items.map((item) => (item as TrialTeam).cid);
  await client.until(() => listed().length === 3);
  const own = listed();
  // The same invitation was refused in an earlier test, so a growing count, not the wording, shows
  // that this refusal has come.
  const told = client.toasts.length;
  await follow(203, 7);
  await client.until(() => client.toasts.length > told);
  await client.until(() => listed().length === 3);
  expect(listed()).toEqual(own);
});

test('the count to the start goes on whatever other teams do, and ends with the own one', async () => {
  const room = client.App.ViewManager.open(ViewConst.TrialView, 2) as TrialView;
  const leader = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.id!;
  const vos = [leader, 2, 3].map((aid) => ({ aid, n: '', l: 1, sc: 1 }));
  model().updateData({ vo: { ...team(9, 203), leader, vos } });
  model().notify();
  expect(room.time).toBe(5);
  for (const uid of [21, 22, 23]) {
    await client.pass(600);
    client.tell(ProtoType.TRIAL_TEAM_PUSH, { update: team(uid, 101) });
  }
  // Three waits of 600 ms make 1800 ms, which hold one tick of 1000 ms: 5 becomes 4. If each push
  // began the count again, no tick would ever be reached and 5 would remain.
  expect(room.time).toBe(4);
  model().updateData({ rmUid: 9 });
  await client.pass(2000);
  // Stopping keeps the time where it was. Had the count gone on, two more ticks would have brought
  // it to 2.
  expect(room.time).toBe(4);
});

test('after a team in another chapter, the room hears of new teams at its own stage', () => {
  model().updateData({ vo: team(9, 203) });
  const room = client.App.ViewManager.open(ViewConst.TrialView, 1) as TrialView;
  const cid = room.itemListHead.chosen!.id;
  model().updateData({ rmUid: 9 });
  model().updateData({ update: team(10, cid) });
  // While the team existed, the room watched 203. Once it is gone, #follow watches the chosen 103,
  // without which the model would drop team 10.
  expect([cid, model().vos.some(({ uid }) => uid === 10)]).toEqual([103, true]);
});

test('pushes add only teams of the watched stage, and remove the last copy; false keeps the list', () => {
  model().watchStage(101);
  model().updateData({ vos: [team(1, 101), team(2, 101), team(1, 101)], update: team(3, 102) });
  // Team 3 is at 102 and was dropped, leaving 1, 2, 1. Now 4 joins and the later 1 goes, which
  // gives 1, 2, 4; removing the earlier one would give 2, 1, 4.
  model().updateData({ update: team(4, 101), rmUid: 1 });
  // That is how the server says that it has nothing to tell.
  model().updateData({ vos: false as never });
  expect(model().vos.map(({ uid }) => uid)).toEqual([1, 2, 4]);
});

test('the list of events sweeps it with the other modes', async () => {
  const sweep = client.App.ControllerManager.getControllerModel(ControllerConst.Sweep);
  // With a single mode, nothing would be left for the second request below.
  expect(sweep.getList().length).toBeGreaterThan(1);
  client.App.ViewManager.open(ViewConst.ActivityMain, ActivityIds.SWEEP);
  await client.until(() => client.isOpen('SweepView'));
  const page = client.App.ViewManager.getOpenView(ViewConst.SweepView) as SweepView;
  const send = vi.spyOn(client.App.Socket, 'send');
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const [first, ...others] = sweep.getList().map(({ id }) => id);
  // One of them, and all before its reply has come.
  client.tap((page.itemList.cellAt(0) as SweepItem).sweepBtn);
  client.tap(page.recoveryBtn);
  await client.until(() => !sweep.getList().length);
  // Each mode shows what it has brought.
  expect([showItems.mock.calls.length, client.isOpen('CommResultView')]).toEqual([1 + others.length, false]);
  showItems.mockRestore();
  // What the valley gave waits in its storage bag.
  const valley = client.App.ControllerManager.getControllerModel(ControllerConst.SwordValley);
  expect(valley.b.length).toBeGreaterThan(0);
  const asked = send.mock.calls.filter(([{ type }]) => type === ProtoType.HELPER_REQ);
  // The second request leaves out the mode already asked for, though its reply is still due. Ids
  // 1, 2 and 3 would go out as "1" and then "2,3".
  expect(asked.map(([{ body }]) => body)).toEqual([{ ids: String(first) }, { ids: others.join() }]);
});

test('the records of a stage show also when they come late', async () => {
  const view = client.App.ViewManager.open(ViewConst.TrialRecordView, 1) as TrialRecordView;
  const { nameLb } = view.recordItem1;
  client.skip(11_000);
  // Until the reply comes, the item is marked as awaited and its name stays blank.
  expect(nameLb.text).toBe('');
  await client.until(() => nameLb.text !== '');
});
