/*
 * Checks one-shot subscriptions and encrypted forms through one proxy that both tests share, with
 * the message center and the global data of App behind it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { App } from '../App';
import { BaseController } from './BaseController';
import { BaseProxy } from './BaseProxy';

const proxy = new BaseProxy(new BaseController(1));

// The key lives in shared global data, so one left behind would reach later tests.
afterEach(() => {
  App.GlobalData.EncryptKey = '';
});

test('one-shot subscriptions all hear the next message and none after it', () => {
  const heard: unknown[] = [];
  for (const name of ['a', 'b']) proxy.receiveServerMsgOnce(-5, (payload) => heard.push([payload, name]));
  App.MessageCenter.dispatch(-5, 1);
  // Payload 2 must not show up in the list, here with the id given as text.
  App.MessageCenter.dispatch('-5', 2);
  expect(heard).toEqual([
    [1, 'a'],
    [1, 'b'],
  ]);
});

test('a form goes out encrypted under the form key, and never without one', () => {
  const send = vi.spyOn(App.Http, 'send').mockImplementation(() => {});
  expect(() => proxy.sendHttpMsg('/config', { id: 1 })).toThrow('form key');
  App.GlobalData.EncryptKey = 'abcdefghijklmnopqrstuvw';
  proxy.sendHttpMsg('/config', { id: 1, name: 'a&b' });
  const [path, form] = send.mock.calls[0]!;
  // Undoes the form's layers from the outside in: the p= prefix, URI encoding, base64, then the
  // cipher. The & inside the name stays %26, so it can't be taken for a field separator.
  const bytes = new Uint8Array(Buffer.from(decodeURIComponent(form.replace(/^p=/, '')), 'base64'));
  expect([path, App.XxteaUtils.decryptByte(bytes, App.GlobalData.EncryptKey)]).toEqual([
    '/config',
    'id=1&name=a%26b',
  ]);
});
