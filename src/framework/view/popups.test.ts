/*
 * Checks which taps still count around the opening and closing of screens, by sending simulated
 * touches through the real layers, ViewManager and strayTaps. A field fills the stage beneath the
 * page and popup layers, and `tapped` counts the taps that get past the screens. Each screen is
 * one large button that closes it, so a screen that is still open shows that a tap was dropped.
 * Stage, clock and manager are shared by the tests, so before each one the open screens are closed
 * and time is advanced by hand until earlier taps no longer matter.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';
import { PlainButton } from '@/engine/ui/PlainButton';
import { pictures } from '@/engine/ui/pictures';
import { Rect } from '@/engine/ui/Rect';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ControllerConst } from '../ids/ControllerConst';
import { ViewConst } from '../ids/ViewConst';
import { BaseController } from '../module/BaseController';
import { BaseView } from './BaseView';
import { BaseGuideLayer, LayerManager } from './layers';
import { ViewManager } from './ViewManager';

/**
 * Typed as plain numbers, so that `open` and `prompt` infer `number` for their id and the calls
 * aren't tied to the arguments of the screens that usually bear these ids.
 */
const POPUP: number = ViewConst.CommonTipView;
const PAGE: number = ViewConst.ArenaView;
const OTHER_PAGE: number = ViewConst.ArenaRankView;

function field(): Rect {
  return Object.assign(new Rect(), { width: 720, height: 1280, eventMode: 'static' });
}

class Question extends BaseView {
  /**
   * The button is as large as the field, so it makes no difference to a screen where a tap falls;
   * position matters only to the rules about stray taps.
   */
  protected override childrenCreated(): void {
    const button = Object.assign(new PlainButton(), { width: 720, height: 1280 });
    this.tap(this.addChild(button), () => this.closeWith('yes'));
  }
}

const views = ViewManager.getInstance();
const controller = new BaseController(ControllerConst.Common);
// `register` looks the name up in ViewConst and throws on a second entry, so this runs once for
// the module and not before each test.
views.register({ name: 'CommonTipView', view: Question, layer: LayerManager.UI_Popup, controller });
const below = stage.addChild(field());
for (const name of ['ArenaView', 'ArenaRankView'] as const)
  views.register({ name, view: Question, layer: LayerManager.UI_Main, controller });
// Added after the field, so that open screens lie above it and take its taps.
stage.addChild(LayerManager.UI_Main, LayerManager.UI_Popup);
const touches = new Touches(stage.parent!);
const tapped = vi.fn();
below.on('pointertap', tapped);
clock.manual();

beforeEach(() => {
  views.closeAll();
  clock.advance(2000);
  // Comes last, so that nothing from the closing or the waiting is counted.
  tapped.mockClear();
});

// The second prompt finds the popup open: it resolves the first with undefined and reuses the
// screen. The tap answers the second with 'yes'; the third opens a new screen, which is closed
// without an outcome.
test('a prompt resolves to the answer, and to nothing when it is replaced or closed', async () => {
  const asked = [views.prompt(POPUP), views.prompt(POPUP)];
  clock.advance(350);
  touches.tap(100, 100);
  asked.push(views.prompt(POPUP));
  views.close(POPUP);
  expect(await Promise.all(asked)).toEqual([undefined, 'yes', undefined]);
});

// Pauses run from one tap to the next, the first from the tap that closed the popup. With three
// pauses of 300 only the tap at 900 ms counts, while a tap 50 points aside counts after just 50
// ms.
test.each([
  ['quick taps are dropped', [300, 300], 100, 0],
  ['no longer than a triple tap takes', [300, 300, 300], 100, 1],
  ['steady taps count', [500, 500], 100, 2],
  ['one further away counts', [50], 150, 1],
])('after a tap has closed a popup, %s', (_case, pauses, x, expected) => {
  views.open(POPUP);
  clock.advance(1000);
  touches.tap(100, 100);
  for (const pause of pauses) {
    clock.advance(pause);
    touches.tap(x, 100);
  }
  expect(tapped).toHaveBeenCalledTimes(expected);
});

test.each([
  ['at once', 0],
  ['when the server has answered', 300],
])('quick taps on what has opened a page %s do nothing there, nor does a triple tap', (_case, later) => {
  touches.tap(100, 100);
  clock.advance(later);
  views.open(PAGE);
  for (const isOpen of [true, true, false]) {
    clock.advance(300);
    touches.tap(100, 100);
    expect(views.isOpen(PAGE)).toBe(isOpen);
  }
});

test.each([
  ['has come into sight', 0, 500],
  ['shows something else', 1, 300],
])('a screen takes taps a moment after it %s', (_case, openings, x) => {
  // Runs only in the second case, where the page is already in its layer, so that the next `open`
  // brings the same object to the top instead of making another.
  for (let opening = 0; opening < openings; opening++) {
    views.open(PAGE);
    clock.advance(1000);
  }
  views.open(PAGE);
  for (const isOpen of [true, true, false]) {
    touches.tap(x, 600);
    expect(views.isOpen(PAGE)).toBe(isOpen);
    clock.advance(180);
  }
});

// Closing a listed full dialog while UI_Main holds another page skips `screenCloses`, so the
// second tap may close the next page after 300 ms. The last page has none beneath it, so the third
// tap is dropped.
test('who goes back with quick taps leaves each page, and presses nothing at home', () => {
  for (const page of [PAGE, OTHER_PAGE]) views.addFullDlg(views.open(page)!);
  clock.advance(1000);
  for (const openPages of [1, 0, 0]) {
    touches.tap(100, 100);
    expect(views.openViews).toHaveLength(openPages);
    clock.advance(300);
  }
  expect(tapped).not.toHaveBeenCalled();
});

// Neither page is entered with `addFullDlg`, so closing the upper one doesn't count as going back
// and the second tap is held off.
test('who closes a question between the pages with two taps presses nothing on the page below', () => {
  views.open(PAGE);
  views.open(OTHER_PAGE);
  clock.advance(1000);
  for (const pause of [0, 300]) {
    clock.advance(pause);
    touches.tap(100, 100);
  }
  expect(views.openViews).toHaveLength(1);
});

// In the second case the last tap comes 1290 ms after the guard and is still dropped, as no pause
// exceeds 300; a pause of 400 ends the series.
test.each([
  ['a tap on its way there does nothing', [300], 0],
  ['nor do quick taps, for as long as they go on', [90, 300, 300, 300, 300], 0],
  ['who pauses means what is there now', [100, 400], 1],
])('when a price has changed, %s', (_case, pauses, expected) => {
  strayTaps.guard(below);
  for (const pause of pauses) {
    clock.advance(pause);
    touches.tap(100, 100);
  }
  expect(tapped).toHaveBeenCalledTimes(expected);
});

test('buttons that have gone are meant until a busy client has drawn what comes after them', () => {
  strayTaps.guard(below);
  clock.advance(600, 600);
  touches.tap(100, 100);
  expect(tapped).not.toHaveBeenCalled();
  clock.advance(700);
  touches.tap(100, 100);
  expect(tapped).toHaveBeenCalledOnce();
});

// The tap is dropped at x 500 as well, since the page that went had covered the whole field.
test('who taps as a page closes by itself means that', () => {
  const page = views.open(PAGE)!;
  clock.advance(1000);
  page.closeSelf();
  clock.advance(300);
  touches.tap(500, 100);
  expect(tapped).not.toHaveBeenCalled();
});

test('a page that closes below a popup keeps no taps from that, nor an effect from the page', () => {
  for (const id of [PAGE, POPUP]) views.open(id);
  clock.advance(1000);
  // The popup covers the page, so `close` doesn't report it to strayTaps, and a tap at the same
  // moment can still close the popup.
  views.close(PAGE);
  touches.tap(100, 100);
  expect(views.openViews).toHaveLength(0);
  clock.advance(1000);
  // A page that takes no taps itself holds none back when it closes: the field hears the next one
  // at once.
  views.open(PAGE)!.eventMode = 'none';
  clock.advance(1000);
  views.close(PAGE);
  touches.tap(100, 100);
  expect(tapped).toHaveBeenCalledOnce();
});

test('the field of a game gets all taps', () => {
  const board = stage.addChildAt(field(), 1);
  board.on('pointertap', tapped);
  strayTaps.allow(board);
  views.open(POPUP);
  clock.advance(1000);
  for (let tap = 0; tap < 3; tap++) touches.tap(100, 100);
  // Removed before the expectation, so that a failure can't leave the board above the field for
  // later tests.
  board.destroy();
  expect(tapped).toHaveBeenCalledTimes(2);
});

test('a page is seen, and takes taps, when its pictures are there', () => {
  const { isComing } = pictures;
  pictures.isComing = () => true;
  const page = views.open(PAGE)!;
  page.addChild(new Image('late_png'));
  clock.advance(100);
  touches.tap(100, 100);
  expect([page.isShow(), strayTaps.pictureHolds]).toEqual([true, 1]);
  // `pictures` is shared, so its own function must return before the page can become whole and
  // take the tap that closes it.
  pictures.isComing = isComing;
  clock.advance(700);
  touches.tap(100, 100);
  expect([page.isShow(), strayTaps.pictureHolds]).toEqual([false, 0]);
});

test('a tap that was made before a screen opened does nothing on it, however late it is heard of', () => {
  below.once('pointertap', () => {
    clock.advance(600);
    views.open(POPUP);
  });
  const start = clock.now();
  touches.tap(100, 100, start);
  // Handled when the clock is at 600 or later, but stamped 400, before the popup opened at 600.
  touches.tap(500, 600, start + 400);
  expect(views.isOpen(POPUP)).toBe(true);
  clock.advance(350);
  touches.tap(500, 600);
  expect(views.isOpen(POPUP)).toBe(false);
});

test('a tap that was made before a screen was first seen does nothing on it', () => {
  views.open(POPUP);
  const opened = clock.now();
  clock.advance(300, 300);
  touches.tap(500, 600, opened + 200);
  // It is drawn, but a slow phone shows it only now.
  clock.advance(500, 500);
  touches.tap(500, 600, opened + 700);
  expect(views.isOpen(POPUP)).toBe(true);
  clock.advance(700);
  touches.tap(500, 600);
  expect(views.isOpen(POPUP)).toBe(false);
});

test('who taps where buttons have just gone by themselves means those', () => {
  const buttons = new Rect();
  Object.assign(buttons, { x: 400, width: 200, height: 200 });
  stage.addChild(buttons);
  strayTaps.guard(buttons);
  buttons.removeFromParent();
  // Others go in the same step.
  strayTaps.guard(new Rect());
  clock.advance(300);
  touches.tap(500, 100);
  expect(tapped).not.toHaveBeenCalled();
  touches.tap(100, 100);
  clock.advance(500);
  touches.tap(500, 100);
  expect(tapped).toHaveBeenCalledTimes(2);
  // Who taps on does so also where nothing is for a while.
  strayTaps.guard(buttons);
  // The field is hidden for the first two taps, yet they keep the series going, so the third is
  // dropped although it meets the field.
  for (const isThere of [false, false, true]) {
    clock.advance(220);
    below.visible = isThere;
    touches.tap(500, 100);
  }
  expect(tapped).toHaveBeenCalledTimes(2);
});

test('a guide layer hears every touch on the stage while it is there, also beside all that takes some', () => {
  const heard = vi.fn();
  class Layer extends BaseGuideLayer {
    protected override onClick(): void {
      heard();
    }
  }
  const layer = stage.addChild(new Layer('GUIDE'));
  touches.tap(100, 100);
  // With the field hidden, the touch arrives only through the hit area that the layer gives the
  // root. The third tap, after the layer has left, must not be heard.
  below.visible = false;
  touches.tap(100, 100);
  stage.removeChild(layer);
  touches.tap(100, 100);
  below.visible = true;
  expect(heard).toHaveBeenCalledTimes(2);
});
