/*
 * Goes through every screen while keeping only weak references, waits until none is kept for
 * another showing, forces a garbage collection and expects the references to be empty.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { everyScreen } from '@test/everyScreen';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';

/** Longer than anything is kept in case that it is shown again. */
const KEPT = 65_000;
/** These are one object for as long as the game runs. */
const LASTING = [ViewConst.DragonView];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('nothing holds on to a screen that was closed', async () => {
  const closed: { name: string; view: WeakRef<BaseView> }[] = [];
  const screens = client.App.ViewManager;
  const isLasting = (view: BaseView) => LASTING.includes(screens.viewIdOf(view)!);
  await everyScreen(client, (name, views) => {
    // A plain list of the screens would itself keep them alive.
    for (const view of views.filter((view) => !isLasting(view)))
      closed.push({ name: `${name}: ${view.constructor.name}`, view: new WeakRef(view) });
  });
  // Seven steps of 10 seconds make 70, which is beyond the 65 of `KEPT`.
  for (let passed = 0; passed < KEPT; passed += 10_000) await client.pass(10_000);

  setFlagsFromString('--expose-gc');
  // The flag is set while Node already runs, so `gc` is taken from a context made after it.
  runInNewContext('gc')();
  expect(closed.length).toBeGreaterThan(500);
  expect(closed.filter(({ view }) => view.deref()).map(({ name }) => name)).toEqual([]);
});
