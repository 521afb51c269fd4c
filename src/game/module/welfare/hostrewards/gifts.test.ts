/*
 * Plays the welfare events from model to screen on one playground client that has entered the
 * hall. Changes reach an event in three ways: updateData puts fields into its model, client.tell
 * delivers a message as the server would, and taps or applyFunc send requests whose outcome is
 * then awaited. The result is read from the model's state, its red number or the open view. All
 * tests share the client and its models, so what one leaves behind is there for the next, and
 * several put back what they changed.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FateView } from '@/game/module/welfare/fate/FateView';
import type { ShengYeVIPView } from '@/game/module/welfare/greeters/ShengYeVIPView';
import type { OnlineGiftMainView } from '@/game/module/welfare/onlinegift/OnlineGiftMainView';
import type { QQBlueDailyView } from '@/game/module/welfare/qqgame/QQBlueDailyView';
import type { QQBlueGrowView } from '@/game/module/welfare/qqgame/QQBlueGrowView';
import type { QQBlueNoviceView } from '@/game/module/welfare/qqgame/QQBlueNoviceView';
import type { QQGift, QQGiftItem } from '@/game/module/welfare/qqgame/QQGiftItem';
import type { QQHallMainView } from '@/game/module/welfare/qqgame/QQHallMainView';
import type { QQSpringMainView } from '@/game/module/welfare/qqspring/QQSpringMainView';
import type { TtzlTier } from '@/game/module/welfare/ttzl/TtzlActItem';
import type { TtzlActView } from '@/game/module/welfare/ttzl/TtzlActView';
import type { AttentionActView } from './AttentionActView';
import type { CollectGiftView } from './CollectGiftView';
import type { FbFabulousActView } from './FbFabulousActView';
import type { FeedbackView } from './FeedbackView';

const playground = new Playground();
let client: Client;
let events: typeof import('@/common/activity/ActivityUtil').ActivityUtil;

// The top of the file takes ActivityUtil as a type alone. The module itself is imported here after
// enter has finished, so events may not be used before this hook is done.
beforeAll(async () => {
  client = await playground.enter('baihe', 'hall');
  events = (await import('@/common/activity/ActivityUtil')).ActivityUtil;
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * The exclamation mark promises a model for the id; without one the test stops at its first access
 * to the event.
 */
const eventOf = (id: number) => events.getActivityModelById(id)!;
/**
 * The cast is unchecked, so the caller must name the class that belongs to the id. Some tests use
 * the bare result as a truth value that tells whether the view is open.
 */
const shown = <View>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;

/** Goes there as the event's icon does. */
function visit<View>(id: number): View {
  events.openActivity(id);
  // The view is looked up straight after openActivity, with no wait, under the id that the event
  // itself names for its page.
  return shown<View>(events.getActivityView(id)!.viewId);
}

test('the two-tier gift glows until its earned tier is taken, and forgets no tier', async () => {
  const gift = eventOf(ActivityIds.TtzlAct);
  const view = visit<TtzlActView>(gift.id);
  expect(gift.getRedNum()).toBe(1);
  (view.tierList.items.items[0] as TtzlTier).claim();
  // The claim is answered later, so the test waits until the red number falls from 1 to 0.
  await client.until(() => !gift.getRedNum());
  // With 2 in dr alone the event still shows; once 2 is in ca as well it hides. Neither update
  // names the tier claimed above, so that claim has to be kept across updates which leave it out.
  gift.updateData({ ca: [], dr: [2] });
  expect(gift.getShowData().isShow).toBe(true);
  gift.updateData({ ca: [2] });
  expect(gift.getShowData().isShow).toBe(false);
});

test('what was taken in the last run of an event can be taken in the next', () => {
  const list = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const [gift, friends] = [eventOf(ActivityIds.TtzlAct), eventOf(ActivityIds.YQHLACT)];
  // For the gift, an id in ca that is missing from dr counts as red: ca [1] with dr [1] gives 0,
  // and ca [1] with an empty dr gives 1.
  gift.updateData({ ca: [1], dr: [1] });
  friends.updateData({ rw: { 1: [3] } });
  // A function and not a value, because the same two models are read before the end and again
  // after the restart. Whatever the old run left in them must therefore be cleared in place.
  const taken = () => [gift.getRedNum(), (friends.own as { claimed: number[] }).claimed.length];
  // This has to be read before endAct, while the friends' event still holds the one claim that
  // came with rw.
  const before = taken();
  for (const { id } of [gift, friends]) list.endAct({ id });
  list.addAct({ id: gift.id, rs: 3600, ca: [1], dr: [] });
  list.addAct({ id: friends.id, rs: 3600, rw: {} });
  expect([before, taken()]).toEqual([
    [0, 1],
    [1, 0],
  ]);
});

test('the online gift shows the last round of a day beyond its table, and follows a new table', () => {
  const gift = eventOf(ActivityIds.OnlineGiftAct);
  const view = visit<OnlineGiftMainView>(gift.id);
  expect(gift.getShowData().showEff).toBe(false);
  // Neither 9 occurs in the new table of three rows, so the last row is used, and its 12:30:00
  // appears as 12:30. The table comes with the update, after the view was opened, so a view that
  // kept the first table would fail.
  gift.updateData({
    ad: 9,
    r: 9,
    atmp: { cost: '1,1,08:00:00,0,1002:1|2,1,09:00:00,0,1002:1|2,3,12:30:00,0,1002:1' },
  });
  // The label is read from the open view, so the model's change is announced and drawn first.
  gift.notify();
  client.draw();
  expect(String(view.timeLb.textFlow)).toContain(' 12:30 ');
});

test('a fortune is asked once, and the years bring their reward', async () => {
  const view = visit<FateView>(ActivityIds.FATE);
  client.draw();
  // The spot is kept in global coordinates before the tap, so that the same place can be touched
  // once the button no longer takes touches.
  const place = view.begBtn.toGlobal({ x: 20, y: 20 });
  client.tap(view.begBtn);
  await client.until(() => view.againBtn.visible);
  // Tapping on doesn't ask for another one.
  expect(client.touch(place)).toBe(false);
  expect([view.nameLb.text, view.begBtn.enabled]).toEqual(['中签', false]);

  // Another one is shaken for as well, before it is read.
  await client.pass(1000);
  client.tap(view.againBtn);
  await client.until(() => view.event.state.ty === 2);
  client.draw();
  // The reply is already in the state here, yet the fortune stays hidden until the shaking has
  // run. Checking both moments keeps a view from showing the result as soon as it arrives.
  expect(view.fortuneGp.visible).toBe(false);
  await client.until(() => view.fortuneGp.visible);
  expect(view.nameLb.text).toBe('上签');

  const years = eventOf(ActivityIds.CULTIVATION_AWD);
  // The request is awaited, so the reply has been taken into alGet by the time it is compared.
  await years.applyFunc(ProtoType.ACT_AVAYEAR_AWARD_REQ, 10);
  expect(years.state.alGet).toEqual([10]);
});

test('the first tap reveals the contact of an honoured player', async () => {
  const view = visit<ShengYeVIPView>(ActivityIds.ShengYeVIP);
  expect(view.linkLb.visible).toBe(false);
  client.tap(view.mainBtn);
  await client.until(() => view.linkLb.visible);
  expect(view.mainBtn.bgStr).toBe('vipkf_btn_fz_png');
});

test('the contact greets at the first login of a day, not after a lost connection', async () => {
  const { platform } = await import('@/platform/platforms');
  const { loginState } = await import('@/framework/loginState');
  const contact = eventOf(ActivityIds.ShengYeVIP);
  const own = contact.own as { isDue: boolean };
  const sv = contact.state.sv as object;
  platform.switchFeature('IS_WECHAT_ATTENTION', true);
  // The reconnect case runs first on purpose of the check: isDue must still be false after it, and
  // a true can then come from the plain login alone. In the other order a true left by the first
  // login could be mistaken for the second result.
  const greets = [true, false].map((reconnect) => {
    loginState.accountData.reconnect = reconnect;
    contact.updateData({ sv: { ...sv, pt: 2 } }, {}, ProtoType.ACTIVITY_LOADOPERATE_RES);
    return own.isDue;
  });
  expect(greets).toEqual([false, true]);
  // The flag and the old sv are put back for the tests that follow. This works because the updates
  // above were given copies of sv with pt replaced.
  own.isDue = false;
  contact.updateData({ sv });
});

test('the contact opens when the server asks for it', async () => {
  const { platform } = await import('@/platform/platforms');
  platform.switchFeature('IS_WECHAT_ATTENTION', true);
  const { id, state } = eventOf(ActivityIds.ShengYeVIP);
  // The rest of sv is copied from the state, so pt is the one field of it that differs. No page is
  // visited, which leaves the push as the cause of the opening.
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id, n: 1, sv: { ...(state.sv as object), pt: 3 } });
  await client.until(() => shown(ViewConst.ShengYeVIPView));
});

test('a member of the blue diamond gets the gifts of his kinds, and the hall shows one level at a time', async () => {
  const blue = eventOf(ActivityIds.QQBlue);
  await client.until(() => blue.getRedNum());
  // The same event leads to different pages: to the novice gift first and, once that is taken, to
  // the daily gifts. That is why the views are looked up by their own ids and the result of visit
  // is not used.
  visit(blue.id);
  client.tap(shown<QQBlueNoviceView>(ViewConst.QQBlueNoviceView).getBtn);
  await client.until(() => blue.state.novice);
  visit(blue.id);
  const gifts = shown<QQBlueDailyView>(ViewConst.QQBlueDailyView).giftList.items.items as QQGift[];
  expect(gifts.map(({ isEarned }) => isEarned)).toEqual([true, false, true]);
  gifts[2]!.claim();
  await client.until(() => blue.state.years);

  // The second argument names the page to show inside the main view.
  client.App.ViewManager.open<number>(ViewConst.QQBlueMainView, ViewConst.QQBlueGrowView);
  const { giftList } = shown<QQBlueGrowView>(ViewConst.QQBlueGrowView);
  await client.pass(100);
  client.tap((giftList.cellAt(0) as QQGiftItem).getBtn);
  // The tapped gift was in the first cell and is found again at the end of the list. As
  // state.gifts then holds one id, the gift at the end is the one just taken.
  await client.until(() => (giftList.items.items.at(-1) as QQGift).isGot);
  expect(blue.state.gifts).toEqual([1]);

  const hall = visit<QQHallMainView>(ActivityIds.QQHall);
  // Looked up afresh on each call, because after a claim the third place holds another gift. The
  // test sees that by the changed reward, which is not taken yet.
  const levelGift = () => hall.giftList.items.items[2] as QQGift;
  const { reward } = levelGift();
  levelGift().claim();
  await client.until(() => levelGift().reward !== reward);
  expect(levelGift().isGot).toBe(false);
});

test('a membership whose report got lost is reported again with the next record', async () => {
  const blue = eventOf(ActivityIds.QQBlue);
  // The mocked answer serves the first call alone; later calls reach the real applyFunc.
  const report = vi
    .spyOn(blue, 'applyFunc')
    .mockResolvedValueOnce({ ok: false, lost: true, state: 0, body: {} });
  // Clearing the level makes the membership look unreported, so the next record has to send it.
  (blue.own as { blueLv: number }).blueLv = 0;
  // The numbers are running totals. The first record sends a report that gets lost, the second
  // sends it again, and the third adds none because the second got through.
  for (const reports of [1, 2, 2]) {
    blue.updateData({}, {}, ProtoType.ACTIVITY_REFRESH_PUSH);
    await client.pass(1000);
    expect(report).toHaveBeenCalledTimes(reports);
  }
  report.mockRestore();
});

test('a membership that the host has told outlasts the end of its event', async () => {
  const { platform } = await import('@/platform/platforms');
  // With fireEvent answering nothing, the host can't tell of the membership a second time, so what
  // is found after the restart must have been kept.
  const asked = vi.spyOn(platform, 'fireEvent').mockResolvedValue(undefined);
  const { id, own } = eventOf(ActivityIds.QQBlue);
  // A copy is needed, since own is the live object: compared with itself it would be equal even if
  // the end of the event had emptied it.
  const told = { ...(own as object) };
  expect(told).toMatchObject({ isBlue: true });
  client.tell(ProtoType.ACTIVITY_END_PUSH, { id });
  client.tell(ProtoType.ACTIVITY_START_PUSH, { id });
  expect(own).toEqual(told);
  asked.mockRestore();
});

test('following and granting are rewarded once the host has told of them', async () => {
  client.playHost('wx');
  const page = visit<AttentionActView>(ActivityIds.ATTENTION_ACT);
  // Whether the player follows is unknown until the host answers, so the tap waits for the button.
  await client.until(() => page.getBtn.enabled);
  client.tap(page.getBtn);
  await client.until(() => eventOf(ActivityIds.ATTENTION_ACT).state.get);

  visit(ActivityIds.AUTHORIZATION);
  // Nothing is tapped here: the popup goes away by itself once the grant is through, and the
  // reward is on record by then.
  await client.until(() => !shown(ViewConst.AuthorizatioAct));
  expect(eventOf(ActivityIds.AUTHORIZATION).state.get).toBe(1);
});

test('a like and a share are each claimed by the second tap', async () => {
  const pages = client.playHost('fanti');
  let page = visit<FbFabulousActView>(ActivityIds.FBFABULOUS);
  const { state } = eventOf(ActivityIds.FBFABULOUS);
  client.tap(page.likeBtn);
  // A fixed second is passed, as there is no change to wait for: the first tap opens one page and
  // must leave dzr at 0.
  await client.pass(1000);
  expect([pages.length, state.dzr]).toEqual([1, 0]);
  // Who looks at something else first needn't go there again.
  visit(ActivityIds.FEEDBACK);
  // The visit to the social page is remembered in the event's own data, not in the view, so the
  // view found on coming back claims at the next tap. The variable is set anew to the view that is
  // open now.
  page = visit(ActivityIds.FBFABULOUS);
  client.tap(page.likeBtn);
  await client.until(() => state.dzr);
  expect([state.sr, page.likeBtn.enabled, page.shareBtn.enabled]).toEqual([0, false, true]);
  client.tap(page.shareBtn);
  await client.until(() => page.shareBtn.label === '领取');
  client.tap(page.shareBtn);
  await client.until(() => state.sr);
  // Two pages in all, one for the like and one for the share; the claiming taps open none.
  expect([pages.length, page.shareBtn.label, page.shareBtn.enabled]).toEqual([2, '已分享', false]);
});

test('the desktop gift comes also when the page has closed, and feedback needs a contact', async () => {
  const pages = client.playHost('qq');
  client.tap(visit<CollectGiftView>(ActivityIds.COLLECTGIFT).desktopBtn);
  // Going to the feedback straight after the tap leaves the gift's page before its reply is
  // awaited.
  const feedback = visit<FeedbackView>(ActivityIds.FEEDBACK);
  feedback.messageInput.text = '好玩';
  client.tap(feedback.sendBtn);
  await client.until(() => eventOf(ActivityIds.COLLECTGIFT).state.get);
  // The message is still in its field because no contact was entered. One page was opened, by the
  // desktop button.
  expect([pages.length, feedback.messageInput.text]).toEqual([1, '好玩']);
});

test('a red packet rolls into the balance, which is withdrawn', async () => {
  client.playHost('qq');
  const spring = eventOf(ActivityIds.QQSpring);
  const view = visit<QQSpringMainView>(spring.id);
  // Not awaited, because the test follows the popup that the reward brings and closes it before
  // the digits are read.
  void spring.applyFunc(ProtoType.QQSPRING_MISSIONREWARD_REQ, 1);
  await client.until(() => shown(ViewConst.QQSpringGetView));
  client.App.ViewManager.close(ViewConst.QQSpringGetView);
  await client.until(() => view.digits.shown === '10');
  expect(spring.state.surplusMoney).toBe(4743.5);
  client.tap(view.withdrawBtn);
  await client.until(() => shown(ViewConst.QQSpringPutView));
  expect([view.digits.shown, spring.state.withdraw]).toEqual(['0', 10]);
  // The update carries the total alone, so the surplus must be worked out again: 5100 gives
  // 4843.5, which is 256.5 less.
  spring.updateData({ totalMoney: 5100 });
  expect(spring.state.surplusMoney).toBe(4843.5);
});

test('a withdrawal whose reply was lost leaves no balance', async () => {
  client.playHost('qq');
  const spring = eventOf(ActivityIds.QQSpring);
  const view = visit<QQSpringMainView>(spring.id);
  await spring.applyFunc(ProtoType.QQSPRING_SHARE_REQ);
  await spring.applyFunc(ProtoType.QQSPRING_MISSIONREWARD_REQ, 3);
  client.App.ViewManager.close(ViewConst.QQSpringGetView);
  // The digits roll, so the test waits until they match the balance. Otherwise the 0 awaited at
  // the end could be one from before the roll.
  await client.until(() => Number(view.digits.shown) === spring.state.balance);
  // Set after the two rewards and before the tap, so that the reply to the withdrawal is the one
  // that gets lost.
  await playground.trouble('lose?at=QQSPRING_DRAWCASH_REQ');
  client.tap(view.withdrawBtn);
  await client.until(() => view.digits.shown === '0');
});

test('the whole balance is withdrawn where the table sets no limit', async () => {
  client.playHost('qq');
  const { QQSpringConfig } = await import('@/game/module/welfare/qqspring/QQSpringConfig');
  // Every lookup in the table now finds nothing, which stands for a table without a limit.
  const settings = vi.spyOn(QQSpringConfig.init, 'get').mockReturnValue(undefined);
  // The message is caught before it leaves, and its body must hold the balance of 25.3 with its
  // fraction.
  const sent = vi.spyOn(client.App.Socket, 'send').mockReturnValue(false);
  const spring = eventOf(ActivityIds.QQSpring);
  spring.updateData({ balance: 25.3 });
  client.tap(visit<QQSpringMainView>(spring.id).withdrawBtn);
  expect(sent.mock.lastCall?.[0]).toMatchObject({ body: { money: 25.3 } });
  for (const spy of [settings, sent]) spy.mockRestore();
});

// Text is decoded and registered, so a%20b is sent as a b. The second text ends in a cut-off
// escape, which decodeURIComponent rejects with an error, and a springMod of x is no number;
// neither may send anything. The coupon case stands last because the cases share one model, and an
// exchange set earlier could show up in the others.
test.each([
  ['a%20b', [[ProtoType.QQSPRING_REGISTER_REQ, 'a b']], false],
  ['%E0%A4%A', [], false],
  [{ springMod: 'x' }, [], false],
  [{ springMod: '1', act: 'coupons' }, [[ProtoType.QQSPRING_SHARE_REQ]], true],
])('the launch query %j is reported', async (query, requests, hasCoupons) => {
  client.playHost('qq');
  vi.stubGlobal('cpQuery', query);
  const { BaseController } = await import('@/framework/module/BaseController');
  const { LoadEvent } = await import('@/login/game/LoadEvent');
  const sent = vi.spyOn(BaseController.prototype, 'applyFunc');
  client.App.ViewManager.open(ViewConst.HomeBase);
  client.App.MessageCenter.dispatch(LoadEvent.SCENE_ENTER);
  // A fixed wait, since two of the cases expect no request and so offer nothing to wait for.
  await client.pass(500);
  // The spy sits on the prototype and records the calls of all controllers. The contexts list
  // holds the receiver of each call at the same index, which picks out those of the campaign.
  const ofCampaign = sent.mock.calls.filter(
    (_call, at) => (sent.mock.contexts[at] as { id: number }).id === ControllerConst.QQSpring,
  );
  sent.mockRestore();
  expect(ofCampaign).toEqual(requests);
  expect(Boolean(eventOf(ActivityIds.QQSpringCard).state.exchange)).toBe(hasCoupons);
});

test('a link of the flash sale buys once a day, and lets the entry of the campaign show', async () => {
  client.playHost('qq');
  vi.stubGlobal('cpQuery', { springMod: 3 });
  const { LoadEvent } = await import('@/login/game/LoadEvent');
  const spring = eventOf(ActivityIds.QQSpring);
  const comeHome = () => client.App.MessageCenter.dispatch(LoadEvent.SCENE_ENTER);
  // The entry is hidden first, so that its showing later can be put down to the link.
  spring.updateData({ show: false });
  expect(spring.getShowData().isShow).toBe(false);
  client.App.ViewManager.open(ViewConst.HomeBase);
  comeHome();
  await client.until(() => spring.state.buys && spring.getShowData().isShow);
  expect(spring.state.taskMap).toMatchObject({ 4: { f: true } });
  // The spy is set after the first homecoming is done, so it records the second alone. That one
  // must repeat neither the purchase nor the request to show the entry.
  const sent = vi.spyOn(client.App.Socket, 'send');
  comeHome();
  await client.pass(500);
  const again = sent.mock.calls.map(([{ type }]) => type);
  sent.mockRestore();
  expect(again).not.toContain(ProtoType.QQSPRING_BUY_REQ);
  expect(again).not.toContain(ProtoType.QQSPRING_SHOW_REQ);
});

test('cash that comes after all tasks were done can be withdrawn', () => {
  client.playHost('qq');
  const spring = eventOf(ActivityIds.QQSpring);
  // Five finished and rewarded tasks with nothing in the balance hide the group. A balance of 5
  // must bring it back although no task is open.
  spring.updateData({ balance: 0, um: [1, 2, 3, 4, 5].map((id) => ({ id, f: true, g: true })) });
  const view = visit<QQSpringMainView>(spring.id);
  expect(view.openTopGp.visible).toBe(false);
  client.tell(ProtoType.QQSPRING_MISSIONREWARD_RES, { balance: 5 });
  expect([view.openTopGp.visible, view.digits.shown]).toEqual([true, '5']);
});

test('a new day lets members claim again, and the salary too', async () => {
  const [blue, cards] = [eventOf(ActivityIds.QQBlue), eventOf(ActivityIds.OFFICIAL)];
  // Everything is marked as taken first, so the zeros at the end can only come from the new day.
  blue.updateData({ dailyGift: 1, luxury: 1, years: 1 });
  cards.updateData({ rwe: 1 });
  await playground.trouble('clock?hours=24');
  await client.until(() => !(blue.state as { dailyGift: number }).dailyGift);
  // The wait above watches the blue diamond alone; the salary gets another second to be reset.
  await client.pass(1000);
  expect([blue.state, cards.state]).toMatchObject([{ luxury: 0, years: 0 }, { rwe: 0 }]);
});
