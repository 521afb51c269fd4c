import { gunzipSync, gzipSync, unzlibSync, zlibSync } from 'fflate';
import { adler32, crc32 } from './checksums';
import { toBytes } from './utf8';

export function gzip(value: string | Uint8Array): Uint8Array {
  return gzipSync(toBytes(value));
}

/** Unpacks a gzip stream; throws when it is none, or damaged. */
export function gunzip(bytes: Uint8Array): Uint8Array {
  const content = gunzipSync(bytes);
  if (wordAt(bytes, -8, true) !== crc32(content)) throw new Error('the gzip stream is damaged');
  return content;
}

export function zlib(value: string | Uint8Array): Uint8Array {
  return zlibSync(toBytes(value));
}

/** Unpacks a zlib stream, into `out` where that is given; throws when it is none, damaged, or doesn't fit. */
export function unzlib(bytes: Uint8Array, out?: Uint8Array): Uint8Array {
  const content = unzlibSync(bytes, out && { out });
  if (wordAt(bytes, -4, false) !== adler32(content)) throw new Error('the zlib stream is damaged');
  return content;
}

/** Four bytes as a number, counted from the end. */
function wordAt(bytes: Uint8Array, fromEnd: number, littleEndian: boolean): number {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  return view.getUint32(bytes.length + fromEnd, littleEndian);
}
