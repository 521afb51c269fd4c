import { gunzip } from '@/engine/host/gzip';
import { toText } from '@/engine/host/utf8';
import type { GameTables } from '@/framework/config/Table';

/** The tables in the file of the game configuration: gzipped JSON, an object by table name. */
export async function unpackTables(packed: Uint8Array): Promise<GameTables> {
  return JSON.parse(await unpackText(packed)) as GameTables;
}

/** The browser unpacks in a fraction of the time, and beside the game, where it can. */
function unpackText(packed: Uint8Array): string | Promise<string> {
  if (typeof DecompressionStream === 'undefined') return toText(gunzip(packed));
  const content = new Blob([packed as Uint8Array<ArrayBuffer>]).stream();
  return new Response(content.pipeThrough(new DecompressionStream('gzip'))).text();
}
