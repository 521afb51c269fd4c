/*
 * Plays fingers on a small stage and checks which component hears a tap, how scrolling moves and
 * flies, and which quick taps are dropped as strays. A test builds its stage with scene(), adds
 * buttons, scrollers or lists, sends gestures through Touches, and reads spies or component state.
 * Delays pass by advancing a clock driven by hand, so holding, flying and the pauses between taps
 * take no real time. That clock and the static counters of Row live on from test to test, so some
 * expectations depend on the order of the tests or on a pause at their start.
 */
import { Container, type FederatedWheelEvent } from 'pixi.js';
import { afterAll, beforeAll, describe, expect, it, type Mock, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '../clock';
import { layOutNow, markStage } from './Box';
import { Cell } from './Cell';
import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { List } from './List';
import { onLongPress } from './longPress';
import { PlainButton } from './PlainButton';
import { Scroller } from './Scroller';
import { Slider } from './Slider';
import { strayTaps } from './StrayTaps';

// The `void` keeps the hook from returning anything, since Vitest runs a function returned from
// beforeAll as its cleanup. The system clock is put back by afterAll.
beforeAll(() => void clock.manual());
afterAll(() => clock.system());

/**
 * Gives each caller a stage of its own, 400 by 800. Touches gets the marked root and not the
 * group, so the coordinates in the tests are those of the root.
 */
function scene() {
  const root = new Container();
  markStage(root);
  const stage = new Group();
  stage.setSize(400, 800);
  root.addChild(stage);
  return { stage, touches: new Touches(root) };
}

/**
 * Makes a button of 100 by 50 at the origin unless `set` says otherwise; it is spread last, so its
 * values win. Object.assign runs the setters of the component, so left, top and enabled work as if
 * a screen had set them.
 */
function button(set: Partial<PlainButton>, parent: Container, tap = vi.fn()) {
  const made = new PlainButton();
  Object.assign(made, { width: 100, height: 50, ...set });
  made.on('pointertap', tap);
  parent.addChild(made);
  return { made, tap };
}

/**
 * The window is 200 by 300 unless told otherwise, which fixes the numbers further down: content
 * 5000 high scrolls to 5000 - 300 = 4700 at most.
 */
function scroller(parent: Container, content: Group | List, set: Partial<Scroller> = {}) {
  const made = new Scroller();
  Object.assign(made, { width: 200, height: 300, ...set });
  made.viewport = content;
  parent.addChild(made);
  return made;
}

/**
 * A cell of fixed height that counts how many were ever made and how many are on the stage now.
 * Nothing resets the counters, so the test that compares them with small numbers has to be the
 * first one to use this class.
 */
class Row extends Cell<number> {
  static made = 0;
  static onStage = 0;
  constructor() {
    super();
    Row.made++;
    this.setSize(200, 50);
  }
  protected override enterStage() {
    Row.onStage++;
  }
  protected override leaveStage() {
    Row.onStage--;
  }
}

/**
 * A row whose record is one text, taken apart so that a test can change its name, button, praise
 * or picture separately. "a claim 2!lucky" gives the name "a", the button "claim 2" and the praise
 * "lucky"; "a claim 1#peach" differs from "a claim 1" just in the label of the cell.
 */
class Worded extends Cell<string> {
  readonly #name = this.addChild(new Label());
  readonly #praise = this.addChild(new Label());
  readonly #button = this.addChild(new PlainButton());
  readonly #act = this.#button.addChild(new Label());
  constructor() {
    super();
    this.setSize(200, 50);
    this.#button.setSize(200, 50);
    this.#button.eventMode = 'static';
  }
  /** The name of the row, then what its button says, and praise after a "!". What follows a "#" is only pictured. */
  protected override dataChanged() {
    // The parts are split off from the outside in: first "#", then "!", then the spaces. A missing
    // part falls back to an empty text, which also wipes what a reused cell showed for its
    // previous record.
    const [said = '', thing = ''] = this.data.split('#');
    const [words = '', praise = ''] = said.split('!');
    this.#praise.text = praise;
    const [name = '', ...act] = words.split(' ');
    this.#name.text = name;
    // The button carries its words twice, as the text drawn on it and as its own label. A record
    // of one word, such as "c", leaves both empty.
    this.#act.text = this.#button.label = act.join(' ');
    this.label = thing;
  }
}

class Ware extends Worded {
  override costs = true;
}

describe('buttons', () => {
  it('are tapped also where an empty part lies on them, as a stamp without its picture', () => {
    const { stage, touches } = scene();
    const row = stage.addChild(Object.assign(new Group(), { width: 100, height: 50, eventMode: 'static' }));
    const { tap } = button({}, row);
    // The image is added after the button and so lies in front of it, with its corner exactly
    // where the tap lands.
    row.addChild(Object.assign(new Image(), { left: 50, top: 25 }));
    touches.tap(50, 25);
    expect(tap).toHaveBeenCalledTimes(1);
  });

  it('are tapped where they are seen, in front first, and not when disabled', () => {
    const { stage, touches } = scene();
    // The back button covers x from 0 to 100 and the front one from 50 to 150. A tap at 75 lies on
    // both and one at 25 on the back one alone.
    const back = button({}, stage);
    const front = button({ left: 50 }, stage);
    touches.tap(75, 25);
    touches.tap(25, 25);
    expect([back.tap.mock.calls.length, front.tap.mock.calls.length]).toEqual([1, 1]);
    front.made.enabled = false;
    // As a screen does that begins to listen when it has drawn its buttons.
    front.made.eventMode = 'static';
    // The disabled front button lets the tap through to the one behind it, although its eventMode
    // has just been set to static from outside.
    touches.tap(75, 25);
    expect([back.tap.mock.calls.length, front.tap.mock.calls.length]).toEqual([2, 1]);
    front.made.enabled = true;
    touches.tap(75, 25);
    expect(front.tap).toHaveBeenCalledTimes(2);
  });

  it('spring back when they leave the stage under the finger', () => {
    const { stage, touches } = scene();
    const { made } = button({}, stage);
    touches.down(20, 20);
    expect(made.isDown).toBe(true);
    // The finger is lifted while the button is off the stage, so no release can reach it there.
    // Leaving the stage has to end the press, or the button would still look pressed when it is
    // shown again.
    stage.removeChild(made);
    touches.up(20, 20);
    stage.addChild(made);
    expect(made.isDown).toBe(false);
  });

  it('can be tapped in a cell that shows them in a state of its own', () => {
    const { stage, touches } = scene();
    const cell = stage.addChild(new Cell());
    cell.currentState = 'open';
    const { tap } = button({}, cell);
    // The press belongs to the button alone: the cell around it must stay "open" both while the
    // finger is down and after it has gone.
    touches.down(20, 20);
    expect(cell.currentState).toBe('open');
    touches.up(20, 20);
    expect([cell.currentState, tap.mock.calls.length]).toEqual(['open', 1]);
  });

  it('spring back when the system takes the finger away', () => {
    const { stage, touches } = scene();
    const { made, tap } = button({}, stage);
    const cancelled = vi.fn();
    made.on('pointercancel', cancelled);
    touches.down(20, 20);
    expect(made.isDown).toBe(true);
    touches.cancel();
    expect([made.isDown, cancelled.mock.calls.length, tap.mock.calls.length]).toEqual([false, 1, 0]);
  });
});

describe('a tap', () => {
  it('reaches a small button from beside it, but not past its neighbours', () => {
    const { stage, touches } = scene();
    const { made, tap: row } = button({ left: 160, top: 100, width: 100, height: 40 }, stage);
    const small = { left: 100, width: 40, height: 40 };
    // The two small buttons cover x from 100 to 140, one at y from 100 to 140 and the other from
    // 160 to 200. The first, wider button begins at x 160, 20 px to the right of the upper one.
    const [one, other] = [100, 160].map((top) => button({ ...small, top }, stage).tap) as [Mock, Mock];
    // Clears the three spies first, so the result tells who heard this one tap and not a running
    // sum.
    const taps = (x: number, y: number) => {
      for (const tap of [row, one, other]) tap.mockClear();
      touches.tap(x, y);
      return [row, one, other].map((tap) => tap.mock.calls.length);
    };
    expect(taps(80, 80)).toEqual([0, 1, 0]);
    // The nearer one of two, and what lies there itself.
    expect(taps(120, 147)).toEqual([0, 1, 0]);
    // At y 155 the upper button ends 15 px away and the lower one begins 5 px away, so the lower
    // one wins; at 147 it is 7 against 13 and the upper one wins.
    expect(taps(120, 155)).toEqual([0, 0, 1]);
    expect(taps(161, 120)).toEqual([1, 0, 0]);
    expect(taps(70, 120)).toEqual([0, 0, 0]);
    // A button that can't be used leaves the finger to nobody else.
    made.enabled = false;
    // At x 161 the finger lies on the disabled button itself and nobody gets the tap. At 155 it
    // lies beside it, and the small button 15 px away is still reached.
    expect([taps(161, 120), taps(155, 120)]).toEqual([
      [0, 0, 0],
      [0, 1, 0],
    ]);
  });

  it('reaches a tapped word too, but leaves what is near a button or in a tapped row to those', () => {
    const { stage, touches } = scene();
    const { tap } = button({ top: 100, height: 40 }, stage);
    const row = button({ top: 300, height: 100 }, stage);
    const hears = (parent: Container, top: number, height: number) => {
      const word = parent.addChild(new Group());
      Object.assign(word, { top, width: 100, height, eventMode: 'static' });
      const heard = vi.fn();
      word.on('pointertap', heard);
      return heard;
    };
    // On the stage the words cover y from 160 to 180 and, inside the row that starts at 300, from
    // 340 to 360.
    const read = [hears(stage, 160, 20), hears(row.made, 40, 20)];
    const empty = hears(stage, 500, 0);
    const taps = (y: number) => {
      touches.tap(50, y);
      return [tap, row.tap, ...read].map((heard) => heard.mock.calls.length);
    };
    // The counts add up from tap to tap. At 155 the word is nearer, but the button 15 px away
    // wins; 205 reaches the word from 25 px below it and 220 reaches nothing. At 330 the row takes
    // the tap although its word is 10 px away, and at 350 the tap on the word bubbles up to the
    // row as well.
    expect([155, 205, 220, 330, 350].map(taps)).toEqual([
      [1, 0, 0, 0],
      [1, 0, 1, 0],
      [1, 0, 1, 0],
      [1, 1, 1, 0],
      [1, 2, 1, 1],
    ]);
    // A word without height has no place of its own, so a tap 5 px from it must not be drawn to
    // it.
    touches.tap(50, 505);
    expect(empty).not.toHaveBeenCalled();
  });

  it('is none at the end of a swipe, wherever that ends', () => {
    const { stage, touches } = scene();
    const { tap } = button({ width: 300, height: 300 }, stage);
    touches.drag([50, 50], [250, 50]);
    touches.down(50, 50);
    // The finger goes 100 px away and comes back to where it started. Comparing just the two ends
    // would take this for a tap, so the way between them has to count.
    for (const x of [150, 50]) touches.move(x, 50);
    touches.up(50, 50);
    // A slip of 30 px on so large a button still is a tap, the single one expected of the three
    // gestures.
    touches.drag([50, 50], [80, 50]);
    expect(tap).toHaveBeenCalledTimes(1);
  });
});

describe('a long press', () => {
  // The button lies in content 1000 high within a window of 300, so a moving finger can turn into
  // a scroll. calls() gives the long presses first and the taps second.
  function pressed() {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 1000);
    const { made, tap } = button({}, content);
    const view = scroller(stage, content);
    const held = vi.fn();
    const stop = onLongPress(made, held);
    const calls = () => [held.mock.calls.length, tap.mock.calls.length];
    return { touches, view, calls, stop };
  }

  it('calls while the finger stays, and taps nothing then', () => {
    const { touches, calls, stop } = pressed();
    touches.tap(20, 20);
    expect(calls()).toEqual([0, 1]);
    touches.down(20, 20);
    // After 520 ms the hold has been called while the finger is still down; lifting it then adds
    // no tap. Once stop() has run, a press just as long counts as a plain tap again.
    clock.advance(520);
    expect(calls()).toEqual([1, 1]);
    touches.up(20, 20);
    touches.tap(20, 20);
    expect(calls()).toEqual([1, 2]);
    stop();
    touches.down(20, 20);
    clock.advance(520);
    touches.up(20, 20);
    expect(calls()).toEqual([1, 3]);
  });

  it.each<[string, (view: Scroller, touches: Touches) => void]>([
    ['the finger drags something', (_, touches) => touches.move(20, 0)],
    ['the finger is taken away', (_, touches) => touches.cancel()],
    ['its screen closes', (view) => view.parent!.removeChild(view)],
  ])('ends before its time when %s', (_when, act) => {
    const { touches, view, calls } = pressed();
    touches.down(20, 20);
    clock.advance(100);
    act(view, touches);
    // Together with the 100 ms before the interruption this makes 600 ms, longer than the 520 that
    // were enough above. A timer that outlived the interruption would therefore show up as a call.
    clock.advance(500);
    expect(calls()).toEqual([0, 0]);
  });
});

describe('a scroller', () => {
  it('follows a finger, flies on, stops within its ends, and tells when it starts and rests', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 5000);
    const { tap, made } = button({ top: 100 }, content);
    const view = scroller(stage, content);
    const events: string[] = [];
    for (const event of ['scrollstart', 'scrollend']) view.on(event, () => events.push(event));
    touches.drag([50, 120], [50, 20], 5);
    expect(tap).not.toHaveBeenCalled();
    expect(made.isDown).toBe(false);
    // Read before the clock moves on, so it holds what the finger alone has scrolled, and the
    // later comparison measures the flight.
    const dragged = view.scrollY;
    clock.advance(5000);
    expect(dragged).toBeGreaterThan(70);
    expect(view.scrollY).toBeGreaterThan(dragged + 100);
    expect(events).toEqual(['scrollstart', 'scrollend']);
    view.scrollY = 99_999;
    expect(view.scrollY).toBe(4700);
    // Code that sets scrollY is held at the end, 4700, at once. A finger may pull the content
    // beyond it, and the content comes back when it is let go.
    touches.drag([50, 200], [50, 50], 5);
    expect(view.scrollY).toBeGreaterThan(4700);
    clock.advance(5000);
    expect(view.scrollY).toBe(4700);
  });

  it('flies on after a flick that a busy client heard of in one move, but not when the finger stood still', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 5000);
    const view = scroller(stage, content);
    // The finger covers 150 px in a single move and the content follows by 140. What differs is
    // the pause before lifting: after 10 ms the content flies on, after 200 ms the finger counts
    // as standing still.
    const flick = (pause: number) => {
      view.scrollY = 0;
      touches.down(50, 250);
      clock.advance(100);
      touches.move(50, 100);
      const dragged = view.scrollY;
      clock.advance(pause);
      touches.up(50, 100);
      clock.advance(5000);
      return [dragged, view.scrollY > dragged + 100];
    };
    expect([flick(10), flick(200)]).toEqual([
      [140, true],
      [140, false],
    ]);
  });

  it('stands still when the content fits, or when touch is off', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 100);
    const view = scroller(stage, content);
    touches.drag([50, 90], [50, 10]);
    // Now the content is longer than the window, so it is touchScroll alone that holds it. The one
    // check at the end covers both drags.
    content.height = 1000;
    view.touchScroll = false;
    touches.drag([50, 90], [50, 10]);
    expect(view.scrollY).toBe(0);
  });

  it('a touch on flying content stops it and taps nothing; the next one taps', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 50_000);
    // The button fills the whole content, so a tap would hit it wherever the flight has got to.
    // Zero taps then means that the touch was used up by stopping the content.
    const { tap } = button({ width: 200, height: 50_000 }, content);
    const view = scroller(stage, content);
    touches.drag([50, 200], [50, 20], 5);
    clock.advance(50);
    touches.tap(50, 50);
    const caught = view.scrollY;
    clock.advance(500);
    expect([view.scrollY, tap.mock.calls.length]).toEqual([caught, 0]);
    touches.tap(50, 50);
    expect(tap).toHaveBeenCalledOnce();
  });

  it('follows one of two fingers, and the other when the first is gone', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 5000);
    const view = scroller(stage, content);
    touches.down(50, 200, 1);
    touches.down(150, 200, 2);
    touches.move(50, 180, 1);
    touches.move(50, 150, 1);
    touches.move(150, 180, 2);
    touches.move(150, 100, 2);
    // This is the way of finger 1 from 180 to 150; the 100 px that finger 2 moved meanwhile add
    // nothing. When finger 1 is gone, finger 2 adds 20, its way from 90 to 70, and not the
    // distance it went before.
    expect(view.scrollY).toBe(30);
    touches.cancel(1);
    touches.move(150, 90, 2);
    touches.move(150, 70, 2);
    expect(view.scrollY).toBe(50);
    touches.cancel(2);
    clock.advance(1000);
    expect([view.scrollY, view.isScrolling]).toEqual([50, false]);
  });

  it('can be dragged again after it was closed under a finger', () => {
    const { stage, touches } = scene();
    const content = new Group();
    content.setSize(200, 5000);
    const view = scroller(stage, content);
    touches.down(50, 200);
    touches.move(50, 180);
    touches.move(50, 150);
    // The view leaves the stage in the middle of a drag and never hears the finger lifted. If it
    // kept that finger, it would not follow the next one.
    stage.removeChild(view);
    touches.up(50, 150);
    stage.addChild(view);
    const before = view.scrollY;
    touches.drag([50, 200], [50, 100]);
    expect(view.scrollY).toBeGreaterThan(before + 50);
  });

  it('leaves a drag to the outer one when it goes the other way or its own end is reached', () => {
    const { stage, touches } = scene();
    const long = new Group();
    long.setSize(200, 1000);
    const outer = scroller(stage, long, { horizontalPolicy: 'off' });
    const wide = new Group();
    wide.setSize(900, 100);
    const inner = scroller(long, wide, { height: 100, verticalPolicy: 'off' });
    const drag = (to: [number, number]) => {
      touches.drag([100, 50], to);
      clock.advance(6000);
      return [Math.round(inner.scrollX) > 0, Math.round(outer.scrollY) > 0];
    };
    expect(drag([20, 50])).toEqual([true, false]);
    // The inner scroller keeps its place from the first drag, so its true is left over; the upward
    // drag, though it starts on the inner one, moves the outer one.
    expect(drag([100, -20])).toEqual([true, true]);
  });
});

describe('where a button was tapped, a quick tap', () => {
  interface Shown {
    group: Group;
    words: Label;
    touches: Touches;
  }
  // Returns the label and not the button. The cases climb from it: its parent is the button, and
  // the parent of that is the group.
  const add = (group: Group): Label => {
    const { made } = button({}, group);
    return made.addChild(Object.assign(new Label(), { text: '领取 1' }));
  };

  it.each<[string, change: (shown: Shown) => void, isHeard: boolean]>([
    ['is dropped when it says something else by now', ({ words }) => void (words.text = '删除'), false],
    ['counts when it only counts on', ({ words }) => void (words.text = '领取 2'), true],
    ['is dropped when it has gone', ({ words }) => words.parent!.removeFromParent(), false],
    ['is dropped when its group has', ({ group }) => void (group.visible = false), false],
    [
      'counts when it was made anew',
      ({ group, words }) => void add(group).parent!.parent!.removeChild(words.parent!),
      true,
    ],
    [
      'counts when the player has scrolled before it changed',
      ({ words, touches }) => {
        // There is no scroller on this stage, and the drag passes well below the button. The
        // gesture itself is enough to make the next tap count.
        touches.drag([50, 200], [50, 400]);
        words.text = '删除';
      },
      true,
    ],
  ])('%s', (_case, change, isHeard) => {
    const { stage, touches } = scene();
    const group = stage.addChild(Object.assign(new Group(), { width: 100, height: 50 }));
    const words = add(group);
    // The clock runs on between tests, so this second keeps the taps of the test before from
    // making the first one here a quick one.
    clock.advance(1000);
    touches.tap(50, 25);
    clock.advance(1000);
    const heard = vi.fn();
    stage.eventMode = 'static';
    // The stage listens and not the button, so the count is right also where the button was
    // replaced or is gone. Listening begins after the first tap, which is thus left out.
    stage.on('pointertap', heard);
    change({ group, words, touches });
    clock.advance(300);
    touches.tap(50, 25);
    expect(heard).toHaveBeenCalledTimes(Number(isHeard));
  });
});

describe('where something was tapped, what costs something', () => {
  // After a first tap at x 50 the button turns into one that costs something; then one tap follows
  // for each entry of `pauses`, after that many milliseconds. `before` is what the button said at
  // the first tap; the same words as later mean that nothing visible changed.
  interface Case {
    pauses: number[];
    at?: number;
    /** How high each tap lies, if not on the middle. */
    heights?: number[];
    before?: string;
    /** It is another thing now, whatever it says. */
    isGuarded?: boolean;
    scrolls?: boolean;
  }

  // By the pauses alone, the four taps of the first case come 350, 770, 1270 and 1790 ms after the
  // first tap, and none buys; a fifth at 2290 does. A gap of 520 ms still belongs to the same run
  // of taps, one of 700 ends it. The heights 60 and 72 lie 10 and 22 px below the button, where a
  // tap still reaches it.
  it.each<[string, Case, bought: number]>([
    ['is not bought by taps that go on', { pauses: [250, 420, 500, 520] }, 0],
    ['is bought by taps that go on for more than two seconds', { pauses: [250, 420, 500, 520, 500] }, 1],
    ['is not bought by a finger that strays', { pauses: [450, 450, 450], heights: [60, 72, 25] }, 0],
    ['is bought after a pause', { pauses: [500, 700] }, 1],
    ['is bought once the player has scrolled', { pauses: [300], scrolls: true }, 1],
    ['is bought beside that place', { pauses: [500], at: 150 }, 1],
    ['is bought by each steady tap that follows one on it', { pauses: [500, 500, 500], before: '￥6' }, 3],
    ['is not bought where only its words stay', { pauses: [500, 500], before: '￥6', isGuarded: true }, 0],
  ])('%s', (_case, { pauses, at = 50, heights = [], before = '领取', isGuarded, scrolls }, bought) => {
    const { stage, touches } = scene();
    const { made, tap } = button({ width: 200 }, stage);
    const words = made.addChild(Object.assign(new Label(), { text: before }));
    clock.advance(1000);
    touches.tap(50, 25);
    clock.advance(100);
    words.text = '￥6';
    made.costs = true;
    if (isGuarded) strayTaps.guard(made);
    if (scrolls) touches.drag([50, 200], [50, 400]);
    // Drops the first tap, which was made before the button cost anything.
    tap.mockClear();
    for (const [place, pause] of pauses.entries()) {
      clock.advance(pause);
      touches.tap(at, heights[place] ?? 25);
    }
    expect(tap).toHaveBeenCalledTimes(bought);
  });

  it.each<[string, scroll: (touches: Touches, view: Scroller) => void]>([
    [
      'a short flick',
      (touches) => {
        touches.drag([50, 190], [50, 130], 3);
        clock.advance(400);
        touches.tap(50, 130);
      },
    ],
    [
      'the wheel',
      (touches, view) => {
        touches.tap(50, 130);
        // The event is emitted on the scroller directly, as a bare object with just a distance and
        // a stopPropagation.
        view.emit('wheel', { deltaY: 400, stopPropagation: () => {} } as FederatedWheelEvent);
      },
    ],
  ])('is bought once %s has brought it there', (_way, scroll) => {
    const { stage, touches } = scene();
    const list = new List();
    list.setCell(Ware);
    list.items = Array.from({ length: 1000 }, (_, index) => String.fromCodePoint(0x5000 + index));
    const view = scroller(stage, list);
    clock.advance(1000);
    scroll(touches, view);
    const bought = vi.fn();
    list.on('itemtap', bought);
    // Half a second is still a quick tap by the cases above, so the purchase goes through because
    // of the scrolling and not because of the wait.
    clock.advance(500);
    touches.tap(50, 130);
    expect(bought).toHaveBeenCalledOnce();
  });
});

describe('a list', () => {
  it('makes only the cells that are seen, uses them again, and finds row and record of a tap', () => {
    const { stage, touches } = scene();
    const list = new List();
    list.setCell(Row);
    list.items = Array.from({ length: 10_000 }, (_, index) => index * 2);
    const view = scroller(stage, list);
    layOutNow();
    expect(list.height).toBe(500_000);
    expect(Row.made).toBeLessThan(10);
    // Each step of 777 is more than the 300 px of the window, so no row stays in view from one
    // step to the next. Without reuse, the more than 500 steps would make thousands of cells.
    for (let at = 0; at < 400_000; at += 777) {
      view.scrollY = at;
      layOutNow();
    }
    expect(Row.made).toBeLessThan(16);
    // The window now shows 5010 to 5310: row 100 is cut at the top and row 106 at the bottom,
    // seven in all. The tap at y 60 lands on 5070, which is row 101 with the record 202.
    view.scrollY = 50 * 100 + 10;
    layOutNow();
    expect(list.cells.map((cell) => cell.itemIndex)).toEqual([100, 101, 102, 103, 104, 105, 106]);
    expect(Row.onStage).toBe(7);
    const taps: unknown[] = [];
    list.on('itemtap', ({ item, index }) => taps.push([item, index]));
    touches.tap(20, 60);
    expect(taps).toEqual([[202, 101]]);
    expect([list.selectedItem, list.cellAt(101)?.selected]).toEqual([202, true]);
  });

  it('flies on when the finger leaves it and the pressed row is gone', () => {
    const { stage, touches } = scene();
    const list = new List();
    list.setCell(Row);
    list.items = Array.from({ length: 1000 }, (_, index) => index);
    const view = scroller(stage, list, { top: 400 });
    touches.drag([50, 690], [50, 20], 6);
    const dragged = view.scrollY;
    // The finger went down 290 px below the top of the view, on row 5, and ended far above the
    // view. That row has lost its cell by now, yet the flight must still start.
    expect(list.cellAt(5)).toBeUndefined();
    clock.advance(5000);
    expect([view.scrollY > dragged + 500, view.isScrolling]).toEqual([true, false]);
  });

  it('keeps its cells when a screen names their class again, even under a finger', () => {
    const { stage, touches } = scene();
    const list = new List();
    list.setCell(Row);
    list.items = [1, 2, 3];
    scroller(stage, list);
    const tap = vi.fn();
    list.on('itemtap', ({ item }) => tap(item));
    touches.down(20, 60);
    list.setCell(Row);
    // The press began on row 1 when it held 2. The cell stays and takes the new record, so the
    // release reports 5, what the row holds at that moment.
    list.items.replaceAll([4, 5, 6]);
    touches.up(20, 60);
    expect(tap.mock.calls).toEqual([[5]]);
  });

  it('gives a record that changed its kind another cell', () => {
    class Other extends Row {}
    const { stage } = scene();
    const list = new List();
    list.setCell((item) => (item === 1 ? Row : Other));
    list.items = [1, 2];
    scroller(stage, list);
    layOutNow();
    list.items.replace(0, 3);
    layOutNow();
    // Other extends Row, so the check has to ask for Other; asking for Row would be true of both
    // kinds. The new cell must also stand at y 0, in the place of the old one.
    expect(list.cells.map((cell) => [cell instanceof Other, cell.data, cell.y])).toEqual([
      [true, 3, 0],
      [true, 2, 50],
    ]);
  });

  it('begins another row at the start of what scrolls in its cell', () => {
    class Wide extends Cell<number> {
      readonly inner = new Scroller();
      constructor() {
        super();
        this.setSize(200, 100);
        this.inner.setSize(200, 100);
        this.inner.viewport = new Group();
        this.inner.viewport.setSize(900, 100);
        this.addChild(this.inner);
      }
    }
    const { stage } = scene();
    const list = new List();
    list.setCell(Wide);
    list.items = Array.from({ length: 100 }, (_, index) => index);
    const view = scroller(stage, list);
    layOutNow();
    for (const cell of list.cells as Wide[]) cell.inner.scrollX = 300;
    // Drawing the same record anew must not throw away how far its row was scrolled, and at 50 row
    // 0 is still half in view. Cells that have moved on to other records start at 0.
    list.items.updated(0);
    view.scrollY = 50;
    layOutNow();
    expect((list.cellAt(0) as Wide).inner.scrollX).toBe(300);
    view.scrollY = 5000;
    layOutNow();
    expect((list.cells as Wide[]).map(({ inner }) => inner.scrollX)).toEqual([0, 0, 0, 0]);
  });

  it('follows its collection, draws one row anew, and keeps rows of different heights when told', () => {
    const { stage } = scene();
    const shown: number[] = [];
    class Tall extends Cell<{ height: number }> {
      protected override dataChanged() {
        shown.push(this.data.height);
        this.setSize(100, this.data.height);
      }
    }
    const list = new List();
    list.recycle = false;
    list.setCell(Tall);
    const items = [10, 20, 30].map((height) => ({ height }));
    list.items = items;
    scroller(stage, list);
    layOutNow();
    // The rows add up to just 60, but the list is as high as the window, 300. The third row starts
    // after the first two, at 10 + 20 = 30.
    expect([list.height, list.cellAt(2)?.y]).toEqual([300, 30]);
    shown.length = 0;
    const [first] = list.items.items as { height: number }[];
    // The record is changed in place, which the list cannot notice, so updated() has to name it.
    // Just that row is drawn again, and the third one moves to 15 + 20 = 35.
    first!.height = 15;
    list.items.updated(first);
    layOutNow();
    expect([shown, list.cellAt(2)?.y]).toEqual([[15], 35]);
    list.items.replaceAll(list.items.items.slice(1));
    layOutNow();
    expect(list.cells.map((cell) => cell.y)).toEqual([0, 20]);
  });

  it.each<
    [
      string,
      string[],
      {
        at?: number;
        pause?: number;
        taps?: number;
        turns?: boolean;
        scrolled?: number;
        between?: string[];
        pulls?: boolean;
      },
      string[],
    ]
  >([
    ['moved up under the finger', ['b go', 'c go', 'a done'], {}, []],
    ['moved up beside it', ['b go', 'c go', 'a done'], { at: 1 }, []],
    ['jumped there with the list', ['a go', 'b done', 'c go'], { scrolled: 50 }, []],
    ['says the same beside other pictures', ['a claim 1#peach', 'b go', 'c go'], {}, []],
    ['stood there for a while', ['b go', 'c go', 'a done'], { pause: 350 }, ['b go']],
    ['came in the middle of a triple tap', ['b ￥6', 'c go', 'a done'], { taps: 2 }, []],
    ['stood there while the taps went on', ['b go', 'c go', 'a done'], { taps: 3 }, ['b go']],
    ['has stayed', ['a done', 'b go', 'c go'], { at: 1 }, ['b go']],
    ['only counts on', ['a claim -2', 'b go', 'c go'], {}, ['a claim -2']],
    ['only counts on in larger figures', ['a claim 1.2万', 'b go', 'c go'], {}, ['a claim 1.2万']],
    ['counts on with praise', ['a claim 2!lucky', 'b go', 'c go'], {}, ['a claim 2!lucky']],
    ['has got another button', ['a free', 'b go', 'c go'], {}, []],
    ['has got a button', ['c buy', 'd go'], { scrolled: 100 }, []],
    ['was gone for no longer than a frame', ['a claim 1', 'b go'], { between: ['x', 'y'] }, ['a claim 1']],
    ['has been scrolled there', [...'abcdefgh'], { pulls: true, pause: 100 }, ['b']],
    ['came when something else was tapped', ['x', 'y', 'z'], { turns: true }, ['x']],
  ])('after a tap in it, a quick one on a row that %s', (_case, rows, how, expected) => {
    // `at` is the row of the later taps, `pause` the wait before each of them and `scrolled` where
    // the list stands at the first tap. The default of 300 ms is short enough for a changed row to
    // drop the tap; a case with 350 shows where it counts again.
    const { at = 0, pause = 300, taps = 1, turns = false, scrolled = 0, between, pulls = false } = how;
    const { stage, touches } = scene();
    const tapped: string[] = [];
    const list = new List();
    list.setCell(Worded);
    list.items = ['a claim 1', 'b go', 'c', 'd go', 'e go', 'f go', 'g go', 'h go'];
    list.on('itemtap', ({ item }) => tapped.push(item));
    const view = scroller(stage, list);
    button({ y: 500 }, stage);
    view.scrollY = scrolled;
    clock.advance(1000);
    touches.tap(50, 20);
    if (turns) touches.tap(50, 520);
    clock.advance(1000);
    // Both lists are set with no time and no layout between them, so the row in the middle never
    // got onto the screen.
    if (between) list.items = between;
    list.items = rows;
    view.scrollY = 0;
    if (pulls) {
      touches.down(50, 200);
      for (const y of [150, 100]) touches.move(50, y);
      // The finger rests for 150 ms before it is lifted, so that the list does not fly on and "b"
      // stays under the place of the next tap.
      clock.advance(150);
      touches.up(50, 100);
    }
    tapped.length = 0;
    for (let tap = 0; tap < taps; tap++) {
      clock.advance(pause);
      touches.tap(50, 20 + 50 * at);
    }
    expect(tapped).toEqual(expected);
  });
});

it('a slider keeps its value until the finger lets go', () => {
  const { stage, touches } = scene();
  const slider = new Slider();
  Object.assign(slider, { width: 200, height: 40, minimum: 0, maximum: 10 });
  stage.addChild(slider);
  const change = vi.fn();
  slider.on('change', change);
  touches.down(0, 20);
  touches.move(20, 20);
  touches.move(140, 20);
  // Six of ten matches 120 of the 200 px, the way from 20 to 140. Until the release this is only
  // pending, and the value changes once with a single event; a value set by code is held within
  // the maximum.
  expect([slider.pendingValue, slider.value]).toEqual([6, 0]);
  touches.up(140, 20);
  expect([slider.value, change.mock.calls.length]).toEqual([6, 1]);
  slider.value = 99;
  expect(slider.value).toBe(10);
});
