import { strFromU8, strToU8 } from 'fflate';

/** A text as UTF-8 bytes; bytes stay as they are. */
export function toBytes(value: string | Uint8Array): Uint8Array {
  return typeof value === 'string' ? strToU8(value) : value;
}

/** UTF-8 bytes as text. */
export function toText(bytes: Uint8Array): string {
  return strFromU8(bytes);
}
