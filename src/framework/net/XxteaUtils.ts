import { toBytes, toText } from '@/engine/host/utf8';
import { BaseClass } from '../BaseClass';

const DELTA = 0x9e3779b9;

/**
 * The XXTEA cipher over little-endian words, the data followed by a word with its length in bytes. Bytes and
 * words share one buffer, since every device the client runs on is little-endian.
 */
export class XxteaUtils extends BaseClass {
  #keyText = '';
  #keyWords: Int32Array = new Int32Array(4);

  /** The encrypted bytes of a text, or nothing for an empty one. */
  encryptStrToByte(text: string, key: string): Uint8Array | undefined {
    return this.#encrypt(toBytes(text), this.#wordsOfKey(key));
  }

  /** The encrypted bytes, or nothing when there are none to encrypt. */
  encryptByteToByte(data: Uint8Array, key: Uint8Array): Uint8Array | undefined {
    return this.#encrypt(data, toKey(key));
  }

  /** The decrypted text, or nothing for empty data and for data that this key did not encrypt. */
  decryptByte(data: Uint8Array, key: string): string | undefined {
    if (!data.length) return undefined;
    const words = toIntArray(data, Math.ceil(data.length / 4));
    this.decryptInner(words, this.#wordsOfKey(key));
    const length = words[words.length - 1]! >>> 0;
    if (length > 4 * (words.length - 1)) return undefined;
    return toText(new Uint8Array(words.buffer, 0, length));
  }

  /** Encrypts the words in place; fewer than two stay as they are. */
  encryptInner(words: Int32Array, key: Int32Array): void {
    const last = words.length - 1;
    if (last < 1) return;
    let before = words[last]!;
    let sum = 0;
    for (let cycle = Math.floor(6 + 52 / words.length); cycle > 0; cycle--) {
      sum = (sum + DELTA) | 0;
      const shift = (sum >>> 2) & 3;
      for (let index = 0; index <= last; index++) {
        const after = words[index === last ? 0 : index + 1]!;
        before = (words[index]! + mix(sum, before, after, key[(index & 3) ^ shift]!)) | 0;
        words[index] = before;
      }
    }
  }

  /** Decrypts the words in place; fewer than two stay as they are. */
  decryptInner(words: Int32Array, key: Int32Array): void {
    const last = words.length - 1;
    if (last < 1) return;
    let after = words[0]!;
    let sum = Math.imul(Math.floor(6 + 52 / words.length), DELTA);
    while (sum !== 0) {
      const shift = (sum >>> 2) & 3;
      for (let index = last; index >= 0; index--) {
        const before = words[index === 0 ? last : index - 1]!;
        after = (words[index]! - mix(sum, before, after, key[(index & 3) ^ shift]!)) | 0;
        words[index] = after;
      }
      sum = (sum - DELTA) | 0;
    }
  }

  #encrypt(data: Uint8Array, key: Int32Array): Uint8Array | undefined {
    if (!data.length) return undefined;
    const count = Math.ceil(data.length / 4);
    const words = toIntArray(data, count + 1);
    words[count] = data.length;
    this.encryptInner(words, key);
    return new Uint8Array(words.buffer);
  }

  /** The session key stays for thousands of messages, so its words are kept. */
  #wordsOfKey(text: string): Int32Array {
    if (text !== this.#keyText) {
      this.#keyWords = toKey(toBytes(text));
      this.#keyText = text;
    }
    return this.#keyWords;
  }
}

function toIntArray(bytes: Uint8Array, count: number): Int32Array<ArrayBuffer> {
  const words = new Int32Array(count);
  new Uint8Array(words.buffer).set(bytes);
  return words;
}

/** The cipher reads four words: shorter keys are filled with zeros, the rest of longer ones has no part. */
function toKey(bytes: Uint8Array): Int32Array {
  return toIntArray(bytes.subarray(0, 16), 4);
}

function mix(sum: number, before: number, after: number, key: number): number {
  return (
    (((before >>> 5) ^ (after << 2)) + ((after >>> 3) ^ (before << 4))) ^ ((sum ^ after) + (key ^ before))
  );
}
