/*
 * Plays the immortal module through a sandbox client: guides, a full run, the questions,
 * invitations between spouses, and news that arrive at awkward moments. Client and model are
 * shared and carry their state from test to test, so the order of the tests counts. Helpers walk
 * the map, fight and tap dialog options; some tests replace a single request or send, so that they
 * can hand over the reply themselves.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { drawWay } from '@test/adventures';
import { ItemIds } from '@/common/config/ItemIds';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { ExperienceView } from '@/game/module/adventure/hub/ExperienceView';
import type { MarriageHomeView } from '@/game/module/social/marriage/MarriageHomeView';
import type { MarriageSimpleBrideView } from '@/game/module/social/marriage/MarriageSimpleBrideView';
import { ImmortalDragonState, ImmortalStoryResType } from './ImmortalConst';
import type { ImmortalDoorView } from './ImmortalDoorView';
import type { LeadEntry } from './ImmortalLeadItem';
import type { ImmortalLeadView } from './ImmortalLeadView';
import type { ImmortalMapOpView } from './ImmortalMapOpView';
import type { ImmortalMapView } from './ImmortalMapView';
import { ImmortalModel } from './ImmortalModel';
import type { ImmortalSelRewardView } from './ImmortalSelRewardView';
import type { ImmortalStoryView } from './ImmortalStoryView';

/**
 * One playground serves the whole suite; it is entered once before the tests and closed after the
 * last.
 */
const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

/**
 * Model and map are looked up at each call, because the map view may be closed and opened anew
 * between two steps.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Immortal);
const map = () => client.viewOf<ImmortalMapView>('ImmortalMap')!.mapLayer.map;
const walk = (x: number, y: number) => drawWay(map(), { x, y });

/**
 * Options count from 0 here. The dialogs differ, but they are read as a story view because only
 * its dialog is needed.
 */
async function answer(dialog: ViewName, option: number): Promise<void> {
  client.tap((await client.sees<ImmortalStoryView>(dialog)).dialog.options.buttons[option]!);
}

/**
 * Waits at the end until the walk is idle, so that the caller can draw the next way at once.
 */
async function defeat(x: number, y: number): Promise<void> {
  walk(x, y);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  await client.closes('DragonGetItem');
  await client.until(() => map().walk.state === 'idle');
}

test('a body without run or questions ends them; times and the list of guides stay', () => {
  const state = new ImmortalModel();
  // With only, a body counts just for the keys it names.
  const take = (body: object, only?: string[]) => state.updateData(body, { only });
  take({ fl: 1, iCd: 9900, qs: [1], dvo: { id: 1 } });
  // The fl of 0 isn't among the named keys, so fl stays 1, and the missing dvo and qs don't end
  // the run or the questions.
  take({ fvs: [{ n: 'a' }], fl: 0 }, ['fvs', 'aCd']);
  expect([state.dvo, state.qs]).toEqual([{ id: 1 }, [1]]);
  // Without only, the absent dvo and qs are cleared, while the empty fvs leaves the one guide in
  // the list.
  take({ fvs: [] });
  expect([state.fl, state.getLeadTime(), state.fvs.length, state.dvo, state.qs]).toEqual([
    1,
    9,
    1,
    undefined,
    undefined,
  ]);
});

test('a name that is typed goes before the guide who is selected', async () => {
  // The list is on its way when the connection breaks.
  await playground.trouble('drop?at=IMMORTAL_LOADAPPLY_REQ');
  const view = client.App.ViewManager.open(ViewConst.ImmortalLeadView) as ImmortalLeadView;
  await client.until(() => view.list.cells.length);
  view.nameInput.text = '无名氏';
  client.tap(view.okBtn);
  await client.until(() => !view.isShow());
  expect([String(client.toasts.at(-1)), model().getLeadCd() > 0]).toEqual([
    expect.stringContaining('无名氏'),
    true,
  ]);
});

// The second guide is chosen because a selection that fell back to the first would show as index
// 0.
test('news leave the guide selected whom the player has chosen', async () => {
  const { list } = client.App.ViewManager.open(ViewConst.ImmortalLeadView) as ImmortalLeadView;
  await client.until(() => list.cells.length);
  client.tap(list.cellAt(1)!);
  client.tell(ProtoType.IMMORTAL_PUSH);
  expect((list.items.items as LeadEntry[]).map(({ select }) => select).indexOf(true)).toBe(1);
  await client.closes('ImmortalLeadView');
});

test('a run through both chapters and the questions opens heaven', async () => {
  // The door is opened anew at each call, as it is closed in the middle of the test.
  const gate = () => client.App.ViewManager.open(ViewConst.ImmortalDoor) as ImmortalDoorView;
  client.tap(gate().runBtn);
  await answer('ImmortalBuyTicket', 0);
  await client.pass(500);
  await answer('ImmortalBuyTicket', 0);
  // Who has left before the reply isn't taken onto the map.
  client.App.ViewManager.close(ViewConst.ImmortalDoor);
  // The reply still reaches the model, though the view that asked for it is gone; only the map
  // must stay closed.
  await client.until(() => model().dvo);
  expect(client.isOpen('ImmortalMap')).toBe(false);
  client.tap(gate().goOnBtn);
  const intro = await client.sees<ImmortalMapOpView>('ImmortalOp');
  client.tap(intro.rectBg);
  // The first tap brings both parts of the intro to full alpha and leaves it open, so a second tap
  // is needed to go on.
  expect([intro.isShow(), intro.contentGp.children.map(({ alpha }) => alpha)]).toEqual([true, [1, 1]]);
  client.tap(intro.rectBg);

  expect(map().icons.cells).toHaveLength(2);
  await defeat(2, 6);
  await defeat(6, 6);
  // With both monsters beaten, a single icon is left at 4, 4, and the lost health stays with the
  // player.
  expect([map().icons.cells, map().myDot.hpLb.text]).toEqual([[{ x: 4, y: 4 }], '76%']);
  await defeat(4, 4);
  walk(4, 2);
  await client.closes('ImmortalOp');
  // The title stays until the map is opened anew.
  expect([model().dvo?.id, client.viewOf<ImmortalMapView>('ImmortalMap')?.fullDlg.titleImgStr]).toEqual([
    2,
    'fs_fonts_zj1_png',
  ]);

  await defeat(4, 6);
  walk(4, 4);
  await answer('ImmortalStory', 0);
  const gift = await client.sees<ImmortalStoryView>('ImmortalStoryReward');
  expect(gift.dialog.talk.nameLb.text).toBe('守路仙子');
  await answer('ImmortalStoryReward', 0);
  walk(4, 2);
  // The second option only closes the question. The run then stands at y 3, one step before the
  // exit at y 2, and walking there again brings the question back.
  await answer('MapFriendTip', 1);
  await client.until(() => model().dvo?.p.y === 3);
  walk(4, 2);
  await answer('MapFriendTip', 0);
  // Buttons 0 and 1 stand for the answers 1 and 2, since the view counts from 1. The first is only
  // kept; the second completes the pair, and both go out as "1,2".
  for (const option of [0, 1]) {
    client.tap((await client.sees<ImmortalSelRewardView>('ImmortalSelReward')).options.buttons[option]!);
  }
  await client.until(() => !client.viewOf('ImmortalSelReward'));
  expect([Boolean(model().fl), client.isOpen('CommResultView')]).toEqual([true, false]);

  // With fl set, the second button of the hub leads to Heaven and no longer to Earth.
  client.tap((client.App.ViewManager.open(ViewConst.Experience) as ExperienceView).btn2);
  expect([Boolean(client.viewOf('Heaven')), client.viewOf('Earth')]).toEqual([true, undefined]);
});

test('he answers who asks for a guide, ascends with his spouse, and invites in his turn', async () => {
  // URLSearchParams encodes the Chinese names for the query.
  const stage = (contest: string, name: string) =>
    playground.trouble(`stage?${new URLSearchParams({ contest, stage: name })}`);
  await stage('飞升', '有人求引');
  const door = client.App.ViewManager.open(ViewConst.ImmortalDoor) as ImmortalDoorView;
  // The invitation comes as news, so the group is hidden until it has arrived; answering it hides
  // the group again.
  await client.until(() => door.inviteGp.visible);
  client.tap(door.inviteGp.children.at(-1)!);
  await answer('ImmortalLeadSelectView', 1);
  await client.until(() => !door.inviteGp.visible);
  door.closeSelf();

  await stage('姻缘', '有人提亲');
  client.tap((await client.sees<MarriageSimpleBrideView>('MarriageSimpleBrideView')).acceptBtn);
  // A function, because the spouse is set only when the accepted proposal has been answered; until
  // polls it, and the check of the sent message reads it again.
  const spouse = () => client.App.ControllerManager.getControllerModel(ControllerConst.Marriage).sd;
  await client.until(spouse);
  await client.closes('MarriageSimpleBrideView');
  const home = client.App.ViewManager.open(ViewConst.MarriageHomeView) as MarriageHomeView;
  await stage('飞升', '道侣相邀');
  await client.until(() => model().getMyselfCD());
  client.tap(home.flyBtn);
  await answer('ImmortalLeadSelectView', 0);
  // The news between the answers bring the same question ids, so the joined ids don't change and
  // the first answer is kept.
  for (const option of [0, 1]) {
    client.tap((await client.sees<ImmortalSelRewardView>('ImmortalSelReward')).options.buttons[option]!);
    // News don't begin the questions anew.
    client.tell(ProtoType.IMMORTAL_PUSH, { st: model().st, qs: model().qs });
  }
  await client.until(() => !client.viewOf('ImmortalSelReward'));
  // The last answer ends the questions and the spouse's invitation together: no time is left and
  // its label is hidden.
  expect(model().qs).toBeUndefined();
  expect([model().getMyselfCD(), home.flyCdLb.visible]).toEqual([0, false]);

  // The spy lets the calls through, so the invitation is really sent and paid for, and still
  // records them.
  const send = vi.spyOn(client.App.Socket, 'send');
  const { ItemUtils } = await import('@/common/ItemUtils');
  // Read before the invitation, as the price is checked as a difference of 99.
  const gold = ItemUtils.getItemCount(ItemIds.gold);
  client.tap(home.flyBtn);
  // Both confirmations use the same view, so each is told by a word in its text. Without that wait
  // the second round could tap the first dialog again.
  for (const words of ['飞升', '仙石']) {
    await client.until(() =>
      String(client.viewOf<CommonTipView>('CommonTipView')?.contLb.textFlow).includes(words),
    );
    client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  }
  await client.until(() => client.toasts.includes('邀请已送出'));
  await client.until(() => ItemUtils.getItemCount(ItemIds.gold) === gold - 99);
  // Other messages may go out in the meantime, so the invitation only has to be among them.
  expect(send.mock.calls).toContainEqual([
    { type: ProtoType.IMMORTAL_SENDMARRYINV_REQ, body: { tagAid: spouse()?.aid } },
  ]);
  await client.pass(600);
  // While the first invitation waits for its answer, another tap brings just this notice.
  client.tap(home.flyBtn);
  expect(client.toasts.at(-1)).toBe('邀请已送出，请等道侣回应');
  // Gives the socket its own send back for the tests that follow.
  send.mockRestore();
});

test('a stop that begins the stage of a story shows its teller, also when the story is left', async () => {
  const run = { id: 2, p: { x: 4, y: 6 }, state: ImmortalDragonState.monsters };
  // The run begins in the monsters state, so that the stop below brings a change to the boss
  // state.
  model().updateImmDataVo({ dvo: run });
  const view = client.App.ViewManager.open(ViewConst.ImmortalMap) as ImmortalMapView;
  const body = { st: MapMoveSt.stop, dvo: { ...run, state: ImmortalDragonState.boss, storys: [3, 4] } };
  // The mocked request below only returns the body and doesn't put it into the model, so the model
  // gets it here first.
  model().updateImmDataVo(body);
  vi.spyOn(view, 'applyFunc').mockResolvedValueOnce({ ok: true, body });
  await view.move('4:6');
  await answer('ImmortalStory', 1);
  // The story was left by its second option, and the icon at 4, 4 must appear all the same.
  expect([client.viewOf('ImmortalStory'), map().icons.cells]).toEqual([undefined, [{ x: 4, y: 4 }]]);

  // News that end the run end its story too.
  client.App.ViewManager.open(ViewConst.ImmortalStory);
  // The first news repeat the run with its stories, so the view stays. The second have no dvo,
  // which ends the run and leaves the view no steps to show.
  const told = [{ dvo: body.dvo }, {}].map((news) => {
    client.tell(ProtoType.IMMORTAL_PUSH, news);
    return client.isOpen('ImmortalStory');
  });
  expect(told).toEqual([true, false]);
  // After that no step is taken on its map, which gives way.
  vi.spyOn(view, 'applyFunc').mockResolvedValueOnce({ ok: false });
  await view.move('4:5');
  expect(client.isOpen('ImmortalMap')).toBe(false);
});

test('what a story brings flies up, also when the map has closed before the reply', async () => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  // One send is swallowed but reported as done, so that the only reply is the one told below.
  vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  client.App.ViewManager.closeScenceUi();
  // Not awaited, because its reply is told only further down.
  void client.applyFunc(ProtoType.IMMORTAL_STORY_REQ, 1);
  const ob = [{ k: 1011, v: 1 }];
  client.tell(ProtoType.IMMORTAL_STORY_RES, { st: ImmortalStoryResType.next, ob });
  // Comparing the whole list of calls also proves that the items are shown just once.
  expect(showItems.mock.calls).toEqual([[ob]]);
});

test('answers don’t count for other questions that news bring', async () => {
  client.tell(ProtoType.IMMORTAL_PUSH, { qs: [1, 2] });
  client.App.ViewManager.open(ViewConst.ImmortalSelReward);
  const { options, countLb } = await client.sees<ImmortalSelRewardView>('ImmortalSelReward');
  client.tap(options.buttons[0]!);
  // The text is copied before the news, as the same label shows the later count too.
  const counts = [countLb.text];
  // The same ids in another order join to "2,1" instead of "1,2", which is enough to drop the
  // answer and go back to the first question.
  client.tell(ProtoType.IMMORTAL_PUSH, { qs: [2, 1] });
  expect([...counts, countLb.text]).toEqual(['2 / 2', '1 / 2']);
});
