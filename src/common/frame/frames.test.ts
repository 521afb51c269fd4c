/*
 * Puts each frame, slider or bar on a fresh stage and drives it with simulated touches and a clock
 * that is moved by hand, so every opening runs to an exact millisecond. The expected numbers
 * therefore rest on the delays and sizes in the frames' own code. Replaced functions, such as the
 * picture check and the view lookup, belong to shared objects and are put back at the end of their
 * test.
 */
import type { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseView } from '@/framework/view/BaseView';
import { anniversaries, updateAnniversary } from './anniversary';
import { CommonDlg } from './CommonDlg';
import { ComProgressBar } from './ComProgressBar';
import { FullDlg } from './FullDlg';
import { HorizontalSlider } from './HorizontalSlider';

let stage: Group;
let touches: Touches;

beforeEach(() => {
  stage = commonStage(9);
  touches = new Touches(stage.parent as Container);
});

/** A screen with nothing but its frame. */
function screenWith<Frame extends Container>(frame: Frame): Frame {
  // A popup fades and scales its parent, so each frame gets a container of its own; otherwise the
  // whole stage would move.
  const screen = new Group();
  screen.setSize(720, 1280);
  stage.addChild(screen);
  return screen.addChild(frame);
}

test('a popup comes up with its content, and a tap beside it closes it once it stands', () => {
  const close = vi.fn();
  const dialog = screenWith(new CommonDlg());
  strayTaps.screenOpened(dialog.parent as Group);
  dialog.setCloseHandler(close);
  expect(dialog.visible).toBe(false);
  // Exactly the delay before a popup shows: it becomes visible at its starting scale, while the
  // growth has yet to run.
  clock.advance(40);
  expect([dialog.visible, dialog.parent!.scale.x]).toEqual([true, 0.95]);
  // The screen scales about its middle, so this point stays put. Scaled from the corner by 0.95 it
  // would lie at 342, 608.
  expect(dialog.toGlobal({ x: 360, y: 640 })).toMatchObject({ x: 360, y: 640 });
  touches.tap(20, 20);
  clock.advance(260);
  expect([dialog.parent!.alpha, dialog.parent!.scale.x]).toEqual([1, 1]);
  clock.advance(100);
  touches.tap(360, 640);
  expect(close).not.toHaveBeenCalled();
  touches.tap(20, 20);
  expect(close).toHaveBeenCalledOnce();
  // This holds back only the tap on the backdrop; the close button runs the handler regardless,
  // hence two calls at the end.
  dialog.setRectBgClick(false);
  touches.tap(20, 20);
  expect(close).toHaveBeenCalledOnce();
  const button = dialog.btnClose.getGlobalPosition();
  touches.tap(button.x + 30, button.y + 30);
  expect(close).toHaveBeenCalledTimes(2);
});

test('a full screen keeps the touches on its empty places from what lies behind', () => {
  const tapped = vi.fn();
  const behind = stage.addChild(new Group());
  Object.assign(behind, { width: 720, height: 1280, eventMode: 'static' });
  behind.on('pointertap', tapped);
  touches.tap(360, 640);
  screenWith(new FullDlg());
  touches.tap(360, 640);
  expect(tapped).toHaveBeenCalledOnce();
});

test('a popup comes up with its pictures, at the latest after a quarter of a second', () => {
  const { isComing } = pictures;
  // With pictures that never arrive, only the time limit can end the wait.
  pictures.isComing = () => true;
  const screen = screenWith(new CommonDlg()).parent!;
  // At most 160 ms of waiting follow the 40 ms delay, still short of the limit; the next step goes
  // past it.
  clock.advance(200);
  expect(screen.culled).toBe(true);
  clock.advance(200);
  expect([screen.culled, screen.alpha > 0]).toEqual([false, true]);
  pictures.isComing = isComing;
});

test('a popup that is closed on its way up is whole when it is opened again', async () => {
  const dialog = screenWith(new CommonDlg());
  const screen = dialog.parent!;
  clock.advance(60);
  stage.removeChild(screen);
  // Leaving the stage stops the opening, but alpha and scale are reset in a promise callback,
  // which needs this turn to run.
  await Promise.resolve();
  expect([dialog.visible, screen.alpha, screen.scale.x]).toEqual([true, 1, 1]);
});

test('a full screen fills the bars of the home screen while it is shown', () => {
  const bar = { addHomeHeadIds: vi.fn(), removeHomeHeadIds: vi.fn() };
  const find = vi.spyOn(App.ViewManager, 'getOpenView').mockReturnValue(undefined);
  const frame = screenWith(new FullDlg());
  // Without a bar nothing is remembered, so the next call names no earlier list to replace.
  frame.addHomeHeadIds([1]);
  find.mockImplementation((id) => (id === ViewConst.HomeHead ? bar : undefined) as never);
  frame.addHomeHeadIds([1, undefined, 2]);
  frame.addHomeBottomIds(7);
  const back = vi.fn();
  frame.setCloseHandler(back);
  touches.tap(60, 82);
  expect(back).toHaveBeenCalledWith();
  frame.parent!.removeChild(frame);
  expect(bar.addHomeHeadIds.mock.calls).toEqual([[[1, undefined, 2], undefined]]);
  expect(bar.removeHomeHeadIds.mock.calls).toEqual([[[1, undefined, 2]]]);
  find.mockRestore();
});

test.each([
  ['popup', () => new CommonDlg(), [20, 20]],
  ['full screen', () => new FullDlg(), [60, 82]],
] as const)('the frame of a %s closes the screen that says nothing else', (_name, make, [x, y]) => {
  const screen = new BaseView(new BaseController(0), stage);
  const close = vi.spyOn(screen, 'closeSelf').mockImplementation(() => {});
  screen.addToParent();
  screen.addChild(make());
  // Long enough for the popup to stand; a tap during its opening would not count.
  clock.advance(400);
  touches.tap(x, y);
  expect(close).toHaveBeenCalledOnce();
});

test('frames change their look with the anniversary, also with one that ended while they were away', () => {
  let isOpen = true;
  anniversaries.add(() => isOpen);
  const frame = screenWith(new FullDlg());
  const { parent } = frame;
  expect(frame.backBtn.bgStr).toBe('znqd_btn_gh_png');
  isOpen = false;
  updateAnniversary();
  expect(frame.backBtn.bgStr).toBe('df_btn_gh_png');

  isOpen = true;
  updateAnniversary();
  // Leaving takes the festive look off. No update follows the change of day, so a frame that kept
  // it would return with the wrong button.
  parent!.removeChild(frame);
  isOpen = false;
  parent!.addChild(frame);
  expect(frame.backBtn.bgStr).toBe('df_btn_gh_png');
});

test('a slider calls back for the player and for a number that is set, not for one that is reset', () => {
  const slider = stage.addChild(new HorizontalSlider());
  const change = vi.fn();
  slider.maxiNum = 10;
  slider.setSliderChangeHandler(change);
  slider.resetSliderValue(4);
  expect([slider.sliderValue, change.mock.calls.length]).toEqual([4, 0]);
  // Held to the maximum of 10, and the setter itself runs the handler.
  slider.sliderValue = 12;
  expect([slider.sliderValue, change.mock.calls.length]).toEqual([10, 1]);
  touches.tap(2, 24);
  expect([slider.sliderValue, change.mock.calls.length]).toEqual([0, 2]);
});

test.each([
  ['80%', 320],
  ['300', 300],
  ['null', 400],
  ['undefined', 400],
])('a progress bar 400 wide has a background of %s: %d', (bgWidth, width) => {
  const bar = Object.assign(new ComProgressBar(), {
    width: 400,
    height: 20,
    bgWidth,
    lbTextId: 9,
    lbPercent: true,
  });
  stage.addChild(bar);
  Object.assign(bar, { maximum: 3, value: 1 });
  stage.validateNow();
  expect([bar.bgImg.width, bar.labelDisplay.text]).toEqual([width, '9:33,{1}']);
  // Multiplying before dividing matters here: 29 / 100 * 100 falls just below 29 in floating point
  // and would be floored to 28.
  Object.assign(bar, { maximum: 100, value: 29 });
  expect(bar.labelDisplay.text).toBe('9:29,{1}');
});
