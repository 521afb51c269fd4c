import { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { tellNews } from '@/common/attention';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { SocketConst } from '@/framework/net/SocketConst';
import { Scope } from '@/framework/view/Scope';
import { CountIn } from './CountIn';
import { Field } from './Field';
import { GameShell } from './GameShell';
import type { GameSteps } from './GameSteps';

const AGREED: Answer = { ...unsent, ok: true };
const never = () => new Promise<Answer>(() => {});
const replied = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => void commonStage());

function gameWith(steps: Partial<GameSteps<number>> = {}) {
  const screen = Object.assign(new Group(), { scope: new Scope() });
  const saves: number[] = [];
  const settle = vi.fn(steps.settle ?? (async () => AGREED));
  const shell: GameShell<number> = new GameShell(screen, {
    start: async () => AGREED,
    countIn: new CountIn().lasting(3000),
    clock: () => ({ tick: 1000, length: 15, savesEvery: 5 }),
    score: () => shell.ticks,
    save: (score) => saves.push(score),
    ...steps,
    settle,
  });
  return {
    shell,
    saves,
    close: () => screen.scope.end(),
    ends: () => settle.mock.calls.map(([, why]) => why),
  };
}

test.each([2640, 3000, 3030] as const)('the play begins after a count-in of %i ms', async (length) => {
  const { shell } = gameWith({ countIn: new CountIn().lasting(length) });
  await shell.start();
  clock.advance(length - 1);
  expect(shell.phase).toBe('counting');
  clock.advance(1);
  expect(shell.phase).toBe('playing');
});

test('a game that runs out reports on the way, not at its last tick, and settles once', async () => {
  const { shell, saves, close, ends } = gameWith();
  await shell.start();
  clock.advance(30_000);
  shell.end();
  close();
  expect(saves).toEqual([5, 10]);
  expect(ends()).toEqual(['time']);
});

test('what the game has to tell waits until the play is over', async () => {
  const { shell } = gameWith();
  await shell.start();
  const tell = vi.fn();
  tellNews(tell);
  clock.advance(10_000);
  expect(tell).not.toHaveBeenCalled();
  shell.end();
  clock.advance(100);
  expect(tell).toHaveBeenCalled();
});

test('who plays on as a game ends by itself starts no other one', async () => {
  const guards = vi.spyOn(strayTaps, 'guardGone');
  const [over, left] = [gameWith(), gameWith()];
  await Promise.all([over.shell.start(), left.shell.start()]);
  left.close();
  expect(guards).not.toHaveBeenCalled();
  over.shell.end();
  expect(guards).toHaveBeenCalledOnce();
});

test('the next game starts once the last one is answered, even with a refusal', async () => {
  let answer = (_answer: Answer) => {};
  const settle = () => new Promise<Answer>((resolve) => (answer = resolve));
  const { shell } = gameWith({ settle });
  await shell.start();
  shell.end();
  await shell.start();
  const before = shell.phase;
  answer(unsent);
  await replied();
  await shell.start();
  expect([before, shell.phase]).toEqual(['settling', 'counting']);
});

test('a refused start settles nothing and can be tried again', async () => {
  const start = vi.fn(async () => unsent);
  const { shell, close, ends } = gameWith({ start, settlesUnanswered: true });
  await shell.start();
  await shell.start();
  close();
  expect(start).toHaveBeenCalledTimes(2);
  expect(ends()).toEqual([]);
});

test.each([
  ['the count-in', {}, ['closed']],
  ['the start', { start: never }, []],
  ['a start that is owed an end', { start: never, settlesUnanswered: true }, ['closed']],
])('closing during %s', async (_, steps, expected) => {
  const { shell, saves, close, ends } = gameWith(steps);
  void shell.start();
  await replied();
  close();
  clock.advance(30_000);
  expect([ends(), saves]).toEqual([expected, []]);
});

test.each([
  ['on its way', never, ['limit']],
  ['refused', async () => unsent, ['limit', 'closed']],
  ['taken', async () => AGREED, ['limit']],
])('closing with a settlement that is %s', async (_, settle, expected) => {
  const { shell, close, ends } = gameWith({ settle, waitsForSettlement: true, settlesAgain: true });
  await shell.start();
  shell.end();
  await replied();
  close();
  expect(ends()).toEqual(expected);
});

test('a game that was asleep goes on where it stood', async () => {
  const { shell, ends } = gameWith();
  await shell.start();
  clock.advance(5500);
  clock.advance(90_000, 90_000);
  expect([shell.ticks, shell.isPlaying]).toEqual([3, true]);
  clock.advance(12_200);
  expect([shell.ticks, ends()]).toEqual([15, ['time']]);
});

test('a score that found no connection is sent as it was when the player is back', async () => {
  const lost = { ...unsent, lost: true };
  const settle = vi.fn().mockResolvedValueOnce(lost).mockResolvedValueOnce(lost).mockResolvedValue(AGREED);
  const settled = vi.fn();
  const { shell } = gameWith({ settle, settled, waitsForSettlement: true });
  await shell.start();
  clock.advance(5500);
  shell.end();
  for (const phase of ['settling', 'settling', 'idle']) {
    await replied();
    expect(shell.phase).toBe(phase);
    App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  }
  expect([settle.mock.calls, settled.mock.calls]).toEqual([Array(3).fill([2, 'limit']), [[AGREED]]]);
});

test('a game whose settlement was answered while the connection broke is over, though the server refuses another', async () => {
  const settle = vi
    .fn()
    .mockResolvedValueOnce({ ...unsent, lost: true })
    .mockResolvedValue(unsent);
  const { shell, close } = gameWith({ settle, waitsForSettlement: true, settlesAgain: true });
  await shell.start();
  shell.end();
  await replied();
  App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  await replied();
  expect(shell.phase).toBe('idle');
  close();
  expect(settle).toHaveBeenCalledTimes(2);
});

test('a game whose settlement is taken too late is over all the same, and settles no second time', async () => {
  const settled = vi.fn();
  const settle = async () => unsent;
  const { shell, close, ends } = gameWith({ settle, settled, waitsForSettlement: true, settlesAgain: true });
  await shell.start();
  shell.end();
  await replied();
  shell.settledLate();
  close();
  expect([settled.mock.calls.length, ends()]).toEqual([1, ['limit']]);
});

test('a thing that is hit on its way leaves once, and is used again without its old move', () => {
  const field = new Field<string>(new Container());
  const first = field.add('first', { x: 0, y: 0 });
  first.picture('a_png');
  field.move(first, { y: 100 }, 1000, (thing) => thing.y >= 50 && field.remove(thing));
  clock.advance(600);
  const second = field.add('second', { x: 0, y: 0 });
  clock.advance(1000);
  expect(second).toBe(first);
  expect([field.size, second.y, second.children.length]).toEqual([1, 0, 0]);
});
