/*
 * Runs the JSON codec against a second instance that plays the server, with no socket. Requests go
 * from the codec to the server's decoder; replies go through `receive` and the message center into
 * `heard`. The frames under test are whole, cut, joined or damaged, and a damaged one must cost
 * nothing but itself.
 */
import { deflateSync } from 'node:zlib';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ProtoType } from '../ids/ProtoType';
import { ByteArrayMsgByJson } from './ByteArrayMsgByJson';
import { MessageCenter } from './MessageCenter';
import type { MessageRecord, RequestRecord } from './message';
import { ReceiveBuffer } from './ReceiveBuffer';
import { SocketConst } from './SocketConst';
import { session } from './session';

/**
 * Its key must equal the `session.key` set before each test, or neither side could read the
 * other's encrypted bodies.
 */
const server = new ByteArrayMsgByJson(() => 'session key');
const reply = (id: number) => server.encodeXXTEA({ type: -77, body: { id, name: '青云' } }, 200);

let codec: ByteArrayMsgByJson;
let heard: MessageRecord[];
/**
 * Looks up `heard` at each call, so the listener fills the fresh list of the running test.
 */
const hear = (message: MessageRecord) => heard.push(message);

beforeEach(() => {
  session.key = 'session key';
  codec = new ByteArrayMsgByJson();
  heard = [];
  MessageCenter.getInstance().addListener(-77, hear);
  vi.spyOn(console, 'debug').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

test.each<[string, RequestRecord, number]>([
  ['login', { type: ProtoType.ACCOUNT_LOGIN_REQ, body: { token: 'x' } }, 5],
  ['login as text', { type: String(ProtoType.ACCOUNT_LOGIN_REQ), body: { token: 'x' } }, 5],
  ['empty login', { type: ProtoType.ACCOUNT_LOGIN_REQ, body: {} }, 0],
  ['request', { type: 300, body: { name: '青云', list: [1, 2] } }, 6],
  ['request without body', { type: 300 }, 6],
])('the server reads a %s', (_name, request, ver) => {
  const frame = codec.encode(request);
  const buffer = new ReceiveBuffer();
  buffer.append(frame);
  // The header takes 15 bytes, and `len` counts only what follows it.
  const head = { protoType: Number(request.type), len: frame.length - 15, pid: 0, ver, state: 0 };
  expect(server.decode(buffer)).toEqual({ head, body: request.body ?? {} });
  expect(buffer.length).toBe(0);
});

test('the header is big-endian and its numbers are signed', () => {
  const frame = server.encodeNormal({ type: -4601 }, 200);
  // Type in 2 bytes, length in 4, pid in 4, version in 1, state in 4, then `{}`: 0xee07 is 60935 -
  // 65536 = -4601, and 0xc8 is 200.
  expect(Buffer.from(frame).toString('hex')).toBe('ee07000000020000000000000000c87b7d');
  expect(codec.decodeHead(frame)).toEqual({ protoType: -4601, len: 2, pid: 0, ver: 0, state: 200 });
});

// Level 0 only stores, and a stored block holds at most 65,535 bytes, so the longer texts need
// several.
test.each([0, 1, 9])('reads small and large bodies deflated at level %i', (level) => {
  for (const length of [1, 65_500, 65_536, 300_000]) {
    const text = Array.from({ length }, (_, index) => (index * index * 7919) % 10).join('');
    const body = deflateSync(JSON.stringify({ text }), { level });
    // Comparing to `true` keeps a failure from printing up to 300,000 digits.
    expect(JSON.parse(codec.decodeBody(SocketConst.FLATER, body)).text === text).toBe(true);
  }
});

/**
 * The broken replies carry id 0, which no test expects, so one that slipped through would show.
 */
const cutShort = reply(0).slice(0, -4);
const noJson = server.encodeNormal({ type: -77 });
noJson[15] = 0x21;
const notDeflated = server.encodeNormal({ type: -77, body: { some: 'text' } });
notDeflated.fill(0xff, 15);
const otherKey = new ByteArrayMsgByJson(() => 'another').encodeXXTEA({ type: -77, body: { id: 0 } });
const negativeLength = reply(0);
// Bytes 2 to 5 hold the signed length: 0xff on top makes it negative, 0x7f more than two billion.
negativeLength[2] = 0xff;
const hugeLength = reply(0);
hugeLength[2] = 0x7f;
const tooLong = reply(0);
// Byte 4 counts in 256s, so 0x10 announces at least 4,096 bytes: believable, but they never come.
tooLong[4] = 0x10;
const wrongSum = server.encodeNormal({ type: -77, body: { id: 0 } });
// Flipping a bit changes the byte whatever it was.
wrongSum[wrongSum.length - 1]! ^= 1;

test('a refusal without a body is one, also before other frames and after half of one', () => {
  const refusal = new Uint8Array(15);
  new DataView(refusal.buffer).setInt16(0, -77);
  new DataView(refusal.buffer).setInt32(11, 304);
  // The last refusal is a whole frame by itself, so the half reply before it is dropped.
  for (const piece of [Buffer.concat([refusal, reply(1)]), cutShort, refusal]) codec.receive(piece);
  expect(heard.map(({ head, body }) => [head.state, body])).toEqual([
    [304, {}],
    [200, { id: 1, name: '青云' }],
    [304, {}],
  ]);
});

// Pieces that aren't whole frames can't push out what waits, so after an impossible length the
// buffer must already be empty when the 9 bytes come.
test.each<[string, Uint8Array[], number[]]>([
  ['a frame in one piece', [reply(1)], [1]],
  ['several frames in one piece', [Buffer.concat([reply(1), reply(2), reply(3)])], [1, 2, 3]],
  ['a frame byte by byte', Array.from(reply(1), (byte) => Uint8Array.of(byte)), [1]],
  ['frames cut anywhere', [reply(1).slice(0, 9), Buffer.concat([reply(1).slice(9), reply(2)])], [1, 2]],
  ['a frame after one that is cut short', [cutShort, reply(1), reply(2)], [1, 2]],
  ['a frame after one that is no JSON', [Buffer.concat([noJson, reply(1)])], [1]],
  ['a frame after one that is not deflated', [Buffer.concat([notDeflated, reply(1)])], [1]],
  ['a frame after one under another key', [Buffer.concat([otherKey, reply(1)])], [1]],
  ['a frame after one of negative length', [negativeLength, reply(1)], [1]],
  ['a frame after one of impossible length', [hugeLength, reply(1)], [1]],
  ['a frame in pieces after that', [hugeLength, reply(1).slice(0, 9), reply(1).slice(9)], [1]],
  ['frames in one piece after too great a length', [tooLong, Buffer.concat([reply(1), reply(2)])], [1, 2]],
  ['a frame after one whose checksum is wrong', [wrongSum, reply(1)], [1]],
])('receives %s', (_name, pieces, ids) => {
  for (const piece of pieces) codec.receive(piece);
  expect(heard.map(({ head, body }) => [head.state, body])).toEqual(
    ids.map((id) => [200, { id, name: '青云' }]),
  );
});
