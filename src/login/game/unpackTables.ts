import { gunzip } from '@/engine/host/gzip';
import { toText } from '@/engine/host/utf8';
import type { GameTables } from '@/framework/config/Table';

/** The tables in the file of the game configuration: gzipped JSON, an object by table name. */
export function unpackTables(packed: Uint8Array): GameTables {
  return JSON.parse(toText(gunzip(packed))) as GameTables;
}
