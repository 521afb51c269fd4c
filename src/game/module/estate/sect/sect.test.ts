/*
 * Plays the life of a sect member through the real screens against a playground server: joining,
 * talking, sparring, promotion, salary, tasks, training, lessons, the leader's post and leaving.
 * One client serves all the tests, and they build on each other in this order: the job, the
 * currencies and the trainings left by one are what the next begins with. A test moved or run
 * alone may therefore fail. Most steps tap a button, then wait until the model or a screen shows
 * the answer.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SectJobType, SectNpcFunc } from './SectConst';
import type { SectDealView } from './SectDealView';
import type { SectExchangeView } from './SectExchangeView';
import type { SectNpcView } from './SectNpcView';
import type { SectSkillItem } from './SectSkillItem';
import type { SectSkillView } from './SectSkillView';
import type { SectTaskView } from './SectTaskView';
import type { SectTrainAlertView } from './SectTrainAlertView';
import type { SectTrainView } from './SectTrainView';

const playground = new Playground();
let client: Client;
/**
 * Only the type is imported above; the module itself is loaded once the client has entered.
 */
let fingerTarget: typeof import('@/common/guidedScreens').fingerTarget;

/**
 * A function, so that each check reads the model as it is at that moment.
 */
const career = () => client.App.ControllerManager.getControllerModel(ControllerConst.Sect);

/**
 * The pause keeps taps apart. The promotion test touches a button without it and expects to be
 * refused.
 */
async function tap(target: Parameters<Client['tap']>[0]) {
  await client.pass(700);
  client.tap(target);
}

beforeAll(async () => {
  client = await playground.enter();
  ({ fingerTarget } = await import('@/common/guidedScreens'));
});
afterAll(() => playground.close());

test('a player joins a sect, and the choice gives way to its yard', async () => {
  client.App.ViewManager.open(ViewConst.SectSelect);
  await client.pass(100);
  // Finds the button by way of guideSect, so a wrong registration there fails here too.
  await tap(fingerTarget(GuideFingerIds.sect_grade)!);
  await tap((client.App.ViewManager.getOpenView(ViewConst.CommonTipView) as CommonTipView).rightBtn);
  await client.until(() => client.isOpen('Sect'));
  expect([career().lid, career().getAllRed(), client.isOpen('SectSelect')]).toEqual([1, true, false]);
});

test('only the first three talks of a meeting count', async () => {
  const sent = vi.spyOn(client.App.ControllerManager, 'applyFunc');
  const meeting = client.App.ViewManager.open(ViewConst.SectNpcView, 101) as SectNpcView;
  for (let talk = 0; talk < 4; talk++) await tap(meeting.btnGroup.getBtnById(SectNpcFunc.talk)!);
  // The spy lets the calls through. Their second argument is the request's id and the fourth says
  // whether the talk counts: the fourth talk is still sent, but with 0.
  const talks = sent.mock.calls.filter(([, id]) => id === ProtoType.SECTS_TALK_REQ);
  expect(talks.map((call) => call[3])).toEqual([1, 1, 1, 0]);
  sent.mockRestore();
  meeting.closeSelf();
});

test('how a sparring ended is told when the reply comes too late for the replay', () => {
  const spar = () => client.applyFunc(ProtoType.SECTS_PK_REQ, 102);
  client.tellLate(spar, ProtoType.SECTS_PK_RES, { rst: { v: 0 } });
  expect(String(client.toasts.at(-1))).toContain('技不如人');
  expect(client.isOpen('FightBattle')).toBe(false);
});

test('who can pay for the next job gets it', async () => {
  await client.App.ControllerManager.applyFunc(ControllerConst.Avatar, ProtoType.GM_REQ, 'ses 100000');
  expect((await client.applyFunc(ProtoType.SECTS_UPPOS_REQ, SectJobType.PUPIL3))?.ok).toBe(true);
});

test('the salary is drawn once, and amounts with a card have no binary noise', async () => {
  const { WelfareConfig } = await import('@/game/module/welfare/cards/WelfareConfig');
  const { SectsConfig } = await import('./SectsConfig');
  // Both amounts see a bonus of 0.7. The cost is 100 × (1 − 0.7) = 30, where plain floating point
  // makes 1 − 0.7 into 0.30000000000000004; the salary is 450 × (1 + 0.7) = 765.
  const card = vi.spyOn(WelfareConfig, 'getBuffAddByType').mockReturnValue(0.7);
  expect([SectsConfig.getBetrayCost(1).costPrice, SectsConfig.getSectSalaryCount(1, 5)]).toEqual([30, 765]);
  // Restored before the popup opens, because its text is worked out with the same bonus.
  card.mockRestore();
  await tap((client.App.ViewManager.open(ViewConst.SectSalary) as SectDealView).doBtn);
  await client.until(() => career().am === 1);
  const { doBtn } = client.App.ViewManager.open(ViewConst.SectSalary) as SectDealView;
  await tap(doBtn);
  // With `am` set, drawSalary only shows the toast and returns false, which leaves the popup open.
  expect([client.toasts.at(-1), client.isOpen('SectSalary')]).toEqual(['今日俸禄已领过了', true]);
  expect(doBtn.look).toBe('grey');
  client.App.ViewManager.close(ViewConst.SectSalary);
});

test('tasks settle by themselves, with their screen closed, and contribution pays for promotions', async () => {
  // The same first task runs four times. Each round waits for the task to vanish from the model,
  // since the next one can begin only then.
  for (let round = 0; round < 4; round++) {
    const tasks = client.App.ViewManager.open(ViewConst.SectTask) as SectTaskView;
    await client.pass(100);
    await tap(fingerTarget(GuideFingerIds.sect_task)!);
    await client.until(() => career().task?.id === 1);
    tasks.closeSelf();
    if (round === 0) {
      // Nobody waits for this answer any more, yet the task goes on by it.
      client.App.ControllerManager.getController(ControllerConst.Sect)?.onReset();
      client.App.Socket.send({ type: ProtoType.SECTS_LOAD_REQ, body: {} });
    }
    await client.until(() => !career().task);
  }
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  const library = client.App.ViewManager.open(ViewConst.SectSkill) as SectSkillView;
  client.draw();
  const lessons = library.list.cells as SectSkillItem[];
  // The button is bright also where only a higher job may learn.
  expect(new Set(lessons.map(({ learnBtn }) => learnBtn.currentState))).toEqual(new Set(['']));
  // Job numbers fall as the rank rises, so counting down climbs one post at a time. It starts at
  // PUPIL2 because an earlier test has already reached PUPIL3.
  for (let job = SectJobType.PUPIL2; job >= SectJobType.PROTECT; job--) {
    await tap(library.btnUp);
    await client.until(() => career().pos === job);
    // Tapping on doesn't pay for the next promotion.
    expect(client.touch(library.btnUp)).toBe(false);
  }
  // The holder of PROTECT has nothing left to buy: the next post is won by a challenge.
  await tap(library.btnUp);
  expect([client.toasts.at(-1), library.bar.visible]).toEqual(['职位已无法再晋升', false]);
  library.closeSelf();
});

test('both trainings run, and their buttons wait meanwhile', async () => {
  const room = client.App.ViewManager.open(ViewConst.SectTrain) as SectTrainView;
  await tap(room.normalBtn);
  // The ordinary training shows in bar2 and the leader's in bar1; the latter is begun from a
  // popup.
  await client.until(() => room.bar2.visible);
  await tap(room.leaderBtn);
  await tap((client.App.ViewManager.getOpenView(ViewConst.SectTrainAlert) as SectTrainAlertView).doBtn);
  await client.until(() => room.bar1.visible && !client.isOpen('SectTrainAlert'));
  expect([room.normalBtn.enabled, room.leaderBtn.enabled, room.costIconText.visible]).toEqual([
    false,
    false,
    false,
  ]);
  // Cuts the ordinary training to its last second, so that its end can be awaited while the
  // leader's goes on.
  career().updateData({ nv: { cd: 1000 } });
  career().notify();
  await client.until(() => room.normalBtn.enabled && room.costIconText.visible);
  // It has had its training today, which only a tap tells.
  expect(room.normalBtn.currentState).toBe('');
  await tap(room.normalBtn);
  expect(client.toasts.at(-1)).toBe('今日已练过功了');
  room.closeSelf();
});

test('who was trained by the leader today buys another training', async () => {
  const now = Date.now();
  // The clock stands still 130 seconds ahead until the spy is restored.
  const later = vi.spyOn(Date, 'now').mockReturnValue(now + 130_000);
  // Ends the leader's training that the previous test left running.
  career().updateData({ bv: { cd: 0 } });
  const room = client.App.ViewManager.open(ViewConst.SectTrain) as SectTrainView;
  await tap(room.leaderBtn);
  await client.pass(100);
  const offer = client.App.ViewManager.getOpenView(ViewConst.SectTrainAlert) as SectTrainAlertView;
  expect([offer.doBtn.label, offer.costIconText.visible]).toEqual(['购买次数', true]);
  // A training alone that was begun before is answered now.
  career().notify(ProtoType.SECTS_CUL_RES);
  expect(offer.isShow()).toBe(true);
  await tap(offer.doBtn);
  // Buying doesn't close the popup: once `bic` is 0 the same button asks for the training, and the
  // price is gone.
  await client.until(() => career().bic === 0);
  expect([offer.doBtn.label, offer.costIconText.visible]).toEqual(['请前辈传功', false]);
  await tap(offer.doBtn);
  await client.until(() => room.bar1.visible && !client.isOpen('SectTrainAlert'));
  later.mockRestore();
  room.closeSelf();
});

test('a skill is learned and goods are exchanged', async () => {
  const library = client.App.ViewManager.open(ViewConst.SectSkill) as SectSkillView;
  await client.pass(700);
  // Gathers the rows anew on each call, because the cells may show other data after a lesson is
  // learned.
  const open = () => (library.list.cells as SectSkillItem[]).filter(({ learnBtn }) => learnBtn.visible);
  const lesson = open()[0]!;
  const { data } = lesson;
  // The finger points to the first cell, so the first row with a visible button must head the
  // list.
  expect(fingerTarget(GuideFingerIds.sect_skill)).toBe(lesson.learnBtn);
  await tap(lesson.learnBtn);
  await client.until(() => open().every((row) => row.data !== data));
  library.closeSelf();

  const exchange = client.App.ViewManager.open(ViewConst.SectExchange) as SectExchangeView;
  await client.pass(100);
  const goods = exchange.list.cellAt(0) as SectExchangeItem;
  await tap(goods.exchangeBtn);
  await client.until(() => goods.data.hasExchange === 1);
  exchange.closeSelf();
});

test('the tutorial knows the screens of the sect and of the cave', async () => {
  const { guidedScreen } = await import('@/common/guidedScreens');
  const { SectSelect, Sect, SectNpcView, SectSkill, Cave, Depot } = ViewConst;
  const screens = [SectSelect, Sect, SectNpcView, SectSkill, Cave, Depot].map(guidedScreen);
  expect(screens.map((screen) => screen?.id)).toEqual([10202, 10203, 10204, 10205, 10301, 10302]);
  // Person 101 stands at the leader's place and 102 doesn't, so only a meeting with the former is
  // meant.
  expect([101, 102].map((npcId) => guidedScreen(SectNpcView)?.isMeant?.(npcId))).toEqual([true, false]);
});

test('the protector takes the leader’s post, and betrays the sect', async () => {
  const challenge = client.App.ViewManager.open(ViewConst.SectChallenge) as SectDealView;
  await tap(challenge.doBtn);
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  // The deal's run returns false, so the popup stays open. A leader's deal has no amount, and with
  // that the button is off.
  expect([career().pos, challenge.doBtn.enabled]).toEqual([SectJobType.LEADER, false]);
  expect(challenge.sectRole.nameLb.text).toBe(career().scv?.bn);
  expect(client.isOpen('CommResultView')).toBe(false);
  // Nobody is trained by himself.
  const training = client.App.ViewManager.open(ViewConst.SectTrainAlert) as SectTrainAlertView;
  client.draw();
  expect(training.sectRole.nameLb.text).not.toBe(career().scv?.bn);
  training.closeSelf();
  await tap((client.App.ViewManager.open(ViewConst.SectBetray) as SectDealView).doBtn);
  await client.until(() => client.isOpen('SectSelect'));
  expect([career().lid, client.isOpen('Sect'), client.isOpen('SectChallenge')]).toEqual([0, false, false]);
});

test('who has left the sect is led to the choice, also when the reply was lost', async () => {
  const ask = (id: number, ...args: unknown[]) => client.applyFunc(id, ...args);
  // Joins again, as the previous test ended outside any sect.
  await ask(ProtoType.SECTS_JOIN_REQ, 1);
  await client.until(() => client.isOpen('Sect'));
  await playground.trouble('lose?at=SECTS_QUIT_REQ');
  const answer = await ask(ProtoType.SECTS_QUIT_REQ);
  expect(answer?.lost).toBe(true);
  await client.until(() => client.isOpen('SectSelect'));
  expect(client.isOpen('Sect')).toBe(false);
});

test('an empty record says that no task runs', async () => {
  client.tell(ProtoType.SECTS_PUSH, { task: { id: 1, cd: 60_000 } });
  expect(career().task?.id).toBe(1);
  // An empty object must clear the task, not leave one without an id.
  client.tell(ProtoType.SECTS_PUSH, { task: {} });
  expect(career().task).toBeUndefined();
});
