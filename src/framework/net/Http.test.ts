/*
 * Drives the request queue of `Http` against a host whose replies the test hands out by hand. Each
 * call of the fake `request` is kept in `asked` with its options and two functions that settle its
 * promise, so a request stays open until the test ends it. What the queue makes of each ending is
 * read from the listeners at the shared message centre and from the silenced console.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Host, type HostReply, type HostRequest, setHost } from '@/engine/host/host';
import { Http } from './Http';
import { MessageCenter } from './MessageCenter';

interface Asked extends HostRequest {
  answer(reply: Partial<HostReply>): void;
  fail(): void;
}

let asked: Asked[];
let http: Http;

beforeEach(() => {
  asked = [];
  const request = (options: HostRequest) =>
    new Promise<HostReply>((resolve, reject) => {
      asked.push({
        ...options,
        answer: (reply) => resolve({ status: 200, text: '', ...reply }),
        fail: () => reject(new Error('no connection')),
      });
    });
  setHost({ request } as Partial<Host> as Host);
  http = new Http();
  http.initServer('https://account.example');
});

test('posts one request at a time, in order, whatever becomes of the one before', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const traces = vi.spyOn(console, 'debug').mockImplementation(() => {});
  const heard: [string, unknown][] = [];
  const paths = ['/fine', '/lost', '/refused', '/empty', '/noJson', 'https://other.example/last'];
  for (const path of paths) {
    MessageCenter.getInstance().addListener(path, (reply) => heard.push([path, reply]));
    http.send(path, `p=${path}`);
  }
  const ends: ((request: Asked) => void)[] = [
    (request) => request.answer({ text: '{"s":0,"r":7}' }),
    (request) => request.fail(),
    (request) => request.answer({ status: 502, text: '{"s":0}' }),
    (request) => request.answer({ text: '' }),
    (request) => request.answer({ text: '<html>' }),
    (request) => request.answer({ text: '{"s":3}' }),
  ];
  // Each round ends the one open request. `setImmediate` fires after the pending promise callbacks
  // have run, so by the next round the queue has dispatched the reply and posted the following
  // path.
  for (const [index, end] of ends.entries()) {
    expect(asked).toHaveLength(index + 1);
    end(asked[index]!);
    await new Promise(setImmediate);
  }

  expect(asked[0]).toMatchObject({ url: 'https://account.example/fine', method: 'POST', body: 'p=/fine' });
  expect(asked[5]!.url).toBe('https://other.example/last');
  // `/empty` is missing because an empty text with a good status dispatches nothing, whereas a
  // lost connection, status 502 and unreadable JSON all become `s` 10.
  expect(heard).toEqual([
    ['/fine', { s: 0, r: 7 }],
    ['/lost', { s: 10 }],
    ['/refused', { s: 10 }],
    ['/noJson', { s: 10 }],
    ['https://other.example/last', { s: 3 }],
  ]);
  expect(errors.mock.calls[0]![0]).toBe('/lost IO_ERROR');
  expect(traces).toHaveBeenCalledWith('Http错误,返回数据为空');

  // The drained queue posts again within `send` itself, so the seventh request is there without
  // waiting.
  http.send('/later', '');
  expect(asked).toHaveLength(7);
  vi.restoreAllMocks();
});
