/*
 * Runs the account server behind a real HTTP server on the loopback address and talks to it as a
 * page would: the configuration script gives the form key, and a sign-in encrypted with that key
 * gives a token. The tests share one server. The script itself is run in a context of its own, to
 * see which address it settles on.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInNewContext } from 'node:vm';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { encryptForm } from '@/framework/module/encryptForm';
import { AccountServer } from './AccountServer';

const accounts = new AccountServer();
const server = createServer((request, response) => void accounts.handle(request, response));
let address: string;

beforeAll(async () => {
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await once(server.listen(0, '127.0.0.1'), 'listening');
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());

async function signIn(key: string) {
  const body = encryptForm({ acc: 'yunke' }, key);
  const reply = await fetch(`${address}/account/action/user/login`, { method: 'POST', body });
  return (await reply.json()) as { s: number; r?: { uid: string; key: string; preSid: number } };
}

it('lets in whoever has the key of the page, with a token for the game server', async () => {
  const configuration = await (await fetch(`${address}/config.js`)).text();
  const key = /"formKey":"([^"]{23})"/.exec(configuration)![1]!;
  const { s, r } = await signIn(key);
  expect([s, r?.preSid, accounts.accounts.find(r!.uid, r!.key)?.name]).toEqual([0, 1, 'yunke']);
  expect(accounts.accounts.find(r!.uid, 'guessed')).toBeUndefined();
  expect((await signIn('-'.repeat(23))).s).not.toBe(0);
});

it.each([
  ['', 'http://127.0.0.1:5173/account'],
  ['?accURL=http://127.0.0.1:9000', 'http://127.0.0.1:9000'],
])('the page of "%s" asks the account server at %s, to which paths are added', async (search, accURL) => {
  const script = await (await fetch(`${address}/config.js`)).text();
  const location = new URL(search, 'http://127.0.0.1:5173/');
  // A new context has no web globals, so the script finds here those it needs. Its `var` sets
  // `_gameCfg_` on this object, where the test reads it.
  const page = { location, URL, URLSearchParams, _gameCfg_: { accURL: '' } };
  runInNewContext(script, page);
  expect(page._gameCfg_.accURL).toBe(accURL);
});
