/*
 * Drives the welfare screens through a sandbox playground: one client enters once, and the tests
 * open views, tap their buttons and wait until a model or a view shows the outcome. The client is
 * shared, so progress made in one test is still there in the next, and some tests first set a
 * counter such as qy back. Time moves with client.pass, conditions are awaited with client.until,
 * and playground.trouble loses a reply or drops the connection. Where a test must decide when or
 * how the host answers, a spy takes the place of the platform's method.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { TabItemData } from '@/common/tab/TabItemData';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ShengYeVIPView } from '@/game/module/welfare/greeters/ShengYeVIPView';
import { MoreType } from '@/game/module/welfare/invitation/invitations';
import type { YqhlActDetailItem } from '@/game/module/welfare/invitation/YqhlActDetailItem';
import type { YqhlActDetailView } from '@/game/module/welfare/invitation/YqhlActDetailView';
import type { YqhlActItem } from '@/game/module/welfare/invitation/YqhlActItem';
import type { YqhlActView } from '@/game/module/welfare/invitation/YqhlActView';
import type { EvaluateHasGiftView } from '@/game/module/welfare/notices/EvaluateHasGiftView';
import type { FollowActView } from '@/game/module/welfare/notices/FollowActView';
import type { SurveyActView } from '@/game/module/welfare/outside/SurveyActView';
import type { RealActView } from '@/game/module/welfare/realname/RealActView';
import type { ResRecoveryRewardShowView } from '@/game/module/welfare/recovery/ResRecoveryRewardShowView';
import type { ResRecoveryView } from '@/game/module/welfare/recovery/ResRecoveryView';
import type { SevenDayLoginView } from '@/game/module/welfare/sevendays/SevenDayLoginView';
import type { VideoRewardView } from '@/game/module/welfare/video/VideoRewardView';
import type { WenjuanItem } from '@/game/module/welfare/wenjuan/WenjuanItem';
import type { WenjuanView } from '@/game/module/welfare/wenjuan/WenjuanView';
import { FireEventType } from '@/platform/FireEventType';
import type { OneTimePerkView } from './OneTimePerkView';
import type { SecretGiftView } from './SecretGiftView';
import type { StrangeFateView } from './StrangeFateView';

const playground = new Playground();
/**
 * Filled once before the first test and used by all of them, so the tests depend on the state that
 * earlier ones leave behind.
 */
let client: Client;

beforeAll(async () => {
  client = await playground.enter('baihe', 'qq');
});
// Closes what the previous test left open and lets 600 go by, so that each test starts without
// open screens.
beforeEach(async () => {
  client.App.ViewManager.closeScenceUi();
  await client.pass(600);
});
afterAll(() => playground.close());

/**
 * The type argument is only a cast: nothing checks at run time that the view id belongs to that
 * type.
 */
const open = <View>(viewId: number) => client.App.ViewManager.open(viewId) as View;
const shown = <View>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;

/**
 * Activity pages are not opened by their own id. The main activity screen is opened with the
 * activity, and the page inside it is then looked up by its view id.
 */
function pageOf<View>(activityId: number, viewId: number): View {
  client.App.ViewManager.open(ViewConst.ActivityMain, activityId);
  return shown<View>(viewId);
}

test.each([
  [ViewConst.DesktopView, 'ad'],
  [ViewConst.ColorSignView, 'cs'],
  [ViewConst.SubscribeView, 'se'],
] as const)('perk %i is done at the host, claimed, and leaves the list', async (viewId, key) => {
  const perks = client.App.ControllerManager.getControllerModel(ControllerConst.QQProgram);
  const before = perks.getList().length;
  const view = open<OneTimePerkView>(viewId);
  // The same button is tapped twice with different effects: the first tap brings the perk's state
  // to 1, the second claims it, upon which the view closes and the list is one shorter.
  client.tap(view.mainbtn);
  await client.until(() => perks[key] === 1);
  await client.pass(600);
  client.tap(view.mainbtn);
  await client.until(() => !view.isShow());
  expect(perks.getList()).toHaveLength(before - 1);
});

test('popups show what the server has counted though its reply was lost', async () => {
  const fate = open<StrangeFateView>(ViewConst.StrangeFateView);
  const friends = open<YqhlActView>(ViewConst.YqhlAct);
  await client.pass(600);
  // The spy is set after the screens have opened and settled, so requests made on opening are not
  // counted.
  const asked = vi.spyOn(friends.event, 'applyFunc');
  // Only the answer to this request gets lost. The count must still reach 1, which shows that the
  // model learns of the gift by another way than the reply.
  await playground.trouble('lose?at=QQ_QIYUANGIFT_REQ');
  client.tap(fate.mainbtn);
  await client.until(() => fate.model.qy === 1);
  await client.until(() => asked.mock.calls.length);
  // The other popup asks for its own state exactly once, and for nothing else.
  expect(asked.mock.calls).toEqual([[ProtoType.ACT_SHARE_REFRESH_REQ]]);
  expect(fate.mainList.items.items[0]).toMatchObject({ showImgSource: 'fbzp_img_yhd_png' });
});

test('the secret gift rests after an advert, until its wait is over', async () => {
  const view = open<SecretGiftView>(ViewConst.SecretGiftView);
  client.tap(view.mainbtn);
  await client.until(() => view.model.sm === 1);
  // The gift just taken has started a wait, which disables the button without a further step by
  // the test.
  expect(view.mainbtn.enabled).toBe(false);
  // Replaces the wait by a short one. 2500 is rounded down to 2 whole seconds in the label.
  view.model.updateData({ smCd: 2500 });
  view.refresh();
  expect(view.mainbtn.label).toBe('2秒后可领');
  await client.pass(2200);
  // After 2200 both ticks are over and the label has changed back, but 300 of the wait remain, so
  // the button must still be disabled.
  expect([view.mainbtn.label, view.mainbtn.enabled]).toEqual(['观看领取', false]);
  // Brings the total to 2600, past the 2500 of the wait. The button now comes back without a call
  // of refresh by the test.
  await client.pass(400);
  expect(view.mainbtn.enabled).toBe(true);
});

test('the strange fate marks what is won, and closes with its last gift', async () => {
  const view = open<StrangeFateView>(ViewConst.StrangeFateView);
  client.tap(view.mainbtn);
  await client.until(() => view.model.qy === 1);
  // The first advert marks the first item of the pool and leaves the second one unmarked.
  expect(view.mainList.items.items.slice(0, 2)).toMatchObject([
    { showImgSource: 'fbzp_img_yhd_png' },
    { showImgSource: undefined },
  ]);
  // Takes the second and third gift. The pause lies between the taps, and the wait for the count
  // makes sure that one gift has arrived before the next is asked for.
  for (const taken of [2, 3]) {
    await client.pass(600);
    client.tap(view.mainbtn);
    await client.until(() => view.model.qy === taken);
  }
  expect(view.isShow()).toBe(false);
});

test('an advert counts though the connection was lost while it ran', async () => {
  const { platform } = await import('@/platform/platforms');
  // The advert never ends by itself here: the empty function swallows the call, and the test ends
  // it later by calling the callback that was passed in.
  const shows = vi.spyOn(platform, 'qqCreateVideoAd').mockImplementation(() => {});
  const { controller, model } = open<StrangeFateView>(ViewConst.StrangeFateView);
  // Sets the count back, since the gifts taken in earlier tests would leave the button disabled.
  model.updateData({ qy: 0 });
  client.tap(shown<StrangeFateView>(ViewConst.StrangeFateView).mainbtn);
  await playground.trouble('drop');
  await client.until(() => !client.App.Socket.isConnecting());
  const asked = vi.spyOn(controller, 'applyFunc');
  // Looks at this one request only, so that others sent through applyFunc do not disturb the
  // comparison.
  const claims = () => asked.mock.calls.filter(([request]) => request === ProtoType.QQ_QIYUANGIFT_REQ);
  // Reports the advert as watched while the connection is down. The claim may not go out at once,
  // but must follow later, once and with the argument 1.
  shows.mock.calls[0]![0](true);
  expect(claims()).toEqual([]);
  await client.until(() => claims().length);
  expect(claims()).toEqual([[ProtoType.QQ_QIYUANGIFT_REQ, 1]]);
  // The spies sit on objects that all tests share and would otherwise still be in force in the
  // next one.
  vi.restoreAllMocks();
});

test('no second advert is shown while the gift for the first is on its way', async () => {
  const { platform } = await import('@/platform/platforms');
  const shows = vi.spyOn(platform, 'qqCreateVideoAd').mockImplementation(() => {});
  // Done before the view opens, so that its first refresh already finds gifts left.
  client.App.ControllerManager.getControllerModel(ControllerConst.QQProgram).updateData({ qy: 0 });
  const view = open<StrangeFateView>(ViewConst.StrangeFateView);
  // A promise that never settles keeps the claim on its way for the rest of the test.
  vi.spyOn(view.controller, 'applyFunc').mockReturnValue(new Promise(() => {}) as never);
  client.tap(view.mainbtn);
  shows.mock.calls[0]![0](true);
  await client.pass(600);
  client.tap(view.mainbtn);
  // The second tap comes after a pause of 600, so it is the unfinished claim that has to hold back
  // another advert.
  expect(shows).toHaveBeenCalledTimes(1);
  vi.restoreAllMocks();
});

test('a share counts though the connection was lost while the player was away', async () => {
  const { platform } = await import('@/platform/platforms');
  // The host answers nothing, and the test plays the player's return itself by calling the
  // callback handed over with the event.
  const fired = vi.spyOn(platform, 'fireEvent').mockResolvedValue(undefined);
  const view = open<YqhlActView>(ViewConst.YqhlAct);
  await client.pass(600);
  client.tap((view.giftList.cellAt(3) as YqhlActItem).getBtn);
  await playground.trouble('drop');
  await client.until(() => !client.App.Socket.isConnecting());
  const asked = vi.spyOn(client.App.ControllerManager, 'applyFunc');
  // Here the request is the second argument of applyFunc, unlike on a single controller, where it
  // is the first.
  const reports = () => asked.mock.calls.filter(([, request]) => request === ProtoType.ACT_SHARE_REQ);
  // The player returns while the connection is down. No report is sent at that moment, and the
  // wait below ends only when one has gone out.
  (fired.mock.lastCall![1] as () => void)();
  expect(reports()).toEqual([]);
  await client.until(() => reports().length);
  vi.restoreAllMocks();
});

test('an extra tier is claimed, and the time of removal counts no registrations', async () => {
  const popup = open<YqhlActDetailView>(ViewConst.YqhlActDetailView);
  // The first tab of the detail popup must glow, as a sign that something can be claimed there.
  const [invited] = popup.tabList.items.items as TabItemData[];
  expect(invited).toMatchObject({ isEff: true, mcUiData: fatxan_mc_txtx });
  popup.closeSelf();
  const view = open<YqhlActView>(ViewConst.YqhlAct);
  await client.pass(600);
  view.tabChange(MoreType.leiYao);
  await client.pass(600);
  client.tap((view.giftList.cellAt(0) as YqhlActDetailItem).getBtn);
  await client.until(() => view.event.own.claimed.length === 1);
  // The tier is tapped at the top of the list and looked for at its end afterwards, so the list is
  // expected to move claimed tiers down.
  expect(view.giftList.items.items.at(-1)).toMatchObject({ allCount: 3, isGet: 1 });

  // Two pushes use the same field. The small value is taken as the count, and the huge one after
  // it must leave that count at 2.
  for (const rt of [2, 1_800_000_000_000])
    view.event.updateActivityByServer({ rt }, ProtoType.ACTIVITY_REFRESH_PUSH);
  expect(view.event.state.rt).toBe(2);
});

test('the host learns where its friends go, and which of them is invited', async () => {
  const { platform } = await import('@/platform/platforms');
  // The feature is switched on for this test only and off again at its end, since the platform
  // object is shared.
  platform.switchFeature('SHARETOFRIEND', true);
  const fired = vi.spyOn(platform, 'fireEvent');
  const view = open<YqhlActView>(ViewConst.YqhlAct);
  await client.pass(1100);
  client.tap(view.friendItem3.invateBtn);
  client.tap(view.refreshBtn);
  view.closeSelf();
  const [opened, ...others] = fired.mock.calls;
  const places = opened![1] as { measuredX: number }[];
  // Positions are compared with that of the first friend, so the place of the window does not
  // matter. Neighbours must be 104 apart.
  expect(places.map(({ measuredX }) => Math.round(measuredX - places[0]!.measuredX))).toEqual([
    0, 104, 208, 312, 416,
  ]);
  // The list is compared as a whole: inviting the third friend, refreshing and closing must each
  // fire one event, in this order and with no others between.
  expect(others).toEqual([
    [FireEventType.SHARE_SHARETOFRIEND, 3],
    [FireEventType.CHANGE_SHARETOFRIEND],
    [FireEventType.CLOSE_SHARETOFRIEND],
  ]);
  fired.mockRestore();
  platform.switchFeature('SHARETOFRIEND', false);
});

test('an invitation is claimed, and a share counts though the screen has closed', async () => {
  const view = open<YqhlActView>(ViewConst.YqhlAct);
  const { state } = view.event;
  await client.pass(600);
  client.tap((view.giftList.cellAt(0) as YqhlActItem).getBtn);
  await client.until(() => state.ns.includes(1));
  await client.pass(600);
  client.tap((view.giftList.cellAt(1) as YqhlActItem).getBtn);
  // The view closes right after the tap on the share, so the count of 2 can only be reached by
  // code that does not depend on the open screen.
  view.closeSelf();
  await client.until(() => state.num === 2);
  expect(view.event.actData!.getActivityLeftCD()).toBeGreaterThan(state.time.seconds());
});

test('a missed day can be claimed, and the choice returns to today', async () => {
  const view = open<SevenDayLoginView>(ViewConst.SevenDayLoginView);
  client.tap(view.icon1);
  client.tap(view.receiveBtn);
  await client.until(() => view.event.state.claimed.includes(2));
  // After the claim the choice must have moved from the first icon to the second without a tap.
  expect(view.icon2.data.isSelected).toBe(true);
  await client.pass(600);
  client.tap(view.icon1);
  // A push about items arrives after the player has chosen the first icon by hand. It may refresh
  // the screen but must not take that choice away.
  client.tell(ProtoType.ITEM_UPDATE_PUSH);
  expect(view.icon1.data.isSelected).toBe(true);
});

test('a watched advert is rewarded though the connection breaks, and none is played meanwhile', async () => {
  const { platform } = await import('@/platform/platforms');
  const fired = vi.spyOn(platform, 'fireEvent');
  // Counts only events that start an advert, since the host is told of other things through the
  // same method.
  const adverts = () => fired.mock.calls.filter(([event]) => event === FireEventType.REWARDED_VIDEO_AD);
  const view = open<VideoRewardView>(ViewConst.VideoRewardView);
  // The connection breaks at the very moment the reward is asked for, after the advert has been
  // watched.
  await playground.trouble('drop?at=WATCHREWARD_WATCH_REQ');
  client.tap(view.confirmBtn);
  await client.until(() => view.isAsking);
  // With isGreaterThan forced to true, this check of the button cannot be what stops the second
  // tap. The request still under way has to stop it.
  vi.spyOn(view.confirmBtn, 'isGreaterThan').mockReturnValue(true);
  client.tap(view.confirmBtn);
  await client.until(() => view.event.getNum() === 4);
  expect(String(view.desc.textFlow)).toContain('4 次');
  // Two taps, but one advert: the second tap came while the view was still asking.
  expect(adverts()).toHaveLength(1);
  vi.restoreAllMocks();
});

test('the home screen offers the video reward only where adverts are shown, or to who needs none', async () => {
  const { platform } = await import('@/platform/platforms');
  const { homeButtons } = await import('@/common/hubs/homeButtons');
  const { FunctionID } = await import('@/platform/FunctionID');
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.VideoReward);
  // Evaluated anew at each call, so every change of the spies below shows in the next answer.
  const isOffered = () => homeButtons.get('videoBtn')!.isShown!();
  expect(isOffered()).toBe(true);
  // Leaves the button's own feature on and switches off the others, which must not be enough to
  // offer the reward.
  vi.spyOn(platform, 'enableFunc').mockImplementation((feature) => feature === FunctionID.VIDEO_BTN);
  expect(isOffered()).toBe(false);
  // A player who has recharged is offered the reward even with the features for adverts off.
  vi.spyOn(event, 'isRecharged').mockReturnValue(true);
  expect(isOffered()).toBe(true);
  vi.restoreAllMocks();
});

test('two taps claim the reward for a proven name once', async () => {
  const { platform } = await import('@/platform/platforms');
  const check = vi.spyOn(platform, 'checkRealNameAuth').mockResolvedValue(true);
  const view = pageOf<RealActView>(ActivityIds.REALNAME, ViewConst.RealAct);
  const asked = vi.spyOn(view.event, 'applyFunc');
  // Lets both taps through the button's own check, so the single request at the end is owed to the
  // code behind the button.
  vi.spyOn(view.verifyBtn, 'isGreaterThan').mockReturnValue(true);
  client.tap(view.verifyBtn);
  client.tap(view.verifyBtn);
  await client.until(() => view.verifyBtn.label === '已领取');
  expect(asked).toHaveBeenCalledTimes(1);
  check.mockRestore();
});

test('only what the channel says of a phone counts, however late; a tap that it leaves unanswered can be repeated', async () => {
  const { platform } = await import('@/platform/platforms');
  // Keeps the answer function of each check, so that the test can leave a check open or answer it
  // when it likes.
  let asked: ((isBound: boolean) => void)[] = [];
  const fired = vi.spyOn(platform, 'fireEvent').mockImplementation((type) => {
    // Other events are answered with false at once and only the check of the phone stays open.
    if (type !== FireEventType.CHECKBINDPHONE) return Promise.resolve(false);
    return new Promise((resolve) => asked.push(resolve));
  });
  const wentThere = () => fired.mock.calls.some(([type]) => type === FireEventType.GOTOBINDPHONE);
  const view = pageOf<RealActView>(ActivityIds.REALNAME, ViewConst.RealAct);
  client.tap(view.bindBtn);
  await client.pass(6000);
  // Without an answer for 6000 the label must stay as it was, and the player must not be sent to
  // the binding page either.
  expect([view.bindBtn.label, wentThere()]).toEqual(['前往绑定', false]);
  // Forgets the checks of the first tap, so that only those asked from here on get an answer.
  asked = [];
  client.tap(view.bindBtn);
  // With the last of its rewards the page leaves the list, but not the player.
  await client.until(() => {
    // Runs at each turn of the wait and so also answers checks that are asked later. Answering one
    // twice does no harm, since a promise settles only once.
    for (const answer of asked) answer(true);
    return view.bindBtn.label === '已领取';
  });
  expect([view.isShow(), wentThere()]).toEqual([true, false]);
  fired.mockRestore();
});

test('the questionnaire goes from question to question', async () => {
  const view = pageOf<WenjuanView>(ActivityIds.WENJUAN, ViewConst.WenjuanView);
  const sent = vi.spyOn(client.App.Socket, 'send');
  const [first, second] = view.answerList.items.items as Parameters<WenjuanView['choose']>[0][];
  // Needed for the two quick taps below: the second must be refused because an answer is on its
  // way, not by the button's own check.
  vi.spyOn(view.answerBtn, 'isGreaterThan').mockReturnValue(true);
  // Another option comes too late while the answer is on its way.
  for (const option of [second!, first!]) {
    view.choose(option);
    client.tap(view.answerBtn);
  }
  await client.until(() => view.placeLb.text === '2/3');
  // Looks into what really went over the socket: option 2 of the first question was sent, and
  // option 1, chosen right after it, was not.
  expect(JSON.stringify(sent.mock.calls)).toContain('{"sid":1,"s":2}');
  expect(JSON.stringify(sent.mock.calls)).not.toContain('{"sid":1,"s":1}');

  // Ends the activity after the player has quit and starts it again with sid 0. The page must then
  // begin at the first question and not keep the old place of 2/3.
  Object.assign(view.event.own, { hasQuit: true });
  view.event.actData!.end();
  view.event.updateActivityByServer({ avo: { sid: 0 } }, ProtoType.ACTIVITY_START_PUSH);
  view.refresh();
  expect(view.placeLb.text).toBe('1/3');

  const cell = view.answerList.cellAt(0) as WenjuanItem;
  // Repeats five characters 20 times, so that the text of 100 characters needs several lines. The
  // cell must grow beyond the lower edge of its text.
  cell.data = { ...cell.data, sub: '与道友论剑'.repeat(20) };
  expect(cell.height).toBeGreaterThan(cell.contentLb.y + cell.contentLb.height);
});

test.each([
  [ViewConst.FollowActView, 'av'],
  [ViewConst.ShengYeVIPView, 'sv'],
] as const)('popup %i stays in the window, however long the text of the server', (viewId, key) => {
  const view = open<FollowActView | ShengYeVIPView>(viewId);
  // Eleven characters repeated 100 times make a text far longer than the popup can show at once.
  const notice = { txt: '关注公众号，领取礼包。'.repeat(100) };
  view.event.updateActivityByServer({ [key]: notice }, ProtoType.ACTIVITY_REFRESH_PUSH);
  view.refresh();
  expect(view.bodyGp.height).toBeLessThan(1100);
});

test('only the address of a web page reaches the host', async () => {
  const { platform } = await import('@/platform/platforms');
  const { loginState } = await import('@/framework/loginState');
  const view = pageOf<SurveyActView>(ActivityIds.SURVEY, ViewConst.SurveyActView);
  // The address is not there from the start, and a tap before it arrives would have nothing to
  // open.
  await client.until(() => loginState.accountData.surveyUrl);
  const fired = vi.spyOn(platform, 'fireEvent');
  client.tap(view.doBtn);
  await client.pass(600);
  // Replaces the address by one with another scheme. The second tap must fire nothing, so the list
  // of events still holds just the first.
  loginState.accountData.surveyUrl = 'javascript:alert(1)';
  client.tap(view.doBtn);
  expect(fired.mock.calls).toEqual([[FireEventType.GOTOURL, 'https://example.com/survey']]);
  fired.mockRestore();
});

test('the rating is offered once', async () => {
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const greet = homeGreetings.get(ControllerConst.EvaluateHasGift)!;
  // Sets rr to 0 so that the greeting finds a rating to offer, whatever was there before.
  client.App.ControllerManager.getControllerModel(ControllerConst.EvaluateHasGift).updateData({ rr: 0 });
  greet();
  const view = shown<EvaluateHasGiftView>(ViewConst.EvaluateHasGiftView);
  await client.pass(600);
  client.tap(view.closeBtn);
  // The same greeting runs a second time in the same session and must not open the popup again.
  greet();
  expect(client.App.ViewManager.isOpen(ViewConst.EvaluateHasGiftView)).toBe(false);
});

test('the rating is claimed on the return from the store, though its popup has closed', async () => {
  client.playHost('fanti');
  const view = open<EvaluateHasGiftView>(ViewConst.EvaluateHasGiftView);
  // Set before the tap, as the request may follow soon after it.
  const asked = vi.spyOn(view.event, 'applyFunc');
  client.tap(view.evaluateBtn);
  // The popup is gone before the player returns, so the claim must not rely on the view being
  // open.
  view.closeSelf();
  await client.until(() => asked.mock.calls.length);
  expect(asked.mock.calls).toEqual([[ProtoType.REVIEWS_REVIEWSREWARD_REQ]]);
});

test('missed rewards are recovered one by one or all at once', async () => {
  const view = pageOf<ResRecoveryView>(ActivityIds.RECOVERY, ViewConst.ResRecoveryView);
  // Positions of the two grades in the popup's list, used as indexes when a row is chosen.
  const [NORMAL, PERFECT] = [0, 1];
  const recover = (grade: number) => {
    const popup = shown<ResRecoveryRewardShowView>(ViewConst.ResRecoveryRewardShowView);
    (popup.item1List.items.items[grade] as CommTaskItemData).callback!();
  };
  // Opens the popup for a single entry. Recovering it leaves two in the list, and the button below
  // then takes all of them with the other grade.
  (view.itemList.items.items[0] as CommTaskItemData).callback!();
  recover(NORMAL);
  await client.until(() => view.itemList.items.items.length === 2);
  client.tap(view.recoveryBtn);
  recover(PERFECT);
  await client.until(() => view.noGp.visible);
  const recovery = client.App.ControllerManager.getControllerModel(ControllerConst.ResRecovery);
  expect(recovery.getRedNum()).toBe(0);

  // Of what comes back without its rewards nothing is left.
  const reward = [{ k: 1001, v: 1 }];
  // Starts with an entry that has both kinds of reward, so that the next updates can take them
  // away one after the other.
  recovery.updateData({ gs: [{ id: 1, fr: reward, pr: reward }] });
  // An update replaces the entry as a whole: as it names no pr, the earlier one must be gone and
  // not merged in.
  recovery.updateData({ ugs: [{ id: 1, fr: reward }] });
  expect(recovery.getList()).toEqual([{ id: 1, fr: reward }]);
  // With neither reward left the entry may no longer count for the red dot.
  recovery.updateData({ ugs: [{ id: 1 }] });
  expect(recovery.getRedNum()).toBe(0);

  // Nothing of before a lost connection stays when the server has no list any more.
  recovery.updateData({}, { replace: true });
  expect(recovery.getRedNum()).toBe(0);
});
