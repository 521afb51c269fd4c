/*
 * Plays the formation's screens through one client that all tests share. Only the open views are
 * closed between tests; the model keeps what earlier tests did, so the order matters: the stage
 * reached in one test is where the next begins. Most steps go through turnTo, which opens a tab,
 * and press, which taps and waits for the model to change.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CostItem } from '@/common/growth/CostItem';
import type { ItemIconBase } from '@/common/item/ItemIconBase';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { CircleInjectView } from './CircleInjectView';
import type { CirclePage } from './CirclePage';
import type { CircleStageLookView } from './CircleStageLookView';
import type { CircleStageShowView } from './CircleStageShowView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Circle);
/**
 * The type parameter is only a cast and the view must be open already.
 */
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;

async function turnTo(viewId: number): Promise<CirclePage> {
  client.App.ViewManager.open(ViewConst.CircleMainView, viewId);
  await client.pass(600);
  return shown(viewId);
}

/** Taps, and waits until the state is another and buttons take taps again. */
async function press(button: Container): Promise<void> {
  // The whole model is compared as text, so any change ends the wait. A tap that is refused
  // changes nothing and would never get past it; such taps use client.tap directly.
  const before = JSON.stringify(model());
  client.tap(button);
  await client.until(() => JSON.stringify(model()) !== before);
  await client.pass(600);
}

test('grade, injection and purgatory each raise the power', async () => {
  const page = await turnTo(ViewConst.CircleUpgradeView);
  const powers = [model().getPower()];
  let held = '';
  await press(page.panel.upBtn);
  for (const [index, viewId] of [ViewConst.CircleInjectView, ViewConst.CirclePurgatoryView].entries()) {
    // Pushed before each tap, so the list ends as the powers at the start, after the grade, after
    // injection and after purgatory.
    powers.push(model().getPower());
    client.tap(page.entryList.list.cellAt(index)!);
    await client.pass(600);
    const { panel } = shown<CircleInjectView>(viewId);
    await press(panel.upBtn);
    // Read after the press, so it is what remains in the cost row. The second round overwrites the
    // first, which leaves purgatory's count for the check.
    const { icon } = panel.costRow.list.cellAt(0) as CostItem;
    const { numLb } = icon.gr.children[0] as ItemIconBase;
    held = numLb.visible ? numLb.text : '';
    client.App.ViewManager.close(viewId);
    await client.pass(600);
  }
  powers.push(model().getPower());
  expect(model()).toMatchObject({ g: 2, spLv: 1, gn: 12 });
  expect(held).toBe('0');
  // Four entries in the set mean that no two of the powers are equal.
  expect(new Set(powers).size).toBe(4);
  expect(page.powerLb.text).toBe(String(powers[3]));
});

test('three eyes lead to the next stage, whose result is shown', async () => {
  const page = await turnTo(ViewConst.CircleStageView);
  // Three taps condense the eyes and the fourth the formation, which moves `clv` to 2 and puts
  // `ce` back to 0.
  for (let tap = 0; tap < 4; tap++) await press(page.panel.upBtn);
  expect(model()).toMatchObject({ clv: 2, ce: 0 });
  expect(shown<CircleStageShowView>(ViewConst.CircleStageShowView).newLb.text).toContain('300');
});

test('who has left before the formation is condensed reads nothing of it', async () => {
  const page = await turnTo(ViewConst.CircleStageView);
  // Starts from stage 2, where the test before has ended, and fills its three eyes.
  for (let tap = 0; tap < 3; tap++) await press(page.panel.upBtn);
  // The delay leaves time to close the views before the reply arrives.
  await playground.trouble('delay?at=CIRCLE_CONDENSED_REQ&milliseconds=200');
  client.tap(page.panel.upBtn);
  client.App.ViewManager.closeScenceUi();
  // The reply still reaches the model. Checking before that would prove nothing, as the view could
  // not have opened yet.
  await client.until(() => model().clv === 3);
  expect(client.isOpen('CircleStageShowView')).toBe(false);
});

test('a type is activated, cultivated with all props, sent out, awakened and soars', async () => {
  const aura = await turnTo(ViewConst.CircleAuraView);
  expect(aura.goOutBtn.visible).toBe(false);
  await press(aura.panel.upBtn);
  expect(model().mainAttrMap[1]).toBe(50);
  // The first press has activated the type with 50; this one cultivates it to 180.
  await press(aura.panel.upBtn);
  expect([model().mainAttrMap[1], model().getAuraRedByType(1)]).toEqual([180, true]);
  await press(aura.goOutBtn);
  expect([model().t, model().getAuraRedByType(1), aura.goOutBtn.visible]).toEqual([1, false, false]);

  // Refused for want of awakening, so the toast is checked and press isn't used. The two presses
  // on the awakening tab then meet the condition.
  client.tap((await turnTo(ViewConst.CircleSoarView)).panel.upBtn);
  expect(client.toasts.at(-1)).toContain('需觉醒达到2重');
  const awake = await turnTo(ViewConst.CircleAwakeView);
  await press(awake.panel.upBtn);
  await press(awake.panel.upBtn);
  await press((await turnTo(ViewConst.CircleSoarView)).panel.upBtn);
  expect(model().getSoarLv(1)).toBe(1);
});

test('a tap uses no more props than reach the cap, and another one before the reply none', async () => {
  const { CircleConfig } = await import('./CircleConfig');
  const { ItemUtils } = await import('@/common/ItemUtils');
  const prop = CircleConfig.propMap[2]!;
  const held = ItemUtils.getItemCount(prop);
  model().updateData({ am: { 102: { ats: [{ k: 102, v: 285 }] } } });
  // The update named a single entry of `am`; type 1 being active still shows that the others were
  // kept.
  expect(model().isActive(1)).toBe(true);
  const aura = await turnTo(ViewConst.CircleAuraView);
  aura.setData(2);
  await playground.trouble('delay?at=CIRCLE_CULTIVATION_REQ&milliseconds=300');
  client.tap(aura.panel.upBtn);
  // The push comes between the two taps, while the first is still unanswered.
  client.tell(ProtoType.ITEM_UPDATE_PUSH, { ui: [{ i: prop, c: 1 }] });
  await press(aura.panel.upBtn);
  // Leaves time for a second reply, should the second tap have sent anything, before the props are
  // counted.
  await client.pass(600);
  expect(ItemUtils.getItemCount(prop)).toBe(held - 2);
});

test('the preview goes round the stages of a type; the bare formation has none to turn to', () => {
  const view = client.App.ViewManager.open(ViewConst.CircleStageLookView, 1) as CircleStageLookView;
  // One step left from the first row goes round to the last, whose tip names stage five.
  client.tap(view.leftBtn);
  expect([view.look.nameLb.text, view.tipLb.text]).toEqual(['太金阵', '法阵达到五阶后解锁']);
  client.App.ViewManager.open(ViewConst.CircleStageLookView);
  expect([view.leftBtn.visible, view.tipLb.visible]).toEqual([false, false]);
});
