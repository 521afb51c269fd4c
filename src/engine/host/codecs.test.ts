/*
 * Holds the hand-written codecs against Node's own: digests and Base64 must be equal, while packed
 * streams only have to unpack there to the same text. Damaged or plain input has to throw, since
 * the callers get no other sign of it. The last test flips the bits of a packed text one by one.
 */
import { createHash, randomBytes } from 'node:crypto';
import { gunzipSync, inflateSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { encodeBase64 } from './base64';
import { gunzip, gzip, unzlib, zlib } from './gzip';
import { md5 } from './md5';
import { queryText } from './queryText';
import { toText } from './utf8';

const TEXT = '修仙 🐉 {"a":"b"}';

test('MD5 and Base64 agree with the platform for every length around a block', () => {
  // Lengths 0 to 129 cross the points where MD5 padding needs another block, such as 55 to 56, and
  // leave each remainder of three for Base64.
  for (let length = 0; length < 130; length++) {
    const bytes = new Uint8Array(randomBytes(length));
    const text = Buffer.from(bytes).toString('base64');
    expect(md5(bytes)).toBe(createHash('md5').update(bytes).digest('hex'));
    expect(encodeBase64(bytes)).toBe(text);
  }
  expect(md5(TEXT)).toBe(createHash('md5').update(TEXT).digest('hex'));
  expect(encodeBase64(TEXT)).toBe(Buffer.from(TEXT).toString('base64'));
});

test('packed texts are standard streams, and broken ones throw', () => {
  expect(gunzipSync(gzip(TEXT)).toString()).toBe(TEXT);
  expect(inflateSync(zlib(TEXT)).toString()).toBe(TEXT);
  expect(toText(gunzip(gzip(TEXT)))).toBe(TEXT);
  expect(toText(unzlib(zlib(TEXT)))).toBe(TEXT);
  const plain = new TextEncoder().encode('{"not":"packed, and long enough to hold a header"}');
  expect(() => gunzip(plain)).toThrow();
  expect(() => unzlib(plain)).toThrow();
});

test('form values are encoded, keys are not, and half an emoji does no harm', () => {
  expect(queryText({ acc: '李 & 1=2', n: 1, 'k[]': '+' })).toBe('acc=%E6%9D%8E%20%26%201%3D2&n=1&k[]=%2B');
  // The slice keeps only the first surrogate, which is replaced by U+FFFD, in UTF-8 the bytes EF
  // BF BD.
  expect(queryText({ name: '🐉'.slice(0, 1) })).toBe('name=%EF%BF%BD');
});

test.each([
  ['gzip', gzip, gunzip, 4],
  ['zlib', zlib, unzlib, 0],
])('no flipped bit changes what a %s stream says', (_name, pack, unpack, lengthBytes) => {
  const text = '{"id":7,"price":100,"name":"聚灵丹"}';
  const packed = pack(text);
  // The last four bytes of a gzip stream hold its length, which `gunzip` doesn't compare, so they
  // are left out.
  for (let bit = 0; bit < (packed.length - lengthBytes) * 8; bit++) {
    const damaged = packed.map((byte, at) => (at === bit >> 3 ? byte ^ (1 << (bit & 7)) : byte));
    // Stays like this when unpacking throws, so a refusal passes too.
    let read = text;
    try {
      read = toText(unpack(damaged));
    } catch {
      // Refused, which is right.
    }
    expect(read).toBe(text);
  }
});
