import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readContent } from '@sandbox/content';
import { type Client, Playground } from '@sandbox/game/Playground';
import { guarded } from '@sandbox/module';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';

/** Longer than anything is kept in case that it is shown again. */
const KEPT = 65_000;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('nothing holds on to a screen that was closed', async () => {
  const { modules } = await readContent();
  const visits = Object.values(modules).flatMap(({ visits = [] }) => visits.map(guarded));
  const screens = client.App.ViewManager;
  const atHome = new Set(screens.openViews);
  const others = () => screens.openViews.filter((view) => !atHome.has(view));
  const closed: { name: string; view: WeakRef<BaseView> }[] = [];

  for (const { open, within, given } of visits) {
    if (given) continue;
    for (const [view, ...parameters] of within ? [within, open] : [open]) {
      screens.open(ViewConst[view], ...parameters);
    }
    await client.pass(100);
    for (const view of others())
      closed.push({ name: `${open[0]}: ${view.constructor.name}`, view: new WeakRef(view) });
    for (const view of others().reverse()) screens.closeView(view);
  }
  await client.until(() => !others().length);
  for (let passed = 0; passed < KEPT; passed += 10_000) await client.pass(10_000);

  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
  expect(closed.length).toBeGreaterThan(500);
  expect(closed.filter(({ view }) => view.deref()).map(({ name }) => name)).toEqual([]);
});
