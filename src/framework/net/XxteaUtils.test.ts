/*
 * Checks the cipher against fixed results, then by round trips through both the text and the byte
 * entry points, and last with input it must turn down. One instance serves all tests, so its
 * remembered key words have to follow each change of key.
 */
import { expect, test } from 'vitest';
import { XxteaUtils } from './XxteaUtils';

const cipher = new XxteaUtils();

test('gives the published results', () => {
  // Two words are the fewest that the cipher changes; they take 6 + 52 / 2 = 32 cycles.
  const words = new Int32Array(2);
  cipher.encryptInner(words, new Int32Array(4));
  expect(Buffer.from(words.buffer).toString('hex')).toBe('ab043705808c5d57');
  const encrypted = cipher.encryptStrToByte('Hello World! 你好，中国！', '1234567890')!;
  expect(Buffer.from(encrypted).toString('base64')).toBe('QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6');
});

// The length is the data filled up to whole words plus one word for its byte count: `abcde` takes
// 2 + 1 words, 12 bytes, and the two Chinese characters are 6 bytes, so 12 as well.
test.each([
  ['a', 8],
  ['abcd', 8],
  ['abcde', 12],
  ['名字', 12],
  ['x'.repeat(1000), 1004],
])('%s comes back', (text, length) => {
  for (const key of ['', '钥匙', 'a key of more than sixteen bytes']) {
    const encrypted = cipher.encryptStrToByte(text, key)!;
    expect(encrypted).toHaveLength(length);
    expect(cipher.decryptByte(encrypted, key)).toBe(text);
    expect(cipher.encryptByteToByte(Buffer.from(text), Buffer.from(key))).toEqual(encrypted);
  }
});

test('only the first 16 bytes of a key count', () => {
  const encrypted = cipher.encryptStrToByte('text', '0123456789abcdefghij');
  expect(cipher.encryptStrToByte('text', '0123456789abcdef')).toEqual(encrypted);
  // The missing sixteenth byte is filled with zero, which differs from `f`.
  expect(cipher.encryptStrToByte('text', '0123456789abcde')).not.toEqual(encrypted);
});

test('gives nothing for empty data, another key and damaged bytes', () => {
  const encrypted = cipher.encryptStrToByte('some text', 'key')!;
  expect(cipher.encryptStrToByte('', 'key')).toBeUndefined();
  expect(cipher.decryptByte(new Uint8Array(), 'key')).toBeUndefined();
  expect(cipher.decryptByte(encrypted, 'another key')).toBeUndefined();
  expect(cipher.decryptByte(encrypted.subarray(0, 7), 'key')).toBeUndefined();
});
