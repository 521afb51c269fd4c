/*
 * Plays the clan's outings, rooms, shop, escorts and drill through a real client against a
 * playground. The tests press buttons or send requests, wait until the model or the screen shows
 * the reply, and then compare. One client serves them all, and only the screens are closed in
 * between, so what a test does to the clan remains for those after it. That is why they use
 * different tasks and disciples, and why some buy attacks before they fight. Time is moved by hand
 * where something has to run out.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ClanDoorTaskItem } from './door/ClanDoorTaskItem';
import type { ClanDoorTaskSendView } from './door/ClanDoorTaskSendView';
import type { ClanDoorTaskView } from './door/ClanDoorTaskView';
import type { ClanDoorTravelItem } from './door/ClanDoorTravelItem';
import type { ClanDoorTravelSendView } from './door/ClanDoorTravelSendView';
import type { ClanDoorTravelView } from './door/ClanDoorTravelView';
import type { ClanDrillChangeView } from './drill/ClanDrillChangeView';
import type { ClanDrillItem } from './drill/ClanDrillItem';
import type { ClanDrillResultView } from './drill/ClanDrillResultView';
import type { ClanDrillSweepView } from './drill/ClanDrillSweepView';
import type { ClanDrillView } from './drill/ClanDrillView';
import type { ClanDoorEscortEscortView } from './escort/ClanDoorEscortEscortView';
import type { ClanDoorEscortStopView } from './escort/ClanDoorEscortStopView';
import type { ClanDoorEscortView } from './escort/ClanDoorEscortView';
import type { ClanPTUnlockView } from './picker/ClanPTUnlockView';
import type { ClanProtectAddView } from './rooms/ClanProtectAddView';
import type { ClanProtectView } from './rooms/ClanProtectView';
import type { ClanTreasureOrdinaryItem } from './shop/ClanTreasureOrdinaryItem';
import type { ClanTreasureSecretItem } from './shop/ClanTreasureSecretItem';
import type { ClanTreasureView } from './shop/ClanTreasureView';

const playground = new Playground();
let client: Client;

/**
 * These are functions because the client exists only once `beforeAll` has run, and so that each
 * use reads the current state.
 */
const clan = () => client.App.ControllerManager.getControllerModel(ControllerConst.Clan).clan;
const escort = () => client.App.ControllerManager.getControllerModel(ControllerConst.ClanEscort);
const drill = () => client.App.ControllerManager.getControllerModel(ControllerConst.ClanPVP);
const answerTo = (messageId: number, ...args: unknown[]) => client.applyFunc(messageId, ...args);
/**
 * Drops the promise, for tests that send several requests in a row or wait for the effect on the
 * model instead.
 */
const ask = (...request: Parameters<typeof answerTo>) => void answerTo(...request);
const opened = <View>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;

/**
 * The type is merely asserted, so the caller has to name the one that belongs to the id. The pause
 * gives the screen time to open before it is fetched.
 */
async function open<View>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(600);
  return opened<View>(viewId);
}

async function skip(seconds: number): Promise<void> {
  const { clock } = await import('@/engine/clock');
  // Goes second by second with a short pass after each, so that countdowns and replies get their
  // turn as they would in play. One big jump would give them a single turn.
  for (let second = 0; second < seconds; second++) {
    clock.advance(1000);
    await client.pass(16);
  }
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
  client.keepServerTime();
});
// Keeps a screen left open by one test from covering the next one's or answering for it.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => {
  // Also undoes the spy of the lost replies test, which doesn't restore it itself.
  vi.restoreAllMocks();
  return playground.close();
});

test('a group chosen with one key does a task, which is claimed when its time is up', async () => {
  const tasks = await open<ClanDoorTaskView>(ViewConst.ClanDoorTaskView);
  // Looked up at each use, as the list may show the task in another cell after a reply.
  const cell = () => tasks.list.cellAt(0) as ClanDoorTaskItem;
  await client.press(cell().goBtn);
  const sending = opened<ClanDoorTaskSendView>(ViewConst.ClanDoorTaskSendView);
  // Pressed with nobody chosen, to see the refusal before the valid departure.
  await client.press(sending.sureBtn);
  expect(String(client.toasts.at(-1))).toBe('至少需要1名弟子');
  await client.press(sending.oneKeyBtn);
  await client.press(sending.sureBtn);
  await client.until(() => cell().endBtn.visible);
  expect(clan().ts.get('t1')?.ds).toEqual(['d1']);
  // Enough for the task to run out, after which the same button that sent the group claims the
  // reward.
  await skip(61);
  await client.press(cell().goBtn);
  await client.until(() => !clan().ts.has('t1'));
});

test('a task is finished at once for fairy jade', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const tasks = await open<ClanDoorTaskView>(ViewConst.ClanDoorTaskView);
  // Found by its id, since the place in the list depends on what the tests before have done.
  const cell = () => (tasks.list.cells as ClanDoorTaskItem[]).find(({ data }) => data.uid === 't2')!;
  await client.press(cell().goBtn);
  const sending = opened<ClanDoorTaskSendView>(ViewConst.ClanDoorTaskSendView);
  await client.press(sending.oneKeyBtn);
  await client.press(sending.sureBtn);
  await client.until(() => cell().endBtn.visible);
  // Taken before the purchase, so that the price of 5 is checked as a difference, whatever the
  // player owns at the start.
  const held = ItemUtils.getItemCount(ItemIds.FAIRYJADE);
  await client.press(cell().endBtn);
  await client.press(opened<CommonTipView>(ViewConst.CommonTipView).rightBtn);
  await client.until(() => !cell().endBtn.visible);
  await client.until(() => ItemUtils.getItemCount(ItemIds.FAIRYJADE) === held - 5);
  // Paying ends the waiting but doesn't claim: the task is still there until this button is
  // pressed once more.
  expect(cell().goBtn.label).toBe('领取');
  await client.press(cell().goBtn);
  await client.until(() => !clan().ts.has('t2'));
});

test('a destination is bought for ever', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { list } = await open<ClanDoorTravelView>(ViewConst.ClanDoorTravelView);
  // The buttons are kept from before the purchase, so the very same cell has to turn from
  // unlocking to going.
  const { unlockBtn, goBtn } = list.cellAt(2) as ClanDoorTravelItem;
  const held = ItemUtils.getItemCount(ItemIds.FAIRYJADE);
  await client.press(unlockBtn);
  await client.press(opened<ClanPTUnlockView>(ViewConst.ClanPTUnlockView).onForever.btn);
  await client.until(() => goBtn.visible);
  // The item count may follow later than the button, so it is awaited as well and not compared at
  // once.
  await client.until(() => ItemUtils.getItemCount(ItemIds.FAIRYJADE) === held - 80);
  expect([unlockBtn.visible, client.isOpen('ClanPTUnlockView')]).toEqual([false, false]);
});

test('the log of a travel fills note by note, and the claim frees the destination', async () => {
  const view = await open<ClanDoorTravelSendView>(ViewConst.ClanDoorTravelSendView, 1);
  // A blank line parts the notes, so three notes hold two separators and give 3.
  const notes = () => view.logLb.text.split('\n\n').length;
  expect(view.sureBtn.enabled).toBe(false);
  // Chosen directly on the view, without the picker. Until then the button is disabled, as checked
  // above.
  view.updateSelect(clan().d.get('d2'));
  await client.press(view.sureBtn);
  await client.until(() => clan().trs.has(1));
  // The first note is there at departure, and the button stays hidden while the disciple is away.
  expect([notes(), view.sureBtn.visible]).toEqual([1, false]);
  // Each stretch of 62 seconds brings one more note, and after the second the travel can be
  // claimed.
  await skip(62);
  expect(notes()).toBe(2);
  await skip(62);
  expect(notes()).toBe(3);
  const exp = clan().d.get('d2')!.exp;
  await client.press(view.sureBtn);
  await client.until(() => view.departureGp.visible);
  expect(clan().d.get('d2')!.exp).toBe(exp + 60);
});

test('rooms to buy and of higher levels follow the owned ones; a practice is multiplied', async () => {
  const rooms = await open<ClanProtectView>(ViewConst.ClanProtectView);
  // The first two entries are the owned rooms and are left out. Then come the two that can be
  // bought, and last those that ask for a higher clan level or similar, with that level.
  expect(rooms.list.items.items.slice(2)).toEqual([
    { id: 2, isCanUnlock: true },
    { id: 3, isCanUnlock: true },
    { id: 4, level: 2 },
    { id: 5, level: 3 },
  ]);
  // Held throughout, so the waits below work only if replies update this very object and don't
  // replace it.
  const disciple = clan().d.get('d9')!;
  ask(ProtoType.CLAN_EXERCISE_REQ, 0, 'd9');
  await client.until(() => disciple.isNowProtect());
  await client.press((await open<ClanProtectAddView>(ViewConst.ClanProtectAddView, 0, disciple)).buyBtn.btn);
  await client.until(() => disciple.r === 2);
  // Once the practice is multiplied, the same call must not bring the offer up again.
  await open(ViewConst.ClanProtectAddView, 0, disciple);
  expect(client.isOpen('ClanProtectAddView')).toBe(false);
  // Set by hand in place of waiting, after which the offer may open once more.
  disciple.updateData({ edl: 0 });
  const offer = await open<ClanProtectAddView>(ViewConst.ClanProtectAddView, 0, disciple);
  // Ends the practice under the open offer. The notice and the drawing let the screen take note,
  // and it has to close by itself.
  disciple.updateData({ elt: 0 });
  client.App.ControllerManager.getControllerModel(ControllerConst.Clan).notify();
  client.draw();
  expect(offer.isShow()).toBe(false);
});

test('a good sells out, and the refresh costs once the free ones are used', async () => {
  const shop = await open<ClanTreasureView>(ViewConst.ClanTreasureView);
  const good = () => shop.list.cellAt(0) as ClanTreasureOrdinaryItem;
  await client.press(good().buyBtn);
  await client.until(() => !good().buyBtn.enabled);
  // `n` goes up with each refresh: the first leaves it at 1, the second at 2, and from then on the
  // price stands where the free ones were announced.
  await client.press(shop.refreshBtn, () => clan().n === 1);
  // Tapped without waiting for things to settle, so that the goods can be touched right after the
  // reply, while they are still new.
  client.tap(shop.refreshBtn);
  await client.until(() => clan().n === 2);
  expect([shop.freeLb.visible, shop.costIcon.visible]).toEqual([false, true]);
  // Nobody buys goods that he hasn't seen yet.
  expect(client.touch(good())).toBe(false);
});

test('a secret good is bought through the dialog of counts', async () => {
  const shop = await open<ClanTreasureView>(ViewConst.ClanTreasureView);
  // The secret goods are on the second tab, so that has to be open before their cells are used.
  await client.press(shop.tabList.list.cellAt(1)!);
  const good = shop.secretList.cellAt(1) as ClanTreasureSecretItem;
  await client.press(good.buyBtn);
  await client.press(opened<CommonShopBuyView>(ViewConst.CommShopBuyView).buyBtn);
  await client.until(() => good.limitLb.text.endsWith('：4'));
});

test('the cars on the road take taps, also when the road is opened again', async () => {
  // The second visit matters: the taps have to be wired again, or still be wired, after the road
  // was closed.
  for (const _visit of [1, 2]) {
    const road = await open<ClanDoorEscortView>(ViewConst.ClanDoorEscortView);
    // Leaves out cars with little time left, which might arrive before the dialog is open.
    await client.press(road.panels.find(({ car }) => car.isCanStop() && car.getEscortTime() > 20_000)!.tapGp);
    expect(client.isOpen('ClanDoorEscortStopView')).toBe(true);
    client.App.ViewManager.close(ViewConst.ClanDoorEscortStopView);
    road.closeSelf();
    await client.pass(600);
  }
});

test('a car is sent, another is stopped, and the arrival is claimed', async () => {
  const road = await open<ClanDoorEscortView>(ViewConst.ClanDoorEscortView);
  // Without a saved team this button leads to the selection. After the two saves below it leads to
  // the departure instead.
  await client.press(road.sureBtn);
  expect(client.isOpen('ClanDoorEscortSelectView')).toBe(true);
  ask(ProtoType.HUSONG_SAVE_REQ, 1, '1:d3');
  ask(ProtoType.HUSONG_SAVE_REQ, 2, '1:d1,2:d2,3:d4');
  // Both saves were sent without waiting, so a score above 0 is the sign that a team has arrived
  // in the model.
  await client.until(() => escort().getDisScore(true) > 0);
  await client.press(road.sureBtn);
  await client.press(opened<ClanDoorEscortEscortView>(ViewConst.ClanDoorEscortEscortView).sureBtn);
  await client.until(() => road.panels.some(({ car }) => car.isMy));

  // Calls the handler itself, as the tap on a car is covered by the test before.
  road.panels.find(({ car }) => !car.isMy && car.getEscortTime() > 20_000)?.onStop();
  await client.pass(600);
  const { ItemUtils } = await import('@/common/ItemUtils');
  // The spy records the calls and still lets them through, so the items are really shown.
  const showItems = vi.spyOn(ItemUtils, 'showItems');
  await client.press(opened<ClanDoorEscortStopView>(ViewConst.ClanDoorEscortStopView).sureBtn);
  await client.until(() => escort().rr.length === 1);
  // The reply is in, but the gains have to wait behind the reward that is on the screen. Closing
  // that one brings them up, exactly once.
  expect([showItems.mock.calls, client.isOpen('ClanDoorEscortStopView')]).toEqual([[], true]);
  client.App.ViewManager.close(ViewConst.RewardShow);
  expect(showItems).toHaveBeenCalledOnce();
  showItems.mockRestore();

  // Long enough for the player's car to arrive: it leaves the road, and the reward becomes due.
  await skip(182);
  expect([escort().getEscortRP(), road.panels.some(({ car }) => car.isMy)]).toEqual([true, false]);
  await client.press(road.rewardBtn);
  await client.until(() => road.teamGp.visible);
  expect(escort().sr).toHaveLength(1);
});

test('who has left the clan is in no escort', () => {
  // Written straight into the model: 'gone' belongs to no disciple, so just 'd3' may be left of
  // the two.
  escort().duids = { 1: 'gone', 2: 'd3' };
  expect(escort().getUids(false)).toEqual(['d3']);
});

test('an attack wins a rank, sweeps use what is left, and a second load keeps the records single', async () => {
  const arena = await open<ClanDrillView>(ViewConst.ClanDrillView);
  await client.press((arena.list.cellAt(3) as ClanDrillItem).fightBtn);
  await client.until(() => client.isOpen('ClanDrillChangeView'));
  await client.pass(600);
  await client.press(opened<ClanDrillChangeView>(ViewConst.ClanDrillChangeView).sureBtn);
  await client.until(() => client.isOpen('ClanDrillResultView'));
  opened<ClanDrillResultView>(ViewConst.ClanDrillResultView).closeSelf();
  // Looked at after the result is closed, since the rewards have to be open by then.
  expect([drill().myRank, drill().newRecord, client.isOpen('RewardShowNew')]).toEqual([29, false, true]);

  const sweeps = await open<ClanDrillSweepView>(ViewConst.ClanDrillSweepView, 3, '青云宗', 1, '伏魔殿', 5);
  // The sweep goes on until no attack is left, which is why the test after this one buys new ones.
  await client.until(() => !drill().getRemainCnt());
  await client.pass(3000);
  expect(sweeps.list.items.items).toHaveLength(4);
  // More lines than fit have been added: the list has scrolled, and nothing is left below the
  // visible part.
  expect([sweeps.scroller.scrollY > 0, sweeps.scroller.outOfView.down]).toEqual([true, 0]);

  // The load puts a new array in place, so a changed reference shows that it has been handled. An
  // equal length then proves that the records weren't added a second time.
  const { records } = drill();
  ask(ProtoType.CLAN_ARENA_LOAD_REQ);
  await client.until(() => drill().records !== records);
  expect(drill().records).toHaveLength(records.length);
});

test('an attack that is confirmed before the last one is answered is one more, on its own opponent', async () => {
  // The sweeps before have used up the attacks, and two are needed here.
  ask(ProtoType.CLAN_ARENA_BUY_FIGHT_REQ, 2);
  const { length } = drill().records;
  const opponents = drill()
    .list.filter(({ isSelf }) => !isSelf)
    .slice(0, 2);
  // Both go out before either is answered. If the replies used the opponent asked for last, his
  // name would stand in both new records.
  for (const one of opponents) ask(ProtoType.CLAN_ARENA_FIGHT_POSTION_REQ, 'd1|d2|d3', one);
  await client.until(() => drill().records.length === length + 2);
  expect(
    drill()
      .records.slice(length)
      .map(({ dcn }) => dcn),
  ).toEqual(opponents.map(({ cn }) => cn));
});

// The attack is on rank 8: a change of rank 7 doesn't concern it, a change of rank 8 does, and a
// whole new list without that rank closes it too.
test.each([
  [{ modify: [{ r: 7 }] }, true],
  [{ modify: [{ r: 8 }] }, false],
  [{ list: [] }, false],
])('after the update %j an attack on rank 8 stays open: %s', async (body, staysOpen) => {
  await open(ViewConst.ClanDrillChangeView, 1, { r: 8 });
  drill().notify(ProtoType.CLAN_ARENA_UPDATE, body);
  expect(client.isOpen('ClanDrillChangeView')).toBe(staysOpen);
});

test('the strongest defence is that of the nine best disciples, hurt or not', () => {
  const best = clan().getSortDiscipleList().slice(0, 9);
  // Makes the given disciples the defence and then asks the model, so each call replaces the
  // defence of the one before.
  const isHigh = (disciples: typeof best) => {
    drill().def = { 1: disciples.map(({ uid }) => uid) };
    return drill().getIsHigh();
  };
  // Leaving out the hurt must weaken the team, so this needs at least one hurt disciple among the
  // best nine.
  expect([isHigh(best), isHigh(best.filter((one) => !one.getIsHurt()))]).toEqual([true, false]);
});

test('a team whose last disciple was dismissed is empty', async () => {
  // The second team has an id but no disciple behind it, so it counts as empty, while the first
  // still has 'd1'.
  drill().def = { 1: ['d1', 'gone'], 2: ['gone'], 3: ['d3'] };
  const formation = await open<ClanDrillChangeView>(ViewConst.ClanDrillChangeView, 2);
  await client.press(formation.sureBtn);
  expect([String(client.toasts.at(-1)), formation.isShow()]).toEqual(['每队至少要有一名弟子', true]);
});

test('after a new load an attack goes on only while its opponent holds the rank', async () => {
  const opponent = drill().list.find(({ isSelf }) => !isSelf)!;
  // Rank and all else stay the same and only the name differs, so the second case stands for a
  // rank that has changed hands.
  for (const [cn, staysOpen] of [
    [opponent.cn, true],
    ['散修', false],
  ]) {
    await open(ViewConst.ClanDrillChangeView, 1, { ...opponent, cn });
    await answerTo(ProtoType.CLAN_ARENA_LOAD_REQ);
    expect(client.isOpen('ClanDrillChangeView')).toBe(staysOpen);
  }
});

test('a challenge leaves alone the defence to which the player has turned before the reply', async () => {
  const arena = await open<ClanDrillView>(ViewConst.ClanDrillView);
  // Not awaited: the challenge is still waiting for its reply when the defence opens in the same
  // view.
  client.tap((arena.list.cellAt(0) as ClanDrillItem).fightBtn);
  const defence = client.App.ViewManager.open(ViewConst.ClanDrillChangeView, 2) as ClanDrillChangeView;
  await answerTo(ProtoType.CLAN_ARENA_LOAD_REQ);
  // The label tells the two uses of the view apart, so it shows whether the late reply has turned
  // the defence into an attack.
  expect(defence.sureBtn.textId).toBe(970);
});

test('the drill follows the clan', async () => {
  const arena = await open<ClanDrillView>(ViewConst.ClanDrillView);
  // The rows follow the order of the model's list, so the index found there also picks the cell.
  const own = arena.list.cellAt(drill().list.findIndex(({ isSelf }) => isSelf)) as ClanDrillItem;
  await answerTo(ProtoType.CLAN_RENAME_REQ, '白云宗');
  client.draw();
  expect(own.nameLb.text).toBe('白云宗');
});

test('late replies strike off what has ended, close the choice of cars, and still bring gains', async () => {
  const { clock } = await import('@/engine/clock');
  const { ItemUtils } = await import('@/common/ItemUtils');
  // The clock runs on 11 seconds in one go, with no pause in which a reply could be handled, so
  // the request is given up as lost. The real reply comes afterwards, and its effect is what each
  // case waits for.
  const lose = async (...request: Parameters<typeof answerTo>) => {
    const answer = answerTo(...request);
    for (let second = 0; second < 11; second++) clock.advance(1000);
    expect((await answer)?.lost).toBe(true);
  };
  await lose(ProtoType.CLAN_DISBAND_REQ, 'd8');
  await client.until(() => !clan().d.has('d8'));

  await open(ViewConst.ClanDoorEscortEscortView);
  await lose(ProtoType.HUSONG_SEND_REQ);
  await client.until(() => !client.isOpen('ClanDoorEscortEscortView'));

  // Makes sure that there is an attack to spend, whatever the earlier tests have used.
  await answerTo(ProtoType.CLAN_ARENA_BUY_FIGHT_REQ, 1);
  const showItems = vi.spyOn(ItemUtils, 'showItems');
  await lose(ProtoType.CLAN_ARENA_FIGHT_REQ, { r: 28 });
  await client.until(() => showItems.mock.calls.length > 0);
  // The gains of a late reply are shown, but the result of a fight that was given up no longer
  // opens.
  expect(client.isOpen('ClanDrillResultView')).toBe(false);
});

test('a departure whose reply was lost with the connection shows once that is back', async () => {
  const view = await open<ClanDoorTravelSendView>(ViewConst.ClanDoorTravelSendView, 1);
  view.updateSelect(clan().d.get('d4'));
  // The playground loses this one reply, so the departure can reach the model only by what is
  // fetched after the connection returns.
  await playground.trouble('lose?at=CLAN_SEND_TRAVEL_REQ');
  await client.press(view.sureBtn);
  await client.until(() => clan().trs.has(1));
  expect(view.departureGp.visible).toBe(false);
});

test('with one dismissal unanswered, the reply to the next one takes the right disciple', async () => {
  const dismiss = (id: string) => ask(ProtoType.CLAN_DISBAND_REQ, id);
  // The dismissal of 'd7' gets no reply at all. Replies matched merely by order would then take
  // 'd7' for the one meant for 'd6'.
  await playground.trouble('ignore?at=CLAN_DISBAND_REQ');
  dismiss('d7');
  dismiss('d6');
  await answerTo(ProtoType.CLAN_RENAME_REQ, '青云宗');
  await client.until(() => !clan().d.has('d6'));
  expect(clan().d.has('d7')).toBe(true);
});
