import '@test/theme';
import '@/common/components';
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import type { BaseButton } from '../button/BaseButton';
import { OptionButtons } from './OptionButtons';

clock.manual();
afterAll(() => clock.system());

function tap(button: BaseButton | undefined): void {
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
  await Promise.resolve();
  await Promise.resolve();
  tap(go);
  expect(given).toEqual(['stay', 'go']);
});
