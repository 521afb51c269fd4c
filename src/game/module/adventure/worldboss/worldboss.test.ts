/*
 * Plays the world boss through a sandbox server and a client that the tests share, checking the
 * notice, the automatic attacks, the ranking, the bar and the hit lines. enter() brings the boss
 * into its battle stage and opens the screen, and most battle tests then compare the player's
 * total damage pd with multiples of damageOf. Screens are closed before each test, but the model,
 * the toasts and the spies carry over, so the order of the tests matters.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { WorldBossRankView } from '@/game/module/adventure/shared/WorldBossRankView';
import { BossHit } from './WorldBossConst';
import type { WorldBossView } from './WorldBossView';

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.WorldBoss);
/** What the player's hit deals: a part of his combat power. */
const damageOf = (might: number) =>
  Math.ceil(
    Number(client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.s) * might,
  );

const ownName = () => client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.n;

async function enter(): Promise<WorldBossView> {
  await playground.trouble('stage?contest=世界妖王&stage=开战');
  // Waits until the boss is open and the player's damage is back to zero, because the tests count
  // damage from there.
  await client.until(() => !model().isCloseWorldBoss() && !model().pd);
  return client.App.ViewManager.open(ViewConst.WorldBossView) as WorldBossView;
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
  client.keepServerTime();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
// Returning the promise makes the runner wait until the playground has closed.
afterAll(() => {
  vi.restoreAllMocks();
  return playground.close();
});

test('the notice waits for the boss, and comes once', async () => {
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const greets = () => {
    // A greeting that isn't registered does nothing, and counts as not shown.
    homeGreetings.get(ControllerConst.WorldBoss)?.();
    const isShown = client.isOpen('WorldBossOpenView');
    client.App.ViewManager.close(ViewConst.WorldBossOpenView);
    return isShown;
  };
  // The boss isn't open yet, so nothing may appear; after enter() the first greeting shows the
  // notice and the second doesn't.
  expect(greets()).toBe(false);
  await enter();
  expect([greets(), greets()]).toEqual([true, false]);
});

test('a question goes with the screen on which it is asked, also over the faded notice', async () => {
  const { ViewManager } = client.App;
  // The notice is opened first and stays open, so the question must be tied to the boss screen
  // although another view is open too.
  ViewManager.open(ViewConst.WorldBossOpenView);
  ViewManager.open(ViewConst.WorldBossView);
  ViewManager.open(ViewConst.CommonTipView, { rightCallBack() {} });
  await client.pass(100);
  ViewManager.close(ViewConst.WorldBossView);
  expect(client.isOpen('CommonTipView')).toBe(false);
});

test('automatic attacks need a card, repeat after each cooldown and end with the screen', async () => {
  const { WelfareConfig } = await import('@/game/module/welfare/cards/WelfareConfig');
  const hasCard = vi.spyOn(WelfareConfig, 'isBuyMonthCard').mockReturnValue(false);
  vi.spyOn(WelfareConfig, 'isBuyForeverCard').mockReturnValue(false);
  const view = await enter();
  client.tap(view.playSB);
  // Without a card the tap brings up the offer and must not switch anything on.
  expect([client.isOpen('CommonTipView'), model().automatic.size]).toEqual([true, 0]);
  client.App.ViewManager.close(ViewConst.CommonTipView);

  // This spy stays until afterAll, so the quick-attack test after this one still finds a card.
  hasCard.mockReturnValue(true);
  await client.pass(1000);
  client.tap(view.playSB);
  await client.until(() => client.isOpen('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  await client.until(() => client.isOpen('CommResultView'));
  expect(view.playBtn.enabled).toBe(false);
  // damageOf rounds up a single hit, so two hits are twice the rounded value. Reaching it shows
  // that the second attack came without a tap.
  await client.until(() => model().pd === 2 * damageOf(0.6));
  expect(client.isOpen('CommResultView')).toBe(false);

  client.App.ViewManager.close(ViewConst.FightBattle);
  view.closeSelf();
  // Long enough for further attacks to show up in pd if closing the screen hadn't ended them.
  await client.pass(25_000);
  expect(model().pd).toBe(2 * damageOf(0.6));
});

test('quick attacks repeat, also after a lost connection, until their item runs out', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  client.App.ViewManager.close(ViewConst.CommResultView);
  const view = await enter();
  client.tap(view.fastSB);
  const question = client.App.ViewManager.getOpenView(ViewConst.CommonTipView) as CommonTipView;
  await client.pass(1000);
  client.tap(question.rightBtn);
  await client.until(() => model().pd === damageOf(0.4));
  // The quick attack shows its damage in a toast instead of opening a battle.
  expect(client.toasts).toContainEqual(expect.stringContaining('快速攻击造成伤害 '));
  await playground.trouble('drop');
  // Emptied after the drop, so that a hit found below must have arrived over the new connection.
  model().hits = [];
  await client.until(() => model().pd === 2 * damageOf(0.4));
  // The other players' hits are told only to those who are there.
  await client.until(() => model().hits.some(({ name }) => name !== ownName()));
  // Stands in for using up the items; the next automatic attack then finds too few, says so and
  // ends the repetition.
  const isEnough = vi.spyOn(ItemUtils, 'isItemEnough').mockReturnValue(false);
  await client.until(() => client.toasts.includes('疾攻符不足'));
  isEnough.mockRestore();
  // Read after the toast, so that the comparison five seconds later covers only the time after the
  // stop.
  const { pd } = model();
  await client.pass(5000);
  expect([view.fastSB.data.isShow, model().pd]).toEqual([false, pd]);
});

test('automatic attacks go on after a reply that came too late, and end with the period', async () => {
  await enter();
  // Put into the set directly, without a request, so only the late reply told next can set the
  // attack going.
  model().automatic.add(BossHit.QUICK);
  client.tell(ProtoType.WORLDBOSS_QUICKATK_RES, { qkCd: 1000 });
  await client.until(() => model().pd === damageOf(0.4));

  // Over within a frame, before the server speaks of the period again.
  model().updateData({ cd: 1 });
  // The redraw that follows lets #showPeriod see that the period is over and empty the set.
  model().notify();
  await client.until(() => !model().automatic.size);
});

test('the ranking follows the news, and says when nobody is there', () => {
  const { list, emptyLb } = client.App.ViewManager.open(ViewConst.WorldBossRankView) as WorldBossRankView;
  // Reads the list right after the message, without waiting, so the view has to update in the same
  // call.
  const tell = (per: object[]) => {
    client.tell(ProtoType.WORLDBOSS_PUSH, { per });
    return [list.items.length, emptyLb.visible];
  };
  expect([tell([{ r: 1, n: '', d: 1 }]), tell([])]).toEqual([
    [1, false],
    [0, true],
  ]);
});

// With 1000 per bar, 2500 points are two full bars and 500 in the third. Exactly 2000 is a full
// second bar, not an empty third one. Negative points give a full bar of 100 and 10 bars.
test.each([
  [2500, { value: 500, maximum: 1000, bars: 3 }],
  [2000, { value: 1000, maximum: 1000, bars: 2 }],
  [-1, { value: 100, maximum: 100, bars: 10 }],
])('%i hit points as a bar', (b, bar) => {
  // The body carries both pd 1 and d 2, and the model must end up with 2.
  model().updateData({ b, bxs: 1000, pd: 1, d: 2 });
  expect([model().bar, model().pd]).toEqual([bar, 2]);
});

test('a hit line takes a free row, and another than the last where there is one', async () => {
  const { nextRow } = await import('./HitLines');
  // First case: three rows, last used 0, row 1 taken, so 2. Second: neither of two rows is free,
  // so the one other than the last, 1. Third: a single row has to be used again, 0.
  const rows = [nextRow(3, 0, (row) => row !== 1), nextRow(2, 0, () => false), nextRow(1, 0, () => true)];
  expect(rows).toEqual([2, 1, 0]);
});
