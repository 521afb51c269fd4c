/** The script hosts of mini-games have neither of these. */
const encoder = typeof TextEncoder === 'function' ? new TextEncoder() : undefined;
const decoder = typeof TextDecoder === 'function' ? new TextDecoder() : undefined;

/** The marks of a first byte, by the number of bytes that follow it. */
const LEADS = [0, 0xc0, 0xe0, 0xf0];

/** A text as UTF-8 bytes; bytes stay as they are. */
export function toBytes(value: string | Uint8Array): Uint8Array {
  if (typeof value !== 'string') return value;
  return encoder?.encode(value) ?? encodeByHand(value);
}

/** UTF-8 bytes as text. */
export function toText(bytes: Uint8Array): string {
  return decoder?.decode(bytes) ?? decodeByHand(bytes);
}

function encodeByHand(text: string): Uint8Array {
  const bytes: number[] = [];
  for (const character of text) {
    const code = character.codePointAt(0)!;
    const following = Number(code > 0x7f) + Number(code > 0x7ff) + Number(code > 0xffff);
    bytes.push(LEADS[following]! | (code >> (6 * following)));
    for (let left = following - 1; left >= 0; left--) bytes.push(0x80 | ((code >> (6 * left)) & 0x3f));
  }
  return Uint8Array.from(bytes);
}

function decodeByHand(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; ) {
    const first = bytes[at++]!;
    const following = Number(first >= 0xc0) + Number(first >= 0xe0) + Number(first >= 0xf0);
    let code = first - LEADS[following]!;
    for (let left = following; left > 0; left--) code = (code << 6) | (bytes[at++]! & 0x3f);
    text += code > 0x10ffff ? '\ufffd' : String.fromCodePoint(code);
  }
  return text;
}
