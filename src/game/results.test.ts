/*
 * Opens the result and win screens that need nothing given beforehand, one at a time, and hands
 * `tellWhenFree` a callback while each is up. The callback must stay silent until that screen has
 * closed. Failures gather in `covered`, so one run names them all.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readContent } from '@sandbox/content';
import { type Client, Playground } from '@sandbox/game/Playground';
import { guarded } from '@sandbox/module';
import { ViewConst } from '@/framework/ids/ViewConst';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('what the game tells by itself waits until a result has been read', async () => {
  const { tellWhenFree } = await import('@/common/attention');
  const { modules } = await readContent();
  const visits = Object.values(modules).flatMap(({ visits = [] }) => visits.map(guarded));
  const results = visits.filter(({ open: [view], given }) => !given && /(Result|Win)View$/.test(view));
  // Without this floor, a filter that matches nothing would let the test pass unchecked.
  expect(results.length).toBeGreaterThan(5);

  const screens = client.App.ViewManager;
  const covered: string[] = [];
  for (const { open } of results) {
    const [view, ...parameters] = open;
    let isTold = false;
    screens.open(ViewConst[view], ...parameters);
    await client.pass(100);
    tellWhenFree(() => (isTold = true));
    if (isTold) covered.push(view);
    screens.close(ViewConst[view]);
    await client.pass(100);
    // A callback that ran too early leaves `isTold` true, so a view is listed once at most.
    if (!isTold) covered.push(`${view}, closed`);
  }
  expect(covered).toEqual([]);
});
