/*
 * Plays the life of a guild through a running client: it is founded, managed, enriched and left,
 * and then the player joins others. All tests share one client, entered before the first of them,
 * and they run in order as one story, so a test builds on the guild, the members and the progress
 * that earlier ones have left. A test opens a screen, presses its controls and waits with
 * `client.until` until the model or the view shows the result. `playground.trouble` brings about
 * what the player can't: lost messages, stages of contests and leaps of the clock.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { ArenaBoxView } from '@/common/boxes/ArenaBoxView';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { HomeBottomView } from '@/game/module/home/home/HomeBottomView';
import type { LegionDonateRender } from './duties/LegionDonateRender';
import type { LegionDonateView } from './duties/LegionDonateView';
import type { LegionMissionRender } from './duties/LegionMissionRender';
import type { LegionMissionView } from './duties/LegionMissionView';
import type { LegionSkillView } from './duties/LegionSkillView';
import type { LegionGongXiuView } from './gathering/LegionGongXiuView';
import type { LegionCreateView } from './join/LegionCreateView';
import type { LegionJoinListRender } from './join/LegionJoinListRender';
import type { LegionJoinListView } from './join/LegionJoinListView';
import { GatheringState, LegionJob, LegMissionState } from './LegionConst';
import type { LegionHallView } from './LegionHallView';
import type { LegionApplyListRender } from './manage/LegionApplyListRender';
import type { LegionApplyListView } from './manage/LegionApplyListView';
import type { LegionFlagView } from './manage/LegionFlagView';
import type { LegionManagerView } from './manage/LegionManagerView';
import type { LegionRenameView } from './manage/LegionRenameView';
import type { LegionSetView } from './manage/LegionSetView';
import type { LegionAppointView } from './people/LegionAppointView';
import type { LegionMemberRender } from './people/LegionMemberRender';
import type { LegionMemberView } from './people/LegionMemberView';
import type { LegionDemonsAwardView } from './raid/LegionDemonsAwardView';
import type { LegionDemonsView } from './raid/LegionDemonsView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

/**
 * A function, because `client` is assigned only in `beforeAll`; a constant here would read it
 * while it is still undefined.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Legion);

/**
 * Opens by number but fetches by name, and only after time has passed for the screen to come up.
 * `View` isn't checked against `name`, so the caller must give the class that belongs to it.
 */
async function open<View>(name: ViewName): Promise<View> {
  const viewId: number = ViewConst[name];
  client.App.ViewManager.open(viewId);
  await client.pass(600);
  return client.viewOf<View>(name);
}

/**
 * The rows may depend on a reply that is still under way, so this waits until at least `count`
 * cells exist. With the default of 1, an empty list keeps it waiting. `Item` is an unchecked cast
 * to the cell class that the caller expects.
 */
async function cells<Item>(list: List, count = 1): Promise<Item[]> {
  await client.until(() => list.cells.length >= count);
  return list.cells as Item[];
}

/**
 * The dialog must already be on the screen, so this follows the press that raises the question.
 */
const agree = () => client.press(client.viewOf<CommonTipView>('CommonTipView').rightBtn);

test('a lost list of guilds comes with the connection; an application is marked; a shared guild stands first', async () => {
  // Set before the screen opens, so that it is in force when the list is asked for.
  await playground.trouble('lose?at=LEGION_LOADLIST_REQ');
  const view = await open<LegionJoinListView>('LegionJoinList');
  const [full, asking] = await cells<LegionJoinListRender>(view.list, 2);
  expect(full!.joinBtn.enabled).toBe(false);
  await client.press(asking!.joinBtn);
  await client.until(() => asking!.data.vo.ay === 1);
  // It is on the next page.
  client.App.ViewManager.open(ViewConst.LegionJoinList, 114);
  // Looks up the top row at each call, since another guild takes that place once the shared one
  // has been fetched.
  const shared = () => (view.list.cellAt(0) as LegionJoinListRender).data;
  await client.until(() => shared().isSelected);
  expect(shared().vo.id).toBe(114);
  client.App.ViewManager.open(ViewConst.PackView);
  client.viewOf<HomeBottomView>('HomeBottom').openViewByBtnId(BottomBtnIds.LEGION);
  expect([client.isOpen('LegionJoinList'), client.isOpen('PackView')]).toEqual([true, false]);
});

test('founding checks the name and leads into the hall', async () => {
  const view = await open<LegionCreateView>('LegionCreate');
  // Three characters with the blanks, one without them. The refusal shows that the blanks don't
  // count towards the minimum of 2.
  view.nameInput.text = ' 一 ';
  await client.press(view.createBtn);
  expect(client.toasts.at(-1)).toMatch(/2至6/);
  view.nameInput.text = ' 问道 ';
  await client.press(view.createBtn);
  await client.until(() => client.isOpen('LegionHall'));
  // The name is kept without its blanks, and both screens for joining have given way to the hall.
  expect([model().legionVo?.n, client.isOpen('LegionCreate'), client.isOpen('LegionJoinList')]).toEqual([
    '问道',
    false,
    false,
  ]);
});

test('the hall names the contests of guilds that run', async () => {
  const { duelLb, warLb } = client.viewOf<LegionHallView>('LegionHall');
  // The two contests have different words for a running stage but the same one for rest. The
  // second round shows that the labels disappear again.
  for (const [duel, war, runs] of [
    ['报名', '争夺', true],
    ['休战', '休战', false],
  ] as const) {
    await playground.trouble(`stage?contest=仙盟对决&stage=${duel}`);
    await playground.trouble(`stage?contest=仙盟城战&stage=${war}`);
    await client.until(() => duelLb.visible === runs && warLb.visible === runs);
  }
});

test('the level for joining is a whole number within the limit', async () => {
  const view = await open<LegionSetView>('LegionSet');
  // The first four aren't plain digits, and 151 is just past the limit.
  for (const level of ['', 'abc', '1.5', '-1', '151']) {
    view.levelInput.text = level;
    await client.press(view.okBtn);
    // An accepted level closes the screen at once, so a screen that is still shown means a
    // refusal.
    expect(view.isShow()).toBe(true);
  }
  // Zero is the lowest level that is accepted. The next press flips the approval from the state in
  // which the screen opened, so the wait below relies on a guild that began with approval switched
  // on.
  view.levelInput.text = '0';
  await client.press(view.approveBtn);
  await client.press(view.okBtn);
  await client.until(() => model().legionVo?.na === 0);
});

test('an applicant is admitted, appointed and removed; a lost list of them comes with the connection', async () => {
  await playground.trouble('lose?at=LEGION_APPLYLIST_REQ');
  const applications = await open<LegionApplyListView>('LegionApply');
  const [first] = await cells<LegionApplyListRender>(applications.list);
  await client.press(first!.agreeBtn);
  // Three have applied, and the one who was answered drops out of the list when the reply comes.
  await client.until(() => applications.list.items.length === 2);
  applications.closeSelf();

  const members = await open<LegionMemberView>('LegionMember');
  const [own, other] = await cells<LegionMemberRender>(members.list, 2);
  // The player's own row offers neither his removal nor his impeachment.
  expect([own!.kickBtn.visible, own!.impeachBtn.visible]).toEqual([false, false]);
  await client.press(other!.appointBtn);
  const appointing = client.viewOf<LegionAppointView>('LegionAppoint');
  // The third job in the list is that of an elder, as the wait below confirms.
  await client.press(appointing.list.cellAt(2)!);
  await client.press(appointing.okBtn);
  await agree();
  // Fetched at each use, so that the checks see the row as it stands after the latest reply.
  const second = () => members.list.cellAt(1) as LegionMemberRender;
  await client.until(() => second().data.vo.j === LegionJob.Elder);
  await client.press(second().kickBtn);
  await agree();
  // The player is alone again. The later test of leaving needs this, as a leader with other
  // members may not go.
  await client.until(() => members.list.items.length === 1);
});

test('recruiting too soon brings the pause without the toast of success', async () => {
  // Sends the request directly, past the button and the question that it asks.
  const recruit = () => client.applyFunc(ProtoType.LEGION_RECRUIT_REQ);
  const view = await open<LegionManagerView>('LegionManagerView');
  void recruit();
  await client.until(() => !view.recruitBtn.enabled);
  // Ends the pause in the client alone and makes the button usable again, so the next request goes
  // out too soon. The wait after it can then be met only by the pause that comes back with the
  // refusal.
  model().updateData({ icd: 0 });
  view.refresh();
  void recruit();
  await client.until(() => !view.recruitBtn.enabled);
  expect(client.toasts.at(-1)).toMatch(/刚刚发过/);
});

test('a notice is sent when its field is left', async () => {
  const { editBtn, noticeInput } = await open<LegionManagerView>('LegionManagerView');
  await client.press(editBtn);
  noticeInput.text = '改';
  // Losing the focus is what sends the notice; no button for saving is pressed.
  noticeInput.blur();
  // The finger that has ended the writing may still lie on the button.
  expect(editBtn.enabled).toBe(false);
  await client.until(() => model().legionVo?.nt === '改');
  // By now the short delay that holds the button back after the blur is over.
  expect(editBtn.enabled).toBe(true);
});

test('a donation brings activity; a lucky one is announced to the end, whatever else happens', async () => {
  const view = await open<LegionDonateView>('LegionDonateView');
  const row = (await cells<LegionDonateRender>(view.list, 4))[3]!;
  const { donateBtn, criticalLb } = row;
  await client.press(donateBtn);
  await client.until(() => model().act === 40);
  expect(model().waiting.activity).toBe(true);
  await client.closes('OfflineEarn');
  await client.pass(600);
  expect(client.touch(donateBtn)).toBe(true);
  await client.until(() => criticalLb.alpha > 0);
  // A refresh in the midst of the announcement stands for anything else that redraws the row; it
  // must not hide the label.
  view.refresh();
  expect(criticalLb.alpha).toBeGreaterThan(0);
  // Who taps on hasn't seen that the next one costs more.
  expect(client.touch(donateBtn)).toBe(false);
});

test('each box that the activity has reached is claimed once', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { boxBar } = await open<LegionDonateView>('LegionDonateView');
  const boxes = boxBar.boxesGp.children as ArenaBoxView[];
  // Taken before the claims, so that the last check measures the gain and not the total.
  const held = ItemUtils.getItemCount(ItemIds.LegionGold);
  // The second press on box 1 tries to claim it twice, and box 2 lies beyond the activity reached.
  // Four presses therefore give two claims.
  for (const index of [0, 1, 1, 2]) await client.press(boxes[index]!);
  await client.until(() => model().ars.length === 2);
  expect(boxes.map(({ data }) => data.isReceive)).toEqual([true, true, false, false]);
  // The first two boxes yield 150 together; another payment for the box pressed twice would go
  // past that.
  await client.until(() => ItemUtils.getItemCount(ItemIds.LegionGold) === held + 150);
});

test('a raid is opened, fought and paid for', async () => {
  const view = await open<LegionDemonsView>('LegionDemonsView');
  // The same button opens the raid, strikes the blows and later claims the reward, according to
  // the state of the raid.
  await client.press(view.challengeBtn);
  await client.until(() => model().legionVo?.bs === GatheringState.running);
  for (const _blow of [1, 2]) {
    await client.press(view.challengeBtn);
    await client.until(() => client.isOpen('FightBattle'));
    client.App.ViewManager.close(ViewConst.FightBattle);
    expect(client.isOpen('CommResultView')).toBe(false);
    await client.pass(600);
  }
  // Two blows use up what the player has, so the button stays disabled until he buys another.
  expect([model().legionVo?.bid, view.challengeBtn.enabled]).toEqual([2, false]);
  await client.press(view.addBtn);
  await agree();
  await client.until(() => model().bb === 1);
  // Two blows are struck, and the purchase has raised the number allowed to three.
  expect(view.timesLb.text).toContain('2/3');
  // An earlier purchase that arrives while the player is asked raises the price.
  await client.pass(1000);
  await client.press(view.addBtn);
  // Changed behind the open question, so the consent that follows was given to an outdated price.
  // The change is taken back below, so that the next case starts from the same state.
  model().bb++;
  await agree();
  // A purchase that must not happen gives nothing to wait for, so time passes in which it would
  // show.
  await client.pass(1000);
  expect(model().bn).toBe(2);
  model().bb--;
  // Nor is one paid for when the raid ends while the player is asked.
  await client.press(view.addBtn);
  await playground.trouble('stage?contest=仙盟伏魔&stage=结束');
  // The end of the raid must have reached the screen before the consent is given, or the case
  // would not be tested.
  await client.until(() => view.challengeBtn.label === '领取');
  await agree();
  expect(client.toasts.at(-1)).toBe(client.App.tr(1092));
  // The reward is claimed, but the connection drops before the reply.
  await playground.trouble('lose?at=LEGION_BOSSREWARD_REQ');
  await client.press(view.challengeBtn);
  await client.until(() => model().bmg);
  expect([view.challengeBtn.label, model().isDemonsRank()]).toEqual(['开启', true]);
  const { claimBtn } = await open<LegionDemonsAwardView>('LegionDemonsAward');
  await client.press(claimBtn);
  await client.until(() => model().bmrg);
  expect([claimBtn.label, claimBtn.enabled]).toEqual(['已领取', false]);
});

test('a mission is started, finished for a price and claimed; drawing new ones asks twice', async () => {
  const view = await open<LegionMissionView>('LegionMissionView');
  // Fetched anew at each use, because the same place in the list shows the mission in one state
  // after another.
  const first = () => view.list.cellAt(0) as LegionMissionRender;
  await cells(view.list);
  await client.press(first().doBtn);
  await client.until(() => first().runGp.visible);
  await client.press(view.finishBtn);
  await agree();
  await client.until(() => model().getHasGetRewardTask());
  await client.press(view.refreshBtn);
  // A finished mission still holds its reward, so drawing new ones is refused without a question.
  expect(client.isOpen('CommonTipView')).toBe(false);
  // The button that started the mission now claims its reward.
  await client.press(first().doBtn);
  await client.until(() => first().doneImg.visible);
  await client.press(view.refreshBtn);
  await agree();
  // The first consent draws nothing yet; only the second one, given below, does.
  expect(model().trn).toBe(0);
  await agree();
  await client.until(() => model().trn === 1);
  view.closeSelf();
});

test('a mission that finishes while the player is asked is not drawn away', async () => {
  const view = await open<LegionMissionView>('LegionMissionView');
  // Leaves a single mission, so that the one started by the push alone decides whether a reward is
  // waiting.
  model().updateData({ tasks: [{ id: 1 }] });
  client.tell(ProtoType.LEGION_PUSH, { task: { id: 1, state: LegMissionState.run, cd: 10 } });
  await client.press(view.refreshBtn);
  await agree();
  // The mission has to finish between the two consents: the first was given while it was running,
  // and the second must be turned down.
  await client.until(() => model().getHasGetRewardTask());
  await agree();
  expect(client.toasts.at(-1)).toBe(client.App.tr(1034));
  view.closeSelf();
});

test('the group cultivation is opened, which joins it too, and claimed', async () => {
  const view = await open<LegionGongXiuView>('LegionGongXiuView');
  await client.press(view.actBtn);
  await client.until(() => model().legionVo?.cs === GatheringState.running);
  // One row without a further press shows that opening the cultivation has also entered the
  // player.
  await client.until(() => view.list.items.length === 1);
  expect(view.actBtn.enabled).toBe(false);
  await playground.trouble('stage?contest=仙盟共修&stage=结束');
  await client.until(() => view.actBtn.enabled);
  await client.press(view.actBtn);
  await client.until(() => model().cmg && !view.actBtn.enabled);
});

test('a skill is learned as far as the level of the guild allows', async () => {
  const { panel, cappedLb } = await open<LegionSkillView>('LegionSkillView');
  // At the guild's present level the skill ends at 2. The next test raises the guild, so this one
  // has to come first.
  for (const level of [1, 2]) {
    expect(cappedLb.visible).toBe(false);
    await client.press(panel.upBtn);
    await client.until(() => model().sks[1] === level);
  }
  expect(cappedLb.visible).toBe(true);
});

test('the leader changes the flag and the name, and raises the level with what was donated', async () => {
  const view = await open<LegionManagerView>('LegionManagerView');
  await client.press(view.flagLb);
  const flags = client.viewOf<LegionFlagView>('LegionFlag');
  // Places count from 0, so this is the fourth flag, whose picture is awaited below.
  await client.press(flags.list.cellAt(3)!);
  await client.press(flags.saveBtn);
  await client.until(() => view.flagImg.source === 'xm_flag_4_png');
  // Who saves without a choice leaves alone the flag that somebody else gives the guild meanwhile.
  await client.press(view.flagLb);
  client.tell(ProtoType.LEGION_PUSH, { leg: { fid: 5 } });
  // A spy still calls the real method, so the raising of the level further down goes out through
  // it as usual.
  const sent = vi.spyOn(view, 'applyFunc');
  await client.press(client.viewOf<LegionFlagView>('LegionFlag').saveBtn);
  // The screen opened with flag 4 and hands back 4, although the guild has 5 by now. Compared with
  // the flag held at the opening, nothing was chosen, so nothing is sent.
  expect(sent).not.toHaveBeenCalled();
  await client.press(view.renameBtn);
  const renaming = client.viewOf<LegionRenameView>('LegionRename');
  renaming.nameInput.text = ' 云海 ';
  await client.press(renaming.okBtn);
  // Only the end is compared, because the label puts a caption before the name.
  await client.until(() => view.nameLb.text.endsWith('云海'));
  await client.press(view.lvUpBtn);
  await client.until(() => model().legionVo?.lv === 2);
  expect([model().legionVo?.e, view.lvUpBtn.enabled, client.isOpen('LegionRename')]).toEqual([
    40,
    false,
    false,
  ]);
  view.closeSelf();
});

test('the guild stands on the board at the place that its card names', async () => {
  const view = await open<LegionManagerView>('LegionManagerView');
  const ranking = client.App.ControllerManager.getControllerModel(ControllerConst.Rank);
  // The label stays empty until the ranking has loaded the board of guilds.
  await client.until(() => view.placeLb.text !== '');
  // Keeps only the digits of the label, since the place stands within a sentence.
  const place = Number(view.placeLb.text.replace(/\D/g, ''));
  expect(ranking.getRankInfor(place)?.ln).toBe(model().legionVo?.n);
  view.closeSelf();
});

test('the last member leaves at once, and the screens close', async () => {
  const view = await open<LegionManagerView>('LegionManagerView');
  await client.press(view.quitBtn);
  // No question is answered here: a leader who is alone leaves without being asked.
  await client.until(() => !model().getHasLegion());
  expect([client.isOpen('LegionHall'), client.isOpen('LegionManagerView')]).toEqual([false, false]);
});

test('a link of the chat leads to a guild, whose absent leader is impeached', async () => {
  const { chatLinks, ShareType } = await import('@/common/chat/chatChannels');
  // The answer tells what the link did: it leads a player without a guild to the list, and is
  // refused once he has one.
  const follow = () => chatLinks.get(ShareType.legShare)?.({ tid: 1701, lid: 103 });
  expect(follow()).toBe('jump');
  await client.pass(600);
  await client.press(client.viewOf<LegionJoinListView>('LegionJoinList').quickBtn);
  await client.until(() => client.isOpen('LegionHall'));
  expect(follow()).toBe('refused');

  const { list, listScr } = await open<LegionMemberView>('LegionMember');
  await cells(list);
  // Finds nobody while the leader's row has no cell, whatever the `!` claims; the loop below
  // therefore tests the result before relying on it.
  const leader = () =>
    (list.cells as LegionMemberRender[]).find(({ data }) => data.vo.j === LegionJob.Leader)!;
  // He stands below all who are online.
  for (let row = 0; row < list.items.length && !leader(); row++) {
    listScr.scrollY += 148;
    await client.pass(100);
  }
  expect([leader().impeachBtn.visible, leader().kickBtn.visible]).toEqual([true, false]);
  await client.press(leader().impeachBtn);
  await agree();
  await client.until(() => leader().impeachGp.visible && !leader().impeachBtn.visible);

  // A day later he has fallen, and the next in rank leads.
  const fallen = leader().data.vo.aid;
  await playground.trouble('clock?hours=24');
  // The first half guards the moments in which no cell shows a leader.
  await client.until(() => leader() && leader().data.vo.aid !== fallen);
  expect(model().legionVo?.lava?.n).toBe(leader().data.vo.avo.n);
});

test('who is put out of his guild leaves its screens; another guild admits him later, and he finds himself in its hall', async () => {
  await open('LegionMissionView');
  await playground.trouble('stage?contest=仙盟&stage=逐出');
  await client.until(() => !model().getHasLegion());
  expect(client.isOpen('LegionMissionView')).toBe(false);
  const { list } = await open<LegionJoinListView>('LegionJoinList');
  const [, asking] = await cells<LegionJoinListRender>(list, 2);
  await client.press(asking!.joinBtn);
  // Opens two more screens of joining, one above the other, so that the admission has to clear
  // them away as well.
  const { flagBtn } = await open<LegionCreateView>('LegionCreate');
  await client.press(flagBtn);
  expect(client.isOpen('LegionFlag')).toBe(true);
  await playground.trouble('clock?hours=1');
  await client.until(() => client.isOpen('LegionHall'));
  const { legionVo, tasks } = model();
  // The missions of the new guild are loaded too, although the player has opened none of its
  // screens.
  expect([legionVo?.n, tasks.length]).toEqual([asking!.data.vo.n, 4]);
  expect([client.isOpen('LegionJoinList'), client.isOpen('LegionFlag')]).toEqual([false, false]);
});
