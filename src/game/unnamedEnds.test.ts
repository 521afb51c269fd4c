/*
 * Starts the existing events on a client entered as `chuguan`, then walks the screens of modules
 * that have events and reads their visible labels. Texts that match `OVER` are collected with the
 * screen's name, and the test expects none.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { eventsOf } from '@sandbox/events';
import { type Client, Playground } from '@sandbox/game/Playground';
import { everyScreen } from '@test/everyScreen';

/** What says that an event is over, and what a time that is none may read. */
const OVER = /^(活动)?已结束|Infinity|NaN/;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('no event says that it is over where the server names no end', async () => {
  const { ActivityUtil } = await import('@/common/activity/ActivityUtil');
  const { Label } = await import('@/engine/ui/Label');
  for (const event of ActivityUtil.getExisting()) {
    event.actData!.begin();
    event.notify();
  }
  const textsIn = (part: Container): string[] => {
    // A hidden container cuts off its whole branch, so text the player can't see doesn't count.
    if (!part.visible) return [];
    return part instanceof Label ? [part.text] : (part.children as Container[]).flatMap(textsIn);
  };
  const wrong = new Set<string>();
  let screens = 0;
  await everyScreen(
    client,
    (name, views) => {
      screens++;
      // The anchor binds only the first alternative: `活动已结束` must start the text, while `NaN`
      // counts anywhere, as in `剩余NaN天`.
      for (const text of views.flatMap(textsIn)) if (OVER.test(text)) wrong.add(`${name}: ${text}`);
    },
    (module) => eventsOf(module).length > 0,
  );
  expect([...wrong]).toEqual([]);
  expect(screens).toBeGreaterThan(300);
});
