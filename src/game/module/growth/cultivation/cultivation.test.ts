/*
 * Plays cultivation through a real client against a playground server: idle gains, refining the
 * body, pills, tribulations and achievements for years. The tests share one client and one role,
 * so what one of them changes, such as the level, a setting or a config row, is still there for
 * the next. Most therefore begin with become, which sets level and experience. Time moves by hand:
 * skip only advances the clock, while pass and until are awaited where a reply has to come in.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { HomeView } from '@/game/module/home/home/HomeView';
import type { OpenGuideView } from '@/game/module/player/avatar/OpenGuideView';
import type { FerryConsumeView } from './FerryConsumeView';
import type { FerryTipView } from './FerryTipView';
import type { FerryView } from './FerryView';

const { Avatar, Cultivation } = ControllerConst;
const REALM_PILL = 1006;

const playground = new Playground();
let client: Client;
let clock: typeof import('@/engine/clock').clock;

const model = () => client.App.ControllerManager.getControllerModel(Cultivation);
const role = () => client.App.ControllerManager.getControllerModel(Avatar).avatarInfo;
const panel = () => client.viewOf<HomeView>('HomeBase').realm;

beforeAll(async () => {
  client = await playground.enter();
  ({ clock } = await import('@/engine/clock'));
  client.keepServerTime();
  await client.until(() => client.viewOf('HomeBase'));
});
// Closes what the last test left open; the role and the models keep their state.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/** Gives the role a level and experience, as if it had always had them. */
async function become(l: number, exp: number): Promise<void> {
  // Neither command is awaited here; the wait below ends once both values have reached the role.
  for (const command of [`l ${l}`, `exp ${exp}`]) {
    void client.App.ControllerManager.applyFunc(Avatar, ProtoType.GM_REQ, command);
  }
  await client.until(() => role().l === l && role().exp === exp);
  // The chance goes by the level.
  await client.App.ControllerManager.applyFunc(Cultivation, ProtoType.CULTIVATION_LOAD_REQ);
  // Brings up whatever the jump in level has unlocked and closes it again, so that an
  // OpenGuideView seen later comes from what the test itself did.
  (await import('@/common/AvatarUtil')).AvatarUtil.checkOpenGuide();
  client.App.ViewManager.close(ViewConst.OpenGuideView);
  await client.pass(400);
}

/** Lets time pass in which nothing waits for the server. */
function skip(milliseconds: number): void {
  // Goes in steps of 100 ms, so that a timer started by another one gets its turn in between.
  // Other lengths are rounded up: 250 passes as 300.
  for (let passed = 0; passed < milliseconds; passed += 100) clock.advance(100);
}

/**
 * Returns when the story has appeared, which means that the reply is in and the tribulation has
 * just begun.
 */
async function face(viewId: number = ViewConst.FerryView): Promise<FerryView> {
  const view = client.App.ViewManager.open(viewId) as FerryView;
  view.startFerry();
  // Stays undefined when the chance is certain, since startFerry then sends the request without
  // asking.
  const question = client.viewOf<FerryTipView | undefined>('FerryTipView');
  await client.pass(400);
  if (question) client.tap(question.confirmBtn);
  await client.until(() => view.labelGp.visible);
  return view;
}

test('a beginner cultivates by hand and rises to where it runs by itself', async () => {
  await become(2, 100);
  await client.until(() => panel().xiuliangBtn.visible && !model().getRemainTime());
  await client.pass(1500);
  client.tap(panel().xiuliangBtn);
  await client.until(() => panel().cdGp.visible);
  await client.until(() => panel().xiuliangBtn.visible && panel().jqBtnGp.visible);
  client.tap(panel().jqBtnGp);
  // Level 3 is reached by the button, and from there a time for the next idle gain is running.
  await client.until(() => role().l === 3 && model().getRemainTime() > 0);
  const before = Number(role().exp);
  await client.until(() => Number(role().exp) > before);
  expect(panel().xiuliangBtn.visible).toBe(false);
});

test('new features wait until the home screen has celebrated the new level', async () => {
  await become(9, 1e6);
  client.tap(panel().jqBtnGp);
  await client.until(() => !panel().jqBtnGp.visible);
  // Brackets the delay: no new features after 1800 ms, but there after 2800 ms.
  skip(1800);
  expect(client.isOpen('OpenGuideView')).toBe(false);
  skip(1000);
  expect(client.isOpen('OpenGuideView')).toBe(true);

  const guide = client.viewOf<OpenGuideView>('OpenGuideView');
  skip(400);
  client.tap(guide.bgRect);
  // While the icon flies, nothing keeps taps from what lies below.
  expect([guide.isShow(), guide.bgRect.visible]).toEqual([true, false]);
});

// Sixty years in 3600 seconds make a year of 60 seconds, and 720 gains make one every 5 seconds.
// Each gain lies between minexp and maxexp, hence the two bounds on the sum, which starts from 0.
test('an hour brings the experience that the server says, and sixty years', async () => {
  await become(20, 0);
  const years = model().getCurXLYear();
  const { minexp, maxexp } = (
    await import('@/common/config/CultivationConfig')
  ).CultivationConfig.getBoundaryByLv(20)!;
  clock.advance(3_600_000);
  expect(model().getCurXLYear()).toBe(years + 60);
  await client.until(() => Number(role().exp) >= 720 * minexp);
  expect(role().exp).toBe(model().exp);
  expect(role().exp).toBeLessThan(720 * maxexp);
});

test('who stands higher gains more in the same time, also once cultivation runs by itself', async () => {
  const { CultivationConfig } = await import('@/common/config/CultivationConfig');
  // A cycle begun by hand, at the first two levels, lasts twice as long.
  const gains = CultivationConfig.boundary.rows.map(
    ({ minexp }, index) => Number(minexp) / (index < 2 ? 2 : 1),
  );
  // Keeps the comparison below from passing on an empty or cut table. Equal neighbours are allowed
  // there; only a drop fails.
  expect(gains.length).toBeGreaterThan(100);
  expect(gains).toEqual(gains.toSorted((one, other) => one - other));
});

test('a time that is overdue does not stop the idle experience', async () => {
  await client.until(() => model().getRemainTime() > 0);
  const request = vi.spyOn(client.App.Socket, 'send');
  // Goes past the server and puts the overdue time straight into the model. It has to read as 0,
  // not −3, and the client has to ask for the next gain by itself.
  model().updateData({ nextTime: -3 });
  expect(model().getRemainTime()).toBe(0);
  await client.until(() => model().getRemainTime() > 0);
  expect(request).toHaveBeenCalled();
  request.mockRestore();
});

test('the idle experience goes on after a refusal, of which nobody reads where the server doesn’t know it', async () => {
  await become(20, 0);
  // Remembers how many toasts there were, so that only those after the refusal count.
  const read = client.toasts.length;
  await playground.trouble('refuse?at=CULTIVATION_EXP_REQUIRED_REQ&state=404');
  // The first wait sees the time run out, the second sees a new one start; without the first, the
  // time still running would satisfy the second at once.
  await client.until(() => model().getRemainTime() === 0);
  await client.until(() => model().getRemainTime() > 0);
  expect(client.toasts.slice(read)).toEqual([]);
});

test('the body is refined from the home screen', async () => {
  await become(15, 1e7);
  const { blv } = model();
  client.tap(panel().body.btn);
  await client.until(() => model().blv === blv + 1);
  // The step has been paid for with experience.
  expect(role().exp).toBeLessThan(1e7);
});

test('a tribulation fails, the next is passed with pills and leads to what it opens', async () => {
  const { OpenguideConfig } = await import('@/game/module/player/avatar/OpenguideConfig');
  // Makes the rise from 20 to 21 open a feature. Nothing sets the row back, so it also holds for
  // the tests below.
  Object.assign(OpenguideConfig.base.rows[0]!, { lv: 21 });
  await become(20, 1e6);
  expect(panel().realm.stepLb.text).toContain('突破结丹一重');
  client.tap(panel().realm.btn);
  expect(client.viewOf<FerryView>('FerryView').lbSuccess.text).toBe('成功率 60%');
  const failed = await face();
  expect([model().isSuc, role().l, failed.btnLeave.visible]).toEqual([false, 20, false]);
  expect(failed.lb5.text).toContain(String(model().loss));
  skip(13_700);
  expect(failed.btnLeave.visible).toBe(true);
  // The smoke rises behind him: before him it hid his face.
  const { loseEff2, bodyGp } = failed.scene;
  expect(loseEff2.parent!.getChildIndex(loseEff2)).toBeLessThan(bodyGp.parent!.getChildIndex(bodyGp));
  client.tap(failed.btnLeave);

  (client.App.ViewManager.open(ViewConst.FerryView) as FerryView).openUseView();
  const pills = client.viewOf<FerryConsumeView>('FerryConsumeView');
  // The stepper opens at the most that helps. A chance of 0.6 lacks 0.4, which takes 8 pills if
  // one adds 0.05, for example.
  expect(pills.stepper.value).toBe(8);
  await client.pass(400);
  client.tap(pills.useBtn);
  await client.until(() => model().getSuccessRatio() === 1);
  const certain = client.viewOf<FerryView>('FerryView');
  // A reply only schedules the refresh; drawing makes sure that the labels show the new chance
  // before they are read.
  client.draw();
  expect([certain.lbSuccess.text, certain.lbLose.visible]).toEqual(['成功率 100%', true]);
  const passed = await face();
  expect(passed.lb5.text).toContain('结丹一重');
  // The power that it brings would tell the end.
  const shows = [13_000, 1000].map((milliseconds) => {
    skip(milliseconds);
    return client.isOpen('PowerView');
  });
  // Closed at 13 seconds and open at 14, after the last line has appeared. The new features follow
  // later still, between 15 and 16 seconds.
  expect(shows).toEqual([false, true]);
  skip(1000);
  expect(client.viewOf('OpenGuideView')).toBeFalsy();
  skip(1000);
  expect(client.viewOf('OpenGuideView')).toBeTruthy();
  expect(passed.isShow()).toBe(false);
});

test('what is still asked when the tribulation begins is asked no more', async () => {
  await become(20, 1e6);
  const view = client.App.ViewManager.open(ViewConst.FerryView) as FerryView;
  // Not awaited on purpose: the reply must still be on its way when startFerry opens the question.
  client.App.ControllerManager.applyFunc(Cultivation, ProtoType.CULTIVATION_UPGRADE_BOUNDARY_REQ);
  view.startFerry();
  expect(client.viewOf('FerryTipView')).toBeTruthy();
  await client.until(() => view.labelGp.visible);
  expect(client.viewOf('FerryTipView')).toBeFalsy();
});

test('pills can be chosen only as far as they still help', async () => {
  await become(11, 1e6);
  const choose = () => client.App.ViewManager.open(ViewConst.FerryConsumeView) as FerryConsumeView;
  // With 0.8 a fifth is missing, with 0.9 a tenth, so half the pills suffice and the stepper must
  // come down by itself.
  model().updateData({ sucRatio: 0.8 } as object);
  const pills = choose();
  const { value } = pills.stepper;
  // The server adds up fractions: 0.7 and three times 0.1 aren't quite 1.
  for (const sucRatio of [0.9, 0.7 + 0.1 + 0.1 + 0.1]) {
    // Changing the model doesn't reach the view; notify stands in for the reply that does. The sum
    // of fractions comes to 0.9999999999999999, which getSuccessRatio rounds to 1, so no pill is
    // useful and the view closes.
    model().updateData({ sucRatio } as object);
    model().notify(ProtoType.CULTIVATION_TAKE_HERBS_RES);
    if (sucRatio === 0.9) expect(pills.stepper.value).toBe(value / 2);
  }
  expect([pills.isShow(), model().getSuccessRatio()]).toEqual([false, 1]);
});

test('a tribulation that is closed early stops, and shows the new features at once', async () => {
  await become(20, 1e6);
  (await face(ViewConst.FerryFlyupView)).closeSelf();
  const view = await face(ViewConst.FerryFlyupView);
  skip(8000);
  // Eight seconds into the storm its clips must not have piled up.
  expect(view.scene.xjbj4Grp.children.length).toBeLessThanOrEqual(3);
  view.closeSelf();
  expect(client.viewOf('OpenGuideView')).toBeTruthy();
  // Closing has stopped and released everything that the scene held in its scope.
  expect(view.scene.scope.size).toBe(0);
});

test('gains show once, also when the player leaves before the reply', async () => {
  await become(21, 1e7);
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  // The eight pills make the breakthrough certain, so that startFerry sends the request at once.
  // Otherwise it would only ask, and closing the view would leave nothing to wait for.
  await client.App.ControllerManager.applyFunc(
    Cultivation,
    ProtoType.CULTIVATION_TAKE_HERBS_REQ,
    model().pillId,
    8,
  );
  const view = client.App.ViewManager.open(ViewConst.FerryView) as FerryView;
  view.startFerry();
  view.closeSelf();
  await client.until(() => showItems.mock.calls.length);
  expect([role().l, showItems.mock.calls.length]).toEqual([22, 1]);
  showItems.mockRestore();
});

test('a breakthrough that is answered too late shows its gains and the new features all the same', async () => {
  const { services } = await import('@/framework/services');
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  // What the last test has brought shows first.
  skip(4000);
  client.App.ViewManager.closeScenceUi();
  const check = vi.spyOn(AvatarUtil, 'checkOpenGuide');
  const spies = [vi.spyOn(services, 'showItems'), check];
  const body = { isSuc: true, ob: [{ k: 1008, v: 1 }] };
  // No breakthrough view is open for either reply. The success shows its gains and checks for
  // features once, without an argument; the failure adds no call to either list.
  for (const late of [body, { isSuc: false }]) {
    client.tell(ProtoType.CULTIVATION_UPGRADE_BOUNDARY_RES, late);
  }
  await client.until(() => check.mock.calls.length);
  expect(spies.map(({ mock }) => mock.calls)).toEqual([[[body.ob]], [[]]]);
  for (const spy of spies) spy.mockRestore();
});

test('a skipped tribulation shows its end at once, and new features two seconds after a success', async () => {
  await become(20, 1e6);
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  const ready = client.App.ViewManager.open(ViewConst.FerryView) as FerryView;
  client.tap(ready.skipBtn);
  expect(ready.skipBtn.data.isShow).toBe(false);
  // The setting is on only when the server has answered. It stays on for the tests that follow.
  await client.until(() => ready.skipBtn.data.isShow);
  const check = vi.spyOn(AvatarUtil, 'checkOpenGuide');
  const failed = await face();
  expect([failed.btnLeave.visible, failed.lb5.alpha, failed.scene.bodyGp.scale.x]).toEqual([true, 1, 0.41]);
  // Passes the two seconds after which a success would check for features; the failure must not.
  skip(2100);
  expect([model().isSuc, check.mock.calls]).toEqual([false, []]);
  client.tap(failed.btnLeave);
  await face();
  // At 1500 ms it is too early, at 2100 ms the check has run, exactly once.
  skip(1500);
  expect(check).not.toHaveBeenCalled();
  skip(600);
  expect(check.mock.calls).toEqual([[true]]);
  check.mockRestore();
});

test('a realm pill raises the levels of its own realm, and spares no tribulation', async () => {
  const reached: unknown[] = [];
  // Without experience only the pill can raise the role. It moves 19 to 20 and leaves the others
  // where they are. Level 19 comes last so that the role ends at 20, where the next step needs a
  // tribulation.
  for (const level of [10, 20, 31, 19]) {
    await become(level, 0);
    const grid = client.App.ControllerManager.getControllerModel(ControllerConst.Pack).getIndex(REALM_PILL);
    await client.applyFunc(ProtoType.CULTIVATION_UPGRADE_ONE_REQ, REALM_PILL, grid, 1);
    reached.push(role().l);
  }
  expect(reached).toEqual([10, 20, 31, 20]);
  expect(model().isJq()).toBe(false);
});

test('an achievement for years is announced when the last one is complete, by whichever clock', () => {
  const { App } = client;
  const achievements = App.ControllerManager.getControllerModel(ControllerConst.Achievement);
  const report = (year: number, yearMod: number) =>
    client.tell(ProtoType.CULTIVATION_PUSH, { year, yearMod });
  // A year lasts 60 seconds, so 55 of them leave five: four more are too few, and the fifth
  // completes year 100.
  report(99, 55);
  // Empties the news before the spy is set, so that what is recorded afterwards comes from the
  // clock alone.
  achievements.takeNews();
  const announce = vi.spyOn(achievements, 'takeNews');
  const news = () => announce.mock.results.flatMap(({ value }) => value);
  clock.advance(4000);
  expect(news()).toEqual([]);
  clock.advance(1000);
  expect([model().getCurXLYear(), news()]).toEqual([100, [2]]);

  report(99, 55);
  achievements.takeNews();
  // Forgets the earlier calls, including the one just above. The second round completes the year
  // by a report from the server instead of the local clock.
  announce.mockClear();
  report(100, 0);
  expect(news()).toEqual([2]);
});
