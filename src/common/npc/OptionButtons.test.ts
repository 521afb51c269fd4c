/*
 * Checks both ways in which OptionButtons turns an answer down: while the promise of an earlier
 * one is open, and when a tap follows too soon on a new question in the same place.
 */
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, expect, test } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import type { BaseButton } from '../button/BaseButton';
import { OptionButtons } from './OptionButtons';

const stage = commonStage();
afterAll(() => clock.system());

function tap(button: BaseButton | undefined): void {
  // A second passes before each tap, so that a refusal comes from the open answer and not from
  // haste.
  clock.advance(1000);
  button?.emit('pointertap', new FederatedPointerEvent(new EventBoundary(new Container())));
}

test('a second answer waits until the first one has been taken', async () => {
  const given: string[] = [];
  let taken = () => {};
  const options = new OptionButtons();
  options.show(
    ['stay', 'go'].map((label) => ({
      label,
      choose: () => {
        given.push(label);
        return new Promise<void>((resolve) => {
          taken = resolve;
        });
      },
    })),
  );
  const [stay, go] = options.buttons;
  tap(stay);
  tap(go);
  expect(given).toEqual(['stay']);
  taken();
  // Settling the promise only queues the rest of `#choose`. The test has to yield before the
  // finally block there takes answers again.
  await Promise.resolve();
  await Promise.resolve();
  tap(go);
  expect(given).toEqual(['stay', 'go']);
});

test('who taps on after an answer gives none to the next question', async () => {
  const touches = new Touches(stage.parent as Container);
  const given: string[] = [];
  const options = stage.addChild(new OptionButtons());
  function ask(question: string): void {
    const choose = () => {
      given.push(question);
      ask('next');
    };
    options.show([{ label: question, choose }]);
  }
  ask('first');
  // The tap after 300 ms meets the next question and must not count, or 'next' would be listed
  // twice. The one 600 ms later does.
  for (const pause of [1000, 300, 600]) {
    clock.advance(pause);
    // The middle of the first button, which is 480 wide and 68 high.
    touches.tap(240, 34);
    await Promise.resolve();
    await Promise.resolve();
  }
  expect(given).toEqual(['first', 'next']);
});
