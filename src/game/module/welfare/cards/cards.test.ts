/*
 * Checks what the cards grant, how they run out, how they are bought and paid, and when their icon
 * glows. One client serves all tests and keeps its state between them, so each test first sets the
 * cards it needs by feeding activity data to the client. The setup silences the two-tier gift,
 * whose glow would mix with that of the salary, and the last test wakes it again on purpose.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { OfficialActView } from './OfficialActView';
import { HasBuyType, PriviledgeType } from './WelfareConst';

/**
 * The keys have to equal the configured monId and foreId, or the cards are not found. For the
 * month card v is the seconds left, here 3; for the forever card it is not read, as being listed
 * is enough.
 */
const MONTH = { k: 21, v: 3 };
const FOREVER = { k: 22, v: 0 };

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  // With the two-tier gift taken and seen, only the salary lets the cards glow.
  const activities = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  activities.refreshAct({ id: ActivityIds.TtzlAct, ca: [1], dr: [1] });
  client.App.ControllerManager.getControllerModel(ControllerConst.TtzlAct).setSeen();
});
afterAll(() => playground.close());

/**
 * rwe is the number of salary shares already taken, so by default the whole salary is still to be
 * claimed.
 */
function hold(cs: object[], rwe = 0): void {
  const activities = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  activities.refreshAct({ id: ActivityIds.OFFICIAL, cs, rwe });
}

// Grants add up: 2 casts of the month card and 3 of the forever card make 5. A month card listed
// with 0 seconds counts as none. Skipping fights is set for the forever card alone, so the month
// card leaves it at 0.
test.each([
  [[], HasBuyType.NO, 0, 0],
  [[MONTH], HasBuyType.MoodCard, 2, 0],
  [[{ ...MONTH, v: 0 }], HasBuyType.NO, 0, 0],
  [[FOREVER], HasBuyType.Forever, 3, 1],
  [[MONTH, FOREVER], HasBuyType.Both, 5, 1],
])('the cards %j grant their privileges', async (cards, type, casts, skips) => {
  const { WelfareConfig } = await import('./WelfareConfig');
  const fishing = client.App.ControllerManager.getControllerModel(ControllerConst.Fishing);
  hold([]);
  // The count without cards is taken first, so that the difference below holds only what the cards
  // add.
  const usual = fishing.getFishingLeftTimes();
  hold(cards);
  expect(WelfareConfig.getBuyCardType()).toBe(type);
  expect(WelfareConfig.getBuffAddByType(PriviledgeType.NO_BETTLE)).toBe(skips);
  expect([fishing.getFishingLeftTimes() - usual, fishing.isCanMopUp()]).toEqual([casts, casts > 0]);
});

test('a new run of the event keeps the cards of which it says nothing', async () => {
  const { WelfareConfig } = await import('./WelfareConfig');
  hold([MONTH, FOREVER]);
  const activities = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  activities.endAct({ id: ActivityIds.OFFICIAL });
  // The new run brings no cs, so the list stays and the month card's countdown is not started
  // again.
  activities.addAct({ id: ActivityIds.OFFICIAL });
  expect(WelfareConfig.getBuyCardType()).toBe(HasBuyType.Both);
});

test('a month card that runs out can be bought again, and its share is gone', async () => {
  hold([MONTH, FOREVER], 1);
  const view = client.App.ViewManager.open(ViewConst.OfficialAct) as OfficialActView;
  const usable = () => [view.monthBtn, view.foreverBtn, view.salaryBtn].map(({ enabled }) => enabled);
  // Two cards with one share taken leave 2 - 1 = 1 to claim, so the salary button is usable. The
  // icon stays dark all the same, since it glows for the salary only while rwe is 0.
  expect([usable(), view.event.getActEff()]).toEqual([[false, false, true], false]);
  // This outlasts the card's 3 seconds and leaves time for a tick of the view to notice. One card
  // then stands against one taken share, 1 - 1 = 0, and the salary button locks.
  await client.pass(4100);
  expect([usable(), view.timeLb.visible]).toEqual([[true, false, false], false]);
});

test('each card is paid at the till and brings its share of the salary, once', async () => {
  const { services } = await import('@/framework/services');
  const showItems = vi.spyOn(services, 'showItems');
  const counts = () => showItems.mock.calls.map(([gains]) => (gains as { v: number }[]).map(({ v }) => v));
  await payAtOnce();
  hold([]);
  const view = client.App.ViewManager.open(ViewConst.OfficialAct) as OfficialActView;
  const { monthBtn, foreverBtn, salaryBtn } = view;
  await client.pass(600);
  client.tap(monthBtn);
  await client.until(() => salaryBtn.enabled);
  expect([monthBtn.label, view.timeLb.visible, view.event.getActEff()]).toEqual(['已购买', true, true]);

  // The first claim is refused: the button has to stay usable and no items may be shown, so the
  // share can still be claimed.
  await playground.trouble('refuse?at=ACT_WELFARE_REQ');
  const told = client.toasts.length;
  client.tap(salaryBtn);
  await client.until(() => client.toasts.length > told);
  expect([salaryBtn.enabled, counts()]).toEqual([true, []]);
  client.tap(salaryBtn);
  // The second tap comes before the answer to the first and must not bring a second payment.
  client.tap(salaryBtn);
  await client.until(() => !salaryBtn.enabled);
  expect([salaryBtn.label, view.event.getActEff()]).toEqual(['已领取', false]);

  client.tap(foreverBtn);
  await client.until(() => salaryBtn.enabled);
  expect([foreverBtn.enabled, view.recommendImg.visible]).toEqual([false, false]);
  client.tap(salaryBtn);
  await client.until(() => !salaryBtn.enabled);
  // The first and last entries are the two salary shares, one for each card; the one between them
  // comes with the purchase of the forever card. A doubled claim would show as a further [50, 2].
  expect(counts()).toEqual([
    [50, 2],
    [1, 2, 1, 10],
    [50, 2],
  ]);
});

test('a two-tier gift that is gone or wholly taken lets the cards glow no more', () => {
  const activities = client.App.ControllerManager.getControllerModel(ControllerConst.Activity);
  const cards = client.App.ControllerManager.getControllerModel(ControllerConst.OfficialAct);
  const id = ActivityIds.TtzlAct;
  hold([]);
  // Tier 2 is in ca but not in dr, which makes the gift glow. No card is held, so the salary
  // cannot be the cause.
  activities.refreshAct({ id, ca: [1, 2], dr: [1] });
  const glows = [cards.getActEff()];
  activities.removeAct({ id });
  glows.push(cards.getActEff());
  // Its start is news, but the popup has no way in any more that would let the player look at it.
  activities.addAct({ id, ca: [1, 2], dr: [1, 2] });
  glows.push(cards.getActEff());
  expect(glows).toEqual([true, false, false]);
});
