/*
 * Tests BaseButton and CommTap by simulated touches, with a clock that moves only as the tests
 * tell it. Opening screens, playing sounds and showing toasts are mocked once for the whole file,
 * and their recorded calls are cleared before each test, so each counts from zero. Most tests put
 * one button on a fresh stage with place(), touch it by coordinates and compare what was called.
 */
import type { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { BasePart } from '@/framework/view/BasePart';
import { BaseButton } from './BaseButton';
import { CommTap } from './CommTap';

const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
const sound = vi.spyOn(SoundManager.getInstance(), 'playEffect').mockReturnValue(undefined);
const toast = vi.fn();
services.toast = toast;

let stage: Group;
let touches: Touches;

beforeEach(() => {
  stage = commonStage(409);
  touches = new Touches(stage.parent as Container);
  // Clears the recorded calls but keeps the mocked return values, so the spies made above stay in
  // force.
  vi.clearAllMocks();
});

/**
 * The properties in set are assigned last, so they win over the defaults, and all of them are in
 * place before the button joins the stage. With the default size a touch at 150, 130 hits it.
 */
function place(set: object = {}) {
  const button = stage.addChild(
    Object.assign(new BaseButton(), { width: 190, height: 62, x: 100, y: 100 }, set),
  );
  const tapped = vi.fn();
  button.on('pointertap', tapped);
  return { button, tapped };
}

test('a button refuses a tap within 250 ms of the last one it took, and sounds for both', () => {
  const { tapped } = place();
  // Each pair is the wait before a tap and the total taken after it. The tap at 250 ms is still
  // refused, the one at 251 ms counts, since the refused one doesn't start the pause anew.
  for (const [wait, taken] of [
    [0, 1],
    [250, 1],
    [1, 2],
  ] as const) {
    clock.advance(wait);
    touches.tap(150, 130);
    expect(tapped).toHaveBeenCalledTimes(taken);
  }
  expect(sound).toHaveBeenCalledTimes(3);
});

test('who taps twice has tapped once, also if the client is busy with the first tap', () => {
  const { button, tapped } = place();
  clock.advance(1000);
  const start = clock.now();
  // The first tap keeps the client busy for 400 ms, so the touch stamped 100 is handled when the
  // clock already reads 400. It must be judged by its stamp: 100 is too soon after 0, while 300 is
  // late enough, which makes two.
  button.on('pointertap', () => clock.advance(400));
  for (const later of [0, 100, 300]) touches.tap(150, 130, start + later);
  expect(tapped).toHaveBeenCalledTimes(2);
});

test('a browser that stamps taps by another clock keeps none from a button', () => {
  const { tapped } = place();
  clock.advance(20_000);
  // The stamps lie 85 seconds apart while the clock moves by 300 ms, and both taps must count all
  // the same.
  for (const stamp of [5000, 90_000]) {
    touches.tap(150, 130, stamp);
    clock.advance(300);
  }
  expect(tapped).toHaveBeenCalledTimes(2);
});

test('a button that costs more than the player has only tells about what is missing', () => {
  const { tapped } = place({ costData: '1:10;2:1', viewData: [ViewConst.HomeHead] });
  touches.tap(150, 130);
  // Ten of item 1 can be paid, as a later test with that cost alone shows. So the details of item
  // 2 open, and the screen in viewData stays closed.
  expect(open.mock.calls).toEqual([[ViewConst.ItemDetail, 2]]);
  expect(toast).toHaveBeenCalledOnce();
  expect(tapped).not.toHaveBeenCalled();
});

test('a button of a skin leads to its screen, or says that it is not there yet', () => {
  place({ opens: 'HomeHead' });
  touches.tap(150, 130);
  expect([open.mock.calls, toast.mock.calls.length]).toEqual([[], 1]);
  // The screen counts as registered for a single query, so the second tap passes only if the
  // button asks again instead of keeping its first answer.
  vi.spyOn(App.ViewManager, 'isRegistered').mockReturnValueOnce(true);
  clock.advance(300);
  touches.tap(150, 130);
  expect([open.mock.calls, toast.mock.calls.length]).toEqual([[[ViewConst.HomeHead]], 1]);
});

test('a button opens its screen and calls its function, then the listeners hear', () => {
  // The entries of resData become the arguments of applyFunc, in the same order.
  const call = vi.spyOn(App.ControllerManager, 'applyFunc').mockReturnValue(Promise.resolve() as never);
  const { button, tapped } = place({
    costData: [[1, 10]],
    viewData: [ViewConst.HomeHead],
    resData: [5, ProtoType.FOUR_SWEEP_REQ, 7],
  });
  touches.tap(150, 130);
  expect(open).toHaveBeenCalledWith(ViewConst.HomeHead);
  expect(call).toHaveBeenCalledWith(5, ProtoType.FOUR_SWEEP_REQ, 7);
  expect(tapped).toHaveBeenCalledOnce();
  expect(button.viewData).toEqual([ViewConst.HomeHead]);
  // The tap has left viewData as it was. It is leaving the stage that clears the cost, so a button
  // that is put back needs it set again.
  stage.removeChild(button);
  expect(button.costData).toBeUndefined();
});

test('a small button is as large as a finger, a gray one is none', () => {
  const { button, tapped } = place({ width: 30, height: 30 });
  // The button covers 100 to 130 both ways. This touch lies 7 outside it on either axis and still
  // counts, while the one at 68 is 32 away and misses.
  touches.tap(93, 137);
  expect(tapped).toHaveBeenCalledOnce();
  clock.advance(300);
  touches.tap(68, 115);
  button.enabled = false;
  // This touch is well inside, and the last tap taken is 300 ms ago, so only the disabled state
  // can refuse it.
  touches.tap(110, 110);
  expect(tapped).toHaveBeenCalledOnce();
});

test.each([
  [1, 0.9, 0.9],
  [0.8, 0.9, 0.72],
  [1, 0.95, 0.95],
])('what rests at scale %f and shrinks to %f is at %f while it is pressed', (rest, ratio, pressed) => {
  const icon = stage.addChild(new Group());
  icon.setSize(100, 100);
  icon.scale.set(rest);
  const tap = new CommTap(icon).setScaleRatio(ratio);
  touches.down(50, 50);
  // 100 ms outlast the 60 ms of shrinking, as the 300 ms below outlast the 180 ms of springing
  // back.
  clock.advance(100);
  expect(icon.scale.x).toBeCloseTo(pressed);
  touches.up(50, 50);
  clock.advance(300);
  expect(icon.scale.x).toBeCloseTo(rest);
  touches.down(50, 50);
  clock.advance(100);
  stage.removeChild(icon);
  // Removed in the middle of a press, the icon must be at rest at once and exactly, without the
  // clock moving.
  expect(icon.scale.x).toBe(rest);
  stage.addChild(icon);
  touches.down(50, 50);
  clock.advance(100);
  // The listeners went with the removal, so this press changes nothing.
  expect(icon.scale.x).toBe(rest);
  expect(tap.target).toBe(icon);
});

test('what can not be used looks the same in every colour, and keeps its own look for later', () => {
  const { button, tapped } = place({ look: 'gold' });
  // What is seen of a button: its picture, the colour of its label and the number of its filters.
  const shown = () => [button.bgImg.source, button.labelDisplay.color, button.filters?.length ?? 0];
  const gold = shown();
  button.setGrey(true);
  const grey = shown();
  button.look = 'jade';
  expect(shown()).toEqual(grey);
  // Unlike a disabled button, a grey one still passes taps on to its listeners.
  touches.tap(150, 130);
  expect(tapped).toHaveBeenCalledOnce();

  button.bgStr = 'com_btn_help_png';
  // A look has a grey picture to change to and needs no filter. A picture set by name stays and is
  // greyed by one filter instead.
  expect(shown()).toEqual(['com_btn_help_png', Palette.white, 1]);
  button.look = 'gold';
  button.setGrey(false);
  expect([shown(), grey]).toEqual([gold, ['com_btn_gray_png', Palette.inkLight, 0]]);
});

test('a button with a refusal is grey, and a tap tells the one that holds by then in place of all else', () => {
  const { button } = place({ viewData: [ViewConst.ArenaView] });
  const view = new BasePart();
  const act = vi.fn();
  view.tap(button, act);
  const bright = button.bgImg.source;
  let refusal: string | undefined;
  // Hands over a function, not a text, and tells whether the button is still bright after that.
  const draw = () => {
    button.setRefusal(() => refusal);
    return button.bgImg.source === bright;
  };
  const tapAfter = (now: string | undefined) => {
    refusal = now;
    clock.advance(300);
    touches.tap(150, 130);
    // The clock hasn't moved since the tap before, so this one must add neither a call nor a
    // toast.
    touches.tap(150, 130);
    return [act.mock.calls.length, open.mock.calls.length, ...toast.mock.calls.map(([text]) => String(text))];
  };
  expect(draw()).toBe(true);
  expect(tapAfter(undefined)).toEqual([1, 1]);
  // The button was drawn while nothing was refused and still looks bright, yet the tap asks again
  // and tells the new refusal.
  expect(tapAfter('sold out')).toEqual([1, 1, 'sold out']);
  expect(draw()).toBe(false);
  expect(tapAfter('closed')).toEqual([1, 1, 'sold out', 'closed']);
  // Still drawn grey, the button works again as soon as the function returns undefined: the tap
  // decides by the answer of the moment, not by the look.
  expect(tapAfter(undefined)).toEqual([2, 2, 'sold out', 'closed']);
});
