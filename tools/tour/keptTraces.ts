import { appendFileSync, existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { ROOT } from '../command';
import type { TourScreen, Traces } from './TourPage';

/** What the game did at each visit, a line each, as later tours may go through other modules. */
const FILE = `${ROOT}/.cache/ways.jsonl`;

export type KeptTraces = Pick<TourScreen, 'module' | 'id'> & { traces: Traces };

export function keepTraces({ module, id }: Pick<TourScreen, 'module' | 'id'>, traces: Traces): void {
  mkdirSync(dirname(FILE), { recursive: true });
  appendFileSync(FILE, `${JSON.stringify({ module, id, traces } satisfies KeptTraces)}\n`);
}

export function keptTraces(): KeptTraces[] {
  if (!existsSync(FILE)) return [];
  const lines = readFileSync(FILE, 'utf8').split('\n').filter(Boolean);
  return lines.map((line) => JSON.parse(line) as KeptTraces);
}

/** A module that is toured again shows its ways anew: one that has gone since must not count any more. */
export function forgetTraces(isToured: (module: string) => boolean): void {
  const others = keptTraces().filter(({ module }) => !isToured(module));
  rmSync(FILE, { force: true });
  for (const visit of others) keepTraces(visit, visit.traces);
}
