import { gunzipSync, gzipSync, unzlibSync, zlibSync } from 'fflate';
import { toBytes } from './utf8';

export function gzip(value: string | Uint8Array): Uint8Array {
  return gzipSync(toBytes(value));
}

/** Unpacks a gzip stream; throws when it is none. */
export function gunzip(bytes: Uint8Array): Uint8Array {
  return gunzipSync(bytes);
}

export function zlib(value: string | Uint8Array): Uint8Array {
  return zlibSync(toBytes(value));
}

/** Unpacks a zlib stream; throws when it is none. */
export function unzlib(bytes: Uint8Array): Uint8Array {
  return unzlibSync(bytes);
}
