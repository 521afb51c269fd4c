import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { Countdown } from '../module/Countdown';
import { TimerManager } from '../timer/TimerManager';
import { BaseCell } from './BaseCell';
import { Scope } from './Scope';

const scope = new Scope();
const label = new Label();

beforeEach(() => void clock.manual());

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
  clock.advance(700);
  const onEnd = vi.fn();
  scope.countdown(label, time, { format: 3, endText: '结束', onEnd });
  expect(read(3)).toEqual(['00:03', '00:02', '00:01', '结束']);
  expect(onEnd).toHaveBeenCalledOnce();
  scope.countdown(label, new Countdown(2), { format: 3, lowersFirst: true });
  expect(read(2)).toEqual(['00:01', '00:00', '00:00']);
});

test('one countdown runs on a label, until the scope ends', () => {
  const before = TimerManager.getInstance().running.length;
  scope.countdown(label, new Countdown(90), { format: 3 });
  scope.countdown(label, new Countdown(5), { format: 3 });
  expect(read(2)).toEqual(['00:05', '00:04', '00:03']);
  expect(TimerManager.getInstance().running).toHaveLength(before + 1);
  scope.end();
  expect(read(1)).toEqual(['00:03', '00:03']);
  expect([TimerManager.getInstance().running.length, scope.size]).toEqual([before, 0]);
});

test('a beginning undoes what the last one started, the end undoes everything', () => {
  const undone: string[] = [];
  const own = (name: string) => scope.own(() => undone.push(name));
  own('while it was made');
  scope.settle();
  own('first');
  own('second');
  scope.begin();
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
  for (const record of ['a', 'b']) cell.data = record;
  stage.addChild(cell);
  expect(count(1000)).toEqual(['b']);
  stage.removeChild(cell);
  expect(count(1000)).toEqual([]);
  stage.addChild(cell);
  expect(count(2000)).toEqual(['b', 'b']);
  cell.button.emit('choose');
  expect(taps).toHaveBeenCalledOnce();
  stage.removeChild(cell);
});
