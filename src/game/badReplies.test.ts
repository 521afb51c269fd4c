/*
 * Checks that the client bears empty and refused replies. One test hands such replies straight to
 * a running client, the other lets the sandbox refuse the loads while a new client starts. Both
 * judge by what was logged with `console.error`, which must already be a mock, since `vi.mocked`
 * only changes its type.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { RECLUSE } from '@sandbox/account/Accounts';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';

const playground = new Playground();
const messages = new Map<number, string>(Object.entries(ProtoType).map(([name, id]) => [id, name]));
let client: Client;

/** The first lines of what the client has logged as errors. */
const errors = () => vi.mocked(console.error).mock.calls.map((parts) => describe(parts));

/**
 * Shortens an error to its message and the first line of its stack, and puts the name of a message
 * in place of its number. A number without a name stays.
 */
function describe(parts: unknown[]): string {
  const text = parts
    .map((part) => (part instanceof Error ? part.stack?.split('\n', 2).join() : part))
    .join(' ');
  return text.replace(/message (-?\d+)/, (_all, id) => messages.get(Number(id)) ?? id);
}

beforeAll(async () => {
  client = await playground.enter(RECLUSE);
});
afterEach(() => vi.mocked(console.error).mockClear());
afterAll(() => playground.close());

test.each([400, 200])(
  'every module bears each of its replies with state %i and an empty body',
  async (state) => {
    const replies = [...messages].filter(([, name]) => name.endsWith('_RES') && !name.startsWith('ACCOUNT_'));
    for (const [protoType] of replies) {
      client.App.MessageCenter.dispatch(protoType, { head: { protoType, state }, body: {} });
    }
    // Errors may come from work that a reply only sets off, so some time passes before the log is
    // read.
    await client.pass(2000);
    expect(errors()).toEqual([]);
    expect(client.App.ViewManager.isOpen(ViewConst.HomeBase)).toBe(true);
  },
);

test('with every load refused but that of the role, the player still gets home', async () => {
  const loads = Object.values(ControllerConst)
    .filter((id) => id !== ControllerConst.Avatar)
    .flatMap((id) => [...(client.App.ControllerManager.getController(id)?.loads.keys() ?? [])]);
  // Without any loads the test would pass without refusing anything.
  expect(loads.length).toBeGreaterThan(40);
  // The refusals must be in place before the new client starts, as it loads while entering.
  for (const load of loads) await playground.trouble(`refuse?at=${messages.get(load)}`);

  const unlucky = await playground.client('chuguan-unlucky');
  unlucky.pressStart();
  await unlucky.until(() => unlucky.App.readyNotify && unlucky.App.ViewManager.isOpen(ViewConst.HomeBase));
  await unlucky.pass(5000);
  expect(errors()).toEqual([]);
});
