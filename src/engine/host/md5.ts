/*
 * Pads the message to whole blocks, mixes one block after the other into four running words, and
 * prints these byte by byte. The blocks must go in order, because each starts from the digest that
 * the one before has left. Words are read and written through typed arrays in the machine's byte
 * order, which has to be little-endian for MD5.
 */
import { toBytes } from './utf8';

const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const SINES = Int32Array.from({ length: 64 }, (_, step) =>
  Math.floor(2 ** 32 * Math.abs(Math.sin(step + 1))),
);

/** The MD5 digest of bytes, or of a text as UTF-8, as 32 lower-case hexadecimal digits. */
export function md5(value: string | Uint8Array): string {
  const words = padded(toBytes(value));
  const digest = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476);
  for (let block = 0; block < words.length; block += 16) mix(digest, words, block);
  return Array.from(new Uint8Array(digest.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** The message, a one bit, zeros, and the message's length in bits, in whole blocks of 16 words. */
function padded(bytes: Uint8Array): Int32Array {
  // Room for the 0x80 byte and eight bytes of length: 55 bytes give 64, but 56 give 128.
  const message = new Uint8Array(((bytes.length + 72) >> 6) << 6);
  message.set(bytes);
  message[bytes.length] = 0x80;
  const words = new Int32Array(message.buffer);
  // The bit count takes 64 bits, low word first; the upper one gets what the shift by 3 pushes
  // out.
  words[words.length - 2] = bytes.length << 3;
  words[words.length - 1] = bytes.length >>> 29;
  return words;
}

function mix(digest: Int32Array, words: Int32Array, block: number): void {
  let [a, b, c, d] = digest as unknown as [number, number, number, number];
  for (let step = 0; step < 64; step++) {
    const round = step >> 4;
    let mixed: number;
    let word: number;
    if (round === 0) {
      mixed = (b & c) | (~b & d);
      word = step;
    } else if (round === 1) {
      mixed = (d & b) | (~d & c);
      word = 5 * step + 1;
    } else if (round === 2) {
      mixed = b ^ c ^ d;
      word = 3 * step + 5;
    } else {
      mixed = c ^ (b | ~d);
      word = 7 * step;
    }
    // `word` may exceed 15, as 5 * 15 + 1 = 76 does, and wraps to 12 within the block.
    const sum = (a + mixed + SINES[step]! + words[block + (word & 15)]!) | 0;
    const shift = SHIFTS[round * 4 + (step & 3)]!;
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
  }
  digest[0]! += a;
  digest[1]! += b;
  digest[2]! += c;
  digest[3]! += d;
}
