/*
 * Runs `Socket` with the real JSON codec over fake host sockets, which record what is sent and
 * leave it to the test to call their handlers as a network would. The connection's events come
 * back through the shared message centre into `events`, and `sockets` keeps every socket opened,
 * so a test can still reach one that has been replaced.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Host, type HostSocket, setHost } from '@/engine/host/host';
import { ByteArrayMsgByJson } from './ByteArrayMsgByJson';
import { MessageCenter } from './MessageCenter';
import type { MessageRecord } from './message';
import { Socket } from './Socket';
import { SocketConst } from './SocketConst';

class FakeSocket implements HostSocket {
  onopen?: () => void;
  onclose?: () => void;
  onerror?: () => void;
  onmessage?: (data: Uint8Array) => void;
  sent: Uint8Array[] = [];
  isClosed = false;

  constructor(readonly address: string) {}

  send(data: Uint8Array): void {
    this.sent.push(data);
  }

  close(): void {
    this.isClosed = true;
  }
}

let sockets: FakeSocket[];
let socket: Socket;
let events: string[];

// Subscribed once for the whole file, as the centre is shared by all tests. The closure reads the
// variable `events` at each call, so it fills the fresh array that `beforeEach` assigns.
for (const event of [SocketConst.SOCKET_CONNECT, SocketConst.SOCKET_CLOSE, SocketConst.SOCKET_ERROR]) {
  MessageCenter.getInstance().addListener(event, () => events.push(event));
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  sockets = [];
  // `push` returns the new length, so one less is the index of the socket just added.
  const openSocket = (address: string) => sockets[sockets.push(new FakeSocket(address)) - 1]!;
  setHost({ openSocket } as Partial<Host> as Host);
  socket = new Socket();
  socket.initServer(new ByteArrayMsgByJson());
  events = [];
});
afterEach(() => {
  vi.restoreAllMocks();
});

// The second address begins with `ws` but has no scheme, so it must still get the prefix.
test.each([
  ['game.example:9001', 'ws://game.example:9001'],
  ['ws1.example:9001', 'ws://ws1.example:9001'],
  ['ws://game.example:9001', 'ws://game.example:9001'],
  ['wss://game.example/s1', 'wss://game.example/s1'],
])('%s opens %s', (address, opened) => {
  socket.connect(address);
  expect(sockets[0]!.address).toBe(opened);
});

test('tells when the connection opens, fails and is closed from outside', () => {
  socket.connect('server:1');
  expect(socket.isConnecting()).toBe(false);
  sockets[0]!.onopen!();
  expect(socket.isConnecting()).toBe(true);
  sockets[0]!.onerror!();
  expect(socket.isConnecting()).toBe(false);
  // An error leaves the handlers in place, which is why this one can still be called; only the
  // close releases the socket, and the send below is then refused.
  sockets[0]!.onclose!();
  expect(events).toEqual(['SOCKET_CONNECT', 'SOCKET_ERROR', 'SOCKET_CLOSE']);
  expect(socket.send({ type: 300 })).toBe(false);
});

test('a requested close tells nobody', () => {
  socket.connect('server:1');
  sockets[0]!.onopen!();
  socket.close();
  // `close` has taken the handlers off, so this call finds nothing to run.
  sockets[0]!.onclose?.();
  expect(sockets[0]!.isClosed).toBe(true);
  expect(socket.isConnecting()).toBe(false);
  expect(events).toEqual(['SOCKET_CONNECT']);
});

test('a new connection starts clean: the old one is closed, unheard, and its half frame forgotten', () => {
  const bodies: unknown[] = [];
  MessageCenter.getInstance().addListener(-5, ({ body }: MessageRecord) => bodies.push(body));
  const frame = new ByteArrayMsgByJson().encodeNormal({ type: -5, body: { id: 1 } }, 200);
  socket.connect('server:1');
  // The 15 bytes of the header and 5 of the body: too few for a whole frame, so they wait in the
  // codec until `connect` resets it.
  sockets[0]!.onmessage!(frame.slice(0, 20));
  socket.connect('server:1');
  sockets[0]!.onclose?.();
  sockets[1]!.onopen!();
  // Cut at another place than before, after 3 bytes of the body. Were the old 20 bytes still held,
  // these would be read as their continuation and the body would not come out as sent.
  sockets[1]!.onmessage!(frame.slice(0, 18));
  sockets[1]!.onmessage!(frame.slice(18));
  expect(sockets[0]!.isClosed).toBe(true);
  expect(events).toEqual(['SOCKET_CONNECT']);
  expect(bodies).toEqual([{ id: 1 }]);
  expect(socket.send({ type: 300 })).toBe(true);
  expect(sockets[1]!.sent).toHaveLength(1);
});
