import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Body, Reply } from '../module';

/**
 * A request as a client really sent it, and what the game server said to it: nothing where it needn't answer. A push has
 * no body but that of its reply.
 */
export interface Exchange {
  message: string;
  body?: Body;
  reply?: Reply | undefined;
}

const ROOT = fileURLToPath(new URL('../..', import.meta.url));

const kept = new Map<string, Exchange | undefined>();
let folder: string | undefined;

/** Keeps an exchange if it tells more than the one that is kept of the same message. */
export function noteExchange(exchange: Exchange): void {
  const { message } = exchange;
  if (!kept.has(message)) kept.set(message, exchangeOf(message));
  const known = kept.get(message);
  if (known && !tellsMore(exchange, known)) return;
  kept.set(message, exchange);
  mkdirSync(recordings(), { recursive: true });
  writeFileSync(fileOf(message), JSON.stringify(exchange));
}

export function exchangeOf(message: string): Exchange | undefined {
  const file = fileOf(message);
  return existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Exchange) : undefined;
}

/** Where exchanges are kept. Those from before the client or its stand-ins last changed don't count any more. */
export function recordings(): string {
  folder ??= join(ROOT, '.cache/wire', String(Math.max(lastChange('src'), lastChange('sandbox'))));
  return folder;
}

function fileOf(message: string): string {
  return join(recordings(), `${message}.json`);
}

function lastChange(sources: string): number {
  const times = readdirSync(join(ROOT, sources), { recursive: true, encoding: 'utf8' })
    .filter((path) => /(?<!\.test)\.ts$/.test(path))
    .map((path) => statSync(join(ROOT, sources, path)).mtimeMs);
  return Math.round(Math.max(...times));
}

/** First a request that was granted, then the one with more keys, sent and answered, then the shorter. */
function tellsMore(exchange: Exchange, known: Exchange): boolean {
  const [worth, other] = [worthOf(exchange), worthOf(known)];
  const decisive = worth.findIndex((value, place) => value !== other[place]);
  return decisive >= 0 && worth[decisive]! > other[decisive]!;
}

function worthOf({ body = {}, reply = {} }: Exchange): number[] {
  const isGranted = (reply.state ?? 200) === 200;
  return [Number(isGranted), keysIn(body), keysIn([reply.body, reply.pushes]), -JSON.stringify(reply).length];
}

function keysIn(value: object): number {
  return new Set(JSON.stringify(value).match(/"[a-z]\w*":/gi)).size;
}
