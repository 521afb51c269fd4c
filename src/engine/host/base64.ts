/*
 * Packs three bytes at a time into 24 bits, writes these as four letters of six bits, and covers
 * the surplus letters with padding.
 */
import { toBytes, toText } from './utf8';

const ALPHABET = toBytes('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/');
const PADDING = 61;

/** Bytes, or a text as UTF-8, in standard Base64 with padding. */
export function encodeBase64(value: string | Uint8Array): string {
  const bytes = toBytes(value);
  const out = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  let end = 0;
  for (let at = 0; at < bytes.length; at += 3) {
    const bits = (bytes[at]! << 16) | ((bytes[at + 1] ?? 0) << 8) | (bytes[at + 2] ?? 0);
    out[end++] = ALPHABET[bits >> 18]!;
    out[end++] = ALPHABET[(bits >> 12) & 63]!;
    out[end++] = ALPHABET[(bits >> 6) & 63]!;
    out[end++] = ALPHABET[bits & 63]!;
  }
  // For 4 bytes this is 2, so 2 of the 8 letters become padding.
  const missing = (3 - (bytes.length % 3)) % 3;
  out.fill(PADDING, end - missing);
  return toText(out);
}
