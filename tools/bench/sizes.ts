import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { buildClient, CLIENT } from '../build/buildClient';
import { ROOT } from '../command';
import type { Figure } from './BenchPage';

/** The scripts that a player loads before the login screen and after the start button, against PixiJS alone; gzipped. */
export async function sizes(): Promise<Record<string, Figure>> {
  const { initial = 0, game = 0, start = 0 } = await buildClient(CLIENT, `${ROOT}/.cache/bench`);
  const drawing = gzipSync(readFileSync(`${ROOT}/node_modules/pixi.js/dist/pixi.min.js`)).length;
  return {
    'size of the login': against(initial + game, drawing),
    'size of the game': against(start, drawing),
  };
}

function against(bytes: number, yardstick: number): Figure {
  return { ratio: bytes / yardstick, ours: bytes / 1000, yardstick: yardstick / 1000, unit: 'kB' };
}
