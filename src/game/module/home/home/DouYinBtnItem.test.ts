/*
 * Drives the record button through two recordings with a faked host recorder, share call and
 * question, and a clock moved by hand. The first gets its file path before the player agrees, the
 * second never does, so the second must end in a message and not in a share.
 */
import '@test/theme';
import { EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { services } from '@/framework/services';
import { DouYinBtnItem } from './DouYinBtnItem';

test('what is shared is the recording that has just ended, never the one before', async () => {
  const stage = commonStage(13271);
  let stopped: (result: { videoPath: string }) => void = () => {};
  const recorder = { start: vi.fn(), stop: vi.fn(), onStop: (call: typeof stopped) => (stopped = call) };
  const shareToArk = vi.fn();
  vi.stubGlobal('ttGameSDK', { getGameRecorderManager: () => recorder, shareToArk });
  services.toast = vi.fn();
  let answer: (agrees: boolean) => void = () => {};
  const question = vi
    .spyOn(App.ViewManager, 'prompt')
    .mockImplementation(() => new Promise((resolve) => (answer = resolve)) as never);
  // Waiting for setImmediate lets the code behind the awaited answer run before anything is
  // checked.
  const agree = () => {
    answer(true);
    return new Promise(setImmediate);
  };
  const item = stage.addChild(new DouYinBtnItem());
  const tap = () => item.recordBtn.emit('pointertap', new FederatedPointerEvent(new EventBoundary(stage)));

  tap();
  // The count starts at 1, so two seconds make 3, below the shortest of 4: the tap neither stops
  // nor asks.
  clock.advance(2000);
  tap();
  expect([recorder.stop.mock.calls.length, question.mock.calls.length]).toEqual([0, 0]);
  clock.advance(3000);
  tap();
  stopped({ videoPath: 'first' });
  await agree();
  const video = { channel: 'video', extra: { videoPath: 'first' } };
  expect(shareToArk.mock.calls).toEqual([[video, expect.any(Function)]]);

  clock.advance(300);
  tap();
  clock.advance(5000);
  tap();
  await agree();
  // Still one share; the two messages are the early tap and the missing path.
  expect([shareToArk.mock.calls.length, vi.mocked(services.toast).mock.calls.length]).toEqual([1, 2]);
  vi.unstubAllGlobals();
  question.mockRestore();
});
