/*
 * Runs `HTTP1` against a host that notes the requests and answers from a queue, so that addresses,
 * tries and results can be compared. The hooks renew the queue, the configuration and the console
 * spies around the tests. What they don't reset is the module's memory of which server takes the
 * next order, so a test of `create` has to leave that at the first server.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type HostRequest, host, setHost } from '@/engine/host/host';
import { XxteaUtils } from '@/framework/net/XxteaUtils';
import { services } from '@/framework/services';
import { HTTP1 } from './HTTP1';

const realHost = host();
const asked: HostRequest[] = [];
let replies: (string | Error)[] = [];

beforeEach(() => {
  asked.length = 0;
  replies = [];
  // A new object for every test, since some of them delete or add fields.
  services.gameCfg = { accURL: 'http://one/', accURLBak: 'http://two/one/', formKey: 'a'.repeat(23) };
  setHost({
    ...realHost,
    request: async (request) => {
      asked.push(request);
      // An empty queue stands for a server that is down, so a test lists only the replies that
      // matter.
      const reply = replies.shift() ?? new Error('down');
      if (reply instanceof Error) throw reply;
      return { status: reply === 'gone' ? 404 : 200, text: reply };
    },
  });
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  setHost(realHost);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const logged = () =>
  JSON.stringify([vi.mocked(console.warn).mock.calls, vi.mocked(console.error).mock.calls]);

it('goes to the backup server twice, then fails with one call of the handler', async () => {
  replies = [new Error('down'), 'gone', '{"s":0}'];
  const handler = vi.fn();
  new HTTP1().get('login?token=secret', handler, undefined, 'extra');
  // `get` and `post` return the request object and no promise, so the handler's call is what can
  // be waited for.
  await vi.waitFor(() => expect(handler).toHaveBeenCalled());
  expect(asked.map(({ url, method }) => [url, method])).toEqual([
    ['http://one/login?token=secret', 'GET'],
    ['http://two/one/login?token=secret', 'GET'],
    ['http://two/one/login?token=secret', 'GET'],
  ]);
  expect(handler.mock.calls).toEqual([[{ s: 0 }, 'extra']]);

  const failed = vi.fn();
  new HTTP1().post('login?token=secret', 'p=1', failed, undefined, 'extra');
  await vi.waitFor(() => expect(failed).toHaveBeenCalled());
  // A failure comes without `extra`: `params` goes along only with a reply.
  expect(failed.mock.calls).toEqual([[{ state: 500, msg: expect.any(Error) }]]);
  expect(asked).toHaveLength(6);
  // The closing quote shows that the logged address ends before the query.
  expect(logged()).toContain('Http1 try again http://two/one/login"');
  expect(logged()).not.toContain('secret');
});

it.each(['', 'secret, <html>', '"text"x', 'null'])('takes the reply %j for a failure', async (reply) => {
  replies = [reply, '{"s":0}'];
  expect(await new HTTP1().ask('login', 'p=1')).toEqual({ s: 0 });
  expect(asked.map(({ url }) => url)).toEqual(['http://one/login', 'http://two/one/login']);
  expect(logged()).not.toContain('secret');
});

it.each([
  [new Error('no answer in time'), 'http://two/one/order'],
  ['gone', 'http://two/one/order'],
  ['', 'http://two/one/order'],
  ['<html>', 'http://two/one/order'],
  // This one is a refusal.
  ['{"s":1}', 'http://one/order'],
])('posts an order once, though the answer is %s; the next ones go to %s', async (reply, next) => {
  // The last reply repeats the first to bring the memory back: after a failure `orderTry` goes
  // from 1 to 2, stays there for two successes, and the failure at the backup returns it to 1.
  // Without that, the next case would start at the backup.
  replies = [reply, '{"s":0}', '{"s":0}', reply];
  const order = async () => (await new HTTP1().create('order', 'p=1')).s === 0;
  expect([await order(), await order(), await order(), await order()]).toEqual([false, true, true, false]);
  expect(asked.map(({ url }) => url)).toEqual(['http://one/order', next, next, next]);
});

it('uses a full address as it stands, and the first server again without a backup', async () => {
  delete services.gameCfg.accURLBak;
  await new HTTP1('http://other').ask('https://three/table.json');
  expect(asked.map(({ url }) => url)).toEqual(Array(3).fill('https://three/table.json'));
  asked.length = 0;
  // A reply that is no JSON ends the request after one try, as there is no other server to ask;
  // the unreachable one above was asked three times.
  replies = ['ok'];
  expect(await new HTTP1().ask('https://three/report')).toMatchObject({ state: 500 });
  expect(asked).toHaveLength(1);
});

it('encrypts the values under the form key, and says when there is none', () => {
  const body = new HTTP1().encrypParams({ acc: '云 &', n: 1, noticeId: undefined });
  // The pattern admits no bare `+`, `/` or `=`, so base64 that isn't percent-encoded doesn't
  // match.
  const [, cipher = ''] = /^p=([\w%]+)$/.exec(body) ?? [];
  const bytes = Uint8Array.from(Buffer.from(decodeURIComponent(cipher), 'base64'));
  const text = XxteaUtils.getInstance().decryptByte(bytes, 'a'.repeat(23));
  expect(text).toBe('acc=%E4%BA%91%20%26&n=1');
  delete services.gameCfg.formKey;
  expect(() => new HTTP1().encrypParams({ n: 1 })).toThrow('form key');
});

it('posts through the function of a mini-game host, once', async () => {
  services.gameCfg.platform = 'youku';
  const request = vi.fn(({ fail }) => fail({ data: 'no network' }));
  vi.stubGlobal('my', { request });
  expect(await new HTTP1().ask('login', 'p=1')).toEqual({ state: 500, msg: 'no network' });
  expect(request.mock.calls[0]![0]).toMatchObject({ url: 'http://one/login', data: 'p=1', method: 'POST' });
  // The host's function is called once with no second try, and the ordinary request path stays
  // unused.
  expect([request.mock.calls.length, asked.length]).toEqual([1, 0]);
});
