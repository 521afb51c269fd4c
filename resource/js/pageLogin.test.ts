/*
 * Checks the parts around the page's login: the progress bar, the retry popup, the account history
 * and the login through a parent frame. Host, storage and browser objects are replaced by small
 * fakes that record what reaches them.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { type Host, type HostFrames, host, setHost } from '@/engine/host/host';
import { AccountHistory } from './accountHistory';
import { retryOnTap } from './loadingLayer';
import { ParentFrame } from './parentFrame';
import { barAt } from './progressBar';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it('the marker rides on the end of the bar as soon as there is room for it', () => {
  // At 35 per cent the bar is about 2.894 rem, just under the 2.90625 that the marker needs; at 36
  // it is 2.977.
  expect(barAt(35).marker).toBeUndefined();
  expect(barAt(36).width).toBeCloseTo(2.977, 3);
  expect(barAt(36).marker).toBeCloseTo(1.971, 2);
});

it.each([
  ['the picture', async () => ({ status: 200 }), 'reload'],
  ['word that the picture lies elsewhere', async () => ({ status: 404 }), 'reload'],
  ['word that the server is down', async () => ({ status: 502 }), 'alert'],
  ['nothing', () => Promise.reject(new Error('offline')), 'alert'],
])('impatient taps on the error popup that bring %s', async (_answer, request, expected) => {
  const browser = host();
  const done = vi.fn();
  let tap = async () => {};
  vi.stubGlobal('document', {
    querySelector: () => ({ addEventListener: (_: string, listener: typeof tap) => (tap = listener) }),
  });
  vi.stubGlobal('location', { reload: () => done('reload') });
  vi.stubGlobal('alert', () => done('alert'));
  setHost({ request } as unknown as Host);
  retryOnTap('网络连接失败!');
  // Both taps start before the request has answered, so the second must return at once and only
  // one outcome is recorded.
  await Promise.all([tap(), tap()]);
  // The afterEach hook does not undo setHost, so the earlier host is put back here.
  setHost(browser);
  expect(done.mock.calls).toEqual([[expected]]);
});

it('keeps the names of the last five accounts, and no password', () => {
  const stored = Array.from({ length: 7 }, (_, index) => ({ acc: `old${index}`, pw: 'secret' }));
  let text: string | undefined = JSON.stringify(stored);
  const storage = { get: () => text, set: (_: string, value: string) => (text = value), remove: () => {} };
  const history = new AccountHistory(storage);
  expect(text).not.toContain('secret');
  // Loading has cut the seven to old2 up to old6. Now old3 moves to the end, and adding one more
  // pushes out old2.
  history.use('old3');
  history.add('new');
  expect(new AccountHistory(storage).accounts).toEqual(['old4', 'old5', 'old6', 'old3', 'new']);
  text = 'broken';
  expect(new AccountHistory(storage).accounts).toEqual([]);
});

it('takes a login from the page of the configured origin alone', () => {
  for (const level of ['debug', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  let hear: Parameters<HostFrames['listen']>[0] = () => {};
  const post = vi.fn();
  const listen: HostFrames['listen'] = (handler) => {
    hear = handler;
    return () => {};
  };
  const frames = { post, listen };
  const parent = new ParentFrame(frames, 'https://partner.example/');
  const callback = vi.fn();
  const success = JSON.stringify({ func: 'MSG_LOGIN_SUCCESS', params: { userId: 1 } });

  // Nobody listens before login, so this message must go unheard.
  hear(success, 'https://partner.example');
  parent.login(callback);
  expect(post.mock.calls).toEqual([['{"func":"MSG_LOGIN_OPEN"}', 'https://partner.example']]);
  // The first fails to parse, the next two carry no func, and the last has one that is not acted
  // on.
  for (const message of ['no JSON', 'null', '{}', '{"func":"MSG_OTHER"}'])
    hear(message, 'https://partner.example');
  hear(success, 'https://elsewhere.example');
  expect(callback).not.toHaveBeenCalled();
  hear(success, 'https://partner.example');
  expect(callback.mock.calls).toEqual([[{ userId: 1 }]]);

  // Neither parses as a URL, so login throws before it posts anything.
  for (const origin of ['', '*']) {
    expect(() => new ParentFrame(frames, origin).login(callback)).toThrow('parentOrigin');
  }
});
