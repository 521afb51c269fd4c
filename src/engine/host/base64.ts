import { toBytes, toText } from './utf8';

const ALPHABET = toBytes('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/');
const PADDING = 61;
const INVALID = 255;
const VALUES = new Uint8Array(128).fill(INVALID);
for (let value = 0; value < 64; value++) VALUES[ALPHABET[value]!] = value;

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
  const missing = (3 - (bytes.length % 3)) % 3;
  out.fill(PADDING, end - missing);
  return toText(out);
}

/** The bytes behind a Base64 text; line breaks and missing padding are fine, anything else throws. */
export function decodeBase64(text: string): Uint8Array {
  const digits = text.replace(/\s+|=+\s*$/g, '');
  if (digits.length % 4 === 1) throw new Error('not a Base64 text: it is cut off');
  const bytes = new Uint8Array((digits.length * 3) >> 2);
  let bits = 0;
  let end = 0;
  for (let at = 0; at < digits.length; at++) {
    const value = VALUES[digits.charCodeAt(at)] ?? INVALID;
    if (value === INVALID) throw new Error(`not a Base64 text: "${digits[at]}" at ${at}`);
    bits = (bits << 6) | value;
    if (at % 4) bytes[end++] = bits >> (6 - 2 * (at % 4));
  }
  return bytes;
}
