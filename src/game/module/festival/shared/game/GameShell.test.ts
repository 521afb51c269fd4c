/*
 * Runs a `GameShell` through games with stub steps, moving the engine's clock by hand, and checks
 * the phase it reaches and what it saves and settles. `gameWith` builds screen, steps and shell; a
 * test begins through `hear` or `start`, lets time pass and may close the screen's scope. By
 * default the score is the tick count, so a settled number tells how long the play lasted.
 */
import { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { SocketConst } from '@/framework/net/SocketConst';
import { Scope } from '@/framework/view/Scope';
import { CountIn } from './CountIn';
import { Field } from './Field';
import { GameShell } from './GameShell';
import type { GameSteps } from './GameSteps';

const STARTED = 1;
const AGREED: Answer = { ...unsent, ok: true };
const LOST: Answer = { ...unsent, lost: true };
const never = () => new Promise<Answer>(() => {});
/**
 * A timer fires after the pending promise callbacks, so the shell has dealt with an answer before
 * the test goes on.
 */
const replied = () => new Promise((resolve) => setTimeout(resolve));

let stage: Container;
beforeEach(() => {
  stage = commonStage();
});

/**
 * Given steps replace the defaults, but `settle` is set last, so the shell calls the spy around
 * it.
 */
function gameWith(steps: Partial<GameSteps<number>> = {}) {
  const screen = stage.addChild(Object.assign(new Group(), { scope: new Scope() }));
  const saves: number[] = [];
  const settle = vi.fn(steps.settle ?? (async () => AGREED));
  const shell: GameShell<number> = new GameShell(screen, {
    start: async () => AGREED,
    started: STARTED,
    countIn: new CountIn().lasting(3000),
    // Saves fall at ticks 5 and 10; at 15 the game ends first, so no save follows.
    clock: () => ({ tick: 1000, length: 15, savesEvery: 5 }),
    score: () => shell.ticks,
    save: (score) => saves.push(score),
    ...steps,
    settle,
  });
  return {
    screen,
    shell,
    saves,
    start: () => shell.hear(STARTED),
    close: () => screen.scope.end(),
    settled: () => settle.mock.calls.map(([score]) => score),
  };
}

// For 3000 ms, three digits of 130 + 200 + 130 + 130 make 1770, and the word adds 60 + 270 + 70 +
// 500 + 330 = 1230.
test.each([2640, 3000, 3030] as const)('the play begins after a count-in of %i ms', (length) => {
  const { shell, start } = gameWith({ countIn: new CountIn().lasting(length) });
  start();
  clock.advance(length - 1);
  expect(shell.phase).toBe('counting');
  clock.advance(1);
  expect(shell.phase).toBe('playing');
});

test('a game that runs out reports on the way, not at its last tick, and settles once', () => {
  const { shell, saves, start, close, settled } = gameWith();
  start();
  // The count-in and 15 ticks take 18 seconds, so `end` and `close` find nothing under way.
  clock.advance(30_000);
  shell.end();
  close();
  expect([saves, settled()]).toEqual([[5, 10], [15]]);
});

test('who plays on as a game ends by itself starts no other one', () => {
  const { shell, start, screen } = gameWith();
  const begin = vi.fn();
  Object.assign(screen, { width: 200, height: 200, eventMode: 'static' });
  screen.on('pointertap', begin);
  const touches = new Touches(stage.parent!);
  start();
  shell.end();
  // The guard that `end` sets swallows the tap at 300 ms; the one at 1300 ms gets through.
  for (const pause of [300, 1000]) {
    clock.advance(pause);
    touches.tap(100, 100);
  }
  expect(begin).toHaveBeenCalledOnce();
});

test('a refused start can be tried again; one that is answered late begins the game after all', async () => {
  // The first answer puts the shell back to `idle`, so a second tap may ask again; the lost one
  // leaves it `overdue`, where `hear` still begins the game.
  const start = vi.fn().mockResolvedValueOnce(unsent).mockResolvedValue(LOST);
  const { shell } = gameWith({ start });
  const phases = [];
  for (let tap = 0; tap < 2; tap++) {
    await shell.start();
    phases.push(shell.phase);
  }
  shell.hear(STARTED);
  expect([...phases, shell.phase]).toEqual(['idle', 'overdue', 'counting']);
});

test.each([
  ['begins the game', AGREED, 'counting'],
  ['begins none that is refused', unsent, 'idle'],
])('a start is asked for once, and its own answer %s', async (_, answer, phase) => {
  const start = vi.fn(async () => answer);
  const { shell } = gameWith({ start, isOwed: (phase) => phase !== 'idle' });
  // `start` sets `asking` before it awaits, so the second call returns without a request.
  const taps = [shell.start(), shell.start()];
  // The answer to a start that the player has left, and so settled.
  shell.hear(STARTED);
  const before = shell.phase;
  await Promise.all(taps);
  expect([start.mock.calls.length, before, shell.phase]).toEqual([1, 'asking', phase]);
});

test.each([
  ['gets his game', {}, 'counting', [0]],
  ['gets none that leaving has settled', { isOwed: (phase: string) => phase !== 'idle' }, 'idle', []],
])('who leaves before the server agrees, and is back, %s', (_, steps, phase, expected) => {
  const { shell, close, settled } = gameWith(steps);
  // The shell is `idle` here, so `isOwed('asking')` decides whether the reply counts.
  shell.hear(STARTED);
  expect(shell.phase).toBe(phase);
  close();
  expect(settled()).toEqual(expected);
});

// `isOwed` replaces the test for a game under way, so an unanswered start settles, with 0, only in
// the last case.
test.each([
  ['the count-in', true, {}, [0]],
  ['the start', false, {}, []],
  ['a start that is owed an end', false, { isOwed: (phase: string) => phase !== 'idle' }, [0]],
])('closing during %s', (_, isAnswered, steps, expected) => {
  const { shell, saves, close, settled } = gameWith({ start: never, ...steps });
  if (isAnswered) shell.hear(STARTED);
  else void shell.start();
  close();
  clock.advance(30_000);
  expect([settled(), saves]).toEqual([expected, []]);
});

test('a game that was asleep goes on where it stood', () => {
  const { shell, start, settled } = gameWith();
  start();
  clock.advance(5500);
  // Two and a half ticks have passed since the count-in. The leap of 90 seconds adds one tick, not
  // ninety, and twelve more reach 15.
  clock.advance(90_000, 90_000);
  expect([shell.ticks, shell.isPlaying]).toEqual([3, true]);
  clock.advance(12_200);
  expect(settled()).toEqual([15]);
});

test('a score that found no connection is sent as it was when the player is back, and a refused one never', async () => {
  const settle = vi.fn().mockResolvedValueOnce(LOST).mockResolvedValueOnce(LOST).mockResolvedValue(unsent);
  const { shell, start, settled } = gameWith({ settle });
  start();
  clock.advance(5500);
  shell.end();
  // The first send and the first repeat are lost; the second repeat is refused, so the last two
  // returns send nothing.
  for (let time = 0; time < 4; time++) {
    await replied();
    App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  }
  expect(settled()).toEqual([2, 2, 2]);
});

test('a thing that is hit on its way leaves once, and is used again without its old move', () => {
  const field = new Field<string>(new Container());
  const first = field.add('first', { x: 0, y: 0 });
  first.picture('a_png');
  // The move passes 50 about halfway, at 500 ms, and is cut off there; a tween left running would
  // shift `second`, which is the same object.
  field.move(first, { y: 100 }, 1000, (thing) => thing.y >= 50 && field.remove(thing));
  clock.advance(600);
  const second = field.add('second', { x: 0, y: 0 });
  clock.advance(1000);
  expect(second).toBe(first);
  expect([field.size, second.y, second.children.length]).toEqual([1, 0, 0]);
});
