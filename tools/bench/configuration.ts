/*
 * Measures what the client's own way of loading tables costs beyond gunzip and `JSON.parse`. The
 * tables are made and packed once, before any timing, and both sides then read the same bytes.
 * `compare` runs them by turns and gets the milliseconds of each from `time`.
 */
import { gunzipSync, gzipSync } from 'fflate';
import '@/game/modules';
import { Modules } from '@/framework/module/Modules';
import { unpackTables } from '@/login/game/unpackTables';
import type { Figure } from './BenchPage';
import { compare } from './compare';

/** A full-size game: so many bytes of JSON. */
const SIZE = 30_000_000;
const ROWS = 500;
const NAMES = ['淬体丹', '青锋剑', '凝气诀', '玄龟甲', '望月崖', '九转金丹', '云中客', '归墟海'];

/** The game's tables on their way from the packed file to the modules, against bare unpacking and parsing. */
export async function configuration(): Promise<Figure> {
  const packed = gzipSync(new TextEncoder().encode(JSON.stringify(makeTables())), { level: 1 });
  return compare(
    () => time(async () => Modules.getInstance().initConfig(await unpackTables(packed))),
    () => time(() => JSON.parse(new TextDecoder().decode(gunzipSync(packed)))),
  );
}

async function time(call: () => unknown): Promise<number> {
  const start = performance.now();
  await call();
  return performance.now() - start;
}

function makeTables(): Record<string, object> {
  const tables: Record<string, object> = {};
  const encoder = new TextEncoder();
  // Bytes are counted, not characters, since a Chinese one takes three in UTF-8. The last table
  // may go past the limit.
  for (let size = 0, index = 0; size < SIZE; index += 1) {
    const table = Object.fromEntries(
      Array.from({ length: ROWS }, (_, row) => [1001 + row, makeRow(index, row)]),
    );
    tables[`module${index}_table`] = table;
    size += encoder.encode(JSON.stringify(table)).length;
  }
  return tables;
}

function makeRow(table: number, row: number): object {
  // Worked out from the indices, so every run packs the same data: table 1, row 2 gives 217,377 %
  // 9973 = 7944, hence level 44.
  const number = (table * 7919 + row * 104_729) % 9973;
  return {
    id: 1001 + row,
    name: `${NAMES[number % NAMES.length]}${number}`,
    lv: number % 100,
    cost: `79001:${number};79002:${number % 97}`,
    reward: `${60_001 + (number % 90)}:${1 + (number % 9)};${60_001 + (number % 70)}:1`,
    paramver: number % 5,
  };
}
