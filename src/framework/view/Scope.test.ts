/*
 * Checks how a scope starts and undoes timers, tweens, countdowns and effects, first by itself and
 * then through the cells and parts that own one. The clock is set to manual, so time passes just
 * where a test moves it. The later tests put cells, lists and parts on the stage and take them off
 * again, since entering and leaving is what begins and ends their scopes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { Countdown } from '../module/Countdown';
import { services } from '../services';
import { SoundManager } from '../sound/SoundManager';
import { TimerManager } from '../timer/TimerManager';
import { BaseCell } from './BaseCell';
import { BasePart } from './BasePart';
import { Scope } from './Scope';

let scope: Scope;
/**
 * Shared by the countdown tests, so it still shows the text that the last of them left.
 */
const label = new Label();

beforeEach(() => {
  clock.manual();
  scope = new Scope();
});
// Timers live in a shared service, so one that a test left running would go on in the next.
afterEach(() => scope.end());

/**
 * Gives the text as it is now and after every further second, so the result has one entry more
 * than `seconds`.
 */
function read(seconds: number): string[] {
  const shown = [label.text];
  for (let second = 0; second < seconds; second++) {
    clock.advance(1000, 100);
    shown.push(label.text);
  }
  return shown;
}

test('a label counts down in full seconds, whenever it begins, and ends as it is told', () => {
  const time = new Countdown(3);
  // With 2.3 seconds left the label is to read 00:03: a second that has begun counts as a full
  // one. With `lowersFirst` two full seconds read 00:01 at once.
  clock.advance(700);
  const onEnd = vi.fn();
  scope.countdown(label, time, { format: 3, endText: '结束', onEnd });
  expect(read(3)).toEqual(['00:03', '00:02', '00:01', '结束']);
  expect(onEnd).toHaveBeenCalledOnce();
  scope.countdown(label, new Countdown(2), { format: 3, lowersFirst: true });
  expect(read(2)).toEqual(['00:01', '00:00', '00:00']);
});

test('one countdown runs on a label, until the scope ends', () => {
  // The timer service may already run timers of others, so the test counts from here.
  const before = TimerManager.getInstance().running.length;
  scope.countdown(label, new Countdown(90), { format: 3 });
  scope.countdown(label, new Countdown(5), { format: 3 });
  expect(read(2)).toEqual(['00:05', '00:04', '00:03']);
  expect(TimerManager.getInstance().running).toHaveLength(before + 1);
  scope.end();
  expect(read(1)).toEqual(['00:03', '00:03']);
  expect([TimerManager.getInstance().running.length, scope.size]).toEqual([before, 0]);
});

test('what fails while it is undone leaves nothing else running', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const tick = vi.fn();
  scope.every(100, tick);
  // Undoing starts with the last, so this failure comes before the timer is stopped. The scope
  // must log it and still stop the timer. An entry leaves the scope before its undo runs, which is
  // why the size is 0 even so.
  scope.own(() => {
    throw new Error('broken');
  });
  scope.end();
  clock.advance(1000);
  expect([tick.mock.calls.length, errors.mock.calls.length, scope.size]).toEqual([0, 1, 0]);
  errors.mockRestore();
});

test('a scope is no larger after an hour of motions, effects and glows than after a minute', async () => {
  const [figure, button] = [new Group(), new Group()];
  const [remove, glow] = [vi.fn(), vi.fn()];
  const playFor = async (minutes: number) => {
    for (let minute = 0; minute < minutes; minute++) {
      scope
        .tween(figure)
        .to({ x: minute }, 500)
        .call(() => scope.tween(figure).to({ x: 0 }, 500));
      const effect = new Group();
      figure.addChild(effect);
      scope.ownEffect(effect, remove);
      scope.ownEffect(button, glow);
      clock.advance(60_000, 1000);
      // The effect goes by itself, so the scope forgets its undo and `remove` is not called for it
      // at the end.
      effect.removeFromParent();
      // What was awaited comes before the next message.
      await Promise.resolve();
    }
    return scope.size;
  };
  // The 1 is the glow on the button: asking for it again replaces its earlier undo, so 61 requests
  // leave one entry and one call at the end.
  expect([await playFor(1), await playFor(60)]).toEqual([1, 1]);
  scope.end();
  expect([remove.mock.calls.length, glow.mock.calls.length]).toEqual([0, 1]);
});

test('a beginning undoes what the last one started, the end undoes everything', () => {
  const undone: string[] = [];
  const own = (name: string) => scope.own(() => undone.push(name));
  own('while it was made');
  // What is owned before this outlasts every `begin` and goes at the end.
  scope.settle();
  own('first');
  own('second');
  scope.begin();
  // `splice` empties the record as well, so the check below sees just what the end undoes.
  expect(undone.splice(0)).toEqual(['second', 'first']);
  own('third');
  scope.end();
  expect(undone).toEqual(['third', 'while it was made']);
});

test('a cell hears its parts with every record, and comes back to life with the one that it left with', () => {
  const ticks = vi.fn();
  const taps = vi.fn();
  class TestCell extends BaseCell<string> {
    readonly button = this.addChild(new Group());
    protected override childrenCreated(): void {
      // Listened to while the cell is being made, on a part within it, so the scope doesn't own
      // it. It outlasts both records and the time off the stage, and one event still gives one
      // call.
      this.listen(this.button, 'choose', taps);
    }
    protected override dataChanged(): void {
      this.every(1000, () => ticks(this.data));
    }
  }
  const cell = new TestCell();
  const count = (milliseconds: number) => {
    ticks.mockClear();
    clock.advance(milliseconds, 100);
    return ticks.mock.calls.map(([record]) => record);
  };
  // Both records come before the cell is on the stage. The second begins the scope anew, which
  // stops the timer of "a".
  for (const record of ['a', 'b']) cell.data = record;
  stage.addChild(cell);
  expect(count(1000)).toEqual(['b']);
  stage.removeChild(cell);
  expect(count(1000)).toEqual([]);
  // Leaving has ended the scope and marked the cell stale, so entering sets its record again. That
  // begins the scope anew and runs `dataChanged`, which starts a new timer for "b".
  stage.addChild(cell);
  expect(count(2000)).toEqual(['b', 'b']);
  cell.button.emit('choose');
  expect(taps).toHaveBeenCalledOnce();
  stage.removeChild(cell);
});

test('a countdown shows 0 at its end and when it starts there', () => {
  scope.countdown(label, new Countdown(1));
  expect(read(1)).toEqual(['00:00:01', '00:00:00']);
  scope.countdown(label, new Countdown(0), { format: 3 });
  expect(label.text).toBe('00:00');
});

test('a countdown follows a time that changes, and tells of each end once', () => {
  let time = new Countdown(1);
  const onEnd = vi.fn();
  // Given as a function, the time is asked for again, so the label can leave 00:00 when `time` is
  // replaced. Staying at 0 doesn't tell of the end again, hence two calls for two ends.
  scope.countdown(label, () => time, { format: 3, onEnd });
  expect(read(2)).toEqual(['00:01', '00:00', '00:00']);
  time = new Countdown(3);
  clock.frame();
  expect(read(4)).toEqual(['00:03', '00:02', '00:01', '00:00', '00:00']);
  expect(onEnd).toHaveBeenCalledTimes(2);
});

test('a scope that has ended takes no work until it begins again', () => {
  const call = vi.fn();
  const moved = { x: 0 };
  scope.end();
  // On an ended scope `own` undoes at once, so the timer is removed as soon as it is made. Even a
  // countdown that is already at 0 must not call `onEnd`.
  scope.every(100, call);
  scope.tween(moved).to({ x: 9 }, 100).call(call);
  scope.countdown(label, new Countdown(0), { onEnd: call });
  clock.advance(1000, 100);
  expect([call.mock.calls.length, moved.x, scope.size]).toEqual([0, 0, 0]);
  scope.begin();
  scope.every(100, call, 1);
  clock.advance(1000, 100);
  expect(call).toHaveBeenCalledOnce();
});

test('a list that is filled again lets the effects of its cells run on, and doubles nothing', () => {
  const heard: string[] = [];
  class TestCell extends BaseCell<{ name: string; glows: boolean }> {
    protected override dataChanged(): void {
      this.width = this.height = 50;
      this.every(1000, () => heard.push(this.data.name));
      if (this.data.glows) this.skeleton(this, 'glow');
    }
  }
  const records = ['a', 'b'].map((name) => ({ name, glows: true }));
  const list = stage.addChild(Object.assign(new List(), { width: 200, height: 200 }));
  list.setCell(TestCell);
  const fill = () => {
    // The array is new but the records in it are the same objects, so the cells draw again in
    // place of their last drawing and don't begin anew.
    list.items.replaceAll([...records]);
    layOutNow();
  };
  fill();
  const cell = list.cellAt(0) as TestCell;
  const [glow] = cell.children;
  // Started between two drawings, so filling the cell with the same record leaves it running.
  cell.after(500, () => heard.push('effect'));
  fill();
  clock.advance(1000, 100);
  expect(heard.sort()).toEqual(['a', 'b', 'effect']);
  expect(cell.children[0] === glow && cell.children.length).toBe(1);
  cell.after(500, () => heard.push('effect of another record'));
  // Another object counts as another record: the cell's scope begins anew and the pending call is
  // dropped. The glow stays, because the new drawing asks for it again.
  records[0] = { name: 'c', glows: true };
  fill();
  clock.advance(1000, 100);
  // The first three entries were still in `heard`; this second adds just "b" and "c".
  expect(heard.splice(0).sort()).toEqual(['a', 'b', 'b', 'c', 'effect']);
  expect(cell.children[0] === glow && cell.children.length).toBe(1);
  // The record stays the same object, so this is a redraw. It no longer asks for the glow, which
  // is therefore undone after the drawing.
  records[0]!.glows = false;
  fill();
  expect(cell.children).toHaveLength(0);
  stage.removeChild(list);
});

test('gains are shown once: when asked, after their time, at the end, or at once after it', () => {
  const shown = vi.spyOn(services, 'showItems').mockImplementation(() => {});
  const part = stage.addChild(new BasePart());
  part.showGainsLater('asked', 500)();
  part.showGainsLater('at the end', 5000);
  part.showGainsLater('timed', 500);
  clock.advance(1000, 100);
  // Leaving the stage ends the scope, which shows the gains that still had 4000 milliseconds to
  // wait. What is handed over after that is shown at once.
  stage.removeChild(part);
  part.showGainsLater('too late');
  expect(shown.mock.calls.flat()).toEqual(['asked', 'timed', 'at the end', 'too late']);
});

test('the music of the scene comes back, in whatever order the screens close', () => {
  vi.spyOn(services, 'hasSetting').mockReturnValue(true);
  const played = vi.spyOn(services.sound, 'playBg').mockImplementation(() => {});
  SoundManager.getInstance().playBg('home');
  const parts = ['map', 'fight'].map((name) => {
    const part = stage.addChild(new BasePart());
    part.playMusic(name);
    return part;
  });
  // "map" closes first while "fight" plays, which changes nothing. When "fight" closes, the music
  // goes back to "home" and not to the closed "map".
  for (const part of parts) stage.removeChild(part);
  expect(played.mock.calls.map(([name]) => name)).toEqual(['home', 'map', 'fight', 'home']);
});
