import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine/clock';
import { Label } from '../../engine/ui/Label';
import { Countdown } from '../module/Countdown';
import { TimerManager } from '../timer/TimerManager';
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
